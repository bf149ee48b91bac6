import { addSections } from './shell/frame';
import type { Page } from './shell/router';

/** What an area gives the app; its `area.ts` also brings its style sheets. */
interface Area {
  pages?: readonly Page[];
  /** What handlers, the tours and the app shell call by name, and the state that they read. */
  globals?: readonly object[];
}

/** The pages that have come so far. */
export const PAGES: Page[] = [];

/** The only bridge to the outside. Each part of the app enters its areas, in the order of their floors. */
export function enterAreas(areas: readonly Area[]): void {
  for (const names of areas.flatMap(({ globals = [] }) => globals))
    Object.defineProperties(globalThis, Object.getOwnPropertyDescriptors(names));
  const pages = areas.flatMap(({ pages = [] }) => pages);
  PAGES.push(...pages);
  addSections(pages);
}
