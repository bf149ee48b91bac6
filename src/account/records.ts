import { asMap, own } from '../base/shape';
import { type Family, isSame, mergeRecord } from './families';
import { isRemoved, type Notes } from './removals';

/** The records of one stored value, by their identity. */
export type Records = Map<string, unknown>;

/** Null for an absent or empty text, nothing for one that can't be read. */
export function parse(text: string | null): unknown {
  if (!text) return null;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Nothing when the value has not the shape of its family; one that is empty has any. */
export function recordsOf(family: Family, value: unknown): Records | undefined {
  if (value === null) return new Map();
  if (typeof value !== 'object') return;
  const entries = Object.entries(value);
  if (entries.length && Array.isArray(value) !== Boolean(family.identity)) return;
  const records: Records = new Map();
  for (const [name, entry] of entries) {
    const id = entry === null ? undefined : family.identity ? family.identity(entry) : name;
    if (id !== undefined)
      records.set(id, records.has(id) ? mergeRecord(family, records.get(id), entry) : entry);
  }
  return records;
}

export const storedForm = (family: Family, records: Records): unknown =>
  family.identity ? [...records.values()] : Object.fromEntries(records);

/** Two states of a key as one: what either has, but for what was removed last. */
export function mergeStates(family: Family, device: Records, cloud: Records, notes: Notes): Records {
  const merged = new Map(device);
  for (const [id, theirs] of cloud)
    merged.set(id, merged.has(id) ? mergeRecord(family, merged.get(id), theirs) : theirs);
  for (const [id, record] of merged) {
    const { left, ...rest } = asMap(record);
    if (isRemoved(own(notes, id))) merged.delete(id);
    else if (left) merged.set(id, rest);
  }
  return merged;
}

export const areSame = (one: Records, other: Records): boolean =>
  one.size === other.size && [...one].every(([id, record]) => other.has(id) && isSame(record, other.get(id)));
