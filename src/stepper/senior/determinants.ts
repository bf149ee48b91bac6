import { type Board, type BoardOptions, board } from '../kit/board';
import { stepper } from '../kit/model';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';

const DIGITS = '₁₂₃';
const entry = (row: number, column: number) => `a${DIGITS[row]}${DIGITS[column]}`;

/**
 * A determinant of order 2 or 3 with the diagonals whose products it adds (blue) and subtracts (red). Of a
 * third-order one, the first two columns stand once more on the right: only so do all six lines run straight.
 */
function diagonals(order: 2 | 3, options: BoardOptions): Board {
  const [columns, last] = [order === 2 ? 2 : 5, order - 1];
  const g = board(order === 2 ? 6 : 6.4, order, options);
  const left = order === 2 ? 2 : 0.7;
  for (const from of range(0, columns - order)) {
    g.line([left + from, 0], [left + from + last, last], 'blue', { width: 1.8 });
    g.line([left + from + last, 0], [left + from, last], 'red', { width: 1.8, dash: true });
  }
  for (const row of range(0, last))
    for (const column of range(0, columns - 1)) {
      g.dot([left + column, row], 'back', { r: 13 });
      g.tile([left + column, row], entry(row, column % order), column < order ? 'blue' : 'grey', {
        bare: true,
      });
    }
  for (const bar of [left - 0.5, left + last + 0.5])
    g.line([bar, -0.4], [bar, last + 0.4], 'ink', { width: 1.6 });
  return g;
}

/** The coefficients of two equations, with the constants b in place of a column. */
const system = (g: Board, left: number, replaced: number, top = 0): void =>
  g.determinant(
    [left, top],
    [0, 1]
      .map((r) => [0, 1].map((c) => (c === replaced ? `b${DIGITS[r]}` : entry(r, c))).join(' '))
      .join('/'),
    (_, c) => (c === replaced ? 'red' : 'blue'),
  );

const a6det = stepper('阶数', ['二阶', '三阶', '降阶', '克莱姆'], {
  i0: 1,
  fig: (stop) => {
    if (stop < 2) return diagonals(stop ? 3 : 2, { title: ['|A| = a₁₁a₂₂ − a₁₂a₂₁（主对角减副对角）', '六条线：三个正（蓝）三个负（红）'][stop]! });
    if (stop === 3) {
      const g = board(7, 2, { title: ['D = 系数行列式', 'x = Dₓ / D'], foot: '把 b 换进第 1 列 → Dₓ；换进第 2 列 → D_y' });
      for (const [k, name] of ['D =', 'Dₓ ='].entries()) {
        g.tile([3.7 * k, 0.5], name, 'ink', { bare: true });
        system(g, 1 + 3.7 * k, k - 1);
      }
      return;
    }
    const g = board(7.6, 3, { title: '|A₃| = a₁₁·M₁₁ − a₁₂·M₁₂ + a₁₃·M₁₃', foot: '划掉 a₁₁ 所在的行和列 → 二阶 → 正负交替' });
    g.determinant([0, 0], 'a₁₁ a₁₂ a₁₃/a₂₁ a₂₂ a₂₃/a₃₁ a₃₂ a₃₃', (r, c) => (r + c === 0 ? 'red' : r && c ? 'blue' : 'hidden'));
    g.arrow([2.8, 1], [3.6, 1], 'ochre', { width: 1.6 });
    g.tile([4.4, 1], 'M₁₁ =', 'ink', { bare: true });
    g.determinant([5.6, 0.5], 'a₂₂ a₂₃/a₃₂ a₃₃');
  }, // biome-ignore format: long titles
  caption: [
    '二阶行列式就是两条对角线：主对角线之积 减 副对角线之积',
    '三阶行列式沿用同一句口诀：沿三条“下坡”方向取正，三条“上坡”方向取负',
    '降阶：把三阶展开成三个二阶，符号按“棋盘”正负交替，逐层降下去',
    '克莱姆法则：解的分母是系数行列式，分子是把常数项那一列换进去的行列式',
  ],
  cells: (stop) => [
    ['算法', ['主对角减副对角', '六线三正三负', '按行展开降阶', 'Dₓ/D'][stop]!, 13],
    ['用途', ['判可逆', '体积/方程组', '高阶行列式', '线性方程组解'][stop]!, 13],
  ],
  note: [
    '1、2 在上，3、4 在下，就是 $1\\times4-2\\times3=-2$。结果不是 0，叫「可逆」；是 0，说明两行成比例，像 1、2 和 2、4：两个方程说的是同一件事，或者互相矛盾，不会恰好有一组解。',
    '头两列在右边抄一遍，六条线就都是直的，每条线上的三个数相乘。每一行、每一列在一条线上都只出现一次。<b>画线的办法到三阶为止</b>：四阶有 24 项，对角线只有 8 条。',
    '哪一行、哪一列都能展开，挑 0 最多的：那一项乘出来就是 0，它后面的二阶不用算。四阶先降成三阶，再降成二阶。',
    '$2x+y=5$，$x+3y=5$：$D=2\\times3-1\\times1=5$，把 5、5 换进第 1 列，$D_x=5\\times3-1\\times5=10$，所以 $x=2$。<b>D = 0 时不能这么除</b>：要么无解，要么有无穷多解。',
  ],
});

/** Three still pictures, and the two cases of a system without constants. */
const a7det2 = stepper('阶', range(0, 3), {
  fmt: () => '2×2',
  fig: () =>
    diagonals(2, {
      title: '二阶：|A| = a₁₁a₂₂ − a₁₂a₂₁',
      foot: ['正项沿“左上→右下”，负项沿“右上→左下”', '|A|=0 ⇔ 两行成比例'],
    }),
  caption: '二阶行列式就是两条对角线之差：主对角之积减副对角之积',
  cells: () => [
    ['公式', 'a₁₁a₂₂−a₁₂a₂₁', 13],
    ['几何', '两行向量张成的面积（带向）', 13],
  ],
  note:
    '把两行当成两支箭头 (3, 0) 和 (1, 2)，它们张成的平行四边形面积是 $3\\times2-0\\times1=6$。两行对调，得 −6：面积没变，从第一支转到第二支的方向反了。' +
    '<b>等于 0，就是两支箭头在一条直线上</b>，也就是两行成比例。',
});

const a7det3 = stepper('阶', range(0, 3), {
  fmt: () => '3×3',
  fig: () => diagonals(3, { title: '三阶：六条线，三正（蓝）三负（红）' }),
  caption: '三阶行列式沿三条“下坡”取正、三条“上坡”取负；这是二维对角线规则的直接推广',
  cells: () => [
    ['项数', '3! = 6 项', 13],
    ['正负', '3 正 3 负（按逆序数）', 13],
  ],
  note:
    '每一项从三行里各取一个数，列不能重复，取法有 3! = 6 种。列的次序里，大数排在小数前面，算一个逆序。1 2 3、2 3 1、3 1 2 各有 0、2、2 个，是偶数，取正；另外三种是奇数，取负。' +
    '三行当成空间里的三支箭头，行列式的绝对值就是它们撑起的<b>平行六面体的体积</b>；等于 0，三支箭头躺在同一个平面里。',
});

const a7ded = stepper('展开行', range(0, 3), {
  fmt: (row) => `第${row + 1}行`,
  fig: () => {
    const g = board(10, 2, {
      gap: 4,
      title: ['按第一行展开', '|A| = a₁₁M₁₁ − a₁₂M₁₂ + a₁₃M₁₃'],
      foot: '每划掉一行一列，就降一阶：三阶 → 三个二阶',
    });
    for (const [column, kept] of [[1, 2], [0, 2], [0, 1]].entries()) {
      const left = 3.4 * column;
      g.tile([left, 0.5], ['', '− ', '+ '][column] + entry(0, column), 'red', { w: 1.7, bare: true });
      g.determinant([left + 1.1, 0], [1, 2].map((r) => kept.map((c) => entry(r, c)).join(' ')).join('/'));
    }
  }, // biome-ignore format: pairs
  size: [340, 164],
  caption: '降阶就是“划掉一行一列，剩下的数拼成低一阶的行列式”，符号按棋盘正负交替',
  cells: () => [
    ['做法', '划掉一行一列降阶', 13],
    ['符号', '(−1)^(i+j)', 13],
  ],
  note: [
    '红色的是第一行的三个数，各乘一个二阶：把它所在的行和列划掉，剩下的四个数。符号是 + − +。',
    '图上展开的是第一行。改从第二行展开，符号从负开始：$-a_{21}M_{21}+a_{22}M_{22}-a_{23}M_{23}$，<b>结果一样</b>。',
    '图上还是第一行。改从第三行展开，符号又是 + − +。行和列随便挑，就挑 0 最多的：一行是 0、0、5，就只剩一个二阶要算。',
    '三阶没有第四行，四阶才有。四阶拆成 4 个三阶，每个再拆成 3 个二阶，一共 12 个，所以先造出 0 再展开。',
  ],
});

const a7cram = stepper('方程组', range(0, 3), {
  fmt: () => '2 元',
  fig: () => {
    const g = board(8, 3, {
      title: 'x = Dₓ / D　　y = D_y / D',
      foot: ['Dₓ = 把常数项那一列换进第 1 列；D_y 换第 2 列', 'D ≠ 0 才有唯一解；D = 0 时另行讨论'],
    });
    for (const [k, name] of ['D', 'Dₓ', 'D_y'].entries()) {
      g.tile([3 * k + 0.5, 0], name, k ? 'red' : 'blue', { bare: true });
      system(g, 3 * k, k - 1, 1);
    }
  },
  size: [340, 174],
  caption: '克莱姆法则：解的分母恒为系数行列式 D，分子是“把常数项换进去”的那个行列式',
  cells: () => [
    ['解', '$x=\\frac{D_x}D,\\ y=\\frac{D_y}D$', 13],
    ['前提', 'D ≠ 0'],
  ],
  note:
    '$3x+2y=7$，$x+4y=9$：$D=10$，$D_x=7\\times4-2\\times9=10$，$D_y=3\\times9-7\\times1=20$，所以 x = 1，y = 2。常数项要先移到等号右边，<b>漏移一个，符号就反了</b>。' +
    '它算得不比消元快，好处是不用解就看得出：D 不是 0，就有解，而且只有一组；未知数再多也这样，以后说成「系数矩阵可逆」。',
});

const a7homo = stepper('D', [0.4, -0.4], {
  fmt: (d) => (d > 0 ? '≠ 0' : '= 0'),
  fig: (d) => {
    const equations = d > 0 ? ['x + 1.25y = 0', 'x − 2y = 0'] : ['x − 2y = 0', '2x − 4y = 0'];
    const g = paper([-1.2, 1.2], [-1, 1], {
      title: '齐次方程组 Ax = 0：只看系数行列式',
      aside: [
        [equations[0]!, 'blue'],
        [equations[1]!, 'red'],
        d > 0 ? '只有零解' : ['有无穷多解', 'red'],
        d > 0 ? 'x = y = 0（平凡解）' : '含一个自由未知量',
      ],
      foot: d > 0 ? '行列式非零 ⇒ 矩阵可逆 ⇒ 只有零解' : '行列式为零 ⇒ 系数矩阵不满秩 ⇒ 必有非零解',
    });
    g.straight(d > 0 ? -0.8 : 0.5, 0, 'blue', { width: d > 0 ? 2 : 5 });
    g.straight(0.5, 0, 'red');
    g.dot([0, 0], 'ochre', { r: 4.4 });
  },
  size: [340, 176],
  caption: '齐次方程组的命运只有两种：D≠0 时只有零解，D=0 时必然有非零解（因为常数项为 0，不会互相矛盾）',
  cells: (d) => [
    ['D', d > 0 ? '≠ 0' : '= 0'],
    ['解集', d > 0 ? '仅零解' : '无穷多解（含非零解）', 13],
  ],
  note: (d) =>
    d > 0
      ? '常数项全是 0，两条直线都过原点，所以 (0, 0) 总是解。D 不是 0，两条直线方向不同，只在原点相交，再没有别的解。零解也叫平凡解。'
      : '第二个方程是第一个的 2 倍，两条直线叠在一起，线上每一点都是解：y 随便取，叫自由未知量，x = 2y。<b>常数项不是 0 时，D = 0 还可能无解</b>：两条直线平行，没有叠上。以后学的基础解系，从这里讲起。',
});

export const determinants = { a6det, a7det2, a7det3, a7ded, a7cram, a7homo };
