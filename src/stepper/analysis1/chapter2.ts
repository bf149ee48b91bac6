import { board } from '../kit/board';
import type { Colour } from '../kit/colours';
import { stepper } from '../kit/model';
import { fixed } from '../kit/num';
import { sketch } from '../kit/paper';
import { range } from '../kit/plot';

/** Two lectures of chapter 2: limits of products, and a number that no list has. */

/** A rectangle of 3(1 + 1/n) by 2(1 + 1/n), and the one of 3 by 2 inside. */
const limprod = stepper('n', [1, 2, 4, 10, 50, 200], {
  i0: 1,
  fig: (n) => {
    const [x, y] = [3 + 3 / n, 2 + 2 / n];
    const g = sketch([-0.9, 6], [-0.5, 4], { title: ['长 xₙ，宽 yₙ；面积就是 xₙyₙ', 'ink'] });
    g.rect([0, 0], [3, 2], 'blue', 0.25);
    g.rect([3, 0], [x, 2], 'ochre', 0.45);
    g.rect([0, 2], [3, y], 'ochre', 0.45);
    g.rect([3, 2], [x, y], 'red', 0.7);
    g.center([[1.5, 1]], 'ab = 6', 'blue');
    if (n <= 4) g.center([[1.5, 2 + 1 / n]], '长条', 'ochre');
    g.along([0, 0], [3, 0], 'a = 3', -90, 'blue');
    g.along([0, 0], [0, 2], 'b = 2', 180, 'blue');
  },
  cells: (n) => [
    ['xₙyₙ', fixed(6 * (1 + 1 / n) ** 2, 4), 15],
    ['两根长条', (12 / n).toFixed(4), 15],
    ['红色小角', fixed(6 / n ** 2, 4), 15],
  ],
  note: (n) =>
    n < 50
      ? '这里 $x_n=3+\\frac3n$，$y_n=2+\\frac2n$。多出来的只有两根长条和一个小角。'
      : '长条的一边不动，另一边趋于 0；小角的两边都趋于 0。<b>哪一边要是没有界，长条就不一定变小了。</b>',
});

/** The list that is said to hold every number between 0 and 1. */
const LIST = ['141592', '250000', '333333', '718281', '123456', '090909'];
/** Its k-th digit differs from that of the k-th number. */
const changed = (k: number) => (LIST[k]![k] === '5' ? '4' : '5');

const newnum = stepper('改到第几位', range(1, 6), {
  i0: 1,
  fig: (k) => {
    const g = board(10, 7);
    const write = (row: number, name: string, digits: readonly string[], colour: Colour = 'ink') => {
      g.tile([0.5, row], name, colour, { w: 2, bare: true });
      for (const [place, digit] of ['0.', ...digits, '…'].entries()) {
        const isChanged = place === row + 1 && row < k;
        g.tile([place + 2, row], digit, isChanged ? 'ochre' : colour, { bare: !isChanged });
      }
    };
    for (const [row, number] of LIST.entries()) write(row, `第 ${row + 1} 个`, [...number]);
    g.line([-0.4, 5.5], [9.4, 5.5], 'guide', { width: 1 });
    write(6, '新数 x', range(0, k - 1).map(changed), 'red');
  },
  cells: (k) => [
    [`第 ${k} 个数的第 ${k} 位`, LIST[k - 1]![k - 1]!],
    [`x 的第 ${k} 位`, changed(k - 1)],
    ['已经躲开', `前 ${k} 个`, 15],
  ],
  ask: '第 1 个数，看它的第 1 位：红色的写一个不同的数字。再往右拖一格。',
  note: (k) =>
    '规则：格子里是 5 就写 4，不是 5 就写 5。x 和名单上第 k 个数，至少差在第 k 位。' +
    (k < 6
      ? ''
      : '名单再长也一样，<b>每往下一行，就多改一位</b>。这张名单只是个例子：换一张，x 跟着换，照样躲得开。'),
});

export const chapter2 = { limprod, newnum };
