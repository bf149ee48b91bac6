import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { head, range } from '../kit/plot';
import { line, rect, text } from '../kit/svg';

/** Two lectures of chapter 2: limits of products, and a number that no list has. */

/** A rectangle of 3(1 + 1/n) by 2(1 + 1/n), and the one of 3 by 2 inside. */
const limprod = stepper({
  lab: 'n',
  vals: [1, 2, 4, 10, 50, 200],
  i0: 1,
  fig: (n) => {
    const [left, base, unit] = [96, 168, 30];
    const [a, b] = [3 * unit, 2 * unit];
    const [da, db] = [a / n, b / n];
    const seen = n <= 4;
    return [
      head('长 x_n，宽 y_n；面积就是 x_n · y_n'),
      rect(left, base - b, a, b, C.shade),
      rect(left + a, base - b, da, b, C.ochre, { opacity: 0.45 }),
      rect(left, base - b - db, a, db, C.ochre, { opacity: 0.45 }),
      rect(left + a, base - b - db, da, db, C.red, { opacity: 0.7 }),
      text(left + a / 2, base - b / 2 + 4, 'ab = 6', C.blueInk, 'middle'),
      seen && text(left + a / 2, base - b - db / 2 + 4, '长条', C.ochre, 'middle'),
      text(left + a / 2, base + 16, 'a = 3', C.blueInk, 'middle'),
      text(left - 8, base - b / 2 + 4, 'b = 2', C.blueInk, 'end'),
    ];
  },
  cells: (n) => [
    ['x_n · y_n', (6 * (1 + 1 / n) ** 2).toFixed(4), 15],
    ['两根长条', (12 / n).toFixed(4), 15],
    ['红色小角', (6 / n ** 2).toFixed(4), 15],
  ],
  note:
    '这里 $x_n=3+\\frac3n$，$y_n=2+\\frac2n$。多出来的只有两根长条和一个小角：长条的一边不动，另一边趋于 0；小角的两边都趋于 0。' +
    '<b>哪一边要是没有界，长条就不一定变小了。</b>',
});

/** The list that is said to hold every number between 0 and 1. */
const LIST = ['141592', '250000', '333333', '718281', '123456', '090909'];
/** Its k-th digit differs from that of the k-th number. */
const changed = (k: number) => (LIST[k]![k] === '5' ? '4' : '5');

const newnum = stepper({
  lab: '改到第几位',
  vals: range(1, 6),
  i0: 1,
  fig: (k) => {
    const x = (place: number) => 132 + 26 * place;
    const y = (row: number) => 36 + 21 * row;
    const digits = (row: number, shown: string[], height: number) =>
      shown.map((digit, place) => {
        const isChosen = row < 0 || (place === row && row < k);
        return [
          row === place &&
            row < k &&
            rect(x(place) - 9, height - 14, 18, 18, C.ochre, { opacity: 0.3, round: 4 }),
          text(x(place), height, digit, isChosen ? (row < 0 ? C.red : C.ochre) : C.slate, 'middle'),
        ];
      });
    return [
      LIST.map((number, row) => [
        text(76, y(row), `第 ${row + 1} 个`, C.faint, 'end'),
        text(110, y(row), '0.', C.slate, 'end'),
        digits(row, [...number], y(row)),
        text(x(6) - 6, y(row), '…', C.faint),
      ]),
      line(34, 150, 300, 150, C.axis, 1),
      text(76, 172, '新数 x', C.red, 'end'),
      text(110, 172, '0.', C.red, 'end'),
      digits(-1, range(0, k - 1).map(changed), 172),
      text(x(k) - 6, 172, '…', C.red),
    ];
  },
  cells: (k) => [
    [`第 ${k} 个数的第 ${k} 位`, LIST[k - 1]![k - 1]!],
    [`x 的第 ${k} 位`, changed(k - 1)],
    ['已经躲开', `前 ${k} 个`, 15],
  ],
  note:
    '规则：格子里是 5 就写 4，不是 5 就写 5。x 和名单上第 k 个数，至少差在第 k 位。名单再长也一样，<b>每往下一行，就多改一位</b>。' +
    '这张名单只是个例子：换一张，x 跟着换，照样躲得开。',
});

export const chapter2 = { limprod, newnum };
