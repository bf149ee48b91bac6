import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { axes, curve, foot, head, range, type Scale, scale } from '../kit/plot';
import { polar } from '../kit/shapes';
import { dot, line, path, rect, text } from '../kit/svg';

/** The quick cards on point sets, limits and continuity: one statement each. */

const ball11 = stepper({
  lab: 'ε',
  vals: [0.3, 0.6, 0.9, 1.1, 1.5],
  i0: 2,
  fmt: (eps) => eps.toFixed(1),
  fig: (eps) => [
    dot(168, 100, C.face, 46, { stroke: C.blue, width: 1.6 }),
    text(168, 20, '集合 S 的边界', C.blue, 'middle'),
    dot(168, 100, 'none', 46 * eps, { stroke: C.red, width: 1.5, dash: '5 3' }),
    dot(168, 100, C.blue),
    text(152, 104, 'p', C.blue, 'end'),
    text(Math.max(168 + 46 * eps, 214) + 8, 104, `ε = ${eps.toFixed(1)}`, C.red),
    text(170, 190, '红色虚线圆就是 p 的 ε 邻域 O(p,ε)', C.faint, 'middle'),
  ],
  cells: (eps) => [
    ['ε', eps.toFixed(1)],
    eps < 1 ? yes('邻域整个在 S 内吗', '是') : no('邻域整个在 S 内吗', '不是'),
    yes('p 是内点吗', '是'),
  ],
  note: '内点的定义就一句话：存在某个 ε，使整个 ε 邻域都还待在集合里。ε 越小越好办；一旦红圈顶出边界，这个 ε 就不行 —— 但换个小一点的仍然可以，所以 p 还是内点。',
});

const spiral = (k: number) => polar(168, 106, 96 / k, k);

const seq11 = stepper({
  lab: 'k',
  vals: [3, 5, 8, 12, 18, 26],
  i0: 3,
  fig: (n) => [
    line(168, 106, ...spiral(n), C.red, 1.2, '3 3'),
    range(1, n - 1).map((k) => dot(...spiral(k), '#8FB8E0', 2.6)),
    dot(168, 106, C.blue),
    dot(...spiral(n), '#FFFFFF', 3.6, { stroke: C.red, width: 1.8 }),
    head('中心蓝点 = 极限点 p，红圈是第 k 项'),
    text(60, 186, `第 1 … ${n} 个点，半径 1/k 一路缩向 p`, C.faint),
  ],
  cells: (n) => [
    ['已取到第几个点', n],
    ['最后一点到 p 的距离', (1 / n).toFixed(3)],
    yes('距离随 k 增大', '趋于 0'),
  ],
  note: '点列收敛不是“点都堆在一起”，而是任意给定一个 ε，从某一项起所有点都掉进 p 的 ε 邻域。半径 1/k 就是这条命令的具体执行。',
});

const swinging = (k: number) => (k % 2 ? -1 : 1) / k;

const cch11 = stepper({
  lab: 'N',
  vals: [4, 6, 10, 16, 24, 36],
  i0: 2,
  fig: (n) => {
    const x = scale(1, 41, 56, 304);
    const y = scale(0, 1.1, 100, 24);
    return [
      rect(x(n + 1), y(0.2), 304 - x(n + 1), y(-0.2) - y(0.2), C.blueWash),
      line(56, 100, 304, 100, C.axis, 1.2),
      range(1, 40).map((k) => dot(x(k), y(swinging(k)), k > n ? C.blueInk : '#A9C8EA', 2.4)),
      head('x(k) = (-1)^k / k 的点列'),
      text(
        170,
        190,
        `灰带 = 宽度 0.4 的口袋　${n > 4 ? `第 N = ${n} 项之后全部装进去` : '第 5 项正好卡在袋口'}`,
        C.faint,
        'middle',
      ),
    ];
  },
  cells: (n) => [
    ['N', n],
    ['第 N 项起还在袋外的', range(n, 40).filter((k) => 1 / k >= 0.2).length],
    yes('N 够大时', '全部进袋'),
  ],
  note: '口袋不管缩得多窄，都装得下“后面的所有点”，这样的点列就叫 Cauchy 列 —— 不需要先知道中心在哪。实数里，Cauchy 列一定有极限，这条性质叫完备性；有理数没有它。',
});

const towards: Scale = (m) => m / (1 + m * m);

const dbl11 = stepper({
  lab: 'm',
  vals: [0.3, 0.55, 0.8, 1.05, 1.4],
  i0: 2,
  fmt: (m) => m.toFixed(2),
  fig: (m) => {
    const x = scale(0, 3.2, 58, 302);
    const y = scale(0, 0.55, 158, 38);
    return [
      axes(58, 308, 158, 30),
      path(curve(towards, 0, 3.2, 120, x, y), '#8FB8E0', 2),
      line(58, y(towards(m)), 302, y(towards(m)), C.red, 1.2, '6 4'),
      line(x(m), 158, x(m), y(towards(m)), C.grey, 1.2, '4 3'),
      dot(x(m), y(towards(m)), C.blue),
      head('沿 y=mx 走进去，得到的极限 m/(1+m^2)'),
      foot(`斜率 m = ${m.toFixed(2)}　红虚线 = 这条路上的极限`, 160),
    ];
  },
  cells: (m) => [
    ['这条路的极限', towards(m).toFixed(3)],
    ['沿 x 轴（m=0）', '0.000'],
    ['沿 y 轴', '0.000'],
  ],
  note: 'xy/(x² + y²) 沿每一条直线 y = mx 都有极限，可这个数随路变：两条坐标轴上是 0，沿 y = x 是 0.5。二重极限要求“任意方式都同一个数”，所以它不存在。累次极限只走两种特别的路，看不出这一点。',
});

const rising: Scale = (x) => x ** 3 - 0.42;

const mvi11 = stepper({
  lab: 'x',
  vals: [0.15, 0.35, 0.55, 0.75, 0.92],
  i0: 2,
  fmt: (x) => x.toFixed(2),
  fig: (t) => {
    const x = scale(0, 1, 58, 304);
    const y = scale(-0.55, 0.62, 162, 30);
    return [
      line(58, 164, 58, 28, C.axis, 1.2),
      line(58, y(0), 304, y(0), C.red, 1.4, '6 4'),
      path(curve(rising, 0, 1, 80, x, y), C.blue, 2.4),
      line(x(t), y(0), x(t), y(rising(t)), C.grey, 1.2, '4 3'),
      dot(x(0.42 ** (1 / 3)), y(0), C.red),
      dot(x(t), y(rising(t)), C.green),
      head('f(x)=x^3-0.42，红虚线是零线'),
      text(60, 186, `f(0)=-0.42，f(1)=0.58　当前 x = ${t.toFixed(2)}`, C.faint),
    ];
  },
  cells: (t) => [
    ['当前 x', t.toFixed(2)],
    rising(t) < 0 ? no('f(x) 的符号', '负') : yes('f(x) 的符号', '正'),
    ['零点位置', '0.749'],
  ],
  note: '两端一负一正，曲线又是连着的，中途就非穿过零线不可 —— 这就是介值定理。它保证“解存在”，但不管解在哪、有几个；找解还得靠二分或牛顿。',
});

export const pointSetTheorems = { ball11, seq11, cch11, dbl11, mvi11 };
