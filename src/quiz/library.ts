import { QUESTION_SETS } from '../account/keys';
import { momentAfter } from '../account/moment';
import { noteAct } from '../account/removals';
import { asList, asMap, asMaps, asText, isMap, own } from '../base/shape';
import { readList, readText, write, writeJson } from '../base/storage';
import type { QuestionItem, QuestionSet } from './types';

/** How many sets the bank takes in; what sync brings beyond that stays. */
const ROOM = 200;

const isSoundItem = ({ q, why, use = '', opts = [] }: Record<string, unknown>): boolean =>
  [q, why, use].every((field) => typeof field === 'string') && Array.isArray(opts);

const isSound = ({ id, at, tn, ids, items, stars = {}, star }: Record<string, unknown>): boolean =>
  star === undefined &&
  typeof id === 'string' &&
  typeof at === 'number' &&
  typeof tn === 'string' &&
  Array.isArray(ids) &&
  isMap(stars) &&
  Array.isArray(items) &&
  items.every((item) => isMap(item) && isSoundItem(item));

/**
 * A stored set as the pages may rely on it. A sound one stays as it is, and is found again in the stored text.
 */
function readSet(entry: Record<string, unknown>): QuestionSet {
  if (isSound(entry)) return entry as unknown as QuestionSet;
  // Sets were once starred as a whole, at a time; anything else in that field was no star.
  const { star, ...set } = entry;
  const items = asMaps(set.items).map((item) => ({
    ...item,
    q: asText(item.q),
    why: asText(item.why),
    use: asText(item.use),
    opts: Array.isArray(item.opts) ? item.opts.map(asText) : undefined,
  }));
  const whole = star
    ? items.map((_, i) => [i, star]).filter(([i]) => !own(asMap(set.unstarred), String(i)))
    : [];
  return {
    ...set,
    id: asText(set.id),
    at: Number(set.at) || Date.now(),
    tn: asText(set.tn),
    ids: asList(set.ids).map(asText),
    items,
    stars: { ...Object.fromEntries(whole), ...asMap(set.stars) },
  } as unknown as QuestionSet;
}

const newestFirst = (a: QuestionSet, b: QuestionSet) => b.at - a.at;

/**
 * The learner's question sets, newest first. Read afresh each time, since sync writes them too: what another device has
 * made stands at the end of the stored list.
 */
export const qzLib = (): QuestionSet[] => asMaps(readList(QUESTION_SETS)).map(readSet).sort(newestFirst);

let counted = { text: '', count: 0 };
/** Their number; the text is read anew only when it has changed. */
export function qzLibCount(): number {
  const text = readText(QUESTION_SETS) ?? '';
  if (text !== counted.text) counted = { text, count: qzLib().length };
  return counted.count;
}

/** Writes the whole list and tells whether it is there afterwards. */
const qzLibPut = (sets: readonly QuestionSet[]): boolean => writeJson(QUESTION_SETS, sets);

/** Removes sets for good, on all of the learner's devices. */
export function qzLibRemove(isRemoved: (set: QuestionSet) => boolean): boolean {
  const sets = qzLib();
  if (!qzLibPut(sets.filter((set) => !isRemoved(set)))) return false;
  noteAct(QUESTION_SETS, 'removed', sets.filter(isRemoved));
  return true;
}

/** Two sets with the same fingerprint count as one. */
export function qzLibFp({ type, items }: Pick<QuestionSet, 'type' | 'items'>): string {
  const stem = (item?: QuestionItem) => item?.q ?? '';
  return [type ?? '', items.length, stem(items[0]).slice(0, 50), stem(items.at(-1)).slice(-40)].join('#');
}

/** What a full bank keeps: sets with a star before all others, then the newest. */
function worthKeeping(sets: readonly QuestionSet[], room: number): Set<QuestionSet> {
  const starred = (set: QuestionSet) => Number(starsOf(set) > 0);
  const byWorth = [...sets].sort((a, b) => starred(b) - starred(a) || newestFirst(a, b));
  return new Set(byWorth.slice(0, room));
}

/** Adds a set at the front. In a full bank the oldest of the others goes that has no star. */
export function qzLibAdd(set: QuestionSet): 'added' | 'known' | 'refused' {
  const others = qzLib();
  const mark = qzLibFp(set);
  if (others.some((other) => qzLibFp(other) === mark)) return 'known';
  const kept = worthKeeping(others, ROOM - 1);
  return qzLibPut([set, ...others.filter((other) => kept.has(other))]) ? 'added' : 'refused';
}

/** Adds older sets that the bank lacks, and sorts it by time. Answers how many, or nothing when the device refused them. */
export function qzLibTakeIn(older: readonly QuestionSet[]): number | null {
  const sets = qzLib();
  const known = new Set(sets.map(qzLibFp));
  const fresh = older.filter((set) => {
    const mark = qzLibFp(set);
    return !known.has(mark) && known.add(mark);
  });
  const all = [...sets, ...fresh].sort(newestFirst);
  const kept = worthKeeping(all, ROOM);
  if (!qzLibPut(all.filter((set) => kept.has(set)))) return null;
  // An old set keeps its id, under which it may have been removed before.
  noteAct(QUESTION_SETS, 'put', fresh);
  return fresh.length;
}

interface Starring {
  sets: QuestionSet[];
  set: QuestionSet;
  saved: boolean;
}

/** Puts a star on a question, or takes it off. Nothing when the question is gone. */
export function starQuestion(id: string, index: number): Starring | undefined {
  const sets = qzLib();
  const set = sets.find((set) => set.id === id);
  if (!set?.items[index]) return undefined;
  const before = JSON.stringify(set);
  const { [index]: starred, ...others } = set.stars ?? {};
  const now = momentAfter(sets);
  set.stars = starred ? others : { ...others, [index]: now };
  if (starred) set.unstarred = { ...set.unstarred, [index]: now };
  const saved = putSet(sets, before, set);
  if (saved && !starred) noteAct(QUESTION_SETS, 'put', [set]);
  return { sets, set, saved };
}

/** Writes one changed set into the stored text: to write out a full bank anew takes longer than a tap may. */
function putSet(sets: readonly QuestionSet[], before: string, set: QuestionSet): boolean {
  const text = readText(QUESTION_SETS) ?? '';
  const at = text.indexOf(before);
  if (at < 0) return qzLibPut(sets);
  return write(QUESTION_SETS, text.slice(0, at) + JSON.stringify(set) + text.slice(at + before.length));
}

export const isStarred = ({ stars }: QuestionSet, index: number): boolean => Boolean(stars?.[index]);

export const starsOf = (set: QuestionSet): number => set.items.filter((_, i) => isStarred(set, i)).length;

export interface StarEntry {
  set: QuestionSet;
  index: number;
  item: QuestionItem;
  at: number;
}

/** All starred questions, the newest star first. */
export const qzStarList = (sets = qzLib()): StarEntry[] =>
  sets
    .flatMap((set) =>
      set.items.map((item, index) => ({ set, index, item, at: Number(set.stars?.[index]) || 0 })),
    )
    .filter(({ set, index }) => isStarred(set, index))
    .sort((a, b) => b.at - a.at);

/** The starred questions as sets of their own, in the order of their newest star. */
export const qzStarSets = (sets = qzLib()): QuestionSet[] =>
  [...new Set(qzStarList(sets).map(({ set }) => set))].map((set) => {
    const { id, at, type, tn, ids, model, ms } = set;
    const items = set.items.filter((_, index) => isStarred(set, index));
    return { id, at, type, tn, ids, n: items.length, items, model, ms };
  });
