import { netMap } from './data';

/** A point (x, y) of the map stands at (tx + x·s, ty + y·s) on the stage. */
export interface NetView {
  s: number;
  tx: number;
  ty: number;
}

/** What the knowledge net shows; drawing the page starts it afresh, but for the gold-only look. */
export const net = {
  netV: { s: 0.55, tx: 0, ty: 0 } as NetView,
  /** Number of the selected node; -1 for none. */
  netSel: -1,
  netGoldOnly: false,
};

export const stage = (): HTMLElement | null => document.getElementById('netStage');
export const size = () => ({ w: stage()?.clientWidth ?? 0, h: stage()?.clientHeight ?? 0 });

/** The other ends of a node's links, in the order of the links, each once. */
export function neighbours(node: number): number[] {
  const ends = netMap().links.flatMap(({ a, b }) => (a === node ? [b] : b === node ? [a] : []));
  return [...new Set(ends)];
}
