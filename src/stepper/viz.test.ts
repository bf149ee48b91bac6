import { expect, test } from 'vitest';
import { cells } from './kit/testing';
import { vizOut } from './viz';

test('the sliders that only lectures show', () => {
  expect(cells(vizOut('nest', 4))).toEqual(['0.4688', '0.5313', '0.0625']);
  expect(cells(vizOut('mono', 0))).toEqual(['1', '1.0000', '0.4228']);
});
