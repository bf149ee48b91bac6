import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { printed } from '../kit/num';
import { curve, range, scale, title } from '../kit/plot';
import { type Anchor, dot, line, path, text } from '../kit/svg';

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
const a6ineq = stepper({
  lab: '零点',
  vals: range(0, 3),
  fmt: oneOf('2 个根', '3 个根', '重根', '偶重根'),
  fig: (stop) => {
    const { name, p, zeros, stretches } = FACTORED[stop]!;
    const [x, y] = [scale(0, 1, 152, 194), scale(0, 1, 92, 52)];
    const thread = (t: number) => p(t) / (1 + Math.abs(p(t)));
    return [
      title(name),
      line(34, 92, 320, 92, C.axis, 1.4),
      path(curve(thread, -2.7, 3.9, 132, x, y), C.blue, 2),
      zeros.map((zero) => {
        const [before, after] = [p(zero - 0.1) > 0, p(zero + 0.1) > 0];
        const [dx, anchor]: [number, Anchor] =
          before && after ? [0, 'middle'] : after ? [6, 'start'] : [-6, 'end'];
        return [dot(x(zero), 92, C.red), text(x(zero) + dx, 108, printed(zero), C.red, anchor)];
      }),
      stretches.map((stretch, j) => {
        const [from = -2.7, to = 3.9] = [zeros[j - 1], zeros[j]];
        const middle = (from + to) / 2;
        const positive = p(middle) > 0;
        return [
          text(x(middle), 152, stretch, C.slate, 'middle'),
          text(x(middle), 170, positive ? '+' : '−', positive ? C.blue : C.red, 'middle', 16),
        ];
      }),
    ];
  },
  caption: '解不等式 = 在数轴上标出所有零点，逐段判符号：一线穿根，奇穿偶不穿',
  cells: () => [
    ['方法', '数轴穿根', 13],
    ['符号', '奇穿偶不穿', 13],
  ],
  note: (stop) =>
    [
      '符号只在零点处才会变，所以每段试一个数就够：$x=0$ 代进去得 −2，中间那段全是负的。要 $>0$，就取两边：$x<-1$ 或 $x>2$。',
      '最高次的系数是正的，就从右上方起笔，往左一个根一个根地穿过去，符号一正一负地换。要 $>0$，取线在轴上方的两段：$0<x<1$ 或 $x>3$。',
      '平方不会是负的：线落到 −2 碰一下，又弹回去。$\\ge0$ 的解是全体实数；<b>改成 $>0$，就要挖掉 $x=-2$</b>；改成 $<0$，一个解也没有。',
      '(x+1)² 在 −1 两边都是正的，线碰一下就弹回，符号不变；另两个根是一次的，照穿。分式 $\\frac{x-1}{x+2}\\le0$ 也这样穿，但分母的零点 −2 永远取不到：$-2<x\\le1$。',
    ][stop]!,
});

/** Centre and radius of the interval |x − a| ≤ d. */
const INTERVALS = [[1, 1.5], [-1, 2.5], [2, 3]] as const; // biome-ignore format: a table

const a6abs = stepper({
  lab: '中心与半径',
  vals: [1, 2, 3],
  i0: 1,
  fmt: (group) => `第${group}组`,
  fig: (group) => {
    const [a, d] = INTERVALS[group - 1]!;
    const x = scale(0, 1, 158, 188);
    const [from, to] = [x(a - d), x(a + d)];
    return [
      title(`|x−${a < 0 ? `(${printed(a)})` : a}| ≤ ${d}`),
      line(40, 106, 320, 106, C.axis, 1.4),
      line(x(0), 100, x(0), 112, C.ochre, 1.6),
      text(x(0), 128, 0, C.ochre, 'middle'),
      line(from, 106, to, 106, C.blue, 4),
      dot(from, 106, C.blue),
      dot(to, 106, C.blue),
      line(x(a), 74, x(a), 112, C.red, 2),
      text(x(a), 128, `a=${printed(a)}`, C.red, 'middle'),
      [from, to].map((end) => [
        line(x(a), 80, end, 80, C.slate, 1, '4 3'),
        line(end, 76, end, 100, C.slate, 1, '4 3'),
        text((x(a) + end) / 2, 72, d, C.slate, 'middle'),
      ]),
      text(24, 162, `解集：${printed(a - d)} ≤ x ≤ ${printed(a + d)}`),
    ];
  },
  caption: '绝对值就是“距离”：|x−a|≤d 表示数轴上到 a 的距离不超过 d，所以解集是一段区间',
  cells: () => [
    ['含义', '到 a 的距离 ≤ d', 13],
    ['解集', '[a−d, a+d]', 13],
  ],
  note:
    '从 a 出发，左右各走 d，走到的地方就是解。改成 $|x-a|\\ge d$，取的是外面两段：$x\\le a-d$ 或 $x\\ge a+d$。' +
    '先把绝对值里写成「x 减几」，才看得出中心：<b>$|x+1|=|x-(-1)|$，中心是 −1，不是 1</b>。$|2x-6|\\le4$ 要先提出 2，成了 $|x-3|\\le2$。',
});

export const inequalities = { a6ineq, a6abs };
