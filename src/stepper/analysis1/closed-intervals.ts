import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { curve, graph, scale, ticksX } from '../kit/plot';
import { dot, line, path, text } from '../kit/svg';

/** The quick cards on what a continuous function can't help doing on a closed interval. */

const wave = (t: number) => 1.2 + 0.8 * Math.sin(2 * Math.PI * t);

const m3cbdd = stepper({
  lab: 'M',
  vals: [1, 1.4, 1.8, 2, 2.4, 3],
  i0: 3,
  fmt: (m) => m.toFixed(1),
  fig: (m) => {
    const [x, y] = [scale(0, 1, 48, 270), scale(-3.2, 3.2, 174, 26)];
    const colour = m >= 2 ? C.green : C.red;
    return [
      line(48, y(0), 276, y(0), C.axis, 1.2),
      [m, -m].map((v) => [
        line(48, y(v), 276, y(v), colour, 1.2, '4 3'),
        text(280, y(v) + 4, v > 0 ? `M = ${m.toFixed(1)}` : '-M', colour),
      ]),
      path(curve(wave, 0, 1, 40, x, y), C.blue, 2.2),
      [0, 1].map((end) => dot(x(end), y(wave(end)), C.blueInk, 3.4)),
      text(40, y(0) + 4, '0', C.axis, 'end'),
    ];
  },
  caption: '把 M 往下拉，总有一个鼓包冲出界外 —— 界必须够高',
  cells: (m) => [
    ['候选界 M', m.toFixed(2)],
    ['曲线实际最高', '2.000'],
    m >= 2 ? yes('这界管用吗', '管用') : no('这界管用吗', '不够'),
  ],
  note:
    '在闭区间上处处连续，就一定有界，而且最省的界取得到：这里就是最高点的 2。' +
    '<b>少了「闭」不行</b>：$\\frac1x$ 在 (0, 1) 上处处连续，你说哪个界，它都能在 0 旁边冲过去。',
});

const hill = (t: number) => 1.6 - 2 * (t - 0.5) ** 2;

const m3cmax = stepper({
  lab: 'x',
  vals: [0.1, 0.25, 0.4, 0.5, 0.6, 0.75, 0.9],
  i0: 3,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const [x, y] = [scale(0, 1, 48, 300), scale(0.9, 1.7, 156, 42)];
    return [
      line(48, 156, 304, 156, C.axis, 1.2),
      ticksX(x, 156, [0, 0.5, 1]),
      line(x(0.5), y(1.6), x(0.5), 156, C.green, 1, '4 3'),
      path(curve(hill, 0, 1, 40, x, y), C.blue, 2.2),
      [0, 1].map((end) => dot(x(end), y(hill(end)), C.blueInk, 3.4)),
      dot(x(0.5), y(1.6), C.green),
      line(x(t), y(hill(t)), x(t), 156, C.gold, 1, '3 3'),
      dot(x(t), y(hill(t)), C.gold, 4),
      text(x(0.5), y(1.6) - 9, '最大值 1.6', C.green, 'middle'),
    ];
  },
  caption: '闭区间上连续：最高点、最低点都真的取得到（不是只到上确界）',
  cells: (t) => [
    ['x', t.toFixed(2)],
    ['f(x)', hill(t).toFixed(3)],
    t === 0.5 ? yes('这一档', '就是最大值', 12) : ['这一档', '还没到顶', 12, C.ochre],
  ],
  note:
    '最高点在 0.5。最低点有两个，在两头：把 0 和 1 挖掉，1.1 这个值就再也取不到，只能越来越近。' +
    '<b>有界只说装得下，最值说的是碰得到</b>。',
});

const root = (t: number) => 1.35 * Math.sqrt(t);

/** Two points of 1.35√x at the distance d: from 1.2 on, and from 0 on, where the curve is steepest. */
const m3unicrit = stepper({
  lab: 'd',
  vals: [0.5, 0.3, 0.2, 0.1, 0.05],
  i0: 2,
  fmt: (d) => d.toFixed(2),
  fig: (d) => {
    const [x, y] = [scale(0, 2, 48, 300), scale(0, 1.95, 156, 40)];
    return [
      line(48, 156, 304, 156, C.axis, 1.2),
      ticksX(x, 156, [0, 1, 2]),
      path(
        curve(
          (s) => root(s * s),
          0,
          Math.SQRT2,
          60,
          (s) => x(s * s),
          y,
        ),
        C.blue,
        2.2,
      ),
      [0, 1.2].map((from) => [
        line(x(from), y(root(from)), x(from + d), y(root(from)), C.gold, 1.4, '3 3'),
        line(x(from + d), y(root(from)), x(from + d), y(root(from + d)), C.red, 2.4),
        dot(x(from), y(root(from)), C.blueInk, 3.4),
        dot(x(from + d), y(root(from + d)), C.blueInk, 3.4),
      ]),
      text(x(1.2), y(root(1.2)) - 12, '从 1.2 起', C.slate, 'end'),
      text(x(0.62), y(0.25), '从 0 起，最陡', C.slate),
    ];
  },
  caption: '两点横向距离变小，纵向那段红差也变小 —— 最陡的地方也一样',
  cells: (d) => [
    ['两点距离', d.toFixed(2)],
    ['函数值差', (root(1.2 + d) - root(1.2)).toFixed(4)],
    yes('是否一致', '是'),
  ],
  note:
    '格子里是从 1.2 起的那一对。从 0 起的一对差得最多，是 $1.35\\sqrt d$；它小于 $\\varepsilon$，别处就都小于 $\\varepsilon$，一个 $\\delta$ 管住了整段。' +
    '换成数列来说：<b>两列点的距离趋于 0，函数值的差就一定趋于 0</b>。',
});

const toTheWall = (t: number) => 1 / (1 - t);

/** 1/(1 − x) on (0, 1): the last two stops lie above the picture. */
const m3uniopen = stepper({
  lab: 'x',
  vals: [0.5, 0.7, 0.85, 0.93, 0.97, 0.99],
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const [x, y] = [scale(0, 1, 48, 280), scale(0, 16, 156, 34)];
    const isInView = toTheWall(t) < 16;
    return [
      line(48, 156, 304, 156, C.axis, 1.2),
      line(x(1), 30, x(1), 156, C.red, 1.2, '4 3'),
      path(graph(toTheWall, 0, 0.99, x, y, 30), C.blue, 2.2),
      line(x(t), isInView ? y(toTheWall(t)) : 34, x(t), 156, C.gold, 1, '3 3'),
      isInView && dot(x(t), y(toTheWall(t)), C.gold, 4),
      dot(x(t), 156, C.gold, 3),
      text(x(1), 172, 'b = 1', C.red, 'middle'),
      text(x(0), 172, 'a = 0', C.axis, 'middle'),
      text(
        60,
        54,
        isInView ? 'f(x) = 1/(1-x)' : `f(${t.toFixed(2)}) 在画面上方`,
        isInView ? C.blueInk : C.gold,
      ),
    ];
  },
  caption: '越靠近 b 越疯长，端点极限不存在',
  cells: (t) => [
    ['x', t.toFixed(2)],
    ['f(x)', toTheWall(t).toFixed(2)],
    no('一致连续吗', '否（端点炸了）', 12),
  ],
  note:
    '0.97 和 0.99 只差 0.02，函数值从 33 跳到 100；再往右，还会差得更多。一个 $\\delta$ 管不住整段。' +
    '在有限的 (a, b) 上连续的函数，<b>一致连续恰好等于两头的单侧极限都存在</b>（是实数）：把两个极限补上，就成了闭区间上的连续函数。',
});

export const closedIntervals = { m3cbdd, m3cmax, m3unicrit, m3uniopen };
