/** Where spotlight and card stand, in pixels of the window. */

export interface Box {
  top: number;
  left: number;
  width: number;
  height: number;
}

const ROOM_AROUND = 6;
const WINDOW_EDGE = 4;
/** Between spotlight and card. */
const GAP = 14;
const CARD_EDGE = 10;
const SMALLEST = 2;

/** The visible part of the target with some room around it; nothing for a target that has no size or is scrolled away. */
export function spotlightOn(target: Box, window: { width: number; height: number }): Box | null {
  if (target.width < SMALLEST || target.height < SMALLEST) return null;
  const top = Math.max(WINDOW_EDGE, target.top - ROOM_AROUND);
  const left = Math.max(WINDOW_EDGE, target.left - ROOM_AROUND);
  const bottom = Math.min(window.height - WINDOW_EDGE, target.top + target.height + ROOM_AROUND);
  const right = Math.min(window.width - WINDOW_EDGE, target.left + target.width + ROOM_AROUND);
  const [width, height] = [right - left, bottom - top];
  return width < SMALLEST || height < SMALLEST ? null : { top, left, width, height };
}

/** Below the spotlight, else above it, else as low as it can stand. */
export function cardTop(spotlight: Box | null, height: number, floor: number): number {
  const lowest = Math.max(CARD_EDGE, floor - height - GAP);
  if (!spotlight) return Math.round(Math.min(floor * 0.3, lowest));
  const below = spotlight.top + spotlight.height + GAP;
  const above = spotlight.top - GAP - height;
  if (below + height <= floor - CARD_EDGE) return Math.round(below);
  return Math.round(above >= CARD_EDGE ? above : lowest);
}
