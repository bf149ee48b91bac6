import { equals, num, type Point, page, paper } from '../runtime';

const f = (x: number) => x * x;

/** On the right of 2 the curve leaves the band first. */
const deltaOf = (eps: number) => Math.sqrt(4 + eps) - 2;

const say = ({ eps }: { eps: number }) =>
  [
    `ε = ${num(eps)} 时，取 δ ${equals(deltaOf(eps), 3)}`,
    '横带宽 2ε，竖带宽 2δ。x 在竖带里（x ≠ 2），f(x) 就在横带里。曲线在右边先碰到横带的上沿，所以 δ = √(4 + ε) − 2。',
    `ε 从 1.2 缩到 0.05，δ 从 ${num(deltaOf(1.2), 3)} 缩到 ${num(deltaOf(0.05), 3)}：越来越小，可总是找得到。这就是极限。`,
  ] as const;

const band = ([left, bottom]: Point, [right, top]: Point): Point[] => [
  [left, bottom],
  [right, bottom],
  [right, top],
  [left, top],
];

export default page({
  title: '函数极限 · ε 说了 δ 就得让',
  init: { eps: 0.8 },
  readings: [
    [
      ['r-e', 'ε', ({ eps }) => num(eps), 'green'],
      ['r-d', 'δ', ({ eps }) => num(deltaOf(eps), 3), 'emphasis', 'orange'],
    ],
  ],
  views: [
    {
      dragged: 'ε 取得再小，也找得到 δ',
      steps: [
        ['ε = 0.8：带子很宽，δ 取 0.19 就够', { eps: 0.8 }, say],
        ['ε 收到 0.2：δ 缩到 0.05 上下', { eps: 0.2 }, say],
        ['ε = 0.05：δ 还有 0.012，照样找得到', { eps: 0.05 }, say],
      ],
      notes: [
        'x 靠近 2 时，f(x) = x² 靠近 4 吗？先给一条横的 ε 带，再找一条竖的 δ 带。',
        'ε 变小，横带变细，合适的 δ 也跟着缩；可每次都找得到，所以极限是 4。',
        'ε 选得再小，δ 总存在：这就是 lim(x→2) x² = 4 的 ε-δ 说法。',
      ],
      slider: ['eps', [0.05, 1.2], 0.01, '拖橙点改 ε（横带的半宽）', [0.05, 0.3, 0.6, 0.9, 1.2]],
      draw({ eps }, { area, point }) {
        const g = paper(area, [0, 3.1], [0, 9], {
          step: [0.5, 2],
          grid: false,
          title: 'f(x) = x²，x → 2 时 f → 4',
        });
        const delta = deltaOf(eps);
        const across = band([0, 4 - eps], [3, 4 + eps]);
        const upright = band([2 - delta, 0], [2 + delta, 9]);
        g.fill(across, 'green');
        g.fill(upright, 'orange');
        g.outline(across, 'green', { width: 3 });
        g.outline(upright, 'orange', { width: 3 });
        g.curve(f);
        g.dot([2 + delta, 4 + eps], 'ink', { r: 7 });
        g.dot([2 - delta, 4 - eps], 'ink', { r: 7 });
        point.ride(g, (half) => [2.8, 4 + half]);
        g.dot([2, 4]);
        g.name([2, 4], '(2, 4)', 135);
        g.name([0.1, 4 + eps], '4 + ε', 90, 'green');
        g.name([0.1, 4 - eps], '4 − ε', 270, 'green');
      },
    },
  ],
});
