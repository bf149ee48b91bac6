import { UNI_QBANK } from '../../../generated/agent';
import { halfDone } from '../../base/half-done';
import { areHere } from '../../base/packs';
import { asList, asMap, asText } from '../../base/shape';
import { lecturePacks, uniBooksOf } from '../../catalogue/books';
import { type PointProgress, progressed, readProgress, uniGet, uniSet } from '../../catalogue/progress';
import type { UniPoint } from '../../catalogue/types';
import { lectureOf, questionAt, quizSlot } from '../records';
import type { PaperQuestion } from './types';

/** The agent's paper: drawn by fixed rules from what the learner has finished, and written back as progress. */
interface Paper {
  qs: PaperQuestion[];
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

const inBank = new Set(UNI_QBANK.map(({ kp }) => kp));

/** Where the bank has none, those of the point's own lecture. The worked example is none of them: its solution is known. */
function questionsOf(kp: string): PaperQuestion[] {
  if (inBank.has(kp)) return UNI_QBANK.filter((question) => question.kp === kp);
  const lecture = lectureOf(kp);
  if (!lecture) return [];
  const slots = ['diag', 'ask', ...(lecture.quiz ?? []).map((_, i) => quizSlot(i))];
  return slots.map((slot) => ({
    ...questionAt(lecture, slot)!,
    id: `${kp}:${slot}`,
    kp,
    isLecture: true,
  }));
}

/** How long a new paper becomes: a point of the bank may have two questions only, each lecture has enough for a paper. */
export function paperLength(): number {
  const counts = learnedPoints().map(({ id }) => (inBank.has(id) ? questionsOf(id).length : LENGTH));
  return Math.min(
    LENGTH,
    counts.reduce((sum, count) => sum + count, 0),
  );
}

/** What must be here before the questions of these points can be read. */
export const questionPacks = (ids: readonly string[]): string[] => [
  ...new Set(ids.filter((id) => !inBank.has(id)).flatMap(lecturePacks)),
];

/** The point of a question, by the question's id. */
const pointIn = (id: string) => UNI_QBANK.find((question) => question.id === id)?.kp ?? id.split(':')[0]!;

const idsOf = ({ qs, graded }: Record<string, unknown>) => asList(graded ?? qs).map(asText);
const packsOf = (paper: Record<string, unknown>) => questionPacks(idsOf(paper).map(pointIn));

/** A paper that has lost a question is none. */
function take(paper: Record<string, unknown>): boolean {
  ag = blank();
  if (!areHere(packsOf(paper))) return false;
  const ids = idsOf(paper);
  const questions = ids.flatMap(
    (id) => questionsOf(pointIn(id)).find((question) => question.id === id) ?? [],
  );
  const ans = { ...(asMap(paper.ans) as Paper['ans']) };
  if (questions.length === ids.length) ag = { qs: questions, ans, sub: paper.graded !== undefined };
  return true;
}

/** A learner has one paper, and every tab goes on with it as it stands; a graded one stays for its reader. */
const { follow, keep, kept } = halfDone({
  key: 'jv_agent_v1',
  /** A graded paper has a field of its own, so that nobody takes it for one to hand in. */
  now: () => ({ [ag.sub ? 'graded' : 'qs']: ag.qs.map(({ id }) => id), ans: ag.ans }),
  begin: take,
  join: (other) => !ag.sub && take(other),
});

export { follow as recallPaper };

export const keptPacks = (): string[] => packsOf(kept());

/** Takes in what other tabs have answered; false when one of them has handed the paper in, or drawn another. */
export function followPaper(): boolean {
  const mark = () => [ag.sub, ...ag.qs.map(({ id }) => id)].join();
  const before = mark();
  follow();
  return mark() === before;
}

export function resetPaper(): void {
  ag = blank();
  keep();
}

/** Records can be cleared while a paper lies open: it goes with the points that it was drawn from. */
export function keepPaper(learned: readonly LearnedPoint[]): void {
  const known = new Set(learned.map(({ id }) => id));
  if (!ag.qs.every(({ kp }) => known.has(kp))) resetPaper();
}

/** Draws a new paper, or goes on with another tab's; false when there is nothing learned to draw it from. */
export function buildPaper(random = Math.random): boolean {
  ag = blank();
  follow();
  if (ag.qs.length && !ag.sub) return true;
  const weighed = learnedPoints().flatMap(({ id, progress }) => {
    const weak = progress.mastery <= MEDIUM ? 2 : 0;
    return questionsOf(id).map((question) => {
      const missed = question.tag && progress.wrong.includes(question.tag) ? 3 : 0;
      return { question, weight: random() + weak + missed };
    });
  });
  if (!weighed.length) return false;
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

const isMissed = (kp: string, tag: string | undefined) =>
  ag.qs.some((question, index) => question.kp === kp && question.tag === tag && !isRight(index));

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
    const learned = right && !isMissed(kp, tag);
    const graded = right
      ? {
          ...entry,
          mastery: Math.min(5, mastery + 1),
          wrong: entry.wrong.filter((missed) => !learned || missed !== tag),
        }
      : { ...entry, mastery: Math.max(0, mastery - 1), wrong: [...entry.wrong, ...(tag ? [tag] : [])] };
    records[kp] = progressed(stored, graded, ['paper']);
  }
  uniSet(records);
  return true;
}
