/** A figure turned about a point, with its image, the links to the centre and the arc of the turn. */
import { type AxesFrame, type AxesOptions, axes } from '../runtime/axes';
import {
  GEO_NAMES,
  GEO_RAD,
  geoBounds,
  geoBoxDist,
  geoCenter,
  geoDir,
  geoLen,
  geoMix,
  geoOutside,
} from '../runtime/geometry';
import { type Box, boxHit } from '../runtime/labels';
import { type Bounds, clamp, type FigureLayout, fitBox, type Point, toStage } from '../runtime/layout';
import { geoArc, geoLine } from '../runtime/lines';
import { geoAngleName, geoName, geoRing, geoSeg, geoSpace } from '../runtime/names';
import { hideTicks, ticksUp } from '../runtime/ticks';
import { GeoPen } from './pen';

interface RotationOptions {
  /** The corners, in model units. */
  points?: Point[];
  center?: Point;
  /** The whole turn in degrees, counter-clockwise; 180 is central symmetry. */
  angle?: number;
  /** How much of the turn is done, 0 to 1. */
  t?: number;
  names?: string[];
  links?: boolean;
  range?: Bounds;
  axes?: boolean | AxesOptions;
  /** The corner whose links and arc stand out. */
  highlight?: string;
  labels?: boolean;
  w?: number;
  h?: number;
}

interface RotationFigure {
  L: FigureLayout;
  center: Point;
  /** The turn that is drawn. */
  angle: number;
  /** The image's corners in model units. */
  image: Point[];
  /** Name → place on the stage; an image's name ends with "′". */
  at: Record<string, Point>;
}

const TRIANGLE: Point[] = [
  [-1.2, 3],
  [1.4, 2.4],
  [0, 1.4],
];

/** A model point turned about another, counter-clockwise. */
export function turnedAbout([cx, cy]: Point, [x, y]: Point, degrees: number): Point {
  const [cos, sin] = [Math.cos(degrees * GEO_RAD), Math.sin(degrees * GEO_RAD)];
  return [cx + (x - cx) * cos - (y - cy) * sin, cy + (x - cx) * sin + (y - cy) * cos];
}

/** What the whole turn covers: the frame then holds every part of it. */
function rangeOfTurn(points: Point[], center: Point, angle: number, withAxes: boolean): Bounds {
  const stages = Array.from({ length: 13 }, (_, k) =>
    points.map((point) => turnedAbout(center, point, (angle * k) / 12)),
  );
  const [left, bottom, right, top] = geoBounds([center, ...stages.flat()], 0.6);
  if (!withAxes) return [left, bottom, right, top];
  return [
    Math.floor(Math.min(left, -1)),
    Math.floor(Math.min(bottom, -1)),
    Math.ceil(Math.max(right, 1)),
    Math.ceil(Math.max(top, 1)),
  ];
}

export function rotateFigure(
  parent: Element,
  x: number,
  y: number,
  options: RotationOptions = {},
): RotationFigure {
  const { points = TRIANGLE, center = [0, 0], angle = -100, links = true, labels = true } = options;
  const { names = GEO_NAMES.slice(0, points.length), w = 800, h = 640 } = options;
  const { highlight = names[0] } = options;
  const turn = angle * clamp(options.t ?? 1, 0, 1);
  const range = options.range ?? rangeOfTurn(points, center, angle, !!options.axes);
  const L = fitBox([x, y, w, h], range, { pad: options.axes ? 72 : 32 });
  const frame = options.axes
    ? axes(parent, L, options.axes === true ? { grid: false } : options.axes)
    : undefined;
  const S = frame ?? geoSpace(L.area);
  const pen = new GeoPen(parent, S);

  const image = points.map((point) => turnedAbout(center, point, turn));
  const O = toStage(L)(center);
  const before = points.map(toStage(L));
  const after = image.map(toStage(L));
  const moved = Math.abs(turn) >= 0.5;
  const shapes = moved ? [before, after] : [before];

  pen.fill(before, 'bd-fill-subject nm-soft');
  if (moved) pen.fill(after, 'bd-fill-compare nm-soft');
  if (links) names.forEach(drawLinks);
  pen.outline(before, 'bd-main bd-subject');
  if (moved) pen.outline(after, 'bd-main bd-compare');
  const arc = moved ? drawArc(names.indexOf(highlight)) : undefined;
  if (frame) S.boxes = clearTicks(frame, shapes.flat());
  pen.dot(O);
  if (labels) writeNames();
  if (frame) ticksUp(frame);

  const at = Object.fromEntries(names.map((name, i) => [name, before[i]]));
  if (moved) for (const [i, name] of names.entries()) at[`${name}′`] = after[i];
  return { L, center: O, angle: turn, image, at };

  function drawLinks(name: string, i: number): void {
    const cls = `bd-aux bd-dash ${name === highlight ? 'bd-observe' : 'bd-guide'}`;
    for (const shape of shapes) {
      if (geoLen(O, shape[i]) <= 1) continue;
      for (const [a, b] of geoOutside(O, shape[i], shapes, 5)) geoLine(parent, a, b, cls);
      geoSeg(S, O, shape[i]);
    }
  }

  function drawArc(i: number): { r: number; start: number } | undefined {
    if (i < 0 || geoLen(O, before[i]) <= 24) return;
    const r = Math.min(64, 0.45 * geoLen(O, before[i]));
    const start = geoDir(O, before[i]);
    // Room for the round end beside the first link, and for the arrow's tip before the second.
    const [late, early] = [7.5, 5].map((length) => length / r / GEO_RAD);
    const roomy = Math.abs(turn) > 2 * (late + early);
    const sign = Math.sign(turn);
    if (roomy)
      geoArc(parent, O, start + sign * late, turn - sign * (late + early), r, 'bd-main bd-observe', true);
    else geoArc(parent, O, start, turn, r, 'bd-main bd-observe', true);
    geoRing(S, O, r, start, turn);
    return { r, start };
  }

  function writeNames(): void {
    const [from, to] = [geoCenter(before), geoCenter(after)];
    const away = geoDir(geoMix(from, to, 0.5), O) + (geoLen(from, to) < 1 ? 180 : 0);
    const namedByAxes = frame && center[0] === 0 && center[1] === 0;
    if (!namedByAxes) geoName(parent, S, O, 'O', away, 12, { avoid: shapes });
    for (const [k, shape] of shapes.entries()) {
      const middle = geoCenter(shape);
      names.forEach((name, i) => {
        const text = k ? `${name}′` : name;
        geoName(parent, S, shape[i], text, geoDir(middle, shape[i]), 8, { avoid: shapes });
      });
    }
    if (arc) {
      const size = `${Math.round(Math.abs(turn))}°`;
      const where = { avoid: shapes, near: shapes.flat(), beside: true };
      geoAngleName(parent, S, O, arc.r, arc.start, turn, size, where);
    }
  }
}

/** Takes away the numbers that lie under a corner or a line; returns what names still have to avoid. */
function clearTicks({ ticks, boxes, curves }: AxesFrame, corners: Point[]): Box[] {
  const squares = corners.map((corner) => geoBounds([corner], 16));
  hideTicks(
    ticks,
    ({ box }) =>
      squares.some((square) => boxHit(square, box)) || curves.some((curve) => geoBoxDist(box, curve) < 3),
  );
  return boxes.filter(({ off }) => !off);
}
