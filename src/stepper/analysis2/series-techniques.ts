import { C } from '../kit/colours';
import { stepper, yes } from '../kit/model';
import { factorial } from '../kit/num';
import { boxAxes, boxX, boxY, range, scale } from '../kit/plot';
import { type Art, dot, line, type Point, path, poly, rect, text } from '../kit/svg';

/** The technique cards on number series: one worked example each. */

/** A dashed level across the plot box with its name at the right, above the line unless `dy` says otherwise. */
const level = (y: number, label: string, colour: string, dy = -5): Art => [
  line(56, y, 306, y, colour, 1, '5 4'),
  text(306, y + dy, label, colour, 'end'),
];

/** The n-th root of |x_n|, where the base swings between √2 + 1 and √2 − 1 over 3. */
const root = (n: number) => (Math.SQRT2 + (n % 2 ? 1 : -1)) / 3;

const ex9a = stepper({
  lab: 'n',
  vals: range(1, 12),
  i0: 5,
  fig: (n) => {
    const x = boxX(1, 12);
    const y = boxY(1);
    return [
      boxAxes('n', ''),
      text(62, 40, '|xn|^(1/n)', C.axis),
      level(y(root(1)), '0.8047 = (sqrt2+1)/3', C.red, -10),
      line(56, y(root(2)), 306, y(root(2)), C.axis, 1, '4 4'),
      range(1, 12).map((k) => [
        line(x(k), y(root(k)), x(k), 158, k === n ? C.gold : C.blueWash, k === n ? 4 : 2),
        dot(x(k), y(root(k)), k === n ? C.gold : C.blue, k === n ? 4 : 2.6),
      ]),
      text(70, 20, '两支交替：底数 sqrt2+1 与 sqrt2-1', C.blueInk),
    ];
  },
  cells: (n) => [
    ['当前 |x_n|^(1/n)', root(n).toFixed(4)],
    ['上极限（取大的那支）', '0.8047'],
    yes('判定', '收敛（&lt; 1）'),
  ],
  note:
    '$(-1)^n$ 让底数在 $\\sqrt2+1$ 和 $\\sqrt2-1$ 之间来回换，$n$ 次方根没有极限，判别法看的是<b>上极限</b>，也就是 0.8047 那一支。' +
    '拿 0.1381 来判，这道题碰巧也得收敛；换一道大支超过 1 的，就判反了。',
});

const tested = (n: number) => (n + 3) / (2 * n ** 3 - n);

const ex9b = stepper({
  lab: 'n',
  vals: range(4, 15),
  i0: 2,
  fig: (n) => {
    const x = scale(4, 15, 67, 296);
    const y = boxY(0.075);
    const bar = (left: number, value: number, fill: string) => rect(left, y(value), 8, 158 - y(value), fill);
    return [
      range(4, 15).map((k) => [
        bar(x(k) - 9, k ** -2, '#BFD8F2'),
        bar(x(k) + 1, tested(k), k === n ? C.gold : '#F0C674'),
      ]),
      line(56, y(1 / 16), 306, y(1 / 16), C.blue, 1, '4 4'),
      boxAxes('n', '项值'),
      rect(150, 70, 9, 9, '#F0C674', { stroke: C.gold }),
      text(163, 79, '(n+3)/(2n^3-n)', C.gold),
      rect(150, 88, 9, 9, '#BFD8F2', { stroke: C.blue }),
      text(163, 97, '1/n^2', C.blue),
    ];
  },
  cells: (n) => [
    ['待判项 x_n', tested(n).toFixed(4)],
    ['大个儿 y_n = 1/n^2', (n ** -2).toFixed(4)],
    ['比值 x_n / y_n', (tested(n) / n ** -2).toFixed(3)],
  ],
  note:
    '证收敛，找一个<b>更大</b>的收敛级数：$n\\geqslant4$ 时 $\\frac{n+3}{2n^3-n}<\\frac1{n^2}$。证发散，找一个<b>更小</b>的发散级数：$n\\geqslant2$ 时 $\\sin\\frac\\pi n\\geqslant\\frac2n$。' +
    '方向反了，什么也没证：比发散的小，可能收敛，也可能发散。',
});

const fromTaylor = (n: number) => Math.exp(n ** -2) - Math.cos(Math.PI / n);
const mainTerm = (n: number) => (1 + Math.PI ** 2 / 2) / n ** 2;

const ex9c = stepper({
  lab: 'n',
  vals: [2, 3, 4, 6, 8, 10, 12, 16, 20, 24],
  i0: 2,
  fig: (n) => {
    const x = boxX(2, 24);
    const y = boxY(1.6);
    const plot = (f: (t: number) => number) =>
      range(0, 120).map((k): Point => [x(2 + (22 * k) / 120), y(f(2 + (22 * k) / 120))]);
    return [
      boxAxes('n', ''),
      path(plot(mainTerm), C.gold, 1.4, '5 4'),
      path(plot(fromTaylor), C.blue, 1.8),
      line(x(n), 46, x(n), 158, C.red, 1, '3 3'),
      dot(x(n), y(fromTaylor(n)), C.red, 4),
      text(64, 22, '蓝：真值　黄虚线：主项 (1+pi^2/2)/n^2', C.blueInk),
    ];
  },
  cells: (n) => [
    ['真值 e^(1/n^2)<br>-cos(pi/n)', fromTaylor(n).toFixed(5)],
    ['主项 (1+pi^2/2)/n^2', mainTerm(n).toFixed(5)],
    ['比值', `≈ ${(fromTaylor(n) / mainTerm(n)).toFixed(3)}`],
  ],
  note:
    '展开到第一个消不掉的项：$e^{1/n^2}=1+\\frac1{n^2}+\\cdots$，$\\cos\\frac\\pi n=1-\\frac{\\pi^2}{2n^2}+\\cdots$，相减剩下 $\\left(1+\\frac{\\pi^2}2\\right)\\frac1{n^2}$。它是 2 阶，$2>1$，级数收敛。' +
    '只展开到 1 就停手，相减得 0，什么也判不了。',
});

const factorials = (n: number) => n ** n / (3 ** n * factorial(n));
const quotient = (n: number) => (1 + 1 / n) ** n / 3;

const ex9d = stepper({
  lab: 'n',
  vals: range(1, 8),
  i0: 2,
  fig: (n) => {
    const x = scale(1, 8, 67, 294);
    const y = boxY(0.36);
    const ratioY = (v: number) => 158 - 106 * v;
    return [
      range(1, 8).map((k) =>
        rect(x(k) - 8, y(factorials(k)), 16, 158 - y(factorials(k)), k === n ? C.blue : '#BFD8F2', {
          stroke: k === n ? C.blueInk : C.blueWash,
        }),
      ),
      boxAxes('n', 'x_n'),
      level(ratioY(Math.E / 3), 'e/3 = 0.906', C.red),
      path(
        range(1, 8).map((k) => [x(k), ratioY(quotient(k))]),
        C.gold,
        1.6,
      ),
      text(100, 22, '黄线：r_n = (1+1/n)^n / 3', C.gold),
    ];
  },
  cells: (n) => [
    ['x_n = n^n/(3^n n!)', factorials(n).toFixed(5)],
    ['r_n = x_(n+1)/x_n', quotient(n).toFixed(4)],
    yes('判定', '收敛（r &lt; 1）'),
  ],
  note:
    '阶乘约掉以后，比值只剩 $\\frac13\\left(1+\\frac1n\\right)^n$，它趋于 $\\frac e3<1$，级数收敛。用到的是 $\\left(1+\\frac1n\\right)^n\\to e$。' +
    '把 3 换成 $e$，比值的极限正好是 1，这一招就判不出，要换别的。黄线和红线用同一把尺子，柱子另用一把。',
});

const slow = (q: number) => (k: number) => 1 / (k * Math.log(k) ** q);
const slowSum = (q: number, n: number) => range(2, n).reduce((sum, k) => sum + slow(q)(k), 0);
const slowIntegral = (q: number, n: number) =>
  Math.abs(q - 1) < 1e-9
    ? Math.log(Math.log(n)) - Math.log(Math.LN2)
    : (Math.log(n) ** (1 - q) - Math.LN2 ** (1 - q)) / (1 - q);

const ex9e = stepper({
  lab: 'q',
  vals: [0.5, 0.8, 1, 1.2, 1.5, 2, 3],
  i0: 2,
  fmt: (q) => q.toFixed(1),
  fig: (q) => {
    const x = (k: number) => 56 + (246 * Math.log(k)) / Math.log(40);
    const y = boxY(1.12 * Math.max(slowSum(q, 40), slowIntegral(q, 40), 0.5));
    const stairs = range(2, 40).flatMap((k): Point[] => [
      [x(k), k > 2 ? y(slowSum(q, k - 1)) : 158],
      [x(k), y(slowSum(q, k))],
    ]);
    return [
      poly([...stairs, [x(40), 158]], C.blueWash),
      path(stairs, C.blue, 1.4),
      boxAxes('n', ''),
      path(
        range(0, 90).map((j) => {
          const t = 2 * 20 ** (j / 90);
          return [x(t), y(slowIntegral(q, t))];
        }),
        C.gold,
        1.6,
      ),
      text(40, 20, '蓝：部分和　黄：积分 int dx/(x ln^q x)', C.blueInk),
      text(62, 46, `q=${q.toFixed(1)}　${q > 1 ? '收敛' : '发散'}`, q > 1 ? C.blueInk : C.red),
    ];
  },
  cells: (q) => [
    ['部分和 S(40)', slowSum(q, 40).toFixed(4)],
    ['积分值 int_2^40', slowIntegral(q, 40).toFixed(4)],
    [
      '判定',
      q > 1 ? '收敛（q &gt; 1）' : q === 1 ? '发散（q = 1）' : '发散（q &lt; 1）',
      13,
      q > 1 ? C.green : C.red,
    ],
  ],
  note:
    '令 $t=\\ln x$，积分变成 $\\int\\frac{dt}{t^q}$，只看 $q$ 过不过 1。$\\sum\\frac1{n(\\ln n)^q}$ 的比值和根值都趋于 1，那两招判不出；积分判得出。' +
    '发散得极慢：$q=1$ 时加到第 40 项才 2.1，光看前几项，什么也看不出来。',
});

const telescoped = (n: number) => Math.PI / 4 - Math.atan(1 / (2 * n + 1));

const ex9f = stepper({
  lab: 'n',
  vals: [1, 2, 3, 4, 5, 6, 8, 10, 12],
  i0: 3,
  fig: (n) => {
    const x = boxX(1, 12);
    const y = boxY(0.86);
    const points = range(1, 12).map((k): Point => [x(k), y(telescoped(k))]);
    return [
      boxAxes('n', 'S_n'),
      level(y(Math.PI / 4), 'pi/4 = 0.7854', C.gold),
      path(points, C.blue, 2),
      points.map(([px, py], k) => (k + 1 === n ? dot(px, py, C.red, 4) : dot(px, py, C.blue, 2.4))),
      text(60, 22, 'arctan(1/(2n-1)) - arctan(1/(2n+1))', C.blueInk),
    ];
  },
  cells: (n) => [
    ['S_n', telescoped(n).toFixed(4)],
    ['pi/4', (Math.PI / 4).toFixed(4)],
    ['尾项 arctan 1/(2n+1)', Math.atan(1 / (2 * n + 1)).toFixed(4)],
  ],
  note:
    '把通项写成 $b_n-b_{n+1}$，加起来只剩 $b_1-b_{n+1}$，这里是 $\\arctan1-\\arctan\\frac1{2n+1}$。中间的项要真的一个不剩地抵掉才行；' +
    '抵不干净，说明拆法不对，换一个恒等式。最后别忘了问 $b_{n+1}$ 有没有极限：没有，级数就发散。',
});

const branches = (n: number) => (n % 2 ? 1 / n : n);

const ex9g = stepper({
  lab: 'n',
  vals: range(1, 12),
  i0: 5,
  fig: (n) => {
    const x = boxX(1, 12);
    const y = boxY(12);
    return [
      range(1, 12).map((k) => [
        line(x(k), y(branches(k)), x(k), 158, k % 2 ? '#BFD8F2' : '#F0C674', 2.4),
        k === n
          ? dot(x(k), y(branches(k)), C.red, 4)
          : dot(x(k), y(branches(k)), k % 2 ? C.blue : C.gold, 2.8),
      ]),
      boxAxes('n', 'x_n'),
      text(62, 26, '上极限 = +inf（偶支 n 冲上去）', C.red),
      text(62, 44, '下极限 = 0（奇支 1/n 掉到 0）', C.blueInk),
    ];
  },
  cells: (n) => [
    ['x_n<br>= n^((-1)^n)', branches(n).toFixed(4)],
    ['奇支 1/n', (1 / n).toFixed(4)],
    ['偶支 n', n],
  ],
  note:
    '$(-1)^n$ 每两项重复一次，就按奇数项、偶数项分：奇数项 $\\frac1n\\to0$，偶数项 $n\\to+\\infty$。上下极限不相等，极限就不存在，这是证极限不存在的标准写法。' +
    '分法要跟着周期走：式子里是 $\\cos\\frac{n\\pi}3$，就得分成六支。',
});

export const seriesTechniques = { ex9a, ex9b, ex9c, ex9d, ex9e, ex9f, ex9g };
