import { mergeRecord, stories } from '../account/families';
import { STORIES } from '../account/keys';
import { changedAt, momentAfter } from '../account/moment';
import { renewed } from '../base/renewed';
import { asMap, own } from '../base/shape';
import { readMap, writeJson } from '../base/storage';
import { curBand } from './settings';
import { curStories, storyOf } from './stories';
import type { CoreWord, Story } from './types';

export const EN_STEPS = ['阅读', '核心词', '细节题', '词性', '复盘'] as const;
export const LAST_STEP = EN_STEPS.length - 1;

/** Question to chosen option, both from 0. */
type Answers = Record<string, number>;

/** How far a story has come, as it is stored. */
interface StoryProgress {
  /** Detail questions, and whether they have been handed in. */
  a2: Answers;
  c2: boolean;
  /** The same for word classes. */
  a3: Answers;
  c3: boolean;
  /** The furthest step that is open. */
  max: number;
  /** Core words, and whether they go into the word book. */
  sel: Record<string, boolean>;
  /** How many words the core-word step has put into the book, over all visits. */
  added: number;
  done: boolean;
  /** How often it was begun anew: the latest round counts, however far another device had come. */
  round: number;
  /** When each answer and each tick was left as it is: of two devices' the later one counts. */
  when: Record<string, number>;
}

interface OpenStory extends StoryProgress {
  id: string | null;
  step: number;
  /** Words taken by tapping since the story was opened. */
  tapAdded: number;
  /** The view with the gold sentences is on show. */
  rereview: boolean;
}

/** The current band's records, by story. */
export const getProgs = (): Record<string, unknown> => readMap(STORIES + curBand());
const setProgs = (records: Record<string, unknown>): boolean => writeJson(STORIES + curBand(), records);

export const isDone = (record: unknown): boolean => asMap(record).done === true;
export function unfinished(): Story[] {
  const records = getProgs();
  return curStories().filter(({ id }) => !isDone(records[id]));
}

/** A map whose keys may be any word, "constructor" among them. */
const wordMap = <T>(value: unknown): Record<string, T> => Object.assign(Object.create(null), asMap(value));

function readRecord(record: unknown, coreWords: readonly CoreWord[]): StoryProgress {
  const { a2, a3, c2, c3, max, sel, added, done, round, when } = asMap(record);
  const ticked = wordMap<boolean>({});
  for (const { w } of coreWords) ticked[w] = true;
  return {
    a2: wordMap(a2),
    a3: wordMap(a3),
    c2: c2 === true,
    c3: c3 === true,
    max: Math.min(Math.max(Math.trunc(Number(max)) || 0, 0), LAST_STEP),
    sel: Object.assign(ticked, asMap(sel)),
    added: Number(added) || 0,
    done: done === true,
    round: Number(round) || 0,
    when: wordMap(when),
  };
}

const atStart = (id: string | null, progress: StoryProgress): OpenStory => ({
  id,
  step: 0,
  tapAdded: 0,
  rereview: false,
  ...progress,
});

/** A story as it opens: at its first step, with every step open that was reached before. */
const initEn = (id: string | null): OpenStory =>
  atStart(id, readRecord(id === null ? null : getProgs()[id], storyOf(id)?.words ?? []));

/** The open story. Whoever changes it here draws it afterwards. */
export let en: OpenStory = atStart(null, readRecord(null, []));
/** Its stored record as this page last read or wrote it. */
let seen: string | undefined;

const storedText = () => (en.id === null ? undefined : JSON.stringify(getProgs()[en.id]));

export function enter(id: string | null): void {
  en = initEn(id);
  seen = storedText();
}

/** A page that was loaded again goes on where the reader had come to. */
export function resume(id: string): void {
  enter(id);
  if (!en.done) en.step = en.max;
}

/**
 * Takes in what others did to the stored record since: another device's work that sync brought, or the
 * clearing of all records. Comes before every change and every drawing.
 */
export function catchUp(): void {
  const text = storedText();
  if (text === seen) return;
  if (text === undefined) {
    enter(en.id);
    return;
  }
  seen = text;
  const both = mergeRecord(stories, recordOf(en), JSON.parse(text));
  Object.assign(en, readRecord(both, storyOf(en.id)?.words ?? []));
  // Begun anew elsewhere, it has fewer steps open.
  en.step = Math.min(en.step, en.max);
}

/** All that is kept of it: not where its reader stands just now. */
const recordOf = ({ id, step, tapAdded, rereview, ...record }: OpenStory): StoryProgress => record;

/** What the learner has chosen; a word is ticked until she unticks it. */
const chosenIn = (record: unknown): Record<string, unknown> => {
  const { a2, a3, sel } = asMap(record);
  const parts = { a2: asMap(a2), a3: asMap(a3), sel: asMap(sel) };
  const named = Object.entries(parts).flatMap(([field, values]) =>
    Object.entries(values).map(([name, value]) => [`${field}.${name}`, value === true ? undefined : value]),
  );
  return Object.fromEntries(named);
};

export function saveProg(): void {
  if (en.id === null) return;
  en.done = en.c2 && en.c3 && en.max >= LAST_STEP;
  const records = getProgs();
  const before = records[en.id];
  en.when = changedAt(momentAfter(records), en.when, chosenIn(before), chosenIn(en));
  setProgs({ ...records, [en.id]: renewed(before, recordOf(en)) });
  // A full device refuses the write: then the page goes on from memory.
  seen = storedText();
}

/** How many of a story's questions have been answered rightly. */
export const rightIn = (questions: readonly { ans: number }[], picks: Answers): number =>
  questions.filter(({ ans }, i) => picks[i] === ans).length;

/** Begins a story anew. */
export function clearProg(id: string): void {
  const records = getProgs();
  const { round } = readRecord(own(records, id), []);
  setProgs({ ...records, [id]: { round: round + 1 } });
}
