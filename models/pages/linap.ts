import { equals, num, type Point, page, paper } from '../runtime';

const rise = (h: number) => 2 * h + h * h;

const say = ({ h }: { h: number }) =>
  [
    `Δx = ${num(h)}：Δy ${equals(rise(h), 4)}，dy = ${num(2 * h)}`,
    `切线升高 dy = f′(1)·h = ${num(2 * h)}，曲线实际升高 Δy ${equals(rise(h), 4)}。中间差的 ${num(h * h, 4)}${h < 0.45 ? ' ' : '（橙色粗线）'}正好是 h²。`,
    '误差 ÷ Δx = h，h → 0 时趋于 0：误差 h² 是比 h 高阶的无穷小。dy 是 Δy 的线性主部，也就是微分。',
  ] as const;

export default page({
  title: '微分 · 用切线代替曲线',
  init: { h: 1.2 },
  readings: [
    [
      ['r-h', 'Δx', ({ h }) => num(h)],
      ['r-e', '误差 Δy − dy', ({ h }) => num(h * h, 4), 'emphasis', 'orange'],
    ],
  ],
  views: [
    {
      dragged: 'Δx 越小，dy 越接近 Δy',
      steps: [
        ['Δx = 1.2：Δy = 3.84，dy = 2.4，差 1.44', { h: 1.2 }, say],
        ['Δx = 0.6：Δy = 1.56，dy = 1.2，误差 0.36', { h: 0.6 }, say],
        ['Δx = 0.05：误差只剩 0.0025，几乎贴住', { h: 0.05 }, say],
      ],
      notes: [
        'f(x) = x² 在 x = 1 处画切线。x 走开 h，比比曲线的增量 Δy 和切线的增量 dy。',
        'dy = f′(1)·h = 2h 是线性的；Δy = 2h + h²，多出来的 h² 就是误差。',
        'h 减半，误差只剩四分之一，比 h 小得快多了，所以 Δy ≈ dy。这就是「可微」。',
      ],
      slider: ['h', [0.05, 1.2], 0.01, '拖橙点改 Δx', [0.05, 0.3, 0.6, 0.9, 1.2]],
      draw({ h }, { area, point }) {
        const title = 'f(x) = x²，在 x = 1 处：f′(1) = 2';
        const g = paper(area, [0.4, 2.6], [0, 6], { step: [0.5, 1], grid: false, title });
        const P: Point = [1, 1];
        const corner: Point = [1 + h, 1];
        const Q: Point = [1 + h, 1 + rise(h)];
        const T: Point = [1 + h, 1 + 2 * h];
        g.curve((x) => x * x);
        g.straight(2, -1, 'green', { width: 4 });
        g.line(P, corner, 'guide', { width: 3, dash: true });
        g.line([1 + h, 0], corner, 'guide', { width: 3, dash: true });
        // On the axis it covers nothing of the narrow gap.
        point.ride(g, (dx) => [1 + dx, 0]);
        g.line(corner, T, 'green', { width: 4 });
        g.line(T, Q, 'orange', { width: 12 });
        g.dot(P, 'ink', { r: 10 });
        g.dot(Q, 'blue');
        g.name(P, 'P', 135);
        // Right of its end there is room however narrow it is.
        g.name([1 + h, 0.55], 'Δx = h', 0);
        const [low, high]: Point[] = [
          [1.06 + h, 1],
          [1.06 + h, Q[1]],
        ];
        g.line(low, high, 'blue', { width: 4 });
        // Closer together, only the readings can tell them apart.
        if (h >= 0.4) {
          g.along(low, high, 'Δy', 0, 'blue');
          g.along(corner, T, 'dy', 180, 'green');
        }
      },
    },
  ],
});
