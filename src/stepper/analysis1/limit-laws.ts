import { C, type Colour } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { apart } from '../kit/num';
import { paper, type Sketch } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** The quick cards on limits: what a limit forces on the terms, and what infinities do to each other. */

/** Two candidates for the least upper bound of S = {1 − 1/n}. */
const m2supc = stepper('β₂', [0.9, 0.95, 1, 1.05, 1.1, 1.15, 1.2, 1.25, 1.3], {
  i0: 2,
  fmt: (beta) => beta.toFixed(2),
  fig: (beta) => {
    const g = paper([0.7, 1.4], [0, 2.6], {
      axes: 'x',
      foot: ['集合 S = {1 − 1/n}：点越靠右越接近 1', '两条线都想当“最小的天花板”'],
    });
    g.line([1, 0], [1, 2.4], 'blue');
    g.name([1, 2.4], 'β₁ = 1.00', 90, 'blue');
    g.line([beta, 0], [beta, 1.3], 'gold', { dash: true });
    g.name([beta, 1.3], `β₂ = ${beta.toFixed(2)}`, beta < 1 ? 180 : 0, 'gold');
    for (const member of range(4, 40).map((n) => 1 - 1 / n))
      g.dot([member, 0], member > beta + 1e-9 ? 'red' : 'blue', { r: 2.6 });
  },
  cells: (beta) => [
    ['β₁', '1.00'],
    ['β₂', beta.toFixed(2)],
    beta < 1
      ? no('β₂ 合格吗', '连上界都不是', 12.5)
      : beta === 1
        ? yes('β₂ 合格吗', '就是它（唯一）', 12.5)
        : ['β₂ 合格吗', '是上界但比 β₁ 大', 12.5, C.ochre],
  ],
  ask: 'β₂ 和 β₁ 停在同一处。往左拖一拖，再往右拖一拖，看它各输在哪儿。',
  note:
    'β₂ 往左退一点，就有 S 的点冒到它右边，红的就是，它连上界都不是。往右挪一点，它压得住 S，可 β₁ 比它小，也压得住，所以它<b>不是最小的</b>。' +
    '左右都走不通，最小的上界只有一个。',
});

/** A sequence that tends to 1 can't tend to b as well. */
const m2uniq = stepper('b', [0.4, 0.5, 0.6, 0.7, 0.8, 0.9, 1, 1.1, 1.2, 1.3, 1.4], {
  i0: 5,
  fmt: (b) => b.toFixed(1),
  fig: (b) => {
    const eps = Math.abs(1 - b) / 3;
    const g = paper([0.2, 1.6], [0, 2], {
      axes: 'x',
      legend: { blue: eps > 0 && '|x − a| < ε', ochre: eps > 0 && '|x − b| < ε' },
      foot: !eps
        ? 'b 就是 a：本来就是同一个落点'
        : b === 0.4
          ? '每道门缝朝两边各开 ε = |a − b| ÷ 3'
          : '两条 ε 带永远分开：极限只能有一个落点',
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
  },
  cells: (b) => [
    ['|a − b|', Math.abs(1 - b).toFixed(2)],
    ['取 ε', b === 1 ? '—' : (Math.abs(1 - b) / 3).toFixed(4)],
    b === 1 ? yes('同一点能否都满足', '能') : no('同一点能否都满足', '不能'),
  ],
  ask: '蓝点是数列的项，越靠后越低，也越靠近 a。把 b 往 1 拖，看两道门缝中间还剩不剩空。',
  note: (b) =>
    b === 1
      ? 'b 就是 a，没有第二个极限。往左或往右拖一格，哪怕只差 0.1，两道门缝又分开了。'
      : '取 $\\varepsilon=\\frac{|a-b|}3$。一个点要是同时离 a、离 b 都不到 $\\varepsilon$，就有 $|a-b|&lt;2\\varepsilon=\\frac23|a-b|$，一个正数比自己的三分之二还小。' +
        '所以尾巴进了 a 的门缝，就进不了 b 的门缝。',
});

/** 4, −0.5, 2, 0.25, 1.6 …, with the limit 1. */
const swinging = (n: number) => 1 + (n % 2 ? 3 : -3) / n;

/** A convergent sequence is bounded; the first N terms need a bound of their own. */
const m2bdd = stepper('N', range(1, 12), {
  i0: 3,
  fig: (last) => {
    const g = paper([0, 15], [-4.4, 4.4], {
      ticksY: [-2, 2],
      foot: '蓝点：前 N 项（要单独照顾）　灰点：n > N 之后',
    });
    g.level(4, 'red', { name: 'M = 4', toward: -90 });
    g.level(-4, 'red', { name: '−M = −4', toward: 90 });
    g.upright(last, 'blueInk', { name: 'n = N' });
    for (const n of range(1, 14))
      g.dot([n, swinging(n)], n <= last ? 'blue' : 'faint', { r: n <= last ? 3.6 : 2.6 });
  },
  cells: (last) => {
    const start = Math.max(...range(1, last).map((n) => Math.abs(swinging(n))));
    return [
      ['N', last],
      ['开头的最大 |x|', start.toFixed(2)],
      ['兜住全部要用的 M', Math.max(start, 2).toFixed(2)],
    ];
  },
  note: (last) =>
    '收敛只管得住尾巴：极限是 $a$，从某一项起 $|x_n|&lt;|a|+1$。开头那几项爱多大多大，好在它们只有有限个。' +
    '<b>在 $|a|+1$ 和 $|x_1|,\\cdots,|x_N|$ 里取最大的</b>，就兜住了全部。' +
    (last < 8 ? '' : '这里尾巴挤向 a = 1，小于 2；第一项却有 4。'),
});

const falling = (n: number) => 1.6 / Math.sqrt(n);
const rising = (n: number) => 1 - 1.2 / n;

/** Limits in order force the terms into order, from some index on. */
const m2ord = stepper('n', range(1, 16), {
  i0: 7,
  fig: (n) => {
    const g = paper([0, 17], [-0.3, 1.7], {
      axes: 'x',
      legend: { blue: 'xₙ → 0', ochre: 'yₙ → 1' },
      foot: n < 8 ? '虚线在两个极限的正中间' : '交叉只在前面几项；后面 xₙ 永远压在 yₙ 下面',
    });
    g.upright(n);
    g.level(0.5, 'guide', { name: '½' });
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
  },
  cells: (n) => [
    ['xₙ', falling(n).toFixed(3)],
    ['yₙ', rising(n).toFixed(3)],
    falling(n) < rising(n) ? yes('xₙ &lt; yₙ ？', '已保持') : no('xₙ &lt; yₙ ？', '还没'),
  ],
  note: (n) =>
    '两个极限是 $a=0$ 和 $b=1$，' +
    (n < 8
      ? '正中间是 ½。看黄点从哪一项起一直在这条虚线上面，蓝点又从哪一项起一直在下面。'
      : '取 $\\varepsilon=\\frac{b-a}2$。n 足够大以后，$x_n&lt;a+\\varepsilon=b-\\varepsilon&lt;y_n$，中间隔着一条线，再也不换位。') +
    '反过来要松一格：一直有 $x_n&lt;y_n$，只推得出 $a\\leqslant b$。0 一直小于 $\\frac1n$，两边的极限却相等。',
});

/** x_n = 2, 4, 8 … and 1/x_n, both scales logarithmic. */
const m2inv = stepper('x', range(1, 6), {
  i0: 3,
  fmt: (power) => String(2 ** power),
  fig: (power) => {
    const g = paper([0, 6.4], [-6, 6], {
      ticksY: [
        [-6, '1/64'],
        [0, '1'],
        [6, '64'],
      ],
      legend: { blue: 'xₙ（往上冲）', ochre: '1/xₙ（往下走）' },
      foot: power > 3 ? '双对数坐标：一条直上、一条直下，关于横轴对称' : '纵轴每往上一格，都乘同一个数',
    });
    g.line([0, 0], [6, 6], 'blue');
    g.line([0, 0], [6, -6], 'ochre');
    g.upright(power);
    g.dot([power, power], 'blue');
    g.dot([power, -power], 'ochre');
  },
  cells: (power) => [['xₙ', 2 ** power], ['1/xₙ', (2 ** -power).toFixed(4)], yes('乘积', '1.0000', 17)],
  note: (power) =>
    '一个往无穷大走，另一个就往 0 走。$x_n\\ne0$ 时，$\\{x_n\\}$ 是无穷大量，<b>恰好等于说</b> $\\{\\frac1{x_n}\\}$ 是无穷小量。' +
    (power > 3 ? '纵轴每格乘一个数，所以黄线走得再低，$\\frac1{x_n}$ 也还是正的。' : '') +
    '要证无穷大，翻成倒数去证趋于 0，常常更快。',
});

const FLOOR = 0.3;
/** Swings between 0.3 and 0.7. */
const kept = (n: number) => 0.5 * (1 + 0.4 * Math.sin(1.3 * n));

/** Infinitely large times a factor that keeps away from 0. */
const m2prod = stepper('n', range(1, 10), {
  i0: 3,
  fig: (n) => {
    const g = paper([0, 13], [0, 10], {
      axes: 'x',
      foot: ['蓝线：xₙ 冲上去　黄柱：yₙ 上下摆，但不下穿 δ', '黄柱画成 6 倍高'],
    });
    for (const k of range(1, 10)) g.rect([k - 0.2, 0], [k + 0.2, 6 * kept(k)], 'ochre', k === n ? 1 : 0.5);
    g.upright(n, 'guide', { name: `n = ${n}` });
    g.path(
      range(1, 10).map((k) => [k, k]),
      'blue',
    );
    g.dot([n, n], 'blueInk');
    g.level(6 * FLOOR, 'red', { name: `δ = ${FLOOR}`, toward: 90 });
  },
  cells: (n) => [
    ['xₙ', n],
    ['yₙ', kept(n).toFixed(3)],
    ['xₙyₙ', (n * kept(n)).toFixed(3), 17, C.blueInk],
  ],
  note: (n) =>
    'y 不必收敛，只要 $|y_n|\\geqslant\\delta&gt;0$，离 0 始终有一段距离。' +
    (n < 8
      ? '一格一格拖，看乘积跟着谁走。'
      : '这时 $|x_ny_n|\\geqslant\\delta|x_n|$，偶尔变小，照样往无穷大走。') +
    '只说 y 有界可不够：$y_n=\\frac1n$ 也有界，$n\\cdot\\frac1n$ 却一直是 1。',
});

const squares = (n: number) => n ** 2;
const wavering = (n: number) => n ** 2 + 5 * Math.sin(n);

const lastSteps = (n: number) => (wavering(n) - wavering(n - 1)) / (squares(n) - squares(n - 1));
const totals = (n: number) => wavering(n) / squares(n);

/** The ratio of the last steps against the ratio of the totals. */
const m2stolz = stepper('n', range(3, 12), {
  i0: 4,
  fig: (n) => {
    const stops = range(3, 12);
    const draw = (g: Sketch, f: (k: number) => number, colour: Colour) => {
      g.path(
        stops.map((k): Point => [k, f(k)]),
        colour,
      );
      g.dot([n, f(n)], colour);
    };
    const left = paper([2, 12], [0, 160], {
      part: [0, 0.48],
      axes: 'x',
      ticksX: [3, 12],
      title: [['xₙ（蓝，带一点摆动）', 'blue'], ['yₙ = n²（灰）', 'ink']], // biome-ignore format: two curves
      foot: '两条曲线几乎贴在一起',
    });
    draw(left, squares, 'ink');
    draw(left, wavering, 'blue');
    const right = paper([2, 12], [0, 1.9], {
      part: [0.48, 1],
      axes: 'x',
      ticksX: [3, 12],
      ticksY: [1],
      legend: { red: '差分比', green: 'xₙ/yₙ' },
    });
    right.level(1, 'guide');
    draw(right, lastSteps, 'red');
    draw(right, totals, 'green');
  },
  cells: (n) => [
    ['差分比', lastSteps(n).toFixed(4)],
    ['xₙ/yₙ', totals(n).toFixed(4)],
    yes('两者差多少', apart(lastSteps(n), totals(n), 4), 17),
  ],
  note: (n) =>
    'y 严格增加、趋于 $+\\infty$ 时，差分比 $\\frac{x_n-x_{n-1}}{y_n-y_{n-1}}$ 趋于 a，$\\frac{x_n}{y_n}$ 也趋于 a。' +
    (n < 12 ? '' : '这里都趋于 1，差分比晃得厉害些。') +
    '这是数列里的 L’Hospital 法则：用最后一步代替攒下来的全部。分子是一长串和、各项不随 n 变时最省力，一减只剩最后一项。',
});

export const limitLaws = { m2supc, m2uniq, m2bdd, m2ord, m2inv, m2prod, m2stolz };
