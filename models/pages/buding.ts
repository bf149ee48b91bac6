import {
  BLUE,
  curve,
  dotXY,
  GREY,
  GUIDE,
  graph,
  num,
  ORANGE,
  ORANGE_TEXT,
  type Point,
  page,
  poly,
  seg,
  setRd,
  setSide,
  slider,
  ticksUp,
  tx,
  WHITE,
  YELLOW,
} from '../runtime';

export default page({
  title: '不定积分 · 原函数与面积',
  init: { C: 0, b: 1.5 },
  readings: [
    [
      ['r-C', 'C'],
      ['r-f', 'F(1)', 'emphasis'],
    ],
    [
      ['r-b', 'b'],
      ['r-S', '阴影面积 S(b)', 'emphasis'],
      ['r-F', 'F(b) − F(0)'],
    ],
  ],
  views: [
    {
      label: '原函数家族',
      steps: [
        ['拖橙点改 C：原函数图象只上下平移', { C: 0 }],
        ['把 C 拖到 2：曲线整体上移 2 格', { C: 2 }],
      ],
      notes: '拖下面的橙点改 C：x² + C 的图象是一族抛物线，只上下挪。',
      draw({ C }, { area }) {
        const L = graph(area, [-2.6, -2, 2.6, 9], [-2, 2], [-2, 8], [1, 2], 0.76, 56, true);
        for (const c of [-2, -1, 0, 1, 2, 3]) {
          if (c !== C) curve(L, (x) => x * x + c, -2.2, 2.2, GREY, 3);
        }
        curve(L, (x) => x * x + C, -2.3, 2.3, ORANGE, 5);
        ticksUp(L);
        dotXY(L.X(1), L.Y(1 + C), 10, ORANGE, WHITE, 3);
        // Beside the point; above the horizontal axis or below its numbers where it would cover them.
        const lower = C === -1 ? -16 : C === -2 ? 46 : 14;
        tx(L.X(1) + 22, L.Y(1 + C) + lower, `F(1) = ${1 + C}`, 'start', 'name', ORANGE_TEXT);
        tx(area.x + 24, area.y + 42, 'F(x) = x² + C，导数都是 2x', 'start', 'name');

        setRd('r-C', num(C, 1));
        setRd('r-f', `1 + ${num(C, 1)} = ${num(1 + C, 1)}`);
        setSide(
          `C = ${num(C, 1)}：F(x) = x² + ${num(C, 1)}`,
          '这些抛物线是同一条上下挪出来的：同一条竖线上，切线都平行。C 是几，x² + C 的导数都是 2x，所以全是 2x 的原函数。',
          'F′(x) = f(x) 时，∫ f(x) dx = F(x) + C，C 是任意常数。这里 ∫ 2x dx = x² + C。',
        );
        slider(area, 0.86, -2, 3, C, [-2, -1, 0, 1, 2, 3], '拖橙点改常数 C', num, 1);
      },
      onDrag: (C) => ({ C }),
    },
    {
      label: '变上限面积',
      steps: [
        ['拖橙点改上限 b：阴影面积和 F(b) − F(0) 相等', { b: 1.5 }],
        ['把 b 拖到 3：面积 = 3² = 9', { b: 3 }],
      ],
      notes: '拖下面的橙点改上限 b：阴影面积 S(b) 总等于 F(b) − F(0)。',
      draw({ b }, { area }) {
        const L = graph(area, [-0.2, -0.5, 3.2, 6.5], [0, 3], [0, 6], 1, 0.68, 80);
        const corners: Point[] = [
          [0, 0],
          [b, 2 * b],
          [b, 0],
        ];
        poly(L, corners, YELLOW, ORANGE_TEXT, 2, 0.45);
        curve(L, (x) => 2 * x, 0, 3, BLUE, 5);
        seg(L.X(b), L.Y(0), L.X(b), L.Y(2 * b), GUIDE, 3, '10 8');
        dotXY(L.X(b), L.Y(2 * b), 11, ORANGE, WHITE, 3);
        tx(L.X(b) + 16, L.Y(2 * b) + 36, '(b, 2b)', 'start', 'name', ORANGE_TEXT);
        tx(area.x + 24, area.y + 42, 'f(x) = 2x，求从 0 到 b 的曲边三角形面积', 'start', 'name');

        const size = num(b * b, 3);
        setRd('r-b', num(b));
        setRd('r-S', size);
        setRd('r-F', size);
        setSide(
          `b = ${num(b)}：阴影面积 = ${size}`,
          `阴影是直角三角形，底 b、高 2b：½ × b × 2b = ${size}。换原函数 F(x) = x² 来算，F(b) − F(0) = ${size}。两边总相等。`,
          '变速运动的路程、曲线下的面积，都能用原函数两头的差来算：F(b) − F(a)。',
        );
        slider(area, 0.86, 0.5, 3, b, [0.5, 1, 1.5, 2, 2.5, 3], '拖橙点改上限 b', num, 0.1);
      },
      onDrag: (b) => ({ b }),
    },
  ],
});
