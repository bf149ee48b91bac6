import { board } from '../kit/board';
import { stepper } from '../kit/model';
import { paper, type Sketch, sketch, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

interface Sequence {
  name: string;
  kind: string;
  a: (n: number) => number;
  formula: string;
  step: string;
  caption: string;
  note: string;
}
const SEQUENCES: readonly Sequence[] = [
  {
    name: '等比 aₙ=2ⁿ⁻¹',
    kind: '等比',
    a: (n) => 2 ** (n - 1),
    formula: '$a_n=2^{n-1}$',
    step: 'q=2',
    caption: '数列是一串孤立的点，不是连续曲线',
    note: '每一项是前一项的 2 倍，越往后跳得越高。点与点之间没有东西：不能问「第 2.5 项是多少」。',
  },
  {
    name: '等差 aₙ=2n+1',
    kind: '等差',
    a: (n) => 2 * n + 1,
    formula: '$a_n=2n+1$',
    step: 'd=2',
    caption: '等差：点落在同一条直线上（公差是斜率）',
    note: '往右一格，总是往上 2，所以点在一条直线上，斜率就是公差。<b>通项里 n 前面的数就是公差</b>：$a_n=5-3n$，公差是 −3，不是 5。',
  },
  {
    name: '等比公比 2',
    kind: '等比',
    a: (n) => 3 * 2 ** (n - 1),
    formula: '$a_n=3\\cdot2^{n-1}$',
    step: 'q=2',
    caption: '等比：点落在指数曲线上（公比是底）',
    note: '1、2、4、8……每个数都乘 3，就是这一列；每一步还是乘 2，公比没变。指数是 n − 1，不是 n：走到第 1 项，一次都还没乘。',
  },
  {
    name: '平方数列 aₙ=n²',
    kind: '平方',
    a: (n) => n ** 2,
    formula: '$a_n=n^2$',
    step: '—',
    caption: '通项决定点的“轨迹形状”',
    note: '差是 3、5、7、9，比是 4、2.25、约 1.78，都不固定：既不是等差，也不是等比。<b>越升越快，不一定就是等比</b>。',
  },
];

const a6seq = stepper('数列', range(0, 3), {
  i0: 1,
  fmt: (k) => SEQUENCES[k]!.kind,
  fig: (k) => {
    const { name, a } = SEQUENCES[k]!;
    const g = paper([0, 6.6], [0, a(6)], { title: name, ticksX: range(1, 6), names: ['n', ''] });
    if (k === 1) g.line([1, a(1)], [6, a(6)], 'ochre', { width: 1.2 });
    for (const n of range(1, 6)) {
      g.drop([n, a(n)], 'x');
      g.dot([n, a(n)], 'blue', { name: String(a(n)), toward: 135 });
    }
  },
  caption: (k) => SEQUENCES[k]!.caption,
  cells: (k) => [
    ['通项', SEQUENCES[k]!.formula, 13],
    ['公差/公比', SEQUENCES[k]!.step],
  ],
  note: (k) => SEQUENCES[k]!.note,
});

/** A domino on the ground, fallen to the right by so many degrees about its lower right corner. */
function domino(g: Sketch, left: number, lean: number, first: boolean): void {
  const foot: Point = [left + 0.4, 0];
  const [up, back] = [unitPoint(90 - lean, 1.8), unitPoint(180 - lean, 0.4)];
  const add = ([x, y]: Point, [dx, dy]: Point): Point => [x + dx, y + dy];
  const corners = [foot, add(foot, up), add(add(foot, up), back), add(foot, back)];
  g.outline(corners, 'guide', { width: 1.2, fill: first ? 'shade' : 'back' });
}

const a6ind = stepper('链条', ['完整链条', '加长', '单块'], {
  fig: (stop) => {
    const fallen = stop < 2;
    const g = sketch([-0.6, 9.6], [-0.7, 2.2], {
      title: ['第一块倒 → 每块推倒下一块', 'n₀ 倒下，块块相推 → 往后全倒', '只推倒第一块，后面没接上'][stop]!,
      foot: [
        [['① n=1 成立', '① n₀ 成立', '① n=1 成立'][stop]!, 'blue'],
        fallen
          ? ['② 假设 n=k 成立推出 n=k+1 成立', '② k→k+1 传递'][stop]!
          : ['缺了传递，链条断在中间', 'red'],
      ],
    });
    g.line([-0.6, 0], [9.6, 0], 'guide');
    for (const k of range(0, [4, 7, 3][stop]!))
      domino(g, fallen || !k ? k : 2.7 + 1.2 * k, fallen ? 52 - (stop ? 5 : 8) * k : k ? 0 : 86, !k);
    g.name([0.2, 0], stop === 1 ? 'n₀' : '1', -90, 'blue');
    if (fallen) for (const k of [2, 3]) g.name([k + 0.2, 0], ['k', 'k+1'][k - 2]!, -90);
    else g.name([2.9, 0.8], '够不着', 90, 'red');
  },
  caption: '归纳法两句话：打下第一块（奠基），保证块块相倒（递推）',
  cells: (stop) => [
    ['奠基', stop === 1 ? 'n₀ 成立' : 'n=1 成立', 13],
    ['递推', stop === 2 ? '缺（链断）' : 'k→k+1 成立', 13],
  ],
  note: [
    '证 $1+3+\\cdots+(2n-1)=n^2$：n = 1 时，1 = 1。假设前 k 个的和是 $k^2$，再加下一个 2k + 1，得 $k^2+2k+1=(k+1)^2$。<b>第二步要用上假设</b>，没用上，多半没有推倒。',
    '第一块不一定是 1。$2^n>n^2$ 在 n = 2、3、4 时都不对，从 n = 5 起才一直对：那就先验 n = 5，再从 5 往后推。',
    '$n^2+n+41$ 在 n = 1、2、3，一直到 39，都是质数；n = 40 时却是 $41^2$。验了再多块，没有「推倒下一块」的理由，就不算证明。',
  ],
});

/** Seven layers of pipes, from four at the top to ten. */
function pipes(): Sketch {
  const g = sketch([-5, 5], [-2, 9], { part: [0.66, 1] });
  for (const layer of range(0, 6))
    for (const k of range(0, layer + 3))
      g.circle([k - (layer + 3) / 2, 0.87 * (6 - layer)], 0.5, 'ink', { width: 1, fill: 'face' });
  return g;
}

const x9sseq = stepper('看法', ['一堆钢管', '看走向', '看通项'], {
  fig: (stop) => {
    const terms = stop === 1 ? [9, 8, 6, 5, 4, 3, 2] : [4, 5, 6, 7, 8, 9, 10];
    const g = paper([0, 7.6], [0, 10], {
      title: [
        ['堆 7 层钢管：4, 5, 6, 7, 8, 9, 10 根', '横轴写序号 n，纵轴写项的值：得到一串孤立的点'],
        ['图上的 7 个点，一个比一个低', '看点的走向，就知道这几项是升是降'],
        ['每一根竖线的高度 = aₙ = n + 3', '通项公式就是那个函数式：aₙ 是定义在正整数上的函数'],
      ][stop]!,
      ticksX: range(1, 7),
      names: ['n', ''],
      part: stop ? [0, 1] : [0, 0.66],
      aside: [stop === 2 && ['a₇ = 7 + 3 = 10', 'ochre']],
    });
    for (const [k, a] of terms.entries()) {
      if (stop === 2) g.drop([k + 1, a], 'x', 'ochre');
      g.dot([k + 1, a], 'blue', { name: String(a), toward: 90 });
    }

    if (stop === 0) pipes();
  },
  size: [340, 196],
  caption: '数列＝函数：定义域只有正整数，所以图象是一串孤立的点',
  cells: (stop) => [
    ['读图', ['一串孤立的点', '前 7 项一路往下', '竖线高 = aₙ 的值'][stop]!, 13],
    ['对应', ['n 只取正整数', '单调性看点的走向', '通项就是函数式'][stop]!, 13],
  ],
  note: [
    '第几层，对应几根：一个序号只对应一个数，所以数列就是函数。点不能连成线，没有第 2.5 层。',
    '递减就是每一项都比前一项小。比大小用减法：$a_{n+1}-a_n$ 一直是负的，就递减。只看头几项不够：$a_n=n^2-10n$ 先降到 n = 5，再升上去。',
    '有了通项，想要哪一项就代哪个 n：照样堆下去，第 100 层是 103 根。反过来，问 50 是第几项，解 n + 3 = 50；<b>解出来不是正整数，它就不在数列里</b>。',
  ],
});

const x9sari = stepper('公差 d', ['d > 0', 'd < 0', 'd = 0'], {
  fig: (stop) => {
    const [first, d] = ([[2.5, 1.5], [10, -1.4], [5.5, 0]] as const)[stop]!;
    const a = (n: number) => first + (n - 1) * d;
    const g = paper([0, 6.6], [0, 11.5], {
      title: [
        ['d > 0：点都在一条上升的直线上', 'aₙ = a₁ + (n−1)d 是 n 的一次函数'],
        ['d < 0：点都在一条下降的直线上', '每步退 |d|，n 越大项越小'],
        ['d = 0：一条水平线 → 常数列', '等差中项 A = (a + b)/2 就是 a、b 的中点'],
      ][stop]!,
      ticksX: range(1, 6),
      names: ['n', ''],
    });
    if (d)
      for (const n of range(1, 5)) {
        g.line([n, a(n)], [n + 1, a(n)], 'guide', { width: 1, dash: true });
        g.line([n + 1, a(n)], [n + 1, a(n + 1)], 'red', { name: n === 2 && `d ${d > 0 ? '>' : '<'} 0`, toward: 0 });
      }
    g.curve(a, 'ochre', { width: 1.4, dash: true, x: [1, 6] });
    g.dots(range(1, 6).map((n) => [n, a(n)]), 'blue');
    g.name([1, a(1)], `a₁ = ${first}`, d < 0 ? 0 : 90, 'blue');
  }, // biome-ignore format: tables
  size: [340, 196],
  caption: '等差数列的点共线：斜率就是公差 d',
  cells: (stop) => [
    ['通项', ['aₙ=2.5+(n−1)×1.5', 'aₙ=10−(n−1)×1.4', 'aₙ=5.5 常数列'][stop]!, 13],
    ['读图', ['点上升、在一线上', '点下降、在一线上', '点水平、中点性质'][stop]!, 13],
  ],
  note: [
    '从 $a_1$ 出发，走到第 n 项只迈了 n − 1 步，所以是 $a_1+(n-1)d$。第 20 项：$2.5+19\\times1.5=31$。<b>乘 20 就多走了一步</b>。',
    '每步少 1.4，迟早降到 0 以下：$10-(n-1)\\times1.4<0$，n 从 9 起。前 8 项都是正的，加到第 8 项，和最大。',
    '从第 2 项起，每一项都是左右两项的平均数，水平、上升、下降都成立。三个数成等差，就设成 a − d、a、a + d：一相加，d 就没了。',
  ],
});

const x9sgeo = stepper('公比 q', ['q = 1.55', 'q = 0.62', 'q = −0.72'], {
  fig: (stop) => {
    const [first, q] = ([[0.8, 1.55], [8, 0.62], [6, -0.72]] as const)[stop]!;
    const a = (n: number) => first * q ** (n - 1);
    const g = paper([0, 6.6], stop === 2 ? [-5, 7] : [0, 8], {
      title: [
        ['q > 1：点落在指数曲线上，一路陡升', 'aₙ = a₁·qⁿ⁻¹：每步乘 q，越乘越快'],
        ['0 < q < 1：点落在衰减曲线上，一路下滑', '每步乘 0.62，项越来越接近 0 但不等于 0'],
        ['q < 0：点正负交替，在 n 轴上下跳', 'q 为负时符号交替，绝对值仍按 |q| 缩放'],
      ][stop]!,
      ticksX: range(1, 6),
      names: ['n', ''],
    });
    if (q > 0) g.curve(a, 'ochre', { width: 1.4, dash: true, x: [0.6, 6.5] });
    for (const n of range(1, 6)) {
      if (q < 0) g.drop([n, a(n)], 'x');
      g.dot([n, a(n)], 'blue');
    }
  }, // biome-ignore format: a table
  caption: (stop) =>
    stop === 2 ? '公比是负数，点就不在一条指数曲线上' : '等差看直线，等比看指数曲线：形状全看 q',
  cells: (stop) => [
    ['通项', ['aₙ=0.8×1.55ⁿ⁻¹', 'aₙ=8×0.62ⁿ⁻¹', 'aₙ=6×(−0.72)ⁿ⁻¹'][stop]!, 13],
    ['读图', ['陡升的指数曲线', '衰减到 0 的曲线', '上下交替跳动'][stop]!, 13],
  ],
  note: [
    '$a_1q^{n-1}=\\frac{a_1}q\\cdot q^n$，一个常数乘指数函数，所以点落在指数曲线上。<b>q 大于 1 不一定就上升</b>：首项是 −0.8，同样乘 1.55，就一路往下掉。',
    '再乘多少次 0.62，也乘不出 0。q 也不能是 0：从第 2 项起全是 0，没法做除法求公比。q = 1 时每项一样大，点排成水平线。',
    '乘一次负数，换一次边：奇数项在上，偶数项在下，各自都在靠近 0。隔一项看，公比是 $q^2$，总是正的，所以 $a_1$、$a_3$、$a_5$ 同号。',
  ],
});

/** Three sums, each with the shape that adds it up. */
const sums = stepper('求和', ['首尾配对', '错位相减', '裂项相消'], {
  fig: (stop) => {
    if (stop === 0) {
      const g = paper([0.4, 5.6], [0, 14], { title: '3 + 5 + 7 + 9 + 11', axes: 'x' });
      for (const [k, a] of [3, 5, 7, 9, 11].entries()) {
        g.rect([k + 0.6, 0], [k + 1.4, a], 'blue', 0.5);
        g.rect([k + 0.6, a], [k + 1.4, 14], 'orange', 0.35);
        g.center([[k + 1, a / 2]], a, 'blue');
        g.center([[k + 1, 7 + a / 2]], 14 - a, 'orange');
      }
      return;
    }
    if (stop === 1) {
      const g = board(7, 2, { title: 'S = 1 + 3 + 9 + 27 + 81' });
      for (const [row, name] of ['S', '3S'].entries()) {
        g.tile([0, row], name, 'ink', { bare: true });
        for (const k of range(0, 4)) g.tile([1 + k + row, row], 3 ** (k + row), row ? 'orange' : 'blue');
      }
      return;
    }
    const marks = [1, 2, 3, 4, 5].map((k) => [1 / k, ['1', '½', '⅓', '¼', '⅕'][k - 1]!] as const);
    const title = '1/(1×2) + 1/(2×3) + 1/(3×4) + 1/(4×5)';
    const g = paper([0.12, 1.02], [-0.6, 0.8], { title, axes: 'x', ticksX: marks });
    for (const k of range(1, 4)) {
      const colour = k % 2 ? 'blue' : 'orange';
      g.line([1 / (k + 1), 0], [1 / k, 0], colour, { width: 8 });
      g.name([(1 / k + 1 / (k + 1)) / 2, 0.1], `1/${k * (k + 1)}`, 90, colour, 6);
    }
  },
  size: [340, 160],
  cells: (stop) => [
    ['数列', ['等差', '等比', '每项是两数之差'][stop]!, 13],
    ['一招', ['倒过来再放一排', '乘公比，错开一位', '首尾相接'][stop]!, 13],
  ],
  note: [
    '倒过来再放一排，每根都一样高，成了一个长方形，要的和是它的一半。项数是单是双都行。',
    '第二行每个数都是第一行的 3 倍，正好站到下一位的下面。<b>公比是 1 时两行一样，减出来是 0</b>，什么也得不到，直接用首项乘项数。',
    '每一段的长是 $\\frac1k-\\frac1{k+1}$：前一段从哪里起，后一段就到哪里止，中间的刻度加一次、减一次，都不见了。',
  ],
});

export const numberSequences = { a6seq, a6ind, x9sseq, x9sari, x9sgeo, sums };
