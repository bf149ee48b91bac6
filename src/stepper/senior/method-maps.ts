import { board } from '../kit/board';
import { namesOf, type StepperModel, stepper } from '../kit/model';
import { range } from '../kit/plot';

interface Method {
  lab: string;
  title: string;
  caption: string;
  /** What the two cells name. */
  cells: readonly [string, string];
  /** Four steps in a fixed order, each with two lines of tools, its cells and its note. */
  steps: readonly {
    name: string;
    tools: readonly [string, string];
    cells: readonly [string, string];
    note: string;
  }[];
}

/** The order in which to go at a problem: four boxes in a row, and what belongs to the current one. */
const method = ({ lab, title: heading, caption, cells, steps }: Method): StepperModel<number> =>
  stepper(lab, namesOf(steps), {
    fig: (stop) => {
      const g = board(4, 2, { title: heading, gap: 26 });
      g.row(
        0,
        steps.map(({ name }) => name),
        (k) => (k === stop ? 'blue' : undefined),
      );
      for (const k of range(1, 3)) g.link([k - 1, 0], [k, 0]);
      g.tile([1.5, 1], steps[stop]!.tools.join('\n'), 'ink', { w: 4 });
    },
    caption,
    cells: (stop) => [
      [cells[0], steps[stop]!.cells[0], 13],
      [cells[1], steps[stop]!.cells[1], 13],
    ],
    note: (stop) => steps[stop]!.note,
  });

const x9dmap = method({
  lab: '顺序',
  title: '三角恒等变换：动手前先问四句',
  caption: '四问顺序：角 → 名 → 次 → 形，按顺序走下去就不会乱试',
  cells: ['问自己', '常用手段'],
  steps: [
    {
      name: '看角',
      tools: ['和差·倍角·半角', '凑角：α=(α+β)−β'],
      cells: ['角：和差、倍半、还是凑？', '凑角 α=(α+β)−β'],
      note: '已知 sin(α+β) 和 sin β，要求 sin α：别展开 sin(α+β)，把 α 写成 (α+β)−β，已知的两个角就都用上了。<b>做不下去，多半是漏了凑角</b>。',
    },
    {
      name: '看名',
      tools: ['弦切互化', '1 的代换：sin²+cos²'],
      cells: ['名：全是弦，还是混着切？', '弦切互化、1=sin²+cos²'],
      note: '已知 tan α = 2，求 $\\frac{\\sin\\alpha+\\cos\\alpha}{\\sin\\alpha-\\cos\\alpha}$：上下同除以 cos α，全变成 tan，得 $\\frac{2+1}{2-1}=3$。没有分母就添一个：$1=\\sin^2\\alpha+\\cos^2\\alpha$。',
    },
    {
      name: '看次',
      tools: ['降幂：cos²x=(1+cos2x)/2', '升幂、化单角'],
      cells: ['次：是一次还是平方？', '降幂 cos²x=(1+cos2x)/2'],
      note: '平方的周期、最值看不出来，先降成一次：$\\sin^2x=\\frac{1-\\cos2x}2$，周期是 π。次数降一半，角就加倍。反过来，遇到 1 + cos x，升幂成 $2\\cos^2\\frac x2$，才开得出根号。',
    },
    {
      name: '看形',
      tools: ['化积／辅助角', 'a sinx + b cosx'],
      cells: ['形：要不要化积或合并？', '和差化积、辅助角'],
      note: '角一样，又都是一次的弦，像 a sin x + b cos x，就并成一个正弦：$\\sin x+\\cos x=\\sqrt2\\sin(x+\\frac\\pi4)$。要解「等于 0」，就化成乘积，让因子分别为 0。四句问完，多半只剩一个公式可用。',
    },
  ],
});

const x9pmap = method({
  lab: '环节',
  title: '多项式：除、余、因、根，一条链走通',
  caption: '四个字一条链：除得出余，余为 0 就是因式，因式定出根',
  cells: ['工具', '产出'],
  steps: [
    {
      name: '除',
      tools: ['长除法 f = gq + r', '综合除法表：只写系数'],
      cells: ['长除法、综合除法', 'f = gq + r'],
      note: '除到余式是 0，或者次数比除式低，才停。综合除法只管除以 x − a；除以 2x − 1，先按 $x-\\frac12$ 除，商再除以 2，余数不变。',
    },
    {
      name: '余',
      tools: ['余数定理 f(a) = r', '因式定理 f(a) = 0 ⇒ (x−a) 是因式'],
      cells: ['余数定理、因式定理', 'r = f(a)；r=0 ⇒ 有因式'],
      note: '$x^{99}+3$ 除以 x − 1 余几？不用除，代 x = 1，余 4。除以 x + 1 呢？<b>代 −1，不是 1</b>，余 2。',
    },
    {
      name: '因',
      tools: ['待定系数法', '分组、公式分解'],
      cells: ['待定系数、公式分解', '把 f 拆成一次二次的积'],
      note: '$x^3-7x+6$：试 x = 1，得 0，先拆出 x − 1；商 $x^2+x-6$ 再拆成 (x − 2)(x + 3)。要试的整数只有 ±1、±2、±3、±6，都是常数项 6 的因数。',
    },
    {
      name: '根',
      tools: ['韦达定理：和、积', '共轭虚根成对、重根'],
      cells: ['韦达、共轭根、重根', '从系数读出根的关系'],
      note: '$x^3-7x+6$ 的根是 1、2、−3，和是 0，正好没有 $x^2$ 项。这条链倒着也能走：知道了根和首项系数，乘回去就是多项式。做题先问：现在站在哪个字上？',
    },
  ],
});

export const methodMaps = { x9dmap, x9pmap };
