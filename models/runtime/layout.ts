/** Layouts: from model coordinates to places on the stage. All places are design pixels, y downwards. */

export type Point = [number, number];
/** [left, bottom, right, top] in model units. */
export type Bounds = readonly [number, number, number, number];

export interface Area {
  x: number;
  y: number;
  w: number;
  h: number;
}

export interface FigureLayout {
  /** Design pixels per model unit (along x where the axes differ). */
  unit: number;
  X(x: number): number;
  Y(y: number): number;
  /** The model range shown inside the margins. */
  view: [number, number, number, number];
  area: Area;
  W: number;
  H: number;
}

/** What a handle or a stroke needs of a layout. */
export type Maps = Pick<FigureLayout, 'X' | 'Y'>;

/** Stage pixels as they are, for figures laid out without model units. */
export const PIXELS: Maps = { X: (x) => x, Y: (y) => y };

const SMALLEST_UNIT = 1e-6;

/** Places `bounds` in a box; with `stretch` each axis fills it on its own scale. */
export function fitBox(
  box: Area | readonly [number, number, number, number],
  bounds: Bounds,
  { pad = 96, stretch = false } = {},
): FigureLayout {
  const area = 'x' in box ? { x: box.x, y: box.y, w: box.w, h: box.h } : toArea(box);
  const unitX = unitFor(area.w, pad, bounds[0], bounds[2]);
  const unitY = unitFor(area.h, pad, bounds[1], bounds[3]);
  const both = Math.min(unitX, unitY);
  return layout(area, bounds, pad, stretch ? unitX : both, stretch ? unitY : both);
}

const toArea = ([x, y, w, h]: readonly [number, number, number, number]): Area => ({ x, y, w, h });

/** Design pixels per unit when a length of `size` less its margins shows the range. */
export const unitFor = (size: number, pad: number, from: number, to: number) =>
  Math.max(SMALLEST_UNIT, (size - 2 * pad) / (to - from));

export function layout(
  area: Area,
  bounds: Bounds,
  pad: number,
  unitX: number,
  unitY: number,
  yUp = true,
): FigureLayout {
  const cx = (bounds[0] + bounds[2]) / 2;
  const cy = (bounds[1] + bounds[3]) / 2;
  const mx = area.x + area.w / 2;
  const my = area.y + area.h / 2;
  const hx = (area.w / 2 - pad) / unitX;
  const hy = (area.h / 2 - pad) / unitY;
  const up = yUp ? -1 : 1;
  return {
    unit: unitX,
    X: (x) => mx + (x - cx) * unitX,
    Y: (y) => my + up * (y - cy) * unitY,
    view: [cx - hx, cy - hy, cx + hx, cy + hy],
    area,
    W: area.w,
    H: area.h,
  };
}

/** The place on the stage of a model point. */
export const toStage =
  (L: Maps) =>
  ([x, y]: readonly [number, number]): Point => [L.X(x), L.Y(y)];

/** The model point at a place on the stage. */
export function invert(L: Maps, x: number, y: number): Point {
  return [(x - L.X(0)) / (L.X(1) - L.X(0)), (y - L.Y(0)) / (L.Y(1) - L.Y(0))];
}

export const clamp = (value: number, lo: number, hi: number) => Math.min(hi, Math.max(lo, value));

/** The nearest value of the grid `origin`, `origin ± step`, …, kept within [lo, hi]. */
export function snapTo(value: number, step: number, lo = -Infinity, hi = Infinity, origin = 0): number {
  const snapped = step ? origin + step * Math.round((value - origin) / step) : value;
  // Whole multiples of 0.1 carry rounding noise that must not reach a comparison.
  return clamp(Number(snapped.toFixed(10)), lo, hi);
}

/** The two points where the line y = kx + b leaves the box, or null when it misses it. */
export function clipLine(k: number, b: number, [x0, y0, x1, y1]: Bounds): [Point, Point] | null {
  const candidates: Point[] = [
    [x0, k * x0 + b],
    [x1, k * x1 + b],
  ];
  if (Math.abs(k) > 1e-9) candidates.push([(y0 - b) / k, y0], [(y1 - b) / k, y1]);
  const near = 1e-6;
  const inside = candidates.filter(
    ([x, y]) => x >= x0 - near && x <= x1 + near && y >= y0 - near && y <= y1 + near,
  );
  let best: [Point, Point] | null = null;
  let longest = -1;
  inside.forEach((p, i) => {
    for (const q of inside.slice(i + 1)) {
      const length = Math.hypot(p[0] - q[0], p[1] - q[1]);
      if (length <= longest) continue;
      longest = length;
      best = [p, q];
    }
  });
  return best;
}

/** An oblique view of space: x to the right, z up, y receding to the upper right. */
export type Projection = (x: number, y: number, z: number) => Point;
export const proj3 =
  (cx: number, cy: number, s: number): Projection =>
  (x, y, z) => [cx + s * (x + 0.55 * y), cy - s * (z + 0.42 * y)];

type Place = readonly [number, number];

/** A line may pass its points this far off, in stage pixels: nobody sees it. */
const UNSEEN = 0.2;

/** How far the way between two places turns from a direction: at most half a turn to either side. */
function turnOf(from: Place, to: Place, direction = 0): number {
  const turn = Math.atan2(to[1] - from[1], to[0] - from[0]) - direction;
  return turn - 2 * Math.PI * Math.round(turn / (2 * Math.PI));
}

/** The same line through fewer points: those on a straight way add nothing, and each costs time in every drawing. */
export function thinned(points: readonly Place[]): readonly Place[] {
  if (points.length < 8) return points;
  const kept = [points[0]];
  let [from, last] = [points[0], points[0]];
  // The turns from the last point kept that pass all points since, seen from the direction of the first of these.
  let [direction, below, above, reach] = [0, 0, 0, 0];
  for (const point of points) {
    let length = Math.hypot(point[0] - from[0], point[1] - from[1]);
    let turn = reach && turnOf(from, point, direction);
    if (reach && (length < reach || turn < below || turn > above)) {
      kept.push(last);
      from = last;
      reach = 0;
      length = Math.hypot(point[0] - from[0], point[1] - from[1]);
    }
    last = point;
    if (length <= UNSEEN) continue;
    if (!reach) {
      direction = turnOf(from, point);
      turn = 0;
      [below, above] = [-Math.PI, Math.PI];
    }
    below = Math.max(below, turn - UNSEEN / length);
    above = Math.min(above, turn + UNSEEN / length);
    reach = length;
  }
  return [...kept, last];
}

/** Points as the coordinates of a polyline or path, one decimal each. */
export const coords = (points: Iterable<Place>, between = ' ') =>
  thinned([...points])
    .map(([x, y]) => `${x.toFixed(1)},${y.toFixed(1)}`)
    .join(between);
