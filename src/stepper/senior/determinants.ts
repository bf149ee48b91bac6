import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { crossAxes, range, title } from '../kit/plot';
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
export function determinant(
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

/** Three still pictures, and the two cases of a system without constants. */
const a7det2 = stepper({
  lab: '阶',
  vals: range(0, 3),
  fmt: () => '2×2',
  fig: () => [
    title('二阶：|A| = a₁₁a₂₂ − a₁₂a₂₁'),
    diagonals(2),
    text(24, 170, '正项沿“左上→右下”，负项沿“右上→左下”'),
  ],
  caption: '二阶行列式就是两条对角线之差：主对角之积减副对角之积',
  cells: () => [
    ['公式', 'a₁₁a₂₂−a₁₂a₂₁', 13],
    ['几何', '两行向量张成的面积（带向）', 13],
  ],
  note:
    '把两行当成两支箭头 (3, 0) 和 (1, 2)，它们张成的平行四边形面积是 $3\\times2-0\\times1=6$。两行对调，得 −6：面积没变，从第一支转到第二支的方向反了。' +
    '<b>等于 0，就是两支箭头在一条直线上</b>，也就是两行成比例。',
});

const a7det3 = stepper({
  lab: '阶',
  vals: range(0, 3),
  fmt: () => '3×3',
  fig: () => [title('三阶：六条线，三正（蓝）三负（红）'), diagonals(3)],
  caption: '三阶行列式沿三条“下坡”取正、三条“上坡”取负；这是二维对角线规则的直接推广',
  cells: () => [
    ['项数', '3! = 6 项', 13],
    ['正负', '3 正 3 负（按逆序数）', 13],
  ],
  note:
    '每一项从三行里各取一个数，列不能重复，取法有 3! = 6 种。列的次序 1 2 3、2 3 1、3 1 2 取正，另外三种取负。' +
    '三行当成空间里的三支箭头，行列式就是它们撑起的<b>平行六面体的体积</b>；等于 0，三支箭头躺在同一个平面里。',
});

const a7ded = stepper({
  lab: '展开行',
  vals: range(0, 3),
  fmt: (row) => `第${row + 1}行`,
  fig: () => [
    title('按第一行展开'),
    text(24, 46, '|A| = a₁₁M₁₁ − a₁₂M₁₂ + a₁₃M₁₃'),
    range(0, 2).map((column) => {
      const x = 24 + 102 * column;
      const kept = range(0, 2).filter((c) => c !== column);
      return [
        column > 0 && text(x - 8, 98, column === 1 ? '−' : '+', C.red, 'middle', 16),
        text(x + 2, 98, entry(0, column), C.red),
        determinant(
          x + 26,
          70,
          [1, 2].map((r) => kept.map((c) => entry(r, c)).join(' ')),
        ),
      ];
    }),
    text(24, 150, '每划掉一行一列，就降一阶：三阶 → 三个二阶'),
  ],
  size: [340, 164],
  caption: '降阶就是“划掉一行一列，剩下的数拼成低一阶的行列式”，符号按棋盘正负交替',
  cells: () => [
    ['做法', '划掉一行一列降阶', 13],
    ['符号', '(−1)^(i+j)', 13],
  ],
  note: (row) =>
    [
      '红色的是第一行的三个数，各乘一个二阶：把它所在的行和列划掉，剩下的四个数。符号是 + − +。',
      '图上展开的是第一行。改从第二行展开，符号从负开始：$-a_{21}M_{21}+a_{22}M_{22}-a_{23}M_{23}$，<b>结果一样</b>。',
      '第三行的符号又是 + − +。行和列随便挑，就挑 0 最多的：一行是 0、0、5，就只剩一个二阶要算。',
      '三阶没有第四行，四阶才有。四阶拆成 4 个三阶，每个再拆成 3 个二阶，一共 12 个，所以先造出 0 再展开。',
    ][row]!,
});

const a7cram = stepper({
  lab: '方程组',
  vals: range(0, 3),
  fmt: () => '2 元',
  fig: () => [
    title('x = Dₓ / D，y = Dy / D'),
    ['D', 'Dₓ', 'Dy'].map((name, k) => [
      text(54 + 104 * k, 56, name, k ? C.red : C.blueInk, 'middle'),
      system(24 + 104 * k, 66, k === 0 ? undefined : k === 1 ? 0 : 1),
    ]),
    text(24, 140, 'Dₓ：常数项换进第 1 列；Dy：换进第 2 列'),
    text(24, 160, 'D ≠ 0 才有唯一解；D = 0 时另行讨论'),
  ],
  size: [340, 174],
  caption: '克莱姆法则：解的分母恒为系数行列式 D，分子是“把常数项换进去”的那一列',
  cells: () => [
    ['解', '$x=\\frac{D_x}D,\\ y=\\frac{D_y}D$', 13],
    ['前提', 'D ≠ 0'],
  ],
  note:
    '$3x+2y=7$，$x+4y=9$：$D=10$，$D_x=7\\times4-2\\times9=10$，$D_y=3\\times9-7\\times1=20$，所以 x = 1，y = 2。常数项要先移到等号右边，<b>漏移一个，符号就反了</b>。' +
    '它算得不比消元快，好处是不用解就看得出：D 不是 0，就有解，而且只有一组。',
});

const a7homo = stepper({
  lab: 'D',
  vals: [0.4, -0.4],
  fmt: (d) => (d > 0 ? '≠ 0' : '= 0'),
  fig: (d) => {
    const [x, y] = [92, 96];
    const through = (slope: number, colour: string, width: number) =>
      line(x - 56, y + 56 * slope, x + 56, y - 56 * slope, colour, width);
    return [
      title('齐次方程组 Ax = 0：只看系数行列式'),
      crossAxes(x, y, [30, 154], [40, 152]),
      d > 0 ? through(-0.8, C.blue, 2) : through(0.5, C.blue, 5),
      through(0.5, C.red, 2),
      dot(x, y, C.ochre, 4.4),
      text(176, 66, d > 0 ? 'x + 1.25y = 0' : 'x − 2y = 0', C.blue),
      text(176, 86, d > 0 ? 'x − 2y = 0' : '2x − 4y = 0', C.red),
      text(176, 116, d > 0 ? '只有零解' : '有无穷多解', d > 0 ? C.blueInk : C.red),
      text(176, 136, d > 0 ? 'x = y = 0（平凡解）' : '含一个自由未知量'),
    ];
  },
  size: [340, 160],
  caption: '齐次方程组的命运只有两种：D≠0 时只有零解，D=0 时必然有非零解（因为常数项为 0，消不掉）',
  cells: (d) => [
    ['D', d > 0 ? '≠ 0' : '= 0'],
    ['解集', d > 0 ? '仅零解' : '无穷多解（含非零解）', 13],
  ],
  note: (d) =>
    d > 0
      ? '常数项全是 0，两条直线都过原点，所以 (0, 0) 总是解。D 不是 0，两条直线方向不同，只在原点相交，再没有别的解。'
      : '第二个方程是第一个的 2 倍，两条直线叠在一起，线上每一点都是解：y 随便取，x = 2y。<b>常数项不是 0 时，D = 0 还可能无解</b>：两条直线平行，没有叠上。',
});

export const determinants = { a6det, a7det2, a7det3, a7ded, a7cram, a7homo };
