import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { radians } from '../kit/num';
import { axes, crossAxes, curve, graph, range, type Scale, scale, slant, title } from '../kit/plot';
import { arc, dot, line, type Point, path, rect, text } from '../kit/svg';

/** The derivative as the slope of a tangent, and the table of the basic ones. */

const x8speed = stepper({
  lab: '间隔 h',
  vals: [0.9, 0.45, 0.18, 0.03],
  fmt: (h) => `h = ${h}`,
  fig: (h) => {
    const [x, y] = [scale(0, 1, 44, 132), scale(0, 1, 160, 118)];
    const t = 1.55;
    const through = (slope: number, from: number, to: number, colour: string, dash?: string) =>
      line(x(t + from), y(way(t) + from * slope), x(t + to), y(way(t) + to * slope), colour, 2, dash);
    return [
      title('s(t) = 0.55 + 0.34t²'),
      axes(44, 314, 160, 34),
      text(314, 174, 't', C.slate, 'end'),
      path(curve(way, 0, 2.9, 58, x, y), C.blue, 2),
      through(0.68 * t, -0.9, 1.3, C.red, '4 3'),
      through(mean(h), -0.5, 1.3, C.gold),
      dot(x(t + h), y(way(t + h)), C.gold, 4),
      dot(x(t), y(way(t)), C.blue, 4),
      text(x(t) + 4, y(way(t)) + 17, 'P', C.blue),
      h > 0.1 && text(x(t + h) - 7, y(way(t + h)) - 8, 'Q', C.gold, 'end'),
    ];
  },
  caption: '割线 PQ 的斜率 = 平均速度；Q 逼近 P，割线贴向红线（切线）',
  cells: (h) => [
    ['平均速度', mean(h).toFixed(2)],
    ['瞬时速度', (0.68 * 1.55).toFixed(2)],
  ],
  note:
    '平均速度只看两头：一小时开了 60 公里，中间停没停，看不出来。把时间隔得越来越短，1.36、1.21、1.12、1.06，往 1.05 靠，它就是 P 那一刻的速度。' +
    '<b>h 不能直接写 0</b>：路程差和时间差都是 0，除不了，所以才要「趋近」。',
});
function way(t: number): number {
  return 0.55 + 0.34 * t * t;
}
function mean(h: number): number {
  return (way(1.55 + h) - way(1.55)) / h;
}

const x8cont = stepper({
  lab: '曲线',
  vals: range(0, 2),
  i0: 1,
  fmt: oneOf('光滑', '尖点', '跳跃'),
  fig: (stop) => {
    const [x, y] = [scale(0, 1, 170, 254), scale(0, 1, 118, 66)];
    return [
      crossAxes(170, 118, [36, 304], [20, 172]),
      stop === 0 && [
        line(x(-0.8), y(0.1), x(0.8), y(0.1), C.gold, 1.8, '4 3'),
        path(curve((t) => 0.55 * t * t + 0.1, -1.5, 1.5, 60, x, y), C.blue, 2.2),
        dot(170, y(0.1), C.blue),
      ],
      stop === 1 && [
        line(x(0), y(0), x(0.9), y(-0.9), C.gold, 1.6, '3 3'),
        line(x(0), y(0), x(-0.9), y(-0.9), C.gold, 1.6, '3 3'),
        path([[x(-1.5), y(1.5)], [x(0), y(0)], [x(1.5), y(1.5)]], C.blue, 2.2),
        dot(170, 118, C.red, 4),
        text(194, 115, '尖点', C.red),
        text(52, 88, '斜率 −1', C.gold),
        text(286, 88, '斜率 +1', C.gold, 'end'),
      ],
      stop === 2 && [
        line(x(-1.5), y(-0.45), x(0), y(-0.45), C.blue, 2.2),
        line(x(0), y(0.55), x(1.5), y(0.55), C.blue, 2.2),
        dot(170, y(-0.45), C.back, 4, { stroke: C.red, width: 1.8 }),
        dot(170, y(0.55), C.red, 4),
        text(180, 112, '跳开了', C.red),
      ],
    ];
  }, // biome-ignore format: a list of points
  caption: oneOf(
    '处处可导：左右导数相等，切线唯一',
    '连续但不可导：左导 −1，右导 +1，两条切线不重合',
    '连断点都跳过去了，当然谈不上可导',
  ),
  cells: (stop) => [
    ['连续', stop === 2 ? '否' : '是'],
    ['可导', stop === 0 ? '是' : '否'],
  ],
  note: (stop) =>
    [
      '在这一点把图越放越大，曲线越来越像金色的切线。可导就一定连续：函数值差得越来越小，斜率才可能稳得住。',
      '$y=|x|$ 笔没离开纸，可放得再大，尖角还是尖角，成不了一条直线。<b>连续推不出可导</b>。分段函数的接头处，先看连不连续，再比左右两边的斜率。',
      '同一个 x 只能有一个值，所以一头是实心，一头是空心。从左边取割线，越靠近 0 越陡，停不下来。<b>两段的斜率都是 0，也不算可导</b>：先要连得上。',
    ][stop]!,
});

interface Row {
  name: string;
  derivative: string;
  f: Scale;
  d: Scale;
  at: number;
  from: number;
  to: number;
}
const TABLE: readonly Row[] = [
  { name: 'x²', derivative: '2x', f: (x) => x * x, d: (x) => 2 * x, at: 1, from: -1.15, to: 1.7 },
  { name: 'sin x', derivative: 'cos x', f: Math.sin, d: Math.cos, at: 0, from: -1.6, to: 1.9 },
  { name: 'cos x', derivative: '−sin x', f: Math.cos, d: (x) => -Math.sin(x), at: 0, from: -1.6, to: 1.9 },
  { name: 'ln x', derivative: '1/x', f: Math.log, d: (x) => 1 / x, at: 1.1, from: 0.12, to: 2.2 },
  { name: 'eˣ', derivative: 'eˣ', f: Math.exp, d: Math.exp, at: 0.4, from: -1.3, to: 1.25 },
]; // biome-ignore format: a table

const x8tab = stepper({
  lab: '函数',
  vals: range(0, 4),
  fmt: (row) => TABLE[row]!.name,
  fig: (row) => {
    const { f, d, at, from, to } = TABLE[row]!;
    const most = Math.max(...range(0, 40).map((k) => Math.abs(f(from + ((to - from) * k) / 40))));
    const [x, y] = [scale(from, to, 184, 318), scale(0, most, 100, 36)];
    return [
      TABLE.map(({ name, derivative }, k) => [
        k === row && rect(20, 24 + 28 * k, 140, 24, '#EAF2FB', { round: 4 }),
        text(28, 40 + 28 * k, `y = ${name}`, k === row ? C.blueInk : C.faint),
        text(96, 40 + 28 * k, `→  ${derivative}`, k === row ? C.blueInk : C.faint),
      ]),
      line(180, 100, 322, 100, C.cross, 1.2),
      path(curve(f, from, to, 80, x, y), C.blue, 2),
      line(...slant(x, y, at, f(at), d(at), 30), C.gold, 2, '4 3'),
      dot(x(at), y(f(at)), C.red),
      text(318, 176, `斜率 = ${(d(at) + 0).toFixed(2)}`, C.gold, 'end'),
    ];
  },
  caption: '切线斜率就是这一点的导数',
  cells: (row) => {
    const { f, d, at } = TABLE[row]!;
    return [
      ['在 x₀ 的值', f(at).toFixed(2)],
      ['在 x₀ 的导数', (d(at) + 0).toFixed(2)],
    ];
  },
  note: (row) =>
    [
      '指数拿下来当系数，自己减 1。x 是负的时候，2x 也是负的，曲线在往下走。$\\frac1{x^2}$ 写成 $x^{-2}$，$\\sqrt x$ 写成 $x^{\\frac12}$，都照这一条。',
      '在原点斜率是 1，和直线 y = x 贴得很紧，所以 x 很小时 sin x ≈ x。<b>x 要用弧度</b>；用角度，斜率会变成 $\\frac{\\pi}{180}$。',
      '在最高处是平的，斜率 0。往右一点就开始下降，所以导数前面有负号：<b>带 co 的，求导都有负号</b>。',
      'x 越大，曲线越平，斜率 $\\frac1x$ 越小，却不会到 0。$\\log_2x$ 多除一个 $\\ln2$；$\\ln2$ 本身是个常数，导数是 0。',
      '高度是多少，斜率就是多少：这里都是 1.49。$e^x$ 不是幂函数，<b>不能写成 $xe^{x-1}$</b>：指数在动，底数没动。',
    ][row]!,
});

const SEGMENTS = [
  { name: 'tan θ', from: [1, 0], to: [1, Math.tan(radians(42))], derivative: 'sec²θ' },
  { name: 'sec θ', from: [0, 0], to: [1, Math.tan(radians(42))], derivative: 'secθ tanθ' },
  { name: 'cot θ', from: [0, 1], to: [1 / Math.tan(radians(42)), 1], derivative: '−csc²θ' },
  { name: 'csc θ', from: [0, 0], to: [0, 1 / Math.sin(radians(42))], derivative: '−cscθ cotθ' },
] as const;
const long = ({ from, to }: (typeof SEGMENTS)[number]) =>
  Math.hypot(to[0] - from[0], to[1] - from[1]).toFixed(2);

const x8tri = stepper({
  lab: '函数',
  vals: range(0, 3),
  fmt: (stop) => SEGMENTS[stop]!.name,
  fig: (stop) => {
    const { name, from, to } = SEGMENTS[stop]!;
    const at = ([u, w]: Point): Point => [110 + 66 * u, 112 - 66 * w];
    const [cos, sin] = [Math.cos(radians(42)), Math.sin(radians(42))];
    const rays: readonly Point[] = [[1, sin / cos], [1, sin / cos], [cos / sin, 1], [cos, sin]];
    return [
      crossAxes(110, 112, [30, 220], [10, 176]),
      dot(110, 112, 'none', 66, { stroke: C.axis, width: 1.4 }),
      arc(110, 112, 18, 0, 42, C.ochre, 1.6),
      text(132, 108, 'θ', C.ochre),
      stop < 2 && line(...at([1, -0.2]), ...at([1, 1.4]), C.gold, 1.4, '3 3'),
      stop === 2 && line(...at([-0.2, 1]), ...at([1.5, 1]), C.gold, 1.4, '3 3'),
      stop === 3 && line(...at([0, 1 / sin]), ...at([1 / cos, 0]), C.gold, 1.4, '3 3'),
      line(110, 112, ...at(rays[stop]!), C.blue, 1.6),
      line(...at(from), ...at(to), C.red, 3),
      dot(...at([cos, sin]), C.blue),
      text(226, 150, `${name} = ${long(SEGMENTS[stop]!)}`, C.red),
    ];
  }, // biome-ignore format: a list
  caption: '同一张单位圆里量出来的四条线：tan、sec、cot、csc',
  cells: (stop) => [
    ['θ = 42° 时的值', long(SEGMENTS[stop]!)],
    ['导数', SEGMENTS[stop]!.derivative, 13],
  ],
  note: (stop) =>
    [
      '金线在 (1, 0) 处碰着圆，所以叫正切。角再大一点，红线就长得飞快：导数 $\\sec^2\\theta$ 总不小于 1。由 $\\frac{\\sin\\theta}{\\cos\\theta}$ 用商法则就能推出来。',
      '从圆心走到正切线的头，比半径长，所以 $\\sec\\theta=\\frac1{\\cos\\theta}\\ge1$（锐角）。勾股定理给出 $\\sec^2\\theta=1+\\tan^2\\theta$。导数不用背：把 $(\\cos\\theta)^{-1}$ 求导。',
      '换成在圆顶量。角变大，红线反而变短，所以导数是负的。tan 和 cot 互为倒数，<b>导数却不是倒数</b>：一个 $\\sec^2\\theta$，一个 $-\\csc^2\\theta$。',
      '过圆上的点作切线，它在竖轴上截出的就是 $\\frac1{\\sin\\theta}$。角变大，它变短，带负号。四个里，<b>带 co 的两个都是负的</b>，csc 也算。',
    ][stop]!,
});

const POWERS = [3, 1.5, 0.5, -1, -2];

const x8pow = stepper({
  lab: '指数 a',
  vals: POWERS,
  fmt: (a) => `a = ${a}`,
  fig: (a) => {
    const [x, y] = [scale(0, 1, 36, 126), scale(0, 1, 160, 110)];
    const power = (b: number, colour: string, width: number) =>
      path(graph((t) => t ** b, 0.02, 2.1, x, y, 14, 160), colour, width);
    return [
      axes(36, 232, 160, 10),
      POWERS.map((b) => b !== a && power(b, '#D3DDE8', 1.3)),
      power(a, C.blue, 2.4),
      line(...slant(x, y, 1, 1, a, a ** 2 > 4 ? 24 : 46), C.gold, 2, '4 3'),
      dot(x(1), y(1), C.red),
      text(246, 60, `y = x^${a}`.replace('-', '−'), C.blue),
      text(246, 88, '在 x = 1 处', C.gold),
      text(246, 106, `斜率 = ${a}`.replace('-', '−'), C.gold),
    ];
  }, // biome-ignore format: one line
  caption: '指数换成任意实数，切线斜率在 x=1 处恰好等于指数',
  cells: (a) => [
    ['导数', `$y'=${a === -1 ? '-' : a}x^{${a - 1}}$`, 15],
    ['定义域', a < 0 ? 'x ≠ 0' : Number.isInteger(a) ? '全体实数' : 'x ≥ 0', 13],
  ],
  note: (_, stop) =>
    [
      '所有曲线都过 (1, 1)，在那里的斜率就是指数。$x^3$ 在 0 处斜率也是 0，歇一下又往上走。',
      '$x^{1.5}=x\\sqrt x$，负数开不了平方，所以只有右半边。导数照样是指数拿下来、减 1：$1.5\\sqrt x$。',
      '就是 $\\sqrt x$。导数 $\\dfrac1{2\\sqrt x}$，x 越靠近 0 越陡，<b>在 0 处有函数值，却没有导数</b>。',
      '$\\frac1x$ 的导数是 $-\\frac1{x^2}$。减 1 要往下减：−1 − 1 = −2，<b>不是 0</b>。两支都在下降，却不能说「整个定义域上递减」，中间隔着 0。',
      '$\\frac1{x^2}$ 的导数是 $-\\frac2{x^3}$。y 轴左边 x³ 是负的，导数成了正的：左支往上走，右支往下走。',
    ][stop]!,
});

export const derivatives = { x8speed, x8cont, x8tab, x8tri, x8pow };
