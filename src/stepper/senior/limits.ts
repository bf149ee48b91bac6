import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { crossAxes, graph, range, type Scale, scale, title } from '../kit/plot';
import { tile } from '../kit/shapes';
import { arrow, beside, dot, line, path, text } from '../kit/svg';

/** A place where the curve has no point. */
const hole = (x: number, y: number) => dot(x, y, C.back, 4, { stroke: C.blue, width: 1.8 });

const x9blim2 = stepper({
  lab: '趋向',
  vals: [0, 1],
  fmt: oneOf('x → ∞', 'x → x₀'),
  fig: (near) => {
    if (!near) {
      const [x, y] = [scale(0, 1, 50, 84), scale(0, 1, 150, 112)];
      return [
        title('x → +∞：横着走远，纵向贴住 1'),
        crossAxes(50, 150, [36, 316], [34, 168]),
        line(50, y(1), 310, y(1), C.ochre, 1.4, '4 3'),
        path(
          graph((t) => 1 + 2 / t, 0.4, 7.6, x, y, 36),
          C.blue,
          2,
        ),
        [2, 4, 7].map((t) => line(x(t), y(1), x(t), y(1 + 2 / t), C.red, 2.4)),
        text(56, y(1) + 16, 'y = 1', C.ochre),
        text(150, 66, '红线是离 1 还差多少', C.red),
        arrow(262, 140, 306, 140, C.blue, 1.6),
      ];
    }
    const [x, y] = [scale(0, 1, 110, 206), scale(0, 1, 150, 100)];
    const f: Scale = (t) => 0.6 + 0.5 * t + (0.35 * t ** 3) / 6;
    return [
      title('x → x₀：从两边走近，看高度聚到哪里'),
      crossAxes(110, 150, [36, 316], [34, 168]),
      path(graph(f, -0.7, 1.9, x, y, 36), C.blue, 2),
      line(x(0.8), 150, x(0.8), y(f(0.8)), C.ochre, 1.2, '4 3'),
      line(110, y(f(0.8)), x(0.8), y(f(0.8)), C.ochre, 1.2, '4 3'),
      arrow(x(0.3), 150, x(0.74), 150, C.red, 2),
      arrow(x(1.3), 150, x(0.86), 150, C.red, 2),
      dot(x(0.8), y(f(0.8)), C.red),
      text(x(0.8), 166, 'x₀', C.ochre, 'middle'),
      text(104, y(f(0.8)) + 4, '极限', C.ochre, 'end'),
    ];
  },
  caption: '两种趋向：走到无穷远，和走到某个点的近旁',
  cells: (near) => [
    ['看什么', near ? '近处趋近哪个值' : '远处贴住哪条水平线', 13],
    ['记号', near ? 'lim(x→x₀)' : 'lim(x→∞)', 13],
  ],
  note: (near) =>
    near
      ? '左边来、右边来，高度都聚到同一个数，极限才存在。<b>x₀ 那一点自己有没有值，不影响极限</b>：走近，不等于走到。'
      : '$1+\\frac2x$ 在 x = 100 时是 1.02，x = 1000 时是 1.002，要多近有多近，却一次也不等于 1。水平线 y = 1 叫渐近线。不是每条曲线都贴得住：sin x 一直上下摆，没有极限。',
});

interface Trick {
  name: string;
  f: Scale;
  /** Where x goes, and whether the curve has a point there. */
  to: number;
  open: boolean;
  height: number;
  lines: readonly string[];
  stuck: string;
  cure: string;
  note: string;
}
const TRICKS: readonly Trick[] = [
  {
    name: '直接代入',
    f: (x) => 3 * x + 1,
    to: 2,
    open: false,
    height: 10,
    lines: ['x → 2', '3x + 1 → 7', '连续点直接代'],
    stuck: '没卡',
    cure: '直接代',
    note: '先代一次再说。代得出一个数，就是极限，不用化简；多项式处处都能这样算。代出来是 $\\frac30$，不是这三招能救的：分母越来越小，值越来越大，没有极限。',
  },
  {
    name: '约分',
    f: (x) => x + 1,
    to: 1,
    open: true,
    height: 4,
    lines: ['(x²−1)/(x−1)', '= x+1 → 2', '0/0 型先分解约分'],
    stuck: '0/0',
    cure: '分解约分',
    note: 'x = 1 代进去是 $\\frac00$，那一点没有值，图上是个空心圆。可是 x 只是走近 1，不等于 1，所以 x − 1 不是 0，<b>可以约掉</b>。约完再代，得 2。',
  },
  {
    name: '有理化',
    f: (t) => 1 / (Math.sqrt(t) + 1),
    to: 1,
    open: true,
    height: 1,
    lines: ['(√t−1)/(t−1)', '= 1/(√t+1) → 1/2', '根号差先乘共轭'],
    stuck: '0/0（带根号）',
    cure: '乘共轭',
    note: '上下同乘 $\\sqrt t+1$，分子变成 t − 1，和分母约掉。乘的是中间换了符号的那个；<b>乘原来那个，根号还在</b>。两个分式相减也卡住时，先通分。',
  },
];

const x9blim3 = stepper({
  lab: '情形',
  vals: range(0, 2),
  i0: 1,
  fmt: (stop) => TRICKS[stop]!.name,
  fig: (stop) => {
    const { f, to, open, height, lines } = TRICKS[stop]!;
    const [x, y] = [scale(0, 3, 44, 168), scale(0, height, 158, 70)];
    return [
      TRICKS.map(({ name }, k) => tile(24 + 100 * k, 14, 92, 28, name, k === stop)),
      crossAxes(44, 158, [30, 180], [58, 172]),
      path(graph(f, 0, 3, x, y, 60), C.blue, 2),
      line(x(to), 158, x(to), y(f(to)), C.ochre, 1.2, '4 3'),
      line(44, y(f(to)), x(to), y(f(to)), C.ochre, 1.2, '4 3'),
      open ? hole(x(to), y(f(to))) : dot(x(to), y(f(to)), C.red),
      text(x(to), 174, to, C.ochre, 'middle'),
      lines.map((row, k) => text(196, 86 + 24 * k, row, [C.slate, C.red, C.grey][k])),
    ];
  },
  caption: '极限算不出来，多半是被 0/0 卡住：先想办法把“导致为零的那一项”消掉',
  cells: (stop) => [
    ['卡在哪', TRICKS[stop]!.stuck, 13],
    ['怎么办', TRICKS[stop]!.cure, 13],
  ],
  note: (stop) => TRICKS[stop]!.note,
});

const CONDITIONS = ['f(x₀) 有定义', 'lim f 存在', 'lim f = f(x₀)'];

const x9bcont3 = stepper({
  lab: '条件',
  vals: range(0, 2),
  i0: 2,
  fmt: oneOf('有定义', '极限存在', '极限=函数值'),
  fig: (stop) => {
    const [x, y] = [scale(0, 1, 250, 290), scale(0, 1, 100, 72)];
    const left: Scale = (t) => 0.4 * t;
    const jump = stop === 0 ? 1.1 : 0;
    const right: Scale = (t) => jump + 0.4 * t;
    return [
      title('三条同时成立才算“在这点连续”'),
      CONDITIONS.map((condition, k) => {
        const holds = k <= stop;
        return [
          text(24, 62 + 34 * k, holds ? '✓' : '✗', holds ? C.green : C.red, 'start', 14),
          text(42, 62 + 34 * k, condition, holds ? C.blueInk : C.slate),
          k === stop + 1 && text(42, 77 + 34 * k, ['', '左右极限不相等', '值跳开了'][k]!, C.red),
        ];
      }),
      line(190, 144, 312, 144, C.axis, 1.2),
      line(x(0), 144, x(0), 44, C.cross, 1.2, '4 3'),
      text(x(0), 160, 'x₀', C.ochre, 'middle'),
      path(graph(left, -1.4, 0, x, y), C.blue, 2),
      path(graph(right, 0, 1.4, x, y), C.blue, 2),
      stop === 0 && hole(x(0), y(jump)),
      stop === 1 && [hole(x(0), y(0)), dot(x(0), y(1.2), C.red), beside(x(0), y(1.2), 'f(x₀)', 'above-right', C.red)],
      stop !== 1 && dot(x(0), y(0), C.red),
    ];
  }, // biome-ignore format: a list
  caption: '连续是检查表：有定义、极限存在、两者相等',
  cells: (stop) => [
    [`第 ${stop + 1} 条`, CONDITIONS[stop]!, 13],
    ['缺了会怎样', ['出现断点', '左右极限不等', '值跳开'][stop]!, 13],
  ],
  note: (stop) =>
    [
      'x₀ 处有红点，有定义；可是从左边来和从右边来，走到两个高度，极限不存在，第三条就谈不上了。分段函数的接头处，<b>左右两边要分开算</b>。',
      '两边都走到同一个高度，极限有了；红点却放在别处，曲线还是断的。把红点挪回空心圆，就连上了。',
      '三条都对，笔不用离开纸。求 $f(x)=\\begin{cases}x+a&x<1\\\\x^2&x\\ge1\\end{cases}$ 里的 a，让左边走到的高度等于 f(1)：$1+a=1$，a = 0。',
    ][stop]!,
});

export const limits = { x9blim2, x9blim3, x9bcont3 };
