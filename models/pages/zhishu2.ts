import { equals, num, type Paper, type Point, page, paper, snapTo } from '../runtime';

/** The columns of whole exponents: each is the one before it, and as much again. */
function doubling(g: Paper): void {
  for (let n = -2; n <= 3; n++) {
    const half = 2 ** n / 2;
    const box = (low: number): Point[] => [
      [n - 0.32, low],
      [n + 0.32, low],
      [n + 0.32, low + half],
      [n - 0.32, low + half],
    ];
    g.fill(box(0), 'blue', 1);
    g.fill(box(half), 'orange', 1);
    if (n > 0) g.line([n - 1 + 0.32, half], [n + 0.32, half], 'guide', { width: 3, dash: true });
    if (n > 1) g.name([n - 0.5, half], '× 2', 90, 'orange', 4);
  }
}

export default page({
  title: '指数 · 从整数到分数指数',
  init: { x: 2 },
  readings: [
    [
      ['r-x', '指数 x', ({ x }) => num(x), 'emphasis'],
      ['r-v', '$2^x$', ({ x }) => num(2 ** x)],
    ],
    [
      ['r-m', 'm', ({ x }) => num(x), 'emphasis'],
      ['r-p', '$2^m$ · 2²', ({ x }) => num(2 ** x * 4)],
      ['r-q', '$2^{m+2}$', ({ x }) => num(2 ** (x + 2))],
    ],
  ],
  handles: {
    P: ['subject', (x, _, { view }) => ({ x: view ? snapTo(x, 0.5, -1.5, 1.5) : snapTo(x, 0.5, -2.5, 3) })],
  },
  views: [
    {
      label: '从整数到分数',
      about: ['零指数与负整数指数', '分数指数'],
      steps: [
        [
          '拖 P：x = 1、2、3 看 2^x',
          { x: 3 },
          [
            '2¹ = 2，2² = 4，2³ = 8',
            'x 是正整数时，2^x 就是 x 个 2 相乘。x 每加 1，多乘一个 2，高度翻一倍。',
            '$a^n$ 是 n 个 a 相乘，n 是正整数。',
          ],
        ],
        [
          '拖到 x = 0 与 x = −1',
          { x: -1 },
          [
            '2^{0} = 1，2^{−1} = 1/2',
            'x = 0 时高度是 1，x = −1 时是 1/2，x = −2 时是 1/4：x 每减 1，高度减半。',
            '$a^0$ = 1，$a^{-n} = \\frac{1}{a^n}$（a ≠ 0，n 是正整数）。',
          ],
        ],
        [
          '拖到 x = 0.5：2^{1/2} = √2',
          { x: 0.5 },
          [
            '2^{1/2} = √2 ≈ 1.41',
            'x = 1/2 时高度约是 1.41，就是 √2。x = 3/2 时是 √(2³) = 2√2 ≈ 2.83。整数之间，曲线没有断开。',
            '$a^{m/n}$ 是 $a^m$ 的正的 n 次方根（a > 0，m、n 是正整数，n > 1）。',
          ],
        ],
      ],
      notes: '曲线是 y = 2^x。拖蓝点 P，一次半格，从 −2.5 到 3；上面读指数 x 和 2 的 x 次方。',
      draw({ x }, { area, h }) {
        const g = paper(area, [-4, 4], [0, 9], { step: [1, 4] });
        doubling(g);
        g.curve((x) => 2 ** x);
        g.drop([x, 2 ** x]);
        h.P.at(g, x, 2 ** x);
        g.name([x, 2 ** x], `x = ${num(x)}，2^x ${equals(2 ** x)}`, 135);
      },
    },
    {
      label: '同底数幂相乘',
      about: ['整数指数幂的运算'],
      dragged: ['', 'm 怎么变，指数都是相加'],
      steps: [
        [
          '拖 P 改 m，看三点高度',
          { x: 1 },
          (state) => [
            '2^m · 2² = 2^{m+2}',
            `蓝点的高度 × 4，正好是 x = m + 2 处的高度。底数还是 2，指数加 2，成了 ${num(state.x + 2)}。`,
            '同底数幂相乘，底数不变，指数相加：$a^m$ · $a^n$ = $a^{m+n}$（a > 0，m、n 是有理数）。',
          ],
        ],
        [
          'm = 0.5：指数相加得 2.5',
          { x: 0.5 },
          ({ x: m }) => [
            `2^{${num(m)}} · 2² = 2^{${num(m + 2)}} ${equals(2 ** (m + 2))}`,
            '指数照样相加：蓝点的高度 × 4，正好是 x = m + 2 处的高度。',
            '指数是分数、是负数，也一样相加。',
          ],
        ],
      ],
      notes: '蓝点 x = m，橙点 x = 2，绿点 x = m + 2。拖蓝点改 m，从 −1.5 到 1.5；m = 0 时橙、绿两点重合。',
      draw({ x: m }, { area, h }) {
        // With room for the words beside the points.
        const g = paper(area, [-3, 5.2], [0, 12], { step: [1, 4] });
        g.curve((x) => 2 ** x);
        const points = [
          { x: m, color: 'blue', text: `2^m ${equals(2 ** m)}` },
          { x: 2, color: 'orange', text: '2² = 4' },
          { x: m + 2, color: 'green', text: `2^{m+2} ${equals(2 ** (m + 2))}` },
        ] as const;
        for (const { x, color, text } of points) {
          g.drop([x, 2 ** x], 'x');
          g.line([x, 2 ** x], [3.6, 2 ** x], 'guide', { width: 2, dash: true });
          g.dot([x, 2 ** x], color, { r: 13 });
          g.name([3.6, 2 ** x], text, 0, color);
        }
        h.P.at(g, m, 2 ** m);
      },
    },
  ],
});
