import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { radians } from '../kit/num';
import { axes, curve, graph, range, rule, type Scale, scale, title } from '../kit/plot';
import { type Art, beside, dot, line, type Point, path, poly, text } from '../kit/svg';

/** The places n under an axis at height `base`. */
const places = (count: number, x: Scale, base: number): Art => [
  range(1, count).map((n) => text(x(n), base + 15, n, C.faint, 'middle')),
  text(x(count) + 22, base + 15, 'n'),
];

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
    formula: 'aₙ=2ⁿ⁻¹',
    step: 'q=2',
    caption: '数列是一串孤立的点，不是连续曲线',
    note: '每一项是前一项的 2 倍，越往后跳得越高。点与点之间没有东西：不能问「第 2.5 项是多少」，虚线只是帮眼睛看形状。',
  },
  {
    name: '等差 aₙ=2n+1',
    kind: '等差',
    a: (n) => 2 * n + 1,
    formula: 'aₙ=2n+1',
    step: 'd=2',
    caption: '等差：点落在同一条直线上（公差是斜率）',
    note: '往右一格，总是往上 2，所以点在一条直线上，斜率就是公差。<b>通项里 n 前面的数就是公差</b>：$a_n=5-3n$，公差是 −3，不是 5。',
  },
  {
    name: '等比公比 2',
    kind: '等比',
    a: (n) => 3 * 2 ** (n - 1),
    formula: 'aₙ=3·2ⁿ⁻¹',
    step: 'q=2',
    caption: '等比：点落在指数曲线上（公比是底）',
    note: '每个数都是第一组的 3 倍，公比没变，形状也就没变。指数是 n − 1，不是 n：走到第 1 项，一次都还没乘。',
  },
  {
    name: '平方数列 aₙ=n²',
    kind: '平方',
    a: (n) => n ** 2,
    formula: 'aₙ=n²',
    step: '—',
    caption: '通项决定点的“轨迹形状”',
    note: '差是 3、5、7、9，比是 4、2.25、1.78，都不固定：既不是等差，也不是等比。差每次多 2，说明点在抛物线上。',
  },
];

const a6seq = stepper({
  lab: '数列',
  vals: range(0, 3),
  i0: 1,
  fmt: (k) => SEQUENCES[k]!.kind,
  fig: (k) => {
    const { name, a } = SEQUENCES[k]!;
    const [x, y] = [scale(1, 6, 82, 282), scale(0, a(6), 150, 44)];
    return [
      title(name),
      axes(56, 312, 150, 34),
      path(curve(a, 1, 6, 60, x, y), C.ochre, 1.2, '5 4'),
      range(1, 6).map((n) => [
        line(x(n), 150, x(n), y(a(n)), C.axis, 1, '3 3'),
        dot(x(n), y(a(n)), C.blue),
        beside(x(n), y(a(n)), a(n), 'above-left'),
      ]),
      places(6, x, 150),
    ];
  },
  caption: (k) => SEQUENCES[k]!.caption,
  cells: (k) => [
    ['通项', SEQUENCES[k]!.formula, 13],
    ['公差/公比', SEQUENCES[k]!.step],
  ],
  note: (k) => SEQUENCES[k]!.note,
});

/** A domino on the ground at x, fallen to the right by so many degrees. */
function domino(x: number, lean: number, fill: string): Art {
  const [w, h, ground, a] = [12, 54, 112, radians(lean)];
  const [up, back]: Point[] = [[h * Math.sin(a), -h * Math.cos(a)], [-w * Math.cos(a), -w * Math.sin(a)]]; // biome-ignore format: two vectors
  const foot: Point = [x + w, ground];
  const add = (...steps: Point[]): Point =>
    steps.reduce<Point>(([px, py], [dx, dy]) => [px + dx, py + dy], foot);
  return poly([foot, add(up!), add(up!, back!), add(back!)], fill, { stroke: C.axis, width: 1.2 });
}

const a6ind = stepper({
  lab: '链条',
  vals: range(0, 2),
  fmt: oneOf('完整链条', '加长', '单块'),
  fig: (stop) => {
    const count = [5, 8, 4][stop]!;
    const x = (k: number) => (stop === 2 && k > 0 ? 130 + 36 * k : 50 + 30 * k);
    const lean = (k: number) => (stop === 2 ? (k ? 0 : 86) : 52 - (stop ? 5 : 8) * k);
    const under = (k: number, label: string, colour: string = C.slate) =>
      text(x(k) + 6, 128, label, colour, 'middle');
    return [
      title(['第一块倒 → 每块推倒下一块', '链条够长 → 全倒', '只推倒第一块，后面没接上'][stop]!),
      line(30, 112, 316, 112, C.axis, 1.4),
      range(0, count - 1).map((k) => domino(x(k), lean(k), k ? C.face : '#A9CBF0')),
      under(0, stop === 1 ? 'n₀' : '1', C.blue),
      stop < 2 && [under(2, 'k'), under(3, 'k+1')],
      stop === 2 && text(134, 92, '够不着', C.red, 'middle'),
      text(24, 150, ['① n=1 成立', '① n₀ 成立', '① n=1 成立'][stop]!, C.blue),
      text(
        24,
        168,
        ['② 假设 n=k 成立，推出 n=k+1 成立', '② k→k+1 传递', '缺了传递，链条断在中间'][stop]!,
        stop === 2 ? C.red : C.slate,
      ),
    ];
  },
  caption: '归纳法两句话：打下第一块（奠基），保证块块相倒（递推）',
  cells: (stop) => [
    ['奠基', stop === 1 ? 'n₀ 成立' : 'n=1 成立', 13],
    ['递推', stop === 2 ? '缺（链断）' : 'k→k+1 成立', 13],
  ],
  note: (stop) =>
    [
      '证 $1+3+\\cdots+(2n-1)=n^2$：n = 1 时，1 = 1。假设前 k 个的和是 $k^2$，再加下一个 2k + 1，得 $k^2+2k+1=(k+1)^2$。<b>第二步一定要用上假设</b>，没用上，就没有推倒。',
      '第一块不一定是 1。$2^n>n^2$ 在 n = 2、3、4 时都不对，从 n = 5 起才一直对：从 5 推起，后面全倒，前面几块不管。',
      '$n^2+n+41$ 在 n = 1、2、3，一直到 39，都是质数；n = 40 时却是 $41^2$。验了再多块，没有「推倒下一块」的理由，就不算证明。',
    ][stop]!,
});

/** Seven layers of pipes, from four at the top to ten. */
const pipes = (): Art =>
  range(0, 6).map((layer) =>
    range(0, layer + 3).map((k) =>
      dot(276 + 10 * (k - (layer + 3) / 2), 92 + 9 * layer, C.face, 4.6, { stroke: C.slate }),
    ),
  );

const x9sseq = stepper({
  lab: '看法',
  vals: range(0, 2),
  fmt: oneOf('一堆钢管', '看走向', '看通项'),
  fig: (stop) => {
    const terms = stop === 1 ? [9, 8, 6, 5, 4, 3, 2] : [4, 5, 6, 7, 8, 9, 10];
    const [x, y] = [scale(0, 7, 44, 198), scale(0, 10, 168, 66)];
    return [
      [
        rule('堆 7 层钢管：4, 5, 6, 7, 8, 9, 10 根', '横写层数 n，竖写根数：得到一串孤立的点'),
        rule('点一直往下走 → 数列递减（单调）', '看点的走向，就能读出单调、增减快慢'),
        rule('每一根竖线的高度 = aₙ = n + 3', '通项公式就是那个函数式，n 只取正整数'),
      ][stop],
      axes(44, 226, 168, 54),
      places(7, x, 168),
      terms.map((a, k) => [
        stop === 2 && line(x(k + 1), 168, x(k + 1), y(a), C.ochre, 1.6, '3 3'),
        dot(x(k + 1), y(a), C.blue),
        text(x(k + 1), y(a) - 8, a, C.slate, 'middle'),
      ]),
      stop === 0 && pipes(),
      stop === 2 && text(226, 104, 'a₇ = 7 + 3 = 10', C.ochre),
    ];
  },
  size: [340, 196],
  caption: '数列＝函数：定义域只有正整数，所以图象是一串孤立的点',
  cells: (stop) => [
    ['读图', ['一串孤立的点', '点一直往下 → 递减', '竖线高 = aₙ 的值'][stop]!, 13],
    ['对应', ['n 只取正整数', '单调性看点的走向', '通项就是函数式'][stop]!, 13],
  ],
  note: (stop) =>
    [
      '第几层，对应几根：一个序号只对应一个数，所以数列就是函数。点不能连成线，没有第 2.5 层。',
      '递减就是每一项都比前一项小。比大小用减法：$a_{n+1}-a_n$ 一直是负的，就递减。只看头几项不够：$a_n=n^2-10n$ 先降到 n = 5，再升上去。',
      '有了通项，想要哪一项就代哪个 n：第 100 层是 103 根。反过来，问 50 是第几项，解 n + 3 = 50；<b>解出来不是正整数，它就不在数列里</b>。',
    ][stop]!,
});

const x9sari = stepper({
  lab: '公差 d',
  vals: range(0, 2),
  fmt: oneOf('d > 0', 'd < 0', 'd = 0'),
  fig: (stop) => {
    const [first, d] = ([[2.5, 1.5], [10, -1.4], [5.5, 0]] as const)[stop]!; // biome-ignore format: a table
    const a = (n: number) => first + (n - 1) * d;
    const [x, y] = [scale(0, 6, 50, 284), scale(0, 10, 168, 70)];
    return [
      [
        rule('d > 0：点都在一条上升的直线上', 'aₙ = a₁ + (n−1)d 是 n 的一次函数'),
        rule('d < 0：点都在一条下降的直线上', '每步退 |d|，n 越大项越小'),
        rule('d = 0：一条水平线 → 常数列', '等差中项 A = (a + b)/2 就是 a、b 的中点'),
      ][stop],
      axes(50, 314, 168, 54),
      places(6, x, 168),
      d !== 0 &&
        range(1, 5).map((n) => [
          line(x(n), y(a(n)), x(n + 1), y(a(n)), C.axis, 1, '3 3'),
          line(x(n + 1), y(a(n)), x(n + 1), y(a(n + 1)), C.red, 2.2),
        ]),
      d !== 0 && text(x(2) + 6, (y(a(1)) + y(a(2))) / 2 + (d > 0 ? 6 : -2), 'd', C.red),
      path(curve(a, 1, 6, 1, x, y), C.ochre, 1.4, '5 4'),
      range(1, 6).map((n) => dot(x(n), y(a(n)), C.blue)),
      text(x(1) - 2, y(a(1)) - 10, `a₁ = ${first}`, C.blue, d < 0 ? 'start' : 'middle'),
    ];
  },
  size: [340, 196],
  caption: '等差数列的点共线：斜率就是公差 d',
  cells: (stop) => [
    ['通项', ['aₙ=2.5+(n−1)×1.5', 'aₙ=10−(n−1)×1.4', 'aₙ=5.5 常数列'][stop]!, 13],
    ['读图', ['点上升、在一线上', '点下降、在一线上', '点水平、中点性质'][stop]!, 13],
  ],
  note: (stop) =>
    [
      '从 $a_1$ 出发，走到第 n 项只迈了 n − 1 步，所以是 $a_1+(n-1)d$。第 6 项：$2.5+5\\times1.5=10$。<b>乘 6 就多走了一步</b>。',
      '每步少 1.4，迟早降到 0 以下：$10-(n-1)\\times1.4<0$，n 从 9 起。前 8 项都是正的，加到第 8 项，和最大。',
      '每一项都是左右两项的平均数，水平、上升、下降都成立。三个数成等差，就设成 a − d、a、a + d：一相加，d 就没了。',
    ][stop]!,
});

const x9sgeo = stepper({
  lab: '公比 q',
  vals: range(0, 2),
  fmt: oneOf('q = 1.55', 'q = 0.62', 'q = −0.72'),
  fig: (stop) => {
    const [first, q] = ([[0.8, 1.55], [8, 0.62], [6, -0.72]] as const)[stop]!; // biome-ignore format: a table
    const a = (n: number) => first * q ** (n - 1);
    const [x, y] = [scale(0, 6, 44, 284), scale(0, 10, 130, 42)];
    return [
      [
        rule('q > 1：点落在指数曲线上，一路陡升', 'aₙ = a₁·qⁿ⁻¹：每步乘 q，越乘越快'),
        rule('0 < q < 1：点落在衰减曲线上，一路下滑', '每步乘 0.62，项越来越接近 0 但不等于 0'),
        rule('q < 0：点正负交替，在 n 轴上下跳', 'q 为负时符号交替，绝对值仍按 |q| 缩放'),
      ][stop],
      axes(44, 314, 130, 54),
      q > 0 && path(graph(a, 0.55, 6.45, x, y, 48), C.ochre, 1.4, '5 4'),
      range(1, 6).map((n) => [
        q < 0 && line(x(n), 130, x(n), y(a(n)), C.axis, 1, '3 3'),
        dot(x(n), y(a(n)), C.blue),
        text(x(n), a(n) < 0 ? 124 : 145, n, C.faint, 'middle'),
      ]),
      text(306, 145, 'n'),
    ];
  },
  caption: '等差看直线，等比看指数曲线：形状全看 q',
  cells: (stop) => [
    ['通项', ['aₙ=0.8×1.55ⁿ⁻¹', 'aₙ=8×0.62ⁿ⁻¹', 'aₙ=6×(−0.72)ⁿ⁻¹'][stop]!, 13],
    ['读图', ['陡升的指数曲线', '衰减到 0 的曲线', '上下交替跳动'][stop]!, 13],
  ],
  note: (stop) =>
    [
      '$a_1q^{n-1}=\\frac{a_1}q\\cdot q^n$，一个常数乘指数函数，所以点落在指数曲线上。<b>q 大于 1 不一定就上升</b>：首项是 −0.8，同样乘 1.55，就一路往下掉。',
      '再乘多少次 0.62，也乘不出 0。等比数列里不能有 0：有一项是 0，后面就没法做除法求公比了。q = 1 时每项一样大，点排成水平线。',
      '乘一次负数，换一次边：奇数项在上，偶数项在下，各自都在靠近 0。隔一项看，公比是 $q^2$，总是正的，所以 $a_1$、$a_3$、$a_5$ 同号。',
    ][stop]!,
});

export const numberSequences = { a6seq, a6ind, x9sseq, x9sari, x9sgeo };
