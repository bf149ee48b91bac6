import { equals, num, page, paper, type Side, snapTo } from '../runtime';

const at = (x: number, y: number) => `P (${num(x)}, ${num(y)})`;

export default page({
  title: '二次根式 · 有意义的条件与化简',
  init: { x: 4 },
  readings: [
    [
      [['r-x', 'r-n-name'], ({ view }) => (view ? 'x' : 'a'), ({ x }) => num(x), 'emphasis'],
      ['r-v', ({ view }) => (view ? '√(x²)' : '√a'), ({ x, view }) => num(view ? Math.abs(x) : Math.sqrt(x))],
    ],
  ],
  handles: {
    P: ['subject', (x, _, { view }) => ({ x: view ? snapTo(x, 0.5, -4, 4) : snapTo(x, 0.5, 0, 9) })],
  },
  views: [
    {
      label: '√a 有意义 · a ≥ 0',
      about: ['二次根式'],
      steps: [
        [
          '拖 P 沿曲线走，看 a 与 √a',
          { x: 4 },
          ({ x }) => [
            '√a 有意义：被开方数 a ≥ 0',
            `a 是正数或 0，曲线上都有一点；x < 0 那边没有图象，因为负数没有算术平方根。P 这里 a = ${num(x)}，√a ${equals(Math.sqrt(x))}。`,
            '√a 有意义，要 a ≥ 0；√a 在分母里，还要去掉 0：a > 0。',
          ],
        ],
        [
          '看读数：√a 永远不小于 0',
          { x: 0 },
          [
            '√a ≥ 0，且 (√a)² = a',
            '√0 = 0，√4 = 2，曲线从不跑到 x 轴下面。2 和 −2 的平方都是 4，√4 只指算术平方根 2。',
            'a ≥ 0 时，(√a)² = a。算术平方根不会是负数。',
          ],
        ],
      ],
      notes: '曲线是 y = √x。拖蓝点 P，一次半格，x 从 0 到 9。',
      draw({ x }, { area, h }) {
        const g = paper(area, [-2.6, 9.5], [-1, 3.4], { step: 1 });
        const root = Math.sqrt(x);
        // No graph on this side: that is what the page is about.
        g.fill(
          [
            [-2.6, -1],
            [0, -1],
            [0, 3],
            [-2.6, 3],
          ],
          'red',
        );
        g.center(
          [
            [-1.4, 2.5],
            [-1.4, 2.4],
          ],
          'a < 0',
          'red',
        );
        g.center([[-1.4, 1.5]], '没有 √a', 'red');
        g.curve(Math.sqrt, 'blue', { width: 8 });
        g.dot([0, 0], 'blue', { r: 13 });
        g.drop([x, root]);
        g.name([x, root], at(x, root), 315);
        h.P.at(g, x, root);
      },
    },
    {
      label: '化简 · √(x²) = |x|',
      about: ['最简二次根式', '分母有理化', '同类二次根式'],
      steps: [
        ['拖到右边：√(x²) = x', { x: 3 }, simplified],
        ['拖到左边：√(x²) = −x', { x: -3 }, simplified],
      ],
      notes: 'y = √(x²) = |x| 的图象是两条射线连成的折线。拖蓝点 P，一次半格。',
      draw({ x }, { area, h }) {
        const g = paper(area, [-4.6, 4.6], [-1, 4.6], { step: 1, equal: true });
        const root = Math.abs(x);
        g.curve(Math.abs);
        g.drop([x, root]);
        g.name([x, root], at(x, root), x < 0 ? 45 : 315);
        h.P.at(g, x, root);
      },
    },
  ],
});

function simplified({ x }: { x: number }): Side {
  const [square, root] = [num(x * x), num(Math.abs(x))];
  if (x < 0) {
    return [
      'x < 0 时，√(x²) = −x',
      `左边的点都在 y = −x 上。x = ${num(x)} 时，√((${num(x)})²) = √${square} = ${root}，是 −x，不是 x。`,
      '√(x²) = |x|：x ≥ 0 时是 x，x < 0 时是 −x。',
    ];
  }
  return [
    'x ≥ 0 时，√(x²) = x',
    `右边的点都在 y = x 上。x = ${num(x)} 时，√(${num(x)}²) = √${square} = ${root}，还是 x。`,
    '先平方，再开算术平方根，得到的一定不是负数。',
  ];
}
