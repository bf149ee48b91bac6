import { C } from '../kit/colours';
import { no, oneOf, stepper, yes } from '../kit/model';
import { crossAxes, curve, graph, range, scale, title } from '../kit/plot';
import { dot, line, path, rect, text } from '../kit/svg';
import { jump } from './function-limits';
import { squareMirror } from './square-mirror';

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

/** A strictly monotone function and its inverse. */
const m3invex = stepper({
  lab: 'x',
  vals: [0.4, 0.8, 1.2, 1.5, 1.55],
  i0: 1,
  fig: (t) => squareMirror(t),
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

/** 1 − (2x − 1)² on the open interval (0, 1). */
const m3contopen = stepper({
  lab: 'x0',
  vals: [0.1, 0.3, 0.5, 0.7, 0.9],
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const [x, y] = [scale(-0.1, 1.1, 44, 300), scale(0, 1, 154, 50)];
    const f = (v: number) => 1 - (2 * v - 1) ** 2;
    return [
      line(44, 154, 306, 154, C.axis, 1.2),
      path(curve(f, 0, 1, 40, x, y), C.blue, 2.2),
      line(x(t), y(f(t)), x(t), 154, C.gold, 1, '3 3'),
      dot(x(t), y(f(t)), C.gold, 4),
      text(
        x(t) + 9 * Math.sign(t - 0.5),
        y(f(t)) - 8,
        'x0',
        C.gold,
        t < 0.5 ? 'end' : t > 0.5 ? 'start' : 'middle',
      ),
      [0, 1].map((end) => [
        dot(x(end), 154, '#fff', 3.6, { stroke: C.red, width: 1.6 }),
        text(x(end), 172, end, C.red, 'middle'),
      ]),
    ];
  },
  caption: '开区间 (0,1)：两端是空心圈，端点不参与讨论',
  cells: (t) => [
    ['x0', t.toFixed(2)],
    ['f(x0)', (1 - (2 * t - 1) ** 2).toFixed(4)],
    ['端点算不算', '不算（开区间）', 12.5, C.ochre],
  ],
  note:
    '在 (a, b) 上连续，就是里面每一点都连续。拖到哪个 x0，左右都还有地方，两边都能查。两头的空心圈不属于这个区间，那里有没有值、有没有极限，都不问。' +
    '所以 $\\frac1x$ 在 (0, 1) 上连续，尽管它在 0 旁边冲上天。',
});

/** The value at 1 moves, the two limits stay. */
const m3lr = stepper({
  lab: 'f(1)',
  vals: [1, 2, 3],
  i0: 1,
  fig: (v) => {
    const g = jump();
    g.dots(
      [
        [1, 1],
        [1, 3],
      ],
      'blue',
      { open: true },
    );
    g.dot([1, v], 'gold', { r: 4.4, name: `f(1) = ${v}`, toward: v === 3 ? 180 : 0 });
    return g;
  },
  caption: '把函数值那个点上下拖：看它能不能落到左边或右边那条线上',
  cells: (v) => [
    ['左极限', 1],
    ['右极限', 3],
    v === 2 ? no('连续情况', '左右都不连续', 12) : yes('连续情况', v === 1 ? '只左连续' : '只右连续', 12),
  ],
  note:
    '左极限等于 $f(x_0)$，叫左连续；右极限等于 $f(x_0)$，叫右连续。两样都有，才是连续。' +
    '这里左右极限是 1 和 3，f(1) 只有一个，顾了左边就顾不了右边：<b>改一个点的值，补不好这个跳跃</b>。',
});

/** 1 − x² on the closed interval [−1, 1]. */
const m3contclose = stepper({
  lab: 'x',
  vals: [-1, -0.5, 0, 0.5, 1],
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const [x, y] = [scale(-1.2, 1.2, 44, 302), scale(0, 1, 150, 52)];
    const f = (v: number) => 1 - v * v;
    const side = (from: number, to: number) => path(curve(f, from, to, 10, x, y), C.green, 4);
    return [
      line(44, 150, 306, 150, C.axis, 1.2),
      path(curve(f, -1, 1, 40, x, y), C.blue, 2.2),
      t > -1 && side(t - 0.3, t),
      t < 1 && side(t, t + 0.3),
      line(x(t), y(f(t)), x(t), 150, C.gold, 1, '3 3'),
      [-1, 1].map((end) => dot(x(end), 150, C.blueInk)),
      dot(x(t), y(f(t)), C.gold, 4),
      text(x(-1), 167, 'a', C.blueInk, 'middle'),
      text(x(1), 167, 'b', C.blueInk, 'middle'),
    ];
  },
  caption: '闭区间 [a,b]：两端是实心点 —— 内部连续 + 端点单侧连续',
  cells: (t) => [
    ['x', t.toFixed(1)],
    ['f(x)', (1 - t * t).toFixed(3)],
    ['这一点的连续', t === 1 ? '左连续（只看左边）' : t === -1 ? '右连续（只看右边）' : '双侧连续', 11.5],
  ],
  note:
    '绿色的一段，是查这一点时要看的地方。里面的点两边都看；a 的左边、b 的右边不在区间里，<b>只看有的那一边</b>。' +
    '所以 $\\sqrt x$ 在 [0, 1] 上连续：0 的左边它没有值，也不要紧。',
});

/** x²/2 carries [0, 2] onto [0, 2]. */
const m3invcont = stepper({
  lab: 'x',
  vals: [0.2, 0.6, 1, 1.4, 1.8, 2],
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const x = scale(0, 2, 54, 286);
    const carried = (v: number) => x((v * v) / 2);
    return [
      range(0, 10).map((j) => line(x(j / 5), 132, carried(j / 5), 66, C.tick)),
      line(54, 132, 286, 132, C.blue, 3),
      line(54, 66, 286, 66, C.ochre, 3),
      line(x(t), 132, carried(t), 66, C.blueInk, 1.6),
      dot(x(t), 132, C.blueInk, 4),
      dot(carried(t), 66, C.ochre, 4),
      text(54, 154, '定义区间 [0, 2]', C.blueInk),
      text(54, 50, '值域区间 [0, 2]', C.ochre),
    ];
  },
  caption: 'y = x^2 / 2 把区间连续地、一对一地搬到值域上',
  cells: (t) => [
    ['x', t.toFixed(2)],
    ['y = x^2/2', ((t * t) / 2).toFixed(4)],
    ['反函数读回', Math.sqrt(t * t).toFixed(4), 17, C.green],
  ],
  note:
    '线从下往上读，是函数；从上往下读，是反函数。线和线不交叉，因为函数严格单调；上面那一段没有缺口，因为函数连续。' +
    '<b>两样合在一起，反函数也连续</b>：y 只挪一点点，x 不会突然跳开。',
});

const inner = (t: number) => (t * t) / 1.2;
const outer = (u: number) => Math.sin(0.9 * u) + 1;

/** From x to u = x²/1.2, and on to sin 0.9u + 1. */
const m3comp2 = stepper({
  lab: 'x',
  vals: [0.3, 0.6, 1, 1.4, 1.8, 2.2],
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const [x, u, y] = [scale(0, 2.4, 54, 286), scale(0, 4.8, 54, 286), scale(0, 2, 84, 34)];
    return [
      line(54, 84, 290, 84, C.axis),
      path(
        curve((v) => outer(inner(v)), 0, 2.4, 60, x, y),
        C.green,
        2.2,
      ),
      line(54, 118, 286, 118, C.ochre, 3),
      line(54, 152, 286, 152, C.blue, 3),
      line(x(t), 152, u(inner(t)), 118, C.axis, 1.2, '3 3'),
      line(x(t), 84, x(t), y(outer(inner(t))), C.green, 1, '3 3'),
      dot(x(t), 152, C.blueInk, 4),
      dot(u(inner(t)), 118, C.ochre, 4),
      dot(x(t), y(outer(inner(t))), C.green, 4),
      text(54, 171, 'x（内层输入）', C.blueInk),
      text(54, 107, 'u = g(x)（内层输出 = 外层输入）', C.ochre),
      text(54, 24, 'f(g(x))', C.green),
    ];
  },
  caption: '内层连续、外层连续 => 复合也连续（接力棒不掉）',
  cells: (t) => [
    ['x', t.toFixed(2)],
    ['u = g(x)', inner(t).toFixed(3)],
    ['f(u)', outer(inner(t)).toFixed(3)],
  ],
  note:
    '一棒接一棒：x 挪一点点，u 就只挪一点点；u 挪一点点，f(u) 也只挪一点点。上面的绿线就是接完以后的结果，一路没断。' +
    '查的时候看两处：<b>内层在 $x_0$ 连续，外层在 $g(x_0)$ 连续</b>，不是在 $x_0$。',
});

export const continuity = {
  m3elem,
  m3zero,
  m3invex,
  m3contopen,
  m3lr,
  m3contclose,
  m3invcont,
  m3comp2,
};
