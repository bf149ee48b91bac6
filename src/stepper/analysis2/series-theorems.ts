import { no, stepper, yes } from '../kit/model';
import { apart, harmonic } from '../kit/num';
import { paper, type Sketch } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** The quick cards on number series: one theorem each. */

/** Points over from … to, joined by a line; those up to n are dark, the n-th is the one to look at. */
function walk(g: Sketch, f: (k: number) => number, from: number, to: number, n: number): void {
  const points = range(from, to).map((k): Point => [k, f(k)]);
  g.path(points, 'blue', { width: 1.6 });
  for (const p of points) g.dot(p, p[0] > n ? 'hidden' : 'blue', { r: 2.2 });
  g.dot([n, f(n)], 'blueInk', { r: 4.4 });
}

const iint9 = stepper('n', [2, 3, 4, 6, 8, 10, 12], {
  i0: 3,
  fig: (n) => {
    const g = paper([0, 12.3], [0, 1.05], {
      ticksX: [0, 1, [n, 'n']],
      title: '曲线 y = 1/x，台阶取右端 1/(k+1)',
      foot: `x = 1 … 12　已数到第 ${n} 格`,
    });
    const f = (x: number) => 1 / x;
    g.bars(f, [0, n], n, 'blue', 1);
    g.bars(f, [n, 12], 12 - n, 'grid', 1);
    g.curve(f, 'blueInk', { x: [1, 12] });
  },
  cells: (n) => [
    ['部分和 S(n)', harmonic(n).toFixed(3)],
    ['对数 ln n', Math.log(n).toFixed(3)],
    ['两者之差', apart(harmonic(n), Math.log(n), 3)],
  ],
  ask: '蓝色台阶从第一项 1 数起，曲线下的面积从 $x=1$ 量起。往右拖，看第三格。',
  note:
    '台阶面积就是部分和，曲线下面积就是积分。每加一格两者都变一点，但差值一路往 0.5772（Euler 常数）靠 —— 这就是“求和与求积同敛散”。' +
    '台阶要一级比一级低才行：函数忽高忽低，就管不住整数点之间的面积。',
});

const sines = (n: number) => range(1, n).reduce((total, k) => total + Math.sin(k), 0);

const dir9 = stepper('n', [5, 8, 12, 18, 26, 34, 40], {
  i0: 3,
  fig: (n) => {
    const g = paper([0, 41], [-2.3, 2.3], {
      ticksY: [[2, '+M'], [-2, '−M']], // biome-ignore format: two ticks
      title: `b(k) = sin k 的部分和（前 ${n} 项）`,
      foot: 'k = 1 … 40',
    });
    for (const m of [2, -2]) g.level(m, 'red');
    walk(g, sines, 1, 40, n);
  },
  cells: (n) => [
    ['部分和 S(n)', sines(n).toFixed(3)],
    ['最大偏离（40 项内）', Math.max(...range(1, 40).map((k) => Math.abs(sines(k)))).toFixed(3)],
    yes('是否被夹住', '被夹住'),
  ],
  ask: '每次加上 $\\sin n$，深色的点是已经加过的。红线在 ±M，这里 M = 2。拖到 40，再看它停不停。',
  note:
    '$\\sum\\sin k$ 自己发散，可它的部分和始终在 ±2 这条带子里来回撞，从不跑出去。Dirichlet 要的就是这份“部分和有界”，再让单调因子 $\\frac1{\\sqrt n}$ 压上去，整条级数就收敛。' +
    '换成 $\\sum\\sin^2k$，部分和一路往上，这个办法就用不上。',
});

/** The first 60 sums of 1 + 1/3 + … − 1/2 − …, where a positive term comes below the target and a negative one above. */
function steered(target: number): number[] {
  const sums: number[] = [];
  let [sum, odd, even] = [0, 1, 2];
  while (sums.length < 60) {
    if (sum < target) {
      sum += 1 / odd;
      odd += 2;
    } else {
      sum -= 1 / even;
      even += 2;
    }
    sums.push(sum);
  }
  return sums;
}

const rearr9 = stepper('T', [0.6, 0.9, 1.2, 1.5, 1.8], {
  i0: 2,
  fmt: (target) => target.toFixed(1),
  fig: (target) => {
    const g = paper([0, 60], [0, 2.1], {
      ticksX: [0, 30, 60],
      names: ['次', ''],
      title: '同一批项，换个顺序加',
      foot: '第 1 … 60 次累加',
    });
    g.level(target, 'red', { name: `目标 ${target.toFixed(1)}`, toward: -135 });
    g.path(
      steered(target).map((sum, k) => [k + 1, sum]),
      'blue',
      { width: 1.6 },
    );
  },
  cells: (target) => {
    const last = steered(target)[59]!;
    return [
      ['目标 T', target.toFixed(2)],
      ['60 次后部分和', last.toFixed(3)],
      ['距离目标', Math.abs(last - target).toFixed(3)],
    ];
  },
  ask: '折线超过目标就加负的，不够就加正的。换几个目标看看。',
  note:
    '原级数 $1-\\frac12+\\frac13-\\cdots$ 的和只有 0.6931。这里把同样的项重新排队：不够就堆正项，超了就堆负项 —— 部分和被拖着走，最后停在你想让它停的任意位置。' +
    '条件收敛的“和”是被顺序捏出来的。',
});

const nec9 = stepper('n', [2, 3, 4, 5, 6], {
  i0: 2,
  fig: (n) => {
    const g = paper([0.5, 6.6], [0, 2.6], {
      ticksX: range(1, 6),
      ticksY: [1, 2],
      names: ['k', ''],
      title: '柱子 = 项 1/k，折线 = 前 n 项和',
      foot: `k = 1 … 6　已加到第 ${n} 项`,
    });
    for (const k of range(1, 6)) g.rect([k - 0.3, 0], [k + 0.3, 1 / k]);
    walk(g, harmonic, 1, 6, n);
  },
  cells: (n) => [
    ['第 n 项 a(n)', (1 / n).toFixed(4)],
    ['前 n 项和 S(n)', harmonic(n).toFixed(3)],
    no('和在降吗', '没有，还在涨'),
  ],
  ask: '每往右一档，多加一项。柱子看高度，折线看它越爬越慢以后停不停。',
  note:
    '柱子一根比一根矮，项确实趋于 0；可折线一路往上爬，和根本收不住。所以“通项趋于 0”只是必要条件 —— 判发散能用它，判收敛不行。' +
    '（为什么收不住：再加 $n$ 项，每项都不小于 $\\frac1{2n}$，合起来至少多出 $\\frac12$。）',
});

const raabe = (p: number, n: number) => n * ((1 + 1 / n) ** p - 1);
const exponents = [1, 1.2, 1.5, 2];

const rab9 = stepper('p', exponents, {
  i0: 1,
  fmt: (p) => p.toFixed(1),
  fig: (current) => {
    const g = paper([0, 21], [0, 2.4], {
      ticksX: [10, 20],
      ticksY: [1, 2],
      names: ['n', ''],
      title: 'r(n) 四条曲线对应 p = 1、1.2、1.5、2',
      foot: 'n = 1 … 20　r(n) = n[a(n)/a(n+1) − 1]',
    });
    for (const p of exponents) g.curve((n) => raabe(p, n), 'hidden', { x: [1, 20], width: 1.2 });
    g.level(1, 'red', { name: 'r = 1', toward: -135 });
    g.curve((n) => raabe(current, n), 'blue', { x: [1, 20], width: 2.4 });
  },
  cells: (p) => [
    ['指数 p', p.toFixed(1)],
    ['n=10 的 r(n)', raabe(p, 10).toFixed(3)],
    p > 1 ? yes('判定', '收敛') : no('判定', '卡在线上'),
  ],
  ask: '粗线是当前的 $p$。看它最后停在多高，再和 $p$ 比一比。',
  note:
    'r(n) 稳定停在 p 附近。p 大于 1 时整条曲线压在红线之上，判收敛；' +
    'p 正好等于 1 就贴着红线走 —— 比值判别法在这里失效，Raabe 也判不了，得换积分判别法。',
});

const product = (n: number) => (n + 1) / (2 * n);

const pdc9 = stepper('n', [2, 4, 6, 10, 14, 20], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 21], [0, 1.05], {
      ticksX: [2, 10, 20],
      names: ['n', ''],
      title: '部分积 P(n) = ∏(1 − 1/k²)，k = 2 … n',
      foot: `k = 2 … 20　当前乘到 k = ${n}`,
    });
    g.level(0.5, 'gold', { name: '1/2', toward: -135 });
    walk(g, product, 2, 20, n);
  },
  cells: (n) => [
    ['部分积 P(n)', product(n).toFixed(4)],
    ['距 1/2', (product(n) - 0.5).toFixed(4)],
    ['收敛到', '0.5000'],
  ],
  ask: '$P(n)$ 是前面各个因子的乘积。往右拖，每一档再多乘几个，看第二格掉得多快。',
  note:
    '每乘一项只是把积往下拉一点点，越拉越少，趋于 0.5。裂项看得出来：$1-\\frac1{k^2}=\\frac{(k-1)(k+1)}{k^2}$，中间项全约掉，只剩 $\\frac12$ 的尾巴：$P(n)=\\frac{n+1}{2n}$。' +
    '极限不是 0，才说这个乘积收敛。',
});

export const seriesTheorems = { iint9, dir9, rearr9, nec9, rab9, pdc9 };
