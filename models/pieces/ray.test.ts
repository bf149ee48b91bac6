import { expect, it } from 'vitest';
import type { Point } from '../runtime/layout';
import { measureRay } from './ray';

const P: Point = [100, 100];
const UP: Point = [0, -1];

it.each([
  ['outwards from near the point', [80, 120], [300, 100], { from: P, angle: 90, side: 1, onPoint: true }],
  ['towards the point', [0, 0], [110, 90], { from: P, to: [0, 0], angle: 45, side: -1, onPoint: true }],
  ['somewhere else', [300, 300], [300, 400], { from: [300, 300], angle: 180, side: 0, onPoint: false }],
  ['almost along the normal', P, [105, 0], { angle: 0, side: 0 }],
  ['a tap', P, P, { angle: 90, onPoint: true }],
] as [string, Point, Point, object][])('a stroke %s', (_, from, to, ray) => {
  expect(measureRay(from, to, P, UP, 4)).toMatchObject(ray);
});

it('a ray that snaps keeps its length', () => {
  const { to } = measureRay(P, [105, 0], P, UP, 4);
  expect(to[0]).toBe(100);
  expect(to[1]).toBeCloseTo(100 - Math.hypot(5, 100), 9);
});
