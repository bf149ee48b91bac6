import { expect, test } from 'vitest';
import { VIZ as older } from '../figures/analysis1';
import { cells } from './kit/testing';

test('the sliders that only lectures show', () => {
  expect(cells(older.nest.out(4))).toEqual(['0.4688', '0.5313', '0.0625']);
  expect(cells(older.mono.out(0))).toEqual(['1', '1.0000', '0.4228']);
});
