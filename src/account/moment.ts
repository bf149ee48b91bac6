import { asMap, own } from '../base/shape';

function latestIn(held: unknown): number {
  if (typeof held === 'number') return Math.abs(held);
  if (!held || typeof held !== 'object') return 0;
  return Object.values(held).reduce((latest, part) => Math.max(latest, latestIn(part)), 0);
}

/** A moment later than all in what the device holds, whatever its clock says: another device's may be ahead. */
export const momentAfter = (held: unknown): number => Math.max(Date.now(), Math.floor(latestIn(held)) + 1);

type Parts = Record<string, unknown>;

/**
 * `when` each part of a record was left as it is, after a change from `before` to `now`. What the learner didn't choose
 * has no value in either, and so no moment.
 */
export function changedAt(moment: number, when: unknown, before: Parts, now: Parts): Record<string, number> {
  const changed = Object.keys({ ...before, ...now }).filter((part) => own(before, part) !== own(now, part));
  return Object.assign({}, asMap(when), Object.fromEntries(changed.map((part) => [part, moment])));
}
