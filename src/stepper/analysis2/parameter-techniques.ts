import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { gammaOf, midpointSum } from '../kit/num';
import { boxAxes, boxX, boxY, curve, type Scale } from '../kit/plot';
import { dot, line, path, text } from '../kit/svg';

/** The technique cards on integrals with a parameter: one worked example each. */

/** F(y) = ∫ ln(1 + xy)/x dx from 0 to 1, and its derivative. */
const total: Scale = (y) => midpointSum((x) => Math.log(1 + x * y) / x, 0, 1, 200);
const growth: Scale = (y) => Math.log(1 + y) / y;

const ex15a = stepper({
  lab: 'y',
  vals: [0.5, 1, 2, 3, 5],
  i0: 1,
  fmt: (y) => y.toFixed(1),
  fig: (y0) => {
    const x = boxX(0.3, 5.5);
    const y = boxY(3.4);
    const on = (dy: number) => [x(y0 + dy), y(total(y0) + dy * growth(y0))] as const;
    return [
      boxAxes('y', 'F(y)'),
      path(curve(total, 0.35, 5.35, 90, x, y), C.blue, 1.9),
      line(...on(-0.45), ...on(0.45), C.gold, 1.6),
      dot(x(y0), y(total(y0)), C.red, 4.2),
      text(24, 20, 'F(y) = int_0^1 ln(1+xy)/x dx：在积分号下对 y 求导'),
      text(306, 140, '切线斜率 = ln(1+y)/y', C.gold, 'end'),
    ];
  },
  cells: (y) => [
    ['F(y)（数值积出来）', total(y).toFixed(4)],
    ['Fprime = ln(1+y)/y', growth(y).toFixed(4)],
    ['解析式', 'F = int_0^y ln(1+t)/t dt', 12],
  ],
  note:
    "$F$ 写不成初等函数，它的导数却只要一步：$f_y=\\frac1{1+xy}$，$F'(y)=\\int_0^1\\frac{dx}{1+xy}=\\frac{\\ln(1+y)}y$。" +
    '$f=\\frac{\\ln(1+xy)}x$ 在 $x=0$ 处没有定义，补上极限 $y$，它就在闭矩形上连续了。$f$ 和 $f_y$ 都连续，连续、换序、求导三件事一起到手。',
});

const ex15b = stepper({
  lab: 'alpha',
  vals: [0, 0.5, 1, 2, 5],
  i0: 2,
  fmt: (a) => a.toFixed(1),
  fig: (a) => {
    const x = boxX(0, 8);
    const y = boxY(1.15);
    return [
      boxAxes('x', ''),
      path(
        curve((t) => 1 / (1 + t * t), 0, 8, 100, x, y),
        C.gold,
        1.3,
        '5 4',
      ),
      path(
        curve((t) => Math.exp(-a * t) / (1 + t * t), 0, 8, 100, x, y),
        C.blue,
        1.8,
      ),
      text(60, 20, '蓝：e^-ax /(1+x^2)　黄虚线：控制函数 1/(1+x^2)', C.blueInk),
      text(34, 188, '控制函数积分收敛，而且一直压在蓝线上面', C.gold),
    ];
  },
  cells: (a) => [
    ['alpha', a.toFixed(1)],
    ['积分值', midpointSum((x) => Math.exp(-a * x) / (1 + x * x), 0, 40, 4000).toFixed(4)],
    ['控制函数积分 pi/2', (Math.PI / 2).toFixed(4)],
  ],
  note: (a) =>
    '这是 Weierstrass 判别法：找一个不含参数的 $g(x)$，$|f(x,\\alpha)|\\leqslant g(x)$，$\\int g$ 收敛，$\\int f$ 就对所有 $\\alpha$ 一致收敛。在某一个 $\\alpha_0$ 处收敛，不等于一致收敛。' +
    (a === 0
      ? '这一档两条线重合，积分本该是 $\\frac\\pi2$；数值只积到 $x=40$，所以少了一点。'
      : '麻烦常在端点 $\\alpha=0$。别的题里压不住，就退一步，改在 $[\\alpha_0,\\ +\\infty)$ 上找，$\\alpha_0>0$。'),
});

const damped: Scale = (a) => Math.PI / 2 - Math.atan(a);

const ex15c = stepper({
  lab: 'alpha',
  vals: [0, 0.3, 0.6, 1, 2, 4],
  i0: 2,
  fmt: (a) => a.toFixed(1),
  fig: (a) => {
    const x = boxX(-0.1, 4.2);
    const y = boxY(1.7);
    const limit = y(Math.PI / 2);
    return [
      boxAxes('alpha', ''),
      line(56, limit, 306, limit, C.gold, 1, '5 4'),
      text(306, limit + 15, 'pi/2', C.gold, 'end'),
      path(curve(damped, 0, 4.1, 100, x, y), C.blue, 1.9),
      dot(x(a), y(damped(a)), C.red, 4.2),
      text(60, 20, 'I(a) = int_0^inf e^-ax sin x / x dx'),
      text(306, 92, '求导得 -1/(1+a^2)', C.blue, 'end'),
      text(34, 188, 'a -> 0 时要能取极限：靠的是一致收敛', C.red),
    ];
  },
  cells: (a) => [
    ['alpha', a.toFixed(1)],
    ['I(alpha) = pi/2 - arctan a', damped(a).toFixed(4)],
    ['a -> 0 的极限 pi/2', (Math.PI / 2).toFixed(4)],
  ],
  note:
    '乘上<b>收敛因子</b> $e^{-\\alpha x}$，$\\alpha>0$ 时远处压得住，求导和积分可以换位置；算完再让 $\\alpha\\to0^+$。不查一致收敛，直接代 $\\alpha=0$，是常见的跳步。' +
    '还有一招也是加参数：$\\frac{\\cos ax-\\cos bx}x=\\int_a^b\\sin xy\\,dy$，把一个差写成积分，再换次序。',
});

const bell = (a: number) => (x: number) => Math.exp(-(x ** a));

const ex15d = stepper({
  lab: 'alpha',
  vals: [0.5, 1, 1.5, 2, 3],
  i0: 1,
  fmt: (a) => a.toFixed(1),
  fig: (a) => {
    const x = boxX(0, 6);
    const y = boxY(1.05);
    const mark = (1 / a) ** (1 / a);
    return [
      boxAxes('x', ''),
      path(curve(bell(a), 0, 6, 110, x, y), C.blue, 1.9),
      dot(x(mark), y(bell(a)(mark)), C.red, 4),
      text(60, 20, '代换 x = u^(1/a)：奇异被挪到指数上，标准形接手', C.blueInk),
      text(306, 60, '蓝：e^(-x^a)', C.blue, 'end'),
      text(34, 188, '非负函数：代换后收敛，原积分就收敛', C.gold),
    ];
  },
  cells: (a) => [
    ['alpha', a.toFixed(1)],
    ['int_0^6 数值', midpointSum(bell(a), 0, 6, 400).toFixed(4)],
    ['代换后', `Gamma<br>(1+1/alpha)<br>= ${a === 1 ? 1 : gammaOf(1 + 1 / a).toFixed(2)}`, 12],
  ],
  note: (a) =>
    (a === 0.5
      ? '这一档两个数差得远：数值只积到 6，$e^{-\\sqrt x}$ 在 6 以后还有一大截。'
      : '数值只积到 6，后面几乎没有了，所以两个数对得上。') +
    '换元是为了凑出标准形 $\\int_0^{+\\infty}t^{s-1}e^{-t}\\,dt$。二重积分也一样：$x=u^{\\frac2\\alpha}$、$y=v^{\\frac2\\beta}$ 把 $\\iint e^{-(x^\\alpha+y^\\beta)}\\,dx\\,dy$ 变成 $\\frac4{\\alpha\\beta}$ 乘一个 $e^{-(u^2+v^2)}$ 的积分。换完要回头查：Jacobi 行列式乘了没有，区域对上没有。',
});

export const parameterTechniques = { ex15a, ex15b, ex15c, ex15d };
