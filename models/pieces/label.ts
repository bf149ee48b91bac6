/** Names a graph or a point on a frame of coordinates. */
import type { Role } from '../runtime/colors';
import { svgEl } from '../runtime/figure';
import { geoBoxDist } from '../runtime/geometry';
import type { Box, LabelSpace } from '../runtime/labels';
import type { Point } from '../runtime/layout';
import { geoPlace, type NameCandidate } from '../runtime/names';

/** Where a name begins or ends: in degrees, and how far below the point, in steps of its gap and half its height. */
const DIRECTIONS = {
  n: [90, 0],
  s: [-90, 0],
  e: [0, 0],
  w: [180, 0],
  ne: [0, -1],
  nw: [180, -1],
  se: [0, 1],
  sw: [180, 1],
} as const;
export type Direction = keyof typeof DIRECTIONS;

const HALF_HEIGHT = 16;
/** How much farther off a name may go where there is no room. */
const FARTHER = [0, 28, 56];
/** Room for a line in the graph's colour: no browser drops these spaces. */
const KEY = '\u2003\u2005';
/** A name that comes closer to a curve lies on it. */
const CLEAR = 6;

/** Puts a label beside a point, or beside one of several points; a `strict` one only where it covers no curve. */
export function placeLabel(
  parent: Element,
  space: Partial<LabelSpace>,
  at: Point | Point[],
  source: string,
  order: readonly Direction[] | readonly (readonly Direction[])[],
  gap: number,
  key?: Role | null,
  strict = false,
): { el: SVGGElement | null; box: Box | null } {
  const single = typeof at[0] === 'number';
  const points = (single ? [at] : at) as Point[];
  const orders = (single ? [order] : order) as readonly (readonly Direction[])[];
  const candidates = FARTHER.flatMap((cost) =>
    points.flatMap(([x, y], i) =>
      orders[i].map((direction): NameCandidate => {
        const [dir, down] = DIRECTIONS[direction];
        return { p: [x, y + down * (gap + cost + HALF_HEIGHT)], dir, gap: gap + cost, cost };
      }),
    ),
  );
  const { boxes = [], curves = [], area } = space;
  const S = { boxes: boxes.filter(({ off }) => !off), curves, area };
  const { el, box } = geoPlace(parent, S, candidates, (key ? KEY : '') + source, { over: true });
  if (strict && curves.some((curve) => geoBoxDist(box, curve) < CLEAR)) {
    el.remove();
    return { el: null, box: null };
  }
  const [left, top, , bottom] = box;
  const y = (top + bottom) / 2;
  if (key) svgEl(el, 'line', { x1: left + 4, x2: left + 36, y1: y, y2: y }, `bd-key-${key}`);
  boxes.push(box);
  return { el, box };
}
