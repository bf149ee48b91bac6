import { equals, num, ORANGE_TEXT, page, paper, poly, YELLOW } from '../runtime';

const square = (x: number) => x * x;
const area = (b: number) => b ** 3 / 3;

/** The rectangles over [0, 2]: each as high as the curve at its left edge. */
const parts = (n: number) =>
  Array.from({ length: n }, (_, i) => ({ x: (2 * i) / n, height: square((2 * i) / n) }));
const leftSum = (n: number) => parts(n).reduce((sum, { height }) => sum + (height * 2) / n, 0);

export default page({
  title: '定积分及其应用 · 黎曼和与面积',
  init: { n: 4, b: 2 },
  readings: [
    [
      ['r-n', 'n', ({ n }) => n],
      ['r-sn', '黎曼和 Sₙ', ({ n }) => num(leftSum(n), 4)],
      ['r-ex', '精确值 ∫₀²x²dx', () => '8/3 ≈ 2.667', 'emphasis'],
    ],
    [
      ['r-b', '上限 b', ({ b }) => num(b)],
      ['r-s', '阴影面积', ({ b }) => num(area(b), 3), 'emphasis'],
    ],
  ],
  views: [
    {
      label: '黎曼和逼近面积',
      steps: [
        ['拖橙点改 n：矩形越细越贴近曲线', { n: 4 }, summed],
        ['把 n 拖到 12：矩形和接近 8/3', { n: 12 }, summed],
      ],
      notes: '拖下面的橙点改份数 n：小矩形的面积和越来越接近曲线下的面积。',
      slider: ['n', [2, 12], 1, '拖橙点改分割份数 n', [2, 4, 6, 8, 10, 12]],
      draw({ n }, { area }) {
        const title = `y = x² 在 [0, 2] 上的左矩形和（n = ${n}）`;
        const g = paper(area, [0, 2.1], [0, 4.2], { step: 1, title });
        for (const { x, height } of parts(n)) {
          const right = x + 2 / n;
          poly(
            g,
            [
              [x, 0],
              [x, height],
              [right, height],
              [right, 0],
            ],
            YELLOW,
            ORANGE_TEXT,
            3,
            0.7,
          );
        }
        g.curve(square, 'blue', { x: [0, 2] });
      },
    },
    {
      label: '曲边梯形面积',
      about: ['微积分基本公式', '微积分基本定理', '牛顿-莱布尼茨公式', '平面图形的面积', '牛顿—莱布尼茨'],
      steps: [
        ['拖橙点改上限 b：阴影面积 = b³/3', { b: 1 }, integrated],
        ['把 b 拖到 2：面积 = 8/3', { b: 2 }, integrated],
      ],
      notes: '拖下面的橙点改上限 b：x² 的原函数是 x³/3，阴影面积就是它在 [0, b] 上的增量。',
      slider: ['b', [0.5, 2.3], 0.1, '拖橙点改上限 b', [0.5, 1, 1.5, 2]],
      draw({ b }, { area, point }) {
        const g = paper(area, [0, 2.5], [0, 5.6], { step: 1, title: '曲边梯形面积：∫₀ᵇ x² dx = b³/3' });
        g.under(square, [0, b]);
        g.curve(square, 'blue', { x: [0, Math.max(2, b)] });
        g.drop([b, b * b], 'x');
        point.ride(g, square);
        g.name([b, b * b], `b = ${num(b)}`, 160, 'orange');
      },
    },
  ],
});

function summed({ n }: { n: number }) {
  return [
    `n = ${n}：矩形面积和 Sₙ ${equals(leftSum(n), 4)}`,
    `[0, 2] 分成 ${n} 等份，每份宽 2/${n}，拿左端点的函数值当高。n 越大，矩形越细，阶梯越贴近曲线；n → ∞ 时 Sₙ → 8/3，这个极限就是定积分。`,
    'f 连续时，∫ₐᵇ f(x)dx = lim Σ f(ξᵢ)Δx（n → ∞）。f ≥ 0 时，它就是曲线、x 轴和 x = a、x = b 围成的面积。',
  ] as const;
}

function integrated({ b }: { b: number }) {
  return [
    `b = ${num(b)}：阴影面积 ${equals(area(b), 3)}`,
    `F(x) = x³/3 是 x² 的原函数，F(b) − F(0) = ${num(b)}³/3 ${equals(area(b), 3)}。在 [0, 2] 上是 8/3，正是左矩形和的极限。`,
    '牛顿–莱布尼茨公式：f 连续，F′(x) = f(x) 时，∫ₐᵇ f(x)dx = F(b) − F(a)。这里 ∫₀ᵇ x² dx = b³/3。',
  ] as const;
}
