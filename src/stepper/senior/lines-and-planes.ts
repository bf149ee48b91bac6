import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { radians } from '../kit/num';
import { range } from '../kit/plot';
import { alpha, inSpace, square } from '../kit/solids';
import { dot, line, type Point, path, poly, text } from '../kit/svg';

/** Lines and planes in space. */

const second = { stroke: C.blue, width: 1.2, opacity: 0.75 };
const nameAlpha = () => text(...inSpace(0.22, 0.16), 'α', C.blueInk);
const theta = (angle: number, x: number, y: number) => text(x, y, `θ = ${angle}°`, C.ochre);

/** The mark of an angle in the upright plane at a depth, from the right (1) or the left (−1) upwards. */
const upright = (x: number, depth: number, radius: number, angle: number, facing: 1 | -1) =>
  path(
    range(0, 30).map((k) => {
      const t = radians((angle * k) / 30);
      return inSpace(x + facing * radius * Math.cos(t), depth, radius * Math.sin(t));
    }),
    C.ochre,
    1.6,
  );

/** A line through two points of a plane stays in it. */
const g4plane = stepper({
  lab: '倾斜',
  vals: range(0, 3),
  i0: 1,
  fig: (tilt) => {
    const [a, b] = [inSpace(0.5, 0.7), inSpace(2.4, 0.45)];
    const p = inSpace(1.6, 0.9 + 0.22 * tilt);
    const along = (k: number) => inSpace(0.5 + 1.1 * k, 0.7 + (0.2 + 0.22 * tilt) * k);
    return [
      alpha(),
      nameAlpha(),
      line(...along(-0.15), ...along(1.6), C.blue, 1.8),
      dot(...a, C.ochre, 3.4),
      dot(...b, C.ochre, 3.4),
      dot(...p, C.red, 3.6),
      text(a[0], a[1] + 15, 'A', C.ochre, 'middle'),
      text(b[0] + 7, b[1] + 4, 'B', C.ochre),
      text(p[0] + 5, p[1] + 15, 'P', C.red),
    ];
  },
  caption: '平面 α：一个平行四边形就够表达「无限延展」；A、B 在面上，P 也在面上',
  cells: () => [
    ['平面 α', '画成平行四边形', 13],
    ['要点', '点 A、B、P 都在面上', 13],
  ],
  note:
    '平面没有边，平行四边形只是画出来的一块。A 和 P 都在 α 上，连成的直线就整条在 α 上，斜着放也出不去。' +
    'A、B、P 不在一条直线上，<b>过这三点的平面只有一个</b>。三条腿的凳子不会晃，就是这个道理；四条腿的会晃，因为第四点不一定在那个面上。',
});

/** Common points tell the three positions apart. */
const g4lin = stepper({
  lab: '位置',
  vals: range(0, 2),
  i0: 1,
  fmt: oneOf('线在面内', '相交', '平行'),
  fig: (stop) => {
    const a = inSpace(1.5, 1);
    const below = (k: number): Point => [a[0] + 24 * k, a[1] + 71 * k];
    return [
      alpha(),
      nameAlpha(),
      stop === 0 && [
        line(...inSpace(0.25, 0.9), ...inSpace(2.8, 0.9), C.blue, 2),
        text(234, 131, 'l', C.blue),
      ],
      stop === 1 && [
        line(...below(-1.05), ...a, C.blue, 2),
        line(...a, ...below(0.47), C.hidden, 1.6, '4 3'),
        line(...below(0.47), ...below(0.7), C.blue, 2),
        dot(...a, C.red, 3.8),
        text(a[0] + 8, a[1] + 2, 'A', C.red),
        text(below(-1)[0] + 8, below(-1)[1] + 8, 'l', C.blue),
      ],
      stop === 2 && [
        line(...inSpace(0.25, 0.9, 1), ...inSpace(2.8, 0.9, 1), C.blue, 2),
        text(249, 92, 'l', C.blue),
      ],
    ];
  },
  caption: oneOf(
    '直线 l ⊂ 平面 α（有两个公共点）',
    'l 与 α 相交，只有一个公共点 A',
    'l ∥ α：没有公共点（但 l 不在 α 内）',
  ),
  cells: (stop) => [
    ['公共点个数', ['无穷多个', '1 个', '0 个'][stop]!, 15],
    ['判定', ['l ⊂ α', 'l ∩ α = A', 'l ∥ α'][stop]!, 13],
  ],
  note:
    '直线和平面只有这三种位置，数公共点就分得开。有两个公共点，整条线就都在面内；只有一个，是相交；一个也没有，是平行。' +
    '画出来没碰上不算平行，线和面都能延长。<b>要证 l ∥ α，在 α 里找一条和 l 平行的直线</b>，还要说明 l 不在 α 内。',
});

/** Two planes meet in a line, never in a single point. */
const g4sect = stepper({
  lab: '夹角',
  vals: [20, 40, 60, 80],
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const at = (reach: number, depth: number) =>
      inSpace(1.6 - reach * Math.cos(radians(angle)), depth, reach * Math.sin(radians(angle)));
    return [
      poly([at(0, 0), at(-0.3, 0), at(-0.3, 2), at(0, 2)], C.blueWash, second),
      alpha(),
      nameAlpha(),
      poly([at(0, 0), at(1.35, 0), at(1.35, 2), at(0, 2)], C.blueWash, second),
      line(...inSpace(1.6, 0), ...inSpace(1.6, 2.2), C.red, 2.2),
      upright(1.6, 0, 0.5, angle, -1),
      text(at(1.35, 2)[0], at(1.35, 2)[1] - 6, 'β', C.blueInk, 'middle'),
      text(inSpace(1.6, 2.2)[0] + 6, inSpace(1.6, 2.2)[1] + 2, '棱 l', C.red),
    ];
  },
  caption: (angle) => `两平面相交于一条棱；夹角 ${angle}° 时 β 的倾角`,
  cells: (angle) => [
    ['公共元素', '一条直线（棱）', 14],
    ['夹角', `${angle}°`],
  ],
  note:
    '两个平面要么平行，要么交于一条直线，<b>不会只碰一个点</b>：有一个公共点，就有过这点的一整条公共直线。纸角戳在桌面上像只碰一点，把纸延长，它就切过桌面了。' +
    '所以看两个面，先找棱，再量两边张开多大。',
});

/** Skew lines are measured after one has moved to the other. */
const g4skew = stepper({
  lab: '夹角',
  vals: [15, 30, 45, 60],
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const t = radians(angle);
    const at = (reach: number, height: number) =>
      inSpace(0.8 + reach * Math.cos(t), 0.4 + reach * Math.sin(t), height);
    return [
      alpha(),
      [-0.25, 1.65].map((reach) => line(...at(reach, 0), ...at(reach, 1.1), C.tick, 1, '2 3')),
      line(...inSpace(0.15, 0.4), ...inSpace(2.7, 0.4), C.blue, 2),
      line(...at(-0.25, 0), ...at(1.65, 0), C.ochre, 1.8, '5 4'),
      line(...at(-0.25, 1.1), ...at(1.65, 1.1), C.red, 2),
      path(
        range(0, 20).map((k) =>
          inSpace(0.8 + 0.7 * Math.cos((t * k) / 20), 0.4 + 0.7 * Math.sin((t * k) / 20)),
        ),
        C.ochre,
        1.6,
      ),
      text(inSpace(2.7, 0.4)[0] + 5, inSpace(2.7, 0.4)[1] + 4, 'l₁', C.blue),
      text(at(1.65, 1.1)[0] + 6, at(1.65, 1.1)[1] + 4, 'l₂', C.red),
      theta(angle, 24, 24),
    ];
  },
  caption: '异面直线：把 l₂ 平移到与 l₁ 相交，夹角才是它们所成的角',
  cells: (angle) => [
    ['所成角', `${angle}°`],
    ['做法', '平移成相交再量', 13],
  ],
  note:
    'l₁ 和 l₂ 一低一高，永远碰不到，没有顶点，角就没处量。把 l₂ <b>平移</b>下来，成为黄色虚线，和 l₁ 相交了，再量锐角或直角。平移不改方向，移到哪里量都一样。' +
    '所以异面直线所成的角不超过 90°。方向既然不变，以后用两个方向向量就能直接算。',
});

/** Perpendicular to two crossing lines is perpendicular to all. */
const g4perp = stepper({
  lab: '面内旋转',
  vals: [0, 15, 30, 45],
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const t = radians(angle);
    const [o, top, back] = [inSpace(1.5, 1), inSpace(1.5, 1, 1.6), inSpace(1.5, 1.85)];
    const at = (reach: number) => inSpace(1.5 + reach * Math.cos(t), 1 + reach * Math.sin(t));
    return [
      alpha(),
      nameAlpha(),
      line(...inSpace(1.5, 0.15), ...back, '#7FA9D4', 1.8),
      line(...at(-1.15), ...at(1.15), C.orange, 2),
      line(...o, ...top, C.blue, 2.2),
      square(o, top, back),
      dot(...o, C.slate, 3),
      text(top[0] + 7, top[1] + 10, 'l', C.blue),
      text(o[0] + 6, o[1] + 17, 'O', C.slate),
    ];
  },
  caption: 'l ⊥ α 的含义：α 内过 O 的每一条直线都与 l 成 90°（旋转第二条线，直角标记不动）',
  cells: () => [
    ['l 与 α 内直线', '90°（恒定）', 14],
    ['判据', '垂直面内两条相交直线', 12],
  ],
  note:
    '橙线在面里怎么转，都和 l 成 90°。面里的直线有无穷多条，不用一条条查：<b>只要 l 垂直于两条相交的直线</b>，就垂直于整个平面。' +
    '只查一条不够：旗杆往正后方倒，仍然垂直于左右方向的那条线，却不再垂直于地面。',
});

/** A dihedral angle is measured between perpendiculars to its edge. */
const g4dih = stepper({
  lab: '二面角',
  vals: [30, 60, 90, 120, 150],
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const t = radians(angle);
    const at = (reach: number, depth: number) =>
      inSpace(1.5 - reach * Math.cos(t), depth, reach * Math.sin(t));
    return [
      poly([inSpace(1.5, 0), inSpace(0, 0), inSpace(0, 2), inSpace(1.5, 2)], C.face, {
        stroke: C.axis,
        width: 1.3,
      }),
      poly([at(0, 0), at(1.35, 0), at(1.35, 2), at(0, 2)], C.blueWash, second),
      line(...at(0, 0), ...at(0, 2), C.red, 2.2),
      line(...at(0, 0.8), ...at(1.35, 0.8), C.blue, 1.8, '5 4'),
      line(...at(0, 0.8), ...inSpace(0, 0.8), C.blue, 1.8, '5 4'),
      upright(1.5, 0.8, 0.5, angle, -1),
      dot(...at(0, 0.8), C.slate, 3),
      text(at(0, 0)[0], at(0, 0)[1] + 16, '棱', C.red, 'middle'),
      theta(angle, 24, 24),
    ];
  },
  caption: '二面角＝棱 + 两个半平面；在棱上取点、各自作垂线，量出来的平面角就是它的大小',
  cells: (angle) => [
    ['二面角大小', `${angle}°`],
    ['等于 90° 时', '两面互相垂直', 13],
  ],
  note:
    '在棱上取一点，在两个面里各作一条<b>垂直于棱</b>的射线，它们的夹角就是二面角的平面角。换棱上别的点，量出来一样。' +
    '射线不垂直于棱就不行：把两支都往棱的方向歪，夹角越来越小，快成 0 了，书却没有合上。范围是 $0^\\circ\\sim180^\\circ$。',
});

const LENGTH = 1.8;

/** A slanting line, its foot and its shadow. */
const g4proj = stepper({
  lab: '斜线与面角',
  vals: [20, 35, 50, 65, 80],
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const t = radians(angle);
    const x = 0.5 + LENGTH * Math.cos(t);
    const [a, p, h] = [inSpace(0.5, 0.9), inSpace(x, 0.9, LENGTH * Math.sin(t)), inSpace(x, 0.9)];
    return [
      alpha(),
      nameAlpha(),
      line(...a, ...h, C.ochre, 3),
      line(...p, ...h, C.red, 1.6, '4 3'),
      line(...a, ...p, C.blue, 2.2),
      upright(0.5, 0.9, 0.36, angle, 1),
      square(h, p, angle < 75 ? a : inSpace(x + 1, 0.9), 8),
      dot(...p, C.blue, 3.6),
      text(p[0] + 5, p[1] - 6, 'P', C.blueInk),
      text(a[0] - 5, a[1] + 14, 'A', C.slate, 'end'),
      text(h[0] + 4, h[1] + 16, 'H', C.red),
      theta(angle, 24, 24),
    ];
  },
  caption: '斜线 PA 与平面所成的角，就是它与射影 AH 的夹角；PH ⊥ α 给出垂足 H',
  cells: (angle) => [
    ['所成角 θ', `${angle}°`],
    ['射影 / 斜线', Math.cos(radians(angle)).toFixed(2)],
  ],
  note:
    '从 P 垂直落到面上，垂足 H 只有一个，金线 AH 就是斜线的<b>射影</b>，像正午的影子。斜线和射影的夹角，就是线面角，$\\cos\\theta=\\dfrac{AH}{AP}$：影子越短，线越陡。' +
    'A 出发的面内直线很多，和斜线夹的角都不小于 θ，射影夹的最小。求距离、求角，先找这个直角三角形。',
});

export const linesAndPlanes = { g4plane, g4lin, g4sect, g4skew, g4perp, g4dih, g4proj };
