import { equals, num, page, paper } from '../runtime';

const roots = (p: number) => (p < 0 ? [-Math.sqrt(-p), 0, Math.sqrt(-p)] : [0]);

function say({ p }: { p: number }) {
  const size = num(Math.abs(p));
  const [kind, why] =
    p > 0
      ? [
          'x³ = −px 只有 x = 0',
          'x³ = −px 时，x > 0 左边正、右边负，x < 0 反过来，只有 x = 0 两边相等：曲线只碰 x 轴一次。',
        ]
      : p === 0
        ? ['三重根 0', 'f(x) = x³ 在 0 处取到 0，切线水平，仍是单调的。']
        : [
            `${equals(Math.sqrt(-p)).startsWith('≈') ? '约 ' : ''}±${num(Math.sqrt(-p))} 和 0`,
            `x³ − ${p === -1 ? '' : size}x = x(x² − ${size})，<br>三个零点把数轴分成四段。`,
          ];
  return [
    `p = ${num(p)}：<br>${roots(p).length} 个实根<br>（${kind}）`,
    why,
    '实系数奇次多项式至少有一个实根。f 的实根是曲线和 x 轴交点的横坐标；系数变，个数会变，但奇次时不会少于 1。',
  ] as const;
}

export default page({
  title: '多项式 · 系数决定实根个数',
  init: { p: 2 },
  readings: [
    [
      ['r-p', 'p', ({ p }) => num(p)],
      ['r-c', '实根个数', ({ p }) => roots(p).length, 'emphasis'],
      ['r-roots', '实根类型', ({ p }) => (p < 0 ? '3 单根' : p === 0 ? '三重根' : '1 单根')],
    ],
  ],
  views: [
    {
      dragged: 'p < 0 有三个实根，p ≥ 0 只有一个',
      steps: [
        ['p = 2：曲线一路往上，只穿过 x 轴一次', { p: 2 }, say],
        ['p 拖到 0：x³，根重合在原点', { p: 0 }, say],
        ['p 变负：鼓出两个包，三个实根', { p: -2.2 }, say],
      ],
      notes: [
        'f(x) = x³ + p·x 是三次的，次数是奇数，所以至少有一个实根。',
        'p = 0 时 f(x) = x³，只有三重根 0：曲线在那里放平，再穿过去。',
        'p < 0 时有三个单根：曲线向上鼓一次，向下鼓一次。',
      ],
      slider: [
        'p',
        [-2.5, 2.5],
        0.05,
        '拖橙点改一次项系数 p',
        [-2.5, -1, 0, 1, 2.5],
        // The triple root is easy to reach, and three roots have room for their names.
        { settle: (p) => (Math.abs(p) < 0.12 ? 0 : p) },
      ],
      draw({ p }, { area }) {
        const f = (x: number) => x ** 3 + p * x;
        // The bulges are low: the figure shows the heights around them, and lets the curve leave it.
        const g = paper(area, [-1.9, 1.9], [-4, 4], {
          step: [1, 2],
          title: 'f(x) = x³ + p·x',
          grid: false,
        });
        // What other coefficients give stays in the background.
        for (const other of [-2, 2]) {
          g.curve((x) => x ** 3 + other * x, 'faint', { width: 3, dash: true });
          g.name(
            [other < 0 ? 1.75 : 1, other < 0 ? 1.75 ** 3 - 3.5 : 3],
            `p = ${num(other)}`,
            other < 0 ? 0 : 180,
            'guide',
          );
        }
        for (const x of roots(-2)) g.dot([x, 0], 'faint', { r: 10, open: true });
        g.curve(f);
        const found = roots(p);
        for (const x of found) g.dot([x, 0], 'green', { r: 14 });
        // The root that is always there comes first: so it keeps its name.
        found.sort((one, other) => Math.abs(one) - Math.abs(other));
        // Above the axis, the curve leaves room on one side of 0.
        for (const x of found)
          g.pin([x, 0], `x ${equals(x)}`, x ? [14, 30] : [p > 0 ? -14 : 14, -36], 'green');
      },
    },
  ],
});
