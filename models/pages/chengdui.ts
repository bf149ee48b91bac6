import { equals, num, page, paper } from '../runtime';

/** The heights of the points over x = 1 … 7; the eighth is dragged. */
const HEIGHTS = [1.1, 1.85, 2.55, 3.2, 4.05, 4.75, 5.6];
const MIDDLE = 4.5;

/** The least-squares line through the eight points. */
function regression(y8: number) {
  const heights = [...HEIGHTS, y8];
  const sum = (term: (y: number, x: number) => number) =>
    heights.reduce((total, y, i) => total + term(y, i + 1), 0);
  const mean = sum((y) => y) / heights.length;
  const b = sum((y, x) => (x - MIDDLE) * (y - mean)) / sum((_, x) => (x - MIDDLE) ** 2);
  const a = mean - b * MIDDLE;
  return { heights, mean, a, b, equation: `ŷ = ${num(b)}x ${a < 0 ? '−' : '+'} ${num(Math.abs(a))}` };
}

/**
 * What twelve points over −2.75, −2.25, … 2.75 have beside their trend. It has the same spread as they have and no
 * trend of its own, so that the points correlate by exactly r.
 */
const SCATTER = [-0.25, 1.25, 0.75, -2.25, -2.75, 2.75, 1.75, -1.25, -0.75, 2.25, -1.75, 0.25];

function correlation(r: number) {
  // The slider's values are not exact, and some of them lie on a border.
  const size = Math.abs(Math.round(r / 0.05)) / 20;
  return {
    direction: size <= 0.05 ? '无方向' : r > 0 ? '正相关' : '负相关',
    strength: size >= 0.7 ? '强' : size >= 0.35 ? '中等' : size >= 0.1 ? '弱' : '无线性相关',
    cloud: size < 0.1,
  };
}

export default page({
  title: '成对数据的统计分析 · 散点与回归',
  init: { y8: 5.75, r: 0.9 },
  readings: [
    [
      ['r-b', '斜率 b', ({ y8 }) => num(regression(y8).b)],
      ['r-a', '截距 a', ({ y8 }) => num(regression(y8).a)],
      ['r-y8', '第 8 点 y', ({ y8 }) => num(y8), 'emphasis', 'orange'],
    ],
    [
      ['r-r', '相关系数 r', ({ r }) => num(r)],
      ['r-dir', '方向', ({ r }) => correlation(r).direction],
      ['r-str', '强弱', ({ r }) => correlation(r).strength, 'emphasis'],
    ],
  ],
  views: [
    {
      label: '散点图与回归直线',
      steps: [
        ['拖橙点改第 8 个点的 y：回归直线跟着转', { y8: 5.75 }, pulled],
        ['把 y 拉到 10：这个点把回归直线向上拉', { y8: 10 }, pulled],
      ],
      notes: '拖下面的橙点改第 8 个点的 y：只一个点离了群，整条回归直线就跟着偏。',
      slider: ['y8', [0, 10], 0.25, '拖橙点改第 8 个点的纵坐标 y', [0, 2, 4, 6, 8, 10]],
      draw({ y8 }, { area, point }) {
        const g = paper(area, [0, 8.8], [-1, 10.5], { step: 2, title: '8 组数据 (x, y) 与回归直线' });
        const { heights, mean, a, b, equation } = regression(y8);
        g.line([0, mean], [8.6, mean], 'guide', { width: 2, dash: true });
        g.straight(b, a, 'green');
        heights.slice(0, -1).forEach((y, i) => {
          g.dot([i + 1, y], 'blue');
        });
        g.dot([MIDDLE, mean], 'green', { r: 8, open: true });
        point.ride(g, (y) => [8, y]);
        g.name([8, y8], '第 8 点', 30, 'orange');
        g.name([MIDDLE, mean], '(x̄, ȳ)', 300, 'green');
        g.pin([1, 6.4], equation, [1, 0], 'green');
      },
    },
    {
      label: '相关系数',
      about: ['成对数据的统计相关性'],
      steps: [
        ['拖橙点改 r：|r| 越接近 1 越像直线', { r: 0.9 }, related],
        ['把 r 拖到 0：点散开，没有线性相关', { r: 0 }, related],
      ],
      notes: '拖下面的橙点改 r：点越贴近一条直线，|r| 越接近 1。',
      slider: ['r', [-1, 1], 0.05, '拖橙点改相关系数 r', [-1, -0.5, 0, 0.5, 1]],
      draw({ r }, { area }) {
        const title = `12 个样本点的散点图：r = ${num(r)}`;
        const g = paper(area, [-3.2, 3.2], [-3.2, 3.2], { step: 1, title, equal: true });
        SCATTER.forEach((e, i) => {
          const x = -2.75 + 0.5 * i;
          g.dot([x, r * x + Math.sqrt(1 - r * r) * e], 'blue', { r: 10 });
        });
      },
    },
  ],
});

function pulled({ y8 }: { y8: number }) {
  const { mean, equation } = regression(y8);
  return [
    `回归直线 ${equation}`,
    `直线总过样本中心 (x̄, ȳ) ${equals(mean)[0]} (4.5, ${num(mean)})。第 8 点的 y 现在是 ${num(y8)}：它离其他点排成的线越远，斜率 b 就被拉偏得越多。`,
    'ŷ = bx + a：b 是 Σ(xᵢ − x̄)(yᵢ − ȳ) 除以 Σ(xᵢ − x̄)²，a = ȳ − bx̄。',
  ] as const;
}

const RULE = 'r = Σ(xᵢ − x̄)(yᵢ − ȳ) ÷ √(AB)，<br>A = Σ(xᵢ − x̄)²，B = Σ(yᵢ − ȳ)²；−1 ≤ r ≤ 1。';

function related({ r }: { r: number }) {
  const { direction, strength, cloud } = correlation(r);
  const seen = cloud
    ? '点散成一团，看不出往上还是往下。r 接近 0，只说明没有直线趋势。'
    : strength === '弱'
      ? `点散得很开，合起来只略往右${r > 0 ? '上' : '下'}斜：有一点${direction}。`
      : r > 0
        ? '点从左下往右上排：x 大的，y 多半也大，这是正相关。'
        : '点从左上往右下排：x 大的，y 多半反而小，这是负相关。';
  if (Math.abs(r) === 1) {
    return [
      `r = ${num(r)}：${strength}，${direction}`,
      `12 个点正好排成一条直线：x 越大，y 越${r > 0 ? '大' : '小'}。|r| 最大就是 1。`,
      RULE,
    ] as const;
  }
  return [
    `r = ${num(r)}：${strength}，${cloud ? '点看不出直线趋势' : direction}`,
    `${seen}|r| 越接近 1，点越贴近一条直线。`,
    RULE,
  ] as const;
}
