import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { curve, head, range, type Scale, scale } from '../kit/plot';
import { bars } from '../kit/shapes';
import { dot, line, path, rect, text } from '../kit/svg';

/** Rules for definite integrals, and the length of a curve. */

/** Simpson's rule over n cells; n is even. */
function simpson(f: Scale, a: number, b: number, n: number): number {
  const h = (b - a) / n;
  const inner = range(1, n - 1).reduce((sum, k) => sum + f(a + k * h) * (k % 2 ? 4 : 2), 0);
  return ((f(a) + inner + f(b)) * h) / 3;
}

const byParts = (n: number) => ({
  before: simpson((t) => t ** n * Math.exp(t), 0, 1, 20),
  after: simpson((t) => n * t ** (n - 1) * Math.exp(t), 0, 1, 20),
});

const m7ipart = stepper({
  lab: 'u = x^n',
  vals: [1, 2, 3],
  i0: 1,
  fig: (n) => {
    const { before, after } = byParts(n);
    return [
      line(46, 150, 306, 150, C.axis, 1.2),
      bars(
        [
          { value: before, label: 'int u dv', colour: C.blue },
          { value: Math.E, label: 'uv|', colour: C.ochre },
          { value: after, label: 'int v du', colour: C.green },
        ],
        Math.E,
      ),
      head(`u = x^${n}，v = e^x，从 0 积到 1`),
    ];
  },
  caption: '蓝柱 = 黄柱 - 绿柱：把难积的一块，换成另一块',
  cells: (n) => {
    const { before, after } = byParts(n);
    return [
      ['int u dv', before.toFixed(4)],
      ['uv| - int v du', (Math.E - after).toFixed(4)],
      ['差', Math.abs(before - Math.E + after).toFixed(4)],
    ];
  },
  note:
    '$\\int_a^bu\\,dv=uv\\Big|_a^b-\\int_a^bv\\,du$。选谁做 $u$：求导以后变简单的，像 $x^n$、$\\ln x$、$\\arctan x$。' +
    '$x^2$ 求导成 $2x$，再来一次成 2，两次就积完了；反过来让 $e^x$ 做 $u$，$x$ 的次数越积越高。',
});

const beforeSwap = (x: number) => Math.sqrt(1 + x);
const afterSwap = (t: number) => 2 * t * Math.sqrt(1 + t ** 2);
const swapped = (a: number) =>
  [simpson(beforeSwap, 0, a, 20), simpson(afterSwap, 0, Math.sqrt(a), 20)] as const;

const m7isub = stepper({
  lab: 'a',
  vals: [0.5, 1, 1.5],
  i0: 1,
  fmt: (a) => a.toFixed(2),
  fig: (a) => {
    const y = scale(0, 4, 156, 42);
    const area = (f: Scale, end: number, left: number, colour: string) => {
      const x = scale(0, 1.55, left, left + 118);
      const top = curve(f, 0, end, 40, x, y);
      return [
        top
          .slice(1)
          .map(([px, py], k) =>
            rect(top[k]![0], py, px - top[k]![0] + 0.3, 156 - py, colour, { opacity: 0.35 }),
          ),
        path(top, colour, 2.2),
        line(left - 6, 156, left + 122, 156, C.axis, 1.2),
        text(x(end), 172, end.toFixed(end === a ? 2 : 3), C.axis, 'middle'),
        text(x(0), 172, 0, C.axis, 'middle'),
      ];
    };
    return [
      area(beforeSwap, a, 38, C.blue),
      area(afterSwap, Math.sqrt(a), 196, C.green),
      text(38, 62, '√(1+x)', C.blue),
      text(196, 62, '2t·√(1+t²)', C.green),
      head(`x = t^2 换元：上限从 ${a.toFixed(2)} 变成 ${Math.sqrt(a).toFixed(3)}`),
    ];
  },
  caption: '形状变了，底边变了，面积没变',
  cells: (a) => {
    const [before, after] = swapped(a);
    return [
      ['int f(x) dx', before.toFixed(4)],
      ["int f(phi) phi' dt", after.toFixed(4)],
      ['差', Math.abs(before - after).toFixed(4)],
    ];
  },
  note:
    "$\\int_a^bf(x)\\,dx=\\int_\\alpha^\\beta f(\\varphi(t))\\varphi'(t)\\,dt$。<b>三处一起换</b>：函数、$dx$、上下限。" +
    '这里 $dx=2t\\,dt$，漏了 $2t$，面积就不对；上限忘了开方，只有 $a=1$ 时碰巧不出错。',
});

const m7isym = stepper({
  lab: 'k',
  vals: [1, 2, 3],
  i0: 1,
  fig: (k) => {
    const [x, y] = [scale(-1, 1, 54, 298), scale(0, 1, 98, 40)];
    return [
      range(0, 31).map((j) => {
        const v = (-1 + (j + 0.5) / 16) ** k;
        return rect(x(-1 + j / 16), Math.min(y(v), 98), 6.6, Math.max(Math.abs(y(v) - 98), 0.5), v > 0 ? C.blue : C.red, { opacity: 0.5 }); // biome-ignore format: one line
      }),
      line(46, 98, 306, 98, C.axis, 1.2),
      head(`f = x^${k}（${k % 2 ? '奇' : '偶'}函数）在 [-1, 1] 上的正负块`),
    ];
  },
  caption: (k) => (k % 2 ? '左右一样大、符号相反：积分为 0' : '左右一样大、符号也一样：算一半，乘 2'),
  cells: (k) => [
    ['int -a to a', (k % 2 ? 0 : 2 / (k + 1)).toFixed(4)],
    ['总面积', (2 / (k + 1)).toFixed(4)],
    ['对称性', k % 2 ? '奇：抵消为 0' : '偶：等于 2 倍', 13],
  ],
  note:
    '上下限是 $-a$ 和 $a$ 时，先看奇偶，再动笔：奇函数的积分是 0，偶函数是右半边的 2 倍。' +
    '两样都不是的，拆成两部分：$x^3+x^2$ 里，$x^3$ 那份不用算。区间不对称，这一招就用不上。',
});

const ripple = (t: number) => 1 + Math.sin(2 * Math.PI * t);

const m7iper = stepper({
  lab: 'a',
  vals: [0, 0.25, 0.5, 0.75],
  i0: 1,
  fmt: (a) => a.toFixed(2),
  fig: (a) => {
    const [x, y] = [scale(0, 2, 54, 298), scale(0, 2.1, 156, 40)];
    return [
      range(0, 39).map((j) => {
        const top = y(ripple(a + (j + 0.5) / 40));
        return rect(x(a + j / 40), top, 2.6, 156 - top, C.ochre, { opacity: 0.55 });
      }),
      path(curve(ripple, 0, 2, 60, x, y), C.blue, 2.2),
      line(46, 156, 306, 156, C.axis, 1.2),
      text(x(a), 172, a.toFixed(2), C.axis, 'middle'),
      text(x(a + 1), 172, (a + 1).toFixed(2), C.axis, 'middle'),
      head('1 + sin(2 pi x) 的周期是 1；黄窗正好宽 1'),
    ];
  },
  caption: '窗口右移：左边丢掉的一块，右边原样补进来',
  cells: (a) => {
    const area = simpson(ripple, a, a + 1, 40);
    const change = area - simpson(ripple, 0, 1, 40);
    return [
      ['窗口起点 a', a.toFixed(2)],
      ['该窗口面积', area.toFixed(4)],
      ['与 a=0 比', Math.abs(change).toFixed(4)],
    ];
  },
  note:
    '$f$ 以 $T$ 为周期，就有 $\\int_a^{a+T}f(x)\\,dx=\\int_0^Tf(x)\\,dx$，$a$ 是几都行。起点挑在好算的地方，比如 $-\\frac T2$，奇偶性就用上了。' +
    '窗口要正好宽一个周期（或者几个）；只宽半个，从哪儿开始就有差别。',
});

const bend = (t: number) => Math.sin(0.8 * Math.PI * t) + 0.3 * t;
const bendSlope = (t: number) => 0.8 * Math.PI * Math.cos(0.8 * Math.PI * t) + 0.3;

const m7smooth = stepper({
  lab: '段数',
  vals: [2, 4, 8, 16],
  i0: 1,
  fig: (n) => {
    const [x, y] = [scale(0, 1, 54, 298), scale(0, 1.3, 156, 38)];
    return [
      line(46, 156, 306, 156, C.axis, 1.2),
      path(curve(bend, 0, 1, 60, x, y), C.hidden, 4),
      path(curve(bend, 0, 1, n, x, y), C.blue, 2),
      curve(bend, 0, 1, n, x, y).map(([px, py]) => dot(px, py, C.blueInk, 3)),
      head(`浅线是曲线，蓝折线是 ${n} 段的折线逼近`),
    ];
  },
  caption: '段数加倍，折线变长，从下面逼近曲线的长度',
  cells: (n) => {
    const corners = curve(bend, 0, 1, n);
    const polygon = range(1, n).reduce(
      (sum, k) => sum + Math.hypot(1 / n, corners[k]![1] - corners[k - 1]![1]),
      0,
    );
    const length = simpson((t) => Math.sqrt(1 + bendSlope(t) ** 2), 0, 1, 40);
    return [
      ['折线长', polygon.toFixed(4)],
      ['弧长', length.toFixed(4)],
      ['差', (length - polygon).toFixed(4)],
    ];
  },
  note:
    "弧长不是量出来的，是折线长度的极限：折线的顶点都在曲线上，最长的一段趋于 0。$f'$ 连续时，这个极限就是 $\\int_a^b\\sqrt{1+f'(x)^2}\\,dx$。" +
    '顶点不在曲线上就不行：台阶形的折线也能挨着斜边，长度却一直是两条直角边的和。',
});

const m7arclen = stepper({
  lab: 'x',
  vals: [0.5, 1, 1.5],
  i0: 1,
  fmt: (end) => end.toFixed(1),
  fig: (end) => {
    const [x, y] = [scale(0, 1.7, 54, 298), scale(0, 1.9, 156, 38)];
    const height = (t: number) => Math.sqrt(1 + t ** 2);
    return [
      range(0, end * 20 - 1).map((k) => {
        const top = y(height((k + 0.5) / 20));
        return rect(x(k / 20), top, 6.3, 156 - top, C.ochre, { opacity: 0.4 });
      }),
      line(46, 156, 306, 156, C.axis, 1.2),
      path(
        curve((t) => t ** 2 / 2, 0, 1.7, 40, x, y),
        C.blue,
        2.2,
      ),
      line(x(0), y(0), x(end), y(end ** 2 / 2), C.red, 2),
      dot(x(end), y(end ** 2 / 2), C.blueInk),
      text(x(end), 172, end.toFixed(1), C.axis, 'middle'),
      head("蓝：y = x²/2　红：弦　黄：sqrt(1 + f'^2) 下的面积"),
    ];
  },
  caption: '黄色的面积是几，蓝线从 0 到圆点就有多长',
  cells: (end) => [
    ['x 上限', end.toFixed(2)],
    ['弧长', simpson((t) => Math.sqrt(1 + t ** 2), 0, end, 40).toFixed(4)],
    ['弦长', Math.hypot(end, end ** 2 / 2).toFixed(4)],
  ],
  note:
    "往右走一小步 $dx$，往上是 $f'(x)\\,dx$，斜着走的就是 $\\sqrt{1+f'(x)^2}\\,dx$，加起来便是弧长 $\\int_a^b\\sqrt{1+f'(x)^2}\\,dx$。" +
    '曲线平的地方，黄块高 1；越陡越高。弧总不比弦短，只有直线才一样长。',
});

export const integralRules = { m7ipart, m7isub, m7isym, m7iper, m7smooth, m7arclen };
