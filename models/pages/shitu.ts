import {
  type Area,
  arrow,
  BLUE,
  BLUE_PALE,
  BLUE_WASH,
  GREY,
  ORANGE,
  PIXELS,
  type Point,
  page,
  poly,
  type Side,
  type State,
  TILES,
  tx,
  WHITE,
} from '../runtime';

/** How many cubes stand at each place, from left to right: the front row, then the back row. */
const ROWS = [
  [2, 3, 2],
  [1, 1, 0],
];
const COLUMNS = ROWS[0].map((_, x) => ROWS.map((row) => row[x]));

const FRONT = COLUMNS.map((column) => Math.max(...column));
/** Seen from the left, the back row is on the left. */
const LEFT = ROWS.map((row) => Math.max(...row)).reverse();
const TOP = [...ROWS].reverse();

type Space = (x: number, y: number, z: number) => Point;

/** Seen from the front left corner above: x to the right along the front, y to the back, z up. */
const spaceAt =
  (ox: number, oy: number, u: number): Space =>
  (x, y, z) => [ox + u * (x - y), oy - 0.45 * u * (x + y) - 0.93 * u * z];

const face = (points: Point[], fill: string) => poly(PIXELS, points, fill, BLUE, 3);

function drawSolid(P: Space): void {
  const places = ROWS.flatMap((row, y) => row.map((height, x) => ({ x, y, height })));
  // The nearest ones last.
  for (const { x, y, height } of places.sort((p, q) => q.x + q.y - p.x - p.y)) {
    for (let z = 0; z < height; z++) {
      face([P(x, y, z), P(x, y + 1, z), P(x, y + 1, z + 1), P(x, y, z + 1)], BLUE_PALE);
      face([P(x, y, z), P(x + 1, y, z), P(x + 1, y, z + 1), P(x, y, z + 1)], TILES.blue.fill);
      face([P(x, y, z + 1), P(x + 1, y, z + 1), P(x + 1, y + 1, z + 1), P(x, y + 1, z + 1)], BLUE_WASH);
    }
  }
}

/** The direction of sight of each view: from, to, and where its name stands. */
function drawSight(P: Space, view: number): void {
  const [from, to] = [
    [P(1.5, -1.7, 0.5), P(1.5, -0.4, 0.5)],
    [P(-1.7, 1, 0.5), P(-0.4, 1, 0.5)],
    [P(1.5, 0.5, 4.3), P(1.5, 0.5, 3.3)],
  ][view];
  arrow(PIXELS, ...from, ...to, ORANGE, 9);
  if (view === 0) tx(from[0] + 20, from[1] + 60, '从正面看', 'end', 'heading');
  if (view === 1) tx(from[0] - 20, from[1] + 60, '从左面看', 'start', 'heading');
  if (view === 2) tx(from[0], from[1] - 20, '从上面看', 'middle', 'heading');
}

/** What is seen, as a plane figure: columns of squares, or the ground plan. */
function drawPlan(x: number, y: number, cell: number, view: number): void {
  const square = (column: number, row: number, there = true) => {
    const [l, t] = [x + column * cell, y + row * cell];
    const corners: Point[] = [
      [l, t],
      [l + cell, t],
      [l + cell, t + cell],
      [l, t + cell],
    ];
    const shape = poly(PIXELS, corners, there ? BLUE_PALE : WHITE, there ? BLUE : GREY, there ? 4 : 3);
    if (!there) shape.setAttribute('stroke-dasharray', '10 8');
  };
  const heights = [FRONT, LEFT][view];
  heights?.forEach((height, column) => {
    for (let i = 1; i <= height; i++) square(column + (3 - heights.length) / 2, 3 - i);
  });
  if (!heights) {
    const cells = TOP.flatMap((row, i) => row.map((height, column) => ({ column, row: i + 1, height })));
    // Empty places first: their neighbours' outlines are whole.
    for (const { column, row, height } of cells.sort((p, q) => p.height - q.height))
      square(column, row, height > 0);
  }
  const middle = x + 1.5 * cell;
  tx(middle, y + (heights ? 0 : cell) - 30, ['主视图', '左视图', '俯视图'][view], 'middle', 'heading');
  const caption = heights
    ? `${heights.length} 列：高 ${heights.join('、')}`
    : `上排后、下排前：${TOP.flat().filter(Boolean).length} 格有方块`;
  tx(middle, y + 3 * cell + 50, caption);
}

function draw({ view, step }: State<object>, { area }: { area: Area }): void {
  const cell = 0.114 * area.w;
  const room = area.w - (step === 1 ? 3 * cell + 40 : 0);
  const u = Math.min((room - 100) / 5.8, 0.15 * area.h);
  const P = spaceAt(area.x + room / 2 - 0.2 * u, area.h / 2 + 2.3 * u, u);
  drawSolid(P);
  drawSight(P, view);
  if (step === 1) drawPlan(area.x + area.w - 3 * cell - 20, area.h / 2 - 1.6 * cell, cell, view);
}

const SIDES: Side[][] = [
  [
    [
      '主视图：从正面看到的<wbr>平面图形',
      '从正面看，前后两排叠在一起，每列只看得出最高的那一摞：从左到右是 2、3、2 层。',
      '三视图都是平面图形。只看一个，定不下物体的形状，要三个合起来看。',
    ],
    [
      '主视图是 3 列：高 2、3、2',
      '把看到的每个小正方形照原来的位置画在一个平面上，就是主视图，一共 7 个。',
      '主视图看得出物体的长和高，看不出宽。',
    ],
  ],
  [
    [
      '左视图：从左面看到的<wbr>平面图形',
      '从左面看，看得出前后两排各有多高：后排最高 1 层，前排最高 3 层。',
      '左视图看得出物体的宽和高，和主视图「高平齐」。',
    ],
    [
      '左视图是 2 列：高 1、3',
      '站在左面看，左手边是物体的后面，右手边是前面，所以左低右高：1、3。',
      '主视图和左视图「高平齐」：同一层的方块，在两个图里一样高。',
    ],
  ],
  [
    [
      '俯视图：从上面看到的<wbr>平面图形',
      '从上往下看，有方块的位置都是一个小正方形，摞几层都一样：后排 2 个（立体图里，中间那个被挡住了），前排 3 个。',
      '俯视图看得出物体的长和宽，看不出高。',
    ],
    [
      '俯视图：上排 2 格，下排 3 格',
      '俯视图的上边是物体的后面，下边是前面。右后方没有方块，所以右上角缺一格。',
      '主视图和俯视图「长对正」，左视图和俯视图「宽相等」。',
    ],
  ],
];

const told = ({ view, step }: State<object>) => SIDES[view][step];

export default page({
  title: '视图 · 三视图',
  init: {},
  views: [
    {
      label: '从正面看',
      about: ['主视图'],
      steps: [
        ['从正面看，看到什么图形', {}, told],
        ['写成平面图：高 2、3、2', {}, told],
      ],
      notes: '从正面看：箭头指向物体前面，看到 3 列，每列取该列最高',
      draw,
    },
    {
      label: '从左面看',
      about: ['左视图'],
      steps: [
        ['从左面看，看到什么图形', {}, told],
        ['写成平面图：高 1、3', {}, told],
      ],
      notes: '从左面看：箭头从左指向右，看到前后两排的最大高度',
      draw,
    },
    {
      label: '从上面看',
      about: ['俯视图'],
      steps: [
        ['从上面看，看到哪些格子', {}, told],
        ['写成平面图：上 2 下 3', {}, told],
      ],
      notes: '从上面看：箭头向下，看到的是一张俯视的格子图',
      draw,
    },
  ],
});
