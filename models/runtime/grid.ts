/** Axes without arrows or names over a unit grid: the squared paper of a junior lesson. */
import { type AxesFrame, placeTick } from './axes';
import { scene, svgEl } from './figure';
import type { TickLabel } from './labels';
import type { Bounds, FigureLayout } from './layout';
import { drawGrid, seg } from './strokes';

export type PlainFrame = FigureLayout &
  Pick<AxesFrame, 'x' | 'y' | 'ticks' | 'boxes' | 'curves' | 'axisAt' | 'tickLayer' | 'origin'>;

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
  const write = (text: string | number, pos: TickLabel['pos']) => {
    const el = svgEl(tickLayer, 'text', {}, 'bd-label bd-tick', text);
    const box: TickLabel['box'] = [0, 0, 0, 0];
    placeTick({ el, box }, pos[0]);
    return { el, box, pos };
  };
  const ticks: TickLabel[] = [
    ...numbersX.map((v) => ({
      v,
      axis: 'x' as const,
      ...write(v, [
        [L.X(v), oy + 34, 'middle'],
        [L.X(v), oy - 14, 'middle'],
      ]),
    })),
    ...numbersY.map((v) => ({
      v,
      axis: 'y' as const,
      ...write(v, [
        [ox - 14, L.Y(v) + 10, 'end'],
        [ox + 14, L.Y(v) + 10, 'start'],
      ]),
    })),
  ];
  for (const tick of ticks) tick.box.tick = true;
  const origin = write('O', [
    [ox - 12, oy + 34, 'end'],
    [ox + 12, oy + 34, 'start'],
  ]);
  origin.el.style.fontStyle = 'italic';
  return {
    ...L,
    x: [x0, x1],
    y: [y0, y1],
    axisAt: [ox, oy],
    tickLayer,
    ticks,
    origin,
    curves: [],
    boxes: [
      [L.X(x0), oy - 4, L.X(x1), oy + 4],
      [ox - 4, L.Y(y1), ox + 4, L.Y(y0)],
      origin.box,
      ...ticks.map((tick) => tick.box),
    ],
  };
}
