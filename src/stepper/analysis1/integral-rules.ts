import { barChart } from '../kit/charts';
import { bySign, type Colour } from '../kit/colours';
import { stepper } from '../kit/model';
import { paper } from '../kit/paper';
import { curve, range } from '../kit/plot';

/** Rules for definite integrals, and the length of a curve. */

type Fn = (x: number) => number;

/** Simpson's rule over n cells; n is even. */
function simpson(f: Fn, a: number, b: number, n: number): number {
  const h = (b - a) / n;
  const inner = range(1, n - 1).reduce((sum, k) => sum + f(a + k * h) * (k % 2 ? 4 : 2), 0);
  return ((f(a) + inner + f(b)) * h) / 3;
}

const byParts = (n: number) => ({
  before: simpson((t) => t ** n * Math.exp(t), 0, 1, 20),
  after: simpson((t) => n * t ** (n - 1) * Math.exp(t), 0, 1, 20),
});

const m7ipart = stepper('u = xⁿ', [1, 2, 3], {
  i0: 1,
  fig: (n) => {
    const { before, after } = byParts(n);
    barChart([before, Math.E, after], {
      labels: ['∫u dv', 'uv|', '∫v du'],
      colour: (_, k) => (['blue', 'ochre', 'green'] as const)[k]!,
      format: (v) => v.toFixed(3),
      top: 3.1,
      title: `u = ${['x', 'x²', 'x³'][n - 1]}，v = eˣ：三根柱子就是分部积分公式里的三块`,
      foot: '都从 0 积到 1',
    });
  },
  size: [340, 196],
  caption: '蓝柱 = 黄柱 − 绿柱，把它看成“换一份面积”就记住了',
  cells: (n) => {
    const { before, after } = byParts(n);
    return [
      ['∫u dv', before.toFixed(4)],
      ['uv| − ∫v du', (Math.E - after).toFixed(4)],
      ['差', Math.abs(before - Math.E + after).toFixed(4)],
    ];
  },
  ask: '三根柱子顶上写着高度。往右拖，看哪根动，哪根不动。',
  note: (n) =>
    '$\\int_a^bu\\,dv=uv\\Big|_a^b-\\int_a^bv\\,du$。选谁做 $u$：求导以后变简单的，像 $x^n$、$\\ln x$、$\\arctan x$。' +
    (n < 3 ? '$x^2$ 求导成 $2x$，再来一次成 2，两次就积完了' : '$x^3$ 求导三次成 6，三次就积完了') +
    '；反过来让 $e^x$ 做 $u$，$x$ 的次数越积越高。',
});

const beforeSwap = (x: number) => Math.sqrt(1 + x);
const afterSwap = (t: number) => 2 * t * Math.sqrt(1 + t ** 2);
const swapped = (a: number) =>
  [simpson(beforeSwap, 0, a, 20), simpson(afterSwap, 0, Math.sqrt(a), 20)] as const;

const m7isub = stepper('a', [0.5, 1, 1.5], {
  i0: 1,
  fmt: (a) => a.toFixed(2),
  fig: (a) => {
    const area = (f: Fn, end: number, from: number, colour: Colour, names: readonly string[]) => {
      const ticksX = [0, [end, end.toFixed(end === a ? 2 : 3)]] as const;
      const g = paper([0, 1.55], [0, 4.6], {
        axes: 'x',
        ticksX,
        part: [from, from + 0.5],
        title: names.map((name) => [name, colour] as const),
      });
      g.under(f, [0, end], colour);
      g.curve(f, colour, { x: [0, end] });
      return g;
    };
    area(beforeSwap, a, 0, 'blue', ['original', '√(1 + x)']);
    area(afterSwap, Math.sqrt(a), 0.5, 'green', ['after subst', '2t·√(1 + t²)']);
  },
  caption: (a) =>
    `x = t² 换元：上限从 ${a.toFixed(2)} 变成 ${Math.sqrt(a).toFixed(3)} —— 换元只换衣服，不换面积`,
  cells: (a) => {
    const [before, after] = swapped(a);
    return [
      ['∫f(x) dx', before.toFixed(4)],
      ['∫f(φ)φ′ dt', after.toFixed(4)],
      ['差', Math.abs(before - after).toFixed(4)],
    ];
  },
  note:
    "$f$ 和 $\\varphi'$ 连续，$\\varphi(\\alpha)=0$，$\\varphi(\\beta)=a$，就有 $\\int_0^af(x)\\,dx=\\int_\\alpha^\\beta f(\\varphi(t))\\varphi'(t)\\,dt$。<b>三处一起换</b>：函数、$dx$、上下限。" +
    '这里 $dx=2t\\,dt$，漏了 $2t$，面积就不对；上限忘了开方，多半也不对。',
});

const m7isym = stepper('k', [1, 2, 3], {
  i0: 1,
  fig: (k) => {
    const g = paper([-1, 1], [-1, 1], {
      axes: 'x',
      title: `f = ${['x', 'x²', 'x³'][k - 1]}（${k % 2 ? '奇' : '偶'}函数）在 [−1, 1] 上的正负块`,
    });
    g.bars((t) => t ** k, [-1, 1], 32, bySign);
  },
  caption: (k) => `左右两块完全镜像、符号${k % 2 ? '相反：积分为 0' : '相同：面积翻倍'}`,
  cells: (k) => [
    ['$\\int_{-a}^a$', (k % 2 ? 0 : 2 / (k + 1)).toFixed(4)],
    ['总面积', (2 / (k + 1)).toFixed(4)],
    ['对称性', k % 2 ? '奇：抵消为 0' : '偶：等于 2 倍', 13],
  ],
  ask: '先看左边的一块是什么颜色，再读第一格。',
  note:
    '函数可积，上下限又是 $-a$ 和 $a$，先看奇偶，再动笔：奇函数的积分是 0，偶函数是右半边的 2 倍。' +
    '两样都不是的，拆成两部分：$x^3+x^2$ 里，$x^3$ 那份不用算。区间不对称，这一招就用不上。',
});

const ripple = (t: number) => 1 + Math.sin(2 * Math.PI * t);

const m7iper = stepper('a', [0, 0.25, 0.5, 0.75], {
  i0: 1,
  fmt: (a) => a.toFixed(2),
  fig: (a) => {
    const g = paper([0, 2], [0, 2.1], {
      axes: 'x',
      ticksX: [[a, a.toFixed(2)], [a + 1, (a + 1).toFixed(2)]], // biome-ignore format: two ends
      title: ['周期函数 1 + sin(2πx)：', `黄块是宽度为 1 的一个窗口，起点 a = ${a.toFixed(2)}`],
    });
    g.under(ripple, [a, a + 1], 'ochre');
    g.curve(ripple, 'blue');
  },
  caption: (a) => (a ? '窗口整体右移 —— 面积与起点无关' : '黄窗从 a 到 a + 1'),
  cells: (a) => {
    const area = simpson(ripple, a, a + 1, 40);
    const change = area - simpson(ripple, 0, 1, 40);
    return [
      ['窗口起点 a', a.toFixed(2)],
      ['该窗口面积', area.toFixed(4)],
      ['与 a=0 比', Math.abs(change).toFixed(4)],
    ];
  },
  ask: '往右拖，看黄窗左边丢了什么，右边进来了什么。',
  note:
    '$f$ 以 $T$ 为周期，就有 $\\int_a^{a+T}f(x)\\,dx=\\int_0^Tf(x)\\,dx$，$a$ 是几都行。起点挑在好算的地方，比如 $-\\frac T2$，奇偶性就用上了，求 Fourier 系数时常这样做。' +
    '窗口要正好宽一个周期（或者几个）；只宽半个，从哪儿开始就有差别。',
});

const bend = (t: number) => Math.sin(0.8 * Math.PI * t) + 0.3 * t;
const bendSlope = (t: number) => 0.8 * Math.PI * Math.cos(0.8 * Math.PI * t) + 0.3;

const m7smooth = stepper('段数', [2, 4, 8, 16], {
  i0: 1,
  fig: (n) => {
    const corners = curve(bend, 0, 1, n);
    const g = paper([0, 1], [0, 1.3], {
      axes: 'x',
      title: `黄线（浅）是曲线，蓝折线是 ${n} 段的折线逼近`,
    });
    g.curve(bend, 'gold', { width: 4 });
    g.path(corners, 'blue');
    g.dots(corners, 'blueInk', { r: 3 });
  },
  caption: (n) => (n > 2 ? '折线长度随段数增加，从下往上逼近曲线的长度' : '顶点都在曲线上，相邻两个连成线段'),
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

const m7arclen = stepper('x', [0.5, 1, 1.5], {
  i0: 1,
  fmt: (end) => end.toFixed(1),
  fig: (end) => {
    const g = paper([0, 1.7], [0, 1.9], {
      axes: 'x',
      ticksX: [[end, end.toFixed(1)]],
      title: '黄块 = √(1 + f′²) 的面积；红线 = 弦',
    });
    g.under((t) => Math.sqrt(1 + t ** 2), [0, end], 'ochre');
    g.curve((t) => t ** 2 / 2, 'blue', { name: 'y = x²/2', toward: -45 });
    g.line([0, 0], [end, end ** 2 / 2], 'red');
    g.dot([end, end ** 2 / 2], 'blueInk');
  },
  caption: (end) =>
    end > 0.5 ? '弧长就是这块面积：曲线越陡，√ 越大，长度越长' : '黄色的面积是几，蓝线从 0 到圆点就有多长',
  cells: (end) => [
    ['x 上限', end.toFixed(2)],
    ['弧长', simpson((t) => Math.sqrt(1 + t ** 2), 0, end, 40).toFixed(4)],
    ['弦长', Math.hypot(end, end ** 2 / 2).toFixed(4)],
  ],
  ask: '每拖一格，圆点沿蓝线往前走一截，黄块也宽一截。看新添的黄块有多高。',
  note:
    "往右走一小步 $dx$，往上是 $f'(x)\\,dx$，斜着走的就是 $\\sqrt{1+f'(x)^2}\\,dx$，加起来便是弧长 $\\int_a^b\\sqrt{1+f'(x)^2}\\,dx$。" +
    '曲线平的地方，黄块高 1；越陡越高。弧总不比弦短，只有直线才一样长。',
});

export const integralRules = { m7ipart, m7isub, m7isym, m7iper, m7smooth, m7arclen };
