import { axes3, clamp, equals, GEO_RAD, geoMix, num, page, type Side, space, unitPoint } from '../runtime';

const lengthOf = (h: number) => Math.hypot(2, 1.5, h);
const place = (h: number) => `(2, 1.5, ${num(h)})`;
const magnitude = (degrees: number) => 6 * Math.sin(degrees * GEO_RAD);

export default page({
  title: '向量代数 · 空间坐标与向量积',
  init: { h: 2, deg: 90 },
  readings: [
    [
      ['r-p', 'P', ({ h }) => place(h)],
      ['r-len', '|OP|', ({ h }) => num(lengthOf(h)), 'emphasis'],
    ],
    [
      ['r-th', 'θ', ({ deg }) => `${deg}°`],
      ['r-mag', '|a × b|', ({ deg }) => num(magnitude(deg)), 'emphasis'],
      ['r-dir', '方向', () => '垂直平面'],
    ],
  ],
  views: [
    {
      label: '空间坐标',
      steps: [
        ['拖橙点改 z：看空间向量的模怎么变', { h: 2 }, measured],
        ['把 z 抬到 4：|OP| = √22.25 ≈ 4.72', { h: 4 }, measured],
      ],
      notes: '拖下面的橙点改 P 的竖坐标 z：看坐标和 |OP| = √(x² + y² + z²) 怎么变。',
      slider: ['h', [1, 4], 0.25, '拖橙点改竖坐标 z', [1, 2, 3, 4]],
      draw({ h }, { area, point }) {
        const { g, P } = space(area, `长方体对角线 OP 就是向量 ${place(h)}`, [
          [0, 0, 0],
          [3.4, 0, 0],
          [2, 1.5, 4],
        ]);
        axes3(g, P, [3.4, 2.4, 4.4]);
        const floor = [P(0, 0, 0), P(2, 0, 0), P(2, 1.5, 0), P(0, 1.5, 0)];
        const top = [P(0, 0, h), P(2, 0, h), P(2, 1.5, h), P(0, 1.5, h)];
        const edge = { width: 3, dash: true };
        g.fill(floor, 'blue', 0.5);
        g.outline(floor, 'guide', edge);
        g.outline(top, 'guide', edge);
        for (const i of [0, 1, 3]) g.line(floor[i], top[i], 'guide', edge);
        // From O to P along the three axes.
        g.line(floor[0], floor[1], 'blue', { width: 6 });
        g.line(floor[1], floor[2], 'blue', { width: 6 });
        g.line(floor[2], top[2], 'green', { width: 7 });
        g.line(floor[0], top[2], 'orange', { width: 9 });
        g.dot(floor[0]);
        point.ride(g, (z) => P(2, 1.5, z));
        g.name(top[2], `P${place(h)}`, 75, 'orange');
        g.name(geoMix(floor[2], top[2], 0.5), `z = ${num(h)}`, 0, 'green');
        g.along(floor[0], floor[1], '2', 270, 'blue');
        g.along(floor[1], floor[2], '1.5', 315, 'blue');
        g.name(floor[0], 'O', 180);
      },
    },
    {
      label: '向量积',
      about: ['叉积', '外积'],
      steps: [
        ['拖橙点改夹角 θ：|a×b| = 6 sin θ', { deg: 90 }, crossed],
        ['把 θ 减到 30°：|a×b| = 3', { deg: 30 }, crossed],
      ],
      notes: '拖下面的橙点改 a、b 的夹角 θ：|a×b| = |a||b|sin θ，方向垂直于 a、b 所在的平面。',
      slider: [
        'deg',
        [20, 160],
        5,
        '拖橙点改夹角 θ',
        [30, 60, 90, 120, 150],
        { format: (value) => `${value}°` },
      ],
      draw({ deg }, { area }) {
        // Wide enough for the parallelogram at every angle.
        const { g, P } = space(area, '向量积 a × b：a 长 3，b 长 2，夹角 θ', [
          [-2.1, -1.7, 0],
          [5, 3, 0],
          [0, 0, 6],
        ]);
        const plane = [P(-2.1, -1.7, 0), P(5, -1.7, 0), P(5, 3, 0), P(-2.1, 3, 0)];
        g.fill(plane, 'blue', 0.5);
        g.outline(plane, 'blue', { width: 3 });
        const [c, s] = unitPoint(deg);
        const [O, a, b, far] = [P(0, 0, 0), P(3, 0, 0), P(2 * c, 2 * s, 0), P(3 + 2 * c, 2 * s, 0)];
        g.fill([O, a, far, b], 'green', 1);
        g.line(a, far, 'guide', { width: 3, dash: true });
        g.line(b, far, 'guide', { width: 3, dash: true });
        const arc = Array.from({ length: 25 }, (_, i) => {
          const [x, y] = unitPoint((deg * i) / 24);
          return P(0.6 * x, 0.6 * y, 0);
        });
        g.path(arc, 'ink', { width: 4 });
        const up = P(0, 0, 6 * s);
        g.arrow(O, up, 'green', { width: 12 });
        g.arrow(O, a, 'orange', { width: 8 });
        // At 120° it lies before a × b.
        g.arrow(O, b, 'blue', { width: 7 });
        g.dot(O);
        g.name(a, 'a', 315, 'orange');
        g.name(b, 'b', 90, 'blue');
        g.name(up, 'a × b', 45, 'green');
        // Farther out in a narrow angle, and beside it where it has no room.
        const [x, y] = unitPoint(deg / 2);
        const out = clamp(0.45 / y, 1.1, 1.8);
        const place = P(out * x, out * y, 0);
        if (deg < 75) g.name(place, 'θ', 90);
        else g.pin(place, 'θ', [0, 0]);
      },
    },
  ],
});

function measured({ h }: { h: number }): Side {
  const square = 4 + 2.25 + h * h;
  return [
    `P${place(h)}：|OP| ${equals(lengthOf(h))}`,
    `从 O 沿 x 轴走 2，沿 y 轴走 1.5，再往上走 ${num(h)}，就到 P。对角线的平方是三条棱的平方和：4 + 2.25 + ${num(h * h, 4)} = ${num(square, 4)}。`,
    'P(x, y, z)，向量 OP 就是 (x, y, z)，它的长 |OP| = √(x² + y² + z²)。',
  ];
}

function crossed({ deg }: { deg: number }): Side {
  return [
    `|a × b| = |a||b|sin θ ${equals(magnitude(deg))}`,
    `a、b 都在蓝色平面里，夹角 ${deg}°。a × b 垂直于这个平面，它的长正是绿色平行四边形的面积：3 × 2 × sin ${deg}° ${equals(magnitude(deg))}。`,
    '|a × b| = |a||b|sin θ，方向按右手定则，垂直于 a 和 b。a ∥ b 时，a × b = 0。',
  ];
}
