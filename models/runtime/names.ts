/** Names of points, lines and angles that find the place where they touch nothing. */
import { scene, shape, svg, svgEl, textWidth } from './figure';
import {
  edges,
  GEO_RAD,
  geoAt,
  geoBoxDist,
  geoCross,
  geoDir,
  geoInside,
  geoLen,
  geoMix,
  geoMod,
  geoNearest,
  geoPtBox,
  geoPtSeg,
} from './geometry';
import { fingerStep } from './handle';
import { type Box, boxArea, boxHit, dropTick, giveWay, grow, type LabelSpace, svgMath } from './labels';
import { type Area, clamp, type Point } from './layout';
import { geoLine } from './lines';
import { fmt, num } from './text';

export interface NameCandidate {
  p: Point;
  dir: number;
  gap: number;
  cost?: number;
  /** What it names, if that is not `p`. */
  anchor?: Point;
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
  /** What tells it from others whose texts differ in their numbers alone. */
  key?: string;
}

export interface PlacedName {
  el: SVGGElement;
  box: Box;
}

// What names avoid

export type Space = Required<Pick<LabelSpace, 'boxes' | 'curves'>> & {
  area?: Area | null;
  /** Where drags will lead the handles. */
  ways?: readonly HandleWay[];
};

/** Where a handle stands, and all places to which a drag can bring it. */
export interface HandleWay {
  at: Point;
  to: Point[];
}

export const geoSpace = (area: Area | null = null): Space => ({ boxes: [], curves: [], area });

/** Points along a line, one every 10 pixels. */
export const sampleLine = (a: Point, b: Point) => samples(2, geoLen(a, b), (s) => geoMix(a, b, s));

/** Registers a line. */
export function geoSeg(S: Space, a: Point, b: Point): void {
  S.curves.push(sampleLine(a, b));
}

export function geoRing(S: Space, c: Point, r: number, d0 = 0, sweep = 360): void {
  S.curves.push(samples(4, Math.abs(sweep) * GEO_RAD * r, (s) => geoAt(c, r, d0 + sweep * s)));
}

function samples(fewest: number, length: number, at: (fraction: number) => Point): Point[] {
  const count = Math.max(fewest, Math.ceil(length / 10));
  return Array.from({ length: count + 1 }, (_, i) => at(i / count));
}

export function geoReserve(S: Space, [x, y]: Point, half: number): void {
  S.boxes.push([x - half, y - half, x + half, y + half]);
}

// Names

const nameClass = ({ large, over }: PlaceOptions) =>
  large ? 'bd-heading' : over ? 'bd-label' : 'bd-label nm-flat';
const measured = new Set<string>();

/** Measures names before the first is placed: one by one, each would make the browser lay the page out. */
export function measureNames(names: readonly string[], look: PlaceOptions): void {
  const fresh = [...new Set(names.map(shape))].filter((name) => !measured.has(name));
  if (!fresh.length) return;
  const sheet = svgEl(svg, 'g');
  const lines = fresh.map((name) => svgMath(sheet, 0, 0, name, nameClass(look)));
  for (const line of lines) textWidth(line, 0);
  for (const name of fresh) measured.add(name);
  sheet.remove();
}

/** Which of its places a name took, and in which direction it was asked for. */
interface Stand {
  rank: number;
  /** Of how many: an angle's name has others once the angle is wide. */
  of: number;
  toward: number;
  /** What the direction asked for is turned by, to keep the side that it had. */
  turned: number;
  /** How wide it was then: later it grows and shrinks at its far end. */
  width: number;
  /** How far another text, a handle or the edge pushes it aside. */
  pushed: Point;
  /** Where it was drawn, seen from what it names, and how wide; it may still be on its way. */
  seen: Point;
  wide: number;
  /** Whether a line runs through it, or it is on its way: only for as long as the finger moves. */
  passing: boolean;
  /** Where that stands on the stage, and the first place that the name was offered. */
  anchor: Point;
  asked: NameCandidate | undefined;
  /** Where it stood on the stage. */
  box: Box;
  /** How far it stands off its place since it made room for a line when the finger let go. */
  aside: Point;
  /** How far it has gone, in px, with a line running through it. */
  crossed: number;
  /** Whether coordinates stand below their point. */
  below?: boolean;
}

/** Where the names of the drawing before stood, and those of this one. */
let before = new Map<string, Stand>();
let now = new Map<string, Stand>();
let held = false;
/** The finger only tapped: nothing has changed since names last found their places. */
let tapped = false;
let resting = false;
/** The finger has just let go. */
let released = false;
/** The names that left their side in this drawing, and from how far they come. */
let hops: { line: SVGTextElement; from: Point }[] = [];

/** So long, in ms, a finger that holds something must rest until names leave the lines that run through them. */
export const PATIENCE = 500;

/**
 * Begins a drawing. A new step lets names choose anew; later they stay close to where they stood. While a finger holds
 * something, they go along with what they name and let lines pass; those that still lie on one when it rests change sides.
 */
export function holdNames(kept: 'none' | 'near' | 'held' | 'resting' | 'released' | 'tapped'): void {
  before = kept === 'none' ? new Map() : now;
  now = new Map();
  asked.clear();
  released = kept === 'released';
  resting = kept === 'resting';
  tapped = kept === 'tapped';
  held = kept === 'held' || resting || tapped;
  hops = [];
}

/** A number for a name: the shortest, but while a finger holds something with all its decimals, so that it keeps its width. */
export const steady = (value: number, digits = 2): string =>
  held && !tapped ? fmt(value, digits) : num(value, digits);

/** What it returns lets the names stand where they do now, whatever was drawn since. */
export function keepNames(): () => void {
  const kept = now;
  return () => {
    now = kept;
  };
}

/** Whether a line runs through a name that still waits for it to pass. */
export const namesWait = (): boolean => held && !tapped && [...now.values()].some(({ passing }) => passing);

/** Where the eye would lose a name that changes sides, it glides. Called before the drawing is shown, and what it returns after. */
export function glideNames(): () => void {
  if (!hops.length || matchMedia('(prefers-reduced-motion: reduce)').matches) return () => {};
  const lines = [...scene.querySelectorAll('text')];
  const glides = hops.map(({ line, from }) => ({ index: lines.indexOf(line), from }));
  return () => {
    const shown = scene.querySelectorAll('text');
    for (const { index, from } of glides)
      shown[index]?.animate?.(
        [{ transform: `translate(${from[0]}px, ${from[1]}px)` }, { transform: 'none' }],
        GLIDE,
      );
  };
}

const GLIDE = { duration: 200, easing: 'ease-out' };

/**
 * Names that differ in their numbers alone, and in whether these are exact, are told apart by their colours, and by their
 * order.
 */
export function keyOf(text: string, color = ''): string {
  const name = /\d/.test(text)
    ? `${text
        .replace(COMPLEX, '= 0')
        .replace(/[−\d.]+/g, '0')
        .replace(/[≈≡]/g, '=')} ${color}`
    : text;
  let count = 1;
  while (asked.has(`${name} ${count}`)) count++;
  const key = `${name} ${count}`;
  asked.add(key);
  return key;
}

/** "z = 1 + i" becomes "z = 0.5i", and then "z = 1". */
const COMPLEX = /= [−\d.]*( [+−] )?[\d.]*i$/;

const asked = new Set<string>();

/** What moves so much farther than the finger, in px, leaps. */
const LEAP = 150;

/** How a name stood: one that names another place may have the same numbers. */
function lastOf(text: string, key: string, anchor: Point): Stand | undefined {
  const same = before.get(text);
  const last = same && geoLen(same.anchor, anchor) < 1 ? same : before.get(key);
  // What leaps from one branch of a graph to the other has its name on the side that suits it there.
  return last && geoLen(last.anchor, anchor) < LEAP + 2 * fingerStep ? last : undefined;
}

/** Where a name stands whose point stays where it is during a drag: the others go round it. */
export function standing(text: string, key: string, anchor: Point): Box | undefined {
  const last = held || released ? lastOf(text, key, anchor) : undefined;
  return last && geoLen(last.anchor, anchor) < 1 ? grow(last.box, 0) : undefined;
}

/** Places by their cost: once a free one is found, most of the others need no look. */
const cheapestFirst = <T extends { cost?: number }>(places: Iterable<T>) =>
  Array.from(places, (place, index) => ({ place, index, cost: place.cost ?? 0 })).sort(
    (a, b) => a.cost - b.cost,
  );
type Ordered<T> = ReturnType<typeof cheapestFirst<T & { cost?: number }>>;

/** Puts a text at the cheapest candidate; of equal ones the first. */
export const geoPlace = (
  g: Element,
  S: Space,
  candidates: Iterable<NameCandidate>,
  text: string,
  options: PlaceOptions = {},
): PlacedName => placeAt(g, S, cheapestFirst(candidates), (candidate) => candidate, text, options);

function placeAt<T>(
  g: Element,
  S: Space,
  candidates: Ordered<T>,
  candidateAt: (place: T, toward: number) => NameCandidate,
  text: string,
  options: PlaceOptions,
  toward = 0,
): PlacedName {
  const el = svgEl(g, 'g');
  const { large = false, color = '' } = options;
  const line = svgMath(el, 0, 0, text, nameClass(options));
  line.style.fill = color;
  const chinese = /[\u4e00-\u9fff]/.test(text);
  const W = textWidth(line, 18 * text.length) + 4;
  const H = (chinese ? 32 : 27) * (large ? 1.375 : 1);

  const { key = keyOf(text, color) } = options;
  const asked = candidateAt(candidates[0].place, toward);
  const { anchor = asked.p } = asked;
  const last = lastOf(text, key, anchor);
  const at = (rank: number, turned = 0, width = W, [dx, dy]: Point = [0, 0]) => {
    const candidate = candidateAt(candidates[rank].place, toward + turned);
    const [ux, uy] = geoAt([0, 0], 1, candidate.dir);
    const reach = candidate.gap + (width / 2) * Math.abs(ux) + (H / 2) * Math.abs(uy);
    const side = clamp(2 * ux, -1, 1);
    const [x, y] = [
      candidate.p[0] + ux * reach + ((W - width) / 2) * side + dx,
      candidate.p[1] + uy * reach + dy,
    ];
    return { candidate, rank, side, center: [x, y] as Point, box: around([x, y], W, H) };
  };

  const kept =
    last?.of === candidates.length
      ? { ...last, anchor, asked, toward, turned: keepSide(last, toward) }
      : undefined;
  if (kept && last) kept.crossed += Math.max(8, geoLen(last.anchor, anchor));
  const beside = ([dx, dy]: Point): Point => [dx + kept!.aside[0], dy + kept!.aside[1]];
  const stay = kept && at(kept.rank, kept.turned, kept.width, beside(kept.pushed));

  const put = (box: Box, stand: Stand, target = true, from?: Point) => {
    Object.assign(stand, { wide: W, box });
    now.set(text, stand).set(key, stand);
    write(line, box, chinese);
    if (from && target) geoLine(el, from, geoNearest(from, grow(box, 4)), 'bd-callout-line');
    passOver(S, box);
    return { el, box };
  };

  // What stays where it is keeps its name there: what the finger moves passes over it.
  const seenNow = (side: number): Point => [last!.seen[0] + ((W - last!.wide) / 2) * side, last!.seen[1]];
  if (kept && stay && last && held && !resting && fingerStep <= THROW && isSame(asked, last.asked)) {
    const goal: Point = [stay.center[0] - anchor[0], stay.center[1] - anchor[1]];
    // One that is still on its way to the only place that it has goes on.
    const seen = candidates.length > 1 ? seenNow(stay.side) : strideTo(goal, seenNow(stay.side));
    const box = insideOf(S.area, around([anchor[0] + seen[0], anchor[1] + seen[1]], W, H));
    S.boxes.push(box);
    return put(box, { ...last, seen, passing: isCovered(S, box) }, !last.passing, stay.candidate.from);
  }
  // A name with one place alone never leaves it for what passes under it.
  if (kept && stay && last && (released || resting) && candidates.length > 1) {
    const seen = seenNow(stay.side);
    const from = insideOf(S.area, around([anchor[0] + seen[0], anchor[1] + seen[1]], W, H));
    const box = freed(S, from, anchor, options);
    if (box) {
      const center: Point = [(box[0] + box[2]) / 2, (box[1] + box[3]) / 2];
      const base = at(kept.rank, kept.turned, kept.width).center;
      const way: Point = [box[0] - from[0], box[1] - from[1]];
      if (geoLen([0, 0], way) > 12) hops.push({ line, from: [-way[0], -way[1]] });
      S.boxes.push(box);
      return put(
        box,
        {
          ...kept,
          seen: [center[0] - anchor[0], center[1] - anchor[1]],
          aside: [center[0] - base[0], center[1] - base[1]],
          pushed: [0, 0],
          passing: false,
          crossed: 0,
        },
        true,
        stay.candidate.from,
      );
    }
  }

  const fresh = ({ rank, box }: NonNullable<typeof stay>): Stand => ({
    rank,
    of: candidates.length,
    toward,
    turned: 0,
    width: W,
    pushed: [0, 0],
    anchor,
    asked,
    box,
    aside: [0, 0],
    seen: [0, 0],
    wide: W,
    passing: false,
    crossed: 0,
  });
  const alone = candidates.length === 1;
  const waits =
    kept && held && !alone
      ? holdOn(S, kept, (turned, pushed) => at(kept.rank, turned, kept.width, beside(pushed)))
      : undefined;
  let best = waits;
  let stand: Stand | undefined = kept;
  if (alone) {
    stand = kept ?? fresh(at(0));
    const pushed = pushAside(S, at(0, 0, stand.width).box, stand.pushed) ?? [0, 0];
    best = at(0, 0, stand.width, pushed);
    Object.assign(stand, { pushed, passing: false });
  } else if (!best || (kept?.passing && kept.crossed > W + PASSING)) {
    // Instead of a place with a line through it only one will do that touches nothing.
    let lowest = waits ? COST.touched : Infinity;
    // Where it stands, a name is as good as new, but for the side that the page asks for.
    if (!waits && stay && kept) {
      const aside = COST.turned * Math.abs(kept.turned) + COST.pushed * geoLen([0, 0], beside(kept.pushed));
      lowest = aside + nameCost(S, stay.candidate, stay.box, options, Infinity);
      best = stay;
    }
    for (const [rank, { index, cost }] of candidates.entries()) {
      if (cost > lowest) break;
      const place = at(rank);
      const jump = stay ? COST.jump * geoLen(stay.center, place.center) : 0;
      if (jump > lowest) continue;
      const score = jump + nameCost(S, place.candidate, place.box, options, lowest - jump);
      if (score > lowest || (score === lowest && best && index > candidates[best.rank].index)) continue;
      lowest = score;
      best = place;
    }
    if (!kept || (best !== stay && best !== waits)) stand = fresh(best!);
    else kept.crossed = 0;
  }

  const { candidate, center, side } = best!;
  const target: Point = [center[0] - anchor[0], center[1] - anchor[1]];
  const from = last ? seenNow(side) : target;
  const follows = held && !resting;
  const seen = follows ? strideTo(target, from) : target;
  if (!follows && geoLen(from, seen) > 12) hops.push({ line, from: [from[0] - seen[0], from[1] - seen[1]] });
  const box = insideOf(S.area, moved(best!.box, seen[0] - target[0], seen[1] - target[1]));
  Object.assign(stand!, { seen, passing: stand!.passing || seen !== target });
  const placed = put(box, stand!, seen === target, candidate.from);
  S.boxes.push(best!.box);
  return placed;
}

const around = ([x, y]: Point, w: number, h: number): Box => [x - w / 2, y - h / 2, x + w / 2, y + h / 2];

const isSame = (a: NameCandidate, b?: NameCandidate) =>
  !!b && geoLen(a.p, b.p) < 1 && Math.abs(a.dir - b.dir) < 1 && Math.abs(a.gap - b.gap) < 1;

/** Whether a line runs through a name's letters, or another text or a handle covers some of them. */
const isCovered = (S: Space, box: Box) =>
  isCrossed(S, box) || S.boxes.some((other) => !isPassed(other) && boxHit(grow(box, -2, -5), other));

/** So far, in px, a name moves when the finger lets go: where it touches something, stands on an axis or can't be read. */
const NUDGES = { touched: 24, axis: 60, covered: 160 };

/** So far, in px, it may then stand off what it names. */
const APART = 60;

/** The place closest to where a drag left a name, where it covers nothing; none, if it had to go far. */
function freed(S: Space, box: Box, anchor: Point, options: PlaceOptions): Box | undefined {
  const apart = Math.max(APART, geoPtBox(anchor, box));
  const isFree = (place: Box) =>
    geoPtBox(anchor, place) <= apart &&
    nameCost(S, { p: [0, 0], dir: 0, gap: 0 }, place, { clear: options.clear }, 0) === 0;
  if (isFree(box)) return box;
  const covered = isCovered(S, box);
  const onAxis = S.boxes.some((other) => !other.off && isPassed(other) && boxHit(grow(box, -4), other));
  const farthest = covered ? NUDGES.covered : onAxis ? NUDGES.axis : NUDGES.touched;
  for (let way = 4; way <= farthest; way += way < 24 ? 4 : 8) {
    for (let turn = 0; turn < 360; turn += 22.5) {
      const place = moved(box, ...geoAt([0, 0], way, turn));
      if (isFree(place)) return place;
    }
  }
  return covered ? undefined : box;
}

function write(line: SVGTextElement, box: Box, chinese: boolean): void {
  line.setAttribute('x', (box[0] + 2).toFixed(1));
  line.setAttribute('y', (box[3] - (chinese ? 4 : 2)).toFixed(1));
}

/** A name that keeps its side passes over the numbers and names of the axes. */
function passOver(S: Space, box: Box): void {
  for (const other of S.boxes) {
    if (other.off || !boxHit(box, other)) continue;
    if (other.tick) dropTick(other.tick);
    if (other.name) giveWay(other.name);
  }
}

/**
 * Names a point whose coordinates it says, above it or below, as `toward` points up or down. It looks for no other place:
 * with room for its longest text it stands still beside its point while the numbers change.
 */
export function geoCoordinates(
  g: Element,
  S: Space,
  p: Point,
  text: string,
  longest: string,
  toward: number,
  gap: number,
  options: PlaceOptions,
): void {
  const [widest, line] = [longest, text].map((each) => svgMath(g, 0, 0, each, nameClass(options)));
  line.style.fill = options.color ?? '';
  const W = textWidth(line, 18 * text.length) + 4;
  const room = Math.max(W, textWidth(widest, 18 * longest.length) + 4);
  widest.remove();
  const H = 27;

  const { key = keyOf(text, options.color) } = options;
  const last = before.get(key);
  const [ux, uy] = geoAt([0, 0], 1, toward);
  // Close to the height where it changes sides, a finger that trembles changes nothing.
  const below = last && Math.abs(uy) < 0.1 ? last.below : uy > 0.001;
  const side = clamp(1.5 * ux, -1, 1) / 2;
  const [x, y] = [p[0] + side * room + ux ** 3 * gap, p[1] + (below ? 1 : -1) * (gap + H / 2)];
  const place = insideOf(S.area, [x - room / 2, y - H / 2, x + room / 2, y + H / 2]);
  const pushed = pushAside(S, place, last?.pushed ?? [0, 0]) ?? [0, 0];
  const target: Point = [place[0] + pushed[0] - p[0], place[1] + pushed[1] - p[1]];
  const from = last?.seen ?? target;
  const follows = held && !resting;
  const seen = follows ? strideTo(target, from) : target;
  if (!follows && geoLen(from, seen) > 12) hops.push({ line, from: [from[0] - seen[0], from[1] - seen[1]] });
  const [left, top] = [p[0] + seen[0], p[1] + seen[1]];
  // A shorter text stands close to its point.
  const start = clamp(p[0] + (side - 0.5) * W, left, left + room - W);
  const box: Box = [start, top, start + W, top + H];
  write(line, box, false);
  passOver(S, box);
  S.boxes.push([left, top, left + room, top + H]);
  now.set(key, {
    rank: 0,
    of: 0,
    toward,
    turned: 0,
    width: room,
    pushed,
    anchor: p,
    asked: undefined,
    box: [left, top, left + room, top + H],
    aside: [0, 0],
    seen,
    wide: room,
    passing: seen !== target,
    crossed: 0,
    below,
  });
}

/** A line that still runs through a name so far beyond its own width, in px, goes along with it: it looks for another place. */
const PASSING = 60;

/** How far a name turns around its point at once to let a line pass, the nearest first. */
const TURNS = [0, 5, -5, 10, -10];

/**
 * Where a name stands that goes along with what it names; nowhere, if it could not be read there. Writes into `stand`
 * how far it had to move aside.
 */
function holdOn<T extends { box: Box }>(
  S: Space,
  stand: Stand,
  at: (turned: number, pushed: Point) => T,
): T | undefined {
  let waiting: Stand | undefined;
  // First it swings back towards the side that the page asks for, where it has room to spare.
  const back = clamp(-stand.turned, -5, 5);
  for (const [i, turn] of [back, ...TURNS].entries()) {
    const swings = i === 0;
    if (swings && !turn) continue;
    const turned = stand.turned + turn;
    const free = pushAside(S, at(turned, [0, 0]).box, stand.pushed);
    if (!free) continue;
    const place = at(turned, free);
    if (!isCrossed(S, grow(place.box, swings ? 12 : 0)) && geoLen([0, 0], free) <= FAR_PUSH) {
      Object.assign(stand, { turned, pushed: free, passing: false, crossed: 0 });
      return place;
    }
    if (!swings) waiting ??= { ...stand, turned, pushed: free, passing: true };
  }
  if (!waiting || resting) return;
  Object.assign(stand, waiting);
  return at(stand.turned, stand.pushed);
}

/** So far, in px, a name goes at once from its place beside what it names, or as far as the finger went. */
const STRIDE = 24;

/** Who throws a point so far in one move sees no way in between. */
const THROW = 60;

/** On its way to the other side, a name goes round what it names. */
function strideTo(target: Point, from: Point): Point {
  const longest = Math.max(STRIDE, fingerStep);
  const way = geoLen(from, target);
  if (way <= longest || fingerStep > THROW) return target;
  const [r, R] = [geoLen([0, 0], from), geoLen([0, 0], target)];
  const [start, turn] = [geoDir([0, 0], from), halfTurn(geoDir([0, 0], target) - geoDir([0, 0], from))];
  if (Math.abs(turn) < 60 || Math.min(r, R) < 20) return geoMix(from, target, longest / way);
  const share = longest / Math.hypot(turn * GEO_RAD * Math.max(r, R), R - r);
  return geoAt([0, 0], r + (R - r) * share, start + turn * share);
}

const moved = ([l, t, r, b]: Box, dx: number, dy: number): Box => [l + dx, t + dy, r + dx, b + dy];

/** A box moved into the area. */
function insideOf(area: Area | null | undefined, box: Box): Box {
  if (!area) return box;
  const [l, t, r, b] = box;
  const { x, y, w, h } = area;
  return moved(box, Math.max(x - l, 0) + Math.min(x + w - r, 0), Math.max(y - t, 0) + Math.min(y + h - b, 0));
}

/** A name turns with its figure; when the page asks for another side at once, it keeps its own. */
function keepSide({ toward, turned }: Stand, asked: number): number {
  const change = halfTurn(asked - toward);
  return Math.abs(change) > 20 ? halfTurn(turned - change) : turned;
}

const halfTurn = (degrees: number) => geoMod(degrees + 180) - 180;

/** How much of a box lies beyond the area. */
function outside(area: Area | null | undefined, box: Box): number {
  if (!area) return 0;
  const { x, y, w, h } = area;
  return boxArea(box, box) - boxArea(box, [x, y, x + w, y + h]);
}

/** What a name may pass over during a drag: the axes, their numbers and names. */
const isPassed = (box: Box) => !!(box.tick || box.name) || Math.min(box[2] - box[0], box[3] - box[1]) <= 12;

/** Whether a line runs through the middle of a name. */
const isCrossed = ({ curves }: Space, box: Box) =>
  curves.some((curve) => geoBoxDist(grow(box, -5), curve, 1) === 0);

/** So far a name can be pushed aside before it looks for another place: where the finger rests, and while it moves. */
const FAR_PUSH = 60;
const FARTHEST_PUSH = 110;

/** A text reaches higher than its letters, and keeps this far from the stage's edge. */
const HEADROOM = 16;

/** The shortest way out of other texts, handles and the area's edge; close to the way that it took a moment ago. */
function pushAside({ boxes, area }: Space, box: Box, last: Point): Point | undefined {
  const top = area ? Math.max(0, HEADROOM - area.y) : 0;
  const room = area && { ...area, y: area.y + top, h: area.h - top };
  // Its letters, which leave room above them.
  const [l, t, r, b] = [box[0] + 2, box[1] + 5, box[2] - 2, box[3]];
  let [inX, inY] = [0, 0];
  if (room) {
    inX = Math.max(room.x - l, 0) + Math.min(room.x + room.w - r, 0);
    inY = Math.max(room.y - t, 0) + Math.min(room.y + room.h - b, 0);
  }
  const near = boxes.filter((other) => !isPassed(other) && boxHit(grow([l, t, r, b], FARTHEST_PUSH), other));
  const isFree = (dx: number, dy: number) =>
    !near.some((other) => boxHit([l + dx, t + dy, r + dx, b + dy], other));
  if (isFree(inX, inY)) return [inX, inY];
  const across = [inX, ...near.flatMap((other) => [other[0] - r, other[2] - l])];
  const along = [inY, ...near.flatMap((other) => [other[1] - b, other[3] - t])];
  let best: Point | undefined;
  let shortest = 2.5 * FARTHEST_PUSH;
  for (const dx of across) {
    for (const dy of along) {
      const way = Math.hypot(dx, dy) + 1.5 * geoLen([dx, dy], last);
      if (way >= shortest || Math.hypot(dx, dy) > FARTHEST_PUSH || !isFree(dx, dy)) continue;
      if (outside(room, [l + dx, t + dy, r + dx, b + dy]) > 0.5) continue;
      shortest = way;
      best = [dx, dy];
    }
  }
  return best;
}

/** What speaks against a place, beside the cost that its candidate brings along. */
const COST = {
  /** The name touches another, a line or the area's edge; by how much is added. */
  touched: 1000,
  /** It hides a number of the axes. */
  number: 300,
  /** For each pixel from where the name stood a moment ago. */
  jump: 1.5,
  /** For each degree by which it stands off the side that the page asks for. */
  turned: 0.22,
  /** For each pixel by which others have pushed it off: more than a jump, so that it comes back. */
  pushed: 2.5,
  /** A handle will pass over it. */
  swept: 22,
  /** Each of nine points of the name that lies in a polygon to stay out of, and each side between name and point. */
  inPolygon: 12,
  behindSide: 80,
  /** The leader crosses a line, or runs along it. */
  leaderAcross: 30,
  leaderAlong: 150,
};

/** How far a handle reaches around its point. */
const HALO = 26;

/** The cost of a place; given up as soon as it exceeds `limit`. */
function nameCost(
  S: Space,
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
    if (overlap > 0) score += other.tick ? COST.number : COST.touched + overlap;
    if (score > limit) return score;
  }
  const lost = outside(S.area, box);
  if (lost > 0.5) score += COST.touched + lost;
  if (score > limit) return score;
  for (const { at, to } of S.ways ?? [])
    if (geoLen(at, p) > 3 && geoBoxDist(box, to, HALO) < HALO) score += COST.swept;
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
    if (distance >= clear) continue;
    score += COST.touched + (clear - distance) * 100;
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

/** All that a point's name can try, the same for each: how far it turns from its direction, how far out it stands. */
const AROUND = cheapestFirst(
  Array.from({ length: 24 }, (_, i) => 15 * (i - 12)).flatMap((turn) =>
    [0, 6, 14, 26, 42, 60].map((extra) => ({
      turn,
      extra,
      cost: (Math.abs(turn) / 180) * 40 + 0.8 * extra,
    })),
  ),
);

/** Names a point, in the direction `toward` where there is room. */
export function geoName(
  g: Element,
  S: Space,
  p: Point,
  text: string,
  toward: number,
  gap = 10,
  { spread = 180, ...options }: PlaceOptions & { spread?: number } = {},
): PlacedName {
  const places = spread < 180 ? AROUND.filter(({ place }) => Math.abs(place.turn) <= spread) : AROUND;
  const candidateAt = ({ turn, extra, cost }: (typeof AROUND)[number]['place'], aim: number) => ({
    p,
    dir: aim + turn,
    gap: gap + extra,
    cost,
  });
  return placeAt(g, S, places, candidateAt, text, options, toward);
}

/**
 * A text that looks for no place: it always begins so many pixels right of a point, or ends so many left of it (0: its
 * middle), and so many below. Lines pass under it; only handles and other texts push it aside.
 */
export function geoPin(
  g: Element,
  S: Space,
  anchor: Point,
  text: string,
  [right, down]: Point,
  options: PlaceOptions = {},
): PlacedName {
  const p: Point = [anchor[0] + right, anchor[1] + down];
  const beside = right
    ? { dir: right < 0 ? 180 : 0, gap: 0 }
    : { dir: 90, gap: options.large ? -18.5 : -13.5 };
  return geoPlace(g, S, [{ p, anchor, ...beside }], text, { ...options, clear: 0 });
}

/** The same for a segment's name: at which part of it, turned how far, how far off. */
const BESIDE = cheapestFirst(
  [0.5, 0.4, 0.6, 0.3, 0.7, 0.2, 0.8].flatMap((fraction, i) =>
    Array.from({ length: 13 }, (_, k) => k - 6).flatMap((k) =>
      [6, 12, 20, 32].map((gap) => ({
        fraction,
        turn: 15 * k,
        gap,
        cost: 3 * i + 4 * Math.abs(k) + 0.8 * gap,
      })),
    ),
  ),
);

/** Names a segment, on the side of `toward`. */
export function geoAlong(
  g: Element,
  S: Space,
  a: Point,
  b: Point,
  text: string,
  toward: number,
  options: PlaceOptions = {},
): PlacedName {
  const candidateAt = ({ fraction, turn, gap, cost }: (typeof BESIDE)[number]['place'], aim: number) => ({
    p: geoMix(a, b, fraction),
    dir: aim + turn,
    gap,
    cost,
  });
  return placeAt(g, S, BESIDE, candidateAt, text, options, toward);
}

/** An angle from here on has its name inside. */
const WIDE = 90;

/** Writes an angle's name or degrees just beyond its arc, or farther out on a leader line. */
export function geoAngleName(
  g: Element,
  S: Space,
  o: Point,
  r: number,
  d0: number,
  sweep: number,
  text: string,
  { beside = false, ...options }: PlaceOptions & { beside?: boolean } = {},
): PlacedName {
  const candidates: NameCandidate[] = [];
  if (beside && Math.abs(sweep) < WIDE) {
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
    const code = (part.textContent ?? '').charCodeAt(0) - 0x2080;
    if (!(code >= 0 && code <= 9)) continue;
    part.textContent = String(code);
    part.setAttribute('dy', '8');
    part.style.fontSize = 'var(--size-l4)';
  }
}
