import { areaColor, equals, num, ORANGE, type Point, page, paper, poly } from '../runtime';

const EXACT = 8 / 3;
const f = (x: number) => x * x;

/** The rectangles under the curve, each as high as the curve at its left end. */
function leftSum(n: number) {
  const width = 2 / n;
  const bases = Array.from({ length: n }, (_, i) => i * width);
  const sum = bases.reduce((total, x) => total + f(x) * width, 0);
  return { width, bases, sum, error: Math.abs(EXACT - sum) };
}

function say({ n }: { n: number }) {
  const { width, sum, error } = leftSum(n);
  return [
    `n = ${n}：Sₙ ${equals(sum, 4)}，误差 ${num(error, 4)}`,
    `矩形和曲线在左端等高，右上缺的浅蓝角就是误差。n 从 1 加到 60，角越缺越小，Sₙ 升向 8/3 ≈ 2.6667。每份宽 Δx = 2/n ${equals(width, 3)}。`,
    '定积分：分割、取点、求和、取极限。最长的一份趋于 0 时，怎么分、怎么取点，和都趋于 ∫₀² x² dx = 8/3。',
  ] as const;
}

export default page({
  title: '定积分 · 黎曼和',
  init: { n: 4 },
  readings: [
    [
      ['r-n', '份数 n', ({ n }) => n],
      ['r-s', 'Sₙ', ({ n }) => num(leftSum(n).sum, 4), 'orange'],
      ['r-e', '误差', ({ n }) => num(leftSum(n).error, 4), 'emphasis', 'blue'],
    ],
  ],
  views: [
    {
      dragged: 'n 越大，矩形越贴近曲线',
      steps: [
        ['n = 4：矩形很粗，误差一眼看得出来', { n: 4 }, say],
        ['n = 12：矩形贴上去，误差缩小到约 1/3', { n: 12 }, say],
        ['n = 60：几乎与曲线重合，误差不到 0.07', { n: 60 }, say],
      ],
      notes: [
        '把 [0, 2] 平均分成 n 份，每份取左端的函数值作高，矩形面积加起来是 Sₙ。',
        'n 变大，矩形变多变窄，曲线下面缺的角跟着缩小。',
        'n 继续变大，Sₙ 稳稳靠近曲边梯形的面积 8/3 ≈ 2.667。',
      ],
      slider: ['n', [1, 60], 1, '拖橙点改分割份数 n', [1, 10, 20, 30, 40, 60]],
      draw({ n }, { area }) {
        const g = paper(area, [0, 2.1], [0, 4.2], {
          step: [0.5, 1],
          title: 'y = x²，在 [0, 2] 上求面积',
          // Its lines would look like those of the partition.
          grid: false,
        });
        const { width, bases } = leftSum(n);
        g.under(f, [0, 2], 'blue');
        const tops = bases.map((x): Point[] => [
          [x, f(x)],
          [x + width, f(x)],
        ]);
        const fill = areaColor('orange');
        // Many narrow ones are one staircase: their inner lines would hide the area.
        if (n > 24) poly(g, [[0, 0], ...tops.flat(), [2, 0]], fill, ORANGE, 3);
        else
          for (const [left, right] of tops)
            poly(g, [[left[0], 0], left, right, [right[0], 0]], fill, ORANGE, 3);
        g.curve(f, 'blue', { x: [0, 2] });
      },
    },
  ],
});
