import type { Words } from '../kit/frame';
import { namesOf, stepper } from '../kit/model';
import { paper } from '../kit/paper';
import type { Scale } from '../kit/plot';

const x9blim2 = stepper('趋向', ['x → ∞', 'x → x₀'], {
  fig: (near) => {
    if (!near) {
      const g = paper([0, 8], [0, 5.4], {
        title: 'x → +∞：横着走远，纵向贴住 1',
        legend: { red: '离 1 还差多少' },
        names: ['x', 'y'],
      });
      const f = (t: number) => 1 + 2 / t;
      g.level(1, 'ochre', { name: 'y → 1', toward: 270 });
      g.curve(f);
      for (const t of [2, 4, 7]) g.line([t, 1], [t, f(t)], 'red', { width: 2.4 });
      return;
    }
    const g = paper([-0.8, 2], [0, 2.2], {
      title: 'x → x₀ 从两边靠近',
      ticksX: [[0.8, 'x₀']],
    });
    const f = (t: number) => 0.6 + 0.5 * t + (0.35 * t ** 3) / 6;
    g.curve(f, 'blue', { x: [-0.8, 1.9] });
    g.drop([0.8, f(0.8)], 'xy', 'ochre');
    g.tick('y', f(0.8), '极限');
    g.arrow([0.2, 0.06], [0.74, 0.06], 'red');
    g.arrow([1.4, 0.06], [0.86, 0.06], 'red');
    g.dot([0.8, f(0.8)], 'red');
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
    lines: ['x → 2', 'lim 3x+1 = 7', '连续点直接代'],
    stuck: '没卡',
    cure: '直接代',
    note: '先代一次再说。代得出一个数，就是极限，不用化简；只有分段函数的接头处，左右要分开算。代出来是 $\\frac30$，后三招也救不了：分母趋于 0，值的绝对值越来越大，没有极限。',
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
    note: '上下同乘 $\\sqrt t+1$，分子变成 t − 1，和分母约掉。乘的是中间换了符号的那个，叫它的共轭；<b>乘原来那个，根号还在</b>。两个分式相减也卡住时，先通分。',
  },
];

const x9blim3 = stepper('情形', namesOf(TRICKS), {
  i0: 1,
  fig: (stop) => {
    const { f, to, open, height, lines } = TRICKS[stop]!;
    const [first, then, rule] = lines;
    const g = paper([0, 3.2], [0, 1.2 * height], {
      title: ['四招：代入、约分、有理化、通分', '—— 顺序就是先试代入'],
      ticksX: [to],
      aside: [first!, [then!, 'red'], [rule!, 'grey']],
    });
    g.curve(f, 'blue', { x: [0, 3] });
    g.drop([to, f(to)], 'xy', 'ochre');
    g.dot([to, f(to)], open ? 'blue' : 'red', { open });
  },
  caption: '极限算不出来，多半是被 0/0 卡住：先想办法把“导致为零的那一项”消掉',
  cells: (stop) => [
    ['卡在哪', TRICKS[stop]!.stuck, 13],
    ['怎么办', TRICKS[stop]!.cure, 13],
  ],
  note: (stop) => TRICKS[stop]!.note,
});

const CONDITIONS = ['f(x₀) 有定义', 'lim f 存在', 'lim f = f(x₀)'];

const x9bcont3 = stepper('条件', ['有定义', '极限存在', '极限=函数值'], {
  i0: 2,
  fig: (stop) => {
    const missing = ['', '左右极限不相等', '值跳开了'];
    const g = paper([-1.5, 1.5], [-0.8, 2], {
      title: '三条同时成立才算“在这点连续”',
      axes: 'x',
      ticksX: [[0, 'x₀']],
      aside: CONDITIONS.flatMap((condition, k): Words[] => [
        k <= stop ? [`✓ ${condition}${k < 2 ? '：满足' : ''}`, 'green'] : [`✗ ${condition}`, 'red'],
        ...(k > stop ? [[missing[k]!, 'red'] as const] : []),
        ...(k === stop && k === 2 ? [['对上了', 'green'] as const] : []),
      ]),
    });
    const jump = stop === 0 ? 1.1 : 0;
    g.upright(0, 'guide');
    g.line([-1.4, -0.56], [0, 0]);
    g.line([0, jump], [1.4, jump + 0.56]);
    if (stop === 0) g.dot([0, jump], 'blue', { open: true });
    if (stop === 1) g.dot([0, 0], 'blue', { open: true });
    g.dot([0, stop === 1 ? 1.2 : 0], 'red', stop === 1 ? { name: 'f(x₀)', toward: 0 } : {});
  },
  caption: '连续是检查表：有定义、极限存在、两者相等',
  cells: (stop) => [
    [`第 ${stop + 1} 条`, CONDITIONS[stop]!, 13],
    ['缺了会怎样', ['出现断点', '左右极限不等', '值跳开'][stop]!, 13],
  ],
  note: [
    'x₀ 处有红点，有定义；可是从左边来和从右边来，走到两个高度，极限不存在，第三条就谈不上了。分段函数的接头处，<b>左右两边要分开算</b>。',
    '两边都走到同一个高度，极限有了；红点却放在别处，曲线还是断的。把红点挪回空心圆，就连上了。',
    '三条都对，笔不用离开纸。求 $f(x)=\\begin{cases}x+a&x<1\\\\x^2&x\\ge1\\end{cases}$ 里的 a，让左边走到的高度等于 f(1)：$1+a=1$，a = 0。',
  ],
});

export const limits = { x9blim2, x9blim3, x9bcont3 };
