import { equals, num, type Point, page, paper } from '../runtime';

/** The curve's left point stays where it is. */
const A = -1.6;

/** So low stands ξ, whether the tangent is above or below. */
const FOOT = -1.05;

const f = (x: number) => x ** 3 / 3 - x;
const slope = (b: number) => (f(b) - f(A)) / (b - A);

/** Where the tangent is parallel to the secant: of two places between A and b the one nearer to the middle. */
function xi(b: number): number {
  const distance = Math.sqrt(1 + slope(b));
  const middle = (A + b) / 2;
  const inside = [-distance, distance].filter((x) => x > A && x < b);
  return inside.reduce((best, x) => (Math.abs(x - middle) < Math.abs(best - middle) - 1e-9 ? x : best));
}

function say({ b }: { b: number }) {
  const k = num(slope(b), 3);
  return [
    `割线斜率 ${k}，在 ξ ${equals(xi(b), 3)} 处切线斜率也是 ${k}（b = ${num(b)}）`,
    '割线斜率是从 A 到 B 的平均变化率。把割线平着移到刚好碰到曲线，切点处的瞬时变化率 f′(ξ) 就等于它。',
    '拉格朗日中值定理：f 在 [a, b] 上连续、在 (a, b) 内可导，就有 ξ ∈ (a, b)，使 f(b) − f(a) = f′(ξ)(b − a)。f(a) = f(b) 时就是罗尔定理。',
  ] as const;
}

export default page({
  title: '微分中值定理 · 割线平移',
  init: { b: 1.9 },
  readings: [
    [
      ['r-k', '割线斜率', ({ b }) => num(slope(b), 3), 'orange'],
      ['r-xi', 'ξ', ({ b }) => num(xi(b), 3), 'emphasis'],
    ],
  ],
  views: [
    {
      steps: [
        ['看割线 AB：a 固定在 −1.6，斜率是平均变化率', { b: 1.9 }, say],
        ['把割线平移至相切，切点就是 ξ', { b: 1.2 }, say],
        ['改 b：ξ 跟着动，始终在 (a, b) 里', { b: 1.5 }, say],
      ],
      notes: [
        '曲线上取两点 A、B，连成割线，斜率 k = [f(b) − f(a)]/(b − a)。',
        '割线上下平移，中间总有一处刚好碰到曲线；切点的横坐标叫 ξ。',
        '拖动 b，ξ 跟着动，总在 a 和 b 之间；有两处时取近中点的。',
      ],
      slider: ['b', [0.3, 1.9], 0.05, '拖橙点改右端点 b', [0.5, 1, 1.5, 1.9]],
      draw({ b, step }, { area, point }) {
        const g = paper(area, [-2.2, 2.2], [-1.15, 1.15], { step: 0.5, title: 'f(x) = x³/3 − x，切线∥割线' });
        const k = slope(b);
        const touch: Point = [xi(b), f(xi(b))];
        const [x, y] = touch;
        g.curve(f);
        const [secant, tangent] = [f(A) - k * A, y - k * x];
        // On its way to the curve the secant leaves traces.
        for (const share of step === 1 ? [0.25, 0.5, 0.75] : []) {
          g.straight(k, secant + share * (tangent - secant), 'grey', { width: 4, dash: true });
        }
        g.straight(k, secant, 'orange');
        g.line([x - 0.82, y - 0.82 * k], [x + 0.82, y + 0.82 * k], 'green', { width: 6 });
        g.line(touch, [x, FOOT], 'guide', { width: 3, dash: true });
        g.dot([A, f(A)], 'blue');
        point.ride(g, f);
        g.dot(touch, 'green', { r: 11 });
        g.name([A, f(A)], 'A', 135, 'blue');
        g.name([b, f(b)], 'B', 45, 'orange', 30);
        g.name([x, FOOT], `ξ ${equals(x, 3)}`, 105, 'green');
      },
    },
  ],
});
