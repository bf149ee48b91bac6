import { C } from '../kit/colours';
import { oneOf, stepper, yes } from '../kit/model';
import { crossAxes, curve, graph, legend, range, scale, title } from '../kit/plot';
import { dot, line, path, rect, text } from '../kit/svg';

/** Continuous functions: where they are defined, their zeros and their inverses. */

const ELEMENTARY = [
  { name: 'sin x', f: Math.sin, domain: 'R', where: '整个实数轴上' },
  { name: 'e^x', f: Math.exp, domain: 'R', where: '整个实数轴上' },
  { name: 'ln x', f: Math.log, domain: '(0, +∞)', where: ' (0, +∞) 上' },
] as const;

const m3elem = stepper({
  lab: '函数',
  vals: range(0, ELEMENTARY.length - 1),
  fmt: oneOf(...ELEMENTARY.map(({ name }) => name)),
  fig: (stop) => {
    const { name, f, domain } = ELEMENTARY[stop]!;
    const [x, y] = [scale(0, 1, 158, 192), scale(0, 1, 122, 88)];
    const half = domain !== 'R';
    return [
      half && [
        rect(40, 34, 118, 142, '#F8EDEA'),
        text(99, 70, 'x ≤ 0', C.red, 'middle'),
        text(99, 88, '没有图', C.red, 'middle'),
      ],
      crossAxes(158, 122, [40, 304], [34, 176]),
      [-3, -2, -1, 1, 2, 3, 4].map((t) => line(x(t), 122, x(t), 126, C.tick)),
      text(x(1), 139, 1, C.axis, 'middle'),
      stop ? text(152, 137, 0, C.axis, 'end') : text(164, 137, 0, C.axis),
      path(graph(f, half ? 0.01 : -3.4, 4.2, x, y), C.blue, 2.2),
      title(`y = ${name}`),
    ];
  },
  caption: (stop) => (stop === 2 ? 'x ≤ 0 不在定义区间里' : '定义区间里处处连续，没有断点'),
  cells: (stop) => [
    ['函数', `y = ${ELEMENTARY[stop]!.name}`, 13],
    ['定义区间', ELEMENTARY[stop]!.domain, 13],
    yes('结论', '连续'),
  ],
  note: (stop) =>
    `${ELEMENTARY[stop]!.name} 在${ELEMENTARY[stop]!.where}连续。图象在 x 轴上占着哪一段，哪一段就是定义区间；` +
    '<b>初等函数在定义区间里都连续</b>，所以求极限可以直接代入：x 趋于 2 时，ln x 趋于 ln 2。',
});

const crossing = (t: number) => 2 * t - 0.7 + 0.35 * Math.sin(6 * t);
const halfWithZero = (c: number) => (crossing(c) < 0 ? ([c, 1] as const) : ([0, c] as const));

/** A continuous function that changes its sign has a zero; its sign at c tells on which side. */
const m3zero = stepper({
  lab: 'c',
  vals: [0.5, 0.25, 0.75, 0.375, 0.625],
  fmt: (c) => c.toFixed(3),
  fig: (c) => {
    const [x, y] = [scale(0, 1, 52, 296), scale(0, 1, 106, 58)];
    const [from, to] = halfWithZero(c);
    return [
      rect(x(from), 38, x(to) - x(from), 124, C.blueWash, { opacity: 0.7 }),
      line(40, y(0), 308, y(0), C.axis, 1.2),
      text(310, y(0) + 14, 'y = 0', C.axis, 'end'),
      path(curve(crossing, 0, 1, 40, x, y), C.blue, 2.2),
      line(x(c), 38, x(c), 162, C.gold, 1, '3 3'),
      dot(x(0), y(crossing(0)), C.red),
      dot(x(1), y(crossing(1)), C.red),
      dot(x(c), y(crossing(c)), C.gold, 4),
      text(x(0) + 8, y(crossing(0)) + 12, 'f(a) < 0', C.red),
      text(x(1) + 4, y(crossing(1)) - 10, 'f(b) > 0', C.red, 'end'),
      [[0, 'a = 0'], [c, 'c'], [1, 'b = 1']].map(([t, name]) => text(x(Number(t)), 178, name!, t === c ? C.gold : C.axis, 'middle')), // biome-ignore format: a table
    ];
  },
  size: [340, 186],
  caption: '取中点 c 看符号：哪边变号，根就落在哪半边',
  cells: (c) => [
    ['c', c.toFixed(3)],
    ['f(c)', crossing(c).toFixed(4)],
    ['根在哪半边', halfWithZero(c)[0] === 0 ? '[a, c]' : '[c, b]', 13],
  ],
  note:
    '两头的函数值一负一正，曲线又没有断，中间就一定有根；<b>有几个，它不管</b>。' +
    '每次都取中点，留下变号的那一半，根所在的区间就短一半：原来长 1，n 次以后只剩 $2^{-n}$。',
});

/** A strictly monotone function and its inverse: one unit is as wide as high, so the mirror is true. */
const m3invex = stepper({
  lab: 'x',
  vals: [0.4, 0.8, 1.2, 1.5, 1.55],
  i0: 1,
  fmt: (x) => x.toFixed(1),
  fig: (t) => {
    const [x, y] = [scale(0, 1, 44, 98), scale(0, 1, 168, 114)];
    const samples = range(0, 40).map((j) => 0.0395 * j);
    return [
      line(38, 168, 186, 168, C.axis, 1.2),
      line(44, 174, 44, 26, C.axis, 1.2),
      line(x(0), y(0), x(2.5), y(2.5), C.axis, 1.2, '5 4'),
      path(
        samples.map((v) => [x(v), y(v * v)]),
        C.blue,
        2.2,
      ),
      path(
        samples.map((v) => [x(v * v), y(v)]),
        C.gold,
        2.2,
      ),
      line(x(t), y(t * t), x(t * t), y(t), C.slate, 1, '3 3'),
      dot(x(t), y(t * t), C.blueInk),
      dot(x(t * t), y(t), C.gold),
      legend(206, 48, [
        [C.blue, 'y = x²（x ≥ 0）'],
        [C.gold, '反函数 y = √x'],
        [C.axis, '虚线 y = x'],
      ]),
      dot(211, 116, C.blueInk),
      text(219, 120, '(x, x²)', C.blueInk),
      dot(211, 132, C.gold),
      text(219, 136, '(x², x)', C.gold),
    ];
  },
  caption: '两个点隔着 y = x 互为镜像：横坐标和纵坐标换了位置',
  cells: (t) => [
    ['x', t.toFixed(2)],
    ['f(x) = x²', (t * t).toFixed(4), 15],
    ['反函数读回', Math.sqrt(t * t).toFixed(4), 15, C.green],
  ],
  note:
    '$x\\ge0$ 时 $x^2$ 一路上升，每个 y 只有一个来处，所以倒得回去。<b>严格单调的函数都有反函数</b>，反函数的增减和它一样。' +
    '倒过来说不行：$\\frac1x$ 有反函数，可是它在整个定义域上并不单调。',
});

export const continuity = { m3elem, m3zero, m3invex };
