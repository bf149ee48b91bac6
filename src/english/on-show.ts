import { currentHash } from '../shell/backstack';
import { redraw } from '../shell/redraw';

const HOME = '#/en';

/** The English home page is on show: only there may a story open by itself. */
export const listIsOnShow = (): boolean => currentHash() === HOME;

/** Draws the English home page anew when it is on show, and leaves the reader where she was. */
export function refreshList(): void {
  if (listIsOnShow()) redraw('current');
}

/** Ids of shared stories may hold anything: blanks, slashes, Chinese. */
export const storyHash = (id: string): string => `${HOME}/s/${encodeURIComponent(id)}`;
