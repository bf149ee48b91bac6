import {
  BLUE,
  BLUE_PALE,
  type Bounds,
  type Color,
  drawGrid,
  equals,
  type FigureLayout,
  fit,
  fmt,
  GUIDE,
  geoDir,
  geoMix,
  geoRight,
  INK,
  ORANGE,
  ORANGE_PALE,
  ORANGE_TEXT,
  type Point,
  PURPLE,
  PURPLE_PALE,
  page,
  poly,
  type Side,
  type Sketch,
  scene,
  sketch,
  snapTo,
  svg,
  toStage,
} from '../runtime';

const tenth = (value: number, lo: number, hi: number) => snapTo(value, 0.1, lo, hi);

/** With one decimal, as the readings: "= 12.0", "≈ 13.5". */
const about = (value: number) => `${equals(value, 1)[0]} ${fmt(value, 1)}`;

/** The sum of two squares as it is: beside c² with two decimals, a rounded one would look different. */
const exact = (sum: number) => fmt(sum, equals(sum, 1)[0] === '=' ? 1 : 2);

/** Squared paper, with room for a label to its left. */
const paper = (box: Bounds, room = 0) => {
  const [left, ...rest] = box;
  const L = fit(svg, [left - room, ...rest], { pad: 56, area: { w: 0.6 } });
  drawGrid(L, box);
  return { L, s: sketch(L.area) };
};

/** A filled shape whose sides the names keep clear of. */
function shape(s: Sketch, L: FigureLayout, points: Point[], fill: string, color: Color): void {
  poly(L, points, fill);
  s.outline(points.map(toStage(L)), color);
}

export default page({
  title: '面积 · 勾股定理',
  init: { t: 1.2, h: 3, a: 4, a3: 3, b3: 4 },
  readings: {
    'rd-para': [
      ['r-s', '平行四边形 S', ({ h: high, a }) => fmt(a * high, 1), 'emphasis', 'blue'],
      ['r-a', '底 a', ({ a }) => fmt(a, 1)],
      ['r-h', '高 h', ({ h: high }) => fmt(high, 1)],
    ],
    'rd-pyth': [
      ['r-sum', 'a² + b²', ({ a3: a, b3: b }) => exact(a * a + b * b), 'emphasis'],
      ['r-c2', 'c²', ({ a3: a, b3: b }) => fmt(a * a + b * b, 2), 'purple'],
      ['r-c', 'c', ({ a3: a, b3: b }) => fmt(Math.sqrt(a * a + b * b), 2), 'purple'],
    ],
  },
  handles: {
    上边: ['observe', (x) => ({ t: tenth(x, -2, 2) }), { axis: 'x' }],
    高: ['observe', (_, y) => ({ h: tenth(y, 1.5, 4.5) }), { axis: 'y' }],
    底: ['observe', (x) => ({ a: tenth(x, 2, 5) }), { axis: 'x' }],
    a: ['observe', (x) => ({ a3: tenth(x, 2, 4) })],
    b: ['observe', (_, y) => ({ b3: tenth(y, 2, 4) })],
  },
  views: [
    {
      label: '平行四边形',
      steps: [
        ['拖上边左顶点左右平移', { t: 1.2, h: 3, a: 4 }, triangle],
        ['拖右上顶点上下：改高', { h: 4.2 }, triangle],
        ['看橙色那块三角形', { t: 0.6, h: 3.6 }, triangle],
      ],
      notes: '示意图形，一格代表 1 个单位；三个橙点可拖。',
      draw({ t, h: high, a, step }, { h }) {
        const { L, s } = paper([-2.8, -1.4, 7.3, 5.2]);
        const at = (x: number, y: number): Point => [L.X(x), L.Y(y)];
        const corners: Point[] = [
          [0, 0],
          [a, 0],
          [a + t, high],
          [t, high],
        ];
        shape(s, L, corners, BLUE_PALE, BLUE);
        const triangle = step === 2;
        if (triangle) shape(s, L, [corners[0], corners[1], corners[3]], ORANGE_PALE, ORANGE);
        s.line(at(t, high), at(t, 0), GUIDE, { width: 4, dash: true });
        // Between the height and a steep side there is no room: beyond the side, it would name that.
        s.name(at(t, high / 2), 'h', t > 0 && t < 1.1 ? 0 : 180);
        s.name(at(a / 2, 0), 'a', 270);
        if (triangle) {
          // A narrow or flat one has no room for it: below its base it holds still whatever is dragged.
          s.center([at(a / 2, -1)], 'S = ah/2', ORANGE_TEXT);
        }
        // What the triangle leaves free shows the whole.
        else {
          const places = [0.5, 0.25, 0.75, 0.2, 0.8].flatMap((share) =>
            [0.3, 0, -0.4, 0.6].map((aside) => at(a / 2 + t * share + aside, high * share)),
          );
          // A narrow one has it at its right.
          s.center([...places, at(a + t / 2 + 1.7, high / 2)], `S ${about(a * high)}`, BLUE);
        }
        h.上边.at(L, t, high);
        h.高.at(L, a + t, high);
        h.底.at(L, a, 0);
      },
    },
    {
      label: '勾股定理',
      steps: [
        ['拖两条直角边的端点', { a3: 3, b3: 4 }, pythagoras],
        ['直角边换成 2 与 3 试试', { a3: 2, b3: 3 }, pythagoras],
      ],
      notes: '示意图形，一格代表 1 个单位；拖两条直角边的端点即可改变 a、b。',
      draw({ a3: a, b3: b }, { h }) {
        const { L, s } = paper([-5, -5, 8.7, 8.7], 1.4);
        const at = toStage(L);
        const [O, A, B]: Point[] = [
          [0, 0],
          [a, 0],
          [0, b],
        ];
        // The hypotenuse turned by a right angle, away from O.
        const [Q1, Q2]: Point[] = [
          [b, b + a],
          [a + b, a],
        ];
        shape(s, L, [O, A, [a, -a], [0, -a]], BLUE_PALE, BLUE);
        shape(s, L, [O, B, [-b, b], [-b, 0]], ORANGE_PALE, ORANGE);
        shape(s, L, [A, B, Q1, Q2], PURPLE_PALE, PURPLE);
        shape(s, L, [O, A, B], 'none', INK);
        geoRight(scene, at(O), [1, 0], [0, -1], 0.32 * L.unit, 'bd-ink bd-thin', s.S);
        h.a.at(L, ...A);
        h.b.at(L, ...B);

        const sum = a * a + b * b;
        const c = Math.sqrt(sum);
        s.center([at([a / 2, -a / 2])], 'a²');
        s.center([at([-b / 2, b / 2])], 'b²');
        s.center([at(geoMix(A, Q1, 0.5))], 'c²');
        s.name(at([a / 2, -a]), `a = ${fmt(a, 1)}`, 270);
        s.name(at([-b, b / 2]), `b = ${fmt(b, 1)}`, 180);
        s.name(at(geoMix(Q1, Q2, 0.5)), `c ${equals(c)[0]} ${fmt(c, 2)}`, geoDir(at(A), at(Q2)));
      },
    },
  ],
});

function triangle({ h: high, a, step }: { h: number; a: number; step: number }): Side {
  const S = a * high;
  const product = `S = ${fmt(a, 1)} × ${fmt(high, 1)} ${about(S)}`;
  const sides: Side[] = [
    [product, '上边左右平移时，底和高都不变，面积也不变（等积变形）'],
    [product, '底不动时，高变了面积才变；底×高就是平行四边形的面积'],
    [`三角形 S = ah ÷ 2 ${about(S / 2)}`, '同底同高的三角形，面积是平行四边形的一半（图中橙色那块）'],
  ];
  return sides[step];
}

function pythagoras({ a3: a, b3: b, step }: { a3: number; b3: number; step: number }): Side {
  const sum = a * a + b * b;
  const c = Math.sqrt(sum);
  const sides: Side[] = [
    [
      `a² + b² = ${exact(sum)}，c² = ${fmt(sum, 2)}`,
      '两个小正方形（蓝 + 橙）的面积之和，正好等于斜边上那块（紫）',
    ],
    [
      'a² + b² = c²',
      // A rounded c gives the sum only nearly.
      `三大块面积拼得严丝合缝：${fmt(a, 1)}² + ${fmt(b, 1)}² ${equals(c)[0]} ${fmt(c, 2)}²`,
    ],
  ];
  return sides[step];
}
