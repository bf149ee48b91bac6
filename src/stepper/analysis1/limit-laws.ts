import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';

/** The quick cards on limits: what a limit forces on the terms, and what infinities do to each other. */

/** Two candidates for the least upper bound of S = {1 − 1/n}. */
const m2supc = stepper({
  lab: 'beta2',
  vals: [0.9, 0.95, 1, 1.05, 1.1, 1.15, 1.2, 1.25, 1.3],
  i0: 2,
  fmt: (beta) => beta.toFixed(2),
  fig: (beta) => {
    const g = paper([0.7, 1.4], [0, 2.6], {
      axes: 'x',
      foot: ['集合 S = {1 − 1/n}：点越靠右越接近 1', '两条线都想当「最小的天花板」'],
    });
    g.line([1, 0], [1, 2.4], 'blue');
    g.name([1, 2.4], 'β₁ = 1.00', 90, 'blue');
    g.line([beta, 0], [beta, 1.3], 'ochre', { dash: true });
    g.name([beta, 1.3], `β₂ = ${beta.toFixed(2)}`, beta < 1 ? 180 : 0, 'ochre');
    for (const member of range(4, 40).map((n) => 1 - 1 / n))
      g.dot([member, 0], member > beta + 1e-9 ? 'red' : 'blue', { r: 2.6 });
    return g;
  },
  cells: (beta) => [
    ['beta1', '1.00'],
    ['beta2', beta.toFixed(2)],
    beta < 1
      ? no('beta2 合格吗', '连上界都不是', 12.5)
      : beta === 1
        ? yes('beta2 合格吗', '就是它（唯一）', 12.5)
        : ['beta2 合格吗', '是上界但比 beta1 大', 12.5, C.ochre],
  ],
  note:
    'beta2 往左退一点，就有 S 的点冒到它右边，它连上界都不是。往右挪一点，beta1 就比它小，<b>它不再是最小的</b>。' +
    '左右都走不通，最小的上界只有一个。',
});

/** A sequence that tends to 1 can't tend to b as well. */
const m2uniq = stepper({
  lab: 'b',
  vals: [0.4, 0.5, 0.6, 0.7, 0.8, 0.9, 1, 1.1, 1.2, 1.3, 1.4],
  i0: 5,
  fmt: (b) => b.toFixed(1),
  fig: (b) => {
    const eps = Math.abs(1 - b) / 3;
    const g = paper([0.2, 1.6], [0, 2], {
      axes: 'x',
      legend: { blue: eps > 0 && '|x − a| < ε', ochre: eps > 0 && '|x − b| < ε' },
      foot: eps ? '两条 ε 带永远分开：极限只能有一个落点' : '两条带叠在一起：本来就是同一个落点',
    });
    for (const [centre, name, colour] of [
      [b, 'b', 'ochre'],
      [1, eps ? 'a' : 'a = b', 'blue'],
    ] as const) {
      if (!eps && colour === 'ochre') continue;
      g.rect([centre - eps, 0], [centre + eps, 2], colour, 0.2);
      g.line([centre, 0], [centre, 2], colour);
      g.tick('x', centre, name, colour);
    }
    g.dots(
      range(2, 40).map((n) => [1 + 0.9 / n, 0.4 + 2.4 / n]),
      'blue',
      { r: 2.4 },
    );
    return g;
  },
  cells: (b) => [
    ['|a-b|', Math.abs(1 - b).toFixed(2)],
    ['取 eps', b === 1 ? '—' : (Math.abs(1 - b) / 3).toFixed(4)],
    b === 1 ? yes('同一点能否都满足', '能') : no('同一点能否都满足', '不能'),
  ],
  note: (b) =>
    b === 1
      ? 'b 就是 a，没有第二个极限。往左或往右拖一格，哪怕只差 0.1，两条带就分得开，数列的尾巴只能进一条。'
      : '取 $\\varepsilon=\\frac{|a-b|}3$。一个点要是同时离 a、离 b 都不到 $\\varepsilon$，就有 $|a-b|&lt;2\\varepsilon=\\frac23|a-b|$，一个正数比自己的三分之二还小。' +
        '所以尾巴进了 a 的带，就进不了 b 的带。',
});

/** 4, −0.5, 2, 0.25, 1.6 …, with the limit 1. */
const swinging = (n: number) => 1 + (n % 2 ? 3 : -3) / n;

/** A convergent sequence is bounded; the first N terms need a bound of their own. */
const m2bdd = stepper({
  lab: 'N',
  vals: range(1, 12),
  i0: 3,
  fig: (last) => {
    const g = paper([0, 15], [-4.4, 4.4], {
      axes: 'x',
      foot: '蓝点：前 N 项（要单独照顾）　灰点：n > N 之后',
    });
    g.level(4, 'red', { name: 'M = 4', toward: -90 });
    g.level(-4, 'red');
    g.upright(last, 'blueInk', { name: 'n = N' });
    for (const n of range(1, 14))
      g.dot([n, swinging(n)], n <= last ? 'blue' : 'faint', { r: n <= last ? 3.6 : 2.6 });
    return g;
  },
  cells: (last) => {
    const start = Math.max(...range(1, last).map((n) => Math.abs(swinging(n))));
    return [
      ['N', last],
      ['开头的最大 |x|', start.toFixed(2)],
      ['兜住全部要用的 M', Math.max(start, 2).toFixed(2)],
    ];
  },
  note:
    '收敛只管得住尾巴：从某一项起 $|x_n|&lt;|a|+1$，这里就是 2。开头那几项爱多大多大，第一项就是 4。' +
    '好在它们只有有限个，所以<b>在 $|a|+1$ 和 $|x_1|,\\cdots,|x_N|$ 里取最大的</b>，就兜住了全部。',
});

const falling = (n: number) => 1.6 / Math.sqrt(n);
const rising = (n: number) => 1 - 1.2 / n;

/** Limits in order force the terms into order, from some index on. */
const m2ord = stepper({
  lab: 'n',
  vals: range(1, 16),
  i0: 7,
  fig: (n) => {
    const g = paper([0, 17], [-0.3, 1.7], {
      axes: 'x',
      legend: { blue: 'xₙ → 0', ochre: 'yₙ → 1' },
      foot: '交叉只在前面几项；后面 xₙ 永远压在 yₙ 下面',
    });
    g.upright(n);
    for (const [f, colour] of [
      [falling, 'blue'],
      [rising, 'ochre'],
    ] as const) {
      g.dots(
        range(1, 16).map((k) => [k, f(k)]),
        colour,
        { r: 2 },
      );
      g.path(
        range(1, 16).map((k) => [k, f(k)]),
        colour,
        { width: 1 },
      );
      g.dot([n, f(n)], colour, { r: 4.4 });
    }
    return g;
  },
  cells: (n) => [
    ['x_n', falling(n).toFixed(3)],
    ['y_n', rising(n).toFixed(3)],
    falling(n) < rising(n) ? yes('x_n &lt; y_n ?', '已保持') : no('x_n &lt; y_n ?', '还没'),
  ],
  note:
    '极限 $a&lt;b$ 时，取 $\\varepsilon=\\frac{b-a}2$。n 足够大以后，$x_n&lt;a+\\varepsilon=b-\\varepsilon&lt;y_n$，中间隔着一条线，再也不换位。' +
    '反过来要松一格：一直有 $x_n&lt;y_n$，只推得出 $a\\leqslant b$。0 一直小于 $\\frac1n$，两边的极限却相等。',
});

/** x_n = 2, 4, 8 … and 1/x_n, both scales logarithmic. */
const m2inv = stepper({
  lab: 'x',
  vals: range(1, 6),
  i0: 3,
  fmt: (power) => String(2 ** power),
  fig: (power) => {
    const g = paper([0, 6.4], [-6, 6], {
      ticksY: [
        [-6, '1/64'],
        [0, '1'],
        [6, '64'],
      ],
      legend: { blue: 'xₙ（往上冲）', ochre: '1/xₙ（贴着地）' },
      foot: '双对数坐标：一条直上、一条直下，关于横轴对称',
    });
    g.line([0, 0], [6, 6], 'blue');
    g.line([0, 0], [6, -6], 'ochre');
    g.upright(power);
    g.dot([power, power], 'blue');
    g.dot([power, -power], 'ochre');
    return g;
  },
  cells: (power) => [['x_n', 2 ** power], ['1/x_n', (2 ** -power).toFixed(4)], yes('乘积', '1.0000', 17)],
  note:
    '一个往无穷大走，另一个就往 0 走。$x_n\\ne0$ 时，$\\{x_n\\}$ 是无穷大量，<b>恰好等于说</b> $\\{\\frac1{x_n}\\}$ 是无穷小量。' +
    '纵轴每格乘一个数，所以下面那条线走得再低，$\\frac1{x_n}$ 也还是正的。要证无穷大，翻成倒数去证趋于 0，常常更快。',
});

const FLOOR = 0.3;
/** Swings between 0.3 and 0.7. */
const kept = (n: number) => 0.5 * (1 + 0.4 * Math.sin(1.3 * n));

/** Infinitely large times a factor that keeps away from 0. */
const m2prod = stepper({
  lab: 'n',
  vals: range(1, 10),
  i0: 3,
  fig: (n) => {
    const g = paper([0, 13], [0, 10], { axes: 'x', foot: '蓝线：xₙ 冲上去　黄柱（放大）：yₙ 不低于 δ' });
    for (const k of range(1, 10)) g.rect([k - 0.2, 0], [k + 0.2, 6 * kept(k)], 'ochre', k === n ? 1 : 0.5);
    g.upright(n, 'guide', { name: `n = ${n}` });
    g.path(
      range(1, 10).map((k) => [k, k]),
      'blue',
    );
    g.dot([n, n], 'blueInk');
    g.level(6 * FLOOR, 'red', { name: `δ = ${FLOOR}`, toward: 90 });
    return g;
  },
  cells: (n) => [
    ['x_n', n],
    ['y_n', kept(n).toFixed(3)],
    ['x_n · y_n', (n * kept(n)).toFixed(3), 17, C.blueInk],
  ],
  note:
    'y 不必收敛，只要 $|y_n|\\geqslant\\delta&gt;0$，离 0 始终有一段距离。这时 $|x_ny_n|\\geqslant\\delta|x_n|$，照样往无穷大走。' +
    '只说 y 有界可不够：$y_n=\\frac1n$ 也有界，$n\\cdot\\frac1n$ 却一直是 1。',
});

const squares = (n: number) => n ** 2;
const wavering = (n: number) => n ** 2 + 5 * Math.sin(n);

/** The ratio of the last steps against the ratio of the totals. */
const m2stolz = stepper({
  lab: 'n',
  vals: range(3, 12),
  i0: 4,
  fig: (n) => {
    const g = paper([0, 14], [0, 190], {
      axes: 'x',
      legend: { blue: 'xₙ（带一点摆动）', ink: 'yₙ = n²' },
      foot: '两条曲线几乎贴在一起：差分比和整体比都趋于 1',
    });
    for (const [f, colour] of [
      [squares, 'ink'],
      [wavering, 'blue'],
    ] as const) {
      g.path(
        range(1, 13).map((k) => [k, f(k)]),
        colour,
      );
      g.dot([n, f(n)], colour);
    }
    return g;
  },
  cells: (n) => {
    const steps = (wavering(n) - wavering(n - 1)) / (squares(n) - squares(n - 1));
    const totals = wavering(n) / squares(n);
    return [
      ['差分比', steps.toFixed(4)],
      ['x_n / y_n', totals.toFixed(4)],
      yes('两者差多少', Math.abs(steps - totals).toFixed(4), 17),
    ];
  },
  note:
    '差分比 $\\frac{x_n-x_{n-1}}{y_n-y_{n-1}}$ 只比最后一步，$\\frac{x_n}{y_n}$ 比的是攒到现在的全部。这里两个都趋于 1，差分比晃得厉害些。' +
    'y 严格增加、趋于 $+\\infty$ 时，差分比趋于 a，总体的比也趋于 a：这是数列版的洛必达法则。分子是一长串和的时候最省力，一减只剩最后一项。',
});

export const limitLaws = { m2supc, m2uniq, m2bdd, m2ord, m2inv, m2prod, m2stolz };
