import { asMap } from '../base/shape';
import { readMap, writeJson } from '../base/storage';
import { join } from './families';
import { familyOf, REMOVALS } from './keys';
import { momentAfter } from './moment';

/**
 * Devices merge by union, so that one that is full or empty takes nothing from the others. What the learner removes on
 * purpose is therefore written down with its moment, and synchronised like the records; so is what she puts there, since
 * the later of the two counts. That counts half a millisecond more: at the same moment, the record stays.
 */
export type Notes = Record<string, unknown>;
const PUT = 0.5;

/** Who has removed more than that doesn't miss the oldest notes: every device has long followed them. */
const KEPT = 1000;

export function joinNotes(one: unknown, other: unknown): Notes {
  const notes = Object.entries(asMap(join(asMap(one), asMap(other))));
  return Object.fromEntries(notes.sort(([, a], [, b]) => Number(b) - Number(a)).slice(0, KEPT));
}

export const isRemoved = (moment: unknown): boolean => Number.isInteger(moment);

/** Notes what the learner did to records under a synced key, after it was done. */
export function noteAct(key: string, act: 'removed' | 'put', entries: readonly unknown[]): void {
  const ids = entries.flatMap((entry) => familyOf(key)?.identity?.(entry) ?? []);
  if (!ids.length) return;
  const notes = readMap(REMOVALS + key);
  const moment = momentAfter(notes) + (act === 'put' ? PUT : 0);
  writeJson(REMOVALS + key, joinNotes(notes, Object.fromEntries(ids.map((id) => [id, moment]))));
}
