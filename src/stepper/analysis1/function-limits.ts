import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { axes, curve, head, legend, range, type Scale, scale, ticksX } from '../kit/plot';
import { type Art, dot, line, path, rect, text } from '../kit/svg';

/** The quick cards on limits of functions at a point and far out. */

/** The height 1 up to x = 1, the height 3 after it. */
export const jump = { x: scale(0, 2, 48, 300), y: scale(0, 1, 142, 119) };
export const jumpPicture = (): Art => {
  const { x, y } = jump;
  return [
    line(48, 142, 306, 142, C.axis, 1.2),
    ticksX(x, 142, [0, 1, 2]),
    line(x(1), 40, x(1), 142, C.axis, 1, '4 3'),
    line(x(0.02), y(1), x(1), y(1), C.blue, 2.2),
    line(x(1), y(3), x(2), y(3), C.blue, 2.2),
  ];
};

const m3one = stepper({
  lab: 'eps',
  vals: [0.9, 0.5, 0.3, 0.15, 0.07, 0.03, 0.01],
  i0: 3,
  fmt: (eps) => eps.toFixed(3),
  fig: (eps) => {
    const { x, y } = jump;
    return [
      jumpPicture(),
      dot(x(1 - eps), y(1), C.ochre, 3.4),
      dot(x(1 + eps), y(3), C.ochre, 3.4),
      text(x(1), 32, 'x0 = 1', C.blueInk, 'middle'),
      text(x(1) + 8, y(3) - 12, 'lim+ = 3', C.ochre),
      text(x(1) - 8, y(1) - 12, 'lim- = 1', C.blueInk, 'end'),
    ];
  },
  caption: 'eps 越小，两个点越贴近那条竖线，但高度始终差 2',
  cells: (eps) => [
    ['eps', eps.toFixed(3)],
    ['左极限', 1],
    ['右极限', 3],
  ],
  note:
    '两边各有各的极限：从左边来是 1，从右边来是 3。它们对不上，所以 <b>x → 1 时的极限不存在</b>。' +
    '两个单侧极限都存在而且相等，极限才存在；都存在却不相等，图象在这里就跳了一下。',
});

/** The curve 2 + x/5 has the limit 2 at 0; B would like to be its limit too. */
const m3funiq = stepper({
  lab: 'B',
  vals: [1.6, 1.7, 1.8, 1.9, 2, 2.1, 2.2, 2.3, 2.4],
  i0: 4,
  fmt: (b) => b.toFixed(1),
  fig: (b) => {
    const x = scale(-1.5, 1.5, 44, 250);
    const y = scale(1.5, 2.5, 160, 40);
    const eps = Math.abs(2 - b) / 3;
    const f: Scale = (t) => 2 + 0.2 * t;
    const band = (centre: number, colour: string, opacity: number) =>
      rect(44, y(centre + eps), 206, y(centre - eps) - y(centre + eps), colour, { opacity });
    return [
      b !== 2 && [band(2, C.blue, 0.18), band(b, C.ochre, 0.28)],
      line(44, 164, 256, 164, C.axis, 1.2),
      line(x(0), 34, x(0), 164, C.axis, 1, '4 3'),
      path(curve(f, -1.5, 1.5, 40, x, y), C.blue, 2),
      b !== 2 && path(curve(f, -5 * eps, 5 * eps, 2, x, y), C.blueInk, 4),
      dot(x(0), y(2), C.blueInk, 3.4),
      text(x(0), 26, 'x -> x0', C.blueInk, 'middle'),
      b === 2
        ? text(256, y(2) + 4, 'A = B = 2.0', C.blueInk)
        : [
            text(256, y(2) + 4, 'A = 2.0', C.blueInk),
            text(256, y(b) + (b > 2 ? 0 : 8), `B = ${b.toFixed(1)}`, C.ochre),
          ],
    ];
  },
  caption: '曲线只能落进一条带子：极限只能有一个值',
  cells: (b) => [
    ['|A-B|', Math.abs(2 - b).toFixed(2)],
    ['取 eps', (Math.abs(2 - b) / 3).toFixed(4)],
    b === 2 ? yes('两条带能否同时命中', '能（B=A）') : no('两条带能否同时命中', '不能'),
  ],
  note:
    '取 $\\varepsilon=\\frac{|A-B|}3$，两条带子就分开了。x 离 $x_0$ 足够近时，曲线（加粗的一段）全在蓝带里，一点也进不了黄带，B 就当不成极限。' +
    '只有 B 拖到 2.0，才找不到这样的 $\\varepsilon$：这时它就是 A。',
});

const near = scale(-0.55, 0.55, 44, 302);
/** What lies less than delta from 0. */
const within = (delta: number, top: number, base: number) =>
  rect(near(-delta), top, near(delta) - near(-delta), base - top, C.blue, { opacity: 0.12, round: 4 });

const m3ford = stepper({
  lab: 'delta',
  vals: [0.4, 0.3, 0.2, 0.15, 0.1, 0.07, 0.05],
  i0: 2,
  fmt: (delta) => delta.toFixed(2),
  fig: (delta) => {
    const y = scale(0.6, 2.4, 158, 38);
    return [
      within(delta, 38, 158),
      line(44, 158, 306, 158, C.axis, 1.2),
      line(near(0), 34, near(0), 158, C.axis, 1, '4 3'),
      line(44, y(1.5), 306, y(1.5), C.green, 1, '4 3'),
      path(
        curve((t) => 2 + t * t, -0.55, 0.55, 40, near, y),
        C.blue,
        2,
      ),
      path(
        curve((t) => 1 + (t * t) / 2, -0.55, 0.55, 40, near, y),
        C.ochre,
        2,
      ),
      text(300, y(2.4), 'f -> 2', C.blueInk, 'end'),
      text(300, y(1.5) - 5, '1.5', C.green, 'end'),
      text(300, y(1) + 17, 'g -> 1', C.ochre, 'end'),
      text(near(0), 26, 'x0', C.axis, 'middle'),
    ];
  },
  caption: '蓝带 = |x-x0| < delta 的邻域',
  cells: (delta) => [
    ['delta', delta.toFixed(2)],
    ['f 在邻域最小', '2.000'],
    ['g 在邻域最大', (1 + delta ** 2 / 2).toFixed(3)],
  ],
  note:
    '极限 A &gt; B 时，取 $\\varepsilon=\\frac{A-B}2$：$x_0$ 旁边（不算 $x_0$）的 f 全在绿线上面，g 全在下面。' +
    '反过来松一格：一直有 f(x) &gt; g(x)，只推得出 $A\\geqslant B$。$x^2$ 除了在 0 处都大于 0，它在 0 处的极限却等于 0。',
});

const m3fgrip = stepper({
  lab: 'delta',
  vals: [0.5, 0.35, 0.25, 0.15, 0.1, 0.07, 0.05],
  i0: 2,
  fmt: (delta) => delta.toFixed(2),
  fig: (delta) => {
    const y = scale(0.68, 1.32, 160, 40);
    return [
      within(delta, 40, 160),
      line(44, 160, 306, 160, C.axis, 1.2),
      path(
        curve((t) => 1 - t * t, -0.55, 0.55, 40, near, y),
        C.red,
        1.8,
      ),
      path(
        curve((t) => 1 + t * t, -0.55, 0.55, 40, near, y),
        C.red,
        1.8,
      ),
      path(
        curve((t) => 1 + t ** 4, -0.55, 0.55, 40, near, y),
        C.blue,
        2.2,
      ),
      line(44, y(1), 306, y(1), C.axis, 1, '4 3'),
      text(near(0), y(1) + 16, 'A = 1', C.axis, 'middle'),
      legend(66, 24, [[C.red, 'g、h（下界与上界）']]),
      legend(206, 24, [[C.blue, '被夹住的 f']]),
    ];
  },
  caption: '上下两片越贴，f 无路可走 —— 只能跟着到 A',
  cells: (delta) => [
    ['delta', delta.toFixed(2)],
    ['h - f 上缝', (delta ** 2 - delta ** 4).toFixed(4)],
    ['f - g 下缝', (delta ** 4 + delta ** 2).toFixed(4)],
  ],
  note:
    '先看两条红线：$g=1-x^2$，$h=1+x^2$，x → 0 时都趋于 1。f 夹在中间，上下两道缝都小于 $2x^2$，只好也趋于 1。' +
    '<b>两条红线要趋于同一个数</b>；一条趋于 1、一条趋于 2，中间的就还能乱跑。',
});

const m3falg = stepper({
  lab: 'B',
  vals: [0.2, 0.5, 0.8, 1, 1.5, 2, 2.5],
  i0: 3,
  fmt: (b) => b.toFixed(1),
  fig: (b) => {
    const x = scale(-1, 1, 44, 250);
    const y = scale(0, 6, 164, 34);
    const labelA = y(2) + 4;
    const labelB = b < 2 ? Math.max(y(b) + 4, labelA + 14) : labelA - 14;
    const lines = [
      [2, (t: number) => 2 + 0.9 * t, C.blue, b === 2 ? 'A = B = 2' : 'A = 2', labelA],
      [b, (t: number) => b * (1 - 0.9 * t), C.ochre, b === 2 ? '' : `B = ${b.toFixed(1)}`, labelB],
      [
        2 + b,
        (t: number) => 2 + b + 0.9 * t * (1 - b),
        C.green,
        'A + B',
        Math.min(y(2 + b) + 4, labelA - 14),
      ],
    ] as const;
    return [
      line(44, 164, 256, 164, C.axis, 1.2),
      line(x(0), 30, x(0), 164, C.axis, 1, '4 3'),
      lines.map(([limit, f, colour, name, label]) => [
        line(44, y(limit), 250, y(limit), colour, 1, '4 3'),
        path(curve(f, -1, 1, 2, x, y), colour, 2),
        dot(x(0), y(limit), colour, 3.2),
        text(258, label, name, colour),
      ]),
      text(x(0), 22, 'x0', C.axis, 'middle'),
    ];
  },
  caption: '两块各自收敛，和的那块收敛到两块之和',
  cells: (b) => [
    ['A', '2.00'],
    ['B', b.toFixed(2)],
    ['A + B', (2 + b).toFixed(2), 17, C.green],
  ],
  note:
    '竖线上，绿点的高度总是蓝、黄两点的高度相加。差和积也能这样拆，<b>前提是每一块都有极限</b>；相除时，分母的极限还不能是 0。' +
    '$x\\cdot\\frac1x$ 趋于 1，却不能拆开算：$\\frac1x$ 在 0 处没有极限。',
});

/** f = 1 + x² along the points 1 + 1/n. */
const m3heine = stepper({
  lab: 'n',
  vals: [1, 2, 3, 4, 6, 8, 12],
  i0: 2,
  fig: (n) => {
    const x = scale(0.6, 2.1, 50, 300);
    const y = scale(1, 5.2, 156, 30);
    const f: Scale = (t) => 1 + t * t;
    const at = (k: number) => 1 + 1 / k;
    return [
      line(50, 156, 304, 156, C.axis, 1.2),
      line(x(1), 36, x(1), 156, C.axis, 1, '4 3'),
      line(50, y(2), 304, y(2), C.ochre, 1, '4 3'),
      path(curve(f, 0.6, 2.08, 40, x, y), C.blue, 2),
      range(1, 6).map((k) => [dot(x(at(k)), y(f(at(k))), C.hidden, 2.6), dot(x(at(k)), 156, C.hidden, 2.6)]),
      line(x(at(n)), y(f(at(n))), x(at(n)), 156, C.blueInk, 1, '3 3'),
      dot(x(at(n)), 156, C.blueInk),
      dot(x(at(n)), y(f(at(n))), C.blueInk),
      text(x(at(n)), 172, 'x_n', C.blueInk, 'middle'),
      text(x(1), 28, 'x0 = 1', C.blueInk, 'middle'),
      text(54, y(2) - 5, 'A = 2', C.ochre),
    ];
  },
  caption: '取一串 x_n -> 1，函数值跟着 -> A；换哪一串都一样',
  cells: (n) => [
    ['x_n', (1 + 1 / n).toFixed(4)],
    ['f(x_n)', (1 + (1 + 1 / n) ** 2).toFixed(4)],
    ['|f(x_n)-A|', Math.abs((1 + 1 / n) ** 2 - 1).toFixed(4)],
  ],
  note:
    '函数极限是 A，等于说：每一列趋于 $x_0$、各项都不等于 $x_0$ 的点，都使函数值趋于 A。' +
    '一列一列去验，验不完；<b>拿它来否定却很快</b>：有一列的函数值不趋于 A，A 就不是极限。',
});

/** f = 2 + 1/x at A and at A + 2. */
const m3fcau = stepper({
  lab: 'A',
  vals: range(1, 5),
  i0: 2,
  fig: (a) => {
    const x = scale(Math.log(0.6), Math.log(7.5), 44, 300);
    const y = scale(1.9, 3.3, 152, 40);
    const f: Scale = (t) => 2 + 1 / t;
    return [
      line(44, 152, 306, 152, C.axis, 1.2),
      path(
        curve((u) => f(Math.exp(u)), Math.log(0.8), Math.log(7.5), 40, x, y),
        C.blue,
        2,
      ),
      line(x(Math.log(a)), y(f(a + 2)), x(Math.log(a + 2)), y(f(a + 2)), C.axis, 1, '3 3'),
      line(x(Math.log(a)), y(f(a)), x(Math.log(a)), y(f(a + 2)), C.red, 2.4),
      [a, a + 2].map((t) => [
        line(x(Math.log(t)), y(f(t)), x(Math.log(t)), 152, C.red, 1, '4 3'),
        dot(x(Math.log(t)), y(f(t)), C.blueInk, 3.2),
        text(x(Math.log(t)), 168, t === a ? 'A' : 'A+2', C.red, 'middle'),
      ]),
      head('f(x) = 2 + 1/x'),
    ];
  },
  caption: '远处任意两点，函数值之差可以任意小（横轴越往右压得越密）',
  cells: (a) => {
    const gap = 1 / a - 1 / (a + 2);
    return [
      ['A', a],
      ['|f(A)-f(A+2)|', gap.toFixed(4)],
      gap < 0.1 ? yes('够小了吗', '够小') : ['够小了吗', '还差', 13, C.ochre],
    ];
  },
  note:
    '这里把「够小」定为 0.1。换成再小的正数，只要 A 往右退得够远，也总能做到，而且右边<b>任意两点</b>都行，不只是相隔 2 的这一对。这时极限一定存在，不用先知道它是几。' +
    '只查相隔固定距离的两点可不够：$\\ln x$ 在 A 和 A+2 处也越来越接近，它却趋于无穷。',
});

/** y = x against y = x², on a picture with its corner at (48, 160). */
const twoSpeeds = (last: number, x: Scale, y: Scale, at: number): Art => [
  axes(48, 306, 160, 34),
  path(
    curve((t) => t, 0, last, 40, x, y),
    C.blue,
    2,
  ),
  path(
    curve((t) => t * t, 0, last, 40, x, y),
    C.ochre,
    2,
  ),
  line(x(at), 40, x(at), 160, C.axis, 1, '3 3'),
  dot(x(at), y(at), C.blue, 3.4),
  dot(x(at), y(at * at), C.ochre, 3.4),
];

const m3littleo = stepper({
  lab: 'x',
  vals: [0.5, 0.3, 0.2, 0.1, 0.05, 0.02],
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const [x, y] = [scale(0, 0.6, 48, 300), scale(0, 0.6, 160, 40)];
    return [
      twoSpeeds(0.6, x, y, t),
      ticksX(x, 160, [0.2, 0.4, 0.6]),
      text(x(0.5) - 10, y(0.5) - 2, 'y = x', C.blueInk, 'end'),
      text(300, y(0.36) - 12, 'y = x²', C.ochre, 'end'),
    ];
  },
  caption: '黄线 y = x^2 一直贴在横轴上方：x^2 = o(x)',
  cells: (t) => [
    ['x', t.toFixed(3)],
    ['x^2', (t * t).toFixed(5)],
    ['x^2 / x', t.toFixed(5), 17, t < 0.1 ? C.green : C.ochre],
  ],
  note:
    '两个都趋于 0，比一比谁快：$\\frac{x^2}x=x$，也趋于 0，所以 $x^2=o(x)$，读作「$x^2$ 是 x 的高阶无穷小」。' +
    '比的是<b>商</b>，不是差：$2x-x$ 也趋于 0，可 $\\frac{2x}x$ 一直是 2，2x 并不比 x 快。',
});

const m3bigo = stepper({
  lab: 'M',
  vals: [2, 4, 8, 16, 32],
  i0: 2,
  fig: (m) => {
    const x = scale(0, 32, 48, 300);
    const root = scale(0, 32, 160, 36);
    const y: Scale = (v) => root(Math.sqrt(v));
    return [
      twoSpeeds(32, x, y, m),
      ticksX(x, 160, [8, 16, 24, 32]),
      text(x(15), y(15 ** 2) - 10, 'y = x²', C.ochre, 'end'),
      text(x(24), y(24) - 10, 'y = x', C.blueInk, 'end'),
    ];
  },
  caption: '纵轴取了平方根，不然黄线早就冲出画面：x^2 比 x 高阶',
  cells: (m) => [
    ['x', m],
    ['x^2', m * m],
    ['x^2 / x', m, 17, C.blueInk],
  ],
  note:
    '两个都往无穷大走，也用商来比：$\\frac{x^2}x=x$ 趋于无穷大，$x^2$ 就比 x 高阶。商趋于一个非零的常数，是同阶；趋于 1，是等价。' +
    '所以在 $x^2+100x$ 里，x 足够大时只有 $x^2$ 说了算；x = 32 时还不行，100x 比它大。',
});

export const functionLimits = {
  m3one,
  m3funiq,
  m3ford,
  m3fgrip,
  m3falg,
  m3heine,
  m3fcau,
  m3littleo,
  m3bigo,
};
