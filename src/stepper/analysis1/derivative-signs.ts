import { stepper } from '../kit/model';
import { signed } from '../kit/num';
import { paper } from '../kit/paper';

/** What the signs of the first and the second derivative say about a curve. */

const m4const = stepper('c', [-1, -0.5, 0, 0.5, 1], {
  i0: 2,
  fmt: (c) => c.toFixed(1),
  fig: (c) => {
    const g = paper([0, 4], [-1.4, 1.4], {
      axes: 'x',
      ticksY: [0],
      title: ['导数为 0 = 每点切线水平', '= 曲线在区间里既不升也不降'],
    });
    g.line([0, c], [4, c], 'blue', {
      width: 2.6,
      name: `f(x) = ${signed(c.toFixed(1))}　整段一样高`,
      toward: c < 0 ? -90 : 90,
    });
  },
  caption: (c) => (c > -1 ? '上下拖这条线：高度变，斜率永远是 0' : '拖动 c，整条线上下挪；看中间那一格'),
  cells: (c) => [
    ['f(x)', c.toFixed(1)],
    ["$f'(x)$", '0.00'],
    ['结论', '常数', 15],
  ],
  note:
    '在一个区间里导数处处是 0，函数就是常数：要是有两点高度不同，由中值定理，它们之间一定有一处斜率不是 0。' +
    '<b>「一个区间」不能少</b>：在 (0, 1) 上取 1、在 (2, 3) 上取 5，导数也处处是 0，却不是同一个常数。',
});

const m4mono1 = stepper('b', [-1, -0.5, 0, 0.5, 1], {
  i0: 2,
  fmt: (b) => b.toFixed(1),
  fig: (b) => {
    const g = paper([-2, 2], [-1.6, 8.4], {
      axes: 'x',
      legend: { red: '左边：f′ < 0 递减', green: '右边：f′ > 0 递增' },
    });
    g.rect([-2, -1.6], [b, 8.4], 'red', 0.08);
    g.rect([b, -1.6], [2, 8.4], 'green', 0.08);
    g.upright(b, 'ochre');
    g.curve((t) => t * t - 2 * b * t, 'blue');
    g.dot([b, -b * b], 'ochre');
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
const m4convex2 = stepper('a', [-1, -0.5, 0, 0.5, 1], {
  i0: 2,
  fmt: (a) => a.toFixed(1),
  fig: (a) => {
    const g = paper([-1.6, 1.6], [-0.2, 2.8], {
      axes: 'x',
      ticksX: [-1, 0, 1],
      title: `f(x) = x²/2 + ax³/3，a = ${signed(a.toFixed(1))}；格子里看蓝点`,
      legend: { green: '下凸', red: '上凸' },
    });
    const f = (t: number) => (t * t) / 2 + (a * t ** 3) / 3;
    const turn = a ? Math.min(Math.max(-1 / (2 * a), -1.6), 1.6) : 1.6;
    g.upright(0.5, 'guide', { name: 'x = 0.5' });
    for (const [from, to] of [[-1.6, turn], [turn, 1.6]] as const) // biome-ignore format: two pieces
      if (from < to) g.curve(f, 1 + a * (from + to) >= 0 ? 'green' : 'red', { x: [from, to] });
    g.dot([0.5, f(0.5)], 'blueInk');
  },
  caption: '弯朝上（下凸）时 f″ ≥ 0；朝下（上凸）时 f″ ≤ 0',
  cells: (a) => [
    ['a', a.toFixed(1)],
    ["$f''(0.5)$", (1 + a).toFixed(3)],
    ['凹凸', a > -1 ? '下凸' : '拐点处', 15],
  ],
  note:
    "$f''=1+2ax$。它在一个区间里不小于 0，曲线就下凸，像碗，弦不低于曲线；不大于 0，就上凸，像拱桥。处处大于 0 保证严格下凸，反过来不成立。" +
    "<b>$f''$ 管弯向哪边，不管上坡下坡</b>：绿色的一段里，既有下坡，也有上坡。",
});

const m4inflex = stepper('x', [-1.2, -0.6, 0, 0.6, 1.2], {
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const f = (v: number) => v ** 3 / 3 - v;
    const g = paper([-1.6, 1.6], [-0.9, 0.9], {
      axes: 'x',
      ticksX: [-1, 1],
      title: 'f(x) = x³/3 − x：黄点是拐点（x = 0）',
    });
    g.upright(0, 'ochre');
    g.curve(f, 'red', { x: [-1.6, 0] });
    g.curve(f, 'green', { x: [0, 1.6] });
    g.name([-1, f(-1)], '上凸', 90, 'red');
    g.name([1, f(1)], '下凸', -90, 'green');
    g.dot([0, 0], 'ochre', { r: 4.6 });
    g.dot([t, f(t)], 'blueInk', { r: t ? 4 : 2.6 });
  },
  caption: '拐点两侧凹凸方向相反 —— 但拐点处 f″ 未必等于 0',
  cells: (t) => [
    ['x', t.toFixed(2)],
    ["$f''(x)$", (2 * t).toFixed(2)],
    ['所在一段', t < 0 ? '上凸（左侧）' : t > 0 ? '下凸（右侧）' : '拐点处', 12.5],
  ],
  note: "过了拐点，曲线换一边弯，$f''$ 跟着变号。<b>$f''(x_0)=0$ 只是候选</b>，还要查两边：$x^4$ 在 0 处也有 $f''=0$，可两边都是下凸，那里没有拐点。",
});

export const derivativeSigns = { m4const, m4mono1, m4convex2, m4inflex };
