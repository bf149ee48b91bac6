/** Graphs and data series on a frame of coordinates. */
import type { AxesFrame } from '../runtime/axes';
import type { Role } from '../runtime/colors';
import { onReset } from '../runtime/controls';
import { svgEl } from '../runtime/figure';
import { coords, type FigureLayout, type Point, toStage } from '../runtime/layout';
import { plotSample } from '../runtime/sample';
import { ticksAvoid, ticksUp } from '../runtime/ticks';
import { type Direction, placeLabel } from './label';

/** Usually a frame of axes; on a plain layout nothing is recorded or avoided. */
export type PlotFrame = FigureLayout & Partial<AxesFrame>;
type Fn = (x: number) => number;

export interface PlotOptions {
  color?: Role;
  /** false draws the line at the main width. */
  focus?: boolean;
  dash?: boolean;
  /** Further classes, such as "bd-dim" for a graph in the background. */
  cls?: string;
  domain?: readonly [number, number];
  /** A dot at the domain's start and end: hollow, filled or none. */
  ends?: readonly ['open' | 'closed' | '', ('open' | 'closed' | '')?];
  label?: string;
  /** Keeps dimmed earlier graphs while a value changes. */
  trail?: number;
  id?: string;
  dots?: boolean;
  join?: boolean;
  fit?: 'origin' | 'line';
}

export type Row = readonly unknown[] | Readonly<Record<string, unknown>>;
export type Series = readonly Row[] | { rows: readonly Row[]; x?: number | string; y?: number | string };

export interface PlotResult {
  segments: Point[][];
  at: Fn;
  fit?: { k: number; b: number } | null;
}

const DOT_RADIUS = 10;
const RIGHT_END: Direction[] = ['se', 'ne', 'sw', 'nw', 's', 'n'];
const LEFT_END: Direction[] = ['sw', 'nw', 'se', 'ne', 's', 'n'];

/** The ranges that a graph may fill: the grid's edge where there is a grid. */
function plotRanges({ clip, x, y, view }: PlotFrame): { x: [number, number]; y: [number, number] } {
  if (clip) return { x: [clip[0], clip[2]], y: [clip[1], clip[3]] };
  const [y0, y1] = y ?? [view[1], view[3]];
  return { x: x ? [x[0], x[1]] : [view[0], view[2]], y: [Math.min(y0, y1), Math.max(y0, y1)] };
}

const line = (parent: Element, points: Point[], cls: string) =>
  svgEl(parent, 'path', { d: `M${coords(points, 'L')}` }, cls);

/** A filled or hollow point in a colour. */
export function plotDot(parent: Element, [cx, cy]: Point, color: Role, hollow = false): void {
  const dot = svgEl(
    parent,
    'circle',
    { cx, cy, r: DOT_RADIUS },
    hollow ? `bd-aux bd-${color}` : `bd-dot-${color}`,
  );
  if (hollow) dot.style.fill = 'var(--surface)';
}

export function plot(
  parent: Element,
  frame: PlotFrame,
  data: Fn | Series,
  options: PlotOptions = {},
): PlotResult {
  const { color = 'observe', focus = true, dash = false, cls = '' } = options;
  const classes = ['bd-main', `bd-${color}`, focus && 'bd-focus', dash && 'bd-dash', cls]
    .filter(Boolean)
    .join(' ');
  if (typeof data !== 'function') return plotRows(parent, frame, data, options, classes, color);

  const { X, Y } = frame;
  const at = toStage(frame);
  const ranges = plotRanges(frame);
  const [x0, x1] = ranges.x;
  const [lo, hi] = ranges.y;
  const [start, end] = options.domain ?? [-Infinity, Infinity];
  const [from, to] = [Math.max(x0, start), Math.min(x1, end)];
  if (from > to) return { segments: [], at: data };

  const dx = 2 / Math.abs(X(1) - X(0));
  const pieces = plotSample(data, from, to, lo, hi, dx, Math.abs(Y(1) - Y(0)));
  if (options.trail) plotTrail(parent, frame, pieces, options, color);
  const segments = pieces.map((piece) => piece.map(at));
  for (const segment of segments) line(parent, segment, classes);

  options.ends?.forEach((kind, i) => {
    const x = i ? end : start;
    const y = data(x);
    if (kind && x >= x0 && x <= x1 && y >= lo && y <= hi) plotDot(parent, at([x, y]), color, kind === 'open');
  });
  frame.curves?.push(...segments);
  ticksUp(frame);
  ticksAvoid(frame);
  if (options.label && segments.length) nameCurve(parent, frame, segments, options.label, color);
  return { segments, at: data };
}

/** Names a graph at a free end: the last piece first, its right end before its left. */
function nameCurve(parent: Element, frame: PlotFrame, segments: Point[][], label: string, color: Role): void {
  const right = (segment: Point[]) => ({ at: segment[segment.length - 1], order: RIGHT_END });
  const left = (segment: Point[]) => ({ at: segment[0], order: LEFT_END });
  const [last, ...others] = [...segments].reverse();
  const ends = [right(last), left(last)];
  if (others.length) ends.push(left(segments[0]));
  for (const segment of others) ends.push(right(segment), left(segment));
  const points = ends.map(({ at }) => at);
  placeLabel(
    parent,
    frame,
    points,
    label,
    ends.map(({ order }) => order),
    16,
    color,
  );
}

const PLOT_TRAILS = new Map<string, Point[][][]>();

/** How far, in design pixels, a graph moves before its former place is remembered. */
const TRAIL_GAP = 24;

function plotTrail(
  parent: Element,
  frame: PlotFrame,
  pieces: Point[][],
  { id = 'plot', trail = 0 }: PlotOptions,
  color: Role,
): void {
  let snapshots = PLOT_TRAILS.get(id);
  if (!snapshots) {
    snapshots = [];
    PLOT_TRAILS.set(id, snapshots);
    onReset(() => PLOT_TRAILS.get(id)?.splice(0));
  }
  const unit = Math.abs(frame.Y(1) - frame.Y(0));
  const now = pieces.flat();
  const far = (snapshot: Point[][]) => {
    const then = snapshot.flat();
    if (!now.length || !then.length) return now.length !== then.length;
    return now.some(([x, y], i) => {
      if (i % 8) return false;
      const there = interpolate(then, x);
      return Number.isNaN(there) || Math.abs(there - y) * unit > TRAIL_GAP;
    });
  };
  for (const snapshot of snapshots) {
    if (!far(snapshot)) continue;
    for (const piece of snapshot) line(parent, piece.map(toStage(frame)), `bd-aux bd-${color} bd-dim`);
  }
  if (!snapshots.length || far(snapshots[snapshots.length - 1])) snapshots.push(pieces);
  if (snapshots.length > trail + 1) snapshots.shift();
}

/** The value at x of the polyline through points in rising x; NaN beside them. */
function interpolate(points: Point[], x: number): number {
  if (points.length === 1) return points[0][0] === x ? points[0][1] : Number.NaN;
  const i = points.findIndex(([px], at) => at > 0 && x >= points[at - 1][0] - 1e-9 && x <= px + 1e-9);
  if (i < 0) return Number.NaN;
  const [[xa, ya], [xb, yb]] = [points[i - 1], points[i]];
  return xb === xa ? ya : ya + ((yb - ya) * (x - xa)) / (xb - xa);
}

const isList = (data: Series): data is readonly Row[] => Array.isArray(data);

/** An empty cell of a table is no number, and not 0. */
const cellValue = (cell: unknown) =>
  cell === null || String(cell).trim() === '' ? Number.NaN : Number(cell);

/** The points that a series holds; one that lacks a value has NaN there. */
export function seriesPoints(data: Series): Point[] {
  const { rows, x = 0, y = 1 } = isList(data) ? { rows: data } : data;
  return rows.map((row) => {
    const cells = row as Record<string | number, unknown>;
    return [cellValue(cells[x]), cellValue(cells[y])];
  });
}

function plotRows(
  parent: Element,
  frame: PlotFrame,
  data: Series,
  options: PlotOptions,
  classes: string,
  color: Role,
): PlotResult {
  const ranges = plotRanges(frame);
  const points = seriesPoints(data);
  const finite = points.filter((point) => point.every(Number.isFinite));
  const inside = ([px, py]: Point) =>
    px >= ranges.x[0] && px <= ranges.x[1] && py >= ranges.y[0] && py <= ranges.y[1];
  const at = toStage(frame);

  const fit = options.fit ? fitLine(finite, options.fit) : null;
  if (fit)
    plot(parent, frame, (value) => fit.k * value + fit.b, { color, focus: false, label: options.label });

  const segments: Point[][] = [];
  if (options.join) {
    let run: Point[] = [];
    for (const point of points) {
      if (!inside(point)) run = [];
      else if (run.push(at(point)) === 2) segments.push(run);
    }
    for (const segment of segments) line(parent, segment, classes);
  }
  const dots = points.filter(inside).map(at);
  if (options.dots !== false) for (const dot of dots) plotDot(parent, dot, color);
  frame.curves?.push(...segments, ...dots.map((dot) => [dot]));
  if (options.label && !fit && dots.length) {
    ticksUp(frame);
    placeLabel(
      parent,
      frame,
      dots[dots.length - 1],
      options.label,
      ['ne', 'se', 'e', 'nw', 'sw', 'w'],
      16,
      color,
    );
  }
  const sorted = [...finite].sort((a, b) => a[0] - b[0]);
  return { segments, fit, at: (value) => interpolate(sorted, value) };
}

/** The best line through points, or through the origin and points; null when they don't fix one. */
export function fitLine(points: Point[], kind: 'origin' | 'line'): { k: number; b: number } | null {
  const sum = (value: (point: Point) => number) => points.reduce((total, point) => total + value(point), 0);
  const n = points.length;
  const [sx, sy, sxx, sxy] = [
    sum(([x]) => x),
    sum(([, y]) => y),
    sum(([x]) => x * x),
    sum(([x, y]) => x * y),
  ];
  if (kind === 'origin') return sxx > 0 ? { k: sxy / sxx, b: 0 } : null;
  const spread = n * sxx - sx * sx;
  if (n < 2 || spread <= 1e-12) return null;
  const k = (n * sxy - sx * sy) / spread;
  return { k, b: (sy - k * sx) / n };
}
