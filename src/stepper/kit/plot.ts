import type { Point } from './svg';

/** A straight map that takes a to p and b to q. */
export const scale = (a: number, b: number, p: number, q: number) => {
  const slope = (q - p) / (b - a);
  return (v: number): number => p + slope * (v - a);
};
export type Scale = (v: number) => number;

/** The whole numbers from a to b. */
export const range = (a: number, b: number): number[] => Array.from({ length: b - a + 1 }, (_, i) => a + i);

/** y = f(x) through n + 1 samples from a to b. */
export const curve = (f: Scale, a: number, b: number, n: number): Point[] =>
  range(0, n).map((j) => {
    const t = a + ((b - a) * j) / n;
    return [t, f(t)];
  });
