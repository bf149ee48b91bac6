/** Angles of a figure. Their radius is in stage pixels. */
import { areaColor, type Color, colorOf } from './colors';
import { scene } from './figure';
import { angleAt } from './geometry';
import type { Point } from './layout';
import { geoAngleName, geoRing } from './names';
import type { Sketch } from './sketch';
import { arc, sector } from './strokes';

/** The arc of the angle at `vertex`; returns its degrees. */
export function markAngle(
  g: Sketch,
  vertex: Point,
  p: Point,
  q: Point,
  r: number,
  color: Color = 'orange',
  filled = false,
): number {
  const o = g.at(vertex);
  const { start, sweep } = angleAt(o, g.at(p), g.at(q));
  geoRing(g.S, o, r, start, sweep);
  if (filled) sector(...o, r, start, start + sweep, areaColor(color));
  arc(...o, r, start, start + sweep, colorOf(color), 5);
  return sweep;
}

/** A name or a size inside an angle, beyond its arc; with `beside` also next to it, where it is too narrow. */
export function nameAngle(
  g: Sketch,
  vertex: Point,
  p: Point,
  q: Point,
  r: number,
  text: string,
  { color = 'ink' as Color, beside = false } = {},
): void {
  const o = g.at(vertex);
  const { start, sweep } = angleAt(o, g.at(p), g.at(q));
  g.later(text, color, (look) => geoAngleName(scene, g.S, o, r, start, sweep, text, { ...look, beside }));
}
