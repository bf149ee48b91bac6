import { board } from '../kit/board';
import { namesOf, stepper } from '../kit/model';
import { degrees, radians } from '../kit/num';
import { paper, unitCircle, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** Angles, the curves of sine and tangent, and equations on the unit circle. */

const O: Point = [0, 0];
const RIGHT: Point = [1, 0];

/** An angle is how far one has turned; its radians are the arc over the radius. */
const a6ang = stepper('角度', [30, 90, 180, 270], {
  i0: 1,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const [t, end] = [radians(angle), unitPoint(angle)];
    const g = unitCircle({ axes: '', title: `${angle}° ≈ ${t.toFixed(3)} 弧度，弧长 ≈ ${t.toFixed(2)} r` });
    g.line(O, RIGHT, 'guide');
    g.along(O, RIGHT, 'r', -90, 'guide');
    g.trace(unitPoint, [0, angle], 'ochre', { width: 3.2 });
    g.line(O, end, 'blue');
    g.angle(O, RIGHT, end, 18, 'guide');
    g.name(unitPoint(angle / 2), `${angle}°`, angle / 2, 'ochre');
  },
  size: [340, 184],
  caption: (angle) => `角是“转了多少”：弧长与半径的比就是弧度${angle > 90 ? '，一圈 2π ≈ 6.28' : ''}`,
  cells: (angle) => [
    ['弧度', radians(angle).toFixed(3)],
    ['弧长', `${radians(angle).toFixed(2)} r`],
  ],
  note: [
    '用弧度，小角的正弦差不多就是角本身：sin 0.524 ≈ 0.5，角再小就更接近。<b>换成度就不灵了</b>：sin 30° 也是 0.5，和 30 差得远。',
    '弧长正好等于半径时，转过的角叫 1 弧度。$\\theta=\\dfrac lr$：半径放大，弧也跟着放大，比不变。',
    '半圈的弧长是 πr，所以<b>半圈是 π 弧度</b>，π 约是 3.142。',
    '弧长只看转了多少，不看停在哪里：停在同一个地方，弧可以不一样长。',
  ],
});

interface Wave {
  title: string;
  speed: number;
  phase: number;
  height: number;
  change: string;
  formula: string;
}
const plain = { speed: 1, phase: 0, height: 1 };
const WAVES: readonly Wave[] = [
  { ...plain, title: 'y = sin x', change: '无', formula: 'sin x' },
  { ...plain, speed: 2, title: 'y = sin 2x（周期缩短一半）', change: '周期减半', formula: 'sin 2x' },
  { ...plain, title: 'y = sin x 的振幅', change: '振幅不变', formula: 'sin x' },
  { ...plain, height: 0.5, title: 'y = 0.5 sin x', change: '振幅减半', formula: '0.5 sin x' },
  { ...plain, phase: 1.1, title: 'y = sin(x+1.1)（整体左移）', change: '整体左移', formula: 'sin(x+1.1)' },
  { ...plain, title: 'y = sin x', change: '无', formula: 'sin x' },
];

/** Height, period and shift of a sine curve, against the plain one. */
const a6wave = stepper('波形', range(0, 5), {
  fmt: (stop) => String(stop + 1),
  fig: (stop) => {
    const { title, speed, phase, height } = WAVES[stop]!;
    const g = paper([0, 7.8], [-1.15, 1.15], {
      title,
      ticksX: [[Math.PI, 'π'], [2 * Math.PI, '2π']],
      foot: `振幅 ${height}，周期 ${speed === 2 ? 'π' : '2π'}`,
    }); // biome-ignore format: a table
    for (const y of [height, -height]) g.level(y, 'ochre');
    g.curve(Math.sin, 'hidden', { width: 1.4, dash: true });
    g.curve((x) => height * Math.sin(speed * x + phase));
  },
  size: [340, 184],
  caption: '正弦曲线只有三个旋钮：拉高（振幅）、压扁（周期 2π/ω）、左右挪（初相 φ）',
  cells: (stop) => [
    ['改动', WAVES[stop]!.change, 14],
    ['表达式', WAVES[stop]!.formula, 14],
  ],
  note: [
    '曲线的高度，就是单位圆上一个点的高度；横轴上是它转过的角。',
    'x 走到 π，2x 就走完 2π，波重复一次，所以周期是 $\\frac{2\\pi}2=\\pi$。',
    '从中线量到最高处，是振幅。上下两条金线夹住整条波。',
    '每个点的高度都减半，穿过横轴的地方没有动。',
    '<b>加 1.1 是往左挪</b>：x 还没到 0，x + 1.1 就已经是 0 了。从 $\\sin\\omega x$ 挪过来，挪的是 $\\frac\\varphi\\omega$。',
    '三样都还原，又和虚线重合。画 $A\\sin(\\omega x+\\varphi)$，先画上下两条金线，再按周期分段，最后挪。',
  ],
});

const PERIODS: Record<number, string> = { 1: 'π', 2: 'π/2', 0.5: '2π' };
/** The poles on either side of 0. */
const POLES: Record<number, string> = { 1: 'π/2', 2: 'π/4', 0.5: 'π' };

/** The tangent is cut off wherever the cosine is 0. */
const a6tan = stepper('压缩', [1, 2, 0.5], {
  fmt: (speed) => `ω=${speed}`,
  fig: (speed) => {
    const period = PERIODS[speed];
    const first = Math.PI / 2 / speed;
    const g = paper([-3.6, 3.6], [-2.1, 2.1], {
      ticksX: [[-first, `−${POLES[speed]}`], [first, POLES[speed]!]], // biome-ignore format: two ticks
      title: `y = tan ${speed === 1 ? '' : speed}x，周期 ${period}${speed === 1 ? '' : ` ≈ ${(Math.PI / speed).toFixed(2)}`}`,
    });
    for (const k of [-3, -1, 1, 3]) if (Math.abs(k * first) < 3.6) g.upright(k * first, 'ochre');
    g.curve((x) => Math.tan(speed * x));
  },
  caption: [
    '正切曲线被无数条竖直渐近线切断，周期只有 π',
    '正切曲线被无数条竖直渐近线切断：每一段都是单调递增的，周期是 π/ω',
    '正切曲线被无数条竖直渐近线切断：每一段都是单调递增的，周期是 π/ω',
  ],
  cells: (speed) => [
    ['周期', speed === 1 ? 'π' : (Math.PI / speed).toFixed(2)],
    ['定义域', speed === 1 ? 'x ≠ π/2 + kπ' : `${speed}x ≠ π/2 + kπ`, 13],
  ],
  note: [
    '正切是正弦除以余弦，余弦为 0 的地方没有值，曲线在那里断开。画图先画这些竖线，再在每两条之间填一段曲线。',
    'x 走 $\\frac\\pi2$，2x 就走完 π，曲线重复一次。',
    '<b>每一段都在升，不能说整条在升</b>：x = 0 时值是 0，x = 3.5 时约 −5.52，落在图的下面。x 变大，值反而小了，因为中间隔着竖线 x = π。',
  ],
});

const TURNS = [
  { name: '−α', turn: (a: number) => -a, rule: 'sin(−α)=−sinα：奇', sin: '−sinα', cos: 'cosα' },
  { name: 'π−α', turn: (a: number) => Math.PI - a, rule: 'sin 不变、cos 取反：补角', sin: 'sinα', cos: '−cosα' },
  { name: 'π+α', turn: (a: number) => Math.PI + a, rule: '两个都取反：加 π', sin: '−sinα', cos: '−cosα' },
  { name: '2π−α', turn: (a: number) => 2 * Math.PI - a, rule: 'sin 取反、cos 不变：周角', sin: '−sinα', cos: 'cosα' },
] as const; // biome-ignore format: a table

/** An angle's mirror images on the unit circle. */
const a6unit = stepper('对称', namesOf(TURNS), {
  fig: (stop) => {
    const { name, turn, rule } = TURNS[stop]!;
    const [from, to] = [unitPoint(52), unitPoint(degrees(turn(radians(52))))];
    const g = unitCircle({ title: `${name} 与 α 的三角函数关系`, foot: rule });
    g.line(from, to, 'ochre', { width: 1.2, dash: true });
    g.line(O, from, 'guide', { width: 1.6 });
    g.line(O, to, 'blue');
    g.dot(from, 'guide', { name: 'α' });
    g.dot(to, 'red', { name, toward: to[0] < 0 ? (to[1] > 0 ? 135 : -135) : -45 });
  },
  size: [340, 198],
  caption:
    '诱导公式全是单位圆上的对称：关于 x 轴、y 轴、原点翻一下，只改符号；关于直线 y=x 翻一下，sin、cos 对调',
  cells: (stop) => [
    ['sin', TURNS[stop]!.sin],
    ['cos', TURNS[stop]!.cos],
  ],
  note: [
    '正弦读高度，余弦读左右。看图就写得出符号，不用背表。',
    '互补的两个角一样高：sin 150° = sin 30° = 0.5。',
    '210° = 180° + 30°，穿过原点，所以 sin 210° = −sin 30° = −0.5。',
    '300° = 360° − 60°，左右没有变，所以 cos 300° = cos 60° = 0.5。',
  ],
});

/** The hexagon in which opposite corners are reciprocal and every corner is its neighbours' product. */
const HEXAGON = [
  ['sin', [1, 0]], ['cos', [2, 1]], ['cot', [2, 3]], ['csc', [1, 4]], ['sec', [0, 3]], ['tan', [0, 1]],
] as const; // biome-ignore format: a table

/** How the six trigonometric functions hang together. */
const a6rel = stepper('关系', ['平方和', '倒数与商'], {
  fig: (stop) => {
    const g = board(3, 5);
    for (const [name, p] of HEXAGON) g.disc(p, name, 'blue', 15);
    for (const [k, [, p]] of HEXAGON.entries()) {
      const squares = k === 0 && stop === 0;
      g.link(p, HEXAGON[(k + 1) % 6]![1], squares ? 'red' : 'ochre', {
        plain: true,
        width: squares ? 2.6 : 1.2,
      });
    }
    const inside = ['sin²+cos²=1', 'tan=sin/cos\ncot=cos/sin\nsec=1/cos\ncsc=1/sin'][stop]!;
    g.tile([1, 2], inside, 'ochre', { h: 3, bare: true });
  },
  caption: (stop) =>
    `六个三角函数不是六条独立的曲线：${stop ? '相对的两个互为倒数，' : ''}每一个都是左右两邻的积`,
  cells: (stop) => [
    ['核心', 'sin²+cos²=1', 14],
    ['派生', ['平方关系', 'tan、sec 的关系'][stop]!, 14],
  ],
  note: (stop) =>
    stop
      ? '知道正弦和余弦，另外四个都算得出来：相除得 tan 和 cot，取倒数得 sec 和 csc。'
      : '只给一个值，先用平方和求另一个：sinα = 0.6，cosα 是 0.8 <b>或 −0.8</b>，要看 α 在第几象限。',
});

/** Where sin x = c in one turn. */
const solutions = (c: number): [number, number] => {
  const t = Math.asin(c);
  return c < 0 ? [Math.PI - t, 2 * Math.PI + t] : [t, Math.PI - t];
};

/** A level line cuts the solutions out of the unit circle. */
const a6solve = stepper('右边值', [0.5, 0, -0.75, 0.9], {
  fmt: (c) => `sin x = ${c}`,
  fig: (c) => {
    const [first, second] = solutions(c);
    const g = unitCircle({
      title: `sin x = ${c}：水平线一截，切出 2 个点`,
      foot: `解 x ≈ ${first.toFixed(2)} + 2kπ 或 ${second.toFixed(2)} + 2kπ`,
    });
    g.level(c, 'ochre', { width: 2, dash: false, name: `y = ${c}`, toward: 0 });
    for (const t of [first, second]) {
      const end = unitPoint(degrees(t));
      g.line(O, end, 'blue', { width: 1.2, dash: true });
      g.dot(end, 'red');
    }
    if (c) g.angle(O, RIGHT, unitPoint(degrees(first)), 20, 'blue');
  },
  size: [340, 198],
  caption: 'sin x = c 的解 = 水平线与单位圆的交点：先找 [0,2π) 内的解，再补 2kπ 或 kπ',
  cells: (c) => [
    ['sin x', c],
    ['解的个数（[0,2π)）', c === 0 ? '2（0 与 π）' : '2'],
  ],
  note: [
    '正弦是高度，所以 sin x = c 就是找圆上高度为 c 的点。两个点左右对称，一个角是 t，另一个就是 π − t，<b>别漏掉左边那个</b>。转整圈回到原处，所以再加 2kπ。',
    '线就是 x 轴，两个点正好隔半圈，所以两串解能合写成 kπ。',
    '高度是负数，线在 x 轴下面，两个点还是左右对称。',
    '1.12 和 2.02 加起来约是 π。−0.75 那一站，3.99 和 5.44 加起来约是 3π：5.44 比 π − 3.99 多转了一圈。',
  ],
});

export const trigGraphs = { a6ang, a6wave, a6tan, a6unit, a6rel, a6solve };
