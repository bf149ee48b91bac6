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
  geoMix,
  INK,
  type Maps,
  num,
  ORANGE_PALE,
  ORANGE_TEXT,
  type Point,
  page,
  type Side,
  type State,
  sector,
  sketch,
  snapTo,
  WHITE,
} from '../runtime';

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

function drawTriangle(area: Area, apex: State<Apex>, place: (L: Maps, x: number, y: number) => void): void {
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
  if (!outside) {
    // Along the parallel through A the three angles meet again, in one line.
    const [left, right]: Point[] = [
      [L.X(BASE.B[0]), A[1]],
      [L.X(BASE.C[0]), A[1]],
    ];
    s.line(left, right, GUIDE, { width: 4, dash: true });
    s.angle(A, left, B, corners[0].r, COLORS[1], true);
    s.angle(A, C, right, corners[0].r, COLORS[2], true);
  }
  corners.forEach(({ p, to, r }, i) => {
    s.angle(p, ...to, r, COLORS[i], !outside);
  });
  if (outside) s.angle(C, D, A, 68 * low, ORANGE_TEXT);

  for (const { p, name, toward } of corners) {
    dotXY(...p, 8, WHITE, INK, 4);
    s.name(p, name, toward);
  }
  if (outside) s.name(D, 'D', 270);
  if (outside) {
    s.angleName(C, D, A, 74 * low, degrees(a + b), { color: ORANGE_TEXT });
    // Nothing that is dragged comes below BC.
    s.pin([C[0], C[1] + 86], '外角 = ∠A + ∠B', [0, 0]);
  }
  // A narrow angle has few places for its size: it chooses first.
  for (const { name, p, to, size, r } of [...corners].sort((one, other) => one.size - other.size))
    s.angleName(p, ...to, r, degrees(size), { color: COLORS['ABC'.indexOf(name)] });
  place(L, apex.ax, apex.ay);
}

/** The three angles side by side at O. */
function drawJigsaw(area: Area, apex: Apex): void {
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
  labels.forEach(({ middle }, i) => {
    const places = [0.58, 0.64, 0.7, 0.76, 0.82, 0.87].map((part) => geoAt(O, part * r, middle));
    s.center(places, `∠${'ABC'[i]}`);
  });
}

/** The given triangle: BC, ∠B and ∠C; the other one has the same BC and ∠B, and C as it is dragged. */
const GIVEN = { side: 5, b: 60, c: 50 };
const APART = 6;

/** A where the two rays from B and C meet. */
function apexOf(c: number): [number, number] {
  const { side, b } = GIVEN;
  const r = (side * Math.sin(c * GEO_RAD)) / Math.sin((b + c) * GEO_RAD);
  return [r * Math.cos(b * GEO_RAD), r * Math.sin(b * GEO_RAD)];
}

/** AB and AC. */
const sidesOf = (c: number): [number, number] => {
  const [x, y] = apexOf(c);
  return [Math.hypot(x, y), Math.hypot(GIVEN.side - x, y)];
};

const RULES = [
  '只有一条边、一个角对应相等，两个三角形不一定全等。',
  '角边角公理：两角和它们的夹边对应相等的两个三角形全等。',
  '边角边公理：两边和它们的夹角对应相等的两个三角形全等。',
  '边边边公理：三边对应相等的两个三角形全等。',
];
const REASONS = [
  '∠C′ 正好也是 50°，这一下才重合。再拖一点，又不重合了。',
  'BC、∠B、∠C 都相等：从 B′、C′ 出发的两条射线只交于一点，A′ 没有别处可去。',
  '∠B 和夹它的两边 AB、BC 都相等：A′ 在射线上离 B′ 多远定了，位置就定了。',
  '三条边都一样长，角不用再量：三边定了，三角形的形状就定了。',
];

function compared({ step, c }: { step: number; c: number }): Side {
  if (c === GIVEN.c) return ['△ABC ≌ △A′B′C′', REASONS[step], RULES[step]];
  const [[own], [other]] = [sidesOf(GIVEN.c), sidesOf(c)];
  const differs =
    step < 2 ? `∠C′ 是 ${c}°，∠C 是 ${GIVEN.c}°` : `A′B′ 约 ${fmt(other, 1)}，AB 约 ${fmt(own, 1)}`;
  return ['不全等', `B′C′ = BC，∠B′ = ∠B，可 ${differs}，两个三角形叠不到一起。`, RULES[step]];
}

/** Two sides that stay, the third is tried. */
const [BC, CA] = [5, 3];

/** The longest side, and the other two together. */
function longest(ab: number): [number, number] {
  const most = Math.max(ab, BC, CA);
  return [most, ab + BC + CA - most];
}

function closing({ ab }: { ab: number }): Side {
  const [most, rest] = longest(ab);
  const rule = '三角形两边的和大于第三边，两边的差小于第三边。';
  if (rest > most) return ['围得成三角形', '最长的一边比另两边的和短，两头接得上。', rule];
  const why =
    rest === most
      ? '最长的一边和另两边的和一样长，只能躺成一条线段。'
      : '最长的一边比另两边的和长，放平了也接不上。';
  return ['围不成三角形', why, rule];
}

/** Half of the base, and how far a quarter of a turn leans out of the drawing. */
const [HALF, LEAN] = [3, 0.9];

const baseAngle = ({ top }: { top: number }) => degrees(Math.round(Math.atan2(top, HALF) / GEO_RAD));

export default page({
  title: '三角形 · 内角和 180°',
  init: { ax: 5.6, ay: 6.3, ab: 4, c: 40, top: 4, fold: 0 },
  readings: [
    [['r-sum', '∠A + ∠B + ∠C', (s) => degrees(shown(s).reduce((sum, angle) => sum + angle)), 'emphasis']],
    [
      ['r-a2', '∠A', (s) => degrees(shown(s)[0]), 'blue'],
      ['r-ab', '∠A + ∠B', (s) => degrees(shown(s)[0] + shown(s)[1])],
      ['r-flat', '三个角', () => '180° = 平角', 'emphasis'],
    ],
    [
      ['r-len', 'AB', ({ ab }) => num(ab), 'emphasis'],
      ['r-long', '最长的一边', ({ ab }) => num(longest(ab)[0])],
      ['r-two', '另两边的和', ({ ab }) => num(longest(ab)[1])],
    ],
    [
      ['r-c1', '∠C', () => degrees(GIVEN.c), 'blue'],
      ['r-c2', '∠C′', ({ c }) => degrees(c), 'emphasis'],
      ['r-s1', 'AB', () => fmt(sidesOf(GIVEN.c)[0], 1), 'blue'],
      ['r-s2', 'A′B′', ({ c }) => fmt(sidesOf(c)[0], 1)],
    ],
    [
      ['r-left', '∠B', baseAngle, 'blue'],
      ['r-right', '∠C', baseAngle, 'emphasis'],
    ],
  ],
  handles: {
    A: [
      'observe',
      (x, y) => ({ ax: snapTo(x, 0.5, 2.6, 9.6), ay: snapTo(y, 0.5, 3.4, 7.4) }),
      { axis: 'xy' },
    ],
    'A′': ['observe', 'c', [30, 64], 2],
    top: ['subject', 'top', [2.5, 5], 0.25, { axis: 'y' }],
  },
  views: [
    {
      label: '三角形',
      steps: [
        ['拖顶点 A，三个角怎么变', {}, conclusion],
        ['角变，和不变：180°', {}, conclusion],
        ['延长 BC，看外面的角', {}, conclusion],
      ],
      notes: '拖顶点 A 改变三角形；三个角的大小在变，加起来不变。',
      draw(state, { area, h }) {
        drawTriangle(area, state, (L, x, y) => h.A.at(L, x, y));
      },
    },
    {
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
    },
    {
      label: '三边的关系',
      about: ['三边关系', '两边之和大于第三边', '两边之差小于第三边'],
      title: '三角形',
      dragged: ['', 'AB 在 2 和 8 之间，才围得成', 'AB 在 2 和 8 之间，才围得成'],
      steps: [
        ['拖橙点改 AB，看围不围得成', { ab: 4 }, closing],
        ['AB 太短，两头接不上', { ab: 1 }, closing],
        ['AB 太长，也接不上', { ab: 9 }, closing],
      ],
      notes: 'BC = 5，CA = 3 不变，只改 AB。',
      slider: ['ab', [1, 9], 0.5, '拖橙点改 AB 的长', [1, 2, 5, 8, 9]],
      draw({ ab }, { area }) {
        const g = sketch(area, fitBox(area, [-0.2, -0.4, 9.2, 3.2], { pad: 40 }));
        const [B, C]: Point[] = [
          [0, 0],
          [BC, 0],
        ];
        const [most, rest] = longest(ab);
        const x = (ab * ab + BC * BC - CA * CA) / (2 * BC);
        const isClosed = rest > most;
        // Laid flat, a long AB lies above the other two, a short one above BC, and CA comes to meet it.
        const flat = isClosed ? 0 : 0.4;
        const isLong = ab > BC;
        const level = isLong ? 0 : flat;
        const A: Point = isClosed ? [x, Math.sqrt(ab * ab - x * x)] : [ab, flat];
        const other: Point = isClosed ? A : [isLong ? BC + CA : BC - CA, level];
        if (isClosed) g.fill([A, B, C], 'green', 0.14);
        g.line(B, C, 'blue');
        g.line([0, flat], A, 'orange');
        g.line([BC, level], other, 'blue');
        for (const p of [B, C]) g.dot(p);
        g.dot(A, 'orange');
        if (!isClosed) g.dot(other, 'blue');
        g.name(B, 'B', 225);
        g.name(C, 'C', 300);
        if (isClosed) g.name(A, 'A', 90);
        const [up, back] = isClosed
          ? [Math.atan2(A[1], A[0]), Math.atan2(A[1], A[0] - BC)]
          : [0, isLong ? 0 : Math.PI];
        g.along(B, C, num(BC), 270, 'blue');
        const beside = (p: Point, q: Point, angle: number): Point => {
          const [x, y] = geoMix(p, q, 0.5);
          return [x + 0.34 * Math.cos(angle), y + 0.34 * Math.sin(angle)];
        };
        g.pin(beside([0, flat], A, up + Math.PI / 2), num(ab), [0, 0], 'orange');
        g.pin(beside([BC, level], other, back - Math.PI / 2), num(CA), [0, 0], 'blue');
      },
    },
    {
      label: '全等三角形',
      about: ['直角三角形全等'],
      title: '三角形',
      dragged: [
        '',
        '∠C′ = ∠C 时，两个三角形全等',
        'A′B′ = AB 时，两个三角形全等',
        '三条边都相等时，两个三角形全等',
      ],
      steps: [
        ['拖 A′：一边一角相等，够不够', { c: 40 }, compared],
        ['再添 ∠C′ = ∠C：角边角', { c: GIVEN.c }, compared],
        ['换成 A′B′ = AB：边角边', { c: GIVEN.c }, compared],
        ['三条边都相等：边边边', { c: GIVEN.c }, compared],
      ],
      notes: '蓝色的边和角，两个三角形一直相等；拖 A′ 沿射线滑动。',
      draw({ c, step }, { area, h }) {
        const g = sketch(area, fitBox(area, [-0.4, -0.4, APART + 5.4, 4.9], { pad: 44 }));
        const isSame = c === GIVEN.c;
        [GIVEN.c, c].forEach((angle, i) => {
          const mark = i ? '′' : '';
          const place = ([x, y]: Point): Point => [x + i * APART, y];
          const [A, B, C] = [place(apexOf(angle)), place([0, 0]), place([GIVEN.side, 0])];
          if (isSame) g.fill([A, B, C], 'green', 0.14);
          if (i) g.line(B, place(apexOf(64)), 'guide', { dash: true });
          const third = isSame ? 'green' : 'orange';
          g.line(B, C, 'blue');
          g.line(A, B, step > 1 ? third : 'ink');
          g.line(A, C, step > 2 ? third : 'ink');
          if (step < 3) g.angle(B, C, A, 56, 'blue');
          if (step < 2) {
            g.angle(C, A, B, 56, third);
            g.angleName(C, A, B, 62, degrees(angle), { color: third });
          }
          g.name(B, `B${mark}`, 225);
          g.name(C, `C${mark}`, 315);
          g.name(A, `A${mark}`, 90);
          if (!i) for (const p of [A, B, C]) g.dot(p);
        });
        h['A′'].ride(g, (value) => [apexOf(value)[0] + APART, apexOf(value)[1]]);
      },
    },
    {
      label: '等腰三角形',
      about: ['线段的垂直平分线'],
      title: '三角形',
      steps: [
        [
          '拖下面的橙点，沿 AD 对折',
          { fold: 0 },
          ({ fold }) =>
            fold === 180
              ? [
                  '∠B = ∠C',
                  'C 落在 B 上，AC 和 AB 重合，两个底角也重合。A 拖高拖低，都折得上。',
                  '等腰三角形的性质定理：等腰三角形的两个底角相等。',
                ]
              : [
                  '右半边折过去，会重合吗',
                  'AB = AC，D 是 BC 的中点。右半边绕 AD 翻到左边，看 C 落在哪儿。',
                  '沿一条直线对折，两旁能完全重合的图形，是轴对称图形。',
                ],
        ],
        [
          '看折痕 AD',
          { fold: 0 },
          [
            'AD 一身三用',
            '两边折得上，所以 AD 平分顶角 ∠A，平分底边 BC，还垂直于 BC。',
            '等腰三角形顶角的平分线、底边上的中线、底边上的高互相重合。',
          ],
        ],
        [
          '反过来：两个底角相等',
          { fold: 180 },
          [
            'AB = AC',
            '沿 ∠A 的平分线对折：∠B = ∠C，折过去两个三角形重合，AC 就落在 AB 上。',
            '等腰三角形的判定定理：有两个角相等的三角形，这两个角对的边也相等。',
          ],
        ],
      ],
      notes: '上下拖 A 改变高矮，AB 和 AC 一直相等。',
      slider: ['fold', [0, 180], 10, '拖橙点，右半边翻过去', [0, 90, 180], { format: degrees }],
      draw({ top, fold, step }, { area, h }) {
        const g = sketch(area, fitBox(area, [-3.6, -1.3, 3.6, 5.3], { pad: 44 }));
        const [A, B, C, D]: Point[] = [
          [0, top],
          [-HALF, 0],
          [HALF, 0],
          [0, 0],
        ];
        const turned: Point = [
          HALF * Math.cos(fold * GEO_RAD),
          fold === 180 ? 0 : -LEAN * Math.sin(fold * GEO_RAD),
        ];
        g.fill([A, B, D], 'blue', 0.14);
        g.fill([A, turned, D], 'orange', 0.2);
        g.line(A, B, 'blue');
        g.line(B, D, 'blue');
        if (fold) g.outline([A, C, D], 'guide', { dash: true });
        g.line(A, turned, 'orange');
        g.line(D, turned, 'orange');
        g.line(A, D, step === 1 ? 'green' : 'ink', { dash: step !== 1 });
        g.angle(B, D, A, 56, 'blue');
        g.angle(turned, A, D, fold === 180 ? 72 : 56, 'orange');
        g.dot(B);
        g.dot(turned);
        g.name(B, 'B', 200);
        g.name(turned, 'C', fold > 90 ? 250 : 340);
        g.name(D, 'D', 270);
        g.name(A, 'A', 30);
        h.top.ride(g, (value) => [0, value]);
      },
    },
  ],
});
