/** Samples a graph so that it ends exactly where the function breaks or leaves the range. */
import type { Point } from './layout';

type Fn = (x: number) => number;

export function plotSample(
  f: Fn,
  x0: number,
  x1: number,
  lo: number,
  hi: number,
  dx: number,
  unit: number,
): Point[][] {
  const tolerance = (hi - lo) * 0.0001;
  const good = (y: number) => Number.isFinite(y) && y >= lo && y <= hi;

  /** The last good point on the way from a good x to a bad one. */
  const edge = (from: number, to: number): Point => {
    let inside = from;
    let outside = to;
    for (let i = 0; i < 48; i++) {
      const middle = (inside + outside) / 2;
      if (good(f(middle))) inside = middle;
      else outside = middle;
    }
    const y = f(inside);
    return [inside, hi - y < tolerance ? hi : y - lo < tolerance ? lo : y];
  };

  /** Where the graph jumps between two good points, or null when it is only steep. */
  const jump = (a: Point, b: Point): [Point, Point] | null => {
    if (Math.abs(b[1] - a[1]) * unit <= 6) return null;
    let [left, right] = [a, b];
    for (let i = 0; i < 60; i++) {
      const x = (left[0] + right[0]) / 2;
      const y = f(x);
      if (!good(y)) return [edge(left[0], x), edge(right[0], x)];
      if (Math.abs(y - left[1]) > Math.abs(right[1] - y)) right = [x, y];
      else left = [x, y];
      if (Math.abs(right[1] - left[1]) < tolerance) return null;
    }
    return [left, right];
  };

  const pieces: Point[][] = [];
  const count = Math.max(1, Math.ceil((x1 - x0) / dx));
  let piece: Point[] = [];
  let before: Point = [x0, Number.NaN];
  for (let i = 0; i <= count; i++) {
    const x = x0 + ((x1 - x0) * i) / count;
    const now: Point = [x, f(x)];
    const [was, is] = [good(before[1]), good(now[1])];
    const startAt = (...points: Point[]) => {
      piece = points;
      pieces.push(piece);
    };
    if (was && is) {
      const gap = jump(before, now);
      if (gap) {
        piece.push(gap[0]);
        startAt(gap[1]);
      }
    } else if (is) {
      if (i) startAt(edge(x, before[0]));
      else startAt();
    } else if (was) {
      piece.push(edge(before[0], x));
    }
    if (is) piece.push(now);
    before = now;
  }
  return pieces.filter((points) => points.length > 1);
}
