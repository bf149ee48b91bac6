import {
  axes,
  BLUE,
  curve,
  dotXY,
  fitBox,
  GREY,
  num,
  ORANGE,
  ORANGE_TEXT,
  page,
  scene,
  seg,
  setRd,
  setSide,
  slider,
  ticksUp,
  tx,
  WHITE,
} from '../runtime';

export default page({
  title: '不定积分 · 原函数差一个常数',
  init: { c: 0 },
  readings: [
    [
      ['r-c', '常数 C'],
      ['r-s', '处处斜率 F′', 'emphasis'],
    ],
  ],
  views: [
    {
      steps: [
        ['C = 0：F(x) = x²，过原点', { c: 0 }],
        ['C = 3：整条曲线抬上去 3，斜率一点没变', { c: 3 }],
        ['C = −3：压下来 3，切线方向还是一样', { c: -3 }],
      ],
      notes: [
        'F(x) = x² + C 都是 f(x) = 2x 的原函数；C 是多少，曲线就上下挪多少。',
        '同一个 x 上的短切线高低不同、方向相同：斜率 2x 只看 x，不看 C。',
        '所以 ∫2x dx = x² + C：一族平行的曲线，彼此只差一个常数。',
      ],
      draw({ c }, { area }) {
        const L = fitBox([area.x + 46, area.y + 78, area.w - 100, area.h - 320], [-2.4, -4.4, 2.4, 7.2], {
          pad: 6,
          stretch: true,
        });
        // Each curve ends below the heading.
        const parabola = (k: number, reach: number, color: string, width: number) => {
          const end = Math.min(reach, Math.sqrt(7.5 - k));
          curve(L, (x) => x * x + k, -end, end, color, width);
        };
        const frame = axes(scene, L, { x: [-2.2, 2.2], y: [-4, 6.8], step: [1, 2] });
        for (const other of [c - 2, c - 0.9, c + 0.9, c + 2]) {
          if (other >= -4.2 && other <= 7) parabola(other, 2.2, GREY, 3);
        }
        parabola(c, 2.3, BLUE, 4.5);
        ticksUp(frame);
        for (const x of [-1.4, -0.7, 0, 0.7, 1.4]) {
          const y = x * x + c;
          const rise = 0.28 * 2 * x;
          seg(L.X(x - 0.28), L.Y(y - rise), L.X(x + 0.28), L.Y(y + rise), ORANGE, 3.5);
          dotXY(L.X(x), L.Y(y), 5, ORANGE_TEXT, WHITE, 1.5);
        }
        tx(area.x + 24, area.y + 42, 'F(x) = x² + C，短切线斜率为 2x（与 C 无关）', 'start', 'name');

        setRd('r-c', num(c));
        setRd('r-s', '2x');
        setSide(
          `C = ${num(c)}：F(x) = x² ${c < 0 ? '−' : '+'} ${num(Math.abs(c))}`,
          '灰色的几条也是原函数，只是 C 取了别的数。整族曲线一起上下挪，形状和斜率都不变。',
          '∫2x dx = x² + C 写的是整族曲线。再给一个条件才挑得出一条：F(0) = 1，就是 C = 1。',
        );
        slider(area, 0.86, -3, 3, c, [-3, -1.5, 0, 1.5, 3], '拖橙点改常数 C', num, 0.1);
      },
      onDrag: (c) => ({ c }),
    },
  ],
});
