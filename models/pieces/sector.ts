/** The figure of a sector: names, angle, arc length and area. The plain shape is one of the strokes. */
import { svgEl } from '../runtime/figure';
import { GEO_RAD, geoAt } from '../runtime/geometry';
import { clamp, coords, type Point } from '../runtime/layout';
import { geoAngleName, geoName, geoSpace } from '../runtime/names';
import { GeoPen } from './pen';

interface SectorOptions {
  radius?: number;
  /** The central angle in degrees, 0 to 360. */
  angle?: number;
  /** The direction of the radius OB. */
  start?: number;
  /** Whether the whole circle is drawn. */
  circle?: boolean;
  /** The radius's real length, for arc length and area. */
  R?: number;
  highlight?: 'arc' | 'area' | 'radius';
  labels?: boolean;
}

interface SectorFigure {
  center: Point;
  A: Point;
  B: Point;
  arcMid: Point;
  angle: number;
  length: number;
  area: number;
}

const FOCUS = 'bd-main bd-observe nm-focus';

export function sector(parent: Element, x: number, y: number, options: SectorOptions = {}): SectorFigure {
  const { radius: r = 240, circle = true, R = 1, highlight, labels = true } = options;
  const n = clamp(options.angle ?? 120, 0, 360);
  const { start = -n / 2 } = options;
  const O: Point = [x, y];
  const [B, A, middle] = [start, start + n, start + n / 2];
  const S = geoSpace();
  const pen = new GeoPen(parent, S);
  const [some, whole] = [n > 0.5, n >= 359.5];
  const look = (part: string) => (highlight === part ? FOCUS : 'bd-ink');

  if (circle) pen.circle(O, r, 'bd-ink');
  if (some) {
    fill();
    pen.arc(O, start, n, r, look('arc'));
  }
  pen.line(O, geoAt(O, r, B), look('radius'));
  if (!whole) pen.line(O, geoAt(O, r, A), look('radius'));
  const small = Math.min(48, r / 4);
  if (some && !whole) pen.arc(O, start, n, small, 'bd-ink bd-thin');
  pen.dot(O);

  if (labels) {
    geoName(parent, S, O, 'O', middle + 180, 14, { spread: n > 180 ? 30 : 90 });
    geoName(parent, S, geoAt(O, r, A), 'A', A, 8);
    if (!whole) geoName(parent, S, geoAt(O, r, B), 'B', B, 8);
    if (some && !whole) geoAngleName(parent, S, O, small, start, n, `${Math.round(n)}°`);
  }
  const length = n * GEO_RAD * R;
  return {
    center: O,
    A: geoAt(O, r, A),
    B: geoAt(O, r, B),
    arcMid: geoAt(O, r, middle),
    angle: n,
    length,
    area: (length * R) / 2,
  };

  function fill(): void {
    const half = (to: number) => `A${r},${r} 0 ${!whole && n > 180 ? 1 : 0} 0 ${coords([geoAt(O, r, to)])}`;
    const arcs = whole ? half(start + 180) + half(start + 360) : half(A);
    const rim = coords([geoAt(O, r, B)]);
    const d = whole ? `M${rim}${arcs}Z` : `M${coords([O])}L${rim}${arcs}Z`;
    const area = svgEl(parent, 'path', { d }, 'bd-fill-observe nm-fill-only');
    if (highlight !== 'area') area.style.fillOpacity = '0.7';
  }
}
