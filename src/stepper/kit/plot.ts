import { C } from './colours';
import { arrow, type Point } from './svg';

/** A straight map that takes a to p and b to q. */
export const scale = (a: number, b: number, p: number, q: number) => {
  const slope = (q - p) / (b - a);
  return (v: number): number => p + slope * (v - a);
};
export type Scale = (v: number) => number;
/** The line y = x; as a scale, the picture's own units. */
export const same: Scale = (v) => v;

/** The whole numbers from a to b. */
export const range = (a: number, b: number): number[] => Array.from({ length: b - a + 1 }, (_, i) => a + i);

/** y = f(x) through n + 1 samples from a to b. */
export const curve = (f: Scale, a: number, b: number, n: number, x = same, y = same): Point[] =>
  range(0, n).map((j) => {
    const t = a + ((b - a) * j) / n;
    return [x(t), y(f(t))];
  });

/** One axis with an arrowhead at its second end. */
export const axis = (x1: number, y1: number, x2: number, y2: number): string =>
  arrow(x1, y1, x2, y2, C.guide, 1.2, [8.94, 0.464]);
