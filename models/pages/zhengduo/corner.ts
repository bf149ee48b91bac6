/** A corner of three faces, seen from the side with its tip on top. */
import { GEO_RAD, type Point } from '../../runtime';
import type { Point3 } from '../../runtime/strokes';

const cos = (degrees: number) => Math.cos(degrees * GEO_RAD);
const sin = (degrees: number) => Math.sin(degrees * GEO_RAD);
const dot = (a: Point3, b: Point3) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
const minus = (a: Point3, b: Point3): Point3 => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
const cross = (a: Point3, b: Point3): Point3 => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];
const unit = (a: Point3): Point3 => {
  const length = Math.hypot(...a);
  return [a[0] / length, a[1] / length, a[2] / length];
};
const scaled = (a: Point3, factor: number): Point3 => [a[0] * factor, a[1] * factor, a[2] * factor];

/** Edges of length 1 from the tip, with the face angles ∠AOB, ∠BOC and ∠COA between them. */
export function edgesOf(ab: number, bc: number, ca: number): [Point3, Point3, Point3] {
  const y = (cos(bc) - cos(ca) * cos(ab)) / sin(ab);
  return [
    [1, 0, 0],
    [cos(ab), sin(ab), 0],
    [cos(ca), y, Math.sqrt(Math.max(0, 1 - cos(ca) ** 2 - y * y))],
  ];
}

/** Where the view comes from: beside the third edge, and from above. */
const [ASIDE, ABOVE] = [25, 28];

/** The ends of the edges, seen from the tip at [0, 0] (y upwards), and how near each is to the viewer. */
export function cornerView(edges: readonly [Point3, Point3, Point3]): { at: Point; near: number }[] {
  const [a, b, c] = edges;
  const normal = unit(cross(minus(b, a), minus(c, a)));
  const down = scaled(normal, Math.sign(dot(normal, a)));
  const front = unit(minus(c, scaled(down, dot(c, down))));
  const right = cross(front, down);
  return edges.map((edge) => {
    const [x, y, z] = [dot(edge, right), dot(edge, front), dot(edge, down)];
    const across = x * cos(ASIDE) + y * sin(ASIDE);
    const towards = y * cos(ASIDE) - x * sin(ASIDE);
    return {
      at: [across, -z * cos(ABOVE) - towards * sin(ABOVE)],
      near: towards * cos(ABOVE) - z * sin(ABOVE),
    };
  });
}
