import type { Actions } from '../shell/act';
import type { library } from '../teaching/design/state';
import type { folds } from '../teaching/home';

/**
 * The running app. Tours and console are scripts of their own: what they import of it is a copy with a state of its
 * own. So they import only what keeps no state, and call everything else by its name here.
 */
export const app = globalThis as unknown as Actions & typeof folds & typeof library;

export const currentHash = (): string => location.hash || '#/home';
