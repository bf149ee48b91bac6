/** The three angles of a triangle: together, and laid side by side. */
import {
  type Area,
  BLUE_PALE,
  type Color,
  colorOf,
  dotXY,
  fitBox,
  fmt,
  GEO_RAD,
  GREEN_PALE,
  GUIDE,
  geoAt,
  type HandleSpec,
  INK,
  type Maps,
  markAngle,
  nameAngle,
  ORANGE_PALE,
  ORANGE_TEXT,
  type Point,
  type Reading,
  type Side,
  type State,
  sector,
  sketch,
  snapTo,
  type View,
  WHITE,
} from '../../runtime';

interface Apex {
  ax: number;
  ay: number;
}

interface Corner {
  name: string;
  p: Point;
  /** The other two vertices. */
  to: [Point, Point];
  size: number;
  r: number;
  /** Where the name stands. */
  toward: number;
}

const COLORS: Color[] = ['blue', 'orange', 'green'];
const PALE = [BLUE_PALE, ORANGE_PALE, GREEN_PALE];
const BASE = { B: [2, 1.6], C: [10.2, 1.6], D: [12.1, 1.6] } as const;

/** The three angles in degrees. */
function angles({ ax, ay }: Apex): [number, number, number] {
  const { B, C } = BASE;
  const b = Math.atan2(ay - B[1], ax - B[0]) / GEO_RAD;
  const c = Math.atan2(ay - C[1], C[0] - ax) / GEO_RAD;
  return [180 - b - c, b, c];
}

/** As they are shown: in whole degrees that come to 180°, each less than a degree from its size. */
function shown(apex: Apex): [number, number, number] {
  const sizes = angles(apex);
  const whole = sizes.map(Math.floor) as [number, number, number];
  const places = [0, 1, 2].sort((i, j) => sizes[j]! - whole[j]! - (sizes[i]! - whole[i]!));
  for (const i of places.slice(0, 180 - whole[0] - whole[1] - whole[2])) whole[i]! += 1;
  return whole;
}

const degrees = (value: number) => `${fmt(value)}°`;

function conclusion(apex: State<Apex>): Side {
  const rounded = `现在约是 ${shown(apex).map(degrees).join(' + ')}。`;
  const sides: Side[] = [
    [
      '∠A + ∠B + ∠C = 180°',
      `A 拖到哪儿都一样：有的角变大，就有角变小，合起来不变。${rounded}`,
      '三角形内角和定理：三角形三个内角的和等于 180°。',
    ],
    [
      '三个角凑成一个平角',
      `把 A 压低，∠A 张大，两个底角就收小；把 A 拉高，∠A 变尖，底角就变大。${rounded}`,
      '推论：直角三角形的两个锐角互余，加起来是 90°。',
    ],
    [
      '∠ACD = ∠A + ∠B',
      '把 BC 延长到 D。∠ACD 和 ∠ACB 拼成平角，∠A + ∠B 和 ∠ACB 也凑成 180°，所以它们相等。',
      '三角形的一个外角，等于和它不相邻的两个内角的和。',
    ],
  ];
  return sides[apex.step];
}

function drawTriangle(area: Area, apex: State<Apex>): Maps {
  const outside = apex.step === 2;
  const L = fitBox(area, [1.5, 0.8, outside ? 12.5 : 10.7, 7.4], { pad: 44 });
  const at = (x: number, y: number): Point => [L.X(x), L.Y(y)];
  const A = at(apex.ax, apex.ay);
  const [B, C, D] = [at(...BASE.B), at(...BASE.C), at(...BASE.D)];
  const s = sketch(area);
  const [a, b, c] = shown(apex);

  if (outside) s.line(C, D, ORANGE_TEXT, { width: 5, dash: true });
  s.line(B, C);
  s.line(A, B);
  s.line(A, C);
  // In a flat triangle smaller arcs leave room for the sizes.
  const low = Math.min(1, (B[1] - A[1]) / 200);
  const corners: Corner[] = [
    { name: 'A', p: A, to: [B, C], size: a, r: 68 + 24 * low, toward: 45 },
    { name: 'B', p: B, to: [A, C], size: b, r: 92 * low, toward: 215 },
    { name: 'C', p: C, to: [B, A], size: c, r: 92 * low, toward: outside ? 270 : 325 },
  ];
  if (apex.step === 1) {
    // Along the parallel through A the three angles meet again, in one line.
    const [left, right]: Point[] = [
      [L.X(BASE.B[0]), A[1]],
      [L.X(BASE.C[0]), A[1]],
    ];
    s.line(left, right, GUIDE, { width: 4, dash: true });
    markAngle(s, A, left, B, corners[0].r, COLORS[1], true);
    markAngle(s, A, C, right, corners[0].r, COLORS[2], true);
  }
  corners.forEach(({ p, to, r }, i) => {
    markAngle(s, p, ...to, r, COLORS[i], !outside);
  });
  if (outside) markAngle(s, C, D, A, 68 * low, ORANGE_TEXT);

  for (const { p, name, toward } of corners) {
    dotXY(...p, 8, WHITE, INK, 4);
    s.name(p, name, toward);
  }
  if (outside) s.name(D, 'D', 270);
  if (outside) {
    nameAngle(s, C, D, A, 74 * low, degrees(a + b), { color: ORANGE_TEXT });
    // Nothing that is dragged comes below BC.
    s.pin([C[0], C[1] + 86], '外角 = ∠A + ∠B', [0, 0]);
  }
  // A narrow angle has few places for its size: it chooses first.
  for (const { name, p, to, size, r } of [...corners].sort((one, other) => one.size - other.size))
    nameAngle(s, p, ...to, r, degrees(size), { color: COLORS['ABC'.indexOf(name)] });
  return L;
}

/** The three angles side by side at O: first their names, then their sizes. */
function drawJigsaw(area: Area, apex: State<Apex>): void {
  const L = fitBox(area, [1.2, 1.6, 10.8, 7.2], { pad: 56 });
  const O: Point = [L.X(6), L.Y(2.4)];
  const r = 4.5 * L.unit;
  const s = sketch(area);
  let from = 180;
  const labels = angles(apex).map((size, i) => {
    const to = from - size;
    sector(...O, r, to, from, PALE[i], colorOf(COLORS[i]), 5);
    const middle = (from + to) / 2;
    from = to;
    return { middle, end: geoAt(O, r, to) };
  });
  s.line([L.X(1), O[1]], [L.X(11), O[1]]);
  for (const { end } of labels.slice(0, 2)) s.line(O, end, 'none');
  s.dot(O);
  s.name(O, 'O', 270);
  s.name([L.X(1.6), O[1]], '180°', 270);
  const sizes = shown(apex);
  labels.forEach(({ middle }, i) => {
    const along = (...parts: number[]) => parts.map((part) => geoAt(O, part * r, middle));
    s.center(along(0.58, 0.64, 0.7, 0.76, 0.82, 0.87), `∠${'ABC'[i]}`);
    if (apex.step) s.center(along(0.78, 0.82, 0.86, 0.9), degrees(sizes[i]));
  });
}

export const sumReadings: readonly Reading<Apex>[] = [
  ['r-sum', '∠A + ∠B + ∠C', (s) => degrees(shown(s).reduce((sum, angle) => sum + angle)), 'emphasis'],
];

export const jigsawReadings: readonly Reading<Apex>[] = [
  ['r-a2', '∠A', (s) => degrees(shown(s)[0]), 'blue'],
  ['r-ab', '∠A + ∠B', (s) => degrees(shown(s)[0] + shown(s)[1])],
  ['r-flat', '三个角', () => '180° = 平角', 'emphasis'],
];

export const A: HandleSpec<Apex> = [
  'observe',
  (x, y) => ({ ax: snapTo(x, 0.5, 2.6, 9.6), ay: snapTo(y, 0.5, 3.4, 7.4) }),
  { axis: 'xy' },
];

export const sum: View<Apex, 'A'> = {
  label: '三角形',
  steps: [
    ['拖顶点 A，三个角怎么变', {}, conclusion],
    ['角变，和不变：180°', {}, conclusion],
    ['延长 BC，看外面的角', {}, conclusion],
  ],
  notes: '拖顶点 A 改变三角形；三个角的大小在变，加起来不变。',
  draw(state, { area, h }) {
    h.A.at(drawTriangle(area, state), state.ax, state.ay);
  },
};

export const jigsaw: View<Apex> = {
  label: '拼角',
  steps: [
    [
      '三个角拼成一条直线',
      {},
      [
        '三个角拼成一条直线',
        '把 ∠A、∠B、∠C 剪下来，顶点对顶点挨着摆：不留缝，也不重叠，正好把直线上方填满。',
        '两边连成一条直线的角是平角，等于 180°。三个角拼得成平角，和就是 180°。',
      ],
    ],
    [
      '正好铺满半个平面',
      {},
      (state) => [
        '和是定值，形状随便变',
        `这三块是照三角形剪的：${shown(state).map(degrees).join('、')}。回到「三角形」拖动 A 再来看，每块大小变了，照样铺满。`,
        '三角形有三个角，和总是 180°：知道其中两个，第三个就定了。',
      ],
    ],
  ],
  notes: '三个角顶点对顶点摆在一起，正好铺满直线上方的半圆。',
  draw(state, { area }) {
    drawJigsaw(area, state);
  },
};
