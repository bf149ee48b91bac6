import { barChart } from '../kit/charts';
import type { Colour } from '../kit/colours';
import { stepper } from '../kit/model';
import { errorOf } from '../kit/num';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';
import { interpolate } from './interpolation';

/** Integrals computed from a few values of the function. */

/** Weights of the closed Newton-Cotes rules on [0, 1], by their number of cells. */
const WEIGHTS: Record<number, readonly number[]> = {
  1: [1 / 2, 1 / 2],
  2: [1 / 6, 4 / 6, 1 / 6],
  3: [1 / 8, 3 / 8, 3 / 8, 1 / 8],
  4: [7 / 90, 32 / 90, 12 / 90, 32 / 90, 7 / 90],
};

/** The same rules as one writes them. */
const SUMS: Record<number, string> = {
  1: '\\frac{f(0)+f(1)}2',
  2: '\\frac{f(0)+4f(\\frac12)+f(1)}6',
  3: '\\frac{f(0)+3f(\\frac13)+3f(\\frac23)+f(1)}8',
  4: '\\frac{7f(0)+32f(\\frac14)+12f(\\frac12)+32f(\\frac34)+7f(1)}{90}',
};

const newtonCotes = (f: (x: number) => number, cells: number): number =>
  WEIGHTS[cells]!.reduce((sum, weight, k) => sum + weight * f(k / cells), 0);

const m8cotes = stepper('n', [1, 2, 3, 4], {
  i0: 1,
  fig: (n) => {
    const nodes = range(0, n).map((k) => k / n);
    const through = (t: number) => interpolate(nodes, nodes.map(Math.sin), t);
    const g = paper([0, 1], [0, 0.9], {
      axes: 'x',
      legend: { guide: 'sin x', blue: '等距节点（黄点）连成的折线/曲线，用它下面的面积当积分' },
    });
    g.under(through, [0, 1], 'blue');
    g.curve(Math.sin, 'guide', { width: 5 });
    g.curve(through, 'blue');
    g.dots(nodes.map((t) => [t, Math.sin(t)]), 'ochre'); // biome-ignore format: one line
  },
  caption: (n) => `n = ${n}：对 sin x，节点越多，蓝线越贴，误差越小`,
  cells: (n) => {
    const value = newtonCotes(Math.sin, n);
    return [
      ['节点数', n + 1],
      ['求积值', value.toFixed(5)],
      ['误差', errorOf(Math.abs(value - 1 + Math.cos(1)), 5)],
    ];
  },
  note: (n) =>
    `积的不是 $f$，是过节点的插值多项式。结果总是节点上函数值的加权和，这里是 $${SUMS[n]}$：` +
    '<b>权只看节点在哪儿，和 $f$ 无关</b>，算一次就能一直用。' +
    '格数也不是越多越好：分成 8 格时，权里就有了负数，函数值的小误差反而被放大。',
});

/** What a rule of this precision misses when it integrates x^j over [0, 1]. */
const missed = (precision: number, j: number): number =>
  Math.abs(newtonCotes((t) => t ** j, precision === 1 ? 1 : precision - 1) - 1 / (j + 1));
const isExact = (precision: number, j: number) => missed(precision, j) < 1e-9;

const m8algprec = stepper('精度', [1, 3, 5], {
  i0: 1,
  fig: (precision) =>
    barChart(
      range(0, 6).map((j) => (isExact(precision, j) ? 1 : 0.2 + 2.2 * missed(precision, j))),
      {
        labels: ['1', 'x', 'x²', 'x³', 'x⁴', 'x⁵', 'x⁶'],
        colour: (_, j) => (isExact(precision, j) ? 'green' : 'red'),
        format: (_, j) => (isExact(precision, j) ? 'exact' : 'fail'),
        top: 1.15,
        title: '用这支公式积 xʲ（j = 0..6）：绿柱代表精确，红柱代表失败',
        foot: '红柱越高，误差越大；绿柱没有误差，一律画满',
      },
    ),
  caption: '第一根红柱前面那一根，几次，代数精度就是几',
  cells: (precision) => {
    const first = range(0, 6).find((j) => !isExact(precision, j))!;
    return [
      ['代数精度', precision],
      ['首个不精确', `x${'²³⁴⁵⁶'[first - 2]}`],
      ['误差量级', missed(precision, first).toExponential(1)],
    ];
  },
  note:
    '代数精度是 $m$：次数不超过 $m$ 的多项式，积出来一点不差，$x^{m+1}$ 就差了。一个公式能用在哪儿，就看它。' +
    '梯形公式的精度是 1，Simpson 公式的是 3，取 5 个等距节点的是 5。Simpson 只用 3 个点，按理管到 2 次；积 $x^3$ 时，中点左右的误差一正一负，正好抵消，白得一次。',
});

/** The zeros of the Legendre polynomials. */
const GAUSS: Record<number, readonly number[]> = {
  2: [-0.57735, 0.57735],
  3: [-0.774597, 0, 0.774597],
  4: [-0.861136, -0.339981, 0.339981, 0.861136],
};

const m8gauss = stepper('n', [2, 3, 4], {
  i0: 1,
  fig: (n) => {
    const g = paper([-1.05, 1.05], [-1, 1], {
      axes: 'x',
      ticksX: [-1, 1],
      title: `上排灰：等距节点　下排蓝：Gauss 节点（n = ${n}）`,
    });
    const stand = (at: readonly number[], y: number, colour: Colour) => {
      for (const x of at) g.line([x, 0], [x, y], colour, { width: 1.6 });
      g.dots(at.map((x) => [x, y]), colour); // biome-ignore format: one line
    };
    stand(range(0, n - 1).map((k) => -1 + (2 * k) / (n - 1)), 0.6, 'guide'); // biome-ignore format: one line
    stand(GAUSS[n]!, -0.6, 'blue');
  },
  caption: 'Gauss 节点用“位置自由”换到了更高的精度',
  cells: (n) => [
    ['节点数', n],
    ['代数精度', 2 * n - 1],
    ['最外节点', GAUSS[n]!.at(-1)!.toFixed(4)],
  ],
  ask: '上下两排一样多的点。看最外边的两个，再读下排的代数精度。',
  note:
    '$n$ 个节点、$n$ 个权，一共 $2n$ 个数可以挑，正好管住 $1,x,\\cdots,x^{2n-1}$ 这 $2n$ 个条件，精度 $2n-1$；<b>再高，谁也做不到</b>。' +
    '代价是节点不整齐，要查表；再加一个点，原来的点多半用不上了。',
});

export const quadrature = { m8cotes, m8algprec, m8gauss };
