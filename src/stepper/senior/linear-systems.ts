import { board } from '../kit/board';
import { stepper } from '../kit/model';
import { printed } from '../kit/num';
import { paper } from '../kit/paper';

/** Two equations ax + by = e, cx + dy = f: one pair with a solution, one with none. */
const SYSTEMS = [
  { written: '2x+3y=7, x−y=1', a: 2, b: 3, e: 7, c: 1, d: -1, f: 1 },
  { written: '2x+3y=7, 4x+6y=1', a: 2, b: 3, e: 7, c: 4, d: 6, f: 1 },
];

const x9bcram = stepper('情形', ['D ≠ 0', 'D = 0'], {
  fig: (stop) => {
    const { a, b, e, c, d, f } = SYSTEMS[stop]!;
    const g = board(8, 3, {
      title: stop ? [['D = 0：解不唯一或不存在', 'red']] : 'D ≠ 0：唯一解 x = Dx/D，y = Dy/D',
      foot: [stop ? '39 ÷ 0 没有意义：这一组无解' : 'x = −10 ÷ (−5) = 2，y = −5 ÷ (−5) = 1', 'red'],
    });
    const three = [[a, b, c, d], [e, b, f, d], [a, e, c, f]] as const;
    for (const [k, [p, q, r, s]] of three.entries()) {
      g.determinant([3 * k, 0], `${printed(p)} ${printed(q)}/${printed(r)} ${printed(s)}`, (_, column) => (column === k - 1 ? 'red' : 'blue'));
      g.tile([3 * k + 0.5, 2], `${['D', 'Dx', 'Dy'][k]} = ${printed(p * s - q * r)}`, k ? 'ink' : 'blue', { w: 3, bare: true });
    }
  }, // biome-ignore format: tables
  size: [340, 160],
  caption: '克莱姆法则：分母一个 D，分子的 D 就是“把那一列换成常数项”',
  cells: (stop) => [
    ['方程组', SYSTEMS[stop]!.written, 13],
    ['解', stop ? '无解' : 'x=2, y=1', 13],
  ],
  note: (stop) =>
    stop
      ? '左边 4x + 6y 是 2x + 3y 的 2 倍，右边 1 却不是 7 的 2 倍：两条直线平行，无解。要是右边写 14，三个行列式都是 0，两条直线重合，有无穷多解。<b>D = 0 时克莱姆法则不管，改用消元</b>。'
      : '红色的一列是常数项 7 和 1：求 x 换第一列，求 y 换第二列，别的数不动。写 D 之前先把方程排齐，x 对 x，y 对 y，缺的项写 0。',
});

const x9belim = stepper('阶段', ['原方程组', '消元成阶梯', '回代化单位阵'], {
  fig: (stop) => {
    const matrix = [['2 3 7', '1 −1 1'], ['2 3 7', '0 −5 −5'], ['1 0 2', '0 1 1']][stop]!;
    const equations = [['2x + 3y = 7', 'x − y = 1'], ['2x + 3y = 7', '−5y = −5'], ['x = 2', 'y = 1']][stop]!;
    const g = board(6.5, 3, {
      foot: [['原方程组：两个未知数两个方程', '第 2 行乘 2，减去第 1 行：x 没了', '回代后化成单位阵，直接读出解'][stop]!, 'ochre'],
    });
    g.tile([1, 0], '增广矩阵', 'ink', { w: 3, bare: true });
    g.tile([5, 0], '就是', 'ink', { w: 2, bare: true });
    g.fill([[1.55, 0.6], [2.45, 0.6], [2.45, 2.4], [1.55, 2.4]], 'shade', 0.5);
    for (const [r, row] of matrix.entries()) {
      for (const [c, word] of row.split(' ').entries()) g.tile([c, r + 1], word, word === '0' ? 'red' : 'blue', { bare: true });
      g.tile([5, r + 1], equations[r]!, 'ink', { w: 2, bare: true });
    }
    g.arrow([2.9, 1.5], [3.7, 1.5], 'guide', { width: 1.6 });
  }, // biome-ignore format: tables
  size: [340, 152],
  caption: '消元 → 阶梯 → 回代：三步把方程组“变成答案”',
  cells: (stop) => [
    ['在做', ['列出系数', '消去 x', '读出解'][stop]!, 13],
    ['目标', ['增广矩阵', '上三角', '单位阵'][stop]!, 13],
  ],
  note: [
    '未知数的位置固定了，就不用每次抄 x 和 y。最后一列是等号右边的数。三种动作不改变解：换两行，一行乘一个不是 0 的数，一行加上另一行的几倍。',
    '红色的 0 就是被消掉的 x；左下角是 0，叫上三角。右边的常数也要一起算：$2\\times1-7=-5$。<b>只算左边、忘了右边</b>，是最常见的错。',
    '由 −5y = −5 得 y = 1，代回去得 x = 2。对角线上是 1，别处是 0，叫单位阵。两个方程消出一行 0 = 0，就只剩一个条件，有无穷多解；消出 0 = 5，无解。系数行列式是不是 0，这个办法都管用。',
  ],
});

/** x + 2y = 4 and a second equation: its line, the determinant of both, and their common points. */
const SECOND = [
  { written: 'x − y = 1', slope: 1, at0: -1, D: -3, solutions: '一组：(2, 1)' },
  { written: '2x + 4y = 2', slope: -0.5, at0: 0.5, D: 0, solutions: '没有' },
  { written: '2x + 4y = 8', slope: -0.5, at0: 2, D: 0, solutions: '无穷多组' },
];

const outcomes = stepper('结局', ['相交', '平行', '重合'], {
  fig: (stop) => {
    const { written, slope, at0, D } = SECOND[stop]!;
    const aside = [['x + 2y = 4', 'blue'], [written, 'red'], `D = ${printed(D)}`] as const;
    const g = paper([-1, 5], [-1, 3.2], { aside, ticksX: [1, 2, 3], ticksY: [1, 2] });
    g.straight(-0.5, 2, 'blue', { width: stop === 2 ? 6 : 2 });
    g.straight(slope, at0, 'red');
    if (D) g.dot([2, 1], 'ochre', { r: 4.4 });
  }, // biome-ignore format: words with their colours
  cells: (stop) => [
    ['D', printed(SECOND[stop]!.D)],
    ['解', SECOND[stop]!.solutions, 14],
  ],
  note: [
    '两条直线方向不同，在一点相交。D 只由左边的四个系数算出来：$1\\times(-1)-2\\times1=-3$。',
    '第二个方程的左边正好是第一个的 2 倍，右边却不是：两条直线平行，一个公共点也没有。',
    '左边是 2 倍，右边也是 2 倍：两个方程画出同一条直线，线上每一点都是解。<b>D = 0 说不出是这一种还是上一种</b>。',
  ],
});

export const linearSystems = { x9bcram, x9belim, outcomes };
