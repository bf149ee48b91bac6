/** A sketch on axes: graphs, and what leads from a point to the axes. */
import { type AxesFrame, type AxesOptions, axes, axisLabel, type Range } from './axes';
import { type Color, colorOf } from './colors';
import { scene } from './figure';
import { geoLen, geoMix } from './geometry';
import { type Box, boxHit, dropTick, type LabelSpace } from './labels';
import { type Area, type Bounds, clamp, clipLine, fitBox, type Point } from './layout';
import { sampleLine, steady } from './names';
import { plotSample } from './sample';
import { aboveNote, dashed, type Look, Sketch } from './sketch';
import { trace, tx } from './strokes';
import { ticksAvoid, ticksUp } from './ticks';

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

export class Paper extends Sketch {
  private readonly bounds: Bounds;
  private readonly lines: Point[][] = [];

  constructor(
    private readonly frame: AxesFrame,
    S: LabelSpace,
  ) {
    super(frame, S, { over: true });
    this.bounds = [frame.x[0], frame.y[0], frame.x[1], frame.y[1]];
  }

  /** The line y = kx + b from edge to edge. */
  straight(k: number, b: number, color: Color = 'blue', look: Look = {}): void {
    const ends = clipLine(k, b, this.bounds);
    if (ends) this.line(...ends, color, look);
  }

  /** The graph of a function; it ends at the edges and breaks at poles. */
  curve(f: (x: number) => number, color: Color = 'blue', look: Look & { x?: Range } = {}): void {
    const [x0, y0, x1, y1] = this.bounds;
    const [from, to] = look.x ?? [x0, x1];
    const unit = [this.X(1) - this.X(0), this.Y(0) - this.Y(1)];
    for (const piece of plotSample(f, Math.max(x0, from), Math.min(x1, to), y0, y1, 3 / unit[0], unit[1])) {
      const points = piece.map(this.at);
      trace(points, colorOf(color), look.width ?? 5, dashed(look), look.opacity);
      this.record(spaced(points), color, this.frame.curves);
    }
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

  /** Dashed lines from a point to both axes, or to one. */
  drop([x, y]: Point, axis: 'x' | 'y' | 'xy' = 'xy'): void {
    const [x0, y0, x1, y1] = this.bounds;
    const look = { width: 3, dash: true };
    const to = (end: Point) => {
      this.line([x, y], end, 'guide', look);
      // Unlike other guides, these may run along an axis, through its numbers.
      this.lines.push(sampleLine(this.at([x, y]), this.at(end)));
    };
    if (axis.includes('x')) to([x, clamp(0, y0, y1)]);
    if (axis.includes('y')) to([clamp(0, x0, x1), y]);
  }

  /** A point's name with its coordinates. */
  coordinates(p: Point, name: string, toward = 90, color: Color = 'orange', gap = 30): void {
    this.name(p, `${name}(${p.map((value) => steady(value)).join(', ')})`, toward, color, gap);
  }

  /** The numbers of the axes also stand over guides. */
  protected override record(points: Point[], color: Color, list = this.lines): void {
    super.record(points, color);
    if (color !== 'grey' && color !== 'guide') list.push(points);
  }

  protected override giveWay(spots: readonly Box[]): void {
    const { frame, S } = this;
    const { ticks, origin } = frame;
    ticksUp(frame);
    ticksAvoid(frame, this.lines);
    for (const text of origin ? [...ticks, origin] : ticks)
      if (spots.some((spot) => boxHit(spot, text.box))) dropTick(text);
    S.boxes = frame.boxes.filter(({ off }) => !off);
  }
}

export interface PaperOptions extends Pick<AxesOptions, 'step' | 'grid' | 'names' | 'labels'> {
  /** The line above the figure. */
  title?: string;
  /** One scale for both axes; otherwise each fills its length. */
  equal?: boolean;
}

/** What stands around the axes: title, arrows and names, and numbers where an axis is at the edge. */
const MARGIN = { title: 68, tip: 52, numbers: 62, edge: 20, digit: 18 };

/** Axes as large as the area allows, and what is drawn on them. */
export function paper(area: Area, x: Range, y: Range, options: PaperOptions = {}): Paper {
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
  return new Paper(frame, { boxes: frame.boxes, curves: [], area: free });
}
