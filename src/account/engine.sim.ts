import { SyncEngine, type SyncPort } from './engine';

/** A world for sync's tests: a server, devices and a clock, all in memory and without waiting. */
export class World {
  now = 1_000_000_000;
  readonly cloud = new Map<string, Map<string, string>>();
  /** A store has landed; a late one was given up by its device long ago. */
  onStore: (account: string, late: boolean) => void = () => {};
  /** The server takes no longer body, in characters. */
  longest = Number.POSITIVE_INFINITY;
  /** So many of the next values are left out of their answers. */
  blanks = 0;
  private readonly events: { at: number; run: () => void }[] = [];

  /** The network's behaviour at the next request: numbers from 0 to 1. */
  constructor(readonly chance: () => number) {}

  after(ms: number, run: () => void): void {
    this.events.push({ at: this.now + ms, run });
  }

  /** Lets time pass; every event runs at its hour, and its promises before the next one. */
  async pass(ms: number): Promise<void> {
    const end = this.now + ms;
    for (;;) {
      let next = -1;
      for (let i = 0; i < this.events.length; i++) {
        if (this.events[i]!.at <= end && (next < 0 || this.events[i]!.at < this.events[next]!.at)) next = i;
      }
      if (next < 0) break;
      const [event] = this.events.splice(next, 1);
      this.now = Math.max(this.now, event!.at);
      event!.run();
      await settled();
    }
    this.now = end;
  }

  values(account: string): Map<string, string> {
    const values = this.cloud.get(account) ?? new Map<string, string>();
    this.cloud.set(account, values);
    return values;
  }

  value(account: string, key: string): unknown {
    return JSON.parse(this.values(account).get(key) ?? 'null');
  }

  serve(account: string, method: string, path: string, body: unknown): object {
    const values = this.values(account);
    if (path === '/api/kv') return { ok: true, items: [...values.keys()].map((k) => ({ k })) };
    const key = decodeURIComponent(path.slice('/api/kv/'.length));
    if (method === 'GET' && this.blanks-- > 0) return { ok: true };
    if (method === 'GET') return { ok: true, v: JSON.parse(values.get(key) ?? 'null') };
    const text = JSON.stringify((body as { v: unknown }).v);
    if (text.length > this.longest) return { ok: false };
    values.set(key, text);
    return { ok: true };
  }
}

const settled = () => new Promise((resolve) => setImmediate(resolve));

/** What others keep on a device. */
const BALLAST = 'ballast';

export class Device {
  readonly storage = new Map<string, string>();
  account: string;
  online = true;
  /** Until then no timer of this device fires and no reply reaches it. */
  asleepUntil = 0;
  /** Share of requests that go wrong. */
  faults = 0;
  /** Longest way of a request or a reply, in ms. */
  delay = 200;
  redraws = 0;
  pulls: string[] = [];
  requests: string[] = [];
  /** Writes that the full storage refused: its user was told of each. */
  refusals = 0;
  engine!: SyncEngine;
  /** What was removed last has left so much room on a full device. */
  private freed = 0;
  private run = 0;
  private signIns = 0;

  constructor(
    readonly world: World,
    account: string,
  ) {
    this.account = account;
    this.start();
  }

  /** The app starts anew on the same storage; replies to the old run reach nobody. */
  start(): void {
    const run = ++this.run;
    this.engine = new SyncEngine(this.port(run));
    const every = (ms: number, work: () => void) => {
      const beat = () => {
        if (run !== this.run) return;
        if (this.world.now >= this.asleepUntil) work();
        this.world.after(Math.max(ms, this.asleepUntil - this.world.now), beat);
      };
      this.world.after(ms, beat);
    };
    every(6_000, () => void this.engine.tick());
    every(120_000, () => void this.engine.pull());
    this.visit();
  }

  /** What every navigation does. */
  visit(): void {
    void this.engine.tick();
    void this.engine.pull();
  }

  signIn(account: string): void {
    this.engine.stop();
    this.signIns++;
    this.account = account;
    this.engine.release();
    this.visit();
  }

  /** Room comes only when something goes. */
  set full(is: boolean) {
    if (is) this.storage.set(BALLAST, ' '.repeat(1_000_000));
    else this.storage.delete(BALLAST);
  }
  get full(): boolean {
    return this.storage.has(BALLAST);
  }

  read<T>(key: string, empty: T): T {
    return JSON.parse(this.storage.get(key) ?? 'null') ?? empty;
  }

  write(key: string, value: unknown): boolean {
    if (this.full) return false;
    this.storage.set(key, JSON.stringify(value));
    return true;
  }

  private port(run: number): SyncPort {
    const { world, storage } = this;
    const alive = () => run === this.run;
    return {
      read: (key) => storage.get(key) ?? null,
      write: (key, text) => {
        if (storage.get(key) === text) return true;
        const fits = !this.full || text.length <= this.freed;
        this.freed = 0;
        if (!fits) this.refusals++;
        if (!fits || !alive()) return false;
        storage.set(key, text);
        return true;
      },
      remove: (key) => {
        this.freed = storage.get(key)?.length ?? 0;
        if (alive()) storage.delete(key);
      },
      keys: () => [...storage.keys()],
      account: () => (this.account ? { id: this.account, token: `${this.account}#${this.signIns}` } : null),
      online: () => this.online,
      now: () => world.now,
      ask: (method, path, body) => {
        this.requests.push(`${method} ${path}`);
        return this.send(method, path, JSON.parse(JSON.stringify(body ?? null)), alive);
      },
      onPull: (state) => void this.pulls.push(state),
      onMerged: () => void this.redraws++,
      onTurned() {},
    };
  }

  private send(method: string, path: string, body: unknown, alive: () => boolean): Promise<object> {
    const { world, account } = this;
    return new Promise((resolve, reject) => {
      const answer = (settle: () => void) => {
        // A frozen page hears its replies when it wakes up.
        world.after(Math.max(0, this.asleepUntil - world.now), () => void (alive() && settle()));
      };
      const lost = () => answer(() => reject(new Error('no contact')));
      const there = world.chance() * this.delay;
      const back = world.chance() * this.delay;
      const fault = world.chance() < this.faults ? Math.floor(world.chance() * 5) : -1;
      if (!this.online || fault === 0) {
        world.after(there, lost);
        return;
      }
      if (fault === 1) {
        world.after(there + back, () => answer(() => resolve({ ok: false })));
        return;
      }
      // The device gives up on a late request, which then arrives nevertheless.
      const late = fault === 3 ? 5_000 + world.chance() * 20_000 : 0;
      if (late) world.after(5_000, lost);
      world.after(there + late, () => {
        const reply = { ...world.serve(account, method, path, body), ...(fault === 4 && { v: 'a text' }) };
        if (method === 'PUT') world.onStore(account, late > 0);
        if (late) return;
        world.after(back, fault === 2 || !this.online ? lost : () => answer(() => resolve(reply)));
      });
    });
  }
}
