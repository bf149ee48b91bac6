/** Reckoning with points and directions in space. */
import type { Point3 } from './strokes';

/** `a`, and `share` of `b` from there. */
export const plus = (a: Point3, b: Point3, share = 1): Point3 => [
  a[0] + share * b[0],
  a[1] + share * b[1],
  a[2] + share * b[2],
];
export const minus = (a: Point3, b: Point3): Point3 => plus(a, b, -1);
export const times = (a: Point3, factor: number): Point3 => plus([0, 0, 0], a, factor);
export const dot3 = (a: Point3, b: Point3): number => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
export const cross = (a: Point3, b: Point3): Point3 => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];
/** The direction of `a`, with length 1. */
export const unit = (a: Point3): Point3 => times(a, 1 / (Math.hypot(...a) || 1));
