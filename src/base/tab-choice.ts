import { readText, remove, write } from './storage';
import { readTab, writeTab } from './tab-memory';

/**
 * A choice that a new tab takes over from the device and then keeps for itself: who prepares two classes side by
 * side, or reads two books, turns no page in the other tab.
 */
interface TabChoice {
  read(): string | null;
  /** Null forgets it. Answers whether the device has it. */
  store(text: string | null): boolean;
}

export const tabChoice = (key: string): TabChoice => ({
  read() {
    const own = readTab(key);
    // A tab that began without a choice goes on without one.
    if (own !== null) return own || null;
    const text = readText(key);
    writeTab(key, text ?? '');
    return text;
  },
  store(text) {
    writeTab(key, text ?? '');
    if (text !== null) return write(key, text);
    remove(key);
    return true;
  },
});
