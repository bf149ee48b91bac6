import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { range, title } from '../kit/plot';
import { ngon } from '../kit/shapes';
import { edged } from '../kit/solids';
import { dot, line, type Point, poly, text } from '../kit/svg';

/** Corners and faces of polyhedra. */

/** Three, four or five edges out of one corner. */
const g4poly2 = stepper({
  lab: '棱数',
  vals: range(0, 2),
  fmt: (stop) => `${stop + 3} 条`,
  fig: (stop) => {
    const apex: Point = [170, 36];
    const ends = ngon(170, 130, 92, 27, stop + 3, 0.5);
    return [
      edged(ends, [apex]),
      ends.map(([x, y]) =>
        line(x, y, x + 0.14 * (x - apex[0]), y + 0.14 * (y - apex[1]), C.hidden, 1.4, '2 3'),
      ),
      dot(...apex, C.red, 3.8),
      text(apex[0] + 9, apex[1] + 2, 'O', C.red),
    ];
  },
  caption: oneOf(
    '三条棱围出一个三面角：任两面角之和大于第三面角',
    '四面角也一样，但角可以围一周',
    '多面角：所有面角之和小于 360°',
  ),
  cells: (stop) => [
    ['面角之和', ['&lt; 360°（凸多面角）', '&lt; 360°（同样）', '&lt; 360°'][stop]!, 13],
    stop ? ['任一面角', '小于其余面角的和', 13] : ['任两面角之和', '大于第三个面角', 13],
  ],
  note:
    '从 O 看，相邻两条棱夹的角叫面角。三面角里，两个面角加起来总比第三个大：不够大，两个面合不拢。' +
    '所有面角加起来<b>小于 360°</b>：等于 360° 就摊成了平面。正三角形每角 60°，一个顶点能放 3、4、5 个，放 6 个就平了；正多面体只有五种，原因就在这里。',
});

interface Polyhedron {
  counts: readonly [vertices: number, edges: number, faces: number];
  corners: readonly Point[];
  /** Pairs of corners; those behind are dashed. */
  front: string;
  behind: string;
}

const POLYHEDRA: readonly Polyhedron[] = [
  {
    counts: [4, 6, 4],
    corners: [[170, 42], [92, 142], [196, 168], [254, 126]],
    front: '01 02 03 12 23',
    behind: '13',
  },
  {
    counts: [8, 12, 6],
    corners: [[112, 82], [196, 82], [232, 54], [148, 54], [112, 166], [196, 166], [232, 138], [148, 138]],
    front: '01 12 23 30 04 15 26 45 56',
    behind: '37 67 74',
  },
  {
    counts: [6, 12, 8],
    corners: [[170, 38], [92, 100], [150, 122], [248, 108], [190, 88], [170, 172]],
    front: '01 02 03 12 23 51 52 53',
    behind: '04 14 34 54',
  },
]; // biome-ignore format: a table

/** Corners less edges plus faces. */
const g4eu = stepper({
  lab: '多面体',
  vals: range(0, 2),
  i0: 1,
  fmt: oneOf('四面体', '正方体', '八面体'),
  fig: (stop) => {
    const { counts, corners, front, behind } = POLYHEDRA[stop]!;
    const [v, e, f] = counts;
    const edges = (pairs: string, colour: string, width: number, dash?: string) =>
      pairs
        .split(' ')
        .map(([a, b]) => line(...corners[Number(a)]!, ...corners[Number(b)]!, colour, width, dash));
    const outline = [[0, 1, 2, 3], [3, 2, 6, 5, 4, 0], [0, 1, 5, 3]][stop]!; // biome-ignore format: one line
    return [
      title(`V=${v}　E=${e}　F=${f}　→　V−E+F=${v - e + f}`),
      poly(
        outline.map((k) => corners[k]!),
        C.face,
      ),
      edges(behind, C.hidden, 1.4, '4 3'),
      edges(front, C.blue, 1.8),
      corners.map(([x, y]) => dot(x, y, C.red, 3.2)),
    ];
  },
  caption: '欧拉公式：顶点数 − 棱数 + 面数恒等于 2（简单多面体）',
  cells: (stop) => {
    const [v, e, f] = POLYHEDRA[stop]!.counts;
    return [
      ['顶点 / 棱 / 面', `${v} / ${e} / ${f}`],
      ['V−E+F', v - e + f],
    ];
  },
  note:
    '三个立体的数都不同，V−E+F 却都是 2。拉长、压扁、磨圆，只要不撕开、不打洞，这个数就不变。切掉正方体一个角试试：少 1 个顶点，多 3 个，棱多 3 条，面多 1 个，还是 2。' +
    '打一个穿透的洞，它就变成 0。<b>数棱别数两遍</b>：正方体 6 个面、每面 4 条边，24 条边两两贴成 12 条棱。',
});

export const polyhedra = { g4poly2, g4eu };
