import { stepper } from '../kit/model';
import { radians } from '../kit/num';
import type { Spot } from '../kit/paper';
import { range } from '../kit/plot';
import { type Space, space } from '../kit/space';

/** Lines and planes in space. */

/** The room over the plane α, up to a height. */
function over(height: number): Space {
  const g = space([0, 3], [0, 2], [0, height]);
  g.plane('α');
  return g;
}
/** The point of an upright plane so far from its edge at x, turned to the left from the ground. */
const leaning = (x: number, angle: number) => (reach: number, depth: number): Spot => [
  x - reach * Math.cos(radians(angle)), depth, reach * Math.sin(radians(angle)),
]; // biome-ignore format: one point

/** A line through two points of a plane stays in it. */
const g4plane = stepper('倾斜', range(0, 3), {
  i0: 1,
  fig: (tilt) => {
    const g = over(0);
    const along = (k: number): Spot => [0.5 + 1.1 * k, 0.7 + (0.2 + 0.22 * tilt) * k];
    g.line(along(-0.15), along(1.9), 'blue');
    g.dot(along(0), 'ochre', { name: 'A', toward: -90 });
    g.dot([2.4, 0.45], 'ochre', { name: 'B', toward: -45 });
    g.dot(along(1), 'red', { name: 'P', toward: -45 });
  },
  caption: '平面 α：一个平行四边形就够表达「无限延展」；A、B 在面上，P 也在面上',
  cells: () => [
    ['平面 α', '画成平行四边形', 13],
    ['要点', '点 A、B、P 都在面上', 13],
  ],
  note: (tilt) =>
    (tilt === 3
      ? '平面没有边，平行四边形只是画出来的一块。A 和 P 都在 α 上，连成的直线就整条在 α 上，斜着放也出不去。'
      : '') +
    'A、B、P 不在一条直线上，<b>过这三点的平面只有一个</b>。三条腿的凳子不会晃，就是这个道理；四条腿的会晃，因为第四点不一定在那个面上。',
});

/** Common points tell the three positions apart. */
const g4lin = stepper('位置', ['线在面内', '相交', '平行'], {
  i0: 1,
  fig: (stop) => {
    const g = space([0, 3], [0, 2], [-0.4, 1.1]);
    g.plane('α');
    const height = stop === 2 ? 0.9 : 0;
    if (stop !== 1) g.line([0.25, 0.9, height], [2.8, 0.9, height], 'blue', { name: 'l', toward: 90 });
    else {
      const through = (up: number): Spot => [1.5 - 0.4 * up, 1, up];
      g.line(through(0), through(1.1), 'blue', { name: 'l' });
      g.line(through(0), through(-0.42), 'blue', { dash: true, width: 1.4 });
      g.line(through(-0.42), through(-0.75), 'blue');
      g.dot([1.5, 1], 'red', { name: 'A', toward: 0 });
    }
  },
  caption: [
    '直线 l ⊂ 平面 α（有两个公共点就够了）',
    'l 与 α 相交，只有一个公共点 A',
    'l ∥ α：没有公共点（但 l 不在 α 内）',
  ],
  cells: (stop) => [
    ['公共点个数', ['无穷多个', '1 个', '0 个'][stop]!, 15],
    ['判定', ['l ⊂ α', 'l ∩ α = A', 'l ∥ α'][stop]!, 13],
  ],
  note: [
    '有两个公共点，整条线就都在面内，公共点有无数个。',
    '直线和平面只有三种位置，数公共点就分得开：无穷多个、1 个、0 个。',
    '画出来没碰上不算平行，线和面都能延长。<b>要证 l ∥ α，在 α 里找一条和 l 平行的直线</b>，还要说明 l 不在 α 内。',
  ],
});

/** Two planes meet in a line, never in a single point. */
const g4sect = stepper('夹角', [20, 40, 60, 80], {
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const g = over(1.35);
    const at = leaning(1.6, angle);
    g.face([at(0, 0), at(1.35, 0), at(1.35, 2), at(0, 2)]);
    g.line([1.6, 0], [1.6, 2], 'red');
    g.angle([1.6, 0], [0, 0], at(1, 0));
    g.center([at(1.1, 1.75), at(1.1, 0.25)], 'β', 'blue');
    g.name([1.6, 2], '棱 l', 0, 'red');
  },
  caption: (angle) => `两平面相交于一条棱；夹角 ${angle}° 就是 β 的倾角`,
  cells: (angle) => [
    ['公共元素', '一条直线（棱）', 14],
    ['夹角', `${angle}°`],
  ],
  note:
    '两个不重合的平面要么平行，要么交于一条直线，<b>不会只碰一个点</b>：有一个公共点，就有过这点的一整条公共直线。纸角戳在桌面上像只碰一点，把纸延长，它就切过桌面了。' +
    '所以看两个面，先找这条交线，也就是棱，再量两边张开多大，这就是二面角。',
});

/** Skew lines are measured after one has moved to the other. */
const g4skew = stepper('夹角', [15, 30, 45, 60], {
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const g = over(1.1);
    const t = radians(angle);
    const at = (reach: number, z: number): Spot => [0.8 + reach * Math.cos(t), 0.4 + reach * Math.sin(t), z];
    for (const reach of [-0.25, 1.65])
      g.line(at(reach, 0), at(reach, 1.1), 'guide', { width: 1, dash: true });
    g.line([0.15, 0.4], [2.7, 0.4], 'blue');
    g.line(at(-0.25, 0), at(1.65, 0), 'ochre', { dash: true });
    g.line(at(-0.25, 1.1), at(1.65, 1.1), 'red');
    g.angle([0.8, 0.4], [2.7, 0.4], at(1, 0), 44, 'orange', { name: `θ = ${angle}°` });
    g.name([2.7, 0.4], 'l₁', 0, 'blue');
    g.name(at(1.65, 1.1), 'l₂', 0, 'red');
  },
  caption: '异面直线：把 l₂ 平移到与 l₁ 相交，夹角才是它们所成的角',
  cells: (angle) => [
    ['所成角', `${angle}°`],
    ['做法', '平移成相交再量', 13],
  ],
  note: (angle) =>
    'l₁ 和 l₂ 一低一高，永远碰不到，没有顶点，角就没处量。把 l₂ <b>平移</b>下来，成为黄色虚线，和 l₁ 相交了，再量锐角或直角。' +
    (angle > 15 ? '平移不改方向，移到哪里量都一样，以后用两个方向向量就能直接算。' : ''),
});

/** Perpendicular to two crossing lines is perpendicular to all. */
const g4perp = stepper('面内旋转', [0, 15, 30, 45], {
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const g = over(1.6);
    const at = (reach: number, turn: number): Spot => [
      1.5 + reach * Math.cos(turn),
      1 + reach * Math.sin(turn),
    ];
    g.line([1.5, 0.15], [1.5, 1.85], 'blue');
    g.line(at(-1.15, radians(angle)), at(1.15, radians(angle)), 'orange');
    g.line([1.5, 1], [1.5, 1, 1.6], 'blue', { name: 'l', toward: 0 });
    g.square([1.5, 1], [1.5, 1, 1], at(1, radians(angle)), 'orange');
    g.square([1.5, 1], [1.5, 1, 1], [1.5, 0], 'blue');
    g.dot([1.5, 1], 'ink', { name: 'O', toward: -45 });
  },
  caption: (angle) =>
    angle
      ? 'l ⊥ α 的含义：α 内过 O 的每一条直线都与 l 成 90°（旋转第二条线，直角标记不变）'
      : '橙线在 α 内绕着 O 转，盯住它和 l 的直角标记',
  cells: (angle) => [
    angle ? ['l 与 α 内直线', '90°（恒定）', 15] : ['l 和橙线的夹角', '90°'],
    ['判据', '垂直面内两条相交直线', 12],
  ],
  ask: '蓝线 l 垂直于 α 里两条相交的直线：橙线，和从前到后的那条。转一转橙线再看。',
  note:
    '橙线在面里怎么转，都和 l 成 90°。面里的直线有无穷多条，不用一条条查：<b>只要 l 垂直于面里两条相交的直线</b>，就垂直于整个平面。' +
    '只查一条不够：旗杆往正左方倒，仍然垂直于从前到后的那条线，却不再垂直于地面。求距离、找垂足，都靠这个判据。',
});

/** A dihedral angle is measured between perpendiculars to its edge. */
const g4dih = stepper('二面角', [30, 60, 90, 120, 150], {
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const g = space([0, 3], [0, 2], [0, 1.35]);
    const at = leaning(1.5, angle);
    g.face([[0, 0], [1.5, 0], [1.5, 2], [0, 2]], 'guide');
    g.face([at(0, 0), at(1.35, 0), at(1.35, 2), at(0, 2)]);
    g.line([1.5, 0], [1.5, 2], 'red');
    for (const end of [at(1.35, 0.8), [0, 0.8] as const]) g.line([1.5, 0.8], end, 'blue', { dash: true });
    g.angle([1.5, 0.8], [0, 0.8], at(1, 0.8), 24, 'orange', { name: `θ = ${angle}°` });
    g.dot([1.5, 0.8]);
    g.name([1.5, 0], '棱', 0, 'red');
  }, // biome-ignore format: corners
  caption: '二面角＝棱 + 两个半平面；在棱上取点、各自作垂线，量出来的平面角就是它的大小',
  cells: (angle) => [
    ['二面角大小', `${angle}°`],
    ['等于 90° 时', '两面互相垂直', 13],
  ],
  note: (angle) =>
    '在棱上取一点，在两个面里各作一条<b>垂直于棱</b>的射线，它们的夹角就是二面角的平面角。' +
    (angle > 30 ? '换棱上别的点，量出来一样。' : '') +
    '射线不垂直于棱就不行：把两支都往棱的同一头歪，夹角越来越小，快成 0 了，两个面却没有合上。范围是 $0^\\circ\\sim180^\\circ$。',
});

const LENGTH = 1.8;

/** A slanting line, its foot and its shadow. */
const g4proj = stepper('斜线与面角', [20, 35, 50, 65, 80], {
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const g = over(LENGTH);
    const x = 0.65 + LENGTH * Math.cos(radians(angle));
    const [a, h, p]: Spot[] = [[0.65, 0.9], [x, 0.9], [x, 0.9, LENGTH * Math.sin(radians(angle))]]; // biome-ignore format: points
    g.line(a!, h!, 'ochre', { width: 3 });
    g.line(p!, h!, 'red', { dash: true });
    g.line(a!, p!, 'blue', { width: 2.2 });
    g.square(h!, p!, a!);
    g.dot(p!, 'blue', { name: 'P' });
    g.name(h!, 'H', -45, 'red');
    g.name(a!, 'A', 180);
    g.angle(a!, h!, p!, 20, 'orange', { name: `θ = ${angle}°` });
  },
  caption: '斜线 PA 与平面所成的角，就是它与射影 AH 的夹角；PH ⊥ α 给出垂足 H',
  cells: (angle) => [
    ['所成角 θ', `${angle}°`],
    ['射影\u00a0/\u00a0斜线', Math.cos(radians(angle)).toFixed(2)], // plain blanks would be heard as a list
  ],
  note:
    '从 P 垂直落到面上，垂足 H 只有一个，金线 AH 就是斜线的<b>射影</b>，像太阳在头顶时的影子。斜线和射影的夹角，就是线面角，$\\cos\\theta=\\dfrac{AH}{AP}$：线一样长，影子越短，就越陡。' +
    'A 出发的面内直线很多，和斜线夹的角都不小于 θ，射影夹的最小。求距离、求角，先找这个直角三角形。',
});

export const linesAndPlanes = { g4plane, g4lin, g4sect, g4skew, g4perp, g4dih, g4proj };
