import { fitBox, num, page, scene, sketch, svgEl, tx } from '../runtime';

const EXACT = 2 / 3;

/** The height over a cell's lower left corner. */
const f = (x: number, y: number) => x * x + y * y;

function columns(n: number): number {
  let sum = 0;
  for (let i = 0; i < n; i++) for (let j = 0; j < n; j++) sum += f(i / n, j / n) / (n * n);
  return sum;
}

/** From pale cream at height 0 to orange at height 2. */
function shade(height: number): string {
  const share = height / 2;
  return `rgb(${[255 - 24 * share, 238 - 138 * share, 200 - 160 * share].map(Math.round)})`;
}

const say = ({ n }: { n: number }) =>
  [
    `n = ${n}：Sₙ = ${num(columns(n), 4)}，还差 ${num(EXACT - columns(n), 4)}`,
    `每根小柱的体积 = 左下角的 f 值 × 格子面积 ${num(1 / (n * n), 4)}。格子越细，角上的值越能代表整格，误差越小。`,
    '二重积分也是分割、取点、求和、取极限四步。只要最大的格子直径趋于 0，极限就和怎么分、取哪个点无关。',
  ] as const;

export default page({
  title: '二重积分 · 分割求和',
  opening: '底面分成 4 × 4 格，每格立一根小柱',
  init: { n: 4 },
  readings: [
    [
      ['r-n', '格子', ({ n }) => `${n} × ${n}`],
      ['r-s', 'Sₙ', ({ n }) => num(columns(n), 4)],
      ['r-e', '误差', ({ n }) => num(EXACT - columns(n), 4), 'emphasis'],
    ],
  ],
  views: [
    {
      steps: [
        ['n = 3：格子很粗，和只有 0.4 左右', { n: 3 }, say],
        ['n = 8：格子细了，和已经到 0.5469', { n: 8 }, say],
        ['n = 24：Sₙ → 0.6667，就是 2/3', { n: 24 }, say],
      ],
      notes: [
        '正方形 [0, 1]² 分成 n × n 格，每格拿左下角的 f 值当柱高，颜色越深越高；体积加起来就是 Sₙ。',
        '格子越细，Sₙ 越大，一步步靠近真正的体积 2/3。',
        'n 越大 Sₙ 越准，它的极限就是二重积分 ∬(x² + y²)dxdy = 2/3。',
      ],
      slider: ['n', [1, 24], 1, '拖橙点改每边格数 n', [1, 6, 12, 18, 24]],
      draw({ n }, { area }) {
        const box = { x: area.x, y: area.y + 84, w: area.w, h: area.h - 132 };
        const L = fitBox(box, [0, 0, 1, 1], { pad: 4 });
        const g = sketch(area, L);
        tx(area.x + 24, area.y + 42, 'f(x, y) = x² + y²，在单位正方形上', 'start', 'name');
        const size = (L.X(1) - L.X(0)) / n;
        // Cells of one colour are one shape: up to 576 elements would be slow to draw.
        const shapes = new Map<string, string>();
        for (let i = 0; i < n; i++) {
          for (let j = 0; j < n; j++) {
            const fill = shade(f(i / n, j / n));
            const cell = `M${L.X(i / n)},${L.Y(j / n)}h${size}v${-size}h${-size}z`;
            shapes.set(fill, (shapes.get(fill) ?? '') + cell);
          }
        }
        const cells = svgEl(scene, 'g', { stroke: 'white', 'stroke-width': n > 16 ? 1 : 2 });
        for (const [fill, d] of shapes) svgEl(cells, 'path', { d, fill });
        g.outline(
          [
            [0, 0],
            [1, 0],
            [1, 1],
            [0, 1],
          ],
          'guide',
          { width: 3 },
        );
        g.name([0, 0], 'x = 0', 270);
        g.name([1, 0], 'x = 1', 270);
        g.name([0, 0], 'y = 0', 180);
        g.name([0, 1], 'y = 1', 180);
      },
    },
  ],
});
