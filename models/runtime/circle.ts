/** Central and inscribed angles of a circle, and quadrilaterals inscribed in it. */
import { svgEl } from './figure';
import { angleAt, edges, GEO_RAD, geoAt, geoDiff, geoDir, geoLen, geoMod } from './geometry';
import { clamp, type Point } from './layout';
import { geoArc, geoDot, geoLine, geoPath } from './lines';
import { geoAngleName, geoName, geoReserve, geoRing, geoSeg, geoSpace } from './names';

export interface CircleOptions {
  radius?: number;
  /** Name → direction in degrees. Angles: the chord's ends, then the vertex; quadrilateral: its vertices in order. */
  points?: Record<string, number>;
  show?: 'inscribed' | 'central' | 'quad';
  /** "arc", "central" or "inscribed"; with "quad" a vertex, whose opposite is marked too. */
  highlight?: string;
  /** The diameter through the vertex, or the radii to the second and fourth vertex. */
  aux?: boolean;
  /** Points that carry a ring handle: names stand outside the ring. */
  ringed?: string[];
  degrees?: boolean;
  labels?: boolean;
}

export interface CircleFigure {
  center: Point;
  r: number;
  at: Record<string, Point>;
  arc?: number;
  central?: number;
  inscribed?: number;
  /** Where the centre lies relative to the inscribed angle. */
  position?: '边上' | '内部' | '外部';
  angles?: Record<string, number>;
}

/** The arc from A to B on which C does not stand, and where the centre lies relative to the angle at C. */
export function angleOver(A: number, B: number, C?: number) {
  let [start, sweep] = [A, geoMod(B - A)];
  if (C !== undefined && geoMod(C - A) < sweep) [start, sweep] = [B, geoMod(A - B)];
  if (sweep < 1e-9) sweep = 360;
  const opposite = (C ?? 0) + 180;
  // The centre then lies less than a hundredth of the radius beside it.
  const onSide = Math.min(geoDiff(opposite, A), geoDiff(opposite, B)) < (2 * Math.asin(0.01)) / GEO_RAD;
  const position = onSide ? '边上' : geoMod(opposite - start) < sweep ? '内部' : '外部';
  return { start, sweep, position } as const;
}

/** The angles of a quadrilateral on a circle, from the directions of its vertices in order. */
export const cyclicAngles = (directions: readonly number[]) =>
  directions.map((_, i) => geoMod(directions.at(i - 1)! - directions[(i + 1) % directions.length]) / 2);

/** Between short sides a small arc: no other vertex comes inside. */
const arcRadius = (o: Point, a: Point, b: Point, largest: number) =>
  clamp(0.35 * Math.min(geoLen(o, a), geoLen(o, b)), 20, largest);

const tenth = (value: number) => Math.round(value * 10) / 10;
const FOCUS = 'bd-main bd-observe nm-focus';

export function circleAngles(
  parent: Element,
  x: number,
  y: number,
  options: CircleOptions = {},
): CircleFigure {
  const {
    show = 'inscribed',
    radius: R = 240,
    aux = false,
    degrees = true,
    labels = true,
    ringed = [],
  } = options;
  const quad = show === 'quad';
  // Beside a ring, an angle's arc must be larger to be seen; two that are compared are alike.
  const largest = ringed.length ? 60 : quad ? 44 : 52;
  const points = options.points ?? (quad ? { A: 115, B: 205, C: 330, D: 60 } : { A: 205, B: 335, C: 100 });
  const highlight = options.highlight ?? (quad ? 'A' : 'arc');
  const O: Point = [x, y];
  const names = Object.keys(points);
  const at: Record<string, Point> = Object.fromEntries(
    names.map((name) => [name, geoAt(O, R, points[name])]),
  );
  const figure: CircleFigure = { center: O, r: R, at };

  const S = geoSpace();
  const sizes: { o: Point; r: number; start: number; sweep: number; text: string }[] = [];
  const segment = (a: Point, b: Point, cls: string) => {
    geoLine(parent, a, b, cls);
    geoSeg(S, a, b);
  };
  const angle = (o: Point, r: number, start: number, sweep: number, cls: string) => {
    geoArc(parent, o, start, sweep, r, cls);
    geoRing(S, o, r, start, sweep);
  };

  svgEl(parent, 'circle', { cx: x, cy: y, r: R }, 'bd-ink');
  geoRing(S, O, R);
  let centerName = 0;
  let farEnd: Point | undefined;
  if (quad) drawQuad();
  else drawAngles();

  geoDot(parent, O);
  geoReserve(S, O, 9);
  for (const name of ringed) geoReserve(S, at[name], 36);
  if (labels) {
    geoName(parent, S, O, 'O', centerName, 14);
    for (const name of names)
      geoName(parent, S, at[name], name, points[name], ringed.includes(name) ? 42 : 8);
    if (farEnd && !('D' in points)) geoName(parent, S, farEnd, 'D', geoDir(O, farEnd), 14);
    if (degrees)
      for (const { o, r, start, sweep, text } of sizes) geoAngleName(parent, S, o, r, start, sweep, text);
  }
  return figure;

  function drawAngles(): void {
    const [A, B, C] = names.map((name) => points[name]);
    const [pA, pB, pC] = names.map((name) => at[name]) as [Point, Point, Point | undefined];
    const { start, sweep, position } = angleOver(A, B, C);
    if (highlight === 'arc') angle(O, R, start, sweep, FOCUS);

    const central = highlight === 'central' ? FOCUS : 'bd-main bd-subject';
    segment(O, pA, central);
    segment(O, pB, central);
    angle(O, 40, start, sweep, highlight === 'central' ? 'bd-main bd-observe' : 'bd-main bd-subject');
    centerName = start + sweep / 2 + 180;
    figure.arc = figure.central = tenth(sweep);

    if (pC && show !== 'central') {
      if (aux) drawDiameter(C, pC);
      const inscribed = highlight === 'inscribed' ? FOCUS : 'bd-main bd-compare';
      segment(pC, pA, inscribed);
      segment(pC, pB, inscribed);
      const size = angleAt(pC, pA, pB);
      const r = arcRadius(pC, pA, pB, largest);
      const arc = highlight === 'inscribed' ? 'bd-main bd-observe' : 'bd-main bd-compare';
      angle(pC, r, size.start, size.sweep, arc);
      figure.inscribed = tenth(size.sweep);
      figure.position = position;
      sizes.push({ o: pC, r, ...size, text: `${Math.round(size.sweep)}°` });
    }
    sizes.push({ o: O, r: 40, start, sweep, text: `${Math.round(sweep)}°` });
  }

  function drawDiameter(C: number, pC: Point): void {
    farEnd = geoAt(O, R, C + 180);
    segment(pC, farEnd, 'bd-aux bd-guide bd-dash');
    geoDot(parent, farEnd);
    geoReserve(S, farEnd, 9);
    if (!('D' in points)) at.D = farEnd;
  }

  function drawQuad(): void {
    const corners = names.map((name) => at[name]);
    if (aux)
      for (const corner of [corners[1], corners[3]])
        if (corner) segment(O, corner, 'bd-aux bd-compare bd-dash');
    svgEl(parent, 'path', { d: geoPath(corners, true) }, 'bd-main bd-subject');
    const sides = edges(corners);
    for (const [from, to] of sides) geoSeg(S, from, to);

    const exact = cyclicAngles(names.map((name) => points[name]));
    const angles = sides.map(([corner, next], i) => angleAt(corner, corners.at(i - 1)!, next));
    figure.angles = Object.fromEntries(names.map((name, i) => [name, tenth(angles[i].sweep)]));
    const chosen = names.indexOf(highlight);
    const opposite = chosen >= 0 && names.length === 4 ? (chosen + 2) % 4 : -1;
    corners.forEach((corner, i) => {
      if (i !== chosen && i !== opposite) return;
      const { start, sweep } = angles[i];
      const r = arcRadius(corner, corners.at(i - 1)!, sides[i][1], largest);
      angle(corner, r, start, sweep, i === chosen ? 'bd-main bd-observe' : 'bd-main bd-compare');
      // Rounded from its supplement, so that the two labels add up to 180.
      const size = i === chosen ? Math.round(exact[i]) : 180 - Math.round(180 - exact[i]);
      sizes.push({ o: corner, r, start, sweep, text: `${size}°` });
    });
  }
}
