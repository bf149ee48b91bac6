/** The slider drawn inside a figure; the page's orange handle rides on it. */
import { GUIDE } from './colors';
import { type Area, type Point, snapTo } from './layout';
import { dot, seg, tx } from './strokes';

export interface Track {
  xl: number;
  xr: number;
  ys: number;
  lo: number;
  hi: number;
  step: number;
  /** The knob. */
  hx: number;
  hy: number;
}

let current: Track | null = null;

/** The slider of the drawing at hand, or null when it has none. */
export const track = () => current;
export const clearTrack = () => {
  current = null;
};

/**
 * Draws a slider at a fraction `yf` of the area's height. It reports whole steps counted from `lo`; step 0 moves
 * freely. `ends` are the track's ends as fractions of the area's width.
 */
export function slider(
  area: Area,
  yf: number,
  lo: number,
  hi: number,
  value: number,
  ticks: readonly number[],
  title: string,
  format: (value: number) => string = String,
  step = 0,
  ends: readonly [number, number] = [0.14, 0.86],
): Track {
  const [xl, xr] = ends.map((end) => area.x + end * area.w);
  const ys = area.y + yf * area.h;
  const at = (v: number) => xl + ((v - lo) / (hi - lo)) * (xr - xl);
  seg(xl, ys, xr, ys, '#c9d4e3', 5);
  for (const t of ticks) {
    seg(at(t), ys - 12, at(t), ys + 12, GUIDE, 3);
    // Low enough for the handle's halo to leave the number readable.
    tx(at(t), ys + 56, format(t));
  }
  tx((xl + xr) / 2, ys - 46, title);
  dot(at(value), ys, 'bd-dot-observe', 15);
  current = { xl, xr, ys, lo, hi, step, hx: at(value), hy: ys };
  return current;
}

/** The value that a pointer at x means. */
export const trackValue = ({ xl, xr, lo, hi, step }: Track, x: number) =>
  snapTo(lo + ((x - xl) / (xr - xl)) * (hi - lo), step, lo, hi, lo);

export const trackPoint = ({ xl, xr, ys, lo, hi }: Track, value: number): Point => [
  xl + ((value - lo) / (hi - lo)) * (xr - xl),
  ys,
];
