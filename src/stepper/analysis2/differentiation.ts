import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { degrees, equals, printed } from '../kit/num';
import { paper, sketch, unitPoint } from '../kit/paper';
import type { Point } from '../kit/svg';

/** The lectures on differentiation in several variables, and the mean value theorem. */

const pdx = stepper('y₀', [-0.6, -0.3, 0, 0.3, 0.6], {
  i0: 2,
  fmt: (y0) => y0.toFixed(1),
  fig: (y0) => {
    const height = 0.25 + y0 * y0;
    const g = paper([-1.05, 1.3], [0, 1.6], {
      ticksX: [-1, 0, [0.5, 'x = 0.5'], 1],
      title: `截面 y = ${printed(y0)}　斜率 f_x = 1`,
      foot: 'x：−1 → 1　f = x² + y²',
    });
    for (const s of [0.6, 0]) g.curve((x) => x * x + s * s, 'hidden', { x: [-1, 1], width: 1.2 });
    g.curve((x) => x * x + y0 * y0, 'blue', { x: [-1, 1] });
    g.tangent([0.5, height], 1, 'red', { reach: 50 });
    g.dot([0.5, height], 'red');
  },
  cells: (y0) => [
    ['$f_x(0.5,y)$', '1.000'],
    ['$f_y(0.5,y)$', (2 * y0).toFixed(2)],
    ['截面整体', `平移 ${(y0 * y0).toFixed(2)}`, 13],
  ],
  ask: '拖动 $y_0$，蓝线整条在动。盯住红线，再读前两格。',
  note:
    '换一个 $y$，整条截面只是上下平移，斜率一点没变，这就是偏导数“只看 x 方向”：$f_x=2x$ 里没有 $y$。要看见 $f_y=2y$，得让 $y$ 动起来。' +
    '但是<b>两个偏导都存在 ≠ 可微</b>：可微要求有一张平面，不管沿哪条路走近，都贴住曲面，斜着走、拐着弯走都算。两个方向的斜率，不一定拼得出这样的平面。',
});

const chn = stepper('t', [0, 0.393, 0.785, 1.178, 1.571, 2.749, 3.927], {
  i0: 3,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const [c1, c2] = [-(Math.sin(t) ** 2), Math.cos(t) ** 2];
    const g = paper([0.4, 3.6], [-1.1, 1.1], {
      axes: 'x',
      ticksY: [1, -1],
      title: `x = cos t，y = sin t，z = xy　t = ${t.toFixed(3)}`,
      legend: { blue: 'f_x x′', gold: 'f_y y′', green: '和' },
      foot: `两项${c1 * c2 < -1e-6 ? '一正一负，' : ''}合起来才是 dz/dt`,
    });
    g.rect([0.7, 0], [1.3, c1], 'blue', 0.75);
    g.rect([1.7, 0], [2.3, c2], 'gold', 0.75);
    g.dot([3, c1 + c2], 'green');
  },
  cells: (t) => {
    const [c1, c2] = [-(Math.sin(t) ** 2), Math.cos(t) ** 2];
    return [
      ['$f_x\\,x^\\prime$', c1.toFixed(3)],
      ['$f_y\\,y^\\prime$', c2.toFixed(3)],
      ['$\\frac{dz}{dt}$', (c1 + c2).toFixed(3)],
    ];
  },
  ask: '每拖一档，先把前两格相加，再看第三格。',
  note:
    '$z=xy$，$x=\\cos t$，$y=\\sin t$，所以 $\\frac{dz}{dt}=y(-\\sin t)+x\\cos t=\\cos2t$。每一项都是外层偏导 × 内层导数；两项可能都不小，抵消以后才落到 $\\cos2t$；格子里各取三位小数，加起来可能差 0.001。' +
    '变量多了，“两项相加”就变成“每条路径乘一遍、各路再相加”。先把变量画成一棵树，就不会漏掉哪一路。',
});

/** What f = x² + 3y² gains from the origin to (cos θ, sin θ). */
const gain = (theta: number) => Math.cos(theta) ** 2 + 3 * Math.sin(theta) ** 2;

const mv2 = stepper('θ', [0, 0.524, 0.785, 1.047, 1.571], {
  i0: 2,
  fmt: (theta) => theta.toFixed(3),
  fig: (theta) => {
    const k = gain(theta);
    const g = paper([0, 1.05], [0, 3.2], {
      ticksX: [0, 1],
      ticksY: [1, 2, 3],
      names: ['t', ''],
      title: 'g(t) = f(A + t·Δ)',
      foot: `t：0 → 1　θ = ${theta.toFixed(3)}　Δf ${equals(k, 2)}`,
    });
    g.line([0, 0], [1, k], 'guide', { dash: true });
    g.curve((t) => k * t * t, 'blue', { x: [0, 1] });
    g.drop([0.5, k / 4], 'x', 'red');
    g.name([0.5, 0], 'ξ', -90, 'red');
    g.tangent([0.5, k / 4], k, 'red', { reach: 46 });
    g.dot([0.5, k / 4], 'red');
  },
  cells: (theta) => ['端点差 Δf', '割线斜率', 'ξ 处 g′'].map((label) => [label, gain(theta).toFixed(3)]),
  note:
    '$f=x^2+3y^2$，从原点走到 $(\\cos\\theta,\\sin\\theta)$。路上只剩一个变量 $t$，一元中值定理给出 $g(1)-g(0)=g^\\prime(\\xi)$，也就是 $\\Delta f=\\nabla f\\cdot\\Delta$，梯度取在 $\\xi$ 那一点。' +
    '和梯度点乘的是从起点到终点的<b>方向向量</b>，多长就用多长，不化成单位向量；这里它正好长 1。梯度是向量，差是一个数，所以说「梯度等于差商」是不对的。',
});

const im2 = stepper('x₀', [0, 0.3, 0.6, 0.85, 1], {
  i0: 2,
  fmt: (x0) => x0.toFixed(2),
  fig: (x0) => {
    const y0 = Math.sqrt(Math.max(0, 1 - x0 * x0));
    const colour = y0 ? 'green' : 'red';
    const g = paper([-2, 2], [-1.2, 1.35], {
      equal: true,
      title: 'F = x² + y² − 1 = 0',
      foot: y0
        ? [`F_y ${equals(2 * y0, 2)} ≠ 0 → 切线不竖直，y = y(x) 解得出来`, colour]
        : ['F_y = 0 → 切线竖直，这一段解不出 y = y(x)', colour],
    });
    g.circle([0, 0], 1);
    if (y0) g.tangent([x0, y0], -x0 / y0, colour, { reach: 40 });
    else g.line([1, -0.8], [1, 0.8], colour, { width: 2.6 });
    g.dot([x0, y0], colour, { name: 'P' });
  },
  cells: (x0) => {
    const y0 = Math.sqrt(Math.max(0, 1 - x0 * x0));
    return [
      ['$F_y=2y$', (2 * y0).toFixed(3)],
      ['$y^\\prime=-\\frac{F_x}{F_y}$', y0 > 1e-9 ? (-x0 / y0).toFixed(3) : '∞'],
      y0 > 1e-9 ? yes('局部可解？', '可以') : no('局部可解？', '不行'),
    ];
  },
  ask: '把点往右拖到底，一路读第一格，再看切线。',
  note:
    '隐函数存在定理要三样：点在曲线上，$F(x_0,y_0)=0$；$F$ 的偏导数连续；$F_y(x_0,y_0)\\neq0$。第三样说的就是：<b>曲线在那里不能竖直</b>。' +
    '圆的最右端是竖直的：往左一点，一个 $x$ 有两个 $y$；往右一点，一个也没有，凑不成函数。离开左右两端，附近就解得出来。',
});

const ex2 = stepper('B', [0, 0.4, 0.7, 1, 1.2, 1.5], {
  i0: 2,
  fmt: (b) => b.toFixed(2),
  fig: (b) => {
    const g = paper([-1, 1], [-0.65, 2.6], {
      axes: 'xy',
      legend: { blue: `沿 y = x：系数 ${(1 + b).toFixed(1)}`, red: `沿 y = −x：系数 ${(1 - b).toFixed(1)}` },
      foot: `B = ${b.toFixed(2)}　AC − B² = ${(1 - b * b).toFixed(2)}`,
    });
    g.curve((t) => (1 + b) * t * t, 'blue');
    g.curve((t) => (1 - b) * t * t, 'red');
    g.dot([0, 0], 'ink');
  },
  cells: (b) => {
    const d = 1 - b * b;
    return [
      ['A、C', '1、1'],
      ['$AC-B^2$', d.toFixed(2)],
      d > 1e-9
        ? yes('判定', '极小（碗）')
        : d < -1e-9
          ? no('判定', '鞍点')
          : ['判定', '退化，另判', 13, C.gold],
    ];
  },
  ask: '一档一档往右拖，看两条对角线上的截面各往哪边弯。',
  note:
    '$f=\\frac12x^2+Bxy+\\frac12y^2$，$A=f_{xx}=1$，$C=f_{yy}=1$，只调 $f_{xy}=B$，所以 $AC-B^2=1-B^2$。$|B|<1$ 时，两条对角线上的截面都往上翘，是碗，原点处极小；$|B|>1$ 时，一条往上，一条往下，是马鞍。' +
    '$B=1$ 正好退化，这个判别法什么也说不出，要另想办法。一阶只看地面平不平，二阶才看形状。',
});

/** A point of the ellipse x² + 4y² = 0.86², and the gradient of x² + 4y² there: its length and its direction. */
function onContour(theta: number) {
  const [x, y] = unitPoint(theta, 0.86);
  const p: Point = [x, y / 2];
  return { p, length: Math.hypot(2 * x, 4 * y), gradient: degrees(Math.atan2(4 * y, 2 * x)) };
}

const gr12 = stepper('θ', [20, 40, 60, 80], {
  i0: 1,
  fmt: (theta) => `${theta}°`,
  fig: (theta) => {
    const { p, gradient } = onContour(theta);
    const [ux, uy] = unitPoint(gradient, 0.4);
    const g = sketch([-1.1, 1.9], [-0.5, 1.05], {
      title: '等高线 x² + 4y² = c　P 在椭圆上走',
      foot: 'P = (0.86 cos θ, 0.43 sin θ)，θ 不是 OP 的倾角',
    });
    for (const q of [0.4, 0.63, 0.86]) g.ellipse([0, 0], q, q / 2, 'hidden', { width: 1.4 });
    g.line([p[0] - 0.4, p[1]], [p[0] + 0.4, p[1]], 'hidden', { width: 1.2 });
    g.line([p[0], p[1] - 0.4], [p[0], p[1] + 0.4], 'hidden', { width: 1.2 });
    g.line(p, [p[0] + uy, p[1] - ux], 'blue', { dash: true });
    g.arrow(p, [p[0] - uy, p[1] + ux], 'blue');
    g.arrow(p, [p[0] + ux, p[1] + uy], 'red', { width: 2.6 });
    g.name([p[0] + ux, p[1] + uy], '梯度（最陡）', 0, 'red');
    g.name([p[0] - uy, p[1] + ux], '切向', 180, 'blue');
    g.dot(p, 'ink', { name: 'P', toward: -110 });
  },
  cells: (theta) => [
    ['梯度的方向', `${onContour(theta).gradient.toFixed(0)}°`],
    ['|梯度|', onContour(theta).length.toFixed(3)],
    ['沿切向方向导', '0.000'],
  ],
  ask: '让 $P$ 沿等高线走，看两支箭头，再读中间一格。',
  note:
    '红箭头是梯度 $(f_x,f_y)$：它总和等高线垂直，指着 $f$ 增加最快的方向，长度就是那个最大的变化率。图里只画方向，长度看中间那一格。' +
    '蓝箭头沿着等高线，$f$ 在那里不变，方向导数是 0。换一个方向 $(\\cos\\alpha,\\sin\\alpha)$，方向导数是 $f_x\\cos\\alpha+f_y\\sin\\alpha=|\\operatorname{grad}f|\\cos\\varphi$，$\\varphi$ 是它和梯度的夹角，$\\varphi=0$ 时最大。',
});

export const differentiation = { pdx, chn, mv2, im2, ex2, gr12 };
