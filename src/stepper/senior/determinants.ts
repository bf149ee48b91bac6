import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { range, title } from '../kit/plot';
import { type Art, arrow, dot, line, text } from '../kit/svg';

const DIGITS = '₁₂₃';
const entry = (row: number, column: number) => `a${DIGITS[row]}${DIGITS[column]}`;

/**
 * A determinant of order 2 or 3 with the diagonals whose products it adds (blue) and subtracts (red). Of a
 * third-order one, the first two columns stand once more on the right: only so do all six lines run straight.
 */
function diagonals(order: 2 | 3): Art {
  const columns = order === 2 ? 2 : 5;
  const x = (column: number) => 170 + 52 * (column - (columns - 1) / 2);
  const y = (row: number) => 62 + (order === 2 ? 68 : 42) * row;
  const last = order - 1;
  return [
    range(0, columns - order).map((from) => [
      line(x(from), y(0), x(from + last), y(last), C.blue, 1.8),
      line(x(from + last), y(0), x(from), y(last), C.red, 1.8, '5 3'),
    ]),
    [x(0) - 24, x(last) + 24].map((bar) => line(bar, y(0) - 18, bar, y(last) + 18, C.slate, 1.6)),
    range(0, last).map((row) =>
      range(0, columns - 1).map((column) => [
        dot(x(column), y(row), C.back, 13),
        text(
          x(column),
          y(row) + 4,
          entry(row, column % order),
          column < order ? C.blueInk : C.grey,
          'middle',
        ),
      ]),
    ),
  ];
}

/** A determinant between its bars, 24 units to a row and 28 to a column; `colour` sets entries apart. */
function determinant(
  left: number,
  top: number,
  rows: readonly string[],
  colour: (row: number, column: number) => string = () => C.blueInk,
): Art {
  const entries = rows.map((row) => row.split(' '));
  const right = left + 28 * entries[0]!.length + 4;
  return [
    [left, right].map((bar) => line(bar, top, bar, top + 24 * rows.length, C.slate, 1.6)),
    entries.map((row, r) =>
      row.map((word, c) => text(left + 16 + 28 * c, top + 17 + 24 * r, word, colour(r, c), 'middle')),
    ),
  ];
}

/** The coefficients of two equations, with the constants b in place of a column. */
const system = (left: number, top: number, replaced?: 0 | 1): Art =>
  determinant(
    left,
    top,
    range(0, 1).map((r) => [0, 1].map((c) => (c === replaced ? `b${DIGITS[r]}` : entry(r, c))).join(' ')),
    (_, c) => (c === replaced ? C.red : C.blueInk),
  );

const a6det = stepper({
  lab: '阶数',
  vals: range(0, 3),
  i0: 1,
  fmt: oneOf('二阶', '三阶', '降阶', '克莱姆'),
  fig: (stop) =>
    [
      () => [title('|A| = a₁₁a₂₂ − a₁₂a₂₁（主对角减副对角）'), diagonals(2)],
      () => [title('六条线：三个正（蓝）三个负（红）'), diagonals(3)],
      () => [
        title('|A₃| = a₁₁·M₁₁ − a₁₂·M₁₂ + a₁₃·M₁₃'),
        determinant(50, 58, ['a₁₁ a₁₂ a₁₃', 'a₂₁ a₂₂ a₂₃', 'a₃₁ a₃₂ a₃₃'], (r, c) =>
          r + c === 0 ? C.red : r && c ? C.blueInk : '#B7C4D2',
        ),
        arrow(152, 94, 188, 94, C.ochre, 1.6),
        text(204, 98, 'M₁₁ ='),
        determinant(242, 70, ['a₂₂ a₂₃', 'a₃₂ a₃₃']),
        text(24, 158, '划掉 a₁₁ 所在的行和列，剩下二阶；符号正负交替'),
      ],
      () => [
        title('x = Dₓ / D'),
        text(46, 88, 'D ='),
        system(74, 60),
        text(178, 88, 'Dₓ ='),
        system(212, 60, 0),
        text(24, 142, '把 b 换进第 1 列，得 Dₓ；求 y 就换进第 2 列'),
      ],
    ][stop]!(),
  caption: (stop) =>
    [
      '二阶行列式就是两条对角线：主对角线之积 减 副对角线之积',
      '三阶行列式沿用同一句口诀：沿三条“下坡”方向取正，三条“上坡”方向取负',
      '降阶：把三阶展开成三个二阶，符号按“棋盘”正负交替，逐层降下去',
      '克莱姆法则：解的分母是系数行列式，分子是把常数项那一列换进去的行列式',
    ][stop]!,
  cells: (stop) => [
    ['算法', ['主对角减副对角', '六线三正三负', '按行展开降阶', 'Dₓ/D'][stop]!, 13],
    ['用途', ['判可逆', '体积/方程组', '高阶行列式', '线性方程组解'][stop]!, 13],
  ],
  note: (stop) =>
    [
      '1、2 在上，3、4 在下，就是 $1\\times4-2\\times3=-2$。结果是 0，说明两行成比例，像 1、2 和 2、4：两个方程说的是同一件事，或者互相矛盾，解就不唯一。',
      '头两列在右边抄一遍，六条线就都是直的，每条线上的三个数相乘。每一行、每一列在一条线上都只出现一次。<b>画线的办法到三阶为止</b>：四阶有 24 项，对角线只有 8 条。',
      '哪一行、哪一列都能展开，挑 0 最多的：那一项乘出来就是 0，它后面的二阶不用算。四阶先降成三阶，再降成二阶。',
      '$2x+y=5$，$x+3y=5$：$D=2\\times3-1\\times1=5$，把 5、5 换进第 1 列，$D_x=5\\times3-1\\times5=10$，所以 $x=2$。<b>D = 0 时不能这么除</b>：要么无解，要么有无穷多解。',
    ][stop]!,
});

export const determinants = { a6det };
