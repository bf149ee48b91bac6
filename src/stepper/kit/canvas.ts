export type Size = readonly [width: number, height: number];

let size: Size = [340, 196];

/** The size of the figure that is being drawn. */
export const canvas = (): Size => size;

/** Draws on a canvas of a size of its own. */
export function onCanvas<T>(its: Size, draw: () => T): T {
  const before = size;
  size = its;
  try {
    return draw();
  } finally {
    size = before;
  }
}
