import { board } from '../kit/board';
import { stepper } from '../kit/model';
import { equals, printed } from '../kit/num';
import { paper, sketch } from '../kit/paper';
import type { Point } from '../kit/svg';

/** Circle, ellipse, hyperbola and parabola by the numbers in their equations. */

const p5circle = stepper('半径 r', [2, 3.2, 4, 4.6], {
  i0: 2,
  fmt: (r) => r.toFixed(1),
  fig: (r) => {
    const g = paper([-1, 14], [-0.8, 8.8], {
      equal: true,
      ticksX: [[5, 'a']],
      ticksY: [[4, 'b']],
      title: '(x−a)²+(y−b)²=r²',
    });
    g.drop([5, 4]);
    g.circle([5, 4], r);
    g.line([5, 4], [5 + r, 4], 'ochre');
    g.name([5 + r, 4], `r = ${r.toFixed(1)}`, 0, 'ochre');
    g.dot([5, 4], 'red', { name: 'C', toward: 135 });
  },
  caption: '圆的标准方程只包含三件事：圆心坐标 (a,b) 与半径 r',
  cells: (r) => [
    ['标准方程', `(x−a)²+(y−b)²=${printed(r * r)}`, 12],
    ['半径', r.toFixed(1)],
  ],
  note: (r) =>
    '圆上每一点到 C 都是 r，用距离公式写出来，两边平方，就是这个方程。' +
    (r === 4 ? '右边是 r²：<b>等于 16 时半径是 4</b>。' : '') +
    '$(x+1)^2$ 说明圆心横坐标是 −1。' +
    '$x^2+y^2-2x+4y-4=0$ 要先配方：$(x-1)^2+(y+2)^2=9$，圆心 (1, −2)，半径 3。配完右边是负数，就一个点也没有。',
});

const p5ellipse = stepper('b/a', [0.4, 0.6, 0.8, 0.95], {
  i0: 2,
  fmt: (b) => b.toFixed(2),
  fig: (b) => {
    const e = Math.sqrt(1 - b * b);
    const title = `b/a = ${b.toFixed(2)}　e = c/a ${equals(e, 3)}`;
    const g = paper([-1.6, 1.6], [-1, 1], { equal: true, title });
    g.ellipse([0, 0], 1, b);
    g.dot([-e, 0], 'red', { name: 'F₁', toward: 90 });
    g.dot([e, 0], 'red', { name: 'F₂', toward: 90 });
  },
  caption: (b) =>
    `焦点在长轴上：c² = a² − b²；${b > 0.9 ? 'b/a 越接近 1 越像圆，越接近 0 越扁' : '看两个红点怎么挪'}`,
  cells: (b) => [
    ['b/a', b.toFixed(2)],
    ['e = c/a', Math.sqrt(1 - b * b).toFixed(3)],
    ['焦点间距/2', `${Math.sqrt(1 - b * b).toFixed(3)}a`],
  ],
  note: (b) =>
    '曲线上任一点到 F₁、F₂ 的距离加起来都是 2a。' +
    (b > 0.9
      ? '焦点越靠越近，椭圆越来越圆：地球轨道的 e 只有 0.017，画出来就看不出扁。e 接近 1，就扁成一条线段。每个椭圆都是圆朝一个方向压出来的。'
      : 'a 不变时，越扁，焦点离中心越远：b 从 0.8a 减到 0.6a，c 就从 0.6a 增到 0.8a。') +
    '<b>焦点在哪条轴上，看分母谁大</b>：$\\frac{x^2}{9}+\\frac{y^2}{25}=1$ 的焦点在 y 轴上，a 是 5。',
});

const p5hyperbola = stepper('b/a', [0.4, 0.7, 1, 1.4], {
  i0: 2,
  fmt: (b) => b.toFixed(2),
  fig: (b) => {
    const g = paper([-2.9, 2.9], [-1.7, 1.7], { equal: true, title: `渐近线斜率 ±${b.toFixed(2)}` });
    g.outline([[-1, -b], [1, -b], [1, b], [-1, b]], 'guide', { width: 1, dash: true });
    for (const side of [1, -1]) {
      g.straight(side * b, 0, 'gold', { width: 1.4, dash: true });
      g.trace((t) => [side * Math.cosh(t), b * Math.sinh(t)], [-2.1, 2.1]);
      g.dot([side * Math.hypot(1, b), 0], 'red', { name: side > 0 ? 'F₂' : 'F₁', toward: b < 0.5 ? 90 - 115 * side : -90 });
    }
  }, // biome-ignore format: four corners
  caption: (b) =>
    b < 0.5
      ? '双曲线有两支，都贴着两条金线走，金线叫渐近线；F₁、F₂ 是焦点'
      : '双曲线两支都贴着渐近线：b/a 越大，开口越「竖直」；实轴在 x 轴上时渐近线 y = ±(b/a)x',
  cells: (b) => [
    ['渐近线', `y = ±${b.toFixed(2)}x`],
    ['e = √(1+b²/a²)', Math.sqrt(1 + b * b).toFixed(3)],
  ],
  note: (b) =>
    '先画虚线的长方形，宽 2a、高 2b，再连对角线，就是渐近线；曲线从左右两边的中点出发，越走越贴着渐近线，碰不到。两个中点之间的一段叫实轴。' +
    (b < 0.5 ? '' : '这里 $c^2=a^2+b^2$，和椭圆差一个符号，所以 e 总大于 1。') +
    '<b>方程里 y² 是正的那种，渐近线是 $y=\\pm\\frac abx$</b>；把右边的 1 换成 0 来求，两种都不会错。',
});

const p5parabola = stepper('p', [0.5, 1, 1.5, 2, 2.6], {
  i0: 1,
  fmt: (p) => p.toFixed(1),
  fig: (p) => {
    const g = paper([-2.4, 4.6], [-1.8, 1.8], {
      equal: true,
      axes: 'x',
      title: `y² = 2px，p = ${p.toFixed(1)}，焦点 (p/2, 0)`,
    });
    const P = [1.35 ** 2 / (2 * p), 1.35] as const;
    g.upright(-p / 2, 'gold', { width: 1.6, name: '准线', toward: 180 });
    g.trace((y) => [y ** 2 / (2 * p), y], [-1.8, 1.8]);
    g.line(P, [p / 2, 0], 'green');
    g.line(P, [-p / 2, P[1]], 'green');
    g.dot(P, 'green', { name: 'P', toward: 90 });
    g.dot([p / 2, 0], 'red', { name: 'F', toward: -90 });
    g.dot([0, 0], 'ink', { r: 2.8, name: 'O', toward: 135 });
  },
  caption: (p) =>
    p > 1 ? '抛物线上任一点到焦点的距离 = 到准线的距离；p 越大开口越宽' : '一条绿线去焦点 F，一条绿线去准线',
  cells: (p) => [
    ['方程', `y² = ${(2 * p).toFixed(1)}x`, 14],
    ['焦点', `(${(p / 2).toFixed(2)}, 0)`, 14],
    ['准线', `x = ${(-p / 2).toFixed(2)}`, 14],
  ],
  note: (p) =>
    (p > 1 ? '两条绿线一样长，P 放在曲线上哪一处都是。它没有中心，只有一条对称轴、一个顶点。' : '') +
    'p 是焦点到准线的距离，顶点在正中间，所以两边各分 $\\frac p2$。' +
    '$y^2=8x$：2p = 8，p = 4，<b>焦点是 (2, 0)，不是 (4, 0)</b>。$y=2x^2$ 要先写成 $x^2=\\frac12y$，再读 $2p=\\frac12$，焦点在 $(0,\\frac18)$。',
});

const p6quad = stepper('类型', ['椭圆型', '双曲型', '抛物型'], {
  fig: (stop) => {
    const title = ['B²−4AC < 0 → 椭圆型（封闭）', 'B²−4AC > 0 → 双曲型（两支 + 渐近线）', 'B²−4AC = 0 → 抛物型（一条 + 准线）'][stop]!;
    const g = paper([-3, 3], [-1.4, 1.4], { equal: true, title });
    if (stop === 0) g.ellipse([0, 0], 1.9, 1.05);
    for (const side of stop === 1 ? [1, -1] : []) {
      g.straight(side * 0.55, 0, 'gold', { width: 1.4, dash: true });
      g.trace((t) => [1.2 * side * Math.cosh(t), 0.66 * Math.sinh(t)], [-2, 2]);
    }
    if (stop === 2) {
      g.upright(-1 / 3, 'gold', { width: 1.4 });
      g.trace((y) => [0.75 * y * y, y], [-1.4, 1.4]);
    }
  }, // biome-ignore format: a list of titles
  caption: (stop) =>
    `${['椭圆', '双曲线', '抛物线'][stop]}：二次曲线的类型只看判别式 B²−4AC 的符号，与大小无关`,
  cells: (stop) => [
    ['B²−4AC', ['&lt; 0', '> 0', '= 0'][stop]!],
    ['形状', ['封闭', '两支，带渐近线', '一条，不封闭'][stop]!, 13],
  ],
  note: [
    '$x^2+xy+y^2=3$：A = B = C = 1，1 − 4 &lt; 0，是椭圆，只是斜着放。坐标轴怎么移、怎么转，B² − 4AC 都不变，这就叫不变量。圆也算这一类。B 是 xy 前面的整个系数，<b>不是它的一半</b>。',
    '$xy=1$：A = C = 0，B = 1，得 1 > 0。反比例函数的图像就是双曲线，转了 45°，渐近线成了两条坐标轴。',
    '$x^2+2xy+y^2-x=0$：4 − 4 = 0，前三项正好凑成 $(x+y)^2$。三类里都有退化的：$x^2-y^2=0$ 是两条直线，$(x+y)^2=1$ 也是，<b>符号只定类型，不保证真有那条曲线</b>。',
  ],
});

/** Each kind of curve upright: its points by a parameter, whose range follows. */
const UPRIGHT: readonly { way: (t: number) => Point; from: number; to: number; twice?: true }[] = [
  { way: (t) => [Math.sqrt(2) * Math.cos(t), Math.sqrt(6) * Math.sin(t)], from: 0, to: 2 * Math.PI },
  {
    way: (t) => [Math.sqrt(2) * Math.cosh(t), Math.sqrt(2) * Math.sinh(t)],
    from: -1.1,
    to: 1.1,
    twice: true,
  },
  { way: (t) => [t, 0.8 * t * t - 1.6], from: -2, to: 2 },
];

const p6inv = stepper('类型', ['椭圆', '双曲', '抛物'], {
  fig: (stop) => {
    const g = board(1, 4, { title: '不变量：旋转、平移都不改变它们', part: [0, 0.64] });
    for (const [k, row] of ['I₁ = A + C', 'I₂ = AC − B²/4', 'I₃ = 六个系数的行列式'].entries()) g.tile([0, k], row);
    g.tile([0, 3], ['椭圆：I₁>0，I₂>0，I₃<0', '双曲线：I₂<0，I₃≠0', '抛物线：I₂=0，I₃≠0'][stop]!, 'blue');
    const turned = sketch([-2.7, 2.7], [-2.7, 2.7], { part: [0.64, 1] });
    const { way, from, to, twice } = UPRIGHT[stop]!;
    for (const side of twice ? [1, -1] : [1]) {
      const at = (t: number): Point => [side * way(t)[0], side * way(t)[1]];
      turned.trace(at, [from, to], 'gold', { width: 1.4, dash: true });
      turned.trace((t) => [(at(t)[0] - at(t)[1]) / Math.SQRT2, (at(t)[0] + at(t)[1]) / Math.SQRT2], [from, to]);
    }
  }, // biome-ignore format: a list of rows
  caption: '判别式只是不变量之一：I₁、I₂、I₃ 才是真正刻画曲线“形状”的三个数',
  cells: (stop) => [
    ['判定', ['I₂>0，I₃&lt;0', 'I₂&lt;0，I₃≠0', 'I₂=0，I₃≠0'][stop]!, 15],
    ['退化', 'I₃=0 时为点/两线/空集', 12],
  ],
  note: [
    "蓝线转 45°，就是黄虚线：$x^2+xy+y^2=3$ 转 45° 后没有 xy 项，成了 $\\frac32x'^2+\\frac12y'^2=3$。新旧对一对：I₁ 都是 2，I₂ 都是 $\\frac34$。<b>对不上，就是转错了</b>。判定里写 I₃ &lt; 0，是先让 I₁ > 0：整个方程乘 −1 就行。I₃ 是 0，配方以后就没有常数项，缩成一个点。",
    "两个新系数一正一负，乘积 I₂ 才会是负的。$xy=1$：I₁ = 0，I₂ = $-\\frac14$，转过去是 $\\frac12x'^2-\\frac12y'^2=1$，和、积都没变。I₃ 是 0，就成了两条相交的直线。",
    'I₂ = 0，说明转正以后有一个平方项没了，只剩另一个。I₃ 不是 0 时没有中心，平移消不掉所有一次项。I₃ 也是 0，就散成两条平行线，或者并成一条，或者什么也没有。',
  ],
});

export const conics = { p5circle, p5ellipse, p5hyperbola, p5parabola, p6quad, p6inv };
