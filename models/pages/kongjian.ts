import {
  axes3,
  bracketed,
  clamp,
  equals,
  GEO_RAD,
  geoAt,
  geoDir,
  markAngle,
  num,
  type Point3,
  page,
  type Side,
  space,
  unitPoint,
} from '../runtime';

const A: Point3 = [2, 1, 0];
const DIRECTION_OF_A = Math.atan2(1, 2) / GEO_RAD;

const vectorB = (degrees: number): Point3 => {
  const [c, s] = unitPoint(degrees);
  return [2 * c, 2 * s, 0];
};
const product = (degrees: number) => {
  const [x, y] = vectorB(degrees);
  return A[0] * x + A[1] * y;
};
const between = (degrees: number) =>
  Math.acos(Math.max(-1, Math.min(1, product(degrees) / (2 * Math.sqrt(5))))) / GEO_RAD;

/** The angle between OP and the plane, OQ being 2. */
const steepness = (h: number) => Math.atan2(h, 2) / GEO_RAD;

export default page({
  title: '空间向量与立体几何 · 数量积与线面角',
  init: { deg: 90, h: 2 },
  readings: [
    [
      ['r-th', 'θ', ({ deg }) => `${deg}°`],
      ['r-dot', 'a·b', ({ deg }) => num(product(deg)), 'emphasis'],
      ['r-phi', '夹角 φ', ({ deg }) => `${num(between(deg), 1)}°`],
    ],
    [
      ['r-h', '高 h', ({ h }) => num(h)],
      ['r-oq', 'OQ', () => 2],
      ['r-ang', '线面角 θ', ({ h }) => `${num(steepness(h), 1)}°`, 'emphasis'],
    ],
  ],
  views: [
    {
      label: '数量积',
      dragged: ['', '夹角 φ 超过 90°，a·b 就是负数'],
      steps: [
        ['拖橙点转动 b：看 a·b 和夹角 φ 一起变', { deg: 90 }, multiplied],
        ['θ = 180°：b 指向 x 轴负方向，a·b = −4', { deg: 180 }, multiplied],
      ],
      notes: '拖下面的橙点，b 在 xOy 平面里转；θ 从 x 轴正方向量起，a 和 b 的夹角是 φ。',
      slider: [
        'deg',
        [0, 360],
        5,
        '拖橙点转动 b（θ 从 x 轴量起）',
        [0, 90, 180, 270, 360],
        { format: (value) => `${value}°` },
      ],
      draw({ deg }, { area, point }) {
        const { g, P } = space(area, '空间向量：a = (2, 1, 0)，b 长 2，在 xOy 平面内转动', [
          [-2, -2, 0],
          [2, 2, 0],
          [3.2, 0, 0],
          [0, 0, 1.6],
        ]);
        const O = P(0, 0, 0);
        const round = (r: number, from: number, turn: number, count: number) =>
          Array.from({ length: count + 1 }, (_, i) => {
            const [c, s] = unitPoint(from + (turn * i) / count);
            return P(r * c, r * s, 0);
          });
        // The floor, where b turns, in squares: so it lies flat.
        const floor = [P(-2, -2, 0), P(2, -2, 0), P(2, 2, 0), P(-2, 2, 0)];
        g.fill(floor, 'blue', 0.45);
        for (let i = -2; i <= 2; i++) {
          g.line(P(i, -2, 0), P(i, 2, 0), 'grey', { width: 2 });
          g.line(P(-2, i, 0), P(2, i, 0), 'grey', { width: 2 });
        }
        g.path(round(2, 0, 360, 72), 'guide', { width: 3, dash: true });
        // Where b and its name don't come.
        g.name(floor[1], '平面 xOy', 255, 'blue');
        axes3(g, P, [3.2, 3.5, 1.6]);
        // The shorter way from a to b.
        let turn = deg - DIRECTION_OF_A;
        if (turn > 180) turn -= 360;
        const arc = round(0.7, DIRECTION_OF_A, turn, 24);
        g.fill([O, ...arc], 'green', 1);
        g.path(arc, 'green', { width: 6 });
        const [a, b] = [P(...A), P(...vectorB(deg))];
        // a·b is the length of a times what b measures along a.
        const share = product(deg) / 5;
        const foot = P(share * A[0], share * A[1], 0);
        if (share < 0) g.line(O, foot, 'guide', { width: 3, dash: true });
        g.arrow(O, a, 'blue', { width: 8 });
        g.arrow(O, b, 'orange', { width: 8 });
        g.line(b, foot, 'guide', { width: 4, dash: true });
        g.line(O, foot, 'purple', { width: 20 });
        // The handle leads the arrow and leaves its tip visible.
        const leading = (degrees: number) => {
          const [x, y, z] = vectorB(degrees);
          return P(1.25 * x, 1.25 * y, z);
        };
        point.ride(g, leading);
        g.name(a, 'a', 45, 'blue');
        g.name(leading(deg), 'b', geoDir(O, b) + 60, 'orange', 30);
        // Across the arc, which lies flat; close to a, where it stands still while b turns on.
        const [beside] = round(0.7, DIRECTION_OF_A + clamp(turn / 2, -32, 32), 0, 1);
        const [right, down] = [beside[0] - O[0], beside[1] - O[1]];
        g.pin(geoAt(beside, 26, geoDir([0, 0], [right, 8 * down])), 'φ', [0, 0], 'green');
        // Below O, from where it always starts, the name stands still and inside the circle.
        if (Math.abs(share) > 0.1) g.name(O, 'b 的投影', 240, 'purple');
      },
    },
    {
      label: '线面角',
      steps: [
        ['拖橙点改高度 h：看线面角 θ 的变化', { h: 2 }, inclined],
        ['把 h 抬到 4：θ 接近 63.4°', { h: 4 }, inclined],
      ],
      notes: '拖下面的橙点改 P 的高度 h；线 OP 与平面 α 所成的角 θ 满足 tan θ = h ÷ OQ。',
      slider: ['h', [0.5, 4], 0.25, '拖橙点改高度 h', [0.5, 1, 2, 3, 4]],
      draw({ h }, { area }) {
        const { g, P } = space(area, '线 OP 与平面 α 所成的角：∠POQ', [
          [-1, -1, 0],
          [3, 2, 0],
          [2, 0, 4],
        ]);
        const plane = [P(-1, -1, 0), P(3, -1, 0), P(3, 2, 0), P(-1, 2, 0)];
        g.fill(plane, 'blue', 0.6);
        g.outline(plane, 'blue', { width: 3 });
        const [O, Q, top] = [P(0, 0, 0), P(2, 0, 0), P(2, 0, h)];
        g.path([P(1.75, 0, 0), P(1.75, 0, 0.25), P(2, 0, 0.25)], 'guide', { width: 4 });
        g.line(Q, top, 'ink', { width: 4, dash: true });
        g.line(O, Q, 'orange', { width: 7 });
        g.line(O, top, 'green', { width: 9 });
        const r = P(0.9, 0, 0)[0] - O[0];
        markAngle(g, O, Q, top, r, 'orange');
        g.dot(O);
        g.dot(Q, 'orange', { r: 11 });
        g.dot(top, 'green', { r: 14 });
        g.along(Q, top, `h = ${num(h)}`, 0);
        g.name(top, 'P', 90, 'green');
        g.name(O, 'O', 225);
        g.name(Q, 'Q', 315, 'orange');
        g.pin(O, 'θ', [r + 12, -22], 'orange');
        g.along(plane[1], plane[2], '平面 α', 0, 'blue');
      },
    },
  ],
});

function multiplied({ deg }: { deg: number }): Side {
  const [x, y] = vectorB(deg);
  const [dot, phi] = [product(deg), num(between(deg), 1)];
  const exact = [x, y].every((value) => equals(value)[0] === '=');
  return [
    `a·b ${equals(dot)}，两向量夹角约 ${phi}°`,
    `b ${exact ? '=' : '≈'} (${num(x)}, ${num(y)}, 0)。对应坐标相乘：2 × ${bracketed(x)}、1 × ${bracketed(y)}、0 × 0，相加，a·b ${equals(dot)}。用长度和夹角算也一样：√5 × 2 × cos ${phi}°。`,
    'a·b = x₁x₂ + y₁y₂ + z₁z₂ = |a||b|cos φ。两个非零向量，a·b = 0 就是互相垂直。',
  ];
}

function inclined({ h }: { h: number }): Side {
  return [
    `高度 h = ${num(h)}：线面角 θ ${equals(steepness(h), 1)}°`,
    `OQ 是 OP 在 α 上的射影。直角三角形里，OQ = 2，PQ = ${num(h)}，OP = √(4 + ${num(h * h, 4)}) ${equals(Math.hypot(2, h))}，tan θ = ${num(h)} ÷ 2 ${equals(h / 2)}。`,
    '从斜线上一点作平面的垂线，连垂足和斜足得射影。斜线和射影夹的锐角，就是线面角：tan θ = 高 ÷ 射影的长。',
  ];
}
