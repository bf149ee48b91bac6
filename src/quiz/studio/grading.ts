import { clearAnswers, QZS } from '../state';
import type { QuestionItem } from '../types';
import { qzType } from './choices';
import { keepStudio } from './memory';

/** Answering a set and handing it in. */

const isChoice = () => ['single', 'multi'].includes(qzType().k);

export function qzPick(k: number, j: number): void {
  if (QZS.graded) return;
  if (qzType().k === 'single') {
    QZS.ans[k] = j;
    return;
  }
  const picked = [QZS.ans[k] ?? []].flat().map(Number);
  const rest = picked.filter((other) => other !== j);
  QZS.ans[k] = rest.length < picked.length ? rest : [...picked, j].sort((a, b) => a - b);
}

/** Kept at every keystroke, without drawing. */
export function qzWrite(k: number, text: string): void {
  QZS.ans[k] = text;
  keepStudio();
}

const isOpen = (k: number): boolean => {
  const answer = QZS.ans[k] ?? '';
  return Array.isArray(answer) ? !answer.length : !String(answer).trim();
};

const MISSING = { choice: '还有题没选，先都选完再交卷', blank: '还有空没填，先都填完再交卷' };

/** Why the last hand-in was refused: the learner reads it where she tapped. */
export const handInError = (): string => (Object.values(MISSING).includes(QZS.err) ? QZS.err : '');

/** Answers whether the set was handed in; what is missing stands in the message line. */
export function handIn(): boolean {
  const missing = qzType().k !== 'calc' && QZS.set?.some((_, k) => isOpen(k));
  QZS.err = missing ? MISSING[isChoice() ? 'choice' : 'blank'] : '';
  QZS.graded = !missing;
  QZS.done ||= QZS.graded;
  return QZS.graded;
}

export function qzRight({ ans }: QuestionItem, k: number): boolean {
  if (!isChoice()) return QZS.self[k] === true;
  return [QZS.ans[k] ?? []].flat().join() === [ans].flat().join();
}

/** "2 / 3" */
export const rightOf = (items: readonly QuestionItem[]): string =>
  `${items.filter(qzRight).length} / ${items.length}`;

export function qzSelf(k: number, right: boolean): void {
  QZS.self[k] = right;
}

export const qzReset = clearAnswers;
