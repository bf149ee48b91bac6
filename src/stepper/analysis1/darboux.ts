import { bySign } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { apart, fixed } from '../kit/num';
import { type PaperOptions, paper, type Sketch } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** Upper and lower sums over n equal cells of [0, 1]. */

type Fn = (x: number) => number;

interface CellRange {
  from: number;
  to: number;
  low: number;
  high: number;
}

/** The cells with the least and the greatest value of an f that is monotone on each of them. */
const cellsOf = (f: Fn, n: number): CellRange[] =>
  range(0, n - 1).map((k) => {
    const [from, to] = [k / n, (k + 1) / n];
    return { from, to, low: Math.min(f(from), f(to)), high: Math.max(f(from), f(to)) };
  });

function darbouxSums(f: Fn, n: number) {
  const sum = (part: (cell: CellRange) => number) => cellsOf(f, n).reduce((s, cell) => s + part(cell) / n, 0);
  const [lower, upper] = [sum((cell) => cell.low), sum((cell) => cell.high)];
  return { lower, upper, gap: upper - lower };
}

/** What the lower sum counts, what the upper sum adds to it, and the curve between them. */
function squeezed(f: Fn, n: number, options: PaperOptions): Sketch {
  const g = paper([0, 1], [0, 1.4], { axes: 'x', ticksX: [0, 1], ...options });
  for (const { from, to, low, high } of cellsOf(f, n)) {
    g.rect([from, 0], [to, low], 'green');
    g.rect([from, low], [to, high], 'ochre', 0.5);
  }
  g.curve(f, 'blueInk');
  return g;
}

const raisedSquare = (t: number) => t ** 2 + 0.3;
const quarterWave = (t: number) => Math.sin((Math.PI * t) / 2) + 0.4;
const square = (t: number) => t ** 2;
const hill = (t: number) => Math.sin(Math.PI * t) + 0.2;
const root = (t: number) => Math.sqrt(t) + 0.2;

const m6darb1 = stepper('n', [2, 4, 8, 16, 32], {
  i0: 2,
  fig: (n) =>
    squeezed(raisedSquare, n, {
      title: ['黄柱顶 = 每段按右端点取值（上和），', '曲线被夹在柱顶与柱底之间'],
      legend: { green: '下和', ochre: '上和多出的' },
    }),
  size: [340, 214],
  caption: (n) => `n = ${n}，柱宽 ${fixed(1 / n, 3)}：柱子越细，上和多出的空隙越小`,
  cells: (n) => {
    const { lower, upper } = darbouxSums(raisedSquare, n);
    return [
      ['下和', lower.toFixed(4)],
      ['上和', upper.toFixed(4)],
      ['差', apart(upper, lower, 4)],
    ];
  },
  note:
    '每一段取最小的值，乘段长，加起来是下和；取最大的，是上和。取不到最小、最大值的，换成下确界、上确界。曲线下的面积夹在两个数中间。' +
    '<b>加分点，上和不会变大，下和不会变小</b>，所以夹得越来越紧，不会松开。',
});

const m6darb2 = stepper('n', [2, 4, 8, 16, 32], {
  i0: 2,
  fig: (n) => {
    const [coarse, fine] = [2, n].map((count) => darbouxSums(quarterWave, count).lower.toFixed(3));
    const g = squeezed(quarterWave, n, {
      title: `粗划分 n=2 下和 ${coarse}　细划分 n=${n} 下和 ${fine}`,
    });
    for (const from of [0, 0.5])
      g.line([from, quarterWave(from)], [from + 0.5, quarterWave(from)], 'red', { dash: true });
  },
  caption: (n) => (n > 2 ? '添分点，下和不会变小，上和不会变大' : '红虚线：只分两段时的绿柱顶'),
  cells: (n) => {
    const [coarse, fine] = [darbouxSums(quarterWave, 2).lower, darbouxSums(quarterWave, n).lower];
    return [
      ['粗 n=2 下和', coarse.toFixed(4)],
      [`细 n=${n} 下和`, fine.toFixed(4)],
      ['差', apart(fine, coarse, 4)],
    ];
  },
  ask: '往右拖一格，每根绿柱从中间切成两根。看它们的顶，和红虚线比。',
  note:
    '一段切成两小段，每一小段里的最小值，不会比原来整段的最小值还小，所以下和只升不降；上和同理，只降不升：分得越来越细，两个和才各有极限。' +
    '说的是<b>在原来的分点之外再加分点</b>。从 2 等分换成 3 等分，中间那个分点丢了，就不保证了。',
});

/** n runs by doubling, so that all stops stand equally far apart. */
const DOUBLED = [2, 4, 8, 16, 32, 64];
const ticksN = DOUBLED.map((n) => [Math.log2(n), String(n)] as const);

const m6darb3 = stepper('n', DOUBLED, {
  i0: 3,
  fig: (n) => {
    const g = paper([0.7, 6.2], [0, 0.7], {
      ticksX: ticksN,
      title: '横轴 n 取对数，纵轴和值：红=上和，绿=下和',
      names: ['n', ''],
    });
    g.level(1 / 3, 'ochre');
    for (const [part, colour] of [
      ['upper', 'red'],
      ['lower', 'green'],
    ] as const) {
      // biome-ignore format: a table
      g.path(DOUBLED.map((k) => [Math.log2(k), darbouxSums(square, k)[part]]), colour); // biome-ignore format: one line
      g.dot([Math.log2(n), darbouxSums(square, n)[part]], colour);
    }
  },
  caption: 'x² 从 0 积到 1：两条线向同一高度靠拢（0.3333）',
  cells: (n) => {
    const { lower, upper } = darbouxSums(square, n);
    return [
      ['上和', upper.toFixed(4)],
      ['下和', lower.toFixed(4)],
      ['差', apart(upper, lower, 4)],
    ];
  },
  note:
    '函数有界，最长的一段趋于 0 时，上和总趋于一个数，叫上积分；下和也是，叫下积分。Darboux 定理说的就是这件事。' +
    '差只看每一段里函数起伏多大。<b>两个数相等，差才压得到任意小，才叫可积</b>；这里都是 $\\frac13$。有理点取 1、无理点取 0 的函数，一个停在 1，一个停在 0，永远合不拢。',
});

const m6inc1 = stepper('n', DOUBLED, {
  i0: 3,
  fig: (n) => {
    const g = paper([0.7, 6.2], [0, 1.1], {
      ticksX: ticksN,
      names: ['n', ''],
      title: 'f(x) = sin πx + 0.2，在 [0, 1] 上',
    });
    const gapAt = (k: number): Point => [Math.log2(k), darbouxSums(hill, k).gap];
    g.level(0.1, 'ochre', { name: 'ε = 0.1', toward: 90 });
    g.path(DOUBLED.map(gapAt), 'blue');
    g.dot(gapAt(n), 'blueInk');
  },
  caption: '蓝线是上下和之差随 n 的变化，它穿过黄虚线就说明进了 ε 门',
  cells: (n) => {
    const { gap } = darbouxSums(hill, n);
    return [
      ['上下和之差', fixed(gap, 4)],
      ['门槛 ε', '0.10'],
      gap < 0.1 ? yes('进门了吗', '已进门') : no('进门了吗', '还差一点'),
    ];
  },
  note: (n) =>
    '有界函数可积，恰好等于说：不管门槛 $\\varepsilon$ 多低，总找得到一种分法，使 $\\sum\\omega_i\\Delta x_i<\\varepsilon$，$\\omega_i$ 是第 $i$ 段里的最大差。' +
    `最后一格说的只是 0.1 这一道门；${n < 32 ? `$n=${n}$ 没进，不等于不可积` : '门再低'}，再分细就是。`,
});

const m6inc2 = stepper('n', [4, 8, 16, 32, 64], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 1], [0, 1.3], {
      axes: 'x',
      title: `黄柱 = 每段的振幅（段内最大值与最小值之差），n = ${n}`,
    });
    for (const { from, to, low, high } of cellsOf(hill, n))
      g.rect([from, 0], [to, high - low], 'ochre', 0.75);
    g.curve(hill, 'blue');
  },
  caption: '蓝线是函数，每一段下面站一根黄柱',
  cells: (n) => {
    const total = darbouxSums(hill, n).gap;
    return [
      ['n', n],
      ['$\\sum\\omega_i\\Delta x_i$', fixed(total, 4)],
      total < 0.15 ? yes('小于 0.15 了吗', '是') : no('小于 0.15 了吗', '还不够'),
    ];
  },
  ask: '中间一格是每根柱子的高 ω 乘宽 Δx，再加起来。把段数加倍，先看柱子的高低，再看这一格。',
  note:
    '看的是总和 $\\sum\\omega_i\\Delta x_i$，不是最高的那根柱：跳一下的函数，总有一根柱降不下来，可它越来越窄，总和照样趋于 0。' +
    '在闭区间上连续的函数，所有的柱能一起压到任意低，所以可积。',
});

const m6inc3 = stepper('n', [2, 4, 8, 16, 32], {
  i0: 2,
  fig: (n) =>
    squeezed(root, n, {
      title: ['对单调增函数，上和的取值点全都落在右端点、', '下和全在左端点'],
    }),
  caption: (n) => (n > 2 ? `n = ${n}：差 = (f(1) − f(0))/n，一步就线性趋零` : `分成 ${n} 段，每段宽 1/${n}`),
  cells: (n) => {
    const { lower, upper } = darbouxSums(root, n);
    return [
      ['上和', upper.toFixed(4)],
      ['下和', lower.toFixed(4)],
      [n > 2 ? '差 = 落差/n' : '上和 − 下和', apart(upper, lower, 4)],
    ];
  },
  ask: '把右边的黄块平移到左边那一列去。两块之间有没有缝？',
  note:
    '左边一块的顶，就是右边一块的底，所以叠起来不重也不漏，高正好是两头的落差。$n$ 越大，这一列越窄。' +
    '<b>在闭区间上单调，就可积</b>，中间有跳跃也不要紧，有无穷多处也行。',
});

/** Sums the values at the midpoints of 200 cells; what is left of a cancelled sum is 0. */
function midpointSum(f: Fn): number {
  const sum = range(0, 199).reduce((s, k) => s + f((k + 0.5) / 200) / 200, 0);
  return Math.abs(sum) < 1e-9 ? 0 : sum;
}

const m6orth = stepper('n', [1, 2, 3, 4], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 1], [-1, 1], {
      axes: 'x',
      title: `乘积 sin πx · sin ${n > 1 ? n : ''}πx：蓝块为正、红块为负`,
    });
    g.bars((t) => Math.sin(Math.PI * t) * Math.sin(n * Math.PI * t), [0, 1], 40, bySign);
  },
  caption: (n) =>
    n > 1 ? 'n ≠ m = 1 时正负块抵消，积分为 0' : 'n = m = 1 时乘积是 sin 的平方，恒非负，积分不为 0',
  cells: (n) => {
    const product = (t: number) => Math.sin(Math.PI * t) * Math.sin(n * Math.PI * t);
    return [
      ['∫fg', midpointSum(product).toFixed(4)],
      ['∫|fg|', midpointSum((t) => Math.abs(product(t))).toFixed(3)],
      n === 1 ? no('是否正交', '否（同列）') : yes('是否正交', '是'),
    ];
  },
  note: (n) =>
    '两个函数<b>正交</b>，就是乘积的积分是 0。' +
    (n === 1
      ? '这里全是蓝的，没有红的来抵消，所以不正交。'
      : '乘积自己不是 0，中间那格量的是蓝红两种面积的总和；是正负抵消，才得 0。' +
        '换一段区间，抵消不一定还在：要是只积到 $\\frac12$，$n=3$ 还是 0，$n=2$ 就不是了。'),
});

export const darboux = { m6darb1, m6darb2, m6darb3, m6inc1, m6inc2, m6inc3, m6orth };
