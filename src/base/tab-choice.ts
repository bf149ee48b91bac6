import { once } from './once';
import { quietly } from './quietly';
import { asMap, asText } from './shape';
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
  /** What was chosen here when another tab chose anew; it outlives a reload. */
  let kept: { text: string | null } | undefined;
  const keep = (choice: typeof kept) => {
    kept = choice;
    quietly(() =>
      choice ? sessionStorage.setItem(key, JSON.stringify(choice)) : sessionStorage.removeItem(key),
    );
  };
  const watch = once(() => {
    const stored = asMap(quietly(() => JSON.parse(sessionStorage.getItem(key) ?? '')));
    if ('text' in stored) kept = { text: stored.text === null ? null : asText(stored.text) };
    globalThis.addEventListener?.('storage', (event) => {
      if (event.key === key && !kept) keep({ text: event.oldValue });
    });
  });
  return {
    read() {
      watch();
      return kept ? kept.text : readText(key);
    },
    store(text) {
      watch();
      keep(undefined);
      if (text !== null) return write(key, text);
      remove(key);
      return true;
    },
  };
}
