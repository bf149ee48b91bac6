import { quietly } from '../base/quietly';
import { asMap } from '../base/shape';
import { readTab, writeTab } from '../base/tab-memory';

const KEY = 'jv_places';

/** How far each page was scrolled when it was left, by its address and what it then showed. */
const read = () => asMap(quietly(() => JSON.parse(readTab(KEY) ?? '{}')));
const write = (places: object) => writeTab(KEY, JSON.stringify(places));

const placeOf = (hash: string, section: HTMLElement) => `${hash} ${section.dataset.of ?? ''}`;

export const notePlace = (hash: string, section: HTMLElement): void =>
  write({ ...read(), [placeOf(hash, section)]: Math.round(scrollY) });

export const placeLeft = (hash: string, section: HTMLElement): number =>
  Number(read()[placeOf(hash, section)] ?? 0);

/** Whoever is sent to a line of a page does not come back to where it was left. */
export function forgetPlace(hash: string): void {
  write(Object.fromEntries(Object.entries(read()).filter(([place]) => !place.startsWith(`${hash} `))));
}
