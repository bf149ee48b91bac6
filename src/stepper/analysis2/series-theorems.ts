import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { harmonic } from '../kit/num';
import { axes, foot, head, range, scale } from '../kit/plot';
import { type Art, dot, line, type Point, path, rect, text } from '../kit/svg';

/** The quick cards on number series: one theorem each. */

const fill = '#DCE9F7';
const edge = { stroke: '#AFC9E4' };

/** Points joined by a line; the last of the first n is dark, those before it pale. */
const walked = (points: readonly Point[], n: number, dark = 1): Art => [
  path(points, C.blueInk, 1.9),
  points.slice(0, n).map(([x, y], k) => dot(x, y, k < n - dark ? C.tick : C.blueInk, 2.2)),
];

const iint9 = stepper({
  lab: 'n',
  vals: [2, 3, 4, 6, 8, 10, 12],
  i0: 3,
  fig: (n) => {
    const x = scale(1, 12, 56, 310);
    const y = (v: number) => scale(0, 0.95, 174, 34)(Math.min(v, 0.95));
    return [
      range(1, 11).map((k) => rect(x(k), y(1 / (k + 1)), x(2) - x(1), 174 - y(1 / (k + 1)), fill, edge)),
      axes(56, 314, 174, 30),
      path(
        range(1, 12).map((k) => [x(k), y(1 / k)]),
        C.blueInk,
        2.2,
      ),
      range(1, n).map((k) => dot(x(k), y(1 / (k + 1)), C.blueInk, 2.2)),
      head('曲线 y=1/x，台阶取右端 1/(k+1)'),
      foot(`x = 1 … 12　已数到第 ${n} 格`, 172),
    ];
  },
  cells: (n) => [
    ['部分和 S(n)', harmonic(n).toFixed(3)],
    ['对数 ln n', Math.log(n).toFixed(3)],
    ['两者之差', (harmonic(n) - Math.log(n)).toFixed(3)],
  ],
  note:
    '从 1 到 n，台阶的面积是 $S(n)-1$，曲线下的面积是 $\\ln n$，台阶总在曲线下面。$S(n)$ 和 $\\ln n$ 都往上涨，没有顶，差值却一路往 0.5772（Euler 常数）靠 —— 这就是“求和与求积同敛散”。' +
    '台阶要一级比一级低才行：函数忽高忽低，就管不住整数点之间的面积。',
});

const sines = (n: number) => range(1, n).reduce((total, k) => total + Math.sin(k), 0);

const dir9 = stepper({
  lab: 'n',
  vals: [5, 8, 12, 18, 26, 34, 40],
  i0: 3,
  fig: (n) => {
    const x = scale(1, 40, 56, 306);
    const y = scale(0, 2.2, 100, 26);
    return [
      line(56, 100, 308, 100, C.axis, 1.2),
      line(56, y(2), 306, y(2), C.red, 1.2, '6 4'),
      line(56, y(-2), 306, y(-2), C.red, 1.2, '6 4'),
      text(322, y(2) + 4, '+M', C.red, 'middle'),
      text(322, y(-2) + 4, '-M', C.red, 'middle'),
      walked(
        range(1, 40).map((k) => [x(k), y(sines(k))]),
        n,
        2,
      ),
      head(`b(k)=sin k 的部分和（前 ${n} 项）`),
      text(56, 188, 'k = 1 … 40', C.faint),
    ];
  },
  cells: (n) => [
    ['部分和 S(n)', sines(n).toFixed(3)],
    ['最大偏离', Math.max(...range(1, 40).map((k) => Math.abs(sines(k)))).toFixed(3)],
    yes('是否被夹住', '被夹住'),
  ],
  note:
    'Σsin k 自己发散，可它的部分和始终在 ±2 这条带子里来回撞，从不跑出去。Dirichlet 要的就是这份“部分和有界”，再让单调因子 1/√n 压上去，整条级数就收敛。' +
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

const rearr9 = stepper({
  lab: 'T',
  vals: [0.6, 0.9, 1.2, 1.5, 1.8],
  i0: 2,
  fmt: (target) => target.toFixed(1),
  fig: (target) => {
    const x = scale(1, 60, 56, 306);
    const y = scale(0, 2.1, 168, 28);
    return [
      axes(56, 308, 168, 28),
      path(
        steered(target).map((sum, k) => [x(k + 1), y(Math.min(sum, 2.1))]),
        C.blueInk,
        1.9,
      ),
      line(56, y(target), 306, y(target), C.red, 1.2, '6 4'),
      text(304, y(target) + 26, `目标 ${target.toFixed(1)}`, C.red, 'end'),
      head('同一批项，换个顺序加'),
      foot('第 1 … 60 次累加', 168),
    ];
  },
  cells: (target) => {
    const last = steered(target)[59]!;
    return [
      ['目标 T', target.toFixed(2)],
      ['60 次后部分和', last.toFixed(3)],
      ['距离目标', Math.abs(last - target).toFixed(3)],
    ];
  },
  note:
    '原级数 1-1/2+1/3-... 的和只有 0.6931。这里把同样的项重新排队：不够就堆正项，超了就堆负项 —— 每次冲过头的量不超过刚用掉的那一项，而项趋于 0，所以部分和停在目标上。' +
    '条件收敛的“和”是被顺序捏出来的；绝对收敛的级数捏不动。',
});

const nec9 = stepper({
  lab: 'n',
  vals: [2, 3, 4, 5, 6],
  i0: 2,
  fig: (n) => {
    const x = scale(0.5, 6.5, 58, 300);
    const y = scale(0, 2.6, 172, 30);
    const width = 0.55 * (x(2) - x(1));
    const tops = range(1, 6).map((k): Point => [x(k + 0.5), y(harmonic(k))]);
    return [
      range(1, 6).map((k) => rect(x(k) - width / 2, y(1 / k), width, 172 - y(1 / k), fill, edge)),
      axes(58, 306, 172, 28),
      path(tops, C.blueInk, 2),
      tops.map(([tx, ty], k) => (k < n ? dot(tx, ty, C.blueInk, 3) : dot(tx, ty, C.tick, 2.2))),
      head('柱子 = 项 1/k，折线 = 前 n 项和'),
      foot(`k = 1 … 6　已加到第 ${n} 项`, 171),
    ];
  },
  cells: (n) => [
    ['第 n 项 a(n)', (1 / n).toFixed(4)],
    ['前 n 项和 S(n)', harmonic(n).toFixed(3)],
    no('和在降吗', '没有，还在涨'),
  ],
  note: '柱子一根比一根矮，项确实趋于 0；可折线一路往上爬，和根本收不住。所以“通项趋于 0”只是必要条件 —— 判发散能用它，判收敛不行。',
});

const raabe = (p: number, n: number) => n * ((1 + 1 / n) ** p - 1);
const exponents = [1, 1.2, 1.5, 2];

const rab9 = stepper({
  lab: 'p',
  vals: exponents,
  i0: 1,
  fmt: (p) => p.toFixed(1),
  fig: (current) => {
    const x = scale(1, 20, 58, 302);
    const y = scale(0, 2.4, 168, 30);
    const run = (p: number) => range(1, 20).map((n): Point => [x(n), y(Math.min(raabe(p, n), 2.4))]);
    return [
      axes(58, 308, 168, 30),
      exponents.map((p) => p !== current && path(run(p), '#AAC4E1', 1.2)),
      path(run(current), C.blueInk, 2.2),
      line(58, y(1), 306, y(1), C.red, 1.2, '6 4'),
      text(304, y(1) + 15, 'r = 1', C.red, 'end'),
      head('r(n) 四条曲线对应 p = 1、1.2、1.5、2'),
      foot('n = 1 … 20　r(n)=n[a(n)/a(n+1)-1]', 168),
    ];
  },
  cells: (p) => [
    ['指数 p', p.toFixed(1)],
    ['n=10 的 r(n)', raabe(p, 10).toFixed(3)],
    p > 1 ? yes('判定', '收敛') : no('判定', '卡在线上'),
  ],
  note:
    'r(n) 稳定停在 p 附近。p 大于 1 时整条曲线压在红线之上，判收敛；p 正好等于 1 就贴着红线走 —— ' +
    '比值判别法在这里失效，Raabe 也判不了，得换积分判别法。',
});

const product = (n: number) => (n + 1) / (2 * n);

const pdc9 = stepper({
  lab: 'n',
  vals: [2, 4, 6, 10, 14, 20],
  i0: 2,
  fig: (n) => {
    const x = scale(2, 20, 58, 302);
    const y = scale(0, 1.05, 168, 30);
    return [
      axes(58, 308, 168, 30),
      line(58, y(0.5), 306, y(0.5), C.gold, 1.2, '5 4'),
      text(304, y(0.5) + 15, '1/2', C.gold, 'end'),
      walked(
        range(2, 20).map((k) => [x(k), y(product(k))]),
        n - 1,
      ),
      head('部分积 P(n)=∏(1-1/k^2)，k=2…n'),
      foot(`k = 2 … 20　当前乘到第 ${n} 项`, 168),
    ];
  },
  cells: (n) => [
    ['部分积 P(n)', product(n).toFixed(4)],
    ['距 1/2', (product(n) - 0.5).toFixed(4)],
    ['收敛到', '0.5000'],
  ],
  note:
    '每乘一个因子，积往下掉一点点，越掉越少，趋于 0.5。拆开就看得出来：1-1/k^2 = (k-1)(k+1)/k^2，中间的全约掉，$P(n)=\\frac{n+1}{2n}$。' +
    '极限不是 0，才说这个乘积收敛。',
});

export const seriesTheorems = { iint9, dir9, rearr9, nec9, rab9, pdc9 };
