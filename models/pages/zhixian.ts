import {
  equals,
  GEO_RAD,
  geoRight,
  num,
  type Point,
  page,
  paper,
  type Side,
  scene,
  unitPoint,
} from '../runtime';

const SLOPES = [-1.5, -1, -0.5, 0, 0.5, 1, 1.5];

/** The angle of inclination, 0° up to 180°. */
function inclination(k: number): number {
  const degrees = Math.atan(k) / GEO_RAD;
  return degrees < 0 ? degrees + 180 : degrees;
}

const isParallel = (k2: number) => Math.abs(k2 - 1) < 0.02;
const isPerpendicular = (k2: number) => Math.abs(k2 + 1) < 0.02;
const relation = (k2: number) => (isParallel(k2) ? '平行' : isPerpendicular(k2) ? '垂直' : '相交');

/** Where y = x + 1 and y = k₂x − 1 meet. */
function crossing(k2: number): Point {
  const x = 2 / (k2 - 1);
  return [x, x + 1];
}

const X = [-3, 3] as const;
const Y = [-3, 4] as const;
const onPaper = ([x, y]: Point) => x >= X[0] && x <= X[1] && y >= Y[0] && y <= Y[1];

export default page({
  title: '直线 · 斜率与两条直线的位置关系',
  init: { k: 1, k2: -1 },
  readings: [
    [
      ['r-k', '斜率 k', ({ k }) => num(k)],
      ['r-a', '倾斜角 α', ({ k }) => `${num(inclination(k), 0)}°`, 'emphasis'],
    ],
    [
      ['r-k2', 'k₂', ({ k2 }) => num(k2)],
      ['r-prod', 'k₁·k₂', ({ k2 }) => num(k2)],
      ['r-rel', '位置', ({ k2 }) => relation(k2), 'emphasis'],
    ],
  ],
  views: [
    {
      label: '斜率与倾斜角',
      steps: [
        ['拖橙点改 k：k = 1 时倾斜角 45°', { k: 1 }, inclined],
        ['把 k 拖到 −1：倾斜角变成 135°', { k: -1 }, inclined],
      ],
      notes: '拖下面的橙点改斜率 k，看 Δy/Δx 和倾斜角 α：k 可正可负，0° ≤ α < 180°。',
      slider: ['k', [-1.5, 1.5], 0.05, '拖橙点改斜率 k', SLOPES],
      draw({ k }, { area, point }) {
        const g = paper(area, [-3, 3], [-2, 4], { step: 1, equal: true });
        const [A, corner, end]: Point[] = [
          [0, 1],
          [1, 1],
          [1, 1 + k],
        ];
        g.straight(k, 1, 'blue', { width: 6 });
        g.line(A, corner, 'ink', { width: 4, dash: true });
        g.line(corner, end, 'ink', { width: 4, dash: true });
        const alpha = inclination(k);
        if (alpha) {
          const arc = Array.from({ length: 41 }, (_, i): Point => {
            const [c, s] = unitPoint((alpha * i) / 40);
            return [0.4 * c, 1 + 0.4 * s];
          });
          g.path(arc, 'orange', { width: 6 });
          // Just over the side that stays where it is, in front of the handle.
          g.pin([0.58, 1.18], 'α', [0, 0], 'orange');
        }
        g.dot(A, 'blue', { r: 12 });
        point.ride(g, (slope) => [1, 1 + slope]);
        // Outside the triangle: over it for k < 0, else under it.
        g.pin(k < 0 ? [1.4, 1.32] : [0.82, 0.7], 'Δx = 1', [0, 0]);
        g.name([1, 1 + k / 2], `Δy = ${num(k)}`, 0);
        // On the left, too, the line never runs through a name.
        g.pin([-0.8, k < 0 ? 0.78 : 1.22], 'A(0,1)', [0, 0], 'blue');
      },
    },
    {
      label: '两条直线',
      about: ['两直线平行与垂直', '直线的平行与垂直'],
      steps: [
        ['拖橙点改 k₂：k₁·k₂ = −1 时两直线垂直', { k2: -1 }, related],
        ['把 k₂ 拖到 1：两条直线平行', { k2: 1 }, related],
      ],
      notes: '拖下面的橙点改 l₂ 的斜率 k₂：看平行、垂直、相交时，k₁·k₂ 各是多少。',
      slider: ['k2', [-1.5, 1.5], 0.05, '拖橙点改 l₂ 的斜率 k₂', SLOPES],
      draw({ k2 }, { area }) {
        const g = paper(area, X, Y, { step: 1, equal: true });
        g.straight(1, 1, 'blue', { width: 6 });
        g.straight(k2, -1, 'orange', { width: 6 });
        const meeting = crossing(k2);
        if (!isParallel(k2) && onPaper(meeting)) {
          if (isPerpendicular(k2)) {
            const side = Math.SQRT1_2;
            geoRight(scene, g.at(meeting), [side, -side], [side, side], 26, 'bd-ink', g.S);
          }
          g.dot(meeting, 'green', { r: 13 });
        }
        g.name([3, 4], 'l₁：y = x + 1', 0, 'blue');
        // On the right, where the line is still on the paper.
        const x = k2 < 0 ? Math.min(2.1, -1.7 / k2) : 2.1;
        const away = 0.36 / Math.hypot(1, k2);
        g.center([[x + k2 * away, k2 * x - 1 - away]], 'l₂', 'orange');
      },
    },
  ],
});

function inclined({ k }: { k: number }): Side {
  const way = k > 0 ? `上升 ${num(k)}` : k < 0 ? `下降 ${num(-k)}` : '不升不降';
  return [
    `斜率 k = ${num(k)}：倾斜角 α ${equals(inclination(k), 0)}°`,
    `从 A(0,1) 向右走 1，再竖着走 Δy，又回到直线上。竖的比横的，就是 k = tan α：每向右 1，直线${way}。`,
    'k = tan α = (y₂ − y₁)/(x₂ − x₁)。α 从 x 轴正方向量到直线向上的方向，水平线的 α 是 0°；α = 90° 时没有斜率。',
  ];
}

function related({ k2 }: { k2: number }): Side {
  const meeting = crossing(k2);
  const [x, y] = meeting.map((value) => num(value));
  const why = isParallel(k2)
    ? 'k₁·k₂ = 1，不是 −1；k₁ = k₂，两条直线一样斜，截距 1 和 −1 不同，所以平行。'
    : isPerpendicular(k2)
      ? 'k₁·k₂ = 1 × (−1) = −1：两个斜率的积是 −1，所以两条直线垂直。'
      : `k₁ ≠ k₂，两条直线相交；k₁·k₂ = ${num(k2)}，不是 −1，所以不垂直。${onPaper(meeting) ? '' : `交点 (${x}, ${y}) 在图外。`}`;
  return [
    `k₁ = 1，k₂ = ${num(k2)}：两条直线${relation(k2)}`,
    why,
    '斜率都存在时：k₁ = k₂ 且截距不同，两直线平行；k₁·k₂ = −1，两直线垂直。',
  ];
}
