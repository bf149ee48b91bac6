/** Key points of a graph: a dot, lines to the axes, and its coordinates where they cover nothing. */
import type { Role } from '../runtime/colors';
import { svgEl } from '../runtime/figure';
import { type Box, boxHit, dropTick } from '../runtime/labels';
import { clamp, type Point } from '../runtime/layout';
import { fmt, num } from '../runtime/text';
import { ticksUp } from '../runtime/ticks';
import { type Direction, placeLabel } from './label';
import { type PlotFrame, plotDot } from './plot';

export interface MarkOptions {
  color?: Role;
  open?: boolean;
  /** Dashed lines from the point to both axes. */
  drop?: boolean;
  /** Stands before the coordinates, such as "顶点 ". */
  name?: string;
  /** Replaces the coordinates; false for none. */
  label?: string | false;
  digits?: number;
  prefer?: readonly Direction[];
}

export interface Mark {
  at: Point;
  box: Box | null;
}

const ANYWHERE: Direction[] = ['ne', 'nw', 'se', 'sw', 'e', 'w', 'n', 's'];

export function markNum(value: number, digits = 2): string {
  return Math.abs(value - Math.round(value)) < 1e-9 ? fmt(value) : num(value, digits);
}

const around = ([x, y]: Point, half: number): Box => [x - half, y - half, x + half, y + half];

/** Marks a point given in model units; null when it lies outside the frame. */
export function mark(
  parent: Element,
  frame: PlotFrame & { marked?: Mark[] },
  [x, y]: Point,
  options: MarkOptions = {},
): Mark | null {
  const { view, boxes, ticks = [] } = frame;
  const rangeX = frame.x ?? [view[0], view[2]];
  const rangeY = [...(frame.y ?? [view[1], view[3]])].sort((a, b) => a - b);
  const within = (value: number, [from, to]: readonly number[]) => value >= from - 1e-9 && value <= to + 1e-9;
  if (!within(x, rangeX) || !within(y, rangeY)) return null;

  const at: Point = [frame.X(x), frame.Y(y)];
  const earlier = frame.marked?.find(
    (other) => Math.abs(other.at[0] - at[0]) + Math.abs(other.at[1] - at[1]) <= 2,
  );
  if (earlier) return earlier;
  ticksUp(frame);

  const foot: Point = [frame.X(clamp(0, rangeX[0], rangeX[1])), frame.Y(clamp(0, rangeY[0], rangeY[1]))];
  if (options.drop) {
    dropLine(at, [at[0], foot[1]]);
    dropLine(at, [foot[0], at[1]]);
  }
  plotDot(parent, at, options.color ?? 'observe', options.open);

  const square = around(at, 14);
  for (const tick of ticks) {
    const onAxis = tick.axis === 'x' ? Math.abs(at[1] - foot[1]) <= 1 : Math.abs(at[0] - foot[0]) <= 1;
    const same = Math.abs(tick.v - (tick.axis === 'x' ? x : y)) < 1e-9;
    if (boxHit(tick.box, square) || (onAxis && same)) dropTick(tick);
  }

  let box: Box | null = null;
  if (options.label === false) {
    boxes?.push(around(at, 12));
  } else {
    const numbers = `(${markNum(x, options.digits)}, ${markNum(y, options.digits)})`;
    const text = options.label ?? (options.name ?? '') + numbers;
    box = placeLabel(parent, frame, at, text, options.prefer ?? ANYWHERE, 14, null, true).box;
  }
  const result = { at, box };
  if (boxes) frame.marked = [...(frame.marked ?? []), result];
  return result;

  function dropLine([x1, y1]: Point, [x2, y2]: Point): void {
    if (Math.hypot(x2 - x1, y2 - y1) > 1)
      svgEl(parent, 'line', { x1, y1, x2, y2 }, 'bd-aux bd-guide bd-dash');
    boxes?.push([Math.min(x1, x2) - 3, Math.min(y1, y2) - 3, Math.max(x1, x2) + 3, Math.max(y1, y2) + 3]);
  }
}
