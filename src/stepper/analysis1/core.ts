import { type Cell, no, stepper, yes } from '../kit/model';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';
import { grip } from './sequences';

const square = (t: number) => t * t;

/** Secant slopes of x² at 1. */
const drv = stepper('Δx', [2, 1, 0.5, 0.2, 0.1, 0.05], {
  fig: (dx) => {
    const g = paper([0, 3.4], [0, 10]);
    const q = 1 + dx;
    // How steep it is, is to be guessed first.
    const tangent = dx < 2 ? '切线（斜率 2）' : '切线';
    g.straight(2, -1, 'guide', { dash: true, width: 1.4, name: tangent, toward: -45 });
    g.curve(square, 'blue', { x: [0, 3], name: 'y = x²', toward: 135 });
    g.straight(2 + dx, -1 - dx, 'orange', { width: 1 });
    g.line([1, 1], [q, q * q], 'orange', { width: 2.6 });
    g.dot([1, 1], 'blueInk', { name: 'P', toward: 135 });
    g.dot([q, q * q], 'orange', { name: 'Q', toward: dx < 0.5 ? -45 : 135 });
  },
  cells: (dx) => [
    ['Δx', dx],
    ['割线斜率 Δy/Δx', (2 + dx).toFixed(2), 15],
    ['切线斜率', dx === 2 ? '先猜' : '2.00', 15],
  ],
  ask: '橙色是割线，灰色的虚线是 P 处的切线。Q 滑向 P 时，割线绕着 P 转。',
  note:
    '割线斜率正好是 2 + Δx：Δx = 2 时是 4.00，Δx = 0.05 时是 2.05。' +
    "Q 从右边滑向 P，它贴近 2，总比 2 多一点；从左边来，总少一点。<b>它逼近的那个数</b>就是导数：$f'(1)=2$。",
});

/** The leftmost ξ in (0, b) where the sine's tangent is parallel to the chord. */
function meanPoint(b: number): number {
  const slope = Math.sin(b) / b;
  const g = (t: number) => Math.cos(t) - slope;
  const j = range(0, 399).find((k) => g((b * k) / 400) > 0 && g((b * (k + 1)) / 400) <= 0);
  if (j === undefined) return b / 2;
  let [low, high] = [(b * j) / 400, (b * (j + 1)) / 400];
  for (let step = 0; step < 40; step++) {
    const middle = (low + high) / 2;
    if (g(middle) > 0) low = middle;
    else high = middle;
  }
  return (low + high) / 2;
}

/** The mean value theorem for the sine on [0, b]. */
const lag = stepper('b', [1, 1.5, 2, 2.5, Math.PI, 4, 5, 2 * Math.PI], {
  i0: 2,
  fmt: (b) => b.toFixed(2),
  fig: (b) => {
    const g = paper([0, 6.7], [-1.5, 1.5], {
      legend: { orange: '弦 = 平均变化率', green: '切线 = f′(ξ)' },
      ticksX: [0],
    });
    const [xi, slope] = [meanPoint(b), Math.sin(b) / b];
    const tangent = (reach: number): Point => [xi + reach, Math.sin(xi) + slope * reach];
    g.line([0, 0], [b, Math.sin(b)], 'orange');
    g.curve(Math.sin, 'hidden', { x: [b, 2 * Math.PI] });
    g.curve(Math.sin, 'blue', { x: [0, b] });
    g.line(tangent(-0.75), tangent(0.75), 'green');
    g.drop(tangent(0), 'x', 'green');
    g.dots([[0, 0], [b, Math.sin(b)]], 'orange'); // biome-ignore format: two ends
    g.dot(tangent(0), 'green', { name: 'ξ', toward: 90 });
    g.tick('x', b, 'b');
  },
  cells: (b) => {
    const slope = Math.sin(b) / b;
    return [
      ['区间右端 b', b.toFixed(2), 15],
      ['平均变化率', Math.abs(slope) < 0.0005 ? '0.000' : slope.toFixed(3), 15],
      ['中值点 ξ', meanPoint(b).toFixed(3), 15],
    ];
  },
  note: (b) =>
    (b > 3 && b < 4
      ? '弦是平的，平均变化率是 0。切线停在正弦的最高点，$\\xi=\\frac\\pi2$，那里 $\\cos\\xi=0$。'
      : 'b 拖到哪儿，切线都跟得上，和弦一样斜；切点的横坐标就是 $\\xi$。') +
    '<b>定理只保证有这样的 ξ</b>，不说它在哪儿，所以证明里总写「存在 $\\xi$，使得……」。' +
    (b < 5 ? '' : '也不保证只有一个：这里在波谷附近还有一处，图上没画。'),
});

/** The Maclaurin polynomial of the sine of odd degree n. */
function sinePolynomial(x: number, n: number): number {
  let term = x;
  let sum = x;
  for (let k = 1; k < n; k += 2) {
    term *= (-x * x) / ((k + 1) * (k + 2));
    sum += term;
  }
  return sum;
}

const worstOnPeriod = (n: number) =>
  Math.max(
    ...range(0, 200).map((j) => {
      const x = -Math.PI + (2 * Math.PI * j) / 200;
      return Math.abs(Math.sin(x) - sinePolynomial(x, n));
    }),
  );

const tay = stepper('n', [1, 3, 5, 7], {
  i0: 1,
  fig: (n) => {
    const g = paper([-3.7, 3.7], [-1.6, 1.6], {
      legend: { guide: 'sin x', orange: `n = ${n} 阶多项式` },
      ticksX: [[-Math.PI, '−π'], [Math.PI, 'π']], // biome-ignore format: two ends
      axes: 'x',
    });
    g.curve(Math.sin, 'guide', { width: 4 });
    g.curve((t) => sinePolynomial(t, n), 'orange');
    g.dot([0, 0], 'blueInk', { name: 'x₀ = 0', toward: -45 });
  },
  cells: (n) => [
    ['阶数 n', n],
    ['[−π, π] 上最大偏差', worstOnPeriod(n).toFixed(3), 15],
  ],
  note: (n) => {
    const stage: Record<number, string> = {
      1: 'n=1：只剩切线，走远就分家',
      3: 'n=3：在 ±π 附近还差得明显',
      5: 'n=5：中间一大段几乎重合，两头还翘着',
      7: 'n=7：±π 以内肉眼已经分不出，再往外又翘开了',
    };
    if (n === 1) return `${stage[n]}。往右拖，看橙线跟着灰线走多远。`;
    return (
      `${stage[n]}。从 −π 到 π，差得最多的总是两头${n === 7 ? '；次数从 1 加到 7，最大偏差从 3.142 降到 0.075' : ''}。` +
      '可这只在 $x_0=0$ 附近算数：换到 ±10，7 次的照样错得离谱。<b>这样的多项式只管近旁。</b>'
    );
  },
});

/** Intervals around 1/2, each half as long as the one before. */
const nst = stepper('n', range(1, 6), {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 1], [0, 6], {
      axes: 'x',
      ticksX: [0, 1],
      title: '第 n 层长度 = 2^{1−n}',
      legend: { red: '从各层挑出的一项' },
    });
    for (const k of range(1, n))
      g.rect([0.5 - 2 ** -k, 6.2 - k], [0.5 + 2 ** -k, 6.8 - k], 'blue', k === n ? 0.5 : 0.2);
    g.upright(0.5, 'gold');
    for (const k of range(1, n)) g.dot([0.5 + 0.6 * (-0.5) ** k, 6.5 - k], 'red', { r: 2.6 });
    g.dot([0.5, 0], 'gold');
    g.tick('x', 0.5, 'ξ = 1/2', 'gold');
  },
  cells: (n) => [
    ['层数 n', n],
    ['长度 b−a', (2 ** (1 - n)).toFixed(4), 15],
  ],
  note: (n) =>
    `横条是闭区间，金线 $\\xi=\\frac12$ 每一层都在里面${n < 6 ? '' : '，第 6 层只剩 1/32'}。` +
    '<b>闭区间一层套一层，保证有公共点；长度趋于 0，保证只有一个。</b>' +
    '少了前一条，区间可能各走各的；少了后一条，剩下的是一整段，不是一个点。',
});

/** The sum of right-endpoint rectangles under x² on [0, 1]. */
const rightSum = (n: number) => range(1, n).reduce((sum, k) => sum + (k / n) ** 2, 0) / n;

const rmn = stepper('n', [4, 8, 16, 32, 64], {
  fig: (n) => {
    const g = paper([0, 1.1], [0, 1], { ticksX: [0, 1], title: `${n} 个小矩形（高取右端点）` });
    g.bars(square, [0, 1], n, 'blue', 1);
    g.curve(square, 'blue', { x: [0, 1], name: 'y = x²', toward: 135 });
    g.level(1 / 3, 'gold', { name: '1/3' });
  },
  cells: (n) => [
    ['条数 n', n],
    ['Riemann 和', rightSum(n).toFixed(4), 15],
    ['比 1/3 多', (rightSum(n) - 1 / 3).toFixed(4), 15],
  ],
  note:
    `高取右端点，每一条都冒出曲线，所以总是算多：4 条时和是 ${rightSum(4).toFixed(3)}，多了 0.1354；` +
    `64 条时只多 ${(rightSum(64) - 1 / 3).toFixed(4)}。高改取左端点，就总是算少。` +
    '<b>从上下两边往中间挤，挤出来的那个数是 1/3</b>，它就是 $\\int_0^1x^2\\,dx$。',
});

/** Φ(x) = ∫₀ˣ t² dt grows as fast as its right edge is high. */
const fxi = stepper('x', [0.4, 0.8, 1.2, 1.6, 2, 2.4], {
  i0: 2,
  fmt: (b) => b.toFixed(1),
  fig: (b) => {
    const g = paper([0, 2.6], [0, 6.8], { ticksX: [0, 2.6], title: '被积函数 f(t) = t²' });
    g.under(square, [0, b], 'blue');
    g.curve(square, 'blue');
    g.line([b, 0], [b, b * b], 'orange');
    g.dot([b, b * b], 'orange', { name: 'f(x)', toward: b < 0.5 ? 45 : 135 });
    g.tick('x', b, 'x', 'orange');
    g.center([[0.76 * b, 0.2 * b * b]], 'Φ(x)', 'blue');
  },
  cells: (b) => [
    ['上限 x', b.toFixed(1)],
    ['Φ(x) 累计值', (b ** 3 / 3).toFixed(3), 15],
    ['右缘高度 f(x)', (b * b).toFixed(2), 15],
  ],
  note: (b) =>
    b < 2
      ? '每拖一格，看阴影多出来几，再看右缘有多高。'
      : 'x 往右挪一丝，阴影就多出一条细边：宽是这一丝，高是右缘的 f(x)。' +
        `所以<b>右缘有多高，Φ 就涨得有多快</b>：$\\Phi'(x)=f(x)$。x = ${b} 时右缘高 ${(b * b).toFixed(2)}，Φ 的增长率也是 ${(b * b).toFixed(2)}。`,
});

/** ∫₀ᵇ t² dt read off the accumulation t³/3. */
const ftc2 = stepper('b', [0.6, 1, 1.4, 1.8, 2], {
  i0: 3,
  fmt: (b) => b.toFixed(1),
  fig: (b) => {
    const area = (t: number) => t ** 3 / 3;
    const g = paper([0, 2.1], [0, 4.4], {
      legend: { blue: 'f(x) = x²', orange: 'F(x) = x³/3' },
      ticksX: [0, 2.1],
      ticksY: [[area(b), 'F(b)']],
    });
    g.under(square, [0, b], 'blue');
    g.curve(square, 'blue');
    g.curve(area, 'orange', { dash: true });
    g.drop([b, area(b)], 'xy', 'ochre');
    g.dot([0, 0], 'orange', { r: 3 });
    g.dot([b, area(b)], 'orange');
    g.tick('x', b, 'b');
  },
  cells: (b) => [
    ['上限 b', b.toFixed(1)],
    ['F(a) = 0', '0.000', 15],
    ['F(b)', (b ** 3 / 3).toFixed(3), 15],
  ],
  note: (b) =>
    b < 2
      ? '阴影从 0 开始，$F(0)=0$，所以 $F(b)$ 正好是阴影的面积。'
      : '阴影有多大，虚线从 0 到 b 就爬了多高：$F(b)-F(0)$。面积不用一条条去数，在累计曲线上读两次、相减就行：' +
        '<b>$\\frac83-0=\\frac83$</b>，正是 $\\int_0^2x^2\\,dx$。',
});

/** The first member 1 − 1/n that lies past m. */
const memberPast = (m: number) => {
  let n = 1;
  while (1 - 1 / n <= m + 1e-9) n++;
  return n;
};

/** A stop of `supb` as the candidate bound. */
const bound = (stop: number) => 0.6 + 0.05 * stop;

/** The supremum of {1 − 1/n}. */
const supb = stepper('M', range(0, 18), {
  i0: 8,
  fmt: (stop) => bound(stop).toFixed(2),
  size: [340, 176],
  bare: true,
  fig: (stop) => {
    const m = bound(stop);
    const g = paper([0, 1.5], [0, 1], { axes: 'x', ticksX: [0, 0.5], title: 'S 的点都在轴上' });
    // Found only when M has come down to it.
    if (m < 1 + 1e-9) g.upright(1, 'gold', { name: '上确界 1', toward: 0 });
    // So many that some lie past every M below 1.
    for (const n of range(1, 40))
      g.dot([1 - 1 / n, 0], 1 - 1 / n > m + 1e-9 ? 'red' : 'blue', { r: n <= 6 ? 4 : 2.6 });
    g.line([m, 0], [m, 0.7], m >= 1 - 1e-9 ? 'green' : 'red');
    g.name([m, 0.7], 'M', 90, m >= 1 - 1e-9 ? 'green' : 'red');
  },
  cells: (stop) => {
    const m = bound(stop);
    return [
      ['候选上界 M', m.toFixed(2)],
      m >= 1 - 1e-9 ? yes('是 S 的上界吗', '是', 15) : no('是 S 的上界吗', '否', 15),
      // From above, 1 is still to be found.
      m > 1 + 1e-9 ? ['越过 M 的数', '没有', 15] : ['M 与 1 的差', (m - 1).toFixed(2), 15],
    ];
  },
  note: (stop) => {
    const m = bound(stop);
    const gap = Math.abs(m - 1).toFixed(2);
    if (m < 1 - 1e-9) {
      const n = memberPast(m);
      // 20/21 would read 0.95, the same as the bound that it passes.
      const member = (1 - 1 / n).toFixed(n > 20 ? 3 : 2);
      return (
        `M 比 1 低了 ${gap}，可是 n = ${n} 时 $1-\\frac1n$ 是 ${member}，已经越过了 M。` +
        '<b>有一个数压不住，M 就不是上界。</b>'
      );
    }
    return m > 1 + 1e-9
      ? 'S 的每个数都在 M 左边，M 是上界。再往左拖一档，它还压不压得住？'
      : 'S 里是 $0,\\ \\frac12,\\ \\frac23,\\ \\cdots$，也就是所有的 $1-\\frac1n$。它们离 1 要多近有多近，却没有一个到得了 1，所以 1 是最低的一块天花板。' +
          '<b>1 是上确界，它自己不在 S 里。</b>再往左挪一点，马上就有数越过去。';
  },
});

const cubic = (t: number) => t ** 3 - 3 * t + 1;

/** Where t³ − 3t + 1 takes the value c on [0, 2], from the left. */
function meetings(c: number): number[] {
  const found: number[] = [];
  let before = 0;
  for (let j = 0; j <= 400; j++) {
    // Not by adding the step: at t = 1 the curve only touches its lowest value.
    const t = j * 0.005;
    const d = cubic(t) - c;
    if (d === 0) found.push(t);
    else if (d * before < 0) found.push(t - 0.005 + (0.005 * -before) / (d - before));
    before = d;
  }
  return found;
}

/** A stop of `midv` as the level. */
const height = (stop: number) => -1.5 + 0.25 * stop;

/** The intermediate value theorem. */
const midv = stepper('C', range(0, 20), {
  i0: 8,
  fmt: (stop) => height(stop).toFixed(2),
  size: [340, 180],
  bare: true,
  fig: (stop) => {
    const c = height(stop);
    const g = paper([0, 2.1], [-1.6, 3.6], { ticksX: [[0, 'a'], [2, 'b']] }); // biome-ignore format: two ends
    g.curve(cubic, 'blue', { x: [0, 2] });
    g.level(c, 'green', { dash: false, width: 1.6, name: 'y = C', toward: 90 });
    for (const t of meetings(c)) {
      g.drop([t, c], 'x', 'gold');
      g.dot([t, c], 'red');
    }
  },
  cells: (stop) => {
    const found = meetings(height(stop));
    return [
      ['水平线 C', height(stop).toFixed(2)],
      ['交点个数', found.length ? `${found.length} 个` : '没有', 15],
      ['最左交点 x₀', found[0]?.toFixed(3) ?? '—', 15],
    ] satisfies Cell[];
  },
  note: (stop) => {
    const count = meetings(height(stop)).length;
    if (!count) {
      const beyond = height(stop) > 0 ? '高过最大值 3' : '低过最小值 −1';
      return `C 已经${beyond}，水平线碰不到曲线。定理只许诺<b>最小值和最大值之间</b>的那些数。`;
    }
    return count === 1
      ? '水平线和曲线碰了一次，这一点就是方程 $f(x)=C$ 的解。C 不低于最小值，不高于最大值，曲线又不断开，就一定碰得上。'
      : `水平线和曲线碰了 ${count} 次，每个交点都是 $f(x)=C$ 的解。<b>定理保证有解，不保证只有一个。</b>`;
  },
});

export const core = { drv, lag, tay, nst, rmn, fxi, ftc2, supb, midv, grip };
