/** Lower floors name a page that must be drawn anew; `connect.ts` says which function draws it. */
export type Redrawable = 'home' | 'chapter' | 'me' | 'current';

const drawers = new Map<Redrawable, () => void>();

export function onRedraw(table: Partial<Record<Redrawable, () => void>>): void {
  for (const [name, draw] of Object.entries(table)) drawers.set(name as Redrawable, draw);
}

export function redraw(name: Redrawable): void {
  drawers.get(name)?.();
}

const redrawCurrent = () => redraw('current');

/** Draws the page on screen anew when the network is back, once for all that ask for it. */
export const redrawOnline = (): void => addEventListener('online', redrawCurrent, { once: true });
