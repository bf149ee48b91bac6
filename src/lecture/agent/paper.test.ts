import { beforeEach, expect, test, vi } from 'vitest';
import { readProgress, uniGet, uniSet } from '../../catalogue/progress';
import { bringBooks } from '../books.fixture';
import { ag, buildPaper, followPaper, gradePaper, keepPaper, learnedPoints, pickOption } from './paper';

beforeEach(() => {
  const kept = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, text: string) => void kept.set(key, text),
    removeItem: (key: string) => void kept.delete(key),
  });
});

const learned = (mastery: number, ...wrong: string[]) => ({
  done: true,
  max: 4,
  mastery,
  wrong,
  last: '2024-01-02',
});
const answer = (...options: number[]) => {
  for (const [index, option] of options.entries()) pickOption(index, option);
};

test('only finished university points make a paper', () => {
  uniSet({ wj11: learned(5), 'u-seq': { ...learned(0), done: false } });
  expect([learnedPoints(), buildPaper()]).toEqual([[], false]);
  uniSet({ 'u-der': learned(4), 'u-sup': learned(4) });
  expect(buildPaper()).toBe(true);
  expect(ag.qs.map(({ id }) => id).sort()).toEqual(['q10', 'q11']);
});

test('weak points and earlier misses come first', () => {
  uniSet({ 'u-seq': learned(5, '量词顺序'), 'u-cont': learned(5), 'a-def': learned(3) });
  // A draw that is the same for all leaves the order to the rules.
  buildPaper(() => 0.5);
  expect(ag.qs.map(({ id }) => id)).toEqual(['q1', 'q5', 'q12', 'q13', 'q2']);
});

test('a graded paper changes mastery and tags, question by question, and only once', () => {
  uniSet({ 'u-der': learned(2, '关系') });
  buildPaper();
  answer(1);
  expect([gradePaper(), ag.sub]).toEqual([false, false]);
  answer(1, 2);
  gradePaper();
  gradePaper();
  answer(0, 0);
  expect(uniGet()['u-der']).toMatchObject({ mastery: 0, last: '2024-01-02' });
  const { wrong } = readProgress(uniGet()['u-der']);
  expect(wrong.slice(0, 1).concat(wrong.slice(1).sort())).toEqual(['关系', '关系', '定义']);

  buildPaper();
  answer(0, 0);
  gradePaper();
  expect(uniGet()['u-der']).toMatchObject({ mastery: 2, wrong: [] });
});

test('records cleared while a paper is open: a miss starts a record, a right answer none', () => {
  uniSet({ 'u-der': learned(4), 'a-div': learned(4) });
  buildPaper();
  answer(...ag.qs.map(({ kp }) => (kp === 'a-div' ? 1 : 0)));
  uniSet({});
  gradePaper();
  expect(uniGet()).toMatchObject({
    'a-div': { step: 0, max: 4, ans: {}, done: true, wrong: expect.any(Array), mastery: 1 },
  });
  keepPaper(learnedPoints());
  expect(ag.qs).toEqual([]);
});

test('a half-answered paper outlives the app, and two tabs answer it together', async () => {
  uniSet({ 'u-der': learned(4), 'a-div': learned(4) });
  buildPaper();
  answer(1);
  vi.resetModules();
  const next = await import('./paper');
  next.recallPaper();
  expect(next.ag).toEqual(ag);
  expect(next.picked()).toBe(1);

  next.pickOption(1, 0);
  expect([followPaper(), ag.ans]).toEqual([true, { 0: 1, 1: 0 }]);
  answer(2);
  next.followPaper();
  expect(next.ag.ans).toEqual({ 0: 2, 1: 0 });
  // Graded there, it is read here and in the next run, and counts once.
  for (const index of next.ag.qs.keys()) next.pickOption(index, 0);
  expect(next.gradePaper()).toBe(true);
  const graded = uniGet();
  expect([followPaper(), ag]).toEqual([false, next.ag]);
  gradePaper();
  vi.resetModules();
  const later = await import('./paper');
  later.recallPaper();
  later.gradePaper();
  expect([later.ag, uniGet()]).toEqual([next.ag, graded]);
  // Another paper follows wherever it is asked for.
  expect([buildPaper(), ag.sub, later.buildPaper(), later.ag]).toEqual([true, false, true, ag]);
});

test('a point that the bank asks nothing about brings the questions of its lecture', async () => {
  await bringBooks();
  uniSet({ 'u-seq': learned(5), 'u-monbd': learned(3, '找上界'), 'u-count': learned(5) });
  buildPaper(() => 0.5);
  expect(ag.qs.map(({ kp }) => kp)).toEqual(Array(5).fill('u-monbd'));
  expect(ag.qs[0]!.tag).toBe('找上界');
  answer(...ag.qs.map(({ ans }) => (ans + 1) % 3));
  gradePaper();
  const { mastery, wrong } = readProgress(uniGet()['u-monbd']);
  expect(mastery).toBe(0);
  expect(wrong).toEqual(['找上界', ...ag.qs.flatMap(({ tag }) => tag ?? [])]);
});
