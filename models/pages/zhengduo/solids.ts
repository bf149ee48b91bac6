/** The five regular solids, and which of their edges can be seen. */
import type { Point3 } from '../../runtime';
import { cross, dot3, minus, times, unit } from '../../runtime/vectors';

interface Solid {
  name: string;
  /** What its faces and corners are like. */
  about: string;
  faces: number;
  corners: Point3[];
  edges: Edge[];
}

interface Edge {
  ends: readonly [number, number];
  /** The directions in which its two faces look. */
  normals: Point3[];
}

const RADIUS = 1.3;
const PHI = (1 + Math.sqrt(5)) / 2;

/** The point with every choice of signs, each point once. */
function signs([x, y, z]: Point3): Point3[] {
  const both = (value: number) => (value ? [value, -value] : [0]);
  return both(x).flatMap((a) => both(y).flatMap((b) => both(z).map((c): Point3 => [a, b, c])));
}
const turns = ([x, y, z]: Point3): Point3[] => [
  [x, y, z],
  [y, z, x],
  [z, x, y],
];

function solid(name: string, about: string, faces: number, points: Point3[]): Solid {
  const corners = points.map((point) => times(unit(point), RADIUS));
  const distance = (i: number, j: number) => Math.hypot(...minus(corners[i], corners[j]));
  const shortest = Math.min(...corners.slice(1).map((_, i) => distance(0, i + 1)));
  const joined = (i: number, j: number) => i !== j && distance(i, j) < 1.08 * shortest;

  /** The outward normals of the faces at an edge: planes through it with all corners on one side. */
  function normals(i: number, j: number): Point3[] {
    const found: Point3[] = [];
    corners.forEach((c, k) => {
      if (k === i || k === j || !(joined(i, k) || joined(j, k))) return;
      const across = cross(minus(corners[j], corners[i]), minus(c, corners[i]));
      const outwards = dot3(across, corners[i]);
      // No face goes through the centre.
      if (Math.abs(outwards) < 1e-9) return;
      const normal = times(unit(across), Math.sign(outwards));
      const outermost = corners.every((corner) => dot3(normal, minus(corner, corners[i])) < 1e-9);
      if (outermost && found.every((other) => dot3(other, normal) < 0.999)) found.push(normal);
    });
    return found;
  }

  const edges = corners.flatMap((_, i) =>
    corners.flatMap((_, j) =>
      j > i && joined(i, j) ? [{ ends: [i, j] as const, normals: normals(i, j) }] : [],
    ),
  );
  return { name, about, faces, corners, edges };
}

const CUBE = signs([1, 1, 1]);

export const SOLIDS: readonly Solid[] = [
  solid('正四面体', '每个面都是正三角形，每个顶点有 3 条棱', 4, [
    [1, 1, 1],
    [1, -1, -1],
    [-1, 1, -1],
    [-1, -1, 1],
  ]),
  solid('正六面体（立方体）', '每个面都是正方形，每个顶点有 3 条棱', 6, CUBE),
  solid('正八面体', '每个面都是正三角形，每个顶点有 4 条棱', 8, turns([1, 0, 0]).flatMap(signs)),
  solid('正十二面体', '每个面都是正五边形，每个顶点有 3 条棱', 12, [
    ...CUBE,
    ...turns([0, 1 / PHI, PHI]).flatMap(signs),
  ]),
  solid('正二十面体', '每个面都是正三角形，每个顶点有 5 条棱', 20, turns([0, 1, PHI]).flatMap(signs)),
];

/** Turned about the vertical axis, then tilted; the third coordinate points to the viewer. */
export function turned([x, y, z]: Point3, { ay, rx }: { ay: number; rx: number }): Point3 {
  const depth = -x * Math.sin(ay) + z * Math.cos(ay);
  return [
    x * Math.cos(ay) + z * Math.sin(ay),
    y * Math.cos(rx) - depth * Math.sin(rx),
    y * Math.sin(rx) + depth * Math.cos(rx),
  ];
}

/** An edge is hidden when both its faces look away. */
export const isVisible = ({ normals }: Edge, turn: { ay: number; rx: number }) =>
  normals.some((normal) => turned(normal, turn)[2] > 1e-9);
