import { expect, test } from 'vitest';
import { testFamily } from '../kit/testing';
import { indDegStr, indNum, reduction } from './reduction';

testFamily(reduction, { indlive: { 0: [''] } });

test('values that are almost 0 are 0, and minus signs are true ones', () => {
  expect([Math.cos(Math.PI / 2), -0.00004, -0.42262].map(indNum)).toEqual(['0.0000', '0.0000', '−0.4226']);
  expect([-25, -0, 205].map(indDegStr)).toEqual(['−25°', '0°', '205°']);
});
