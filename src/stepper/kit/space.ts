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
  ) {
    super(frame);
  }

  override at = (p: Spot): Point => {
    const [x, y] = flat(p, this.view);
    return [this.X(x), this.Y(y)];
  };

  /** A plane or a face with these corners; one that stands before others lets them shine through. */
  face(corners: readonly Spot[], colour: Colour = 'blue', look: Look = {}): void {
    this.fill(corners, colour, 0.12);
    this.outline(corners, colour, { width: 1.3, ...look });
  }

  /** The circle of a height about a point, dashed where something hides it. */
  ring([x, y, z = 0]: Spot, r: number, colour: Colour = 'blue', look: Look = {}): void {
    this.trace((t) => [x + r * Math.cos(t), y + r * Math.sin(t), z], [0, 2 * Math.PI], colour, look);
  }

  /** A prism, a frustum, or a pyramid with one point on top; edges behind are dashed. */
  solid(base: readonly Spot[], top: readonly Spot[], colour: Colour = 'blue'): void {
    const n = base.length;
    const [below, above] = [(k: number) => base[k % n]!, (k: number) => top[k % top.length]!];
    const side = (k: number) => [below(k), below(k + 1), above(k + 1), above(k)];
    // A face that looks away is seen the wrong way round.
    const turn = (corners: readonly Spot[]) => Math.sign(turned(corners.map((p) => this.at(p))));
    const behind = (k: number) => turn(side(k)) !== turn(base);
    const sides = Array.from(base, (_, k) => k);
    for (const k of sides) if (!behind(k)) this.fill(side(k), colour, 0.1);
    for (const k of sides) {
      this.line(below(k), below(k + 1), colour, behind(k) ? BEHIND : EDGE);
      this.line(below(k), above(k), colour, behind(k) && behind(k + n - 1) ? BEHIND : EDGE);
    }
    if (top.length > 1) this.outline(top, colour, EDGE);
  }

  /** A cylinder, a frustum of a cone, or a cone with no upper radius, standing on a point. */
  round([x, y, z = 0]: Spot, r: number, height: number, upper = r, colour: Colour = 'blue'): void {
    const at = (radius: number, up: number) => (t: number): Spot => [
      x + radius * Math.cos(t), y + radius * Math.sin(t), z + up,
    ]; // biome-ignore format: one point
    const front = Array.from({ length: 25 }, (_, k) => at(r, 0)(Math.PI * (1 + k / 24)));
    const [left, right] = [at(upper, height)(Math.PI), at(upper, height)(0)];
    this.fill([...front, right, left], colour, 0.1);
    this.trace(at(r, 0), [0, Math.PI], colour, BEHIND);
    this.path([left, ...front, right], colour, EDGE);
    if (upper) this.ring([x, y, z + height], upper, colour, EDGE);
  }
}

/** Twice the area of a polygon; its sign says which way round the corners run. */
const turned = (corners: readonly Point[]): number =>
  corners.reduce((sum, [x, y], k) => {
    const [nextX, nextY] = corners[(k + 1) % corners.length]!;
    return sum + x * nextY - nextX * y;
  }, 0);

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
  const g = new Space(frame, view);
  g.add(art);
  return g;
}
