import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { degrees } from '../kit/num';
import { range } from '../kit/plot';
import { arc, arrow, dot, line, type Point, poly, text } from '../kit/svg';

const MARK = C.ochre;
const plane = (...corners: Point[]) => poly(corners, C.face, { stroke: C.axis, width: 1.2 });

const POINTS = [[3, 2, 3], [2, 1, 4], [1, 3, 2]] as const; // biome-ignore format: a table

/** A point and the three lines that read its coordinates. */
const sp6frame = stepper({
  lab: '点 P',
  vals: range(0, 2),
  i0: 1,
  fmt: (stop) => `P${stop + 1}`,
  fig: (stop) => {
    const [px, py, pz] = POINTS[stop]!;
    const at = (x: number, y: number, z: number): Point => [92 + 47 * x - 12.5 * y, 152 - 15 * y - 29.5 * z];
    const [p, foot, onX, onY] = [at(px, py, pz), at(px, py, 0), at(px, 0, 0), at(0, py, 0)];
    const guide = (from: Point, to: Point, value: number) => [
      line(...from, ...to, MARK, 1.2, '4 3'),
      text((from[0] + to[0]) / 2 + 4, (from[1] + to[1]) / 2 - 3, value, MARK),
    ];
    return [
      arrow(92, 152, 280, 152, C.cross, 1.4),
      arrow(92, 152, 42, 92, C.cross, 1.4),
      arrow(92, 152, 92, 34, C.cross, 1.4),
      text(274, 166, 'x', C.slate),
      text(30, 90, 'y', C.slate),
      text(78, 36, 'z', C.slate),
      guide(onY, foot, px),
      guide(onX, foot, py),
      guide(foot, p, pz),
      dot(...p, C.blue, 3.4),
      text(p[0] + 5, p[1] - 4, 'P', C.blueInk),
      text(24, 171, `P(${POINTS[stop]!.join(',')})，三条虚线读出三个坐标`, C.blueInk),
    ];
  },
  caption: '空间直角坐标：过 P 向三个坐标面作垂线，垂足在三条轴上的读数就是 (x, y, z)',
  cells: (stop) => [
    ['坐标', `(${POINTS[stop]!.join(',')})`],
    ['|OP|', ['√22≈4.69', '√21≈4.58', '√14≈3.74'][stop]!, 15],
  ],
  note:
    '从原点出发，顺着 x 轴走几步，顺着 y 轴走几步，再往上走几步，正好到 P：这三个步数就是 P 的坐标。' +
    '有了坐标，向量的加减、数乘、数量积都变成数的加减乘。比如长度：$|OP|=\\sqrt{x^2+y^2+z^2}$，就是勾股定理用了两次。',
});

/** The distance of a point from a plane is a projection. */
const sp6plane = stepper({
  lab: '距离',
  vals: range(1, 4),
  i0: 1,
  fig: (d) => {
    const top = 118 - 15 * d;
    return [
      plane([64, 142], [212, 156], [276, 114], [128, 100]),
      arrow(132, top, 132, 118, C.red, 1.8),
      line(121, 118, 121, 107, MARK),
      line(121, 107, 132, 107, MARK),
      dot(132, 118, MARK, 3),
      dot(132, top, C.red, 3),
      text(132, top - 7, 'P', C.red, 'middle'),
      text(138, 130, '垂足', MARK),
      text(24, 20, '距离 d = |AP·n| / |n|　（n 为平面法向量）', C.blueInk),
      text(24, 36, '点面距 = 连线在法向量方向上的投影长度', C.slate),
    ];
  },
  caption: '点到平面的距离不用找垂足再量：把 AP 投影到法向量 n 上，取绝对值就完了',
  cells: (d) => [
    ['点面距', `d = ${d}`],
    ['公式', '投影长度', 14],
  ],
  note:
    '$d=\\dfrac{|Ax_0+By_0+Cz_0+D|}{\\sqrt{A^2+B^2+C^2}}$。分子：把点的坐标代进平面方程 $Ax+By+Cz+D=0$ 的左边，取绝对值。分母：法向量的长度，除掉它，量出来的才是真正的距离。' +
    '和平面里点到直线的距离公式是<b>同一个样子，只多了一个 z</b>。',
});

/** Lines and planes as a point with a direction. */
const sp6elem = stepper({
  lab: '表示',
  vals: range(0, 2),
  fmt: oneOf('直线（两点）', '直线（参数）', '平面（点+法）'),
  fig: (stop) =>
    stop === 2
      ? [
          plane([70, 136], [214, 152], [274, 104], [130, 90]),
          arrow(166, 120, 166, 56, C.red, 1.8),
          dot(166, 120, C.slate, 3),
          text(174, 64, 'n', C.red),
          text(152, 133, 'A', C.slate),
          text(24, 24, '平面点法式：n·(P−A) = 0', C.blueInk),
          text(24, 42, '法向量一站直，平面就被钉死了', C.slate),
        ]
      : [
          arrow(70, 146, 240, 64, C.blue),
          dot(70, 146, C.slate, 3),
          text(56, 160, 'A', C.slate),
          stop === 0
            ? [
                dot(240, 64, C.slate, 3),
                text(248, 62, 'B', C.slate),
                text(24, 24, '直线 AB：过 A 且方向为 AB 的全体点', C.blueInk),
              ]
            : [
                [0.25, 0.5, 0.75].map((t) => [
                  dot(70 + 170 * t, 146 - 82 * t, MARK, 3.4),
                  text(76 + 170 * t, 158 - 82 * t, `t=${t}`, MARK),
                ]),
                text(248, 62, 's', C.blue),
                text(24, 24, '参数式：P = A + t·s，t 一走点就沿直线跑', C.blueInk),
              ],
        ],
  caption: '空间的直线与平面都用「一个点 + 一个方向」表示，这是向量法的全部出发点',
  cells: (stop) => [
    ['要素', ['两点 A、B', '点 A + 方向 s', '点 A + 法向量 n'][stop]!, 13],
    ['判据', ['B−A 是方向', 's ∥ 直线', 'n ⊥ 平面内任一向量'][stop]!, 13],
  ],
  note:
    '一条直线，给一个点和一个方向就定了；一个平面，给一个点和一支法向量也定了。' +
    '于是「点在不在平面上」变成算 $n\\cdot(P-A)$ 是不是 0，「直线平不平行于平面」变成算 $s\\cdot n$ 是不是 0。<b>找位置关系，变成算共线和垂直</b>，后面的公式都搭在这上面。',
});

const direction = (dx: number, dy: number) => degrees(Math.atan2(-dy, dx));

/** Angles of lines and planes, all from the angle of two vectors. */
const sp6ang = stepper({
  lab: '三类角',
  vals: range(0, 2),
  i0: 1,
  fmt: oneOf('线线角', '线面角', '面面角'),
  fig: (stop) => [
    stop === 0 && [
      arrow(90, 150, 250, 150, C.blue),
      arrow(90, 150, 210, 62, C.red),
      arc(90, 150, 60, 0, direction(120, -88), MARK),
    ],
    stop === 1 && [
      plane([56, 140], [210, 158], [272, 112], [118, 94]),
      line(236, 66, 236, 126, C.axis, 1, '4 3'),
      line(120, 122, 236, 126, C.axis, 1.2, '4 3'),
      arrow(120, 122, 236, 66, C.blue),
      arc(120, 122, 40, direction(116, 4), direction(116, -56), MARK),
      text(176, 138, '射影', C.slate),
    ],
    stop === 2 && [
      line(150, 130, 150, 172, C.axis, 1.2, '4 3'),
      arrow(150, 130, 90, 66, C.blue),
      arrow(150, 130, 246, 68, C.red),
      arc(150, 130, 34, direction(96, -62), direction(-60, -64), MARK),
    ],
    text(24, 28, 'cos 值一律先求绝对值，再决定取锐角还是补角', C.blueInk),
  ],
  caption: (stop) =>
    [
      '线线角：两个方向向量夹角的锐角部分（0°～90°）',
      '线面角：斜线与它在面内射影的夹角（0°～90°），等于方向与法向量的“余角”',
      '面面角：两个法向量的夹角（或其补角），图上两个箭头就是两条法向量',
    ][stop]!,
  cells: (stop) => [
    ['用谁算', ['两个方向向量', '方向向量与法向量', '两个法向量'][stop]!, 13],
    ['范围', '[0°,90°]', 15],
  ],
  note:
    '三种角都先算两个向量夹角的 $|\\cos|$。线线角：两条直线的方向向量，算出来就是它的余弦。线面角：直线的方向向量和平面的法向量，得到的是余角，所以<b>它等于线面角的正弦</b>。' +
    '面面角：两个法向量，题目要的是二面角时，再看图决定取锐角还是补角。先取绝对值，符号就不会绊人。',
});

/** Collinear: proportional. Coplanar: one is a combination of the others. */
const sp6coll = stepper({
  lab: '判据',
  vals: [0, 1],
  i0: 1,
  fmt: oneOf('共线', '共面'),
  fig: (stop) => {
    const c: Point = stop === 0 ? [220, -40] : [156, -116];
    return [
      arrow(60, 154, 60 + c[0], 154 + c[1], MARK, stop === 0 ? 4 : 2.2),
      stop === 1 && [line(170, 134, 216, 38, C.red, 1, '4 3'), line(106, 58, 216, 38, C.blue, 1, '4 3')],
      arrow(60, 154, 170, 134, C.blue),
      arrow(60, 154, 106, 58, C.red),
      text(150, 152, 'a', C.blue),
      text(76, 104, 'b', C.red, 'end'),
      text(64 + c[0], 158 + c[1], 'c', MARK),
      text(24, 22, ['c = 2a：a 与 c 共线，三个向量也就共面', 'c = a + b，三向量共面'][stop]!, C.blueInk),
    ];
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
    '共线最好查：两个向量成比例，坐标交叉相乘相等。共面有两条路：算混合积 $(a,b,c)$ 是不是 0，或者直接找出 $\\lambda$、$\\mu$，使 $c=\\lambda a+\\mu b$。' +
    '证明题多半走第二条：<b>系数找出来，话就说完了</b>。',
});

export const spaceVectors = { sp6frame, sp6plane, sp6elem, sp6ang, sp6coll };
