import { once } from './once';
import { quietly } from './quietly';
import { asMap } from './shape';
import { readText, remove, write } from './storage';
import { whose as whoseNow } from './whose';

/**
 * A choice that a new tab takes over from the device and then keeps for itself: who prepares two classes side by
 * side, or reads two books, turns no page in the other tab.
 */
export interface TabChoice {
  read(): string | null;
  /** Null forgets it. Answers whether the device has it. */
  store(text: string | null): boolean;
}

/** A choice counts only for the account that the device had when it was made. */
interface Kept {
  text: string | null;
  whose: string | null;
}

export function tabChoice(key: string): TabChoice {
  /** What this tab goes on with when another one chooses anew; it outlives a reload. */
  let kept: Kept | undefined;
  let whose: string | null = null;
  const isKept = () => kept?.whose === whose;
  const keep = (choice: Kept | undefined) => {
    kept = choice;
    quietly(() =>
      choice ? sessionStorage.setItem(key, JSON.stringify(choice)) : sessionStorage.removeItem(key),
    );
  };
  const watch = once(() => {
    const stored = asMap(quietly(() => JSON.parse(sessionStorage.getItem(key) ?? 'null')));
    const textOf = (value: unknown) => (typeof value === 'string' ? value : null);
    if ('text' in stored) kept = { text: textOf(stored.text), whose: textOf(stored.whose) };
    globalThis.addEventListener?.('storage', (event) => {
      if (event.key === key && !isKept()) keep({ text: event.oldValue, whose });
    });
    // A tab in the background may be dropped, and then hears of nothing. One that loads anew reads the device again.
    let leaves = false;
    globalThis.addEventListener?.('pagehide', () => {
      leaves = true;
      // Whoever closes the app finds it as she leaves it, whatever another tab had chosen since.
      if (kept?.text && isKept()) write(key, kept.text);
    });
    globalThis.addEventListener?.('pageshow', () => (leaves = false));
    globalThis.document?.addEventListener('visibilitychange', () => {
      if (document.visibilityState === 'hidden' && !leaves && !isKept()) keep({ text: readText(key), whose });
    });
  });
  return {
    read() {
      watch();
      whose = whoseNow();
      return kept && isKept() ? kept.text : readText(key);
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
