import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { range, title } from '../kit/plot';
import { tile } from '../kit/shapes';
import { type Art, arrow, dot, line, rect, text } from '../kit/svg';

/** Factors in boxes, a cross between them and a word under each. */
function product(factors: readonly (readonly [factor: string | number, word: string])[], top = 48): Art {
  const gap = factors.length === 4 ? 76 : 96;
  return factors.map(([factor, word], k) => {
    const x = 170 + gap * (k - (factors.length - 1) / 2);
    return [
      tile(x - 25, top, 50, 34, String(factor), true),
      text(x, top + 52, word, C.slate, 'middle'),
      k > 0 && text(x - gap / 2, top + 22, '×', C.red, 'middle', 16),
    ];
  });
}

/** The six ways to line up three things, as a tree. */
const tree = (): Art =>
  [1, 2, 3].map((first, k) => {
    const x = 70 + 100 * k;
    return [
      [1, 2, 3]
        .filter((second) => second !== first)
        .map((second, j) => {
          const branch = x + (j ? 25 : -25);
          return [
            line(x, 58, branch, 102, C.ochre, 1.4),
            dot(branch, 102, '#FCEFEF', 11, { stroke: C.red }),
            text(branch, 106, second, C.red, 'middle'),
            text(branch, 136, `${first}${second}${6 - first - second}`, C.slate, 'middle'),
          ];
        }),
      dot(x, 58, C.face, 12, { stroke: C.axis }),
      text(x, 62, first, C.blueInk, 'middle'),
    ];
  });

/** Places filled one after the other. */
const a6perm = stepper({
  lab: '情形',
  vals: range(0, 2),
  fmt: oneOf('不重复', '可重复', '排列树'),
  fig: (stop) => [
    title(
      [
        '从 5 个里挑 3 个排队：5×4×3 = 60',
        '三位密码，数字可以重复：10×10×10',
        '排列树：3 个元素排一排，3×2×1 = 6',
      ][stop]!,
    ),
    stop === 0 &&
      product([
        [5, '选 1 2 3 4 5'],
        [4, '选 1 3 4 5'],
        [3, '选 1 3 4'],
      ]),
    stop === 0 && text(170, 136, '第 1 位用了 2，第 2 位用了 5：一格比一格少一个', C.slate, 'middle'),
    stop === 1 &&
      product([
        [10, '选 0 到 9'],
        [10, '选 0 到 9'],
        [10, '选 0 到 9'],
      ]),
    stop === 1 && text(170, 136, '用过的还能再用，候选数不随位置减少', C.slate, 'middle'),
    stop === 2 && tree(),
  ],
  size: [340, 156],
  caption: '排列的本质是“填空位”：每个位置上有多少候选，全部乘起来',
  cells: (stop) => [
    ['模型', ['5×4×3=60', '10×10×10', '3!=6'][stop]!, 13],
    ['要不要除', '不除'],
  ],
  note: (stop) =>
    [
      '一格一格地填。第 1 位不管填了谁，第 2 位都只剩 4 个可选，所以是乘，不是加。从 n 个里排 m 个，就从 n 起往下乘 m 个数。',
      '密码 077 可以，所以每一格都是 10 个候选，共 $10^3$ 个。<b>换成三位数就不同了</b>：第一位不能是 0，只有 $9\\times10\\times10=900$ 个。',
      '第一层 3 个，每个下面分 2 支，最后一个没得选：$3!=3\\times2\\times1$。从上走到下，每条路是一种排法，一条不重，一条不漏。',
    ][stop]!,
});

/** All sets of three numbers up to n, in order. */
const triples = (n: number) =>
  range(1, n).flatMap((a) => range(a + 1, n).flatMap((b) => range(b + 1, n).map((c) => [a, b, c])));

/** First one set in all its orders, then every set as a column. */
const a6comb = stepper({
  lab: '组数',
  vals: [5, 5, 4],
  fmt: (n) => `C(${n},3)`,
  fig: (n, stop) => {
    if (stop === 0)
      return [
        title('挑出 1、2、3：排队有 6 种，组合只算 1 组'),
        ['123', '132', '213', '231', '312', '321'].map((order, k) =>
          tile(28 + 62 * (k % 3), 48 + 44 * Math.floor(k / 3), 50, 32, order),
        ),
        arrow(212, 86, 240, 86, C.ochre, 1.6),
        tile(246, 68, 72, 36, '{1, 2, 3}', true),
        text(24, 154, '5×4×3 = 60 种排法，6 种并成 1 组：60 ÷ 6 = 10'),
      ];
    const groups = triples(n);
    return [
      title(`C(${n},3) = ${groups.length}：每一列是一组`),
      range(1, n).map((k) => text(24, 38 + 20 * k, k, C.slate)),
      groups.map((group, column) => [
        range(1, n).map((k) => {
          const x = 54 + 28 * column;
          return group.includes(k)
            ? [dot(x, 34 + 20 * k, C.blue, 8)]
            : dot(x, 34 + 20 * k, 'none', 8, { stroke: C.cross });
        }),
        text(54 + 28 * column, 158, column + 1, C.ochre, 'middle'),
      ]),
    ];
  },
  size: [340, 168],
  caption: '组合只数“哪几个”，不管顺序：把每一组的排列都折掉，所以要除以 k!',
  cells: (n) => [
    ['组合数', `C(${n},3) = ${triples(n).length}`],
    ['与排列比', '除以 3! = 6', 13],
  ],
  note: (_, stop) =>
    [
      '三个人排队照相，站法有 6 种；三个人一起去打水，只有 1 种去法。换个顺序算不算新的？算，就是排列；不算，就是组合，要除以 $3!$。',
      '每列涂 3 个，空 2 个。看空的也行：挑 3 个带走，就是挑 2 个留下，所以 $C_5^3=C_5^2=10$。<b>大的数换成小的再算</b>：$C_{10}^8=C_{10}^2=45$。',
      '少了 5，只剩 4 组。前一张图的 10 组，就是这 4 组不带 5 的，加上带 5 的 6 组：$C_5^3=C_4^3+C_4^2$。',
    ][stop]!,
});

/** The ten pairs of five letters, alone and in both orders. */
const x9bcform = stepper({
  lab: '视角',
  vals: [0, 1],
  fmt: oneOf('只分组', '组内再排'),
  fig: (ordered) => {
    const letters = [...'ABCDE'];
    const pairs = letters.flatMap((a, k) => letters.slice(k + 1).map((b) => [a, b] as const));
    return [
      title(ordered ? '同一组里再排顺序：每组 2! = 2 种' : '从 5 个里取 2 个：每组只算一次'),
      pairs.map(([a, b], k) =>
        tile(
          24 + 60 * (k % 5),
          42 + 42 * Math.floor(k / 5),
          52,
          32,
          ordered ? `${a}${b} ${b}${a}` : `${a}${b}`,
          k === 0,
        ),
      ),
      text(
        24,
        148,
        ordered ? 'A(5,2) = C(5,2) × 2! = 10 × 2 = 20' : 'C(5,2) = 5×4 / 2 = 10',
        ordered ? C.red : C.blue,
      ),
    ];
  },
  size: [340, 160],
  caption: '组合数总比排列数少一个“组内顺序”的因子',
  cells: () => [
    ['C(5,2)', 10],
    ['A(5,2)', 20],
  ],
  note: (ordered) =>
    ordered
      ? '每组两种次序，10 组就是 20 种排列。选正、副班长，AB 和 BA 是两种结果，用排列；取 3 个排队，每组就有 3! = 6 种次序。'
      : '选两个人扫地，AB 和 BA 是同一组。5 × 4 把每组数了两遍，所以除以 2。<b>问一句：两个人换一换，结果变不变？</b>不变就用组合。',
});

/** Whether a step finishes the task. */
const x9srule = stepper({
  lab: '情形',
  vals: range(0, 2),
  fmt: oneOf('分类·加', '分步·乘', '先类后步'),
  fig: (stop) => {
    const start = [dot(64, 92, C.blueInk, 5), text(52, 96, '出发', C.blueInk, 'end')];
    if (stop === 0)
      return [
        title('分类：每一类单独就能把事做完 → 用加法'),
        range(0, 2).map((k) => [
          line(64, 92, 130, 58 + 34 * k, C.blue, 1.6),
          tile(130, 44 + 34 * k, 104, 28, `第 ${k + 1} 类：m${'₁₂₃'[k]}`),
          arrow(234, 58 + 34 * k, 268, 58 + 34 * k, C.axis, 1.4),
          text(274, 62 + 34 * k, '完成', C.green),
        ]),
        start,
        text(24, 164, 'N = m₁ + m₂ + m₃', C.red),
      ];
    if (stop === 1)
      return [
        title('分步：一步只做一部分，要接着做 → 用乘法'),
        product([
          ['第 1 步', 'm₁ 种'],
          ['第 2 步', 'm₂ 种'],
          ['第 3 步', 'm₃ 种'],
        ]),
        text(24, 164, 'N = m₁ × m₂ × m₃', C.red),
      ];
    return [
      title('复杂题：先分类（加），类内再分步（乘）'),
      ['A', 'B'].map((name, k) => {
        const y = 64 + 56 * k;
        return [
          line(64, 92, 110, y, C.blue, 1.6),
          tile(110, y - 14, 52, 28, `类 ${name}`),
          arrow(162, y, 184, y, C.axis, 1.4),
          rect(186, y - 14, 130, 28, '#FBF7E8', { stroke: C.ochre, round: 6 }),
          text(251, y + 4, `两步：${k ? 'm₃ × m₄' : 'm₁ × m₂'}`, C.ochre, 'middle'),
        ];
      }),
      start,
      text(24, 164, 'N = m₁m₂ + m₃m₄', C.red),
    ];
  },
  caption: '判断一句话：只做一步就完成 → 加；一步没完成 → 乘',
  cells: (stop) => [
    ['做什么', ['几类办法都能独立完成', '分成几步，步步相接', '先分大类，类内再分步'][stop]!, 13],
    ['算法', ['m₁+m₂+m₃', 'm₁×m₂×m₃', '类内乘、类间加'][stop]!, 13],
  ],
  note: (stop) =>
    [
      '去上海，火车 4 班，汽车 3 班，飞机 2 班，坐上哪一班都到了：$4+3+2=9$。类与类不能重叠：1 到 10 里是 2 的倍数或 3 的倍数，不是 $5+3$，6 算了两回。',
      '先坐车到省城，再转飞机：3 班车，2 班飞机，$3\\times2=6$。只坐车还没到，所以是乘。前一步怎么选，<b>都不能影响后一步有几种</b>，否则得先分类。',
      '用 0、1、2、3 组成没有重复数字的三位偶数，个位是 0 和不是 0 要分开：$3\\times2+1\\times2\\times2=10$。个位是 2 时，百位不能放 0，只剩 2 种。',
    ][stop]!,
});

const x9sperm = stepper({
  lab: '情形',
  vals: range(0, 2),
  fmt: oneOf('3 站取 2', '4 取 3 排数', '按首字母分组'),
  fig: (stop) => {
    if (stop === 0)
      return [
        title('三个民航站取两个，排成“起点—终点”'),
        ['A', 'B', 'C'].map((from, k) => {
          const y = 56 + 40 * k;
          return [
            [1, 2].map((step, j) => {
              const to = 'ABC'[(k + step) % 3];
              const row = y - 10 + 20 * j;
              return [
                line(70, y, 122, row, C.axis, 1.4),
                rect(122, row - 8, 62, 17, '#FBFCFE', { stroke: '#C9D6E3', round: 4 }),
                text(153, row + 5, `${from} → ${to}`, C.slate, 'middle'),
              ];
            }),
            dot(64, y, '#DCEBFB', 12, { stroke: C.blue }),
            text(64, y + 4, from, C.blueInk, 'middle'),
          ];
        }),
        text(256, 92, '3 × 2 = 6', C.red, 'middle'),
        text(256, 112, '种机票', C.slate, 'middle'),
        text(24, 170, '固定起点，再配终点：3 个起点各配 2 个'),
      ];
    if (stop === 1)
      return [
        title('1、2、3、4 取三个排三位数：一位一位地定'),
        product([
          ['第 1 位', '4 种'],
          ['第 2 位', '3 种'],
          ['第 3 位', '2 种'],
        ]),
        text(170, 134, '4 × 3 × 2 = 24 个', C.red, 'middle'),
        text(24, 170, '每定一位，可用数字就少一个'),
      ];
    return [
      title('按首字母分组：每组 6 个，4 组共 24 个'),
      [...'abcd'].map((first, k) => {
        const y = 56 + 30 * k;
        const rest = [...'abcd'].filter((letter) => letter !== first);
        const pairs = rest.flatMap((b) => rest.filter((c) => c !== b).map((c) => b + c));
        return [
          dot(38, y, '#DCEBFB', 11, { stroke: C.blue }),
          text(38, y + 4, first, C.blueInk, 'middle'),
          pairs.map((pair, j) => text(80 + 44 * j, y + 4, first + pair, C.slate, 'middle')),
        ];
      }),
    ];
  },
  caption: '排列＝先取出来，再排队：有顺序，交换位置就是新的',
  cells: (stop) => [
    ['算式', ['3 × 2 = 6', '4 × 3 × 2 = 24', '6 × 4 = 24'][stop]!, 13],
    ['为什么', ['起点定了，终点剩 2 种', '每定一位，少一个可用数字', '固定首字母，再配后两位'][stop]!, 13],
  ],
  note: (stop) =>
    [
      'A 飞 B 和 B 飞 A 是两张票，所以要排队。问的要是两站之间的<b>距离</b>有几个，来回一样，就只有 3 个，那是组合。',
      '123 和 321 是两个数，顺序不同就是新的。数字里有 0 就要当心：0、1、2、3 取三个排三位数，第 1 位只有 3 种，共 $3\\times3\\times2=18$。',
      '要把排列全写出来，先定第一个，再定第二个，像查字典一样往下写，就不重也不漏。数一组，乘组数：写 6 个就够，不用写满 24 个。',
    ][stop]!,
});

const x9spform = stepper({
  lab: '看什么',
  vals: range(0, 2),
  fmt: oneOf('连乘形式', '阶乘比', '全排列'),
  fig: (stop) =>
    [
      () => [
        title('P₈³ = 8 × 7 × 6 = 336'),
        product([
          [8, '第 1 个'],
          [7, '第 2 个'],
          [6, '第 3 个'],
        ]),
        text(24, 138, '末项 = n − m + 1 = 8 − 3 + 1 = 6', C.ochre),
        text(24, 160, '数因数个数：m = 3 个 → 就对上了'),
      ],
      () => [
        title('阶乘比：分子分母同有的 (n−m)! 约掉'),
        text(24, 66, 'P₈³ ='),
        [44, 68].map((y) => rect(130, y, 112, 16, '#E9EEF4', { round: 3 })),
        text(62, 56, '8 × 7 × 6 ×', C.blue),
        text(134, 56, '5 × 4 × 3 × 2 × 1', C.grey),
        line(60, 63, 240, 63, C.slate, 1.2),
        text(134, 80, '5 × 4 × 3 × 2 × 1', C.grey),
        text(250, 66, '= 8!/5!'),
        text(24, 116, 'Pₙᵐ = n!/(n−m)! = n(n−1)⋯(n−m+1)', C.blueInk),
        text(24, 146, '约掉 (n−m)! 后，剩下的正好是那 m 个因数', C.ochre),
      ],
      () => [
        title('全排列：Pₙⁿ = n(n−1)⋯3·2·1 = n!'),
        product([
          [4, '第 1 位'],
          [3, '第 2 位'],
          [2, '第 3 位'],
          [1, '第 4 位'],
        ]),
        text(24, 138, '4! = 24：最后一个位置只剩 1 种填法', C.ochre),
        text(24, 160, '0! = 1（约定）—— 空排序算一种'),
      ],
    ][stop]!(),
  caption: '排列数：从 n 起往下连乘 m 个数，末项是 n−m+1',
  cells: (stop) => [
    ['公式', ['P₈³ = 8×7×6 = 336', 'Pₙᵐ = n!/(n−m)!', 'Pₙⁿ = n!'][stop]!, 13],
    ['个数', ['m 个因数，末项 n−m+1', '约掉多出的 (n−m)!', 'n 个位置全部排满'][stop]!, 13],
  ],
  note: (stop) =>
    [
      '3 是因数的个数，不是最后一个因数：$P_8^3$ 乘到 6，不是乘到 3，也不是乘到 5。写完数一数，正好 3 个。',
      '8 的阶乘多乘了 $5\\times4\\times3\\times2\\times1$，除掉就是。算数用连乘快；<b>证明、化简用阶乘比</b>：$\\frac{(n+1)!}{n!}=n+1$，一步就约完。',
      'm = n 就是全部排满。这时阶乘比的分母是 0!，要和 $n!$ 对得上，0! 只能是 1。4 个人围成一圈坐，转一转还是同一种，$4!\\div4=6$。',
    ][stop]!,
});

export const counting = { a6perm, a6comb, x9bcform, x9srule, x9sperm, x9spform };
