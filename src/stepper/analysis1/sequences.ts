import { no, stepper, yes } from '../kit/model';
import { apart, harmonic } from '../kit/num';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';

/** Limits of sequences, most of which `viz.ts` shows, too. */

/** 2^n passes every threshold. */
export const inf = stepper('G', [10, 100, 1000, 10000, 1000000], {
  i0: 1,
  fig: (g) => {
    const n = termPast(g);
    const on = paper([0, 22], [0, 22], {
      ticksX: [0, 5, 10, 15, 20],
      ticksY: range(0, 4).map((k) => [5 * k, k < 4 ? String(32 ** k) : '2^{20}']),
      title: 'xₙ = 2ⁿ（纵轴按 2 的幂等分）',
      foot: '淡蓝区：n ≥ N，项全在 G 以上',
    });
    on.rect([n, 0], [22, 22], 'blue', 0.1);
    on.straight(1, 0);
    on.level(Math.log2(g), 'gold', { name: `G = ${g}`, toward: 135 });
    on.upright(n, 'blueInk');
    on.name([n, 15], `N = ${n}`, 180, 'blue', 4);
    on.dot([n, n], 'blueInk');
  },
  cells: (g) => [
    ['门槛 G', g, 14],
    ['从第几项起 |xₙ|&gt;G', termPast(g)],
    [`第 ${termPast(g)} 项 $2^N$`, 2 ** termPast(g), 14],
  ],
  note: 'G 抬高，N 跟着变大 —— N 是被 G 推大的，这就是“任给 G 都能找到 N”。',
});

const termPast = (g: number) => Math.ceil(Math.log(g) / Math.log(2));

/** What the partial sums gain from n to 2n. */
const tail = (term: (j: number) => number) => (n: number) => {
  let sum = 0;
  for (let j = n + 1; j <= 2 * n; j++) sum += term(j);
  return sum;
};
const tailOfSquares = tail((j) => 1 / j ** 2);
const tailOfHarmonic = tail((j) => 1 / j);

/** Cauchy's criterion for Σ1/k² and Σ1/k. */
export const cauchy = stepper('n', [2, 5, 10, 50, 200, 1000], {
  i0: 2,
  fig: (n) => {
    const at = (f: (n: number) => number, m: number) => [Math.log10(m), 4 + Math.log10(f(m))] as const;
    const terms = [...new Set(range(0, 50).map((k) => Math.round(10 ** (0.3 + 0.056 * k))))];
    const g = paper([0.3, 3.1], [0, 4], {
      ticksX: [2, 10, 100, 1000].map((m) => [Math.log10(m), String(m)]),
      ticksY: [[4 + Math.log10(0.5), '½']],
      title: '尾段差 |x₂ₙ − xₙ|：谁是基本数列',
      legend: { red: 'Σ1/k', blueInk: 'Σ1/k²' },
      foot: '横纵都按 10 的幂等分',
    });
    g.level(4 + Math.log10(0.5));
    for (const [f, colour] of [
      [tailOfSquares, 'blueInk'],
      [tailOfHarmonic, 'red'],
    ] as const) {
      g.path(
        terms.filter((m) => m <= n).map((m) => at(f, m)),
        colour,
      );
      g.dot(at(f, n), colour);
    }
  },
  cells: (n) => [
    ['|x₂ₙ−xₙ|，Σ1/k²', tailOfSquares(n).toFixed(6), 15],
    ['|y₂ₙ−yₙ|，Σ1/k', tailOfHarmonic(n).toFixed(4), 15],
    ['谁是基本数列', 'Σ1/k²', 15],
  ],
  ask: '往右拖，看两个点各往哪儿走。',
  note:
    'n 变大，Σ1/k² 的差以 1/n 量级往下掉；而 Σ1/k 的差永远不小于 0.5 —— 后者不是基本数列，故发散。' +
    '要说前者收敛，还得管住任意两项：m &gt; n 时，$|x_m-x_n|&lt;\\frac1n$。',
});

const slip = (n: number) => Math.sqrt(n + 1) - Math.sqrt(n);
const board = (n: number) => 1 / Math.sqrt(n);

/** √(n+1) − √n squeezed between 0 and 1/√n. */
export const grip = stepper('n', [4, 16, 64, 256, 1024], {
  i0: 2,
  size: [340, 176],
  bare: true,
  fig: (n) => {
    const g = paper([0, 3.01], [0, 1], {
      ticksX: [
        [0, '1'],
        [1, '10'],
        [2, '100'],
        [3, '1000'],
      ],
    });
    const log = Math.log10(n);
    g.curve((power) => board(10 ** power), 'gold');
    g.curve((power) => slip(10 ** power), 'blue');
    g.line([log, board(n)], [log, slip(n)], 'guide', { dash: true });
    g.dot([log, slip(n)], 'red');
    g.name([0.45, board(10 ** 0.45)], '上夹板 1/√n', 45, 'gold');
    g.name([0.7, slip(10 ** 0.7)], '√(n+1) − √n', 45, 'blue');
    g.name([3, 0], '下夹板 0', 90, 'grey');
  },
  cells: (n) => [
    ['yₙ =<br>√(n+1)−√n', slip(n).toFixed(5), 15],
    ['上界 zₙ=1/√n', board(n).toFixed(5), 15],
    slip(n) >= 0 && slip(n) <= board(n) ? yes('夹在 0 与上界之间', '是') : no('夹在 0 与上界之间', '否'),
  ],
  ask: '横轴每格乘 10。一格一格往右拖，看红点和两块板。',
  note:
    'n 越大，两端（0 与 1/√n）距离越小，yₙ 被逼得越贴 0。' +
    '$\\sqrt{n+1}-\\sqrt n=\\frac1{\\sqrt{n+1}+\\sqrt n}$，分母比 $\\sqrt n$ 大，所以它总在上界下面。',
});

/** Nested intervals around 0.5; the lecture puts a picture above. */
export const nest = stepper('k', range(1, 6), {
  i0: 2,
  cells: (k) => [
    ['左端 aₖ', (0.5 - 2 ** -k).toFixed(4)],
    ['右端 bₖ', (0.5 + 2 ** -k).toFixed(4)],
    ['长度 bₖ−aₖ', apart(0.5 + 2 ** -k, 0.5 - 2 ** -k, 4)],
  ],
  ask: '一层一层往下拖，左端和右端各看一眼。',
  note: '长度 = 2<sup>1−k</sup> 一路减半趋于 0，而 0.5 始终被夹在里面 —— 套到的就是它，别处没有。',
});

const overLog = (n: number) => harmonic(n) - Math.log(n);

/** H(n) − ln n falls to Euler's constant. */
export const gamma = stepper('n', [1, 2, 5, 20, 100, 1000], {
  i0: 2,
  cells: (n) => [
    ['n', n],
    ['bₙ', overLog(n).toFixed(4)],
    ['离 γ 还差', Math.abs(0.5772157 - overLog(n)).toFixed(4), 15],
  ],
  note: 'bₙ 单调减少、始终大于 0，于是收敛到 γ ≈ 0.5772 —— 但谁也算不出 γ 的精确值：小数可以算到任意多位，可到今天还没有人知道它是不是有理数。',
});
