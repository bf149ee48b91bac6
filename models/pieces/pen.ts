/** What draws a whole figure of plane geometry: names keep clear of each of its strokes. */
import { svgEl } from '../runtime/figure';
import { edges } from '../runtime/geometry';
import type { LabelSpace } from '../runtime/labels';
import { coords, type Point } from '../runtime/layout';
import { geoArc, geoDot, geoLine, geoPath, geoRight } from '../runtime/lines';
import { geoReserve, geoRing, geoSeg } from '../runtime/names';

export class GeoPen {
  constructor(
    readonly g: Element,
    readonly S: LabelSpace,
  ) {}

  line(a: Point, b: Point, cls: string): void {
    geoLine(this.g, a, b, cls);
    geoSeg(this.S, a, b);
  }

  /** An open line through close points. */
  path(points: Point[], cls: string): void {
    svgEl(this.g, 'path', { d: geoPath(points), fill: 'none' }, cls);
    this.S.curves.push(points);
  }

  outline(corners: Point[], cls: string): void {
    svgEl(this.g, 'path', { d: geoPath(corners, true), fill: 'none' }, cls);
    for (const [a, b] of edges(corners)) geoSeg(this.S, a, b);
  }

  circle([cx, cy]: Point, r: number, cls: string): void {
    svgEl(this.g, 'circle', { cx, cy, r: r.toFixed(1) }, cls);
    geoRing(this.S, [cx, cy], r);
  }

  arc(o: Point, start: number, sweep: number, r: number, cls: string): void {
    geoArc(this.g, o, start, sweep, r, cls);
    geoRing(this.S, o, r, start, sweep);
  }

  /** The mark of a right angle at p, between two directions given as unit vectors. */
  right(p: Point, u: Point, v: Point, size: number): void {
    geoRight(this.g, p, u, v, size, 'bd-ink bd-thin', this.S);
  }

  dot(p: Point, cls = 'nm-dot', r = 7): void {
    geoDot(this.g, p, cls, r);
    geoReserve(this.S, p, r + 2);
  }

  /** An area without an outline; names may stand on it. */
  fill(corners: Point[], cls: string, opacity?: number): void {
    const path = svgEl(this.g, 'polygon', { points: coords(corners) }, `${cls} nm-fill-only`);
    if (opacity !== undefined) path.style.fillOpacity = opacity.toFixed(2);
  }
}
