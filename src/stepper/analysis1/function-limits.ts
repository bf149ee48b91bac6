import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { type PaperOptions, paper } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** The quick cards on limits of functions at a point and far out. */

/** The height 1 up to x = 1, the height 3 after it. */
export function jump() {
  const g = paper([0, 2], [0, 4.4], { axes: 'x', ticksX: [0, 1, 2] });
  g.upright(1, 'guide', { name: 'x₀ = 1' });
  g.line([0, 1], [1, 1], 'blue');
  g.line([1, 3], [2, 3], 'blue');
  return g;
}

const m3one = stepper('ε', [0.9, 0.5, 0.3, 0.15, 0.07, 0.03, 0.01], {
  i0: 3,
  fmt: (eps) => eps.toFixed(3),
  fig: (eps) => {
    const g = jump();
    const named = eps === 0.9 ? ['高 1', '高 3'] : ['lim− = 1', 'lim+ = 3'];
    g.dot([1 - eps, 1], 'ochre', { name: named[0], toward: 135 });
    g.dot([1 + eps, 3], 'ochre', { name: named[1], toward: 45 });
  },
  caption: (eps) => (eps === 0.9 ? '两个黄点离竖线都是 ε' : 'ε 越小，两个点越贴近那条竖线，但高度始终差 2'),
  cells: (eps) => [
    ['ε', eps.toFixed(3)],
    [eps === 0.9 ? '左边的点多高' : '左极限', 1],
    [eps === 0.9 ? '右边的点多高' : '右极限', 3],
  ],
  ask: '黄点有多高，函数在那里的值就是几。把 ε 往小拖，两个黄点的横坐标都走近 1。',
  note:
    '两边各有各的极限：从左边来是 1，从右边来是 3。它们对不上，所以 <b>x → 1 时的极限不存在</b>。' +
    '两个单侧极限都存在而且相等，极限才存在；都存在却不相等，图象在这里就跳了一下。',
});

/** The curve 2 + x/5 has the limit 2 at 0; B would like to be its limit too. */
const m3funiq = stepper('B', [1.6, 1.7, 1.8, 1.9, 2, 2.1, 2.2, 2.3, 2.4], {
  i0: 4,
  fmt: (b) => b.toFixed(1),
  fig: (b) => {
    const g = paper([-1.5, 2.2], [1.5, 2.5], { axes: 'x' });
    const eps = Math.abs(2 - b) / 3;
    if (eps) {
      g.rect([-1.5, 2 - eps], [1.5, 2 + eps], 'blue', 0.18);
      g.rect([-1.5, b - eps], [1.5, b + eps], 'ochre', 0.28);
      g.curve((t) => 2 + 0.2 * t, 'blueInk', { x: [-5 * eps, 5 * eps], width: 5 });
      g.name([1.5, b], `B = ${b.toFixed(1)}`, 0, 'ochre');
    }
    g.upright(0, 'guide', { name: 'x → x₀' });
    g.curve((t) => 2 + 0.2 * t, 'blue', { x: [-1.5, 1.5] });
    g.dot([0, 2], 'blueInk');
    g.name([1.5, 2], eps ? 'A = 2.0' : 'A = B = 2.0', 0, 'blue');
  },
  caption: (b) =>
    b === 2 ? 'B 和 A 重合，两条带子也重合，这里没有画' : '曲线只能落进一条带子：极限只能有一个值',
  cells: (b) => [
    ['|A − B|', Math.abs(2 - b).toFixed(2)],
    ['取 ε', b === 2 ? '取不出' : (Math.abs(2 - b) / 3).toFixed(4)],
    no('两条带能否同时命中', b === 2 ? '能（B=A）' : '不能'),
  ],
  ask: '往旁边拖一格：B 一离开 A，两条带子就分得开。',
  note:
    '取 $\\varepsilon=\\frac{|A-B|}3$，两条带子就分开了。x 离 $x_0$ 足够近时，曲线（加粗的一段）全在蓝带里，一点也进不了黄带，B 就当不成极限。' +
    '只有 B 拖到 2.0，才找不到这样的 $\\varepsilon$：这时它就是 A。',
});

const m3ford = stepper('δ', [0.4, 0.3, 0.2, 0.15, 0.1, 0.07, 0.05], {
  i0: 2,
  fmt: (delta) => delta.toFixed(2),
  fig: (delta) => {
    const g = paper([-0.55, 0.55], [0.6, 2.4], { axes: 'x' });
    g.rect([-delta, 0.6], [delta, 2.4], 'blue', 0.12);
    g.upright(0, 'guide', { name: 'x₀' });
    g.level(1.5, 'green', { name: '1.5' });
    g.curve((t) => 2 + t * t, 'blue', { name: 'f → 2' });
    g.curve((t) => 1 + (t * t) / 2, 'ochre', { name: 'g → 1' });
  },
  caption: '蓝带 = |x − x₀| < δ 的邻域',
  cells: (delta) => [
    ['δ', delta.toFixed(2)],
    ['f 在邻域最小', '2.000'],
    ['g 在邻域最大', (1 + delta ** 2 / 2).toFixed(3)],
  ],
  note:
    'f 的极限 A 大于 g 的极限 B 时，取 $\\varepsilon=\\frac{A-B}2$：$x_0$ 旁边（不算 $x_0$）的 f 全在绿线上面，g 全在下面。' +
    '反过来松一格：一直有 f(x) &gt; g(x)，只推得出 $A\\geqslant B$。$x^2$ 除了在 0 处都大于 0，它在 0 处的极限却等于 0。',
});

const m3fgrip = stepper('δ', [0.5, 0.35, 0.25, 0.15, 0.1, 0.07, 0.05], {
  i0: 2,
  fmt: (delta) => delta.toFixed(2),
  fig: (delta) => {
    const g = paper([-0.55, 0.55], [0.68, 1.32], {
      axes: 'x',
      legend: { red: 'g、h（下界与上界）', blue: '被夹住的 f' },
      foot: '蓝带：离 0 不到 δ 的地方',
    });
    g.rect([-delta, 0.68], [delta, 1.32], 'blue', 0.12);
    g.level(1, 'guide');
    g.curve((t) => 1 - t * t, 'red');
    g.curve((t) => 1 + t * t, 'red');
    g.curve((t) => 1 + t ** 4, 'blue');
    g.name([0, 1], 'A = 1', -90);
  },
  caption: '上下两片越贴，f 无路可走 —— 只能跟着到 A',
  cells: (delta) => [
    ['δ', delta.toFixed(2)],
    ['h − f 上缝', (delta ** 2 - delta ** 4).toFixed(4)],
    ['f − g 下缝', (delta ** 4 + delta ** 2).toFixed(4)],
  ],
  note:
    '先看两条红线：$g=1-x^2$，$h=1+x^2$，x → 0 时都趋于 1。f 夹在中间，上下两道缝都小于 $2x^2$，只好也趋于 1。' +
    '<b>两条红线要趋于同一个数</b>；一条趋于 1、一条趋于 2，中间的就还能乱跑。',
});

const m3falg = stepper('B', [0.2, 0.5, 0.8, 1, 1.5, 2, 2.5], {
  i0: 3,
  fmt: (b) => b.toFixed(1),
  fig: (b) => {
    const g = paper([-1, 1.4], [0, 6], { axes: 'x' });
    const lines = [
      ['blue', 2, 0.9, b === 2 ? 'A = B = 2' : 'A = 2'],
      ['ochre', b, -0.9 * b, b === 2 ? '' : `B = ${b.toFixed(1)}`],
      ['green', 2 + b, 0.9 * (1 - b), 'A + B'],
    ] as const;
    g.upright(0, 'guide', { name: 'x₀' });
    for (const [colour, limit, slope, name] of lines) {
      g.line([-1, limit], [1, limit], colour, { width: 1, dash: true });
      g.curve((t) => limit + slope * t, colour, { x: [-1, 1] });
      g.dot([0, limit], colour);
      g.name([1, limit], name, 0, colour);
    }
  },
  caption: '两块各自收敛，和的那块收敛到两块之和',
  cells: (b) => [
    ['A', '2.00'],
    ['B', b.toFixed(2)],
    ['A + B', (2 + b).toFixed(2), 17, C.green],
  ],
  ask: '每条斜线在竖线处趋于一个数。绿线在每个 x 处，都是蓝、黄两条的和。',
  note:
    '竖线上，绿点的高度总是蓝、黄两点的高度相加。差和积也能这样拆，<b>前提是每一块都有极限</b>；相除时，分母的极限还不能是 0。' +
    '$x\\cdot\\frac1x$ 趋于 1，却不能拆开算：$\\frac1x$ 在 0 处没有极限。',
});

/** f = 1 + x² along the points 1 + 1/n. */
const m3heine = stepper('n', [1, 2, 3, 4, 6, 8, 12], {
  i0: 2,
  fig: (n) => {
    const f = (t: number) => 1 + t * t;
    const at = (k: number) => 1 + 1 / k;
    const g = paper([0.6, 2.1], [0, 5.2], { axes: 'x', title: 'xₙ = 1 + 1/n，曲线是 f(x) = 1 + x²' });
    g.upright(1, 'guide', { name: 'x₀ = 1' });
    g.level(2, 'ochre', { name: 'A = 2' });
    g.curve(f, 'blue');
    for (const k of range(1, 6))
      g.dots(
        [
          [at(k), f(at(k))],
          [at(k), 0],
        ],
        'hidden',
        { r: 2.6 },
      );
    g.drop([at(n), f(at(n))], 'x');
    g.dots(
      [
        [at(n), f(at(n))],
        [at(n), 0],
      ],
      'blueInk',
    );
    g.name([at(n), 0], 'xₙ', -90, 'blue');
  },
  caption: '取一串 xₙ → 1，函数值跟着 → A；换哪一串都一样',
  cells: (n) => [
    ['xₙ', (1 + 1 / n).toFixed(4)],
    ['f(xₙ)', (1 + (1 + 1 / n) ** 2).toFixed(4)],
    ['|f(xₙ) − A|', Math.abs((1 + 1 / n) ** 2 - 1).toFixed(4)],
  ],
  note:
    '函数极限是 A，等于说：每一列趋于 $x_0$、各项都不等于 $x_0$ 的点，都使函数值趋于 A。' +
    '一列一列去验，验不完；<b>拿它来否定却很快</b>：有一列的函数值不趋于 A，A 就不是极限。',
});

/** f = 2 + 1/x at A and at A + 2. */
const m3fcau = stepper('A', range(1, 5), {
  i0: 2,
  fig: (a) => {
    const f = (u: number) => 2 + 1 / Math.exp(u);
    const [p, q] = [a, a + 2].map((t): Point => [Math.log(t), f(Math.log(t))]) as [Point, Point];
    const g = paper([Math.log(0.75), Math.log(7.5)], [1.9, 3.3], {
      axes: 'x',
      title: 'f(x) = 2 + 1/x：远处任意两点，函数值之差可以任意小',
    });
    g.curve(f, 'blue');
    g.line(q, [p[0], q[1]], 'guide', { width: 1, dash: true });
    g.line(p, [p[0], q[1]], 'red', { width: 2.4 });
    for (const [point, name] of [
      [p, 'A'],
      [q, 'A+2'],
    ] as const) {
      g.drop(point, 'x', 'red');
      g.dot(point, 'blueInk');
      g.tick('x', point[0], name);
    }
  },
  caption: '横轴越往右压得越密',
  cells: (a) => {
    const gap = 1 / a - 1 / (a + 2);
    return [
      ['A', a],
      ['|f(A) − f(A+2)|', gap.toFixed(4)],
      gap < 0.1 ? yes('够小了吗', '够小') : ['够小了吗', '还差', 13, C.ochre],
    ];
  },
  note:
    '这里把「够小」定为 0.1。换成再小的正数，只要 A 往右退得够远，也总能做到。再退远一些，右边<b>任意两点</b>都行，不只是相隔 2 的这一对，所以极限一定存在，不用先知道它是几。' +
    '只查相隔固定距离的两点可不够：$\\ln x$ 在 A 和 A+2 处也越来越接近，它却趋于无穷。',
});

/** y = x against y = x². */
function twoSpeeds(last: number, at: number, options: PaperOptions, height = (v: number) => v) {
  const g = paper([0, last], [0, last], options);
  g.curve(height, 'blue', { name: 'y = x' });
  g.curve((t) => height(t * t), 'ochre', { name: 'y = x²' });
  g.upright(at);
  g.dot([at, height(at)], 'blue');
  g.dot([at, height(at * at)], 'ochre');
  return g;
}

const m3littleo = stepper('x', [0.5, 0.3, 0.2, 0.1, 0.05, 0.02], {
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => twoSpeeds(0.6, t, { ticksX: [0.2, 0.4, 0.6] }),
  caption: '黄线 y = x² 在 0 旁边贴着横轴：x² = o(x)',
  cells: (t) => [
    ['x', t.toFixed(3)],
    ['x²', (t * t).toFixed(5)],
    ['x²/x', t.toFixed(5), 17, t < 0.1 ? C.green : C.ochre],
  ],
  note:
    '两个都趋于 0，比一比谁快：$\\frac{x^2}x=x$，也趋于 0，所以 $x\\to0$ 时 $x^2=o(x)$，读作「$x^2$ 是 x 的高阶无穷小」。' +
    '比的是<b>商</b>，不是差：$2x-x$ 也趋于 0，可 $\\frac{2x}x$ 一直是 2，2x 并不比 x 快。记号说的都是快慢：o 是更快，O 是不会更慢，~ 是一样快（商趋于 1）。',
});

const m3bigo = stepper('M', [2, 4, 8, 16, 32], {
  i0: 2,
  fig: (m) =>
    twoSpeeds(32, m, { ticksX: [8, 16, 24, 32], title: '蓝：x　黄：x²（纵轴取平方根压缩）' }, Math.sqrt),
  caption: '把 M 拉大：x² 追得越来越远 —— x² 比 x 高阶',
  cells: (m) => [
    ['x', m],
    ['x²', m * m],
    ['x²/x', m, 17, C.blueInk],
  ],
  note:
    '两个都往无穷大走，也用商来比：$\\frac{x^2}x=x$ 趋于无穷大，$x^2$ 就比 x 高阶。商趋于一个非零的常数，是同阶；趋于 1，是等价。' +
    '所以在 $x^2+100x$ 里，x 足够大时只有 $x^2$ 说了算；x = 32 时还不行，100x 比它大。',
});

export const functionLimits = {
  m3one,
  m3funiq,
  m3ford,
  m3fgrip,
  m3falg,
  m3heine,
  m3fcau,
  m3littleo,
  m3bigo,
};
