import { asMap } from '../base/shape';
import type { Family } from './families';
import { isLaterBy, mergeRecord } from './merge';
import { markOf, progressIn, type Records } from './records';
import type { LastAct } from './removals';

/**
 * Sync sends changes, not states. Each change of a record on the device becomes an order: what this
 * device wants done in the cloud. An order lives until the cloud is known to have kept it.
 *
 * - `offer`: the device holds a record that it never got from the cloud. Added when the cloud lacks it;
 *   never laid over a record that has come further.
 * - `work`: the learner went on with a known record.
 * - `back`: the learner took something back: un-marked, deleted, "忘了". Holds against the cloud's record.
 */
interface Order {
  kind: 'offer' | 'work' | 'back';
  /** The record that the learner changed first, as a mark: a cloud that holds another one has been worked on, too. */
  from?: string;
  /** What we stored last, as a mark; empty for no record. */
  put?: string;
  /**
   * What the cloud held and was given before, since the record last settled. A store that was long under
   * way can bring any of it back.
   */
  past: string[];
  /** When the store was accepted. Without it the order is still to be sent. */
  at?: number;
  /** The cloud still had it a moment later. */
  held?: true;
  /** How often another device's store has run over ours. */
  overrun?: number;
}

export interface Ledger {
  /** The device's records when they were last looked at, as marks. */
  seen: Map<string, string>;
  orders: Map<string, Order>;
}

export const emptyLedger = (): Ledger => ({ seen: new Map(), orders: new Map() });

/** A store that began before ours can land this much later and undo it. */
export const SETTLE_MS = 90_000;
/** Most overlaps are over by now. The early look matters when the app is closed soon after. */
const FIRST_LOOK_MS = 5_000;
/**
 * A record missing again after it was sent was either run over, or taken back on another device at about
 * the same time; nothing in the cloud tells which. Taking back is the later thought, so it insists longer.
 */
const INSIST = { offer: 8, work: 8, back: 16 } as const;

const withMark = (past: string[], mark: string | undefined): string[] =>
  mark === undefined || past.includes(mark) ? past : [...past, mark];

/** A mark with a star came from the cloud, not from this device's learner. */
const MERGED = '*';
const plain = (mark: string) => (mark.startsWith(MERGED) ? mark.slice(1) : mark);

/** What a change of a known record means. */
function kindOfChange(family: Family, before: string, entry: unknown): Order['kind'] {
  const now = family.progress(entry);
  const fell = now < progressIn(plain(before));
  if (family.isTakenBack) return family.isTakenBack(fell, now) ? 'back' : 'work';
  // A lecture that was open while another device's record came in merely saves what it knew.
  return fell && before.startsWith(MERGED) ? 'offer' : 'work';
}

/**
 * Turns what changed on the device since the last look into orders. With `foreign`, others have used the device
 * meanwhile: what is new is offered, and what is gone was not removed by this account's learner.
 */
export function noteChanges(
  family: Family,
  ledger: Ledger,
  device: Records,
  lastAct: LastAct,
  foreign = false,
): boolean {
  const { seen, orders } = ledger;
  const now = new Map<string, string>();
  let changed = false;

  const order = (id: string, kind: Order['kind']) => {
    const last = orders.get(id);
    const from = last?.put === undefined && last?.from !== undefined ? last.from : plain(seen.get(id) ?? '');
    orders.set(id, { kind, past: last ? withMark(last.past, last.put) : [], from });
    changed = true;
  };

  for (const [id, entry] of device) {
    const before = seen.get(id);
    const mark = markOf(family, entry);
    if (before !== undefined && plain(before) === mark) {
      now.set(id, before);
      continue;
    }
    now.set(id, mark);
    const last = orders.get(id);
    const kind = before === undefined || foreign ? 'offer' : kindOfChange(family, before, entry);
    if (foreign || kind === 'back') order(id, kind);
    else if (last?.kind === 'back') order(id, 'back');
    else order(id, last?.kind === 'offer' && last.put === undefined ? 'offer' : kind);
  }

  for (const id of seen.keys()) {
    if (device.has(id)) continue;
    changed = true;
    // A full question bank drops its oldest sets by itself.
    if (foreign || (family.noted && lastAct(id) !== 'removed')) orders.delete(id);
    else order(id, 'back');
  }
  ledger.seen = now;
  return changed;
}

/** Notes the device's records after a merge: none of this is the learner's doing. */
export function noteMerged(family: Family, ledger: Ledger, device: Records): void {
  const now = new Map<string, string>();
  for (const [id, entry] of device) {
    const mark = markOf(family, entry);
    const before = ledger.seen.get(id);
    now.set(id, before !== undefined && plain(before) === mark ? before : MERGED + mark);
  }
  ledger.seen = now;
}

/**
 * What the cloud can only have lost is on offer again: all records of a key that it no longer has, lasting ones, what
 * the learner has put there last, and those in whose place it holds an earlier state.
 */
export function offerLost(
  family: Family,
  { seen, orders }: Ledger,
  device: Records,
  cloud: Records | null,
  lastAct: LastAct,
): void {
  const { lasting } = family;
  const isLost = (id: string) =>
    !cloud ||
    lasting === 'always' ||
    (cloud.has(id) ? isLaterBy(family, device.get(id), cloud.get(id)) > 0 : lasting || lastAct(id) === 'put');
  for (const id of seen.keys()) {
    if (!orders.has(id) && isLost(id)) orders.set(id, { kind: 'offer', past: [] });
  }
}

/** What an offer makes of a record that the cloud holds too: it only ever adds. */
function addTo({ progress, gain }: Family, cloud: unknown, device: unknown): unknown {
  const ahead = progress(device) - progress(cloud);
  if (ahead > 0) return device;
  return ahead < 0 || !gain ? cloud : gain(asMap(cloud), asMap(device));
}

/**
 * Compares the orders with the cloud's records as fetched at `asked`. Gives the changes to store
 * (undefined: take the record out) and strikes off the orders that the cloud has kept.
 */
export function openOrders(
  family: Family,
  { orders }: Ledger,
  device: Records,
  cloud: Records,
  asked: number,
  now: number,
): Map<string, unknown> {
  const changes = new Map<string, unknown>();
  for (const [id, order] of orders) {
    const mine = device.get(id);
    const theirs = cloud.get(id);
    const found = cloud.has(id) ? markOf(family, theirs) : '';
    const undone = found !== order.put && order.past.includes(found);
    const overrun = undone && order.at !== undefined;
    const isReworked = order.put !== undefined && found !== order.put && !undone;

    if (isReworked) {
      // Another device has worked on the record since: ours may add to that, not replace it.
      if (found === '' || !device.has(id)) {
        orders.delete(id);
        continue;
      }
      order.kind = 'offer';
    } else if (overrun && isLaterBy(family, mine, theirs) <= 0 && isGivenUp(family, order, asked)) {
      orders.delete(id);
      continue;
    }

    const wanted = wantedRecord(family, order.kind, {
      mine,
      theirs,
      held: device.has(id),
      there: found !== '',
      // What overlapped with our store has replaced it, and may know nothing of it.
      apart:
        found !== markOf(family, mine) &&
        (isReworked || (order.from !== undefined && order.put === undefined && found !== order.from)),
    });
    const mark = wanted === undefined ? '' : markOf(family, wanted);
    if (mark !== found) {
      changes.set(id, wanted);
      const times = (order.overrun ?? 0) + (overrun ? 1 : 0);
      const past = withMark(withMark(order.past, order.put), found);
      orders.set(id, { kind: order.kind, put: mark, past, ...(times && { overrun: times }) });
    } else if (order.at === undefined || order.at > now) {
      if (order.put === undefined && order.past.length === 0) orders.delete(id);
      else order.at = now;
    } else if (asked >= order.at + SETTLE_MS) orders.delete(id);
    else if (asked >= order.at + FIRST_LOOK_MS) order.held = true;
  }
  return changes;
}

/**
 * Kept at first, and gone when this device comes back much later: another device took it back on purpose.
 * (A device that stays looks when the time to settle is over, not later.) A slow store may have run over it
 * just as well, and a question set was paid for: rather let a deleted one return than lose one.
 */
const isGivenUp = (family: Family, { kind, at, held, overrun = 0 }: Order, asked: number): boolean =>
  overrun >= INSIST[kind] || (!family.precious && held === true && asked >= at! + 2 * SETTLE_MS);

interface Pair {
  mine: unknown;
  theirs: unknown;
  held: boolean;
  there: boolean;
  /** Both sides have changed it since they last agreed. */
  apart: boolean;
}

function wantedRecord(family: Family, kind: Order['kind'], pair: Pair): unknown {
  const { mine, theirs, held, there, apart } = pair;
  if (!held) return undefined;
  if (!there) return mine;
  const later = isLaterBy(family, mine, theirs);
  if (later !== 0) return later > 0 ? mine : theirs;
  if (kind === 'back') return mine;
  if (apart && family.reunite) return family.reunite(asMap(mine), asMap(theirs));
  // Who goes on with an old copy does not undo what another device has finished since.
  const behind = family.progress(mine) < family.progress(theirs);
  return kind === 'work' && !behind ? mergeRecord(family, mine, theirs) : addTo(family, theirs, mine);
}

/** The store was accepted: its orders are now watched. One that the learner has replaced meanwhile stays open. */
export function markStored(
  family: Family,
  { orders }: Ledger,
  changes: ReadonlyMap<string, unknown>,
  now: number,
): void {
  for (const [id, entry] of changes) {
    const order = orders.get(id);
    const put = entry === undefined ? '' : markOf(family, entry);
    if (order?.put === put && order.at === undefined) order.at = now;
  }
}

/** When the cloud has to be asked next: 0 for at once, Infinity for nothing to ask. */
export function nextLook({ orders }: Ledger, now: number): number {
  let next = Number.POSITIVE_INFINITY;
  for (const { at, held } of orders.values()) {
    next = Math.min(next, at === undefined || at > now ? 0 : at + (held ? SETTLE_MS : FIRST_LOOK_MS));
  }
  return next;
}
