import { board } from '../../stepper/kit/board';
import type { Colour } from '../../stepper/kit/colours';
import { paper, sketch, type Ticks, unitPoint } from '../../stepper/kit/paper';
import { range } from '../../stepper/kit/plot';
import type { Point } from '../../stepper/kit/svg';
import { still } from './figure';

/** Sixteen terms over their numbers; N is where the statement begins to hold. */
const row = (height: number, N: number, ticksY: Ticks) => {
  const g = paper([0, 17], [0, height], { axes: 'x', names: ['n', ''], ticksX: [[N, 'N']], ticksY });
  g.upright(N);
  return g;
};
const terms = (of: (k: number) => number) => range(1, 16).map((k): Point => [k, of(k)]);

export const epsn = still(
  '带子从 $a-\\varepsilon$ 到 $a+\\varepsilon$。第 $N$ 项以后，点全在带里；漏在外面的只有前面几个。带子再窄，$N$ 往右挪就是了。',
  () => {
    const [a, eps] = [70, 28];
    const off = [-13, 54, -45, 17, 43, -20, 16, -18, 9, 15, -12, 6, -9, 7, -4, 5];
    const g = row(130, 5, [[a - eps, 'a − ε'], [a, 'a'], [a + eps, 'a + ε']]); // biome-ignore format: names
    g.rect([0, a - eps], [17, a + eps], 'gold', 0.2);
    g.level(a);
    for (const [k, d] of off.entries()) g.dot([k + 1, a + d], Math.abs(d) < eps ? 'blue' : 'red');
  },
);

export const order = still(
  '在两个极限的正中间画一条线。第 $N$ 项以后，$x_n$ 都在线下，$y_n$ 都在线上，所以 $x_n<y_n$。前几项谁高谁低，不管。',
  () => {
    const [a, b] = [38, 98];
    const g = row(120, 4, [[a, 'a'], [(a + b) / 2, '(a+b)/2'], [b, 'b']]); // biome-ignore format: names
    g.level(a, 'blue');
    g.level((a + b) / 2);
    g.level(b, 'red');
    const [rising, falling] = [
      terms((k) => a + 78 * 0.75 ** (k - 1)),
      terms((k) => b - 64 * 0.72 ** (k - 1)),
    ];
    g.dots(rising, 'blue');
    g.dots(falling, 'red');
    g.name(rising[0]!, 'xₙ', 0, 'blue');
    g.name(falling[0]!, 'yₙ', -45, 'red');
  },
);

export const mono = still(
  '$M$ 是随便一块天花板，$\\beta$ 是最低的那块。比 $\\beta$ 矮一点的线，总有一项越过去；数列只升不降，后面的项就都夹在这条线和 $\\beta$ 之间。',
  () => {
    const [M, beta, eps] = [120, 90, 24];
    const g = row(128, 5, [[beta - eps, 'β − ε'], [beta, 'β = sup'], [M, 'M']]); // biome-ignore format: names
    g.rect([0, beta - eps], [17, beta], 'gold', 0.2);
    g.level(M, 'guide');
    g.level(beta);
    for (const [k, x] of terms((n) => beta - 84 * 0.68 ** (n - 1)))
      g.dot([k, x], x > beta - eps ? 'green' : 'blue');
  },
);

export const euler = still(
  '$b_n=1+\\frac12+\\cdots+\\frac1n-\\ln n$ 一路往下走，却总比 0 大。只降不升又有底，就必定奔向一个数：$\\gamma\\approx0.5772$。',
  () => {
    const g = paper([0, 13], [0, 1], { axes: 'x', ticksX: [1, 4, 7, 10], ticksY: [0, [0.5772, 'γ']] });
    g.level(0.5772);
    let sum = 0;
    for (const n of range(1, 12)) {
      sum += 1 / n;
      const b = sum - Math.log(n);
      g.line([n, 0], [n, b], 'shade', { width: 4 });
      g.dot([n, b], 'blue', {
        name: n === 1 ? 'b₁ = 1' : n === 10 && 'b₁₀ ≈ 0.626',
        toward: n === 1 ? 0 : 90,
      });
    }
  },
);

export const subseq = still(
  '从左往右挑，不回头，可以跳过：第 3 项就没挑。挑出 x₂，x₄，x₅，x₇，排成新的一列。第 k 个被挑中的，原来至少排在第 k 位：nₖ ≥ k。',
  () => {
    const chosen = [2, 4, 5, 7];
    const g = board(8, 4);
    const sign = (n: number) => `x${'₀₁₂₃₄₅₆₇₈'[n]}`;
    g.row(0, range(1, 8).map(sign), (k) => (chosen.includes(k + 1) ? 'blue' : undefined)); // biome-ignore format: a row
    for (const [k, n] of chosen.entries()) {
      const below: Point = [2 * k + 0.5, 2];
      g.tile(below, sign(n), 'blue', { w: 1.6 });
      g.link([n - 1, 0], below, 'blue');
      g.tile([2 * k + 0.5, 3], `n${'₁₂₃₄'[k]} = ${n}`, 'ink', { w: 2, bare: true });
    }
  },
);

export const nest = still(
  '每个区间都装在上一个里面，长度趋于 0。左端点只往右走，右端点只往左走，夹到最后，只剩一个公共点 $\\xi$。',
  () => {
    const g = sketch([0, 28], [0, 13.6]);
    for (const k of range(0, 3)) {
      const [a, b, y] = [13 - 13 / 2 ** k, 13 + 13 / 2 ** k, 12 - 3.2 * k];
      g.line([a, y], [b, y], 'blue', { width: 3 });
      for (const x of [a, b]) g.line([x, y - 0.6], [x, y + 0.6], 'blue');
      g.name([a, y], `a${'₁₂₃₄'[k]}`, 180, 'blue');
      g.name([b, y], `b${'₁₂₃₄'[k]}`, 0, 'blue');
    }
    g.line([13, 0], [13, 13.6], 'gold', { width: 1.6, dash: true });
    g.dot([13, 0], 'gold', { name: 'ξ', toward: 0 });
  },
);

export const sup = still(
  '$\\beta$ 和它右边的数都是上界，$\\beta$ 是其中最小的。只往左退一点，就有 $S$ 的元素漏到外面，不再是上界。',
  () => {
    const [beta, M, less] = [0, 7.6, -5];
    const g = paper([-18, 13], [-3, 3], { axes: 'x' });
    g.rect([beta, -1], [13, 1], 'gold', 0.2);
    const marks = [[beta, 'β = sup S', 'gold', 90], [M, 'M', 'guide', 90], [less, '不是上界', 'red', -90]] as const; // biome-ignore format: a table
    for (const [x, name, colour, toward] of marks) {
      g.line([x, -1.6], [x, 1.6], colour, { width: 1.8 });
      g.name([x, toward > 0 ? 1.6 : -1.6], name, toward, colour);
    }
    for (const k of [1, 2, 3, 4, 5, 6, 8, 11, 16]) g.dot([-16 / k, 0], -16 / k > less ? 'red' : 'blue');
    g.name([-12, 0], 'S 的元素', 90, 'blue', 12);
    g.name([10.5, -1], '都是上界', -90, 'gold');
  },
  120,
);

export const pi = still(
  '圆的半径是 1，$L=n\\sin\\frac{180^\\circ}n$ 是正 $n$ 边形周长的一半。边越多，$L$ 越大，却总不到圆周的一半 $\\pi\\approx3.142$。',
  () => {
    for (const [k, n] of [3, 6, 12].entries()) {
      const half = n * Math.sin(Math.PI / n);
      const about: readonly [string, Colour] = [
        `L ${n === 6 ? '=' : '≈'} ${Number(half.toFixed(3))}`,
        'blue',
      ];
      const g = sketch([-1, 1], [-1, 1], { part: [k / 3, (k + 1) / 3], foot: [`n = ${n}`, about] });
      g.circle([0, 0], 1, 'gold', { width: 1.4 });
      g.outline(range(1, n).map((corner) => unitPoint(90 + (360 * corner) / n)), 'blue'); // biome-ignore format: corners
    }
  },
);
