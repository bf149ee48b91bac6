import {
  type Area,
  BLUE,
  drawGrid,
  equals,
  type FigureLayout,
  fitBox,
  fmt,
  GUIDE,
  INK,
  multiples,
  numberLine,
  nw,
  ORANGE,
  PIXELS,
  type Point,
  page,
  poly,
  type Side,
  scene,
  seg,
  snapTo,
  svgEl,
  tx,
} from '../runtime';

const SCORES = [60, 80, 100];
const VALUES = ['x1', 'x2', 'x3', 'x4', 'x5'] as const;
const BARS = ['60 分', '80 分', '100 分'] as const;
const BAR_X = [-4, 0, 4];
const WHOLE = multiples([0, 10], 1);
const EVEN = multiples([0, 10], 2);

const replace = (list: number[], i: number, value: number) => list.map((old, k) => (k === i ? value : old));
const moveValue = (i: number) => (x: number, _: number, s: { vals: number[] }) => ({
  vals: replace(s.vals, i, snapTo(x, 0.1, 1, 9.8)),
});
const moveBar = (i: number) => (_: number, y: number, s: { h: number[] }) => ({
  h: replace(s.h, i, snapTo(y, 1, 0, 8)),
});

const total = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0);

function spread(vals: readonly number[]) {
  const mean = total(vals) / vals.length;
  const squares = vals.map((value) => (value - mean) ** 2);
  const middle = [...vals].sort((a, b) => a - b)[Math.floor(vals.length / 2)]!;
  return {
    mean,
    variance: total(squares) / vals.length,
    range: Math.max(...vals) - Math.min(...vals),
    /** How many values lie far from the middle one. */
    astray: vals.filter((value) => Math.abs(value - middle) > 2).length,
  };
}

function marks(people: readonly number[]) {
  const n = total(people);
  const most = Math.max(...people);
  return {
    n,
    average: n ? total(people.map((count, i) => count * SCORES[i])) / n : 0,
    /** The lowest of the scores that most people have. */
    mode: SCORES[people.indexOf(most)],
    tied: people.filter((count) => count === most).length > 1,
  };
}

/** Who has which score: "都在 100 分", "60 分 6 人、100 分 2 人"; of all three the line has room for the numbers only. */
function listed(people: readonly number[]): string {
  const groups = SCORES.map((score, i) => ({ score, count: people[i] })).filter(({ count }) => count);
  if (groups.length === 1) return `都在 ${groups[0].score} 分`;
  if (groups.length === SCORES.length) return nw(`人数 ${people.join('、')}`);
  return groups.map(({ score, count }) => nw(`${score} 分 ${count} 人`)).join('、');
}

function bars(area: Area, people: readonly number[]): FigureLayout {
  const room = { ...area, h: area.h - 48 };
  const L = fitBox(room, [-7.2, -1.6, 6, 9.6], { pad: 20, stretch: true });
  const { X, Y } = L;
  drawGrid(L, [-6, 0, 6, 8]);
  people.forEach((count, i) => {
    const [left, right] = [X(BAR_X[i] - 1.2), X(BAR_X[i] + 1.2)];
    if (count) {
      const size = { x: left, y: Y(count), width: right - left, height: Y(0) - Y(count) };
      svgEl(scene, 'rect', size, `bd-fill-cat-${i + 1}`);
    } else {
      seg(left, Y(0), right, Y(0), `var(--cat-${i + 1}-line)`, 6);
    }
    tx(right + 10, Y(count) + (count ? 24 : -12), count, 'start', 'value');
    tx(X(BAR_X[i]), Y(0) + 74, BARS[i], 'middle', 'value');
  });
  for (const count of [0, 2, 4, 6, 8]) {
    seg(X(-6) - 12, Y(count), X(-6), Y(count), GUIDE, 3);
    tx(X(-6) - 20, Y(count) + 11, count, 'end');
  }
  tx(X(-6) + 8, Y(0) + 74, '人数', 'end');
  return L;
}

/** The points stand on the beam, at 0, and over one another where they are too close together. */
function stacked(places: number[]): number[] {
  const levels: number[] = [];
  places.forEach((x, i) => {
    const taken = levels.filter((_, k) => Math.abs(places[k] - x) < 70);
    levels[i] = VALUES.findIndex((_, level) => !taken.includes(level));
  });
  return levels;
}

export default page({
  title: '统计初步 · 平均数与方差',
  init: { vals: [3, 5, 6, 8, 9], h: [2, 3, 2] },
  readings: {
    'rd-mean': [
      ['r-m', '平均数', ({ vals }) => fmt(spread(vals).mean, 2), 'emphasis', 'blue'],
      ['r-v', '方差', ({ vals }) => fmt(spread(vals).variance, 2)],
      ['r-w', '最大 − 最小', ({ vals }) => fmt(spread(vals).range, 2)],
    ],
    'rd-wt': [
      // Nobody has no average: what is 0 is the sum of the scores.
      ['r-avg', ({ h }) => (total(h) ? '平均分' : '总分'), ({ h }) => fmt(marks(h).average, 1), 'emphasis'],
      ['r-n', '人数', ({ h }) => total(h)],
      [
        'r-mode',
        ({ h }) => (total(h) && marks(h).tied ? '众数之一' : '众数'),
        ({ h }) => (total(h) ? `${marks(h).mode} 分` : '—'),
      ],
    ],
  },
  handles: {
    x1: ['observe', moveValue(0)],
    x2: ['observe', moveValue(1)],
    x3: ['observe', moveValue(2)],
    x4: ['observe', moveValue(3)],
    x5: ['observe', moveValue(4)],
    '60 分': ['observe', moveBar(0)],
    '80 分': ['observe', moveBar(1)],
    '100 分': ['observe', moveBar(2)],
  },
  views: [
    {
      label: '平均数与方差',
      steps: [
        ['拖五个点，看 x̄ 跟着走', { vals: [3, 5, 6, 8, 9] }, spreading],
        ['把点都往 6 附近收', { vals: [5.6, 5.9, 6.1, 6.3, 6.6] }, spreading],
        ['留一个点跑到 9.7', { vals: [5.6, 5.9, 6.1, 6.3, 9.7] }, spreading],
      ],
      notes: '示意图形；五个橙点沿数轴拖，方差取 (1/n)Σ(x − x̄)²。',
      draw({ vals }, { area, h }) {
        const L = fitBox({ ...area, y: area.y + 0.22 * area.h }, [-0.3, -1, 10.3, 1], { pad: 24 });
        const { mean } = spread(vals);
        const [y, mx] = [L.Y(0), L.X(mean)];
        numberLine(L, 0, 10, y, { ticks: WHOLE, numbers: EVEN, arrow: false });
        // The line is a beam that the points load, and rests on their mean.
        seg(L.X(0), y, L.X(10), y, INK, 10);
        const support: Point[] = [
          [mx, y + 6],
          [mx - 32, y + 36],
          [mx + 32, y + 36],
        ];
        poly(PIXELS, support, BLUE);
        seg(mx, y + 76, mx, y + 96, GUIDE, 4);
        tx(mx, y + 140, `x̄ = ${fmt(mean, 2)}`, 'middle', 'value', BLUE);
        const heights = stacked(vals.map(L.X)).map((level) => y - 38 - 118 * level);
        vals.forEach((value, i) => {
          seg(L.X(value), heights[i], L.X(value), y, ORANGE, 3);
        });
        vals.forEach((value, i) => {
          tx(L.X(value), heights[i] - 36, fmt(value, 1), 'middle', 'value');
          h[VALUES[i]].at({ X: L.X, Y: () => heights[i] }, value, 0);
        });
      },
    },
    {
      label: '加权平均',
      dragged: ['', '哪个分数人多，平均就往哪边靠', '哪个分数人多，平均就往哪边靠'],
      steps: [
        ['拖三根竖条的高度', { h: [2, 3, 2] }, weighing],
        ['人都挤到 100 分去', { h: [0, 0, 8] }, weighing],
        ['60 分 6 人、100 分 2 人', { h: [6, 0, 2] }, weighing],
      ],
      notes: '示意图形；三根竖条顶上的点上下拖，高度就是该分数的人数（0…8 人）。',
      draw({ h: people }, { area, h }) {
        const { n, average } = marks(people);
        const L = bars(area, people);
        const avg = fmt(average, 1);
        if (n) tx(L.X(0), L.Y(8) - 66, `平均分 ${avg}`, 'middle', 'value');
        people.forEach((count, i) => {
          h[BARS[i]].at({ X: L.X, Y: (height) => L.Y(height) - 8 }, BAR_X[i], count);
        });
      },
    },
  ],
});

/** With as many decimals as the readings: "= 4.56", "≈ 0.12". */
const about = (value: number, digits: number) => `${equals(value, digits)[0]} ${fmt(value, digits)}`;

function spreading({ vals, step }: { vals: number[]; step: number }): Side {
  const { mean, variance, astray } = spread(vals);
  const square = `s² ${about(variance, 2)}`;
  const both = `x̄ = ${fmt(mean, 2)}，${square}`;
  const sides: Side[] = [
    [both, '平均数就是数轴上这些点的“平衡点”，蓝色那块是它'],
    [
      `点${variance < 0.5 ? '聚拢' : '散开'}：${both}`,
      // The step opens with 0.116: from there on the variance has grown.
      variance > 0.12
        ? '离平均数越远，平方越大，方差就跟着变大。把点往中间收，再看 s²'
        : '方差小，数据就整齐',
    ],
    astray
      ? [
          `${astray === 1 ? '一' : ` ${astray} `}个点跑远：${square}`.trim(),
          `方差按 (x − x̄)² 算，离得一远就平方放大，平均数${astray === 1 ? '也被拉着走' : '往哪边走，看哪边拉得更远'}`,
        ]
      : [`没有点跑远：${square}`, '只把一个点拖到 9.7，别的留在 6 附近，看 s² 变多少'],
  ];
  return sides[step];
}

function weighing({ h: people, step }: { h: number[]; step: number }): Side {
  if (!total(people)) return ['一个人也没有', '总人数是 0，0 不能作除数，算不出平均分。拖高一根竖条再看'];
  const { average } = marks(people);
  const avg = about(average, 1);
  const pull =
    average === 80
      ? '两头的人一样多，平均分才正好是 (60 + 100) ÷ 2'
      : average < 80
        ? '60 分的人比 100 分的多，平均分就被拉下来了 —— 不是 (60 + 100) ÷ 2'
        : '100 分的人比 60 分的多，平均分就被拉上去了 —— 不是 (60 + 100) ÷ 2';
  const sides: Side[] = [
    [`平均分 ${avg}`, '加权平均：把每个分数乘上它的人数，加起来再除以总人数'],
    [`${listed(people)}：平均 ${avg}`, '人数就是这个分数的“权”，权堆在哪边，平均数就往哪边靠'],
    [`${listed(people)}：平均 ${avg}`, pull],
  ];
  return sides[step];
}
