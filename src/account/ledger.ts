import { WHOSE } from '../base/whose';
import { emptyLedger, type Ledger } from './orders';
import { throwAway } from './put-away';
import type { Store } from './store';

const LEDGER = 'jv_sync_v2:';
/** Account names hold no slash once encoded, so one can't be the beginning of another. */
const nameOf = (account: string, key: string) => `${LEDGER}${encodeURIComponent(account)}/${key}`;
/** A family's phone; on a classroom's tablet the accounts before these get their records from the cloud again. */
const ACCOUNTS_KEPT = 3;

/**
 * The ledgers lie in device storage, not in memory: a flat battery loses no order, and two tabs of the
 * app work from the same one.
 */
export class Ledgers {
  /** What a full storage refused, for the rest of the run. */
  private readonly refused = new Map<string, string>();

  constructor(private readonly store: Store) {}

  load(account: string, key: string): Ledger {
    const name = nameOf(account, key);
    const text = this.refused.get(name) ?? this.store.read(name);
    if (!text) return emptyLedger();
    try {
      const { seen, orders } = JSON.parse(text);
      return { seen: new Map(seen), orders: new Map(orders) };
    } catch {
      return emptyLedger();
    }
  }

  save(account: string, key: string, { seen, orders }: Ledger): void {
    const name = nameOf(account, key);
    const text = JSON.stringify({ seen: [...seen], orders: [...orders] });
    // Most pulls change nothing, and a device puts every write on its disk.
    if (this.store.read(name) === text || this.store.write(name, text)) this.refused.delete(name);
    else this.refused.set(name, text);
  }

  drop(account: string, key: string): void {
    this.refused.delete(nameOf(account, key));
    this.store.remove(nameOf(account, key));
  }

  /** The keys that an account has a ledger for. */
  keys(account: string): string[] {
    const start = nameOf(account, '');
    const names = [...this.store.keys(), ...this.refused.keys()];
    return names.filter((name) => name.startsWith(start)).map((name) => name.slice(start.length));
  }

  /** The account that the device's records were last noted for. */
  last(): string | undefined {
    return this.accounts()[0];
  }

  turnTo(account: string): void {
    const others = this.accounts().filter((other) => other !== account);
    const isKept = (other: string, i: number) => i < ACCOUNTS_KEPT - 1 || this.hasUnsent(other);
    for (const old of others.filter((other, i) => !isKept(other, i))) {
      for (const key of this.keys(old)) this.drop(old, key);
      throwAway(this.store, old);
    }
    if (this.store.write(WHOSE, JSON.stringify([account, ...others.filter(isKept)]))) return;
    // On a full device the old list stays, and would call what this account does the last one's.
    this.store.remove(WHOSE);
    this.store.write(WHOSE, JSON.stringify([account]));
  }

  private hasUnsent(account: string): boolean {
    return this.keys(account).some((key) =>
      [...this.load(account, key).orders.values()].some(({ at }) => at === undefined),
    );
  }

  private accounts(): string[] {
    try {
      const list = JSON.parse(this.store.read(WHOSE) ?? '[]');
      return Array.isArray(list) ? list.map(String) : [];
    } catch {
      return [];
    }
  }
}
