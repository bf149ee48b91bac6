import fc from 'fast-check';
import { expect, test } from 'vitest';
import { Device, World } from './engine.sim';
import { done, type Family as Kind, lectures, sets, stories, words } from './families';
import { REMOVALS } from './keys';
import { Ledgers } from './ledger';
import { type Ledger, noteChanges } from './orders';
import { markOf, type Records, recordsOf, withChanges } from './records';
import { lastActs, withAct } from './removals';

/**
 * Two or three devices and a second account live through random edits, clock gaps, drop-outs, refused
 * writes, late replies and restarts. When everyone has synced, each record must stand where the
 * learner's last action put it. Where two devices acted on one record without knowing of each other,
 * either outcome will do, but no third.
 */
type Family = 'done' | 'lectures' | 'sets' | 'words' | 'stories';
const families: Record<Family, Kind> = { done, lectures, sets, words, stories };
const KEYS: Record<Family, string> = {
  done: 'jv_done_v1',
  lectures: 'jv_uni_v1',
  sets: 'qj:qz:lib:v1',
  words: 'jv_words_v1_gen',
  stories: 'jv_en_prog_gen',
};
const FAMILIES = Object.keys(KEYS) as Family[];
const IDS = ['a', 'b', 'constructor'];
type Fields = Record<string, number>;
const GONE = 'gone';

/** The part of a record that the learner sees. */
function outcome(family: Family, records: Records, id: string): string {
  if (!records.has(id)) return GONE;
  const { stage, max, n } = (records.get(id) ?? {}) as Fields;
  return family === 'done' ? 'there' : String({ words: stage, stories: max, lectures: n, sets: n }[family]);
}

/** The learner's next action on a record: go on with it, or take it back. */
function edited(
  family: Family,
  record: unknown,
  id: string,
  back: boolean,
  serial: number,
  now: number,
): unknown {
  const { stage = -1, max = -1, at = 0, round = 0 } = (record ?? {}) as Fields;
  if (family === 'words') {
    const word = { w: id, stage: back ? 0 : Math.min(stage + 1, 5), due: `2030-01-${10 + (serial % 20)}` };
    return record ? { ...word, at: Math.max(now, at + 1) } : word;
  }
  // A story begun anew is cleared, and then stored at its first step: often before sync looks again.
  if (family === 'stories' && back && max > 0 && serial % 2)
    return { max: 0, a2: {}, a3: {}, round: round + 1 };
  if (back) return undefined;
  if (family === 'done') return id;
  if (family === 'sets') return { id, n: serial };
  const next = Math.min(max + 1, 4);
  return family === 'stories' ? { max: next, a2: {}, a3: {}, round } : { max: next, n: serial };
}

class Trial {
  readonly world: World;
  readonly devices: Device[];
  /** By account, key and record: the outcomes that would be right. */
  readonly right = new Map<string, Set<string>>();
  /** By account, key and record: the device where it was taken back last, and how it stands there. */
  readonly takenBack = new Map<string, { device: Device; outcome: string }>();
  /** The latest review of a word, and what came of all its reviews. */
  private readonly reviews = new Map<string, { at: number; outcomes: Set<string> }>();
  /** Records cleared before they had settled: what was sent of them may still land or be run over. */
  private readonly loose = new Set<string>();
  private readonly made = new Set<string>();
  /** By account, key and record: when it was last removed or put there, and whether it may be gone. */
  private readonly acts = new Map<string, { at: number; ends: boolean[] }>();
  private serial = 0;

  constructor(seed: number, count: number) {
    let state = seed | 1;
    this.world = new World(() => {
      state = Math.imul(state ^ (state >>> 15), 0x2c1b3c6d) + 0x9e3779b9;
      return ((state ^ (state >>> 13)) >>> 0) / 2 ** 32;
    });
    this.devices = Array.from({ length: count }, () => new Device(this.world, 'ann'));
    this.world.onStore = (account, late) => this.allowOverrun(account, late);
  }

  /**
   * Stores may run over one another. Nobody repairs that for a record cleared meanwhile; nor when a store
   * that was long under way runs over one that its device had found kept, and that device then leaves
   * before its second look: nothing tells this from a record taken back on purpose. Lectures can't be.
   */
  private allowOverrun(account: string, late: boolean): void {
    for (const family of FAMILIES) {
      for (const id of IDS) {
        const held = () => this.devices.some((one) => this.ledger(one, account, family).orders.get(id)?.held);
        if ((late && family !== 'lectures' && held()) || this.loose.has(`${account} ${family} ${id}`))
          this.allow(account, family, id, [outcome(family, this.cloud(family, account), id)], false);
      }
    }
  }

  records(family: Family, device: Device): Records {
    return recordsOf(families[family], device.read(KEYS[family], null)) ?? new Map();
  }

  cloud(family: Family, account: string): Records {
    return recordsOf(families[family], this.world.value(account, KEYS[family])) ?? new Map();
  }

  private ledger(device: Device, account: string, family: Family): Ledger {
    const store = {
      read: (key: string) => device.storage.get(key) ?? null,
      write: () => true,
      remove() {},
      keys: () => [],
    };
    return new Ledgers(store).load(account, KEYS[family]);
  }

  /** Whether a device has something about the record that the cloud may not have kept yet. */
  private isPending(device: Device, account: string, family: Family, id: string): boolean {
    const ledger = this.ledger(device, account, family);
    const place = device.account === account ? KEYS[family] : `jv_kept:${account}/${KEYS[family]}`;
    const records = recordsOf(families[family], device.read(place, null));
    const acts = lastActs(device.read(place.replace(KEYS[family], REMOVALS + KEYS[family]), null));
    if (records || device.account === account)
      noteChanges(families[family], ledger, records ?? new Map(), acts);
    return ledger.orders.has(id);
  }

  private allow(account: string, family: Family, id: string, outcomes: string[], only: boolean): void {
    const name = `${account} ${family} ${id}`;
    const earlier = only && !this.loose.has(name) ? [] : (this.right.get(name) ?? [GONE]);
    this.right.set(name, new Set([...earlier, ...outcomes]));
  }

  /** Reviews have their time: only the last one is right, whoever knew of it. */
  private expectLatest(name: string, at: number, now: string): void {
    const last = this.reviews.get(name);
    this.reviews.set(name, {
      at: Math.max(at, last?.at ?? 0),
      outcomes: new Set([...(last?.outcomes ?? []), now]),
    });
    if (!last || at > last.at) this.right.set(name, new Set([now]));
    else if (at === last.at) this.right.get(name)!.add(now);
    if (this.loose.has(name)) this.right.set(name, new Set([...this.reviews.get(name)!.outcomes, GONE]));
  }

  edit(device: Device, family: Family, id: string, back: boolean): void {
    const records = this.records(family, device);
    if (back && !records.has(id)) return;
    const { account } = device;
    const before = outcome(family, records, id);
    const known = outcome(family, this.cloud(family, account), id);
    const fresh = this.isPending(device, account, family, id) && known !== before;
    // Made and taken back between two looks: if the cloud holds one like it, that is another device's.
    const last = this.ledger(device, account, family).seen.get(id)?.replace('*', '');
    const unseen = back && last === undefined;
    const next = edited(family, records.get(id), id, back, ++this.serial, this.world.now);
    if (JSON.stringify(next) === JSON.stringify(records.get(id))) return;
    const changes = new Map([[id, next]]);
    if (!device.write(KEYS[family], withChanges(families[family], device.read(KEYS[family], null), changes)))
      return;
    this.note(device, family, id, back);

    const now = outcome(family, this.records(family, device), id);
    const alone = this.devices.every(
      (other) => other === device || !this.isPending(other, account, family, id),
    );
    const outcomes = [now];
    // Taken back and made again just as it was, between two looks: nothing has changed here.
    if (!back && last === markOf(families[family], next)) outcomes.push(known);
    // Another device's copy has come further, or this device never had it.
    if (unseen || (!back && known !== GONE && (known > now || before !== known || fresh)))
      outcomes.push(known);
    const name = `${account} ${family} ${id}`;
    const at = families[family].workedAt?.(next);
    if (at) this.expectLatest(name, at, now);
    else this.allow(account, family, id, outcomes, alone && !(fresh && !back));
    this.takenBack.delete(name);
    if (back && alone && !unseen) this.takenBack.set(name, { device, outcome: now });
  }

  /** As the app does: a set has an id of its own, so that nobody can have removed a new one. */
  private note(device: Device, family: Family, id: string, back: boolean): void {
    const name = `${device.account} ${family} ${id}`;
    const isNew = family === 'sets' && !this.made.has(name);
    this.made.add(name);
    if (!families[family].noted || isNew) return;
    const key = REMOVALS + KEYS[family];
    const notes = withAct(device.read(key, null), back ? 'removed' : 'put', [id], this.world.now);
    device.write(key, notes);
    const at = Math.abs((notes as Fields)[id]!);
    const last = this.acts.get(name);
    if (!last || at > last.at) this.acts.set(name, { at, ends: [back] });
    else if (at === last.at) last.ends.push(back);
  }

  /** Records of the cloud may now come to the device. */
  private expectReturns(device: Device): void {
    for (const [name, taken] of this.takenBack)
      if (taken.device === device && name.startsWith(device.account)) this.takenBack.delete(name);
  }

  /** Clearing throws away what was not sent yet, and nothing else. */
  clear(device: Device): void {
    this.expectReturns(device);
    for (const family of FAMILIES) {
      for (const id of IDS) {
        const { account } = device;
        const kept = outcome(family, this.cloud(family, account), id);
        const here = outcome(family, this.records(family, device), id);
        if (kept === here && !this.isPending(device, account, family, id)) continue;
        this.loose.add(`${account} ${family} ${id}`);
        const { outcomes = [] } = this.reviews.get(`${account} ${family} ${id}`) ?? {};
        this.allow(account, family, id, [kept, ...outcomes], false);
      }
      device.storage.delete(KEYS[family]);
      device.engine.forget(KEYS[family]);
    }
  }

  async everyoneSyncs(): Promise<void> {
    for (const device of this.devices) {
      Object.assign(device, { online: true, full: false, faults: 0, delay: 200, asleepUntil: 0 });
    }
    // A story begun anew and gone on with elsewhere is fought over for a while.
    await this.world.pass(60 * 60_000);
    const shared = this.devices[0]!;
    if (!this.world.cloud.has('bob') && shared.account === 'ann') return;
    for (const account of ['bob', 'ann']) {
      if (shared.account !== account) shared.signIn(account);
      await this.world.pass(25 * 60_000);
    }
  }

  check(): void {
    for (const [name, outcomes] of this.right) {
      const [account, family, id] = name.split(' ') as [string, Family, string];
      const cloud = this.cloud(family, account);
      expect([...outcomes], name).toContain(outcome(family, cloud, id));
    }
    for (const [name, { ends }] of this.acts) {
      const [account, family, id] = name.split(' ') as [string, Family, string];
      if (!this.loose.has(name)) expect(ends, `${name} gone`).toContain(!this.cloud(family, account).has(id));
    }
    for (const [name, taken] of this.takenBack) {
      const [account, family, id] = name.split(' ') as [string, Family, string];
      if (taken.device.account !== account) continue;
      expect(outcome(family, this.records(family, taken.device), id), `${name} taken back`).toBe(
        taken.outcome,
      );
    }
    for (const device of this.devices) {
      for (const family of FAMILIES) {
        const held = this.records(family, device);
        const cloud = this.cloud(family, device.account);
        for (const id of cloud.keys()) {
          expect(outcome(family, held, id), `${family} ${id} on a device`).toBe(outcome(family, cloud, id));
        }
        if (families[family].noted) expect([...held.keys()].sort(), family).toEqual([...cloud.keys()].sort());
      }
    }
  }
}

const device = fc.nat(2);
const step = fc.oneof(
  {
    weight: 10,
    arbitrary: fc.record({
      do: fc.constant('edit' as const),
      device,
      family: fc.constantFrom(...FAMILIES),
      id: fc.constantFrom(...IDS),
      back: fc.boolean(),
    }),
  },
  {
    weight: 4,
    arbitrary: fc.record({ do: fc.constantFrom('cut', 'join', 'restart', 'visit', 'full', 'room'), device }),
  },
  { weight: 2, arbitrary: fc.record({ do: fc.constantFrom('sleep', 'clear', 'switch'), device }) },
);
const steps = fc.array(fc.tuple(step, fc.constantFrom(0, 500, 3_000, 9_000, 30_000, 150_000)), {
  maxLength: 40,
  size: 'max',
});

/** Devices seldom meet over one of fifteen records: so in half of the histories there is only one. */
const subject = fc.option(fc.constantFrom(...FAMILIES), { freq: 1 });

async function live(
  seed: number,
  count: number,
  only: Family | null,
  story: typeof steps extends fc.Arbitrary<infer T> ? T : never,
) {
  const trial = new Trial(seed, count);
  for (const one of trial.devices) Object.assign(one, { faults: 0.15, delay: 3_000 });
  for (const [move, gap] of story) {
    const one = trial.devices[move.device % count]!;
    if (move.do === 'edit') {
      const family = only ?? move.family;
      const back = move.back && family !== 'lectures';
      if (one.asleepUntil <= trial.world.now) trial.edit(one, family, only ? 'a' : move.id, back);
    } else if (move.do === 'cut' || move.do === 'join') one.online = move.do === 'join';
    else if (move.do === 'full' || move.do === 'room') one.full = move.do === 'full';
    else if (move.do === 'restart') one.start();
    else if (move.do === 'visit') one.visit();
    else if (move.do === 'sleep') one.asleepUntil = trial.world.now + 1_200_000;
    else if (move.do === 'clear') trial.clear(one);
    else if (one === trial.devices[0]) one.signIn(one.account === 'ann' ? 'bob' : 'ann');
    await trial.world.pass(gap);
  }
  await trial.everyoneSyncs();
  trial.check();
}

/** SYNC_RUNS=10000 looks for new histories; every other run lives through the same ones, so that a red test means a change. */
const RUNS = Number(process.env.SYNC_RUNS ?? 300);
const seed = process.env.SYNC_RUNS ? {} : { seed: 2027 };

test('whatever happens, every record ends where the learner left it', async () => {
  await fc.assert(fc.asyncProperty(fc.integer(), fc.integer({ min: 2, max: 3 }), subject, steps, live), {
    numRuns: RUNS,
    ...seed,
  });
}, 600_000);
