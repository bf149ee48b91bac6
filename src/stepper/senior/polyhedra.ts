import { namesOf, stepper } from '../kit/model';
import { radians } from '../kit/num';
import type { Spot } from '../kit/paper';
import { range } from '../kit/plot';
import { regular, type Space, type SpaceOptions, space } from '../kit/space';

/** Corners and faces of polyhedra. */

/** Three, four or five edges out of one corner. */
const g4poly2 = stepper('棱数', range(0, 2), {
  fmt: (stop) => `${stop + 3} 条`,
  fig: (stop) => {
    const g = space([-1.5, 1.5], [-1.5, 1], [-0.25, 1.8], { ahead: true });
    const ends = regular(stop + 3, 1.4, [0, 0], 200);
    g.solid(ends, [[0, 0, 1.8]]);
    for (const [x, y] of ends)
      g.line([x, y], [1.14 * x, 1.14 * y, -0.25], 'blue', { width: 1.2, dash: true });
    g.dot([0, 0, 1.8], 'red', { name: 'O', toward: 0 });
  },
  caption: [
    '三条棱围出一个三面角：任两面角之和大于第三面角',
    '四面角：任一面角小于其余三个的和',
    '凸多面角：所有面角之和小于 360°',
  ],
  cells: (stop) => [
    ['面角之和', ['&lt; 360°（凸多面角）', '&lt; 360°（同样）', '&lt; 360°'][stop]!, 13],
    stop ? ['任一面角', '小于其余面角的和', 13] : ['任两面角之和', '大于第三个面角', 13],
  ],
  note: (stop) =>
    !stop
      ? '从 O 看，相邻两条棱夹的角叫面角。三面角里，两个面角加起来总比第三个大：不够大，两个面合不拢。'
      : '凸多面角的所有面角加起来<b>小于 360°</b>：等于 360° 就摊成了平面。正三角形每角 60°，一个顶点能放 3、4、5 个，放 6 个就平了；正多面体只有五种，原因就在这里。',
});

const ends = [1, -1];
const PHI = (1 + Math.sqrt(5)) / 2;
const TETRAHEDRON: readonly Spot[] = [[0, 0, 1], ...regular(3, Math.sqrt(8) / 3, [0, 0, -1 / 3], -134)];
const CUBE = ends.flatMap((x) => ends.flatMap((y) => ends.map((z): Spot => [x, y, z])));
const OCTAHEDRON = ends.flatMap((s): Spot[] => [[s, 0, 0], [0, s, 0], [0, 0, s]]); // biome-ignore format: corners
const ICOSAHEDRON = ends.flatMap((a) => ends.flatMap((b): Spot[] => [[0, a, b * PHI], [a, b * PHI, 0], [b * PHI, 0, a]])); // biome-ignore format: corners
const DODECAHEDRON = [
  ...CUBE,
  ...ends.flatMap((a) => ends.flatMap((b): Spot[] => [[0, a / PHI, b * PHI], [a / PHI, b * PHI, 0], [b * PHI, 0, a / PHI]])),
]; // biome-ignore format: corners

const REGULAR = [
  { name: '正四面体', v: 4, e: 6, f: 4, corners: TETRAHEDRON },
  { name: '正六面体', v: 8, e: 12, f: 6, corners: CUBE },
  { name: '正八面体', v: 6, e: 12, f: 8, corners: OCTAHEDRON },
  { name: '正二十面体', v: 12, e: 30, f: 20, corners: ICOSAHEDRON },
  { name: '正十二面体', v: 20, e: 30, f: 12, corners: DODECAHEDRON },
];

/** A regular polyhedron in a ball of radius 1, turned a little, so that no edge hides another. */
function drawn(stop: number, options: SpaceOptions): Space {
  const g = space([-1, 1], [0, 0], [-1, 1], { ahead: true, ...options });
  const [turn, size] = [radians(24), Math.hypot(...(REGULAR[stop]!.corners[0] as readonly number[]))];
  const corners = REGULAR[stop]!.corners.map(([x, y, z = 0]): Spot => [
    (x * Math.cos(turn) - y * Math.sin(turn)) / size, (x * Math.sin(turn) + y * Math.cos(turn)) / size, z / size,
  ]); // biome-ignore format: one point
  g.solid(corners);
  if (stop < 3) g.dots(corners, 'red', { r: 2.8 });
  return g;
}

const SOLIDS = ['四面体', '正方体', '八面体'];

/** Corners less edges plus faces. */
const g4eu = stepper('多面体', SOLIDS, {
  i0: 1,
  fig: (stop) => {
    const { v, e, f } = REGULAR[stop]!;
    drawn(stop, { title: `V=${v}　E=${e}　F=${f}　→　V−E+F=${v - e + f}` });
  },
  caption: '欧拉公式：顶点数 − 棱数 + 面数恒等于 2（简单多面体）',
  cells: (stop) => {
    const { v, e, f } = REGULAR[stop]!;
    return [
      ['顶点 / 棱 / 面', `${v} / ${e} / ${f}`],
      ['V−E+F', v - e + f],
    ];
  },
  note:
    '三个立体的数不全一样，V−E+F 却都是 2。拉长、压扁、磨圆，只要不撕开、不打洞，这个数就不变。切掉正方体一个角试试：少 1 个顶点，多 3 个，棱多 3 条，面多 1 个，还是 2。' +
    '打一个穿透的洞，它就变成 0，不过带洞的面要先切成没有洞的。<b>数棱别数两遍</b>：正方体 6 个面、每面 4 条边，24 条边两两贴成 12 条棱。和面角的条件合起来，就推得出正多面体只有五种。',
});

const x9plat = stepper('多面体', namesOf(REGULAR), {
  fig: (stop) => {
    const { name, v, e, f } = REGULAR[stop]!;
    drawn(stop, {
      title: name,
      aside: [`面数 ${f}`, `棱数 ${e}`, `顶点 ${v}`],
      foot: '每个面是正多边形、每个顶点伸出同样多的棱',
    });
  },
  size: [340, 184],
  caption: '五个正多面体，一张表就能全记住',
  cells: (stop) => [
    ['顶点 V', REGULAR[stop]!.v],
    ['棱 E', REGULAR[stop]!.e],
  ],
  note: [
    '每个顶点处 3 个正三角形，角加起来 180°，离一整圈还差一半，所以尖得很。',
    '每个顶点 3 个正方形，共 270°。把六个面的中心连起来，里面是一个正八面体：<b>面数和顶点数正好对调</b>。考题爱问球：棱长 2，里面最大的球半径 1，外面套住它的球半径 $\\sqrt3$。',
    '它是两个底贴底的四棱锥，每个顶点 4 个正三角形。棱长 a，体积是 $2\\times\\frac13a^2\\cdot\\frac{\\sqrt2}2a=\\frac{\\sqrt2}3a^3$。',
    '20 个三角形有 60 条边，两两贴成 30 条棱；每个顶点 5 个角，60 ÷ 5 = 12 个顶点。一个顶点处再放第 6 个，就是 360°，摊平了，合不拢。',
    '面是正五边形，12 个面共 60 条边，两两贴成 30 条棱；每个顶点 3 个角，60 ÷ 3 = 20 个顶点。面换成正六边形，3 个角就是 360°，摊平了：<b>正多面体只有这五种</b>。',
  ],
});

const x9eu = stepper('多面体', SOLIDS, {
  i0: 1,
  fig: (stop) => {
    const { v, e, f } = REGULAR[stop]!;
    drawn(stop, {
      title: SOLIDS[stop]!,
      aside: [`V = ${v}`, `E = ${e}`, `F = ${f}`, [`V − E + F = ${v - e + f}`, 'blue']],
      foot: [
        ['挖穿一个洞（带洞的面先切开），这个和就变成 0', 'red'],
        ['—— 所以“等于 2”只对无洞的多面体成立', 'red'],
      ],
    });
  },
  size: [340, 184],
  caption: '欧拉公式数的是“顶点、棱、面”，跟形状长什么样无关',
  cells: (stop) => [
    ['V − E + F', REGULAR[stop]!.v - REGULAR[stop]!.e + REGULAR[stop]!.f],
    ['是否成立', '恒等于 2'],
  ],
  note:
    '它常倒着用。足球有 12 个五边形、20 个六边形：F = 32，边共 60 + 120 = 180 条，两两贴成 E = 90，所以 V = 2 + 90 − 32 = 60。' +
    '捏一捏、拉一拉，三个数都不变。<b>挖一个穿透的洞就不是 2 了</b>：方框形的积木，把两个带洞的面各切成 4 块没有洞的，再数，16 − 32 + 16 = 0。',
});

export const polyhedra = { g4poly2, g4eu, x9plat, x9eu };
