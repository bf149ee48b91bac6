import {
  BLUE,
  BLUE_PALE,
  equals,
  fitBox,
  fmt,
  multiples,
  num,
  numberLine,
  type Point,
  page,
  paper,
  poly,
  sketch,
  tx,
  wordIn,
} from '../runtime';

/** How often each of the values 1 … 10 occurs. */
const COUNTS = [1, 2, 3, 4, 6, 7, 6, 5, 4, 2];
const TOTAL = 40;

/** The nine values that stay. */
const FIXED = [4, 5, 5, 6, 6, 6, 7, 7, 8];

/** From 1 to 10 in equal classes; a value on a border belongs to the upper one, the last value to the last class. */
function classes(nb: number) {
  const width = 9 / nb;
  const counts: number[] = Array(nb).fill(0);
  COUNTS.forEach((count, i) => {
    counts[Math.min(nb - 1, Math.floor(i / width + 1e-9))] += count;
  });
  return { width, heights: counts.map((count) => count / TOTAL / width) };
}

function measures(v: number) {
  const values = [...FIXED, v];
  const average = (list: number[]) => list.reduce((sum, value) => sum + value, 0) / list.length;
  const mean = average(values);
  const variance = average(values.map((value) => (value - mean) ** 2));
  return { values, mean, variance, deviation: Math.sqrt(variance) };
}

export default page({
  title: '统计 · 频率分布与数字特征',
  init: { nb: 5, v: 6 },
  readings: [
    [
      ['r-nb', '组数', ({ nb }) => nb],
      ['r-w', '组距', ({ nb }) => num(classes(nb).width)],
      ['r-area', '面积和', () => '1.00', 'emphasis'],
    ],
    [
      ['r-mean', '平均数 $x̄$', ({ v }) => num(measures(v).mean), 'emphasis'],
      ['r-var', '方差 s²', ({ v }) => num(measures(v).variance)],
      ['r-sd', '标准差 s', ({ v }) => num(measures(v).deviation)],
    ],
  ],
  views: [
    {
      label: '频率分布直方图',
      steps: [
        ['拖橙点改组数：组数越多柱子越细', { nb: 4 }, grouped],
        ['把组数调到 8：小矩形的面积和仍是 1', { nb: 8 }, grouped],
      ],
      notes: '拖下面的橙点改组数：同样的数据，直方图变了样。柱上的数是频率，小矩形的面积和总是 1。',
      slider: ['nb', [2, 10], 1, '拖橙点改组数', [2, 4, 6, 8, 10]],
      draw({ nb }, { area }) {
        const g = paper(area, [0, 10.9], [0, 0.3], {
          step: [1, 0.1],
          title: `40 个数据的频率分布直方图（组数 ${nb}）`,
          names: ['数据', '频率/组距'],
        });
        const { width, heights } = classes(nb);
        heights.forEach((height, i) => {
          const [left, right] = [1 + i * width, 1 + (i + 1) * width];
          poly(
            g,
            [
              [left, 0],
              [left, height],
              [right, height],
              [right, 0],
            ],
            BLUE_PALE,
            BLUE,
            4,
          );
          // Its area, which is the share of the data that it holds.
          const size = [g.X(right) - g.X(left), g.Y(0) - g.Y(height)] as const;
          if (size[1] > 40) wordIn(g.X(left), g.Y(height), ...size, fmt(height * width, 3), BLUE);
        });
      },
    },
    {
      label: '平均数与标准差',
      about: ['样本数字特征', '样本平均数', '样本方差'],
      steps: [
        ['拖橙点改第 10 个数据：看平均数和标准差', { v: 6 }, measured],
        ['把第 10 个数拉到 12：平均数和标准差都变大', { v: 12 }, measured],
      ],
      notes: '拖下面的橙点改第 10 个数据：只一个数离得远，平均数、方差和标准差都跟着变。',
      slider: ['v', [2, 12], 0.5, '拖橙点改第 10 个数据的值', [2, 4, 6, 8, 10, 12]],
      draw({ v }, { area, point }) {
        tx(area.x + 24, area.y + 42, '10 个数据的点图：拖橙色点改第 10 个数据', 'start', 'name');
        const g = sketch(area, fitBox(area, [1.2, -1.8, 12.8, 7.6], { pad: 0, stretch: true }));
        const { mean } = measures(v);
        numberLine(g, 1.5, 12.6, g.Y(0), { S: g.S, ticks: multiples([2, 12], 1) });
        tx((g.X(2) + g.X(12)) / 2, g.Y(0) + 112, '数据值');
        g.line([mean, -0.1], [mean, 5.4], 'green', { width: 5, dash: true });
        // Equal values stand on each other.
        const over = (value: number, below: number[]): Point => [
          value,
          0.7 + below.filter((other) => other === value).length,
        ];
        FIXED.forEach((value, i) => {
          g.dot(over(value, FIXED.slice(0, i)), 'blue', { r: 14 });
        });
        point.ride(g, (value) => over(value, FIXED));
        g.name(over(v, FIXED), '第 10 个', 0, 'orange', 34);
        g.name([mean, 5.4], `平均数 x̄ = ${num(mean)}`, 30, 'green');
      },
    },
  ],
});

function grouped({ nb }: { nb: number }) {
  const { width } = classes(nb);
  return [
    `分成 ${nb} 组：组距${equals(width)[0] === '=' ? '' : '约'} ${num(width)}，小矩形面积之和 = 1`,
    `矩形的高是频率 ÷ 组距，宽是组距，所以面积就是这组的频率。40 个数据都分进了这 ${nb} 组，频率加起来总是 1。`,
    '频率分布直方图：纵轴是频率/组距，小矩形的面积是该组的频率，面积和是 1。组数越多，分得越细。',
  ] as const;
}

function measured({ v }: { v: number }) {
  const { mean, variance, deviation } = measures(v);
  return [
    `平均数 x̄ = ${num(mean)}，方差 s² ${equals(variance)}，标准差 s ${equals(deviation)}`,
    `前 9 个数是 4，5，5，6，6，6，7，7，8，第 10 个离它们越远，方差和标准差越大；平均数往它那边偏。现在它是 ${num(v)}。`,
    'x̄ = (x₁ + x₂ + … + xₙ)/n<br>s² = [(x₁ − x̄)² + … + (xₙ − x̄)²]/n<br>s = √s²。s 越大，数据波动越大。',
  ] as const;
}
