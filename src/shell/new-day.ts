import { todayStr } from '../base/dates';
import { redrawFollowers } from './router';

const MINUTE = 60_000;

/** Phones keep a page for days: in the morning it says again what is due, and to those who are still up after midnight. */
export function watchDay(): void {
  let day = todayStr();
  const look = () => {
    if (document.visibilityState !== 'visible' || todayStr() === day) return;
    day = todayStr();
    redrawFollowers('day');
  };
  document.addEventListener('visibilitychange', look);
  setInterval(look, MINUTE);
}
