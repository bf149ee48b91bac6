import { expect, it } from 'vitest';
import { cornerView, edgesOf } from './corner';

it.each([40, 80, 130])('three face angles, %i° among them, fold into one corner', (angle) => {
  const [a, b, c] = edgesOf(110, angle, 90);
  const between = (p: readonly number[], q: readonly number[]) =>
    (Math.acos(p[0] * q[0] + p[1] * q[1] + p[2] * q[2]) * 180) / Math.PI;
  expect([between(a, b), between(b, c), between(c, a)].map((value) => Math.round(value))).toEqual([
    110,
    angle,
    90,
  ]);
  // The tip is on top, and the third edge comes towards the class.
  const ends = cornerView([a, b, c]);
  expect(Math.max(...ends.map(({ at }) => at[1]))).toBeLessThan(0.2);
  expect(ends[2].near).toBe(Math.max(...ends.map(({ near }) => near)));
});
