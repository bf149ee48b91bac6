import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { radians, sign } from '../kit/num';
import { range } from '../kit/plot';
import { arc, arrow, line, type Point, poly, text } from '../kit/svg';

const RESULT = C.ochre;

/** The point reached from another by k vectors v. */
const go = ([x, y]: Point, [dx, dy]: Point, k = 1): Point => [x + k * dx, y + k * dy];
const cosine = (angle: number) => Math.cos(radians(angle));
const sine = (angle: number) => Math.sin(radians(angle));

/** Free vectors: moved, a vector stays the same. */
const v6arrow = stepper({
  lab: '方向',
  vals: [0, 30, 60, 90, 120],
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const d: Point = [46 * cosine(angle), -46 * sine(angle)];
    const copies: Point[] = [[50, 154], [130, 154], go([130, 154], d)]; // biome-ignore format: a list
    return [
      copies.map((start) => arrow(...start, ...go(start, d), C.blue)),
      arrow(262, 104, ...go([262, 104], d, -1), C.red),
      text(24, 28, '同一个向量：起点换了，箭头不变', C.blueInk),
      text(262, 84, '反向 → 不是同一个', C.red, 'middle'),
    ];
  },
  caption: '向量的本体是「长 + 方」；把它平移到另一处，仍是原来那个向量（自由向量）',
  cells: (angle) => [
    ['长度', '固定'],
    ['方向', `${angle}°`],
  ],
  note:
    '向量只管两件事：多长，朝哪。三支蓝箭头画在不同的地方，长短、方向却都一样，所以是<b>同一个向量</b>。' +
    '右边的红箭头一样长，方向反了，就是另一个向量。把起点也钉死，它就成了有向线段。',
});

/** Addition tip to tail and by the parallelogram, subtraction from tip to tip. */
const v6add = stepper({
  lab: '加法',
  vals: range(0, 2),
  i0: 1,
  fmt: oneOf('首尾相接', '平行四边形', '减法'),
  fig: (way) => {
    const start: Point = [76, 156];
    const a: Point = [130, -14];
    const b: Point = [54, -88];
    const tipA = go(start, a);
    const tipB = go(start, b);
    const sum = go(tipA, b);
    const sides = [line(...tipA, ...sum, C.red, 1.2, '4 3'), line(...tipB, ...sum, C.blue, 1.2, '4 3')];
    return [
      way === 0
        ? [line(...start, ...tipB, C.red, 1, '4 3'), arrow(...tipA, ...sum, C.red)]
        : [sides, arrow(...start, ...tipB, C.red)],
      arrow(...start, ...tipA, C.blue),
      way === 2 ? arrow(...tipB, ...tipA, RESULT, 2.2) : arrow(...start, ...sum, RESULT, 2.4),
      text(146, 164, 'a', C.blue),
      way === 0 ? text(242, 104, 'b', C.red) : text(90, 106, 'b', C.red, 'end'),
      way === 2 ? text(178, 100, 'a−b', RESULT) : text(150, 92, 'a+b', RESULT, 'end'),
    ];
  },
  caption: (way) =>
    [
      '首尾相接：从 a 的末端接着画 b，合向量从起点直连终点',
      '同起点：拉出平行四边形，对角线就是 a+b',
      '减法：a−b 是从 b 的末端指向 a 的末端（“指向被减数”）',
    ][way]!,
  cells: (way) => [
    ['做法', ['a 尾接 b 首', '同起点拉平行四边形', 'a + (−b)'][way]!, 13],
    ['结果', ['起点到终点', '对角线', '另一条对角线'][way]!, 13],
  ],
  note:
    '两种加法画出来的是同一支箭头：首尾相接像走完一段再走一段，平行四边形像两股力同时拉，结果一样。' +
    'a − b 就是 a + (−b)，落在平行四边形的另一条对角线上。<b>箭头从 b 的末端指向 a 的末端</b>，画反了得到的是 b − a。',
});

const COEFFICIENTS = [[1.6, 1.1], [0.9, 1.8], [2.2, 0.6]] as const; // biome-ignore format: a table
const split = (stop: number) => COEFFICIENTS[stop]!.map((k) => k.toFixed(1)) as [string, string];

/** Every plane vector along two that are not collinear. */
const v6basis = stepper({
  lab: '系数',
  vals: range(0, 2),
  i0: 1,
  fmt: (stop) => `k=${stop.toFixed(1)}`,
  fig: (stop) => {
    const origin: Point = [110, 140];
    const e1: Point = [50, -13];
    const e2: Point = [23, -40];
    const [k1, k2] = COEFFICIENTS[stop]!;
    const corner = go(origin, e1, k1);
    const tip = go(corner, e2, k2);
    return [
      line(...origin, ...corner, C.blue, 1.6, '5 3'),
      line(...corner, ...tip, C.red, 1.6, '5 3'),
      arrow(...origin, ...go(origin, e1), C.axis, 1.6),
      arrow(...origin, ...go(origin, e2), C.axis, 1.6),
      arrow(...origin, ...tip, RESULT, 2.2),
      text(150, 146, 'e₁', C.slate),
      text(122, 100, 'e₂', C.slate, 'end'),
      text(tip[0] + 6, tip[1] - 2, 'v', RESULT),
      text(30, 26, `v = ${split(stop)[0]}e₁ + ${split(stop)[1]}e₂`, C.blueInk),
    ];
  },
  caption: '两个不共线的向量 e₁、e₂ 就是一副“斜坐标尺”：任何向量都能唯一拆成它们的组合',
  cells: (stop) => [
    ['分解式', `v=${split(stop)[0]}e₁+${split(stop)[1]}e₂`, 13],
    ['唯一性', '系数唯一', 13],
  ],
  note:
    '$e_1$、$e_2$ 不共线，平面上的每个向量就都能写成 $v=k_1e_1+k_2e_2$，而且系数只有一组：先顺着 $e_1$ 走，再顺着 $e_2$ 走，只有一条路走得到。' +
    '这组系数就是 v 在这副斜尺上的坐标。<b>换一副尺，坐标变了，向量没变。</b>能用坐标算向量，靠的就是「只有一组」。',
});

/** The signed shadow of a on b. */
const v6proj = stepper({
  lab: '夹角',
  vals: [0, 30, 60, 90, 120, 150],
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const origin: Point = [140, 140];
    const tip = go(origin, [104 * cosine(angle), -104 * sine(angle)]);
    return [
      arrow(...origin, 304, 140, C.red),
      line(...tip, tip[0], 140, C.axis, 1.2, '4 3'),
      arrow(...origin, ...tip, C.blue),
      line(140, 149, tip[0], 149, RESULT, 3),
      text((140 + tip[0]) / 2, 164, '投影', RESULT, 'middle'),
      text(304, 132, 'b', C.red, 'end'),
      text(
        tip[0] + (angle > 90 ? -8 : 7),
        tip[1] + (angle ? 2 : -8),
        'a',
        C.blue,
        angle > 90 ? 'end' : 'start',
      ),
      text(30, 20, `θ = ${angle}°，投影 = |a|cosθ = ${cosine(angle).toFixed(2)}|a|`, C.blueInk),
    ];
  },
  caption: '投影：从 a 的末端垂直落下来，落在 b 上的那一段长度就是 a 在 b 上的投影（可正可负）',
  cells: (angle) => [
    ['投影', `${cosine(angle).toFixed(2)} |a|`],
    ['符号', ['负（反向）', '零（垂直）', '正（同向）'][sign(cosine(angle)) + 1]!, 14],
  ],
  note:
    '投影像影子：从 a 的末端往 b 的方向上垂直落下，影子有多长，投影就多大，还带正负号。夹角小于 90° 时影子顺着 b，为正；等于 90° 时缩成一点，为 0；大于 90° 时落到反方向，为负。' +
    '数量积 $a\\cdot b$ 就是 <b>|b| 乘上 a 在 b 上的投影</b>。',
});

/** The dot product is a number; its sign is the cosine's. */
const v6dot = stepper({
  lab: '夹角',
  vals: [0, 45, 90, 135, 180],
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const which = sign(cosine(angle));
    const colour = [C.red, C.axis, C.blue][which + 1]!;
    const origin: Point = [150, 150];
    const tip = go(origin, [104 * cosine(angle), -104 * sine(angle)]);
    return [
      arrow(...origin, 304, 150, C.red),
      arrow(...origin, ...tip, colour),
      angle > 0 && arc(...origin, 34, 0, angle, RESULT),
      text(150 + 40 * cosine(angle / 2), 143 - 40 * sine(angle / 2), `θ=${angle}°`, RESULT),
      text(304, 142, 'b', C.red, 'end'),
      text(
        tip[0] + (angle > 90 ? -6 : 8),
        tip[1] + (angle % 180 ? 2 : -8),
        'a',
        colour,
        angle > 90 ? 'end' : 'start',
      ),
      text(24, 24, `a·b = |a||b|cosθ ${['< 0', '= 0', '> 0'][which + 1]}`, colour),
      text(230, 24, `cosθ = ${cosine(angle).toFixed(3)}`, C.slate),
    ];
  },
  caption: '数量积是一个数，不是向量；它的正负由夹角余弦决定 —— 钝角为负，直角为 0',
  cells: (angle) => [
    ['cosθ', cosine(angle).toFixed(3)],
    ['a·b', ['负', '0', '正'][sign(cosine(angle)) + 1]!],
  ],
  note:
    '$a\\cdot b=|a||b|\\cos\\theta$ 是一个数，不是向量。它把夹角变成了能算的东西：要证垂直，就算 $a\\cdot b=0$；要求夹角，就算 $\\cos\\theta=\\dfrac{a\\cdot b}{|a||b|}$；要求投影，就拿 $a\\cdot b$ 除以 $|b|$。' +
    '三件事，<b>同一个乘法</b>。',
});

/** The cross product's length is an area. */
const v6cross = stepper({
  lab: '组合',
  vals: range(0, 2),
  i0: 1,
  fmt: (stop) => `第${stop + 1}组`,
  fig: () => {
    const origin: Point = [70, 160];
    const a: Point = [140, -20];
    const b: Point = [62, -82];
    const [tipA, tipB] = [go(origin, a), go(origin, b)];
    const far = go(tipA, b);
    return [
      poly([origin, tipA, far, tipB], C.blue, { opacity: 0.14 }),
      line(...tipA, ...far, C.red, 1.2, '4 3'),
      line(...tipB, ...far, C.blue, 1.2, '4 3'),
      arrow(...origin, ...tipA, C.blue),
      arrow(...origin, ...tipB, C.red),
      text(150, 164, 'a', C.blue),
      text(92, 114, 'b', C.red, 'end'),
      text(24, 24, '|a×b| = |a||b|sinθ = 平行四边形面积', C.blueInk),
      text(24, 42, '方向由右手定则定：四指从 a 转到 b，拇指所指', C.slate),
    ];
  },
  caption: '叉积的结果是向量：大小是两向量张成的平行四边形面积，方向垂直于这个面',
  cells: () => [
    ['a×b', '方向 ⊥ a、⊥ b', 13],
    ['大小', '平行四边形面积', 13],
  ],
  note:
    '叉积要在空间里才说得完整，因为它的方向得离开 a、b 所在的面。$|a\\times b|$ 是平行四边形的面积，取一半就是三角形的面积，算体积时常用。' +
    '方向用右手定：四指从 a 弯向 b，拇指就是 $a\\times b$。<b>交换次序，方向反过来</b>：$a\\times b=-(b\\times a)$。',
});

export const planeVectors = { v6arrow, v6add, v6basis, v6proj, v6dot, v6cross };
