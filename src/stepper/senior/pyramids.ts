import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { range, rule, title } from '../kit/plot';
import { ngon } from '../kit/shapes';
import { edged, square } from '../kit/solids';
import { type Art, dot, line, type Point, path, poly, text } from '../kit/svg';

/** Solids with flat faces: how to draw them, and what to measure in them. */

const middle = ([ax, ay]: Point, [bx, by]: Point): Point => [(ax + bx) / 2, (ay + by) / 2];

/** The flat figure on the left, its oblique drawing on the right as far as it has got. */
const x9cobl = stepper({
  lab: '步骤',
  vals: range(0, 2),
  fmt: oneOf('第一步 定轴', '第二步 转 45°', '第三步 减半'),
  fig: (stop) => {
    const [O, side] = [[186, 172] as Point, 84];
    const slant = (length: number): Point => [length * Math.SQRT1_2, -length * Math.SQRT1_2];
    const [dx, dy] = [[0, -side] as Point, slant(side), slant(side / 2)][stop]!;
    const [tip, corner]: [Point, Point] = [[O[0] + dx, O[1] + dy], [O[0] + side + dx, O[1] + dy]];
    return [
      [
        rule('第一步：x 轴（横向）与原图一致，长度照搬', '左右方向一个数也不变小，只把 y 轴转过去'),
        rule('第二步：y 轴与 x 轴成 45°，直角没了', '原来正方形画出来是平行四边形，边长还是原长'),
        rule('第三步：y 方向长度减半，横向不动', '面积变成 √2/4 ≈ 0.354 倍，这就是斜二测面积比'),
      ][stop],
      poly([[50, 172], [134, 172], [134, 88], [50, 88]], C.face, { stroke: C.axis, width: 1.4 }),
      text(92, 188, '原图', C.slate, 'middle'),
      stop > 0 && line(O[0], O[1], O[0], O[1] - side, C.cross, 1.4, '4 3'),
      poly([O, [O[0] + side, O[1]], corner, tip], C.face, { stroke: C.axis, width: 1.4, dash: stop ? undefined : '4 3' }),
      line(...O, O[0] + side, O[1], C.red, 2.4),
      stop > 0 && [line(...O, ...tip, C.blue, 2.4), text(O[0] + 24, O[1] - 6, '45°', C.red)],
      stop === 2 && text(tip[0] + 6, tip[1] - 8, '纵长 = 原长 × ½', C.ochre),
      text(O[0] + side / 2, 188, '斜二测图', C.slate, 'middle'),
    ];
  }, // biome-ignore format: a list of points
  size: [340, 196],
  caption: '斜二测三件事：横不变、竖转 45°、竖减半',
  cells: (stop) => [
    ['这一步', ['x 轴与原图一致', 'y 轴与 x 轴成 45°', 'y 方向长度减半'][stop]!, 13],
    ['结果', ['横向尺寸照搬', '直角变成 45°', '面积乘 √2/4'][stop]!, 13],
  ],
  note: (stop) =>
    [
      '先在原图上挑两条互相垂直的线当轴，挑得好，要画的点大多在轴上。平行于 x 轴的线段，画出来还平行于 x 轴，一样长。',
      '转过去的只有竖的方向。平行的还平行，直角却成了 45° 或 135°：<b>看直观图，不能用眼睛判垂直</b>。这一步画出来太深，不像，所以还要减半。',
      '高只剩 $\\frac12\\times\\frac{\\sqrt2}2=\\frac{\\sqrt2}4$，底没变，面积就乘这个数。题目常倒着问：直观图面积是 √2，原图是 $\\sqrt2\\div\\frac{\\sqrt2}4=4$。<b>还原时竖的要乘 2，再立直</b>。',
    ][stop]!,
});

const x9cpyr2 = stepper({
  lab: '看哪个三角形',
  vals: range(0, 2),
  fmt: oneOf('侧棱 · 高 · 半径', '斜高 · 高 · 边心距', '高的落点'),
  fig: (stop) => {
    const O: Point = [stop < 2 ? 170 : 120, 160];
    const base = ngon(...O, 78, 23, 4, stop === 1 ? -0.35 : 0.5);
    const S: Point = [stop < 2 ? O[0] : 246, 56];
    const M = middle(base[0]!, base[1]!);
    const [end, name] = stop ? ([M, 'M'] as const) : ([base[0]!, 'A'] as const);
    const below: Point = [S[0], O[1]];
    return [
      [
        rule('△SOA：侧棱 l、高 h、底半径 R', 'l² = h² + R² —— 求侧棱、求外接球先算这条'),
        rule('△SOM：斜高 m、高 h、边心距 r', 'm² = h² + r² —— 求侧面积、求侧面高先算这条'),
        rule('斜棱锥的高落点在底面外', '高是“顶点到底面所在平面”的距离，不一定落在底面内'),
      ][stop],
      edged(base, [S]),
      stop < 2
        ? [
            poly([S, O, end], C.red, { opacity: 0.16 }),
            line(...S, ...O, C.ochre, 1.8, '5 3'),
            line(...O, ...end, C.blue, 2),
            line(...S, ...end, C.red, 2.4),
            square(O, S, end),
            dot(...O, C.ochre, 3),
            dot(...end, C.red, 3),
            text(O[0] - 7, O[1] + 8, 'O', C.ochre, 'end'),
            text(end[0] + 5, end[1] + 14, name, C.red),
          ]
        : [
            path([O, below], C.hidden, 1.4, '4 3'),
            line(...S, ...below, C.ochre, 1.8, '5 3'),
            square(below, S, O),
            dot(...below, C.ochre, 3),
            text(below[0] + 7, 112, 'h', C.ochre),
            text(below[0] + 7, below[1] + 6, '垂足', C.ochre),
          ],
      dot(...S, C.red),
      text(S[0] + 8, S[1] + 4, 'S', C.red),
    ];
  },
  size: [340, 196],
  caption: '正棱锥只有两个直角三角形：侧棱型 与 斜高型',
  cells: (stop) => [
    ['关系', ['l² = h² + R²', 'm² = h² + r²', 'h 不一定落底面内'][stop]!, 12.5],
    ['用来算', ['侧棱、外接球', '侧面积、斜高', '体积、点到面距离'][stop]!, 12.5],
  ],
  note: (stop) =>
    [
      'R 是底面中心到<b>顶点</b>的距离。底面是边长 6 的正方形，$R=3\\sqrt2$，不是 3。高 4，侧棱就是 $\\sqrt{16+18}=\\sqrt{34}$。',
      'r 是底面中心到<b>边</b>的距离，M 在边的正中间。还是边长 6、高 4：r = 3，斜高 $\\sqrt{16+9}=5$。四个侧面，每个 $\\frac12\\times6\\times5=15$，一共 60。',
      '歪着的棱锥，上面两个直角三角形都没有了。体积照算：$\\frac13$ 底面积乘高，高是金色那条，<b>不是任何一条棱</b>。正棱锥要两条都满足：底面是正多边形，S 正对中心。',
    ][stop]!,
});

const x9cfru = stepper({
  lab: '看什么',
  vals: range(0, 2),
  fmt: oneOf('还原成锥', '三样零件', '公式里的根号'),
  fig: (stop) => {
    /** The face at a part of the way up to the apex: as much smaller. */
    const face = (up: number) => ngon(150, 170 - 116 * up, 76 * (1 - up), 21 * (1 - up), 4, 0.5);
    const S: Point = [150, 54];
    return [
      [
        rule('侧棱延长线交于一点 S', '棱台 = 棱锥截掉上面一小块，复原就回到锥'),
        rule('三样零件：上底 S上、下底 S下、高 h', '高是两底面所在平面的距离，不是侧棱，也不是斜高'),
        rule('V = ⅓h(S上 + S下 + √(S上S下))', '上底缩到 0 得锥，缩到和下底一样大得柱'),
      ][stop],
      edged(face(0), face(0.5)),
      stop === 0 && [
        face(0.5).map((corner) => line(...corner, ...S, C.red, 1.4, '4 3')),
        dot(...S, C.red),
        text(S[0] + 8, S[1] + 6, 'S', C.red),
      ],
      stop === 1 && [
        line(150, 112, 150, 170, C.ochre, 1.8, '4 3'),
        text(156, 148, 'h', C.ochre),
        text(200, 108, 'S上', C.blue),
        text(236, 174, 'S下', C.blue),
      ],
      stop === 2 && [
        poly(face(1 - Math.SQRT1_2), C.ochre, { opacity: 0.35 }),
        text(214, 124, '√(S上S下)：', C.ochre),
        text(214, 140, '两底的“几何平均”', C.ochre),
      ],
    ];
  },
  size: [340, 196],
  caption: '棱台是截掉锥尖的锥：一切回到“还原成锥”',
  cells: (stop) => [
    ['要点', ['侧棱延长必交于一点', '上底、下底、高', '两底面积的几何平均'][stop]!, 12.5],
    ['常考', ['截得小锥与原锥相似', '高不是侧棱', '柱锥台一个式子'][stop]!, 12.5],
  ],
  note: (stop) =>
    [
      '上底边长是下底的一半，小锥的高也是大锥的一半，体积只有 $\\frac18$，台占 $\\frac78$。两个平行的面长得相似，可侧棱交不到一点，<b>就不是棱台</b>。',
      '侧面是梯形，它的高叫斜高；侧棱又比斜高长。题目给哪一条，先认清。正四棱台上下边长 2 和 8，斜高 5：横着差 3，所以 $h=\\sqrt{25-9}=4$。',
      '金色那片也平行于底面，面积正好是 $\\sqrt{S_上S_下}$：上底 4，下底 16，它是 8，<b>不是 10</b>。高 3 时，$V=\\frac13\\times3\\times(4+16+8)=28$。',
    ][stop]!,
});

type Space = readonly [number, number, number];
const inner = (a: Space, b: Space) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
const minus = (a: Space, b: Space): Space => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
const cross = (a: Space, b: Space): Space => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];
/** The eye looks along −z after a turn about the upright axis and a nod. */
function turned([x, y, z]: Space): Space {
  const [u, w] = [x * Math.cos(0.42) + z * Math.sin(0.42), z * Math.cos(0.42) - x * Math.sin(0.42)];
  return [u, y * Math.cos(0.3) - w * Math.sin(0.3), w * Math.cos(0.3) + y * Math.sin(0.3)];
}

/** A regular polyhedron by its corners: edges are the shortest ways between them; those behind are dashed. */
function wire(corners: readonly Space[], cx: number, cy: number, radius: number): Art {
  const size = radius / Math.hypot(...corners[0]!);
  const points = corners.map(turned);
  const pairs = points.flatMap((a, i) => points.slice(i + 1).map((b) => [a, b] as const));
  const length = ([a, b]: readonly [Space, Space]) => Math.hypot(...minus(a, b));
  const shortest = Math.min(...pairs.map(length));
  const faces = pairs.flatMap(([a, b]) =>
    points.map((c) => cross(minus(b, a), minus(c, a))).flatMap((n) => {
      const heights = points.map((p) => inner(n, minus(p, a)));
      if (Math.hypot(...n) < 1e-9) return [];
      if (Math.max(...heights) < 1e-9) return [{ n, a }];
      return Math.min(...heights) > -1e-9 ? [{ n: minus([0, 0, 0], n), a }] : [];
    }),
  ); // biome-ignore format: one thought
  const inside = (p: Space) => faces.every(({ n, a }) => inner(n, minus(p, a)) < 1e-9);
  const drawn = (behind: boolean) =>
    pairs
      .filter((pair) => length(pair) < shortest + 1e-6)
      .filter(([a, b]) => inside([(a[0] + b[0]) / 2, (a[1] + b[1]) / 2, (a[2] + b[2]) / 2 + 0.01]) === behind)
      .map(([a, b]) => {
        const ends = [cx + size * a[0], cy - size * a[1], cx + size * b[0], cy - size * b[1]] as const;
        return behind ? line(...ends, C.hidden, 1.3, '4 3') : line(...ends, C.blue, 1.8);
      });
  return [drawn(true), drawn(false)];
}

const PHI = (1 + Math.sqrt(5)) / 2;
const signs = [1, -1];
const TETRAHEDRON: readonly Space[] = [[0, 1, 0], ...range(0, 2).map((k): Space => {
  const t = (2 * Math.PI * k) / 3 + 1.2;
  return [(Math.sqrt(8) / 3) * Math.cos(t), -1 / 3, (Math.sqrt(8) / 3) * Math.sin(t)];
})]; // biome-ignore format: four corners
const CUBE = signs.flatMap((x) => signs.flatMap((y) => signs.map((z): Space => [x, y, z])));
const OCTAHEDRON = signs.flatMap((s): Space[] => [[s, 0, 0], [0, s, 0], [0, 0, s]]); // biome-ignore format: corners
const ICOSAHEDRON = signs.flatMap((a) => signs.flatMap((b): Space[] => [[0, a, b * PHI], [a, b * PHI, 0], [b * PHI, 0, a]])); // biome-ignore format: corners

const REGULAR = [
  { name: '正四面体', v: 4, e: 6, f: 4, corners: TETRAHEDRON },
  { name: '正六面体', v: 8, e: 12, f: 6, corners: CUBE },
  { name: '正八面体', v: 6, e: 12, f: 8, corners: OCTAHEDRON },
  { name: '正二十面体', v: 12, e: 30, f: 20, corners: ICOSAHEDRON },
];

const x9plat = stepper({
  lab: '多面体',
  vals: range(0, 3),
  fmt: (stop) => REGULAR[stop]!.name,
  fig: (stop) => {
    const { name, v, e, f, corners } = REGULAR[stop]!;
    return [
      title(name),
      wire(corners, 118, stop ? 98 : 108, 62),
      [`面数 ${f}`, `棱数 ${e}`, `顶点 ${v}`].map((count, k) => text(226, 80 + 24 * k, count)),
      text(24, 176, '每个面是正多边形、每个顶点伸出同样多的棱', C.faint),
    ];
  },
  size: [340, 184],
  caption: '五个正多面体，一张表就能全记住',
  cells: (stop) => [
    ['顶点 V', REGULAR[stop]!.v],
    ['棱 E', REGULAR[stop]!.e],
  ],
  note: (stop) =>
    [
      '每个顶点放 3 个正三角形，角加起来 180°。放 4 个是正八面体，5 个是正二十面体，放 6 个就是 360°，摊平了，合不拢。',
      '每个顶点 3 个正方形，共 270°。把六个面的中心连起来，里面是一个正八面体：<b>面数和顶点数正好对调</b>。',
      '它是两个底贴底的四棱锥，每个顶点 4 个正三角形。棱长 a，体积是 $2\\times\\frac13a^2\\cdot\\frac{\\sqrt2}2a=\\frac{\\sqrt2}3a^3$。',
      '20 个三角形有 60 条边，两两贴成 30 条棱；每个顶点 5 个角，60 ÷ 5 = 12 个顶点。第五个没画：正十二面体，面是正五边形，12 面、30 棱、20 顶点。',
    ][stop]!,
});

const x9eu = stepper({
  lab: '多面体',
  vals: range(0, 2),
  i0: 1,
  fmt: oneOf('四面体', '正方体', '八面体'),
  fig: (stop) => {
    const { v, e, f, corners } = REGULAR[stop]!;
    return [
      title(`V − E + F = ${v - e + f}`),
      wire(corners, 118, stop ? 98 : 108, 62),
      [`V = ${v}`, `E = ${e}`, `F = ${f}`].map((count, k) => text(226, 80 + 24 * k, count)),
      text(24, 176, '挖穿一个洞，这个和就变成 0', C.red),
    ];
  },
  size: [340, 184],
  caption: '欧拉公式数的是“顶点、棱、面”，跟形状长什么样无关',
  cells: (stop) => [
    ['V − E + F', REGULAR[stop]!.v - REGULAR[stop]!.e + REGULAR[stop]!.f],
    ['是否成立', '恒等于 2'],
  ],
  note:
    '它常倒着用。足球有 12 个五边形、20 个六边形：F = 32，边共 60 + 120 = 180 条，两两贴成 E = 90，所以 V = 2 + 90 − 32 = 60。' +
    '捏一捏、拉一拉，三个数都不变。<b>挖一个穿透的洞就不是 2 了</b>：方框形的积木，V − E + F = 0。',
});

export const pyramids = { x9cobl, x9cpyr2, x9cfru, x9plat, x9eu };
