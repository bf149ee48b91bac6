/** A triangle with its circumscribed and inscribed circle, and the lines that find their centres. */
import {
  angleAt,
  geoAt,
  geoBounds,
  geoCenter,
  geoDir,
  geoFoot,
  geoLen,
  geoMix,
  geoUnit,
} from '../runtime/geometry';
import { type Bounds, type FigureLayout, fitBox, type Point, toStage } from '../runtime/layout';
import { geoTicks } from '../runtime/lines';
import { geoName, geoSpace, geoSub } from '../runtime/names';
import { GeoPen } from './pen';

interface TriangleCirclesOptions {
  /** The corners, in model units. */
  points?: [Point, Point, Point];
  show?: 'circum' | 'in' | 'both';
  /** The bisectors that lead to the centres. */
  aux?: boolean;
  names?: [string, string, string];
  highlight?: 'circum' | 'in';
  range?: Bounds;
  labels?: boolean;
  w?: number;
  h?: number;
}

interface TriangleCirclesFigure {
  L: FigureLayout;
  A: Point;
  B: Point;
  C: Point;
  circumcenter?: Point;
  incenter?: Point;
  /** Where the inscribed circle touches BC. */
  D?: Point;
  /** Both radii in model units. */
  R: number;
  r: number;
  kind: '锐角三角形' | '直角三角形' | '钝角三角形' | '三点共线';
}

type Triangle = [Point, Point, Point];

const ACUTE: Triangle = [
  [1.2, 3.2],
  [-2.2, 0],
  [2.6, 0],
];

/** The centres and radii of both circles; null when the points lie on one line. */
export function circlesOf([a, b, c]: Triangle) {
  const sides = [geoLen(b, c), geoLen(c, a), geoLen(a, b)];
  const longest = Math.max(...sides) || 1;
  const area4 = 2 * (a[0] * (b[1] - c[1]) + b[0] * (c[1] - a[1]) + c[0] * (a[1] - b[1]));
  if (Math.abs(area4) < 1e-4 * longest * longest) return null;
  const [aa, bb, cc] = [a, b, c].map(([x, y]) => x * x + y * y);
  const circumcenter: Point = [
    (aa * (b[1] - c[1]) + bb * (c[1] - a[1]) + cc * (a[1] - b[1])) / area4,
    (aa * (c[0] - b[0]) + bb * (a[0] - c[0]) + cc * (b[0] - a[0])) / area4,
  ];
  const perimeter = sides[0] + sides[1] + sides[2];
  const weighted = (i: 0 | 1) => (sides[0] * a[i] + sides[1] * b[i] + sides[2] * c[i]) / perimeter;
  return {
    circumcenter,
    incenter: [weighted(0), weighted(1)] as Point,
    R: geoLen(circumcenter, a),
    r: Math.abs(area4) / 2 / perimeter,
  };
}

/** An angle this close to 90° is taken for a right one. */
const NEARLY_RIGHT = 0.5;

export function triangleKind([a, b, c]: Triangle): TriangleCirclesFigure['kind'] {
  const largest = Math.max(angleAt(a, b, c).sweep, angleAt(b, c, a).sweep, angleAt(c, a, b).sweep);
  if (Math.abs(largest - 90) <= NEARLY_RIGHT) return '直角三角形';
  return largest > 90 ? '钝角三角形' : '锐角三角形';
}

function rangeOf(points: Triangle, around?: { circumcenter: Point; R: number }): Bounds {
  const longest = Math.max(...points.map((p, i) => geoLen(p, points[(i + 1) % 3]))) || 1;
  const square = around ? geoBounds([around.circumcenter], around.R) : [];
  const corners: Point[] = square.length
    ? [
        [square[0], square[1]],
        [square[2], square[3]],
      ]
    : [];
  const [left, bottom, right, top] = geoBounds([...points, ...corners], 0.12 * longest);
  return [left, bottom, right, top];
}

export function triangleCircles(
  parent: Element,
  x: number,
  y: number,
  options: TriangleCirclesOptions = {},
): TriangleCirclesFigure {
  const { points = ACUTE, show = 'circum', aux = true, names = ['A', 'B', 'C'] } = options;
  const { highlight, labels = true, w = 800, h = 640 } = options;
  const circles = circlesOf(points);
  const [around, inside] = [show !== 'in', show !== 'circum'];
  const range = options.range ?? rangeOf(points, (around && circles) || undefined);
  const L = fitBox([x, y, w, h], range, { pad: 40 });
  const at = toStage(L);
  const corners = points.map(at) as Triangle;
  const [A, B, C] = corners;
  const S = geoSpace(L.area);
  const pen = new GeoPen(parent, S);
  const middle = geoCenter(corners);
  if (!circles) {
    drawOnLine();
    return { L, A, B, C, R: 0, r: 0, kind: '三点共线' };
  }

  const [O, I] = [at(circles.circumcenter), at(circles.incenter)];
  const [R, r] = [circles.R * L.unit, circles.r * L.unit];
  const later: (() => void)[] = [];
  const figure: TriangleCirclesFigure = {
    L,
    A,
    B,
    C,
    R: circles.R,
    r: circles.r,
    kind: triangleKind(points),
  };

  pen.fill(corners, 'bd-fill-subject nm-soft');
  const halved: [Point, Point, number][] = [];
  if (around) figure.circumcenter = O;
  if (inside) figure.incenter = I;
  if (inside && aux) drawBisectors();
  if (around && aux) {
    drawPerpendicular(A, B, C, 'l₁');
    drawPerpendicular(B, C, A, 'l₂');
    halved.push([A, B, 1], [B, C, 2]);
  }
  const look = (which: 'circum' | 'in') => (highlight === which ? 'bd-main bd-observe' : 'bd-ink');
  if (around) pen.circle(O, R, look('circum'));
  if (inside) pen.circle(I, r, look('in'));
  pen.outline(corners, 'bd-main bd-subject');
  for (const [a, b, count] of halved) markHalves(a, b, count);
  if (figure.D) {
    if (r > 30) pen.right(figure.D, geoUnit(B, C), geoUnit(figure.D, I), 14);
    pen.dot(figure.D);
  }
  if (around) pen.dot(O, highlight === 'circum' ? 'bd-dot-observe' : 'nm-dot');
  if (inside) pen.dot(I, highlight === 'in' ? 'bd-dot-observe' : 'nm-dot');

  if (labels) {
    corners.forEach((corner, i) => {
      geoName(parent, S, corner, names[i], geoDir(middle, corner), 8, { avoid: [corners] });
    });
    if (around) geoName(parent, S, O, 'O', 45, 14, { near: inside ? [I] : [] });
    if (inside) geoName(parent, S, I, 'I', 90, 14, { near: around ? [O] : [] });
    for (const name of later) name();
  }
  return figure;

  function drawOnLine(): void {
    const sorted = [...corners].sort((p, q) => p[0] - q[0] || p[1] - q[1]);
    pen.line(sorted[0], sorted[2], 'bd-main bd-subject');
    if (labels)
      corners.forEach((corner, i) => {
        geoName(parent, S, corner, names[i], geoDir(middle, corner) + 90, 8);
      });
  }

  /** The perpendicular bisector of a side: beyond the circle on both sides, its name at the outer end. */
  function drawPerpendicular(a: Point, b: Point, third: Point, name: string): void {
    const half = geoMix(a, b, 0.5);
    const normal = geoDir(a, b) + 90;
    const towardsThird = geoLen(geoAt(half, 1, normal), third) < geoLen(half, third);
    const outwards = towardsThird ? normal + 180 : normal;
    const end = geoAt(O, R + 40, outwards);
    pen.line(geoAt(O, R + 40, outwards + 180), end, 'bd-aux bd-guide');
    later.push(() => geoSub(geoName(parent, S, end, name, outwards, 8).el));
  }

  /** The bisectors at B and C, a little past the centre, and the radius to BC. */
  function drawBisectors(): void {
    const D = geoFoot(I, B, C);
    const ends = [B, C].map((corner) => geoAt(I, 0.65 * r, geoDir(corner, I)));
    ends.forEach((end, i) => {
      const corner = [B, C][i];
      pen.line(corner, end, 'bd-aux bd-compare');
      later.push(() => geoName(parent, S, end, 'MN'[i], geoDir(corner, end), 6));
    });
    pen.line(I, D, 'bd-ink');
    later.push(() => geoName(parent, S, D, 'D', geoDir(I, D), 14));
    figure.D = D;
  }

  function markHalves(a: Point, b: Point, count: number): void {
    const half = geoMix(a, b, 0.5);
    const along = (curve: Point[]) =>
      [curve[0], curve[curve.length - 1]].every((end) => geoLen(end, geoFoot(end, a, b)) < 0.5);
    const others = S.curves.filter((curve) => !along(curve));
    geoTicks(parent, a, half, count, 'bd-aux bd-compare', others);
    geoTicks(parent, half, b, count, 'bd-aux bd-compare', others);
  }
}
