import { asList, asMap } from '../base/shape';
import { type Family, lectures, words } from './families';
import { familyOf } from './keys';
import { storedForm } from './records';

type Fields = Record<string, unknown>;

/** The device's entries first, then what only the cloud has. */
function union({ identity }: Family, device: unknown, cloud: unknown): unknown[] {
  const taken = new Set<string>();
  return [...asList(device), ...asList(cloud)].filter((entry) => {
    const id = entry === null ? undefined : identity!(entry);
    const isFresh = id === undefined || !taken.has(id);
    if (id !== undefined) taken.add(id);
    return isFresh;
  });
}

const entriesOf = ({ identity }: Family, value: unknown): [string, unknown][] =>
  identity
    ? asList(value).flatMap((entry) => (identity(entry) ? [[identity(entry)!, entry]] : []))
    : Object.entries(asMap(value));

/** The further record; of two that have come equally far the device's, with what only the cloud's has. */
function further(family: Family, device: Fields, cloud: Fields): unknown {
  if (family === lectures) return device;
  const far = ({ stage, max }: Fields) => Number(family === words ? stage : max) || 0;
  if (far(device) !== far(cloud)) return far(device) > far(cloud) ? device : cloud;
  const both = { ...cloud, ...device };
  if (family === words) return String(device.due ?? '') > String(cloud.due ?? '') ? device : both;
  const answers = (field: string) => ({ ...asMap(cloud[field]), ...asMap(device[field]) });
  return { ...both, a2: answers('a2'), a3: answers('a3') };
}

/**
 * The device's value of a synced key after the cloud's has been merged into it, for whoever asks on the device's behalf;
 * null when no rule fits. Sync itself settles on the one state that all devices come to (`records.ts`).
 */
export function jvSyncMerge(key: string, device: unknown, cloud: unknown): unknown {
  const family = familyOf(key);
  if (!family) return null;
  try {
    if (family.noted) return union(family, device, cloud);
    const records = new Map(entriesOf(family, cloud));
    for (const [id, mine] of entriesOf(family, device)) {
      const theirs = records.get(id) ?? null;
      records.set(id, theirs === null ? mine : further(family, asMap(mine), asMap(theirs)));
    }
    return storedForm(family, records);
  } catch {
    return null;
  }
}
