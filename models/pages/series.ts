import {
  type Area,
  BLUE,
  BLUE_PALE,
  BLUE_WASH,
  block,
  equals,
  num,
  ORANGE,
  ORANGE_PALE,
  type Point,
  page,
  paper,
  type Sketch,
  WHITE,
} from '../runtime';

const MOST = 30;
/** Smaller pieces of the square can't be seen. */
const FINEST = 12;

/** The first n partial sums of a series. */
function sums(term: (k: number) => number, n: number): number[] {
  let sum = 0;
  return Array.from({ length: n }, (_, i) => (sum += term(i + 1)));
}

const VIEWS = [
  { term: (k: number) => 0.5 ** k, digits: 9 },
  { term: (k: number) => 1 / k, digits: 4 },
];

function partial({ n, view }: { n: number; view: number }, write = num): string {
  const { term, digits } = VIEWS[view];
  return write(sums(term, n)[n - 1], digits);
}

/** What the geometric series lacks to 1. */
function gap(n: number): string {
  const rest = 0.5 ** n;
  if (rest >= 1e-3) return num(rest, 9);
  const [digits, power] = rest.toExponential(2).split('e-');
  return `${digits} × 10^{−${power}}`;
}

/** The terms 1/2, 1/4, 1/8, … as pieces of a square, each half as large as the one before; the last in orange. */
function pieces({ x, y, w, h }: Area, n: number): void {
  block(x, y, w, h, { fill: WHITE, line: BLUE, width: 4, round: 0 });
  let [left, top, wide, high] = [x, y, w, h];
  for (let k = 1; k <= Math.min(n, FINEST); k++) {
    if (k % 2) wide /= 2;
    else high /= 2;
    const last = k === n;
    const fill = last ? ORANGE_PALE : k % 2 ? BLUE_PALE : BLUE_WASH;
    const look = { fill, line: last ? ORANGE : BLUE, width: k > 6 ? 1 : 3, round: 0 };
    block(left, top, wide, high, look, k <= 5 ? `1/${2 ** k}` : '');
    if (k % 2) left += wide;
    else top += high;
  }
}

function dots(g: Sketch, values: number[]): void {
  const points = values.map((sum, i): Point => [i + 1, sum]);
  for (let i = 1; i < points.length; i++) g.line(points[i - 1], points[i], 'blue', { width: 4 });
  points.forEach((point, i) => {
    // The last is the handle.
    if (i < points.length - 1) g.dot(point, 'blue', { r: 7 });
  });
}

const slider = ['n', [1, MOST], 1, '拖橙点改项数 n', [1, 10, 20, 30]] as const;

export default page({
  title: '数项级数 · 部分和',
  init: { n: 6 },
  readings: [
    [
      ['r-n', '项数 n', ({ n }) => n],
      ['r-s', '部分和 Sₙ', (state) => partial(state), 'emphasis'],
    ],
  ],
  views: [
    {
      label: '等比级数',
      dragged: 'n 越大，Sₙ 越接近 1，但越不过去',
      steps: [
        ['先看前 6 项：Sₙ 已经贴着 1 了', { n: 6 }, geometric],
        ['n 加到 30：与 1 只差 2^{−30}', { n: 30 }, geometric],
        ['无论 n 多大都越不过 1：收敛', { n: 30 }, geometric],
      ],
      notes: [
        'Sₙ 是前 n 项的和。Σ(1/2)ⁿ 的部分和爬到 1 的下面，越贴越近，却不越过。',
        'n = 30 时，Sₙ 和 1 只差 2^{−30}，不到十亿分之一。要多小，就能有多小。',
        '部分和只增不减，又越不过 1，所以级数收敛；差趋于 0，和是 1。',
      ],
      slider,
      draw({ n, step, view }, { area, point }) {
        const title = 'Σ (1/2)ⁿ = 1/2 + 1/4 + 1/8 + …';
        const g = paper(area, [0, 31], [0, 1.2], { step: [10, 0.5], title, names: ['n', 'Sₙ'] });
        // What no partial sum ever reaches.
        if (step === 2)
          g.under(
            () => 1.2,
            [0, 31],
            'orange',
            () => 1,
          );
        g.line([0, 1], [31, 1], 'orange', { width: 4, dash: true });
        const side = g.Y(0.08) - g.Y(0.84);
        pieces({ x: g.X(29) - side, y: g.Y(0.84), w: side, h: side }, n);
        dots(g, sums(VIEWS[view].term, n));
        point.ride(g, (count) => [count, 1 - 0.5 ** count]);
        g.name([28, 1], '和 = 1', 90, 'orange');
      },
    },
    {
      label: '调和级数',
      dragged: '调和级数：Sₙ 一直在涨，没有上界',
      steps: [
        ['换成调和级数：Sₙ 一直在涨', { n: 6 }, harmonic],
        ['n 加到 30：约 4.0，还看不出尽头', { n: 30 }, harmonic],
        ['一直涨、没有上界：发散', { n: 30 }, harmonic],
      ],
      notes: [
        '调和级数 Σ1/n 的 Sₙ 一直在涨，只是越涨越慢。',
        'n = 30 时 Sₙ ≈ 4.0。它跟着 ln n + 0.577 走，没有上界。',
        '再加许多项，ln n 也只抬高一点；但它总会越过任何一个数，所以级数发散。',
      ],
      slider,
      draw({ n, step, view }, { area, point }) {
        const title = 'Σ 1/n = 1 + 1/2 + 1/3 + …';
        const g = paper(area, [0, 31], [0, 4.4], { step: [10, 1], title, names: ['n', 'Sₙ'] });
        g.curve((x) => Math.log(x) + 0.5772, 'purple', { x: [1, MOST], width: 4 });
        const all = sums(VIEWS[view].term, MOST);
        // Twice as many terms add at least 1/2, again and again: so nothing stops the sum.
        for (const k of step === 2 ? [1, 2, 4, 8].filter((few) => 2 * few <= n) : []) {
          g.line([k, all[k - 1]], [2 * k, all[k - 1]], 'guide', { width: 3, dash: true });
          g.line([2 * k, all[k - 1]], [2 * k, all[2 * k - 1]], 'orange', { width: 8 });
          g.along([2 * k, all[k - 1]], [2 * k, all[2 * k - 1]], '≥ 1/2', 0, 'orange');
        }
        dots(g, all.slice(0, n));
        point.ride(g, (count) => [count, all[count - 1]]);
        g.name([24, Math.log(24) + 0.5772], 'ln n + 0.577', 300, 'purple');
      },
    },
  ],
});

function geometric({ n, view }: { n: number; view: number }) {
  return [
    `n = ${n}：<br>Sₙ ${partial({ n, view }, equals)}，<br>与 1 相差 ${gap(n)}`,
    '每多加一项，和 1 的差就剩一半：Sₙ = 1 − 2⁻ⁿ。随你给多小的正数，差都能比它更小，所以部分和的极限是 1。',
    '部分和 Sₙ 有极限，级数就收敛，极限叫作级数的和。|q| < 1 时，q + q² + … = q/(1 − q)。',
  ] as const;
}

function harmonic({ n, view }: { n: number; view: number }) {
  return [
    `n = ${n}：Sₙ ${partial({ n, view }, equals)}，还会继续涨`,
    'Sₙ 比 ln n 最多大 1。n 每变成 e 倍，Sₙ 就再涨约 1，不会停：项数够多，它也会超过 10。',
    '调和级数发散：Σ1/n → ∞。可以和 ∫dx/x 比，也可以用柯西准则：第 n + 1 到第 2n 项的和总不小于 1/2。',
  ] as const;
}
