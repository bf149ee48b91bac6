import {
  BLUE_PALE,
  equals,
  geoPath,
  num,
  type Point,
  type Point3,
  type Projection,
  page,
  scene,
  space,
  svgEl,
} from '../runtime';

const EXACT = 2 / 3;

/** The height over a cell's lower left corner. */
const f = (x: number, y: number) => x * x + y * y;

function columns(n: number): number {
  let sum = 0;
  for (let i = 0; i < n; i++) for (let j = 0; j < n; j++) sum += f(i / n, j / n) / (n * n);
  return sum;
}

/** Heights are drawn half as high as lengths: the solid is twice as high as its base is wide. */
const LOW = 0.5;

/** So many shades tell the heights apart. */
const SHADES = 8;

/** From pale cream at height 0 to orange at height 2; `light` is less on the sides. */
function shade(height: number, light: number): string {
  const share = Math.round((height / 2) * SHADES) / SHADES;
  return `rgb(${[255 - 24 * share, 238 - 138 * share, 200 - 160 * share].map((part) => Math.round(part * light))})`;
}

/** The columns from the back to the front. What has one colour in a row is one shape: there are up to 576 of them. */
function columnsOf(n: number, P: Projection): void {
  const group = svgEl(scene, 'g', { stroke: 'white', 'stroke-width': n > 12 ? 1 : 2 });
  for (let j = n - 1; j >= 0; j--) {
    const [near, far] = [j / n, (j + 1) / n];
    const tops = new Map<string, string>();
    const sides = new Map<string, string>();
    const add = (shapes: Map<string, string>, fill: string, corners: Point[]) =>
      shapes.set(fill, (shapes.get(fill) ?? '') + geoPath(corners, true));
    for (let i = 0; i < n; i++) {
      const [left, right] = [i / n, (i + 1) / n];
      const height = f(left, near);
      const z = LOW * height;
      add(tops, shade(height, 1), [P(left, near, z), P(right, near, z), P(right, far, z), P(left, far, z)]);
      add(sides, shade(height, 0.93), [
        P(left, near, 0),
        P(right, near, 0),
        P(right, near, z),
        P(left, near, z),
      ]);
      // The next column is higher and hides this side.
      if (i === n - 1)
        add(sides, shade(height, 0.82), [
          P(right, near, 0),
          P(right, far, 0),
          P(right, far, z),
          P(right, near, z),
        ]);
    }
    for (const shapes of [tops, sides]) for (const [fill, d] of shapes) svgEl(group, 'path', { d, fill });
  }
}

/** The edges of the surface over the square, once around. */
const SIDES: readonly ((t: number) => Point)[] = [
  (t) => [t, 0],
  (t) => [1, t],
  (t) => [1 - t, 1],
  (t) => [0, 1 - t],
];

/** The surface as a roof over the columns: the room under it is what they still lack. */
function roof(P: Projection): Point[] {
  return SIDES.flatMap((side) =>
    Array.from({ length: 16 }, (_, i) => {
      const [x, y] = side(i / 16);
      return P(x, y, LOW * f(x, y));
    }),
  );
}

const say = ({ n }: { n: number }) =>
  [
    `n = ${n}：Sₙ ${equals(columns(n), 4)}，还差 ${num(EXACT - columns(n), 4)}`,
    // The area comes last, where room for longer numbers leaves no gap.
    `每根小柱的体积 = 左下角的 f 值 × 格子面积。格子越细，角上的值越能代表整格，误差越小。现在一格的面积是 ${n > 1 ? `1/${n * n} ${equals(1 / (n * n), 4)}` : 1}`,
    '二重积分也是分割、取点、求和、取极限四步。f 连续时，只要最大的格子直径趋于 0，极限就和怎么分、取哪个点无关。',
  ] as const;

export default page({
  title: '二重积分 · 分割求和',
  opening: '底面分成 4 × 4 格，每格立一根小柱',
  init: { n: 4 },
  readings: [
    [
      ['r-n', 'n × n', ({ n }) => `${n} × ${n}`],
      ['r-s', 'Sₙ', ({ n }) => num(columns(n), 4), 'orange'],
      ['r-e', '误差', ({ n }) => num(EXACT - columns(n), 4), 'emphasis'],
    ],
  ],
  views: [
    {
      dragged: 'n 越大，柱子越细，和越接近 2/3',
      steps: [
        ['n = 3：格子很粗，和只有 0.4 左右', { n: 3 }, say],
        ['n = 8：格子细了，和已经到 0.5469', { n: 8 }, say],
        ['n = 24：Sₙ ≈ 0.6256，n 再大就趋于 2/3', { n: 24 }, say],
      ],
      notes: [
        '正方形 [0, 1]² 分成 n × n 格，每格拿左下角的 f 值当柱高，颜色越深越高；体积加起来就是 Sₙ。',
        '格子越细，Sₙ 越大，一步步靠近真正的体积 2/3。',
        'n 越大 Sₙ 越准，它的极限就是二重积分 ∬(x² + y²)dxdy = 2/3。',
      ],
      slider: ['n', [1, 24], 1, '拖橙点改每边格数 n', [1, 6, 12, 18, 24]],
      draw({ n }, { area }) {
        const corners: Point3[] = [
          [0, 0, 0],
          [1, 0, 0],
          [0, 1, 0],
          [1, 1, 2 * LOW],
        ];
        const { g, P } = space(area, 'f(x, y) = x² + y²，在单位正方形上', corners);
        columnsOf(n, P);
        const edge = roof(P);
        svgEl(scene, 'path', { d: geoPath(edge, true), fill: BLUE_PALE, opacity: 0.15 });
        g.path([...edge, edge[0]], 'blue', { width: 5 });
        for (const y of [0, 1]) g.line(P(1, y, 0), P(1, y, LOW * f(1, y)), 'blue', { width: 3, dash: true });
        g.name(P(0, 0, 0), 'x = 0', 270);
        g.name(P(1, 0, 0), 'x = 1', 270);
        g.name(P(0.5, 0, 0), 'y = 0', 270);
        g.name(P(1, 1, 0), 'y = 1', 330);
        g.name(P(0, 1, LOW), 'z = x² + y²', 120, 'blue');
      },
    },
  ],
});
