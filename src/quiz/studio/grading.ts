import { beginSet, markOf, putAnswersBy, QZS } from '../state';
import type { QuestionItem } from '../types';
import { qzType } from './choices';
import { followStudio, keepStudio } from './memory';

/** Answering a set and handing it in. */

const isChoice = () => ['single', 'multi'].includes(qzType().k);

export function qzPick(k: number, j: number): void {
  if (QZS.graded) return;
  followStudio();
  if (qzType().k === 'single') QZS.ans[k] = j;
  else {
    const picked = [QZS.ans[k] ?? []].flat().map(Number);
    const rest = picked.filter((other) => other !== j);
    QZS.ans[k] = rest.length < picked.length ? rest : [...picked, j].sort((a, b) => a - b);
  }
  hearAnswer();
}

/** Kept at every keystroke. Answers whether that changes anything else on the page. */
export function qzWrite(k: number, text: string): boolean {
  followStudio();
  QZS.ans[k] = text;
  keepStudio();
  return hearAnswer();
}

const isOpen = (k: number): boolean => {
  const answer = QZS.ans[k] ?? '';
  return Array.isArray(answer) ? !answer.length : !String(answer).trim();
};

const MISSING = { choice: '还有题没选，先都选完再交卷', blank: '还有空没填，先都填完再交卷' };

/** The first question that lacks an answer, if answers are asked for. */
const openAt = () => (qzType().k === 'calc' ? -1 : (QZS.set?.findIndex((_, k) => isOpen(k)) ?? -1));

/** Why the last hand-in was refused: the learner reads it below the question that it is about. */
export const handInError = (k = openAt()): string =>
  k === openAt() && Object.values(MISSING).includes(QZS.err) ? QZS.err : '';

/** With the next answer the message goes. */
function hearAnswer(): boolean {
  const isSettled = handInError() !== '';
  if (isSettled) QZS.err = '';
  return isSettled;
}

/** Answers whether the set was handed in; `handInError` tells what is missing. */
export function handIn(): boolean {
  followStudio();
  const missing = openAt() >= 0;
  QZS.err = missing ? MISSING[isChoice() ? 'choice' : 'blank'] : '';
  QZS.graded = !missing;
  QZS.done ||= QZS.graded;
  if (QZS.graded) delete QZS.halves[markOf(QZS.set)];
  return QZS.graded;
}

const lastHandedIn = () => QZS.handed[markOf(QZS.set)];
export const wasGraded = (): boolean => lastHandedIn() !== undefined;

/** Shows the set as it was when it was last handed in. */
export function qzLookBack(): void {
  const last = lastHandedIn();
  if (!last || QZS.graded) return;
  putAnswersBy();
  Object.assign(QZS, { ans: { ...last.ans }, self: { ...last.self }, graded: true, err: '' });
}

export function qzRight({ ans }: QuestionItem, k: number): boolean {
  if (!isChoice()) return QZS.self[k] === true;
  return [QZS.ans[k] ?? []].flat().join() === [ans].flat().join();
}

/** What came of the set. Nobody is told that she got nothing right before she has said how she did. */
export function scoreOf(items: readonly QuestionItem[]): string {
  const open = isChoice() ? 0 : items.filter((_, k) => QZS.self[k] === undefined).length;
  if (open) return `还有 <b>${open}</b> 题没判：对着参考答案，点「算我对」或「算我错」。`;
  return `这卷对 <b>${items.filter(qzRight).length} / ${items.length}</b> 题。`;
}

export function qzSelf(k: number, right: boolean): void {
  QZS.self[k] = right;
}

/** Who has begun the set once more and only looked back goes on there. */
export const isBegunAgain = (): boolean => markOf(QZS.set) in QZS.halves;

export function qzReset(): void {
  putAnswersBy();
  beginSet();
}
