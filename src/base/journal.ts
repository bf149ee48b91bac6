import { withTable } from './database';
import { quietly } from './quietly';

/**
 * Browsers put local storage on disk when it suits them: often a minute after a write, later where much is written.
 * A phone that ends the app without a word would take that minute's work along. A database is on disk at once, so each
 * change goes there as well; what local storage has lost comes back at the next start.
 */
const JOURNAL = { name: 'orvessa-journal', table: 'changes', index: 'count' };
/** The number of the last change that local storage knows of: it loses a change and its number together. */
const COUNT = 'jv_changes';
/** Other pages of the same site keep their own things beside ours. */
const isOurs = (key: string) => /^~?(jv_|qj:)/.test(key) && key !== COUNT;

interface Change {
  key: string;
  /** Nothing when the key was removed. */
  text: string | null;
  count: number;
}

let last = 0;
const fresh = new Map<string, Change>();
let timer: ReturnType<typeof setTimeout> | undefined;
/** What was lost is read before anything is written over it. */
let isRead = false;

const counted = () => Number(localStorage.getItem(COUNT)) || 0;

/** All changes go together: records that belong to each other must not come back in different states. */
function save(): void {
  clearTimeout(timer);
  timer = undefined;
  if (!isRead || !fresh.size) return;
  const changes = [...fresh.values()];
  fresh.clear();
  withTable(
    JOURNAL,
    'readwrite',
    (table) => changes.map((change) => table.put(change, change.key)).at(-1)!,
  ).catch(() => {});
}

const LONGEST_WAIT = 2000;

/** Notes every change from now on. */
function watch(): void {
  const { setItem, removeItem, clear } = Storage.prototype;
  const note = (storage: Storage, key: string, text: string | null) => {
    if (storage !== localStorage || !isOurs(key)) return;
    last = Math.max(last, counted()) + 1;
    // On a device that is full to the brim the text itself has found room.
    quietly(() => setItem.call(storage, COUNT, String(last)));
    fresh.set(key, { key, text, count: last });
    // A whole question bank is not written out for each star.
    timer ??= setTimeout(save, Math.min(LONGEST_WAIT, (text?.length ?? 0) / 100));
  };
  Storage.prototype.setItem = function (key, text) {
    setItem.call(this, key, text);
    note(this, String(key), String(text));
  };
  Storage.prototype.removeItem = function (key) {
    removeItem.call(this, key);
    note(this, String(key), null);
  };
  Storage.prototype.clear = function () {
    const keys = Object.keys(this);
    clear.call(this);
    for (const key of keys) note(this, key, null);
  };
}

/** Puts back what local storage has lost; answers whether there was anything. */
async function putBack(): Promise<boolean> {
  const known = counted();
  const since = await withTable<Change[]>(JOURNAL, 'readonly', (table) =>
    table.index('count').getAll(IDBKeyRange.lowerBound(known)),
  );
  isRead = true;
  // A page that went away in its first moment, or an older version, changed what the journal has not heard of.
  if (!since.length) {
    for (const key of Object.keys(localStorage).filter(isOurs))
      localStorage.setItem(key, localStorage.getItem(key)!);
  }
  const lost = since.filter(({ count }) => count > known);
  last = Math.max(last, ...lost.map(({ count }) => count));
  for (const { key, text } of lost) {
    if (text === null) localStorage.removeItem(key);
    else localStorage.setItem(key, text);
  }
  save();
  return lost.length > 0;
}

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
      if (!hasLost) return;
      history.replaceState(null, '', hash || '#');
      location.reload();
    })
    .catch(() => {});
}
