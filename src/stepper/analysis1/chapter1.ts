import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { boxX, curve, range, type Scale, scale } from '../kit/plot';
import { arrow, beside, dot, line, type Point, path, rect, type Side, text } from '../kit/svg';
import { sineMirror } from './sine-mirror';

/** The lectures of chapter 1: mappings, countable sets and the properties of functions. */

const PASS = '#3C9A5F';

const partOfPi = (v: number) => `π/${Math.round(Math.PI / v)}`;

/** An inverse function swaps the coordinates. */
const invmap = stepper({
  lab: 'x',
  vals: [6, 4, 3, 2].map((part) => Math.PI / part),
  i0: 1,
  fmt: partOfPi,
  fig: (x0) => sineMirror(x0, '(sin x, x)', 'Q 就是 P 关于 y = x 的镜像：横纵坐标互换'),
  cells: (x0) => [
    ['x', partOfPi(x0)],
    ['sin x', Math.sin(x0).toFixed(3)],
    ['arcsin(sin x)', partOfPi(x0)],
  ],
  note:
    'arcsin(sin x) = x 只在 $[-\\frac{\\pi}{2},\\frac{\\pi}{2}]$ 里成立。出了这一段，arcsin 还是把答案拉回这一段：' +
    '$\\arcsin(\\sin\\pi)=\\arcsin 0=0$，不是 $\\pi$。先看 x 在不在这一段里，再约掉 arcsin 和 sin。',
});

interface Mapping {
  /** Points in X and in Y. */
  size: readonly [number, number];
  /** Arrows from a point of X to a point of Y, counted from 0. */
  arrows: readonly (readonly [number, number])[];
  colour: string;
  tag: string;
  verdict: readonly [mapping: string, injective: string, surjective: string];
  note: string;
}

const MAPPINGS: readonly Mapping[] = [
  {
    size: [3, 3],
    arrows: [[0, 0], [0, 1], [1, 1], [2, 2]], // biome-ignore format: a table
    colour: C.red,
    tag: '非映射：一个 x 出两支',
    verdict: ['否', '—', '—'],
    note: 'x1 同时射出两支箭，像不唯一，所以不是映射。圆 $x^2+y^2=1$ 和 $x=y^2$ 都是这一类：竖着切一刀，碰到两个点。',
  },
  {
    size: [4, 3],
    arrows: [[0, 0], [1, 0], [2, 1], [3, 2]], // biome-ignore format: a table
    colour: C.gold,
    tag: '映射但非单射：两支撞一起',
    verdict: ['是', '否', '是'],
    note: '每个 x 只射一支箭，是映射。可是 x1 和 x2 都射中 y1，倒回来时 y1 不知道该回哪一个：<b>不是单射，就没有逆映射</b>。',
  },
  {
    size: [3, 4],
    arrows: [[0, 0], [1, 1], [2, 2]], // biome-ignore format: a table
    colour: C.green,
    tag: '单射但非满射：右边有点空着',
    verdict: ['是', '是', '否'],
    note: '没有两支箭撞在一起，是单射。可是 y4 没人射中，不是满射：逆映射只能从值域 $R_f$ 出发，y4 无处可回。',
  },
  {
    size: [4, 4],
    arrows: [[0, 0], [1, 1], [2, 2], [3, 3]], // biome-ignore format: a table
    colour: C.blueInk,
    tag: '双射：一一对应',
    verdict: ['是', '是', '是'],
    note: '没有撞的，也没有空的：既单又满，就是双射。每支箭都能原路倒回去，逆映射 $f^{-1}:Y\\to X$ 在整个 Y 上都有定义。',
  },
];

/** The four cases of a mapping. */
const mapm = stepper({
  lab: '情形',
  vals: range(0, 3),
  i0: 3,
  fmt: oneOf('非映射', '映射·非单射', '单射·非满射', '双射'),
  fig: (stop) => {
    const { size, arrows, colour, tag } = MAPPINGS[stop]!;
    const y = (side: 0 | 1, k: number) => 40 + (120 * k) / (size[side] - 1);
    return [
      text(70, 24, '定义域 X', C.slate),
      text(252, 24, '陪域 Y', C.slate),
      range(0, size[0] - 1).map((k) => [
        dot(88, y(0, k), C.blue),
        text(79, y(0, k) + 3, `x${k + 1}`, C.slate, 'end'),
      ]),
      range(0, size[1] - 1).map((k) => [
        dot(250, y(1, k), C.gold),
        text(260, y(1, k) + 3, `y${k + 1}`, C.gold),
      ]),
      arrows.map(([a, b]) => arrow(95, y(0, a), 241, y(1, b), colour, 1.7, [7.5, 0.34])),
      text(70, 184, tag, colour),
    ];
  },
  cells: (stop) => {
    const [mapping, injective, surjective] = MAPPINGS[stop]!.verdict;
    return [
      ['映射？', mapping],
      ['单射？', injective],
      ['满射？', surjective],
    ];
  },
  note: (stop) => MAPPINGS[stop]!.note,
});

/** The positive rationals p/q in their order: diagonal by diagonal, without the repeat 2/2. */
const QUEUE = [[1, 1], [1, 2], [2, 1], [1, 3], [3, 1], [1, 4], [2, 3], [3, 2], [4, 1]] as const; // biome-ignore format: a table

/** Where the cell p/q stands. */
const cellAt = (p: number, q: number): Point => [104 + 40 * (p - 1), 148 - 32 * (q - 1)];

const cant = stepper({
  lab: '扫到第几个',
  vals: range(0, 8),
  i0: 6,
  fmt: (stop) => `第 ${stop + 1} 个`,
  fig: (stop) => [
    text(170, 20, '按 p + q 从小到大，每条斜线从左上往右下取，重复的跳过', C.slate, 'middle'),
    range(2, 4).map((length) => {
      const [p, q] = QUEUE[stop]!;
      return line(...cellAt(1, length), ...cellAt(length, 1), p + q === length + 1 ? C.gold : C.tick, 2);
    }),
    range(1, 4).map((p) =>
      range(1, 4).map((q) => {
        const [x, y] = cellAt(p, q);
        const place = QUEUE.findIndex((cell) => cell[0] === p && cell[1] === q);
        if (place < 0) return dot(x, y, '#F6FAFE', 5, { stroke: '#DCE7F3' });
        const current = place === stop;
        return [
          current ? dot(x, y, C.gold, 10, { stroke: '#A97C00' }) : dot(x, y, C.blueInk, 9),
          text(x, y + 4, place + 1, current ? '#523D00' : '#FFFFFF', 'middle'),
        ];
      }),
    ),
    line(92, 164, 238, 164, '#E4EEF7'),
    text(242, 167, 'p 分子', C.axis),
    text(92, 42, 'q 分母', C.axis, 'end'),
    text(66, 186, '每个格子都领到一个编号：不重不漏', C.blueInk),
  ],
  cells: (stop) => {
    const [p, q] = QUEUE[stop]!;
    return [
      ['当前 p/q', `${p}/${q}`],
      ['值', (p / q).toFixed(3)],
      ['第几个', stop + 1],
    ];
  },
  note:
    '正有理数全摆进了这张 p/q 的方阵。横着数，第一行就数不完，轮不到第二行；<b>沿斜线数，每条斜线只有有限个格子</b>，哪一格都轮得到。' +
    '2/2、4/4 这样的重复格跳过去，所以不重也不漏。可列个可列集的并仍然可列，证明用的也是这条斜线。',
});

interface Boards {
  lower: number;
  upper: number;
}

/** The curve runs from 0.3 to 4.1, exactly. */
const wave: Scale = (x) => 1.9 * Math.sin(1.2 * x) + 2.2;
const holds = ({ lower, upper }: Boards) => upper >= 4.1 - 1e-9 && lower <= 0.3 + 1e-9;

/** Bounded: some pair of boards holds the curve. */
const ubnd = stepper<Boards>({
  lab: '板',
  vals: [
    { lower: 0.05, upper: 5 },
    { lower: 0.05, upper: 4.4 },
    { lower: 0.05, upper: 4.1 },
    { lower: 0.05, upper: 3.6 },
    { lower: 1.2, upper: 3 },
    { lower: 1.9, upper: 2.6 },
  ],
  i0: 1,
  fmt: ({ upper }) => `M=${upper.toFixed(1)}`,
  fig: (boards) => {
    const { lower, upper } = boards;
    const x = boxX(0, 4.2);
    const y = scale(0, 5, 158, 28);
    return [
      rect(50, y(upper), 264, y(lower) - y(upper), '#EAF3FD'),
      line(40, y(upper), 316, y(upper), C.red, 1.6),
      text(316, y(upper) - 4, `上板 M=${upper.toFixed(1)}`, C.red, 'end'),
      line(40, y(lower), 316, y(lower), C.red, 1.2, '6 4'),
      text(66, y(lower) + 13, `下板 m=${lower.toFixed(1)}`, C.red),
      path(curve(wave, 0, 4.2, 48, x, y), holds(boards) ? C.blue : C.red, 2),
      line(56, 158, 56, 24, C.axis),
      text(50, 20, 'y', C.axis, 'end'),
      text(310, 172, 'x', C.axis, 'end'),
      text(96, 18, '曲线值域 0.30 ~ 4.10', C.blueInk),
    ];
  },
  cells: (boards) => [
    ['上界 M', boards.upper.toFixed(1)],
    ['下界 m', boards.lower.toFixed(1)],
    ['有界？', holds(boards) ? '是' : '否'],
  ],
  note: (boards) =>
    holds(boards)
      ? `$0.30\\le f(x)\\le4.10$，整条曲线都夹在 m = ${boards.lower.toFixed(1)} 和 M = ${boards.upper.toFixed(1)} 之间。板松一点不要紧：比 M 大的数，个个也是上界。`
      : '曲线最高到 4.10，最低到 0.30，这一对板夹不住它。换一对松的就夹得住。<b>有界只要求找得到一对夹得住的板</b>，不要求最紧的那对。',
});

const climb: Scale = (x) => 1.2 * x + 1.2 * Math.sin(1.8 * x);
const climbs = (x1: number) => climb(x1 + 0.7) >= climb(x1) - 1e-9;

/** Monotone: every pair passes. */
const mono = stepper({
  lab: '起点 x1',
  vals: [0, 0.5, 1.2, 1.7, 2.2, 2.3],
  fmt: (x1) => x1.toFixed(2),
  fig: (x1) => {
    const x2 = x1 + 0.7;
    const up = climbs(x1);
    const x = boxX(0, 3);
    const y = scale(0, 4, 158, 38);
    const drop = (t: number) => line(x(t), y(climb(t)), x(t), 158, '#B9CBDB', 1, '4 4');
    const valueAt = (t: number, side: Side, colour: string) =>
      beside(x(t), y(climb(t)), climb(t).toFixed(2), side, colour);
    return [
      line(50, 158, 312, 158, C.axis, 1.2),
      line(56, 163, 56, 30, C.axis, 1.2),
      path(curve(climb, 0, 3, 60, x, y), C.axis, 1.4),
      path(curve(climb, x1, x2, 24, x, y), up ? PASS : C.red, 2.6),
      drop(x1),
      drop(x2),
      dot(x(x1), y(climb(x1)), C.blue, 4),
      dot(x(x2), y(climb(x2)), C.gold, 4),
      text(x(x1), 174, 'x1', C.blueInk, 'middle'),
      text(x(x2), 174, 'x2', C.gold, 'middle'),
      valueAt(x1, !x1 ? 'above-left' : up ? 'below-right' : 'above-right', C.blueInk),
      valueAt(x2, up ? 'above-left' : 'below-left', C.gold),
      text(322, 161, 'x', C.axis, 'end'),
      text(42, 34, 'y', C.axis, 'end'),
      up ? text(88, 20, '这一对：右边不比左边低', PASS) : text(96, 20, '这一对：右边反而更低', C.red),
    ];
  },
  cells: (x1) => [
    ['x1 → x2', `${x1.toFixed(2)}→${(x1 + 0.7).toFixed(2)}`, 14],
    ['f(x1) → f(x2)', `${climb(x1).toFixed(2)}→${climb(x1 + 0.7).toFixed(2)}`, 14],
    ['这一段', climbs(x1) ? '升' : '降'],
  ],
  note: (x1) =>
    climbs(x1)
      ? '这一对过关。可是单调要求<b>任意</b>一对 $x_1&lt;x_2$ 都过关，只查一对远远不够。再拖一拖，找找有没有不过关的。'
      : '$f(x_2)&lt;f(x_1)$，这一段往回掉了。别处升得再多也没用：<b>有一对不过关</b>，「任意」就落空，整个函数就不是递增的。',
});

interface Mirror {
  name: string;
  kind: string;
  f: Scale;
  x0: number;
}

const cosine = { name: 'cos x', kind: '（偶）', f: Math.cos };
const sine = { name: 'sin x', kind: '（奇）', f: Math.sin };
const neither = { name: '0.22x²+0.25x-0.5', kind: '（例）', f: (x: number) => 0.22 * x * x + 0.25 * x - 0.5 };

const parityOf = ({ f, x0 }: Mirror): '偶' | '奇' | '都不是' => {
  if (Math.abs(f(x0) - f(-x0)) < 1e-9) return '偶';
  return Math.abs(f(x0) + f(-x0)) < 1e-9 ? '奇' : '都不是';
};

const PARITY_NOTES = {
  偶: '$f(-x_0)=f(x_0)$，$x_0$ 换到哪里都相等：沿 y 轴对折，左右两半重合，这是偶函数。',
  奇: '$f(-x_0)=-f(x_0)$，$x_0$ 换到哪里都相反：绕原点转半圈，图象落回自己身上，这是奇函数。',
  都不是:
    '$f(-x_0)$ 和 $f(x_0)$ 既不相等，也不相反：不是奇函数，也不是偶函数。第一步总是看定义域对不对称；这里是 R，对称，所以毛病出在函数自己身上。',
};

/** Even: a mirror. Odd: a half-turn. */
const parity = stepper<Mirror>({
  lab: '函数·x0',
  vals: [cosine, sine, neither].flatMap((f) => [1.2, 2.4].map((x0) => ({ ...f, x0 }))),
  fmt: ({ name, x0 }) => `${name} x0=${x0.toFixed(1)}`,
  fig: (stop) => {
    const { name, kind, f, x0 } = stop;
    const x = (t: number) => 176 + 48 * t;
    const y = (v: number) => 98 - 30 * v;
    const verdict = parityOf(stop);
    const [px, py] = [x(x0), y(f(x0))];
    const turned = y(-f(x0));
    const mirrored = y(f(-x0));
    const sideOfMirror = verdict === '偶' ? 'above-left' : mirrored > 98 ? 'below-left' : 'above-right';
    return [
      line(34, 98, 316, 98, C.axis, 1.2),
      line(176, 170, 176, 26, C.axis, 1.2),
      text(320, 101, 'x', C.axis),
      text(162, 34, 'y', C.axis, 'end'),
      f(0) < 0 ? text(170, 92, 'O', C.axis, 'end') : text(182, 112, 'O', C.axis),
      path(curve(f, -2.8, 2.8, 56, x, y), C.blue, 1.8),
      verdict !== '奇' && [
        verdict === '偶' ? line(px, py, x(-x0), py, PASS, 1.8, '6 4') : line(px, py, x(-x0), py, '#C9D6E2'),
        dot(x(-x0), mirrored, 'none', 3.4, { stroke: verdict === '偶' ? PASS : C.axis, width: 1.4 }),
        beside(x(-x0), mirrored, "P'", sideOfMirror, verdict === '偶' ? PASS : C.axis),
      ],
      verdict !== '偶' && [
        verdict === '奇'
          ? line(px, py, x(-x0), turned, C.gold, 1.6, '5 4')
          : line(px, py, x(-x0), turned, '#C9D6E2'),
        dot(x(-x0), turned, verdict === '奇' ? C.gold : C.axis, 3.4),
        beside(
          x(-x0),
          turned,
          'Q',
          turned < mirrored ? 'above-left' : 'below-left',
          verdict === '奇' ? C.gold : C.axis,
        ),
      ],
      dot(px, py, C.blue, 4),
      beside(px, py, 'P', f(x0 + 0.1) < f(x0) ? 'above-right' : 'above-left', C.blueInk),
      text(56, 18, name + kind, C.blueInk),
      text(196, 18, `x0 = ${x0.toFixed(1)}`, C.axis),
    ];
  },
  cells: (stop) => [
    ['f(-x0)', stop.f(-stop.x0).toFixed(3), 15],
    ['f(x0)', stop.f(stop.x0).toFixed(3), 15],
    ['定义域 R 上', parityOf(stop), 15],
  ],
  note: (stop) => PARITY_NOTES[parityOf(stop)],
});

const SHIFTS = new Map([
  [2 * Math.PI, '2π'],
  [Math.PI, 'π'],
  [1, '1.00'],
  [1.5 * Math.PI, '1.5π'],
]);
const isPeriod = (shift: number) => shift === 2 * Math.PI;

/** A period: the shifted graph covers itself. */
const perio = stepper({
  lab: 'T',
  vals: [...SHIFTS.keys()],
  fmt: (shift) => SHIFTS.get(shift)!,
  fig: (shift) => {
    const fits = isPeriod(shift);
    const x = scale(0, 7, 46, 314);
    const y = (v: number) => 100 - 34 * v;
    return [
      line(38, 100, 320, 100, C.axis, 1.2),
      line(46, 164, 46, 26, C.axis, 1.2),
      text(324, 103, 'x', C.axis),
      text(32, 34, 'y', C.axis, 'end'),
      ['π', '2π'].map((label, k) => [
        line(x((k + 1) * Math.PI), 97, x((k + 1) * Math.PI), 140, C.grid),
        text(x((k + 1) * Math.PI), 153, label, C.axis, 'middle'),
      ]),
      path(curve(Math.sin, 0, 7, 70, x, y), C.blue, 1.8),
      path(
        curve((t) => Math.sin(t - shift), 0, 7, 70, x, y),
        fits ? PASS : C.gold,
        1.8,
        '7 5',
      ),
      text(96, 18, '蓝实线：f(x)', C.blueInk),
      text(196, 18, `虚线：右移 ${SHIFTS.get(shift)} 后的 f`, fits ? PASS : C.gold),
    ];
  },
  cells: (shift) => [
    ['T', SHIFTS.get(shift)!],
    ['挪完与原来', isPeriod(shift) ? '重合' : '错位', 15],
    ['是周期？', isPeriod(shift) ? '是' : '否'],
  ],
  note: (shift) => {
    if (isPeriod(shift)) {
      return '对每个 x 都有 $\\sin(x+2\\pi)=\\sin x$：虚线整条压在实线上，2π 是周期，而且是最小的正周期。4π、6π 也对得上：周期的正整数倍还是周期。';
    }
    const turned = shift === Math.PI ? '这里 $\\sin(x+\\pi)=-\\sin x$，波正好上下颠倒。' : '';
    return `右移 ${SHIFTS.get(shift)} 以后两条波错开了，所以它不是周期。${turned}<b>看着差不多不算数</b>，要每一个 x 的函数值都相等。`;
  },
});

export const chapter1 = { invmap, mapm, cant, ubnd, mono, parity, perio };
