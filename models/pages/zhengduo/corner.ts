/** A corner of three faces, seen from the side with its tip on top. */
import { GEO_RAD, type Point } from '../../runtime';
import type { Point3 } from '../../runtime/strokes';
import { cross, dot3, minus, times, unit } from '../../runtime/vectors';

const cos = (degrees: number) => Math.cos(degrees * GEO_RAD);
const sin = (degrees: number) => Math.sin(degrees * GEO_RAD);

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
  const down = times(normal, Math.sign(dot3(normal, a)));
  const front = unit(minus(c, times(down, dot3(c, down))));
  const right = cross(front, down);
  return edges.map((edge) => {
    const [x, y, z] = [dot3(edge, right), dot3(edge, front), dot3(edge, down)];
    const across = x * cos(ASIDE) + y * sin(ASIDE);
    const towards = y * cos(ASIDE) - x * sin(ASIDE);
    return {
      at: [across, -z * cos(ABOVE) - towards * sin(ABOVE)],
      near: towards * cos(ABOVE) - z * sin(ABOVE),
    };
  });
}
