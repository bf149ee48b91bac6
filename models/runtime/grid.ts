/** Axes without arrows or names over a unit grid: the squared paper of a junior lesson. */
import type { AxesFrame } from './axes';
import { scene, svgEl } from './figure';
import type { TickLabel } from './labels';
import type { Bounds, FigureLayout } from './layout';
import { drawGrid, seg } from './strokes';
import { type TickText, writeTicks } from './ticks';

export type PlainFrame = FigureLayout &
  Pick<AxesFrame, 'x' | 'y' | 'ticks' | 'boxes' | 'curves' | 'axisAt' | 'tickLayer'>;

/** Squared paper, numbered at its axes. `plot`, `mark` and `placeLabel` work on what it returns. */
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

  const tickLayer = svgEl(scene, 'g');
  const below = (x: number, anchor: string): TickLabel['pos'] => [
    [x, oy + 34, anchor],
    [x, oy - 14, anchor],
  ];
  const ticks = writeTicks(tickLayer, [
    { axis: 'x', v: 0, text: 'O', pos: below(ox - 12, 'end') },
    ...numbersX.map((v): TickText => ({ axis: 'x', v, text: v, pos: below(L.X(v), 'middle') })),
    ...numbersY.map(
      (v): TickText => ({
        axis: 'y',
        v,
        text: v,
        pos: [
          [ox - 14, L.Y(v) + 10, 'end'],
          [ox + 14, L.Y(v) + 10, 'start'],
        ],
      }),
    ),
  ]);
  for (const { box } of ticks) box.tick = true;
  return {
    ...L,
    x: [x0, x1],
    y: [y0, y1],
    axisAt: [ox, oy],
    tickLayer,
    ticks,
    curves: [],
    boxes: [
      [L.X(x0), oy - 4, L.X(x1), oy + 4],
      [ox - 4, L.Y(y1), ox + 4, L.Y(y0)],
      ...ticks.map(({ box }) => box),
    ],
  };
}
