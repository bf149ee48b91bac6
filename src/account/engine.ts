import { asList, asMap } from '../base/shape';
import { Backoff } from './backoff';
import type { Family } from './families';
import { familyOf, REMOVALS } from './keys';
import { Ledgers } from './ledger';
import { jvSyncMerge, workedOnElsewhere } from './merge';
import {
  type Ledger,
  markStored,
  nextLook,
  noteChanges,
  noteMerged,
  offerLost,
  openOrders,
  SETTLE_MS,
} from './orders';
import { patientStore } from './patient-store';
import { bringBack, putAway } from './put-away';
import { isOfOtherShape, markOf, recordsOf, withChanges } from './records';
import { type LastAct, lastActs } from './removals';
import type { Store } from './store';

export interface Reply {
  ok?: boolean;
  items?: unknown;
  v?: unknown;
}

/** Everything that sync needs of the world. */
export interface SyncPort extends Store {
  /** The signed-in account of the app's own server. */
  account(): { id: string; token: string } | null;
  online(): boolean;
  now(): number;
  /** Rejects when the server can't be reached. */
  ask(method: 'GET' | 'PUT', path: string, body?: unknown): Promise<Reply>;
  /** A pull begins, or ends with everything exchanged or not. */
  onPull(state: 'start' | 'done' | 'failed'): void;
  /** A pull is over and the device's records have changed since the last one. */
  onMerged(): void;
  /** The device has changed hands: in place of one account's records it now has another's. */
  onTurned(): void;
}

const PULL_GAP_MS = 20_000;
/**
 * A value that took longer, on a bad line or because the device slept, is not built upon: by then other
 * devices have stopped watching over what they stored meanwhile.
 */
const FRESH_MS = SETTLE_MS - 30_000;

/**
 * Carries the learning records between this device and the account. One exchange does both directions:
 * fetch the cloud's value, lay this device's changes on it, merge the result into the device, store it
 * when it differs. What was stored is looked for again a little later.
 */
export class SyncEngine {
  private readonly ledgers: Ledgers;
  private readonly store: Store;
  /** Keys whose value the server did not give or take. */
  private readonly refused = new Backoff();
  private owner = '';
  /** The texts as last compared, so that an unchanged value is never parsed. */
  private readonly noted = new Map<string, string | null>();
  private readonly nextLooks = new Map<string, number>();
  private readonly exchanges = new Map<string, Promise<boolean>>();
  private pulledAt = Number.NEGATIVE_INFINITY;
  private pulling: object | null = null;
  private merged = false;

  constructor(private readonly port: SyncPort) {
    this.store = patientStore(port);
    this.ledgers = new Ledgers(this.store);
  }

  keys(): string[] {
    return this.port.keys().filter((key) => familyOf(key));
  }

  /** Notes what changed and sends it. Runs every few seconds, also offline: the notes must not wait. */
  async tick(): Promise<void> {
    const account = this.port.account();
    if (!account) return;
    this.note(account.id);
    if (!this.port.online()) return;
    const now = this.port.now();
    const due = [...this.nextLooks].filter(([key, at]) => at <= now && !this.refused.rests(key, now));
    await Promise.all(due.map(([key]) => this.exchange(key)));
  }

  async pull(): Promise<void> {
    const account = this.port.account();
    if (!account || !this.port.online()) return;
    const since = this.port.now() - this.pulledAt;
    if (since >= 0 && since < PULL_GAP_MS) return;
    this.pulledAt = this.port.now();
    if (this.pulling) return;

    const mine = {};
    this.pulling = mine;
    this.port.onPull('start');
    const listed = await this.exchangeAll(account.token).catch(() => false);
    if (this.pulling === mine) this.pulling = null;
    if (this.merged) {
      this.merged = false;
      this.port.onMerged();
    }
    if (this.port.account()?.token === account.token) this.port.onPull(listed ? 'done' : 'failed');
  }

  /** Somebody asks for sync now: it waits neither for an earlier pull's replies nor after a refusal. */
  release(): void {
    this.pulling = null;
    this.refused.clear();
  }

  /** The session is over. The ledgers stay: the account's unsent changes wait for its return. */
  stop(): void {
    this.owner = '';
    this.noted.clear();
    this.nextLooks.clear();
    this.exchanges.clear();
    this.refused.clear();
    // Whoever signs in next wants her records at once.
    this.pulledAt = Number.NEGATIVE_INFINITY;
  }

  /** The device's records were cleared on purpose: that is no order to clear the cloud. */
  forget(key: string): void {
    const account = this.owner || this.ledgers.last();
    if (account) this.ledgers.drop(account, key);
    this.noted.delete(key);
    this.nextLooks.delete(key);
  }

  /** One exchange at a time for a key; true when the cloud then held all of this device's changes. */
  exchange(key: string, listed = false): Promise<boolean> {
    const running = this.exchanges.get(key);
    if (running) return running;
    const exchange = this.talk(key, listed)
      .catch(() => false)
      .finally(() => {
        if (this.exchanges.get(key) === exchange) this.exchanges.delete(key);
      });
    this.exchanges.set(key, exchange);
    return exchange;
  }

  private async exchangeAll(token: string): Promise<boolean> {
    const list = await this.port.ask('GET', '/api/kv');
    if (this.port.account()?.token !== token || !list.ok) return false;
    const inCloud = asList(list.items)
      .map((item) => String((item as { k?: unknown } | null)?.k))
      .filter((key) => familyOf(key));
    const all = [...new Set([...inCloud, ...this.keys()])];
    const exchange = (keys: string[]) =>
      Promise.all(keys.map((key) => this.exchange(key, inCloud.includes(key))));
    // What was removed elsewhere is known before the records are merged.
    const noted = await exchange(all.filter((key) => key.startsWith(REMOVALS)));
    const synced = await exchange(all.filter((key) => !key.startsWith(REMOVALS)));
    return [...noted, ...synced].every(Boolean);
  }

  /** Who believes an answer that lost its records would store this device's copy over everybody's. */
  private async fetch(path: string, family: Family, isFilled: boolean): Promise<Reply> {
    const ask = () => this.port.ask('GET', path);
    const first = await ask();
    const reply = first.ok && isFilled && !recordsOf(family, first.v) ? await ask() : first;
    // What this app never stores is the server's fault, or a later app's value: not ours to replace.
    return isOfOtherShape(family, reply.v) ? { ok: false } : reply;
  }

  private async talk(key: string, listed: boolean): Promise<boolean> {
    const account = this.port.account();
    const family = familyOf(key);
    if (!account || !family || !this.port.online()) return false;
    const asked = this.port.now();
    const path = `/api/kv/${encodeURIComponent(key)}`;
    const isFilled = listed || this.ledgers.load(account.id, key).seen.size > 0;
    const fetched = await this.fetch(path, family, isFilled);
    const age = this.port.now() - asked;
    if (this.port.account()?.token !== account.token) return false;
    if (!fetched.ok) this.refused.add(key, this.port.now());
    if (!fetched.ok || age < 0 || age > FRESH_MS) return false;

    this.note(account.id);
    const text = this.port.read(key);
    const stored = parse(text);
    if (stored === undefined) return false;
    const lastAct = this.lastActs(key);
    const device = withoutRemoved(family, stored, lastAct);
    const ledger = this.ledgers.load(account.id, key);
    const cloud = fetched.v ?? null;
    const cloudRecords = recordsOf(family, cloud);
    if (!cloudRecords && listed && ledger.orders.size === 0) return true;
    const deviceRecords = recordsOf(family, device) ?? new Map();
    // Removed here, and put there since on another device: it comes back.
    for (const id of ledger.orders.keys())
      if (!deviceRecords.has(id) && lastAct(id) === 'put') ledger.orders.delete(id);
    const unsent = [...ledger.orders].filter(([, { put }]) => put === undefined);
    const ours = new Set(unsent.map(([id]) => id));
    offerLost(family, ledger, deviceRecords, cloudRecords, lastAct);
    const changes = openOrders(
      family,
      ledger,
      deviceRecords,
      cloudRecords ?? new Map(),
      asked,
      this.port.now(),
    );
    // Of two that were changed apart the cloud's goes on: the device follows it at once.
    for (const [id, theirs] of cloudRecords ?? []) {
      if (!family.reunite || !ours.has(id) || ledger.orders.has(id)) continue;
      const both = family.reunite(asMap(deviceRecords.get(id)), asMap(theirs));
      if (markOf(family, both) === markOf(family, theirs)) ours.delete(id);
    }
    for (const id of cloudRecords?.keys() ?? []) if (lastAct(id) === 'removed') changes.set(id, undefined);
    const next = withChanges(family, cloudRecords ? cloud : null, changes);
    if (cloudRecords || changes.size || device !== stored) {
      // What keeps the work of both is the device's next state, too.
      for (const id of changes.keys()) ours[family.reunite ? 'delete' : 'add'](id);
      const followed = withChanges(family, device, workedOnElsewhere(family, device, next, ours));
      this.mergeIntoDevice(key, family, text, followed, next, ledger);
    }
    this.save(account.id, key, ledger);
    if (!changes.size) {
      this.refused.end(key);
      return true;
    }
    if (this.refused.rests(key, this.port.now())) return false;

    const reply = await this.port.ask('PUT', path, { v: next });
    if (this.port.account()?.token !== account.token) return false;
    if (!reply.ok) {
      this.refused.add(key, this.port.now());
      return false;
    }
    this.refused.end(key);
    const latest = this.ledgers.load(account.id, key);
    markStored(family, latest, changes, this.port.now());
    this.save(account.id, key, latest);
    return true;
  }

  private mergeIntoDevice(
    key: string,
    family: Family,
    text: string | null,
    device: unknown,
    cloud: unknown,
    ledger: Ledger,
  ): void {
    // A null in a list has no identity: merged in at every pull, it would breed.
    const clean = Array.isArray(cloud) ? cloud.filter((entry) => entry !== null) : cloud;
    const merged = JSON.stringify(jvSyncMerge(key, device, clean) ?? clean);
    if (merged === text) return;
    if (!this.store.write(key, merged)) return;
    this.merged = true;
    this.noted.set(key, merged);
    noteMerged(family, ledger, recordsOf(family, JSON.parse(merged)) ?? new Map());
  }

  /** Looks at every synced key and writes down what the learner changed since the last look. */
  private note(account: string): void {
    if (this.owner !== account) this.turnTo(account);
    for (const key of new Set([...this.keys(), ...this.ledgers.keys(account)])) this.noteKey(account, key);
  }

  /**
   * The device's records belong to the account that made them: the next one finds its own. What was there before
   * anybody had signed in goes to the first.
   */
  private turnTo(account: string): void {
    const last = this.ledgers.last();
    this.noted.clear();
    this.nextLooks.clear();
    this.owner = account;
    if (last === account) return;
    const keys = (whose: string) => new Set([...this.keys(), ...this.ledgers.keys(whose)]);
    if (last) {
      for (const key of keys(last)) this.noteKey(last, key);
      putAway(this.store, last);
    }
    const own = bringBack(this.store, account);
    this.noted.clear();
    this.nextLooks.clear();
    for (const key of keys(account)) this.noteKey(account, key, !own.has(key));
    this.ledgers.turnTo(account);
    if (last) this.port.onTurned();
  }

  private noteKey(account: string, key: string, foreign = false): void {
    const family = familyOf(key);
    const text = this.port.read(key);
    if (!family || (this.noted.has(key) && this.noted.get(key) === text)) return;
    const records = recordsOf(family, parse(text));
    if (records) {
      const ledger = this.ledgers.load(account, key);
      if (noteChanges(family, ledger, records, this.lastActs(key), foreign)) this.save(account, key, ledger);
      else this.nextLooks.set(key, nextLook(ledger, this.port.now()));
    } else {
      // Gone or unreadable is not "all removed".
      this.ledgers.drop(account, key);
      this.nextLooks.delete(key);
    }
    this.noted.set(key, text);
  }

  private lastActs(key: string): LastAct {
    return lastActs(familyOf(key)?.noted && parse(this.port.read(REMOVALS + key)));
  }

  private save(account: string, key: string, ledger: Ledger): void {
    this.ledgers.save(account, key, ledger);
    this.nextLooks.set(key, nextLook(ledger, this.port.now()));
  }
}

function withoutRemoved(family: Family, value: unknown, lastAct: LastAct): unknown {
  const removed = [...(recordsOf(family, value)?.keys() ?? [])].filter((id) => lastAct(id) === 'removed');
  return removed.length ? withChanges(family, value, new Map(removed.map((id) => [id, undefined]))) : value;
}

/** Null for an absent or empty text, nothing for one that can't be read. */
function parse(text: string | null): unknown {
  if (!text) return null;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
