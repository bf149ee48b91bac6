import { once } from './once';
import { readText, remove, write } from './storage';

/**
 * A choice that a new tab takes over from the device and then keeps for itself: who prepares two classes side by
 * side, or reads two books, turns no page in the other tab.
 */
export interface TabChoice {
  read(): string | null;
  /** Null forgets it. Answers whether the device has it. */
  store(text: string | null): boolean;
}

export function tabChoice(key: string): TabChoice {
  /** What was chosen here when another tab chose anew. */
  let kept: { text: string | null } | undefined;
  const watch = once(() =>
    globalThis.addEventListener?.('storage', (event) => {
      if (event.key === key) kept ??= { text: event.oldValue };
    }),
  );
  return {
    read() {
      watch();
      return kept ? kept.text : readText(key);
    },
    store(text) {
      watch();
      kept = undefined;
      if (text !== null) return write(key, text);
      remove(key);
      return true;
    },
  };
}
