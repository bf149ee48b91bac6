/**
 * Names of points, lines and angles. Each stands at the cheapest of many places; while a finger holds something, it keeps
 * its place unless another text or a handle covers it or the frame cuts it.
 */
import { shape, svg, svgEl, textWidth } from './figure';
import {
  edges,
  GEO_RAD,
  geoAt,
  geoBoxDist,
  geoCross,
  geoInside,
  geoLen,
  geoMix,
  geoNearest,
  geoPtBox,
  geoPtSeg,
} from './geometry';
import { type Box, boxArea, boxHit, dropTick, grow, type LabelSpace, svgMath } from './labels';
import type { Area, Point } from './layout';
import { geoLine } from './lines';
import { fmt, num } from './text';

export interface NameCandidate {
  p: Point;
  dir: number;
  gap: number;
  cost?: number;
  /** Where a leader line to the name starts. */
  from?: Point;
}

export interface PlaceOptions {
  clear?: number;
  /** Polygons to stay out of. */
  avoid?: Point[][];
  /** Points to stay away from. */
  near?: Point[];
  /** As large as a headline. */
  large?: boolean;
  /** Over a grid, from which a white rim sets it off. */
  over?: boolean;
  color?: string;
}

export interface PlacedName {
  el: SVGGElement;
  box: Box;
}

// What names avoid

export const geoSpace = (area: Area | null = null): LabelSpace => ({ boxes: [], curves: [], area });

/** Points along a line, one every 10 pixels. */
export const sampleLine = (a: Point, b: Point) => samples(2, geoLen(a, b), (s) => geoMix(a, b, s));

function register(S: LabelSpace, curve: Point[]): Point[] {
  S.curves.push(curve);
  return curve;
}

/** Registers a line, and returns its points. */
export const geoSeg = (S: LabelSpace, a: Point, b: Point) => register(S, sampleLine(a, b));

export const geoRing = (S: LabelSpace, c: Point, r: number, d0 = 0, sweep = 360) =>
  register(
    S,
    samples(4, Math.abs(sweep) * GEO_RAD * r, (s) => geoAt(c, r, d0 + sweep * s)),
  );

function samples(fewest: number, length: number, at: (fraction: number) => Point): Point[] {
  const count = Math.max(fewest, Math.ceil(length / 10));
  return Array.from({ length: count + 1 }, (_, i) => at(i / count));
}

export function geoReserve(S: LabelSpace, [x, y]: Point, half: number): void {
  S.boxes.push([x - half, y - half, x + half, y + half]);
}

// Names

const nameClass = ({ large, over }: PlaceOptions) =>
  large ? 'bd-heading' : over ? 'bd-label' : 'bd-label nm-flat';
const measured = new Set<string>();
/** What a drag may bring into a name. */
const DRAGGED = '≈ −0.0';

/** Measures names before the first is placed: one by one, each would make the browser lay the page out. */
export function measureNames(names: readonly string[], look: PlaceOptions): void {
  const fresh = [DRAGGED, ...names.map(shape)].filter((name) =>
    Array.from(name).some((letter) => !measured.has(letter)),
  );
  if (!fresh.length) return;
  const sheet = svgEl(svg, 'g');
  const lines = fresh.map((name) => svgMath(sheet, 0, 0, name, nameClass(look)));
  for (const line of lines) textWidth(line, 0);
  for (const letter of fresh.join('')) measured.add(letter);
  sheet.remove();
}

/** Which of its places each name took in the drawing before, and takes in this one. */
let before = new Map<string, number>();
let now = new Map<string, number>();
let held = false;

/** Begins a drawing; `holds` while a finger holds something. */
export function startNames(holds: boolean): void {
  held = holds;
  before = now;
  now = new Map();
}

/** A number for a name: the shortest, but while a finger holds something with all its decimals, so that it keeps its width. */
export const steady = (value: number, digits = 2): string => (held ? fmt(value, digits) : num(value, digits));

/** A name is known by what stands before its numbers; of several alike, by their order. */
function keyOf(text: string): string {
  const name = text.split(/[=≈(\d−]/)[0];
  let count = 1;
  while (now.has(`${name}${count}`)) count++;
  return `${name}${count}`;
}

/** Puts a text at the cheapest candidate; of equal ones the first. */
export function geoPlace(
  g: Element,
  S: LabelSpace,
  candidates: readonly NameCandidate[],
  text: string,
  options: PlaceOptions = {},
): PlacedName {
  const el = svgEl(g, 'g');
  const { large = false, color = '' } = options;
  const line = svgMath(el, 0, 0, text, nameClass(options));
  line.style.fill = color;
  const chinese = /[\u4e00-\u9fff]/.test(text);
  const W = textWidth(line, 18 * text.length) + 4;
  const H = (chinese ? 32 : 27) * (large ? 1.375 : 1);
  const boxAt = ({ p, dir, gap }: NameCandidate): Box => {
    const [ux, uy] = geoAt([0, 0], 1, dir);
    const reach = gap + (W / 2) * Math.abs(ux) + (H / 2) * Math.abs(uy);
    const [x, y] = [p[0] + ux * reach, p[1] + uy * reach];
    return [x - W / 2, y - H / 2, x + W / 2, y + H / 2];
  };

  const key = keyOf(text);
  const kept = held ? before.get(key) : undefined;
  const stays = kept !== undefined && kept < candidates.length && !isCovered(S, boxAt(candidates[kept]));
  const index = stays ? kept : cheapest(S, candidates, boxAt, options);
  now.set(key, index);

  const { from } = candidates[index];
  const box = boxAt(candidates[index]);
  line.setAttribute('x', (box[0] + 2).toFixed(1));
  line.setAttribute('y', (box[3] - (chinese ? 4 : 2)).toFixed(1));
  if (from) geoLine(el, from, geoNearest(from, grow(box, 4)), 'bd-callout-line');
  for (const other of S.boxes) {
    const text = other.tick ?? (other.name && { el: other.name, box: other });
    if (text && boxHit(grow(box, -2), other)) dropTick(text);
  }
  S.boxes.push(box);
  return { el, box };
}

/** Whether another text or a handle covers a name's letters, or the frame cuts them. Axes and their texts don't count. */
function isCovered({ boxes, area }: LabelSpace, box: Box): boolean {
  const letters = grow(box, -2, -5);
  return (
    outside(area, letters) > 0 ||
    boxes.some((other) => !(other.tick || other.name || other.line) && boxHit(letters, other))
  );
}

function cheapest(
  S: LabelSpace,
  candidates: readonly NameCandidate[],
  boxAt: (candidate: NameCandidate) => Box,
  options: PlaceOptions,
): number {
  // Cheap places first: once a free one is found, most of the others need no look.
  const byCost = candidates.map(({ cost = 0 }, index) => ({ cost, index })).sort((a, b) => a.cost - b.cost);
  let best = 0;
  let lowest = Infinity;
  for (const { cost, index } of byCost) {
    if (cost > lowest) break;
    const score = nameCost(S, candidates[index], boxAt(candidates[index]), options, lowest);
    if (score > lowest || (score === lowest && index > best)) continue;
    lowest = score;
    best = index;
  }
  return best;
}

/** How much of a box lies beyond the area. */
function outside(area: Area | null | undefined, box: Box): number {
  if (!area) return 0;
  const { x, y, w, h } = area;
  return boxArea(box, box) - boxArea(box, [x, y, x + w, y + h]);
}

/** What speaks against a place, beside the cost that its candidate brings along. */
const COST = {
  /** The name touches another, a line or the area's edge; by how much is added. */
  touched: 1000,
  /** Each of nine points of the name that lies in a polygon to stay out of, and each side between name and point. */
  inPolygon: 12,
  behindSide: 80,
  /** The leader crosses a line, or runs along it. */
  leaderAcross: 30,
  leaderAlong: 150,
};

/** The cost of a place; given up as soon as it exceeds `limit`. */
function nameCost(
  S: LabelSpace,
  { p, cost = 0, from }: NameCandidate,
  box: Box,
  { clear = 6, avoid = [], near = [] }: PlaceOptions,
  limit: number,
): number {
  const [l, t, r, b] = box;
  const center: Point = [(l + r) / 2, (t + b) / 2];
  let score = cost;
  for (const other of S.boxes) {
    const overlap = boxArea(box, other, 6);
    if (overlap > 0) score += COST.touched + overlap;
  }
  const lost = outside(S.area, box);
  if (lost > 0.5) score += COST.touched + lost;
  if (score > limit) return score;
  for (const polygon of avoid) {
    for (const px of [l, center[0], r]) {
      for (const py of [t, center[1], b]) if (geoInside([px, py], polygon)) score += COST.inPolygon;
    }
    for (const [c, d] of edges(polygon)) {
      if (geoLen(p, c) > 1 && geoLen(p, d) > 1 && geoCross(p, center, c, d)) score += COST.behindSide;
    }
  }
  for (const point of near) score += 4 * Math.max(0, 48 - geoPtBox(point, box));
  if (from) for (const curve of S.curves) score += leaderCost(from, box, curve);
  for (const curve of S.curves) {
    if (score > limit) break;
    const distance = geoBoxDist(box, curve, clear);
    if (distance < clear) score += COST.touched + (clear - distance) * 100;
  }
  return score;
}

/** A leader may cross a line but must not run along it. */
function leaderCost(from: Point, box: Box, curve: Point[]): number {
  const end = geoNearest(from, box);
  const start = geoMix(from, end, Math.min(0.5, 8 / (geoLen(from, end) || 1)));
  let crosses = false;
  for (let i = 1; i < curve.length; i++) {
    const [a, b] = [curve[i - 1], curve[i]];
    if (geoCross(start, end, a, b)) crosses = true;
    else if (Math.min(geoPtSeg(a, start, end), geoPtSeg(start, a, b), geoPtSeg(end, a, b)) < 4)
      return COST.leaderAlong;
  }
  return crosses ? COST.leaderAcross : 0;
}

/** Names a point, in the direction `toward` where there is room. */
export function geoName(
  g: Element,
  S: LabelSpace,
  p: Point,
  text: string,
  toward: number,
  gap = 10,
  { spread = 180, ...options }: PlaceOptions & { spread?: number } = {},
): PlacedName {
  const candidates: NameCandidate[] = [];
  for (let k = -12; k <= 11; k++) {
    const turn = 15 * Math.abs(k);
    if (turn > spread) continue;
    for (const extra of [0, 6, 14, 26, 42, 60]) {
      candidates.push({ p, dir: toward + 15 * k, gap: gap + extra, cost: (turn / 180) * 40 + 0.8 * extra });
    }
  }
  return geoPlace(g, S, candidates, text, options);
}

/** Puts the middle of a name's letters on its point. */
export const centred = ({ large }: PlaceOptions) => ({ dir: 90, gap: large ? -18.5 : -13.5 });

/** A text with one place alone: it begins so many pixels right of a point, or ends so many left of it (0: its middle). */
export function geoPin(
  g: Element,
  S: LabelSpace,
  p: Point,
  text: string,
  [right, down]: Point,
  options: PlaceOptions = {},
): PlacedName {
  const beside = right ? { dir: right < 0 ? 180 : 0, gap: 0 } : centred(options);
  return geoPlace(g, S, [{ p: [p[0] + right, p[1] + down], ...beside }], text, options);
}

/** Names a segment, on the side of `toward`. */
export function geoAlong(
  g: Element,
  S: LabelSpace,
  a: Point,
  b: Point,
  text: string,
  toward: number,
  options?: PlaceOptions,
): PlacedName {
  const candidates: NameCandidate[] = [];
  [0.5, 0.4, 0.6, 0.3, 0.7, 0.2, 0.8].forEach((fraction, i) => {
    const p = geoMix(a, b, fraction);
    for (let k = -6; k <= 6; k++) {
      for (const gap of [6, 12, 20, 32]) {
        candidates.push({ p, dir: toward + 15 * k, gap, cost: 3 * i + 4 * Math.abs(k) + 0.8 * gap });
      }
    }
  });
  return geoPlace(g, S, candidates, text, options);
}

/** Writes an angle's name or degrees just beyond its arc, or farther out on a leader line. */
export function geoAngleName(
  g: Element,
  S: LabelSpace,
  o: Point,
  r: number,
  d0: number,
  sweep: number,
  text: string,
  { beside = false, ...options }: PlaceOptions & { beside?: boolean } = {},
): PlacedName {
  const candidates: NameCandidate[] = [];
  if (beside) {
    const sign = sweep > 0 ? 1 : -1;
    for (const [end, turn] of [
      [d0, -sign],
      [d0 + sweep, sign],
    ]) {
      for (const k of [10, 20, 30, 40, 50]) {
        for (const e of [-10, 0, 10]) {
          candidates.push({ p: o, dir: end + turn * k, gap: r + e, cost: 80 + 0.5 * k + Math.abs(e) });
        }
      }
    }
  }
  for (const f of [0, 0.12, -0.12, 0.24, -0.24, 0.36, -0.36]) {
    const dir = d0 + sweep * (0.5 + f);
    const aside = 40 * Math.abs(f);
    for (let e = 4; e <= 28; e += 4) candidates.push({ p: o, dir, gap: r + e, cost: aside + 0.5 * e });
    for (let e = 40; e <= 250; e += 15) {
      candidates.push({ p: o, dir, gap: r + e, cost: 150 + aside + 0.4 * e, from: geoAt(o, r, dir) });
    }
  }
  return geoPlace(g, S, candidates, text, options);
}

/** Lowers the subscript digits of a placed name. */
export function geoSub(el: Element): void {
  for (const part of el.querySelectorAll('tspan')) {
    const text = part.textContent ?? '';
    if (!/^[₀-₉]+$/.test(text)) continue;
    part.textContent = text.replace(/./g, (digit) => String(digit.charCodeAt(0) - 0x2080));
    part.setAttribute('dy', '8');
    part.style.fontSize = 'var(--size-l4)';
  }
}
