import { expect, test } from 'vitest';
import { testFamily } from '../kit/testing';
import { interpolate, interpolation } from './interpolation';

test('the polynomial takes the given values, and a parabola is found again between them', () => {
  const parabola = (t: number) => 3 * t ** 2 - t + 2;
  const nodes = [0, 0.5, 2];
  for (const t of [...nodes, 1.3, -4])
    expect(interpolate(nodes, nodes.map(parabola), t)).toBeCloseTo(parabola(t));
  expect(interpolate([1], [7], 30)).toBe(7);
});

testFamily(interpolation, {
  m5interp: { 0: ['2', '2', '1', '0.2104'], 1: ['3', '3', '2', '0.0235'] },
  m5interperr: { 2: ['3', '3', '0.0000', '0.0024'] },
  m5interpuni: { 3: ['0.5', '0.50', '是（两条件都满足）', '2 次'] },
});
