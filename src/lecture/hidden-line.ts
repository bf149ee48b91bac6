import type { ExtItem } from './types';

/** A result that the textbook uses without naming it. */
export const isHiddenLine = ({ name }: ExtItem): boolean => name.startsWith('课本暗线 · ');

/** Most hidden lines teach for later; one that settles the question above it says how. */
export const isOtherRoad = (item: ExtItem): boolean =>
  !isHiddenLine(item) || Boolean(item.apply?.includes('<b>这道题</b>'));
