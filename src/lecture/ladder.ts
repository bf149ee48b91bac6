import { words } from '../catalogue/markup';
import { act } from '../shell/act';
import { button, foldSign } from '../shell/markup';
import { type ShownQuestion, shownQuestion } from './option-order';
import { lectureOf, questionAt } from './records';
import { forgetPick, uni } from './state';
import type { LectureQuestion } from './types';

/** The hints under a missed question, each a smaller step towards the answer. */
interface Ladder {
  /** Rungs shown, from 1. */
  r: number;
  /** The full explanation is shown as well. */
  ans: boolean;
}

const ladSt = new Map<string, Ladder>();
export const forgetLadders = (): void => ladSt.clear();
const keyOf = (slot: string) => `${uni.id}|${slot}`;

function ladQ(slot: string): ShownQuestion | undefined {
  const question = questionAt(lectureOf(uni.id), slot);
  return question && shownQuestion(uni.id!, slot, question);
}
const ladTotal = ({ hint = [], sim }: LectureQuestion): number => hint.length + (sim ? 1 : 0);

export function ladOpen(slot: string): void {
  if (ladQ(slot) && !ladSt.has(keyOf(slot))) ladSt.set(keyOf(slot), { r: 1, ans: false });
}

export function ladNext(slot: string): void {
  const ladder = ladSt.get(keyOf(slot));
  const question = ladQ(slot);
  if (!ladder || !question) return;
  if (ladder.r >= ladTotal(question)) ladder.ans = true;
  else ladder.r++;
}

export function ladShowAns(slot: string): void {
  const ladder = ladSt.get(keyOf(slot));
  if (ladder) ladder.ans = true;
}

export function ladClose(slot: string): void {
  ladSt.delete(keyOf(slot));
}

export function ladRetry(slot: string): void {
  ladClose(slot);
  forgetPick(slot);
}

/** Whether the reader has asked for the full explanation. */
export const isExplained = (slot: string): boolean => ladSt.get(keyOf(slot))?.ans ?? false;

const rung = (tag: string, text: string, name = 'rung') =>
  `<div class="${name}"><small class="lab">${tag}</small><p>${words(text)}</p></div>`;

function rungs({ hint = [], sim }: LectureQuestion): string[] {
  const steps = hint.map((text, i) => rung(`梯子 ${i + 1} · ${i ? '再退一步' : '把问题缩小'}`, text));
  return sim ? [...steps, rung(`梯子 ${hint.length + 1} · 换个比喻`, sim)] : steps;
}

/** There before the first rung, or that one would not be read out. */
const HEARD = '<div aria-live="polite">';

/**
 * Offered after a miss (`pick` as on the screen) where the question has rungs; a right answer, or one that was
 * cleared, closes it. `strict`: the quiz gives the explanation itself, and only after the second miss.
 */
export function ladHtml(slot: string, pick: number | undefined, strict: boolean): string {
  const question = ladQ(slot);
  if (!question || !ladTotal(question)) return '';
  if (pick === undefined || pick === question.ans) {
    ladClose(slot);
    return '';
  }
  const ladder = ladSt.get(keyOf(slot));
  if (!ladder)
    return `<button type="button" class="lad-head" onclick="${act('ladOpen', slot)}">我卡住了${foldSign()}</button><div>${HEARD}</div></div>`;

  const more = ladder.r < ladTotal(question);
  const explained = ladder.ans && !strict;
  const [text, call] = explained
    ? ['我懂了，再试一次', act('ladRetry', slot)]
    : more
      ? ['还不够 · 再来一层', act('ladNext', slot)]
      : ['还不够 · 看完整讲解', act('ladShowAns', slot)];
  return `<button type="button" class="lad-head" aria-expanded="true" onclick="${act('ladClose', slot)}">梯子已打开${foldSign(true)}</button>
<div class="ladder">${HEARD}${rungs(question).slice(0, ladder.r).join('')}
    ${explained ? rung('完整讲解 · 这是答案，不是梯子', question.why, 'rung full') : ''}</div>
    ${strict && !more ? '' : button(text, call, 'step-on')}</div>`;
}
