import { withTable } from './database';
import { quietly } from './quietly';

/**
 * Browsers put local storage on disk when it suits them: often a minute after a write, later where much is written.
 * A phone that ends the app without a word would take that minute's work along. A database is on disk at once, so each
 * change goes there as well; what local storage has lost comes back at the next start.
 */
const JOURNAL = { name: 'orvessa-journal', table: 'changes', index: 'count' };
/** How many changes local storage knows of: it loses a change and its number together. */
const COUNT = 'jv_changes';
/** Other pages of the same site keep their own things beside ours. */
const isOurs = (key: string) => /^(jv_|qj:)/.test(key) && key !== COUNT;

interface Change {
  key: string;
  /** Nothing when the key was removed. */
  text: string | null;
  /** How many changes there were when it was saved. */
  count: number;
}

/** The keys whose changes the journal has yet to hear of. */
const fresh = new Set<string>();
/** What was lost is read before anything is counted or written over it. */
let isRead = false;

const counted = () => Number(localStorage.getItem(COUNT)) || 0;
/** The browser's own way to write. */
let setItem: Storage['setItem'];

/** The number never grows longer: a device that is full to the last character can still count. */
function count(last = counted()): void {
  setItem.call(localStorage, COUNT, String(last + 1).padStart(12, '0'));
}

let timer: ReturnType<typeof setTimeout> | undefined;
let due = Number.POSITIVE_INFINITY;
const LONGEST_WAIT = 2000;

/** A whole question bank is not written out for each star, unless something short goes anyway. */
function saveSoon(length: number): void {
  const wait = Math.min(LONGEST_WAIT, length / 100);
  if (performance.now() + wait >= due) return;
  due = performance.now() + wait;
  clearTimeout(timer);
  timer = setTimeout(save, wait);
}

/** All changes go together: records that belong to each other must not come back in different states. */
function save(): void {
  clearTimeout(timer);
  due = Number.POSITIVE_INFINITY;
  if (!isRead || !fresh.size) return;
  const changes = [...fresh].map(
    (key): Change => ({ key, text: localStorage.getItem(key), count: counted() }),
  );
  fresh.clear();
  withTable(
    JOURNAL,
    'readwrite',
    (table) => changes.map((change) => table.put(change, change.key)).at(-1)!,
  ).catch(() => {});
}

/** What is to follow each change that this tab makes under a key, by whatever way. */
export const onOwnChange = new Map<string, () => void>();

/** Notes every change from now on. */
function watch(): void {
  const { removeItem } = Storage.prototype;
  setItem = Storage.prototype.setItem;
  const note = (storage: Storage, key: string, length: number) => {
    if (storage !== localStorage || !isOurs(key)) return;
    onOwnChange.get(key)?.();
    // A change without a number would seem lost for ever: where there is no room for the first one, none is noted.
    quietly(() => {
      if (isRead) count();
      fresh.add(key);
      saveSoon(length);
    });
  };
  Storage.prototype.setItem = function (key, text) {
    setItem.call(this, key, text);
    note(this, String(key), String(text).length);
  };
  Storage.prototype.removeItem = function (key) {
    removeItem.call(this, key);
    note(this, String(key), 0);
  };
  Storage.prototype.clear = function () {
    // The number stays: without it, all that the journal has would seem lost.
    for (const key of Object.keys(this)) if (key !== COUNT) this.removeItem(key);
  };
}

const growth = ({ key, text }: Change) => (text?.length ?? 0) - (localStorage.getItem(key)?.length ?? 0);

/** Puts back what local storage has lost; answers whether there was anything. */
async function putBack(): Promise<boolean> {
  const since = await withTable<Change[]>(JOURNAL, 'readonly', (table) =>
    table.index('count').getAll(IDBKeyRange.lowerBound(counted())),
  );
  // Another tab may have gone on in the meantime: what it has counted is not lost, though this one hears of it later.
  if (since.some(({ count }) => count > counted())) await new Promise((done) => setTimeout(done, 200));
  isRead = true;
  const known = counted();
  const lost = since.filter(({ count }) => count > known);
  // A page that went away in a hurry changed what the journal has not heard of.
  if (!since.length) for (const key of Object.keys(localStorage).filter(isOurs)) fresh.add(key);
  if (fresh.size || lost.length) count(Math.max(known, ...lost.map((change) => change.count)));
  // On a full device, what has become shorter makes room for the rest.
  for (const { key, text } of lost.sort((a, b) => growth(a) - growth(b))) {
    if (text === null) localStorage.removeItem(key);
    else localStorage.setItem(key, text);
  }
  save();
  return lost.length > 0;
}

/** Marks a start that follows upon putting back: it is never followed by another one. */
const AGAIN = 'jv_again';

/** The app draws from local storage at once; in the rare case that something had to be put back, it starts once more. */
export function keepJournal(): void {
  try {
    watch();
  } catch {
    return;
  }
  const { hash } = location;
  addEventListener('pagehide', save);
  document.addEventListener('visibilitychange', save);
  putBack()
    .then((hasLost) => {
      const isAgain = sessionStorage.getItem(AGAIN) !== null;
      sessionStorage.removeItem(AGAIN);
      if (!hasLost || isAgain) return;
      // What this start has taken over, or would still write while it is being left, is as old as what was lost.
      sessionStorage.clear();
      sessionStorage.setItem(AGAIN, '1');
      Object.assign(Storage.prototype, { setItem() {}, removeItem() {} });
      history.replaceState(history.state, '', hash || '#');
      location.reload();
    })
    .catch(() => {});
}
