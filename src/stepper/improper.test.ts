import { expect, test } from 'vitest';
import { imp } from './analysis1/improper';
import { areaTo } from './improper-stops';
import { testFamily } from './kit/testing';

testFamily({ imp }, { imp: { 1: ['4，p = 2', '2', '4', '0.750'], 9: ['32，p = 1', '1', '32', '3.466'] } });

test('the area under 1/x^p up to A', () => {
  expect([2, 4, 8, 16, 32].map((a) => areaTo(a, 2).toFixed(3))).toEqual([
    '0.500',
    '0.750',
    '0.875',
    '0.938',
    '0.969',
  ]);
  expect(areaTo(32, 1)).toBeCloseTo(3.466, 3);
  expect(areaTo(32, 0.5)).toBeCloseTo(9.314, 3);
});
