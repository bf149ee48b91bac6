/** Where a name goes: the nearest place where it touches no line, no dot and no other name. */
import { C, ink } from './colours';
import type { Box } from './sample';
import { type Point, written } from './svg';

/** A place to try: the name's box touches `p` with the side or corner that looks back from `toward`. */
export interface Place {
  p: Point;
  /** In degrees, counted as in mathematics. */
  toward: number;
  gap: number;
}

/** A name is set in 12 px, reaches this far above and below its base line, and keeps this far from the rest. */
const [ASCENT, DESCENT, CLEAR] = [9, 3, 2];

const [WIDE, FLAT] = [/[\u2e80-\uffef←-⇿…—]/, /[ ₀-₎⁰-⁾¹²³.,:;'′|!()[\]ijlftrI]/];
const letter = (c: string) => (WIDE.test(c) ? 12 : FLAT.test(c) ? 4.6 : /[A-Zmwω%]/.test(c) ? 9 : 7);
const letters = new Map<string, number>();
/** The width of a name in pixels, near enough. */
export function widthOf(name: string): number {
  let sum = 0;
  for (const c of name) {
    const width = letters.get(c) ?? letter(c);
    letters.set(c, width);
    sum += width;
  }
  return sum;
}

/** The box of a name at a place. */
export function boxAt({ p: [x, y], toward, gap }: Place, width: number): Box {
  const [dx, dy] = [Math.cos((toward * Math.PI) / 180), -Math.sin((toward * Math.PI) / 180)];
  const longest = Math.max(Math.abs(dx), Math.abs(dy));
  const height = ASCENT + DESCENT;
  const left = x + (dx / longest) * (width / 2 + gap) - width / 2;
  const top = y + (dy / longest) * (height / 2 + gap) - height / 2;
  return [left, top, left + width, top + height];
}

/** A name in its place. Where it could not keep clear, a light rim sets it off from the lines. */
export function named(words: string, colour: string, { box, toward, touched }: Placed): string {
  const aside = Math.cos((toward * Math.PI) / 180);
  const [x, anchor] =
    aside > 0.4 ? [box[0], ''] : aside < -0.4 ? [box[2], 'end'] : [(box[0] + box[2]) / 2, 'middle'];
  const rim = touched ? ` style="stroke:${C.ground};stroke-width:3px;paint-order:stroke"` : '';
  return (
    `<text x="${x.toFixed(1)}" y="${(box[3] - DESCENT).toFixed(1)}" font-size="12" fill="${ink(colour)}"` +
    `${anchor && ` text-anchor="${anchor}"`}${rim}>${written(words)}</text>`
  );
}

export interface Placed {
  box: Box;
  toward: number;
  /** How much it touches. */
  touched: number;
}

const hit = (a: Box, b: Box): boolean => a[0] < b[2] && b[0] < a[2] && a[1] < b[3] && b[1] < a[3];
function around(points: readonly Point[]): Box {
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity];
  for (const [x, y] of points) {
    left = Math.min(left, x);
    right = Math.max(right, x);
    top = Math.min(top, y);
    bottom = Math.max(bottom, y);
  }
  return [left, top, right, bottom];
}

/** What a figure already holds. */
export class Room {
  private readonly lines: { points: readonly Point[]; box: Box }[] = [];
  private readonly boxes: Box[] = [];

  constructor(private readonly frame: Box) {}

  line(points: readonly Point[]): void {
    if (points.length > 1) this.lines.push({ points, box: around(points) });
  }

  box(box: Box): void {
    this.boxes.push(box);
  }

  /** The first free of these places, else the least crowded, with what it touches; the name then holds it. */
  place(places: Iterable<Place>, width: number): Placed {
    let best: Placed | undefined;
    for (const place of places) {
      const box = this.slid(boxAt(place, width));
      const touched = this.touched(box, best?.touched ?? Infinity);
      if (touched < (best?.touched ?? Infinity)) best = { box, toward: place.toward, touched };
      if (!touched) break;
    }
    this.boxes.push(best!.box);
    return best!;
  }

  /** A name above or below a point near the edge slides aside. */
  private slid(box: Box): Box {
    const [left, top, right, bottom] = box;
    const by = Math.max(0, this.frame[0] - left) - Math.max(0, right - this.frame[2]);
    return Math.abs(by) > (right - left) / 2 ? box : [left + by, top, right + by, bottom];
  }

  /** How much a name would touch; given up at `limit`. A word weighs more than a line, the frame's edge most. */
  private touched([left, top, right, bottom]: Box, limit: number): number {
    const [l, t, r, b] = this.frame;
    let count = left < l || top < t || right > r || bottom > b ? 100 : 0;
    const near: Box = [left - CLEAR, top - CLEAR, right + CLEAR, bottom + CLEAR];
    for (const box of this.boxes) if (hit(near, box)) count += 5;
    for (const { points, box } of this.lines) {
      if (count >= limit) return count;
      if (reaches(box, near) && crosses(points, near)) count += 1;
    }
    return count;
  }
}

/** Level and upright lines have no height or width of their own. */
const reaches = (a: Box, b: Box) => a[0] <= b[2] && b[0] <= a[2] && a[1] <= b[3] && b[1] <= a[3];

function crosses(points: readonly Point[], [left, top, right, bottom]: Box): boolean {
  for (let k = 1; k < points.length; k++) {
    const [[x1, y1], [x2, y2]] = [points[k - 1]!, points[k]!];
    if (Math.max(x1, x2) < left || Math.min(x1, x2) > right) continue;
    if (Math.max(y1, y2) < top || Math.min(y1, y2) > bottom) continue;
    // The line meets the box unless all corners lie on one side of it.
    const [dx, dy] = [x2 - x1, y2 - y1];
    const a = dx * (top - y1) - dy * (left - x1);
    const b = dx * (top - y1) - dy * (right - x1);
    const c = dx * (bottom - y1) - dy * (left - x1);
    const d = dx * (bottom - y1) - dy * (right - x1);
    if (Math.min(a, b, c, d) <= 0 && Math.max(a, b, c, d) >= 0) return true;
  }
  return false;
}

/** Turns to both sides of the wished direction, and how far out: the nearest first. */
const AROUND = [0, 45, -45, 90, -90, 135, -135, 180]
  .flatMap((turn) => [0, 5, 11, 18, 27, 38].map((out) => ({ turn, out, cost: Math.abs(turn) / 12 + out })))
  .sort((a, b) => a.cost - b.cost);

export function* aroundPoint(p: Point, toward: number, gap: number): Iterable<Place> {
  for (const { turn, out } of AROUND) yield { p, toward: toward + turn, gap: gap + out };
}

/** Beside a line: at its far end, then further back. */
export function* besideLine(points: readonly Point[], toward: number): Iterable<Place> {
  for (const share of [1, 0.85, 0.7, 0.55, 0.4, 0.25, 0.1]) {
    const p = along(points, share);
    for (const turn of [0, 90, 180, -90, -45, 45]) yield { p, toward: toward + turn, gap: 4 };
  }
}

function along(points: readonly Point[], share: number): Point {
  const at = share * (points.length - 1);
  const [a, b] = [points[Math.floor(at)]!, points[Math.ceil(at)]!];
  return [a[0] + (at % 1) * (b[0] - a[0]), a[1] + (at % 1) * (b[1] - a[1])];
}
