import { type Board, type BoardOptions, board } from '../kit/board';
import { type Tree, tree } from '../kit/charts';
import { stepper } from '../kit/model';
import { range } from '../kit/plot';

/** Factors in tiles, a cross between them and a word under each. */
function product(
  factors: readonly (readonly [factor: string | number, word: string])[],
  options: BoardOptions,
): Board {
  const g = board(factors.length, 2, { gap: 40, ...options });
  for (const [k, [factor, word]] of factors.entries()) {
    g.tile([k, 0.2], factor, 'blue');
    g.center([[k, 1]], word);
    if (k) g.center([[k - 0.5, 0.2]], '×', 'red');
  }
  return g;
}

/** The six ways to line up three things. */
const ORDERS: readonly Tree[] = [['1', ['2', '3'], ['3', '2']], ['2', ['1', '3'], ['3', '1']], ['3', ['1', '2'], ['2', '1']]]; // biome-ignore format: a table

/** Places filled one after the other. */
const a6perm = stepper('情形', ['不重复', '可重复', '排列树'], {
  fig: (stop) => {
    const title = [
      '从 5 个里挑 3 个排队：5×4×3 = 60',
      '允许重复（如数字 0-9 编三位密码）：10×10×10',
      '排列树：3 个元素排一排，3×2×1 = 6',
    ][stop]!;
    if (stop === 2) return tree(ORDERS, { title, colour: ({ length }) => (length > 1 ? undefined : 'blue') });
    if (stop === 1) return product([[10, '第1位：0 到 9'], [10, '第2位：0 到 9'], [10, '第3位：0 到 9']], { title, foot: '每一格都有全部候选，候选数不随位置减少' });
    product([['5 种选法', '第1位：1 2 3 4 5'], ['4 种选法', '第2位：1 3 4 5'], ['3 种选法', '第3位：1 3 4']], { title, foot: '每填一格，可选的元素就少一个 —— 所以是连乘，不是相加' });
  }, // biome-ignore format: lists of factors
  size: [340, 156],
  caption: '排列的本质是“填空位”：每个位置上有多少候选，全部乘起来',
  cells: (stop) => [
    ['模型', ['5×4×3=60', '10×10×10', '3!=6'][stop]!, 13],
    ['要不要除', '不除'],
  ],
  note: [
    '图上第 1 位用了 2，第 2 位用了 5。不管第 1 位填了谁，第 2 位都只剩 4 个可选。从 n 个里排 m 个，就从 n 起往下乘 m 个数。',
    '密码 077 可以，所以每一格都是 10 个候选，共 $10^3$ 个；n 个候选、m 格，就是 $n^m$。<b>换成三位数就不同了</b>：第一位不能是 0，只有 $9\\times10\\times10=900$ 个。',
    '第一列 3 个，每个后面分 2 支，最后一个没得选：$3!=3\\times2\\times1$。从左走到右，每条路是一种排法，一条不重，一条不漏。',
  ],
});

/** All sets of three numbers up to n, in order. */
const triples = (n: number) =>
  range(1, n).flatMap((a) => range(a + 1, n).flatMap((b) => range(b + 1, n).map((c) => [a, b, c])));

/** First one set in all its orders, then every set as a column. */
const a6comb = stepper('组数', [5, 5, 4], {
  fmt: (n) => `C(${n},3)`,
  fig: (n, stop) => {
    if (stop === 0) {
      const g = board(5, 2, {
        title: '挑出 1、2、3：排队有 6 种，组合只算 1 组',
        foot: '5×4×3 = 60 种排法，6 种并成 1 组：60 ÷ 6 = 10',
      });
      for (const [k, order] of ['123', '132', '213', '231', '312', '321'].entries())
        g.tile([k % 3, Math.floor(k / 3)], order);
      g.tile([3.9, 0.5], '{1, 2, 3}', 'blue', { w: 1.3 });
      g.arrow([2.6, 0.5], [3.1, 0.5], 'ochre');
      return;
    }
    const groups = triples(n);
    const g = board(groups.length + 1, n + 1, { title: `C(${n},3) = ${groups.length}：每一列是一组` });
    for (const k of range(1, n)) g.center([[0, k - 1]], k);
    for (const [column, group] of groups.entries()) {
      for (const k of range(1, n))
        g.dot([column + 1, k - 1], group.includes(k) ? 'blue' : 'cross', { r: 8, open: !group.includes(k) });
      g.center([[column + 1, n]], column + 1, 'ochre');
    }
  },
  size: [340, 168],
  caption: '组合只数“哪几个”，不管顺序：把每一组的排列都折掉，所以要除以 k!',
  cells: (n) => [
    ['组合数', `C(${n},3) = ${triples(n).length}`],
    ['与排列比', '除以 3! = 6', 13],
  ],
  note: [
    '三个人排队照相，站法有 6 种；三个人一起去打水，只有 1 种去法。换个顺序算不算新的？算，就是排列；不算，就是组合，要除以 $3!$。',
    '每列涂 3 个，空 2 个。看空的也行：挑 3 个带走，就是挑 2 个留下，所以 $C_5^3=C_5^2=10$。<b>大的数换成小的再算</b>：$C_{10}^8=C_{10}^2=45$。',
    '少了 5，只剩 4 组。前一张图的 10 组，就是这 4 组不带 5 的，加上带 5 的 6 组：$C_5^3=C_4^3+C_4^2$。',
  ],
});

/** The ten pairs of five letters, alone and in both orders. */
const x9bcform = stepper('视角', ['只分组', '组内再排'], {
  fig: (ordered) => {
    const letters = [...'ABCDE'];
    const pairs = letters.flatMap((a, k) => letters.slice(k + 1).map((b) => [a, b] as const));
    const g = board(5, 2, {
      title: [
        '从 5 个里取 2 个',
        ordered ? ['同一组里再排顺序：2! = 2', 'red'] : ['选出这一组：只算一次', 'blue'],
      ],
      foot: ordered
        ? [['A(5,2) = C(5,2) × 2! = 10 × 2 = 20', 'gold'], '排列 = 先分组，再组内全排列']
        : [['C(5,2) = 5×4 / 2 = 10', 'gold'], '不排队：{A,B} 与 {B,A} 是同一组'],
    });
    for (const [k, [a, b]] of pairs.entries())
      g.tile([k % 5, Math.floor(k / 5)], ordered ? `${a}${b} ${b}${a}` : `${a}${b}`, k ? 'ink' : 'blue');
  },
  caption: '组合数总比排列数少一个“组内顺序”的因子',
  cells: () => [
    ['C(5,2)', 10],
    ['A(5,2)', 20],
  ],
  note: (ordered) =>
    ordered
      ? '每组两种次序，10 组就是 20 种排列：A(5,2) 就是 $P_5^2$，两种写法。选正、副班长，AB 和 BA 是两种结果，用排列；取 3 个排队，每组就有 3! = 6 种次序。'
      : '选两个人扫地，AB 和 BA 是同一组。5 × 4 把每组数了两遍，所以除以 2。<b>问一句：两个人换一换，结果变不变？</b>不变就用组合。',
});

/** Whether a step finishes the task. */
const x9srule = stepper('情形', ['分类·加', '分步·乘', '先类后步'], {
  fig: (stop) => {
    const title = [
      '分类：每一类单独就能把事做完 → 用加法',
      '分步：一步只做一部分，要接着做 → 用乘法',
      '复杂题：先分类（加），类内再分步（乘）',
    ][stop]!;
    const foot = [['N = m₁ + m₂ + m₃ —— 指头数一数，加', 'N = m₁ × m₂ × m₃ —— 连起来乘', 'N = N_A + N_B = m₁m₂ + m₃m₄'][stop]!, 'red'] as const;
    if (stop === 1) return product([['第 1 步', 'm₁ 种'], ['第 2 步', 'm₂ 种'], ['第 3 步', 'm₃ 种']], { title, foot });
    const ways: Tree[] = stop
      ? [['类 A', '再分 2 步\nm₁ × m₂'], ['类 B', '再分 2 步\nm₃ × m₄']]
      : [['第 1 类：m₁', '完成'], ['第 2 类：m₂', '完成'], ['第 3 类：m₃', '完成']];
    tree([['出发', ...ways]], { title, foot, tiles: true, colour: ({ length }) => (length === 3 ? 'green' : undefined) });
  }, // biome-ignore format: lists of ways
  caption: '判断一句话：只做一步就完成 → 加；一步没完成 → 乘',
  cells: (stop) => [
    ['做什么', ['几类办法都能独立完成', '分成几步，步步相接', '先分大类，类内再分步'][stop]!, 13],
    ['算法', ['m₁+m₂+m₃', 'm₁×m₂×m₃', '类内乘、类间加'][stop]!, 13],
  ],
  note: [
    '去上海，火车 4 班，汽车 3 班，飞机 2 班，坐上哪一班都到了：$4+3+2=9$。类与类不重叠，也不漏：1 到 10 里是 2 的倍数或 3 的倍数，不是 $5+3$，6 算了两回。',
    '先坐车到省城，再转飞机：3 班车，2 班飞机，$3\\times2=6$。只坐车还没到，所以是乘。前一步怎么选，<b>都不能影响后一步有几种</b>，否则得先分类。',
    '用 0、1、2、3 组成没有重复数字的三位偶数，个位是 0 和个位是 2 要分开：$3\\times2+2\\times2=10$。个位是 2 时，百位不能放 0，只剩 2 种。',
  ],
});

const x9sperm = stepper('情形', ['3 站取 2', '4 取 3 排数', '按首字母分组'], {
  fig: (stop) => {
    if (stop === 0)
      return tree([['A', 'A→B', 'A→C'], ['B', 'B→C', 'B→A'], ['C', 'C→A', 'C→B']], {
        tiles: true,
        title: '三个民航站取两个，排成“起点—终点”',
        aside: [['3 × 2 = 6', 'red'], '种机票'],
        foot: '固定起点，再配终点：3 个起点各配 2 个',
        colour: ({ length }) => (length > 1 ? undefined : 'blue'),
      });
    if (stop === 1)
      return product([['第 1 位', '4 种'], ['第 2 位', '3 种'], ['第 3 位', '2 种']], {
        title: '1,2,3,4 取三个排三位数：一位一位地定',
        foot: [['4 × 3 × 2 = 24 个', 'red'], '每定一位，可用数字就少一个 —— 所以是 4、3、2'],
      });
    const g = board(7, 4, { title: '按首字母分组：每组 6 个，4 组共 24 个' });
    for (const [row, first] of [...'abcd'].entries()) {
      const rest = [...'abcd'].filter((letter) => letter !== first);
      const pairs = rest.flatMap((b) => rest.filter((c) => c !== b).map((c) => b + c));
      g.disc([0, row], first, 'blue');
      for (const [k, pair] of pairs.entries()) g.center([[k + 1, row]], first + pair);
    }
  }, // biome-ignore format: lists of factors
  size: [340, 216],
  caption: '排列＝先取出来，再排队：有顺序，交换位置就是新的',
  cells: (stop) => [
    ['算式', ['3 × 2 = 6', '4 × 3 × 2 = 24', '6 × 4 = 24'][stop]!, 13],
    ['为什么', ['起点定了，终点剩 2 种', '每定一位，少一个可用数字', '固定首字母，再配后两位'][stop]!, 13],
  ],
  note: [
    'A 飞 B 和 B 飞 A 是两张票，所以要排队。问的要是两站之间的<b>距离</b>有几个，来回一样，就只有 3 个，那是组合。',
    '123 和 321 是两个数，顺序不同就是新的。数字里有 0 就要当心：0、1、2、3 取三个排三位数，第 1 位只有 3 种，共 $3\\times3\\times2=18$。',
    '要把排列全写出来，先定第一个，再定第二个，像查字典一样往下写，就不重也不漏。数一组，乘组数：写 6 个就够，不用写满 24 个。',
  ],
});

const x9spform = stepper('看什么', ['连乘形式', '阶乘比', '全排列'], {
  fig: (stop) => {
    if (stop === 0)
      return product([[8, '第 1 个'], [7, '第 2 个'], [6, '第 3 个']], {
        title: ['P₈³ = 8 × 7 × 6 = 336', 'm = 3 个因数，从 8 起往下乘'],
        foot: [['末项 = n − m + 1 = 8 − 3 + 1 = 6', 'ochre'], '数因数个数：3 个 → 就对上了'],
      });
    if (stop === 2)
      return product([[4, '第 1 位'], [3, '第 2 位'], [2, '第 3 位'], [1, '第 4 位']], {
        title: ['全排列：Pₙⁿ = n(n−1)⋯3·2·1 = n!', 'n 个位置，每个位置都要填满'],
        foot: [['4! = 24：最后一个位置只剩 1 种填法', 'ochre'], '0! = 1（约定）—— 空排序算一种'],
      });
    const g = board(9, 2, {
      title: ['阶乘比：分子分母同有的 (n−m)! 约掉', 'P₈³ = 8!/5!：一共 m 个因数连乘'],
      foot: [['Pₙᵐ = n!/(n−m)! = n(n−1)⋯(n−m+1)', 'blue'], ['约掉 (n−m)! 后，剩下的正好是那 m 个因数', 'ochre'], '记法：上面从 n 起乘 m 个，末项 n−m+1'],
    });
    g.row(0, range(1, 8).reverse(), (k) => (k < 3 ? 'blue' : undefined));
    for (const k of range(3, 7)) g.tile([k, 1], 8 - k);
    g.line([-0.5, 0.5], [7.5, 0.5]);
  }, // biome-ignore format: lists of factors
  caption: '排列数：从 n 起往下连乘 m 个数，末项是 n−m+1',
  cells: (stop) => [
    ['公式', ['P₈³ = 8×7×6 = 336', 'Pₙᵐ = n!/(n−m)!', 'Pₙⁿ = n!'][stop]!, 12],
    ['个数', ['m 个因数，末项 n−m+1', '约掉多出的 (n−m)!', 'n 个位置全部排满'][stop]!, 13],
  ],
  note: [
    '3 是因数的个数，不是最后一个因数：$P_8^3$ 乘到 6，不是乘到 3，也不是乘到 5。写完数一数，正好 3 个。',
    '8 的阶乘多乘了 $5\\times4\\times3\\times2\\times1$，除掉就是。算数用连乘快；<b>证明、化简用阶乘比</b>：$\\frac{(n+1)!}{n!}=n+1$，一步就约完。',
    'm = n 就是全部排满。这时阶乘比的分母是 0!，要和 $n!$ 对得上，0! 只能是 1。4 个人围成一圈坐，转一转还是同一种，$4!\\div4=6$。',
  ],
});

export const counting = { a6perm, a6comb, x9bcform, x9srule, x9sperm, x9spform };
