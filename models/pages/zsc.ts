import { block, bow, INK, num, type Point, page, type Side, snapTo, TILE_FRAME, TILES, tx } from '../runtime';

/** The side of the square that is cut off. */
const CUT = 2;

export default page({
  title: '整式的乘除 · 面积看展开',
  init: { x: 3 },
  readings: [
    [
      ['r-x', 'x', ({ x }) => num(x), 'emphasis'],
      ['r-a', ({ view }) => (view ? 'a' : '面积'), ({ x, view }) => (view ? CUT : num((x + 2) * (x + 3)))],
    ],
  ],
  handles: {
    x: ['observe', (x, _, s) => ({ x: s.view === 0 ? snapTo(x, 0.5, 0.5, 6) : snapTo(x, 0.5, 3, 6.5) })],
  },
  views: [
    {
      label: '展开 · (x + 2)(x + 3)',
      steps: [
        ['拖右下角改 x，看四块面积', { x: 3 }, expansion],
        ['合并同类项：2x + 3x = 5x', { x: 4 }, expansion],
      ],
      notes: '长方形宽 x + 2，高 x + 3。拖右下角的橙点改 x，一次 0.5；四块里只有 6 不变。',
      draw({ x, step }, { area, h }) {
        const p = Math.min((area.w - 150) / 8.4, (area.h - 250) / 9);
        const left = area.x + (area.w - 8 * p) / 2 + 20;
        // The words above stand still: it grows downwards.
        const top = area.y + area.h - 112 - 9 * p;
        const [width, height, xp] = [(x + 2) * p, (x + 3) * p, x * p];
        const bottom = top + height;
        const middle = area.x + area.w / 2;
        block(left, top, xp, xp, TILES.blue, 'x²');
        block(left + xp, top, 2 * p, xp, TILES.green, '2x');
        block(left, top + xp, xp, 3 * p, TILES.orange, '3x');
        block(left + xp, top + xp, 2 * p, 3 * p, TILES.grey, '6');
        block(left, top, width, height, TILE_FRAME);
        tx(left + xp / 2, bottom + 40, 'x');
        tx(left + xp + p, bottom + 40, '2');
        tx(left - 26, top + xp / 2 + 8, 'x', 'end');
        tx(left - 26, top + xp + 1.5 * p + 8, '3', 'end');
        if (step) {
          block(left + xp, top, 2 * p, xp, { line: TILES.green.line, width: 6, dash: '10 8' });
          block(left, top + xp, xp, 3 * p, { line: TILES.orange.line, width: 6, dash: '10 8' });
          tx(middle, top - 30, '2x + 3x = 5x（同类项合并）', 'middle', 'name');
        }
        const expanded = step ? 'x² + 5x + 6' : 'x² + 2x + 3x + 6';
        tx(middle, top - (step ? 80 : 34), `(x + 2)(x + 3) = ${expanded}`, 'middle', 'value', INK, 40);
        h.x.at({ X: (value) => left + (value + 2) * p, Y: (y) => y }, x, bottom);
      },
    },
    {
      label: '平方差 · 切一角再拼',
      steps: [
        ['边长 x 的正方形，面积 x²', { x: 5 }, difference],
        ['切去右下角 a × a 的方块', { x: 5 }, difference],
        ['拼成长方形 (x + a)(x − a)', { x: 5 }, difference],
      ],
      notes: 'a 固定是 2。拖右下角的橙点改 x，一次 0.5；切和拼分三步。',
      draw({ x, step }, { area, h }) {
        const p = Math.min((area.w - 170) / 8.5, (area.h - 268) / 6.5);
        const left = area.x + (area.w - 8.5 * p) / 2 + 55;
        const top = area.y + area.h - 120 - 6.5 * p;
        const [side, cut, rest] = [x * p, CUT * p, (x - CUT) * p];
        const bottom = top + side;
        block(
          left,
          top,
          side,
          side,
          step ? { line: TILES.blue.line, dash: '10 8' } : TILES.blue,
          step ? '' : 'x²',
        );
        if (step) {
          block(left + rest, top + rest, cut, cut, TILES.grey, 'a²');
          block(left, top, side, rest, TILES.green, 'x(x − a)');
        }
        if (step === 1) block(left, top + rest, rest, cut, TILES.orange, 'a(x − a)');
        if (step === 2) {
          block(left, top + rest, rest, cut, { line: TILES.orange.line, dash: '10 8' });
          block(left + side, top, cut, rest, TILES.orange, 'a(x − a)');
          const from: Point = [left + rest / 2, top + rest + cut / 2];
          const to: Point = [left + side + cut / 2, top + 0.8 * rest];
          // Low enough to pass under the strip's label.
          bow(from, [(from[0] + to[0]) / 2, from[1] - 40], to, TILES.orange.line, 4, '12 8');
          block(left, top, side + cut, rest, TILE_FRAME);
          tx(left + (side + cut) / 2, top - 18, 'x + a');
          tx(left - 26, top + rest / 2 + 8, 'x − a', 'end');
        }
        tx(left + side / 2, bottom + 42, 'x');
        if (step < 2) tx(left - 26, top + side / 2 + 8, 'x', 'end');
        const caption = [
          '边长 x 的正方形：面积 x²',
          '切去 a² 后：L 形面积 x² − a²',
          '(x + a)(x − a) = x² − a²',
        ][step];
        tx(area.x + area.w / 2, top - (step === 2 ? 68 : 34), caption, 'middle', 'value');
        h.x.at({ X: (value) => left + value * p, Y: (y) => y }, x, bottom);
      },
    },
  ],
});

function expansion({ x, step }: { x: number; step: number }): Side {
  const total = num((x + 2) * (x + 3));
  const sides: Side[] = [
    [
      '(x + 2)(x + 3) = x² + 5x + 6',
      `长方形切成四块，面积是 x²、2x、3x 和 6，加起来就是展开的结果。现在一共是 ${total}。`,
      '多项式相乘，用一个多项式的每一项乘另一个的每一项，再把所得的积相加。',
    ],
    [
      '先展开，再合并同类项',
      '2x 和 3x 字母、指数都相同，合成 5x。x² 和 6 没有同类项，照抄：x² + 5x + 6。',
      'x · x = x²：同底数幂相乘，指数相加。2x + 3x = 5x：系数相加，字母不变。',
    ],
  ];
  return sides[step];
}

function difference({ x, step }: { x: number; step: number }): Side {
  const [square, left2] = [num(x * x), num(x * x - CUT * CUT)];
  const sides: Side[] = [
    [
      '大正方形：面积 x²',
      `下一步从右下角切去一个小正方形，边长 a = 2。现在 x² = ${square}。`,
      '切剩的面积是 x² − a²。它能不能重新拼成一个长方形？平方差公式就是这样看出来的。',
    ],
    [
      '剩下 L 形：面积 x² − a²',
      `上面一条 x(x − a)，左下一块 a(x − a)，合起来还是 x² − a²。现在是 ${left2}。`,
      '把左下的小块转 90°，接到上面那条的右边，两块就一样高了。',
    ],
    [
      '(x + a)(x − a) = x² − a²',
      `新长方形宽 x + a，高 x − a，面积没有变，现在还是 ${left2}。`,
      '平方差公式：两项的和乘这两项的差，等于相同那项的平方，减去相反那项的平方。',
    ],
  ];
  return sides[step];
}
