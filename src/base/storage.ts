/** Device storage. Reading never fails; a refused write costs the user one toast and nothing else. */

export const STORAGE_FULL = '本机存储空间不足，这次没存上';

let onRefused: (text: string) => void = () => {};

/** Wraps the platform's write once, for the device's storage and the run's, so that every writer is covered. */
export function guardStorage(toast: (text: string) => void): void {
  onRefused = toast;
  try {
    const write = Storage.prototype.setItem;
    Storage.prototype.setItem = function guarded(this: Storage, key: string, value: string) {
      try {
        write.call(this, key, value);
      } catch {
        refuse();
      }
    };
  } catch {
    // The platform keeps its own behaviour.
  }
}

function refuse(): void {
  try {
    onRefused(STORAGE_FULL);
  } catch {
    // A toast that fails must not fail its caller.
  }
}

export function readText(key: string): string | null {
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

/** Writes and tells whether the text is there afterwards. */
export function write(key: string, text: string): boolean {
  try {
    localStorage.setItem(key, text);
  } catch {
    refuse();
  }
  return readText(key) === text;
}

export function remove(key: string): void {
  try {
    localStorage.removeItem(key);
  } catch {
    // Nothing to remove where nothing can be stored.
  }
}

export function readJson(key: string): unknown {
  const text = readText(key);
  if (text === null) return null;
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** The list under a key; absent, unreadable or of another shape gives the empty list. */
export function readList<T = unknown>(key: string): T[] {
  const value = readJson(key);
  return Array.isArray(value) ? value : [];
}

/** The map under a key; absent, unreadable or of another shape gives the empty map. */
export function readMap<T = unknown>(key: string): Record<string, T> {
  const value = readJson(key);
  const plain = value !== null && typeof value === 'object' && !Array.isArray(value);
  // Without a prototype, ids such as "constructor" are ordinary keys.
  return Object.assign(Object.create(null), plain ? value : null);
}

export const writeJson = (key: string, value: unknown): boolean => write(key, JSON.stringify(value));
