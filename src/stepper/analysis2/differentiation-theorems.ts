import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { radians } from '../kit/num';
import { axes, curve, head, scale } from '../kit/plot';
import { polar } from '../kit/shapes';
import { arrow, dot, line, type Point, path, poly, text } from '../kit/svg';

/** The quick cards on differentiation in several variables: one theorem each. */

const hmix12 = stepper({
  lab: '走法',
  vals: [0, 1, 2, 3],
  i0: 1,
  fmt: oneOf('横后竖', '横后竖', '竖后横', '竖后横'),
  fig: (stop) => {
    const isFirst = stop < 2;
    const route = (corner: Point, isChosen: boolean, colour: string, dash?: string) =>
      `<g opacity="${isChosen ? 1 : 0.45}">${path([[112, 146], corner, [222, 80]], colour, isChosen ? 3.4 : 1.6, dash)}</g>`;
    return [
      poly(
        [
          [112, 146],
          [222, 146],
          [222, 80],
          [112, 80],
        ],
        C.back,
      ),
      route([222, 146], isFirst, C.red),
      route([112, 80], !isFirst, C.blue, '5 3'),
      dot(112, 146, C.grey, 4.5),
      text(112, 164, '起点 (0,0)', C.grey, 'middle'),
      dot(222, 80, C.green, 4.5),
      text(222, 68, '同一终点', C.green, 'middle'),
      head(isFirst ? '红：先横后竖　蓝：先竖后横' : '蓝：先竖后横（高亮）　红：先横后竖', 170),
      text(170, 188, '上下两条横边的差之差 = 左右两条竖边的差之差', C.faint, 'middle'),
    ];
  },
  cells: (stop) => [
    ['走的顺序', stop < 2 ? '先横后竖' : '先竖后横', 13],
    ['总改变量', '0.784'],
    ['两种走法之差', '0.000'],
  ],
  note:
    '这里 $f=x^2y$，终点是 $(1.4,0.4)$。两条路到同一点，总改变量当然一样，这对任何函数都对，还说明不了混合偏导相等。' +
    '要看的是四个角：上边从左到右的改变，减去下边的，等于右边从下到上的改变，减去左边的。这个数除以矩形的面积，再让矩形缩小；$f_{xy}$ 和 $f_{yx}$ 都连续时，它既趋于前者，也趋于后者，两个只能相等。',
});

const vfun12 = stepper({
  lab: 'deg',
  vals: [20, 35, 50, 65, 75],
  i0: 2,
  fig: (deg) => {
    const t = radians(deg);
    const [x, y] = polar(168, 106, 64, t);
    const [tipX, tipY] = [x - 58 * Math.sin(t), y - 58 * Math.cos(t)];
    return [
      line(168, 106, 222, 106, C.cross, 1.2),
      line(168, 106, 168, 52, C.cross, 1.2),
      dot(168, 106, 'none', 64, { stroke: '#8FB8E0', width: 1.6 }),
      arrow(x, y, tipX, tipY, C.red, 2.2, [8, 0.5]),
      dot(x, y, C.blue, 4),
      text(...polar(168, 110, 42, t), 'r(t)', C.blue, 'middle'),
      text((x + tipX) / 2 + 10, (y + tipY) / 2 - 4, 'r-prime(t)', C.red),
      head('r(t)=(cos t, sin t)，红箭头是它的导数', 170, 16),
      text(170, 190, `t = ${deg}°　r-prime(t)=(-sin t, cos t)`, C.faint, 'middle'),
    ];
  },
  cells: (deg) => {
    const [sin, cos] = [Math.sin(radians(deg)), Math.cos(radians(deg))];
    return [
      ['f1(t), f2(t)', `${cos.toFixed(2)}, ${sin.toFixed(2)}`, 15],
      ['f1-prime,<br>f2-prime', `${(-sin).toFixed(2)}, ${cos.toFixed(2)}`, 15],
      ['速度 |r-prime|', '1.000'],
    ];
  },
  note: '向量值函数 f = (f1, f2) 可微，等价于每个分量各自都可微。导数就是把各个分量的导数排在一起，仍是一个向量；写成矩阵，每个分量占 Jacobi 矩阵的一行。只要有一个分量不可微，整体就不可微。这里的 t 用弧度求导，图上标的是度数。',
});

const geo12 = stepper({
  lab: 'x0',
  vals: [0.5, 1, 1.5, 2, 2.5],
  i0: 2,
  fmt: (x0) => x0.toFixed(1),
  fig: (x0) => {
    // One scale for both directions, so that the right angle is one.
    const x = scale(0, 1, 44, 106);
    const y = scale(0, 1, 143, 81);
    const profile = (t: number) => 0.95 - 0.5 * (t - 1) ** 2;
    const slope = 1 - x0;
    const length = Math.hypot(1, slope);
    const [ux, uy] = [1 / length, slope / length];
    const [px, py] = [x(x0), y(profile(x0))];
    const tip: Point = [px - 42 * uy, py - 42 * ux];
    return [
      line(44, 172, 240, 172, C.axis, 1.2),
      path(curve(profile, 0.05, 2.6, 90, x, y), C.blue, 2.4),
      line(px - 30 * ux, py + 30 * uy, px + 30 * ux, py - 30 * uy, C.green, 2),
      arrow(px, py, ...tip, C.red, 2.2),
      dot(px, py, C.blue, 4),
      text(px + 15 * uy, py + 15 * ux + 4, 'P0', C.blue, 'middle'),
      text(tip[0] + 8, tip[1] + 6, '∇F 法向', C.red),
      text(328, 191, '红箭头垂直于绿线：法向垂直于切平面', C.faint, 'end'),
      text(328, 16, '蓝 = 曲面剖面，绿 = 切平面（只见剖面）', C.slate, 'end'),
    ];
  },
  cells: (x0) => [
    ['P0 的 x', x0.toFixed(2)],
    ['切平面斜率', (1 - x0).toFixed(2)],
    ['法向 ∇F', x0 === 1 ? '(0, 1)' : `(${(x0 - 1).toFixed(2)}, 1)`],
  ],
  note: '曲面 F(x, y, z) = 0 在 P0 处的法向量是 ∇F(P0)，只要它不是零向量；切平面过 P0，和它垂直。这里少画一维：绿线是切平面的剖面，红箭头是法向，两个总是垂直。两张曲面相交成一条曲线，曲线的切向量是两个梯度的叉积，只要两个梯度不共线。',
});

const inv12 = stepper({
  lab: 'x0',
  vals: [0.3, 0.5, 0.7, 0.9, 1.2],
  i0: 2,
  fmt: (x0) => x0.toFixed(2),
  fig: (x0) => {
    // One scale for both directions, so that y = x is a mirror.
    const x = scale(0, 1, 104, 186);
    const y = scale(0, 1, 164, 82);
    return [
      axes(104, 252, 164, 28),
      line(x(0), y(0), x(1.62), y(1.62), C.grey, 1.2, '5 4'),
      path(
        curve((t) => t * t, 0, 1.25, 70, x, y),
        C.blue,
        2.2,
      ),
      path(
        curve(
          (t) => t * t,
          0,
          1.26,
          70,
          (t) => t,
          (v) => v,
        ).map(([t, v]): Point => [x(v), y(t)]),
        C.green,
        2.2,
      ),
      line(x(x0), y(x0 * x0), x(x0 * x0), y(x0), C.red, 1.4, '3 3'),
      dot(x(x0), y(x0 * x0), C.blue, 4),
      dot(x(x0 * x0), y(x0), C.green, 4),
      head('蓝 y=x^2，绿 y=√x（互为反函数）', 170),
      text(170, 186, `x0 = ${x0.toFixed(2)}　灰虚线是镜面 y=x`, C.faint, 'middle'),
    ];
  },
  cells: (x0) => [
    ['取 x0', x0.toFixed(2)],
    ['y = f(x0)', (x0 * x0).toFixed(3)],
    ['f-prime(x0)', (2 * x0).toFixed(2)],
  ],
  note: '反函数的图就是把原图沿 y=x 折过去。所以只要原导数不是 0，反函数的导数就是它的倒数：(f⁻¹)′(y)=1/f′(x)。折一次，斜率就翻个身。',
});

export const differentiationTheorems = { hmix12, vfun12, geo12, inv12 };
