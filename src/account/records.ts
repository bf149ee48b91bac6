import { asList, asMap } from '../base/shape';
import type { Family } from './families';

/** The records of one stored value, by their identity. */
export type Records = Map<string, unknown>;

/** Nothing when the value has not the shape of its family. */
export function recordsOf(family: Family, value: unknown): Records | null {
  if (value === null || typeof value !== 'object' || Array.isArray(value) === (family.form === 'map'))
    return null;
  if (family.form === 'map') return new Map(Object.entries(value));
  const records: Records = new Map();
  for (const entry of asList(value)) {
    const id = family.identity(entry);
    if (id !== undefined && (family.laterWins || !records.has(id))) records.set(id, entry);
  }
  return records;
}

/** A text in place of a list, say. What is empty has no shape: some servers make an empty map a list. */
export const isOfOtherShape = (family: Family, value: unknown): boolean =>
  Boolean(value) && !recordsOf(family, value) && !['[]', '{}'].includes(JSON.stringify(value));

/** The value with some of its records put in, replaced or (given as undefined) taken out; the rest stays as it is. */
export function withChanges(family: Family, value: unknown, changes: ReadonlyMap<string, unknown>): unknown {
  if (family.form === 'map') {
    const records = new Map(Object.entries(asMap(value)));
    for (const [id, entry] of changes) {
      if (entry === undefined) records.delete(id);
      else records.set(id, entry);
    }
    return Object.fromEntries(records);
  }
  const left = new Map(changes);
  const kept = asList(value).flatMap((entry) => {
    const id = family.identity(entry);
    if (id === undefined || !changes.has(id)) return [entry];
    const next = left.get(id);
    left.delete(id);
    return next === undefined ? [] : [next];
  });
  const added = [...left.values()].filter((entry) => entry !== undefined);
  return family.newestFirst ? [...added, ...kept] : [...kept, ...added];
}

/** A short text that changes whenever the record does; it begins with how far the record has come. */
export function markOf(family: Family, entry: unknown): string {
  if (family.fixed) return '0';
  return `${family.progress(entry)}:${(digest(entry) >>> 0).toString(36)}`;
}

export const progressIn = (mark: string): number => Number.parseFloat(mark);

/** Servers may hand an object's fields back in another order, so their order does not count. */
function digest(value: unknown): number {
  if (Array.isArray(value)) return value.reduce((sum: number, item) => hash('', sum ^ digest(item)), 1);
  if (value === null || typeof value !== 'object') return hash(`${typeof value}${value}`, 2);
  let sum = 3;
  for (const [name, field] of Object.entries(value)) sum = (sum + hash(name, digest(field))) | 0;
  return sum;
}

function hash(text: string, seed: number): number {
  let h = seed ^ 0x811c9dc5;
  for (let i = 0; i < text.length; i++) h = Math.imul(h ^ text.charCodeAt(i), 0x01000193);
  h = Math.imul(h ^ (h >>> 16), 0x85ebca6b);
  h = Math.imul(h ^ (h >>> 13), 0xc2b2ae35);
  return h ^ (h >>> 16);
}
