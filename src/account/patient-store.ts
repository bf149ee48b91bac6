import type { Store } from './store';

interface Refusal {
  text: string;
  /** What the device held at that time, and what it would have held with the text, in characters. */
  held: number;
  growth: number;
}

/**
 * Storage that is asked once for what does not fit. A full device would otherwise refuse the same merge at
 * every pull, and tell its user each time. The text is tried again when as much was removed as it adds.
 */
export function patientStore(store: Store): Store {
  const refusals = new Map<string, Refusal>();
  const sizeOf = (key: string) => store.read(key)?.length ?? 0;
  const held = () => store.keys().reduce((sum, key) => sum + sizeOf(key), 0);

  return {
    read: store.read,
    keys: store.keys,
    write(key, text) {
      const last = refusals.get(key);
      if (last?.text === text && held() > last.held - last.growth) return false;
      const growth = text.length - sizeOf(key);
      if (store.write(key, text)) refusals.delete(key);
      else refusals.set(key, { text, held: held(), growth });
      return !refusals.has(key);
    },
  };
}
