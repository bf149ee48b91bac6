import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { curve, type Scale, scale, ticksX } from '../kit/plot';
import { dot, line, path, rect, text } from '../kit/svg';

/** What the signs of the first and the second derivative say about a curve. */

const m4const = stepper({
  lab: 'c',
  vals: [-1, -0.5, 0, 0.5, 1],
  i0: 2,
  fmt: (c) => c.toFixed(1),
  fig: (c) => {
    const y = scale(0, 1, 100, 56);
    return [
      line(50, 100, 304, 100, C.axis, 1.2),
      text(42, 104, 0, C.axis, 'end'),
      rect(50, y(c) - 9, 248, 18, C.blue, { opacity: 0.12, round: 4 }),
      line(50, y(c), 298, y(c), C.blue, 2.6),
      text(294, c < 0 ? y(c) + 24 : y(c) - 14, `f(x) = ${c.toFixed(1)}　整段一样高`, C.blueInk, 'end'),
    ];
  },
  caption: '上下拖这条线：高度变，斜率永远是 0',
  cells: (c) => [
    ['f(x)', c.toFixed(1)],
    ['f-prime(x)', '0.00'],
    ['结论', '常数', 15],
  ],
  note:
    '在一个区间里导数处处是 0，函数就是常数：要是有两点高度不同，由中值定理，它们之间一定有一处斜率不是 0。' +
    '<b>「一个区间」不能少</b>：在 (0, 1) 上取 1、在 (2, 3) 上取 5，导数也处处是 0，却不是同一个常数。',
});

const m4mono1 = stepper({
  lab: 'b',
  vals: [-1, -0.5, 0, 0.5, 1],
  i0: 2,
  fmt: (b) => b.toFixed(1),
  fig: (b) => {
    const [x, y] = [scale(-2, 2, 48, 300), scale(-1.6, 8.4, 156, 36)];
    const f: Scale = (t) => t * t - 2 * b * t;
    return [
      rect(48, 36, x(b) - 48, 120, C.red, { opacity: 0.08, round: 3 }),
      rect(x(b), 36, 300 - x(b), 120, C.green, { opacity: 0.08, round: 3 }),
      line(48, 156, 304, 156, C.axis, 1.2),
      line(x(b), 36, x(b), 156, C.ochre, 1.2, '4 3'),
      path(curve(f, -2, 2, 40, x, y), C.blue, 2.2),
      dot(x(b), y(-b * b), C.ochre),
      text(48, 173, 'f-prime < 0 递减', C.red),
      text(302, 173, 'f-prime > 0 递增', C.green, 'end'),
    ];
  },
  caption: '导数从负变正的地方，曲线从下坡变成上坡',
  cells: (b) => [
    ['b', b.toFixed(1)],
    ['顶点 x', b.toFixed(1)],
    ['单调增区间', `x &gt; ${b.toFixed(1)}`, 15],
  ],
  note:
    "曲线是 $x^2-2bx$，导数是 $2(x-b)$。在一个区间里，$f'\\geqslant0$ 恰好等于说 f 单调增加；<b>看的是正负，不是大小</b>。" +
    "$f'&gt;0$ 保证严格增加，反过来不成立：$x^3$ 严格增加，在 0 处的导数却是 0。",
});

/** x²/2 + ax³/3, which changes its bend where 1 + 2ax = 0. */
const m4convex2 = stepper({
  lab: 'a',
  vals: [-1, -0.5, 0, 0.5, 1],
  i0: 2,
  fmt: (a) => a.toFixed(1),
  fig: (a) => {
    const [x, y] = [scale(-1.6, 1.6, 48, 300), scale(-0.6, 2.8, 156, 36)];
    const f: Scale = (t) => (t * t) / 2 + (a * t ** 3) / 3;
    const turn = a ? Math.min(Math.max(-1 / (2 * a), -1.6), 1.6) : 1.6;
    const piece = (from: number, to: number) =>
      from < to && path(curve(f, from, to, 30, x, y), 1 + a * (from + to) >= 0 ? C.green : C.red, 2.4);
    return [
      line(48, 156, 304, 156, C.axis, 1.2),
      ticksX(x, 156, [-1, 0, 1]),
      line(x(0.5), 50, x(0.5), 156, C.axis, 1, '4 3'),
      piece(-1.6, turn),
      piece(turn, 1.6),
      dot(x(0.5), y(f(0.5)), C.blueInk),
      text(x(0.5), 44, 'x = 0.5', C.blueInk, 'middle'),
      text(100, 34, '绿：下凸', C.green),
      text(100, 50, '红：上凸', C.red),
    ];
  },
  caption: (a) => `f(x) = x^2/2 + a x^3/3，a = ${a.toFixed(1)}；格子里看 x = 0.5 这一点`,
  cells: (a) => [
    ['a', a.toFixed(1)],
    ['f-dprime(x)', (1 + a).toFixed(3)],
    ['凹凸', a > -1 ? '下凸' : '拐点处', 15],
  ],
  note:
    "$f''=1+2ax$。它在一个区间里不小于 0，曲线就下凸，像碗，弦在曲线上方；不大于 0，就上凸，像拱桥。" +
    "<b>$f''$ 管弯向哪边，不管上坡下坡</b>：绿色的一段里，既有下坡，也有上坡。",
});

const m4inflex = stepper({
  lab: 'x',
  vals: [-1.2, -0.6, 0, 0.6, 1.2],
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const [x, y] = [scale(-1.6, 1.6, 48, 300), scale(-1, 1, 156, 40)];
    const f: Scale = (v) => v ** 3 / 3 - v;
    return [
      line(48, 156, 304, 156, C.axis, 1.2),
      ticksX(x, 156, [-1, 0, 1]),
      line(x(0), 40, x(0), 156, C.ochre, 1, '4 3'),
      path(curve(f, -1.6, 0, 30, x, y), C.red, 2.2),
      path(curve(f, 0, 1.6, 30, x, y), C.green, 2.2),
      dot(x(0), y(0), C.ochre, 4.6),
      dot(x(t), y(f(t)), C.blueInk, t ? 4 : 2.6),
      text(x(-1), 40, '上凸', C.red, 'middle'),
      text(x(1), 40, '下凸', C.green, 'middle'),
    ];
  },
  caption: 'f(x) = x^3/3 - x：黄点是拐点（x = 0），两侧凹凸方向相反',
  cells: (t) => [
    ['x', t.toFixed(2)],
    ['f-dprime(x)', (2 * t).toFixed(2)],
    ['所在一段', t < 0 ? '上凸（左侧）' : t > 0 ? '下凸（右侧）' : '拐点处', 12.5],
  ],
  note: "过了拐点，曲线换一边弯，$f''$ 跟着变号。<b>$f''(x_0)=0$ 只是候选</b>，还要查两边：$x^4$ 在 0 处也有 $f''=0$，可两边都是下凸，那里没有拐点。",
});

export const derivativeSigns = { m4const, m4mono1, m4convex2, m4inflex };
