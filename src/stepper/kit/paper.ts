/** A figure drawn in its own units. Names are placed last, clear of all that was drawn. */
import { begin } from './canvas';
import { C, type Colour } from './colours';
import { type Around, around } from './frame';
import { aroundPoint, besideLine, named, type Place, Room, widthOf } from './names';
import { printed } from './num';
import { scale } from './plot';
import { type Box, clipped, sampled } from './sample';
import { type Art, arrow, type Drawn, dot, ellipse, join, line, type Point, path, poly } from './svg';

export type Range = readonly [from: number, to: number];
/** A point in the figure's own units; the third one is for figures in space. */
export type Spot = readonly [x: number, y: number, z?: number];
type Fn = (x: number) => number;

export interface Look {
  width?: number;
  dash?: boolean;
  /** Written beside the line, where there is room. */
  name?: string | false;
  /** Where the name rather stands, in degrees. */
  toward?: number;
  /** The colour inside a closed line. */
  fill?: Colour;
}

const DASH = '4 3';
const clamp = (v: number, [from, to]: Range) => Math.min(Math.max(v, from), to);
export const grown = ([left, top, right, bottom]: Box, by: number): Box => [
  left - by,
  top - by,
  right + by,
  bottom + by,
];
const rad = Math.PI / 180;

/** The point of the unit circle at an angle in degrees; r times as far out. */
export const unitPoint = (degrees: number, r = 1): Point => [
  r * Math.cos(degrees * rad),
  r * Math.sin(degrees * rad),
];

interface Name {
  words: string;
  colour: Colour;
  places: Iterable<Place>;
}

/** Where a drawing stands in the picture, and the numbers that it shows there. */
export interface Frame {
  x: Range;
  y: Range;
  /** What the numbers fill. */
  box: Box;
  /** Where names may stand. */
  free: Box;
  /** Lines end at the edges. */
  cut: boolean;
}

export class Sketch implements Drawn {
  protected readonly art: Art[] = [];
  private readonly names: Name[] = [];
  protected readonly room: Room;
  /** The picture's place of each number. */
  readonly X: Fn;
  readonly Y: Fn;

  constructor(private readonly frame: Frame) {
    const [left, top, right, bottom] = frame.box;
    this.X = scale(...frame.x, left, right);
    this.Y = scale(...frame.y, bottom, top);
    this.room = new Room(frame.free);
    begin(this);
  }

  /** The picture's place of a point. */
  at = ([x, y]: Spot): Point => [this.X(x), this.Y(y)];

  // Lines

  line(a: Spot, b: Spot, colour: Colour = 'ink', { name, toward, ...look }: Look = {}): void {
    this.pen([this.at(a), this.at(b)], colour, look);
    if (name) this.along(a, b, name, toward, colour);
  }

  /** The line y = kx + b from edge to edge. */
  straight(k: number, b: number, colour: Colour = 'blue', look: Look = {}): void {
    this.curve((x) => k * x + b, colour, look);
  }

  /** A short piece of a tangent: through a point with a slope, so many pixels to both sides. */
  tangent(
    [x, y]: Spot,
    slope: number,
    colour: Colour = 'orange',
    { reach = 28, ...look }: Look & { reach?: number } = {},
  ): void {
    const dx = reach / Math.hypot(this.X(1) - this.X(0), slope * (this.Y(1) - this.Y(0)));
    this.line([x - dx, y - slope * dx], [x + dx, y + slope * dx], colour, { width: 2.6, ...look });
  }

  arrow(a: Spot, b: Spot, colour: Colour = 'blue', { width = 2, name, toward }: Look = {}): void {
    const [from, to] = [this.at(a), this.at(b)];
    this.art.push(arrow(...from, ...to, C[colour], width, [5 + 2 * width, 0.4]));
    this.room.line([from, to]);
    if (name) this.along(a, b, name, toward, colour);
  }

  /** The graph of a function; it ends at the edges and breaks where the function jumps or has a pole. */
  curve(f: Fn, colour: Colour = 'blue', look: Look & { x?: Range } = {}): void {
    const { x, box } = this.frame;
    const [from, to] = look.x ?? x;
    this.pen(
      sampled((at) => this.at([at, f(at)]), from, to, this.X(to) - this.X(from), box),
      colour,
      look,
    );
  }

  /** The way of a point that moves with t: a circle's arc, a spiral, a cycloid. */
  trace(way: (t: number) => Spot, [from, to]: Range, colour: Colour = 'blue', look: Look = {}): void {
    this.pen(
      sampled((t) => this.at(way(t)), from, to, 240, this.frame.box),
      colour,
      look,
    );
  }

  /** An open line through points. */
  path(points: readonly Spot[], colour: Colour = 'blue', look: Look = {}): void {
    this.pen(points.map(this.at), colour, look);
  }

  /** The sides of a polygon. */
  outline(corners: readonly Spot[], colour: Colour = 'ink', look: Look = {}): void {
    const points = corners.map(this.at);
    this.art.push(poly(points, C[look.fill ?? 'none'], this.edge(colour, look)));
    this.record([...points, points[0]!], colour, look);
  }

  /** A circle; its radius is in units, too. */
  circle(centre: Spot, r: number, colour: Colour = 'blue', look: Look = {}): void {
    this.ellipse(centre, r, r * Math.abs((this.X(1) - this.X(0)) / (this.Y(1) - this.Y(0))), colour, look);
  }

  ellipse(centre: Spot, rx: number, ry: number, colour: Colour = 'blue', look: Look = {}): void {
    const [x, y] = this.at(centre);
    const [a, b] = [Math.abs(this.X(rx) - this.X(0)), Math.abs(this.Y(ry) - this.Y(0))];
    this.art.push(ellipse(x, y, a, b, C[look.fill ?? 'none'], this.edge(colour, look)));
    const ring = Array.from({ length: 41 }, (_, k) => unitPoint(9 * k));
    this.record(
      ring.map(([u, v]): Point => [x + a * u, y - b * v]),
      colour,
      look,
    );
  }

  /** A dashed level through the whole figure. */
  level(y: number, colour: Colour = 'gold', look: Look = {}): void {
    const [from, to] = this.frame.x;
    this.path([[from, y], [to, y]], colour, { width: 1.2, dash: true, ...look }); // biome-ignore format: two ends
  }

  /** The same upwards. */
  upright(x: number, colour: Colour = 'guide', look: Look = {}): void {
    const [from, to] = this.frame.y;
    this.path([[x, from], [x, to]], colour, { width: 1.2, dash: true, toward: 90, ...look }); // biome-ignore format: two ends
  }

  /** Dashed lines from a point to both axes, or to one. */
  drop([x, y]: Point, axis: 'x' | 'y' | 'xy' = 'xy', colour: Colour = 'guide'): void {
    const [x0, y0] = this.origin();
    const look = { width: 1, dash: true };
    if (axis.includes('x')) this.line([x, y], [x, y0], colour, look);
    if (axis.includes('y')) this.line([x, y], [x0, y], colour, look);
  }

  // Areas: draw them before the lines

  fill(corners: readonly Spot[], colour: Colour = 'orange', opacity = 0.2): void {
    const points = corners.map(this.at);
    this.art.push(poly(points, C[colour], { opacity }));
  }

  /** The area between a graph and the x axis, or another graph. */
  under(
    f: Fn,
    [from, to]: Range,
    colour: Colour = 'blue',
    other: Fn = () => this.origin()[1],
    opacity = 0.2,
  ): void {
    const xs = Array.from({ length: 61 }, (_, k) => from + ((to - from) * k) / 60);
    const edge = (g: Fn) => xs.map((x): Point => [x, this.inside(g(x))]);
    this.fill([...edge(f), ...edge(other).reverse()], colour, opacity);
  }

  /** n columns under a graph, as high as it is at a share of their width: 0 on the left, 1 on the right. */
  bars(
    f: Fn,
    [from, to]: Range,
    n: number,
    colour: Colour | ((height: number) => Colour) = 'blue',
    share = 0.5,
  ): void {
    const width = (to - from) / n;
    for (let k = 0; k < n; k++) {
      const left = from + k * width;
      const height = f(left + share * width);
      const its = typeof colour === 'string' ? colour : colour(height);
      this.rect([left, this.origin()[1]], [left + width, height], its);
    }
  }

  /** A filled rectangle between two opposite corners. */
  rect([x1, y1]: Point, [x2, y2]: Point, colour: Colour = 'blue', opacity = 0.35): void {
    const [low, high] = [this.inside(y1), this.inside(y2)];
    const corners: Point[] = [[x1, low], [x2, low], [x2, high], [x1, high]]; // biome-ignore format: four corners
    this.art.push(poly(corners.map(this.at), C[colour], { opacity, stroke: C.white, width: 0.8 }));
  }

  // Points

  dot(
    p: Spot,
    colour: Colour = 'ink',
    { r = 3.6, open = false, name = '' as string | false, toward = 45 } = {},
  ): void {
    const [x, y] = this.at(p);
    this.art.push(open ? dot(x, y, C.white, r, { stroke: C[colour], width: 1.8 }) : dot(x, y, C[colour], r));
    this.room.box([x - r, y - r, x + r, y + r]);
    if (name) this.name(p, name, toward, colour, r + 3);
  }

  dots(points: readonly Spot[], colour: Colour = 'ink', look?: Parameters<Sketch['dot']>[2]): void {
    for (const p of points) this.dot(p, colour, look);
  }

  // Angles: their radius is in pixels of the picture

  /** The arc at a vertex, from the direction of p to that of q, counter-clockwise. */
  angle(vertex: Spot, p: Spot, q: Spot, r = 18, colour: Colour = 'orange', look: Look = {}): void {
    const o = this.at(vertex);
    const to = (end: Spot) => {
      const [x, y] = this.at(end);
      return Math.atan2(o[1] - y, x - o[0]) / rad;
    };
    const [start, end] = [to(p), to(q)];
    const sweep = (end - start + 720) % 360;
    const arc = Array.from({ length: 25 }, (_, k): Point => {
      const [x, y] = unitPoint(start + (sweep * k) / 24, r);
      return [o[0] + x, o[1] - y];
    });
    const { name, ...rest } = look;
    this.pen(arc, colour, { width: 1.6, ...rest });
    if (name) {
      const places = [0.5, 0.35, 0.65, 0.2, 0.8].map((share) => ({
        p: o,
        toward: start + sweep * share,
        gap: r + 3,
      }));
      this.names.push({
        words: name,
        colour,
        places: [...places, ...aroundPoint(arc[12]!, start + sweep / 2, 3)],
      });
    }
  }

  /** The mark of a right angle at a vertex, between the directions to two points. */
  square(vertex: Spot, p: Spot, q: Spot, colour: Colour = 'ochre', size = 8): void {
    const o = this.at(vertex);
    const toward = (end: Spot): Point => {
      const [dx, dy] = [this.at(end)[0] - o[0], this.at(end)[1] - o[1]];
      const length = Math.hypot(dx, dy) || 1;
      return [(dx * size) / length, (dy * size) / length];
    };
    const [[ax, ay], [bx, by]] = [toward(p), toward(q)];
    const [x, y] = o;
    this.pen([[x + ax, y + ay], [x + ax + bx, y + ay + by], [x + bx, y + by]], colour, { width: 1.2 }); // biome-ignore format: three points
  }

  // Names: they may be asked for at any time, and find their places at the end

  /** A name beside a point, towards a direction in degrees where there is room. */
  name(p: Spot, words: string | number, toward = 45, colour: Colour = 'ink', gap = 7): void {
    this.names.push({ words: String(words), colour, places: aroundPoint(this.at(p), toward, gap) });
  }

  /** A name or a length beside the middle of a segment, on the side of a direction. */
  along(a: Spot, b: Spot, words: string | number, toward?: number, colour: Colour = 'ink'): void {
    const [[x1, y1], [x2, y2]] = [this.at(a), this.at(b)];
    const side = toward ?? Math.atan2(x2 - x1, y2 - y1) / rad + (x2 < x1 ? 180 : 0);
    const places = [0.5, 0.4, 0.6, 0.3, 0.7].flatMap((share) => {
      const p: Point = [x1 + share * (x2 - x1), y1 + share * (y2 - y1)];
      return [0, 180, 30, -30].map((turn) => ({ p, toward: side + turn, gap: 4 }));
    });
    this.names.push({ words: String(words), colour, places });
  }

  /** Words on the first of these points where they touch nothing. */
  center(points: readonly Spot[], words: string | number, colour: Colour = 'ink'): void {
    const on = points.map((p) => ({ p: this.at(p), toward: 90, gap: -6 }));
    this.names.push({
      words: String(words),
      colour,
      places: [...on, ...aroundPoint(this.at(points[0]!), 90, -6)],
    });
  }

  /** Shapes drawn in the picture's own units, for what has no word here. */
  add(...art: Art[]): void {
    this.art.push(...art);
  }

  /** Plain axes through 0, or along the edge next to it. */
  axes(which: string, [nameX, nameY]: readonly string[]): void {
    const [left, top, right, bottom] = this.frame.box;
    const [x, y] = this.at(this.origin());
    const draw = (from: Point, to: Point) => {
      this.art.push(line(...from, ...to, C.guide, 1.2));
      this.room.line([from, to]);
    };
    if (which.includes('x')) draw([left - 6, y], [right + 6, y]);
    if (which.includes('y')) draw([x, bottom + 6], [x, top - 6]);
    const label = (words: string, p: Point, towards: readonly number[]) =>
      this.names.push({ words, colour: 'guide', places: towards.map((toward) => ({ p, toward, gap: 4 })) });
    if (nameX) label(nameX, [right + 6, y], [0, -135, 135]);
    if (nameY) label(nameY, [x, top - 6], [90, 0, 180]);
  }

  /** The number of a place on an axis, or a name for it. */
  tick(axis: 'x' | 'y', at: number, words: string | number = printed(at), colour: Colour = 'guide'): void {
    const [x0, y0] = this.origin();
    const [x, y] = this.at(axis === 'x' ? [at, y0] : [x0, at]);
    this.art.push(axis === 'x' ? line(x, y, x, y + 3, C.guide) : line(x - 3, y, x, y, C.guide));
    const sides = axis === 'x' ? [-90, 90, -45, -135, 45, 135] : [180, 0, 135, -135, 45, -45];
    const places = [5, 10, 17].flatMap((gap) => sides.map((toward) => ({ p: [x, y] as const, toward, gap })));
    // A dot on the axis pushes it a little further out, not aside.
    places.splice(1, 0, { ...places[0]!, gap: 7 });
    this.names.push({ words: String(words), colour, places });
  }

  finish(): string {
    for (const { words, colour, places } of this.names) {
      this.art.push(named(words, C[colour], this.room.place(places, widthOf(words))));
    }
    return join(this.art);
  }

  // Behind the words

  /** Where the axes meet, or the nearest point to it. */
  private origin = (): Point => [clamp(0, this.frame.x), clamp(0, this.frame.y)];

  /** Areas end at the edge, too. */
  private inside = (y: number) => (this.frame.cut ? clamp(y, this.frame.y) : y);

  private edge = (colour: Colour, { width = 2, dash }: Look) => ({
    stroke: C[colour],
    width,
    dash: dash ? DASH : undefined,
  });

  private pen(points: readonly (Point | null)[], colour: Colour, look: Look): void {
    const { cut, box } = this.frame;
    const parts = clipped(points, cut ? grown(box, 1) : grown(box, 2000));
    if (!parts.length) return;
    const art = parts.flatMap((part) => [null, ...part]);
    this.art.push(path(art, C[colour], look.width ?? 2, look.dash ? DASH : undefined));
    const last = parts.at(-1)!;
    for (const part of parts) this.record(part, colour, part === last ? look : {});
  }

  /** Names keep clear of it. */
  private record(points: readonly Point[], colour: Colour, { name, toward = 135 }: Look): void {
    this.room.line(points);
    if (name) this.names.push({ words: name, colour, places: besideLine(points, toward) });
  }
}

export type Ticks = readonly (number | readonly [at: number, words: string])[];

export interface PaperOptions extends Around {
  /** Numbers along the axes; a place may have a name of its own: `[0, 1, [2.5, 'x₀']]`. */
  ticksX?: Ticks;
  ticksY?: Ticks;
  /** What the axes are called. */
  names?: readonly [x: string, y: string];
  /** Which axes are drawn; both, when left out. */
  axes?: 'x' | 'y' | 'xy' | '';
  /** One scale for both axes; otherwise each fills its length. */
  equal?: boolean;
}

/** Axes as large as the figure allows, and the sketch on them. */
export function paper(x: Range, y: Range, options: PaperOptions = {}): Sketch {
  const { ticksX = [], ticksY = [], names = [], axes = 'xy', equal = false } = options;
  const { art, box: free } = around(options);
  const [left, top, right, bottom] = free;
  // What hangs below or left of an axis needs no margin where the range itself goes on there.
  const beyond = (need: number, [from, to]: Range, length: number) =>
    Math.max(12, need - ((clamp(0, [from, to]) - from) * length) / (to - from));
  const widest = Math.max(
    0,
    ...ticksY.map((tick) => widthOf(typeof tick === 'number' ? printed(tick) : tick[1])),
  );
  const box: Box = [
    left + beyond(widest ? widest + 14 : 22, x, right - left - 50),
    top + (names[1] ? 22 : 18),
    right - (names[0] ? 12 + widthOf(names[0]) : 22),
    bottom - beyond(22, y, bottom - top - 30),
  ];
  const g = new Sketch({ x, y, box: equal ? fitted(box, x, y) : box, free: grown(free, -2), cut: true });
  g.add(art);
  g.axes(axes, names);
  for (const tick of ticksX) typeof tick === 'number' ? g.tick('x', tick) : g.tick('x', ...tick);
  for (const tick of ticksY) typeof tick === 'number' ? g.tick('y', tick) : g.tick('y', ...tick);
  return g;
}

/** The unit circle on its axes, as trigonometry reads it. */
export function unitCircle({ top = 1, ...options }: PaperOptions & { top?: number } = {}): Sketch {
  const g = paper([-1.4, 1.4], [-top, top], { equal: true, ...options });
  g.circle([0, 0], 1, 'guide', { width: 1.3 });
  return g;
}

/** A figure without axes, in one scale: geometry, a scheme. Lines may leave the range. */
export function sketch(x: Range, y: Range, options: Around = {}): Sketch {
  const { art, box } = around(options);
  const g = new Sketch({ x, y, box: fitted(grown(box, -14), x, y), free: grown(box, -2), cut: false });
  g.add(art);
  return g;
}

/** The largest part in the middle of a box in which both ranges have one scale. */
export function fitted([left, top, right, bottom]: Box, x: Range, y: Range): Box {
  const [across, up] = [x[1] - x[0], y[1] - y[0]];
  const unit = Math.min((right - left) / across, (bottom - top) / up);
  const [cx, cy, w, h] = [(left + right) / 2, (top + bottom) / 2, (unit * across) / 2, (unit * up) / 2];
  return [cx - w, cy - h, cx + w, cy + h];
}
