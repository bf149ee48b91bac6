import { describe, expect, it } from 'vitest';
import { axisLabel, axisStep } from './axes';
import { plotSample } from './sample';

const ends = (f: (x: number) => number, x: [number, number], y: [number, number], unit = 100) =>
  plotSample(f, x[0], x[1], y[0], y[1], 2 / unit, unit).map((piece) =>
    [piece[0], piece[piece.length - 1]].flat().map((value) => Number(value.toFixed(3))),
  );

describe('a graph', () => {
  it('breaks at a pole, on the bounds', () => {
    expect(ends((x) => 1 / x, [-4, 4], [-4, 4])).toEqual([
      [-4, -0.25, -0.25, -4],
      [0.25, 4, 4, 0.25],
    ]);
  });
  it('breaks at a jump and not at a steep place', () => {
    expect(ends((x) => (x < 1 ? 0 : 2), [0, 2.01], [-1, 3])).toEqual([
      [0, 0, 1, 0],
      [1, 2, 2.01, 2],
    ]);
    expect(ends((x) => 50 * x, [-0.05, 0.05], [-4, 4])).toHaveLength(1);
  });
  it('starts at its domain’s start', () => {
    expect(ends(Math.sqrt, [0, 9], [-1, 3])).toEqual([[0, 0, 9, 3]]);
  });
});

describe('tick numbers', () => {
  it.each([
    [axisLabel(0.5, 0.5), '0.5'],
    [axisLabel(-1, 0.5), '−1'],
    [axisLabel(0.75, 0.25), '0.75'],
    [axisLabel(7.5, 2.5), '7.5'],
    [axisLabel(-Math.PI / 2, 1, true), '−π/2'],
    [axisLabel((3 * Math.PI) / 2, 1, true), '3π/2'],
    [axisLabel(2 * Math.PI, 1, true), '2π'],
  ])('%s', (text, expected) => expect(text).toBe(expected));

  it('keep apart', () => {
    expect(axisStep([-10, 10], 30, false, true)).toBe(5);
    expect(axisStep([-10, 10], 60, false, true)).toBe(2);
  });
});
