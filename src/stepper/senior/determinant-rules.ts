import { type Board, board } from '../kit/board';
import type { Colour } from '../kit/colours';
import { stepper } from '../kit/model';
import { range } from '../kit/plot';

/** The entries of a determinant as tiles from the upper left on: `'a b/c d'`. */
const cells = (
  g: Board,
  entries: string,
  colour: (row: number, column: number) => Colour | undefined,
): void => {
  for (const [r, row] of entries.split('/').entries()) g.row(r, row.split(' '), (c) => colour(r, c));
};

/** The signs of an expansion: plus in the upper left corner, then in turn. */
function signs(order: number, title: readonly string[]): Board {
  const g = board(order, order, { title });
  const minus = (row: number, column: number) => (row + column) % 2 === 1;
  for (const r of range(0, order - 1))
    g.row(r, range(0, order - 1).map((c) => (minus(r, c) ? '−' : '+')), (c) => (minus(r, c) ? 'red' : 'blue')); // biome-ignore format: a row
  return g;
}

const x9dprop = stepper('哪一条', ['① 转置', '② 换行', '⑥ 倍加', '④ 成比例'], {
  fig: (stop) => {
    const g = board(7, 2, {
      title: [
        ['① 行列互换（转置）：值不变', '行写成列，列写成行'],
        ['② 对调两行：值变号', '交换一次，整个行列式乘 −1'],
        ['⑥ 一行加另一行的 k 倍：值不变', '这是真正干活的一条：用它造 0'],
        ['④ 两行成比例 ⇒ 行列式为 0', '第二行是第一行的 2 倍'],
      ][stop]!,
      foot: [
        'ad − bc = ad − bc',
        'D → −D：算完别忘了补负号',
        '选 k 让某个位置变成 0，再展开',
        '判 0 最快的一条：两行成比例（含相等）',
      ][stop]!,
    });
    g.determinant([0.5, 0], stop === 3 ? 'a b/2a 2b' : 'a b/c d');
    if (stop === 3) g.tile([4.4, 0.5], '= a·2b − b·2a = 0', 'red', { w: 4, bare: true });
    else {
      g.arrow([2.3, 0.5], [3.1, 0.5], 'guide', { width: 1.6 });
      g.determinant([4, 0], ['a c/b d', 'c d/a b', 'a b/c+ka d+kb'][stop]!);
    }
  },
  size: [340, 158],
  caption: '六条性质只有一个目的：把行列式变成能算的三角形状',
  cells: (stop) => [
    ['作用', ['行与列地位相同，值不变', '交换两行，值变号', '值不变 —— 用来造 0', '行列式为 0'][stop]!, 13],
    [
      '怎么用',
      ['随便选行还是列展开', '递推、换位时记得补负号', '选 k 把某处变成 0，再降阶', '一眼判 0，不用硬算'][
        stop
      ]!,
      13,
    ],
  ],
  note: [
    '$\\begin{vmatrix}1&2\\\\3&4\\end{vmatrix}$ 和 $\\begin{vmatrix}1&3\\\\2&4\\end{vmatrix}$ 都是 −2。所以对行成立的性质，对列也成立，六条不用背成十二条。',
    '$\\begin{vmatrix}1&2\\\\3&4\\end{vmatrix}=-2$，上下对调，得 2。换两次，负号抵消。<b>丢分最多的就是这个负号</b>：每换一次，马上在前面写上。',
    '第二行减去第一行的 3 倍：$\\begin{vmatrix}1&2\\\\3&4\\end{vmatrix}=\\begin{vmatrix}1&2\\\\0&-2\\end{vmatrix}=-2$，有了 0，只剩一条对角线。改的是第二行，第一行照抄；<b>把第二行自己乘 3，值就变了</b>。另一条干活的是 ③：一行公共的因数，可以提到外面。',
    '反过来只在二阶成立。三阶的三行 1 2 3、4 5 6、7 8 9，哪两行都不成比例，行列式也是 0：第一行加第三行，正好是第二行的 2 倍。',
  ],
});

const x9dexp = stepper('看点', ['按第一行展开', '余子式', '符号棋盘'], {
  fig: (stop) => {
    if (stop === 2)
      return signs(3, ['符号棋盘 (−1)^(i+j)：按它给每项配正负', '行列标号之和为偶数取 +，奇数取 −']);
    const g = board(3, 3, {
      title: stop
        ? ['余子式 M_{ij}：划掉该元素所在的行和列，剩下的行列式', '代数余子式 A_{ij} = (−1)^(i+j) · M_{ij}']
        : ['按第一行展开：三阶 → 三个二阶', '哪一行都行，选 0 最多的那行最省事'],
      aside: stop
        ? ['划去第 2 行第 2 列', ['M₂₂ = a₁c₃ − c₁a₃', 'ochre']]
        : [['+ a₁(b₂c₃ − c₂b₃)', 'blue'], ['− b₁(a₂c₃ − c₂a₃)', 'red'], ['+ c₁(a₂b₃ − b₂a₃)', 'blue']],
    });
    cells(g, 'a₁ b₁ c₁/a₂ b₂ c₂/a₃ b₃ c₃', (r, c) =>
      stop ? (r === 1 || c === 1 ? 'hidden' : 'gold') : r ? undefined : c === 1 ? 'red' : 'blue',
    );
  }, // biome-ignore format: words with their colours
  size: [340, 162],
  caption: '降阶是四阶以上通用的展开方式：每一步都拆成低一阶的行列式',
  cells: (stop) => [
    ['要点', ['三阶 → 三个二阶', '划掉该元素所在行、列', '$(-1)^{i+j}$ 定正负'][stop]!, 13],
    ['公式', ['D = a₁A₁₁ + b₁A₁₂ + c₁A₁₃', '$A_{ij}=(-1)^{i+j}M_{ij}$', '+ − + / − + − / + − +'][stop]!, 13],
  ],
  note: [
    '第一行是 2、0、0，后两项不用算：$\\begin{vmatrix}2&0&0\\\\5&1&3\\\\7&2&4\\end{vmatrix}=2\\times(1\\times4-3\\times2)=-4$。中间那项前面是减号，别顺手写成加。',
    '余子式是划剩下的那块，代数余子式还要乘 $(-1)^{i+j}$。$M_{22}$ 乘的是 $(-1)^4=1$，两个相等；$M_{12}$ 乘的是 $(-1)^3=-1$，$A_{12}=-M_{12}$。',
    '棋盘的符号和数自己的正负是两回事，都要算：负格子里放着 −3，这一项是 $-(-3)M=+3M$。',
  ],
});

const x9dd4 = stepper('看点', ['四阶展开', '符号棋盘', '递归链'], {
  fig: (stop) => {
    if (stop === 1) return signs(4, ['四阶符号棋盘：+ − + − 交替', '别把“画对角线”用到四阶上 —— 四阶没有对角线法则']);
    if (stop === 0) {
      const g = board(4, 4, {
        title: ['四阶：按第一行展开成四个三阶', '每一项 = 元素 × (−1)^(i+j) × 余下的三阶'],
        aside: [['a₁ × 黄色的三阶', 'gold'], 'b₁、c₁、d₁ 照样', '每个再拆成三个二阶', '→ 逐步降到二阶'],
      });
      cells(g, 'a₁ b₁ c₁ d₁/a₂ b₂ c₂ d₂/a₃ b₃ c₃ d₃/a₄ b₄ c₄ d₄', (r, c) => (r + c === 0 ? 'blue' : r && c ? 'gold' : 'hidden'));
      return;
    }
    const g = board(4, 3, { title: ['整条链的起点：只是二阶的 ad − bc', '每降一阶，个数翻几倍'] });
    for (const [k, words] of ['展开成 4 个三阶', '每个展开成 3 个二阶：共 12 个', '对角线：ad − bc，共 24 项'].entries()) {
      g.tile([0, k], `${4 - k} 阶`, k === 2 ? 'blue' : 'ink');
      g.tile([2, k], words, 'ink', { w: 3, bare: true });
      if (k) g.link([0, k - 1], [0, k]);
    }
  }, // biome-ignore format: long entries
  size: [340, 170],
  caption: 'n 阶用 n−1 阶定义：四阶、五阶都靠“降一阶”',
  cells: (stop) => [
    ['要点', ['四阶 = 4 个三阶', '4×4 符号交替', 'n 阶降到 n−1 阶'][stop]!, 13],
    ['提醒', ['每一项带 $(-1)^{1+j}$', '四阶没有“画对角线”', '起点只是二阶的 ad−bc'][stop]!, 13],
  ],
  note: [
    '划掉 a₁ 所在的行和列，剩下黄色的三阶。四个三阶全算很累：先用「一列加另一列的几倍」把第一行变得只剩一个数，就只要算一个。',
    '对角线连抄列一共画得出 8 条，四阶该有 4! = 24 项，少了 16 项，正负也对不上。<b>画线只到三阶</b>，四阶靠造 0 和降阶。',
    '四阶靠三阶，三阶靠二阶，五阶再靠四阶：每个定义都用到前一个，最后落在 ad − bc 上。项数是 2、6、24、120，所以阶数高了，先造 0 再展开。',
  ],
});

export const determinantRules = { x9dprop, x9dexp, x9dd4 };
