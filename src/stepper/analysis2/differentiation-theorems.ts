import type { Colour } from '../kit/colours';
import { stepper } from '../kit/model';
import { degrees } from '../kit/num';
import { paper, sketch, unitPoint } from '../kit/paper';
import type { Point } from '../kit/svg';

/** The quick cards on differentiation in several variables: one theorem each. */

const hmix12 = stepper('走法', ['横后竖', '竖后横'], {
  fig: (stop) => {
    const isFirst = stop === 0;
    const end: Point = [1.4, 0.4];
    const g = sketch([-0.8, 2.2], [-0.4, 0.8], {
      title: isFirst ? '红：先横后竖　蓝：先竖后横' : '蓝：先竖后横（高亮）　红：先横后竖',
      foot: '上下两条横边的差之差 = 左右两条竖边的差之差',
    });
    const route = (corner: Point, colour: Colour, isChosen: boolean) =>
      g.path([[0, 0], corner, end], colour, { width: isChosen ? 4 : 1.4, dash: !isChosen });
    route([end[0], 0], 'red', isFirst);
    route([0, end[1]], 'blue', !isFirst);
    g.dot([0, 0], 'ink', { name: '起点 (0, 0)', toward: 180 });
    g.dot(end, 'green', { name: '同一终点 (1.4, 0.4)', toward: 0 });
  },
  cells: (stop) => [
    ['走的顺序', stop ? '先竖后横' : '先横后竖', 13],
    ['总改变量', '0.784'],
    ['两种走法之差', '0.000'],
  ],
  ask: '两条路到同一个终点。换一个走法，看后两格。',
  note:
    '把 x、y 各挪一点，先横着走再竖着走，和先竖后横，落到的都是同一个点，改变量当然一样（这里 $f=x^2y$）。这对任何函数都对，还说明不了混合偏导相等。' +
    '要看的是四个角：上边从左到右的改变，减去下边的，等于右边从下到上的改变，减去左边的。这个数除以矩形的面积，再让矩形缩小，既趋于 $f_{xy}$，也趋于 $f_{yx}$。所以只要两个混合偏导连续，它们就相等 —— 换序不花钱。',
});

const vfun12 = stepper('deg', [20, 35, 50, 65, 75], {
  i0: 2,
  fig: (deg) => {
    const [x, y] = unitPoint(deg);
    const g = paper([-1.3, 2], [0, 1.5], {
      equal: true,
      ticksX: [-1, 1],
      title: 'r(t) = (cos t, sin t)，红箭头是它的导数',
      foot: `t = ${deg}°　r′(t) = (−sin t, cos t)`,
    });
    g.trace(unitPoint, [0, 180], 'guide');
    g.arrow([0, 0], [x, y], 'blue', { name: 'r(t)', toward: -45 });
    g.arrow([x, y], [x - y, y + x], 'red', { name: 'r′(t)' });
  },
  cells: (deg) => {
    const [cos, sin] = unitPoint(deg);
    return [
      ['$f_1(t),\\ f_2(t)$', `${cos.toFixed(2)}, ${sin.toFixed(2)}`, 13],
      ["$f_1',\\ f_2'$", `${(-sin).toFixed(2)}, ${cos.toFixed(2)}`, 13],
      ['速度 |r′|', '1.000'],
    ];
  },
  note: '向量值函数 $f=(f_1,f_2)$ 可微，等价于每个分量各自都可微，这里的 $f$ 就是 $r$。导数就是把各个分量的导数排在一起，仍是一个向量；写成矩阵，每个分量占 Jacobi 矩阵的一行。只要有一个分量不可微，整体就不可微。这里的 t 用弧度求导，滑块上标的是度数。',
});

const geo12 = stepper('x₀', [0.5, 1, 1.5, 2, 2.5], {
  i0: 2,
  fmt: (x0) => x0.toFixed(1),
  fig: (x0) => {
    const y0 = 0.95 - 0.5 * (x0 - 1) ** 2;
    const length = Math.hypot(1, 1 - x0);
    const g = paper([0, 4], [-0.4, 1.8], {
      equal: true,
      axes: 'x',
      title: '蓝 = 曲面剖面，绿 = 切平面（只见剖面）',
      foot: '红箭头垂直于绿线：法向垂直于切平面',
    });
    g.curve((t) => 0.95 - 0.5 * (t - 1) ** 2, 'blue', { x: [0.05, 2.6] });
    g.tangent([x0, y0], 1 - x0, 'green', { reach: 36 });
    const tip: Point = [x0 + (0.7 * (x0 - 1)) / length, y0 + 0.7 / length];
    g.arrow([x0, y0], tip, 'red');
    g.name(tip, '∇F 法向', 0, 'red');
    g.dot([x0, y0], 'blue', { name: 'P₀', toward: -100 });
  },
  cells: (x0) => [
    ['P₀ 的 x', x0.toFixed(2)],
    ['切平面斜率', (1 - x0).toFixed(2)],
    ['法向 ∇F', x0 === 1 ? '(0, 1)' : `(${(x0 - 1).toFixed(2)}, 1)`],
  ],
  note: '$F$ 的偏导数连续，曲面 $F(x,y,z)=0$ 在 $P_0$ 处的法向量就是 $\\nabla F(P_0)$，只要它不是零向量；切平面过 $P_0$，和它垂直。这里少画一维：绿线是切平面的剖面，红箭头是法向，两个总是垂直。两张曲面相交成一条曲线，曲线的切向量是两个梯度的叉积，只要两个梯度不共线。',
});

const inv12 = stepper('x₀', [0.3, 0.5, 0.7, 0.9, 1.2], {
  i0: 2,
  fmt: (x0) => x0.toFixed(2),
  fig: (x0) => {
    const g = paper([0, 2.6], [0, 1.6], {
      equal: true,
      ticksX: [[x0, 'x₀'], 2],
      title: '蓝 y = x²，绿 y = √x（互为反函数）',
      foot: `x₀ = ${x0.toFixed(2)}　灰虚线是镜面 y = x`,
    });
    g.straight(1, 0, 'grey', { dash: true, width: 1.2 });
    g.curve((x) => x * x, 'blue');
    g.curve(Math.sqrt, 'green');
    g.line([x0, x0 * x0], [x0 * x0, x0], 'red', { dash: true, width: 1.4 });
    g.dot([x0, x0 * x0], 'blue');
    g.dot([x0 * x0, x0], 'green');
  },
  cells: (x0) => [
    ['取 x₀', x0.toFixed(2)],
    ['y = f(x₀)', (x0 * x0).toFixed(3)],
    ['f′(x₀)', (2 * x0).toFixed(2)],
  ],
  ask: '绿线是蓝线沿灰色虚线折过去得到的。先看它在绿点陡不陡，再猜第三格和它的斜率是什么关系。',
  note: '反函数的图就是把原图沿 y=x 折过去。所以反函数的导数必然是原导数的倒数（原导数不是 0）：(f⁻¹)′(y)=1/f′(x)。折一次，斜率就翻个身。',
});

/** The six stops of a point on x² + 4y² = 4; its gradient there is turned further than the point. */
const onEllipse = (stop: number) => {
  const [x, y] = unitPoint([0, 10, 20, 30, 40, 60][stop - 1]!);
  return { p: [2 * x, y] as const, gradient: degrees(Math.atan2(2 * y, x)), isRising: x > 2 * y };
};

const lag12 = stepper('P', [1, 2, 3, 4, 5, 6], {
  fmt: (stop) => `第 ${stop} 站`,
  fig: (stop) => {
    const { p, gradient } = onEllipse(stop);
    const g = sketch([-1.4, 3.4], [-1, 1.9], {
      legend: { red: '约束 x² + 4y² 的梯度', blue: 'x + y 的梯度' },
    });
    const tip = (direction: number, r: number): Point => {
      const [x, y] = unitPoint(direction, r);
      return [p[0] + x, p[1] + y];
    };
    g.ellipse([0, 0], 2, 1, 'guide');
    g.arrow(p, tip(45, 1), 'blue');
    g.arrow(p, tip(gradient, 0.75), 'red', { width: 2.8 });
    g.dot(p, 'ink', { name: 'P', toward: -150 });
  },
  cells: (stop) => {
    const { p, gradient, isRising } = onEllipse(stop);
    return [
      ['红箭头的方向', `${gradient.toFixed(0)}°`],
      ['P 处的 x + y', (p[0] + p[1]).toFixed(3)],
      ['再往前走，x + y', isRising ? '还在升' : '在降', 14],
    ];
  },
  note: '两支箭头只要还没对齐，$x+y$ 沿着椭圆就有一头在升，$P$ 还不是最高的地方。对齐的时候，往前往后的变化率都是 0。$f$ 是 $x+y$，$g$ 是约束，写出来就是 $\\nabla f=\\lambda\\nabla g$。',
});

export const differentiationTheorems = { hmix12, vfun12, geo12, inv12, lag12 };
