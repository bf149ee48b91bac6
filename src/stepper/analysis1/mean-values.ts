import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { axes, curve, head, range, scale, slant } from '../kit/plot';
import { dot, line, path, text } from '../kit/svg';

/** What a chord, a tangent and higher derivatives say about a curve. */

const bowl = (t: number) => t ** 2 + 0.4;
const [LEFT, RIGHT] = [0.3, 1.8];

/** A chord of a convex curve, and the curve under it. */
const m5jensen = stepper({
  lab: 'lambda',
  vals: [0, 0.2, 0.4, 0.6, 0.8, 1],
  i0: 2,
  fmt: (lambda) => lambda.toFixed(1),
  fig: (lambda) => {
    const [x, y] = [scale(0, 2, 52, 298), scale(0, 4.4, 154, 36)];
    const at = lambda * LEFT + (1 - lambda) * RIGHT;
    const onChord = lambda * bowl(LEFT) + (1 - lambda) * bowl(RIGHT);
    return [
      line(46, 154, 306, 154, C.axis, 1.2),
      path(curve(bowl, 0, 2, 40, x, y), C.blue, 2.4),
      line(x(LEFT), y(bowl(LEFT)), x(RIGHT), y(bowl(RIGHT)), C.ochre, 2),
      line(x(at), y(onChord), x(at), 154, C.axis, 1, '4 3'),
      dot(x(at), y(onChord), C.ochre, 4),
      dot(x(at), y(bowl(at)), C.blueInk, 4),
      [[LEFT, 'x1'], [RIGHT, 'x2']].map(([t, name]) => text(x(Number(t)), 170, name!, C.axis, 'middle')), // biome-ignore format: a table
      head('蓝：曲线 y = f(x)　黄：两端点连成的弦'),
    ];
  },
  caption: '弦的两端之间，曲线一直在弦的下方：这就是下凸',
  cells: (lambda) => [
    ['lambda', lambda.toFixed(2)],
    ['弦上的值', (lambda * bowl(LEFT) + (1 - lambda) * bowl(RIGHT)).toFixed(3)],
    ['曲线上的值', bowl(lambda * LEFT + (1 - lambda) * RIGHT).toFixed(3)],
  ],
  note:
    '$f(\\lambda x_1+(1-\\lambda)x_2)\\leqslant\\lambda f(x_1)+(1-\\lambda)f(x_2)$：左边先平均、再代入，右边先代入、再平均。' +
    '曲线往下鼓，先平均的那个不会更大；$\\lambda$ 是 0 或 1 时两点重合，才相等。曲线里要是有一段直的，那一段上也处处相等。',
});

const across = (u: number) => u + u ** 2 / 4;
const upwards = (u: number) => u ** 2;
const slopeAt = (u: number) => (2 * u) / (1 + u / 2);
const SECANT = (upwards(1.2) - upwards(0.2)) / (across(1.2) - across(0.2));

/** A curve run through by a parameter: its direction at one moment is that of the secant. */
const m5cauchy2 = stepper({
  lab: 't',
  vals: [0.3, 0.5, 0.7, 0.9, 1.1],
  i0: 1,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const [x, y] = [scale(0, 1.8, 56, 294), scale(0, 1.8, 156, 38)];
    const end = (u: number) => dot(x(across(u)), y(upwards(u)), C.ochre, 3);
    return [
      axes(56, 306, 156, 30),
      path(
        range(0, 40).map((j) => [x(across(0.0325 * j)), y(upwards(0.0325 * j))]),
        C.blue,
        2.4,
      ),
      line(x(across(0.2)), y(upwards(0.2)), x(across(1.2)), y(upwards(1.2)), C.ochre, 2, '6 3'),
      end(0.2),
      end(1.2),
      line(...slant(x, y, across(t), upwards(t), slopeAt(t), 44), C.blueInk, 1.6),
      dot(x(across(t)), y(upwards(t)), C.blueInk, 4),
      text(306, 172, 'g', C.axis, 'end'),
      text(48, 40, 'f', C.axis, 'end'),
      head('参数曲线 (g(t), f(t))：横轴 g、纵轴 f'),
    ];
  },
  caption: '黄虚线是割线，深蓝的是切线：拖到两条平行',
  cells: (t) => [
    ['f/g at point', slopeAt(t).toFixed(4)],
    ['割线斜率', SECANT.toFixed(4)],
    ['差', Math.abs(slopeAt(t) - SECANT).toFixed(4)],
  ],
  note:
    "第一格是 $\\frac{f'(t)}{g'(t)}$，也就是此刻往哪个方向走。定理说：总有一个时刻 $\\xi$，它和 $\\frac{f(b)-f(a)}{g(b)-g(a)}$ 一样。" +
    '<b>上下两个导数取在同一个 $\\xi$</b>；各用一次 Lagrange 中值定理，得到的两个 $\\xi$ 多半不同，拼不出这个式子。',
});

/** 1 + t + t²/2! + … up to the power n. */
function taylorOfExp(n: number, t: number): number {
  let term = 1;
  let sum = 1;
  for (let k = 1; k <= n; k++) sum += term *= t / k;
  return sum;
}

const m5taylorder = stepper({
  lab: 'n',
  vals: range(1, 4),
  i0: 1,
  fig: (n) => {
    const [x, y] = [scale(-0.5, 1.9, 52, 298), scale(0, 7, 154, 36)];
    const polynomial = (t: number) => taylorOfExp(n, t);
    return [
      line(46, 154, 306, 154, C.axis, 1.2),
      line(x(0), 44, x(0), 154, C.axis, 1, '4 3'),
      path(curve(Math.exp, -0.5, 1.9, 40, x, y), C.hidden, 4),
      path(curve(polynomial, -0.5, 1.9, 40, x, y), C.blue, 2.2),
      dot(x(0.8), y(polynomial(0.8)), C.blueInk),
      [0, 0.8].map((t) => text(x(t), 170, t, C.axis, 'middle')),
      head(`灰：e^x　蓝：${n} 次 Taylor 多项式（在 0 处展开）`),
    ];
  },
  caption: '次数越高，贴得住的一段越长；离 0 远了又会分开',
  cells: (n) => [
    ['次数 n', n],
    ['T(0.8)', taylorOfExp(n, 0.8).toFixed(4)],
    ['e^0.8', Math.exp(0.8).toFixed(4)],
  ],
  note:
    "把 $1+x+\\frac{x^2}2+\\frac{x^3}6$ 逐项求导，得 $1+x+\\frac{x^2}2$：<b>$f$ 的 $n$ 次 Taylor 多项式求导，就是 $f'$ 的 $n-1$ 次 Taylor 多项式</b>，系数往前挪一位。" +
    '反过来，读出 $x^k$ 前面的系数，乘 $k!$，就是 $f^{(k)}(0)$，不用求 $k$ 次导。',
});

const square2 = (t: number) => t ** 2 - 2;
const ROOT = Number(Math.SQRT2.toFixed(7));
const ITERATES = [1.5, 1.4167, 1.414216, ROOT, ROOT];

/** The root of x² − 2 by tangents: each step is drawn between its two points, the later ones enlarged. */
const m5newton = stepper({
  lab: 'k',
  vals: range(0, 4),
  i0: 1,
  fig: (k) => {
    const at = ITERATES[k]!;
    const next = at - square2(at) / (2 * at);
    const reach = k === 0 ? 0.16 : k === 1 ? 0.005 : 0.00001;
    const [x, y] = [
      scale(Math.SQRT2 - reach, Math.SQRT2 + reach, 54, 294),
      scale(-reach, reach * 3, 138, 38),
    ];
    const zoom = k === 0 ? '' : k === 1 ? '（放大约 30 倍）' : '（放大约 16000 倍）';
    return [
      line(48, y(0), 306, y(0), C.axis, 1.2),
      path(curve(square2, Math.SQRT2 - reach / 3, Math.SQRT2 + reach, 40, x, y), C.hidden, 4),
      line(x(at), y(square2(at)), x(next), y(0), C.blue, 2),
      line(x(at), y(square2(at)), x(at), y(0), C.axis, 1, '4 3'),
      dot(x(at), y(square2(at)), C.blueInk),
      dot(x(next), y(0), C.ochre),
      head(`蓝点：当前 x_k　黄点：切线打在横轴上的 x_k+1`),
      text(48, 40, zoom, C.axis),
    ];
  },
  caption: '每一步都用切线代替曲线：x -> x - f(x)/f′(x)',
  cells: (k) => [
    ['x_k', ITERATES[k]!.toFixed(6), 15],
    ['f(x_k)', square2(ITERATES[k]!).toFixed(6), 15],
    ['误差', Math.abs(ITERATES[k]! - Math.SQRT2).toFixed(6), 15],
  ],
  note:
    "$x_{k+1}=x_k-\\frac{f(x_k)}{f'(x_k)}$，这里求的是 $x^2=2$ 的正根。误差大约每步平方一次：$10^{-3}$ 下一步就到 $10^{-6}$。" +
    '代价是每步要算一次导数，还要从根的近旁出发：从 0 出发，切线是水平的，第一步就走不动。',
});

export const meanValues = { m5jensen, m5cauchy2, m5taylorder, m5newton };
