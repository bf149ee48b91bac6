/**
 * Plane geometry in stage pixels. Directions are degrees: 0 points right, positive turns counter-clockwise as seen
 * on the screen.
 */
import type { Box } from './labels';
import { clamp, type Point } from './layout';

export const GEO_RAD = Math.PI / 180;
export const GEO_NAMES = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];

export const geoAt = ([x, y]: Point, r: number, degrees: number): Point => [
  x + r * Math.cos(degrees * GEO_RAD),
  y - r * Math.sin(degrees * GEO_RAD),
];

export const geoDir = (from: Point, to: Point) => Math.atan2(from[1] - to[1], to[0] - from[0]) / GEO_RAD;

/** The same direction from 0 up to 360. */
export const geoMod = (degrees: number) => ((degrees % 360) + 360) % 360;

/** The angle between two directions, 0 to 180. */
export const geoDiff = (a: number, b: number) => Math.abs(geoMod(a - b + 180) - 180);

// Models measure directions alike, but count y upwards.

export const directionOf = (x: number, y: number) => geoMod(Math.atan2(y, x) / GEO_RAD);

/** The point of the unit circle in a direction. */
export const unitPoint = (degrees: number): Point => [
  Math.cos(degrees * GEO_RAD),
  Math.sin(degrees * GEO_RAD),
];

export const geoLen = (a: Point, b: Point) => Math.hypot(b[0] - a[0], b[1] - a[1]);

/** The smaller angle at p between the directions to a and b, as start and sweep. */
export function angleAt(p: Point, a: Point, b: Point): { start: number; sweep: number } {
  const [toA, toB] = [geoDir(p, a), geoDir(p, b)];
  const sweep = geoMod(toB - toA);
  return sweep > 180 ? { start: toB, sweep: 360 - sweep } : { start: toA, sweep };
}

/** The point at the fraction s of the way from a to b. */
export const geoMix = (a: Point, b: Point, s: number): Point => [
  a[0] + (b[0] - a[0]) * s,
  a[1] + (b[1] - a[1]) * s,
];

export function geoUnit(a: Point, b: Point): Point {
  const length = geoLen(a, b);
  return length ? [(b[0] - a[0]) / length, (b[1] - a[1]) / length] : [0, 0];
}

export function geoCenter(points: Point[]): Point {
  const mean = (i: 0 | 1) => points.reduce((sum, point) => sum + point[i], 0) / (points.length || 1);
  return [mean(0), mean(1)];
}

export function geoBounds(points: Point[], margin = 0): Box {
  const xs = points.map(([x]) => x);
  const ys = points.map(([, y]) => y);
  return [
    Math.min(...xs) - margin,
    Math.min(...ys) - margin,
    Math.max(...xs) + margin,
    Math.max(...ys) + margin,
  ];
}

/** The point of a box nearest to p. */
export const geoNearest = ([x, y]: Point, [l, t, r, b]: Box): Point => [clamp(x, l, r), clamp(y, t, b)];

export const geoPtBox = (p: Point, box: Box) => geoLen(p, geoNearest(p, box));

/** The point of the segment a–c nearest to p. */
export function geoFoot(p: Point, a: Point, c: Point): Point {
  const [dx, dy] = [c[0] - a[0], c[1] - a[1]];
  const length2 = dx * dx + dy * dy;
  const along = length2 ? ((p[0] - a[0]) * dx + (p[1] - a[1]) * dy) / length2 : 0;
  return geoMix(a, c, clamp(along, 0, 1));
}

export const geoPtSeg = (p: Point, a: Point, c: Point) => geoLen(p, geoFoot(p, a, c));

/** Which side of the line a–b the point lies on. */
const side = (a: Point, b: Point, p: Point) => (b[0] - a[0]) * (p[1] - a[1]) - (b[1] - a[1]) * (p[0] - a[0]);

/** Whether two segments cross; touching is not crossing. */
export const geoCross = (a: Point, b: Point, c: Point, d: Point) =>
  side(a, b, c) * side(a, b, d) < 0 && side(c, d, a) * side(c, d, b) < 0;

/** The sides of a polygon, each from one corner to the next. */
export const edges = (polygon: Point[]) =>
  polygon.map((p, i): [Point, Point] => [p, polygon[(i + 1) % polygon.length]]);

export function geoInside([x, y]: Point, polygon: Point[]): boolean {
  let inside = false;
  let [ax, ay] = polygon[polygon.length - 1];
  for (const [bx, by] of polygon) {
    if (ay > y !== by > y && x < ax + ((bx - ax) * (y - ay)) / (by - ay)) inside = !inside;
    [ax, ay] = [bx, by];
  }
  return inside;
}

/** Whether a segment meets a box, edges included. */
export function geoSegClip(a: Point, c: Point, [l, t, r, b]: Box): boolean {
  const [dx, dy] = [c[0] - a[0], c[1] - a[1]];
  let enter = 0;
  let leave = 1;
  for (const [p, q] of [
    [-dx, a[0] - l],
    [dx, r - a[0]],
    [-dy, a[1] - t],
    [dy, b - a[1]],
  ]) {
    if (p === 0) {
      if (q < 0) return false;
    } else if (p < 0) {
      if (q / p > leave) return false;
      enter = Math.max(enter, q / p);
    } else {
      if (q / p < enter) return false;
      leave = Math.min(leave, q / p);
    }
  }
  return true;
}

/** The pieces of a segment that keep clear of the edges of polygons. */
export function geoOutside(a: Point, b: Point, polygons: Point[][], clear: number): [Point, Point][] {
  const count = Math.max(2, Math.ceil(geoLen(a, b) / 2));
  const walls = polygons.flatMap(edges);
  const runs: [Point, Point][] = [];
  let run: [Point, Point] | null = null;
  for (let i = 0; i <= count; i++) {
    const point = geoMix(a, b, i / count);
    if (walls.some(([c, d]) => geoPtSeg(point, c, d) < clear)) {
      run = null;
    } else if (run) {
      run[1] = point;
    } else {
      run = [point, point];
      runs.push(run);
    }
  }
  return runs.filter(([from, to]) => geoLen(from, to) > 4);
}

const boundsOf = new WeakMap<Point[], Box>();

/** The distance from a box to a polyline; beyond `far` only that it is beyond. */
export function geoBoxDist(box: Box, points: Point[], far = 40): number {
  let bounds = boundsOf.get(points);
  if (!bounds) {
    bounds = geoBounds(points);
    boundsOf.set(points, bounds);
  }
  const [l, t, r, b] = box;
  const apart = Math.max(bounds[0] - r, l - bounds[2], bounds[1] - b, t - bounds[3]);
  if (apart > far) return apart;
  if (points.length === 1) return geoPtBox(points[0], box);
  const corners: Point[] = [
    [l, t],
    [r, t],
    [r, b],
    [l, b],
  ];
  let nearest = far;
  for (let i = 1; i < points.length; i++) {
    const from = points[i - 1];
    const to = points[i];
    // Names are tried at hundreds of places: most segments are ruled out without a closer look.
    const aside = Math.max(Math.min(from[0], to[0]) - r, l - Math.max(from[0], to[0]));
    const above = Math.max(Math.min(from[1], to[1]) - b, t - Math.max(from[1], to[1]));
    if (Math.max(aside, above) >= nearest) continue;
    if (geoSegClip(from, to, box)) return 0;
    nearest = Math.min(nearest, geoPtBox(from, box), geoPtBox(to, box));
    for (const corner of corners) nearest = Math.min(nearest, geoPtSeg(corner, from, to));
  }
  return nearest;
}
