import { todayStr } from '../base/dates';
import { redrawFollowers } from './router';

/** Phones keep a page for days: in the morning it says again what is due. */
export function watchDay(): void {
  let day = todayStr();
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState !== 'visible' || todayStr() === day) return;
    day = todayStr();
    redrawFollowers('day');
  });
}
