import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { axes, curve, graph, head, range, type Scale, scale, slant } from '../kit/plot';
import { dot, line, path, rect, text } from '../kit/svg';

/** Lectures of chapters 5, 6 and 8 whose idea is one number that settles while something moves. */

/** Secants to the top of x²(3 − x) at x = 2, from both sides. */
const peakcut = stepper({
  lab: 'h',
  vals: [1, 0.5, 0.2, 0.1, 0.01],
  fig: (h) => {
    const f = (t: number) => t ** 2 * (3 - t);
    const [x, y] = [scale(0.5, 3.2, 50, 304), scale(0, 5.2, 156, 34)];
    const side = (t: number, colour: string) => [
      line(x(t), y(f(t)), x(2), y(4), colour, 2),
      dot(x(t), y(f(t)), colour, 4),
    ];
    return [
      line(46, 156, 306, 156, C.axis, 1.2),
      path(graph(f, 0.5, 3, x, y, 34, 156), C.blue, 2.2),
      line(x(2), y(4), x(2), 156, C.axis, 1, '4 3'),
      side(2 - h, C.green),
      side(2 + h, C.red),
      dot(x(2), y(4), C.gold, 4.6),
      text(x(2), 172, 'x0 = 2', C.axis, 'middle'),
      head('从两边的点，各连一条线到峰顶'),
    ];
  },
  cells: (h) => [
    ['两边离峰顶', h],
    ['左边连线的斜率', (3 * h - h ** 2).toFixed(4), 15],
    ['右边连线的斜率', (-3 * h - h ** 2).toFixed(4), 15],
  ],
  note:
    '走到峰顶是上坡，离开峰顶是下坡，所以两个斜率一个不是负的，一个不是正的。这里可导，它们得奔向同一个数。' +
    '<b>峰顶要是个尖角</b>，两边各奔各的，就没有这回事。',
});

const hump = (t: number) => 2 * t + t ** 2 - t ** 3;
/** Where its slope 2 + 2x − 3x² is 0. */
const TOP = (1 + Math.sqrt(7)) / 3;

/** A level line that comes down on a curve with both ends at 0. */
const levelline = stepper({
  lab: '高度',
  vals: [2.8, 2.4, hump(TOP), 1.6, 0.8, 0],
  fmt: (height) => height.toFixed(2),
  fig: (height) => {
    const [x, y] = [scale(0, 2, 60, 296), scale(0, 3, 156, 36)];
    const met = crossings(height);
    return [
      line(46, 156, 310, 156, C.axis, 1.2),
      path(curve(hump, 0, 2, 60, x, y), C.blue, 2.4),
      line(50, y(height), 306, y(height), C.green, 1.8),
      met.map((t) => [
        height !== 0 && line(...slant(x, y, t, height, 2 + 2 * t - 3 * t ** 2, 24), C.orange, 2),
        dot(x(t), y(height), C.orange, 4),
      ]),
      text(x(0), 172, 'a', C.axis, 'middle'),
      text(x(2), 172, 'b', C.axis, 'middle'),
      head('绿线一直是水平的，慢慢往下放'),
    ];
  },
  cells: (height) => {
    const met = crossings(height);
    return [
      ['碰到几处', met.length],
      ['碰到处的斜率', met.map((t) => (2 + 2 * t - 3 * t ** 2 + 1e-9).toFixed(2)).join('，') || '—', 14],
    ];
  },
  note:
    '两头一样高，曲线上去了，就得下来。水平线从高处往下放，<b>刚碰上的那一处</b>，曲线没有穿过它，只是挨着它。' +
    '再往下，线就把曲线切成了两处，一处上坡，一处下坡。',
});

/** Where the hump has this height, from left to right. */
function crossings(height: number): number[] {
  if (height > hump(TOP)) return [];
  if (height === hump(TOP)) return [TOP];
  const solve = (low: number, high: number) => {
    let [inside, outside] = [high, low];
    for (let step = 0; step < 50; step++) {
      const middle = (inside + outside) / 2;
      if (hump(middle) > height) inside = middle;
      else outside = middle;
    }
    return (inside + outside) / 2;
  };
  return [solve(0, TOP), solve(2, TOP)];
}

/** A chord as wide as ever that runs along x³/3: below the curve, across it, above it. */
const chordrun = stepper({
  lab: '弦的中点',
  vals: [-1.2, -0.6, 0, 0.6, 1.2],
  fmt: (c) => c.toFixed(1),
  fig: (c) => {
    const [x, y] = [scale(-2, 2, 50, 304), scale(-2.6, 2.6, 158, 32)];
    const f = (t: number) => t ** 3 / 3;
    const [a, b] = [c - 0.8, c + 0.8];
    return [
      line(46, y(0), 308, y(0), C.axis, 1),
      path(curve(f, -1.97, 1.97, 60, x, y), C.blue, 2.4),
      line(x(a), y(f(a)), x(b), y(f(b)), C.ochre, 2.2),
      [a, b].map((t) => dot(x(t), y(f(t)), C.ochre, 4)),
      line(x(c), y((f(a) + f(b)) / 2), x(c), y(f(c)), C.red, 2),
      text(64, 40, 'y = x³/3', C.blueInk),
    ];
  },
  cells: (c) => {
    const onChord = ((c - 0.8) ** 3 + (c + 0.8) ** 3) / 6;
    return [
      ['弦的中点高', onChord.toFixed(3)],
      ['曲线在那里高', (c ** 3 / 3).toFixed(3)],
      c > 0 ? ['弦在', '曲线上方', 14] : c < 0 ? ['弦在', '曲线下方', 14] : ['弦', '穿过曲线', 14],
    ];
  },
  note: '弦的两头钉在曲线上，从左往右推。红线是弦和曲线在正中间差多少。说「这一段下凸」，是说<b>这一段里随便取两点</b>都这样，不是只试一条弦。',
});

/** e^(2x) − 1 and sin 3x both vanish at 0. */
const ratio0 = stepper({
  lab: 'x',
  vals: [0.4, 0.2, 0.1, 0.05, 0.01, 0.001],
  fig: (at) => {
    const [x, y] = [scale(0, 0.45, 60, 296), scale(0, 1.5, 156, 36)];
    const [f, g]: Scale[] = [(t) => Math.exp(2 * t) - 1, (t) => Math.sin(3 * t)];
    return [
      axes(60, 308, 156, 30),
      line(x(0), y(0), x(0.45), y(0.9), C.red, 1, '5 4'),
      line(x(0), y(0), x(0.45), y(1.35), C.blue, 1, '5 4'),
      path(curve(f!, 0, 0.45, 40, x, y), C.red, 2.2),
      path(curve(g!, 0, 0.45, 40, x, y), C.blue, 2.2),
      line(x(at), 156, x(at), y(Math.max(f!(at), g!(at))), C.axis, 1, '4 3'),
      dot(x(at), y(f!(at)), C.red, 4),
      dot(x(at), y(g!(at)), C.blueInk, 4),
      text(70, 34, '红 f = e^(2x) - 1', C.red),
      text(70, 50, '蓝 g = sin 3x', C.blue),
      text(60, 172, 0, C.axis, 'middle'),
    ];
  },
  caption: '虚线是它们在 0 处的切线',
  cells: (at) => [
    ['x', at],
    ['f/g', ((Math.exp(2 * at) - 1) / Math.sin(3 * at)).toFixed(4)],
    ["f'/g'", ((2 * Math.exp(2 * at)) / (3 * Math.cos(3 * at))).toFixed(4)],
  ],
  note:
    '两条曲线都从 0 出发。离 0 很近时，它们几乎就是自己的切线，高度之比也就成了斜率之比。' +
    '<b>离 0 远的时候，两格差得很大</b>：法则说的是极限相等，不是处处相等。',
});

/** What e^x and its polynomials of degree 1 and 2 differ by, measured in h². */
const errshare = stepper({
  lab: 'h',
  vals: [1, 0.5, 0.2, 0.1, 0.05, 0.01],
  fig: (h) => {
    const [first, second] = shares(h);
    const column = (left: number, share: number, colour: string, label: string) => [
      rect(left, 46, 60, 108, C.blueWash, { round: 3 }),
      rect(left, 154 - 108 * share, 60, Math.max(108 * share, 0.8), colour, { round: 2, opacity: 0.85 }),
      text(left + 30, 170, label, C.slate, 'middle'),
    ];
    return [
      column(84, first, C.ochre, '只用 1 + x'),
      column(206, second, C.red, '用到 x²/2'),
      line(60, 154, 290, 154, C.axis, 1.2),
      head('整根柱子是 h²，有颜色的是误差'),
    ];
  },
  cells: (h) => {
    const [first, second] = shares(h);
    return [
      ['h²', Number((h * h).toFixed(4))],
      ['1 + x 的误差 ÷ h²', first.toFixed(4), 15],
      ['用到 x²/2 的误差 ÷ h²', second.toFixed(4), 15],
    ];
  },
  note: '在 $x=h$ 处拿 $e^x$ 和两个多项式比。$h$ 变小，两种误差都趋于 0，这不稀奇；要看的是<b>误差除以 $h^2$</b>。一根柱子里的颜色会一直剩着，另一根会漏光。',
});
const shares = (h: number) => {
  const first = (Math.expm1(h) - h) / h ** 2;
  return [first, first - 0.5] as const;
};

/** x^n at 0, where its slope is 0. */
const powsign = stepper({
  lab: 'n',
  vals: range(2, 5),
  fig: (n) => {
    const [x, y] = [scale(-1.3, 1.3, 54, 300), scale(-1.5, 1.5, 166, 36)];
    const slope = (t: number) => n * t ** (n - 1);
    return [
      line(46, y(0), 308, y(0), C.axis, 1.2),
      line(x(0), 36, x(0), 166, C.axis, 1),
      path(
        graph((t) => t ** n, -1.3, 1.3, x, y, 32, 170),
        C.blue,
        2.4,
      ),
      [-0.7, 0.7].map((t) => [
        line(...slant(x, y, t, t ** n, slope(t), 26), slope(t) > 0 ? C.green : C.red, 2.4),
        dot(x(t), y(t ** n), slope(t) > 0 ? C.green : C.red, 4),
      ]),
      dot(x(0), y(0), C.gold, 4.6),
      text(x(0) + 8, 46, `y = x^${n}`, C.blueInk),
    ];
  },
  caption: '绿的是上坡，红的是下坡',
  cells: (n) => [
    ['0 左边的导数', n % 2 ? '正' : '负'],
    ['0 处的二阶导数', n === 2 ? 2 : 0],
    n % 2 ? no('0 是极值点吗', '不是') : yes('0 是极值点吗', '极小'),
  ],
  note:
    '四条曲线在 0 处的导数都是 0，右边都是上坡，区别只在左边。' +
    '<b>二阶导数等于 0 时，什么都说不准</b>：有的是极值，有的不是，只好回头看一阶导数变不变号。',
});

/** The curves x² + C, one of which runs through (1, 3). */
const lifted = stepper({
  lab: 'C',
  vals: range(-2, 3),
  fig: (c) => {
    const [x, y] = [scale(-2, 2, 54, 300), scale(-2.4, 5.6, 168, 34)];
    return [
      line(46, y(0), 308, y(0), C.axis, 1.2),
      range(-2, 3).map((k) =>
        path(
          graph((t) => t * t + k, -2, 2, x, y, 34, 168),
          C.hidden,
          1,
        ),
      ),
      path(
        graph((t) => t * t + c, -2, 2, x, y, 34, 168),
        C.blue,
        2.6,
      ),
      line(...slant(x, y, 1, 1 + c, 2, 24), C.orange, 2.4),
      dot(x(1), y(1 + c), C.orange, 4),
      dot(x(1), y(3), 'none', 7, { stroke: C.red, width: 2 }),
      text(x(0), 54, '红圈：(1, 3)', C.red, 'middle'),
    ];
  },
  caption: '每条曲线求导，得到的都是 2x',
  cells: (c) => [
    ['x = 1 处的高度', 1 + c],
    ['x = 1 处的斜率', 2],
    c === 2 ? yes('过红圈吗', '过') : no('过红圈吗', '不过'),
  ],
  note: "只知道 $F'(x)=2x$，定得出曲线有多陡，定不出它有多高。<b>再给一个点，$C$ 就定了</b>，剩下恰好一条。",
});

/** Areas from 1 to A under three curves, each above the one before. */
const threetails = stepper({
  lab: 'A',
  vals: [2, 4, 16, 64, 256, 1024],
  fig: (end) => {
    const y = scale(0, 7, 156, 40);
    const column = (left: number, area: number, colour: string, label: string) => [
      rect(left, y(area), 52, 156 - y(area), colour, { opacity: 0.8, round: 2 }),
      text(left + 26, 172, label, C.slate, 'middle'),
    ];
    const [low, middle, high] = tails(end);
    return [
      line(40, 156, 310, 156, C.axis, 1.2),
      column(60, low, C.red, '1/(x²+x)'),
      column(149, middle, C.blue, '1/x²'),
      column(238, high, C.ochre, '1/x'),
      head(`从 1 积到 ${end}，三块面积各有多大`),
    ];
  },
  cells: (end) => {
    const [low, middle, high] = tails(end);
    return [
      ['1/(x²+x)', low.toFixed(4), 15],
      ['1/x²', middle.toFixed(4), 15],
      ['1/x', high.toFixed(4), 15],
    ];
  },
  note:
    '三个函数一个压着一个，面积也就一个比一个大。蓝柱停得住，红柱一直矮过它，又只涨不落，也就停得住。' +
    '<b>红柱同时也矮过黄柱</b>，可黄柱停不住，这一条帮不上忙。',
});
const tails = (end: number) => [Math.log((2 * end) / (end + 1)), 1 - 1 / end, Math.log(end)] as const;

export const atAPoint = { peakcut, levelline, chordrun, ratio0, errshare, powsign, lifted, threetails };
