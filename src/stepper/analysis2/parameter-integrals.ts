import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { factorial, gammaOf, midpointSum } from '../kit/num';
import { axes, curve, foot, range, type Scale, scale } from '../kit/plot';
import { dot, line, path, poly, text } from '../kit/svg';

/** The lectures and cards on integrals that depend on a parameter. */

const held = (v: number, low: number, high: number) => Math.min(Math.max(v, low), high);

const lifts = [-0.5, -0.25, 0, 0.25, 0.5];

const pr = stepper({
  lab: 'y',
  vals: lifts,
  i0: 2,
  fmt: (y) => y.toFixed(2),
  fig: (y) => {
    const px = scale(0, 1, 68, 290);
    const py = (v: number) => scale(0, 1.55, 154, 50)(held(v, 0, 1.55));
    const lifted = (by: number) => curve((x) => x * x + by, 0, 1, 30, px, py);
    return [
      axes(68, 300, 154, 42),
      poly([[68, 154], ...lifted(y), [290, 154]], C.blue, { opacity: 0.13 }),
      lifts.filter((other) => other !== y).map((other) => path(lifted(other), C.grid, 1.4)),
      path(lifted(y), C.blue, 2),
      text(24, 24, 'f(x, y) = x² + y　阴影 = I(y)', C.blueInk),
      foot(`x ：0 → 1　y = ${y}`, 156),
    ];
  },
  cells: (y) => [
    ['y', y.toFixed(2)],
    ['I(y)', (1 / 3 + y).toFixed(4)],
    ['I′(y)', '1.0000'],
  ],
  note: (y) =>
    "$I(y)=\\int_0^1(x^2+y)\\,dx=\\frac13+y$。$y$ 多 $\\Delta y$，整条曲线抬高 $\\Delta y$，底宽是 1，面积就多 $\\Delta y$，所以 $I'(y)=1$。" +
    '先对 $y$ 求偏导再积分，$\\int_0^1f_y\\,dx=\\int_0^11\\,dx$，也是 1。常义积分要在积分号下求导，$f$ 和 $f_y$ 在闭矩形上连续就够了。' +
    (y < 0 ? '图里只画了横轴以上；轴下面的那块，算面积时是负的。' : ''),
});

const uf2 = stepper({
  lab: 'A',
  vals: range(1, 6),
  i0: 2,
  fig: (a) => {
    const x = scale(1, 6, 64, 300);
    const y = scale(0, 0.4, 152, 52);
    const tail = (rate: number) => curve((t) => Math.exp(-t * rate), 1, 6, 40, x, y);
    return [
      axes(64, 308, 152, 44),
      path(tail(3), C.ochre, 1.6),
      path(tail(1.5), '#7FA9D4', 1.6),
      path(tail(1), C.blue, 2),
      line(x(a), 152, x(a), y(Math.exp(-a)), C.red, 1, '3 3'),
      dot(x(a), y(Math.exp(-a)), C.red, 3),
      text(x(a) + 5, y(Math.exp(-a)) - 7, 'sup', C.red),
      text(24, 24, `三条尾巴：y = 1（蓝）、1.5、3（黄），A = ${a}`, C.blueInk),
      foot('横轴是截断点 A，纵轴是尾积分 e^(-Ay)', 154),
    ];
  },
  cells: (a) => [
    ['尾(y=1)', Math.exp(-a).toFixed(4)],
    ['尾(y=3)', Math.exp(-3 * a).toFixed(4)],
    ['最坏情况', Math.exp(-a).toFixed(4)],
  ],
  note:
    '$\\int_A^{+\\infty}y\\,e^{-xy}\\,dx=e^{-Ay}$。$y$ 取遍 $[1,\\ 3]$，落得最慢的是 $y=1$，所以最坏的尾巴是 $e^{-A}$；它随 $A$ 趋于 0，这就是<b>一致收敛</b>。' +
    '换成 $\\frac{y}{1+x^2y^2}$，$y$ 取遍 $(0,\\ 1]$：$A$ 一变大，最坏的 $y$ 就往 0 躲，上确界一直是 $\\frac\\pi2$，那里只是逐点收敛。一致不一致，只有「最坏的那个 $y$」说了算。',
});

/** I(y) = ∫ x^y dx from 0 to 1, its derivative, and ∫ x^y ln x dx summed over 400 cells. */
const area: Scale = (y) => 1 / (y + 1);
const slope: Scale = (y) => -1 / (y + 1) ** 2;
const inside: Scale = (y) => midpointSum((x) => x ** y * Math.log(x), 0, 1, 400);

const df = stepper({
  lab: 'y',
  vals: [0, 0.5, 1, 1.5, 2, 3],
  i0: 2,
  fmt: (y) => y.toFixed(1),
  fig: (y) => {
    const px = scale(0, 3, 64, 300);
    const py = scale(0, 1, 112, 112 - 96 / 2.2);
    return [
      line(64, 112, 308, 112, C.axis, 1.2),
      line(64, 160, 64, 44, C.axis, 1.2),
      path(curve(area, 0, 3, 40, px, py), C.tick, 1.6),
      path(curve(slope, 0, 3, 40, px, py), C.blue, 2),
      line(px(y), py(area(y)), px(y), py(slope(y)), C.red, 1, '3 3'),
      dot(px(y), py(slope(y)), C.red, 3),
      text(304, 88, 'I(y)', C.grey, 'end'),
      text(304, 136, 'I′(y)', C.blue, 'end'),
      text(24, 24, `(-1)/(y+1)²　y = ${y}`, C.blueInk),
      text(24, 184, 'I(y) = 1/(y+1)，它的导数与 ∫ f_y 的重合程度', C.faint),
    ];
  },
  cells: (y) => [
    ['I′(y) 解析', slope(y).toFixed(5)],
    ['∫ f_y 数值', inside(y).toFixed(5)],
    ['差', Math.abs(slope(y) - inside(y)).toFixed(5)],
  ],
  note: (y) =>
    '$I(y)=\\int_0^1x^y\\,dx=\\frac1{y+1}$，求导得 $-\\frac1{(y+1)^2}$。把求导搬进积分号，$\\int_0^1x^y\\ln x\\,dx$ 切成 400 条来加，得的是同一个数。' +
    (y === 0
      ? '这一档特别：$\\ln x$ 在 $x=0$ 旁边没有界，是反常积分，所以 400 条还差一点。反常的要先有<b>一致收敛</b>，求导和积分才能换位置。'
      : '$y>0$ 时 $x^y\\ln x$ 在 $x\\to0$ 时趋于 0，补上这个值就在闭矩形上连续，所以能搬。反常积分还得加上<b>一致收敛</b>，不然两步不能换位置。'),
});

const gm = stepper({
  lab: 's',
  vals: [0.5, 1, 1.5, 2, 2.5, 3, 4],
  i0: 3,
  fmt: (s) => s.toFixed(1),
  fig: (s) => {
    const x = scale(0.36, 4.6, 64, 298);
    const y = scale(0, 14, 152, 48);
    return [
      axes(64, 306, 152, 40),
      path(curve(gammaOf, 0.36, 4.6, 90, x, y), C.blue, 2),
      line(x(s), y(gammaOf(s)), x(s), 152, C.ochre, 1.2, '4 3'),
      dot(x(s), y(gammaOf(s)), C.red, 3),
      text(24, 24, `Γ(s)　s = ${s}　Γ = ${gammaOf(s).toFixed(3)}`, C.blueInk),
      foot('s ：0.36 → 4.6　纵轴到 14', 154),
    ];
  },
  cells: (s) => [
    ['Γ(s)', gammaOf(s).toFixed(4)],
    ['Γ(s+1)=sΓ(s)', gammaOf(s + 1).toFixed(4)],
    ['整数的对应', Number.isInteger(s) ? `${s - 1}! = ${gammaOf(s).toFixed(3)}` : '非整数', 13],
  ],
  note:
    '$\\Gamma(s)=\\int_0^{+\\infty}x^{s-1}e^{-x}\\,dx$ 在 $s>0$ 上光滑、向下凸，$\\Gamma(n+1)=n!$。它是<b>阶乘的连续版</b>：整数处和阶乘对上，中间的也有值，例如 $\\Gamma\\left(\\frac12\\right)=\\sqrt\\pi$。' +
    '先过定义域这一关：$\\Gamma$ 要 $s>0$，$\\mathrm B(p,q)$ 要 $p$、$q$ 都大于 0。',
});

const stirling: Scale = (n) => Math.sqrt(2 * Math.PI * n) * (n / Math.E) ** n;
const ratio: Scale = (n) => factorial(n) / stirling(n);

const stir15 = stepper({
  lab: 'n',
  vals: [1, 2, 3, 5, 8, 12, 20],
  i0: 3,
  fig: (n) => {
    const x = scale(1, 20, 70, 290);
    const y = scale(0.99, 1.12, 150, 50);
    return [
      axes(70, 300, 150, 40),
      line(70, y(1), 296, y(1), C.ochre, 1.2, '5 4'),
      text(296, 118, '虚线：比值 = 1（n → ∞）', C.ochre, 'end'),
      path(
        range(1, 20).map((k) => [x(k), y(ratio(k))]),
        C.blue,
        1.7,
      ),
      dot(x(n), y(ratio(n)), C.blue, 3.4),
      text(24, 24, '曲线 = n! / [√(2πn)(n/e)^n]', C.blueInk),
      foot('n ：1 → 20', 152),
    ];
  },
  cells: (n) => [
    ['n!', factorial(n).toExponential(2), 14],
    ['Stirling', stirling(n).toExponential(2), 14],
    ['比值', ratio(n).toFixed(4)],
  ],
  note:
    '看的是<b>比值</b>：$\\frac{n!}{\\sqrt{2\\pi n}\\left(\\frac ne\\right)^n}\\to1$。它说阶乘长得和 $\\sqrt{2\\pi n}\\left(\\frac ne\\right)^n$ 一样快，没说两个数相等：比值趋于 1，差值却越来越大。' +
    '再细一点，比值夹在 $1$ 和 $e^{\\frac1{12n}}$ 之间。估中间的组合数 $\\binom{2n}n$、估熵、估误差的阶，靠的都是这道夹板。',
});

const dfy15 = stepper({
  lab: 'y',
  vals: [0.5, 1, 1.5, 2, 3],
  i0: 1,
  fmt: (y) => y.toFixed(1),
  fig: (y) => {
    const px = scale(0, 3, 70, 290);
    const py = scale(0.2, 1.1, 152, 48);
    const on = (t: number) => py(area(y) + slope(y) * (t - y));
    return [
      axes(70, 300, 152, 40),
      path(curve(area, 0, 3, 60, px, py), C.blue, 1.8),
      line(px(y - 0.42), on(y - 0.42), px(y + 0.42), on(y + 0.42), C.red, 1.5),
      dot(px(y), py(area(y)), C.red, 2.8),
      text(24, 24, 'I(y) = 1/(y+1)，红线 = 该点切线', C.blueInk),
      foot(`y ：0 → 3　当前 y = ${y.toFixed(1)}`, 154),
    ];
  },
  cells: (y) => [
    ['I(y)', area(y).toFixed(4)],
    ['I′(y) 解析', slope(y).toFixed(4)],
    ['∫ f_y 数值', inside(y).toFixed(4)],
  ],
  note:
    '$I(y)=\\int_0^1x^y\\,dx=\\frac1{y+1}$，红线的斜率是 $-\\frac1{(y+1)^2}$。先对 $y$ 求偏导，再积分，$\\int_0^1x^y\\ln x\\,dx$ 加出来也是它。' +
    '两边对得上，因为这几档的 $y$ 都离 0 有一段距离，$x^y\\ln x$ 有界，$\\int f_y\\,dx$ 对 $y$ 一致收敛。这叫<b>加参数求导法</b>：$\\int_0^{+\\infty}\\frac{\\sin x}x\\,dx$ 直接积不出，加一个参数，求了导就积得出。',
});

export const parameterIntegrals = { pr, uf2, df, gm, stir15, dfy15 };
