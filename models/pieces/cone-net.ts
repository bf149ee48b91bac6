/** A cone whose side unrolls into a sector. */
import { geoAt, geoDir, geoLen } from '../runtime/geometry';
import { clamp, type Point } from '../runtime/layout';
import { geoAlong, geoAngleName, geoName, geoSpace } from '../runtime/names';
import { GeoPen } from './pen';

interface ConeOptions {
  /** The base's radius and the slant height. */
  r?: number;
  l?: number;
  /** Stage pixels for a unit of length. */
  unit?: number;
  /** From the closed cone, 0, to the flat side, 1. */
  t?: number;
  /** The angle of view from above, in radians. */
  pitch?: number;
  highlight?: 'arc' | 'slant';
  labels?: boolean;
}

interface ConeFigure {
  apex: Point;
  center: Point;
  /** Where the side is cut. */
  P: Point;
  /** The middle of the sector's arc; on the closed cone the point opposite P. */
  arcMid: Point;
  /** The sector's angle. */
  angle: number;
  lateral: number;
  total: number;
}

const SOLID = 'bd-main bd-subject';

export function coneNet(parent: Element, x: number, y: number, options: ConeOptions = {}): ConeFigure {
  const { r = 1, unit = 100, pitch = 0.3, highlight, labels = true } = options;
  const l = Math.max(options.l ?? 3, 1.02 * r);
  const t = clamp(options.t ?? 0, 0, 1);
  const O: Point = [x, y];
  const [rx, ry] = [r * unit, r * unit * Math.sin(pitch)];
  const height = Math.sqrt(l * l - r * r) * unit * Math.cos(pitch);
  const V: Point = [x, y - height];
  const base = (phi: number): Point => [x + rx * Math.cos(phi), y + ry * Math.sin(phi)];
  // The outline touches the base a little behind its sides: between these angles the base is in front.
  const delta = Math.asin(Math.min(0.95, ry / height));
  const [P, left] = [base(-delta), base(Math.PI + delta)];
  const S = geoSpace();
  const pen = new GeoPen(parent, S);

  const angle = (360 * r) / l;
  const [start, length] = [geoDir(V, P), geoLen(V, P)];
  const unrolled = t * angle;
  const end = geoAt(V, length, start + unrolled);
  const arcMid = t ? geoAt(V, length, start + unrolled / 2) : base(Math.PI - delta);
  const [front, behind] =
    highlight === 'arc'
      ? ['bd-main bd-observe nm-focus', 'bd-aux bd-observe bd-dash']
      : [SOLID, 'bd-aux bd-subject bd-dash'];

  if (t > 0) {
    const rim = Array.from({ length: 49 }, (_, i) => geoAt(V, length, start + (unrolled * i) / 48));
    pen.fill([V, ...rim], 'bd-fill-subject nm-soft');
  }
  if (t < 1) pen.fill([V, ...ellipse(-delta, Math.PI + delta)], 'bd-fill-subject', 0.55 * (1 - t));
  pen.line(V, left, t ? 'bd-aux bd-guide' : SOLID);
  // What has left the base ends at P, coming from behind.
  const gone = -delta + 2 * Math.PI * (1 - t);
  drawBase(-delta, gone, front, behind);
  if (t > 0) {
    drawBase(gone, -delta + 2 * Math.PI, 'bd-aux bd-guide', 'bd-aux bd-guide bd-dash');
    pen.arc(V, start, unrolled, length, front);
    pen.line(V, end, SOLID);
  }
  pen.line(V, P, highlight === 'slant' ? 'bd-main bd-observe nm-focus' : SOLID);
  pen.line(O, P, 'bd-aux bd-guide bd-dash');
  pen.dot(O);
  const flat = t > 0.999;
  if (flat) pen.arc(V, start, angle, 44, 'bd-ink bd-thin');

  if (labels) {
    geoName(parent, S, O, 'O', 270, 14);
    geoAlong(parent, S, O, P, 'r', 270);
    geoAlong(parent, S, V, left, 'l', geoDir(V, left) - 90);
    if (flat) {
      geoName(parent, S, arcMid, '2πr', geoDir(V, arcMid), 10);
      geoAngleName(parent, S, V, 44, start, angle, `${Math.round(angle)}°`);
    }
  }
  const lateral = Math.PI * r * l;
  return { apex: V, center: O, P, arcMid, angle, lateral, total: lateral + Math.PI * r * r };

  function ellipse(from: number, to: number): Point[] {
    const count = Math.max(2, Math.ceil((to - from) / 0.05));
    return Array.from({ length: count + 1 }, (_, i) => base(from + ((to - from) * i) / count));
  }

  /** A part of the base's rim: solid in front of the cone, dashed behind it. */
  function drawBase(from: number, to: number, solid: string, hidden: string): void {
    const back = Math.PI + delta;
    if (Math.min(to, back) - from > 1e-6) pen.path(ellipse(from, Math.min(to, back)), solid);
    if (to - Math.max(from, back) > 1e-6) pen.path(ellipse(Math.max(from, back), to), hidden);
  }
}
