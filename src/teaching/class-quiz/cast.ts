import { fitMath } from '../../base/formula';
import { halfDone } from '../../base/half-done';
import { asMap } from '../../base/shape';
import { esc } from '../../base/text';
import type { QuestionItem } from '../../quiz/types';
import { act, call } from '../../shell/act';
import { withPacks } from '../../shell/awaited';
import { BACKWARD, button, link, ONWARD } from '../../shell/markup';
import { closeOverlay, openOverlay } from '../../shell/overlay';
import { paint } from '../../shell/paint';
import { redraw } from '../../shell/redraw';
import { reveal } from '../../shell/reveal';
import { getStage } from '../../shell/stage';
import { qzToast } from '../../shell/toast';
import { optionBoxes, solution, stem } from './question';

/** One question at a time over the whole window, to be read from the last row. */

const ID = 'tqCast';
/** `about`: the chapter or book that they were drawn from. */
const TQC = { list: [] as QuestionItem[], i: 0, about: '', ans: false };

interface Shown {
  about: string;
  list: QuestionItem[];
  i: number;
  at: number;
}

/**
 * By stage and chapter, for a teacher's classes follow each other: each goes on with its questions although the page
 * was dropped in between, or a colleague was at the board.
 */
let classes: Record<string, Shown> = {};

/** The bell may cut a class short: it goes on in its next lesson. */
const WEEK = 7 * 86_400_000;

function isRecent(cast: unknown): boolean {
  const { list, at } = asMap(cast);
  return Array.isArray(list) && Date.now() - Number(at) < WEEK;
}

function take(kept: object): void {
  classes = Object.fromEntries(Object.entries(kept).filter(([, cast]) => isRecent(cast)));
}

const { follow, keep } = halfDone({ key: 'jv_cast', now: () => classes, begin: take, join: take });

/** So many are offered. */
const MOST = 3;

/** What this stage's classes were shown, the latest first. */
function shownLately(): [string, Shown][] {
  follow();
  return Object.entries(classes)
    .filter(([key]) => key.split(' · ')[0] === getStage())
    .sort(([, a], [, b]) => b.at - a.at)
    .slice(0, MOST);
}

const box = () => document.getElementById(ID);
const stage = () => document.querySelector<HTMLElement>(`#${ID} > .stage`);

export function openTqCast(list: readonly QuestionItem[] = [], i = 0, about = ''): void {
  tqCastClose();
  // After a restart it may be here before the typesetter.
  if (list.length) withPacks(['formulas'], () => project([...list], i, about));
}

function project(list: QuestionItem[], i: number, about: string): void {
  Object.assign(TQC, { list, i, about, ans: false });
  // The back key leads nowhere: whoever presses it by mistake would stand on another page afterwards.
  openOverlay({
    id: ID,
    className: '',
    label: '投屏讲题',
    markup: '',
    lasting: true,
    // Escape has closed it by then.
    dismiss: () => void setTimeout(() => box() && qzToast('还在投屏 · 点「退出投屏」离开')),
    again: () => call('openTqCast', TQC.list, TQC.i, TQC.about),
  });
  document.addEventListener('keydown', tqCastKey);
  showQuestion();
}

export function tqCastClose(): void {
  if (!box()) return;
  document.removeEventListener('keydown', tqCastKey);
  closeOverlay(ID);
  // The page below offers to go on.
  redraw('current');
}

/** Left to show something else in between, a whiteboard for instance: the same questions, at the same place. */
export function tqCastAgain(key: string): void {
  follow();
  const { list, i, about } = classes[key] ?? {};
  openTqCast(list, i, about);
}

export const castToGoOn = (): string =>
  shownLately()
    .map(([key, { about, list, i }]) => {
      const from = about && `（${esc(about)}）`;
      return `<p class="remark gold">上次投屏的 ${list.length} 题${from}，讲到第 ${i + 1} 题。${link('接着讲', act('tqCastAgain', key))}</p>`;
    })
    .join('');

function draw(): void {
  const element = box();
  const item = TQC.list[TQC.i];
  if (!element || !item) return;
  const answer = TQC.ans ? `<div class="answer">${solution(item)}</div>` : '';
  paint(
    element,
    `<div class="top"><span>课堂小测 · ${TQC.i + 1} / ${TQC.list.length}</span>${button('退出投屏', act('tqCastClose'), 'ghost')}</div>
    <div class="stage" tabindex="0" aria-live="polite"><div class="question" data-fresh>${stem(item)}${optionBoxes(item)}${answer}</div></div>
    <div class="foot">${button(`${BACKWARD}上一题`, act('tqCastGo', -1), 'ghost')}${button(TQC.ans ? '藏起答案' : '看答案', act('tqCastAns'), 'ghost')}
      ${button(`下一题${ONWARD}`, act('tqCastGo', 1))}<small>← → 翻题 · 空格看答案 · Esc 退出</small></div>`,
  );
  fitMath(element);
}

/** A new question begins at its top, and takes the keys that scroll. */
function showQuestion(): void {
  draw();
  const { list, i, about } = TQC;
  follow();
  classes[[getStage(), about].filter(Boolean).join(' · ')] = { list, i, about, at: Date.now() };
  keep();
  stage()?.scrollTo(0, 0);
  stage()?.focus({ preventScroll: true });
}

export function tqCastGo(by: 1 | -1): void {
  const { length } = TQC.list;
  if (!length) return;
  Object.assign(TQC, { i: (TQC.i + by + length) % length, ans: false });
  showQuestion();
}

export function tqCastAns(): void {
  TQC.ans = !TQC.ans;
  draw();
  reveal(stage()?.querySelector('.answer'));
}

const KEYS: Record<string, () => void> = {
  ArrowRight: () => tqCastGo(1),
  PageDown: () => tqCastGo(1),
  ArrowLeft: () => tqCastGo(-1),
  PageUp: () => tqCastGo(-1),
  ' ': tqCastAns,
};

/** Also what a presenter's remote sends. What lies above the projected page keeps its own keys. */
function tqCastKey(event: KeyboardEvent): void {
  const { key, target } = event;
  if (target !== document.body && !box()?.contains(target as Node)) return;
  if (key === 'Escape') tqCastClose();
  const run = KEYS[key];
  if (!run) return;
  event.preventDefault();
  run();
}
