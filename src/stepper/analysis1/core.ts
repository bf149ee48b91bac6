import { C } from '../kit/colours';
import { type Cell, no, stepper, yes } from '../kit/model';
import { axis, curve, range, type Scale, scale } from '../kit/plot';
import { beside, dot, line, path, poly, rect, text } from '../kit/svg';
import { grip } from './sequences';

const SECANT = C.orange;
const TANGENT = '#2C9C7E';
const READ_OFF = '#C9B18B';

const square: Scale = (t) => t * t;

/** The area under f from 0 to b, closed along the axis. */
const shade = (f: Scale, b: number, n: number, x: Scale, y: Scale) =>
  poly([...curve(f, 0, b, n, x, y), [x(b), y(0)], [x(0), y(0)]], C.shade);

/** Secant slopes of x² at 1. */
const drv = stepper({
  lab: 'Δx',
  vals: [2, 1, 0.5, 0.2, 0.1, 0.05],
  fig: (dx) => {
    const x = scale(0, 3.2, 56, 300);
    const y = scale(0, 10, 165, 20);
    const q = 1 + dx;
    const secant = (t: number) => 1 + (2 + dx) * (t - 1);
    return [
      axis(50, 165, 312, 165),
      axis(56, 171, 56, 24),
      line(x(0.35), y(-0.3), x(2.5), y(4), '#9AA0A6', 1.2, '6 3'),
      path(curve(square, 0, 3, 48, x, y), C.blue, 2.2),
      line(x(0.6), y(secant(0.6)), x(2.5), y(secant(2.5)), SECANT, 1),
      line(x(1), y(1), x(q), y(q * q), SECANT, 2.6),
      dot(x(1), y(1), C.blueInk, 4.2),
      beside(x(1), y(1), 'P', 'above-left', C.blueInk),
      dot(x(q), y(q * q), SECANT, 4.2),
      dx < 0.5
        ? text(x(q) + 8, y(q * q) + 11, 'Q', SECANT)
        : beside(x(q), y(q * q), 'Q', 'above-left', SECANT),
      text(214, 44, 'y = x²', C.blueInk),
      text(x(2.5) + 5, y(4) + 4, '切线（斜率 2）', '#5F666D'),
    ];
  },
  cells: (dx) => [
    ['Δx', dx],
    ['割线斜率 Δy/Δx', (2 + dx).toFixed(2), 15],
    ['切线斜率', '2.00', 15],
  ],
  note:
    '割线斜率正好是 2 + Δx：Δx = 2 时是 4.00，Δx = 0.05 时是 2.05。' +
    "Q 越靠近 P，它越贴近 2，却总比 2 多一点。<b>它逼近的那个数</b>就是导数：$f'(1)=2$。",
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
const lag = stepper({
  lab: 'b',
  vals: [1, 1.5, 2, 2.5, Math.PI, 4, 5, 2 * Math.PI],
  i0: 2,
  fmt: (b) => b.toFixed(2),
  fig: (b) => {
    const x = (t: number) => 56 + 34.27 * (t + 0.4);
    const y = scale(-1.6, 1.6, 170, 30);
    const xi = meanPoint(b);
    const tangent = (t: number) => Math.sin(xi) + (Math.sin(b) / b) * (t - xi);
    return [
      line(50, 100, 312, 100, '#E4ECF4'),
      text(44, 103, '0', C.faint, 'end'),
      line(56, 176, 304, 176, C.axis, 1.2),
      line(x(0), y(0), x(b), y(Math.sin(b)), SECANT, 2.4),
      path(curve(Math.sin, 0, b, 60, x, y), C.blue, 2.2),
      line(x(xi - 0.75), y(tangent(xi - 0.75)), x(xi + 0.75), y(tangent(xi + 0.75)), TANGENT, 2.2),
      line(x(xi), y(Math.sin(xi)), x(xi), 176, TANGENT, 1, '4 3'),
      dot(x(xi), y(Math.sin(xi)), TANGENT, 4.2),
      text(x(xi) - 6, y(Math.sin(xi)) - 8, 'ξ', TANGENT, 'end'),
      dot(x(0), y(0), SECANT, 3.4),
      dot(x(b), y(Math.sin(b)), SECANT, 3.4),
      text(66, 18, '弦 = 平均变化率', SECANT),
      text(66, 34, '切线 = f′(ξ)', TANGENT),
      text(x(0), 189, '0', C.faint, 'middle'),
      text(x(b), 189, 'b', C.faint, 'middle'),
    ];
  },
  cells: (b) => {
    const slope = Math.sin(b) / b;
    return [
      ['区间右端 b', b.toFixed(2), 15],
      ['平均变化率', Math.abs(slope) < 0.0005 ? '0.000' : slope.toFixed(3), 15],
      ['中值点 ξ', meanPoint(b).toFixed(3), 15],
    ];
  },
  note:
    '把 b 拖到 3.14：弦几乎是平的，平均变化率是 0，平行的切线就停在正弦的最高点附近，$\\xi\\approx1.571$，那里 $\\cos\\xi=0$。' +
    'b 拖到哪儿，切线都跟得上，但它停在哪儿，定理不说。<b>定理只保证有这样的 ξ</b>，所以证明里总写「存在 $\\xi$，使得……」。',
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

const tay = stepper({
  lab: 'n',
  vals: [1, 3, 5, 7],
  i0: 1,
  fig: (n) => {
    const x = (t: number) => 40 + 36.11 * (t + 3.6);
    const y = scale(-1.6, 1.6, 170, 30);
    const near = curve((t) => sinePolynomial(t, n), -3.5, 3.5, 160, x, y);
    return [
      line(36, 100, 312, 100, '#E4ECF4'),
      line(34, 178, 310, 178, C.axis, 1.2),
      path(curve(Math.sin, -3.5, 3.5, 160, x, y), '#9AA6B2', 2.6),
      path(
        near.map((point) => (point[1] < y(1.55) || point[1] > y(-1.55) ? null : point)),
        SECANT,
        2.2,
      ),
      dot(x(0), y(0), C.blueInk, 4),
      text(x(0) + 8, y(0) + 13, 'x₀ = 0', C.blueInk),
      text(246, 18, 'sin x', '#66727F'),
      text(246, 34, `n = ${n} 阶多项式`, SECANT),
      text(x(-Math.PI), 190, '−π', C.faint, 'middle'),
      text(x(Math.PI), 190, 'π', C.faint, 'middle'),
    ];
  },
  cells: (n) => [
    ['阶数 n', n],
    ['[−π, π] 上最大偏差', worstOnPeriod(n).toFixed(3), 15],
  ],
  note: (n) => {
    const stage: Record<number, string> = {
      1: 'n=1：只剩切线，一离开 0 就分家',
      3: 'n=3：在 ±π 附近还差得明显',
      5: 'n=5：整段几乎重合',
      7: 'n=7：肉眼已经分不出',
    };
    return (
      `${stage[n]}。差得最多的总是两头，±π 那里：从 1 阶的 3.14 降到 7 阶的 0.075，越往后降得越快。` +
      '可这只在 $x_0=0$ 附近算数：换到 ±10，7 阶照样错得离谱。<b>「局部」说的就是这件事。</b>'
    );
  },
});

/** Intervals around 1/2, each half as long as the one before. */
const nst = stepper({
  lab: 'n',
  vals: range(1, 6),
  i0: 2,
  fig: (n) => {
    const x = scale(0, 1, 70, 290);
    const base = 38 + 21 * n;
    return [
      range(1, n).map((i) => {
        const newest = i === n;
        const [left, right] = [x(0.5 - 2 ** -i), x(0.5 + 2 ** -i)];
        return rect(left, 28 + 21 * (i - 1), right - left, 8, newest ? C.shade : '#E8F2FC', {
          stroke: newest ? C.blue : '#BFD8EF',
          round: 2,
        });
      }),
      line(50, base, 312, base, C.axis, 1.2),
      line(x(0.5), 20, x(0.5), base, C.gold, 1.4, '5 3'),
      dot(x(0.5), base, C.gold, 4),
      text(x(0.5), base + 16, 'ξ = 1/2', C.gold, 'middle'),
      text(x(0), base + 14, '0', C.faint, 'middle'),
      text(x(1), base + 14, '1', C.faint, 'middle'),
      text(66, 14, `第 ${n} 层长度 = 2^(1−${n})`, C.slate),
    ];
  },
  cells: (n) => [
    ['层数 n', n],
    ['长度 b−a', (2 ** (1 - n)).toFixed(4), 15],
  ],
  note:
    '第 n 层的长度是 $2^{1-n}$：第 1 层是整条，第 6 层只剩 1/32。金线 $\\xi=\\frac12$ 每一层都在里面。' +
    '<b>一层套一层，保证有公共点；长度趋于 0，保证只有一个。</b>' +
    '少了前一条，区间会各走各的；少了后一条，剩下的是一整段，不是一个点。',
});

/** The sum of right-endpoint rectangles under x² on [0, 1]. */
const rightSum = (n: number) => range(1, n).reduce((sum, k) => sum + (k / n) ** 2, 0) / n;

const rmn = stepper({
  lab: 'n',
  vals: [4, 8, 16, 32, 64],
  fig: (n) => {
    const x = scale(0, 1, 62, 302);
    const y = scale(0, 1, 150, 50);
    const edge = n <= 8 ? { stroke: '#8FB8E0' } : { stroke: '#BFD8EF', width: 0.5 };
    return [
      range(1, n).map((k) => {
        const top = y(square(k / n));
        return rect(x((k - 1) / n), top, x(1 / n) - x(0), y(0) - top, '#E4F0FB', edge);
      }),
      path(curve(square, 0, 1, 48, x, y), C.blue, 2.2),
      line(56, y(1 / 3), 306, y(1 / 3), C.gold, 1.2, '5 3'),
      text(310, y(1 / 3) + 3, '1/3', C.gold),
      axis(50, 150, 312, 150),
      axis(62, 156, 62, 30),
      text(228, 36, 'y = x²', C.blueInk),
      text(x(0) - 4, 164, '0', C.faint, 'end'),
      text(x(1), 164, '1', C.faint, 'middle'),
      text(66, 184, `${n} 个小矩形（高取右端点）`, C.slate),
    ];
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
const fxi = stepper({
  lab: 'x',
  vals: [0.4, 0.8, 1.2, 1.6, 2, 2.4],
  i0: 2,
  fmt: (b) => b.toFixed(1),
  fig: (b) => {
    const x = scale(0, 2, 56, 259);
    const y = scale(0, 8, 162, 16);
    return [
      shade(square, b, 48, x, y),
      axis(50, 162, 326, 162),
      axis(56, 168, 56, 22),
      path(curve(square, 0, 2.6, 48, x, y), C.blue, 2.2),
      line(x(b), 162, x(b), y(b * b), SECANT, 2),
      dot(x(b), y(b * b), SECANT, 4),
      beside(x(b), y(b * b), 'f(x)', 'above-left', SECANT),
      text(66, 18, '被积函数 f(t) = t²', C.slate),
      b > 0.8
        ? text(x(b) - 5, 158, 'Φ(x)', C.blueInk, 'end')
        : text(x(b / 2), 176, 'Φ(x)', C.blueInk, 'middle'),
      text(x(0) - 4, 176, '0', C.faint, 'end'),
      text(x(2.6), 176, '2.6', C.faint, 'middle'),
    ];
  },
  cells: (b) => [
    ['上限 x', b.toFixed(1)],
    ['Φ(x) 累计值', (b ** 3 / 3).toFixed(3), 15],
    ['右缘高度 f(x)', (b * b).toFixed(2), 15],
  ],
  note:
    'x 往右挪一丝，阴影就多出一条细边：宽是这一丝，高是右缘的 f(x)。' +
    "所以<b>右缘有多高，Φ 就涨得有多快</b>：$\\Phi'(x)=f(x)$。x = 2 时右缘高 4.00，Φ 此刻的增长率也是 4.00。",
});

/** ∫₀ᵇ t² dt read off the accumulation t³/3. */
const ftc2 = stepper({
  lab: 'b',
  vals: [0.6, 1, 1.4, 1.8, 2],
  i0: 3,
  fmt: (b) => b.toFixed(1),
  fig: (b) => {
    const x = scale(0, 2, 60, 284);
    const y = scale(0, 4, 164, 32);
    const area = (t: number) => t ** 3 / 3;
    return [
      shade(square, b, 40, x, y),
      axis(52, 164, 326, 164),
      axis(60, 170, 60, 20),
      path(curve(square, 0, 2.1, 48, x, y), C.blue, 2.2),
      path(curve(area, 0, 2.1, 48, x, y), SECANT, 2, '6 3'),
      line(x(b), y(0), x(b), y(area(b)), READ_OFF, 1, '4 3'),
      line(52, y(area(b)), x(b), y(area(b)), READ_OFF, 1, '4 3'),
      dot(x(b), y(area(b)), SECANT, 4),
      dot(x(0), y(0), SECANT, 3.4),
      b < 1.2
        ? text(x(b), 178, 'F(b)', SECANT, 'middle')
        : beside(x(b), y(area(b)), 'F(b)', 'below-right', SECANT),
      text(120, 32, 'f(x) = x²', C.blueInk),
      text(120, 48, 'F(x) = x³/3', SECANT),
      text(x(0) - 4, 178, '0', C.faint, 'end'),
      text(x(2.1), 178, '2.1', C.faint, 'middle'),
    ];
  },
  cells: (b) => [
    ['上限 b', b.toFixed(1)],
    ['F(a) = 0', '0.000', 15],
    ['F(b)', (b ** 3 / 3).toFixed(3), 15],
  ],
  note:
    '阴影有多大，虚线从 0 到 b 就爬了多高：$F(b)-F(0)$。面积不用一条条去数，在累计曲线上读两次、相减就行。' +
    'b = 2 时，<b>2.667 − 0 = 2.667</b>，正是 $\\int_0^2x^2\\,dx$。',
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
const supb = stepper({
  lab: 'M',
  vals: range(0, 18),
  i0: 8,
  fmt: (stop) => bound(stop).toFixed(2),
  size: [340, 176],
  bare: true,
  fig: (stop) => {
    const m = bound(stop);
    const x = scale(0, 1.25, 40, 246);
    const colour = m >= 1 - 1e-9 ? C.green : C.red;
    return [
      axis(34, 118, 316, 118),
      // So many that some lie past every M below 1.
      range(1, 40).map((n) => {
        const past = 1 - 1 / n > m + 1e-9;
        const [fill, r] = n <= 6 ? [past ? C.red : C.blue, 4] : [past ? '#E0948D' : '#B9D3EB', 2.6];
        return dot(x(1 - 1 / n), 118, fill, r);
      }),
      // Found only when M has come down to it.
      m < 1 + 1e-9 && [
        line(x(1), 62, x(1), 172, C.gold, 1.1, '4 4'),
        text(x(1) + 5, 168, '上确界 1', C.gold),
      ],
      line(x(m), 46, x(m), 150, colour, 2.2),
      text(x(m), 40, 'M', colour, 'middle'),
      text(40, 104, 'S 的点都在轴上', C.faint),
      text(x(0), 134, '0', C.faint, 'middle'),
      text(x(0.5), 134, '0.5', C.faint, 'middle'),
    ];
  },
  cells: (stop) => {
    const m = bound(stop);
    return [
      ['候选上界 M', m.toFixed(2)],
      m >= 1 - 1e-9 ? yes('是 S 的上界吗', '是', 15) : no('是 S 的上界吗', '否', 15),
      ['越过 M 的数', m >= 1 - 1e-9 ? '没有' : `1 − 1/${memberPast(m)}`, 15],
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
const midv = stepper({
  lab: 'C',
  vals: range(0, 20),
  i0: 8,
  fmt: (stop) => height(stop).toFixed(2),
  size: [340, 180],
  bare: true,
  fig: (stop) => {
    const c = height(stop);
    const x = scale(0, 2, 60, 290);
    const y = scale(0, 5, 140, 30);
    // Just below the axis the level would run through its names, and the axis through the level's.
    const low = c < 0 && c >= -1;
    const ends = low ? 134 : 155;
    return [
      axis(46, 140, 308, 140),
      line(60, 32, 60, 170, C.axis, 1.2),
      path(curve(cubic, 0, 2, 80, x, y), C.blue, 2.4),
      line(52, y(c), 304, y(c), C.green, 1.6),
      low ? text(238, y(c) + 14, 'y = C', C.green) : text(c < 0 ? 230 : 150, y(c) - 5, 'y = C', C.green),
      meetings(c).map((t) => [line(x(t), y(c), x(t), 140, C.gold, 1, '4 3'), dot(x(t), y(c), C.red)]),
      text(x(0) - 5, ends, 'a', C.faint, 'end'),
      text(x(2), ends, 'b', C.faint, 'middle'),
    ];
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
      return 'C 已经跑出 $[m,M]=[-1,3]$，水平线碰不到曲线。定理只许诺<b>最小值和最大值之间</b>的那些数。';
    }
    return count === 1
      ? '水平线和曲线碰了一次，这一点就是方程 $f(x)=C$ 的解。C 在最小值和最大值之间，曲线又不断开，就一定碰得上。'
      : `水平线和曲线碰了 ${count} 次，每个交点都是 $f(x)=C$ 的解。<b>定理保证有解，不保证只有一个。</b>`;
  },
});

export const core = { drv, lag, tay, nst, rmn, fxi, ftc2, supb, midv, grip };
