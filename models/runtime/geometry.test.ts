import { describe, expect, it } from 'vitest';
import {
  geoBoxDist,
  geoCross,
  geoDiff,
  geoDir,
  geoInside,
  geoMod,
  geoOutside,
  geoPtSeg,
  geoSegClip,
} from './geometry';
import type { Point } from './layout';

const SQUARE: Point[] = [
  [0, 0],
  [10, 0],
  [10, 10],
  [0, 10],
];

describe('plane geometry', () => {
  it.each([
    ['below 0 a direction wraps', geoMod(-30), 330],
    ['full turns vanish', geoMod(720), 0],
    ['directions differ across 0', geoDiff(350, 10), 20],
    ['opposite directions', geoDiff(77, 257), 180],
    ['straight up', geoDir([0, 0], [0, -5]), 90],
    ['beyond a segment', geoPtSeg([13, 4], [0, 0], [10, 0]), 5],
    [
      'far polylines cost one comparison',
      geoBoxDist(
        [0, 0, 10, 10],
        [
          [60, 0],
          [70, 90],
        ],
      ),
      50,
    ],
    [
      'a line through a box',
      geoBoxDist(
        [0, 0, 10, 10],
        [
          [-5, 5],
          [50, 5],
        ],
      ),
      0,
    ],
  ])('%s', (_, value, expected) => expect(value).toBeCloseTo(expected));

  it.each([
    ['crossing segments', geoCross([0, 0], [4, 4], [0, 4], [4, 0]), true],
    ['a shared end', geoCross([0, 0], [4, 4], [0, 0], [4, 0]), false],
    ['an end on the other', geoCross([0, 0], [4, 0], [2, 0], [2, 5]), false],
    ['a segment inside a box', geoSegClip([2, 2], [3, 3], [0, 0, 10, 10]), true],
    ['a segment touching a box', geoSegClip([10, -5], [10, 5], [0, 0, 10, 10]), true],
    ['a segment passing a corner', geoSegClip([9, 20], [20, 9], [0, 0, 10, 10]), false],
    ['a point inside', geoInside([5, 5], SQUARE), true],
    ['a point outside', geoInside([15, 5], SQUARE), false],
  ])('%s', (_, value, expected) => expect(value).toBe(expected));

  it('keeps the pieces of a line that are clear of a polygon', () => {
    expect(geoOutside([0, 0], [10, 0], [SQUARE], 2)).toEqual([]);
    expect(geoOutside([50, 50], [90, 50], [SQUARE], 2)).toHaveLength(1);
  });
});
