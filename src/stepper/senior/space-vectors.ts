import { stepper } from '../kit/model';
import { type Spot, sketch } from '../kit/paper';
import { range } from '../kit/plot';
import { space } from '../kit/space';

/** Coordinates and vectors in space. */

const POINTS = [[3, 2, 3], [2, 1, 4], [1, 3, 2]] as const; // biome-ignore format: a table

/** A point and the three lines that read its coordinates. */
const sp6frame = stepper('点 P', range(0, 2), {
  i0: 1,
  fmt: (stop) => `P${stop + 1}`,
  fig: (stop) => {
    const [x, y, z] = POINTS[stop]!;
    const g = space([0, 4], [0, 0.2], [0, 4.5], { title: `P(${x}, ${y}, ${z})，三条虚线读出三个坐标` });
    g.arrow([0, 0], [4, 0], 'guide', { width: 1.4 });
    g.arrow([0, y], [0, 4], 'guide', { width: 1.4 });
    g.arrow([0, 0], [0, 0, 4.4], 'guide', { width: 1.4 });
    g.name([4, 0], 'x', 0);
    g.name([0, 4], 'y', 45);
    g.name([0, 0, 4.4], 'z', 180);
    g.line([0, y], [x, y], 'ochre', { dash: true, name: `${x}` });
    g.line([0, 0], [0, y], 'ochre', { dash: true, name: `${y}`, toward: 135 });
    g.line([x, 0], [x, y], 'guide', { dash: true, width: 1 });
    g.line([x, y], [x, y, z], 'ochre', { dash: true, name: `${z}`, toward: 0 });
    g.dot([x, y, z], 'blue', { name: 'P' });
  },
  size: [340, 228],
  caption: '空间直角坐标：过 P 向三条坐标轴作垂线，垂足在三条轴上的读数就是 (x, y, z)',
  cells: (stop) => [
    ['坐标', `(${POINTS[stop]!.join(',')})`],
    ['|OP|', ['√22≈4.69', '√21≈4.58', '√14≈3.74'][stop]!, 15],
  ],
  note:
    '从原点沿黄虚线走到 P，x 轴方向走了几步，y 轴方向走了几步，往上走了几步，这三个步数就是 P 的坐标。' +
    '有了坐标，向量的加减、数乘、数量积都变成数的加减乘。比如长度：$|OP|=\\sqrt{x^2+y^2+z^2}$，就是勾股定理用了两次。',
});

/** The distance of a point from a plane is a projection. */
const sp6plane = stepper('距离', range(1, 4), {
  i0: 1,
  fig: (d) => {
    const g = space([0, 3], [0, 2], [0, 1.6], {
      title: ['距离 d = |AP·n| / |n|　（n 为平面法向量）', '点面距 = 连线在法向量方向上的投影长度'],
    });
    const [a, foot, p]: Spot[] = [[0.6, 0.6], [2, 1], [2, 1, 0.4 * d]]; // biome-ignore format: points
    g.plane();
    g.arrow(a!, [0.6, 0.6, 0.8], 'blue', { name: 'n', toward: 180 });
    g.line(a!, p!, 'ink', { dash: true, width: 1.2 });
    g.line(foot!, p!, 'red');
    g.square(foot!, p!, [3, 1]);
    g.dot(a!, 'ink', { name: 'A', toward: 225 });
    g.dot(foot!, 'ochre', { name: '垂足', toward: -45 });
    g.dot(p!, 'red', { name: 'P' });
  },
  size: [340, 210],
  caption: '点到平面的距离不用找垂足再量：把 AP 投影到法向量 n 上，取绝对值就完了',
  cells: (d) => [
    ['点面距', `d = ${d}`],
    ['公式', '投影长度', 14],
  ],
  note:
    '$d=\\dfrac{|ax_0+by_0+cz_0+k|}{\\sqrt{a^2+b^2+c^2}}$：平面写成方程 $ax+by+cz+k=0$，法向量 n 就是 $(a,b,c)$。分子：把 P 的坐标代进左边，取绝对值。分母：n 的长度，除掉它，量出来的才是真正的距离。' +
    '和平面里点到直线的距离公式是<b>同一个样子，只多了一个 z</b>。',
});

/** Lines and planes as a point with a direction. */
const sp6elem = stepper('表示', ['直线（两点）', '直线（参数）', '平面（点+法）'], {
  fig: (stop) => {
    const title = [
      '直线 AB：过 A 且方向为 AB 的全体点',
      '参数式：P = A + t·s，t 一走点就沿直线跑',
      ['平面点法式：n·(P−A) = 0', '法向量一站直，平面就被钉死了'],
    ][stop]!;
    const g = space([0, 3], [0, 2], [0, 1], { title });
    if (stop === 2) {
      g.plane();
      g.arrow([1.5, 1], [1.5, 1, 1.2], 'red', { name: 'n', toward: 0 });
      g.dot([1.5, 1], 'ink', { name: 'A', toward: -45 });
      return;
    }
    const at = (t: number): Spot => [0.3 + 2.4 * t, 0.4 + t, 0.9 * t];
    if (stop) g.arrow(at(0), at(1));
    else g.line(at(-0.12), at(1.12), 'blue');
    g.dot(at(0), 'ink', { name: 'A', toward: 135 });
    if (stop) g.name(at(1), 's', 0, 'blue');
    else g.dot(at(1), 'ink', { name: 'B', toward: 135 });
    if (stop) for (const t of [0.25, 0.5, 0.75]) g.dot(at(t), 'ochre', { name: `t=${t}`, toward: -45 });
  },
  caption: '空间的直线与平面都用「一个点 + 一个方向」表示，这是向量法的全部出发点',
  cells: (stop) => [
    ['要素', ['两点 A、B', '点 A + 方向 s', '点 A + 法向量 n'][stop]!, 13],
    ['判据', ['B−A 是方向', 's ∥ 直线', 'n ⊥ 平面内任一向量'][stop]!, 13],
  ],
  note:
    '一条直线，给一个点和一个方向就定了；一个平面，给一个点和一支法向量也定了。' +
    '于是「点在不在平面上」变成算 $n\\cdot(P-A)$ 是不是 0，直线不在平面内时，「平不平行」变成算 $s\\cdot n$ 是不是 0。<b>找位置关系，变成算共线和垂直</b>，后面的公式都搭在这上面。',
});

/** Angles of lines and planes, all from the angle of two vectors. */
const sp6ang = stepper('三类角', ['线线角', '线面角', '面面角'], {
  i0: 1,
  fig: (stop) => {
    const g = space([0, 3], [0, 2], [0, 1.4], {
      title: stop === 2 && '求二面角：cos 值一律先求绝对值，再决定取锐角还是补角',
    });
    const [o, along]: Spot[] = [[0.5, 0.9], [2.4, 0.9]]; // biome-ignore format: points
    if (stop < 2) {
      if (stop) g.plane();
      g.arrow(o!, [2.4, 0.9, 1.3], stop ? 'blue' : 'red');
      if (stop) {
        g.line(o!, along!, 'guide', { dash: true, name: '射影', toward: 270 });
        g.line(along!, [2.4, 0.9, 1.3], 'guide', { dash: true, width: 1 });
      } else g.arrow(o!, along!);
      g.angle(o!, along!, [2.4, 0.9, 1.3], 34, 'ochre');
      return;
    }
    /** A point of the leaning plane. */
    const at = (reach: number, y: number): Spot => [1.6 - reach * Math.cos(1.9), y, reach * Math.sin(1.9)];
    g.face([[0, 0], [1.6, 0], [1.6, 2], [0, 2]], 'guide');
    g.face([at(0, 0), at(1.5, 0), at(1.5, 2), at(0, 2)], 'guide');
    const normals: Spot[] = [[1.6, 1, 1], [1.6 - Math.sin(1.9), 1, -Math.cos(1.9)]];
    g.arrow([1.6, 1], normals[0]!, 'red');
    g.arrow([1.6, 1], normals[1]!);
    g.angle([1.6, 1], normals[1]!, normals[0]!, 30, 'ochre');
  }, // biome-ignore format: corners
  caption: [
    '线线角：两个方向向量夹角的锐角部分（0°～90°）',
    '线面角：斜线与它在面内射影的夹角（0°～90°）',
    '面面角：两个法向量的夹角（或其补角），图上两个箭头就是两条法向量',
  ],
  cells: (stop) => [
    ['用谁算', ['两个方向向量', '方向向量与法向量', '两个法向量'][stop]!, 13],
    ['范围', '[0°,90°]', 15],
  ],
  note: (stop) =>
    [
      '方向向量 a、b 可能夹钝角，直线所成的角 θ 却不超过 90°，所以余弦先取绝对值：$\\cos\\theta=|\\cos\\langle a,b\\rangle|$。',
      '要量的是斜线和射影的角，参加计算的却是和面垂直的法向量。所以算出来的 $|\\cos|$，是线面角的<b>正弦</b>。',
      '两个法向量的 $|\\cos|$，就是两个面夹角的余弦。题目要的是<b>二面角</b>，它可以是钝角，要看图决定取锐角还是补角。',
    ][stop]!,
});

/** Collinear: proportional. Coplanar: one is a combination of the others. */
const sp6coll = stepper('判据', ['共线', '共面'], {
  i0: 1,
  fig: (stop) => {
    const [a, b]: Spot[] = [[2.2, 0.4], [0.9, 1.9]]; // biome-ignore format: two vectors
    const c: Spot = stop ? [3.1, 2.3] : [4.4, 0.8];
    const g = sketch([0, 4.4], [0, 2.3], {
      title: ['c = 2a：a 与 c 共线，三个向量也就共面', 'c 和 a、b 在同一个平面里'][stop],
    });
    g.arrow([0, 0], c, 'ochre', { width: stop ? 2.2 : 4 });
    if (stop) g.line(a!, c, 'red', { dash: true, width: 1 });
    if (stop) g.line(b!, c, 'blue', { dash: true, width: 1 });
    g.arrow([0, 0], a!, 'blue', { name: 'a', toward: 270 });
    g.arrow([0, 0], b!, 'red', { name: 'b', toward: 180 });
    g.name(c, 'c', 0, 'ochre');
  },
  caption: (stop) =>
    [
      'a、c 共线 ⇔ 成比例（存在不全为零的系数使线性组合为 0）',
      '三向量共面 ⇔ 其中一个能写成另两个的线性组合（混合积为 0）',
    ][stop]!,
  cells: (stop) => [
    ['关系', ['共线', '共面'][stop]!],
    ['充要', ['c = λa（λ∈ℝ）', '混合积 (a,b,c)=0'][stop]!, 13],
  ],
  note:
    '共线最好查：a 不是零向量，c 是它的 λ 倍，坐标交叉相乘相等。共面有两条路：算混合积 $(a,b,c)$ 是不是 0，它的绝对值是三支箭头撑起的平行六面体的体积，共面就压扁了；或者在 a、b 不共线时直接找 $\\lambda$、$\\mu$，使 $c=\\lambda a+\\mu b$。' +
    '证明题多半走第二条：<b>系数找出来，话就说完了</b>。',
});

export const spaceVectors = { sp6frame, sp6plane, sp6elem, sp6ang, sp6coll };
