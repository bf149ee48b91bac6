import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { harmonic } from '../kit/num';
import { axes, foot, head, legend, range, type Scale, scale, until } from '../kit/plot';
import { dot, line, type Point, path, poly, rect, text } from '../kit/svg';

/** The lectures on number series: partial sums, their tests, and what the signs do. */

const sum = (n: number, term: Scale) => range(1, n).reduce((total, k) => total + term(k), 0);
/** 1 + 1/2^p + … + 1/n^p. */
const powerSum = (n: number, p: number) => sum(n, (k) => k ** -p);
/** 1 − 1/2 + 1/3 − …, n terms. */
const alternating = (n: number) => sum(n, (k) => (k % 2 ? 1 : -1) / k);
const basel = Math.PI ** 2 / 6;

/** Stairs over 0 … n, the k-th tread as high as the k-th partial sum. */
const stairs = (n: number, partial: Scale, x: Scale, y: Scale): Point[] => [
  [x(0), y(0)],
  ...range(1, n).flatMap((k): Point[] => [
    [x(k - 1), y(partial(k))],
    [x(k), y(partial(k))],
  ]),
  [x(n), y(0)],
];

const psum = stepper({
  lab: 'n',
  vals: [1, 2, 4, 8, 16, 32, 64],
  i0: 3,
  fig: (n) => {
    const x = scale(0, n, 56, 302);
    const y = scale(0, 5, 158, 40);
    return [
      poly(
        stairs(n, (k) => powerSum(k, 2), x, y),
        C.blueWash,
        { stroke: C.blue, width: 1.4 },
      ),
      path(stairs(n, harmonic, x, y), C.red),
      axes(56, 308, 158, 32),
      line(56, y(1.64493), 306, y(1.64493), C.gold, 1.2, '5 4'),
      text(297, y(1.64493) + 29, 'π²/6 ≈ 1.645', C.gold, 'end'),
      rect(70, 14, 9, 9, C.blueWash, { stroke: C.blue }),
      text(84, 23, 'Σ 1/k²', C.blue),
      rect(150, 14, 9, 9, '#fff', { stroke: C.red }),
      text(164, 23, 'Σ 1/k', C.red),
      foot(`n = ${n}`, 158),
    ];
  },
  cells: (n) => [
    ['S(n)，Σ1/k²', powerSum(n, 2).toFixed(4)],
    ['离 π²/6 还差', (1.64493 - powerSum(n, 2)).toFixed(4)],
    ['S(n)，Σ1/k', harmonic(n).toFixed(4)],
  ],
  note:
    '$n$ 每翻一倍，$\\sum\\frac1{k^2}$ 离 $\\frac{\\pi^2}6$ 的差大约减半，部分和贴住了金线；$\\sum\\frac1k$ 每翻一倍又多出约 0.69，没有哪条线拦得住它。' +
    '两个级数的项都趋于 0，结局却不同：项趋于 0，还不足以让部分和停下来。',
});

const pcur = stepper({
  lab: 'p',
  vals: [0.5, 0.8, 1, 1.2, 1.5, 2, 3],
  i0: 2,
  fig: (p) => {
    const x = scale(1, 20, 56, 306);
    const y = scale(0, 6, 158, 46);
    const colour = p > 1 ? C.blue : C.red;
    return [
      axes(56, 308, 158, 32),
      path(
        until(
          42,
          range(1, 20).map((k) => [x(k), y(powerSum(k, p))]),
        ),
        colour,
        2,
      ),
      text(304, 28, `p = ${p}　${p > 1 ? '收敛' : '发散'}`, colour, 'end'),
      foot('n = 1 … 20', 158),
    ];
  },
  cells: (p) => [
    ['S(20)', powerSum(20, p).toFixed(4)],
    p > 1 ? yes('判定', '收敛') : no('判定', '发散'),
    ['尾巴估计', p > 1 ? `≤ ${(20 ** (1 - p) / (p - 1)).toFixed(4)}` : '无界'],
  ],
  note:
    'p 只降一点点，结局就翻盘：$p=1$ 是调和级数，还发散；$p=1.2$ 已经收敛。比较判别法要的就是这条 p 尺子：' +
    '比收敛的小，收敛；比发散的大，发散。反过来的两种，量不出结果。',
});

const swing = (k: number) => 1 + (k % 2 ? -1 : 1) / k;

const cau9 = stepper({
  lab: 'N',
  vals: [3, 6, 10, 14, 18, 24],
  i0: 2,
  fig: (n) => {
    const x = scale(0, 26, 54, 306);
    const y = scale(0.15, 1.2, 152, 52);
    const tail = range(n + 1, 26).map(swing);
    const top = y(Math.max(...tail));
    const middle = (x(n + 1) + x(26)) / 2;
    return [
      rect(x(n + 1), top, x(26) - x(n + 1), Math.max(y(Math.min(...tail)) - top, 1), '#E8F1FC', {
        stroke: '#BBD4EC',
      }),
      axes(54, 308, 152, 40),
      line(54, y(1), 306, y(1), C.gold, 1.2, '5 4'),
      range(2, 26).map((k) => dot(x(k), y(swing(k)), k > n ? C.blue : C.tick, 2.4)),
      text(304, 20, 'a(k) = 1 + (-1)^k / k', C.blueInk, 'end'),
      text(Math.min(Math.max(middle - 40, 56), 216), top - 7, '第 N 项之后的尾巴'),
      foot(`截断点 N = ${n}`, 158),
    ];
  },
  cells: (n) => {
    const tail = range(n + 1, 26).map(swing);
    const width = Math.max(...tail) - Math.min(...tail);
    return [
      ['尾巴直径 max-min', width.toFixed(3)],
      width < 0.1 ? yes('能压到 0.1 以下吗', '能') : no('能压到 0.1 以下吗', '还不能'),
      ['尾巴里任意两项之差', `≤ ${width.toFixed(3)}`],
    ];
  },
  note:
    'Cauchy 准则不问极限是多少，只问第 N 项之后任意两项差多大。N 往后推，灰蓝盒子就越压越薄。' +
    '要多薄就能压到多薄，数列就收敛；压到某个厚度再也压不下去，就发散。',
});

const shrinking = (n: number) => n ** 2 / 2 ** n;
const ratio = (n: number) => shrinking(n + 1) / shrinking(n);

const rat9 = stepper({
  lab: 'n',
  vals: [1, 2, 3, 5, 8, 12, 16, 20],
  i0: 2,
  fig: (n) => {
    const x = scale(0, 24, 54, 306);
    const y = scale(0, 2.1, 150, 46);
    return [
      axes(54, 308, 150, 36),
      line(54, y(1), 306, y(1), C.red, 1.2, '6 4'),
      text(304, y(1) - 5, 'q = 1', C.red, 'end'),
      line(54, y(0.5), 306, y(0.5), C.green, 1.2, '4 3'),
      text(304, y(0.5) + 14, '1/2', C.green, 'end'),
      path(
        range(1, 24).map((k) => [x(k), y(Math.min(ratio(k), 2.1))]),
        C.blue,
        2,
      ),
      dot(x(n), y(ratio(n)), C.red),
      head('a(n) = n^2 / 2^n　比值 a(n+1)/a(n)'),
      foot(`n = 1 … 24　当前 n = ${n}`, 152),
    ];
  },
  cells: (n) => [
    ['比值 r(n)', ratio(n).toFixed(3)],
    ['a(n)', shrinking(n).toFixed(4)],
    ratio(n) < 1 ? yes('判断', '从这一项起比值小于 1') : no('判断', '比值还不够小，压不住'),
  ],
  note:
    '比值判别法的本质是“和几何级数比”：只要从某项起比值一直不超过 q &lt; 1，后面的项就被 q^k 压住，整条尾巴总和有限。' +
    '红色 q = 1 是生死线，绿色 1/2 是这条序列稳稳落进去的位置 —— 越靠近 1，收敛越慢。',
});

const leb = stepper({
  lab: 'n',
  vals: [1, 3, 5, 7, 9, 15, 25, 45],
  i0: 5,
  fig: (n) => {
    const x = scale(1, 45, 56, 306);
    const y = scale(0.2, 1.1, 158, 46);
    const treads = range(2, n).flatMap((k): Point[] => [
      [x(k - 1), y(alternating(k))],
      [x(k), y(alternating(k))],
    ]);
    return [
      axes(56, 308, 158, 36),
      line(56, y(Math.LN2), 306, y(Math.LN2), C.ochre, 1.2, '5 4'),
      text(304, 128, '和 = ln2 = 0.6931', C.ochre, 'end'),
      path([[x(1), y(1)], ...treads], C.blue, 1.6),
      dot(x(n), y(alternating(n)), C.blue, 2.6),
      foot(`k ：1 → 45　n = ${n}`, 158),
    ];
  },
  cells: (n) => [
    [`S(${n})`, alternating(n).toFixed(4)],
    ['实测误差', Math.abs(alternating(n) - Math.LN2).toFixed(4)],
    ['界 1/(n+1)', (1 / (n + 1)).toFixed(4)],
  ],
  note:
    '加了奇数项停在线的上方，加了偶数项停在下方，下一步总会跨过这条线，所以误差小于下一项的绝对值 $\\frac1{n+1}$。' +
    '它收敛得很慢：加到第 45 项，还差 0.011，小数点后第二位都没有定。',
});

const abso = stepper({
  lab: 'n',
  vals: [4, 8, 16, 32, 64],
  i0: 4,
  fig: (n) => {
    const x = scale(1, 64, 56, 306);
    const y = scale(0, 5.2, 158, 46);
    const sums = (partial: Scale) => range(1, n).map((k): Point => [x(k), y(partial(k))]);
    return [
      axes(56, 308, 158, 36),
      path(sums(harmonic), C.red, 1.5),
      path(sums(alternating), C.blue, 2),
      legend(70, 22, [[C.blue, '净额 1 - 1/2 + 1/3 - …']]),
      legend(222, 22, [[C.red, '总额 Σ1/k']]),
      foot(`k ：1 → 64　n = ${n}`, 158),
    ];
  },
  cells: (n) => [
    [`净额 S(${n})`, alternating(n).toFixed(4)],
    ['总额 Σ1/k', harmonic(n).toFixed(4)],
    ['判定', '条件收敛', 13, C.gold],
  ],
  note:
    '红线是“总额”（加绝对值），一路往上不封顶；蓝线是“净额”（正负抵消），稳稳停在 $\\ln2$。' +
    '所以这个级数收敛，但只是条件收敛 —— 一旦重排，抵消次序被打乱，和可以变成任何数。',
});

const pos9 = stepper({
  lab: 'm',
  vals: [2, 4, 8, 16, 32, 64],
  i0: 2,
  fig: (m) => {
    const x = scale(1, 64, 56, 306);
    const y = scale(0, 1.85, 158, 46);
    const height = (k: number) => y(powerSum(k, 2));
    return [
      axes(56, 308, 158, 32),
      line(56, y(basel), 306, y(basel), C.ochre, 1.2, '5 4'),
      text(62, y(basel) - 6, '上界 π²/6 = 1.645', C.ochre),
      range(1, m).map((k) => line(x(k), height(k), x(Math.min(k + 1, 64)), height(k), C.blue, 1.8)),
      dot(x(m), height(m), C.blue, 2.6),
      foot(`k ：1 → 64　m = ${m}`, 158),
    ];
  },
  cells: (m) => [
    [`S(${m})`, powerSum(m, 2).toFixed(4)],
    ['上界 π²/6', basel.toFixed(4)],
    ['距上界', (basel - powerSum(m, 2)).toFixed(4)],
  ],
  note:
    '正项级数的部分和只升不降，所以只有两种结局：被一条水平线压住，收敛；或者冲破每一条水平线，$S_m\\to+\\infty$，发散。' +
    '没有第三条路：它不会来回摆动，也就谈不上条件收敛。$\\sum\\frac1k$ 走的是第二条：$S_m$ 和 $\\ln m+\\gamma$（$\\gamma\\approx0.577$）越来越接近，没有顶。',
});

const twoSided = (n: number) => (n % 2 ? -1 : 1) * (1 + 1 / n);

const lsp9 = stepper({
  lab: 'N',
  vals: [4, 8, 16, 32],
  i0: 1,
  fig: (n) => {
    const x = scale(1, 32, 56, 306);
    const y = scale(0, 1.75, 98, 36);
    return [
      line(50, 98, 308, 98, C.axis, 1.2),
      line(50, 172, 50, 30, C.axis, 1.2),
      [1, -1].map((v) => line(56, y(v), 306, y(v), C.red, 1.2, '5 4')),
      text(304, y(1) - 11, '上极限 1', C.red, 'end'),
      text(304, y(-1) + 20, '下极限 -1', C.red, 'end'),
      range(1, n).map((k) => dot(x(k), y(twoSided(k)), k % 2 ? C.red : C.blue, 1.9)),
      text(60, 188, 'n ：1 → 32　蓝 = 偶次项，红 = 奇次项', C.faint),
    ];
  },
  cells: () => [
    ['偶数子列 →', '1.000'],
    ['奇数子列 →', '-1.000'],
    ['本身收敛？', '否', 13, C.gold],
  ],
  note:
    '数列不收敛，它的偶数项趋于 1、奇数项趋于 −1，极限点的集合 $E=\\{-1,\\ 1\\}$ 有两个点。最大的 1 是上极限，最小的 −1 是下极限。<b>极限不存在时，上下极限照样存在</b>，两数之差就是摆动最后剩下的幅度。' +
    '有界的数列，收敛当且仅当 $E$ 只有一个点。',
});

export const numberSeries = { psum, pcur, cau9, rat9, leb, abso, pos9, lsp9 };
