import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { harmonic } from '../kit/num';
import { axes, foot, head, legend, level, range, scale, ticksX, ticksY, upright } from '../kit/plot';
import { dot, line, path, rect, text } from '../kit/svg';

/** Limits of sequences; the older sliders of `viz.ts` show these too. */

/** 2^n passes every threshold. */
export const inf = stepper({
  lab: 'G',
  vals: [10, 100, 1000, 10000, 1000000],
  i0: 1,
  fig: (g) => {
    const n = termPast(g);
    const x = scale(0, 20, 58, 304);
    const y = scale(0, 20, 156, 40);
    return [
      rect(x(n), 24, 308 - x(n), 136, '#EDF4FC'),
      axes(58, 308, 156, 24),
      ticksX(x, 156, [0, 5, 10, 15, 20]),
      ticksY(y, 58, [[0, '1'], [5, '32'], [10, '1024'], [15, '32768'], [20, '2^20']]), // biome-ignore format: a table
      path([[x(0), y(0)], [x(20), y(20)]], C.blue, 2), // biome-ignore format: one line
      level(y(Math.log2(g))),
      text(62, y(Math.log2(g)) - 5, `G = ${g}`, C.gold),
      upright(x(n), 24, 156, `N = ${n}`, 150),
      dot(x(n), y(n), C.blueInk),
      head('x(n) = 2^n（纵轴按 2 的幂等分）', 181, 14),
      foot('n ：0 → 20　淡蓝区：n ≥ N，项全在 G 以上', 172),
    ];
  },
  cells: (g) => [
    ['门槛 G', g, 14],
    ['从第几项起 |xₙ|&gt;G', termPast(g)],
    [`第 ${termPast(g)} 项 2^N`, 2 ** termPast(g), 14],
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
export const cauchy = stepper({
  lab: 'n',
  vals: [2, 5, 10, 50, 200, 1000],
  i0: 2,
  fig: (n) => {
    const xOf = scale(0.3, 3.1, 58, 304);
    const yOf = scale(-4, 0, 154, 30);
    const x = (v: number) => xOf(Math.log10(Math.max(v, 2)));
    const y = (v: number) => yOf(Math.log10(Math.max(v, 1e-4)));
    const terms = [...new Set(range(0, 50).map((q) => Math.round(10 ** (0.3 + 0.056 * q))))];
    const tailCurve = (f: (n: number) => number) => terms.map((m) => [x(m), y(f(m))] as const);
    return [
      axes(58, 308, 154, 26),
      ticksX(x, 154, [2, 10, 100, 1000]),
      level(y(0.5)),
      text(304, y(0.5) + 14, '1/2', C.gold, 'end'),
      path(tailCurve(tailOfSquares), C.blueInk, 2),
      path(tailCurve(tailOfHarmonic), C.red, 2),
      dot(x(n), y(tailOfSquares(n)), C.blueInk),
      dot(x(n), y(tailOfHarmonic(n)), C.red),
      legend(66, 126, [[C.red, 'Σ1/k'], [C.blueInk, 'Σ1/k^2']]), // biome-ignore format: one line
      head('尾段差 |x(2n)-x(n)|：谁是基本数列'),
      foot('横纵都按 10 的幂等分', 170),
    ];
  },
  cells: (n) => [
    ['|x₂ₙ−xₙ|，Σ1/k²', tailOfSquares(n).toFixed(6), 15],
    ['|y₂ₙ−yₙ|，Σ1/k', tailOfHarmonic(n).toFixed(4), 15],
    ['谁是基本数列', 'Σ1/k²', 15],
  ],
  note: 'n 变大，Σ1/k² 的差以 1/n 量级往下掉；而 Σ1/k 的差永远大于 0.5 —— 后者不是基本数列，故发散。',
});

const slip = (n: number) => Math.sqrt(n + 1) - Math.sqrt(n);
const board = (n: number) => 1 / Math.sqrt(n);

/** √(n+1) − √n squeezed between 0 and 1/√n. */
export const grip = stepper({
  lab: 'n',
  vals: [4, 16, 64, 256, 1024],
  i0: 2,
  size: [340, 176],
  bare: true,
  fig: (n) => {
    const samples = [1, 2, 3, 4, 6, 8, 12, 16, 24, 32, 48, 64, 96, 128, 192, 256, 384, 512, 768, 1024];
    const x = (v: number) => 50 + 250 * Math.min(1, Math.log10(v) / 3.01);
    const y = scale(0, 1, 150, 46);
    const through = (f: (n: number) => number) => samples.map((v) => [x(v), y(f(v))] as const);
    return [
      line(42, 150, 312, 150, C.axis, 1.2),
      line(50, 42, 50, 156, C.axis, 1.2),
      path(through(board), '#8FB8E0', 1.8),
      path(through(slip), C.blue, 2.2),
      line(x(n), y(board(n)) - 4, x(n), y(slip(n)) + 4, C.gold, 1.2, '4 3'),
      dot(x(n), y(slip(n)) - 2, C.red, 4),
      text(98, 84, '上夹板 1/√n', '#8FB8E0'),
      text(56, 146.5, '√(n+1)−√n', C.blueInk),
      text(60, 162, '下夹板 0', C.faint),
    ];
  },
  cells: (n) => [
    ['yₙ =<br>√(n+1)−√n', slip(n).toFixed(5), 15],
    ['上界 zₙ=1/√n', board(n).toFixed(5), 15],
    slip(n) >= 0 && slip(n) <= board(n) ? yes('夹在 0 与上界之间', '是') : no('夹在 0 与上界之间', '否'),
  ],
  note: 'n 越大，两端（0 与 1/√n）距离越小，yₙ 被逼得越贴 0。',
});

/** Nested intervals around 0.5; the lecture puts a picture above. */
export const nest = stepper({
  lab: 'k',
  vals: range(1, 6),
  i0: 2,
  cells: (k) => [
    ['左端 aₖ', (0.5 - 2 ** -k).toFixed(4)],
    ['右端 bₖ', (0.5 + 2 ** -k).toFixed(4)],
    ['长度 bₖ−aₖ', (2 * 2 ** -k).toFixed(4)],
  ],
  note: '长度 = 2<sup>1−k</sup> 一路减半趋于 0，而 0.5 始终被夹在里面 —— 套到的就是它，别处没有。',
});

const overLog = (n: number) => harmonic(n) - Math.log(n);

/** H(n) − ln n falls to Euler's constant. */
export const gamma = stepper({
  lab: 'n',
  vals: [1, 2, 5, 20, 100, 1000],
  i0: 2,
  cells: (n) => [
    ['n', n],
    ['bₙ', overLog(n).toFixed(4)],
    ['离 γ 还差', Math.abs(0.5772157 - overLog(n)).toFixed(4), 15],
  ],
  note: 'bₙ 单调减少、始终大于 0，于是收敛到 γ≈0.5772 —— 但谁也算不出 γ 的精确值。',
});
