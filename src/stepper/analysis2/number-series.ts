import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { apart, harmonic } from '../kit/num';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** The lectures on number series: partial sums, their tests, and what the signs do. */

type Fn = (x: number) => number;
const sum = (n: number, term: Fn) => range(1, n).reduce((total, k) => total + term(k), 0);
/** 1 + 1/2^p + … + 1/n^p. */
const powerSum = (n: number, p: number) => sum(n, (k) => k ** -p);
/** 1 − 1/2 + 1/3 − …, n terms. */
const alternating = (n: number) => sum(n, (k) => (k % 2 ? 1 : -1) / k);
const basel = Math.PI ** 2 / 6;

/** Stairs over 0 … n, the k-th tread as high as the k-th partial sum. */
const stairs = (n: number, partial: Fn): Point[] => [
  [0, 0],
  ...range(1, n).flatMap((k): Point[] => [[k - 1, partial(k)], [k, partial(k)]]), // biome-ignore format: one tread
  [n, 0],
];
/** The points over 1 … n. */
const sums = (n: number, partial: Fn) => range(1, n).map((k): Point => [k, partial(k)]);

const psum = stepper('n', [1, 2, 4, 8, 16, 32, 64], {
  i0: 3,
  fig: (n) => {
    const g = paper([0, n], [0, 5], {
      ticksX: [0, n],
      names: ['n', ''],
      legend: { blue: 'Σ 1/k²', red: 'Σ 1/k' },
      foot: `n = ${n}`,
    });
    const squares = stairs(n, (k) => powerSum(k, 2));
    g.fill(squares, 'blue');
    g.level(basel, 'gold', { name: 'π²/6 ≈ 1.645' });
    g.path(squares, 'blue', { width: 1.4 });
    g.path(stairs(n, harmonic), 'red');
  },
  cells: (n) => [
    ['S(n)，Σ1/k²', powerSum(n, 2).toFixed(4)],
    ['离 π²/6 还差', (1.64493 - powerSum(n, 2)).toFixed(4)],
    ['S(n)，Σ1/k', harmonic(n).toFixed(4)],
  ],
  ask: '$\\frac{\\pi^2}6$ 是金线的高度。往右拖，两座楼梯各再加一级、两级、四级……',
  note:
    '$n$ 每翻一倍，$\\sum\\frac1{k^2}$ 离 $\\frac{\\pi^2}6$ 的差大约减半，部分和越来越贴近金线；$\\sum\\frac1k$ 每翻一倍至少再高 0.5，越往后越接近 0.69，没有哪条线拦得住它。' +
    '两个级数的项都趋于 0，结局却不同：项趋于 0，还不足以让部分和停下来。',
});

const pcur = stepper('p', [0.5, 0.8, 1, 1.2, 1.5, 2, 3], {
  i0: 2,
  fig: (p) => {
    const colour = p > 1 ? 'blue' : 'red';
    const g = paper([0, 20], [0, 8], {
      ticksX: [0, 10, 20],
      ticksY: [2, 4, 6],
      names: ['n', ''],
      title: [`p = ${p}　${p > 1 ? '收敛' : '发散'}`, colour],
      foot: 'n = 1 … 20',
    });
    g.path(
      sums(20, (k) => powerSum(k, p)),
      colour,
    );
  },
  cells: (p) => [
    ['S(20)', powerSum(20, p).toFixed(4)],
    p > 1 ? yes('判定', '收敛') : no('判定', '发散'),
    ['尾巴估计', p > 1 ? `≤ ${(20 ** (1 - p) / (p - 1)).toFixed(4)}` : '无界', 14],
  ],
  note: (p) =>
    p > 1
      ? '纵轴是前 $n$ 项的和。同样加 20 项，$p$ 越小，和越大；发散的一档，曲线是红的。'
      : 'p 只降一点点，结局就翻盘：$p=1$ 是调和级数（发散的分界线），$p=1.2$ 都收敛。比较判别法要的就是这条 p 尺子：' +
        '拿它量别人，只要量出比它小或比它大就够了。（各项不为负时，比收敛的小，就收敛；比发散的大，就发散；反过来的两种，量不出结果。）',
});

const swing = (k: number) => 1 + (k % 2 ? -1 : 1) / k;

const cau9 = stepper('N', [3, 6, 10, 14, 18, 24], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 27], [0, 1.7], {
      ticksX: [[n, `截断点 N = ${n}`]],
      ticksY: [1],
      title: 'a(k) = 1 + (−1)ᵏ / k',
    });
    const tail = range(n + 1, 26).map(swing);
    const top = Math.max(...tail);
    g.rect([n + 0.5, Math.min(...tail)], [26.5, top], 'blue', 0.2);
    g.level(1, 'gold');
    for (const k of range(1, 26)) g.dot([k, swing(k)], k > n ? 'blue' : 'guide', { r: 2.4 });
    g.name([(n + 27) / 2, top], '第 N 项之后的尾巴', 90);
  },
  cells: (n) => {
    const tail = range(n + 1, 26).map(swing);
    const width = Math.max(...tail) - Math.min(...tail);
    return [
      ['尾巴直径 max−min', width.toFixed(3)],
      width < 0.1 ? yes('能压到 0.1 以下吗', '能') : no('能压到 0.1 以下吗', '还不能'),
      ['尾巴里任意两项之差', `≤ ${width.toFixed(3)}`],
    ];
  },
  note:
    'Cauchy 准则不问极限是多少，只问第 N 项之后任意两项差多大。N 往后推，灰蓝盒子就越压越薄 —— ' +
    '盒子能压多薄，就是尾巴能有多紧，收敛性完全由这一点决定。',
});

const shrinking = (n: number) => n ** 2 / 2 ** n;
const ratio = (n: number) => shrinking(n + 1) / shrinking(n);

const rat9 = stepper('n', [1, 2, 3, 5, 8, 12, 16, 20], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 24], [0, 2.1], {
      ticksX: [0, 12, 24],
      names: ['n', ''],
      title: 'a(n) = n² / 2ⁿ　比值 a(n+1)/a(n)',
      foot: `n = 1 … 24　当前 n = ${n}`,
    });
    g.level(1, 'red', { name: 'q = 1' });
    g.level(0.5, 'green', { name: '1/2', toward: -135 });
    g.path(sums(24, ratio), 'blue');
    g.dot([n, ratio(n)], 'red');
  },
  cells: (n) => [
    ['比值 r(n)', ratio(n).toFixed(3)],
    ['a(n)', shrinking(n).toFixed(4)],
    ratio(n) < 1 ? yes('判断', '从这一项起比值小于 1') : no('判断', '比值还不够小，压不住'),
  ],
  note: (n) =>
    n < 8
      ? '红线的高度是 1。每拖一档，看红点在它哪一边，再猜下一档的 $a(n)$ 变大还是变小。'
      : '比值判别法的本质是“和几何级数比”：只要从某项起比值一直不超过 q &lt; 1，后面的项就被 $q^k$ 压住，整条尾巴总和有限。' +
        '红色 q = 1 是生死线，绿色 1/2 是这条序列稳稳落进去的位置 —— 越靠近 1，收敛越慢。',
});

const leb = stepper('n', [1, 3, 5, 7, 9, 15, 25, 45], {
  i0: 5,
  fig: (n) => {
    const g = paper([0, 46], [0.4, 1.05], {
      ticksX: [15, 30, 45],
      names: ['k', ''],
      title: ['和 = ln 2 ≈ 0.6931', 'gold'],
      foot: `k：1 → 45　n = ${n}`,
    });
    g.level(Math.LN2, 'gold');
    const treads = range(2, n).flatMap((k): Point[] => [[k - 1, alternating(k)], [k, alternating(k)]]); // biome-ignore format: one tread
    g.path([[1, 1], ...treads], 'blue', { width: 1.6 });
    g.dot([n, alternating(n)], 'blueInk');
  },
  cells: (n) => [
    [`S(${n})`, alternating(n).toFixed(4)],
    ['实测误差', Math.abs(alternating(n) - Math.LN2).toFixed(4)],
    ['界 1/(n+1)', (1 / (n + 1)).toFixed(4)],
  ],
  ask: '金线是 $\\ln2$。往右拖，每加一项，蓝线上下跳一次：先看每级台阶在金线的哪一边，再看离它多远。',
  note:
    '奇数项的部分和从上方压下来，偶数项从下方顶上去，两串都被下一步挡住：实测误差永远小于 $\\dfrac1{n+1}$。' +
    '注意它收敛得极慢 —— 加到第 45 项，还差 0.011，小数点后第二位都没有定。',
});

const abso = stepper('n', [4, 8, 16, 32, 64], {
  i0: 4,
  fig: (n) => {
    const g = paper([0, 64], [0, 5.2], {
      ticksX: [0, 32, 64],
      ticksY: [1, 3, 5],
      names: ['k', ''],
      legend: { blue: '净额 1 − 1/2 + 1/3 − …', red: '总额 Σ 1/k' },
      foot: `k：1 → 64　n = ${n}`,
    });
    g.path(sums(n, harmonic), 'red');
    g.path(sums(n, alternating), 'blue');
  },
  cells: (n) => [
    [`净额 S(${n})`, alternating(n).toFixed(4)],
    ['总额 Σ1/k', harmonic(n).toFixed(4)],
    ['判定', '条件收敛', 13, C.gold],
  ],
  ask: '往右拖，项数每次翻一倍。',
  note:
    '红线是"总额"（加绝对值），一路往上不封顶；蓝线是"净额"（正负抵消），稳稳停在 $\\ln2$。' +
    '所以这个级数收敛，但只是条件收敛 —— 一旦重排，抵消次序被打乱，和可以变成任何数。',
});

const pos9 = stepper('m', [2, 4, 8, 16, 32, 64], {
  i0: 2,
  fig: (m) => {
    const g = paper([0, 64], [0, 2], {
      ticksX: [0, 32, 64],
      ticksY: [1],
      title: 'Σ 1/k² 的部分和',
      foot: `k：1 → 64　m = ${m}`,
    });
    g.level(basel, 'gold', { name: '上界 π²/6 ≈ 1.645' });
    g.path(stairs(m, (k) => powerSum(k, 2)).slice(0, -1), 'blue');
    g.dot([m, powerSum(m, 2)], 'blueInk');
  },
  cells: (m) => [
    [`S(${m})`, powerSum(m, 2).toFixed(4)],
    ['上界 π²/6', basel.toFixed(4)],
    ['距上界', apart(basel, powerSum(m, 2), 4)],
  ],
  ask: '蓝点是加到第 $m$ 项的和。每拖一档，比一比它和上一档的高低。',
  note:
    '正项级数的部分和只升不降，所以只有两种结局：被一条水平线压住，收敛；或者冲破每一条水平线，$S_m\\to+\\infty$，发散。' +
    '没有第三条路：它不会来回摆动。$\\sum\\frac1k$ 走的是第二条：它的 $S_m$ 和 $\\ln m+\\gamma$（$\\gamma\\approx0.577$）越来越接近，没有顶。',
});

const twoSided = (n: number) => (n % 2 ? -1 : 1) * (1 + 1 / n);

const lsp9 = stepper('N', [4, 8, 16, 32], {
  i0: 1,
  fig: (n) => {
    const g = paper([0, 36], [-2.1, 1.9], {
      names: ['n', ''],
      foot: 'n：1 → 32　蓝 = 偶数项，红 = 奇数项',
    });
    if (n > 4) g.level(1, 'gold', { name: '上极限 1' });
    if (n > 4) g.level(-1, 'gold', { name: '下极限 −1', toward: -135 });
    for (const k of range(1, n)) g.dot([k, twoSided(k)], k % 2 ? 'red' : 'blue', { r: 2.2 });
  },
  cells: (n) => [
    ['偶数子列 →', n > 4 ? '1.000' : '？'],
    ['奇数子列 →', n > 4 ? '-1.000' : '？'],
    ['本身收敛？', n > 4 ? '否' : '？', 13, C.gold],
  ],
  ask: '第 $n$ 项是 $(-1)^n\\left(1+\\frac1n\\right)$。先把两串点分开看，再往右拖。',
  note:
    '数列不收敛，它的偶数项趋于 1、奇数项趋于 −1，极限点的集合 $E=\\{-1,\\ 1\\}$ 有两个点。最大的 1 是上极限，最小的 −1 是下极限。<b>极限不存在时，上下极限照样存在</b>，两数之差就是摆动最后剩下的幅度。' +
    '有界的数列，收敛当且仅当 $E$ 只有一个点。',
});

export const numberSeries = { psum, pcur, cau9, rat9, leb, abso, pos9, lsp9 };
