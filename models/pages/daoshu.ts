import { directionOf, equals, num, type Point, page, paper } from '../runtime';

const square = (x: number) => x * x;

export default page({
  title: '导数和微分 · 切线与微分',
  init: { a: 1, h: 0.4 },
  readings: [
    [
      ['r-a', 'a', ({ a }) => num(a)],
      ['r-fa', 'f(a)', ({ a }) => num(a * a)],
      ['r-k', '斜率 k = f′(a)', ({ a }) => num(2 * a), 'emphasis', 'orange'],
    ],
    [
      ['r-h', 'Δx', ({ h }) => num(h)],
      ['r-dy', 'Δy', ({ h }) => num(square(1 + h) - 1, 4)],
      ['r-d', 'dy = f′(1)Δx', ({ h }) => num(2 * h, 3), 'emphasis', 'green'],
    ],
  ],
  views: [
    {
      label: '导数 · 切线斜率',
      steps: [
        ['拖橙点改 a：切线斜率始终等于 2a', { a: 1 }, tangent],
        ['把 a 拖到 −1：切线斜率变成 −2', { a: -1 }, tangent],
      ],
      notes: '拖下面的橙点改切点的横坐标 a：切线斜率 f′(a) = 2a。',
      slider: ['a', [-2, 2], 0.1, '拖橙点改切点横坐标 a', [-2, -1, 0, 1, 2]],
      draw({ a }, { area, point }) {
        const title = 'y = x²，切线斜率 k = 2a';
        const g = paper(area, [-4, 4], [-1, 5], { step: 1, title, equal: true });
        g.curve(square);
        g.straight(2 * a, -a * a, 'orange');
        point.ride(g, square);
        // On the other side of the tangent than the curve.
        g.coordinates([a, a * a], 'P', directionOf(2 * a, -1));
      },
    },
    {
      label: '微分 · 以直代曲',
      about: ['近似计算', '线性近似'],
      steps: [
        ['拖橙点改 Δx：看 Δy 与 dy 的差', { h: 0.4 }, differential],
        ['把 Δx 拉到 1.0：差变成 (Δx)² = 1', { h: 1 }, differential],
      ],
      notes: '拖下面的橙点改 Δx，比一比增量 Δy 和微分 dy = f′(1)Δx。',
      slider: ['h', [0.2, 1.2], 0.05, '拖橙点改 Δx', [0.2, 0.4, 0.6, 0.8, 1, 1.2]],
      draw({ h }, { area, point }) {
        const g = paper(area, [0, 2.6], [0, 6], {
          step: [0.5, 1],
          grid: false,
          title: 'y = x² 在 x = 1 处的微分',
        });
        const [P, corner]: Point[] = [
          [1, 1],
          [1 + h, 1],
        ];
        const [Q, T]: Point[] = [
          [1 + h, square(1 + h)],
          [1 + h, 1 + 2 * h],
        ];
        g.curve(square);
        g.straight(2, -1, 'green', { width: 4 });
        g.line(P, corner, 'guide', { width: 3, dash: true });
        g.line(corner, T, 'green', { width: 6 });
        g.line(T, Q, 'orange', { width: 8 });
        g.dot(P, 'blue');
        g.dot(Q, 'blue', { r: 7 });
        // On the axis it covers nothing of the narrow gap.
        point.ride(g, (step) => [1 + step, 0]);
        g.name(P, 'P', 135, 'blue');
        g.name(Q, 'Q', 135, 'blue');
        g.along(P, corner, `Δx = ${num(h)}`, 270);
        if (h > 0.45) g.along(corner, T, 'dy', 180, 'green');
        const [low, high]: Point[] = [
          [1.07 + h, 1],
          [1.07 + h, square(1 + h)],
        ];
        g.line(low, high, 'blue', { width: 4 });
        g.along(low, high, `Δy ${equals(square(1 + h) - 1, 4)}`, 0, 'blue');
      },
    },
  ],
});

function tangent({ a }: { a: number }) {
  const k = num(2 * a);
  const way = a < 0 ? '下降' : a > 0 ? '上升' : '水平';
  return [
    `在 x = ${num(a)} 处：切线斜率 k = ${k}`,
    `P(${num(a)}, ${num(a * a)}) 处的切线斜率是 f′(a) = 2 × ${a < 0 ? `(${num(a)})` : num(a)} = ${k}，切线${way}。a 从负到正，切线先下降，到 0 放平，再上升。`,
    '导数 f′(a) 就是曲线 y = f(x) 在点 (a, f(a)) 处切线的斜率，切线是 y − f(a) = f′(a)(x − a)。',
  ] as const;
}

function differential({ h }: { h: number }) {
  const [rise, dy] = [equals(square(1 + h) - 1, 4), num(2 * h)];
  return [
    `Δx = ${num(h)}：Δy ${rise}，dy = ${dy}`,
    `横走 ${num(h)}，切线上升 dy = 2 × ${num(h)} = ${dy}，曲线实际上升 Δy ${rise}，差 (Δx)² ${equals(h * h, 4)}${h < 0.38 ? '' : '（橙色小段）'}。Δx 越小，差得越少。`,
    'Δx 很小时，Δy = f(x + Δx) − f(x) 约等于 dy = f′(x)dx；误差是比 Δx 高阶的无穷小。',
  ] as const;
}
