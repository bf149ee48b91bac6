import { type Drawn, join } from './svg';

export type Size = readonly [width: number, height: number];

/** What is being drawn on: its size, and what has been begun there. */
let now: { size: Size; drawings?: Drawn[] } = { size: [340, 196] };

export const canvas = (): Size => now.size;

/** From here on a drawing stands on the canvas; it may still grow. */
export const begin = (drawing: Drawn): void => void now.drawings?.push(drawing);

/** Draws on a canvas of a size of its own, and gives all that was begun meanwhile, in that order. */
export function onCanvas(size: Size, draw: () => void): string {
  const before = now;
  const drawings: Drawn[] = [];
  now = { size, drawings };
  try {
    draw();
    return join(drawings);
  } finally {
    now = before;
  }
}
