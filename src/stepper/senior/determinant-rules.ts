import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { range, rule } from '../kit/plot';
import { tile } from '../kit/shapes';
import { type Art, arrow, rect, text } from '../kit/svg';

/** How a cell looks: its ground and its word. */
const LOOKS = {
  plain: ['#F7FBFE', '#3D5A77'],
  chosen: ['#DCEBFB', C.blueInk],
  struck: ['#EEF1F5', C.grey],
  kept: ['#FBF3D9', '#3D5A77'],
  plus: ['#DCEBFB', C.blueInk],
  minus: ['#FBE9E8', C.red],
} as const;
type Look = (row: number, column: number) => keyof typeof LOOKS;

/** The entries of a determinant as cells; rows are parted by a slash, entries by a blank. */
function cells(
  [left, top]: readonly [number, number],
  [w, h]: readonly [number, number],
  entries: string,
  look: Look = () => 'plain',
): Art {
  return entries.split('/').map((row, r) =>
    row.split(' ').map((word, c) => {
      const [ground, colour] = LOOKS[look(r, c)];
      const [x, y] = [left + c * w, top + r * h];
      return [
        rect(x, y, w, h, ground, { stroke: C.axis }),
        text(x + w / 2, y + h / 2 + 4, word, colour, 'middle'),
      ];
    }),
  );
}

/** The signs of an expansion: plus in the upper left corner, then in turn. */
const board = (order: number, [left, top]: readonly [number, number], w: number, h: number): Art => {
  const row = (r: number) => range(1, order).map((c) => ((r + c) % 2 ? '−' : '+'));
  return cells(
    [left, top],
    [w, h],
    range(1, order)
      .map((r) => row(r).join(' '))
      .join('/'),
    (r, c) => ((r + c) % 2 ? 'minus' : 'plus'),
  );
};

const x9dprop = stepper({
  lab: '哪一条',
  vals: range(0, 3),
  fmt: oneOf('① 转置', '② 换行', '⑥ 倍加', '④ 成比例'),
  fig: (stop) => {
    const pair = (before: string, after: string, w = 38) => [
      cells([60, 58], [38, 30], before),
      arrow(148, 88, 176, 88, C.axis, 1.6),
      cells([188, 58], [w, 30], after),
    ];
    return [
      [
        rule('① 行列互换（转置）：值不变', '行写成列，列写成行'),
        rule('② 对调两行：值变号', '交换一次，整个行列式乘 −1'),
        rule('⑥ 一行加另一行的 k 倍：值不变', '这是真正干活的一条：用它造 0'),
        rule('④ 两行成比例 ⇒ 行列式为 0', '第二行是第一行的 2 倍'),
      ][stop],
      [
        () => pair('a b/c d', 'a c/b d'),
        () => pair('a b/c d', 'c d/a b'),
        () => pair('a b/c d', 'a b/c+ka d+kb', 56),
        () => [cells([60, 58], [46, 30], 'a b/2a 2b'), text(172, 92, '= a·2b − b·2a = 0', C.red)],
      ][stop]!(),
      text(
        24,
        144,
        [
          'ad − bc = ad − cb',
          'D → −D：算完别忘了补负号',
          '选 k 让某个位置变成 0，再展开',
          '判 0 最快的一条：两行成比例（含相等）',
        ][stop]!,
      ),
    ];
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
  note: (stop) =>
    [
      '$\\begin{vmatrix}1&2\\\\3&4\\end{vmatrix}$ 和 $\\begin{vmatrix}1&3\\\\2&4\\end{vmatrix}$ 都是 −2。所以对行成立的性质，对列也成立，六条不用背成十二条。',
      '$\\begin{vmatrix}1&2\\\\3&4\\end{vmatrix}=-2$，上下对调，得 2。换两次，负号抵消。<b>丢分最多的就是这个负号</b>：每换一次，马上在前面写上。',
      '第二行减去第一行的 3 倍：$\\begin{vmatrix}1&2\\\\3&4\\end{vmatrix}=\\begin{vmatrix}1&2\\\\0&-2\\end{vmatrix}=-2$，有了 0，只剩一条对角线。改的是第二行，第一行照抄；<b>把第二行自己乘 3，值就变了</b>。',
      '反过来只在二阶成立。三阶的三行 1 2 3、4 5 6、7 8 9，哪两行都不成比例，行列式也是 0：第一行加第三行，正好是第二行的 2 倍。',
    ][stop]!,
});

const x9dexp = stepper({
  lab: '看点',
  vals: range(0, 2),
  fmt: oneOf('按第一行展开', '余子式', '符号棋盘'),
  fig: (stop) => {
    const entries = 'a₁ b₁ c₁/a₂ b₂ c₂/a₃ b₃ c₃';
    return [
      () => [
        rule('按第一行展开：三阶 → 三个二阶', '哪一行都行，选 0 最多的那行最省事'),
        cells([24, 58], [36, 30], entries, (r) => (r ? 'plain' : 'chosen')),
        arrow(138, 103, 160, 103, C.ochre, 1.6),
        text(172, 78, '+ a₁ (b₂c₃ − c₂b₃)', C.blueInk),
        text(172, 107, '− b₁ (a₂c₃ − c₂a₃)', C.red),
        text(172, 136, '+ c₁ (a₂b₃ − b₂a₃)', C.blueInk),
      ],
      () => [
        rule('余子式：划掉该元素所在的行和列', '代数余子式 = (−1)^(i+j) × 余子式'),
        cells([24, 58], [36, 30], entries, (r, c) => (r === 1 || c === 1 ? 'struck' : 'kept')),
        text(160, 88, '划去第 2 行第 2 列'),
        text(160, 112, 'M₂₂ = a₁c₃ − c₁a₃', C.blueInk),
      ],
      () => [
        rule('符号棋盘 (−1)^(i+j)：按它给每项配正负', '行列标号之和为偶数取 +，奇数取 −'),
        board(3, [107, 58], 42, 30),
      ],
    ][stop]!();
  },
  size: [340, 162],
  caption: '降阶是四阶以上唯一的展开方式：每一步都拆成低一阶的行列式',
  cells: (stop) => [
    ['要点', ['三阶 → 三个二阶', '划掉该元素所在行、列', '(−1)^(i+j) 定正负'][stop]!, 13],
    ['公式', ['D = a₁A₁₁ + b₁A₁₂ + c₁A₁₃', '$A_{ij}=(-1)^{i+j}M_{ij}$', '+ − + / − + − / + − +'][stop]!, 13],
  ],
  note: (stop) =>
    [
      '第一行是 2、0、0，后两项不用算：$\\begin{vmatrix}2&0&0\\\\5&1&3\\\\7&2&4\\end{vmatrix}=2\\times(1\\times4-3\\times2)=-4$。中间那项前面是减号，别顺手写成加。',
      '余子式是划剩下的那块，代数余子式还带着棋盘上的符号。$M_{22}$ 的位置是正的，两个相等；$M_{12}$ 的位置是负的，$A_{12}=-M_{12}$。',
      '棋盘的符号和数自己的正负是两回事，都要算：负格子里放着 −3，这一项是 $-(-3)M=+3M$。',
    ][stop]!,
});

const x9dd4 = stepper({
  lab: '看点',
  vals: range(0, 2),
  fmt: oneOf('四阶展开', '符号棋盘', '递归链'),
  fig: (stop) =>
    [
      () => [
        rule('四阶：按第一行展开成四个三阶', '每一项 = 元素 × (−1)^(i+j) × 余下的三阶'),
        cells([24, 56], [34, 26], 'a₁ b₁ c₁ d₁/a₂ b₂ c₂ d₂/a₃ b₃ c₃ d₃/a₄ b₄ c₄ d₄', (r, c) =>
          r + c === 0 ? 'chosen' : r && c ? 'kept' : 'struck',
        ),
        arrow(166, 108, 190, 108, C.ochre, 1.6),
        text(200, 92, 'a₁ × 黄色的三阶', C.ochre),
        text(200, 112, 'b₁、c₁、d₁ 照样'),
        text(200, 132, '→ 逐步降到二阶'),
      ],
      () => [
        rule('四阶符号棋盘：+ − + − 交替', '四阶没有对角线法则，别把画线用到这里'),
        board(4, [94, 56], 38, 26),
      ],
      () => [
        rule('整条链的起点：只是二阶的 ad − bc', '每降一阶，个数翻几倍'),
        ['4 阶', '3 阶', '2 阶'].map((name, k) => {
          const y = 54 + 38 * k;
          return [
            tile(40, y, 62, 26, name, k === 2),
            k < 2 && arrow(71, y + 26, 71, y + 38, C.axis, 1.4, [6, 0.45]),
            text(
              116,
              y + 17,
              ['展开成 4 个三阶', '每个展开成 3 个二阶：共 12 个', '对角线：ad − bc，共 24 项'][k]!,
            ),
          ];
        }),
      ],
    ][stop]!(),
  size: [340, 170],
  caption: 'n 阶用 n−1 阶定义：四阶、五阶都靠“降一阶”',
  cells: (stop) => [
    ['要点', ['四阶 = 4 个三阶', '4×4 符号交替', 'n 阶降到 n−1 阶'][stop]!, 13],
    ['提醒', ['每一项带 (−1)^(1+j)', '四阶没有“画对角线”', '起点只是二阶的 ad−bc'][stop]!, 13],
  ],
  note: (stop) =>
    [
      '划掉 a₁ 所在的行和列，剩下黄色的三阶。四个三阶全算很累：先用「一行加另一行的几倍」把第一行变得只剩一个数，就只要算一个。',
      '对角线连抄列一共画得出 8 条，四阶该有 4! = 24 项，少了 16 项，正负也对不上。<b>画线只到三阶</b>，四阶一定要降阶。',
      '四阶靠三阶，三阶靠二阶，五阶再靠四阶：每个定义都用到前一个，最后落在 ad − bc 上。项数是 2、6、24、120，所以阶数高了，先造 0 再展开。',
    ][stop]!,
});

export const determinantRules = { x9dprop, x9dexp, x9dd4 };
