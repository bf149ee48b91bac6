import {
  clamp,
  equals,
  markAngle,
  nameAngle,
  num,
  type Point,
  page,
  paper,
  trace,
  unitPoint,
  WHITE,
} from '../runtime';

/** Where one stands on the surface x² + 2y², and its gradient there. */
const P: Point = [1, 0.6];
const GRADIENT: Point = [2 * P[0], 4 * P[1]];
const STEEPEST = Math.hypot(...GRADIENT);
const UPHILL = Math.atan2(GRADIENT[1], GRADIENT[0]);

const derivative = (th: number) => GRADIENT[0] * Math.cos(th) + GRADIENT[1] * Math.sin(th);

/** The angle between the direction and the gradient, in degrees. */
const between = (th: number) =>
  (Math.acos(Math.min(1, Math.max(-1, derivative(th) / STEEPEST))) * 180) / Math.PI;

/** Around P, the valley's bottom at the lower left. */
const VIEW: [Point, Point] = [
  [-0.15, 2.1],
  [-0.5, 1.7],
];

/** The contour lines, one of them through P. */
const CONTOURS = [6, 5, 4, 3, 2, 1, 0.5].map((times) => {
  const level = times * (P[0] ** 2 + 2 * P[1] ** 2);
  return Array.from({ length: 121 }, (_, k): Point => {
    const [c, s] = unitPoint(3 * k);
    return [Math.sqrt(level) * c, Math.sqrt(level / 2) * s];
  });
});

/** Against the way of the contour lines, which cut their inside out of it. */
const CORNERS: Point[] = [
  [VIEW[0][1], VIEW[1][0]],
  [VIEW[0][0], VIEW[1][0]],
  [VIEW[0][0], VIEW[1][1]],
  [VIEW[0][1], VIEW[1][1]],
];

const inView = ([x, y]: Point): Point => [clamp(x, ...VIEW[0]), clamp(y, ...VIEW[1])];

const ahead = (th: number, length: number): Point => [
  P[0] + length * Math.cos(th),
  P[1] + length * Math.sin(th),
];

const say = ({ th }: { th: number }) =>
  [
    `Dᵤf ${equals(derivative(th), 3)}（φ ${equals(between(th), 0)}°）`,
    `P 处 ∇f = (${num(GRADIENT[0], 1)}, ${num(GRADIENT[1], 1)})，|∇f| ${equals(STEEPEST, 3)}。方向导数是 ∇f 在 u 上的投影 |∇f|·cos φ：φ 越小，上坡越陡。`,
    `θ 转到约 ${num(UPHILL)} rad，φ = 0，Dᵤf = |∇f| 最大；反过来 φ = 180°，下坡最陡。梯度既指出最快的方向，也给出最大的变化率。`,
  ] as const;

export default page({
  title: '方向导数 · 梯度指向最陡的上坡',
  init: { th: 0 },
  readings: [
    [
      ['r-t', '方向角 θ', ({ th }) => num(th)],
      ['r-d', 'Dᵤf', ({ th }) => num(derivative(th), 3), 'emphasis', 'green'],
    ],
  ],
  views: [
    {
      dragged: 'u 越靠近 ∇f 的方向，Dᵤf 越大',
      steps: [
        ['θ = 0：沿 x 轴走，Dᵤf = 2', { th: 0 }, say],
        ['θ = π/2：沿 y 轴走，Dᵤf = 2.4，比沿 x 轴快', { th: Math.PI / 2 }, say],
        ['θ ≈ 0.88：u 与 ∇f 同向，Dᵤf 冲到 3.12（最大）', { th: UPHILL }, say],
      ],
      notes: [
        'f(x, y) = x² + 2y² 的等高线是一圈圈椭圆。站在 P 点，升高多快，要看往哪边走。',
        'Dᵤf = ∇f · u = |∇f|·cos φ，只看走的方向和梯度的夹角：夹角越小，升得越快。',
        'θ 转到梯度的方向（约 0.88 rad），Dᵤf 最大，等于 |∇f|；正好相反的方向下降最快。',
      ],
      slider: ['th', [0, 6.283], 0.02, '拖橙点改方向角 θ', [0, 1.57, 3.14, 4.71, 6.28]],
      draw({ th }, { area, point }) {
        const title = 'f(x, y) = x² + 2y² 的等高线';
        const g = paper(area, ...VIEW, { step: 0.5, grid: false, title, equal: true });
        // The higher, the darker: each line shades all that lies above it.
        for (const contour of CONTOURS) {
          const line = contour.map(inView);
          g.fill([...CORNERS, CORNERS[0], ...line], 'blue', 0.3);
          trace(line.map(g.at), WHITE, 4);
        }
        // The slope covers the axes: they stand out again.
        g.line([VIEW[0][0], 0], [VIEW[0][1], 0], 'guide', { width: 4 });
        g.line([0, VIEW[1][0]], [0, VIEW[1][1]], 'guide', { width: 4 });
        // Both where u's handle never goes.
        g.pin([0.37, 0.28], '谷底', [0, 0], 'guide');
        g.pin([VIEW[0][1], VIEW[1][1]], '高处', [-1, -18], 'guide');
        const [direction, gradient] = [ahead(th, 0.78), ahead(UPHILL, 0.62)];
        // The gradient's part along u: the longer, the steeper.
        const foot = ahead(th, (0.62 * derivative(th)) / STEEPEST);
        g.line(P, foot, 'green', { width: 22 });
        g.line(gradient, foot, 'guide', { width: 3, dash: true });
        g.arrow(P, direction, 'orange', { width: 9 });
        g.arrow(P, gradient, 'blue', { width: 9 });
        // The handle leads the arrow and leaves its tip visible.
        point.ride(g, (angle) => ahead(angle, 1.02));
        if (between(th) >= 20) markAngle(g, P, direction, gradient, 44, 'purple');
        g.dot(P, 'ink', { r: 11 });
        // Beside its tip: beyond it, u's handle passes.
        g.name(gradient, '∇f', (UPHILL * 180) / Math.PI - 90, 'blue');
        // On the side away from both arrows.
        g.name(P, 'P', (UPHILL * 180) / Math.PI + 180);
        if (between(th) >= 20) nameAngle(g, P, direction, gradient, 44, 'φ', { color: 'purple' });
        g.name(ahead(th, 1.02), 'u', (th * 180) / Math.PI + 90, 'orange', 40);
      },
    },
  ],
});
