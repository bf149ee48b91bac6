import { bring } from '../base/packs';
import { redraw } from '../shell/redraw';
import { reveal } from '../shell/reveal';
import { curBook } from './books';
import { wordingPacks } from './shelf';
import { ownersOf } from './toc';

/** What is open and picked on the chapter page, for as long as the app runs; one state for all books. */
export const pageState = {
  /** Cards by key: "pts", "qk", "con", and "c0", "c1" … for the chapters of the printed index. */
  CH_OPEN: { pts: true } as Record<string, boolean>,
  /** Sections of the printed index by chapter, counted from 0, and number: "1.3" is § 3 of the second. */
  TOC_SEC: {} as Record<string, boolean>,
  /** The picked index item, such as "定理:2.2.1". */
  TOC_PICK: '',
};

export function chToggle(card: string): void {
  pageState.CH_OPEN[card] = !pageState.CH_OPEN[card];
  redraw('chapter');
}

export function tocToggleSec(sec: string): void {
  pageState.TOC_SEC[sec] = !pageState.TOC_SEC[sec];
  redraw('chapter');
}

/** Opens the section of an item, and its chapter. */
export function openSection({ ci, sec }: { ci: number; sec: string }): void {
  pageState.CH_OPEN[`c${ci}`] = true;
  pageState.TOC_SEC[`${ci}.${sec}`] = true;
}

/** Picks an item and opens what holds it; the picked one is let go and nothing closes. */
export function tocPick(key: string): void {
  pageState.TOC_PICK = pageState.TOC_PICK === key ? '' : key;
  if (pageState.TOC_PICK) ownersOf(curBook().id, key).forEach(openSection);
  redraw('chapter');
  // In a long section the wording opens below the screen, perhaps when its book has come.
  const show = () => reveal(document.querySelector('#p-chapter .toc-panel'));
  if (pageState.TOC_PICK) Promise.resolve(bring(wordingPacks(curBook().id))).then(show, () => {});
}
