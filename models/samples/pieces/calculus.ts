import { area as areaUnder, graph, riemann, secant } from '../../pieces/calculus';
import { curve, drawLine, graph as frameOf, slider } from '../../pieces/kit';
import { plot } from '../../pieces/plot';
import { axes, fitBox, num, ORANGE, scene } from '../../runtime';
import type { View } from '../../runtime/page';
import type { Values } from './state';

const f = (x: number) => x * x;
const dxOf = (t: number) => Math.round(15 * t) / 10;
const touchOf = (t: number) => 4 * t - 2;
const countOf = (t: number) => 1 + Math.round(29 * t);

function leftSum(n: number): number {
  let sum = 0;
  for (let i = 0; i < n; i++) sum += f((2 * i) / n) * (2 / n);
  return sum;
}

export const calculus: View<Values> = {
  label: '微积分',
  steps: [
    [
      '割线的斜率：Δx 越小，越接近切线',
      { t: 0.8 },
      ({ t }) => [
        dxOf(t) ? `Δx = ${num(dxOf(t))}：斜率 = ${num(2 + dxOf(t))}` : 'Δx → 0：切线的斜率 = 2',
        'y = x² 在 x = 1 处，割线的斜率是 2 + Δx。',
      ],
    ],
    [
      '矩形的和：分得越细，越接近面积',
      { t: 0.2 },
      ({ t }) => [
        `n = ${countOf(t)}：和 = ${num(leftSum(countOf(t)), 3)}`,
        '每个矩形取左端的高，缺的角就是误差。面积是 8/3 ≈ 2.667。',
      ],
    ],
    [
      '一条记录画出整幅图',
      { t: 0.5 },
      ['sin x 和 x − x³/6 在原点附近几乎重合', '离原点越远，两条曲线分得越开。'],
    ],
    [
      '',
      { t: 0.75 },
      ({ t }) => [
        `a = ${num(touchOf(t))}：切线的斜率 = ${num(2 * touchOf(t))}`,
        'y = x² 在 x = a 处，切线的斜率是 2a。',
      ],
    ],
  ],
  notes: '拖下面的橙点，看数怎么变。',
  slider: ['t', [0, 1], 0.01, '拖橙点', [0, 0.5, 1]],
  draw({ t, step }, { area }) {
    if (step === 2) {
      graph(scene, area.x, area.y, {
        w: area.w,
        h: area.h,
        range: [-4, -2, 4, 2],
        area: { f: 'sin(x)', range: [0, 4 * t], color: 'compare' },
        curves: [
          { f: 'x - x^3/6', color: 'observe' },
          { f: 'sin(x)', color: 'subject', label: 'sin x' },
        ],
        marks: [{ at: [0, 0], label: false }],
      });
      return;
    }
    if (step === 3) {
      const a = touchOf(t);
      const g = frameOf(area, [-3, -2, 3, 5], [-3, 3], [-2, 5], 1);
      curve(g, f, -2.2, 2.2);
      drawLine(g, 2 * a, -a * a, [-3, -2, 3, 5], ORANGE, 4);
      slider(area, 0.82, -2, 2, a, [-2, 0, 2], '切点的 a', num);
      return;
    }
    const L = fitBox(area, [-1, -1, 3, 7], { pad: 72, stretch: true });
    const frame = axes(scene, L, { x: [-1, 3], y: [-1, 7], step: 1 });
    if (step) {
      areaUnder(scene, frame, f, [0, 2], { color: 'subject' });
      riemann(scene, frame, f, [0, 2], countOf(t), { color: 'observe' });
    }
    plot(scene, frame, f, { color: 'subject' });
    if (!step) secant(scene, frame, f, 1, dxOf(t), { color: 'observe' });
  },
};
