import { currentHash } from './app';
import { mods, play, playing } from './player';
import { autoOn, isSeen } from './seen';
import { AREAS } from './tours/entry';
import type { GuideModule } from './types';

/** Where a tour starts by itself, and how long (ms) somebody must have stayed there. */
const PLACES = [
  ...AREAS.map((area) => ({ ...area, stay: 480 })),
  { re: /^#\/(home)?$/, mod: 'jv-entry-v1', stay: 520 },
];

const mayStart = (tour: GuideModule | undefined) => tour && !isSeen(tour) && autoOn() && !playing();

function autoCheck(): void {
  const place = PLACES.find(({ re }) => re.test(currentHash()));
  const tour = mods.find(({ id }) => id === place?.mod);
  if (!place || !mayStart(tour)) return;
  setTimeout(() => {
    const isLocked = (globalThis as { jvTestLock?: boolean }).jvTestLock;
    if (!isLocked && place.re.test(currentHash()) && mayStart(tour)) play(place.mod);
  }, place.stay);
}

const AFTER_START = 700;
const AFTER_ARRIVAL = 60;

export function startByThemselves(): void {
  setTimeout(autoCheck, AFTER_START);
  addEventListener('hashchange', () => setTimeout(autoCheck, AFTER_ARRIVAL));
}
