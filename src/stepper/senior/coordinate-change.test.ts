import { expect, test } from 'vitest';
import { testFamily } from '../kit/testing';
import { coordinateChange } from './coordinate-change';

testFamily(coordinateChange, {
  p5trans: { 0: ['(0,0)', '(0, 0)', 'x → x′+h，y → y′+k'] },
  p6shift: { 3: ['(3,3)', '(3, 3)', 'x = x′+h，y = y′+k'] },
  p6rot: { 2: ['45°', '45°', 'cot2θ=(A−C)/B'] },
});

test('the axes turn, the point is read anew', () => {
  const read = (stop: number) => coordinateChange.p6rot.fig(stop).match(/≈ [−\d.]+/g);
  expect(read(0)).toEqual(['≈ 1.83', '≈ 0.65']);
  expect(read(4)).toEqual(['≈ 1.48', '≈ −1.26']);
});
