import { WORDS } from '../account/keys';
import { momentAfter } from '../account/moment';
import { addDays, todayStr } from '../base/dates';
import { readList, writeJson } from '../base/storage';
import { BAND_ORDER, curBand } from './settings';
import type { Band, CoreWord } from './types';

/** An entry of a band's word book; `w` tells it from the others. */
export interface WordEntry extends CoreWord {
  /** Title of the story that it was taken from. */
  story: string;
  /** Review round, 0 to 5. */
  stage: number;
  /** Next review, as YYYY-MM-DD. */
  due: string;
  /** When it was last reviewed, in ms: of two devices' reviews the later one counts. */
  at?: number;
}

/** Days until a word comes back that has reached this stage. */
const INTERVALS = [0, 1, 2, 4, 7, 15] as const;
export const LAST_STAGE = INTERVALS.length - 1;

const stageOf = (value: unknown) => Math.min(Math.max(Math.trunc(Number(value)) || 0, 0), LAST_STAGE);

/**
 * No word waits longer than the longest interval: one that does was reviewed while the clock was ahead. On another
 * device it may still be yesterday.
 */
const dueOf = (day: string) => (day > addDays(INTERVALS[LAST_STAGE]! + 1) ? todayStr() : day);

/** A band's book. Entries that name no word, from a damaged store, are passed over. */
export const getWords = (band = curBand()): WordEntry[] =>
  readList<WordEntry | null>(WORDS + band).flatMap((entry) =>
    entry?.w ? [{ ...entry, w: String(entry.w), stage: stageOf(entry.stage), due: dueOf(entry.due) }] : [],
  );

const setWords = (words: readonly WordEntry[], band = curBand()): boolean => writeJson(WORDS + band, words);

const isDue = ({ due }: WordEntry) => Boolean(due) && due <= todayStr();
export const dueWords = (band = curBand()): WordEntry[] => getWords(band).filter(isDue);

/** Whether all that was taken from a story waits for today; the next day its words have days of their own. */
export function areDue(title: string): boolean {
  const taken = getWords().filter(({ story }) => story === title);
  return taken.length > 0 && taken.every(isDue);
}

/** What is due in every band, the current one first: who moves on to the next band still owes the old one's. */
export const dueByBand = (): { band: Band; words: WordEntry[] }[] =>
  [...new Set([curBand(), ...BAND_ORDER])]
    .map((band) => ({ band, words: dueWords(band) }))
    .filter(({ words }) => words.length);

/** Takes words into the book, due today; answers how many it has gained: none when the device is full. */
export function takeWords(words: readonly Omit<WordEntry, 'stage' | 'due'>[]): number {
  const book = getWords();
  const known = new Set(book.map(({ w }) => w));
  const fresh = words.filter(({ w }) => !known.has(w) && known.add(w));
  if (!fresh.length) return 0;
  const saved = setWords([...book, ...fresh.map((word) => ({ ...word, stage: 0, due: todayStr() }))]);
  return saved ? fresh.length : 0;
}

/**
 * Moves a word to its next round, or back to the first; answers false when the book of this band has no
 * such word. A word that has been remembered elsewhere meanwhile isn't moved up a second time.
 */
export function gradeWord(band: Band, word: string, remembered: boolean): boolean {
  const book = getWords(band);
  const entry = book.find(({ w }) => w === word);
  if (!entry) return false;
  if (remembered && !isDue(entry) && entry.stage) return true;
  entry.stage = remembered ? Math.min(entry.stage + 1, LAST_STAGE) : 0;
  entry.due = addDays(remembered ? INTERVALS[entry.stage]! : 1);
  entry.at = momentAfter(book);
  setWords(book, band);
  return true;
}
