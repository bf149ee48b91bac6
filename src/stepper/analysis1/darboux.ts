import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { axes, curve, head, range, type Scale, scale } from '../kit/plot';
import { type Art, dot, line, path, rect, text } from '../kit/svg';

/** Upper and lower sums over n equal cells of [0, 1]. */

interface CellRange {
  from: number;
  to: number;
  low: number;
  high: number;
}

/** The cells with the least and the greatest value of an f that is monotone on each of them. */
const cellsOf = (f: Scale, n: number): CellRange[] =>
  range(0, n - 1).map((k) => {
    const [from, to] = [k / n, (k + 1) / n];
    return { from, to, low: Math.min(f(from), f(to)), high: Math.max(f(from), f(to)) };
  });

function darbouxSums(f: Scale, n: number) {
  const sum = (part: (cell: CellRange) => number) => cellsOf(f, n).reduce((s, cell) => s + part(cell) / n, 0);
  const [lower, upper] = [sum((cell) => cell.low), sum((cell) => cell.high)];
  return { lower, upper, gap: upper - lower };
}

/** A column for each cell, from one height to another. */
const columns = (list: CellRange[], x: Scale, bottom: Scale, top: Scale, colour: string, opacity: number) =>
  list.map(({ from, to }, k) => {
    const [high, low] = [top(k), bottom(k)];
    return rect(x(from), high, Math.max(x(to) - x(from) - 1, 1), Math.max(low - high, 0.5), colour, {
      opacity,
    });
  });

/** Lower sum solid, what the upper sum adds pale, the curve between them. */
function squeezed(f: Scale, n: number, max: number, colours: readonly [lower: string, rest: string]): Art {
  const [x, y] = [scale(0, 1, 54, 298), scale(0, max, 156, 40)];
  const list = cellsOf(f, n);
  const low = (k: number) => y(list[k]!.low);
  return [
    columns(list, x, () => 156, low, colours[0], 0.55),
    columns(list, x, low, (k) => y(list[k]!.high), colours[1], 0.5),
    path(curve(f, 0, 1, 40, x, y), C.blueInk, 2.2),
    line(46, 156, 306, 156, C.axis, 1.2),
    text(x(0), 172, 0, C.axis, 'middle'),
    text(x(1), 172, 1, C.axis, 'middle'),
  ];
}

const raisedSquare = (t: number) => t ** 2 + 0.3;
const quarterWave = (t: number) => Math.sin((Math.PI * t) / 2) + 0.4;
const square = (t: number) => t ** 2;
const hill = (t: number) => Math.sin(Math.PI * t) + 0.2;
const root = (t: number) => Math.sqrt(t) + 0.2;

const m6darb1 = stepper({
  lab: 'n',
  vals: [2, 4, 8, 16, 32],
  i0: 2,
  fig: (n) => [squeezed(raisedSquare, n, 1.35, [C.green, C.ochre]), head('绿柱：下和　绿柱加黄块：上和')],
  caption: '曲线夹在柱底和柱顶之间；柱子越细，黄块越少',
  cells: (n) => {
    const { lower, upper, gap } = darbouxSums(raisedSquare, n);
    return [
      ['下和', lower.toFixed(4)],
      ['上和', upper.toFixed(4)],
      ['差', gap.toFixed(4)],
    ];
  },
  note:
    '每一段取最小的值，加起来是下和；取最大的，是上和。曲线下的面积夹在两个数中间。' +
    '<b>加分点，上和不会变大，下和不会变小</b>，所以夹得越来越紧，不会松开。',
});

const m6darb2 = stepper({
  lab: 'n',
  vals: [2, 4, 8, 16, 32],
  i0: 2,
  fig: (n) => {
    const [coarse, fine] = [darbouxSums(quarterWave, 2).lower, darbouxSums(quarterWave, n).lower];
    const y = scale(0, 1.45, 156, 40);
    const step = (from: number, to: number, height: number) =>
      line(from, y(height), to, y(height), C.red, 2, '5 3');
    return [
      squeezed(quarterWave, n, 1.45, [C.green, C.grid]),
      step(54, 176, quarterWave(0)),
      step(176, 298, quarterWave(0.5)),
      head(`粗划分 n=2 下和 ${coarse.toFixed(3)}　细划分 n=${n} 下和 ${fine.toFixed(3)}`),
    ];
  },
  caption: '红虚线：只分两段时的柱顶。再分细，绿柱只会从它往上长',
  cells: (n) => {
    const [coarse, fine] = [darbouxSums(quarterWave, 2).lower, darbouxSums(quarterWave, n).lower];
    return [
      ['粗 n=2 下和', coarse.toFixed(4)],
      [`细 n=${n} 下和`, fine.toFixed(4)],
      ['差', (fine - coarse).toFixed(4)],
    ];
  },
  note:
    '一段切成两小段，每一小段里的最小值，不会比原来整段的最小值还小，所以下和只升不降；上和同理，只降不升。' +
    '说的是<b>在原来的分点之外再加分点</b>。从 2 等分换成 3 等分，中间那个分点丢了，就不保证了。',
});

/** n runs by doubling, so that all stops stand equally far apart. */
const byDoubling = scale(0, Math.log(70), 54, 298);
const DOUBLED = [2, 4, 8, 16, 32, 64];
const ticksN = DOUBLED.map((n) => text(byDoubling(Math.log(n)), 172, n, C.axis, 'middle'));

const m6darb3 = stepper({
  lab: 'n',
  vals: DOUBLED,
  i0: 3,
  fig: (n) => {
    const y = scale(0, 0.7, 156, 38);
    const track = (part: 'upper' | 'lower', colour: string) => [
      path(
        DOUBLED.map((k) => [byDoubling(Math.log(k)), y(darbouxSums(square, k)[part])]),
        colour,
        2,
      ),
      dot(byDoubling(Math.log(n)), y(darbouxSums(square, n)[part]), colour, 4),
    ];
    return [
      axes(54, 306, 156, 30),
      line(54, y(1 / 3), 298, y(1 / 3), C.ochre, 1.2, '5 3'),
      track('upper', C.red),
      track('lower', C.green),
      ticksN,
      head('横轴 n 每次加倍，纵轴和值：红=上和，绿=下和'),
    ];
  },
  caption: '两条线向同一高度靠拢（0.3333）',
  cells: (n) => {
    const { lower, upper, gap } = darbouxSums(square, n);
    return [
      ['上和', upper.toFixed(4)],
      ['下和', lower.toFixed(4)],
      ['差', gap.toFixed(4)],
    ];
  },
  note:
    '函数有界，最长的一段趋于 0 时，上和总趋于一个数，叫上积分；下和也是，叫下积分。Darboux 定理说的就是这件事。' +
    '<b>两个数相等，才叫可积</b>；这里都是 $\\frac13$。有理点取 1、无理点取 0 的函数，一个停在 1，一个停在 0，永远合不拢。',
});

const m6inc1 = stepper({
  lab: 'n',
  vals: DOUBLED,
  i0: 3,
  fig: (n) => {
    const y = scale(0, 0.6, 156, 38);
    const gapAt = (k: number) => darbouxSums(hill, k).gap;
    const isAbove = gapAt(n) > 0.6;
    return [
      axes(54, 306, 156, 30),
      line(54, y(0.1), 298, y(0.1), C.ochre, 1.4, '5 3'),
      text(58, y(0.1) - 5, 'eps = 0.1', C.ochre),
      path(
        DOUBLED.filter((k) => gapAt(k) <= 0.6).map((k) => [byDoubling(Math.log(k)), y(gapAt(k))]),
        C.blue,
        2.2,
      ),
      isAbove
        ? text(62, 50, '↑ 蓝点还在画面上方', C.blueInk)
        : dot(byDoubling(Math.log(n)), y(gapAt(n)), C.blueInk, 4),
      ticksN,
      head('蓝线：上和减下和，随 n 变'),
    ];
  },
  caption: '蓝点落到黄虚线下面，就进了 eps 这道门',
  cells: (n) => {
    const { gap } = darbouxSums(hill, n);
    return [
      ['上下和之差', gap.toFixed(4)],
      ['门槛 eps', '0.10'],
      gap < 0.1 ? yes('是否可积', '已进门') : no('是否可积', '还差一点'),
    ];
  },
  note:
    '有界函数可积，恰好等于说：不管门槛 $\\varepsilon$ 多低，总找得到一种分法，使 $\\sum\\omega_i\\Delta x_i<\\varepsilon$，$\\omega_i$ 是第 $i$ 段里的最大差。' +
    '最后一格说的只是 0.1 这一道门；$n=16$ 没进，不等于不可积，再分细就是。',
});

const m6inc2 = stepper({
  lab: 'n',
  vals: [4, 8, 16, 32, 64],
  i0: 2,
  fig: (n) => {
    const [x, y] = [scale(0, 1, 54, 298), scale(0, 1.3, 156, 40)];
    const list = cellsOf(hill, n);
    return [
      line(46, 156, 306, 156, C.axis, 1.2),
      columns(list, x, () => 156, (k) => y(list[k]!.high - list[k]!.low), C.ochre, 0.75), // biome-ignore format: one line
      path(curve(hill, 0, 1, 40, x, y), '#7FAFD8', 2),
      head(`黄柱 = 每段的振幅（最大值减最小值），n = ${n}`),
    ];
  },
  caption: '陡的地方黄柱高，平的地方矮；一起看，越来越矮',
  cells: (n) => {
    const total = darbouxSums(hill, n).gap;
    return [
      ['n', n],
      ['sum omega dx', total.toFixed(4)],
      total < 0.15 ? yes('是否趋 0', '是') : no('是否趋 0', '还不够'),
    ];
  },
  note:
    '看的是总和 $\\sum\\omega_i\\Delta x_i$，不是最高的那根柱：跳一下的函数，总有一根柱降不下来，可它越来越窄，总和照样趋于 0。' +
    '在闭区间上连续的函数，所有的柱能一起压到任意低，所以可积。',
});

const m6inc3 = stepper({
  lab: 'n',
  vals: [2, 4, 8, 16, 32],
  i0: 2,
  fig: (n) => [
    squeezed(root, n, 1.3, ['#A9D3B5', C.ochre]),
    head('单调增加：最大值都在右端，最小值都在左端'),
  ],
  caption: (n) => `黄块一块块推到一列，正好叠满：宽 1/${n}，高 f(1)-f(0)`,
  cells: (n) => {
    const { lower, upper } = darbouxSums(root, n);
    return [
      ['上和', upper.toFixed(4)],
      ['下和', lower.toFixed(4)],
      ['差 = 落差/n', ((root(1) - root(0)) / n).toFixed(4)],
    ];
  },
  note:
    '上一块黄的顶，就是下一块的底，所以叠起来不重也不漏，高正好是两头的落差。$n$ 越大，这一列越窄。' +
    '<b>在闭区间上单调，就可积</b>，中间有跳跃也不要紧，有无穷多处也行。',
});

/** Sums the values at the midpoints of 200 cells; what is left of a cancelled sum is 0. */
function midpointSum(f: Scale): number {
  const sum = range(0, 199).reduce((s, k) => s + f((k + 0.5) / 200) / 200, 0);
  return Math.abs(sum) < 1e-9 ? 0 : sum;
}

const m6orth = stepper({
  lab: 'n',
  vals: [1, 2, 3, 4],
  i0: 2,
  fig: (n) => {
    const [x, y] = [scale(0, 1, 54, 298), scale(0, 1, 100, 44)];
    const product = (t: number) => Math.sin(Math.PI * t) * Math.sin(n * Math.PI * t);
    return [
      range(0, 39).map((k) => {
        const v = product((k + 0.5) / 40);
        return rect(x(k / 40), Math.min(y(v), 100), 5.1, Math.max(Math.abs(y(v) - 100), 0.5), v > 0 ? C.blue : C.red, { opacity: 0.5 }); // biome-ignore format: one line
      }),
      line(46, 100, 306, 100, C.axis, 1.2),
      head(`乘积 sin(pi x) · sin(${n > 1 ? n : ''}pi x)：蓝块为正、红块为负`),
    ];
  },
  caption: (n) =>
    n === 1 ? 'n = 1：自己乘自己，处处不是负数，积分不是 0' : '蓝的面积和红的面积一样大，积分为 0',
  cells: (n) => {
    const product = (t: number) => Math.sin(Math.PI * t) * Math.sin(n * Math.PI * t);
    return [
      ['int f g', midpointSum(product).toFixed(4)],
      ['int |f g|', midpointSum((t) => Math.abs(product(t))).toFixed(3)],
      n === 1 ? no('是否正交', '否（同列）') : yes('是否正交', '是'),
    ];
  },
  note:
    '两个函数<b>正交</b>，就是乘积的积分是 0。乘积自己不是 0，中间那格量的是蓝红两种面积的总和；是正负抵消，才得 0。' +
    '换一段区间，抵消不一定还在：这里只积到 $\\frac12$，$n=3$ 还是 0，$n=2$ 就不是了。',
});

export const darboux = { m6darb1, m6darb2, m6darb3, m6inc1, m6inc2, m6inc3, m6orth };
