import { C, type Colour } from '../kit/colours';
import { stepper } from '../kit/model';
import { factorial } from '../kit/num';
import { axes, curve, head, legend, type Scale, scale, slant } from '../kit/plot';
import { bars } from '../kit/shapes';
import { dot, line, type Point, path, rect, text } from '../kit/svg';
import { squareMirror } from './square-mirror';

/** How derivatives follow from the derivatives of the parts. */

/** f = x², g = x³: two bars f′ and three bars g′ make the third. */
const m4dsum = stepper({
  lab: 'x',
  vals: [0.2, 0.5, 0.8, 1.1, 1.4],
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const [f, g] = [2 * t, 3 * t * t];
    const total = 2 * f + 3 * g;
    const high = scale(0, total, 0, 100);
    const piece = (from: number, size: number, colour: string) =>
      rect(208, 150 - high(from + size), 46, high(size), colour, { opacity: 0.75, stroke: '#fff' });
    return [
      line(46, 150, 306, 150, C.axis, 1.2),
      bars(
        [
          { value: f, label: 'f-prime', colour: C.blue },
          { value: g, label: 'g-prime', colour: C.ochre },
          { value: total, label: '2f+3g', colour: '#fff' },
        ],
        total,
        150,
        100,
      ),
      [0, 1].map((k) => piece(k * f, f, C.blue)),
      [0, 1, 2].map((k) => piece(2 * f + k * g, g, C.ochre)),
    ];
  },
  caption: '蓝柱取 2 根、黄柱取 3 根，正好叠成第三根',
  cells: (t) => [
    ['f-prime', (2 * t).toFixed(2)],
    ['g-prime', (3 * t * t).toFixed(2)],
    ['2f+3g', (4 * t + 9 * t * t).toFixed(2)],
  ],
  note: (t) =>
    `$f=x^2$，$g=x^3$，看 x = ${t.toFixed(2)} 处的导数。<b>和分开求，常数提到外面</b>：$(2f+3g)'=2f'+3g'$，不用重新算一遍差商。` +
    '前提是两个函数在这一点都可导。',
});

const square: Scale = (t) => t * t;
const cube: Scale = (t) => t ** 3;

const m4mprod = stepper({
  lab: 'x',
  vals: [0.3, 0.6, 0.9, 1.2, 1.5],
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const [x, y] = [scale(0, 1.7, 50, 270), scale(0, 4, 160, 36)];
    return [
      line(50, 160, 300, 160, C.axis, 1.2),
      line(x(t), 40, x(t), 160, C.axis, 1, '4 3'),
      path(curve(square, 0, 1.55, 30, x, y), C.blue, 2),
      path(curve(cube, 0, 1.55, 30, x, y), C.ochre, 2),
      line(...slant(x, y, t, square(t), 2 * t, 24), C.blueInk, 3),
      line(...slant(x, y, t, cube(t), 3 * t * t, 18), C.ochre, 3),
      dot(x(t), y(square(t)), C.blueInk, 3),
      dot(x(t), y(cube(t)), C.ochre, 3),
      legend(278, 96, [
        [C.blue, 'f = x²'],
        [C.ochre, 'g = x³'],
      ]),
    ];
  },
  caption: '短短的那两段就是切线：斜率 f-prime 与 g-prime',
  cells: (t) => [
    ['f-prime', (2 * t).toFixed(2)],
    ['g-prime', (3 * t * t).toFixed(2)],
    ['(fg)-prime', (5 * t ** 4).toFixed(3)],
  ],
  note:
    "把前两格乘起来，得不到第三格。<b>轮流求导，另一个照抄</b>：$(fg)'=f'g+fg'$。这里 $fg=x^5$，" +
    "$f'g+fg'=2x\\cdot x^3+x^2\\cdot3x^2=5x^4$，两边对得上。",
});

const m4quot = stepper({
  lab: 'x',
  vals: [0.2, 0.5, 0.8, 1.1, 1.4],
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const [x, y] = [scale(0, 1.6, 50, 236), scale(0, 2.6, 160, 40)];
    const ratio: Scale = (v) => (v * v) / (v + 1);
    const slope = (t * t + 2 * t) / (t + 1) ** 2;
    return [
      line(50, 160, 300, 160, C.axis, 1.2),
      line(x(t), 40, x(t), 160, C.axis, 1, '4 3'),
      path(curve(square, 0, 1.55, 30, x, y), C.hidden, 2),
      path(
        curve((v) => v + 1, 0, 1.55, 30, x, y),
        C.hidden,
        2,
      ),
      path(curve(ratio, 0, 1.55, 30, x, y), C.blue, 2.4),
      line(...slant(x, y, t, ratio(t), slope, 24), C.ochre, 2.6),
      dot(x(t), y(ratio(t)), C.blueInk, 3.4),
      text(240, y(2.55) + 4, 'g = x+1', C.slate),
      text(240, y(2.4) + 16, 'f = x²', C.slate),
      text(240, y(0.94) + 4, 'f/g', C.blueInk),
    ];
  },
  caption: '浅色两条是 f 与 g，深色是它们的商',
  cells: (t) => [
    ['f-prime', (2 * t).toFixed(2)],
    ['g-prime', '1.00'],
    ['(f/g)-prime', ((t * t + 2 * t) / (t + 1) ** 2).toFixed(4)],
  ],
  note:
    "$\\left(\\frac fg\\right)'=\\frac{f'g-fg'}{g^2}$（g 不是 0）。先写分子的导数乘分母，<b>减去</b>的那一项才轮到分母的导数；次序一反，整个答案差一个负号。" +
    '分母还要记得平方。',
});

const m4invder = stepper({
  lab: 'x',
  vals: [0.4, 0.6, 0.8, 1, 1.2],
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const g = squareMirror(t);
    const tangent = ([x, y]: Point, slope: number, colour: Colour) => {
      const reach = 0.55 / Math.hypot(1, slope);
      g.line([x - reach, y - slope * reach], [x + reach, y + slope * reach], colour, { width: 3 });
    };
    tangent([t, t * t], 2 * t, 'blueInk');
    tangent([t * t, t], 1 / (2 * t), 'gold');
    return g;
  },
  caption: '两个镜像点处，切线的斜率互为倒数',
  cells: (t) => [
    ['x', t.toFixed(2)],
    ['f-prime(x)', (2 * t).toFixed(3)],
    ['反函数斜率', (1 / (2 * t)).toFixed(4)],
  ],
  note:
    "$(f^{-1})'(y)=\\frac1{f'(x)}$，其中 $y=f(x)$，$f'(x)\\ne0$。<b>两个导数取在不同的地方</b>：f 取在 x，反函数取在 y。" +
    '沿 y = x 一翻，横的变成竖的，竖的变成横的，斜率就上下颠倒。',
});

const m4hn = stepper({
  lab: 'x',
  vals: [0.2, 0.6, 1, 1.4, 1.8],
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const [x, y] = [scale(0, 2, 50, 290), scale(0, 12, 162, 38)];
    const [first, second] = [(v: number) => 3 * v * v, (v: number) => 6 * v];
    return [
      line(50, 162, 300, 162, C.axis, 1.2),
      line(x(t), 40, x(t), 162, C.axis, 1, '4 3'),
      path(curve(cube, 0, 2, 30, x, y), C.axis, 2),
      path(curve(first, 0, 2, 30, x, y), C.blue, 2),
      path(curve(second, 0, 2, 30, x, y), C.ochre, 2),
      line(50, y(6), 290, y(6), C.green, 1.6),
      dot(x(t), y(first(t)), C.blueInk, 3.2),
      dot(x(t), y(second(t)), C.ochre, 3.2),
      dot(x(t), y(6), C.green, 3.2),
      [
        [C.axis, 'x³'],
        [C.blue, '一阶导'],
        [C.ochre, '二阶导'],
        [C.green, '三阶导'],
      ].map(([colour, name], k) => legend(k ? 34 + 66 * k : 54, 26, [[colour!, name!]])),
    ];
  },
  caption: '每求一次导，次数降一；降到常数，再求就是 0',
  cells: (t) => [
    ['f-prime', (3 * t * t).toFixed(3)],
    ['f-dprime', (6 * t).toFixed(3)],
    ['f-triprime', '6.000'],
  ],
  note:
    "三格依次是 $f'$、$f''$、$f'''$：$x^3$ 求一次得 $3x^2$，两次得 $6x$，三次得 6，四次得 0。n 次多项式求 n+1 次导，一定是 0。" +
    '<b>每次都对上一次的整条函数求导</b>，不是先代数再求。',
});

/** The n-th derivatives of x^(n+2) and x^(n+1), and of their combination. */
const m4hsum = stepper({
  lab: 'n',
  vals: [1, 2, 3],
  i0: 1,
  fig: (n) => {
    const [f, g] = [factorial(n + 2) / 2, factorial(n + 1)];
    const [x, y] = [scale(0, 1.1, 50, 240), scale(0, 1.2 * (2 * f + 3 * g), 160, 36)];
    const parts = [
      [(t: number) => f * t * t, C.hidden, n === 1 ? 'f-prime' : `f^(${n})`, 6],
      [(t: number) => g * t, C.hidden, n === 1 ? 'g-prime' : `g^(${n})`, 14],
      [(t: number) => 2 * f * t * t + 3 * g * t, C.blue, '2f + 3g', 4],
    ] as const;
    return [
      axes(50, 300, 160, 34),
      line(x(1), 36, x(1), 160, C.axis, 1, '4 3'),
      parts.map(([h, colour, name, drop]) => [
        path(curve(h, 0, 1.05, 30, x, y), colour, 2.2),
        dot(x(1), y(h(1)), colour, 3.2),
        text(x(1.05) + 8, y(h(1.05)) + drop - 6, name, colour === C.blue ? C.blueInk : C.slate),
      ]),
      text(x(1), 176, 'x = 1', C.axis, 'middle'),
      head(`f = x^${n + 2}　g = x^${n + 1}`, 60, 26, 'start'),
    ];
  },
  caption: (n) => `第 ${n} 阶导数：浅色是两块，深色是 2f + 3g`,
  cells: (n) => {
    const [f, g] = [factorial(n + 2) / 2, factorial(n + 1)];
    return [
      ['f^(n)', f.toFixed(2)],
      ['g^(n)', g.toFixed(2)],
      ['组合', (2 * f + 3 * g).toFixed(2)],
    ];
  },
  note:
    '三格是 x = 1 处的 n 阶导数。求多少次导都一样：<b>系数 2 和 3 原样留在外面</b>，$(2f+3g)^{(n)}=2f^{(n)}+3g^{(n)}$。' +
    '乘积就没这么简单，$(fg)^{(n)}$ 一般不等于 $f^{(n)}g^{(n)}$。',
});

/** e^cos x: the outer derivative at u, times the inner one at x. */
const m4dchain = stepper({
  lab: 'x',
  vals: [0.3, 0.8, 1.3, 1.9, 2.5],
  i0: 1,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const [x, y] = [scale(0, 3, 54, 296), scale(0, 2.9, 160, 44)];
    const f: Scale = (v) => Math.exp(Math.cos(v));
    return [
      line(54, 160, 304, 160, C.axis, 1.2),
      line(x(t), 46, x(t), 160, C.axis, 1, '3 3'),
      path(curve(f, 0, 2.9, 48, x, y), C.blue, 2.2),
      line(...slant(x, y, t, f(t), -Math.sin(t) * f(t), 26), C.ochre, 2.6),
      dot(x(t), y(f(t)), C.blueInk),
      head('y = e^(cos x)：外层是指数，内层是 cos', 181, 26),
    ];
  },
  caption: '切线斜率 = 外层在 u 处的导数 × 内层在 x 处的导数',
  cells: (t) => {
    const [outer, inner] = [Math.exp(Math.cos(t)), -Math.sin(t)];
    return [
      ['外层 f-prime(u)', outer.toFixed(4), 15],
      ['内层<br>u-prime(x)', inner.toFixed(4), 15],
      ['乘积', (outer * inner).toFixed(4), 15],
    ];
  },
  note:
    '从外往里剥。外层 $e^u$ 的导数还是 $e^u$，<b>里面照抄</b>，是 $e^{\\cos x}$；内层 cos x 的导数是 −sin x。两个相乘，就是切线的斜率。' +
    '一层一个因子，环环相扣，所以叫链式法则。',
});

export const derivativeLaws = {
  m4dsum,
  m4mprod,
  m4quot,
  m4invder,
  m4hn,
  m4hsum,
  m4dchain,
};
