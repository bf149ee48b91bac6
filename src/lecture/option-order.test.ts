import { beforeAll, expect, test } from 'vitest';
import { UNI_TUTOR } from '../../generated/lectures';
import { bringBooks } from './books.fixture';
import { namedOptions, shownPick, shownQuestion } from './option-order';
import { lectureOf, questionAt } from './records';
import type { LectureQuestion } from './types';

const SLOTS = ['0', '2', '3', '40', '41', '42', '43'];

beforeAll(bringBooks);

const everyQuestion = () =>
  Object.keys(UNI_TUTOR).flatMap((id) =>
    SLOTS.flatMap((slot) => {
      const question = questionAt(lectureOf(id), slot);
      return question ? [{ id, slot, question, shown: shownQuestion(id, slot, question) }] : [];
    }),
  );

test('each letter in a text belongs to the same option as before, and so does the key', () => {
  const texts = ({ why, hint = [], sim = '' }: LectureQuestion) => [why, ...hint, sim];
  const named = (question: LectureQuestion) =>
    texts(question).map((text) =>
      namedOptions(text).map((index) => question.opts[index] ?? 'no such option'),
    );
  for (const { question, shown } of everyQuestion()) {
    expect(named(shown)).toEqual(named(question));
    expect(named(shown).flat()).not.toContain('no such option');
    expect(shown.opts[shown.ans]).toBe(question.opts[question.ans]);
    expect(question.opts.map((_, index) => shown.opts[shownPick(shown, index)!])).toEqual(question.opts);
  }
});

test('no letter is right more often than another, in a lecture or at one place of all lectures', () => {
  const questions = everyQuestion().filter(({ question }) => question.opts.length === 3);
  for (const slot of SLOTS.slice(0, 6)) {
    const keys = questions.filter((asked) => asked.slot === slot).map(({ shown }) => shown.ans);
    for (const place of [0, 1, 2]) {
      const share = keys.filter((key) => key === place).length / keys.length;
      expect(share, `slot ${slot}, ${'ABC'[place]}`).toBeGreaterThan(0.2);
    }
  }
  for (const id of new Set(questions.map((asked) => asked.id)))
    for (const place of [0, 1, 2])
      expect(
        questions.filter((asked) => asked.id === id && asked.shown.ans === place).length,
        id,
      ).toBeLessThan(4);
});

test('letters move with their options; formulas, words and rising numbers stay', () => {
  const question = {
    q: '？',
    opts: ['甲', '乙', '丙'],
    ans: 0,
    why: '选 B 的人漏了 $B$，C 也是；Cauchy、V 形不算。',
  };
  const all = ['d1-set', 'd1-log', 'v-sin', 'u-seq', 'a-def'].map((id) => shownQuestion(id, '0', question));
  for (const { opts, why } of all) {
    const [b, c] = ['乙', '丙'].map((text) => 'ABC'[opts.indexOf(text)]);
    expect(why).toBe(`选 ${b} 的人漏了 $B$，${c} 也是；Cauchy、V 形不算。`);
  }
  expect(new Set(all.map(({ ans }) => ans)).size).toBe(3);
  for (const opts of [
    ['$-1$ 次', '2 次', '$3.5$ 次'],
    ['第一象限', '第二象限', '第三象限'],
  ])
    expect(shownQuestion('d1-set', '0', { ...question, opts, ans: 2 }).opts).toEqual(opts);
});
