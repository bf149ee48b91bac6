import {
  AMBER,
  type Area,
  BLUE,
  block,
  type FigureLayout,
  fitBox,
  GUIDE,
  INK,
  type PageHandle,
  page,
  RED,
  type Side,
  seg,
  snapTo,
  tx,
  WHITE,
} from '../runtime';

const LOOK = {
  x: { fill: BLUE, round: 12, ink: WHITE },
  y: { fill: AMBER, round: 12, ink: INK },
};
type Kind = keyof typeof LOOK;

const TILE = 64;
/** Most tiles in a pile, in each view. */
const MOST = [6, 4];

/** Columns are one unit wide; rows stand at fractions of the stage's height. */
const lay = (area: Area) => {
  const L = fitBox(area, [0, 0, 15.4, 1], { pad: 12 });
  const row = (share: number) => area.y + share * area.h;
  return { L, first: row(0.14), second: row(0.4), sum: row(0.77) };
};

function tiles(L: FigureLayout, from: number, y: number, kind: Kind, count: number): void {
  for (let i = 0; i < count; i++) {
    block(L.X(from + i) + 4, y - TILE / 2, L.unit - 8, TILE, LOOK[kind], kind);
  }
}

const say = (x: number, y: number, text: string) => tx(x, y + 15, text, 'start', 'value');

/** A pile with its term, and the handle under its last tile. */
function pile(L: FigureLayout, y: number, kind: Kind, count: number, handle: PageHandle): void {
  tiles(L, 1, y, kind, count);
  say(L.X(1 + count + 0.5), y, `= ${count}${kind}`);
  handle.at({ X: L.X, Y: (at) => at }, count + 0.5, y + 76);
}

/** The signs and the line of a written sum. */
function writtenSum({ L, second, sum }: ReturnType<typeof lay>): void {
  const line = second + 0.56 * (sum - second);
  seg(L.X(0.1), line, L.X(15), line, GUIDE, 4, '14 10');
  say(L.X(0.05), second, '＋');
  say(L.X(0.05), sum, '＝');
}

/** The handle stands in the middle of a column: anywhere in a column means its number. */
const column = (x: number, most: number) => snapTo(x - 0.5, 1, 1, most);

export default page({
  title: '整式 · 同类项与合并',
  init: { n1: 3, n2: 2, m1: 3, m2: 2 },
  readings: [
    [
      ['r-sum', '合起来', ({ n1, n2 }) => `${n1 + n2}x`, 'emphasis'],
      ['r-n1', '第一堆', ({ n1 }) => `${n1}x`],
      ['r-n2', '第二堆', ({ n2 }) => `${n2}x`],
    ],
    [
      ['r-x', 'x 砖', ({ m1 }) => `${m1} 个`],
      ['r-y', 'y 砖', ({ m2 }) => `${m2} 个`],
    ],
  ],
  handles: {
    第一堆: ['subject', (x, _, { view }) => ({ [view === 0 ? 'n1' : 'm1']: column(x, MOST[view]) })],
    第二堆: ['observe', (x, _, { view }) => ({ [view === 0 ? 'n2' : 'm2']: column(x, MOST[view]) })],
  },
  views: [
    {
      label: '同类项 · 合得了',
      dragged: '同一种砖：系数相加，x 不变',
      steps: [
        ['3x + 2x：同一种砖', { n1: 3, n2: 2 }, alike],
        ['4x + 1x：还是 5x', { n1: 4, n2: 1 }, alike],
        ['2x + 2x = 4x', { n1: 2, n2: 2 }, alike],
      ],
      notes: '砖块只是示意。左右拖每堆下面的点，增减块数，一堆最多 6 块。',
      draw({ n1, n2 }, { area, h }) {
        const rows = lay(area);
        const { L, first, second, sum } = rows;
        const all = n1 + n2;
        writtenSum(rows);
        pile(L, first, 'x', n1, h.第一堆);
        pile(L, second, 'x', n2, h.第二堆);
        tiles(L, 1, sum, 'x', all);
        say(L.X(1 + all + 0.5), sum, `= ${all}x`);
      },
    },
    {
      label: '不是同类项 · 合不了',
      dragged: 'x 和 y 不是同类项，各数各的',
      steps: [
        ['3 个 x + 2 个 y', { m1: 3, m2: 2 }, different],
        ['2x 和 3y：不是同类项', { m1: 2, m2: 3 }, different],
        ['一组一组分开数', { m1: 4, m2: 2 }, different],
      ],
      notes: '砖块只是示意。左右拖每堆下面的点，增减块数：哪些合得了，哪些合不了？',
      draw({ m1, m2 }, { area, h }) {
        const rows = lay(area);
        const { L, first, second, sum } = rows;
        const both = `${m1}x + ${m2}y`;
        writtenSum(rows);
        pile(L, first, 'x', m1, h.第一堆);
        pile(L, second, 'y', m2, h.第二堆);
        tiles(L, 1, sum, 'x', m1);
        tiles(L, m1 + 1.5, sum, 'y', m2);
        say(L.X(m1 + m2 + 1.9), sum, `= ${both}`);
        tx(L.X(m1 + 1.25), sum - 50, '× 合不了', 'middle', 'value', RED);
      },
    },
  ],
});

function alike({ n1, n2, step }: { n1: number; n2: number; step: number }): Side {
  const all = n1 + n2;
  const sides: Side[] = [
    [
      `${n1}x + ${n2}x = ${all}x`,
      `两堆都是 x 这一种砖，合起来只要数块数：${n1} 块加 ${n2} 块得 ${all} 块。`,
      '合并同类项：系数相加，所得的结果作系数；字母和字母的指数不变。',
    ],
    [
      '系数变了，字母没变',
      `每一块还是 x，多了少了的只是块数：${n1} + ${n2} = ${all}，所以是 ${all}x。`,
      '所含字母相同，相同字母的指数也相同，就是同类项。系数可以不同，如 2x 和 −5x。',
    ],
    [
      `换个数也对：${all}x`,
      `拖两个点试试。不管几块加几块，都是系数相加、x 照抄：现在 ${n1} + ${n2} = ${all}。`,
      '系数要带着符号相加：3x + (−2x) = x，不是 5x。',
    ],
  ];
  return sides[step];
}

function different({ m1, m2, step }: { m1: number; m2: number; step: number }): Side {
  const both = `${m1}x + ${m2}y`;
  const sides: Side[] = [
    [
      `${both} = ${both}`,
      `x 砖和 y 砖是两种东西。${m1} 个苹果加 ${m2} 个梨，不会变成 ${m1 + m2} 个苹果。`,
      '字母不同，就不是同类项，合并不了，照原样写着。',
    ],
    [
      '字母和指数都看',
      '2x 和 3x 是同类项。2x 和 3y 字母不同，2x 和 2x² 指数不同，都不是同类项。',
      '先看字母和指数，定下是不是同类项；系数不管这件事，合并时才拿来相加。',
    ],
    [
      '先分类，再合并',
      '整式相加减，先找出同类项，把它们的系数相加；没有同类项的，照抄。',
      '3x + 2y − x = (3x − x) + 2y = 2x + 2y：变的只有 x 那一组。',
    ],
  ];
  return sides[step];
}
