import { no, stepper, yes } from '../kit/model';
import { paper } from '../kit/paper';

/** What a tangent is good for, where there is none, and its slope when y isn't written as f(x). */

const m4ddy = stepper('dx', [0.4, 0.2, 0.1, 0.05], {
  i0: 1,
  fmt: (h) => h.toFixed(2),
  fig: (h) => {
    const g = paper([0.6, 1.6], [0.4, 2.2], {
      axes: 'x',
      ticksX: h > 0.3 ? [[1, 'x₀ = 1'], [1 + h, 'x₀ + dx']] : [[1, 'x₀ = 1']], // biome-ignore format: one or two
      legend: { red: '红点：真实值 f(x+dx)', ochre: '黄点：切线给出的线性近似' },
    });
    const [at, near, far] = [1 + h, 1 + 2 * h, (1 + h) ** 2];
    g.drop([1, 1], 'x');
    g.drop([at, 1], 'x');
    g.curve((t) => t * t);
    g.straight(2, -1, 'ochre', { dash: true });
    g.line([1, 1], [at, 1], 'guide');
    g.line([at, 1], [at, near], 'ochre', { width: 3 });
    g.line([at, near], [at, far], 'red', { width: 3 });
    g.dot([1, 1], 'blueInk');
    g.dot([at, near], 'ochre', { r: 3 });
    g.dot([at, far], 'red', { r: 3 });
  },
  caption: 'dx 越小两点越靠拢 —— 微分就是“切线版本”的增量',
  cells: (h) => [
    ['dy = f′ dx', (2 * h).toFixed(4), 15],
    ['真实增量', ((1 + h) ** 2 - 1).toFixed(4), 15],
    ['差', (h * h).toFixed(4), 15],
  ],
  ask: '黄色一段是 dy，再加上红色一段，才是真实的增量 Δy。dx 每减半一次，看两段各剩多少。',
  note: (h) =>
    '黄色一段是 dy，再加上红色一段，才是真实的增量 Δy。dx 减半，黄的减半，红的只剩四分之一：<b>红的比 dx 缩得快</b>，所以 $\\Delta y=dy+o(dx)$。' +
    `可微说的就是切线抓得住增量：$${1 + h}^2$ 约是 ${1 + 2 * h}，只差 ${Number((h * h).toFixed(4))}。`,
});

const m4dgeo = stepper('x₀', [0.5, 1, 1.5, 2], {
  i0: 1,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const half = (v: number) => (v * v) / 2;
    const g = paper([0, 2.6], [-2.2, 2.6], {
      ticksX: [1, 2],
      title: '黄线是 x₀ 处的切线，它的斜率就是 f′(x₀)',
    });
    g.curve(half, 'blue', { name: 'y = x²/2' });
    g.line([0, -half(t)], [t, half(t)], 'ochre', { width: 1.4, dash: true });
    g.tangent([t, half(t)], t, 'ochre');
    g.dot([0, -half(t)], 'ochre');
    g.dot([t, half(t)], 'blueInk');
  },
  caption: '拖 x₀：切线沿曲线滑动，斜率随读数一起变',
  cells: (t) => [
    ['x₀', t.toFixed(2)],
    ['斜率 f′', t.toFixed(3)],
    ['切线纵截距', (-(t * t) / 2).toFixed(3)],
  ],
  note:
    "写切线分两步：求导得斜率 $f'(x_0)$，再用点斜式 $y-y_0=f'(x_0)(x-x_0)$。" +
    '黄线往回拉到纵轴，碰到的那一点，纵坐标就是截距。',
});

const m4dnode = stepper('x', [-1, -0.5, 0, 0.5, 1], {
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const g = paper([-1.4, 1.4], [0, 1.4], {
      axes: 'x',
      ticksX: [-1, 0, 1],
      title: `y = |x| 在 0 处是个尖角${t ? '：左边斜率 −1，右边 +1，对不上' : ''}`,
    });
    g.drop([t, Math.abs(t)], 'x');
    g.line([-1.4, 1.4], [0, 0], 'red', { width: 2.4, name: t < 0 && '斜率 −1', toward: 45 });
    g.line([0, 0], [1.4, 1.4], 'green', { width: 2.4, name: t > 0 && '斜率 +1', toward: 135 });
    g.dot([t, Math.abs(t)], 'blueInk');
  },
  caption: '尖角处两个单侧差商的极限不相等 —— 这就是“不可导”最常见的样子',
  cells: (t) => [
    ['左差商', t ? Math.sign(t) : '—'],
    ['右差商', t ? Math.sign(t) : '—'],
    t ? yes('是否可导', '是') : no('是否可导', '否'),
  ],
  ask: '差商是函数值的改变除以 x 的改变，可以往左算，也可以往右算。',
  note:
    '差商是函数值的改变除以 x 的改变。在尖角上，往左算总是 −1，往右算总是 1，凑不成一个数，两格就都空着，导数不存在。离开尖角，哪怕只有 0.01，两边又对上了。' +
    '<b>连续不保证可导</b>；不可导也不都是尖角：$x\\sin\\frac1x$ 在 0 处补上 0，连续，差商却晃个不停。',
});

/** The upper half of the circle with radius 2; one unit is as wide as high. */
const m4dimp = stepper('x', [-1.4, -0.8, 0, 0.8, 1.4], {
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const y = Math.sqrt(4 - t * t);
    const g = paper([-2.4, 2.4], [0, 2.3], {
      axes: 'x',
      equal: true,
      ticksX: [-2, 0, 2],
      title: ['隐式曲线 x² + y² = 4 的上半支：', 'y 由 x 决定，但没写成 y = f(x)'],
    });
    g.trace((a) => [2 * Math.cos(a), 2 * Math.sin(a)], [0, Math.PI]);
    g.line([0, 0], [t, y], 'guide', { width: 1.2, dash: true });
    g.tangent([t, y], -t / y, 'ochre', { reach: 36 });
    g.dot([t, y], 'blueInk');
  },
  size: [340, 210],
  caption: '两边同时对 x 求导，把 y 当成 y(x)，就解出 y′',
  cells: (t) => {
    const height = Math.sqrt(4 - t * t);
    return [
      ['x', t.toFixed(2)],
      ['y', height.toFixed(4)],
      ['y′ = −x/y', (t ? -t / height : 0).toFixed(4), 15],
    ];
  },
  ask: '虚线是半径，短线是切线。先往右拖，看两条线夹多大的角。',
  note:
    "两边对 x 求导，把 y 当成 y(x)：$x^2$ 给出 $2x$，$y^2$ 给出 $2yy'$，$e^y$ 给出 $e^yy'$，别漏了后面的 $y'$。于是 $2x+2yy'=0$，解得 $y'=-\\frac xy$（y 不是 0）。" +
    '图上也对得起来：虚线是半径，和切线垂直；x 不是 0 时，它的斜率是 $\\frac yx$。',
});

/** A point on the rim of a wheel with radius 1; one unit is as wide as high. */
const m4dpar = stepper('t', [0.8, 1.2, 1.6, 2, 2.4], {
  i0: 1,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const way = (u: number) => [u - Math.sin(u), 1 - Math.cos(u)] as const;
    const g = paper([-0.3, 6.6], [0, 2], {
      axes: 'x',
      equal: true,
      title: ['摆线 x = t − sin t，y = 1 − cos t：', '一个 t 同时定出 x 与 y'],
    });
    g.circle([t, 1], 1, 'hidden', { width: 1.4 });
    g.line([t, 1], way(t), 'hidden', { width: 1.4 });
    g.dot([t, 1], 'hidden', { r: 2.6 });
    g.trace(way, [0, 2 * Math.PI]);
    g.tangent(way(t), Math.sin(t) / (1 - Math.cos(t)), 'ochre', { reach: 34 });
    g.dot(way(t), 'blueInk');
  },
  caption: 'dy/dx = (dy/dt) / (dx/dt)：两条速度相除就是曲线斜率',
  cells: (t) => [
    ['dx/dt', (1 - Math.cos(t)).toFixed(4), 15],
    ['dy/dt', Math.sin(t).toFixed(4), 15],
    ['dy/dx', (Math.sin(t) / (1 - Math.cos(t))).toFixed(4), 15],
  ],
  note:
    't 走一点点，x 和 y 各走各的：往右走得快慢是 $\\frac{dx}{dt}$，往上走得快慢是 $\\frac{dy}{dt}$。<b>上的除以右的</b>，就是切线的斜率。' +
    '分母最容易忘：x 自己也随 t 在动。$\\frac{dx}{dt}=0$ 的地方不能这样除。',
});

export const tangents = { m4ddy, m4dgeo, m4dnode, m4dimp, m4dpar };
