import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { paper, type Sketch } from '../kit/paper';

/** The lectures of chapter 3: limits at a point, breaks, equivalent factors, one δ for all. */

/** x²/2 with the limit 2 at x = 2, where the value is 0.5: a band of eps around 2 and the widest δ for it. */
const limeps = stepper('ε', [1, 0.6, 0.4, 0.2, 0.1], {
  fig: (eps) => {
    const f = (t: number) => (t * t) / 2;
    const delta = Math.sqrt(4 + 2 * eps) - 2;
    const g = paper([1, 3.2], [0, 4.4], { axes: 'x', ticksX: [[2, 'x₀ = 2']] });
    g.rect([1, 2 - eps], [3, 2 + eps], 'gold', 0.22);
    g.rect([2 - delta, 0], [2 + delta, 4.4], 'blue', 0.14);
    g.curve(f, 'guide', { x: [1, 2.93] });
    g.curve(f, 'blue', { x: [2 - delta, 2 + delta], width: 3.4 });
    g.dot([2, 2], 'blue', { open: true });
    g.dot([2, 0.5], 'red');
    g.name([2 + delta, 0.5], 'f(2) = 0.5', 0, 'red');
    g.name([3, 2], 'A = 2', 0, 'gold');
  },
  caption: '横带：和 A 相差不到 ε　竖带：离 x₀ 不到 δ',
  cells: (eps) => [
    ['ε', eps],
    ['δ 最大约', (Math.sqrt(4 + 2 * eps) - 2).toFixed(3)],
    ['f(2)', '不看', 15, C.red],
  ],
  note: (eps) =>
    '竖带里的曲线全在横带里，只有红点挂在外面。它不算：x 走近 2，可是不取 2。把红点挪到别处，δ 一个也不用改。' +
    (eps < 1 ? '右边的曲线更陡，先顶到横带的边，δ 由它定。' : ''),
});

const BREAKS = [
  {
    left: '1',
    right: '1',
    kind: '可去',
    draw: (g: Sketch) => {
      g.curve((t) => 1 + t ** 2 / 4);
      g.dot([0, 1], 'blue', { open: true });
      g.dot([0, 2.2], 'red');
    },
  },
  {
    left: '0.5',
    right: '2',
    kind: '跳跃',
    draw: (g: Sketch) => {
      g.curve((t) => 0.5 + t / 2, 'blue', { x: [-2, 0] });
      g.curve((t) => 2 - t / 4, 'blue', { x: [0, 2] });
      g.dot([0, 0.5], 'blue', { open: true });
      g.dot([0, 2], 'blue');
    },
  },
  { left: '没有（−∞）', right: '没有（+∞）', kind: '第二类', draw: (g: Sketch) => g.curve((t) => 0.4 / t) },
  {
    left: '没有',
    right: '没有',
    kind: '第二类',
    // Followed by 1/x, which is even between the waves.
    draw: (g: Sketch) => {
      for (const side of [-1, 1])
        g.trace((u) => [side / u, side * Math.sin(u)], [0.5, 45], 'blue', { width: 1.4 });
    },
  },
] as const;

/** Four curves that break at 0. */
const gaps = stepper('例子', ['甲', '乙', '丙', '丁'], {
  fig: (stop) => {
    const g = paper([-2, 2], [-2.2, 2.8], { ticksX: stop < 3 ? [0] : [] });
    BREAKS[stop]!.draw(g);
  },
  caption: (stop) => (stop < 2 ? '空心圈：那一点不在图象上；实心点：0 处的值' : '0 处没有值'),
  cells: (stop) => {
    const { left, right, kind } = BREAKS[stop]!;
    return [
      ['左极限', left, 15],
      ['右极限', right, 15],
      ['哪一种', kind, 15],
    ];
  },
  note: (stop) =>
    '只问一件事：从左边来、从右边来，各趋于哪个实数？' +
    (stop === 3
      ? '都有，而且相等，改一个点的值就补好了，所以叫可去；都有，却不相等，怎么补都差一截，叫跳跃；<b>有一边没有</b>，就归到第二类。冲向无穷大，也算没有。'
      : ''),
});

/** x and sin x through a glass that grows as x shrinks. */
const equiv = stepper('x', [1, 0.5, 0.2, 0.1, 0.05], {
  fig: (t) => {
    const g = paper([0, 1.15 * t], [0, 1.15 * t], {
      ticksX: [t],
      legend: { ochre: 'y = x', blue: 'y = sin x' },
    });
    g.drop([t, t], 'x');
    g.straight(1, 0, 'ochre');
    g.curve(Math.sin);
    g.dot([t, t], 'ochre');
    g.dot([t, Math.sin(t)], 'blue');
  },
  caption: '画面跟着 x 一起放大：横轴的右端总在 x 旁边',
  cells: (t) => [
    ['sin x ÷ x', (Math.sin(t) / t).toFixed(4), 15],
    ['x − sin x', (t - Math.sin(t)).toFixed(6), 15],
    ['差 ÷ x³', ((t - Math.sin(t)) / t ** 3).toFixed(4), 15],
  ],
  ask: '第一格是商，后两格看差。把 x 往小拖，三格各奔向几？',
  note:
    '商趋于 1，两条线在放大镜里也越贴越近，所以叫等价。可是它们的差没有变成 0，只是小得和 $x^3$ 一个级别。' +
    '<b>作因子，丢掉这点差不要紧；相减时，剩下的正是它。</b>',
});

/** 1/x: the same band of 0.5 asks for a smaller and smaller δ towards 0. */
const unic = stepper('x₀', [0.8, 0.5, 0.3, 0.2, 0.1], {
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const delta = t - 1 / (1 / t + 0.5);
    const g = paper([0, 1.1], [0, 11.5], { ticksX: [0.5, 1], title: 'y = 1/x' });
    g.rect([0, 1 / t - 0.5], [1.1, 1 / t + 0.5], 'gold', 0.3);
    g.rect([t - delta, 0], [t + delta, 11.5], 'blue', 0.25);
    g.curve((v) => 1 / v);
    g.dot([t, 1 / t], 'blueInk');
  },
  caption: '横带总是上下各 0.5；竖带左右各 δ，取够用的最大的',
  cells: (t) => [
    ['x₀', t.toFixed(1)],
    ['1/x₀', (1 / t).toFixed(2)],
    ['δ 最大约', (t - 1 / (1 / t + 0.5)).toFixed(4), 15],
  ],
  note: (t) =>
    t > 0.1
      ? '竖带里的曲线全在横带里。换一个 $x_0$，换一条更窄的横带，也找得到这样的 δ，所以 $\\frac1x$ 在每个 $x>0$ 处都连续。'
      : '越往左，δ 越小，小得没有底：<b>没有哪一个正数，处处都能用</b>。' +
        '把 0 附近切掉，只看 [0.1, 1]，最左边的那个 δ 就够大家用了。',
});

export const chapter3 = { limeps, gaps, equiv, unic };
