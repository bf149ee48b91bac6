import { equals, markAngle, nameAngle, num, type Point, page, paper, type Side, unitPoint } from '../runtime';

const inDegrees = { format: (value: number) => `${value}°` };

/** b, a + b and what belongs to them, for a = (3, 0) and |b| = 2. */
function vectors(degrees: number) {
  const [c, s] = unitPoint(degrees);
  const sum: Point = [3 + 2 * c, 2 * s];
  return { b: [2 * c, 2 * s] as Point, sum, dot: 6 * c, length: Math.hypot(...sum) };
}

/** The third side's square, from the sides 3 and 4 and the angle between them. */
const square = (degrees: number) => 25 - 24 * unitPoint(degrees)[0];

export default page({
  title: '平面向量及其应用 · 向量运算与余弦定理',
  init: { deg: 60 },
  readings: [
    [
      ['r-th', 'θ', ({ deg }) => `${deg}°`],
      ['r-dot', 'a·b', ({ deg }) => num(vectors(deg).dot), 'emphasis'],
      ['r-len', '|a + b|', ({ deg }) => num(vectors(deg).length)],
    ],
    [
      ['r-th2', '∠C', ({ deg }) => `${deg}°`],
      ['r-c', 'c', ({ deg }) => num(Math.sqrt(square(deg))), 'emphasis'],
      ['r-c2', 'c²', ({ deg }) => num(square(deg))],
    ],
  ],
  views: [
    {
      label: '数量积',
      steps: [
        ['拖橙点改 θ：a·b = 6 cos θ', { deg: 60 }, multiplied],
        ['转到 90°：两向量垂直，a·b = 0', { deg: 90 }, multiplied],
      ],
      notes: '拖下面的橙点改 b 的方向角 θ；a 长 3，b 长 2，都不变。看 a·b 和 a + b 怎么变。',
      slider: ['deg', [0, 360], 5, '拖橙点改 b 的方向角 θ', [0, 90, 180, 270, 360], inDegrees],
      draw({ deg }, { area, point }) {
        const title = 'a = (3, 0)，b 的长为 2，方向角 θ';
        const g = paper(area, [-2.6, 5], [-3.7, 2.6], { step: 1, equal: true, title });
        const { b, sum, dot } = vectors(deg);
        const [O, a]: Point[] = [
          [0, 0],
          [3, 0],
        ];
        // a·b is an area, b's part along a times the length of a: the squares of the grid count it. It is negative on the left.
        const foot: Point = [b[0], 0];
        const corners: Point[] = [O, foot, [b[0], -3], [0, -3]];
        g.fill(corners, 'purple', 0.8);
        if (foot[0]) g.outline(corners, 'purple', { width: 4 });
        g.arrow(O, sum, 'green', { width: 4 });
        g.arrow(a, sum, 'guide', { width: 3, dash: true });
        g.arrow(O, a, 'blue', { width: 8 });
        // What b casts on a has its colour; the rectangle has that of a·b.
        g.line(O, foot, 'orange', { width: 14 });
        g.line(b, foot, 'guide', { width: 3, dash: true });
        g.arrow(O, b, 'orange', { width: 6 });
        g.dot(O);
        // The handle leads the arrow and leaves its tip visible.
        point.ride(g, (degrees) => {
          const [x, y] = unitPoint(degrees);
          return [2.4 * x, 2.4 * y];
        });
        g.line(O, [0, -3], 'blue', { width: 8 });
        // Both where nothing passes while b turns.
        g.name([0, -3], 'a 的长 3', 270, 'blue');
        g.name([2.25, -3.25], `a·b ${equals(dot)}`, 0, 'purple', 0);
        g.name([2.5, 0], 'a', 270, 'blue');
        if (Math.abs(foot[0]) > 0.95) g.along(O, foot, '投影', deg > 180 ? 90 : 270, 'orange');
        // Beside the middle of b, away from a + b.
        const [x, y] = unitPoint(deg < 90 ? deg + 90 : deg - 90);
        g.pin([b[0] / 2 + 0.32 * x, b[1] / 2 + 0.32 * y], 'b', [0, 0], 'orange');
        g.name(sum, 'a + b', deg > 180 ? 300 : 60, 'green');
      },
    },
    {
      label: '余弦定理',
      about: ['正弦定理'],
      steps: [
        ['拖橙点改 ∠C：用余弦定理算 c', { deg: 90 }, solved],
        ['转到 60°：c² = 25 − 12 = 13，c ≈ 3.61', { deg: 60 }, solved],
      ],
      notes: '拖下面的橙点改夹角 C；两边 a = 3、b = 4 不变，用余弦定理算第三边 c = AB。',
      slider: ['deg', [30, 150], 1, '拖橙点改夹角 C', [30, 60, 90, 120, 150], inDegrees],
      draw({ deg }, { area }) {
        const g = paper(area, [-3, 4], [0, 3], { step: 1, equal: true });
        const [c, s] = unitPoint(deg);
        const [C, A, B]: Point[] = [
          [0, 0],
          [4, 0],
          [3 * c, 3 * s],
        ];
        g.fill([C, A, B], 'blue', 0.5);
        g.line(C, A, 'orange', { width: 7 });
        g.line(C, B, 'blue', { width: 7 });
        g.line(A, B, 'green', { width: 9 });
        markAngle(g, C, A, B, 48, 'ink');
        for (const corner of [C, A, B]) g.dot(corner);
        nameAngle(g, C, A, B, 48, `${deg}°`);
        g.along(A, B, `c ${equals(Math.sqrt(square(deg)))}`, 45, 'green');
        g.along(C, B, 'a = 3', 180, 'blue');
        g.along(C, A, 'b = 4', 90, 'orange');
        g.name(C, 'C', 225);
        g.name(A, 'A', 45);
        g.name(B, 'B', 90);
      },
    },
  ],
});

function multiplied({ deg }: { deg: number }): Side {
  const { dot, length } = vectors(deg);
  const right = deg === 90 || deg === 270;
  return [
    `θ = ${deg}°：a·b ${equals(dot)}，|a + b| ${equals(length)}`,
    `a·b = |a||b|cos θ = 3 × 2 × cos ${deg}° ${equals(dot)}${right ? '，这时 a ⊥ b' : '；转到 90° 时是 0，两向量垂直'}。${deg % 180 ? 'a + b 是以 a、b 为邻边的平行四边形的对角线。' : 'a、b 现在在一条直线上，首尾相接就是 a + b。'}`,
    'a·b = |a||b|cos θ = x₁x₂ + y₁y₂。a、b 都不是零向量时，a·b = 0 就是 a ⊥ b。',
  ];
}

function solved({ deg }: { deg: number }): Side {
  const c2 = square(deg);
  return [
    `∠C = ${deg}°：第三边 c = AB ${equals(Math.sqrt(c2))}`,
    `a、b 不变，∠C 越大，对着它的 c 越长。c² = 9 + 16 − 24 cos ${deg}° ${equals(c2)}，c ${equals(Math.sqrt(c2))}。`,
    '余弦定理：c² = a² + b² − 2ab cos C。C = 90° 时就是勾股定理 c² = a² + b²。',
  ];
}
