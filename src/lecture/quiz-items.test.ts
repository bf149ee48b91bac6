import { expect, test } from 'vitest';
import { spread } from './quiz-items';

test('a lecture always draws the same question from a pool', () => {
  expect(spread('u-seq') % 5).toBe(1);
  expect(spread('u-seq') % 7).toBe(5);
});
