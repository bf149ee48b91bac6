import { todayStr } from '../base/dates';
import { redraw } from './redraw';
import { parseHash } from './router';

const SHOWS_TODAY = ['home', 'en', 'words', 'me'];

/** Phones keep a page for days: in the morning it says again what is due. */
export function watchDay(): void {
  let day = todayStr();
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState !== 'visible' || todayStr() === day) return;
    day = todayStr();
    if (SHOWS_TODAY.includes(parseHash(location.hash).page)) redraw('current');
  });
}
