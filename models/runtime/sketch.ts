/** A figure drawn in its own units. Names are placed last, clear of all that was drawn and of the handles. */
import { areaColor, type Color, colorOf, GUIDE, wordColor } from './colors';
import { scene, svg } from './figure';
import { edges, geoAt, geoDir, geoMix } from './geometry';
import type { Box, LabelSpace } from './labels';
import { type Area, type Maps, PIXELS, type Point, toStage } from './layout';
import {
  centred,
  geoAlong,
  geoName,
  geoPin,
  geoPlace,
  geoSpace,
  measureNames,
  type PlaceOptions,
  sampleLine,
} from './names';
import { arc, arrow, dotXY, poly, seg, trace } from './strokes';

/** The row at the bottom of the stage that belongs to the note. */
const NOTE = 56;

export const aboveNote = (area: Area): Area => ({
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
export const dashed = ({ dash }: Look) => (dash ? DASH : undefined);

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

  constructor(
    private readonly L: Maps,
    /** What the names keep clear of. */
    readonly S: LabelSpace,
    private readonly look: PlaceOptions = { large: true },
  ) {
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
    const head = arrow(this.L, ...a, ...b, colorOf(color), look.width ?? 5, dashed(look));
    this.record(sampleLine(this.at(a), this.at(b)), color);
    this.record(head, color);
  }

  /** Names keep clear of every line but the background. */
  protected record(points: Point[], color: Color): void {
    if (color !== 'grey') this.S.curves.push(points);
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

  // Areas: draw them before the lines

  /** A pale area with these corners. */
  fill(corners: Point[], color: Color = 'orange', opacity = 0.6): void {
    poly(this.L, corners, areaColor(color), 'none', 0, opacity);
  }

  // Points

  dot(p: Point, color: Color = 'ink', { r = 9, open = false } = {}): void {
    const [x, y] = this.at(p);
    if (open) dotXY(x, y, r, colorOf('white'), colorOf(color), 4);
    else dotXY(x, y, r, colorOf(color), colorOf('white'), 3);
    this.spots.push([x - r, y - r, x + r, y + r]);
  }

  // Names: they may be asked for at any time, and find their places at the end

  /** A name beside a point, towards a direction in degrees where there is room. */
  name(p: Point, text: string, toward = 45, color: Color = 'ink', gap = 14): void {
    this.later(text, color, (look) => geoName(scene, this.S, this.at(p), text, toward, gap, look));
  }

  /** A name or a length beside the middle of a segment, towards a direction in degrees. */
  along(a: Point, b: Point, text: string, toward: number, color: Color = 'ink'): void {
    this.later(text, color, (look) => geoAlong(scene, this.S, this.at(a), this.at(b), text, toward, look));
  }

  /** A text centred on the first of these points where it touches nothing. */
  center(points: Point[], text: string, color: Color = 'ink'): void {
    const candidates = points.map((p, cost) => ({ p: this.at(p), cost, ...centred(this.look) }));
    this.later(text, color, (look) => geoPlace(scene, this.S, candidates, text, look));
  }

  /** A text that stays where it is put, so many pixels right of a point and below it: see `geoPin`. */
  pin(p: Point, text: string, offset: Point, color: Color = 'ink'): void {
    this.later(text, color, (look) => geoPin(scene, this.S, this.at(p), text, offset, look));
  }

  /** Keeps a name until all is drawn: `place` then finds its place. */
  later(text: string, color: Color, place: (look: PlaceOptions) => void): void {
    this.names.push({ text, place: () => place({ ...this.look, color: wordColor(color) }) });
  }

  /** What must give way to points and handles before the names are placed. */
  protected giveWay(_spots: readonly Box[]): void {}

  /** Returns all that its names and those of the next sketch keep clear of. */
  finish(taken: readonly Box[]): readonly Box[] {
    const { S } = this;
    const spots = [...this.spots, ...taken];
    this.giveWay(spots);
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

/** The sign of parallel lines: arrowheads on a segment, pointing from a to b. */
export function parallelMark(a: Point, b: Point, count: number, fraction = 0.5, color: string = GUIDE): void {
  const direction = geoDir(a, b);
  const middle = geoMix(a, b, fraction);
  for (let i = 0; i < count; i++) {
    const tip = geoAt(middle, 24 * (i - (count - 1) / 2) + 7, direction);
    trace([geoAt(tip, 18, direction + 142), tip, geoAt(tip, 18, direction - 142)], color, 5);
  }
}
