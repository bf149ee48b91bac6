import { quietly } from './quietly';
import { whose } from './whose';

/**
 * What a tab remembers by itself: it outlives a reload and a dropped page. No other tab sees it, and no other account;
 * what nobody's was belongs to whoever signs in first.
 */
export const readTab = (key: string): string | null =>
  quietly(() => {
    const [text, owner] = JSON.parse(sessionStorage.getItem(key) ?? '[]');
    return owner === null || owner === whose() ? text : null;
  }) ?? null;

export function writeTab(key: string, text: string): void {
  quietly(() => sessionStorage.setItem(key, JSON.stringify([text, whose()])));
}
