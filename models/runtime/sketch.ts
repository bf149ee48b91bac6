/** A figure drawn in its own units. Names are placed last, clear of all that was drawn and of the handles. */
import { type AxesFrame, type AxesOptions, axes, axisLabel, type Range } from './axes';
import { areaColor, type Color, colorOf, GUIDE, wordColor } from './colors';
import { scene, svg } from './figure';
import { angleAt, edges, geoAt, geoDir, geoLen, geoMix } from './geometry';
import { type Box, boxHit, dropTick } from './labels';
import {
  type Area,
  type Bounds,
  clamp,
  clipLine,
  fitBox,
  type Maps,
  PIXELS,
  type Point,
  toStage,
} from './layout';
import {
  geoAlong,
  geoAngleName,
  geoName,
  geoPin,
  geoPlace,
  geoRing,
  geoSpace,
  measureNames,
  type PlaceOptions,
  type Space,
  sampleLine,
  steady,
} from './names';
import { plotSample } from './sample';
import {
  arc,
  arrow,
  arrowHead,
  dotXY,
  type NumberLineOptions,
  numberLine,
  poly,
  sector,
  seg,
  trace,
  tx,
} from './strokes';
import { ticksAvoid, ticksUp } from './ticks';

/** The row at the bottom of the stage that belongs to the note. */
const NOTE = 56;

const aboveNote = (area: Area): Area => ({
  ...area,
  h: Math.min(area.h, svg.viewBox.baseVal.height - NOTE - area.y),
});

export interface Look {
  width?: number;
  dash?: boolean;
  /** Of curves and paths: below 1 for one that only shows where another goes. */
  opacity?: number;
}

const DASH = '12 9';
const dashed = ({ dash }: Look) => (dash ? DASH : undefined);

/** A line in points 8 to 16 pixels apart: names need no finer one to keep clear of, and slip through a coarser. */
function spaced(points: Point[]): Point[] {
  const kept = [points[0]];
  for (const point of points) {
    const last = kept[kept.length - 1];
    const length = geoLen(point, last);
    if (length < 8) continue;
    const parts = Math.ceil(length / 16);
    for (let i = 1; i <= parts; i++) kept.push(geoMix(last, point, i / parts));
  }
  return kept.concat([points[points.length - 1]]);
}

let drawn: Sketch[] = [];

/** Forgets the sketches of the last drawing. */
export const startSketches = (): void => {
  drawn = [];
};

/** Places the names of all sketches: each keeps clear of what the ones before it hold. */
export function finishSketches(handles: readonly Box[]): void {
  drawn.reduce((taken, each) => each.finish(taken), handles);
}

export class Sketch implements Maps {
  private readonly names: { text: string; place: () => void }[] = [];
  private readonly spots: Box[] = [];
  /** Names are as large as headlines, except over a grid. */
  private readonly look: PlaceOptions;

  constructor(
    private readonly L: Maps,
    /** What the names keep clear of. */
    readonly S: Space,
    private readonly frame?: AxesFrame,
  ) {
    this.look = frame ? { over: true } : { large: true };
    drawn.push(this);
  }

  X = (x: number) => this.L.X(x);
  Y = (y: number) => this.L.Y(y);
  /** The place on the stage of a point. */
  at = (p: Point): Point => toStage(this.L)(p);

  // Lines

  line(a: Point, b: Point, color: Color = 'ink', look: Look = {}): void {
    const { width = 5 } = look;
    const [from, to] = [this.at(a), this.at(b)];
    seg(...from, ...to, colorOf(color), width, dashed(look));
    // Of a bar names keep clear on both sides.
    for (const aside of width > 12 ? [width / 2, -width / 2] : [0]) {
      const beside = (p: Point) => geoAt(p, aside, geoDir(from, to) + 90);
      this.record(sampleLine(beside(from), beside(to)), color);
    }
  }

  arrow(a: Point, b: Point, color: Color = 'blue', look: Look = {}): void {
    const width = look.width ?? 5;
    arrow(this.L, ...a, ...b, colorOf(color), width, dashed(look));
    const [from, tip] = [this.at(a), this.at(b)];
    this.record(sampleLine(from, tip), color);
    const back = geoDir(tip, from);
    const head = [23, -23].map((turn) => geoAt(tip, arrowHead(width, geoLen(from, tip)), back + turn));
    this.record([head[0], tip, head[1]], color);
  }

  /** Names keep clear of every line but the background, the numbers of the axes also stand over guides. */
  private record(points: Point[], color: Color): void {
    if (color === 'grey') return;
    this.S.curves.push(points);
    if (color !== 'guide') this.frame?.curves.push(points);
  }

  /** The line y = kx + b from edge to edge. */
  straight(k: number, b: number, color: Color = 'blue', look: Look = {}): void {
    const ends = clipLine(k, b, this.bounds());
    if (ends) this.line(...ends, color, look);
  }

  /** The graph of a function; it ends at the edges and breaks at poles. */
  curve(f: (x: number) => number, color: Color = 'blue', look: Look & { x?: Range } = {}): void {
    const [x0, y0, x1, y1] = this.bounds();
    const [from, to] = look.x ?? [x0, x1];
    const unit = [this.X(1) - this.X(0), this.Y(0) - this.Y(1)];
    for (const piece of plotSample(f, Math.max(x0, from), Math.min(x1, to), y0, y1, 3 / unit[0], unit[1])) {
      const points = piece.map(this.at);
      trace(points, colorOf(color), look.width ?? 5, dashed(look), look.opacity);
      this.record(spaced(points), color);
    }
  }

  /** An open line through points: an arc, or a curve that is no graph. */
  path(points: Point[], color: Color = 'blue', look: Look = {}): void {
    const way = points.map(this.at);
    trace(way, colorOf(color), look.width ?? 5, dashed(look), look.opacity);
    this.record(way, color);
  }

  /** The sides of a polygon. */
  outline(corners: Point[], color?: Color, look?: Look): void {
    for (const [a, b] of edges(corners)) this.line(a, b, color, look);
  }

  /** A circle; its radius is in units, too. */
  circle(center: Point, r: number, color: Color = 'blue', look: Look = {}): void {
    const [c, size] = [this.at(center), Math.abs(this.X(r) - this.X(0))];
    arc(...c, size, 0, 360, colorOf(color), look.width ?? 5, dashed(look));
    this.record(
      Array.from({ length: 73 }, (_, i) => geoAt(c, size, 5 * i)),
      color,
    );
  }

  /** A number line through a height; `options` as for the plain one. */
  numberLine([from, to]: Range, y = 0, options: NumberLineOptions = {}): void {
    const height = this.Y(y);
    numberLine(this.L, from, to, height, options);
    this.record(sampleLine(this.at([from, y]), this.at([to, y])), 'ink');
    for (const value of options.numbers ?? options.ticks ?? [])
      this.spots.push([this.X(value) - 22, height + 40, this.X(value) + 22, height + 74]);
  }

  // Areas: draw them before the lines

  /** A pale area with these corners. */
  fill(corners: Point[], color: Color = 'orange', opacity = 0.6): void {
    poly(this.L, corners, areaColor(color), 'none', 0, opacity);
  }

  /** The pale area between a graph and the x axis, or another graph. */
  under(
    f: (x: number) => number,
    [from, to]: Range,
    color?: Color,
    other: (x: number) => number = () => 0,
  ): void {
    const xs = Array.from({ length: 121 }, (_, i) => from + ((to - from) * i) / 120);
    const edge = (g: (x: number) => number) => xs.map((x): Point => [x, g(x)]);
    this.fill([...edge(f), ...edge(other).reverse()], color);
  }

  // Points

  dot(p: Point, color: Color = 'ink', { r = 9, open = false } = {}): void {
    const [x, y] = this.at(p);
    if (open) dotXY(x, y, r, colorOf('white'), colorOf(color), 4);
    else dotXY(x, y, r, colorOf(color), colorOf('white'), 3);
    this.spots.push([x - r, y - r, x + r, y + r]);
  }

  /** Dashed lines from a point to both axes, or to one. */
  drop([x, y]: Point, axis: 'x' | 'y' | 'xy' = 'xy'): void {
    const [x0, y0, x1, y1] = this.bounds();
    const look = { width: 3, dash: true };
    const to = (end: Point) => {
      this.line([x, y], end, 'guide', look);
      // Unlike other guides, these may run along an axis, through its numbers.
      this.frame?.curves.push(sampleLine(this.at([x, y]), this.at(end)));
    };
    if (axis.includes('x')) to([x, clamp(0, y0, y1)]);
    if (axis.includes('y')) to([clamp(0, x0, x1), y]);
  }

  // Angles: their radius is in stage pixels

  /** The arc of the angle at `vertex`; returns its degrees. */
  angle(vertex: Point, p: Point, q: Point, r: number, color: Color = 'orange', filled = false): number {
    const o = this.at(vertex);
    const { start, sweep } = angleAt(o, this.at(p), this.at(q));
    geoRing(this.S, o, r, start, sweep);
    if (filled) sector(...o, r, start, start + sweep, areaColor(color));
    arc(...o, r, start, start + sweep, colorOf(color), 5);
    return sweep;
  }

  // Names: they may be asked for at any time, and find their places at the end

  /** A name beside a point, towards a direction in degrees where there is room. */
  name(p: Point, text: string, toward = 45, color: Color = 'ink', gap = 14): void {
    this.later(text, color, (look) => geoName(scene, this.S, this.at(p), text, toward, gap, look));
  }

  /** A point's name with its coordinates. */
  coordinates(p: Point, name: string, toward = 90, color: Color = 'orange', gap = 30): void {
    this.name(p, `${name}(${p.map((value) => steady(value)).join(', ')})`, toward, color, gap);
  }

  /** A name or a length beside the middle of a segment, towards a direction in degrees. */
  along(a: Point, b: Point, text: string, toward: number, color: Color = 'ink'): void {
    this.later(text, color, (look) => geoAlong(scene, this.S, this.at(a), this.at(b), text, toward, look));
  }

  /** A name or a size inside an angle, beyond its arc; with `beside` also next to it, where it is too narrow. */
  angleName(
    vertex: Point,
    p: Point,
    q: Point,
    r: number,
    text: string,
    { color = 'ink' as Color, beside = false } = {},
  ): void {
    const o = this.at(vertex);
    const { start, sweep } = angleAt(o, this.at(p), this.at(q));
    this.later(text, color, (look) =>
      geoAngleName(scene, this.S, o, r, start, sweep, text, { ...look, beside }),
    );
  }

  /** A text centred on the first of these points where it touches nothing. */
  center(points: Point[], text: string, color: Color = 'ink'): void {
    const halfHeight = this.look.large ? 18.5 : 13.5;
    const candidates = points.map((p, cost) => ({ p: this.at(p), dir: 90, gap: -halfHeight, cost }));
    this.later(text, color, (look) => geoPlace(scene, this.S, candidates, text, look));
  }

  /** A text that stays where it is put, so many pixels right of a point and below it: see `geoPin`. */
  pin(p: Point, text: string, offset: Point, color: Color = 'ink'): void {
    this.later(text, color, (look) => geoPin(scene, this.S, this.at(p), text, offset, look));
  }

  private later(text: string, color: Color, place: (look: PlaceOptions) => void): void {
    this.names.push({ text, place: () => place({ ...this.look, color: wordColor(color) }) });
  }

  private bounds(): Bounds {
    const { frame, S } = this;
    if (frame) return [frame.x[0], frame.y[0], frame.x[1], frame.y[1]];
    const { x, y, w, h } = S.area!;
    return [x, y, x + w, y + h];
  }

  /** Returns all that its names and those of the next sketch keep clear of. */
  finish(taken: readonly Box[]): readonly Box[] {
    const { frame, S } = this;
    const spots = [...this.spots, ...taken];
    if (frame) {
      ticksUp(frame);
      ticksAvoid(frame);
      for (const tick of frame.ticks) if (spots.some((spot) => boxHit(spot, tick.box))) dropTick(tick);
      const { origin } = frame;
      if (origin && spots.some((spot) => boxHit(spot, origin.box))) dropTick(origin);
      S.boxes = frame.boxes.filter(({ off }) => !off);
    }
    S.boxes.push(...spots);
    measureNames(
      this.names.map(({ text }) => text),
      this.look,
    );
    for (const { place } of this.names) place();
    return S.boxes;
  }
}

/** A figure of plane geometry, in stage pixels or in the units of a layout. */
export const sketch = (area: Area, L: Maps = PIXELS) => new Sketch(L, geoSpace(aboveNote(area)));

export interface PaperOptions extends Pick<AxesOptions, 'step' | 'grid' | 'names' | 'labels'> {
  /** The line above the figure. */
  title?: string;
  /** One scale for both axes; otherwise each fills its length. */
  equal?: boolean;
}

/** What stands around the axes: title, arrows and names, and numbers where an axis is at the edge. */
const MARGIN = { title: 68, tip: 52, numbers: 62, edge: 20, digit: 18 };

/** Axes as large as the area allows, and the sketch on them. */
export function paper(area: Area, x: Range, y: Range, options: PaperOptions = {}): Sketch {
  const { title, equal = false, ...rest } = options;
  const room = aboveNote(area);
  const top = (title ? MARGIN.title : MARGIN.edge) + MARGIN.tip;
  // What hangs below or left of an axis needs no margin where the range itself goes on there.
  const beyond = (need: number, [from, to]: Range, length: number) =>
    Math.max(MARGIN.edge, need - (clamp(0, from, to) - from) * (length / (to - from)));
  const stepY = typeof options.step === 'number' ? options.step : (options.step?.[1] ?? 1);
  const numbers = [...y.map((value) => Math.round(value / stepY) * stepY), stepY];
  const widest = Math.max(...numbers.map((value) => axisLabel(value, stepY).length)) + 1;
  const bottom = beyond(MARGIN.numbers, y, room.h - top - MARGIN.numbers);
  const left = beyond(MARGIN.edge + MARGIN.digit * widest, x, room.w - 2 * MARGIN.tip);
  const box = { x: room.x + left, y: room.y + top, w: room.w - left - MARGIN.tip, h: room.h - top - bottom };
  const frame = axes(scene, fitBox(box, [x[0], y[0], x[1], y[1]], { pad: 0, stretch: !equal }), {
    x,
    y,
    ...rest,
  });
  if (title) tx(area.x + 24, area.y + 42, title, 'start', 'name');
  // Names may use the gap before the conclusion.
  const free = {
    x: room.x,
    y: room.y + (title ? MARGIN.title - 12 : 0),
    w: room.w + 60,
    h: room.h - (title ? MARGIN.title - 12 : 0),
  };
  return new Sketch(frame, { boxes: frame.boxes, curves: [], area: free }, frame);
}

/** The sign of parallel lines: arrowheads on a segment, pointing from a to b. */
export function parallelMark(a: Point, b: Point, count: number, fraction = 0.5, color: string = GUIDE): void {
  const direction = geoDir(a, b);
  const middle = geoMix(a, b, fraction);
  for (let i = 0; i < count; i++) {
    const tip = geoAt(middle, 24 * (i - (count - 1) / 2) + 7, direction);
    trace([geoAt(tip, 18, direction + 142), tip, geoAt(tip, 18, direction - 142)], color, 5);
  }
}
