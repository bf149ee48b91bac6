/** Axes without arrows or names over a unit grid: the plain squared paper of a junior lesson. */
import type { AxesFrame } from './axes';
import { type Box, textBox } from './labels';
import type { Bounds, FigureLayout } from './layout';
import { drawGrid, seg, tx } from './strokes';

export type PlainFrame = FigureLayout & Pick<AxesFrame, 'x' | 'y' | 'boxes' | 'curves'>;

/** Draws squared paper with the given numbers at its axes; `plot`, `mark` and `placeLabel` work on what it returns. */
export function plainAxes(
  L: FigureLayout,
  box: Bounds,
  numbersX: readonly number[],
  numbersY: readonly number[],
): PlainFrame {
  const [x0, y0, x1, y1] = box;
  const [ox, oy] = [L.X(0), L.Y(0)];
  drawGrid(L, box);
  seg(L.X(x0), oy, L.X(x1), oy);
  seg(ox, L.Y(y0), ox, L.Y(y1));
  const number = (x: number, y: number, value: number, anchor: 'middle' | 'end'): Box =>
    textBox(tx(x, y, value, anchor, 'label', 'var(--text-2)', 28), anchor, 28);
  return {
    ...L,
    x: [x0, x1],
    y: [y0, y1],
    curves: [],
    boxes: [
      [L.X(x0), oy - 4, L.X(x1), oy + 4],
      [ox - 4, L.Y(y1), ox + 4, L.Y(y0)],
      ...numbersX.map((v) => number(L.X(v), oy + 36, v, 'middle')),
      ...numbersY.map((v) => number(ox - 16, L.Y(v) + 10, v, 'end')),
    ],
  };
}
