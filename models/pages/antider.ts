import { num, page, paper, type Side } from '../runtime';

const say = ({ c }: { c: number }): Side => [
  `C = ${num(c)}：F(x) = x² ${c < 0 ? '−' : '+'} ${num(Math.abs(c))}`,
  '灰色的几条也是原函数，只是 C 取了别的数。整族曲线一起上下挪，形状和斜率都不变。',
  '∫2x dx = x² + C 写的是整族曲线。再给一个条件才挑得出一条：F(0) = 1，就是 C = 1。',
];

export default page({
  title: '不定积分 · 原函数差一个常数',
  init: { c: 0 },
  readings: [
    [
      ['r-c', '常数 C', ({ c }) => num(c)],
      ['r-s', '处处斜率 F′', () => '2x', 'emphasis'],
    ],
  ],
  views: [
    {
      dragged: '曲线上下平移，斜率不变',
      steps: [
        ['C = 0：F(x) = x²，过原点', { c: 0 }, say],
        ['C = 3：整条曲线抬上去 3，斜率一点没变', { c: 3 }, say],
        ['C = −3：压下来 3，切线方向还是一样', { c: -3 }, say],
      ],
      notes: [
        'F(x) = x² + C 都是 f(x) = 2x 的原函数；C 是多少，曲线就上下挪多少。',
        '同一个 x 上的短切线高低不同、方向相同：斜率 2x 只看 x，不看 C。',
        '所以 ∫2x dx = x² + C：一族平行的曲线，彼此只差一个常数。',
      ],
      slider: ['c', [-3, 3], 0.1, '拖橙点改常数 C', [-3, -1.5, 0, 1.5, 3]],
      draw({ c }, { area, point }) {
        const g = paper(area, [-2.2, 2.2], [-4, 6.8], {
          step: [1, 2],
          title: 'F(x) = x² + C，短切线斜率为 2x（与 C 无关）',
        });
        // The lowest one leaves the paper first.
        const others = [c - 2, c - 0.9, c + 0.9, c + 2].filter((other) => other >= -4.2);
        for (const other of others) g.curve((x) => x * x + other, 'grey', { width: 3 });
        g.curve((x) => x * x + c);
        // Over one x all tangents run the same way; at 0 the others' would cover the axis's numbers.
        for (const x of [-1.4, -0.7, 0, 0.7, 1.4]) {
          for (const each of x ? [...others, c] : [c]) {
            const y = x * x + each;
            const [color, width] = each === c ? (['orange', 8] as const) : (['guide', 5] as const);
            g.line([x - 0.2, y - 0.4 * x], [x + 0.2, y + 0.4 * x], color, { width });
          }
        }
        point.ride(g, (value) => [0, value]);
      },
    },
  ],
});
