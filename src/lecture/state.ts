import { todayStr } from '../base/dates';
import { asMap } from '../base/shape';
import { type PointProgress, progressed, readProgress, uniGet, uniSet } from '../catalogue/progress';
import { UNI_STEP } from '../shell/origin';
import { preferences } from './preferences';
import { type ComboQuestion, isCombo, quizItems } from './quiz-items';
import { quizSlot, UNI_STEPS } from './records';
import type { LectureQuestion } from './types';

/** The lecture on screen. Whoever changes it here draws it afterwards (see `globals.ts`). */
interface LectureState extends Pick<PointProgress, 'max' | 'ans' | 'done' | 'wrong'> {
  id: string | null;
  step: number;
  /** Missed picks by slot, at the highest quiz level only. */
  tries: Record<string, number>;
}

const LAST = UNI_STEPS.length - 1;

export let uni: LectureState = { id: null, step: 0, ...fresh() };

function fresh() {
  return { max: 0, ans: {}, done: false, wrong: [], tries: {} };
}

/** The stored entry of the open lecture as this page last read or wrote it. */
let seen: string | undefined;
const stored = () => (uni.id === null ? undefined : uniGet()[uni.id]);

export function uniOpen(id: string): void {
  uni = { id, step: 0, ...fresh() };
  seen = undefined;
  catchUp();
  // Another device, or a page that a phone has dropped, goes on where she had come to.
  uni.step = UNI_STEP[id] ?? (isThrough() ? 0 : uni.max);
}

/** Another account's records have come: what is open was answered by somebody else. */
export function forgetLecture(): void {
  uni = { id: null, step: 0, ...fresh() };
}

/**
 * Takes in what others did since: the step that a method card has asked for, and to the stored entry another device's
 * work that sync brought, the tags of a graded paper, the clearing of all records. Comes before every change and every
 * drawing.
 */
export function catchUp(): void {
  uni.step = UNI_STEP[uni.id ?? ''] ?? uni.step;
  const entry = stored();
  const text = JSON.stringify(entry);
  if (text === seen) return;
  const known = readProgress(seen && JSON.parse(seen)).ans;
  seen = text;
  if (entry === undefined) {
    uniOpen(uni.id!);
    return;
  }
  const { max, ans, done, wrong } = readProgress(entry);
  uni.max = Math.max(uni.max, max);
  // Only a full device has picks that the entry lacks. Any other difference is what was put right elsewhere.
  const unsaved = Object.entries(uni.ans).filter(([slot, pick]) => pick !== known[slot]);
  uni.ans = { ...ans, ...Object.fromEntries(unsaved) };
  uni.done ||= done;
  uni.wrong = wrong;
  // No second try comes twice, on another device neither.
  const tries = Object.entries(asMap(asMap(entry).tries));
  uni.tries = Object.fromEntries(tries.map(([slot, misses]) => [slot, Number(misses) || 0]));
}

export function uniSave(more: Partial<PointProgress> = {}, touched: readonly string[] = []): void {
  const { id, max, ans, done, wrong, tries } = uni;
  if (id === null) return;
  const records = uniGet();
  const { mastery } = readProgress(records[id]);
  const entry = { step: 0, max, ans, done, wrong, mastery, tries, last: todayStr(), ...more };
  records[id] = progressed(records[id], entry, touched);
  uniSet(records);
  // A full device refuses the write: then the page goes on from memory.
  seen = JSON.stringify(stored());
}

function goToStep(step: number): void {
  uni.step = step;
  if (uni.id !== null) UNI_STEP[uni.id] = step;
}

export function uniJump(step: number): void {
  if (!UNI_STEPS[step]) return;
  catchUp();
  goToStep(step);
  if (step <= uni.max) return;
  uni.max = step;
  uniSave();
}

export function uniNext(): void {
  catchUp();
  goToStep(Math.min(LAST, uni.step + 1));
  uni.max = Math.max(uni.max, uni.step);
  uniSave();
}

/** A pick takes the place of an earlier one: answers are never locked. */
export function uniPick(slot: string, option: number, right?: number): void {
  catchUp();
  const before = uni.ans[slot];
  if (preferences.uniLv === 3 && right !== undefined && option !== right) {
    // A miss of another level, or from before a reload, was the first one.
    const misses = uni.tries[slot] ?? (before === undefined || before === right ? 0 : 1);
    uni.tries[slot] = misses + 1;
  }
  uni.ans[slot] = option;
  const isNews = uni.done && option !== before;
  if (isNews) followTag(slot);
  uniSave(isNews ? betterMastery() : {});
}

/**
 * The quiz of a finished lecture goes on telling what is still missed: a right answer takes its tag off, unless
 * another question with that tag is missed.
 */
function followTag(slot: string): void {
  const questions = uniQuiz().map((question, index) => ({ ...question, slot: quizSlot(index) }));
  const asked = questions.find((question) => question.slot === slot);
  if (!asked?.tag || !isSettled(slot, asked)) return;
  if (isCombo(asked)) {
    noteElsewhere(asked, uni.ans[slot] !== asked.ans);
    return;
  }
  const isMissed = questions.some(
    (question) =>
      question.tag === asked.tag &&
      !isCombo(question) &&
      isSettled(question.slot, question) &&
      uni.ans[question.slot] !== question.ans,
  );
  if (!isMissed) uni.wrong = uni.wrong.filter((tag) => tag !== asked.tag);
  else if (!uni.wrong.includes(asked.tag)) uni.wrong = [...uni.wrong, asked.tag];
}

/** What a question from another lecture has shown is a weak spot of that one, once it has been learned. */
function noteElsewhere({ _id, tag }: ComboQuestion, isMissed: boolean): void {
  const records = uniGet();
  if (!records[_id] || !tag) return;
  const progress = readProgress(records[_id]);
  const others = progress.wrong.filter((other) => other !== tag);
  records[_id] = progressed(records[_id], { ...progress, wrong: isMissed ? [...others, tag] : others });
  uniSet(records);
}

/** Who does the quiz of a finished lecture better than before has mastered more of it; a worse run takes nothing away. */
function betterMastery(): Partial<PointProgress> {
  const questions = uniQuiz();
  if (!questions.every((question, index) => isSettled(quizSlot(index), question))) return {};
  return { mastery: Math.max(readProgress(stored()).mastery, masteryOf(missed().length)) };
}

/** A finished lecture once more: all its questions are open. */
export function uniAgain(): void {
  catchUp();
  uni.ans = {};
  uni.tries = {};
  // Also those that another device may have answered meanwhile.
  uniSave(
    {},
    uni.id === null ? [] : ['0', '2', '3', ...quizItems(uni.id, 3).map((_, index) => quizSlot(index))],
  );
}

export function forgetPick(slot: string): void {
  catchUp();
  delete uni.ans[slot];
  uniSave();
}

/** The open lecture's quiz at the level chosen. */
export const uniQuiz = (): LectureQuestion[] => (uni.id === null ? [] : quizItems(uni.id, preferences.uniLv));

/** Finished, at whatever level, and not begun again. */
const isThrough = () =>
  uni.done && quizItems(uni.id!, 1).every((_, index) => uni.ans[quizSlot(index)] !== undefined);

/** A pick that the quiz counts as an answer: at the highest level a first miss may still be changed. */
export function isSettled(slot: string, { ans }: LectureQuestion): boolean {
  const pick = uni.ans[slot];
  if (pick === undefined) return false;
  // What another device or another level has finished is settled, too.
  return preferences.uniLv !== 3 || pick === ans || (uni.tries[slot] ?? (isThrough() ? 2 : 0)) >= 2;
}

const missed = () => uniQuiz().filter(({ ans }, index) => uni.ans[quizSlot(index)] !== ans);
const masteryOf = (misses: number) => (misses ? Math.max(1, 4 - misses) : 5);

export function uniFinish(): void {
  const answered = Object.keys(uni.ans).length;
  catchUp();
  // What was cleared elsewhere is open again, not missed.
  if (Object.keys(uni.ans).length < answered) return;
  const misses = missed();
  uni.done = true;
  uni.max = LAST;
  uni.wrong = [
    ...uni.wrong,
    ...misses.flatMap((question) => (isCombo(question) ? [] : (question.tag ?? []))),
  ];
  for (const question of misses.filter(isCombo)) noteElsewhere(question, true);
  uniSave({ mastery: masteryOf(misses.length) });
}
