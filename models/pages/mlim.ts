import { equals, num, page, paper } from '../runtime';

/** What f is everywhere on the line y = kx. */
const value = (k: number) => k / (1 + k * k);

/** The line's equation. */
const path = (k: number) => `y = ${num(k).replace(/^(−?)1$/, '$1')}x`;

function say({ k }: { k: number }) {
  return [
    `沿 ${path(k)} 靠近原点：f ${equals(value(k), 3).replace('=', '恒等于').replace('≈', '恒等于约')}`,
    '把 y = kx 代进去，分子是 kx²，分母是 (1 + k²)x²。约去 x²，只剩 k/(1 + k²)：离原点多近，值都不变。',
    'k 从 0 到 1，值从 0 到 0.5。两条路得到两个不同的值，就够说明二重极限不存在。',
  ] as const;
}

export default page({
  title: '二重极限 · 路径决定结果',
  init: { k: 1 },
  readings: [
    [
      ['r-k', '斜率 k', ({ k }) => num(k)],
      ['r-v', '沿路的值 f', ({ k }) => num(value(k), 3), 'emphasis', 'orange'],
    ],
  ],
  views: [
    {
      dragged: 'f 靠近多少，要看斜率 k',
      steps: [
        ['k = 1：沿 y = x 靠近，f 恒为 0.5', { k: 1 }, say],
        ['k 拖到 0.2：换了一条路，值变成 0.19', { k: 0.2 }, say],
        ['k → 0：值趋于 0，与 0.5 差得远', { k: 0.02 }, say],
      ],
      notes: [
        'f 在原点没有定义。要有二重极限，从哪个方向靠近原点，都得靠近同一个数。',
        '沿直线 y = kx，f = k/(1 + k²)：整条路上是同一个值，远近都一样。',
        '换一条路，值可以不同。答案跟着路走，二重极限就不存在。',
      ],
      slider: ['k', [-3, 3], 0.05, '拖橙点改斜率 k', [-3, -1, 0, 1, 3]],
      draw({ k }, { area, point }) {
        const title = 'f(x, y) = xy / (x² + y²)';
        const g = paper(area, [-1, 1], [-1, 1], { step: 0.5, title, equal: true });
        const endOf = (slope: number) => Math.min(1, 1 / Math.abs(slope));
        const end = endOf(k);
        // From both sides the way leads to the origin.
        for (const from of [-end, end])
          for (const [start, tip] of [
            [1, 0.55],
            [0.55, 0.07],
          ])
            g.arrow([from * start, k * from * start], [from * tip, k * from * tip], 'orange', { width: 8 });
        g.dot([0, 0], 'ink', { r: 12, open: true });
        point.ride(g, (slope) => [0.86 * endOf(slope), 0.86 * slope * endOf(slope)]);
        g.name([end, k * end], `f ${equals(value(k), 3).replace('=', '≡')}`, k < 0 ? 315 : 45, 'orange');
        // At the far ends of the axes, where the way never comes.
        g.name([-1.04, 0], '沿 x 轴：f = 0', 180, 'guide');
        g.center([[-0.66, 1.13]], '沿 y 轴：f = 0', 'guide');
      },
    },
  ],
});
