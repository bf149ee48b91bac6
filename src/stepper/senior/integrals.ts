import { board } from '../kit/board';
import type { Words } from '../kit/frame';
import { stepper } from '../kit/model';
import { equals } from '../kit/num';
import { paper } from '../kit/paper';
import { range, type Scale } from '../kit/plot';

/** Antiderivatives, how to find them, and what they are worth for an area. */

const CONSTANTS = [-1.1, -0.4, 0, 0.6];

const x9pr = stepper('常数 C', CONSTANTS, {
  i0: 2,
  fmt: (c) => `C = ${c}`,
  fig: (c) => {
    const F = (constant: number) => (t: number) => t ** 3 / 3 + constant;
    const g = paper([-1.6, 1.6], [-2, 2], {
      aside: [['F′(x) = f(x)', 'blue'], [`C = ${c}`, 'red']],
    }); // biome-ignore format: two remarks
    g.upright(0.9);
    for (const other of CONSTANTS.filter((each) => each !== c)) {
      g.curve(F(other), 'hidden', { width: 1.4 });
      g.tangent([0.9, F(other)(0.9)], 0.81, 'ochre', { reach: 18, width: 1.2, dash: true });
    }
    g.curve(F(c), 'blue', { width: 2.4 });
    g.tangent([0.9, F(c)(0.9)], 0.81, 'gold', { width: 2.2 });
    g.dot([0.9, F(c)(0.9)], 'red');
  },
  caption: '同一条曲线的上下平移都是原函数：切线斜率处处相同',
  cells: (c) => [
    ['F(x)', `x³/3 ${c < 0 ? '−' : '+'} ${Math.abs(c)}`, 15],
    ['F′(x)', 'x²'],
  ],
  ask: '每条曲线在哪儿穿过 $y$ 轴？拖一拖，和 $C$ 对一对。',
  note:
    '四条曲线在同一个 x 处，切线都平行：加上去的常数，求导是 0，不改变陡度。所以问「谁的导数是 $x^2$」，答案是一整族，写成 $\\frac{x^3}3+C$。' +
    '题目再给一个点，才挑得出一条：过 (0, 2)，代进去得 C = 2。<b>先写 +C，再代点</b>，顺序别反。',
});

const x9nc = stepper('写法', ['漏掉常数', '带上常数'], {
  i0: 1,
  fig: (complete) => {
    const g = board(3, 1, {
      title: complete ? '+C 不能漏，一族原函数差一个常数' : ['漏掉常数，求导验算也看不出来', 'red'],
      foot: ['∫ f(x) dx = F(x) + C', 'blue'],
    });
    g.tile([0, 0], 'f(x)', 'blue');
    g.tile([2, 0], complete ? 'F(x) + C' : 'F(x)', complete ? 'blue' : 'red');
    g.arrow([0.5, -0.08], [1.5, -0.08], 'gold', { name: '积分', toward: 90 });
    g.arrow([1.5, 0.08], [0.5, 0.08], 'blue', { name: '求导', toward: 270 });
  },
  caption: (complete) =>
    complete ? '积分往右走，求导往回走' : '积分再求导总会回到 f(x)：漏没漏 +C，绕这一圈看不出来',
  cells: (complete) => [
    ['∫f dx', complete ? 'F(x) + C' : 'F(x)', 12],
    ['再求导', complete ? '回到 f(x)' : '还是 f(x)（看不出问题）', 12],
  ],
  note: (complete) =>
    complete
      ? '不定积分问的是「所有」原函数，C 就是把它们一网打尽。几项分别积分，各有一个常数，合起来还是一个常数，<b>末尾写一个 C 就够</b>。'
      : '常数求导是 0，所以漏没漏，验算都对，只能靠习惯。<b>+C 不是装饰</b>：题目还要曲线过某一点时，漏了它，这个条件就没地方代。算定积分倒不用写，两头一减就没了。',
});

const BASIC = [
  { f: 'xⁿ', F: 'xⁿ⁺¹/(n+1)', tex: ['x^n', '\\frac{x^{n+1}}{n+1}+C'], plot: (x: number) => x ** 3 / 3, slope: 1.21, at: 1.1 },
  { f: '1/x', F: 'ln|x|', tex: ['\\frac1x', '\\ln|x|+C'], plot: Math.log, slope: 1 / 1.4, at: 1.4 },
  { f: 'eˣ', F: 'eˣ', tex: ['e^x', 'e^x+C'], plot: Math.exp, slope: Math.exp(0.6), at: 0.6 },
  { f: 'sin x', F: '−cos x', tex: ['\\sin x', '-\\cos x+C'], plot: (x: number) => -Math.cos(x), slope: Math.sin(1), at: 1 },
  { f: 'cos x', F: 'sin x', tex: ['\\cos x', '\\sin x+C'], plot: Math.sin, slope: Math.cos(1), at: 1 },
] as const; // biome-ignore format: a table

const x9tab = stepper('公式', range(0, 4), {
  i0: 1,
  fmt: (row) => BASIC[row]!.f,
  fig: (row) => {
    const { plot, slope, at } = BASIC[row]!;
    const most = Math.max(...range(0, 40).map((k) => Math.abs(plot(0.12 + 0.0495 * k))));
    const g = paper([0, 2.1], [-1.1 * most, 1.1 * most], {
      axes: 'x',
      title: [`蓝线是原函数，${row ? '' : 'n = 2，'}C = 0`, '它在红点的斜率，就是被积函数在那里的值'],
      aside: BASIC.map(({ f, F }, k): Words => [`∫ ${f} dx = ${F} + C`, k === row ? 'blue' : 'grey']),
    });
    g.curve(plot, 'blue', { x: [0.12, 2.1] });
    g.tangent([at, plot(at)], slope, 'gold', { reach: 20 });
    g.dot([at, plot(at)], 'red');
  },
  caption: '把导数表倒过来抄一遍，就是这张积分表',
  cells: (row) => [
    ['被积函数', `$${BASIC[row]!.tex[0]}$`],
    ['原函数', `$${BASIC[row]!.tex[1]}$`, 15],
  ],
  note: [
    '求导是「拿下来、减 1」，倒着走就是「加 1、除下去」：$\\int x^2dx=\\frac{x^3}3+C$。<b>先加 1，再除以新的指数</b>。n = −1 时分母是 0，归下一条管。',
    '图上是 x > 0 的一半，x &lt; 0 那边对称过去，所以要绝对值：$\\ln(-x)$ 的导数也是 $\\frac1x$。$\\int\\frac1{x^2}dx$ 不是 ln，它是 $x^{-2}$，用上一条。',
    '导数是自己，积分也是自己。换成 $e^{2x}$，求导会多出一个 2，所以积分要除掉：$\\frac12e^{2x}+C$。',
    '<b>负号最容易丢</b>。不用背，验一下：−cos x 求导，负负得正，是 sin x，对了。',
    'sin x 求导就是 cos x，没有负号。分不清和上一条谁带负号时，都用求导验，两秒钟。',
  ],
});

const x9lin = stepper('法则', ['常数倍', '和差'], {
  fig: () => {
    const g = paper([0, 2.7], [0, 6], {
      axes: 'x',
      title: ['∫ (αf + βg) = α∫f + β∫g', ['金色曲线 = 1.4 f + 0.7 g', 'gold']],
    });
    g.curve((t) => 0.5 * t * t, 'blue', { x: [0, 2.5], name: 'f', toward: 0 });
    g.curve((t) => 0.9 * t, 'red', { x: [0, 2.5], name: 'g', toward: 0 });
    g.curve((t) => 0.7 * t * t + 0.63 * t, 'ochre', { x: [0, 2.5], width: 2.4 });
  },
  caption: '积分是“线性算子”：常数可以提出去，和可以拆开来',
  cells: (sum) => [
    ['式子', sum ? '∫(f ± g) = ∫f ± ∫g' : '∫ k f dx = k ∫ f dx', 11.5],
    ['为什么', '求导是线性的', 12],
  ],
  note: (sum) =>
    sum
      ? '(F ± G)′ = F′ ± G′，倒过来就是这一条：金线每处的高，是 1.4 份 f 加 0.7 份 g，线下的面积也这样加。积分先提常数，再拆开。<b>加减能拆，乘除不能拆</b>：$\\int x\\cdot x\\,dx=\\frac{x^3}3+C$，拆开来乘却得 $\\frac{x^4}4$。乘积能乘开的，先乘开。'
      : '(kF)′ = kF′，倒过来就是这一条。能提出去的只有不为 0 的常数。<b>x 不能提</b>：$\\int x\\cos x\\,dx$ 不是 $x\\sin x$，求导一验就多出一个 sin x。要配系数时，里面乘 2，外面就乘 $\\frac12$。',
});

const EXAMPLES = [
  ['∫ (x² + 1/x) dx', '先拆成两项', '∫x²dx + ∫dx/x', 'x³/3 + ln|x| + C'],
  ['∫ (2x+1)² dx', '先展开', '∫(4x²+4x+1)dx', '4x³/3 + 2x² + x + C'],
  ['∫ (sin²x + cos²x) dx', '先化简', '∫ 1 dx', 'x + C'],
];

const x9dir = stepper('例子', ['拆项', '展开', '化简'], {
  fig: (stop) => {
    const g = board(1, 4, { gap: 110 });
    for (const [k, step] of EXAMPLES[stop]!.entries()) {
      g.tile([0, k], step, k ? 'ink' : 'blue', { h: 0.8 });
      if (k) g.link([0, k - 1], [0, k], 'gold', { plain: true, width: 2 });
    }
  },
  caption: '直接积分的全部技巧就一句：先把它整成表里的样子',
  cells: (stop) => [
    ['先做', ['拆成两项', '把括号展开', '用恒等式化简'][stop]!, 13],
    ['再做', '逐项套表', 13],
  ],
  note: [
    '分式也常这样拆：$\\frac{x^2+1}x=x+\\frac1x$，每一项都除以分母。<b>逐项拆的是分子，不是分母</b>：$\\frac1{x^2+1}$ 不是 $\\frac1{x^2}+1$。每一项都套完表，末尾写一个 C。',
    '乘方在外头，表里没有，乘开就都有了。直接写 $\\frac{(2x+1)^3}3$，求导会多出一个 2；除掉它，$\\frac{(2x+1)^3}6+C$ 也对，和这里的答案只差一个常数。',
    '积之前先看能不能变简单。单独一个 $\\sin^2x$ 也不在表里，要降次：$\\frac{1-\\cos2x}2$，拆开就好积了。',
  ],
});

const x9par = stepper('要点', ['选谁当 u', '选谁当 dv'], {
  fig: (stop) => {
    const v: Scale = (u) => u ** 1.8;
    const g = paper([0, 1.7], [0, 1.05], {
      title: ['∫ u dv = u v − ∫ v du', '两块面积加起来才等于 uv，所以互换了就要减'],
      names: ['u', 'v'],
    });
    g.under(() => 1, [0, 1], 'blue', v);
    g.under(v, [0, 1], 'red');
    g.outline([[0, 0], [1, 0], [1, 1], [0, 1]], 'blue', { width: 1.6 });
    g.curve(v, 'ink', { x: [0, 1] });
    g.center([[0.3, 0.62]], '∫ u dv', stop ? 'ink' : 'blue');
    g.center([[0.76, 0.24]], '∫ v du', 'red');
    g.name([1, 0.9], '整块 = u v', 0, 'blue');
  }, // biome-ignore format: four corners
  size: [340, 190],
  caption: '分部积分就是“把整块矩形换成两块”：求导以后变简单的那部分去当 u',
  cells: (stop) => [
    ['口诀', '反对幂指三', 12],
    ['顺序', stop ? '剩下的当 dv' : '排在前面的当 u', 12],
  ],
  note: (stop) =>
    stop
      ? 'dv 要积得出来，才有 v。$\\int\\ln x\\,dx$ 看着只有一个函数：u = ln x，剩下的 dx 就是 dv，v = x，得 $x\\ln x-x+C$。<b>右边反而更难，就是选反了</b>，换过来。'
      : '反三角、对数、正整数次幂、指数、三角，谁在前谁当 u：前三种求导以后变简单；指数乘三角，谁当 u 都行，要做两次，第二次别换类，再移项。$\\int xe^xdx$：u = x，求导成 1，得 $xe^x-e^x+C$。要是让 $e^x$ 当 u，右边就出来 $x^2e^x$，越做越长。',
});

const BOUNDS = [[0.3, 2], [0.5, 1.7], [0.8, 2.3], [0.2, 1.4]] as const; // biome-ignore format: a table
const area = (x: number) => (0.35 * x ** 3) / 3 + 0.5 * x;

const x9nl = stepper('区间', range(0, 3), {
  fmt: (stop) => `a=${BOUNDS[stop]![0].toFixed(1)}, b=${BOUNDS[stop]![1].toFixed(1)}`,
  fig: (stop) => {
    const [a, b] = BOUNDS[stop]!;
    const f: Scale = (t) => 0.35 * t * t + 0.5;
    const g = paper([0, 2.6], [0, 2.8], {
      axes: 'x',
      title: [`面积 = F(b) − F(a) ${equals(area(b) - area(a), 2)}`, 'F 是 f 的任意一个原函数，下面两格取 C = 0'],
      ticksX: [[a, 'a'], [b, 'b']],
    }); // biome-ignore format: two ends
    g.under(f, [a, b]);
    g.curve(f, 'hidden', { width: 1.6 });
    g.name([2.3, f(2.3)], 'f(x) = 0.35x² + 0.5', 135);
    g.curve(f, 'blue', { x: [a, b], width: 2.4 });
    for (const end of [a, b]) g.line([end, 0], [end, f(end)], 'gold');
  },
  caption: '不管挑哪条原函数，b 端减 a 端都把常数 C 抵掉了',
  cells: (stop) => [
    ['F(b)', area(BOUNDS[stop]![1]).toFixed(3)],
    ['F(a)', area(BOUNDS[stop]![0]).toFixed(3)],
  ],
  note:
    '把右边界往右推一点点，多出一条细长条，高是 f(x)：面积增长的快慢就是 f，所以面积是 f 的原函数。于是不用切成小条来加，代两个数一减就行。' +
    '$\\int_0^1x^2dx=\\frac13-0$。<b>下限是 0，也要代</b>：$e^x$ 在 0 处是 1，不是 0。上下限对调，结果变号。曲线跑到 x 轴下面，那一块算负的；中间断开了，像 $\\frac1{x^2}$ 从 −1 到 1，就不能用。',
});

export const integrals = { x9pr, x9nc, x9tab, x9lin, x9dir, x9par, x9nl };
