import {
  type Area,
  block,
  num,
  ORANGE_TEXT,
  type PageHandle,
  page,
  type Side,
  snapTo,
  TILE_FRAME,
  TILES,
  tx,
} from '../runtime';

const APART = { line: TILES.grey.line, dash: '12 9' };

/** Six tiles in disorder: two squares above, four strips in two rows. The handle moves a strip's corner. */
function scattered(area: Area, x: number, corner: PageHandle): void {
  const p = Math.min((area.w - 260) / 8, (area.h - 400) / 6);
  const [gap, rowGap] = [90, 40];
  // In the middle as it opens, with room on the right for more.
  const left = area.x + (area.w - 6 * p - gap) / 2;
  const columns = [left, left + x * p + gap];
  const top = area.y + 96;
  const strips = top + x * p + gap;
  // What they are to become: one rectangle, its sides still unknown.
  const edge = 30;
  const inside = gap + x * p + Math.max(x * p, 250);
  const [width, height] = [inside + 2 * edge, (x + 2) * p + gap + rowGap + 2 * edge];
  block(left - edge, top - edge, width, height, APART);
  tx(left - edge + width + 40, top - edge + height / 2 + 16, '?', 'middle', 'value', ORANGE_TEXT, 64);
  tx(columns[1] + (x * p) / 2, top - edge + height + 60, '?', 'middle', 'value', ORANGE_TEXT, 64);
  for (const column of columns) {
    block(column, top, x * p, x * p, TILES.blue, 'x²');
    block(column, strips, x * p, p, TILES.orange, 'x');
    block(column, strips + p + rowGap, x * p, p, TILES.orange, 'x');
  }
  tx(left - edge - 16, top + (x * p) / 2 + 8, 'x', 'end');
  tx(left + (x * p) / 2, top + x * p + 40, 'x');
  tx(columns[1], strips - 22, '4 条：每条 x × 1', 'start');
  const toX = (value: number) => left + value * p;
  corner.at({ X: toX, Y: (y) => y }, x, strips + 2 * p + rowGap);
}

/** Two equal columns, apart or joined into one rectangle. */
function columns(area: Area, x: number, joined: boolean): void {
  const p = Math.min((area.w - 330) / (2 * x), (area.h - 262) / (x + 2));
  const gap = joined ? 0 : 70;
  const [width, height] = [2 * x * p + gap, (x + 2) * p];
  const left = area.x + (area.w - width) / 2 + 40;
  const top = area.y + 140;
  for (const column of [left, left + x * p + gap]) {
    block(column, top, x * p, x * p, TILES.blue, 'x²');
    block(column, top + x * p, x * p, p, TILES.orange, 'x');
    block(column, top + (x + 1) * p, x * p, p, TILES.orange, 'x');
  }
  block(left, top, width, height, joined ? TILE_FRAME : APART);
  tx(left + width / 2, top + height + 44, joined ? '2x' : 'x + x');
  tx(left - 26, top + height / 2 + 8, 'x + 2', 'end');
  if (!joined) tx(left + width / 2, top - 20, '两列完全一样');
}

export default page({
  title: '因式分解 · 提公因式与完全平方',
  init: { x: 3 },
  readings: [
    [
      ['r-x', 'x', ({ x }) => num(x)],
      ['r-a', '总面积', ({ x, view }) => num(view ? (x + 1) ** 2 : 2 * x * x + 4 * x), 'emphasis'],
    ],
  ],
  handles: {
    x: ['observe', (x) => ({ x: snapTo(x, 0.5, 1, 4) })],
  },
  views: [
    {
      label: '提公因式 · 2x² + 4x',
      steps: [
        ['六块拼图：2x² + 4x 的面积', { x: 3 }, commonFactor],
        ['公因式 2x：两项都提出来', { x: 3 }, commonFactor],
        ['拼成整块：2x(x + 2)', { x: 3 }, commonFactor],
      ],
      notes: [
        '两个正方形边长 x，四条长方形长 x、宽 1。拖橙点改 x，一次 0.5。',
        '每列是 x² + x + x，面积 x² + 2x；两列一样，合起来 2(x² + 2x)。',
        '两列靠拢，成了宽 2x、高 x + 2 的长方形，面积 2x(x + 2)。',
      ],
      draw({ x, step }, { area, h }) {
        tx(
          area.x + area.w / 2,
          area.y + 58,
          ['2x² + 4x', '2x² + 4x = 2(x² + 2x)', '2x² + 4x = 2x(x + 2)'][step],
          'middle',
          'value',
        );
        if (step === 0) scattered(area, x, h.x);
        else columns(area, x, step === 2);
      },
    },
    {
      label: '完全平方 · (x + 1)²',
      about: ['运用公式法'],
      steps: [
        ['边 x + 1 的正方形展开', { x: 2 }, square],
        ['x² + 2x + 1 = (x + 1)²', { x: 2 }, square],
      ],
      notes: '拖右下角的橙点改 x，一次 0.5；四块总拼成边长 x + 1 的正方形。',
      draw({ x, step }, { area, h }) {
        const p = Math.min((area.w - 240) / 6.4, (area.h - 220) / 5);
        // At its largest, the square leaves room for the words at its right.
        const left = area.x + Math.min((area.w - 3 * p) / 2, area.w - 5 * p - 190);
        const [inner, side] = [x * p, (x + 1) * p];
        const top = area.y + 110;
        const bottom = top + side;
        tx(left, top - 34, '(x + 1)² = x² + 2x + 1', 'start', 'value');
        block(left, top, inner, inner, TILES.blue, 'x²');
        block(left + inner, top, p, inner, TILES.green, 'x');
        block(left, top + inner, inner, p, TILES.green, 'x');
        block(left + inner, top + inner, p, p, TILES.orange, '1');
        block(left, top, side, side, step ? TILE_FRAME : APART);
        tx(left + inner / 2, bottom + 44, 'x');
        tx(left + inner + p / 2, bottom + 44, '1');
        tx(left - 26, top + inner / 2 + 8, 'x', 'end');
        tx(left - 26, top + inner + p / 2 + 8, '1', 'end');
        if (step) tx(left + side + 20, top + side / 2 + 8, '边长 x + 1', 'start');
        h.x.at({ X: (value) => left + (value + 1) * p, Y: (y) => y }, x, bottom);
      },
    },
  ],
});

function commonFactor({ x, step }: { x: number; step: number }): Side {
  const total = 2 * x * x + 4 * x;
  const sides: Side[] = [
    [
      '2x² + 4x 是散着的六块',
      `两项都有因式 2x，能不能拼成一整块？现在六块合起来是 ${num(total)}。`,
      '把一个多项式化成几个整式的积，叫作因式分解。它和整式的乘法正好反过来。',
    ],
    [
      '公因式 2x：两项都提出来',
      '2x² ÷ 2x = x，4x ÷ 2x = 2，所以括号里剩下 x + 2。图上先提出 2，分成一样的两列；下一步再提出 x。',
      'ma + mb = m(a + b)。公因式的系数取最大公约数；字母取各项都有的，指数取最低的。',
    ],
    [
      '2x² + 4x = 2x(x + 2)',
      '六块拼成一个长方形，宽 2x，高 x + 2，没有多也没有少。x + 2 不能再分解，做到这里为止。',
      '做完乘回去检查：2x · x = 2x²，2x · 2 = 4x，加起来还是原来的式子。',
    ],
  ];
  return sides[step];
}

function square({ x, step }: { x: number; step: number }): Side {
  const total = num((x + 1) ** 2);
  const sides: Side[] = [
    [
      '(x + 1)² 展开得 x² + 2x + 1',
      `边长 x + 1 的正方形切成四块：x²、x、x、1，加起来就是 x² + 2x + 1。现在是 ${total}。`,
      '(x + 1)² = x² + 2x + 1，从左往右是乘法，从右往左就是因式分解。',
    ],
    [
      'x² + 2x + 1 = (x + 1)²',
      'x² 是 x 的平方，1 是 1 的平方，中间的 2x 正好是 x 与 1 的积的 2 倍：三项拼得成一个正方形。',
      'a² + 2ab + b² = (a + b)²<br>a² − 2ab + b² = (a − b)²',
    ],
  ];
  return sides[step];
}
