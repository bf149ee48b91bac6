import { expect, test, vi } from 'vitest';
import { evenPick } from '../base/even-pick';
import { enterPack } from '../base/packs';
import { bookOf } from '../catalogue/books';
import { CZ_MODEL, modelStageOf } from '../catalogue/models';
import { boardPoints } from './board-points';
import { chapterGroups } from './chapter-groups';
import { qzPointIdsOfModel, titlesOf } from './chapter-points';

test('every senior and university whiteboard page finds the points of its chapter', () => {
  const keys = Object.keys(CZ_MODEL).filter((key) => modelStageOf(key) !== '初中');
  expect(keys).toHaveLength(46);
  expect(keys.filter((key) => !qzPointIdsOfModel(key).length)).toEqual([]);
});

test('a set made from a whiteboard page begins with what the page shows', async () => {
  vi.stubGlobal('enterPack', enterPack);
  await import('../../generated/packs/teaching.js' as string);
  const asked = (key: string, ...about: string[]) =>
    titlesOf(boardPoints(key, qzPointIdsOfModel(key), about));
  expect(asked('ana:数列极限')).toEqual([
    '数列极限的 ε-N 定义',
    '数列的夹逼性',
    '数列极限的四则运算',
    '无穷大量',
  ]);
  expect(asked('alg3:多项式').slice(0, 3)).toEqual(['综合除法', '余数定理', '因式定理']);
  expect(asked('alg1:集合与函数').slice(0, 3)).toEqual(['指数函数', '对数函数', '反函数']);
  expect(asked('wj:导数的应用').slice(0, 3)).toEqual(['函数的单调性', '极值的概念', '闭区间上的最值']);
  // From a later view, with what that one shows.
  expect(asked('plg:曲线和方程', '抛物线')[0]).toBe('抛物线及其标准方程');
  // None of its points has a name that the page uses.
  expect(asked('ana2:数项级数')).toHaveLength(4);
});

test('chapters offer what can be asked about: no review, no technique of a single example', () => {
  const books = ['alg1', 'spc', 'ana2'].map((id) => chapterGroups(bookOf(id)!));
  const points = books.flat().flatMap((group) => group.points);
  expect(books.map(({ length }) => length)).toEqual([3, 3, 8]);
  expect(points.filter(({ ex, title }) => ex || /小结|复习|习题/.test(title))).toEqual([]);
});

test('at university each point stands in the chapter that the printed index names, whatever its tag says', () => {
  const chapterWith = (id: string) => {
    const groups = chapterGroups(bookOf(id.startsWith('a-') ? 'alg' : 'ana')!);
    return groups.find(({ points }) => points.some((point) => point.id === id))?.cn;
  };
  expect(['u-map', 'u-seq', 'u-epsdel', 'u-der', 'a-div'].map(chapterWith)).toEqual([
    '集合与映射',
    '数列极限',
    '函数极限与连续函数',
    '微分',
    '多项式',
  ]);
});

test('a junior section is called by its number too', () => {
  expect(titlesOf(['ds1-1', 'c4-13', 'v-sin', 'gone'])).toEqual([
    '1.1 正数和负数',
    '常用对数',
    '正弦定理',
    'gone',
  ]);
});

test('an even pick keeps both ends', () => {
  const of = (length: number, k: number) => evenPick([...Array(length).keys()], k);
  expect(of(7, 6)).toEqual([0, 1, 2, 4, 5, 6]);
  expect(of(9, 6)).toEqual([0, 2, 3, 5, 6, 8]);
  expect(of(14, 4)).toEqual([0, 4, 9, 13]);
  expect(of(3, 6)).toEqual([0, 1, 2]);
});
