import { stepper } from '../kit/model';
import { printed, signed } from '../kit/num';
import { paper } from '../kit/paper';

interface Factored {
  name: string;
  p: (x: number) => number;
  /** From left to right; the stretches lie before, between and after them. */
  zeros: readonly number[];
  stretches: readonly string[];
}
const FACTORED: readonly Factored[] = [
  {
    name: '(x+1)(x−2)>0',
    p: (x) => (x + 1) * (x - 2),
    zeros: [-1, 2],
    stretches: ['x<−1', '(−1,2)', 'x>2'],
  },
  {
    name: 'x(x−1)(x−3)>0',
    p: (x) => x * (x - 1) * (x - 3),
    zeros: [0, 1, 3],
    stretches: ['x<0', '(0,1)', '(1,3)', 'x>3'],
  },
  {
    name: '(x+2)² ≥ 0',
    p: (x) => (x + 2) ** 2,
    zeros: [-2],
    stretches: ['x<−2', 'x>−2'],
  },
  {
    name: '(x+1)²(x−1)(x−2)：偶重根 x=−1 不变号',
    p: (x) => (x + 1) ** 2 * (x - 1) * (x - 2),
    zeros: [-1, 1, 2],
    stretches: ['x<−1', '(−1,1)', '(1,2)', 'x>2'],
  },
];

/** The line threaded through the zeros: as high as the sign needs, not as high as the values are. */
const a6ineq = stepper('零点', ['2 个根', '3 个根', '重根', '偶重根'], {
  fig: (stop) => {
    const { name, p, zeros, stretches } = FACTORED[stop]!;
    const centre = (zeros[0]! + zeros.at(-1)!) / 2;
    const [from, to] = [centre - 3.4, centre + 3.4];
    const g = paper([from, to], [-2, 1], { title: name, axes: 'x' });
    g.curve((x) => p(x) / (1 + Math.abs(p(x))));
    for (const zero of zeros) g.dot([zero, 0], 'red', { name: printed(zero), toward: p(zero + 0.1) > 0 ? -45 : -135 });
    for (const [j, stretch] of stretches.entries()) {
      const middle = ((zeros[j - 1] ?? from) + (zeros[j] ?? to)) / 2;
      const positive = p(middle) > 0;
      g.center([[middle, -1.4]], stretch);
      g.center([[middle, -1.85]], positive ? '+' : '−', positive ? 'blue' : 'red');
    }
  }, // biome-ignore format: a long line
  caption: '解不等式 = 在数轴上标出所有零点，逐段判符号：一线穿根，奇穿偶不穿',
  cells: () => [
    ['方法', '数轴穿根', 13],
    ['符号', '奇穿偶不穿', 13],
  ],
  note: [
    '符号只在零点处才会变，所以每段试一个数就够：$x=0$ 代进去得 −2，中间那段全是负的。要 $>0$，就取两边：$x<-1$ 或 $x>2$。',
    '最高次的系数是正的，就从右上方起笔，往左一个根一个根地穿过去，符号一正一负地换。要 $>0$，取线在轴上方的两段：$0<x<1$ 或 $x>3$。',
    '平方不会是负的：线落到 −2 碰一下，又弹回去。$\\ge0$ 的解是全体实数；<b>改成 $>0$，就要挖掉 $x=-2$</b>；改成 $<0$，一个解也没有。',
    '(x+1)² 在 −1 两边都是正的，线碰一下就弹回，符号不变；另两个根是一次的，照穿。分式 $\\frac{x-1}{x+2}\\le0$ 也这样穿，但分母的零点 −2 永远取不到：$-2<x\\le1$。',
  ],
});

/** Centre and radius of the interval |x − a| ≤ d. */
const INTERVALS = [[1, 1.5], [-1, 2.5], [2, 3]] as const; // biome-ignore format: a table

const a6abs = stepper('中心与半径', [1, 2, 3], {
  i0: 1,
  fmt: (group) => `第${group}组`,
  fig: (group) => {
    const [a, d] = INTERVALS[group - 1]!;
    const g = paper([-4, 5.5], [-0.5, 0.9], {
      title: `|x − ${a < 0 ? `(${printed(a)})` : a}| ≤ ${d}：以 ${printed(a)} 为中心、半径 ${d} 的一段区间`,
      foot: `解集：${signed((a - d).toFixed(1))} ≤ x ≤ ${(a + d).toFixed(1)}`,
      axes: 'x',
      ticksX: [0],
    });
    g.line([a - d, 0], [a + d, 0], 'blue', { width: 4 });
    for (const end of [a - d, a + d]) {
      g.line([end, 0], [end, 0.6], 'guide', { width: 1, dash: true });
      g.line([a, 0.5], [end, 0.5], 'ink', { width: 1, dash: true, name: String(d), toward: 90 });
      g.dot([end, 0], 'blue');
    }
    g.line([a, -0.1], [a, 0.6], 'red');
    g.name([a, -0.1], `a=${printed(a)}`, -90, 'red');
  },
  caption: '绝对值就是“距离”：|x−a|≤d 表示数轴上到 a 的距离不超过 d，所以解集是一段区间',
  cells: () => [
    ['含义', '到 a 的距离 ≤ d', 13],
    ['解集', '[a−d, a+d]', 13],
  ],
  note: [
    '从 a 出发，左右各走 d，走到的地方就是解；d 是负数，就一个解也没有。a 是式子里 x 减去的那个数。',
    '先把绝对值里写成「x 减几」，才看得出中心：<b>$|x+1|=|x-(-1)|$，中心是 −1，不是 1</b>。',
    'x 前面有系数，先提出来：$|2x-4|\\le6$ 就是 $|x-2|\\le3$，中心是 2，半径是 3，不是 4 和 6。',
  ],
});

export const inequalities = { a6ineq, a6abs };
