import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { crossAxes, curve, graph, legend, range, type Scale, scale, title } from '../kit/plot';
import { type Art, beside, dot, line, type Point, path, rect, text } from '../kit/svg';

/** A curve y = bˣ: a unit to the right is three units up, for it soon climbs out of any frame. */
function exponential(base: number): Art {
  const [x, y] = [scale(0, 1, 96, 154), scale(0, 1, 140, 121)];
  return [
    crossAxes(96, 140, [40, 300], [34, 176]),
    path(
      graph((t) => base ** t, -0.95, 3.4, x, y),
      C.blue,
      2,
    ),
    dot(x(0), y(1), C.red),
    beside(x(0), y(1), 1, 'above-left', C.red),
  ];
}

/** A curve y = log x with the exponential curve of the same base, both axes in the same unit: a true mirror. */
function logarithm(base: number): Art {
  const [x, y] = [scale(0, 1, 96, 132), scale(0, 1, 104, 68)];
  const log: Scale = (t) => Math.log(t) / Math.log(base);
  return [
    crossAxes(96, 104, [40, 300], [34, 176]),
    line(x(-1.5), y(-1.5), x(1.9), y(1.9), C.gold, 1.2, '5 4'),
    text(x(1.9) + 5, y(1.9) + 8, 'y = x', C.gold),
    path(
      graph((t) => base ** t, -1.5, 5.4, x, y),
      C.axis,
      1.6,
      '4 3',
    ),
    path(graph(log, 0.02, 5.4, x, y), C.blue, 2),
    text(x(4.3), y(base ** 4) - 8, `y = ${base}^x`, C.axis, 'middle'),
    dot(x(0), y(1), C.axis),
    beside(x(0), y(1), 1, 'below-left', C.axis),
    dot(x(1), y(0), C.red),
    beside(x(1), y(0), 1, 'below-left', C.red),
  ];
}

const isLog = (base: number) => base < 1;

const a6exp = stepper({
  lab: '底数',
  vals: [1.2, 3.4, 0.4, 0.7],
  fig: (base) => [
    isLog(base) ? logarithm(base) : exponential(base),
    text(40, 24, isLog(base) ? `y = log x，底数 ${base}` : `y = ${base}^x`, C.blueInk),
  ],
  caption: (base) =>
    isLog(base)
      ? '对数曲线是它那条指数曲线沿 y=x 折过来的镜像，定义域只有 x>0'
      : '底数大于 1：从左向右一路上扬，过 (0,1)',
  cells: (base) => [
    ['曲线', isLog(base) ? '对数' : '指数'],
    ['单调', base > 1 ? '增' : '减'],
  ],
  note:
    '指数曲线 $y=a^x$ 有两种：$a>1$ 一路升，$0<a<1$ 一路降，都过 (0, 1)。沿直线 $y=x$ 对折，就成了对数曲线 $y=\\log_ax$，只剩 $x>0$ 的一边。' +
    '<b>底数相同的两个幂比大小，先看底数</b>：大于 1，指数大的大；小于 1，指数大的反而小。',
});

/** Power functions; a root only has a right half. */
const a6pow = stepper({
  lab: '指数 a',
  vals: [-1, 0.5, 1, 2, 3],
  i0: 3,
  fmt: (a) => (a === 0.5 ? '½' : String(a)),
  fig: (a, stop) => {
    const [x, y] = [scale(0, 1, 150, 206), scale(0, 1, 110, 84)];
    return [
      title(`y = x^${a === 0.5 ? '½' : a}`),
      crossAxes(150, 110, [36, 304], [34, 176]),
      path(
        graph((t) => t ** a, -2, 2.7, x, y),
        C.blue,
        2,
      ),
      dot(x(1), y(1), C.red),
      text(x(1) + 8, y(1) + (a < 0 ? -6 : 16), '(1,1)', C.red),
      text(
        24,
        192,
        [
          '双曲线两支，x 不能为 0',
          '只取 x≥0，增长越来越慢',
          '一条直线过原点',
          '抛物线，开口向上',
          '立方曲线，增减更快',
        ][stop]!,
      ),
    ];
  },
  size: [340, 200],
  caption: '幂函数只看两件事：指数 a 的正负决定增减，a 是否为整数决定定义域',
  cells: (a) => [
    ['定义域', a < 0 ? 'x≠0' : a === 0.5 ? 'x≥0' : '全体实数', 13],
    ['单调性（x>0）', a > 0 ? '增' : '减'],
  ],
  note:
    '1 的多少次方都是 1，所以这五条线都过 (1,1)。在 y 轴右边，指数是正数就上升，是负数就下降。左边要另看：$x^2$ 左右对称，左边是下降的；$x^3$ 一路上升；$\\sqrt x$ 是开平方，左边没有图；$x^{\\frac13}$ 是开立方，指数也不是整数，左边却有。' +
    '$x^{-1}$ 在 x = 0 断开，<b>两支各自下降，连起来说「一直下降」就错了</b>：−1 比 1 小，函数值 −1 也比 1 小。',
});

interface Pair {
  f: Scale;
  from: number;
  to: number;
  /** Where the axes cross, and how long 1 is: the same on both, or the mirror would be bent. */
  origin: Point;
  unit: number;
  names: readonly [string, string];
}
const PAIRS: readonly Pair[] = [
  { f: (t) => 2 ** t, from: -1.05, to: 1.65, origin: [120, 140], unit: 34, names: ['2^x', 'log₂x'] },
  { f: Math.sin, from: -Math.PI / 2, to: Math.PI / 2, origin: [170, 104], unit: 45, names: ['sin x', 'arcsin x'] },
  { f: Math.tan, from: -1.1, to: 1.1, origin: [170, 104], unit: 36, names: ['tan x', 'arctan x'] },
]; // biome-ignore format: a table

/** A function and its inverse, mirrored in y = x. */
const a6inv = stepper({
  lab: '类型',
  vals: range(0, 2),
  fmt: oneOf('指数/对数', 'arcsin', 'atan'),
  fig: (stop) => {
    const { f, from, to, origin, unit, names } = PAIRS[stop]!;
    const [x, y] = [scale(0, 1, origin[0], origin[0] + unit), scale(0, 1, origin[1], origin[1] - unit)];
    const samples = range(0, 60).map((k) => from + ((to - from) * k) / 60);
    const [low, high] = [(origin[1] - 176) / unit, (origin[1] - 34) / unit];
    return [
      crossAxes(...origin, [40, 304], [34, 176]),
      line(x(low), y(low), x(high), y(high), C.ochre, 1.2, '5 4'),
      text(x(high) + 6, y(high) + 8, 'y = x', C.ochre),
      path(
        samples.map((t) => [x(t), y(f(t))]),
        C.blue,
        2,
      ),
      path(
        samples.map((t) => [x(f(t)), y(t)]),
        C.red,
        2,
      ),
      legend(20, 24, [
        [C.blue, `原函数 ${names[0]}`],
        [C.red, `反函数 ${names[1]}`],
      ]),
    ];
  },
  caption: '反函数不是另起一条曲线：把原函数的图象沿 y = x 翻过来，得到的就是它',
  cells: () => [
    ['对称轴', 'y = x'],
    ['定义域↔值域', '互换', 15],
  ],
  note:
    '求反函数：把 x 和 y 对调，再解出 y。图上就是沿 y=x 翻过来，点 (a, b) 落到 (b, a)，所以定义域和值域也换了座位。' +
    '正弦一高一低来回走，同一个值出现许多次，翻过来就不是函数了；<b>先剪下只升不降的一段</b>，从 $-\\frac\\pi2$ 到 $\\frac\\pi2$，才有 arcsin。正切同样先剪一段。',
});

/** A curve with one of its points and the partner that symmetry gives it. */
const a6par = stepper({
  lab: '对称',
  vals: [0, 1],
  fmt: oneOf('偶', '奇'),
  fig: (odd) => {
    const [x, y] = [scale(0, 1, 170, 222), scale(0, 1, 100, 66)];
    const f: Scale = odd ? (t) => 0.32 * t ** 3 : (t) => t ** 2 / 2 - 1;
    const t = odd ? 1.5 : 1.8;
    return [
      title(odd ? '奇函数：关于原点中心对称，f(−x)=−f(x)' : '偶函数：关于 y 轴左右对称，f(−x)=f(x)'),
      crossAxes(170, 100, [40, 300], [34, 170]),
      line(x(-t), y(f(-t)), x(t), y(f(t)), C.ochre, 1.4, '4 3'),
      path(curve(f, -t - 0.3, t + 0.3, 90, x, y), C.blue, 2),
      odd === 1 && [dot(170, 100, C.ochre), beside(170, 100, 'O', 'below-right', C.ochre)],
      dot(x(t), y(f(t)), C.red),
      dot(x(-t), y(f(-t)), C.red),
      beside(x(t), y(f(t)), 'f(x)', 'below-right', C.red),
      beside(x(-t), y(f(-t)), 'f(−x)', odd ? 'above-left' : 'below-left', C.red),
    ];
  },
  caption: '奇偶性只看对称：偶函数折一半就重合，奇函数转 180° 就重合',
  cells: (odd) => [
    ['对称中心/轴', odd ? '原点' : 'y 轴'],
    ['代数判据', odd ? 'f(−x)=−f(x)' : 'f(−x)=f(x)', 13],
  ],
  note:
    '把 x 换成 −x，算出来和原来一样，是偶函数；只差一个负号，是奇函数；两样都不是的，像 $x^2+x$，就没有奇偶性。' +
    '<b>先看定义域</b>：$x^2$ 只取 $-1\\le x\\le2$，2 在里面，−2 不在，没有东西和它比，就不是偶函数。',
});

const x9bexp = stepper({
  lab: '底数',
  vals: [2, 0.5],
  fmt: (a) => `a = ${a}`,
  fig: (a) => {
    const [x, y] = [scale(0, 1, 170, 216), scale(0, 1, 148, 121)];
    return [
      title(`y = ${a}^x`),
      crossAxes(170, 148, [40, 300], [30, 166]),
      line(40, 148, 300, 148, C.ochre, 1.2, '5 3'),
      path(
        graph((t) => a ** t, -2.6, 2.6, x, y, 32),
        C.blue,
        2,
      ),
      [1, 2].map((t) => {
        const at = a > 1 ? t : -t;
        return [
          dot(x(at), y(a ** at), C.blue, 3),
          text(x(at) + (a > 1 ? 8 : -8), y(a ** at) + 6, a ** at, C.blue, a > 1 ? 'start' : 'end'),
        ];
      }),
      dot(x(0), y(1), C.red, 4),
      beside(x(0), y(1), '(0,1)', a > 1 ? 'above-left' : 'above-right', C.red),
      text(a > 1 ? 44 : 296, 166, '越来越贴近 x 轴', C.ochre, a > 1 ? 'start' : 'end'),
    ];
  },
  caption: '指数函数的“两条命”，全看底数比 1 大还是小',
  cells: (a) => [
    ['单调性', a > 1 ? '递增' : '递减'],
    ['值域', '(0, +∞)'],
  ],
  note: (a) =>
    a > 1
      ? '往右一格，高度乘 2；往左一格，除以 2，再小也不到 0。所以 $2^x=-1$ 没有解，$2^x=0$ 也没有。'
      : '往右一格，高度减半。$0.5^x=2^{-x}$，和 $2^x$ 左右对称。解 $0.5^x>0.5^3$，去掉底数时<b>不等号要反过来</b>：$x<3$。',
});

const x9blog = stepper({
  lab: '看点',
  vals: [0, 1],
  fmt: oneOf('与指数互为镜像', '定义域限制'),
  fig: (domain) => {
    const [x, y] = [scale(0, 1, 120, 154), scale(0, 1, 112, 78)];
    const log = path(graph(Math.log, 0.02, 5.4, x, y), C.blue, 2);
    if (domain)
      return [
        rect(40, 34, 80, 142, '#F8EDEA'),
        crossAxes(120, 112, [40, 310], [34, 176]),
        log,
        dot(x(1), y(0), C.red),
        beside(x(1), y(0), '(1, 0)', 'below-right', C.red),
        text(80, 70, 'x ≤ 0', C.red, 'middle'),
        text(80, 88, '没有图', C.red, 'middle'),
        title('定义域只剩 x > 0'),
        text(146, 168, 'x → 0⁺ 时一路往下，贴着 y 轴'),
      ];
    return [
      title('两条曲线关于 y = x 对称'),
      crossAxes(120, 112, [40, 310], [34, 176]),
      line(x(-1.8), y(-1.8), x(2.2), y(2.2), C.ochre, 1.2, '5 4'),
      text(x(2.2) + 6, y(2.2) + 8, 'y = x', C.ochre),
      path(graph(Math.exp, -2.3, 1, x, y), C.red, 1.8),
      log,
      dot(x(0), y(1), C.red),
      dot(x(1), y(0), C.blue),
      text(60, 92, 'y = eˣ', C.red),
      text(x(4.3), y(Math.log(4.3)) + 20, 'y = ln x', C.blue),
    ];
  },
  caption: '对数是指数沿 y = x 折过来，所以定义域天然只有正数',
  cells: () => [
    ['定义域', 'x &gt; 0'],
    ['过点', '(1, 0)'],
  ],
  note: (domain) =>
    domain
      ? '$e^y$ 总是正的，所以没有哪个 y 能让它等于 0 或 −1，ln 0 和 ln(−1) 就不存在。解 $\\ln(x-1)+\\ln(x+1)=\\ln3$，去掉对数得 x = ±2，<b>先写下 $x>1$</b>，−2 就混不进来。'
      : '(0, 1) 折过去是 (1, 0)：$e^0=1$，所以 $\\ln1=0$。指数问「乘几次得多少」，对数倒过来问「得这么多，要乘几次」。',
});

export const functions = { a6exp, a6pow, a6inv, a6par, x9bexp, x9blog };
