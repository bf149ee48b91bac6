/** Figures in space, seen obliquely from above: x runs to the right, y into the depth, z up. */
import type { Colour } from './colours';
import { type Around, around } from './frame';
import { type Frame, fitted, grown, type Look, type Range, Sketch, type Spot, unitPoint } from './paper';
import type { Point } from './svg';

/** How far a unit of depth moves to the right and up. */
type View = readonly [right: number, up: number];

const EDGE = { width: 1.6 };
const BEHIND = { width: 1.2, dash: true };

/** Every point may have a height: `g.line([0, 0], [1, 0, 2])`. */
export class Space extends Sketch {
  constructor(
    frame: Frame,
    private readonly view: View,
    private readonly ground: readonly [x: Range, y: Range],
  ) {
    super(frame);
  }

  override at = (p: Spot): Point => {
    const [x, y] = flat(p, this.view);
    return [this.X(x), this.Y(y)];
  };

  /** A level plane as wide and deep as the figure, named in one of its corners. */
  plane(name = '', z = 0, colour: Colour = 'guide'): void {
    const [[left, right], [front, back]] = this.ground;
    this.face([[left, front, z], [right, front, z], [right, back, z], [left, back, z]], colour); // biome-ignore format: four corners
    const [x, y] = [0.08 * (right - left), 0.2 * (back - front)];
    if (name) this.center([[left + x, front + y, z], [right - x, back - y, z], [left + x, back - y, z], [right - x, front + y, z]], name, 'blue'); // biome-ignore format: four corners
  }

  /** A plane or a face with these corners; one that stands before others lets them shine through. */
  face(corners: readonly Spot[], colour: Colour = 'blue', look: Look = {}): void {
    this.fill(corners, colour, 0.12);
    this.outline(corners, colour, { width: 1.3, ...look });
  }

  /** The arc lies in the plane of its two sides. */
  override angle(vertex: Spot, p: Spot, q: Spot, r = 24, colour: Colour = 'orange', look: Look = {}): void {
    const { name, ...rest } = look;
    const [u, v] = [unit(minus(p, vertex)), unit(minus(q, vertex))];
    const size = r / (this.X(1) - this.X(0));
    const way = (share: number): Spot => {
      const [a, b, c] = unit([0, 1, 2].map((k) => (1 - share) * u[k]! + share * v[k]!));
      return [vertex[0] + size * a!, vertex[1] + size * b!, (vertex[2] ?? 0) + size * c!];
    };
    this.trace(way, [0, 1], colour, { width: 1.6, ...rest });
    const [[x, y], [midX, midY]] = [this.at(vertex), this.at(way(0.5))];
    if (name) this.name(way(0.5), name, (Math.atan2(y - midY, midX - x) * 180) / Math.PI, colour, 4);
  }

  /** The circle of a height about a point, dashed where something hides it. */
  ring([x, y, z = 0]: Spot, r: number, colour: Colour = 'blue', look: Look = {}): void {
    this.trace((t) => [x + r * Math.cos(t), y + r * Math.sin(t), z], [0, 2 * Math.PI], colour, look);
  }

  /** Any solid without dents: a prism or a frustum from its base and top, a pyramid, an octahedron; edges behind are dashed. */
  solid(base: readonly Spot[], top: readonly Spot[] = [], colour: Colour = 'blue'): void {
    const corners = [...base, ...top];
    const [right, up] = this.view;
    const faces = facesOf(corners).map(({ out, on }) => ({ on, seen: inner(out, [right, -1, up]) > 1e-9 }));
    for (const { on, seen } of faces) if (seen) this.fill(inOrder(on.map((k) => corners[k]!), this.at), colour, 0.1); // biome-ignore format: one thought
    for (const [a, p] of corners.entries())
      for (const [b, q] of corners.entries()) {
        const both = a < b ? faces.filter(({ on }) => on.includes(a) && on.includes(b)) : [];
        if (both.length > 1)
          both.some(({ seen }) => seen) ? this.line(p, q, colour, EDGE) : this.line(p, q, 'guide', BEHIND);
      }
  }

  /** A cylinder, a frustum of a cone, or a cone with no upper radius, standing on a point. */
  round([x, y, z = 0]: Spot, r: number, height: number, upper = r, colour: Colour = 'blue'): void {
    const at = (radius: number, up: number) => (t: number): Spot => [
      x + radius * Math.cos(t), y + radius * Math.sin(t), z + up,
    ]; // biome-ignore format: one point
    const front = Array.from({ length: 25 }, (_, k) => at(r, 0)(Math.PI * (1 + k / 24)));
    const [left, right] = [at(upper, height)(Math.PI), at(upper, height)(0)];
    this.fill([...front, right, left], colour, 0.1);
    this.trace(at(r, 0), [0, Math.PI], 'guide', BEHIND);
    this.path([left, ...front, right], colour, EDGE);
    if (upper) this.ring([x, y, z + height], upper, colour, EDGE);
  }
}

const minus = (p: Spot, q: Spot) => [p[0] - q[0], p[1] - q[1], (p[2] ?? 0) - (q[2] ?? 0)];
const inner = (p: readonly number[], q: readonly number[]) => p.reduce((sum, x, k) => sum + x * q[k]!, 0);
const unit = (p: readonly number[]) => p.map((x) => x / (Math.hypot(...p) || 1));

interface Face {
  /** The way out of the solid. */
  out: readonly number[];
  /** The corners on it, by their place in the list. */
  on: readonly number[];
}

/** The faces of a solid without dents: planes through three corners with all others on one side. */
function facesOf(corners: readonly Spot[]): Face[] {
  const faces = new Map<string, Face>();
  for (const [a, p] of corners.entries()) {
    const ways = corners.map((corner) => minus(corner, p) as Vector);
    for (const [b, [x1, y1, z1]] of ways.entries())
      for (const [x2, y2, z2] of a === b ? [] : ways.slice(Math.max(a, b) + 1)) {
        const out: Vector = [y1 * z2 - z1 * y2, z1 * x2 - x1 * z2, x1 * y2 - y1 * x2];
        const above = ([x, y, z]: Vector) => out[0] * x + out[1] * y + out[2] * z;
        // Each three come in both orders, and one of them looks out.
        if (ways.some((way) => above(way) > 1e-9)) continue;
        const on = ways.flatMap((way, k) => (above(way) > -1e-9 ? [k] : []));
        if (on.length < corners.length) faces.set(on.join(), { out, on });
      }
  }
  return [...faces.values()];
}
type Vector = [number, number, number];

/** The corners of a face one after the other, as they stand round its middle. */
function inOrder(corners: readonly Spot[], at: (p: Spot) => Point): Spot[] {
  const middle = [0, 1].map((k) => corners.reduce((sum, p) => sum + at(p)[k]!, 0) / corners.length);
  const turn = (p: Spot) => Math.atan2(at(p)[1] - middle[1]!, at(p)[0] - middle[0]!);
  return [...corners].sort((p, q) => turn(p) - turn(q));
}

/** The point of the plane at which a point of space is seen. */
const flat = ([x, y, z = 0]: Spot, [right, up]: View): Point => [x + right * y, z + up * y];

/** The corners of a regular polygon about a point, level in space. */
export const regular = (n: number, r = 1, [x, y, z]: Spot = [0, 0], turn = 0): Spot[] =>
  Array.from({ length: n }, (_, k) => {
    const [dx, dy] = unitPoint(turn + (360 * k) / n, r);
    return [x + dx, y + dy, z];
  });

export interface SpaceOptions extends Around {
  /** Seen from straight ahead, so that level circles stand upright in the picture: for round solids. */
  ahead?: boolean;
}

/** A sketch of the room between these numbers. */
export function space(x: Range, y: Range, z: Range, options: SpaceOptions = {}): Space {
  const view: View = options.ahead ? [0, 0.3] : [0.5, 0.42];
  const { art, box } = around(options);
  const corners = x.flatMap((a) => y.flatMap((b) => z.map((c) => flat([a, b, c], view))));
  const [xs, ys] = [corners.map(([a]) => a), corners.map(([, b]) => b)];
  const [across, up]: Range[] = [xs, ys].map((all): Range => [Math.min(...all), Math.max(...all)]);
  const frame = {
    x: across!,
    y: up!,
    box: fitted(grown(box, -14), across!, up!),
    free: grown(box, -2),
    cut: false,
  };
  const g = new Space(frame, view, [x, y]);
  g.add(art);
  return g;
}
