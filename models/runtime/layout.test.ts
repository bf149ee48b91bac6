import { describe, expect, it } from 'vitest';
import { geoPtSeg } from './geometry';
import { onCircle, onCurve, onSegment, snap } from './handle';
import { clipLine, fitBox, invert, layout, type Point, snapTo, thinned } from './layout';

const near = ([x, y]: readonly number[], expected: Point) => {
  expect(x).toBeCloseTo(expected[0]);
  expect(y).toBeCloseTo(expected[1]);
};

describe('layouts', () => {
  it('keeps one scale and shows more along the roomier axis, unless stretched', () => {
    const box = [0, 0, 1085.76, 872] as const;
    const L = fitBox(box, [0, 0, 1, 1]);
    expect(L.unit).toBe(680);
    near([L.X(0), L.Y(0)], [202.88, 776]);
    expect(L.view[0]).toBeCloseTo(-0.1572, 4);
    const stretched = fitBox(box, [0, 0, 1, 1], { stretch: true, pad: 0 });
    near([stretched.X(1), stretched.Y(1)], [1085.76, 0]);
    near(invert(L, L.X(0.3), L.Y(-2)), [0.3, -2]);
  });

  it('collapses to the middle of a box without room', () => {
    expect(fitBox([0, 0, 50, 50], [0, 0, 1, 1]).unit).toBe(1e-6);
  });

  it('cuts a line at a box', () => {
    expect(clipLine(0, 1, [-2, -2, 2, 2])).toEqual([
      [-2, 1],
      [2, 1],
    ]);
    expect(clipLine(2, 0, [-2, -2, 2, 2])).toEqual([
      [-1, -2],
      [1, 2],
    ]);
    expect(clipLine(1, 9, [-2, -2, 2, 2])).toBeNull();
  });
});

describe('where a drag may end', () => {
  const L = layout({ x: 0, y: 0, w: 200, h: 200 }, [-10, -10, 10, 10], 0, 10, 10);

  it.each([
    ['beyond a segment', onSegment([0, 0], [10, 0])(14, 5), [10, 0]],
    ['beside a segment', onSegment([0, 0], [10, 0])(4, 5), [4, 0]],
    ['by a segment without length', onSegment([3, 3], [3, 3])(4, 5), [3, 3]],
    ['on a circle’s centre', onCircle([5, 5], 2)(5, 5), [7, 5]],
    ['along a curve', onCurve(L, (x) => x * x, [0, 3], 0.5)(L.X(1.3), 0), [L.X(1.5), L.Y(2.25)]],
    ['past a curve', onCurve(L, (x) => x, [0, 3])(L.X(-4), 0), [L.X(0), L.Y(0)]],
    ['on a grid', snap(L, [1, 0])(L.X(2.4), L.Y(-1.6)), [L.X(2), L.Y(-2)]],
  ] as [string, Point, Point][])('%s', (_, place, expected) => near(place, expected));

  it('snaps from the origin and then clamps', () => {
    expect(snapTo(0.68, 0.1, 0.5, 3, 0.5)).toBe(0.7);
    expect(snapTo(99, 2, 0, 9)).toBe(9);
    expect(snapTo(1.234, 0)).toBe(1.234);
  });
});

const along = (count: number, at: (i: number) => Point) => Array.from({ length: count }, (_, i) => at(i));

it.each<[string, Point[], number]>([
  ['a straight line', along(200, (i) => [3 * i, 2 * i]), 2],
  ['a corner', along(200, (i) => [3 * i, 400 + Math.abs(3 * i - 300)]), 3],
  ['a way out and back', along(41, (i) => [300 - Math.abs(15 * i - 300), 50]), 3],
  ['a wave', along(400, (i) => [2 * i, 200 * Math.sin(i / 40)]), 80],
  ['a circle', along(361, (i) => [300 * Math.cos(i / 57.3), 300 * Math.sin(i / 57.3)]), 100],
])('%s keeps its shape with fewer points', (_, points, most) => {
  const fewer = thinned(points) as Point[];
  expect(fewer.length).toBeLessThanOrEqual(most);
  // Each point lies on the piece that replaces it.
  const places = fewer.map((point) => points.indexOf(point));
  points.forEach((point, i) => {
    const end = Math.max(
      1,
      places.findIndex((place) => place >= i),
    );
    expect(geoPtSeg(point, fewer[end - 1], fewer[end])).toBeLessThan(0.25);
  });
});
