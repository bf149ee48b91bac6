import {
  bracketed,
  equals,
  GEO_RAD,
  geoMod,
  num,
  type Point,
  page,
  paper,
  type Side,
  type Sketch,
  unitPoint,
} from '../runtime';

const O: Point = [0, 0];
const P: Point = [2, 1];
/** The triangle that moves: P and two more corners. */
const CORNERS: Point[] = [P, [1, 2.5], [0.5, 0.5]];

/** A point, turned about the origin. */
function turned(degrees: number, [x, y] = P): Point {
  const [c, s] = unitPoint(degrees);
  return [x * c - y * s, x * s + y * c];
}

/** The triangle as it was, and where it is now. */
function triangles(g: Sketch, image: Point[]): void {
  g.fill(CORNERS, 'blue');
  g.fill(image, 'orange');
  g.outline(CORNERS, 'blue', { width: 6 });
  g.outline(image, 'orange', { width: 6 });
}
const pair = ([x, y]: Point) => `(${num(x)}, ${num(y)})`;

export default page({
  title: '坐标变换 · 平移与旋转',
  init: { h: 2, deg: 60 },
  readings: [
    [
      ['r-h', '平移 h', ({ h }) => num(h)],
      ['r-xp', 'x′', ({ h }) => num(P[0] + h), 'emphasis', 'orange'],
      ['r-yp', 'y′', () => P[1], 'orange'],
    ],
    [
      ['r-th', 'θ', ({ deg }) => `${deg}°`],
      ['r-xp2', 'x′', ({ deg }) => num(turned(deg)[0]), 'orange'],
      ['r-yp2', 'y′', ({ deg }) => num(turned(deg)[1]), 'orange'],
    ],
  ],
  views: [
    {
      label: '平移',
      steps: [
        ['拖橙点改 h：横坐标加上 h，纵坐标不变', { h: 2 }, shifted],
        ['把 h 拖到 −3：点移到 y 轴左侧', { h: -3 }, shifted],
      ],
      notes: '拖下面的橙点改平移量 h：P(2, 1) 移到 P′(2 + h, 1)，纵坐标不变。',
      slider: ['h', [-3, 3], 0.5, '拖橙点改平移量 h', [-3, -2, -1, 0, 1, 2, 3]],
      draw({ h }, { area, point }) {
        const title = `平移：x′ = x + h，y′ = y（这里 h = ${num(h)}）`;
        const g = paper(area, [-4, 5], [-2, 3], { step: 1, equal: true, title });
        const image = CORNERS.map(([x, y]): Point => [x + h, y]);
        const [moved] = image;
        triangles(g, image);
        // Every corner goes the same way.
        if (h) for (const [i, corner] of CORNERS.entries()) g.arrow(corner, image[i], 'ink', { width: 4 });
        g.dot(P, 'blue', { r: 13 });
        point.ride(g, (step) => [P[0] + step, P[1]]);
        // One below and one above: they pass each other.
        g.pin([P[0], 0.22], 'P(2, 1)', [0, 0], 'blue');
        g.name(moved, `P′${pair(moved)}`, 75, 'orange');
      },
    },
    {
      label: '旋转',
      about: ['转轴'],
      steps: [
        ['拖橙点旋转 θ：|OP| 始终等于 √5', { deg: 90 }, rotated],
        ['转到 180°：P′ 与 P 关于原点对称', { deg: 180 }, rotated],
      ],
      notes: '拖下面的橙点，让 P(2, 1) 绕原点逆时针转 θ：坐标变了，OP 的长不变。',
      slider: [
        'deg',
        [0, 360],
        5,
        '拖橙点让 P 绕原点旋转 θ',
        [0, 90, 180, 270, 360],
        { format: (value) => `${value}°` },
      ],
      draw({ deg }, { area, point }) {
        const title = `绕原点旋转 θ = ${deg}°`;
        const g = paper(area, [-4, 4], [-3, 3], { step: 1, equal: true, title });
        const image = CORNERS.map((corner) => turned(deg, corner));
        const [moved] = image;
        triangles(g, image);
        const count = Math.max(2, Math.round(deg / 4));
        g.path(
          Array.from({ length: count + 1 }, (_, i) => turned((deg * i) / count)),
          'orange',
          { width: 4, dash: true },
        );
        g.line(O, P, 'blue', { width: 4 });
        g.line(O, moved, 'orange', { width: 4 });
        g.dot(O);
        g.dot(P, 'blue', { r: 13 });
        point.ride(g, (angle) => turned(angle));
        const outwards = geoMod(Math.atan2(P[1], P[0]) / GEO_RAD + deg);
        // Passing P, it goes over that name or under it.
        const height = moved[1] + 0.35 * unitPoint(outwards)[1];
        const aside = deg < 45 ? Math.max(0, 1.5 - height) : deg > 315 ? Math.min(0, 0.5 - height) : 0;
        g.name([moved[0], moved[1] + aside], `P′${pair(moved)}`, outwards, 'orange', 20);
        g.name(P, 'P(2, 1)', 0, 'blue', 18);
      },
    },
  ],
});

function shifted({ h }: { h: number }): Side {
  const x = num(P[0] + h);
  return [
    `P(2, 1) 平移 h = ${num(h)} 后得 P′(${x}, 1)`,
    `平移只改位置，不改图形的形状和大小。P 左右移，纵坐标还是 1，横坐标加 h，成了 ${x}。`,
    '平移公式：坐标轴不动，图形上每个点都移动同一个向量 (h, k)，x′ = x + h，y′ = y + k。要是点不动，把原点移到 (h, k)，就用减：x′ = x − h，y′ = y − k。',
  ];
}

function rotated({ deg }: { deg: number }): Side {
  const moved = turned(deg);
  const exact = moved.every((value) => equals(value).startsWith('='));
  return [
    `P(2, 1) 绕原点旋转 ${deg}° 得 P′${pair(moved)}`,
    `点转到哪里，离原点都一样远。|OP| = √5 ≈ 2.24，|OP′| = √(${exact ? moved.map((value) => `${bracketed(value)}²`).join(' + ') : 'x′² + y′²'}) ≈ ${num(Math.hypot(...moved))}。`,
    '坐标轴不动，点绕原点逆时针转 θ：x′ = x cos θ − y sin θ，y′ = x sin θ + y cos θ。要是点不动，坐标轴转 θ，两个 sin θ 前面的正负号就对调。',
  ];
}
