import { stepper, yes } from '../kit/model';
import { apart, equals, sum } from '../kit/num';
import { paper } from '../kit/paper';
import { curve, range } from '../kit/plot';

/** The technique cards on series of functions: one worked example each. */

const ex10a = stepper('n', [1, 2, 3, 4, 6, 8, 12, 16], {
  i0: 2,
  fig: (n) => {
    const top = 1 / (2 * n);
    const g = paper([0, 1], [0, 0.6], {
      ticksX: [0, [1 / n, n > 1 ? '1/n' : '1']],
      names: ['x', 'Sₙ(x)'],
      title: '蓝：x/(1 + n²x²) 的整条曲线',
    });
    g.level(0.5, 'red', { name: '另一例峰值恒 0.5', toward: 90 });
    g.level(top, 'gold', { name: `1/(2n) ${equals(top, 3)}`, toward: n > 1 ? 135 : -135 });
    g.curve((t) => t / (1 + (n * t) ** 2), 'blue');
    g.drop([1 / n, top], 'x');
    g.dot([1 / n, top], 'orange');
  },
  cells: (n) => [
    ['$\\sup|S_n-S|$<br>$=\\frac1{2n}$', (1 / (2 * n)).toFixed(4)],
    ['峰值位置 $x=\\frac1n$', (1 / n).toFixed(4)],
    yes('sup 是否 → 0', '是（一致收敛）'),
  ],
  note:
    '先求导找到最高点（这里在 $x=\\frac1n$），代回去得到上确界，再看它趋不趋于 0。同样是驼峰，$\\frac{nx}{1+n^2x^2}$ 的峰高一直是 $\\frac12$：' +
    '每一点都趋于 0，却不一致收敛。最高点会跟着 $n$ 跑，所以只盯着一个固定的 $x$ 看不出来。',
});

const [near, far] = [0.3, 2 * Math.PI - 0.3];
const cosines = (n: number) => (x: number) => sum(1, n, (k) => Math.cos(k * x));

const ex10b = stepper('n', [1, 2, 3, 4, 5, 6, 7, 8, 10, 12], {
  i0: 3,
  fig: (n) => {
    const g = paper([near, far], [-4.5, 6.5], {
      ticksX: [[Math.PI, 'π']],
      names: ['x', '部分和'],
      title: ['红线：包络 1/|sin(x/2)|（一致有界）', 'red'],
      legend: { blue: `cos kx 的前 ${n} 项和` },
      foot: 'x：0.3 → 2π − 0.3',
    });
    for (const side of [1, -1])
      g.curve((x) => side / Math.abs(Math.sin(x / 2)), 'red', { dash: true, width: 1.2 });
    g.curve(cosines(n), 'blue');
  },
  cells: (n) => [
    ['项数 n', n],
    ['max |部分和|', Math.max(...curve(cosines(n), near, far, 3000).map(([, v]) => Math.abs(v))).toFixed(3)],
    ['包络 1/|sin(x/2)|', '一致有界', 13],
  ],
  ask: '图只画从 0.3 到 $2\\pi-0.3$ 的一段。一项一项往右加，看它越不越得过红线。',
  note:
    'Dirichlet 判别法要两样：部分和一致有界，另一个因子对每个 $x$ 单调、并且一致趋于 0。Abel 判别法也要两样：一个因子单独加起来就一致收敛，另一个因子单调、一致有界。' +
    '$\\left|\\sum\\cos kx\\right|\\leqslant\\frac1{|\\sin\\frac x2|}$ 是最常用的那个「有界」；$x$ 靠近 0 或 $2\\pi$ 时它没有顶，所以区间两头要缩进一点。',
});

const truncated = (n: number) => (x: number) => sum(1, n, (k) => k * x ** k);
const summed = (x: number) => x / (1 - x) ** 2;

const ex10c = stepper('n', range(1, 6), {
  i0: 3,
  fig: (n) => {
    const g = paper([0, 0.9], [0, 42], {
      ticksX: [0, 0.5, 0.85],
      ticksY: [20, 40],
      names: ['x', 'S(x)'],
      title: '蓝：x/(1 − x)²　黄：截断 n 项',
    });
    g.curve(summed, 'blue', { x: [0, 0.86] });
    g.curve(truncated(n), 'gold', { x: [0, 0.86], dash: true });
    g.line([0.85, truncated(n)(0.85)], [0.85, summed(0.85)], 'red', { name: '误差', toward: 180 });
  },
  cells: (n) => [
    ['截断 $P_n(0.85)$', truncated(n)(0.85).toFixed(3)],
    ['真值 $\\frac x{(1-x)^2}$', summed(0.85).toFixed(3)],
    ['误差（端点附近）', apart(summed(0.85), truncated(n)(0.85), 3)],
  ],
  note: (n) =>
    '系数里多一个 $n$：对 $\\sum x^n$ 逐项求导，再乘 $x$。分母里多一个 $n$：反过来，逐项积分。这些都只在收敛区间<b>里面</b>成立，端点要另外看。' +
    `离端点越近，尾巴越重：$x=0.85$ 时加 ${n} 项，还不到一半。`,
});

const rational = (x: number) => 1 / ((3 - x) * (1 + 2 * x));
const split = (n: number) => (x: number) => sum(0, n, (k) => (x / 3) ** k / 3 + 2 * (-2 * x) ** k) / 7;

const ex10d = stepper('阶', range(2, 7), {
  i0: 3,
  fmt: (n) => `x${'²³⁴⁵⁶⁷'[n - 2]}`,
  fig: (n) => {
    const g = paper([-0.44, 0.44], [0, 1.8], {
      ticksX: [-0.4, 0, 0.4],
      ticksY: [1],
      names: ['x', 'f(x)'],
      title: '蓝：1/((3 − x)(1 + 2x))　黄：拆开后截断',
    });
    g.curve(rational, 'blue', { x: [-0.42, 0.42] });
    g.curve(split(n), 'gold', { x: [-0.42, 0.42], dash: true });
  },
  cells: (n) => [
    ['真值 $f(0.4)$', rational(0.4).toFixed(5), 15],
    [`展开截断到 $x^${n}$`, split(n)(0.4).toFixed(5), 15],
    ['误差', (rational(0.4) - split(n)(0.4)).toFixed(5), 15],
  ],
  note:
    '拆成 $\\frac17\\left(\\frac1{3-x}+\\frac2{1+2x}\\right)$，两块都是几何级数，不用求高阶导数。两块各有各的范围：$|x|<3$ 和 $|x|<\\frac12$，合起来只剩小的那个。' +
    '要是两个展开式相乘，就按次数对齐，高过 $x^n$ 的都扔进 $o(x^n)$。',
});

const term = (n: number) => (x: number) => x / (1 + n ** 4 * x ** 2);
const bound = (n: number) => 1 / (2 * n ** 2);

const ex10e = stepper('n', [1, 2, 3, 4, 5], {
  fig: (n) => {
    const g = paper([0, 2], [0, 0.6], {
      ticksX: [0, 1, 2],
      names: ['x', ''],
      legend: { blue: '这一项', red: '它的顶 1/(2n²)' },
      title: `第 ${n} 项：x ÷ (1 + ${n ** 4 === 1 ? '' : n ** 4}x²)`,
    });
    for (let k = 1; k < n; k++) g.curve(term(k), 'guide', { width: 1.2 });
    g.curve(term(n), 'blue');
    g.level(bound(n), 'red');
    g.dot([1 / n ** 2, bound(n)], 'orange');
  },
  cells: (n) => [
    ['这一项的顶', bound(n).toFixed(4)],
    ['在 x 等于', (1 / n ** 2).toFixed(4)],
    ['顶加到这一项', sum(1, n, bound).toFixed(4)],
  ],
  note: (n) =>
    n < 4
      ? '红线里没有 $x$，所以它一条线管住了所有的 $x$。'
      : '顶一个个加下去，总不到 0.823。它们加起来收敛，原来的级数就一致收敛。',
});

const root = (n: number) => (n % 2 ? 1 : 3) / n ** (1 / n);

const ex10f = stepper('n', [1, 2, 5, 6, 11, 12, 23, 24, 39, 40], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 42], [0, 3.5], {
      ticksX: [0, 20, 40],
      ticksY: [1, 2, 3],
      names: ['n', ''],
      title: '系数的绝对值，开 n 次方',
    });
    if (n >= 39) {
      g.level(3, 'gold');
      g.level(1, 'guide');
    }
    for (const k of range(1, 41)) g.dot([k, root(k)], k % 2 ? 'guide' : 'blue', { r: 2.2 });
    g.dot([n, root(n)], 'orange', { r: 4.5 });
  },
  cells: (n) => [
    ['开方以后', root(n).toFixed(3)],
    ['下标 n 是', n % 2 ? '奇数' : '偶数'],
    n < 39 ? ['收敛半径', '先拖到 40', 13] : yes('收敛半径', '1 ÷ 3'),
  ],
  note: (n) =>
    n < 39
      ? '下标是偶数的点和下标是奇数的点，各在一支上。拖到 40 再下结论。'
      : '点分成两支，各去各的地方。上极限只认高的那一支：3。倒过来，$R=\\frac13$，低的那一支不用管。',
});

export const functionTechniques = { ex10a, ex10b, ex10c, ex10d, ex10e, ex10f };
