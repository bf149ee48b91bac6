import { expect, test } from 'vitest';
import { isUnder } from './tags';

test('a section does not take the tags of a longer number', () => {
  expect(['§1.1 · 直线', '§1.10 · 角', '§1.1.2 · 点'].map((tag) => isUnder(tag, '§1.1'))).toEqual([
    true,
    false,
    true,
  ]);
});
