import {
  BLUE,
  BLUE_PALE,
  equals,
  fit,
  fmt,
  GUIDE,
  geoLen,
  INK,
  ORANGE,
  onSegment,
  type Point,
  PURPLE,
  page,
  poly,
  type Side,
  sketch,
  snapTo,
  svg,
  toStage,
} from '../runtime';

const O: Point = [-3.6, -0.5];
const TRIANGLE: [Point, Point, Point] = [
  [-1.55, 1.45],
  [-2.55, -0.95],
  [-0.85, -1.15],
];
const [LEAST, MOST] = [0.4, 2.2];

/** The image of a point under the enlargement from O. */
const scale = ([x, y]: Point, k: number): Point => [O[0] + (x - O[0]) * k, O[1] + (y - O[1]) * k];

const perimeter = ([a, b, c]: Point[]) => geoLen(a, b) + geoLen(b, c) + geoLen(c, a);
const areaOf = ([a, b, c]: Point[]) =>
  Math.abs((b[0] - a[0]) * (c[1] - a[1]) - (c[0] - a[0]) * (b[1] - a[1])) / 2;

/** Two lines across three parallel ones, of which the middle one moves. */
const LINES: [Point, Point][] = [
  [
    [-2.75, -2.5],
    [-0.45, 2.5],
  ],
  [
    [0.9, -2.5],
    [2.5, 2.5],
  ],
];
const [LOW, HIGH] = [-1.7, 1.9];

const onLine = ([[x0, y0], [x1, y1]]: [Point, Point], y: number): Point => [
  x0 + ((x1 - x0) * (y - y0)) / (y1 - y0),
  y,
];

const enlarge = (k: number) => TRIANGLE.map((p) => scale(p, k));

/** Where the parallels cut each of the two lines. */
const crossingsAt = (t: number) => LINES.map((line) => [LOW, t, HIGH].map((y) => onLine(line, y)));
const ratios = (t: number) => crossingsAt(t).map(([p, q, r]) => geoLen(p, q) / geoLen(q, r));

/** With two decimals, as the readings: "= 0.25", "≈ 0.57". */
const about = (value: number) => `${equals(value)[0]} ${fmt(value, 2)}`;

export default page({
  title: '相似形 · 位似与分线段成比例',
  init: { k: 1.6, t: -0.4 },
  readings: {
    'rd-like': [
      ['r-k', '相似比 k', ({ k }) => fmt(k, 2)],
      ['r-p', '周长比', ({ k }) => fmt(perimeter(enlarge(k)) / perimeter(TRIANGLE), 2)],
      ['r-a', '面积比', ({ k }) => fmt(areaOf(enlarge(k)) / areaOf(TRIANGLE), 2), 'emphasis'],
    ],
    'rd-ratio': [
      ['r-l', 'AB : BC', ({ t }) => fmt(ratios(t)[0], 2), 'emphasis'],
      ['r-r', 'DE : EF', ({ t }) => fmt(ratios(t)[1], 2)],
    ],
  },
  handles: {
    'A′': [
      'observe',
      (x, y) => ({ k: snapTo(geoLen([x, y], O) / geoLen(TRIANGLE[0], O), 0.05, LEAST, MOST) }),
      { ring: true },
    ],
    l2: ['observe', (_, y) => ({ t: snapTo(y, 0.05, LOW + 0.2, HIGH - 0.2) }), { axis: 'y' }],
  },
  views: [
    {
      label: '位似',
      dragged: ['', '周长比是 k，面积比是 k²', '周长比是 k，面积比是 k²'],
      steps: [
        ['拖 A′ 沿射线滑动', { k: 1.6 }, enlarged],
        ['k = 2 时，看周长比与面积比', { k: 2 }, enlarged],
        ['k = 0.5 时，面积比是多少', { k: 0.5 }, enlarged],
      ],
      notes: '示意图形，不按比例尺；拖 A′ 沿射线 OA 滑动改变相似比。',
      draw({ k }, { h }) {
        const L = fit(svg, [-4, -2.3, 2.6, 4.1], { pad: 44, area: { w: 0.6 } });
        const at = toStage(L);
        const image = enlarge(k);
        const s = sketch(L.area);
        for (const p of TRIANGLE) s.line(at(O), at(scale(p, 2.4)), GUIDE, { width: 3, dash: true });
        poly(L, TRIANGLE, BLUE_PALE);
        s.outline(TRIANGLE.map(at), BLUE);
        s.outline(image.map(at), PURPLE);
        s.dot(at(O));
        s.name(at(O), 'O', 225);
        TRIANGLE.forEach((p, i) => {
          s.name(at(p), 'ABC'[i], [120, 240, 280][i]);
          s.name(at(image[i]), `${'ABC'[i]}′`, [90, 240, 20][i], PURPLE, i ? 14 : 30);
        });
        h['A′']
          .at(L, ...image[0])
          .constrain(onSegment(at(scale(TRIANGLE[0], LEAST)), at(scale(TRIANGLE[0], MOST))));
      },
    },
    {
      label: '平行线分线段',
      about: ['三角形一边的平行线'],
      steps: [
        ['拖 l₂ 上下移动', { t: -0.4 }, divided],
        ['看两个比是否始终相等', { t: 0.6 }, divided],
      ],
      notes: '示意图形，不按比例尺；拖 l₂ 上下移动，l₁、l₃ 固定。',
      draw({ t }, { h }) {
        const L = fit(svg, [-3.4, -2.6, 3.7, 2.6], { pad: 44, area: { w: 0.6 } });
        const at = toStage(L);
        const heights = [LOW, t, HIGH];
        const s = sketch(L.area);
        heights.forEach((y, i) => {
          s.line(at([-3.2, y]), at([3.3, y]), i === 1 ? ORANGE : BLUE);
        });
        const crossings = crossingsAt(t);
        for (const [from, to] of LINES) s.line(at(from), at(to));
        for (const p of crossings.flat()) s.dot(at(p), INK, { r: 10 });
        // The middle names stand on the side where the other line is far away.
        const above = [false, t < 0, true];
        [0, 2, 1].forEach((i) => {
          s.name(at([3.3, heights[i]]), `l${'₁₂₃'[i]}`, 0);
          s.name(at(crossings[0][i]), 'ABC'[i], above[i] ? 150 : 210);
          s.name(at(crossings[1][i]), 'DEF'[i], above[i] ? 30 : 330);
        });
        h.l2.at(L, 0.3, t);
      },
    },
  ],
});

function enlarged({ k, step }: { k: number; step: number }): Side {
  const image = enlarge(k);
  const ratio = fmt(k, 2);
  const around = fmt(perimeter(image) / perimeter(TRIANGLE), 2);
  const size = fmt(areaOf(image) / areaOf(TRIANGLE), 2);
  const sides: Side[] = [
    [
      `A′B′ : AB = ${ratio}`,
      k === 1
        ? 'A′ 滑到了 A，两个三角形重合。拖开一点，A′B′ 和 AB 又平行了。'
        : 'A′ 滑到哪儿，A′B′ 都和 AB 平行，另外两组边也一样；AA′、BB′、CC′ 三条线都过同一点 O。',
    ],
    [
      `周长比 ${around}，面积比 ${size}`,
      `每条边都是原来的 k 倍，周长也是 k 倍；面积是 k² 倍，现在 k² ${equals(k * k)}。`,
    ],
    [`面积比 = k² ${about(k * k)}`, `底是原来的 k 倍，高也是 k 倍，面积就乘了两次，是原来的 k² 倍。`],
  ];
  return sides[step];
}

function divided({ t, step }: { t: number; step: number }): Side {
  const [left, right] = ratios(t).map(about);
  const sides: Side[] = [
    [
      'AB : BC = DE : EF',
      `三条平行线截两条直线，截得的对应线段成比例：左边 AB : BC ${left}，右边 DE : EF ${right}。`,
    ],
    [
      `AB : BC ${left}，DE : EF ${right}`,
      'l₂ 往上拖，AB 和 DE 一起变长，BC 和 EF 一起变短：两个比一起变，始终相等。',
    ],
  ];
  return sides[step];
}
