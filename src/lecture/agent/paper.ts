import { UNI_QBANK } from '../../../generated/agent';
import { once } from '../../base/once';
import { asList, asMap } from '../../base/shape';
import { readMap, remove, writeJson } from '../../base/storage';
import { renewed } from '../../base/versions';
import { uniBooksOf } from '../../catalogue/books';
import { type PointProgress, readProgress, uniGet, uniSet } from '../../catalogue/progress';
import type { UniPoint } from '../../catalogue/types';
import type { AgentQuestion } from './types';

/** The agent's paper: drawn by fixed rules from what the learner has finished, and written back as progress. */
interface Paper {
  qs: AgentQuestion[];
  /** Picked options by the question's place on the paper. */
  ans: Record<number, number>;
  /** Handed in and graded. */
  sub: boolean;
}

const LENGTH = 5;
/** Counts for a point without a mastery. */
const MEDIUM = 3;

const blank = (): Paper => ({ qs: [], ans: {}, sub: false });
export let ag: Paper = blank();

export interface LearnedPoint extends Pick<UniPoint, 'id' | 'title'> {
  progress: PointProgress;
}

/** The finished points of the university books, in catalogue order. */
export function learnedPoints(): LearnedPoint[] {
  const records = uniGet();
  return uniBooksOf('大学')
    .flatMap(({ points }) => points)
    .map(({ id, title }) => ({ id, title, progress: readProgress(records[id]) }))
    .filter(({ progress }) => progress.done);
}

/** The paper under way: a phone that runs short of memory drops the app, half-answered paper and all. */
const KEY = 'jv_agent_v1';

function keep(): void {
  const { qs, ans, sub } = ag;
  if (qs.length && !sub) writeJson(KEY, { qs: qs.map(({ id }) => id), ans });
  else remove(KEY);
}

/** What the last run left half-answered. A paper that has lost a question is none. */
export const recallPaper = once(() => {
  const { qs, ans } = readMap(KEY);
  const ids = asList(qs);
  const questions = ids.flatMap((id) => UNI_QBANK.find((question) => question.id === id) ?? []);
  if (questions.length === ids.length)
    ag = { ...blank(), qs: questions, ans: { ...(asMap(ans) as Paper['ans']) } };
});

export function resetPaper(): void {
  ag = blank();
  keep();
}

/** Records can be cleared while a paper lies open: it goes with the points that it was drawn from. */
export function keepPaper(learned: readonly LearnedPoint[]): void {
  const known = new Set(learned.map(({ id }) => id));
  if (!ag.qs.every(({ kp }) => known.has(kp))) resetPaper();
}

/** Draws a new paper; false when there is nothing learned to draw it from. */
export function buildPaper(random = Math.random): boolean {
  const learned = new Map(learnedPoints().map(({ id, progress }) => [id, progress]));
  if (!learned.size) return false;
  const weighed = UNI_QBANK.flatMap((question) => {
    const progress = learned.get(question.kp);
    if (!progress) return [];
    const weak = progress.mastery <= MEDIUM ? 2 : 0;
    const missed = progress.wrong.includes(question.tag) ? 3 : 0;
    return { question, weight: random() + weak + missed };
  });
  weighed.sort((a, b) => b.weight - a.weight);
  ag = { ...blank(), qs: weighed.slice(0, LENGTH).map(({ question }) => question) };
  keep();
  return true;
}

export function pickOption(index: number, option: number): void {
  if (ag.sub) return;
  ag.ans[index] = option;
  keep();
}

export const picked = (): number => Object.keys(ag.ans).length;
export const isRight = (index: number): boolean => ag.ans[index] === ag.qs[index]?.ans;

/** Grades the paper into the lecture records; false while a question is open. */
export function gradePaper(): boolean {
  if (picked() < ag.qs.length) return false;
  if (ag.sub) return true;
  ag.sub = true;
  keep();
  const records = uniGet();
  for (const [index, { kp, tag }] of ag.qs.entries()) {
    const stored = records[kp];
    const right = isRight(index);
    if (!stored && right) continue;
    const entry = readProgress(stored ?? { max: 4, done: true });
    const mastery = asMap(stored).mastery === undefined ? MEDIUM : entry.mastery;
    const graded = right
      ? { ...entry, mastery: Math.min(5, mastery + 1) }
      : { ...entry, mastery: Math.max(0, mastery - 1), wrong: [...entry.wrong, tag] };
    records[kp] = renewed(stored, graded);
  }
  uniSet(records);
  return true;
}
