import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { curve, graph, head, range, scale } from '../kit/plot';
import { dot, line, path, text } from '../kit/svg';

/** Polynomials through given points. */

/** The value at x of the polynomial of least degree through the points (xs[k], ys[k]); no two nodes are equal. */
export function interpolate(xs: readonly number[], ys: readonly number[], x: number): number {
  return xs.reduce((sum, node, k) => {
    const others = xs.filter((_, j) => j !== k);
    return sum + others.reduce((product, other) => (product * (x - other)) / (node - other), ys[k]!);
  }, 0);
}

const wave = (t: number) => Math.sin((Math.PI * t) / 2) + 0.2 * t;
const nodes = (count: number) => range(0, count - 1).map((k) => k / (count - 1));
const through = (count: number) => (t: number) => interpolate(nodes(count), nodes(count).map(wave), t);
const gap = (count: number) => (t: number) => wave(t) - through(count)(t);
const largestGap = (count: number) => Math.max(...range(0, 40).map((j) => Math.abs(gap(count)(j / 40))));

const m5interp = stepper({
  lab: '节点数',
  vals: [2, 3, 4],
  i0: 1,
  fig: (count) => {
    const [x, y] = [scale(0, 1, 52, 296), scale(0, 1.35, 156, 36)];
    return [
      line(46, 156, 306, 156, C.axis, 1.2),
      path(curve(wave, 0, 1, 40, x, y), C.hidden, 4.5),
      path(curve(through(count), 0, 1, 40, x, y), C.blue, 2),
      nodes(count).map((t) => dot(x(t), y(wave(t)), C.ochre, 4)),
      head(`灰：原函数　蓝：过 ${count} 个节点的多项式　黄点：节点`),
    ];
  },
  caption: '节点加密，蓝线越来越贴灰线（但不保证处处都贴）',
  cells: (count) => [
    ['节点数', count],
    ['多项式次数', count - 1],
    ['最大偏差', largestGap(count).toFixed(4)],
  ],
  note:
    '插值多项式<b>在节点上取的就是函数值</b>，别处只是猜。$n+1$ 个节点定出一个次数不超过 $n$ 的多项式，再多要一个点，一般就过不去了。' +
    '这条曲线很平缓，3 个节点已经看不出差别；换成 $\\frac1{1+25x^2}$，在 $[-1,1]$ 上等距加密节点，两头反而越摆越大。',
});

const m5interperr = stepper({
  lab: 'n',
  vals: [2, 3, 4],
  i0: 1,
  fmt: (count) => String(count - 1),
  fig: (count) => {
    const [x, y] = [scale(0, 1, 52, 296), scale(0, 0.22, 106, 44)];
    return [
      line(46, 106, 306, 106, C.axis, 1.2),
      path(curve(gap(count), 0, 1, 40, x, y), C.red, 2.2),
      nodes(count).map((t) => dot(x(t), y(0), C.ochre, 4)),
      head('余项 r(x) = f(x) - P(x)，黄点是节点'),
    ];
  },
  caption: '误差在节点之间最大，节点上一定是 0',
  cells: (count) => [
    ['n', count - 1],
    ['节点上的余项', '0.0000'],
    ['节点间的最大余项', largestGap(count).toFixed(4)],
  ],
  note:
    '$r_n(x)=\\frac{f^{(n+1)}(\\xi)}{(n+1)!}(x-x_0)(x-x_1)\\cdots(x-x_n)$。$x$ 走到哪个节点，哪个因子就是 0，所以<b>误差只在节点之间</b>。' +
    '节点挤近，后面那串乘积变小；$f^{(n+1)}$ 要是长得更快，总误差照样会大。',
});

/** The line through (0, 1) and (1, 2), and a parabola that passes there too. */
const m5interpuni = stepper({
  lab: 'a',
  vals: [-1, -0.5, 0, 0.5, 1],
  i0: 2,
  fmt: (a) => a.toFixed(1),
  fig: (a) => {
    const [x, y] = [scale(-0.3, 1.6, 52, 296), scale(0, 3, 156, 40)];
    return [
      line(46, 156, 306, 156, C.axis, 1.2),
      path(
        graph((t) => 1 + t, -0.3, 1.6, x, y, 34, 156),
        C.blue,
        2.4,
      ),
      a !== 0 &&
        path(
          graph((t) => 1 + t + a * t * (t - 1), -0.3, 1.6, x, y, 34, 156),
          C.ochre,
          2,
          '5 3',
        ),
      dot(x(0), y(1), C.green, 4),
      dot(x(1), y(2), C.green, 4),
      text(x(0) + 8, y(1) + 14, '(0, 1)', C.green),
      text(x(1) + 8, y(2) + 14, '(1, 2)', C.green),
      head('两个绿点就是插值条件'),
    ];
  },
  caption: 'a 离开 0：黄虚线照样过两个绿点，可它不再是一次的',
  cells: (a) => [
    ['a', a.toFixed(2)],
    ['过两点吗', '是（两条件都满足）', 12],
    ['次数', '1 次（唯一）', 13],
  ],
  note:
    '最后一格说的是蓝线。<b>限定了次数，才只有一个</b>：$n+1$ 个点，次数不超过 $n$ 的多项式恰好一个。' +
    '不限次数，$1+x+ax(x-1)$ 里 $a$ 随便取，条条都过这两点。',
});

export const interpolation = { m5interp, m5interperr, m5interpuni };
