import fc from 'fast-check';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { enterPack } from '../base/packs';
import { asList, asMap, own } from '../base/shape';
import { WHOSE } from '../base/whose';
import { progressed, readProgress, toggleDone, uniGet, uniSet } from '../catalogue/progress';
import { clearProg, en, enter, saveProg } from '../english/progress';
import { getWords, gradeWord, takeWords } from '../english/words';
import { qzLib, qzLibAdd, qzLibRemove, qzLibTakeIn, starQuestion } from '../quiz/library';
import { Device, World } from './engine.sim';
import { DONE, familyOf, isLearningKey, LECTURES, QUESTION_SETS, REMOVALS, STORIES, WORDS } from './keys';
import { areSame, mergeStates, parse, recordsOf } from './records';
import { isRemoved } from './removals';

/**
 * Devices live through random taps in the app, wrong clocks, second tabs, drop-outs, full storage, late replies, empty
 * batteries and changes of account. When everyone has synced, all are equal, and each thing stands as it was left last.
 */
const KEYS = [DONE, LECTURES, QUESTION_SETS, `${WORDS}gen`, `${STORIES}gen`];
const IDS = ['a', 'b', 'constructor'];

beforeAll(() => {
  vi.useFakeTimers({ toFake: ['Date'] });
  enterPack('stories', { EN_ALL: { gen: IDS.map((id) => ({ id, len: 'short', words: [{ w: 'hook' }] })) } });
});
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const made = (id: string) => {
  const items = ['一', '二'].map((q) => ({ q: id + q, ans: 0, why: '' }));
  return { id, at: 1, type: 'single', tn: '单选', ids: [], n: 2, items, model: '', ms: 0 };
};

function lecture(
  id: string,
  change: (progress: ReturnType<typeof readProgress>) => object,
  touched: string[] = [],
) {
  const records = uniGet();
  const progress = readProgress(records[id]);
  records[id] = progressed(records[id], { ...progress, ...change(progress) }, touched);
  uniSet(records);
}

function story(id: string, change: () => void) {
  enter(id);
  change();
  saveProg();
}

/** What a tap does in the app, by what it changes. */
const TAPS: Record<string, (id: string, n: number) => void> = {
  'done mark': (id) => toggleDone(id),
  'set made': (id, n) => void qzLibAdd(made(`${id} ${n}`)),
  'set removed': (id) => void qzLibRemove(({ items }) => items[0]?.q.startsWith(id) ?? false),
  'set taken in': (id) => void qzLibTakeIn([made(id)]),
  'set star': (id, n) => void starQuestion(qzLib().find((set) => set.id.startsWith(id))?.id ?? '', n % 2),
  'word taken': (id) => void takeWords([{ w: id, pos: 'n.', cn: '', col: '', story: '' }]),
  'word forgotten': (id) => void gradeWord('gen', id, false),
  'word remembered': (id) => {
    vi.setSystemTime(Date.now() + 1);
    if (getWords('gen').some(({ w, stage }) => w === id && !stage)) gradeWord('gen', id, true);
  },
  'lecture answer': (id, n) => lecture(id, ({ ans }) => ({ ans: { ...ans, [40 + (n % 2)]: n } })),
  'lecture cleared': (id) => lecture(id, () => ({ ans: {} }), ['40', '41']),
  'lecture tag': (id) => lecture(id, ({ wrong }) => ({ wrong: wrong.length ? [] : ['sign', 'sign'] })),
  'lecture quiz': (id, n) =>
    lecture(id, ({ mastery }) => ({ done: true, mastery: Math.max(mastery, 1 + (n % 5)) })),
  'lecture paper': (id) => lecture(id, ({ mastery }) => ({ mastery: Math.max(0, mastery - 1) }), ['paper']),
  'lecture step': (id) => lecture(id, ({ max }) => ({ max: Math.min(4, max + 1) })),
  'story answer': (id, n) =>
    story(id, () => {
      en.a2[n % 2] = n;
    }),
  'story tick': (id) =>
    story(id, () => {
      en.sel.hook = !en.sel.hook;
    }),
  'story step': (id) =>
    story(id, () => {
      en.max = Math.min(4, en.max + 1);
    }),
  'story anew': (id) => clearProg(id),
};

/** How a thing stands, and since when. */
interface Standing {
  value: string;
  at: number;
}

interface Left extends Standing {
  device: Device;
  account: string;
  time: number;
  /** Neither a battery nor a sign-out without a network may have taken it. */
  isSure: boolean;
}

/** All that a learner can have left in some way, by its name. */
function standings(read: (key: string) => unknown): Map<string, Standing> {
  const things = new Map<string, Standing>();
  const put = (name: string, value: unknown, at: unknown) =>
    things.set(name, { value: JSON.stringify(value) ?? 'none', at: Number(at) || 0 });
  for (const key of [DONE, QUESTION_SETS]) {
    const records = recordsOf(familyOf(key)!, read(key))!;
    const notes = asMap(read(REMOVALS + key));
    for (const id of new Set([...records.keys(), ...Object.keys(notes)]))
      put(`${key} ${id}`, records.has(id) && !isRemoved(own(notes, id)), own(notes, id));
    if (key === DONE) continue;
    for (const [id, record] of records) {
      const { stars, unstarred } = asMap(record);
      for (const i of new Set([...Object.keys(asMap(stars)), ...Object.keys(asMap(unstarred))]))
        put(`star ${id} ${i}`, Boolean(asMap(stars)[i]), asMap(stars)[i] ?? asMap(unstarred)[i]);
    }
  }
  for (const word of asList(read(`${WORDS}gen`)).map(asMap)) put(`word ${word.w}`, word.stage, word.at);
  for (const [id, record] of Object.entries(asMap(read(LECTURES)))) {
    const { ans, wrong, when } = asMap(record);
    for (const part of Object.keys(asMap(when))) {
      if (part === 'mastery' || part === 'paper') continue;
      const value =
        part[0] === '#' ? asList(wrong).filter((tag) => `#${tag}` === part).length : own(asMap(ans), part);
      put(`lecture ${id} ${part}`, value, asMap(when)[part]);
    }
  }
  for (const [id, record] of Object.entries(asMap(read(`${STORIES}gen`)))) {
    const { round, max, a2, sel, when } = asMap(record);
    // The furthest state counts whole: within it, each answer as it was left last.
    const far = `${Number(round) || 0}.${Number(max) || 0}`;
    put(`story ${id}`, far, Number(far) + 1);
    for (const part of Object.keys(asMap(when))) {
      const [field, name] = part.split('.') as [string, string];
      put(`story ${id} ${far} ${part}`, own(asMap(field === 'a2' ? a2 : sel), name), asMap(when)[part]);
    }
  }
  return things;
}

/** How far each thing has come, where nothing can take that back. */
function progressIn(read: (key: string) => unknown): Map<string, number> {
  const gains = new Map<string, number>();
  for (const key of KEYS) {
    for (const [id, record] of recordsOf(familyOf(key)!, read(key))!) {
      const { max, done, ans } = asMap(record);
      gains.set(`${key} ${id}`, Number(max) || 0);
      if (done) gains.set(`${key} ${id} done`, 1);
      for (const slot of Object.keys(asMap(ans))) gains.set(`${key} ${id} ${slot}`, 1);
    }
  }
  return gains;
}

class Trial {
  readonly world: World;
  readonly devices: Device[];
  /** Everything that was ever left in some way. */
  private readonly left = new Map<string, Left[]>();
  /** What each account's learner has reached, but for what a battery took. */
  private gains: { device: Device; account: string; time: number; name: string; far: number }[] = [];
  private readonly takenBack = new Set<string>();
  hasTurned = false;
  taps = 0;

  constructor(seed: number, count: number) {
    let state = seed | 1;
    this.world = new World(() => {
      state = Math.imul(state ^ (state >>> 15), 0x2c1b3c6d) + 0x9e3779b9;
      return ((state ^ (state >>> 13)) >>> 0) / 2 ** 32;
    });
    this.devices = Array.from({ length: count }, () => new Device(this.world, 'ann'));
  }

  tap(device: Device, tap: string, id: string): void {
    vi.stubGlobal('localStorage', {
      getItem: (key: string) => device.storage.get(key) ?? null,
      setItem: (key: string, text: string) => {
        if (!device.set(key, text)) throw new Error('QuotaExceededError');
      },
      removeItem: (key: string) => void device.set(key, undefined),
    });
    vi.setSystemTime(device.now);
    const before = standings((key) => device.read(key, null));
    const reached = progressIn((key) => device.read(key, null));
    TAPS[tap]!(id, ++this.taps);
    this.noteGains(device, reached);
    if (tap === 'lecture cleared')
      for (const slot of [40, 41]) this.takenBack.add(`${LECTURES} ${id} ${slot}`);
    if (tap === 'story anew') this.takenBack.add(`${STORIES}gen ${id}`);
    const now = standings((key) => device.read(key, null));
    // On a full device it may go without a note, and then come back.
    for (const [name, { at }] of before)
      if (name.startsWith(DONE) && !now.has(name)) now.set(name, { value: 'false', at });
    for (const [name, standing] of now) {
      const last = before.get(name);
      if (last?.value === standing.value && last.at === standing.at) continue;
      // What follows something is later, whatever the clock says.
      if (standing.at) expect(standing.at, `${tap} ${id}`).toBeGreaterThan(last?.at ?? 0);
      const all = this.left.get(name) ?? [];
      const { account } = device;
      // A device that is full when it changes hands has yet to tell her records from the last account's.
      const isSure = device.storage.get(WHOSE) === account;
      this.left.set(name, [...all, { ...standing, device, account, time: this.world.now, isSure }]);
    }
  }

  private noteGains(device: Device, before: Map<string, number>): void {
    const now = progressIn((key) => device.read(key, null));
    const { account } = device;
    for (const [name, far] of now)
      if (far > (before.get(name) ?? -1))
        this.gains.push({ device, account, time: this.world.now, name, far });
    // What one account takes back may have been the other's, too.
    for (const name of before.keys()) if ((now.get(name) ?? -1) < before.get(name)!) this.takenBack.add(name);
  }

  die(device: Device): void {
    const ms = this.world.chance() * 2_500;
    const isLost = (one: { device: Device; time: number }) =>
      one.device === device && one.time > this.world.now - ms;
    this.gains = this.gains.filter((one) => !isLost(one));
    for (const one of [...this.left.values()].flat()) if (isLost(one)) one.isSure = false;
    device.die(ms);
  }

  /**
   * Whatever was refused before: what the last of her devices has, a good network carries within sign-out's 2 s. On a
   * bad one, what she has changed or removed may come back.
   */
  async turn(device: Device, next = device.account === 'ann' ? 'bob' : 'ann'): Promise<void> {
    this.hasTurned = true;
    const { account, faults, delay, online } = device;
    const isGood = online && this.world.chance() < 0.7;
    if (isGood) Object.assign(device, { faults: 0, delay: 200 });
    await device.turn(next);
    Object.assign(device, { faults, delay });
    if (isGood && this.devices.every((other) => other.account !== account)) return;
    this.doubt(device);
  }

  /** The device no longer vouches for what was done there: sure is only what its learner's account has. */
  private doubt(device: Device): void {
    for (const account of ['ann', 'bob']) {
      const there = standings((key) => this.world.value(account, key));
      for (const [name, all] of this.left)
        for (const one of all)
          if (one.device === device && one.account === account && !this.isKept(one, there.get(name)))
            one.isSure = false;
    }
  }

  /** Another device may still run over what has just come, and nobody is left to repeat it. */
  private isKept({ time, value, at }: Left, there: Standing = { value: '', at: -1 }): boolean {
    return time < this.world.now - 300_000 && (there.at > at || (there.at === at && there.value === value));
  }

  /** Who lends a device clears her records first. The account gives back what it has. */
  clear(device: Device): void {
    this.doubt(device);
    this.gains = this.gains.filter(({ account, time, name, far, ...one }) => {
      const there = progressIn((key) => this.world.value(account, key)).get(name) ?? -1;
      return one.device !== device || (time < this.world.now - 300_000 && there >= far);
    });
    for (const key of [...device.storage.keys()].filter(isLearningKey)) device.set(key, undefined);
  }

  async everyoneSyncs(account: string): Promise<void> {
    await this.world.pass(
      Math.max(0, ...this.devices.map(({ asleepUntil }) => asleepUntil - this.world.now)),
    );
    for (const device of this.devices) {
      Object.assign(device, { online: true, full: false, faults: 0, delay: 200 });
      if (device.account !== account) await this.turn(device, account);
      device.release();
    }
    await this.world.pass(8 * 60_000);
  }

  checkEqual(account: string): void {
    for (const key of KEYS) {
      const family = familyOf(key)!;
      const [notes, cloud] = [REMOVALS + key, key].map((each) => this.world.value(account, each));
      const shared = mergeStates(family, new Map(), recordsOf(family, cloud)!, asMap(notes));
      for (const device of this.devices) {
        const held = recordsOf(family, parse(device.storage.get(key) ?? null))!;
        expect(areSame(held, shared), `${key} ${JSON.stringify([[...held], [...shared]])}`).toBe(true);
      }
    }
  }

  checkGains(account: string): void {
    const now = progressIn((key) => this.devices[0]!.read(key, null));
    for (const { name, far, ...one } of this.gains)
      if (one.account === account && !this.takenBack.has(name))
        expect(now.get(name) ?? -1, `${name} of ${account}`).toBeGreaterThanOrEqual(far);
  }

  checkNothingLost(account: string): void {
    const now = standings((key) => this.devices[0]!.read(key, null));
    for (const [name, all] of this.left) {
      // What the other account has put there joins hers. It takes nothing away, and changes nothing.
      const hers = all.filter((one) => one.account === account || one.value === 'true');
      const isSure = (one: Left) => one.isSure && one.account === account;
      const latest = Math.max(-1, ...hers.filter(isSure).map(({ at }) => at));
      const right = hers.filter(({ at }) => at >= latest).map(({ value }) => value);
      const [kind, id, far] = name.split(' ');
      // Of words and stories, whichever account has come further counts for both.
      if (this.hasTurned && (kind === 'word' || kind === 'story')) continue;
      if (kind === 'story' && far && now.get(`story ${id}`)?.value !== JSON.stringify(far)) continue;
      const set = kind === 'star' ? this.left.get(name.replace(kind, QUESTION_SETS).slice(0, -2)) : undefined;
      if (set?.some(({ value }) => value === 'false')) continue;
      if (latest >= 0) expect(right, name).toContain(now.get(name)?.value ?? 'false');
    }
  }
}

const MOVES = [
  'cut',
  'join',
  'start',
  'tab',
  'visit',
  'full',
  'room',
  'sleep',
  'die',
  'clear',
  'turn',
] as const;
const step = fc.record({
  device: fc.nat(2),
  id: fc.constantFrom(...IDS),
  what: fc.oneof(
    { weight: 5, arbitrary: fc.constantFrom(...Object.keys(TAPS)) },
    { weight: 2, arbitrary: fc.constantFrom(...MOVES) },
  ),
  gap: fc.constantFrom(0, 500, 3_000, 9_000, 30_000, 150_000),
});
const history = fc.record({
  seed: fc.integer(),
  faults: fc.constantFrom(0.15, 0.5),
  ahead: fc.array(fc.constantFrom(0, 0, -3_600_000, 40_000, 86_400_000), { minLength: 2, maxLength: 3 }),
  /** Devices seldom meet over one of many things: so in half of the histories there are few. */
  only: fc.option(fc.constantFrom('done', 'set', 'word', 'lecture', 'story'), { freq: 1 }),
  steps: fc.array(step, { maxLength: 50, size: 'max' }),
});

let taps = 0;

async function live({
  seed,
  faults,
  ahead,
  only,
  steps,
}: typeof history extends fc.Arbitrary<infer T> ? T : never) {
  const trial = new Trial(seed, ahead.length);
  for (const [i, device] of trial.devices.entries())
    Object.assign(device, { faults, delay: 3_000, ahead: ahead[i] });
  for (const { device, id, what, gap } of steps) {
    const one = trial.devices[device % ahead.length]!;
    if (TAPS[what]) {
      const isMeant = !only || what.startsWith(only);
      if (isMeant && one.asleepUntil <= trial.world.now) trial.tap(one, what, only ? 'a' : id);
    } else if (what === 'cut' || what === 'join') one.online = what === 'join';
    else if (what === 'full' || what === 'room') one.full = what === 'full';
    else if (what === 'start') one.start();
    else if (what === 'tab') one.openTab();
    else if (what === 'visit') one.visit();
    else if (what === 'sleep') one.asleepUntil = trial.world.now + 1_200_000;
    else if (what === 'die') trial.die(one);
    else if (what === 'clear') trial.clear(one);
    else if (what === 'turn' && one.asleepUntil <= trial.world.now) await trial.turn(one);
    await trial.world.pass(gap);
  }
  for (const account of trial.hasTurned ? ['bob', 'ann'] : ['ann']) {
    await trial.everyoneSyncs(account);
    trial.checkEqual(account);
    trial.checkGains(account);
    trial.checkNothingLost(account);
  }
  taps += trial.taps;
}

/** SYNC_RUNS=10000 looks for new histories; every other run lives through the same ones, so that a red test means a change. */
const runs = process.env.SYNC_RUNS
  ? { numRuns: Number(process.env.SYNC_RUNS) }
  : { numRuns: 200, seed: 2027 };

test('whatever happens, all devices end equal, and nothing is lost', async () => {
  await fc.assert(fc.asyncProperty(history, live), runs);
  if (process.env.SYNC_RUNS) console.log(`${taps} taps`);
}, 3_600_000);
