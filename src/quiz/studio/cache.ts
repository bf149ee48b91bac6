import { asMaps } from '../../base/shape';
import { readMap, writeJson } from '../../base/storage';
import { qzLibFp } from '../library';
import type { OpenSet, QuestionItem, QuestionSet } from '../types';

/** The last sets by what they were asked for, so that the same wish costs nothing a second time. */
export interface CacheEntry
  extends Pick<QuestionSet, 'items' | 'at' | 'ids' | 'n' | 'type' | 'model' | 'ms'> {
  /** The learner has handed it in. */
  done?: true;
}

const QZ_KEY = 'qj:qz:v1';
const ROOM = 12;

export function qzBank(): Record<string, CacheEntry> {
  const entries = Object.entries(readMap<CacheEntry>(QZ_KEY));
  const sound = entries.flatMap(([key, entry]): [string, CacheEntry][] => {
    const items = asMaps(entry?.items) as unknown as QuestionItem[];
    return items.length ? [[key, { ...entry, items }]] : [];
  });
  return Object.fromEntries(sound);
}

export function qzBankPut(key: string, entry: CacheEntry): void {
  const age = ({ at }: CacheEntry) => Number(at) || 0;
  const entries = Object.entries({ ...qzBank(), [key]: entry }).sort(([, a], [, b]) => age(b) - age(a));
  writeJson(QZ_KEY, Object.fromEntries(entries.slice(0, ROOM)));
}

/** The entry that holds a set, also when that was opened from the bank. */
function entryWith(set: Parameters<typeof qzLibFp>[0]): [string, CacheEntry] | undefined {
  const mark = qzLibFp(set);
  return Object.entries(qzBank()).find(([, entry]) => qzLibFp(entry) === mark);
}

export const wasHandedIn = (set: QuestionSet): boolean => entryWith(set)?.[1].done === true;

export function noteHandIn(set: OpenSet): void {
  const [key, entry] = entryWith(set) ?? [];
  if (key && !entry!.done) qzBankPut(key, { ...entry!, done: true });
}
