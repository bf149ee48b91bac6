import type { Words } from '../kit/frame';
import { namesOf, stepper } from '../kit/model';
import { equals, radians } from '../kit/num';
import { paper, sketch, unitPoint } from '../kit/paper';
import { range, type Scale } from '../kit/plot';
import type { Point } from '../kit/svg';

/** The derivative as the slope of a tangent, and the table of the basic ones. */

const x8speed = stepper('间隔 h', [0.9, 0.45, 0.18, 0.03], {
  fmt: (h) => `h = ${h}`,
  fig: (h) => {
    const t = 1.55;
    const P: Point = [t, way(t)];
    const Q: Point = [t + h, way(t + h)];
    const through = (slope: number, from: number, to: number): [Point, Point] => [
      [t + from, way(t) + from * slope],
      [t + to, way(t) + to * slope],
    ];
    const g = paper([0, 3.1], [0, 3.6], { title: 's(t) = 0.55 + 0.34t²', names: ['t', 's'] });
    g.curve(way, 'blue', { x: [0, 2.9] });
    g.line(...through(0.68 * t, -0.9, 1.3), 'red', { dash: true });
    g.line(...through(mean(h), -0.5, 1.3), 'gold');
    g.dot(Q, 'gold', h > 0.1 ? { name: 'Q', toward: 120 } : {});
    g.dot(P, 'blue', { name: 'P', toward: 300 });
  },
  caption: '割线 PQ 的斜率 = 平均速度；Q 逼近 P，割线贴向红线（切线）',
  cells: (h) => [
    ['平均速度', mean(h).toFixed(2)],
    ['瞬时速度', h === 0.9 ? '先猜' : (0.68 * 1.55).toFixed(2)],
  ],
  note: (h) =>
    h === 0.9
      ? '平均速度只看两头：一小时开了 60 公里，中间停没停，看不出来。黄线只管 P 和 Q，红线才管 P 那一刻。'
      : '把时间隔得越来越短，1.36、1.21、1.12、1.06，往 1.05 靠，它就是 P 那一刻的速度；最后一档，黄线和红线几乎重合。' +
        '<b>h 不能直接写 0</b>：路程差和时间差都是 0，除不了，所以才要「趋近」。',
});
function way(t: number): number {
  return 0.55 + 0.34 * t * t;
}
function mean(h: number): number {
  return (way(1.55 + h) - way(1.55)) / h;
}

const x8cont = stepper('曲线', ['光滑', '尖点', '跳跃'], {
  i0: 1,
  fig: (stop) => {
    const g = paper([-1.7, 1.7], [-1.1, 1.7], { equal: true });
    if (stop === 0) {
      g.level(0.1, 'gold');
      g.curve((t) => 0.55 * t * t + 0.1);
      g.dot([0, 0.1], 'blue');
    }
    if (stop === 1) {
      g.line([0, 0], [0.9, -0.9], 'gold', { dash: true });
      g.line([0, 0], [-0.9, -0.9], 'gold', { dash: true });
      g.path([[-1.5, 1.5], [0, 0], [1.5, 1.5]]); // biome-ignore format: three points
      g.dot([0, 0], 'red', { name: '尖点', toward: 60 });
      g.name([-1, 1], '斜率 −1', 200, 'gold');
      g.name([1, 1], '斜率 +1', 340, 'gold');
    }
    if (stop === 2) {
      g.line([-1.5, -0.45], [0, -0.45]);
      g.line([0, 0.55], [1.5, 0.55]);
      g.dot([0, -0.45], 'red', { open: true });
      g.dot([0, 0.55], 'red', { name: '跳开了', toward: 120 });
    }
  },
  caption: [
    '处处可导：左右导数相等，切线唯一',
    '连续但不可导：左导 −1，右导 +1，两条切线不重合',
    '曲线在断点处跳开了，当然谈不上可导',
  ],
  cells: (stop) => [
    ['连续', stop === 2 ? '否' : '是'],
    ['可导', stop === 0 ? '是' : '否'],
  ],
  note: [
    '在这一点把图越放越大，曲线越来越像金色的切线。可导就一定连续：函数值差得越来越小，斜率才可能稳得住。',
    '$y=|x|$ 笔没离开纸，可放得再大，尖角还是尖角，成不了一条直线。<b>连续推不出可导</b>。分段函数的接头处，先看连不连续，再比左右两边的斜率。',
    '同一个 x 只能有一个值，所以一头是实心，一头是空心。从左边取割线，越靠近 0 越陡，停不下来。<b>两段的斜率都是 0，也不算可导</b>：先要连得上。',
  ],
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

const x8tab = stepper('函数', namesOf(TABLE), {
  fig: (row) => {
    const { f, d, at, from, to } = TABLE[row]!;
    const heights = range(0, 40).map((k) => f(from + ((to - from) * k) / 40));
    const g = paper([from, to], [Math.min(-0.2, ...heights), Math.max(...heights)], {
      axes: 'x',
      equal: true, // a slope of 1 rises at 45°
      foot: [`斜率 ${equals(d(at), 2)}`, 'gold'],
      aside: TABLE.map(
        ({ name, derivative }, k): Words => [`y = ${name} → ${derivative}`, k === row ? 'blue' : 'grey'],
      ),
    });
    g.curve(f);
    g.tangent([at, f(at)], d(at), 'gold');
    g.dot([at, f(at)], 'red');
  },
  caption: '切线斜率就是这一点的导数',
  cells: (row) => {
    const { f, d, at } = TABLE[row]!;
    return [
      ['在 x₀ 的值', f(at).toFixed(2)],
      ['在 x₀ 的导数', (d(at) + 0).toFixed(2)],
    ];
  },
  note: [
    '指数拿下来当系数，自己减 1。x 是负的时候，2x 也是负的，曲线在往下走。$\\frac1{x^2}$ 写成 $x^{-2}$，$\\sqrt x$ 写成 $x^{\\frac12}$，以后也照这一条。整张表倒着读，就是找原函数；每一行都能由差商推出来，不用死背。',
    '在原点斜率是 1，和直线 y = x 贴得很紧，所以 x 很小时 sin x ≈ x。<b>x 要用弧度</b>；用角度，斜率会变成 $\\frac{\\pi}{180}$。',
    '在最高处是平的，斜率 0。往右一点就开始下降，所以导数前面有负号：<b>带 co 的三角函数，导数前面都有负号</b>。',
    'x 越大，曲线越平，斜率 $\\frac1x$ 越小，却不会到 0。$\\log_2x$ 多除一个 $\\ln2$；$\\ln2$ 本身是个常数，导数是 0。',
    '高度是多少，斜率就是多少：这里都是 1.49。$e^x$ 不是幂函数，<b>不能写成 $xe^{x-1}$</b>：指数在动，底数没动。',
  ],
});

const SEGMENTS = [
  { name: 'tan θ', from: [1, 0], to: [1, Math.tan(radians(42))], derivative: 'sec²θ' },
  { name: 'sec θ', from: [0, 0], to: [1, Math.tan(radians(42))], derivative: 'secθ tanθ' },
  { name: 'cot θ', from: [0, 1], to: [1 / Math.tan(radians(42)), 1], derivative: '−csc²θ' },
  { name: 'csc θ', from: [0, 0], to: [0, 1 / Math.sin(radians(42))], derivative: '−cscθ cotθ' },
] as const;
const long = ({ from, to }: (typeof SEGMENTS)[number]) =>
  Math.hypot(to[0] - from[0], to[1] - from[1]).toFixed(2);

const x8tri = stepper('函数', namesOf(SEGMENTS), {
  fig: (stop) => {
    const { name, from, to } = SEGMENTS[stop]!;
    const [cos, sin] = unitPoint(42);
    const ends: readonly Point[] = [[1, sin / cos], [1, sin / cos], [cos / sin, 1], [cos, sin]]; // biome-ignore format: one for each stop
    const tangents: readonly [Point, Point][] = [
      [[1, -0.3], [1, 1.5]],
      [[1, -0.3], [1, 1.5]],
      [[-0.3, 1], [1.6, 1]],
      [[0, 1 / sin], [1 / cos, 0]],
    ]; // biome-ignore format: one for each stop
    const g = sketch([-1.2, 1.7], [-1.1, 1.6], { aside: [[`${name} ≈ ${long(SEGMENTS[stop]!)}`, 'red']] });
    g.line([-1.2, 0], [1.6, 0], 'guide');
    g.line([0, -1.1], [0, 1.6], 'guide');
    g.circle([0, 0], 1, 'guide');
    g.angle([0, 0], [1, 0], [cos, sin], 18, 'ochre', { name: 'θ' });
    g.line(...tangents[stop]!, 'gold', { dash: true });
    g.line([0, 0], ends[stop]!);
    g.line(from, to, 'red', { width: 3 });
    if (stop === 0) g.name([1, 0], '(1, 0)', -45, 'grey');
    if (stop === 2) g.drop([cos / sin, 1], 'x', 'gold');
    g.dot([cos, sin], 'blue');
  },
  caption: '同一张单位圆里量出来的四条线：tan、sec、cot、csc',
  cells: (stop) => [
    ['θ = 42° 时的值', long(SEGMENTS[stop]!)],
    ['导数', SEGMENTS[stop]!.derivative, 13],
  ],
  note: [
    '金线在 (1, 0) 处碰着圆，所以叫正切。角再大一点，红线就长得飞快：导数 $\\sec^2\\theta$ 总不小于 1。由 $\\frac{\\sin\\theta}{\\cos\\theta}$ 用商法则就能推出来。',
    '红线从圆心走到金线，比半径长，所以 $\\sec\\theta=\\frac1{\\cos\\theta}\\ge1$（锐角）。勾股定理给出 $\\sec^2\\theta=1+\\tan^2\\theta$。导数不用背：把 $(\\cos\\theta)^{-1}$ 求导。',
    '换成在圆顶量。角变大，红线反而变短，所以导数是负的。tan 和 cot 互为倒数，<b>导数却不是倒数</b>：一个 $\\sec^2\\theta$，一个 $-\\csc^2\\theta$。',
    '过圆上的点作切线，它在竖轴上截出的就是 $\\frac1{\\sin\\theta}$。角变大，它变短，带负号。四个里，<b>带 co 的两个前面都有负号</b>，csc 也算。',
  ],
});

const POWERS = [3, 1.5, 0.5, -1, -2];

const x8pow = stepper('指数 a', POWERS, {
  fmt: (a) => `a = ${a}`,
  fig: (a) => {
    const g = paper([0, 2.2], [0, 2.6], {
      equal: true,
      aside: [[`y = x^{${a}}`, 'blue'], ['在 x = 1 处', 'gold'], [`斜率 = ${a}`, 'gold']],
    }); // biome-ignore format: a list
    for (const b of POWERS) if (b !== a) g.curve((t) => t ** b, 'cross', { width: 1.3 });
    g.curve((t) => t ** a, 'blue', { width: 2.4 });
    g.tangent([1, 1], a, 'gold');
    g.dot([1, 1], 'red');
  },
  caption: '指数换成任意实数，切线斜率在 x=1 处恰好等于指数',
  cells: (a) => [
    ['导数', `$y'=${a === -1 ? '-' : a}x^{${a - 1}}$`, 15],
    ['定义域', a < 0 ? 'x ≠ 0' : Number.isInteger(a) ? '全体实数' : 'x ≥ 0', 13],
  ],
  note: [
    '所有曲线都过 (1, 1)，在那里的斜率就是指数。$x^3$ 在 0 处斜率是 0，歇一下又往上走。',
    '$x^{1.5}=x\\sqrt x$，负数开不了平方，所以只有右半边。导数照样是指数拿下来、减 1：$1.5\\sqrt x$。',
    '就是 $\\sqrt x$。导数 $\\dfrac1{2\\sqrt x}$，x 越靠近 0 越陡，<b>在 0 处有函数值，却没有导数</b>。',
    '$\\frac1x$ 的导数是 $-\\frac1{x^2}$。减 1 要往下减：−1 − 1 = −2，<b>不是 0</b>。图上只画了右边一支；左边的也在下降，却不能说「整个定义域上递减」，中间隔着 0。',
    '$\\frac1{x^2}$ 的导数是 $-\\frac2{x^3}$。y 轴左边 x³ 是负的，导数成了正的：左支往上走，图上没有画；右支往下走，靠近 0 时直往上冲，往右越来越贴近 x 轴。',
  ],
});

export const derivatives = { x8speed, x8cont, x8tab, x8tri, x8pow };
