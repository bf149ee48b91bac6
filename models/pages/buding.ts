import { num, page, paper } from '../runtime';

/** "+ 2", "− 2" */
const added = (C: number) => `${C < 0 ? '−' : '+'} ${num(Math.abs(C))}`;

export default page({
  title: '不定积分 · 原函数与面积',
  init: { C: 0, b: 1.5 },
  readings: [
    [
      ['r-C', 'C', ({ C }) => num(C)],
      ['r-f', 'F(1)', ({ C }) => `1 ${added(C)} = ${num(1 + C)}`, 'emphasis'],
    ],
    [
      ['r-b', 'b', ({ b }) => num(b)],
      ['r-S', '阴影面积 S(b)', ({ b }) => num(b * b), 'emphasis'],
      ['r-F', 'F(b) − F(0)', ({ b }) => num(b * b)],
    ],
  ],
  views: [
    {
      label: '原函数家族',
      steps: [
        ['拖橙点改 C：原函数图象只上下平移', { C: 0 }, family],
        ['把 C 拖到 2：曲线整体上移 2 格', { C: 2 }, family],
      ],
      notes: '拖下面的橙点改 C：x² + C 的图象是一族抛物线，只上下挪。',
      slider: ['C', [-2, 3], 1, '拖橙点改常数 C', [-2, -1, 0, 1, 2, 3]],
      draw({ C }, { area, point }) {
        const g = paper(area, [-2.3, 2.3], [-2, 8], { step: [1, 2], title: 'F(x) = x² + C，导数都是 2x' });
        for (const c of [-2, -1, 0, 1, 2, 3]) if (c !== C) g.curve((x) => x * x + c, 'grey', { width: 3 });
        g.curve((x) => x * x + C, 'orange');
        // Over x = 1 all tangents run the same way.
        for (const c of [-2, -1, 0, 1, 2, 3]) {
          const [color, width] = c === C ? (['orange', 8] as const) : (['guide', 5] as const);
          g.line([0.72, 0.44 + c], [1.28, 1.56 + c], color, { width });
        }
        point.ride(g, (c) => [1, 1 + c]);
        g.name([1, 1 + C], `F(1) = ${1 + C}`, 0, 'orange');
      },
    },
    {
      label: '变上限面积',
      steps: [
        ['拖橙点改上限 b：阴影面积和 F(b) − F(0) 相等', { b: 1.5 }, area],
        ['把 b 拖到 3：面积 = 3² = 9', { b: 3 }, area],
      ],
      notes: '拖下面的橙点改上限 b：阴影面积 S(b) 总等于 F(b) − F(0)。',
      slider: ['b', [0.5, 3], 0.1, '拖橙点改上限 b', [0.5, 1, 1.5, 2, 2.5, 3]],
      draw({ b }, { area, point }) {
        const g = paper(area, [0, 3.2], [0, 6.4], {
          step: 1,
          title: 'f(x) = 2x，求从 0 到 b 的三角形面积',
        });
        g.under((x) => 2 * x, [0, b]);
        g.curve((x) => 2 * x);
        g.drop([b, 2 * b], 'x');
        point.ride(g, (x) => 2 * x);
        g.name([b, 2 * b], '(b, 2b)', 330, 'orange');
      },
    },
  ],
});

function family({ C }: { C: number }) {
  return [
    `C = ${num(C)}：F(x) = x² ${added(C)}`,
    '这些抛物线是同一条上下挪出来的：同一条竖线上，切线都平行。C 是几，x² + C 的导数都是 2x，所以全是 2x 的原函数。',
    'F′(x) = f(x) 时，∫ f(x) dx = F(x) + C，C 是任意常数。这里 ∫ 2x dx = x² + C。',
  ] as const;
}

function area({ b }: { b: number }) {
  const size = num(b * b);
  return [
    `b = ${num(b)}：阴影面积 = ${size}`,
    `阴影是直角三角形，底 b、高 2b：½ × b × 2b = ${size}。换原函数 F(x) = x² 来算，F(b) − F(0) = ${size}。两边总相等。`,
    'f ≥ 0 时，变速运动的路程、曲线下的面积，都能用原函数两头的差来算：F(b) − F(a)。',
  ] as const;
}
