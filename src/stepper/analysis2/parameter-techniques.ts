import { stepper } from '../kit/model';
import { equals, gammaOf, midpointSum } from '../kit/num';
import { paper } from '../kit/paper';
import type { Scale } from '../kit/plot';
import { range } from '../kit/plot';

/** The technique cards on integrals with a parameter: one worked example each. */

/** F(y) = ∫ ln(1 + xy)/x dx from 0 to 1, and its derivative. */
const total: Scale = (y) => midpointSum((x) => Math.log(1 + x * y) / x, 0, 1, 200);
const growth: Scale = (y) => Math.log(1 + y) / y;

const ex15a = stepper('y', [0.5, 1, 2, 3, 5], {
  i0: 1,
  fmt: (y) => y.toFixed(1),
  fig: (y) => {
    const g = paper([0, 5.6], [0, 3.4], {
      title: 'F(y) = ∫₀¹ ln(1+xy)/x dx：在积分号下对 y 求导',
      foot: '切线斜率 = ln(1+y)/y',
      ticksX: range(1, 5),
      names: ['y', ''],
    });
    g.curve(total, 'blue', { x: [0.02, 5.4], name: 'F(y)', toward: 135 });
    g.tangent([y, total(y)], growth(y), 'gold');
    g.dot([y, total(y)], 'red');
  },
  cells: (y) => [
    ['F(y)（数值积出来）', total(y).toFixed(4)],
    ['F′ = ln(1+y)/y', growth(y).toFixed(4)],
    ['解析式', '$F=\\int_0^y\\frac{\\ln(1+t)}t\\,dt$', 12],
  ],
  note:
    "$F$ 写不成初等函数，它的导数却只要一步：$f_y=\\frac1{1+xy}$，$F'(y)=\\int_0^1\\frac{dx}{1+xy}=\\frac{\\ln(1+y)}y$。" +
    '$f=\\frac{\\ln(1+xy)}x$ 在 $x=0$ 处没有定义，补上极限 $y$，它就在闭矩形上连续了。$f$ 和 $f_y$ 都连续，连续、换序、求导三件事一起到手。',
});

const ex15b = stepper('α', [0, 0.5, 1, 2, 5], {
  i0: 2,
  fmt: (a) => a.toFixed(1),
  fig: (a) => {
    const g = paper([0, 8], [0, 1.1], {
      names: ['x', '被积函数'],
      title: '蓝：e^(−αx)/(1 + x²)　黄虚线：控制函数 1/(1 + x²)',
      foot: ['控制函数积分收敛，而且一直压在蓝线上面', 'gold'],
      ticksX: [0, 4, 8],
      ticksY: [1],
    });
    g.curve((x) => Math.exp(-a * x) / (1 + x * x), 'blue');
    g.curve((x) => 1 / (1 + x * x), 'gold', { dash: true });
  },
  cells: (a) => [
    ['α', a.toFixed(1)],
    ['积分值', midpointSum((x) => Math.exp(-a * x) / (1 + x * x), 0, 40, 4000).toFixed(4)],
    ['控制函数积分 π/2', (Math.PI / 2).toFixed(4)],
  ],
  note: (a) =>
    '这是 Weierstrass 判别法：找一个不含参数的 $g(x)$，$|f(x,\\alpha)|\\leqslant g(x)$，$\\int g$ 收敛，$\\int f$ 就对所有 $\\alpha$ 一致收敛。在某一个 $\\alpha_0$ 处收敛，不等于一致收敛。' +
    '麻烦常在端点 $\\alpha=0$。别的题里压不住，就退一步，改在 $[\\alpha_0,\\ +\\infty)$ 上找，$\\alpha_0>0$。' +
    (a ? '' : '这一档两条线重合，积分本该是 $\\frac\\pi2$；数值只积到 $x=40$，所以少了一点。'),
});

const damped: Scale = (a) => Math.PI / 2 - Math.atan(a);

const ex15c = stepper('α', [0, 0.3, 0.6, 1, 2, 4], {
  i0: 2,
  fmt: (a) => a.toFixed(1),
  fig: (a) => {
    const g = paper([0, 4.4], [0, 1.8], {
      title: ['I(α) = ∫₀^∞ e^(−αx) sin x / x dx，', '求导得 −1/(1 + α²)'],
      foot: ['α → 0 时要能取极限：靠的是一致收敛', 'red'],
      ticksX: range(1, 4),
      ticksY: [[Math.PI / 2, 'π/2']],
      names: ['α', 'I(α)'],
    });
    g.level(Math.PI / 2);
    g.curve(damped, 'blue');
    g.dot([a, damped(a)], 'red');
  },
  cells: (a) => [
    ['α', a.toFixed(1)],
    ['$I(\\alpha)=$<br>$\\frac\\pi2-\\arctan\\alpha$', damped(a).toFixed(4)],
    ['α → 0 的极限 π/2', (Math.PI / 2).toFixed(4)],
  ],
  note:
    '乘上<b>收敛因子</b> $e^{-\\alpha x}$，$\\alpha\\geqslant\\delta>0$ 时远处压得住，求导和积分可以换位置；算完再让 $\\alpha\\to0^+$。不查一致收敛，直接代 $\\alpha=0$，是常见的跳步。' +
    '还有一招也是加参数：$\\frac{\\cos ax-\\cos bx}x=\\int_a^b\\sin xy\\,dy$，把一个差写成积分，再换次序。',
});

const bell = (a: number) => (x: number) => Math.exp(-(x ** a));

const ex15d = stepper('α', [0.5, 1, 1.5, 2, 3], {
  i0: 1,
  fmt: (a) => a.toFixed(1),
  fig: (a) => {
    const g = paper([0, 6], [0, 1.05], {
      title: '代换 x = u^(1/α)：α 被挪到 u 的指数上，标准形接手',
      foot: ['非负函数：代换后收敛，原积分就收敛', 'gold'],
      names: ['x', 'exp(−x^α)'],
      ticksX: [0, 3, 6],
      ticksY: [1],
    });
    g.curve(bell(a), 'blue');
    g.dot([(1 / a) ** (1 / a), Math.exp(-1 / a)], 'red', { name: 'u = 1/α' });
  },
  cells: (a) => [
    ['α', a.toFixed(1)],
    ['从 0 积到 6', midpointSum(bell(a), 0, 6, 4000).toFixed(4)],
    ['代换后', `Γ(1+1/α)<br>${a === 1 ? '= 1' : equals(gammaOf(1 + 1 / a), 2)}`, 14],
  ],
  note: (a) =>
    (a === 0.5
      ? '这一档两个数差得远：数值只积到 6，$e^{-\\sqrt x}$ 在 6 以后还有一大截。'
      : '数值只积到 6，后面几乎没有了，所以两个数很接近。') +
    '换元是为了凑出标准形 $\\int_0^{+\\infty}t^{s-1}e^{-t}\\,dt$。二重积分也一样：$x=u^{\\frac2\\alpha}$、$y=v^{\\frac2\\beta}$ 把 $\\iint e^{-(x^\\alpha+y^\\beta)}\\,dx\\,dy$ 变成 $\\frac4{\\alpha\\beta}\\iint u^{\\frac2\\alpha-1}v^{\\frac2\\beta-1}e^{-(u^2+v^2)}\\,du\\,dv$。换完要回头查：Jacobi 行列式乘了没有，区域对上没有。',
});

export const parameterTechniques = { ex15a, ex15b, ex15c, ex15d };
