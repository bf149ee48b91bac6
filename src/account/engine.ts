import { asList, asMap } from '../base/shape';
import { WHOSE } from '../base/whose';
import { Backoff } from './backoff';
import { isSame } from './families';
import { familyOf, jvSyncIsKey, REMOVALS } from './keys';
import { leaveRecords } from './left';
import { patientStore } from './patient-store';
import { areSame, mergeStates, parse, recordsOf, storedForm } from './records';
import { joinNotes } from './removals';
import type { Store } from './store';

export interface Reply {
  ok?: boolean;
  items?: unknown;
  v?: unknown;
}

interface Account {
  id: string;
  token: string;
}

/** Everything that sync needs of the world. */
export interface SyncPort extends Store {
  /** The signed-in account of the app's own server. */
  account(): Account | null;
  online(): boolean;
  now(): number;
  /** Rejects when the server can't be reached. */
  ask(method: 'GET' | 'PUT', path: string, body?: unknown): Promise<Reply>;
  /** A pull begins, or ends with everything exchanged or not. */
  onPull(state: 'start' | 'done' | 'failed'): void;
  /** Other devices' records have come. */
  onMerged(): void;
  /** The device has changed hands. */
  onTurned(): void;
}

const PULL_GAP_MS = 20_000;
/**
 * Long enough for a big question bank on a slow line. A value that took longer, because the device slept, is not built
 * upon: others have stored since.
 */
export const REQUEST_MS = 120_000;
/** So often in a row a server must answer with an empty list, or with nothing where it had something. */
const BELIEVED = 3;

/**
 * Carries the learning records between this device and the account. One exchange does both directions: fetch the cloud's
 * state, merge it with the device's, keep the result here and store it there. It is repeated until a fetch shows that the
 * cloud has it; so nothing need be remembered but the records.
 */
export class SyncEngine {
  private readonly store: Store;
  /** Keys whose value the server did not give or take. */
  private readonly refused = new Backoff();
  /** What the account has, since the server's first list. */
  private known: Set<string> | null = null;
  private readonly blanks = new Map<string, number>();
  /** The device's texts as the cloud has them. */
  private readonly agreed = new Map<string, string | null>();
  private readonly exchanges = new Map<string, Promise<boolean>>();
  private pulledAt = Number.NEGATIVE_INFINITY;
  private pulling: Promise<void> | undefined;

  constructor(private readonly port: SyncPort) {
    this.store = patientStore(port);
  }

  /** Sends what has changed. */
  async tick(): Promise<void> {
    if (!this.owner() || !this.port.online()) return;
    if (!this.known) await this.pull();
    if (!this.known) return;
    const now = this.port.now();
    const isDue = (key: string) =>
      this.port.read(key) !== this.agreed.get(key) && !this.refused.rests(key, now);
    await this.exchangeAll(this.keys().filter(isDue));
  }

  async pull(): Promise<void> {
    const account = this.owner();
    if (!account || !this.port.online()) return;
    const since = this.port.now() - this.pulledAt;
    if (since < 0 || since >= PULL_GAP_MS) {
      this.pulledAt = this.port.now();
      this.pulling ??= this.pullNow(account);
    }
    return this.pulling;
  }

  private async pullNow(account: Account): Promise<void> {
    this.port.onPull('start');
    const isDone = await this.exchangeListed(account).catch(() => false);
    this.pulling = undefined;
    if (this.isHere(account)) this.port.onPull(isDone ? 'done' : 'failed');
  }

  /** Somebody asks for sync now: it waits neither for an earlier pull's replies nor after a refusal. */
  release(): void {
    this.pulling = undefined;
    this.refused.clear();
  }

  /** Before the session ends, all goes out once more. Who has cleared her records, to lend the device, gets none back. */
  async sendLast(): Promise<void> {
    if (!this.keys().length) return;
    this.release();
    this.agreed.clear();
    this.pulledAt = Number.NEGATIVE_INFINITY;
    await this.tick();
    // An exchange that was under way lacks what has changed since.
    await this.tick();
  }

  /** The session is over. Whoever signs in next wants her records at once. */
  stop(): void {
    this.known = null;
    for (const memory of [this.blanks, this.agreed, this.exchanges, this.refused]) memory.clear();
    this.pulledAt = Number.NEGATIVE_INFINITY;
  }

  /** One exchange at a time for a key; true when the cloud then had all that this device has. */
  exchange(key: string): Promise<boolean> {
    const running = this.exchanges.get(key);
    if (running) return running;
    const exchange = this.talk(key)
      .catch(() => false)
      .finally(() => {
        if (this.exchanges.get(key) === exchange) this.exchanges.delete(key);
      });
    this.exchanges.set(key, exchange);
    return exchange;
  }

  private keys(): string[] {
    return this.port.keys().filter(jvSyncIsKey);
  }

  private isHere(account: Account): boolean {
    return this.port.account()?.token === account.token;
  }

  /** The signed-in account, once the device's records are hers. What nobody had signed in for goes to the first. */
  private owner(): Account | null {
    const account = this.port.account();
    const last = this.port.read(WHOSE);
    if (!account || last === account.id) return account;
    if (last !== null && !leaveRecords(this.store)) return null;
    if (!this.store.write(WHOSE, account.id)) return null;
    if (last !== null) this.port.onTurned();
    return account;
  }

  private async exchangeListed(account: Account): Promise<boolean> {
    const list = await this.port.ask('GET', '/api/kv');
    if (!this.isHere(account) || !list.ok) return false;
    const listed = asList(list.items).map((item) => String(asMap(item).k));
    this.known = new Set([...(this.known ?? []), ...listed]);
    return this.exchangeAll([...new Set([...listed.filter(jvSyncIsKey), ...this.keys()])]);
  }

  private async exchangeAll(keys: readonly string[]): Promise<boolean> {
    return (await Promise.all(keys.map((key) => this.exchange(key)))).every(Boolean);
  }

  private async talk(key: string): Promise<boolean> {
    const account = this.owner();
    const family = familyOf(key);
    if (!account || !family || !this.known || !this.port.online()) return false;
    const notesKey = REMOVALS + key;
    const hasNotes = family.noted && (this.known.has(notesKey) || this.port.read(notesKey) !== null);
    const [theirs, theirNotes] = await Promise.all([this.fetch(key), hasNotes ? this.fetch(notesKey) : null]);
    if (!this.isHere(account) || !theirs) return false;

    const device = recordsOf(family, parse(this.port.read(key)));
    const cloud = recordsOf(family, theirs.v);
    if (!device) return false;
    if (!cloud) return this.refuse(key);
    const ourNotes = asMap(parse(this.port.read(notesKey)));
    const notes = joinNotes(ourNotes, theirNotes?.v);
    const merged = mergeStates(family, device, cloud, notes);
    const value = storedForm(family, merged);

    if (!isSame(notes, ourNotes)) this.store.write(notesKey, JSON.stringify(notes));
    if (!areSame(merged, device) && this.store.write(key, JSON.stringify(value))) this.port.onMerged();
    // A server may take nothing but records: what is removed then stays so on this device.
    const areNotesNew = theirNotes && !isSame(notes, asMap(theirNotes.v));
    const noting = areNotesNew && this.put(account, notesKey, notes).catch(() => false);
    if (merged.size && !areSame(merged, cloud)) {
      const [isStored] = await Promise.all([this.put(account, key, value), noting]);
      return isStored;
    }
    this.refused.end(key);
    this.agreed.set(key, this.port.read(key));
    await noting;
    return true;
  }

  /** What the cloud has under a key; nothing when the answer can't be built upon. */
  private async fetch(key: string): Promise<{ v: unknown } | null> {
    const asked = this.port.now();
    const { ok, v = null } = await this.port.ask('GET', pathOf(key));
    const age = this.port.now() - asked;
    if (age < 0 || age > REQUEST_MS) return null;
    if (ok && typeof v === 'object') {
      const isDoubtful = (v || this.known?.has(key)) && isEmpty(v) && !isEmpty(parse(this.port.read(key)));
      const blanks = isDoubtful ? (this.blanks.get(key) ?? 0) + 1 : 0;
      this.blanks.set(key, blanks);
      if (!blanks || blanks >= BELIEVED) return { v };
    }
    this.refuse(key);
    return null;
  }

  private async put(account: Account, key: string, v: unknown): Promise<boolean> {
    if (this.refused.rests(key, this.port.now())) return false;
    const { ok } = await this.port.ask('PUT', pathOf(key), { v });
    if (!this.isHere(account)) return false;
    if (!ok) return this.refuse(key);
    this.refused.end(key);
    this.known?.add(key);
    return true;
  }

  private refuse(key: string): false {
    this.refused.add(key, this.port.now());
    return false;
  }
}

const pathOf = (key: string) => `/api/kv/${encodeURIComponent(key)}`;
const isEmpty = (value: unknown) => !Object.keys(Object(value)).length;
