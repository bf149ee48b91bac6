import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { crossAxes, curve, graph, legend, range, type Scale, scale, ticksX } from '../kit/plot';
import { dot, line, path, rect, text } from '../kit/svg';

/** The lectures of chapter 3: limits at a point, breaks, equivalent factors, one δ for all. */

/** x²/2 with the limit 2 at x = 2, where the value is 0.5: a band of eps around 2 and the widest δ for it. */
const limeps = stepper({
  lab: 'eps',
  vals: [1, 0.6, 0.4, 0.2, 0.1],
  fig: (eps) => {
    const [x, y] = [scale(1, 3, 50, 280), scale(0, 4.4, 158, 28)];
    const f: Scale = (t) => (t * t) / 2;
    const delta = Math.sqrt(4 + 2 * eps) - 2;
    return [
      rect(50, y(2 + eps), 236, y(2 - eps) - y(2 + eps), C.gold, { opacity: 0.22 }),
      rect(x(2 - delta), 28, x(2 + delta) - x(2 - delta), 130, C.blue, { opacity: 0.14 }),
      line(50, 158, 292, 158, C.axis, 1.2),
      path(curve(f, 1, 2.93, 40, x, y), C.axis, 1.8),
      path(curve(f, 2 - delta, 2 + delta, 10, x, y), C.blue, 3.4),
      dot(x(2), y(2), '#fff', 3.6, { stroke: C.blue, width: 1.8 }),
      dot(x(2), y(0.5), C.red, 4),
      text(x(2) + 8, y(0.5) + 4, 'f(2) = 0.5', C.red),
      text(290, y(2) + 4, 'A = 2', C.gold),
      text(x(2), 174, 'x0 = 2', C.axis, 'middle'),
    ];
  },
  caption: '横带：和 A 相差不到 eps　竖带：离 x0 不到 delta',
  cells: (eps) => [
    ['eps', eps],
    ['delta 最大约', (Math.sqrt(4 + 2 * eps) - 2).toFixed(3)],
    ['f(2)', '不看', 15, C.red],
  ],
  note:
    '竖带里的曲线全在横带里，只有红点挂在外面。它不算：x 走近 2，可是不取 2。把红点挪到别处，delta 一个也不用改。' +
    '右边的曲线更陡，先顶到横带的边，delta 由它定。',
});

const BREAKS = [
  { left: '1', right: '1', kind: '可去' },
  { left: '0.5', right: '2', kind: '跳跃' },
  { left: '−∞', right: '+∞', kind: '第二类' },
  { left: '没有', right: '没有', kind: '第二类' },
] as const;

/** Four curves that break at 0. */
const gaps = stepper({
  lab: '例子',
  vals: range(0, 3),
  fmt: oneOf('甲', '乙', '丙', '丁'),
  fig: (stop) => {
    const [x, y] = [scale(-2, 2, 50, 290), scale(-2.4, 2.8, 170, 28)];
    const hole = (v: number) => dot(x(0), y(v), '#fff', 3.8, { stroke: C.blue, width: 1.8 });
    const drawn = [
      [
        path(
          curve((t) => 1 + t ** 2 / 4, -2, 2, 40, x, y),
          C.blue,
          2.2,
        ),
        hole(1),
        dot(x(0), y(2.2), C.red, 4),
      ],
      [
        path(
          curve((t) => 0.5 + t / 2, -2, 0, 2, x, y),
          C.blue,
          2.2,
        ),
        path(
          curve((t) => 2 - t / 4, 0, 2, 2, x, y),
          C.blue,
          2.2,
        ),
        hole(0.5),
        dot(x(0), y(2), C.blue, 4),
      ],
      [
        path(
          graph((t) => 0.4 / t, -2, -0.01, x, y, 28, 170),
          C.blue,
          2.2,
        ),
        path(
          graph((t) => 0.4 / t, 0.01, 2, x, y, 28, 170),
          C.blue,
          2.2,
        ),
      ],
      // Sampled by 1/x, which is even between the waves.
      [-1, 1].map((side) =>
        path(
          range(0, 900).map((j) => [x(side / (0.5 + j / 20)), y(side * Math.sin(0.5 + j / 20))]),
          C.blue,
          1.4,
        ),
      ),
    ];
    return [
      crossAxes(x(0), y(0), [44, 298], [24, 174]),
      stop < 3 && text(x(0) + 6, y(0) + 15, 0, C.axis),
      drawn[stop],
    ];
  },
  caption: (stop) =>
    [
      '空心圈处本该有一点，它挂到了上面',
      '左右各有去处，高低差了一截',
      '越靠近 0，冲得越远',
      '越靠近 0，晃得越急，幅度不减',
    ][stop]!,
  cells: (stop) => {
    const { left, right, kind } = BREAKS[stop]!;
    return [
      ['左极限', left, 15],
      ['右极限', right, 15],
      ['哪一种', kind, 15],
    ];
  },
  note:
    '只问一件事：从左边来、从右边来，各趋于哪个实数？都有，而且相等，改一个点的值就补好了；都有，却不相等，怎么补都差一截；<b>有一边没有</b>，就归到第二类。' +
    '冲向无穷大，也算没有。',
});

/** x and sin x through a glass that grows as x shrinks. */
const equiv = stepper({
  lab: 'x',
  vals: [1, 0.5, 0.2, 0.1, 0.05],
  fig: (t) => {
    const [x, y] = [scale(0, 1.15 * t, 50, 280), scale(0, 1.15 * t, 158, 34)];
    return [
      line(50, 158, 292, 158, C.axis, 1.2),
      line(50, 162, 50, 30, C.axis, 1.2),
      path(
        curve((v) => v, 0, 1.1 * t, 1, x, y),
        C.ochre,
        2.2,
      ),
      path(curve(Math.sin, 0, 1.1 * t, 40, x, y), C.blue, 2.2),
      line(x(t), y(t), x(t), 158, C.axis, 1, '3 3'),
      dot(x(t), y(t), C.ochre),
      dot(x(t), y(Math.sin(t)), C.blue),
      text(x(t), 174, t, C.axis, 'middle'),
      legend(64, 48, [
        [C.ochre, 'y = x'],
        [C.blue, 'y = sin x'],
      ]),
    ];
  },
  caption: '画面跟着 x 一起放大：横轴的右端总在 x 旁边',
  cells: (t) => [
    ['sin x / x', (Math.sin(t) / t).toFixed(4), 15],
    ['x - sin x', (t - Math.sin(t)).toFixed(6), 15],
    ['差 / x³', ((t - Math.sin(t)) / t ** 3).toFixed(4), 15],
  ],
  note:
    '商趋于 1，两条线在放大镜里也合成一条，所以叫等价。可是它们的差没有变成 0，只是小得和 $x^3$ 一个级别。' +
    '<b>作因子，丢掉这点差不要紧；相减时，剩下的正是它。</b>',
});

/** 1/x: the same band of 0.5 asks for a smaller and smaller δ towards 0. */
const unic = stepper({
  lab: 'x0',
  vals: [0.8, 0.5, 0.3, 0.2, 0.1],
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const [x, y] = [scale(0, 1.1, 50, 296), scale(0, 11.5, 158, 30)];
    const delta = t - 1 / (1 / t + 0.5);
    return [
      rect(50, y(1 / t + 0.5), 246, y(1 / t - 0.5) - y(1 / t + 0.5), C.gold, { opacity: 0.3 }),
      rect(x(t - delta), 30, x(t + delta) - x(t - delta), 128, C.blue, { opacity: 0.25 }),
      line(44, 158, 302, 158, C.axis, 1.2),
      line(50, 162, 50, 26, C.axis, 1.2),
      ticksX(x, 158, [0.5, 1]),
      path(
        graph((v) => 1 / v, 0.05, 1.1, x, y, 30),
        C.blue,
        2.2,
      ),
      dot(x(t), y(1 / t), C.blueInk),
      text(x(0.55), 68, 'y = 1/x', C.blueInk),
    ];
  },
  caption: '横带总是上下各 0.5；竖带是这时够用的最大宽度',
  cells: (t) => [
    ['x0', t.toFixed(1)],
    ['1/x0', (1 / t).toFixed(2)],
    ['delta 最大约', (t - 1 / (1 / t + 0.5)).toFixed(4), 15],
  ],
  note:
    '每一处都找得到 delta，所以 $\\frac1x$ 处处连续。可是越往左，delta 越小，小得没有底：<b>没有哪一个正数，处处都能用</b>。' +
    '把 0 附近切掉，只看 [0.1, 1]，最左边的那个 delta 就够大家用了。',
});

export const chapter3 = { limeps, gaps, equiv, unic };
