import { asList, asMap } from '../base/shape';
import type { Family } from './families';
import { familyOf } from './keys';
import { type Records, recordsOf } from './records';

/** How much later the learner worked on the one record than on the other; 0 when nothing tells. */
export const isLaterBy = ({ workedAt }: Family, one: unknown, other: unknown): number =>
  workedAt ? workedAt(one) - workedAt(other) : 0;

/** Both hold the record: the one that goes on. */
export function mergeRecord(family: Family, device: unknown, cloud: unknown): unknown {
  const later = isLaterBy(family, device, cloud);
  if (later !== 0) return later > 0 ? device : cloud;
  if (!family.join) return device;
  const ahead = family.progress(device) - family.progress(cloud);
  if (ahead !== 0) return ahead > 0 ? device : cloud;
  return family.join(asMap(device), asMap(cloud));
}

/** The device's entries first, then what only the cloud has. */
function union({ identity }: Family, device: unknown, cloud: unknown): unknown[] {
  const taken = new Set<string>();
  return [...asList(device), ...asList(cloud)].filter((entry) => {
    const id = identity(entry);
    if (id === undefined) return true;
    const fresh = !taken.has(id);
    taken.add(id);
    return fresh;
  });
}

/** The cloud's entries in their order, then those that only the device has. */
function mergeInOrder(family: Family, device: unknown, cloud: unknown): unknown[] {
  const records = new Map<string, unknown>();
  for (const entry of asList(cloud)) {
    const id = family.identity(entry);
    if (id !== undefined) records.set(id, entry);
  }
  for (const entry of asList(device)) {
    const id = family.identity(entry);
    if (id !== undefined)
      records.set(id, records.has(id) ? mergeRecord(family, entry, records.get(id)) : entry);
  }
  return [...records.values()];
}

function mergeMaps(family: Family, device: unknown, cloud: unknown): Record<string, unknown> {
  const records = new Map(Object.entries(asMap(cloud)));
  for (const [id, mine] of Object.entries(asMap(device))) {
    const theirs = records.get(id) ?? null;
    records.set(id, theirs === null ? mine : mergeRecord(family, mine, theirs));
  }
  return Object.fromEntries(records);
}

/**
 * Records that both hold, in which this device has nothing of its own: what the cloud has made of them since is the
 * learner's work on another device. `ours` are those that the cloud hasn't been given yet, or only just now.
 */
export function workedOnElsewhere(
  family: Family,
  device: unknown,
  cloud: unknown,
  ours: ReadonlySet<string>,
): Records {
  const held = recordsOf(family, device);
  const theirs = [...(recordsOf(family, cloud) ?? [])];
  return new Map(theirs.filter(([id, entry]) => entry !== null && held?.has(id) && !ours.has(id)));
}

/** The device's value of a synced key after the cloud's has been merged into it; null when no rule fits. */
export function jvSyncMerge(key: string, device: unknown, cloud: unknown): unknown {
  const family = familyOf(key);
  if (!family) return null;
  try {
    if (family.form === 'map') return mergeMaps(family, device, cloud);
    return family.laterWins ? mergeInOrder(family, device, cloud) : union(family, device, cloud);
  } catch {
    return null;
  }
}
