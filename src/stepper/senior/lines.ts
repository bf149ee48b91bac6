import { stepper } from '../kit/model';
import { equals, radians } from '../kit/num';
import { paper, sketch, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** Straight lines: how steep they are, how they lie to each other, and what they cut off. */

const p5slope = stepper('倾斜角', [0, 15, 30, 45, 60, 75], {
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const k = Math.tan(radians(angle));
    const title = `α = ${angle}°，k ${equals(k, 2)}`;
    const g = paper([-0.5, 1.9], [-0.1, 1.05], { equal: true, title });
    if (angle) {
      const x = Math.min(1.5, 1 / k);
      g.line([0, 0], [x, 0], 'gold', { name: '前进', toward: -90 });
      g.line([x, 0], [x, k * x], 'red', { width: 1.6, dash: true, name: '升高', toward: 0 });
      g.angle([0, 0], [1, 0], unitPoint(angle), 30, 'ochre');
    }
    g.straight(k, 0);
  },
  caption: '倾斜角 α 是直线与 x 轴正方向所成的角；斜率 k = tan α，α 超过 90° 时 k 变负',
  cells: (angle) => [
    ['倾斜角 α', `${angle}°`],
    ['斜率 k = tan α', Math.tan(radians(angle)).toFixed(3)],
  ],
  note:
    '斜率就是前进 1 升高多少，所以 $k=\\dfrac{y_2-y_1}{x_2-x_1}$，和量哪一段没有关系。角从 0° 到 90°，k 从 0 涨到 $+\\infty$，<b>涨得比角快</b>；刚过 90°，k 从 $-\\infty$ 回来。' +
    '正好 90° 时，前进是 0，除不了，斜率不存在，直线写成 $x=x_0$。设 $y=kx+b$ 之前，先单独看这一条。',
});

const LINES = ['平行', '相交', '垂直', '重合'];

const p5lines = stepper('位置', LINES, {
  i0: 1,
  fig: (stop) => {
    const title = [LINES[stop]!, stop === 2 ? 'k₁·k₂ = −1' : `k₁ 与 k₂ 的关系：${stop === 1 ? '不相等' : '相等'}`];
    const g = paper([-3, 3], [-1.3, 1.3], { equal: true, axes: '', title });
    const [k, b] = [[0.15, -0.8], [0.6, 0], [-1 / 0.15, 0], [0.15, 0]][stop] as [number, number];
    g.straight(0.15, 0, 'blue', { width: stop === 3 ? 5 : 2.2, name: 'l₁', toward: 90 });
    g.straight(k, b, 'red', { width: 2.2, dash: stop === 3, name: 'l₂', toward: stop === 1 ? 180 : -90 });
    if (stop === 1) g.dot([0, 0], 'ochre', { r: 4 });
    if (stop === 2) g.square([0, 0], [1, 0.15], [-0.15, 1]);
  }, // biome-ignore format: a table of lines
  caption: [
    '斜率相等，又不是同一条线，就平行',
    '都有斜率，可是不相等，就相交',
    '都有斜率，乘积是 −1，就垂直；一条竖直、一条水平，也垂直',
    '斜率相等，截距也相等，就是同一条线',
  ],
  cells: (stop) => [
    ['关系', LINES[stop]!],
    ['判据', ['k₁ = k₂', 'k₁ ≠ k₂', 'k₁k₂ = −1', 'k₁ = k₂ 且 b 同'][stop]!, 15],
  ],
  note: [
    '斜率相等，又不是同一条，就永远碰不到。求过 (1, 2) 且平行于 $2x-y+3=0$ 的线：x、y 前的数照抄，写 $2x-y+c=0$，代点得 c = 0。',
    '斜率不相等，早晚会碰上，交点就是联立两个方程的解。图上没画到交点也算相交，<b>看斜率，不看画面</b>。',
    '一条向右 1 升 k，另一条转了 90°，就成了向左 k 升 1，斜率是 $-\\frac1k$。<b>一条竖、一条横也垂直</b>，可竖的没有斜率，这个式子用不上；改看 $A_1A_2+B_1B_2=0$，哪种都管。求高线、求对称点，都从垂直开始。',
    '$y=2x+1$ 和 $4x-2y+2=0$ 样子不同，化简后是同一条。斜率相等时<b>要再比截距</b>，才分得出平行和重合。',
  ],
});

const POINTS: readonly Point[] = [[2, 9.8], [5, 8], [0.5, 7], [7, 10.6], [3, 5.4]]; // biome-ignore format: a list

const p5dist = stepper('点位置', range(1, 5), {
  i0: 2,
  fmt: (n) => `P${n}`,
  fig: (n) => {
    const g = sketch([0, 22], [-0.5, 10.5]);
    const P = POINTS[n - 1]!;
    /** The foot: as far along the line (21, 3.2) as P reaches. */
    const share = (21 * P[0] + 3.2 * P[1]) / (21 ** 2 + 3.2 ** 2);
    const H: Point = [21 * share, 3.2 * share];
    g.line([0, 0], [21, 3.2], 'blue', { width: 2.2 });
    g.center([[14.5, 0.5]], 'Ax + By + C = 0', 'blue');
    g.line(P, H, 'red', { dash: true, name: 'd', toward: 0 });
    g.square(H, P, [21, 3.2]);
    g.dot(P, 'red', { name: 'P' });
    g.dot(H, 'ochre', { r: 3, name: 'H', toward: -90 });
  },
  caption: '点到直线的距离 = 垂线段 PH 的长；垂足 H 由投影算出，不是「目测」',
  cells: () => [
    ['距离公式', '|Ax₀+By₀+C|/√(A²+B²)', 12],
    ['垂足 H', '由投影算出', 13],
  ],
  note:
    '从 P 向直线作垂线，落在 H，这叫投影。量的是这一段，不是竖直往下的那一段。(1, 2) 到 $3x+4y-1=0$：$\\dfrac{|3+8-1|}{\\sqrt{9+16}}=2$。' +
    '<b>先把所有项移到一边</b>：直线写成 $y=2x+1$ 时，要变成 $2x-y+1=0$ 才能代。方程两边乘 10，分子分母都变 10 倍，距离不变。',
});

const p5region = stepper('半平面', ['上方', '下方'], {
  fig: (below) => {
    const sign = below ? '<' : '>';
    const g = paper([-3, 3], [-1.4, 1.4], { equal: true, axes: '', title: `Ax+By+C ${sign} 0` });
    const edge = (x: number) => 0.2 * x;
    g.under(edge, [-3, 3], 'blue', () => (below ? -1.4 : 1.4), 0.16);
    g.curve(edge, 'blue', { width: 2.2, dash: true });
    g.dot([-1, below ? -0.8 : 0.6], 'red', { name: `代入 ${sign} 0`, toward: 0 });
    g.dot([1.5, 0.3], 'ink', { name: '线上 = 0', toward: -90 });
  },
  caption: '一条直线把平面切成两半：代入同一个点的坐标，符号决定它在哪一半（线上算 0）',
  cells: (below) => [
    ['不等式', below ? 'Ax+By+C &lt; 0' : 'Ax+By+C > 0', 13],
    ['边界', '直线本身（不含等号时画虚线）', 12],
  ],
  note: (below) =>
    below
      ? '线的另一边，符号全反过来：从一点走到另一点，不穿过直线，值就不会经过 0，符号也就不变。<b>大于号不等于上方</b>：$x-y+1>0$ 代原点得 1，是正的，涂的却是下方。几个不等式一起时，各涂各的，取都涂到的那块。'
      : '图上这个方程，上方代进去是正的。换一个方程，哪边是正，不用背：挑一个不在线上的点代一代，常用原点；线过原点，就换一个。不等号带等号，边界画实线；不带，画虚线。',
});

const p5seg = stepper('λ', [1, 2, 3, 4], {
  i0: 1,
  fig: (ratio) => {
    const g = sketch([0, 22], [0, 7.4], { title: `AP : PB = ${ratio} : 1` });
    const at = (part: number): Point => [(22 * part) / (1 + ratio), (7.4 * part) / (1 + ratio)];
    const [A, P, B] = [at(0), at(ratio), at(ratio + 1)];
    g.line(A, P, 'blue', { width: 2.6 });
    g.line(P, B, 'ochre', { width: 2.6 });
    g.dots(range(1, ratio - 1).map(at), 'blue', { r: 2.6 });
    g.dot(A, 'ink', { name: 'A', toward: -90 });
    g.dot(B, 'ink', { name: 'B', toward: -90 });
    g.dot(P, 'red', { r: 4, name: `P（λ=${ratio}）`, toward: 135 });
  },
  caption: '定比分点：λ = AP/PB；λ = 1 就是中点，λ → 0 时 P 逼近 A',
  cells: (ratio) => [
    ['分比 λ = AP/PB', ratio],
    ['P 的位置', ratio === 1 ? '中点' : '靠近 B', 15],
  ],
  note: (ratio) =>
    `AB 分成 ${ratio + 1} 等份，AP 占 ${ratio} 份。A、B 的横坐标是 $x_1$、$x_2$，P 的就是 $\\dfrac{x_1+\\lambda x_2}{1+\\lambda}$，纵坐标也这样算。` +
    (ratio === 1
      ? 'λ = 1 时就是两个数的平均。反过来也常用：知道中点 M 和 A，B 就是 2M − A，不用解方程。'
      : `A 在 0、B 在 ${10 * (ratio + 1)} 时，P 在 ${10 * ratio}。<b>λ 跟着 B 走</b>：P 离 B 近，B 的分量就大，别乘到 A 上去；λ 在 0 和 1 之间，P 就离 A 近。A、B 各占的份额加起来总是 1，点就在直线 AB 上。`),
});

/** The angle that turns l₁ (at 20°) into l₂, and the one that two lines make. */
const x8ang = stepper('θ₂', [50, 70, 160, 190], {
  fmt: (angle) => `θ₂ = ${angle}°`,
  fig: (angle) => {
    const title = [`到角 ${angle - 20}°（带方向）`, 'ochre'] as const;
    const foot = `夹角 ${Math.min(angle - 20, 200 - angle)}°（只取不大于 90° 的那个）`;
    const g = paper([-2.6, 2.6], [-1.1, 1.1], { equal: true, axes: '', title, foot });
    g.path([unitPoint(20, -3), unitPoint(20, 3)], 'blue', { name: 'l₁', toward: 90 });
    g.path([unitPoint(angle, -3), unitPoint(angle, 3)], 'red', { name: 'l₂', toward: 0 });
    g.trace((turn) => unitPoint(turn, 0.7), [20, angle - 6], 'ochre');
    g.arrow(unitPoint(angle - 12, 0.7), unitPoint(angle, 0.7), 'ochre');
    g.dot([0, 0], 'grey', { r: 3 });
  },
  caption: '同两条直线：到角是“从 l₁ 转到 l₂ 转了多少”，夹角只留不超过 90° 的余量',
  cells: (angle) => [
    ['到角 l₁→l₂', `${angle - 20}°`],
    ['夹角', `${Math.min(angle - 20, 200 - angle)}°`],
  ],
  note: (angle) =>
    angle < 110
      ? '从 l₁ 逆时针转到 l₂，第一次重合时转了多少，就是到角；这时它没超过 90°，夹角和它相等。反过来，l₂ 到 l₁ 的角是它的补角：<b>到角讲先后，夹角不讲</b>。'
      : '转过了 90°，夹角就换成 180° 减它；题目问两条直线所成的角，要的是夹角。公式 $\\tan\\theta=\\left|\\dfrac{k_2-k_1}{1+k_1k_2}\\right|$ 套着绝对值，算出来的正是夹角；去掉绝对值，才是到角。<b>分母是 0 时两线垂直</b>，不用再算。',
});

export const lines = { p5slope, p5lines, p5dist, p5region, p5seg, x8ang };
