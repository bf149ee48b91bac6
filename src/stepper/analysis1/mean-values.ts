import { stepper } from '../kit/model';
import { apart, errorOf } from '../kit/num';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** What a chord, a tangent and higher derivatives say about a curve. */

const bowl = (t: number) => t ** 2 + 0.4;
const [LEFT, RIGHT] = [0.3, 1.8];

/** A chord of a convex curve, and the curve under it. */
const m5jensen = stepper('λ', [0, 0.2, 0.4, 0.6, 0.8, 1], {
  i0: 2,
  fmt: (lambda) => lambda.toFixed(1),
  fig: (lambda) => {
    const g = paper([0, 2], [0, 4.4], {
      axes: 'x',
      ticksX: [[LEFT, 'x₁'], [RIGHT, 'x₂']], // biome-ignore format: two ends
      legend: { blue: '曲线 y = f(x)', ochre: '两端点连成的弦' },
    });
    const at = lambda * LEFT + (1 - lambda) * RIGHT;
    const onChord = lambda * bowl(LEFT) + (1 - lambda) * bowl(RIGHT);
    g.curve(bowl, 'blue');
    g.line([LEFT, bowl(LEFT)], [RIGHT, bowl(RIGHT)], 'ochre');
    g.drop([at, onChord], 'x');
    g.dot([at, onChord], 'ochre');
    g.dot([at, bowl(at)], 'blueInk');
  },
  caption: '曲线永远不高过弦 —— 这就是下凸（凸函数）的图像判据',
  cells: (lambda) => [
    ['λ', lambda.toFixed(2)],
    ['弦上的值', (lambda * bowl(LEFT) + (1 - lambda) * bowl(RIGHT)).toFixed(3)],
    ['曲线上的值', bowl(lambda * LEFT + (1 - lambda) * RIGHT).toFixed(3)],
  ],
  note: (lambda) =>
    '$f(\\lambda x_1+(1-\\lambda)x_2)\\leqslant\\lambda f(x_1)+(1-\\lambda)f(x_2)$：左边先平均、再代入，右边先代入、再平均。' +
    (lambda % 1
      ? '曲线往下鼓，先平均的那个不会更大；'
      : '$\\lambda$ 是 0 或 1 时，只剩一个点，先后就没有差别；') +
    '从 $x_1$ 到 $x_2$ 要是整段都直，就处处相等。',
});

const across = (u: number) => u + u ** 2 / 4;
const upwards = (u: number) => u ** 2;
const slopeAt = (u: number) => (2 * u) / (1 + u / 2);
const SECANT = (upwards(1.2) - upwards(0.2)) / (across(1.2) - across(0.2));

/** A curve run through by a parameter: its direction at one moment is that of the secant. */
const m5cauchy2 = stepper('t', [0.3, 0.5, 0.7, 0.9, 1.1], {
  i0: 1,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const g = paper([0, 1.9], [0, 1.8], {
      names: ['g', 'f'],
      title: '参数曲线 (g(t), f(t))：横轴 g、纵轴 f',
      legend: { ochre: '割线', blueInk: '切线' },
    });
    const at = (u: number): Point => [across(u), upwards(u)];
    const tangent = (reach: number): Point => [across(t) + reach, upwards(t) + slopeAt(t) * reach];
    g.trace(at, [0, 1.3], 'blue');
    g.line(at(0.2), at(1.2), 'ochre', { dash: true });
    g.dots([at(0.2), at(1.2)], 'ochre');
    g.line(tangent(-0.32), tangent(0.32), 'blueInk', { width: 1.6 });
    g.dot(at(t), 'blueInk');
  },
  caption: '割线斜率与某一点的切线斜率相等 —— 其中是同一个参数值',
  cells: (t) => [
    ["$f'/g'$", slopeAt(t).toFixed(4)],
    ['割线斜率', SECANT.toFixed(4)],
    ['差', apart(slopeAt(t), SECANT, 4)],
  ],
  note:
    "第一格是 $\\frac{f'(t)}{g'(t)}$，也就是此刻往哪个方向走。定理说：$g'$ 处处不是 0，就总有一个时刻 $\\xi$，那时的第一格等于第二格，也就是 $\\frac{f(b)-f(a)}{g(b)-g(a)}$。" +
    '<b>上下两个导数取在同一个 $\\xi$</b>；各用一次 Lagrange 中值定理，得到的两个 $\\xi$ 多半不同，拼不出这个式子。',
});

const TERMS_OF_EXP = ['1', 'x', '\\frac{x^2}2', '\\frac{x^3}6', '\\frac{x^4}{24}'];
const printedExp = (n: number) => TERMS_OF_EXP.slice(0, n + 1).join('+');

/** 1 + t + t²/2! + … up to the power n. */
function taylorOfExp(n: number, t: number): number {
  let term = 1;
  let sum = 1;
  for (let k = 1; k <= n; k++) sum += term *= t / k;
  return sum;
}

const m5taylorder = stepper('n', range(1, 4), {
  i0: 1,
  fig: (n) => {
    const polynomial = (t: number) => taylorOfExp(n, t);
    const g = paper([-0.5, 2], [0, 7], {
      ticksX: [0, 0.8],
      legend: { guide: 'eˣ', blue: `${n} 次 Taylor 多项式（在 0 处展开）` },
    });
    g.curve(Math.exp, 'guide', { width: 4 });
    g.curve(polynomial, 'blue');
    g.dot([0.8, polynomial(0.8)], 'blueInk');
  },
  caption: (n) => (n > 1 ? '次数越高贴得越远；但只在展开点附近才准' : '蓝点在 x = 0.8 处，右边画到 x = 2'),
  cells: (n) => [
    ['次数 n', n],
    ['T(0.8)', taylorOfExp(n, 0.8).toFixed(4)],
    ['$e^{0.8}$', Math.exp(0.8).toFixed(4)],
  ],
  note: (n) =>
    `把 $${printedExp(n)}$ 逐项求导，得 $${printedExp(n - 1)}$：` +
    "<b>$f$ 的 $n$ 次 Taylor 多项式求导，就是 $f'$ 的 $n-1$ 次 Taylor 多项式</b>，系数乘上次数，再往前挪一位。" +
    '反过来，读出 $x^k$ 前面的系数，乘 $k!$，就是 $f^{(k)}(0)$，不用求 $k$ 次导。',
});

const square2 = (t: number) => t ** 2 - 2;
/** The root's approximations, from 1.5 on. */
const ITERATES = range(1, 4).reduce((found) => [...found, (found.at(-1)! + 2 / found.at(-1)!) / 2], [1.5]);

/** The root of x² − 2 by tangents: each step is drawn between its two points, the later ones enlarged. */
const m5newton = stepper('k', range(0, 4), {
  i0: 1,
  fig: (k) => {
    const at = ITERATES[k]!;
    const next = at - square2(at) / (2 * at);
    const reach = k === 0 ? 0.16 : k === 1 ? 0.005 : 0.00001;
    const zoom = ['原大小', '放大约 30 倍'][k] ?? `放大约 16000 倍${k > 2 ? '，两点还是叠在一起' : ''}`;
    const g = paper([Math.SQRT2 - reach, Math.SQRT2 + reach], [-reach, 3 * reach], {
      axes: 'x',
      title: [['蓝点：当前 xₖ　黄点：切线打在横轴上的 xₖ₊₁', 'ink'], `（${zoom}）`],
    });
    g.curve(square2, 'guide', { width: 4 });
    g.line([at, square2(at)], [next, 0], 'blue');
    g.drop([at, square2(at)], 'x');
    g.dot([at, square2(at)], 'blueInk');
    g.dot([next, 0], 'ochre');
  },
  caption: (k) => `每一步都用切线代替曲线：x → x − f(x)/f′(x)${k ? '，误差平方级下降' : ''}`,
  cells: (k) => [
    ['$x_k$', ITERATES[k]!.toFixed(6), 15],
    ['$f(x_k)$', errorOf(Math.abs(square2(ITERATES[k]!)), 6), 15],
    ['误差', errorOf(Math.abs(ITERATES[k]! - Math.SQRT2), 6), 15],
  ],
  ask: '蓝点沿切线滑到横轴，就是黄点。一步一步拖，读误差那一格。',
  note:
    "$x_{k+1}=x_k-\\frac{f(x_k)}{f'(x_k)}$，这里求的是 $x^2=2$ 的正根。误差大约每步平方一次：$10^{-3}$ 下一步就到 $10^{-6}$。" +
    '代价是每步要算一次导数，起点也不能乱挑：从 0 出发，切线是水平的，第一步就走不动。',
});

export const meanValues = { m5jensen, m5cauchy2, m5taylorder, m5newton };
