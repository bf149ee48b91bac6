import { num, page, paper } from '../runtime';

/** The partial sum of the square wave's series up to the order n: odd sines only. */
function wave(n: number, x: number): number {
  let sum = 0;
  for (let k = 1; k <= n; k += 2) sum += Math.sin(k * x) / k;
  return (4 / Math.PI) * sum;
}

const SAMPLES = Array.from({ length: 2001 }, (_, i) => -Math.PI + (2 * Math.PI * i) / 2000);
const peak = (n: number) => Math.max(...SAMPLES.map((x) => wave(n, x)));

function say({ n }: { n: number }) {
  const top = peak(n);
  return [
    `n 取到 ${n}（${(n + 1) / 2} 个正弦）：峰值 ${num(top, 3)}，比方波高 ${num(top - 1, 3)}`,
    n === 1
      ? '只留一个正弦，当然还是圆滑的波浪。'
      : '项数增加后平顶和陡边都在变好，可是跳变右侧那一小截始终冲过头。',
    'Dirichlet 定理：f 分段光滑时，部分和在连续点收敛到函数值，在跳变处收敛到左右极限的平均，这里是 0。峰值却不降到 1，极限约 1.179：这叫 Gibbs 现象。',
  ] as const;
}

export default page({
  title: 'Fourier 级数 · 方波的部分和',
  init: { n: 1 },
  readings: [
    [
      ['r-n', '最高阶 n', ({ n }) => n],
      ['r-p', '峰值', ({ n }) => num(peak(n), 3), 'emphasis'],
    ],
  ],
  views: [
    {
      dragged: 'n 越大，曲线越像方波',
      steps: [
        ['n = 1：只有一条正弦，离方波还远', { n: 1 }, say],
        ['n = 7：平顶出来了，拐角开始陡', { n: 7 }, say],
        ['n = 21：更像了，但峰值仍在 1.18', { n: 21 }, say],
      ],
      notes: [
        '方波由正弦叠出来：Sₙ = (4/π)·Σ sin(kx)/k，k 只取奇数。项数越多越像方波。',
        '项数增加，平顶更平，跳变更陡，可拐角总要冲高一点。',
        '峰值停在约 1.179，比方波高出约 0.179；再加多少项也消不掉，这就是 Gibbs 现象。',
      ],
      slider: ['n', [1, 21], 2, '拖橙点改最高阶 n', [1, 5, 9, 15, 21]],
      draw({ n }, { area }) {
        const title = `灰色虚线：理想方波　蓝线：${n} 阶部分和`;
        const g = paper(area, [-3.4, 3.4], [-1.5, 1.5], { step: [1, 0.5], title });
        for (const [from, to] of [
          [-Math.PI, 0],
          [0, Math.PI],
        ]) {
          const height = from < 0 ? -1 : 1;
          g.fill(
            [
              [from, 0],
              [to, 0],
              [to, height],
              [from, height],
            ],
            'grey',
            0.35,
          );
        }
        const ideal = { width: 4, dash: true };
        g.line([-Math.PI, -1], [0, -1], 'guide', ideal);
        g.line([0, -1], [0, 1], 'guide', ideal);
        g.line([0, 1], [Math.PI, 1], 'guide', ideal);
        g.curve((x) => wave(n, x), 'blue', { x: [-Math.PI, Math.PI] });
        const top = peak(n);
        g.line([-Math.PI, top], [Math.PI, top], 'orange', { width: 4, dash: true });
        g.name([2.6, top], `峰值 ${num(top, 3)}`, 90, 'orange');
      },
    },
  ],
});
