/** Secants, rectangles and areas on a frame of coordinates, and a small graph declared as plain data. */
import { type AxesOptions, axes, type Range } from '../runtime/axes';
import type { Role } from '../runtime/colors';
import { svgEl } from '../runtime/figure';
import { type Bounds, clamp, coords, fitBox, type Point, toStage } from '../runtime/layout';
import { expression } from './expression';
import { placeLabel } from './label';
import { type MarkOptions, mark } from './marks';
import { type PlotFrame, type PlotOptions, plot, type Series } from './plot';

type Fn = (x: number) => number;

const baseOf = ({ y, view }: PlotFrame) => {
  const [lo, hi] = [...(y ?? [view[1], view[3]])].sort((a, b) => a - b);
  return { lo, hi, zero: clamp(0, lo, hi) };
};

export interface SecantOptions {
  color?: Role;
  /** The legs Δx and Δy. */
  legs?: boolean;
}

/** The line through a graph at x and x + dx; with dx 0 the tangent. Its points are in model units. */
export function secant(
  parent: Element,
  frame: PlotFrame,
  f: Fn,
  x: number,
  dx: number,
  { color = 'compare', legs = true }: SecantOptions = {},
): { slope: number; p: Point; q: Point } {
  const y = f(x);
  const tiny = 1e-5;
  const slope = dx ? (f(x + dx) - y) / dx : (f(x + tiny) - f(x - tiny)) / (2 * tiny);
  const p: Point = [x, y];
  if (!Number.isFinite(slope) || !Number.isFinite(y))
    return { slope: Number.NaN, p, q: [x + dx, Number.NaN] };

  const q: Point = [x + dx, y + slope * dx];
  plot(parent, frame, (at) => y + slope * (at - x), { color, focus: false });
  if (dx && legs) {
    const [from, corner, to] = [p, [q[0], y] as Point, q].map(toStage(frame));
    svgEl(parent, 'polyline', { points: coords([from, corner, to]) }, 'bd-aux bd-guide bd-dash');
    const [left, right] = [from[0], corner[0]].sort((a, b) => a - b);
    frame.boxes?.push([left - 3, from[1] - 3, right + 3, from[1] + 3]);
    placeLabel(parent, frame, [(left + right) / 2, from[1]], 'Δx', ['s', 'n'], 10);
    placeLabel(parent, frame, [to[0], (corner[1] + to[1]) / 2], 'Δy', ['e', 'w'], 12);
  }
  mark(parent, frame, p, { color, label: false });
  if (dx) mark(parent, frame, q, { color, label: false });
  return { slope, p, q };
}

const SAMPLE_AT = { left: 0, mid: 0.5, right: 1 };

export interface RiemannOptions {
  /** Where in its interval a rectangle takes its height. */
  rule?: keyof typeof SAMPLE_AT;
  color?: Role;
}

/** Rectangles between a graph and the x axis; returns their sum, negative below the axis. */
export function riemann(
  parent: Element,
  frame: PlotFrame,
  f: Fn,
  [from, to]: Range,
  n: number,
  { rule = 'left', color = 'subject' }: RiemannOptions = {},
): { sum: number; width: number } {
  const { lo, hi, zero } = baseOf(frame);
  const width = (to - from) / n;
  let sum = 0;
  for (let i = 0; i < n; i++) {
    const height = f(from + (i + SAMPLE_AT[rule]) * width);
    if (!Number.isFinite(height)) continue;
    sum += height * width;
    const ends = [from + i * width, from + (i + 1) * width].map(frame.X).sort((a, b) => a - b);
    const edges = [zero, clamp(height, lo, hi)].map(frame.Y).sort((a, b) => a - b);
    const box = { x: ends[0], y: edges[0], width: ends[1] - ends[0], height: edges[1] - edges[0] };
    svgEl(parent, 'rect', box, `bd-fill-${color}`).style.strokeWidth = '2px';
  }
  return { sum, width };
}

/** The integral by Simpson's rule, with an even number of parts; where a function has no value it adds nothing. */
export function integral(f: Fn, [from, to]: Range, parts = 200): number {
  const step = (to - from) / parts;
  let sum = 0;
  for (let i = 0; i <= parts; i++) {
    const value = f(from + i * step);
    const weight = i === 0 || i === parts ? 1 : i % 2 ? 4 : 2;
    if (Number.isFinite(value)) sum += weight * value;
  }
  return (sum * step) / 3;
}

/** Fills what lies between a graph and the x axis; draw it before the graph. */
export function area(
  parent: Element,
  frame: PlotFrame,
  f: Fn,
  range: Range,
  { color = 'observe' }: { color?: Role } = {},
): { value: number } {
  const { lo, hi, zero } = baseOf(frame);
  const [from, to] = range;
  const count = Math.max(2, Math.ceil(Math.abs(frame.X(to) - frame.X(from)) / 2));
  const curve = Array.from({ length: count + 1 }, (_, i): Point => {
    const x = from + ((to - from) * i) / count;
    const y = f(x);
    return [x, clamp(Number.isFinite(y) ? y : 0, lo, hi)];
  });
  const points = coords([[from, zero] as Point, ...curve, [to, zero] as Point].map(toStage(frame)));
  svgEl(parent, 'polygon', { points }, `bd-fill-${color} nm-fill-only`);
  return { value: integral(f, range) };
}

/** A function, or its text in x. */
type Written = Fn | string;

export interface GraphOptions {
  w?: number;
  h?: number;
  range?: Bounds;
  pad?: number;
  stretch?: boolean;
  axes?: AxesOptions;
  area?: { f: Written; range: Range; color?: Role };
  riemann?: { f: Written; range: Range; n: number } & RiemannOptions;
  curves?: readonly (PlotOptions & ({ f: Written } | Exclude<Series, readonly unknown[]>))[];
  secant?: { f: Written; x: number; dx: number } & SecantOptions;
  marks?: readonly (MarkOptions & { at: Point })[];
}

const read = (f: Written): Fn => (typeof f === 'string' ? expression(f) : f);

/** A whole graph from one record; (x, y) is its upper left corner. Returns where the origin and the marks stand. */
export function graph(
  parent: Element,
  x: number,
  y: number,
  options: GraphOptions = {},
): { origin: Point; marks: Point[] } {
  const { w = 960, h = 640, range = [-5, -4, 5, 4], pad = 72, stretch = false } = options;
  const L = fitBox([x, y, w, h], range, { pad, stretch });
  const frame = axes(parent, L, { x: [range[0], range[2]], y: [range[1], range[3]], ...options.axes });
  if (options.area) area(parent, frame, read(options.area.f), options.area.range, options.area);
  if (options.riemann) {
    const { f, range: over, n } = options.riemann;
    riemann(parent, frame, read(f), over, n, options.riemann);
  }
  for (const curve of options.curves ?? []) plot(parent, frame, 'f' in curve ? read(curve.f) : curve, curve);
  if (options.secant) {
    const { f, x: at, dx } = options.secant;
    secant(parent, frame, read(f), at, dx, options.secant);
  }
  const marks = (options.marks ?? []).map(
    (each) => mark(parent, frame, each.at, each)?.at ?? ([x, y] as Point),
  );
  return { origin: toStage(frame)([0, 0]), marks };
}
