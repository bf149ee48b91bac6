import { SyncEngine, type SyncPort } from './engine';
import { familyOf } from './keys';

/** A world for sync's tests: a server, devices and a clock, all in memory and without waiting. */
export class World {
  now = Date.UTC(2030, 0, 1);
  readonly cloud = new Map<string, Map<string, string>>();
  /** The server takes no longer body, in characters. */
  longest = Number.POSITIVE_INFINITY;
  /** So many of the next values are left out of their answers. */
  blanks = 0;
  blank: unknown = null;
  /** A server that takes nothing but learning records. */
  isStrict = false;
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
    if (this.isStrict && !familyOf(key)) return { ok: false };
    if (method === 'GET' && this.blanks-- > 0) return { ok: true, v: this.blank };
    if (method === 'GET') return { ok: true, v: JSON.parse(values.get(key) ?? 'null') };
    const text = JSON.stringify((body as { v: unknown }).v);
    if (text.length > this.longest) return { ok: false };
    values.set(key, text);
    return { ok: true };
  }
}

const settled = () => new Promise((resolve) => setImmediate(resolve));

interface Write {
  at: number;
  key: string;
  before: string | undefined;
}

/** A device with its storage, its clock, and the app in one tab or more. */
export class Device {
  readonly storage = new Map<string, string>();
  online = true;
  /** Until then no timer of this device fires and no reply reaches it. */
  asleepUntil = 0;
  /** Share of requests that go wrong. */
  faults = 0;
  /** Longest way of a request or a reply, in ms. */
  delay = 200;
  /** How far its clock is ahead, in ms. */
  ahead = 0;
  redraws = 0;
  pulls: string[] = [];
  requests: string[] = [];
  /** Writes that the full storage refused: its user was told of each. */
  refusals = 0;
  private tabs: SyncEngine[] = [];
  /** Characters that it has room for. */
  private room = Number.POSITIVE_INFINITY;
  private writes: Write[] = [];
  private run = 0;
  private signIns = 0;

  constructor(
    readonly world: World,
    public account: string,
  ) {
    this.start();
  }

  get now(): number {
    return this.world.now + this.ahead;
  }

  get engine(): SyncEngine {
    return this.tabs[0]!;
  }

  /** The app starts anew on the same storage; replies to the old run reach nobody. */
  start(): void {
    this.run++;
    this.tabs = [];
    this.openTab();
  }

  openTab(): void {
    const { run } = this;
    const engine = new SyncEngine(this.port(run));
    this.tabs.push(engine);
    const every = (ms: number, work: () => void) => {
      const beat = () => {
        if (run !== this.run) return;
        if (this.world.now >= this.asleepUntil) work();
        this.world.after(ms, beat);
      };
      this.world.after(ms, beat);
    };
    every(6_000, () => void engine.tick());
    every(120_000, () => void engine.pull());
    void engine.tick();
    void engine.pull();
  }

  /** The battery is empty: storage has lost the last moment, and the app starts anew. */
  die(ms: number): void {
    const lost = this.writes.filter(({ at }) => at > this.world.now - ms);
    for (const { key, before } of lost.reverse()) {
      if (before === undefined) this.storage.delete(key);
      else this.storage.set(key, before);
    }
    this.writes = [];
    this.start();
  }

  /** What every navigation does. */
  visit(): void {
    for (const engine of this.tabs) {
      void engine.tick();
      void engine.pull();
    }
  }

  /** Its learner is asked whether she means it, then the app has 2 s to send the last, and somebody else signs in. */
  async turn(account: string): Promise<void> {
    this.asleepUntil = this.world.now + 25_000;
    await this.world.pass(25_000);
    void this.engine.sendLast();
    await settled();
    await this.world.pass(2_000);
    this.signIn(account);
  }

  signIn(account: string): void {
    for (const engine of this.tabs) engine.stop();
    this.signIns++;
    this.account = account;
    this.release();
  }

  release(): void {
    for (const engine of this.tabs) engine.release();
    this.visit();
  }

  /** Somebody's pictures, say, fill it. Room comes only when something goes. */
  set full(is: boolean) {
    if (is) this.storage.set('pictures', '.'.repeat(100_000));
    else this.storage.delete('pictures');
    this.room = is ? this.size() : Number.POSITIVE_INFINITY;
  }

  private size(): number {
    return [...this.storage].reduce((sum, [key, text]) => sum + key.length + text.length, 0);
  }

  read<T>(key: string, empty: T): T {
    return JSON.parse(this.storage.get(key) ?? 'null') ?? empty;
  }

  write(key: string, value: unknown): boolean {
    return this.set(key, JSON.stringify(value));
  }

  set(key: string, text: string | undefined): boolean {
    const before = this.storage.get(key);
    if (text === before) return true;
    const growth = (text?.length ?? 0) - (before?.length ?? 0);
    if (growth > 0 && this.size() + growth > this.room) return false;
    this.writes = [...this.writes.slice(-50), { at: this.world.now, key, before }];
    if (text === undefined) this.storage.delete(key);
    else this.storage.set(key, text);
    return true;
  }

  private port(run: number): SyncPort {
    const alive = () => run === this.run;
    return {
      read: (key) => this.storage.get(key) ?? null,
      write: (key, text) => {
        const isTaken = alive() && this.set(key, text);
        if (!isTaken) this.refusals++;
        return isTaken;
      },
      keys: () => [...this.storage.keys()],
      account: () => (this.account ? { id: this.account, token: `${this.account}#${this.signIns}` } : null),
      online: () => this.online,
      now: () => this.now,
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
      const fault = world.chance() < this.faults ? Math.floor(world.chance() * 6) : -1;
      if (!this.online || fault === 0) {
        world.after(there, lost);
        return;
      }
      if (fault === 1) {
        world.after(there + back, () => answer(() => resolve({ ok: false })));
        return;
      }
      // The device gives up on a late request, which then arrives nevertheless.
      const late = fault === 3 ? 5_000 + world.chance() * 15_000 : 0;
      if (late) world.after(5_000, lost);
      world.after(there + late, () => {
        const wrong = fault === 4 ? { v: 'a text' } : fault === 5 ? { v: [] } : {};
        const reply = { ...world.serve(account, method, path, body), ...wrong };
        if (late) return;
        world.after(back, fault === 2 || !this.online ? lost : () => answer(() => resolve(reply)));
      });
    });
  }
}
