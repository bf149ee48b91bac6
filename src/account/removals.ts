import { asMap } from '../base/shape';
import { readJson, writeJson } from '../base/storage';
import { familyOf, REMOVALS } from './keys';

/**
 * Devices merge by union, so that one that is full or empty takes nothing from the others. What the learner removes on
 * purpose is therefore written down, and synchronised like the records; so is what she puts there, since the later
 * of the two counts.
 */
type Act = 'removed' | 'put';

/** Who has removed more than that doesn't miss the oldest notes: every device has long followed them. */
const KEPT = 1000;

/** Notes with an act added. Another device's clock may be ahead: what follows its act is later all the same. */
export function withAct(notes: unknown, act: Act, ids: readonly string[], now: number): object {
  const moments = new Map(Object.entries(asMap(notes)).map(([id, moment]) => [id, Number(moment) || 0]));
  for (const id of ids) {
    const at = Math.max(now, Math.abs(moments.get(id) ?? 0) + 1);
    moments.set(id, act === 'removed' ? at : -at);
  }
  const latest = [...moments].sort(([, a], [, b]) => Math.abs(b) - Math.abs(a));
  return Object.fromEntries(latest.slice(0, KEPT));
}

/** Notes what the learner did to records under a synced key, after it was done. */
export function noteAct(key: string, act: Act, entries: readonly unknown[]): void {
  const ids = entries.flatMap((entry) => familyOf(key)?.identity(entry) ?? []);
  if (ids.length) writeJson(REMOVALS + key, withAct(readJson(REMOVALS + key), act, ids, Date.now()));
}

/** What the notes say last of a record. */
export type LastAct = (id: string) => Act | undefined;

export function lastActs(notes: unknown): LastAct {
  const moments = new Map(Object.entries(asMap(notes)));
  return (id) => {
    const moment = Number(moments.get(id)) || 0;
    return moment ? (moment > 0 ? 'removed' : 'put') : undefined;
  };
}
