import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { axes, curve, foot, legend, range, type Scale, scale, until } from '../kit/plot';
import { dot, line, path, rect, text } from '../kit/svg';

/** The lectures on series of functions and power series. */

function sum(from: number, to: number, term: Scale): number {
  let total = 0;
  for (let k = from; k <= to; k++) total += term(k);
  return total;
}

const unif = stepper({
  lab: 'n',
  vals: [2, 4, 8, 16, 32, 64],
  i0: 2,
  fig: (n) => {
    const x = scale(0, 1, 56, 306);
    const y = scale(0, 1, 158, 44);
    const worst = y(0.9 ** n);
    return [
      axes(56, 310, 158, 34),
      line(x(0.9), 158, x(0.9), 44, C.gold, 1.2, '5 4'),
      line(56, worst, x(0.9), worst, C.red, 1.2, '5 4'),
      path(
        curve((t) => t ** n, 0, 1, 60, x, y),
        C.blue,
        2,
      ),
      text(64, 30, 'y = x^n', C.blue),
      text(x(0.9) + 4, 34, 'x = 0.9', C.gold, 'end'),
      foot(`x ：0 → 1　n = ${n}`, 158),
    ];
  },
  cells: (n) => [
    ['sup on [0,1]', '1.0000'],
    ['sup on [0,0.9]', (0.9 ** n).toFixed(4)],
    0.9 ** n < 0.01 ? yes('0.9^n 够小了吗', '已贴住 0') : ['0.9^n 够小了吗', '还差得远', 13, C.gold],
  ],
  note:
    '同一串 $x^n$，在 $[0,\\ 0.9]$ 上离极限最远的是右端，差 $0.9^n$，随 $n$ 趋于 0；在 $[0,\\ 1]$ 上，$x$ 越靠近 1，差越靠近 1，偏差的上确界一直是 1。' +
    '一致收敛问的是：在你指定的这一段上，偏差的上确界趋不趋于 0。<b>段一换，答案就翻盘</b>。',
});

/** The tail Σ cos(kx)/k² from k = n + 1 on: from −π to π the whole sum is π²/6 − π|x|/2 + x²/4. */
const tail = (n: number) => (x: number) =>
  Math.PI ** 2 / 6 - (Math.PI * Math.abs(x)) / 2 + x ** 2 / 4 - sum(1, n, (k) => Math.cos(k * x) / k ** 2);
/** What bounds it at every x, and is reached at 0. */
const bound = (n: number) => tail(n)(0);
const full = scale(0, 1, -Math.PI, Math.PI);

const wei = stepper({
  lab: 'n',
  vals: [1, 2, 5, 10, 20, 50],
  i0: 2,
  fig: (n) => {
    const top = Math.max(1.55 * bound(n), 0.02);
    const x = scale(-Math.PI, Math.PI, 58, 306);
    const y = scale(0, top, 158, 42);
    return [
      axes(58, 310, 158, 34),
      line(58, y(bound(n)), 306, y(bound(n)), C.red, 1.2, '5 4'),
      path(
        curve((t) => Math.abs(tail(n)(t)), -Math.PI, Math.PI, 120, x, y),
        C.blue,
        1.6,
      ),
      legend(70, 24, [[C.blue, '实际尾巴 |Σ u_k|']]),
      line(70, 40, 82, 40, C.red, 1.4, '5 4'),
      text(87, 44, '界 Σ 1/k²（与 x 无关）', C.red),
      foot(`x ：-π → π　k > ${n}`, 158),
    ];
  },
  cells: (n) => [
    ['界 Σ1/k²', bound(n).toFixed(4)],
    ['实际最大', Math.max(...range(0, 80).map((j) => Math.abs(tail(n)(full(j / 80))))).toFixed(4)],
    bound(n) < 0.05 ? yes('谁压着谁', '都压到 0 了') : ['谁压着谁', '界还很高', 13, C.gold],
  ],
  note:
    '红虚线是 $\\sum\\limits_{k>n}\\frac1{k^2}$，只看 $n$，不看 $x$；蓝线是 $\\left|\\sum\\limits_{k>n}\\frac{\\cos kx}{k^2}\\right|$，不管 $x$ 在哪儿，都不超过红线，只在 $x=0$ 碰到它。红线趋于 0，最坏情况的偏差也就趋于 0，这就是一致收敛。' +
    'Weierstrass 判别法只做一件事：拿红线代替蓝线。纵轴每一档都重新放大过，红线的高低要看数字。',
});

const powers = (n: number, x: number) => sum(0, n, (k) => x ** k);

const rad = stepper({
  lab: 'x',
  vals: [0.5, 0.8, 0.95, 1, 1.2, 1.5],
  i0: 1,
  fig: (q) => {
    const x = scale(0, 20, 56, 306);
    const y = scale(0, 6, 158, 46);
    const limit = 1 / (1 - q);
    const colour = q < 1 ? C.blue : C.red;
    return [
      axes(56, 310, 158, 34),
      q < 1 && limit < 6 && line(56, y(limit), 306, y(limit), C.gold, 1.2, '5 4'),
      path(
        until(
          34,
          range(0, 20).map((k) => [x(k), y(powers(k, q))]),
        ),
        colour,
        2,
      ),
      text(304, 28, q < 1 ? `收敛　→ ${limit.toFixed(3)}` : '发散', colour, 'end'),
      foot(`n ：0 → 20　x = ${q}`, 158),
    ];
  },
  cells: (q) => [
    ['S(20)', powers(20, q).toFixed(3), 15],
    q < 1 ? ['极限 1/(1-x)', (1 / (1 - q)).toFixed(3)] : ['极限 1/(1-x)', '不存在', 14],
    q < 1 ? yes('判定', '收敛', 14) : no('判定', '发散', 14),
  ],
  note:
    '$\\sum x^n$ 的收敛半径是 1。$|x|<1$ 时部分和贴向 $\\frac1{1-x}$，$|x|>1$ 时发散。端点 $x=\\pm1$ 要代进去看：$x=1$ 是 $1+1+1+\\cdots$，发散；$x=-1$ 时部分和来回跳，也发散。' +
    '半径只由系数决定，和你代哪个 $x$ 无关。',
});

/** The derivative of 1 + x + … + x^n. */
const slopes = (n: number, x: number) => sum(1, n, (k) => k * x ** (k - 1));

const dxn = stepper({
  lab: 'n',
  vals: [1, 2, 4, 8, 16, 32],
  i0: 2,
  fig: (n) => {
    const x = scale(0, 0.75, 56, 306);
    const y = scale(0, 18, 158, 46);
    const plot = (f: Scale) => curve(f, 0, 0.75, 60, x, y);
    return [
      axes(56, 310, 158, 34),
      path(
        plot((t) => 1 / (1 - t)),
        C.axis,
        1.2,
      ),
      path(
        plot((t) => (1 - t) ** -2),
        C.gold,
        1.6,
        '5 4',
      ),
      path(
        plot((t) => powers(n, t)),
        C.blue,
        2.4,
      ),
      path(
        plot((t) => slopes(n, t)),
        C.red,
        1.6,
      ),
      legend(70, 48, [
        [C.blue, 'S_n'],
        [C.red, "S_n'"],
        [C.gold, '1/(1-x)²'],
      ]),
      foot(`x ：0 → 0.75　n = ${n}`, 158),
    ];
  },
  cells: (n) => {
    const error = Math.abs(powers(n, 0.6) - 1 / (1 - 0.6));
    const steeper = Math.abs(slopes(n, 0.6) - (1 - 0.6) ** -2);
    return [
      ['原级数误差', error.toFixed(4)],
      ['导级数误差', steeper.toFixed(4)],
      steeper > 1e-9 ? ['差多少倍', `${(steeper / error).toFixed(1)} ×`] : ['差多少倍', '—', 14],
    ];
  },
  note:
    '（误差取 $x=0.6$ 处。）幂级数在收敛区间内可以逐项求导、逐项积分，代价是求导以后<b>变慢</b>：第 $k$ 项多乘了一个 $k$，尾巴被放大，加同样多的项，离极限更远。' +
    '所以一般的函数项级数，一致收敛就能逐项积分；要逐项求导，得让导数的级数也一致收敛。',
});

const ct10 = stepper({
  lab: 'n',
  vals: [2, 4, 8, 16, 32],
  i0: 2,
  fig: (n) => {
    const x = scale(0, 1, 64, 300);
    const y = scale(0, 1, 150, 46);
    const from = x(0.5 ** (1 / n));
    return [
      rect(from, 46, 300 - from, 104, '#E6ECF2'),
      axes(64, 308, 150, 36),
      path(
        curve((t) => t ** n, 0, 1, 60, x, y),
        C.blue,
        2,
      ),
      line(64, 150, 300, 150, C.red, 2),
      line(300, 150, 300, 46, C.red, 2),
      dot(300, 46, C.red),
      text(28, 20, '灰条：抬起的窄条（宽 → 0）'),
      text(320, 34, 'x = 1 处极限跳起', C.red, 'end'),
      foot(`x ：0 → 1　n = ${n}`, 152),
    ];
  },
  cells: (n) => [
    ['n', n],
    ['S_n(0.9)', (0.9 ** n).toFixed(4)],
    ['抬起宽度', (1 - 0.5 ** (1 / n)).toFixed(4)],
  ],
  note:
    '每条 $x^n$ 都连续，极限函数却在 $x=1$ 处<b>跳了一下</b>（红线）。灰条里的曲线高过 $\\frac12$，极限却是 0：条子越来越窄，里面的偏差却降不下来，$\\sup|S_n-S|$ 不趋于 0。' +
    '所以定理 10.2.4 非要一致收敛不可。',
});

/** Flat in the middle, steep at both ends: a sketch of how far Σ xⁿ stays from its sum. */
const deviation = (x: number) => Math.min(6, 1 / (1 - Math.abs(x) + 0.03) - 1 / 1.03);

const abl10 = stepper({
  lab: 'r',
  vals: [0.3, 0.5, 0.7, 0.9],
  i0: 1,
  fmt: (r) => r.toFixed(1),
  fig: (r) => {
    const x = scale(-1, 1, 64, 300);
    const y = scale(0, 6, 152, 48);
    return [
      line(56, 152, 308, 152, C.axis, 1.2),
      line(x(0), 152, x(0), 36, C.axis, 1.2),
      [-1, 1].map((v) => line(x(v), 152, x(v), 40, C.red, 1.2, '5 4')),
      text(x(-1), 34, '-R', C.red, 'middle'),
      text(x(1), 34, 'R', C.red, 'middle'),
      [-r, r].map((v) => line(x(v), 152, x(v), 70, C.blue, 1.2, '4 3')),
      path(curve(deviation, -1, 1, 100, x, y), C.slate, 2),
      line(x(-r), 152, x(r), 152, C.blue, 4),
      text(182, 20, '误差在端点附近陡升', C.slate, 'middle'),
      foot('x ：-R → R　蓝框 = [-r, r]', 154),
    ];
  },
  cells: (r) => [
    ['区间 [-r, r]', `±${r.toFixed(1)}`],
    ['框内 sup 误差', deviation(r).toFixed(3)],
    ['整段 (-R, R) 上', '做不到', 13, C.gold],
  ],
  note:
    '这是示意图，画的是 $\\sum x^n$ 这一类：误差中间平，两头翘。在 $[-r,\\ r]$ 上它有顶，多加几项，顶就降到 0，这一段就一致收敛；靠近 $\\pm R$ 误差没有顶，整段 $(-R,\\ R)$ 做不到。' +
    '这就是<b>内闭一致</b>的分量：走廊截短一点，人人同步。逐项积分、逐项求导，有 $[-r,\\ r]$ 上的一致就够了。',
});

export const functionSeries = { unif, wei, rad, dxn, ct10, abl10 };
