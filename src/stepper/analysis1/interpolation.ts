import { stepper } from '../kit/model';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';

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

const m5interp = stepper('节点数', [2, 3, 4], {
  i0: 1,
  fig: (count) => {
    const g = paper([0, 1.05], [0, 1.35], {
      axes: 'x',
      legend: { guide: '原函数', blue: `${count} 个节点上的插值多项式`, ochre: '节点' },
    });
    g.curve(wave, 'guide', { x: [0, 1], width: 5 });
    g.curve(through(count), 'blue', { x: [0, 1] });
    g.dots(nodes(count).map((t) => [t, wave(t)]), 'ochre'); // biome-ignore format: one line
  },
  caption: '节点加密，蓝线越来越贴灰线（但不保证处处都贴）',
  cells: (count) => [
    ['节点数', count],
    ['多项式次数', count - 1],
    ['最大偏差', largestGap(count).toFixed(4)],
  ],
  note:
    '插值多项式<b>在节点上取的就是函数值</b>，别处只是猜。$n+1$ 个节点定出一个次数不超过 $n$ 的多项式，再多要一个点，一般就过不去了。' +
    '这条曲线很平缓，3 个节点就只差一点；换成 $\\frac1{1+25x^2}$，在 $[-1,1]$ 上等距加密节点，两头反而越摆越大。',
});

const m5interperr = stepper('n', [2, 3, 4], {
  i0: 1,
  fmt: (count) => String(count - 1),
  fig: (count) => {
    const g = paper([0, 1.05], [-0.1, 0.25], {
      axes: 'x',
      title: '这就是余项 r(x) = f(x) − P(x) 的曲线（节点处归零）',
    });
    g.curve(gap(count), 'red', { x: [0, 1] });
    g.dots(nodes(count).map((t) => [t, 0]), 'ochre'); // biome-ignore format: one line
  },
  caption: '图上这一段，误差在节点之间最大，节点上一定是 0',
  cells: (count) => [
    ['n', count - 1],
    ['节点上的余项', '0.0000'],
    ['节点间的最大余项', largestGap(count).toFixed(4)],
  ],
  note:
    '$r_n(x)=\\frac{f^{(n+1)}(\\xi)}{(n+1)!}(x-x_0)(x-x_1)\\cdots(x-x_n)$。$x$ 走到哪个节点，哪个因子就是 0，所以<b>误差只在节点以外的地方</b>。' +
    '节点挤近，后面那串乘积变小；$f^{(n+1)}$ 要是长得更快，总误差照样会大。',
});

/** The line through (0, 1) and (1, 2), and a parabola that passes there too. */
const m5interpuni = stepper('a', [-1, -0.5, 0, 0.5, 1], {
  i0: 2,
  fmt: (a) => a.toFixed(1),
  fig: (a) => {
    const g = paper([-0.3, 1.6], [0, 3], { axes: 'x', title: '两个绿点就是插值条件：过 (0,1) 与 (1,2)' });
    g.straight(1, 1, 'blue');
    if (a) g.curve((t) => 1 + t + a * t * (t - 1), 'ochre', { dash: true });
    g.dots([[0, 1], [1, 2]], 'green'); // biome-ignore format: two points
  },
  caption: (a) =>
    a
      ? '把 a 拖离 0：黄虚线依然穿过两个绿点，但它已经不是一次多项式了'
      : 'a = 0：黄虚线 y = 1 + x + ax(x − 1) 和蓝线重合',
  cells: (a) => [
    ['a', a.toFixed(2)],
    ['过两点吗', '是（两条件都满足）', 13],
    ['次数', a ? '2 次' : '1 次（唯一）', 13],
  ],
  ask: '往左往右各拖几格，只盯两个绿点。',
  note:
    '<b>限定了次数，才只有一个</b>：$n+1$ 个横坐标不同的点，次数不超过 $n$ 的多项式恰好一个。' +
    '不限次数，$1+x+ax(x-1)$ 里 $a$ 随便取，条条都过这两点。',
});

export const interpolation = { m5interp, m5interperr, m5interpuni };
