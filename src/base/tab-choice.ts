import { onOwnChange } from './journal';
import { readText, write } from './storage';
import { readTab, writeTab } from './tab-memory';

/**
 * A choice that a new tab takes over from the device and then keeps for itself: who prepares two classes side by
 * side, or reads two books, turns no page in the other tab.
 */
export function tabChoice(key: string) {
  const take = () => writeTab(key, readText(key) ?? '');
  onOwnChange.set(key, take);
  return {
    read(): string | null {
      if (readTab(key) === null) take();
      // A tab that began without a choice goes on without one.
      return (readTab(key) ?? readText(key)) || null;
    },
    /** Answers whether the device has it. */
    store(text: string): boolean {
      writeTab(key, text);
      return write(key, text);
    },
  };
}
