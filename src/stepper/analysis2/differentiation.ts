import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { radians } from '../kit/num';
import { axes, crossAxes, curve, foot, head, scale } from '../kit/plot';
import { arrow, dot, ellipse, line, type Point, path, rect, text } from '../kit/svg';

/** The lectures on differentiation in several variables, and the mean value theorem. */

const pdx = stepper({
  lab: 'y₀',
  vals: [-0.6, -0.3, 0, 0.3, 0.6],
  i0: 2,
  fmt: (y0) => y0.toFixed(1),
  fig: (y0) => {
    const x = scale(-1, 1, 70, 300);
    const y = (v: number) => scale(0, 1.6, 158, 46)(Math.min(Math.max(v, 0), 1.6));
    const section = (s: number) => curve((t) => t * t + s * s, -1, 1, 40, x, y);
    const height = 0.25 + y0 * y0;
    return [
      axes(70, 306, 158, 40),
      [-0.6, 0, 0.6].map((s) => s !== y0 && path(section(s), '#BFD8F2', 1.2)),
      path(section(y0), C.blue, 2.4),
      line(
        x(0.5 - Math.min(height, 0.6)),
        y(height - Math.min(height, 0.6)),
        x(1.1),
        y(height + 0.6),
        C.red,
        1.6,
      ),
      dot(x(0.5), y(height), C.red),
      head(`截面 y = ${y0}　斜率 f_x = 1`),
      foot('x ：-1 → 1　f = x² + y²', 160),
    ];
  },
  cells: (y0) => [
    ['f_x(0.5, y)', '1.000'],
    ['f_y(0.5, y)', (2 * y0).toFixed(2)],
    ['截面整体', `平移 ${(y0 * y0).toFixed(2)}`, 13],
  ],
  note:
    '换一个 $y$，整条截面只是上下平移，斜率一点没变：$f_x=2x$ 里没有 $y$。要看见 $f_y=2y$，得让 $y$ 动起来。偏导数就是这样，一次只看一个方向。' +
    '但是<b>两个偏导都存在 ≠ 可微</b>：可微要求有一张平面，在每个方向上都贴住曲面，斜着走也算。两条截面的斜率，不一定拼得出这样的平面。',
});

const chn = stepper({
  lab: 't',
  vals: [0, 0.393, 0.785, 1.178, 1.571, 2.749, 3.927],
  i0: 3,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const [c1, c2] = [-(Math.sin(t) ** 2), Math.cos(t) ** 2];
    const bar = (x: number, v: number, colour: string) =>
      rect(x - 22, 112 - 56 * Math.max(v, 0), 44, Math.max(56 * Math.abs(v), 0.5), colour, { opacity: 0.8 });
    return [
      bar(118, c1, C.blue),
      bar(196, c2, C.gold),
      line(70, 112, 312, 112, C.axis, 1.2),
      dot(284, 112 - 56 * (c1 + c2), C.green, 5),
      text(118, 106, 'f_x x′', C.blue, 'middle'),
      text(196, 128, 'f_y y′', C.gold, 'middle'),
      text(306, 128, '和', C.green, 'middle'),
      head(`x = cos t，y = sin t，z = xy　t = ${t.toFixed(3)}`, 170),
      text(170, 190, '两项一正一负，合起来才是 dz/dt', C.faint, 'middle'),
    ];
  },
  cells: (t) => {
    const [c1, c2] = [t && -(Math.sin(t) ** 2), Math.cos(t) ** 2];
    return [
      ['f_x x′', c1.toFixed(3)],
      ['f_y y′', c2.toFixed(3)],
      // Near 5π/4 the two cancel, and a sum just below 0 would be printed as −0.
      ['dz/dt', (Math.round(1000 * (c1 + c2)) / 1000 + 0).toFixed(3)],
    ];
  },
  note:
    '$z=xy$，$x=\\cos t$，$y=\\sin t$，所以 $\\frac{dz}{dt}=y(-\\sin t)+x\\cos t=\\cos2t$。每一项都是外层偏导 × 内层导数；两项可能都不小，抵消以后才落到 $\\cos2t$。' +
    '变量再多也一样：每条路径乘一遍，各路再相加。先把变量画成一棵树，就不会漏掉哪一路。',
});

/** What f = x² + 3y² gains from the origin to (cos θ, sin θ). */
const gain = (theta: number) => Math.cos(theta) ** 2 + 3 * Math.sin(theta) ** 2;

const mv2 = stepper({
  lab: 'θ',
  vals: [0, 0.524, 0.785, 1.047, 1.571],
  i0: 2,
  fmt: (theta) => theta.toFixed(2),
  fig: (theta) => {
    const k = gain(theta);
    const x = scale(0, 1, 64, 300);
    const y = scale(0, 4, 158, 50);
    return [
      axes(64, 306, 158, 40),
      line(x(0), y(0), x(1), y(k), C.axis, 1.4, '5 4'),
      path(
        curve((t) => k * t * t, 0, 1, 40, x, y),
        C.blue,
        2.4,
      ),
      line(x(0.3), y(0.05 * k), x(0.7), y(0.45 * k), C.red, 2),
      dot(x(0.5), y(k / 4), C.red),
      line(x(0.5), y(k / 4), x(0.5), 158, C.red, 1, '3 3'),
      text(x(0.5), 171, 'ξ', C.red, 'middle'),
      head('g(t) = f(A + t·Δ)'),
      foot(`t ：0 → 1　θ = ${theta.toFixed(2)}　Δf = ${k.toFixed(2)}`, 170),
    ];
  },
  cells: (theta) => {
    const k = gain(theta).toFixed(3);
    return [
      ['端点差 Δf', k],
      ['割线斜率', k],
      ['ξ 处 g′', k],
    ];
  },
  note:
    '$f=x^2+3y^2$，从原点走到 $(\\cos\\theta,\\sin\\theta)$。路上只剩一个变量 $t$，一元中值定理给出 $g(1)-g(0)=g^\\prime(\\xi)$，也就是 $\\Delta f=\\nabla f\\cdot\\Delta$，梯度取在 $\\xi$ 那一点。' +
    '和梯度点乘的是从起点到终点的<b>方向向量</b>，带着长度，不是单位向量。梯度是向量，差是一个数，所以说「梯度等于差商」是不对的。',
});

const im2 = stepper({
  lab: 'x₀',
  vals: [0, 0.3, 0.6, 0.85, 1],
  i0: 2,
  fmt: (x0) => x0.toFixed(2),
  fig: (x0) => {
    const y0 = Math.sqrt(Math.max(0, 1 - x0 * x0));
    const [px, py] = [170 + 66 * x0, 102 - 66 * y0];
    const isSolvable = y0 > 1e-9;
    const colour = isSolvable ? C.red : C.gold;
    const reach = Math.min(60, (60 * y0) / Math.max(x0, 0.01));
    return [
      crossAxes(170, 102, [94, 246], [28, 176]),
      dot(170, 102, 'none', 66, { stroke: C.blue, width: 2 }),
      isSolvable
        ? line(px - reach, py - (reach * x0) / y0, px + reach, py + (reach * x0) / y0, colour, 2)
        : line(px, py - 66, px, py + 66, colour, 2),
      dot(px, py, colour, 4),
      text(px + 8, py - 6, 'P', colour),
      text(328, 20, 'F = x² + y² - 1 = 0', C.slate, 'end'),
      text(
        170,
        191,
        isSolvable
          ? `F_y = ${(2 * y0).toFixed(2)} ≠ 0 → 切线不竖直，y = y(x) 解得出来`
          : 'F_y = 0 → 切线竖直，这一段解不出 y = y(x)',
        colour,
        'middle',
      ),
    ];
  },
  cells: (x0) => {
    const y0 = Math.sqrt(Math.max(0, 1 - x0 * x0));
    return [
      ['F_y = 2y', (2 * y0).toFixed(3)],
      ['y′ = -F_x/F_y', y0 > 1e-9 ? (x0 && -x0 / y0).toFixed(3) : '∞'],
      y0 > 1e-9 ? yes('局部可解？', '可以') : no('局部可解？', '不行'),
    ];
  },
  note:
    '隐函数存在定理要三样：点在曲线上，$F(x_0,y_0)=0$；$F$ 的偏导数连续；$F_y(x_0,y_0)\\neq0$。第三样用一句话说，就是<b>曲线在那里不能竖直</b>。' +
    '圆的最右端是竖直的：往左一点，一个 $x$ 有两个 $y$；往右一点，一个也没有，凑不成函数。离开左右两端，附近就解得出来。',
});

const ex2 = stepper({
  lab: 'B',
  vals: [0, 0.4, 0.7, 1, 1.2, 1.5],
  i0: 2,
  fmt: (b) => b.toFixed(2),
  fig: (b) => {
    const [k1, k2] = [2 + 2 * b, 2 - 2 * b];
    const x = scale(-1, 1, 64, 300);
    const y = (v: number) => 106 - (62 * v) / Math.max(Math.abs(v < 0 ? k2 : k1), 0.6);
    const section = (k: number) => curve((t) => k * t * t, -1, 1, 40, x, y);
    return [
      line(64, 106, 306, 106, C.axis, 1.2),
      line(64, 40, 64, 172, C.axis, 1.2),
      path(section(k1), C.blue, 2.2),
      path(section(k2), C.red, 2.2),
      text(12, 18, `沿 y = x：系数 ${k1.toFixed(1)}`, C.blue),
      text(328, 18, `沿 y = -x：系数 ${(k2 || 0).toFixed(1)}`, C.red, 'end'),
      text(60, 190, `B = ${b.toFixed(2)}　AC - B² = ${(1 - b * b).toFixed(2)}`, C.faint),
      text(328, 190, '上下各按自身峰值', C.grey, 'end'),
    ];
  },
  cells: (b) => {
    const d = 1 - b * b;
    return [
      ['A、C', '1、1'],
      ['AC - B²', d.toFixed(2)],
      d > 1e-9
        ? yes('判定', '极小（碗）')
        : d < -1e-9
          ? no('判定', '鞍点')
          : ['判定', '退化，另判', 13, C.gold],
    ];
  },
  note:
    '$f=x^2+2Bxy+y^2$，$A=C=1$，只调 $B$，所以 $AC-B^2=1-B^2$。$|B|<1$ 时，两条对角线上的截面都往上翘，是碗，原点处极小；$|B|>1$ 时，一条往上，一条往下，是马鞍。' +
    '$B=1$ 正好退化，这个判别法什么也说不出，要另想办法。一阶只看地面平不平，二阶才看形状。',
});

const gr12 = stepper({
  lab: 'θ',
  vals: [20, 40, 60, 80],
  i0: 1,
  fmt: (theta) => `${theta}°`,
  fig: (theta) => {
    const [x, y] = [0.86 * Math.cos(radians(theta)), 0.43 * Math.sin(radians(theta))];
    const [px, py] = [132 + 104 * x, 126 - 104 * y];
    const length = Math.hypot(2 * x, 8 * y);
    const [ux, uy] = [(2 * x) / length, (8 * y) / length];
    const tip: Point = [px + 40 * ux, py - 40 * uy];
    return [
      [0.4, 0.63, 0.86].map((q) =>
        ellipse(132, 126, 104 * q, 52 * q, 'none', { stroke: '#BFD8F2', width: 1.4 }),
      ),
      line(px - 42 * uy, py - 42 * ux, px + 42 * uy, py + 42 * ux, C.blue, 1.4, '4 3'),
      arrow(px, py, px - 42 * uy, py - 42 * ux, C.blue, 1.8, [7, 0.4]),
      arrow(px, py, ...tip, C.red, 2.2),
      dot(px, py, C.blue, 4),
      text(tip[0] + 6, tip[1] + 4, '梯度（最陡）', C.red),
      text(px - 42 * uy - 6, py - 42 * ux - 4, '切向', C.blue, 'end'),
      head('等高线 x²+4y²=c　P 在椭圆上走', 170),
    ];
  },
  cells: (theta) => {
    const [x, y] = [0.86 * Math.cos(radians(theta)), 0.43 * Math.sin(radians(theta))];
    return [
      ['方向 θ', `${theta}°`],
      ['|梯度|', Math.hypot(2 * x, 8 * y).toFixed(3)],
      ['沿切向方向导', '0.000'],
    ];
  },
  note:
    '红箭头是梯度 $(f_x,f_y)$：它总和等高线垂直，指着 $f$ 增加最快的方向，长度就是那个最大的变化率。图里只画方向，长度看中间那一格。' +
    '蓝箭头沿着等高线，$f$ 在那里不变，方向导数是 0。别的方向夹在中间：方向导数等于 $|\\operatorname{grad}f|\\cos\\varphi$，$\\varphi$ 是它和梯度的夹角。',
});

export const differentiation = { pdx, chn, mv2, im2, ex2, gr12 };
