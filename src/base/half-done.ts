import { once } from './once';
import { quietly } from './quietly';
import { asMap } from './shape';
import { readMap, readText, write } from './storage';
import { readTab, writeTab } from './tab-memory';
import { whose } from './whose';

type Kept = Record<string, unknown>;

/** A page says what it has half done, and how it goes on from there. */
interface Work {
  key: string;
  /** It belongs to the device, whoever has signed in, and lies under its key as it is. */
  isDevices?: true;
  now(): object;
  /** Goes on from what was kept; from nothing, as new. False: not yet. */
  begin(kept: Kept): unknown;
  /** Takes in what another tab has kept since. False: not now. */
  join(kept: Kept): unknown;
  /** Shows at once what comes from another tab; without it, that waits until somebody follows. */
  draw?(): void;
}

interface HalfDone {
  /** Goes on from what there is: the tab's own at first, then what other tabs and other accounts bring. */
  follow(): void;
  /** To be called after each change; whoever leaves the app needs no call. */
  keep(): void;
  /** What the device has, for whoever must see it before the page can go on from there. */
  kept(): Kept;
}

/** Where work lies that was begun before anybody signed in: it is the first one's who does. */
const NOBODY = '';

const parsed = (text: string | null | undefined) => asMap(quietly(() => JSON.parse(text ?? 'null')));

/**
 * Half-done work outlives its page, which a phone may drop at any moment. It lies on the device, each account its own,
 * and in the tab, which finds its own again when two are open.
 */
export function halfDone({ key, isDevices, now, begin, join, draw }: Work): HalfDone {
  /** Whose work this tab has; nothing before it has begun. */
  let owner: string | null | undefined;
  /** The text that this tab has taken in or written; any other is another one's. */
  let known: string | null = null;
  /** While another tab's work is drawn: two tabs would answer each other without end. */
  let isTaking = false;

  const who = () => (isDevices ? NOBODY : whose());
  const isOthers = () => owner !== null && owner !== who();
  const stored = (): string | null => {
    if (isDevices) return readText(key);
    const all = readMap(key);
    return JSON.stringify(all[who() ?? NOBODY] ?? all[NOBODY]) ?? null;
  };

  const withOthers = (own: Kept) => {
    const { [NOBODY]: _, ...others } = readMap(key);
    return JSON.stringify({ ...others, [who() ?? NOBODY]: own });
  };

  function follow(): void {
    watch();
    const text = stored();
    if (!isOthers() && text === known) return;
    if (isOthers() || !text) {
      const own = text && !isDevices ? readTab(key) : null;
      if (begin(parsed(own ?? text)) === false) return;
      if (own) join(parsed(text));
    } else if (join(parsed(text)) === false) return;
    owner = who();
    known = text;
  }

  function keep(): void {
    follow();
    if (isOthers()) return;
    const text = JSON.stringify(now());
    if (!isDevices) writeTab(key, text);
    if (isTaking || text === stored()) return;
    write(key, isDevices ? text : withOthers(JSON.parse(text)));
    known = stored();
  }

  const watch = once(() => {
    globalThis.addEventListener?.('storage', (event) => {
      if (event.key !== key || !draw || owner === undefined || stored() === known) return;
      follow();
      isTaking = true;
      draw();
      isTaking = false;
    });
    // What a full device refused may have room by now.
    const leave = () => owner !== undefined && keep();
    globalThis.addEventListener?.('pagehide', leave);
    globalThis.document?.addEventListener('visibilitychange', leave);
  });

  return { follow, keep, kept: () => parsed(stored()) };
}
