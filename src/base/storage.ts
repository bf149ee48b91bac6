import { quietly } from './quietly';
import { asList, asMap } from './shape';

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

const refuse = () => quietly(() => onRefused(STORAGE_FULL));

export function readText(key: string): string | null {
  return quietly(() => localStorage.getItem(key)) ?? null;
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
  quietly(() => localStorage.removeItem(key));
}

export function readJson(key: string): unknown {
  return quietly(() => JSON.parse(readText(key)!)) ?? null;
}

/** The list under a key; absent, unreadable or of another shape gives the empty list. */
export function readList<T = unknown>(key: string): T[] {
  return asList(readJson(key)) as T[];
}

/** The map under a key; absent, unreadable or of another shape gives the empty map. */
export function readMap<T = unknown>(key: string): Record<string, T> {
  // Without a prototype, ids such as "constructor" are ordinary keys.
  return Object.assign(Object.create(null), asMap(readJson(key)));
}

export const writeJson = (key: string, value: unknown): boolean => write(key, JSON.stringify(value));
