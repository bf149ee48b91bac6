import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { curve, legend, type Scale, scale, ticksX } from '../kit/plot';
import { dot, ellipse, line, path, text } from '../kit/svg';

/** What a tangent is good for, where there is none, and its slope when y isn't written as f(x). */

const m4ddy = stepper({
  lab: 'dx',
  vals: [0.4, 0.2, 0.1, 0.05],
  i0: 1,
  fmt: (h) => h.toFixed(2),
  fig: (h) => {
    const [x, y] = [scale(0.6, 1.6, 54, 270), scale(0.4, 2.2, 158, 46)];
    const square: Scale = (t) => t * t;
    const tangent: Scale = (t) => 2 * t - 1;
    return [
      line(54, 158, 300, 158, C.axis, 1.2),
      line(x(1 + h), y(1), x(1 + h), 158, C.axis, 1, '3 3'),
      line(x(1), y(1), x(1), 158, C.axis, 1, '3 3'),
      path(curve(square, 0.65, 1.47, 40, x, y), C.blue, 2.2),
      line(x(0.72), y(tangent(0.72)), x(1.55), y(tangent(1.55)), C.ochre, 2, '6 3'),
      line(x(1 + h), y(1), x(1 + h), y(tangent(1 + h)), C.ochre, 3),
      line(x(1 + h), y(tangent(1 + h)), x(1 + h), y(square(1 + h)), C.red, 3),
      line(x(1), y(1), x(1 + h), y(1), C.axis),
      dot(x(1), y(1), C.blueInk, 3.4),
      dot(x(1 + h), y(square(1 + h)), C.red, 3.4),
      dot(x(1 + h), y(tangent(1 + h)), C.ochre, 3),
      text(x(1), 174, 'x0 = 1', C.axis, 'middle'),
      h > 0.3 && text(x(1 + h), 174, 'x0 + dx', C.axis, 'middle'),
      legend(62, 34, [
        [C.red, '真实值 f(x+dx)'],
        [C.ochre, '切线给出的近似'],
      ]),
    ];
  },
  caption: 'dx 越小两点越靠拢 —— 微分就是“切线版本”的增量',
  cells: (h) => [
    ['dy = f-prime dx', (2 * h).toFixed(4), 15],
    ['真实增量', ((1 + h) ** 2 - 1).toFixed(4), 15],
    ['差', (h * h).toFixed(4), 15],
  ],
  note:
    '黄色一段是 dy，再加上红色一段，才是真实的增量 Δy。dx 减半，黄的减半，红的只剩四分之一：<b>红的比 dx 缩得快</b>，记作 o(dx)。' +
    '切线因此好用：$1.05^2$ 约是 1.1，只差 0.0025。',
});

const m4dgeo = stepper({
  lab: 'x0',
  vals: [0.5, 1, 1.5, 2],
  i0: 1,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const [x, y] = [scale(0, 2.6, 64, 298), scale(-2, 2.6, 172, 34)];
    const half: Scale = (v) => (v * v) / 2;
    const tangent: Scale = (v) => half(t) + t * (v - t);
    return [
      line(54, y(0), 304, y(0), C.axis, 1.2),
      line(64, 176, 64, 32, C.axis, 1.2),
      ticksX(x, y(0), [1, 2]),
      path(curve(half, 0, 2.25, 40, x, y), C.blue, 2.2),
      line(x(0), y(tangent(0)), x(t), y(tangent(t)), C.ochre, 1.4, '4 3'),
      line(x(t - 0.4), y(tangent(t - 0.4)), x(t + 0.3), y(tangent(t + 0.3)), C.ochre, 2.4),
      dot(x(0), y(tangent(0)), C.ochre, 3.4),
      dot(x(t), y(half(t)), C.blueInk),
      text(76, 46, 'y = x²/2', C.blueInk),
    ];
  },
  caption: '黄线是 x0 处的切线，它的斜率就是 f-prime(x0)',
  cells: (t) => [
    ['x0', t.toFixed(2)],
    ['斜率 f-prime', t.toFixed(3)],
    ['切线纵截距', (-(t * t) / 2).toFixed(3)],
  ],
  note:
    "f-prime 就是 $f'$。写切线分两步：求导得斜率 $f'(x_0)$，再用点斜式 $y-y_0=f'(x_0)(x-x_0)$。" +
    '黄线往回拉到纵轴，碰到的是截距。',
});

const m4dnode = stepper({
  lab: 'x',
  vals: [-1, -0.5, 0, 0.5, 1],
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const [x, y] = [scale(-1.4, 1.4, 54, 296), scale(0, 1.4, 150, 40)];
    return [
      line(54, 150, 300, 150, C.axis, 1.2),
      ticksX(x, 150, [-1, 0, 1]),
      t !== 0 && line(x(t), y(Math.abs(t)), x(t), 150, C.axis, 1, '3 3'),
      line(x(-1.4), y(1.4), x(0), y(0), C.red, 2.4),
      line(x(0), y(0), x(1.4), y(1.4), C.green, 2.4),
      dot(x(t), y(Math.abs(t)), C.blueInk),
      text(x(-0.5), y(1.2), '斜率 -1', C.red, 'middle'),
      text(x(0.5), y(1.2), '斜率 +1', C.green, 'middle'),
    ];
  },
  caption: 'y = |x| 在 0 处是个尖角：左边斜率 -1，右边 +1，对不上',
  cells: (t) => {
    const quotient = t ? Math.sign(t) : '—';
    return [['左差商', quotient], ['右差商', quotient], t ? yes('是否可导', '是') : no('是否可导', '否')];
  },
  note:
    '差商是函数值的改变除以 x 的改变。在尖角上，往左算总是 −1，往右算总是 1，两边的极限不相等，导数就不存在。离开尖角，哪怕只有 0.01，两边又对上了。' +
    '<b>连续不保证可导</b>；不可导也不都是尖角：$x\\sin\\frac1x$ 在 0 处补上 0，连续，差商却晃个不停。',
});

/** The upper half of the circle with radius 2; one unit is as wide as high. */
const m4dimp = stepper({
  lab: 'x',
  vals: [-1.4, -0.8, 0, 0.8, 1.4],
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const [x, y] = [scale(0, 1, 175, 229), scale(0, 1, 158, 104)];
    const height = Math.sqrt(4 - t * t);
    const slope = -t / height;
    return [
      line(56, 158, 294, 158, C.axis, 1.2),
      path(
        curve(
          (a) => 2 * Math.sin(a),
          0,
          Math.PI,
          60,
          (a) => x(2 * Math.cos(a)),
          y,
        ),
        C.blue,
        2.2,
      ),
      line(x(0), y(0), x(t), y(height), C.axis, 1.2, '3 3'),
      line(x(t - 0.6), y(height - 0.6 * slope), x(t + 0.6), y(height + 0.6 * slope), C.ochre, 2.2),
      dot(x(t), y(height), C.blueInk),
      text(x(0), 174, 0, C.axis, 'middle'),
      text(x(2), 174, 2, C.axis, 'middle'),
    ];
  },
  caption: '隐式曲线 x^2 + y^2 = 4 的上半支：y 由 x 决定，但没写成 y = f(x)',
  cells: (t) => {
    const height = Math.sqrt(4 - t * t);
    return [
      ['x', t.toFixed(2)],
      ['y', height.toFixed(4)],
      ['y-prime = -x/y', (t ? -t / height : 0).toFixed(4), 15],
    ];
  },
  note:
    "两边对 x 求导，把 y 当成 y(x)：$x^2$ 给出 $2x$，$y^2$ 给出 $2yy'$，别漏了后面的 $y'$。于是 $2x+2yy'=0$，解得 $y'=-\\frac xy$（y 不是 0）。" +
    '图上也对得起来：虚线是半径，斜率 $\\frac yx$，和切线垂直。',
});

/** A point on the rim of a wheel with radius 1; one unit is as wide as high. */
const m4dpar = stepper({
  lab: 't',
  vals: [0.8, 1.2, 1.6, 2, 2.4],
  i0: 1,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const [x, y] = [scale(0, 1, 50, 89), scale(0, 1, 150, 111)];
    const [px, py] = [t - Math.sin(t), 1 - Math.cos(t)];
    const slope = Math.sin(t) / (1 - Math.cos(t));
    const reach = 0.9 / Math.hypot(1, slope);
    return [
      line(44, 150, 304, 150, C.axis, 1.2),
      ellipse(x(t), y(1), 39, 39, 'none', { stroke: C.hidden, width: 1.4 }),
      line(x(t), y(1), x(px), y(py), C.hidden, 1.4),
      dot(x(t), y(1), C.hidden, 2.6),
      path(
        curve(
          (u) => 1 - Math.cos(u),
          0,
          2 * Math.PI,
          60,
          (u) => x(u - Math.sin(u)),
          y,
        ),
        C.blue,
        2.2,
      ),
      line(x(px - reach), y(py - reach * slope), x(px + reach), y(py + reach * slope), C.ochre, 2.2),
      dot(x(px), y(py), C.blueInk),
      text(x(Math.PI), 170, '轮子转过 t，轮边上一点画出摆线', C.slate, 'middle'),
    ];
  },
  caption: '摆线 x = t - sin t，y = 1 - cos t：一个 t 同时定出 x 与 y',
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
