import { stepper } from '../kit/model';
import { type Spot, sketch, unitPoint } from '../kit/paper';
import { regular, space } from '../kit/space';
import type { Point } from '../kit/svg';

/** Solids with flat faces: how to draw them, and what to measure in them. */

/** The flat figure on the left, its oblique drawing on the right as far as it has got. */
const x9cobl = stepper('步骤', ['第一步 定轴', '第二步 转 45°', '第三步 减半'], {
  fig: (stop) => {
    const title = [
      ['第一步：x 轴（横向）与原图一致，长度照搬', '左右方向一个数也不变小，只把 y 轴转过去'],
      ['第二步：y 轴与 x 轴成 45°，直角没了', '原来正方形画出来是平行四边形，边长还是原长'],
      ['第三步：y 方向长度减半，横向不动', '面积变成 √2/4 ≈ 0.354 倍，这就是斜二测面积比'],
    ][stop]!;
    const g = sketch([0, 3.4], [-0.1, 1], { title });
    const [x, y] = [[0, 1], unitPoint(45), unitPoint(45, 0.5)][stop]! as Point;
    g.outline([[0, 0], [1, 0], [1, 1], [0, 1]], 'guide', { fill: 'face' });
    if (stop) g.line([1.7, 0], [1.7, 1], 'guide', { dash: true, width: 1.4 });
    g.outline([[1.7, 0], [2.7, 0], [2.7 + x, y], [1.7 + x, y]], 'guide', { fill: 'face', dash: !stop });
    g.line([1.7, 0], [2.7, 0], 'red', { width: 2.4 });
    if (stop) g.line([1.7, 0], [1.7 + x, y], 'blue', { width: 2.4 });
    if (stop) g.angle([1.7, 0], [2.7, 0], [1.7 + x, y], 16, 'red', { name: '45°' });
    g.name([0.5, 0], '原图', -90);
    g.name([2.2, 0], '斜二测图', -90);
    if (stop === 2) g.name([2.2 + x, y], '纵长 = 原长 × ½', 90, 'ochre');
  }, // biome-ignore format: lists of points
  size: [340, 196],
  caption: '斜二测三件事：横不变、竖转 45°、竖减半',
  cells: (stop) => [
    ['这一步', ['x 轴与原图一致', 'y 轴与 x 轴成 45°', 'y 方向长度减半'][stop]!, 13],
    ['结果', ['横向尺寸照搬', '直角变成 45°', '面积乘 √2/4'][stop]!, 13],
  ],
  note: [
    '先在原图上挑两条互相垂直的线当轴，挑得好，要画的点大多在轴上。平行于 x 轴的线段，画出来还平行于 x 轴，一样长。',
    '转过去的只有竖的方向。平行的还平行，正方形的直角却成了 45° 或 135°：<b>看直观图，不能用眼睛判垂直</b>。',
    '长度不减半，画出来太深，不像躺着的正方形。高只剩 $\\frac12\\times\\frac{\\sqrt2}2=\\frac{\\sqrt2}4$，底没变，面积就乘这个数。题目常倒着问：直观图面积是 √2，原图是 $\\sqrt2\\div\\frac{\\sqrt2}4=4$。<b>还原时竖的要乘 2，再立直</b>。',
  ],
});

const x9cpyr2 = stepper('看哪个三角形', ['侧棱 · 高 · 半径', '斜高 · 高 · 边心距', '高的落点'], {
  fig: (stop) => {
    const title = [
      ['△SOA：侧棱 l、高 h、底半径 R', 'l² = h² + R² —— 求侧棱、求外接球先算这条'],
      ['△SOM：斜高 m、高 h、边心距 r', 'm² = h² + r² —— 求侧面积、求侧面高先算这条'],
      ['斜棱锥的高，落点可以在底面外', '高是“顶点到底面所在平面”的距离，不一定落在底面内'],
    ][stop]!;
    const apart = stop === 2 ? 1.8 : 0;
    const [S, O]: Spot[] = [[apart, 0, 1.8], [apart, 0]]; // biome-ignore format: points
    const g = space([-1, 1 + apart], [-1, 1], [0, 1.8], { title });
    g.solid(regular(4, Math.SQRT2, [0, 0], 45), [S!]);
    if (stop < 2) {
      const [end, name]: [Spot, string] = stop ? [[1, 0], 'M'] : [[1, 1], 'A'];
      g.fill([S!, O!, end], 'red', 0.16);
      g.line(O!, end, 'blue');
      g.line(S!, end, 'red', { width: 2.4, name: stop ? 'm' : 'l' });
      g.square(O!, S!, end);
      g.dot(O!, 'ochre', { name: 'O', toward: 180 });
      g.dot(end, 'red', { name, toward: -45 });
    } else {
      g.line([0, 0], O!, 'guide', { dash: true, width: 1.4 });
      g.square(O!, S!, [0, 0]);
      g.dot(O!, 'ochre', { name: '垂足', toward: -45 });
    }
    g.line(S!, O!, 'ochre', { dash: true, name: 'h', toward: stop < 2 ? 180 : 0 });
    g.dot(S!, 'red', { name: 'S', toward: 0 });
  },
  size: [340, 196],
  caption: '正棱锥里，含高的直角三角形常用的有两种：侧棱型 与 斜高型',
  cells: (stop) => [
    ['关系', ['l² = h² + R²', 'm² = h² + r²', 'h 不一定落底面内'][stop]!, 12.5],
    ['用来算', ['侧棱、外接球', '侧面积、斜高', '体积、点到面距离'][stop]!, 12.5],
  ],
  note: [
    'R 是底面中心到<b>底面顶点</b>的距离，图里是 OA。底面是边长 6 的正方形，$R=3\\sqrt2$，不是 3。高 4，侧棱就是 $\\sqrt{16+18}=\\sqrt{34}$。',
    'r 是底面中心到<b>边</b>的距离，M 在边的正中间。还是边长 6、高 4：r = 3，斜高 $\\sqrt{16+9}=5$。四个侧面，每个 $\\frac12\\times6\\times5=15$，一共 60。',
    '歪着的棱锥，前两站的直角三角形都没有了。体积照算：$\\frac13$ 底面积乘高，高是金色那条，<b>不是侧棱</b>。正棱锥要两条都满足：底面是正多边形，S 正对中心。',
  ],
});

const x9cfru = stepper('看什么', ['还原成锥', '三样零件', '公式里的根号'], {
  fig: (stop) => {
    const title = [
      ['侧棱延长线交于一点 S', '棱台 = 棱锥截掉上面一小块，复原就回到锥'],
      ['三样零件：上底 S上、下底 S下、高 h', '高是两底面所在平面的距离，不是侧棱，也不是斜高'],
      [
        'V = ⅓h(S上 + S下 + √(S上S下))',
        '上底缩到 0 得锥，放大到和下底一样大得柱',
        '√(S上S下) 就是两块底面的“几何平均”',
      ],
    ][stop]!;
    const g = space([-1, 1], [-1, 1], [0, 2], { title });
    /** The face at a part of the way up to the apex: as much smaller. */
    const face = (up: number) => regular(4, Math.SQRT2 * (1 - up), [0, 0, 2 * up], 45);
    if (stop === 2) g.fill(face(1 - Math.SQRT1_2), 'ochre', 0.5);
    g.solid(face(0), face(0.5));
    if (stop === 0) {
      for (const corner of face(0.5)) g.line(corner, [0, 0, 2], 'red', { dash: true, width: 1.4 });
      g.dot([0, 0, 2], 'red', { name: 'S', toward: 0 });
    } else {
      g.name([0.5, 0, 1], 'S上', 0, 'blue');
      g.name([1, 0], 'S下', 0, 'blue');
    }
    if (stop === 1) g.line([0, 0], [0, 0, 1], 'ochre', { dash: true, name: 'h', toward: 0 });
    if (stop === 2) g.name([0.8, 0, 0.5], '√(S上S下)', 0, 'ochre');
  },
  size: [340, 196],
  caption: '棱台是截掉锥尖的锥：一切回到“还原成锥”',
  cells: (stop) => [
    ['要点', ['侧棱延长必交于一点', '上底、下底、高', '两底面积的几何平均'][stop]!, 12.5],
    ['常考', ['截得小锥与原锥相似', '高不是侧棱', '柱锥台一个式子'][stop]!, 12.5],
  ],
  note: [
    '上底边长是下底的一半，小锥的高也是大锥的一半，体积只有 $\\frac18$，台占 $\\frac78$。两个平行的面长得相似，可侧棱交不到一点，<b>就不是棱台</b>。',
    '正棱台的侧面是等腰梯形，它的高叫斜高；侧棱又比斜高长。题目给哪一条，先认清。正四棱台上下边长 2 和 8，斜高 5：横着差 3，所以 $h=\\sqrt{25-9}=4$。',
    '金色那片也平行于底面，面积正好是 $\\sqrt{S_上S_下}$：上底 4，下底 16，它是 8，<b>不是 10</b>。高 3 时，$V=\\frac13\\times3\\times(4+16+8)=28$。',
  ],
});

export const pyramids = { x9cobl, x9cpyr2, x9cfru };
