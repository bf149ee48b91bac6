import { quietly } from './quietly';

/** What a tab remembers by itself: it outlives a reload and a dropped page, and no other tab sees it. */
export const readTab = (key: string): string | null => quietly(() => sessionStorage.getItem(key)) ?? null;

export function writeTab(key: string, text: string): void {
  quietly(() => sessionStorage.setItem(key, text));
}
