import { stepper } from '../kit/model';
import { equals, factorial, gammaOf, midpointSum, threeDigits } from '../kit/num';
import { paper } from '../kit/paper';
import { range, type Scale } from '../kit/plot';

/** The lectures and cards on integrals that depend on a parameter. */

const lifts = [-0.5, -0.25, 0, 0.25, 0.5];

const pr = stepper('y', lifts, {
  i0: 2,
  fmt: (y) => y.toFixed(2),
  fig: (y) => {
    const g = paper([0, 1], [-0.6, 1.6], {
      title: `f(x, y) = x² + y　${y < 0 ? '蓝色面积减去红色的' : '阴影'} = I(y)`,
      foot: `x：0 → 1　y = ${y}`,
      ticksX: [1],
      ticksY: [1],
    });
    const lifted = (by: number) => (x: number) => x ** 2 + by;
    g.under((x) => Math.max(0, lifted(y)(x)), [0, 1], 'blue');
    g.under((x) => Math.min(0, lifted(y)(x)), [0, 1], 'red');
    for (const other of lifts) g.curve(lifted(other), 'cross', { width: 1.2 });
    g.curve(lifted(y), 'blue', { width: 2.6 });
  },
  cells: (y) => [
    ['y', y.toFixed(2)],
    ['I(y)', (1 / 3 + y).toFixed(4)],
    ['I′(y)', '1.0000'],
  ],
  ask: '$I(0)=\\int_0^1x^2\\,dx=\\frac13$。曲线抬高一点，看面积多出多少。',
  note: (y) =>
    "$I(y)=\\int_0^1(x^2+y)\\,dx=\\frac13+y$。$y$ 挪 $\\Delta y$，整条曲线跟着升降 $\\Delta y$，底宽是 1，面积正好也变 $\\Delta y$：$y$ 靠近 0，$I(y)$ 就靠近 $I(0)$，而且 $I'(y)=1$。" +
    (y === 0.5
      ? '下一讲会证：先对 $y$ 求偏导再积分，$\\int_0^1f_y\\,dx=\\int_0^11\\,dx$，也是 1。常义积分在积分号下求导，只要 $f$ 和 $f_y$ 都连续，不用别的条件。'
      : '') +
    (y < 0 ? '红色的那块在横轴下面，积出来是负的。' : ''),
});

const uf2 = stepper('A', range(1, 6), {
  i0: 2,
  fig: (a) => {
    const g = paper([1, 6.8], [0, 0.4], {
      title: `三条尾巴：y = 1（蓝）、1.5、3（黄），A = ${a}`,
      foot: '横轴是截断点 A，纵轴是尾积分 e^(−Ay)',
      ticksX: range(1, 6),
      names: ['A', ''],
    });
    g.curve((t) => Math.exp(-3 * t), 'ochre', { x: [1, 6] });
    g.curve((t) => Math.exp(-1.5 * t), 'purple', { x: [1, 6] });
    g.curve((t) => Math.exp(-t), 'blue', { x: [1, 6], width: 2.6 });
    g.drop([a, Math.exp(-a)], 'x', 'red');
    g.dot([a, Math.exp(-a)], 'red', { name: 'sup' });
  },
  cells: (a) => [
    ['尾(y=1)', Math.exp(-a).toFixed(4)],
    ['尾(y=3)', Math.exp(-3 * a).toFixed(4)],
    ['最坏情况', Math.exp(-a).toFixed(4)],
  ],
  ask: '把截断点往右推，从那里起的三个高度一起往下落。',
  note:
    '$\\int_A^{+\\infty}y\\,e^{-xy}\\,dx=e^{-Ay}$。$y$ 取遍 $[1,\\ 3]$，落得最慢的是 $y=1$，所以最坏的尾巴是 $e^{-A}$；$A\\to+\\infty$ 时它趋于 0，这就是<b>一致收敛</b>。' +
    '换成 $\\frac{y}{1+x^2y^2}$，$y$ 取遍 $(0,\\ 1]$：不管 $A$ 多大，$y$ 越靠近 0，尾巴越大，上确界一直是 $\\frac\\pi2$，那里只是点态收敛。只有"最坏的那个 $y$"说了算。',
});

/** I(y) = ∫ x^y dx from 0 to 1, its derivative, and ∫ x^y ln x dx summed over 400 cells. */
const area: Scale = (y) => 1 / (y + 1);
const slope: Scale = (y) => -1 / (y + 1) ** 2;
const inside: Scale = (y) => midpointSum((x) => x ** y * Math.log(x), 0, 1, 400);

const df = stepper('y', [0, 0.5, 1, 1.5, 2, 3], {
  i0: 2,
  fmt: (y) => y.toFixed(1),
  fig: (y) => {
    const g = paper([0, 3.5], [-1.1, 1.1], {
      title: `(−1)/(y+1)²　y = ${y}`,
      foot: 'I(y) = 1/(y+1)，它的导数与 ∫ f_y 的重合程度',
      ticksX: range(1, 3),
      names: ['y', ''],
    });
    g.curve(area, 'guide', { x: [0, 3], name: 'I(y)', toward: 0 });
    g.curve(slope, 'blue', { x: [0, 3], name: 'I′(y)', toward: 0 });
    g.line([y, area(y)], [y, slope(y)], 'red', { width: 1, dash: true });
    g.dot([y, slope(y)], 'red');
  },
  cells: (y) => [
    ['I′(y) 解析', slope(y).toFixed(5), 15],
    ['$\\int f_y$ 数值', inside(y).toFixed(5), 15],
    ['差', Math.abs(slope(y) - inside(y)).toFixed(5), 15],
  ],
  ask: '第二格把 $\\int_0^1f_y\\,dx$ 切成 400 条来加，$f=x^y$。换几个 $y$，看第三格。',
  note: (y) =>
    '$I(y)=\\int_0^1x^y\\,dx=\\frac1{y+1}$，求导得 $-\\frac1{(y+1)^2}$。把求导搬进积分号，得 $\\int_0^1x^y\\ln x\\,dx$，是同一个数。' +
    (y < 1 ? '第三格的差，是只切了 400 条留下的。' : '') +
    (y === 0
      ? '这一档差得最多：$\\ln x$ 在 $x=0$ 旁边没有界，是反常积分。反常的要先有<b>一致收敛</b>，才保证求导和积分能换位置。'
      : '$y>0$ 时 $x^y\\ln x$ 在 $x\\to0$ 时趋于 0，补上这个值就在闭矩形上连续，所以能搬。反常积分还得加上<b>一致收敛</b>，不然两步未必能换位置。'),
});

const gm = stepper('s', [0.5, 1, 1.5, 2, 2.5, 3, 4], {
  i0: 3,
  fmt: (s) => s.toFixed(1),
  fig: (s) => {
    const g = paper([0, 4.4], [0, 7], {
      ticksX: range(0, 4),
      ticksY: [1, 2, 6],
      names: ['s', ''],
      title: `Γ(s)　s = ${s}　Γ ${equals(gammaOf(s), 3)}`,
    });
    g.curve(gammaOf, 'blue', { x: [0.1, 4.2] });
    g.drop([s, gammaOf(s)], 'xy', 'ochre');
    g.dot([s, gammaOf(s)], 'red');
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

const stir15 = stepper('n', [1, 2, 3, 5, 8, 12, 20], {
  i0: 3,
  fig: (n) => {
    const g = paper([0, 21], [0.99, 1.1], {
      ticksX: [1, 5, 10, 20],
      ticksY: [1, 1.05],
      names: ['n', ''],
      title: ['比值 = 1（n → ∞）', 'ochre'],
      foot: 'n：1 → 20　曲线 = n! / [√(2πn)(n/e)ⁿ]',
    });
    g.level(1, 'ochre');
    g.dots(
      range(1, 20).map((k) => [k, ratio(k)]),
      'blue',
      { r: 2.6 },
    );
    g.dot([n, ratio(n)], 'orange', { r: 4.4, name: ratio(n).toFixed(4) });
  },
  cells: (n) => [
    ['n!', threeDigits(factorial(n)), 13],
    ['Stirling', threeDigits(stirling(n)), 13],
    ['比值', ratio(n).toFixed(4)],
  ],
  ask: '前两格是阶乘，和公式 $\\sqrt{2\\pi n}\\left(\\frac ne\\right)^n$ 给的数。往右拖，比一比它们的商，也比一比差。',
  note:
    '看的是<b>比值</b>：$\\frac{n!}{\\sqrt{2\\pi n}\\left(\\frac ne\\right)^n}\\to1$。它说阶乘长得和 $\\sqrt{2\\pi n}\\left(\\frac ne\\right)^n$ 一样快，没说两个数相等。' +
    '比值趋于 1，差值却越来越大。' +
    '再细一点，比值夹在 $1$ 和 $e^{\\frac1{12n}}$ 之间。估中间的组合数 $\\binom{2n}n$、熵和误差的阶，靠的就是这道夹板。',
});

const dfy15 = stepper('y', [0.5, 1, 1.5, 2, 3], {
  i0: 1,
  fmt: (y) => y.toFixed(1),
  fig: (y) => {
    const g = paper([0, 3.6], [0, 1.1], {
      ticksX: range(1, 3),
      ticksY: [1],
      names: ['y', 'I'],
      title: 'I(y) = 1/(y+1)，红线 = 该点切线',
      foot: `y：0 → 3　当前 y = ${y.toFixed(1)}`,
    });
    g.curve(area, 'blue', { x: [0, 3.5] });
    g.tangent([y, area(y)], slope(y), 'red');
    g.dot([y, area(y)], 'red');
  },
  cells: (y) => [
    ['I(y)', area(y).toFixed(4)],
    ['I′(y) 解析', slope(y).toFixed(4)],
    ['$\\int f_y$ 数值', inside(y).toFixed(4)],
  ],
  note:
    '$I(y)=\\int_0^1x^y\\,dx=\\frac1{y+1}$，红线的斜率是 $-\\frac1{(y+1)^2}$。先对 $y$ 求偏导，再积分，$\\int_0^1x^y\\ln x\\,dx$ 加出来也是它。' +
    '两边对得上，因为这几档的 $y$ 都离 0 有一段距离，$x^y\\ln x$ 有界，$\\int f_y\\,dx$ 对 $y$ 一致收敛。求导能搬进积分号，就有了<b>加参数求导法</b>：$\\int_0^{+\\infty}\\frac{\\sin x}x\\,dx$ 直接积不出，加一个参数，求了导就积得出。',
});

export const parameterIntegrals = { pr, uf2, df, gm, stir15, dfy15 };
