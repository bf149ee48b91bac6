import { barChart } from '../kit/charts';
import { stepper } from '../kit/model';
import { factorial, fixed } from '../kit/num';
import { paper } from '../kit/paper';
import { squareMirror } from './square-mirror';

/** How derivatives follow from the derivatives of the parts. */

/** f = x², g = x³: two bars f′ and three bars g′ make the third. */
const m4dsum = stepper('x', [0.2, 0.5, 0.8, 1.1, 1.4], {
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const [f, g, total] = [2 * t, 3 * t * t, 4 * t + 9 * t * t];
    const chart = barChart([f, g, total], {
      labels: ['f′', 'g′', '2f′ + 3g′'],
      colour: (_, k) => (['blue', 'ochre', 'white'] as const)[k]!,
      format: (value, k) => (k < 2 ? value.toFixed(2) : ''),
      title: `x = ${t.toFixed(2)} 处三个导数值${t > 0.2 ? '：组合的导数 = 各自导数的组合' : ''}`,
      foot: 'f = x²，g = x³；每一档都缩放到第三根一样高',
    });
    const pieces = [f, f, g, g, g];
    for (const [k, piece] of pieces.entries()) {
      const from = pieces.slice(0, k).reduce((sum, each) => sum + each, 0);
      chart.rect([1.64, from], [2.36, from + piece], k < 2 ? 'blue' : 'ochre', 0.6);
    }
    chart.path([[1.64, 0], [1.64, total], [2.36, total], [2.36, 0]], 'green'); // biome-ignore format: a frame
  },
  size: [340, 210],
  caption: (t) => (t > 0.2 ? '蓝柱与黄柱按系数 2、3 加权，正好叠成绿柱' : '柱高是导数；绿柱由蓝的和黄的拼成'),
  cells: (t) => [
    ['f′', (2 * t).toFixed(2)],
    ['g′', (3 * t * t).toFixed(2)],
    ['2f′ + 3g′', (4 * t + 9 * t * t).toFixed(2)],
  ],
  ask: '三格是 $x^2$、$x^3$ 和 $2x^2+3x^3$ 在这个 x 处的导数。',
  note: "两个函数在这一点都可导，就能<b>分开求，常数提到外面</b>：$(2f+3g)'=2f'+3g'$，不用重新算一遍差商。",
});

const square = (t: number) => t * t;
const cube = (t: number) => t ** 3;

const m4mprod = stepper('x', [0.3, 0.6, 0.9, 1.2, 1.5], {
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const g = paper([0, 1.7], [0, 4], { axes: 'x', legend: { blue: 'f = x²', ochre: 'g = x³' } });
    g.upright(t);
    for (const [f, slope, colour] of [
      [square, 2 * t, 'blue'],
      [cube, 3 * t * t, 'ochre'],
    ] as const) {
      // biome-ignore format: two curves
      g.curve(f, colour);
      g.tangent([t, f(t)], slope, colour, { width: 3.4 });
      g.dot([t, f(t)], colour);
    }
  },
  caption: '短短的那两段就是切线：斜率 f′ 与 g′',
  cells: (t) => [
    ['f′', (2 * t).toFixed(2)],
    ['g′', (3 * t * t).toFixed(2)],
    ['(fg)′', fixed(5 * t ** 4, 3)],
  ],
  // The card has the slopes multiplied at 0.6, one stop from where it opens: what comes out waits.
  note: (t) =>
    "第三格是乘积 $fg=x^5$ 的斜率。<b>轮流求导，另一个照抄</b>：$(fg)'=f'g+fg'$。" +
    (t === 0.9 || t === 0.6
      ? ''
      : '这里是 $2x\\cdot x^3+x^2\\cdot3x^2=5x^4$。光把两条切线的斜率乘起来' +
        (t === 1.2 ? '也对，只是这一档碰巧。' : '不行，各要乘上另一个函数的值。')),
});

const m4quot = stepper('x', [0.2, 0.5, 0.8, 1.1, 1.4], {
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const ratio = (v: number) => (v * v) / (v + 1);
    const g = paper([0, 1.6], [0, 2.6], { axes: 'x', legend: { ochre: '切线' } });
    g.upright(t);
    g.curve((v) => v + 1, 'hidden');
    g.curve(square, 'hidden');
    g.curve(ratio, 'blue', { width: 2.4 });
    g.tangent([t, ratio(t)], (t * t + 2 * t) / (t + 1) ** 2, 'ochre');
    g.dot([t, ratio(t)], 'blueInk');
    g.name([0.65, 1.65], 'g = x + 1', 135);
    g.name([1.3, 1.69], 'f = x²', -45);
    g.name([1.45, ratio(1.45)], 'f/g = x²/(x + 1)', -45, 'blue');
  },
  caption: '浅色两条是 f 与 g，深色是它们的商',
  cells: (t) => [
    ['f′', (2 * t).toFixed(2)],
    ['g′', '1.00'],
    ['(f/g)′', ((t * t + 2 * t) / (t + 1) ** 2).toFixed(4)],
  ],
  note:
    "$\\left(\\frac fg\\right)'=\\frac{f'g-fg'}{g^2}$（g 不是 0）。先写分子的导数乘分母，<b>减去</b>的那一项才轮到分母的导数；次序一反，整个答案差一个负号。" +
    '分母还要记得平方。',
});

const m4invder = stepper('x', [0.4, 0.6, 0.8, 1, 1.2], {
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const g = squareMirror(t);
    g.tangent([t, t * t], 2 * t, 'blueInk');
    g.tangent([t * t, t], 1 / (2 * t), 'gold');
  },
  caption: (t) => (t > 0.4 ? '镜像点处两条切线的斜率互为倒数' : '短线是两个镜像点处的切线'),
  cells: (t) => [
    ['x', t.toFixed(2)],
    ['f′(x)', (2 * t).toFixed(3)],
    ['反函数斜率', (1 / (2 * t)).toFixed(4)],
  ],
  ask: '蓝点和金点隔着 y = x 相对。x 往右拖，比一比两条切线，再把后两格乘一乘。',
  note: (t) =>
    "$(f^{-1})'(y)=\\frac1{f'(x)}$，其中 $y=f(x)$，$f'(x)\\ne0$。" +
    `<b>两个导数各有各的位置</b>：f 取在 x，反函数取在 y${t === 1 ? '，只是这一档两个都是 1' : ''}。` +
    '沿 y = x 一翻，横的变成竖的，竖的变成横的，斜率就上下颠倒。',
});

const m4hn = stepper('x', [0.2, 0.6, 1, 1.4, 1.8], {
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const g = paper([0, 2], [0, 12], {
      axes: 'x',
      legend: { guide: 'y = x³', blue: '一阶导', ochre: '二阶导', green: '三阶导' },
    });
    g.upright(t);
    g.curve(cube, 'guide');
    for (const [f, colour] of [
      [(v: number) => 3 * v * v, 'blue'],
      [(v: number) => 6 * v, 'ochre'],
      [() => 6, 'green'],
    ] as const) {
      // biome-ignore format: three derivatives
      g.curve(f, colour);
      g.dot([t, f(t)], colour);
    }
  },
  caption: '灰线是 x³，彩线是它的前三阶导数',
  cells: (t) => [
    ['f′', (3 * t * t).toFixed(3)],
    ['f″', (6 * t).toFixed(3)],
    ['f‴', '6.000'],
  ],
  ask: "三格依次是 $f'$、$f''$、$f'''$ 在这个 x 处的值。",
  note:
    "三格依次是 $f'$、$f''$、$f'''$：$x^3$ 求一次得 $3x^2$，两次得 $6x$，三次得 6，四次得 0。n 次多项式求 n+1 次导，一定是 0。" +
    '<b>每次都对上一次的整条函数求导</b>，不是先代数再求。',
});

/** The n-th derivatives of x^(n+2) and x^(n+1), and of their combination. */
const m4hsum = stepper('n', [1, 2, 3], {
  i0: 1,
  fig: (n) => {
    const [f, g] = [factorial(n + 2) / 2, factorial(n + 1)];
    const primes = '′″‴'[n - 1];
    const power = (k: number) => `x${'²³⁴⁵'[k - 2]}`;
    const chart = paper([0, 1.35], [0, 1.2 * (2 * f + 3 * g)], {
      ticksX: [[1, 'x = 1']],
      title: `f = ${power(n + 2)}　g = ${power(n + 1)}`,
    });
    chart.upright(1);
    for (const [a, b, colour, name] of [
      [f, 0, 'hidden', `f${primes}`],
      [0, g, 'hidden', `g${primes}`],
      [2 * f, 3 * g, 'blue', `(2f + 3g)${primes}`],
    ] as const) {
      const h = (t: number) => a * t * t + b * t;
      chart.curve(h, colour, { x: [0, 1.05] });
      chart.dot([1, h(1)], colour);
      chart.name([1.05, h(1.05)], name, a ? 45 : -45, colour === 'hidden' ? 'ink' : colour);
    }
  },
  caption: (n) => `第 ${n} 阶导数：浅色是两块，深色是 2f + 3g`,
  cells: (n) => {
    const [f, g] = [factorial(n + 2) / 2, factorial(n + 1)];
    return [
      ['$f^{(n)}$', f.toFixed(2)],
      ['$g^{(n)}$', g.toFixed(2)],
      ['组合', (2 * f + 3 * g).toFixed(2)],
    ];
  },
  ask: '三格是 x = 1 处的 n 阶导数。',
  note:
    '三格是 x = 1 处的 n 阶导数。求多少次导都一样：<b>系数 2 和 3 原样留在外面</b>，$(2f+3g)^{(n)}=2f^{(n)}+3g^{(n)}$。' +
    '乘积就没这么简单，$(fg)^{(n)}$ 一般不等于 $f^{(n)}g^{(n)}$。',
});

/** e^cos x: the outer derivative at u, times the inner one at x. */
const m4dchain = stepper('x', [0.3, 0.8, 1.3, 1.9, 2.5], {
  i0: 1,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const f = (v: number) => Math.exp(Math.cos(v));
    const g = paper([0, 3], [0, 2.9], { axes: 'x', title: 'y = e^(cos x)：外层是指数，内层是 cos' });
    g.upright(t);
    g.curve(f);
    g.tangent([t, f(t)], -Math.sin(t) * f(t), 'ochre');
    g.dot([t, f(t)], 'blueInk');
  },
  caption: '切线斜率 = 外层在 u 处的导数 × 内层在 x 处的导数',
  cells: (t) => {
    const [outer, inner] = [Math.exp(Math.cos(t)), -Math.sin(t)];
    return [
      ['外层 f′(u)', outer.toFixed(4), 15],
      ['内层 u′(x)', inner.toFixed(4), 15],
      ['乘积', (outer * inner).toFixed(4), 15],
    ];
  },
  note:
    '从外往里剥。外层 $e^u$ 的导数还是 $e^u$，<b>里面照抄</b>，是 $e^{\\cos x}$；内层 $u=\\cos x$ 的导数是 −sin x。两个相乘，就是切线的斜率。' +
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
