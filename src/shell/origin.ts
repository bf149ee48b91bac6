import { readList, writeJson } from '../base/storage';
import { tabChoice } from '../base/tab-choice';
import { currentHash, jvBack, keepStage, restoresOnBack } from './backstack';
import { goTo } from './router';
import { getStage, passToStage, showStage } from './stage';

/** The id of the open book. */
export const bookChoice = tabChoice('jv_uni_book');
const LEFT_BOOKS = 'jv_uni_books_left';

/** The books that were read before the current one, newest first: each stage finds its own again. */
export const leftBooks = (): string[] => readList<string>(LEFT_BOOKS);

export function storeBook(id: string): void {
  const current = bookChoice.read();
  if (current && current !== id) writeJson(LEFT_BOOKS, [...new Set([current, ...leftBooks()])]);
  bookChoice.store(id);
}

/** Where the open lecture was reached from: its label stands in the header, its hash is the way back. */
export interface Origin {
  h: string;
  l: string;
  /** Only after a jump to another stage: what to restore on return. */
  stage?: string;
  book?: string | null;
  /** What lay over that page and is opened again on return. */
  reopen?: () => void;
  /** How that page had been reached, when it is a lecture itself. */
  outer?: Origin | null;
  /** The lecture that was opened from another one. */
  to?: string;
}

export const origin: { box: Origin | null } = { box: null };

/** The step shown last, by point, for as long as the app runs. */
export const UNI_STEP: Record<string, number> = Object.create(null);

export function setFrom(label: string, hash?: string): void {
  origin.box = { h: hash || currentHash(), l: label || '' };
}

const isLecture = (hash: string) => hash.startsWith('#/uni/');

const opener = (label: string) => (id: string) => {
  const [h, to] = [currentHash(), `#/uni/${id}`];
  origin.box = { h, l: label, ...(isLecture(h) && { to, outer: origin.box }) };
  location.hash = to;
};

export const ptOpen = opener('知识点列表');
export const findOpen = opener('查找结果');
export const reuseOpen = opener('共用模型');
export const srcOpen = opener('另一条出处');
export const exOpen = (id: string, key: string): void => opener(key.replace(':', ' '))(id);
export const axOpen = (id: string, number: string): void => opener(`例 ${number}`)(id);

export function methGoUni(id: string): void {
  origin.box = null;
  location.hash = `#/uni/${id}`;
}

/** Turns to a book of another stage; `from` says what the way back restores. */
export function enterPortal(from: Omit<Origin, 'outer'>, stage: string, book: string): void {
  // One portal may follow another: each step back takes back its own.
  origin.box = { ...from, outer: isLecture(from.h) ? origin.box : null };
  storeBook(book);
  passToStage(stage);
}

/** Takes back what a portal changed: the stage and the book. Answers whether there was one. */
function leavePortal(reopens = true): boolean {
  const { stage, book, reopen, outer = null } = origin.box ?? {};
  if (!stage) return false;
  origin.box = outer;
  bookChoice.store(book ?? null);
  passToStage(stage);
  if (reopens) reopen?.();
  return true;
}

const hasPortal = (from?: Origin | null): boolean => Boolean(from && (from.stage || hasPortal(from.outer)));

/** On from a lecture to the chapter page of its stage: that one is only lent it, however she came to the lecture. */
export function lookRound(stage: string): void {
  const shown = getStage();
  while (hasPortal(origin.box)) if (!leavePortal(false)) origin.box = origin.box?.outer ?? null;
  keepStage(shown);
  showStage(stage);
}

/** The lecture before is again the one that was reached from a list, not from the lecture that is left. */
function leaveLecture(left: string): void {
  const { to, outer = null } = origin.box ?? {};
  if (to === left) origin.box = outer;
}

// Otherwise a phone's or browser's back button would find the page before, but drawn for the other stage.
restoresOnBack((left) => {
  if (isLecture(left) && !leavePortal()) leaveLecture(left);
});

/** The lecture page's way back: a portal's stage and book, else the origin, else the page before. */
export function uniBack(): void {
  const from = origin.box;
  if (leavePortal()) {
    goTo(from?.h || '#/chapter');
    return;
  }
  if (from?.h && !from.h.startsWith('#/uni')) {
    location.hash = from.h;
    return;
  }
  leaveLecture(currentHash());
  if (!jvBack()) location.hash = '#/chapter';
}
