import {
  type Area,
  BLUE,
  equals,
  gcd,
  type Maps,
  num,
  nw,
  ORANGE_TEXT,
  type Point,
  page,
  type Side,
  sketch,
  steady,
  tx,
  unitPoint,
} from '../runtime';

/** The base radius of cylinder and cone. */
const BASE = 2;

const cylinder = (h: number) => Math.PI * BASE ** 2 * h;
const surface = (R: number) => 4 * Math.PI * R ** 2;
const ball = (R: number) => (4 / 3) * Math.PI * R ** 3;

/** "32π/3 ≈ 33.5" for 32/3; only the decimal where the fraction says little. */
function timesPi(top: number, bottom: number): string {
  const common = gcd(top, bottom);
  const [a, b] = [top / common, bottom / common];
  const decimal = `≈ ${num((Math.PI * a) / b, 1)}`;
  if (b > 6) return decimal;
  return `= ${a === 1 ? '' : a}π${b > 1 ? `/${b}` : ''} ${decimal}`;
}

/** A horizontal circle seen from slightly above, or the part of it between two directions. */
const ring = ([x, y]: Point, r: number, from = 0, to = 360): Point[] =>
  Array.from({ length: 61 }, (_, i) => {
    const [c, s] = unitPoint(from + ((to - from) * i) / 60);
    return [x + r * c, y + 0.3 * r * s];
  });

const HIDDEN = { width: 3, dash: true };

function origin(x: number, y: number, unit: number): Maps {
  return { X: (u) => x + u * unit, Y: (v) => y - v * unit };
}

function drawCylinderAndCone(area: Area, h: number) {
  const unit = Math.min((area.w - 240) / 9.2, (area.h - 340) / 6.8);
  const L = origin(area.x + 0.28 * area.w, area.y + 0.66 * area.h, unit);
  const g = sketch(area, L);
  tx(area.x + 24, area.y + 42, '等底等高的圆柱与圆锥（r = 2 固定）', 'start', 'name');

  const [foot, top]: Point[] = [
    [0, 0],
    [0, h],
  ];
  g.fill([[-BASE, h], ...ring(foot, BASE, 180, 360), [BASE, h]], 'blue', 1);
  // What the cone holds stands in the cylinder as high as a third.
  const level: Point = [0, h / 3];
  g.fill([[-BASE, h / 3], ...ring(foot, BASE, 180, 360), [BASE, h / 3]], 'orange', 1);
  g.fill(ring(level, BASE), 'white', 0.5);
  g.path(ring(level, BASE), 'orange', { width: 3 });
  g.path(ring(foot, BASE, 0, 180), 'guide', HIDDEN);
  g.path([[-BASE, h], ...ring(foot, BASE, 180, 360), [BASE, h]], 'blue');
  g.fill(ring(top, BASE), 'white', 1);
  g.path(ring(top, BASE), 'blue');
  g.line(foot, top, 'guide', HIDDEN);

  const x = (0.44 * area.w) / unit;
  const [middle, apex]: Point[] = [
    [x, 0],
    [x, h],
  ];
  const outline = [apex, ...ring(middle, BASE, 180, 360), apex];
  g.fill(outline, 'orange', 0.7);
  g.path(ring(middle, BASE, 0, 180), 'guide', HIDDEN);
  g.path(outline, 'blue');
  g.line(middle, apex, 'guide', HIDDEN);

  const below = L.Y(-0.3 * BASE) + 58;
  const V = cylinder(h);
  tx(L.X(0), below, `圆柱 V ≈ ${steady(V, 1)}`, 'middle', 'value', BLUE);
  tx(L.X(x), below, `圆锥 V ≈ ${steady(V / 3, 1)}`, 'middle', 'value', ORANGE_TEXT);
  return g;
}

export default page({
  title: '多面体和旋转体 · 体积与表面积',
  init: { h: 4, R: 2 },
  readings: [
    [
      ['r-h', '高 h', ({ h }) => num(h)],
      ['r-vc', '圆柱 V', ({ h }) => num(cylinder(h), 1)],
      ['r-vk', '圆锥 V', ({ h }) => num(cylinder(h) / 3, 1), 'emphasis'],
    ],
    [
      ['r-r', '半径 R', ({ R }) => num(R)],
      ['r-s', '表面积 S', ({ R }) => num(surface(R), 1)],
      ['r-v', '体积 V', ({ R }) => num(ball(R), 1), 'emphasis'],
    ],
  ],
  handles: {
    高: ['observe', 'h', [2, 6], 0.5],
    R: ['observe', 'R', [1.5, 3.5], 0.25],
  },
  views: [
    {
      label: '柱与锥 · 等底等高 3 : 1',
      steps: [
        ['拖圆柱顶部橙点上下动：改变高 h，两形体一起变', { h: 4 }, filled],
        ['把 h 拖到 6：体积比仍是 3 : 1', { h: 6 }, grown],
      ],
      notes: '底面半径 r = 2 不变。上下拖圆柱顶上的橙点改高 h（2 到 6，一次 0.5），两个形体一起变。',
      draw({ h: height }, { area, h }) {
        const g = drawCylinderAndCone(area, height);
        h.高.ride(g, (value) => [0, value]);
        tx(g.X(BASE) + 14, g.Y(height) + 10, '拖橙点改高 h', 'start', 'name', ORANGE_TEXT);
        g.along([BASE, 0], [BASE, height], `h = ${num(height)}`, 0, 'orange');
      },
    },
    {
      label: '球 · 表面积与体积',
      steps: [
        ['拖橙点沿半径动：改变球的半径 R', { R: 2 }, measured],
        ['把 R 从 2 拖到 2.5：表面积 ×1.56，体积 ×1.95', { R: 2.5 }, compared],
      ],
      notes: '左右拖橙点改半径 R，从 1.5 到 3.5，一次 0.25：表面积和体积跟着变。',
      draw({ R }, { area, h }) {
        const unit = Math.min((area.w - 240) / 7.2, (area.h - 250) / 7);
        const L = origin(area.x + 0.44 * area.w, area.y + 0.44 * area.h, unit);
        const g = sketch(area, L);
        tx(area.x + 24, area.y + 42, 'S = 4πR²，V = 4/3 πR³', 'start', 'name');
        const O: Point = [0, 0];
        g.fill(
          Array.from({ length: 72 }, (_, i) => unitPoint(5 * i).map((value) => R * value) as Point),
          'blue',
          1,
        );
        g.circle(O, R);
        g.path(ring(O, R, 0, 180), 'guide', HIDDEN);
        g.path(ring(O, R, 180, 360), 'blue', { width: 3 });
        g.line(O, [R, 0], 'orange', { width: 8 });
        g.dot(O);
        h.R.ride(g, (value) => [value, 0]);
        g.name(O, 'O', 225);
        g.name([R, 0], `R = ${num(R)}`, 0, 'orange', 34);
        const sizes = `表面积 S ≈ ${steady(surface(R), 1)}，体积 V ≈ ${steady(ball(R), 1)}`;
        tx(L.X(0), L.Y(-R) + 62, sizes, 'middle', 'value');
      },
    },
  ],
});

const volumes = (h: number) => `h = ${num(h)}：V柱 ${timesPi(4 * h, 1)}，V锥 ${timesPi(4 * h, 3)}`;
const sizes = (R: number) => `R = ${num(R)}：S ${timesPi((4 * R) ** 2, 4)}，V ${timesPi((4 * R) ** 3, 48)}`;

function filled({ h }: { h: number }): Side {
  return [
    volumes(h),
    `底面积都是 πr² = 4π，圆柱的体积就是 4π × ${num(h)}。圆锥是它的三分之一：装满水的圆锥，倒三次正好灌满圆柱。`,
    `柱体 V = Sh，锥体 V = 1/3 Sh。等底等高时，${nw('V柱 : V锥 = 3 : 1')}。`,
  ];
}

function grown({ h }: { h: number }): Side {
  return [
    volumes(h),
    `底面不变，高是 4 的 ${num(h / 4, 3)} 倍，两个体积也都是原来的 ${num(h / 4, 3)} 倍，一除还是 3。`,
    '柱体 V = Sh，锥体 V = 1/3 Sh，台体 V = 1/3 h(S + √(SS′) + S′)。等底等高，柱比锥是 3 : 1。',
  ];
}

function measured({ R }: { R: number }): Side {
  return [
    sizes(R),
    `球的表面积等于 4 个大圆：4 × π × ${num(R)}²。体积是 4/3 × π × ${num(R)}³。`,
    `S = 4πR²，V = 4/3 πR³。底面半径 R、高 2R 的圆柱、圆锥和球，体积比是 ${nw('3 : 1 : 2')}。`,
  ];
}

function compared({ R }: { R: number }): Side {
  const times = R / 2;
  const power = (n: 2 | 3, size: (R: number) => number) =>
    `${num(times, 3)}${n === 2 ? '²' : '³'} ${equals(times ** n, 4)} 倍（${num(size(2), 1)} → ${num(size(R), 1)}）`;
  const faster = times > 1 ? '体积长得更快。' : '体积缩得更快。';
  return [
    sizes(R),
    times === 1
      ? 'R 还是 2。往右拖，表面积和体积都变大，体积长得更快。'
      : `R 是 2 的 ${num(times, 3)} 倍，表面积就是原来的 ${power(2, surface)}，体积是 ${power(3, ball)}：${faster}`,
    'S 和 R² 成正比，V 和 R³ 成正比：S = 4πR²，V = 4/3 πR³。',
  ];
}
