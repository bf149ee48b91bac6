import { integral } from '../pieces/calculus';
import { equals, num, ORANGE_TEXT, type Point, page, paper, steady, tx } from '../runtime';

function integrand(x: number, a: number): number {
  if (x <= 1e-9) return a === 1 ? 1 : 0;
  return x ** (a - 1) * Math.exp(-x);
}

const known = new Map<number, number>();

/** Γ(a) by way of Γ(a + 3), whose curve starts flat enough for a sum; beyond 50, nothing is left of it. */
function gamma(a: number): number {
  const area = known.get(a) ?? integral((x) => integrand(x, a + 3), [0, 50], 3000) / (a * (a + 1) * (a + 2));
  known.set(a, area);
  return area;
}

/** The curves of some whole numbers, which stay in sight. */
const LANDMARKS = [3, 4, 5].map((n) => ({
  n,
  curve: Array.from({ length: 81 }, (_, i): Point => [0.15 * i, integrand(0.15 * i, n)]),
}));

const say = ({ a }: { a: number }) =>
  [
    `a = ${num(a)}：Γ(a) ${equals(gamma(a), 3)}`,
    '曲线下的面积就是 Γ(a)。从 a 到 a + 1，峰右移 1，尾巴拖得更远，面积变成原来的 a 倍。',
    Number.isInteger(a)
      ? `a 是整数时正好是阶乘：Γ(${a}) = ${num(gamma(a), 0)} = ${a - 1}!，比 a! 少乘一个 a。`
      : 'a 不是整数时，Γ(a) 一般写不成简单的式子；递推 Γ(a + 1) = a·Γ(a) 仍然成立。',
  ] as const;

export default page({
  title: '含参积分 · Γ 函数随参数变',
  opening: 'a = 2：曲线下的面积 Γ(2) = 1',
  init: { a: 2 },
  readings: [
    [
      ['r-a', '参数 a', ({ a }) => num(a)],
      ['r-g', 'Γ(a)', ({ a }) => num(gamma(a), 3), 'emphasis', 'orange'],
    ],
  ],
  views: [
    {
      dragged: '曲线下的面积就是 Γ(a)',
      steps: [
        ['a = 1：Γ(1) = 1，面积恰好是 1', { a: 1 }, say],
        ['a = 3：峰右移，Γ(3) = 2', { a: 3 }, say],
        ['a = 5：尾巴拖到 x = 10 还在，Γ(5) = 24', { a: 5 }, say],
      ],
      notes: [
        'Γ(a) = ∫₀^∞ x^{a−1}·e^{−x} dx。a 一变大，被积函数就变形：峰往右走，尾巴变厚。',
        '曲线下的面积总是 Γ(a)。a 变大，峰右移、尾巴拖远；过了 2，面积越涨越快。',
        'n 是正整数时 Γ(n) = (n−1)!，这是最要紧的一族：Γ(1) = 1，Γ(3) = 2，Γ(5) = 24。',
      ],
      slider: ['a', [1, 5], 0.05, '拖橙点改参数 a', [1, 2, 3, 4, 5]],
      draw({ a }, { area, point }) {
        const peakOf = (value: number): Point => [value - 1, integrand(value - 1, value)];
        const f = (x: number) => integrand(x, a);
        const title = `被积函数 x^{a−1}·e^{−x}，a = ${num(a)}`;
        const g = paper(area, [0, 12.8], [0, 5], { step: 1, title });
        // Where the class has been, or will come: the areas 2, 6, 24 stay in sight.
        for (const { curve } of LANDMARKS) {
          g.path(curve, 'grey', { width: 4, dash: true });
        }
        g.under(f, [0, 12], 'yellow');
        g.curve(f, 'orange', { x: [0, 12], width: 7 });
        g.drop(peakOf(a), 'x');
        point.ride(g, peakOf);
        const size = gamma(a);
        const said = `面积 Γ(${steady(a)}) ${equals(size)[0]} ${steady(size)}`;
        tx(g.X(7.8), g.Y(3.6), said, 'start', 'value', ORANGE_TEXT, 34);
        // On the side where the curve falls; the known areas stand over their tails, where no peak comes.
        if (a > 1.05) g.name(peakOf(a), '峰 x = a−1', 60, 'orange');
        for (const { n } of LANDMARKS) {
          const x = n > 3 ? 7 : 4.2;
          if (a < n - 0.4 || a > n + 0.9)
            g.name([x, integrand(x, n)], `面积 ${num(gamma(n), 0)}`, 60, 'guide');
        }
      },
    },
  ],
});
