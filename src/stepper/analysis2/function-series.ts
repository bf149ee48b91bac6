import { C } from '../kit/colours';
import { type Cell, no, stepper, yes } from '../kit/model';
import { sum, threeDigits } from '../kit/num';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';

/** The lectures on series of functions and power series. */

const unif = stepper('n', [2, 4, 8, 16, 32, 64], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 1.05], [0, 1.05], {
      ticksX: [0, 1],
      ticksY: [1],
      title: 'y = xⁿ',
      foot: `x：0 → 1　n = ${n}`,
    });
    g.upright(0.9, 'gold', { name: 'x = 0.9', toward: 180 });
    g.line([0, 0.9 ** n], [0.9, 0.9 ** n], 'red', { width: 1.2, dash: true, name: '0.9ⁿ', toward: 90 });
    g.curve((x) => x ** n, 'blue', { x: [0, 1] });
    g.dot([0.9, 0.9 ** n], 'red');
  },
  cells: (n) => [
    ['sup on [0, 1]', '1.0000'],
    ['sup on [0, 0.9]', (0.9 ** n).toFixed(4)],
    0.9 ** n < 0.01 ? yes('$0.9^n$ 够小了吗', '已贴住 0') : ['$0.9^n$ 够小了吗', '还差得远', 13, C.gold],
  ],
  ask: '金线左边是 $[0,\\ 0.9]$。往右拖，看红线和曲线的右端，各往哪儿去。',
  note:
    '同一串 $x^n$，在 $[0,\\ 0.9]$ 上离极限最远的是右端，差 $0.9^n$，随 $n$ 趋于 0；在 $[0,\\ 1)$ 上，$x$ 越靠近 1，差越靠近 1，偏差的上确界一直是 1。' +
    '一致收敛问的是：在你指定的这一段上，偏差的上确界趋不趋于 0。<b>段一换，答案就翻盘</b>。',
});

/** The tail Σ cos(kx)/k² from k = n + 1 on: from −π to π the whole sum is π²/6 − π|x|/2 + x²/4. */
const tail = (n: number) => (x: number) =>
  Math.PI ** 2 / 6 - (Math.PI * Math.abs(x)) / 2 + x ** 2 / 4 - sum(1, n, (k) => Math.cos(k * x) / k ** 2);
/** What bounds it at every x, and is reached at 0. */
const bound = (n: number) => tail(n)(0);

const wei = stepper('n', [1, 2, 5, 10, 20, 50], {
  i0: 2,
  fig: (n) => {
    const g = paper([-Math.PI, Math.PI], [0, 1.3 * bound(n)], {
      axes: 'x',
      ticksX: [[-Math.PI, '−π'], 0, [Math.PI, 'π']],
      legend: { blue: '实际尾巴 |Σ uₖ|', red: '界 Σ 1/k²（与 x 无关）' },
      foot: `x：−π → π　k > ${n}`,
    });
    g.level(bound(n), 'red');
    g.curve((x) => Math.abs(tail(n)(x)), 'blue');
  },
  cells: (n) => [
    ['界 Σ1/k²', bound(n).toFixed(4)],
    ['实际最大', Math.max(...range(0, 80).map((j) => Math.abs(tail(n)(Math.PI * (j / 40 - 1))))).toFixed(4)],
    bound(n) < 0.05 ? yes('谁压着谁', '都快压到 0 了') : ['谁压着谁', '界还很高', 13, C.gold],
  ],
  ask: '蓝线是还没有加的那些项的和，取了绝对值。纵轴每一档都重新放大过，红线的高低要看数字。',
  note:
    '红虚线是 $\\sum\\limits_{k>n}\\frac1{k^2}$，只看 $n$，不看 $x$；蓝线是 $\\left|\\sum\\limits_{k>n}\\frac{\\cos kx}{k^2}\\right|$，不管 $x$ 在哪儿，都不超过红线，只在 $x=0$ 碰到它。红线趋于 0，最坏情况的偏差也就趋于 0，这就是一致收敛。' +
    'Weierstrass 判别法只做一件事：拿红线代替蓝线。纵轴每一档都重新放大过，红线的高低要看数字。',
});

const powers = (n: number, x: number) => sum(0, n, (k) => x ** k);

const rad = stepper('x', [0.5, 0.8, 0.95, 1, 1.2, 1.5], {
  i0: 1,
  fig: (q) => {
    const colour = q < 1 ? 'blue' : 'red';
    const g = paper([0, 21], [0, 6], {
      ticksX: [10, 20],
      ticksY: [2, 4],
      names: ['n', ''],
      title: [q < 1 ? `收敛　→ ${(1 / (1 - q)).toFixed(3)}` : '发散', colour],
      foot: `n：0 → 20　x = ${q}`,
    });
    if (1 / (1 - q) < 6 && q < 1) g.level(1 / (1 - q), 'gold', { name: (1 / (1 - q)).toFixed(3) });
    g.path(
      range(0, 20).map((k) => [k, powers(k, q)]),
      colour,
    );
  },
  cells: (q) => [
    ['S(20)', powers(20, q).toFixed(3), 15],
    q < 1 ? ['极限 1/(1−x)', (1 / (1 - q)).toFixed(3)] : ['极限 1/(1−x)', '不存在', 14],
    q < 1 ? yes('判定', '收敛', 14) : no('判定', '发散', 14),
  ],
  ask: '纵轴只画到 6，冲出去的看第一格：加到 $x^{20}$ 是多少，离第二格还远吗？',
  note:
    '$\\sum x^n$ 的收敛半径是 1。$|x|<1$ 时部分和贴向 $\\frac1{1-x}$，$|x|>1$ 时发散。端点 $x=\\pm1$ 要代进去看：$x=1$ 是 $1+1+1+\\cdots$，发散；$x=-1$ 时部分和来回跳，也发散。' +
    '半径只由系数决定，和你代哪个 $x$ 无关。',
});

/** The derivative of 1 + x + … + x^n. */
const slopes = (n: number, x: number) => sum(1, n, (k) => k * x ** (k - 1));

/** An error with four decimals, unless they are all 0. */
const missing = (label: string, error: number): Cell =>
  error < 5e-5 ? [label, threeDigits(error), 13] : [label, error.toFixed(4)];

const dxn = stepper('n', [1, 2, 4, 8, 16, 32], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 0.78], [0, 18], {
      ticksX: [0, 0.25, 0.5, 0.75],
      ticksY: [5, 10, 15],
      legend: { blue: 'Sₙ', grey: '1/(1−x)', red: 'Sₙ′', gold: '1/(1−x)²' },
      foot: `x：0 → 0.75　n = ${n}`,
    });
    const x = [0, 0.75] as const;
    g.curve((t) => 1 / (1 - t), 'grey', { x, dash: true });
    g.curve((t) => (1 - t) ** -2, 'gold', { x, dash: true });
    g.curve((t) => powers(n, t), 'blue', { x });
    g.curve((t) => slopes(n, t), 'red', { x, width: 1.6 });
  },
  cells: (n) => {
    const error = Math.abs(powers(n, 0.6) - 1 / (1 - 0.6));
    const steeper = Math.abs(slopes(n, 0.6) - (1 - 0.6) ** -2);
    return [
      missing('原级数误差', error),
      missing('导级数误差', steeper),
      steeper > 1e-9 ? ['差多少倍', `${(steeper / error).toFixed(1)} ×`] : ['差多少倍', '—', 14],
    ];
  },
  ask: '误差都在 $x=0.6$ 处量。往右拖一格，看两个误差各剩几成。',
  note:
    '（误差取 $x=0.6$ 处。）幂级数在收敛区间内可以逐项求导、逐项积分，代价是求导以后<b>变慢</b>：第 $k$ 项多乘了一个 $k$，尾巴被放大，加同样多的项，离极限更远。' +
    '别的函数项级数要先查：各项连续，在有限长的闭区间上一致收敛，就能逐项积分；逐项求导还要另查：导数的级数也一致收敛，才放心。',
});

const ct10 = stepper('n', [2, 4, 8, 16, 32], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 1.05], [0, 1.1], {
      ticksX: [0, 0.5, 1],
      ticksY: [0.5, 1],
      title: ['灰条：抬起的窄条（宽 → 0）', ['x = 1 处极限跳起', 'red']],
      foot: `y = xⁿ，x：0 → 1　n = ${n}`,
    });
    g.rect([0.5 ** (1 / n), 0], [1, 1], 'grey', 0.2);
    g.curve((x) => x ** n, 'blue', { x: [0, 1] });
    g.line([0, 0], [1, 0], 'red', { width: 3 });
    g.dot([1, 0], 'red', { open: true });
    g.dot([1, 1], 'red');
  },
  cells: (n) => [
    ['n', n],
    ['$S_n(0.9)$', (0.9 ** n).toFixed(4)],
    ['抬起宽度', (1 - 0.5 ** (1 / n)).toFixed(4)],
  ],
  ask: '极限在 $x<1$ 处是 0，在 $x=1$ 处是 1。灰条盖住的，是曲线高过 $\\frac12$ 的那一段。',
  note:
    '每条 $x^n$ 都连续，极限函数却在 $x=1$ 处<b>跳了一下</b>（红线）。灰条里 $x<1$ 的地方，曲线高过 $\\frac12$，极限却是 0：条子越来越窄，里面的偏差却降不下来，$\\sup|S_n-S|$ 不趋于 0。' +
    '所以光是每条都连续还不够，定理 10.2.4 一定要一致收敛，才保证极限也连续。',
});

/** How far 1 + x² is from the whole sum 1 + x² + x⁴ + …: no bound near ±1. */
const deviation = (x: number) => x ** 4 / (1 - x * x);

const abl10 = stepper('r', [0.3, 0.5, 0.7, 0.9], {
  i0: 1,
  fmt: (r) => r.toFixed(1),
  fig: (r) => {
    const g = paper([-1.1, 1.1], [0, 6], {
      ticksX: [[-1, '−R'], 0, [1, 'R']],
      ticksY: [2, 4],
      title: ['1 + x² + x⁴ + … 只加两项，还差多少', '误差在端点附近陡升'],
      foot: 'x：−R → R　蓝框 = [−r, r]',
    });
    for (const end of [-1, 1]) g.upright(end, 'red');
    g.rect([-r, 0], [r, deviation(r)], 'blue', 0.2);
    g.curve(deviation, 'ink', { x: [-0.999, 0.999] });
    g.line([-r, deviation(r)], [r, deviation(r)], 'blue', { width: 1.2, dash: true });
  },
  cells: (r) => [
    ['区间 [−r, r]', `±${r.toFixed(1)}`],
    ['框内 sup 误差', deviation(r).toFixed(3)],
    ['整段 (−R, R) 上', '做不到', 13, C.gold],
  ],
  ask: '误差中间平，两头翘。往左拖，看蓝虚线落得多快。',
  note:
    '图里是 $\\sum x^{2n}$，$R=1$。在 $[-r,\\ r]$ 上误差有顶，多加几项，顶就趋于 0，这一段就一致收敛；靠近 $\\pm1$ 误差没有顶，加多少项都一样，整段 $(-1,\\ 1)$ 做不到。' +
    '走廊截短一点，人人同步，整条走廊永远不行，这叫<b>内闭一致</b>收敛。幂级数逐项求导以后，收敛半径不变，所以在里面逐项积分、逐项求导都行。',
});

export const functionSeries = { unif, wei, rad, dxn, ct10, abl10 };
