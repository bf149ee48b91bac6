import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { curve, head, range, type Scale, scale } from '../kit/plot';
import { dot, line, path, rect, text } from '../kit/svg';
import { interpolate } from './interpolation';

/** Integrals computed from a few values of the function. */

/** Weights of the closed Newton-Cotes rules on [0, 1], by their number of cells. */
const WEIGHTS: Record<number, readonly number[]> = {
  1: [1 / 2, 1 / 2],
  2: [1 / 6, 4 / 6, 1 / 6],
  3: [1 / 8, 3 / 8, 3 / 8, 1 / 8],
  4: [7 / 90, 32 / 90, 12 / 90, 32 / 90, 7 / 90],
};

const newtonCotes = (f: Scale, cells: number): number =>
  WEIGHTS[cells]!.reduce((sum, weight, k) => sum + weight * f(k / cells), 0);

const m8cotes = stepper({
  lab: 'n',
  vals: [1, 2, 3, 4],
  i0: 1,
  fig: (n) => {
    const [x, y] = [scale(0, 1, 54, 298), scale(0, 0.9, 156, 40)];
    const nodes = range(0, n).map((k) => k / n);
    const through = curve((t) => interpolate(nodes, nodes.map(Math.sin), t), 0, 1, 40, x, y);
    return [
      through.slice(1).map(([px, py], k) => rect(through[k]![0], py, px - through[k]![0] + 0.2, 156 - py, C.shade, { opacity: 0.7 })), // biome-ignore format: one line
      path(curve(Math.sin, 0, 1, 60, x, y), C.hidden, 4.5),
      path(through, C.blue, 2),
      line(46, 156, 306, 156, C.axis, 1.2),
      nodes.map((t) => dot(x(t), y(Math.sin(t)), C.ochre, 4)),
      head('灰：sin x　蓝：过黄点的多项式，拿它的面积当积分'),
    ];
  },
  caption: (n) => `n = ${n}：分成 ${n} 格，节点有 ${n + 1} 个`,
  cells: (n) => {
    const value = newtonCotes(Math.sin, n);
    return [
      ['节点数', n + 1],
      ['求积值', value.toFixed(5)],
      ['误差', Math.abs(value - 1 + Math.cos(1)).toFixed(5)],
    ];
  },
  note:
    '积的不是 $f$，是过节点的插值多项式。结果总是节点上函数值的加权和，比如 $\\frac{f(0)+4f(\\frac12)+f(1)}6$：<b>权只看节点在哪儿，和 $f$ 无关</b>，算一次就能一直用。' +
    '格数也不是越多越好：分成 8 格时，权里就有了负数，函数值的小误差反而被放大。',
});

/** What a rule of this precision misses when it integrates x^j over [0, 1]. */
const missed = (precision: number, j: number): number =>
  Math.abs(newtonCotes((t) => t ** j, precision === 1 ? 1 : precision - 1) - 1 / (j + 1));
const isExact = (precision: number, j: number) => missed(precision, j) < 1e-9;

const m8algprec = stepper({
  lab: '精度',
  vals: [1, 3, 5],
  i0: 1,
  fig: (precision) => [
    line(40, 150, 312, 150, C.axis, 1.2),
    range(0, 6).map((j) => {
      const left = 45 + 38 * j;
      const exact = isExact(precision, j);
      const h = exact ? 62 : Math.min(62, 10 + (52 * missed(precision, j)) / 0.15);
      const colour = exact ? C.green : C.red;
      return [
        rect(left, 150 - h, 32, h, colour, { opacity: 0.65, round: 3 }),
        text(left + 16, 144 - h, exact ? 'exact' : 'fail', colour, 'middle', 11),
        text(left + 16, 166, `x^${j}`, C.slate, 'middle'),
      ];
    }),
    head('用这支公式积 x^j：绿柱代表精确，红柱代表失败'),
  ],
  caption: '第一根红柱前面那一根，几次，代数精度就是几',
  cells: (precision) => {
    const first = range(0, 6).find((j) => !isExact(precision, j))!;
    return [
      ['代数精度', precision],
      ['首个不精确', `x^${first}`],
      ['误差量级', missed(precision, first).toExponential(1)],
    ];
  },
  note:
    '代数精度是 $m$：次数不超过 $m$ 的多项式，积出来一点不差，$x^{m+1}$ 就差了。查到第一个失败的就停。' +
    '精度 1 是梯形公式，精度 3 是 Simpson 公式。Simpson 只用 3 个点，按理管到 2 次；$x^3$ 关于中点对称，误差抵消，白得一次。',
});

/** The zeros of the Legendre polynomials. */
const GAUSS: Record<number, readonly number[]> = {
  2: [-0.57735, 0.57735],
  3: [-0.774597, 0, 0.774597],
  4: [-0.861136, -0.339981, 0.339981, 0.861136],
};

const m8gauss = stepper({
  lab: 'n',
  vals: [2, 3, 4],
  i0: 1,
  fig: (n) => {
    const x = scale(-1, 1, 54, 298);
    return [
      line(46, 104, 306, 104, C.axis, 1.2),
      range(0, n - 1).map((k) => {
        const at = x(-1 + (2 * k) / (n - 1));
        return [line(at, 66, at, 104, C.axis, 1.4), dot(at, 66, C.axis, 4)];
      }),
      GAUSS[n]!.map((t) => [line(x(t), 104, x(t), 142, C.blue, 2), dot(x(t), 142, C.blueInk, 4)]),
      [-1, 1].map((t) => text(x(t), 122, t, C.axis, 'middle')),
      text(x(0), 48, '等距节点', C.axis, 'middle'),
      text(x(0), 164, `Gauss 节点（n = ${n}）`, C.blue, 'middle'),
      head('同样多的点，两种站法'),
    ];
  },
  caption: 'Gauss 节点不占两端：位置放开，换来更高的精度',
  cells: (n) => [
    ['节点数', n],
    ['代数精度', 2 * n - 1],
    ['最外节点', GAUSS[n]!.at(-1)!.toFixed(4)],
  ],
  note:
    '$n$ 个节点、$n$ 个权，一共 $2n$ 个数可以挑，正好管住 $1,x,\\cdots,x^{2n-1}$ 这 $2n$ 个条件，精度 $2n-1$；<b>再高，谁也做不到</b>。' +
    '代价是节点不整齐，要查表；再加一个点，原来的点多半用不上了。',
});

export const quadrature = { m8cotes, m8algprec, m8gauss };
