import { beforeAll, expect, test, vi } from 'vitest';
import { lecturePacks, UNI_POINTS } from '../catalogue/books';
import { uniRec, uniSet } from '../catalogue/progress';
import { bringBooks } from './books.fixture';
import { setUniLv } from './preferences';
import { spread, uniComboQ } from './quiz-items';
import { lectureOf } from './records';
import { uniFinish, uniOpen, uniPick } from './state';

beforeAll(bringBooks);

test('a lecture always draws the same question from a pool', () => {
  expect(spread('u-seq') % 5).toBe(1);
  expect(spread('u-seq') % 7).toBe(5);
});

test.each([
  ['an earlier section of the chapter', 'e2-ari', ['数列'], false],
  ['the next one where it is the first', 'e4-d2', ['三阶行列式'], false],
  ['the chapter before where it stands alone', 'u-antideriv', ['极值的判别'], true],
  ['a chapter that only the printed index names', 'u-cont', ['函数极限的 ε-δ 定义'], false],
])('the highest level adds a question from %s', (_, id, lectures, earlier) => {
  const question = uniComboQ(id)!;
  expect(lectures).toContain(question._from);
  expect(question.earlier).toBe(earlier);
});

test('that question comes with its lecture: other packs, here or not, change nothing', () => {
  const strays = UNI_POINTS.filter(({ id }) => {
    const from = uniComboQ(id)?._id;
    return from && lecturePacks(from)[0] !== lecturePacks(id)[0];
  });
  expect(strays).toEqual([]);
});

test('a missed question from another lecture is a weak spot of that one, until it is answered right', () => {
  const kept = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, text: string) => void kept.set(key, text),
    removeItem: (key: string) => void kept.delete(key),
  });
  const id = 'u-bound';
  const { _id, tag, ans } = uniComboQ(id)!;
  uniSet({ [_id]: { done: true, max: 4, mastery: 5 } });
  uniOpen(id);
  setUniLv(3);
  const own = lectureOf(id)!.quiz!;
  for (const [i, question] of own.entries()) uniPick(`4${i}`, question.ans, question.ans);
  const slot = `4${own.length}`;
  for (const miss of [1, 2]) uniPick(slot, (ans + miss) % 3, ans);
  uniFinish();
  const wrong = () => [id, _id].map((point) => uniRec(point).wrong);
  expect(wrong()).toEqual([[], [tag]]);
  uniPick(slot, ans, ans);
  expect(wrong()).toEqual([[], []]);
});
