import { expect, test } from 'vitest';
import { evenPick } from '../base/even-pick';
import { bookOf } from '../catalogue/books';
import { CZ_MODEL, modelStageOf } from '../catalogue/models';
import { quizChapter } from '../catalogue/tags';
import { chapterGroups } from './chapter-groups';
import { qzPointIdsOfModel } from './chapter-points';

test('every senior and university whiteboard page finds the points of its chapter', () => {
  const keys = Object.keys(CZ_MODEL).filter((key) => modelStageOf(key) !== '初中');
  expect(keys).toHaveLength(46);
  expect(keys.filter((key) => !qzPointIdsOfModel(key).length)).toEqual(['alg:多项式']);
});

test('chapters offer what can be asked about: no review, no technique of a single example', () => {
  const books = ['alg1', 'spc', 'ana2'].map((id) => chapterGroups(bookOf(id)!, quizChapter));
  const points = books.flat().flatMap((group) => group.points);
  expect(books.map(({ length }) => length)).toEqual([3, 3, 8]);
  expect(points.filter(({ ex, title }) => ex || /小结|复习|习题/.test(title))).toEqual([]);
});

test('an even pick keeps both ends', () => {
  const of = (length: number, k: number) => evenPick([...Array(length).keys()], k);
  expect(of(7, 6)).toEqual([0, 1, 2, 4, 5, 6]);
  expect(of(9, 6)).toEqual([0, 2, 3, 5, 6, 8]);
  expect(of(14, 4)).toEqual([0, 4, 9, 13]);
  expect(of(3, 6)).toEqual([0, 1, 2]);
});
