import { currentHash } from './app';
import { mods, play, playing } from './player';
import { autoOn, isSeen } from './seen';
import type { GuideModule } from './types';

/** Where a tour starts by itself, and how long (ms) somebody must have stayed there. */
const PLACES = [
  { where: /^#\/chapter/, id: 'jv-math-v1', stay: 480 },
  { where: /^#\/en/, id: 'jv-en-v1', stay: 480 },
  { where: /^#\/teach/, id: 'jv-teach-v1', stay: 480 },
  { where: /^#\/(home)?$/, id: 'jv-entry-v1', stay: 520 },
] as const;

const mayStart = (tour: GuideModule | undefined) => tour && !isSeen(tour) && autoOn() && !playing();

function autoCheck(): void {
  const place = PLACES.find(({ where }) => where.test(currentHash()));
  const tour = mods.find(({ id }) => id === place?.id);
  if (!place || !mayStart(tour)) return;
  setTimeout(() => {
    const isLocked = (globalThis as { jvTestLock?: boolean }).jvTestLock;
    if (!isLocked && place.where.test(currentHash()) && mayStart(tour)) play(place.id);
  }, place.stay);
}

const AFTER_START = 700;
const AFTER_ARRIVAL = 60;

export function startByThemselves(): void {
  setTimeout(autoCheck, AFTER_START);
  addEventListener('hashchange', () => setTimeout(autoCheck, AFTER_ARRIVAL));
}
