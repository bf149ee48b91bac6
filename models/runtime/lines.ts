/** Lines, arcs and marks of plane geometry. */
import { svgEl } from './figure';
import { geoAt, geoCross, geoMix, geoPtSeg, geoUnit } from './geometry';
import type { LabelSpace } from './labels';
import { coords, type Point } from './layout';

export const geoPath = (points: Point[], close = false) => `M${coords(points, 'L')}${close ? 'Z' : ''}`;

export function geoLine(g: Element, a: Point, b: Point, cls: string): SVGLineElement {
  const [x1, y1, x2, y2] = [...a, ...b].map((value) => value.toFixed(1));
  return svgEl(g, 'line', { x1, y1, x2, y2 }, cls);
}

export const geoDot = (g: Element, [x, y]: Point, cls = 'nm-dot', r = 7) =>
  svgEl(g, 'circle', { cx: x.toFixed(1), cy: y.toFixed(1), r: r || 7 }, cls);

/** An arc around o; returns its middle direction. */
export function geoArc(
  g: Element,
  o: Point,
  d0: number,
  sweep: number,
  r: number,
  cls: string,
  arrow = false,
): number {
  const middle = d0 + sweep / 2;
  if (Math.abs(sweep) < 0.5) return middle;
  const parts = Math.abs(sweep) > 359.5 ? 2 : 1;
  const flags = `${Math.abs(sweep) / parts > 180 ? 1 : 0} ${sweep > 0 ? 0 : 1}`;
  let d = `M${coords([geoAt(o, r, d0)])}`;
  for (let i = 1; i <= parts; i++)
    d += `A${r},${r} 0 ${flags} ${coords([geoAt(o, r, d0 + (sweep * i) / parts)])}`;
  svgEl(g, 'path', { d, fill: 'none' }, cls);
  if (arrow) {
    const tip = geoAt(o, r, d0 + sweep);
    const ahead = d0 + sweep + 90 * Math.sign(sweep);
    const base = geoAt(tip, -18, ahead);
    const head = [tip, geoAt(base, 8, ahead + 90), geoAt(base, 8, ahead - 90)];
    const color = cls.replace(/\bbd-(main|aux|ink)\b/, '').replace('bd-', 'bd-dot-');
    svgEl(g, 'path', { d: geoPath(head, true) }, color.trim());
  }
  return middle;
}

export function geoRight(
  g: Element,
  p: Point,
  u: Point,
  v: Point,
  s: number,
  cls = 'bd-ink bd-thin',
  S?: LabelSpace,
): void {
  const corner = (a: number, b: number): Point => [
    p[0] + s * (a * u[0] + b * v[0]),
    p[1] + s * (a * u[1] + b * v[1]),
  ];
  const points = [corner(1, 0), corner(1, 1), corner(0, 1)];
  svgEl(g, 'path', { d: geoPath(points), fill: 'none' }, cls);
  S?.curves.push(points);
}

/** Equal-length marks across a segment, where they keep clear of other lines. */
export function geoTicks(
  g: Element,
  a: Point,
  b: Point,
  count: number,
  cls: string,
  others: Point[][] = [],
): void {
  const t = geoUnit(a, b);
  const n: Point = [-t[1], t[0]];
  let best: [Point, Point][] = [];
  let highest = -Infinity;
  [0.5, 0.42, 0.58, 0.34, 0.66, 0.26, 0.74].forEach((fraction, j) => {
    [12, 9, 6].forEach((half, i) => {
      const m = geoMix(a, b, fraction);
      const marks = Array.from({ length: count }, (_, q): [Point, Point] => {
        const along = (q - (count - 1) / 2) * 9;
        const [x, y] = [m[0] + t[0] * along, m[1] + t[1] * along];
        return [
          [x + n[0] * half, y + n[1] * half],
          [x - n[0] * half, y - n[1] * half],
        ];
      });
      const score = Math.min(clearance(marks, others), FAR) * 10 - 2 * j - 15 * i;
      if (score <= highest) return;
      highest = score;
      best = marks;
    });
  });
  for (const [from, to] of best) geoLine(g, from, to, cls);
}

/** From this distance on, a line does not disturb a mark. */
const FAR = 6;

/** How far two segments are apart along x or y; negative where they overlap. */
const apart = (a: Point, b: Point, c: Point, d: Point, axis: 0 | 1) =>
  Math.max(
    Math.min(a[axis], b[axis]) - Math.max(c[axis], d[axis]),
    Math.min(c[axis], d[axis]) - Math.max(a[axis], b[axis]),
  );

function clearance(marks: [Point, Point][], others: Point[][]): number {
  let nearest = 99;
  for (const [c, d] of marks) {
    for (const line of others) {
      for (let i = 1; i < line.length; i++) {
        const [a, b] = [line[i - 1], line[i]];
        // Most lines are too far away to matter.
        if (apart(a, b, c, d, 0) > FAR || apart(a, b, c, d, 1) > FAR) continue;
        if (geoCross(a, b, c, d)) return 0;
        nearest = Math.min(
          nearest,
          geoPtSeg(a, c, d),
          geoPtSeg(b, c, d),
          geoPtSeg(c, a, b),
          geoPtSeg(d, a, b),
        );
      }
    }
  }
  return nearest;
}
