import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { addDays } from '../base/dates';
import { useDevice } from '../base/device.fixture';
import { storeBand } from './settings';
import { dueByBand, dueWords, getWords, gradeWord, takeWords, type WordEntry } from './words';

const BOOK = 'jv_words_v1_gen';
const word = (w: string) => ({ w, pos: 'n.', cn: '词', col: '—', story: 'A Story' });
const morningOf = (day: string) => vi.setSystemTime(new Date(`${day}T07:00:00`));
const found = (w: string) => getWords().find((entry) => entry.w === w)!;

beforeEach(() => {
  vi.useFakeTimers();
  morningOf('2026-02-25');
  useDevice();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('a word that is remembered comes back after 1, 2, 4, 7, 15 and again 15 days', () => {
  takeWords([word('hook')]);
  const gaps = Array.from({ length: 6 }, () => {
    const due = found('hook').due;
    vi.setSystemTime(new Date(`${due}T23:59:00`));
    expect(dueWords()).toHaveLength(1);
    gradeWord('gen', 'hook', true);
    expect(dueWords()).toHaveLength(0);
    return (Date.parse(found('hook').due) - Date.parse(due)) / 86_400_000;
  });
  expect(gaps).toEqual([1, 2, 4, 7, 15, 15]);
  expect(found('hook').stage).toBe(5);

  gradeWord('gen', 'hook', false);
  expect(found('hook')).toMatchObject({ stage: 0, due: addDays(1) });
});

it('the app sleeps overnight: in the morning the words of the new day are due', () => {
  takeWords([word('hook'), word('fridge')]);
  for (const w of ['hook', 'fridge']) gradeWord('gen', w, true);
  expect(dueWords()).toEqual([]);
  morningOf('2026-02-26');
  expect(dueWords().map(({ w }) => w)).toEqual(['hook', 'fridge']);
  morningOf('2026-03-20');
  expect(dueWords()).toHaveLength(2);
});

it('a word reviewed while the date was a year ahead is due once it is right again', () => {
  takeWords([word('hook')]);
  morningOf('2027-02-25');
  gradeWord('gen', 'hook', true);
  morningOf('2026-02-25');
  expect(dueWords()).toHaveLength(1);
  gradeWord('gen', 'hook', true);
  expect(found('hook')).toMatchObject({ stage: 2, due: addDays(2) });
});

it('a full device gains no words, and says so', () => {
  vi.stubGlobal('localStorage', {
    getItem: () => null,
    setItem: () => {
      throw new Error('QuotaExceededError');
    },
  });
  expect(takeWords([word('hook')])).toBe(0);
});

it('a run that outlived its day moves no word a second time', () => {
  takeWords([word('quiet')]);
  gradeWord('gen', 'quiet', true);
  // The same word, reviewed on the tablet meanwhile: the answer counts, the date stays.
  expect(gradeWord('gen', 'quiet', true)).toBe(true);
  expect(found('quiet')).toMatchObject({ stage: 1, due: addDays(1) });
  expect(gradeWord('gen', 'gone', true)).toBe(false);
});

it('who moves on to the next band still reviews the words of the old one, in their own book', () => {
  takeWords([word('quiet'), word('hook')]);
  storeBand('cet4');
  takeWords([word('quiet')]);
  const due = () => dueByBand().map(({ band, words }) => [band, words.map(({ w }) => w).join()]);
  expect(due()).toEqual([
    ['cet4', 'quiet'],
    ['gen', 'quiet,hook'],
  ]);
  expect(gradeWord('gen', 'quiet', true)).toBe(true);
  expect(due()).toEqual([
    ['cet4', 'quiet'],
    ['gen', 'hook'],
  ]);
});

it('a word is taken once; a damaged book loses its broken entries alone', () => {
  const broken = [
    null,
    {},
    { w: 'a', stage: '9' },
    { w: 'b', stage: 2.5, due: '2026-01-01' },
    { w: 'constructor' },
  ];
  useDevice({ [BOOK]: broken });
  expect(getWords().map(({ w, stage }: WordEntry) => [w, stage])).toEqual([
    ['a', 5],
    ['b', 2],
    ['constructor', 0],
  ]);
  expect(dueWords().map(({ w }) => w)).toEqual(['b']);
  expect(takeWords([word('a'), word('B'), word('B')])).toBe(1);
  expect(getWords().map(({ w }) => w)).toEqual(['a', 'b', 'constructor', 'B']);
});
