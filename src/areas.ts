// biome-ignore assist/source/organizeImports: the areas' style sheets follow each other in this order.
import * as shell from './shell/area';
import * as account from './account/area';
import * as english from './english/area';
import * as catalogue from './catalogue/area';
import * as stepper from './stepper/area';
import * as lecture from './lecture/area';
import * as quiz from './quiz/area';
import * as teaching from './teaching/area';
import * as home from './home/area';
import type { Page } from './shell/router';

/** What an area gives the app; its `area.ts` also brings its style sheets. */
interface Area {
  pages?: readonly Page[];
  /** What handlers, the tours and the app shell call by name, and the state that they read. */
  globals?: readonly object[];
}

/** Every area, in the order of their floors. */
const AREAS: readonly Area[] = [shell, account, english, catalogue, stepper, lecture, quiz, teaching, home];

export const PAGES: readonly Page[] = AREAS.flatMap(({ pages = [] }) => pages);

/** The only bridge to the outside. */
export function exposeGlobals(): void {
  for (const names of AREAS.flatMap(({ globals = [] }) => globals))
    Object.defineProperties(globalThis, Object.getOwnPropertyDescriptors(names));
}
