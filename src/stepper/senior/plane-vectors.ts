import { stepper } from '../kit/model';
import { equals, radians, sign } from '../kit/num';
import { sketch, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** The point reached from another by k vectors v. */
const go = ([x, y]: Point, [dx, dy]: Point, k = 1): Point => [x + k * dx, y + k * dy];
const cosine = (angle: number) => Math.cos(radians(angle));

/** Free vectors: moved, a vector stays the same. */
const v6arrow = stepper('方向', [0, 30, 60, 90, 120], {
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const g = sketch([-0.5, 5.2], [0, 2], { title: '同一个向量：起点换了，箭头不变' });
    const d = unitPoint(angle);
    // Apart from each other: two in one line look like one long arrow.
    for (const start of [
      [0, 0],
      [1.2, 0.8],
      [2.3, 0],
    ] as const)
      g.arrow(start, go(start, d));
    g.arrow([4.3, 1], go([4.3, 1], d, -1), 'red');
    g.name([4.3, 1], angle === 60 ? '也一样长' : '反向 → 不是同一个', 90, 'red');
  },
  caption: '向量的本体是「长度 + 方向」；把它平移到另一处，仍是原来那个向量（自由向量）',
  cells: (angle) => [
    ['长度', '固定'],
    ['方向', `${angle}°`],
  ],
  ask: '向量只管两件事：多长，朝哪。拖一拖，盯住右边的红箭头。',
  note:
    '三支蓝箭头画在不同的地方，长短、方向却都一样，所以是<b>同一个向量</b>。' +
    '右边的红箭头一样长，方向反了，就是另一个向量。把起点也钉死，它就成了有向线段。',
});

/** Addition tip to tail and by the parallelogram, subtraction from tip to tip. */
const v6add = stepper('加法', ['首尾相接', '平行四边形', '减法'], {
  i0: 1,
  fig: (way) => {
    const g = sketch([0, 19], [0, 10]);
    const [start, a, b]: [Point, Point, Point] = [
      [0, 0],
      [13, 1.4],
      [5.4, 8.8],
    ];
    const sum = go(a, b);
    if (way) {
      g.line(a, sum, 'red', { width: 1.2, dash: true });
      g.line(b, sum, 'blue', { width: 1.2, dash: true });
      g.arrow(start, b, 'red', { name: 'b', toward: 150 });
    } else g.arrow(a, sum, 'red', { name: 'b', toward: -30 });
    g.arrow(start, a, 'blue', { name: 'a', toward: -90 });
    if (way === 2) g.arrow(b, a, 'ochre', { name: 'a−b', toward: 45 });
    else g.arrow(start, sum, 'ochre', { name: 'a+b' });
  },
  caption: [
    '首尾相接：从 a 的末端接着画 b，合向量从起点直连终点',
    '同起点：拉出平行四边形，对角线就是 a+b',
    '减法：a−b 是从 b 的末端指向 a 的末端（“指向被减数”）',
  ],
  cells: (way) => [
    ['做法', ['a 尾接 b 首', '同起点拉平行四边形', 'a + (−b)'][way]!, 13],
    ['结果', ['起点到终点', '对角线', '另一条对角线'][way]!, 13],
  ],
  note: (way) =>
    [
      '走完一段再走一段，和平行四边形画出来的是<b>同一支箭头</b>。a、b 平行时画不出平行四边形，首尾相接仍然能用。',
      '平行四边形像两股力同时拉。另一种加法像走完一段再走一段：拖过去，对一对金色的箭头。',
      'a − b 就是 a + (−b)，落在平行四边形的另一条对角线上。<b>箭头从 b 的末端指向 a 的末端</b>，画反了得到的是 b − a。',
    ][way]!,
});

const COEFFICIENTS = [[1.6, 1.1], [0.9, 1.8], [2.2, 0.6]] as const; // biome-ignore format: a table
const split = (stop: number) => COEFFICIENTS[stop]!.map((k) => k.toFixed(1)) as [string, string];

/** Every plane vector along two that are not collinear. */
const v6basis = stepper('系数', range(0, 2), {
  i0: 1,
  fmt: (stop) => `(${split(stop).join(', ')})`,
  fig: (stop) => {
    const g = sketch([0, 14], [0, 9], { title: `v = ${split(stop)[0]}e₁ + ${split(stop)[1]}e₂` });
    const [start, e1, e2]: [Point, Point, Point] = [
      [0, 0],
      [5, 1.3],
      [2.3, 4],
    ];
    const [k1, k2] = COEFFICIENTS[stop]!;
    const corner = go(start, e1, k1);
    const tip = go(corner, e2, k2);
    g.line(start, corner, 'blue', { width: 1.6, dash: true });
    g.line(corner, tip, 'red', { width: 1.6, dash: true });
    g.arrow(start, e1, 'guide', { name: 'e₁', toward: -75 });
    g.arrow(start, e2, 'guide', { name: 'e₂' });
    g.arrow(start, tip, 'ochre');
    g.name(tip, 'v', 45, 'ochre');
  },
  caption: '两个不共线的向量 e₁、e₂ 就是一副“斜坐标尺”：同一平面里，任何向量都能唯一拆成它们的组合',
  cells: (stop) => [
    ['分解式', `v=${split(stop)[0]}e₁+${split(stop)[1]}e₂`, 13],
    ['唯一性', '系数唯一', 13],
  ],
  note:
    '$e_1$、$e_2$ 不共线，平面上的每个向量就都能写成 $v=k_1e_1+k_2e_2$，而且系数只有一组：先顺着 $e_1$ 走，再顺着 $e_2$ 走，只有一条路走得到。' +
    '这组系数就是 v 在这副斜尺上的坐标。<b>换一副尺，坐标变了，向量没变。</b>能用坐标算向量，靠的就是「只有一组」。',
});

/** The signed shadow of a on b. */
const v6proj = stepper('夹角', [0, 30, 60, 90, 120, 150], {
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const g = sketch([-1, 1.6], [-0.3, 1.1], {
      title: `θ = ${angle}°，投影 = |a|cosθ ${equals(cosine(angle), 2)}|a|`,
    });
    const tip = unitPoint(angle);
    const foot: Point = [tip[0], 0];
    g.line(tip, foot, 'guide', { width: 1.2, dash: true });
    g.arrow([0, 0], [1.6, 0], 'red');
    g.name([1.6, 0], 'b', 90, 'red');
    g.arrow([0, 0], tip);
    g.name(tip, 'a', angle || 90, 'blue');
    g.line([0, -0.09], [tip[0], -0.09], 'ochre', { width: 3, name: '投影', toward: -90 });
  },
  caption: '投影：从 a 的末端垂直落下来，落在 b 上的那一段，带符号的长度就是 a 在 b 上的投影（可正可负）',
  cells: (angle) => [
    ['投影', `${cosine(angle).toFixed(2)} |a|`],
    ['符号', ['负（反向）', '零（垂直）', '正（同向）'][sign(cosine(angle)) + 1]!, 14],
  ],
  note: (angle) =>
    angle < 90
      ? '投影像影子：a 的末端垂直落到 b 所在的直线上。影子顺着 b 的方向，投影是正数。再往后拖，影子会跑到哪里？'
      : '夹角等于 90° 时影子缩成一点，投影是 0；大于 90° 时落到反方向，是负数。' +
        '数量积 $a\\cdot b$ 就是 <b>|b| 乘上 a 在 b 上的投影</b>。',
});

/** The dot product is a number; its sign is the cosine's. */
const v6dot = stepper('夹角', [0, 45, 90, 135, 180], {
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const which = sign(cosine(angle)) + 1;
    const colour = (['red', 'guide', 'blue'] as const)[which]!;
    const g = sketch([-1, 1.6], [-0.1, 1.1], {
      title: [
        [`a·b = |a||b|cosθ ${['< 0', '= 0', '> 0'][which]}`, colour],
        `cosθ ${equals(cosine(angle), 3)}`,
      ],
    });
    const tip = unitPoint(angle);
    g.arrow([0, 0], [1.6, 0], 'ink');
    g.name([1.6, 0], 'b', 90);
    g.arrow([0, 0], tip, colour);
    g.name(tip, 'a', angle % 180 ? angle : 90, colour);
    g.angle([0, 0], [1, 0], tip, 30, 'ochre', { name: `θ=${angle}°` });
  },
  caption: (angle) =>
    `数量积是一个数，不是向量；${angle < 90 ? '两支箭头的长短不变' : '它的正负由夹角余弦决定 —— 钝角为负，直角为 0'}`,
  cells: (angle) => [
    ['cosθ', cosine(angle).toFixed(3)],
    ['a·b', ['负', '0', '正'][sign(cosine(angle)) + 1]!],
  ],
  note: (angle) =>
    angle < 90
      ? '$a\\cdot b=|a||b|\\cos\\theta$。箭头的长短没有动，变的只有 $\\cos\\theta$。'
      : '数量积把夹角变成了能算的东西：要证垂直，就算 $a\\cdot b=0$；要求夹角，就算 $\\cos\\theta=\\dfrac{a\\cdot b}{|a||b|}$；要求投影，就拿 $a\\cdot b$ 除以 $|b|$。' +
        '三件事，<b>同一个乘法</b>。',
});

/** The cross product's length is an area. */
const v6cross = stepper('组合', range(0, 2), {
  i0: 1,
  fmt: (stop) => `第${stop + 1}组`,
  fig: (stop) => {
    const [a, b]: [Point, Point] = [[15, 3.6], unitPoint([55, 38, 21][stop]!, 12.6)]; // biome-ignore format: two points
    const g = sketch([0, 27], [0, 14], {
      title: ['|a×b| = |a||b|sinθ = 平行四边形面积', '方向由右手定则定：四指从 a 转到 b，拇指所指'],
    });
    const far = go(a, b);
    g.fill([[0, 0], a, far, b], 'blue', 0.14);
    g.line(a, far, 'red', { width: 1.2, dash: true });
    g.line(b, far, 'blue', { width: 1.2, dash: true });
    g.arrow([0, 0], a, 'blue', { name: 'a', toward: -90 });
    g.arrow([0, 0], b, 'red', { name: 'b' });
  },
  caption: '叉积的结果是向量：大小是两向量张成的平行四边形面积，方向垂直于这个面',
  cells: () => [
    ['a×b', '方向 ⊥ a、⊥ b', 13],
    ['大小', '平行四边形面积', 13],
  ],
  note:
    '叉积就是向量积，要在空间里才说得完整，因为它的方向得离开 a、b 所在的面。$|a\\times b|$ 是平行四边形的面积，取一半就是三角形的面积，算体积时常用。' +
    '方向用右手定：四指从 a 弯向 b，拇指就是 $a\\times b$。<b>交换次序，方向反过来</b>：$a\\times b=-(b\\times a)$。',
});

export const planeVectors = { v6arrow, v6add, v6basis, v6proj, v6dot, v6cross };
