import { asList, asMap } from '../base/shape';
import { type Family, familyOf } from './keys';

/** The text that tells one record of a list from the next; nothing for an entry that is no record. */
export function identity(family: Family, entry: unknown): string | undefined {
  if (family === 'done') return String(entry);
  const { w, id, key, title, name } = asMap(entry);
  if (family === 'words') return w ? String(w) : undefined;
  if (entry === null) return undefined;
  return String(id || key || title || name || JSON.stringify(entry).slice(0, 160));
}

/** How far a record has come: a word's review round, a story's or a lecture's furthest step. */
export function progress(family: Family, entry: unknown): number {
  const { stage, max, done } = asMap(entry);
  if (family === 'words') return Number(stage) || 0;
  if (family === 'lectures' && done === true) return 5;
  return family === 'stories' || family === 'lectures' ? Number(max) || 0 : 0;
}

/** Both hold the record: the one that goes on. */
export function mergeRecord(family: Family, device: unknown, cloud: unknown): unknown {
  if (family !== 'words' && family !== 'stories') return device;
  const ahead = progress(family, device) - progress(family, cloud);
  if (ahead !== 0) return ahead > 0 ? device : cloud;

  const [mine, theirs] = [asMap(device), asMap(cloud)];
  if (family === 'words') {
    return String(mine.due ?? '') > String(theirs.due ?? '') ? device : { ...theirs, ...mine };
  }
  return {
    ...theirs,
    ...mine,
    a2: { ...asMap(theirs.a2), ...asMap(mine.a2) },
    a3: { ...asMap(theirs.a3), ...asMap(mine.a3) },
  };
}

/** The device's entries first, then what only the cloud has. */
function union(family: Family, device: unknown, cloud: unknown): unknown[] {
  const taken = new Set<string>();
  return [...asList(device), ...asList(cloud)].filter((entry) => {
    const id = identity(family, entry);
    if (id === undefined) return true;
    const fresh = !taken.has(id);
    taken.add(id);
    return fresh;
  });
}

/** The cloud's words in their order, then those that only the device has. */
function mergeWords(device: unknown, cloud: unknown): unknown[] {
  const words = new Map<string, unknown>();
  for (const entry of asList(cloud)) {
    const id = identity('words', entry);
    if (id !== undefined) words.set(id, entry);
  }
  for (const entry of asList(device)) {
    const id = identity('words', entry);
    if (id !== undefined) words.set(id, words.has(id) ? mergeRecord('words', entry, words.get(id)) : entry);
  }
  return [...words.values()];
}

function mergeMaps(family: Family, device: unknown, cloud: unknown): Record<string, unknown> {
  const records = new Map(Object.entries(asMap(cloud)));
  for (const [id, mine] of Object.entries(asMap(device))) {
    const theirs = records.get(id) ?? null;
    records.set(id, theirs === null ? mine : mergeRecord(family, mine, theirs));
  }
  return Object.fromEntries(records);
}

/** The device's value of a synced key after the cloud's has been merged into it; null when no rule fits. */
export function jvSyncMerge(key: string, device: unknown, cloud: unknown): unknown {
  const family = familyOf(key);
  if (!family) return null;
  try {
    if (family === 'done' || family === 'sets') return union(family, device, cloud);
    return family === 'words' ? mergeWords(device, cloud) : mergeMaps(family, device, cloud);
  } catch {
    return null;
  }
}
