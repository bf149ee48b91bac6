/** A figure of plane geometry: first draw its lines, its names then find places clear of them. */
import { GUIDE, INK, ORANGE } from './colors';
import { scene } from './figure';
import { angleAt, edges, geoAt, geoDir, geoMix } from './geometry';
import type { Area, Point } from './layout';
import { geoAngleName, geoName, geoPlace, geoReserve, geoRing, geoSeg, geoSpace } from './names';
import { arc, dotXY, seg, trace } from './strokes';

/** The row at the bottom of the stage that belongs to the note. */
const NOTE = 56;

export type Sketch = ReturnType<typeof sketch>;

export function sketch(area: Area) {
  const S = geoSpace({ ...area, h: area.h - NOTE });
  const large = true;
  return {
    /** What the names keep clear of. */
    S,

    line(a: Point, b: Point, color: string = INK, width = 5, dash?: string): void {
      seg(...a, ...b, color, width, dash);
      geoSeg(S, a, b);
    },

    /** The sides of a polygon. */
    outline(corners: Point[], color?: string): void {
      for (const [a, b] of edges(corners)) this.line(a, b, color);
    },

    point(p: Point, color: string = INK, r = 8): void {
      dotXY(...p, r, color);
      geoReserve(S, p, r);
    },

    /** The arc of the angle at `vertex`; returns its degrees. */
    angle(vertex: Point, p: Point, q: Point, r: number, color: string = ORANGE): number {
      const { start, sweep } = angleAt(vertex, p, q);
      geoRing(S, vertex, r, start, sweep);
      arc(...vertex, r, start, start + sweep, color, 5);
      return sweep;
    },

    /** Keeps names off a handle and the arrows around it. */
    handle([x, y]: Point, axis: 'x' | 'y' | 'xy' | '' = '', half = 30): void {
      geoReserve(S, [x, y], half);
      if (axis.includes('x')) S.boxes.push([x - 66, y - 14, x + 66, y + 14]);
      if (axis.includes('y')) S.boxes.push([x - 14, y - 66, x + 14, y + 66]);
    },

    /** A name beside a point, towards a direction in degrees where there is room. */
    name(p: Point, text: string, toward: number, gap = 14): void {
      geoName(scene, S, p, text, toward, gap, { large });
    },

    /** A name or a size inside an angle, beyond its arc; with `beside` also next to it, where it is too narrow. */
    angleName(
      vertex: Point,
      p: Point,
      q: Point,
      r: number,
      text: string,
      { color = INK as string, beside = false } = {},
    ): void {
      const { start, sweep } = angleAt(vertex, p, q);
      geoAngleName(scene, S, vertex, r, start, sweep, text, { large, beside, color });
    },

    /** A text centred on the first of these points where it touches nothing. */
    center(points: Point[], text: string, color: string = INK): void {
      const halfHeight = 18.5;
      const candidates = points.map((p, i) => ({ p, dir: 90, gap: -halfHeight, cost: i }));
      geoPlace(scene, S, candidates, text, { large, color });
    },
  };
}

/** The sign of parallel lines: arrowheads on a segment, pointing from a to b. */
export function parallelMark(a: Point, b: Point, count: number, fraction = 0.5, color: string = GUIDE): void {
  const direction = geoDir(a, b);
  const middle = geoMix(a, b, fraction);
  for (let i = 0; i < count; i++) {
    const tip = geoAt(middle, 24 * (i - (count - 1) / 2) + 7, direction);
    trace([geoAt(tip, 18, direction + 142), tip, geoAt(tip, 18, direction - 142)], color, 5);
  }
}
