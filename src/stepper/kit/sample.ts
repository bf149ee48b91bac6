import type { Point } from './svg';

/** What the picture shows: left, top, right, bottom. */
export type Box = readonly [left: number, top: number, right: number, bottom: number];
type Pen = readonly (Point | null)[];

/** How far apart the first samples lie, how often they are halved, and what is left of a line then. */
const [STRIDE, HALVINGS, BENT, TORN] = [4, 7, 0.2, 10];

/**
 * The way of a moving point, in the picture: denser where it bends, with the pen lifted where it jumps, has no
 * value or passes a pole. What runs above or below the frame is not looked at closely.
 */
export function sampled(way: (t: number) => Point, from: number, to: number, length: number, frame: Box) {
  const points: (Point | null)[] = [];
  const add = (p: Point) => points.push(Number.isFinite(p[0] + p[1]) ? p : null);
  const [, top, , bottom] = frame;

  const walk = (t1: number, a: Point, t2: number, b: Point, halvings: number): void => {
    if ((a[1] < top && b[1] < top) || (a[1] > bottom && b[1] > bottom)) return void add(b);
    const t = (t1 + t2) / 2;
    const middle = way(t);
    const bend = Math.abs(middle[0] - (a[0] + b[0]) / 2) + Math.abs(middle[1] - (a[1] + b[1]) / 2);
    // A value that is none fails every comparison.
    if (!(bend < BENT) && halvings && !(isNowhere(a) && isNowhere(middle) && isNowhere(b))) {
      walk(t1, a, t, middle, halvings - 1);
      walk(t, middle, t2, b, halvings - 1);
      return;
    }
    if (!(Math.hypot(b[0] - a[0], b[1] - a[1]) < (halvings ? Infinity : TORN))) points.push(null);
    add(b);
  };

  const count = Math.max(2, Math.ceil(length / STRIDE));
  let [t, p] = [from, way(from)];
  add(p);
  for (let k = 1; k <= count; k++) {
    const next = from + ((to - from) * k) / count;
    const q = way(next);
    walk(t, p, next, q, HALVINGS);
    [t, p] = [next, q];
  }
  return points;
}

const isNowhere = ([x, y]: Point) => !Number.isFinite(x + y);

/** The parts of a line that lie in the frame, each as a line of its own. */
export function clipped(points: Pen, frame: Box): Point[][] {
  const parts: Point[][] = [];
  let part: Point[] = [];
  for (const [k, b] of points.entries()) {
    const a = k ? points[k - 1] : undefined;
    const seen = a && b && within(a, b, frame);
    if (!seen) {
      part = [];
      continue;
    }
    const [start, end] = seen;
    if (!part.length || start !== a) {
      part = [start];
      parts.push(part);
    }
    part.push(end);
  }
  return parts;
}

/** The part of a segment in the frame; an end that lies inside comes back as it is. */
function within(a: Point, b: Point, [left, top, right, bottom]: Box): [Point, Point] | null {
  if (Math.min(a[0], b[0]) >= left && Math.max(a[0], b[0]) <= right)
    if (Math.min(a[1], b[1]) >= top && Math.max(a[1], b[1]) <= bottom) return [a, b];
  const [dx, dy] = [b[0] - a[0], b[1] - a[1]];
  let [from, to] = [0, 1];
  for (const [step, room] of [
    [-dx, a[0] - left],
    [dx, right - a[0]],
    [-dy, a[1] - top],
    [dy, bottom - a[1]],
  ] as const) {
    // biome-ignore format: the four sides
    if (step === 0 && room < 0) return null;
    if (step < 0) from = Math.max(from, room / step);
    if (step > 0) to = Math.min(to, room / step);
  }
  if (from > to) return null;
  const at = (t: number): Point => [a[0] + t * dx, a[1] + t * dy];
  return [from > 0 ? at(from) : a, to < 1 ? at(to) : b];
}
