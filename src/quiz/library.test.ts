import { expect, test, vi } from 'vitest';
import { QUESTION_SETS, REMOVALS } from '../account/keys';
import { isRemoved } from '../account/removals';
import { useDevice } from '../base/device.fixture';
import { readList, readMap } from '../base/storage';
import {
  qzLib,
  qzLibAdd,
  qzLibCount,
  qzLibRemove,
  qzLibTakeIn,
  qzStarList,
  qzStarSets,
  starQuestion,
} from './library';
import type { QuestionSet } from './types';

const made = (id: string, at: number, more: object = {}): QuestionSet => {
  const items = ['一', '二'].map((q) => ({ q: `${id}第${q}题`, ans: 0, why: '' }));
  return { id, at, type: 'single', tn: '单选', ids: [], n: 2, items, model: '', ms: 0, ...more };
};
const bank = (count: number) => Array.from({ length: count }, (_, i) => made(`s${i}`, 1000 - i));
const ids = () => qzLib().map(({ id }) => id);

test('a set that is there already is not taken twice', () => {
  useDevice({ [QUESTION_SETS]: [made('a', 1)] });
  expect(qzLibAdd({ ...made('a', 2), id: 'other' })).toBe('known');
  expect(qzLibAdd(made('b', 2))).toBe('added');
  expect(ids()).toEqual(['b', 'a']);
});

test('after a merge, a star keeps every set, and a new set pushes out the oldest without one', () => {
  const merged = [...bank(229), made('newest elsewhere', 5000)];
  useDevice({ [QUESTION_SETS]: merged });
  const untouched = () => readList<QuestionSet>(QUESTION_SETS).filter(({ id }) => id !== 's228');
  const before = untouched();
  expect(ids()[0]).toBe('newest elsewhere');
  expect(starQuestion('s228', 1)).toMatchObject({ saved: true });
  expect(qzLib()).toHaveLength(230);
  expect(untouched()).toStrictEqual(before);

  // A set from the cache may be older than all others, and still stays.
  expect(qzLibAdd(made('just paid', 1))).toBe('added');
  expect(ids()).toHaveLength(200);
  expect(ids()).toEqual(expect.arrayContaining(['just paid', 'newest elsewhere', 's196', 's228']));
  expect(ids()).not.toContain('s197');
});

test('a full device refuses, says so, and keeps what it had', () => {
  useDevice({ [QUESTION_SETS]: [made('a', 1)] });
  vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new Error('QuotaExceededError');
  });
  expect(qzLibAdd(made('b', 2))).toBe('refused');
  expect(starQuestion('a', 0)).toMatchObject({ saved: false });
  expect(qzLibTakeIn([made('c', 3)])).toBeNull();
  expect(ids()).toEqual(['a']);
});

test('records of older versions and broken entries', () => {
  useDevice({
    [QUESTION_SETS]: [
      null,
      made('whole', 9, { star: 700, stars: { 1: 800 } }),
      made('never', 8, { star: 0 }),
      { id: 'empty' },
    ],
  });
  expect(qzLib().map(({ stars, items }) => [stars, items.length])).toEqual([
    [{}, 0],
    [{ 0: 700, 1: 800 }, 2],
    [{}, 2],
  ]);
  expect(qzLibCount()).toBe(3);
});

test('starred questions come newest first, and by set in the order of the newest star', () => {
  useDevice({
    [QUESTION_SETS]: [made('a', 3, { stars: { 1: 10 } }), made('b', 2, { stars: { 0: 20, 1: 5 } })],
  });
  expect(qzStarList().map(({ set, index }) => `${set.id}${index}`)).toEqual(['b0', 'a1', 'b1']);
  expect(qzStarSets().map(({ id, items }) => [id, items.length])).toEqual([
    ['b', 2],
    ['a', 1],
  ]);
  expect(starQuestion('a', 7)).toBeUndefined();
});

test('older sets are taken in once, and the bank is sorted by time', () => {
  useDevice({ [QUESTION_SETS]: [made('a', 1), made('b', 5)] });
  expect(qzLibTakeIn([made('c', 3), { ...made('c', 4), id: 'again' }, made('a', 9)])).toBe(1);
  expect(ids()).toEqual(['b', 'c', 'a']);
});

test('other devices learn what was deleted, and what was taken in again or starred since; not what a full bank dropped', () => {
  useDevice({ [QUESTION_SETS]: bank(200) });
  const acts = () => {
    const notes = readMap(REMOVALS + QUESTION_SETS);
    return ['s0', 's1', 's2', 's199'].map((id) => notes[id] && (isRemoved(notes[id]) ? 'removed' : 'put'));
  };
  qzLibAdd(made('new', 5000));
  expect(ids()).not.toContain('s199');
  qzLibRemove(({ id }) => id === 's0' || id === 's1');
  expect(acts()).toEqual(['removed', 'removed', undefined, undefined]);
  qzLibTakeIn([made('s1', 999)]);
  starQuestion('s2', 0);
  expect(acts()).toEqual(['removed', 'put', 'put', undefined]);
});
