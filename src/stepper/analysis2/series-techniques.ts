import { C, type Colour } from '../kit/colours';
import { stepper, yes } from '../kit/model';
import { factorial } from '../kit/num';
import { paper, type Sketch } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** The technique cards on number series: one worked example each. */

/** Twelve values on their stems, even and odd ones in two colours. */
function stems(g: Sketch, f: (k: number) => number, n: number, colours: readonly [Colour, Colour]): void {
  for (const k of range(1, 12)) {
    const colour = k === n ? 'orange' : colours[k % 2]!;
    g.line([k, 0], [k, f(k)], colour, { width: k === n ? 3 : 1.4 });
    g.dot([k, f(k)], colour, { r: k === n ? 4 : 2.6 });
  }
}

/** The n-th root of |x_n|, where the base swings between √2 + 1 and √2 − 1 over 3. */
const root = (n: number) => (Math.SQRT2 + (n % 2 ? 1 : -1)) / 3;

const ex9a = stepper('n', range(1, 12), {
  i0: 5,
  fig: (n) => {
    const g = paper([0, 13], [0, 1.05], {
      ticksX: [1, 6, 12],
      names: ['n', '|xₙ|^(1/n)'],
      title: '两支交替：底数 √2 + 1 与 √2 − 1',
    });
    g.level(root(1), 'red', { name: '0.8047 ≈ (√2 + 1)/3' });
    g.level(root(2), 'guide');
    stems(g, root, n, ['blue', 'red']);
  },
  cells: (n) => [
    ['当前 $|x_n|^{1/n}$', root(n).toFixed(4)],
    ['上极限（取大的那支）', '0.8047'],
    yes('判定', '收敛（&lt; 1）'),
  ],
  note:
    '$x_n=\\frac{(\\sqrt2+(-1)^{n+1})^n}{3^n}$ 的底数在 $\\sqrt2+1$ 和 $\\sqrt2-1$ 之间来回换，$n$ 次方根没有极限，判别法看的是<b>上极限</b>，也就是 0.8047 那一支。' +
    '拿 0.1381 来判，这道题碰巧也得收敛；换一道只有大支超过 1 的，就判反了。',
});

const tested = (n: number) => (n + 3) / (2 * n ** 3 - n);

const ex9b = stepper('n', range(4, 15), {
  i0: 2,
  fig: (n) => {
    const g = paper([3.4, 15.6], [0, 0.075], {
      ticksX: [4, 10, 15],
      names: ['n', '项值'],
      legend: { gold: '(n + 3)/(2n³ − n)', blue: '1/n²' },
    });
    for (const k of range(4, 15)) {
      g.rect([k - 0.4, 0], [k, k ** -2], 'blue');
      g.rect([k, 0], [k + 0.4, tested(k)], 'gold', k === n ? 1 : 0.45);
    }
  },
  cells: (n) => [
    ['待判项 $x_n$', tested(n).toFixed(4)],
    ['大个儿 $y_n=\\frac1{n^2}$', (n ** -2).toFixed(4)],
    ['比值 $x_n/y_n$', (tested(n) / n ** -2).toFixed(3)],
  ],
  note:
    '正项级数证收敛，找一个<b>更大</b>的收敛级数：$n\\geqslant4$ 时 $\\frac{n+3}{2n^3-n}<\\frac1{n^2}$。证发散，找一个<b>更小</b>的发散级数：$n\\geqslant2$ 时 $\\sin\\frac\\pi n\\geqslant\\frac2n$。' +
    '方向反了，什么也没证：比发散的小，可能收敛，也可能发散。',
});

const fromTaylor = (n: number) => Math.exp(n ** -2) - Math.cos(Math.PI / n);
const mainTerm = (n: number) => (1 + Math.PI ** 2 / 2) / n ** 2;

const ex9c = stepper('n', [2, 3, 4, 6, 8, 10, 12, 16, 20, 24], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 25], [0, 1.6], {
      ticksX: [2, 12, 24],
      names: ['n', '通项值'],
      title: '蓝：真值　黄虚线：主项 (1 + π²/2)/n²',
    });
    g.curve(mainTerm, 'gold', { x: [2, 24], dash: true });
    g.curve(fromTaylor, 'blue', { x: [2, 24] });
    g.drop([n, fromTaylor(n)], 'x');
    g.dot([n, fromTaylor(n)], 'orange');
  },
  cells: (n) => [
    ['真值 $e^{1/n^2}-\\cos\\frac\\pi n$', fromTaylor(n).toFixed(5)],
    ['主项 $\\frac{1+\\pi^2/2}{n^2}$', mainTerm(n).toFixed(5)],
    ['比值', `≈ ${(fromTaylor(n) / mainTerm(n)).toFixed(3)}`],
  ],
  note:
    '通项是 $e^{1/n^2}-\\cos\\frac\\pi n$，展开到第一个消不掉的项：$e^{1/n^2}=1+\\frac1{n^2}+\\cdots$，$\\cos\\frac\\pi n=1-\\frac{\\pi^2}{2n^2}+\\cdots$，相减剩下 $\\left(1+\\frac{\\pi^2}2\\right)\\frac1{n^2}$。它是 2 阶，$2>1$，级数收敛。' +
    '只展开到 1 就停手，相减得 0，什么也判不了。',
});

const factorials = (n: number) => n ** n / (3 ** n * factorial(n));
const quotient = (n: number) => (1 + 1 / n) ** n / 3;

const ex9d = stepper('n', range(1, 8), {
  i0: 2,
  fig: (n) => {
    const terms = paper([0.4, 8.6], [0, 0.36], { ticksX: [1, 8], part: [0, 0.45], names: ['n', 'xₙ'] });
    for (const k of range(1, 8))
      terms.rect([k - 0.35, 0], [k + 0.35, factorials(k)], k === n ? 'orange' : 'blue');
    const ratios = paper([0.4, 8.6], [0, 1.1], {
      ticksX: [1, 8],
      names: ['n', ''],
      part: [0.45, 1],
      title: '黄线：rₙ = (1 + 1/n)ⁿ/3',
    });
    ratios.level(Math.E / 3, 'red', { name: 'e/3 ≈ 0.906' });
    ratios.path(
      range(1, 8).map((k) => [k, quotient(k)]),
      'gold',
    );
    ratios.dot([n, quotient(n)], 'orange');
  },
  cells: (n) => [
    ['$x_n=\\frac{n^n}{3^nn!}$', factorials(n).toFixed(5)],
    ['$r_n=\\frac{x_{n+1}}{x_n}$', quotient(n).toFixed(4)],
    yes('判定', '收敛（r &lt; 1）'),
  ],
  note:
    '阶乘约掉以后，比值只剩 $\\frac13\\left(1+\\frac1n\\right)^n$，它趋于 $\\frac e3<1$，级数收敛。用到的是 $\\left(1+\\frac1n\\right)^n\\to e$。' +
    '把 3 换成 $e$，比值的极限正好是 1，这一招就判不出，要换别的。',
});

const slow = (q: number) => (k: number) => 1 / (k * Math.log(k) ** q);
const slowSum = (q: number, n: number) => range(2, n).reduce((sum, k) => sum + slow(q)(k), 0);
const slowIntegral = (q: number, n: number) =>
  Math.abs(q - 1) < 1e-9
    ? Math.log(Math.log(n)) - Math.log(Math.LN2)
    : (Math.log(n) ** (1 - q) - Math.LN2 ** (1 - q)) / (1 - q);

const ex9e = stepper('q', [0.5, 0.8, 1, 1.2, 1.5, 2, 3], {
  i0: 2,
  fmt: (q) => q.toFixed(1),
  fig: (q) => {
    const [from, to] = [Math.log(2), Math.log(40)];
    const g = paper([from, to], [0, 3], {
      ticksX: [2, 5, 10, 20, 40].map((k) => [Math.log(k), String(k)]),
      names: ['n', '部分和'],
      title: [
        '蓝：部分和　黄：积分 ∫ dx/(x ln^q x)',
        q > 1 ? [`q = ${q.toFixed(1)}　收敛`, 'green'] : [`q = ${q.toFixed(1)}　发散`, 'red'],
      ],
    });
    const stairs = range(2, 40).flatMap((k): Point[] => [
      [Math.log(k), slowSum(q, k - 1)],
      [Math.log(k), slowSum(q, k)],
    ]);
    g.fill([...stairs, [to, 0]], 'blue');
    g.path(stairs, 'blue', { width: 1.4 });
    g.curve((t) => slowIntegral(q, Math.exp(t)), 'gold');
  },
  cells: (q) => [
    ['部分和 S(40)', slowSum(q, 40).toFixed(4)],
    ['积分值 $\\int_2^{40}$', slowIntegral(q, 40).toFixed(4)],
    [
      '判定',
      q > 1 ? '收敛（q &gt; 1）' : q === 1 ? '发散（q = 1）' : '发散（q &lt; 1）',
      13,
      q > 1 ? C.green : C.red,
    ],
  ],
  note:
    '令 $u=\\ln x$，积分变成 $\\int\\frac{du}{u^q}$，只看 $q$ 过不过 1。$\\sum\\frac1{n(\\ln n)^q}$ 的比值和根值都趋于 1，那两招判不出；积分判得出。' +
    '$q=1$ 时发散得极慢：加到 $n=40$ 才 2.1，光看前几项，什么也看不出来。',
});

const telescoped = (n: number) => Math.PI / 4 - Math.atan(1 / (2 * n + 1));

const ex9f = stepper('n', [1, 2, 3, 4, 5, 6, 8, 10, 12], {
  i0: 3,
  fig: (n) => {
    const g = paper([0, 13], [0, 0.95], {
      ticksX: [1, 6, 12],
      names: ['n', 'Sₙ'],
      title: 'arctan(1/(2n−1)) − arctan(1/(2n+1))',
    });
    g.level(Math.PI / 4, 'gold', { name: 'π/4 ≈ 0.7854' });
    const points = range(1, 12).map((k): Point => [k, telescoped(k)]);
    g.path(points, 'blue');
    g.dots(points, 'blue', { r: 2.4 });
    g.dot([n, telescoped(n)], 'orange');
  },
  cells: (n) => [
    ['$S_n$', telescoped(n).toFixed(4)],
    ['$\\frac\\pi4$', (Math.PI / 4).toFixed(4)],
    ['尾项 $\\arctan\\frac1{2n+1}$', Math.atan(1 / (2 * n + 1)).toFixed(4)],
  ],
  note:
    '把通项写成 $b_n-b_{n+1}$，加起来只剩 $b_1-b_{n+1}$，这里是 $\\arctan1-\\arctan\\frac1{2n+1}$。中间的项要真的一个不剩地抵掉才行。$\\frac1n-\\frac1{n+2}$ 隔一项才抵，头尾就各剩两个；' +
    '中间也抵不干净，才是拆法不对，换一个恒等式。最后别忘了问 $b_{n+1}$ 有没有极限：没有，级数就发散。',
});

const branches = (n: number) => (n % 2 ? 1 / n : n);

const ex9g = stepper('n', range(1, 12), {
  i0: 5,
  fig: (n) => {
    const g = paper([0, 13], [0, 12.5], {
      ticksX: [1, 6, 12],
      ticksY: [6, 12],
      names: ['n', 'xₙ'],
      title: [
        ['上极限 = +∞（偶支 n 冲上去）', 'red'],
        ['下极限 = 0（奇支 1/n 掉到 0）', 'blue'],
      ],
    });
    stems(g, branches, n, ['red', 'blue']);
  },
  cells: (n) => [
    ['$x_n=n^{(-1)^n}$', branches(n).toFixed(4)],
    ['奇支 $\\frac1n$', (1 / n).toFixed(4)],
    ['偶支 n', n],
  ],
  note:
    '$x_n=n^{(-1)^n}$ 里的 $(-1)^n$ 每两项重复一次，就按奇数项、偶数项分：奇数项 $\\frac1n\\to0$，偶数项 $n\\to+\\infty$。上下极限不相等，极限就不存在，这是证极限不存在的标准写法。' +
    '分法要跟着周期走：式子里是 $\\cos\\frac{n\\pi}3$，六项才一轮，就看六支。',
});

export const seriesTechniques = { ex9a, ex9b, ex9c, ex9d, ex9e, ex9f, ex9g };
