import { describe, expect, it } from 'vitest';
import type { Point } from '../runtime/layout';
import { integral } from './calculus';
import { expression } from './expression';
import { markNum } from './marks';
import { fitLine, seriesPoints } from './plot';
import { rng } from './random';
import { turnedAbout } from './rotation';
import { circlesOf, triangleKind } from './triangle-circles';

describe('functions written as text', () => {
  it.each([
    ['x*x - 1', 3, 8],
    ['-x^2', 3, -9],
    ['2^3^2', 0, 512],
    ['2sin(PI/2)x', 4, 8],
    ['6/2*3 − 4', 0, 5],
    ['pow(x, 2) + log(E)', 2, 5],
  ])('%s at %d is %d', (text, x, value) => {
    expect(expression(text)(x)).toBeCloseTo(value, 12);
  });

  it.each(['', 'x +', 'sin x', '(x', 'x)', 'alert(1)', 'constructor', '1 2'])('"%s" is an error', (text) => {
    expect(() => expression(text)).toThrow('Not a function of x');
  });
});

it('integrals count what lies below the axis as negative', () => {
  expect(integral((x) => x * x, [0, 1])).toBeCloseTo(1 / 3, 12);
  expect(integral((x) => x * x, [1, 0])).toBeCloseTo(-1 / 3, 12);
  expect(integral(Math.sin, [0, 2 * Math.PI])).toBeCloseTo(0, 12);
});

it('fits a line only through points that fix one', () => {
  expect(
    fitLine(
      [
        [0, 1],
        [1, 3],
        [2, 5],
      ],
      'line',
    ),
  ).toEqual({ k: 2, b: 1 });
  expect(fitLine([[1, 1]], 'line')).toBeNull();
  expect(fitLine([[0, 4]], 'origin')).toBeNull();
});

it('a table’s empty cell is a gap in its graph, not a zero', () => {
  const rows = [{ t: 1, v: '2.5' }, { t: 2, v: '' }, { t: 3, v: null }, { t: 4 }, { t: 5, v: 0 }];
  expect(seriesPoints({ rows, x: 't', y: 'v' }).map(([, y]) => y)).toEqual([2.5, NaN, NaN, NaN, 0]);
});

it('the numbers of a marked point are as short as they can be', () => {
  expect([-1 / 3, 0.1 + 0.2, 2 + 1e-12].map((value) => markNum(value))).toEqual(['−0.33', '0.3', '2']);
});

it('random numbers come again with their seed', () => {
  const [first, again, other] = [rng(7), rng(7), rng(8)].map((next) => Array.from({ length: 2000 }, next));
  expect(again).toEqual(first);
  expect(other).not.toEqual(first);
  expect(Math.min(...first)).toBeGreaterThanOrEqual(0);
  expect(Math.max(...first)).toBeLessThan(1);
  expect(first.reduce((sum, value) => sum + value, 0) / first.length).toBeCloseTo(0.5, 1);
});

describe('triangles and their circles', () => {
  const withAngle = (degrees: number): [Point, Point, Point] => [
    [0, 0],
    [3, 0],
    turnedAbout([0, 0], [2, 0], degrees),
  ];

  it.each([
    [60, '锐角三角形'],
    [89.6, '直角三角形'],
    [90.4, '直角三角形'],
    [91, '钝角三角形'],
  ])('%d° makes it %s', (degrees, kind) => {
    expect(triangleKind(withAngle(degrees))).toBe(kind);
  });

  it('3, 4, 5 has the radii 2.5 and 1', () => {
    const circles = circlesOf([
      [0, 0],
      [4, 0],
      [0, 3],
    ])!;
    expect(circles.circumcenter).toEqual([2, 1.5]);
    expect(circles.incenter).toEqual([1, 1]);
    expect([circles.R, circles.r]).toEqual([2.5, 1]);
  });

  it('points on a line have none', () => {
    expect(
      circlesOf([
        [0, 0],
        [1, 1],
        [5, 5],
      ]),
    ).toBeNull();
  });
});
