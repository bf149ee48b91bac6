import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { curve, foot, head, legend, range, scale } from '../kit/plot';
import { dot, line, path, rect, text } from '../kit/svg';

/** The quick cards on limits: what a limit forces on the terms, and what infinities do to each other. */

/** Two candidates for the least upper bound of S = {1 − 1/n}. */
const m2supc = stepper({
  lab: 'beta2',
  vals: [0.9, 0.95, 1, 1.05, 1.1, 1.15, 1.2, 1.25, 1.3],
  i0: 2,
  fmt: (beta) => beta.toFixed(2),
  fig: (beta) => {
    const x = scale(0.8, 1.35, 48, 304);
    const isSame = beta === 1;
    const isLeft = beta < 1 || beta > 1.15;
    return [
      line(14, 112, 316, 112, C.axis, 1.2),
      range(4, 40)
        .map((n) => 1 - 1 / n)
        .map((member) => dot(x(member), 112, member > beta + 1e-9 ? C.red : C.blue, 2.6)),
      line(x(1), 52, x(1), 134, C.blue, 2),
      text(x(1) - (isSame ? 5 : 0), 44, 'beta1 = 1.00', C.blueInk, isSame ? 'end' : 'middle'),
      line(x(beta), 74, x(beta), 142, C.ochre, 2, '5 3'),
      text(x(beta) + (isLeft ? -5 : 5), 82, `beta2 = ${beta.toFixed(2)}`, C.ochre, isLeft ? 'end' : 'start'),
      foot('集合 S = {1 - 1/n}：点越靠右越接近 1', 144),
      foot('两条线都想当“最小的天花板”', 162),
    ];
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
    const x = scale(0.25, 1.55, 44, 308);
    const reach = (x(1) - x(0)) * (Math.abs(1 - b) / 3);
    const band = (centre: number, name: string, fill: string, ink: string, at: number) => [
      rect(x(centre) - reach, 66, 2 * reach, 66, fill, { opacity: 0.2, round: 3 }),
      line(x(centre), 62, x(centre), 136, ink, 1.6),
      text(x(centre), at, `|x-${name}|<eps`, ink, 'middle'),
    ];
    return [
      b === 1
        ? [line(x(1), 62, x(1), 136, C.blueInk, 1.6), text(x(1), 54, 'a = b', C.blueInk, 'middle')]
        : [
            band(1, 'a', C.blue, C.blueInk, 150),
            band(b, 'b', C.ochre, C.ochre, 36),
            text(x(1), 56, 'a', C.blueInk, 'middle'),
            text(x(b), 56, 'b', C.ochre, 'middle'),
          ],
      line(44, 124, 312, 124, C.axis, 1.2),
      range(2, 40).map((n) => dot(x(1 + 0.9 / n), 112 - 34 / n, C.blue, 2.4, { opacity: 0.8 })),
      foot(b === 1 ? '两条带叠在一起：本来就是同一个落点' : '两条 eps 带永远分开：极限只能有一个落点', 154),
    ];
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
    const x = scale(1, 15, 44, 306);
    const y = (v: number) => 146 - 12 * (v + 4.4);
    return [
      line(44, 150, 310, 150, C.axis, 1.2),
      [4, -4].map((m) => line(44, y(m), 310, y(m), C.red, 1, '4 3')),
      range(1, 14).map((n) => dot(x(n), y(swinging(n)), n <= last ? C.blue : C.faint, n <= last ? 3.6 : 2.6)),
      text(308, y(4) + 14, 'M = 4', C.red, 'end'),
      line(x(last), 34, x(last), 150, C.blueInk, 1, '3 3'),
      text(x(last), 28, 'n = N', C.blueInk, 'middle'),
      foot('蓝点：前 N 项（要单独照顾）　灰点：n > N 之后', 152),
    ];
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
    const x = scale(1, 17, 46, 302);
    const y = scale(-0.4, 1.8, 152, 48);
    const through = (f: (k: number) => number) => range(1, 16).map((k) => [x(k), y(f(k))] as const);
    return [
      line(46, 152, 308, 152, C.axis, 1.2),
      path(through(falling), C.blue, 2),
      path(through(rising), C.ochre, 2),
      line(x(n), 52, x(n), 152, C.axis, 1, '3 3'),
      dot(x(n), y(falling(n)), C.blue),
      dot(x(n), y(rising(n)), C.ochre),
      legend(110, 24, [[C.blue, 'x_n  -> 0']]),
      legend(210, 24, [[C.ochre, 'y_n  -> 1']]),
      foot('交叉只在前面几项；后面 x_n 永远压在 y_n 下面', 152),
    ];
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
    const x = scale(0, 6, 48, 304);
    const y = scale(0, 6, 96, 44);
    return [
      line(48, 96, 308, 96, C.axis, 1.2),
      line(48, 152, 48, 42, C.axis, 1.2),
      path(curve((t) => t, 0, 6, 1, x, y), C.blue, 2), // biome-ignore format: one line
      path(curve((t) => -t, 0, 6, 1, x, y), C.ochre, 2), // biome-ignore format: one line
      line(x(power), 44, x(power), 148, C.axis, 1, '3 3'),
      dot(x(power), y(power), C.blue),
      dot(x(power), y(-power), C.ochre),
      text(42, 100, '1', C.axis, 'end'),
      head('x_n（往上冲）与 1/x_n（贴着地）'),
      foot('双对数坐标：一条直上、一条直下，关于横轴对称', 154),
    ];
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
    const x = scale(1, 11, 46, 302);
    const y = scale(0, 10, 148, 46);
    const bar = scale(0, 1, 148, 88);
    return [
      line(38, 148, 308, 148, C.axis, 1.2),
      range(1, 10).map((k) =>
        rect(x(k) - 5, bar(kept(k)), 10, 148 - bar(kept(k)), C.ochre, {
          opacity: k === n ? 1 : 0.5,
          round: 2,
        }),
      ),
      path(range(1, 10).map((k) => [x(k), y(k)]), C.blue, 2), // biome-ignore format: one line
      line(38, bar(FLOOR), 308, bar(FLOOR), C.red, 1.2, '4 3'),
      text(n < 9 ? 308 : x(n) - 6, bar(FLOOR) - 24, `delta = ${FLOOR}`, C.red, 'end'),
      line(x(n), 34, x(n), 148, C.axis, 1, '3 3'),
      dot(x(n), y(n), C.blueInk),
      text(x(n), 28, `n = ${n}`, C.blueInk, 'middle'),
      foot('蓝线：x_n 冲上去　黄柱（放大）：y_n 不低于 delta', 152),
    ];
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
    const x = scale(1, 14, 46, 302);
    const y = scale(0, 13 ** 2 * 1.2, 150, 46);
    const through = (f: (k: number) => number) => range(1, 13).map((k) => [x(k), y(f(k))] as const);
    return [
      line(46, 150, 308, 150, C.axis, 1.2),
      path(through(squares), C.axis, 1.6),
      path(through(wavering), C.blue, 2),
      dot(x(n), y(wavering(n)), C.blue, 3.2),
      dot(x(n), y(squares(n)), C.axis, 3.2),
      head('x_n（蓝，带一点摆动）　y_n = n^2（灰）', 181, 30),
      foot('两条曲线几乎贴在一起：差分比 = 整体比', 152),
    ];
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
