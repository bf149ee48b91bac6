/** A regular polygon in its circle, with central angle, radius and apothem. */
import { GEO_NAMES, GEO_RAD, geoAt, geoDiff, geoMix, geoMod, geoUnit } from '../runtime/geometry';
import { clamp, type Point } from '../runtime/layout';
import { geoAlong, geoAngleName, geoName, geoSpace } from '../runtime/names';
import { GeoPen } from './pen';

type Part = 'circum' | 'in' | 'central' | 'radius' | 'apothem';

interface PolygonOptions {
  /** The number of sides, 3 to 24. */
  n?: number;
  radius?: number;
  show?: readonly Part[];
  /** Whether the corners have names; without it, up to eight have. */
  names?: boolean;
  highlight?: 'central' | 'radius' | 'apothem' | 'side';
  labels?: boolean;
}

interface PolygonFigure {
  center: Point;
  r: number;
  n: number;
  /** The central angle of one side. */
  angle: number;
  side: number;
  apothem: number;
  perimeter: number;
  area: number;
  /** Perimeter through diameter: towards π with more sides. */
  ratio: number;
  at: Record<string, Point>;
}

const FOCUS = 'bd-main bd-observe';

/** The index of the direction nearest to another; of equal ones the first. */
function nearest(directions: number[], to: number): number {
  const away = directions.map((direction) => geoDiff(direction, to));
  const least = Math.min(...away);
  return away.findIndex((distance) => distance < least + 1e-6);
}

export function regularPolygon(
  parent: Element,
  x: number,
  y: number,
  options: PolygonOptions = {},
): PolygonFigure {
  const { radius: r = 240, highlight, labels = true } = options;
  const { show = ['circum', 'central', 'radius', 'apothem'] } = options;
  const n = clamp(Math.round(options.n ?? 6), 3, 24);
  const { names = n <= 8 } = options;
  const O: Point = [x, y];
  const step = 360 / n;
  // The first two corners stand on a horizontal side.
  const directions = Array.from({ length: n }, (_, k) => geoMod(-90 - step / 2 + k * step));
  const corners = directions.map((direction) => geoAt(O, r, direction));
  const apothem = r * Math.cos((step / 2) * GEO_RAD);
  const side = 2 * r * Math.sin((step / 2) * GEO_RAD);
  const S = geoSpace();
  const pen = new GeoPen(parent, S);
  const look = (part: string) => (highlight === part ? FOCUS : 'bd-ink');
  const later: (() => void)[] = [];

  if (show.includes('circum')) pen.circle(O, r, 'bd-ink');
  // With many sides, circles and polygon would be one thick line.
  if (show.includes('in') && r - apothem >= 8) pen.circle(O, apothem, 'bd-ink bd-thin bd-dash');
  pen.outline(corners, `bd-main bd-subject${n > 12 ? ' bd-thin' : ''}`);
  if (highlight === 'side') pen.line(corners[0], corners[1], `${FOCUS} nm-focus`);

  const central = nearest(
    directions.map((direction) => direction + step / 2),
    135,
  );
  if (show.includes('central')) drawCentralAngle();
  if (show.includes('radius')) drawRadius();
  if (show.includes('apothem')) drawApothem();
  pen.dot(O);

  const upright = directions.findIndex((direction) => Math.abs(direction - 90) < 1e-6);
  const first = upright < 0 ? nearest(directions, 180) : upright;
  const order = directions.map((_, i) => (first + i) % n);
  const at = Object.fromEntries(order.map((k, i) => [GEO_NAMES[i], corners[k]]));
  if (labels) {
    if (names)
      for (const [i, k] of order.entries()) geoName(parent, S, corners[k], GEO_NAMES[i], directions[k], 8);
    for (const name of later) name();
    geoName(parent, S, O, 'O', 270 + step / 2, 14);
  }
  const perimeter = n * side;
  return {
    center: O,
    r,
    n,
    angle: step,
    side,
    apothem,
    perimeter,
    area: (perimeter * apothem) / 2,
    ratio: perimeter / (2 * r),
    at,
  };

  function drawCentralAngle(): void {
    const size = Math.min(56, 0.3 * r);
    for (const k of [central, (central + 1) % n]) pen.line(O, corners[k], look('central'));
    pen.arc(O, directions[central], step, size, look('central'));
    later.push(() => geoAngleName(parent, S, O, size, directions[central], step, '中心角'));
  }

  function drawRadius(): void {
    const least = Math.min(...directions.map((direction) => geoDiff(direction, 0)));
    const level = directions.flatMap((direction, k) => (geoDiff(direction, 0) < least + 1e-6 ? [k] : []));
    const k = level.find((candidate) => directions[candidate] < 180) ?? level[0];
    pen.line(O, corners[k], look('radius'));
    const up = directions[k] + (Math.cos(directions[k] * GEO_RAD) >= 0 ? 90 : -90);
    const beside = show.includes('central') && (k === central || k === (central + 1) % n);
    const intoAngle = beside && geoDiff(up, directions[central] + step / 2) < 90;
    later.push(() => geoAlong(parent, S, O, corners[k], '半径R', intoAngle ? up + 180 : up));
  }

  function drawApothem(): void {
    const F = geoMix(corners[0], corners[1], 0.5);
    pen.line(O, F, look('apothem'));
    if (apothem > 40) pen.right(F, geoUnit(corners[0], corners[1]), geoUnit(F, O), 14);
    later.push(() => geoAlong(parent, S, O, F, '边心距r', 0));
  }
}
