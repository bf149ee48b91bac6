import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { radians } from '../kit/num';
import { crossAxes, range, title } from '../kit/plot';
import { polar } from '../kit/shapes';
import { square } from '../kit/solids';
import { arc, arrow, beside, dot, line, type Point, poly, text } from '../kit/svg';

/** Straight lines: how steep they are, how they lie to each other, and what they cut off. */

const p5slope = stepper({
  lab: '倾斜角',
  vals: [0, 15, 30, 45, 60, 75],
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const O: Point = [92, 154];
    const t = radians(angle);
    const reach = Math.min(190, 116 / Math.sin(t));
    const [x, y] = polar(...O, reach, t);
    return [
      crossAxes(...O, [40, 312], [20, 170]),
      angle > 0 && [
        line(x, y, x, O[1], C.red, 1.6, '4 3'),
        line(...O, x, O[1], C.gold, 2),
        text(x + 6, (y + O[1]) / 2 + 4, '升高', C.red),
        text((O[0] + x) / 2 + 8, O[1] + 15, '前进', C.gold, 'middle'),
        arc(...O, 40, 0, angle, C.ochre, 1.6),
      ],
      line(...O, x, y, C.blue, 2.2),
      text(312, 22, `α = ${angle}°，k = ${Math.tan(t).toFixed(2)}`, C.blueInk, 'end'),
    ];
  },
  caption: '倾斜角 α 是直线与 x 轴正方向所成的角；斜率 k = tan α，α 超过 90° 时 k 变负',
  cells: (angle) => [
    ['倾斜角 α', `${angle}°`],
    ['斜率 k = tan α', Math.tan(radians(angle)).toFixed(3)],
  ],
  note:
    '斜率就是前进 1 升高多少，所以 $k=\\dfrac{y_2-y_1}{x_2-x_1}$，和量哪一段没有关系。角从 45° 到 75°，k 从 1 涨到 3.732：<b>角加一倍，斜率不是加一倍</b>。' +
    '到了 90°，前进是 0，除不了，斜率不存在，直线写成 $x=x_0$。设 $y=kx+b$ 之前，先单独看这一条。',
});

const LINES = ['平行', '相交', '垂直', '重合'];

const p5lines = stepper({
  lab: '位置',
  vals: range(0, 3),
  i0: 1,
  fmt: oneOf(...LINES),
  fig: (stop) => [
    text(24, 24, ['k₁ = k₂，截距不同', 'k₁ ≠ k₂', 'k₁·k₂ = −1', 'k₁ = k₂，截距也相同'][stop]!, C.blueInk),
    line(58, 131, 300, 95, C.blue, stop === 3 ? 5 : 2.2),
    text(306, 99, 'l₁', C.blue),
    stop === 0 && [line(58, 167, 300, 131, C.red, 2.2), text(306, 135, 'l₂', C.red)],
    stop === 1 && [line(72, 166, 282, 46, C.red, 2.2), text(288, 48, 'l₂', C.red), dot(148.5, 117.5, C.ochre, 4)],
    stop === 2 && [line(170, 46, 188, 167, C.red, 2.2), text(178, 50, 'l₂', C.red), square([179.5, 112.9], [300, 95], [170, 46])],
    stop === 3 && [line(58, 131, 300, 95, C.red, 2, '8 6'), text(306, 114, 'l₂', C.red)],
  ], // biome-ignore format: a list of lines
  caption: '两直线平行 ⇔ 斜率相等；垂直 ⇔ 斜率乘积 = −1（斜率都不存在时另有约定）',
  cells: (stop) => [
    ['关系', LINES[stop]!],
    ['判据', ['k₁ = k₂', 'k₁ ≠ k₂', 'k₁k₂ = −1', 'k₁ = k₂ 且 b 同'][stop]!, 15],
  ],
  note: (stop) =>
    [
      '一样陡，又不是同一条，就永远碰不到。求过 (1, 2) 且平行于 $2x-y+3=0$ 的线：x、y 前的数照抄，写 $2x-y+c=0$，代点得 c = 0。',
      '两条线的陡度不同，早晚会碰上，交点就是联立两个方程的解。图上没画到交点也算相交，<b>看斜率，不看画面</b>。',
      '一条向右 1 升 k，另一条转了 90°，就成了向左 k 升 1，斜率是 $-\\frac1k$。<b>一条竖、一条横也垂直</b>，可竖的没有斜率，这个式子用不上；改看 $A_1A_2+B_1B_2=0$，哪种都管。',
      '$y=2x+1$ 和 $4x-2y+2=0$ 样子不同，化简后是同一条。斜率相等时<b>要再比截距</b>，才分得出平行和重合。',
    ][stop]!,
});

const POINTS: readonly Point[] = [[90, 52], [120, 70], [75, 80], [140, 44], [100, 96]]; // biome-ignore format: a list

const p5dist = stepper({
  lab: '点位置',
  vals: range(1, 5),
  i0: 2,
  fmt: (n) => `P${n}`,
  fig: (n) => {
    const [A, B]: readonly Point[] = [[70, 150], [280, 118]]; // biome-ignore format: two points
    const P = POINTS[n - 1]!;
    const [dx, dy] = [B![0] - A![0], B![1] - A![1]];
    const t = ((P[0] - A![0]) * dx + (P[1] - A![1]) * dy) / (dx * dx + dy * dy);
    const H: Point = [A![0] + t * dx, A![1] + t * dy];
    return [
      line(...A!, ...B!, C.blue, 2.2),
      line(...P, ...H, C.red, 2, '4 3'),
      square(H, P, B!),
      dot(...P, C.red),
      dot(...H, C.ochre, 3),
      beside(...P, 'P', 'above-right', C.red),
      text(H[0], H[1] + 16, 'H', C.ochre, 'middle'),
      text((P[0] + H[0]) / 2 + 8, (P[1] + H[1]) / 2, 'd', C.red),
      text(290, 148, 'Ax + By + C = 0', C.blue, 'end'),
    ];
  },
  caption: '点到直线的距离 = 垂线段 PH 的长；垂足 H 由投影算出，不是「目测」',
  cells: () => [
    ['距离公式', '|Ax₀+By₀+C| / √(A²+B²)', 12],
    ['垂足 H', '由投影算出', 13],
  ],
  note:
    '量的是垂直过去的那一段，不是竖直往下的那一段，垂线段最短。(1, 2) 到 $3x+4y-1=0$：$\\dfrac{|3+8-1|}{\\sqrt{9+16}}=2$。' +
    '<b>先把所有项移到一边</b>：直线写成 $y=2x+1$ 时，要变成 $2x-y+1=0$ 才能代。方程两边乘 10，分子分母都变 10 倍，距离不变。',
});

const p5region = stepper({
  lab: '半平面',
  vals: [0, 1],
  fmt: oneOf('上方', '下方'),
  fig: (below) => {
    const [A, B]: readonly [Point, Point] = [[46, 126], [296, 74]]; // biome-ignore format: two points
    const edge = below ? 170 : 34;
    const [x, y] = below ? [110, 146] : [120, 70];
    return [
      text(24, 22, below ? 'Ax+By+C < 0' : 'Ax+By+C > 0', C.blueInk),
      poly([A, B, [B[0], edge], [A[0], edge]], C.blue, { opacity: 0.16 }),
      line(...A, ...B, C.blue, 2.2),
      dot(x, y, C.red),
      text(x + 8, y + 4, below ? '代入 < 0' : '代入 > 0', C.red),
      dot(231, 87.5, C.slate),
      text(231, 105, '线上 = 0', C.slate, 'middle'),
    ];
  },
  caption: '一条直线把平面切成两半：代入同一个点的坐标，符号决定它在哪一半（线上算 0）',
  cells: (below) => [
    ['不等式', below ? 'Ax+By+C &lt; 0' : 'Ax+By+C > 0', 13],
    ['边界', '直线本身（不含等号时画虚线）', 12],
  ],
  note: (below) =>
    below
      ? '线的另一边，符号全反过来。一边里试一个点就够：从一点走到另一点，不穿过直线，值就不会经过 0，符号也就不变。几个不等式一起时，各涂各的，取都涂到的那块。'
      : '图上这条线，上方代进去是正的。<b>大于号不等于上方</b>：$x-y+1>0$ 代原点得 1，是正的，涂的却是下方。不用背，挑一个不在线上的点代一代，常用原点。',
});

const p5seg = stepper({
  lab: 'λ',
  vals: [1, 2, 3, 4],
  i0: 1,
  fig: (ratio) => {
    const [A, B]: readonly [Point, Point] = [[60, 146], [280, 72]]; // biome-ignore format: two points
    const at = (t: number): Point => [A[0] + t * (B[0] - A[0]), A[1] + t * (B[1] - A[1])];
    const P = at(ratio / (1 + ratio));
    return [
      title(`AP : PB = ${ratio} : 1`),
      line(...A, ...P, C.blue, 2.6),
      line(...P, ...B, C.ochre, 2.6),
      range(1, ratio).map((k) => k < ratio && dot(...at(k / (1 + ratio)), C.blue, 2.6)),
      dot(...A, C.slate),
      dot(...B, C.slate),
      dot(...P, C.red, 4),
      text(A[0], A[1] + 18, 'A', C.slate, 'middle'),
      text(B[0], B[1] + 18, 'B', C.slate, 'middle'),
      text(P[0] - 8, P[1] - 8, `P（λ=${ratio}）`, C.red, 'end'),
    ];
  },
  caption: '定比分点：λ = AP/PB；λ = 1 就是中点，λ → 0 时 P 逼近 A',
  cells: (ratio) => [
    ['分比 λ = AP/PB', ratio],
    ['P 的位置', ratio === 1 ? '中点' : '靠近 B', 15],
  ],
  note: (ratio) =>
    `AB 分成 ${ratio + 1} 等份，AP 占 ${ratio} 份。坐标是 $x=\\dfrac{x_1+\\lambda x_2}{1+\\lambda}$，y 也一样。` +
    (ratio === 1
      ? 'λ = 1 时就是两个数的平均。反过来也常用：知道中点 M 和 A，B 就是 2M − A，不用解方程。'
      : `A 在 0、B 在 ${10 * (ratio + 1)} 时，P 在 ${10 * ratio}。<b>λ 跟着 B 走</b>：P 离 B 近，B 的分量就大，别乘到 A 上去。`),
});

/** The angle that turns l₁ (at 20°) into l₂, and the one that two lines make. */
const x8ang = stepper({
  lab: 'θ₂',
  vals: [50, 70, 160, 190],
  fmt: (angle) => `θ₂ = ${angle}°`,
  fig: (angle) => {
    const O: Point = [170, 100];
    const through = (degrees: number, reach: number) => [
      ...polar(...O, reach, radians(degrees)),
      ...polar(...O, -reach, radians(degrees)),
    ] as const; // biome-ignore format: two points
    const reach = Math.min(118, 60 / Math.abs(Math.sin(radians(angle))));
    const end = polar(...O, angle > 180 ? -reach : reach, radians(angle));
    return [
      line(...through(20, 118), C.blue, 2),
      line(...through(angle, reach), C.red, 2),
      arc(...O, 38, 20, angle, C.ochre, 2),
      arrow(...polar(...O, 38, radians(angle - 8)), ...polar(...O, 38, radians(angle)), C.ochre, 0.5),
      dot(...O, C.grey, 3),
      text(290, 62, 'l₁', C.blue),
      text(end[0] + (end[0] < O[0] ? -18 : 7), end[1] + 6, 'l₂', C.red),
      text(24, 22, `到角 ${angle - 20}°`, C.ochre),
      text(24, 176, `夹角 ${Math.min(angle - 20, 200 - angle)}°（只取不大于 90° 的那个）`, C.blue),
    ];
  },
  caption: '同两条直线：到角是“从 l₁ 转到 l₂ 转了多少”，夹角只留不超过 90° 的余量',
  cells: (angle) => [
    ['到角 l₁→l₂', `${angle - 20}°`],
    ['夹角', `${Math.min(angle - 20, 200 - angle)}°`],
  ],
  note: (angle) =>
    angle < 110
      ? '从 l₁ 逆时针转到 l₂，第一次重合时转了多少，就是到角；这时它没超过 90°，夹角和它相等。反过来，l₂ 到 l₁ 的角是它的补角：<b>到角讲先后，夹角不讲</b>。'
      : '转过了 90°，夹角就换成 180° 减它。公式 $\\tan\\theta=\\left|\\dfrac{k_2-k_1}{1+k_1k_2}\\right|$ 套着绝对值，算出来的正是夹角；去掉绝对值，才是到角。<b>分母是 0 时两线垂直</b>，不用再算。',
});

export const lines = { p5slope, p5lines, p5dist, p5region, p5seg, x8ang };
