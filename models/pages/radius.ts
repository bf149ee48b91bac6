import {
  type Area,
  block,
  clamp,
  fitBox,
  GREEN_PALE,
  GREEN_TEXT,
  GUIDE,
  multiples,
  num,
  numberLine,
  ORANGE_TEXT,
  page,
  RED,
  RED_PALE,
  type Sketch,
  seg,
  sketch,
  TILES,
  tx,
  WHITE,
} from '../runtime';

/** What is drawn of the number line. */
const END = 2.25;

/** `next` is what a term is multiplied by to get the one with the number n. */
const SERIES = [
  { R: 1, title: 'Σ xⁿ = 1 + x + x² + …', next: (x: number) => x },
  {
    R: Number.POSITIVE_INFINITY,
    title: 'Σ xⁿ/n! = 1 + x + x²/2 + …',
    next: (x: number, n: number) => x / n,
  },
  { R: 0, title: 'Σ n! xⁿ = 1 + x + 2x² + …', next: (x: number, n: number) => x * n },
];

/** The ends' names leave room for that of x, which passes below them. */
const OVER_X = 84;

/** So many terms stand over the number line; what is greater than this size is cut off, with a gap near its end. */
const TERMS = 16;
const HIGHEST = 2;

interface Place {
  x: number;
  view: number;
}

/** Every power series converges at its centre; the ends of the interval are out for all three. */
const converges = ({ x, view }: Place) => x === 0 || Math.abs(x) < SERIES[view].R;
const radius = ({ view }: Place) => (SERIES[view].R === Number.POSITIVE_INFINITY ? '∞' : num(SERIES[view].R));

function say(state: Place) {
  const { x, view } = state;
  const verdict = !converges(state)
    ? Math.abs(x) === SERIES[view].R
      ? '|x| = R，通项不趋于 0，发散'
      : '|x| > R，发散'
    : SERIES[view].R
      ? '|x| < R，收敛'
      : '只在这一点收敛';
  const reason = !converges(state)
    ? '这个 x 已经在收敛区间外，通项不趋于 0，级数发散。'
    : SERIES[view].R
      ? '这个 x 落在收敛区间内部，幂级数在这一点绝对收敛。'
      : 'x = 0 时，除了首项 1，各项都是 0，和就是 1。';
  return [
    `R = ${radius(state)}，x = ${num(x)}：${verdict}`,
    reason,
    'Σaₙxⁿ 的收敛域以 0 为中心：R > 0 时是区间 (−R, R)，两个端点要另外看。R 是 lim sup |aₙ|^{1/n} 的倒数。',
  ] as const;
}

/** The terms as bars: they die away where the series converges, and grow where it doesn't. */
function terms(g: Sketch, state: Place, middle: number, unit: number): void {
  const { x, view } = state;
  const [left, gap] = [g.X(-1.9), (g.X(2) - g.X(-1.9)) / TERMS];
  const look = converges(state) ? TILES.green : { fill: RED_PALE, line: RED };
  let term = 1;
  for (let n = 0; n < TERMS; n++) {
    if (n) term *= SERIES[view].next(x, n);
    const size = clamp(term, -HIGHEST, HIGHEST) * unit;
    const start = left + n * gap;
    block(start, middle - Math.max(0, size), 0.72 * gap, Math.abs(size), { ...look, round: 0 });
    const cut = middle - 0.75 * size;
    if (Math.abs(term) > HIGHEST) seg(start - 3, cut + 8, start + 0.72 * gap + 3, cut - 8, WHITE, 10);
  }
  seg(left - 8, middle, left + TERMS * gap, middle, GUIDE, 3);
  tx(left - 20, middle + 11, '各项', 'end');
}

function draw(state: Place, { area }: { area: Area }): void {
  const { x, view } = state;
  const { R, title } = SERIES[view];
  const g = sketch(area, fitBox(area, [-2.5, -0.5, 2.5, 1.5], { pad: 0, stretch: true }));
  const height = g.Y(0);
  tx(area.x + 24, area.y + 42, title, 'start', 'name');
  terms(g, state, area.y + 0.3 * area.h, 0.095 * area.h);
  const end = Math.min(R, END);
  if (end > 0) {
    block(g.X(-end), height - 24, g.X(end) - g.X(-end), 48, { fill: GREEN_PALE, round: 24 });
  }
  const ticks = multiples([-2, 2], 1);
  numberLine(g, -END, END, g.Y(0), { S: g.S, ticks, numbers: [] });
  for (const t of ticks) tx(g.X(t), height + 62, t);
  const below = (at: number, text: string, color: string) =>
    tx(g.X(at), height + 130, text, 'middle', 'value', color);
  if (R === 1) {
    for (const side of [-1, 1]) {
      g.dot([side, 0], 'green', { r: 10, open: true });
      below(side * 1.65, '发散', 'var(--alert-line)');
    }
    below(0, '收敛', GREEN_TEXT);
    g.name([-1, 0], '−R', 90, 'green', OVER_X);
    g.name([1, 0], 'R', 90, 'green', OVER_X);
  } else if (R === 0) {
    below(0, '只有 x = 0 收敛', ORANGE_TEXT);
    g.name([0, 0], 'R = 0', 90, 'green', OVER_X);
    g.dot([0, 0], 'green');
  } else {
    below(0, '整条数轴都收敛', GREEN_TEXT);
    tx(g.X(0), height - 150, 'R = ∞：整条数轴都在收敛区', 'middle', 'name', GREEN_TEXT);
  }
  const color = converges(state) ? 'green' : 'red';
  g.dot([x, 0], color, { r: 16 });
  g.name([x, 0], 'x', 90, color, 34);
}

const slider = ['x', [-2, 2], 0.05, '拖橙点改 x', [-2, -1, 0, 1, 2]] as const;

export default page({
  title: '幂级数 · 收敛半径',
  init: { x: 0.6 },
  readings: [
    [
      ['r-r', '收敛半径 R', radius],
      ['r-x', 'x', ({ x }) => num(x)],
      ['r-st', '在这一点', (state) => (converges(state) ? '收敛' : '发散'), 'emphasis'],
    ],
  ],
  views: [
    {
      label: 'Σxⁿ',
      dragged: ['', '|x| < 1 时收敛，出界就发散', '|x| < 1 时收敛，出界就发散'],
      steps: [
        ['Σxⁿ 的 R = 1：绿区就是 (−1, 1)', { x: 0.6 }, say],
        ['拖到 x = 0.9：还在绿区，收敛', { x: 0.9 }, say],
        ['拖到 x = 1.4：出界，发散', { x: 1.4 }, say],
      ],
      notes: [
        '每个幂级数有自己的半径 R：|x| < R 时收敛，|x| > R 时发散。',
        '把 x 拖进绿区，Σxⁿ 收敛到 1/(1 − x)；出了绿区就发散。',
        'R 由系数决定，和 x 无关：系数长得越快，R 越小。',
      ],
      slider,
      draw,
    },
    {
      label: 'Σxⁿ/n!',
      steps: [
        ['换成 Σxⁿ/n!：系数有 n! 分母，R = ∞', { x: 0.6 }, say],
        ['拖到 x = 1.8：照样收敛，就是 e^{1.8}', { x: 1.8 }, say],
        ['整条数轴都是绿区', { x: 2 }, say],
      ],
      notes: [
        '系数的分母是 n!，缩得极快，所以 R = +∞，整条数轴上都收敛。',
        'x 拖到多远都在绿区里：这个级数就是 eˣ 的展开式。',
        'R = ∞ 时没有发散的点，级数在整个实数轴上收敛。',
      ],
      slider,
      draw,
    },
    {
      label: 'Σn!xⁿ',
      dragged: ['', 'x 不是 0，就发散', ''],
      steps: [
        ['换成 Σn!xⁿ：系数长得太快，R = 0', { x: 0.2 }, say],
        ['拖到 x = 0.5：已经出界', { x: 0.5 }, say],
        ['只有 x = 0 收敛，区间退化成一个点', { x: 0 }, say],
      ],
      notes: [
        '系数是 n!，所以 R = 0，只有 x = 0 收敛：x 再小，n 过了 1/|x|，各项也越来越大。',
        '从原点往哪边挪一点，都立刻出了收敛的范围。',
        'R = 0 是极端情形：收敛区间缩成了一个点。',
      ],
      // So near to 0, the terms that have room would only shrink.
      slider: [...slider, { settle: (x) => (Math.abs(x) < 0.12 ? 0 : x) }],
      draw,
    },
  ],
});
