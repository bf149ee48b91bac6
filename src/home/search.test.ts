import { beforeAll, expect, test, vi } from 'vitest';
import { enterPack } from '../base/packs';
import { bookOf, pointOf } from '../catalogue/books';
import { search } from './search';

beforeAll(async () => {
  vi.stubGlobal('enterPack', enterPack);
  await import(String('../../generated/packs/search.js'));
});

test.each([
  ['16.1.1', true],
  [' 16—1-1 ', true],
  ['16 .1.1', false],
  ['例16.1.1', false],
  ['99.9.9', false],
])('"%s" names a worked example: %s', (query, names) => {
  const [first] = search(query);
  expect(first?.exam && first.s).toBe(names ? '例 16.1.1' : undefined);
});

test('neither case nor blanks matter, and titles come before texts', () => {
  expect(search('cau chy')).toEqual(search('Cauchy'));
  const inTitle = search('勾股').map(({ t }) => t.includes('勾股'));
  expect(inTitle.slice(0, 3)).toEqual([true, true, false]);
});

test('of more hits than fit, those that open at the learner’s stage come first', () => {
  const stages = search('方程').map(({ id }) => bookOf(pointOf(id)!.bookId)!.stage);
  expect(stages).toHaveLength(40);
  expect(stages.slice(0, 10)).toEqual(Array(10).fill('初中'));
});

test('a junior pupil finds a section by the words that its text explains', () => {
  expect(search('移项').map(({ t }) => t)).toContain('一元一次方程和它的解法');
});
