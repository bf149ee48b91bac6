/** A circle with a line or a point at a given distance from its centre. */
import { geoAt, geoDir, geoMix, geoUnit } from '../runtime/geometry';
import type { Point } from '../runtime/layout';
import { geoAlong, geoName, geoSpace } from '../runtime/names';
import { GeoPen } from './pen';

interface LineCircleOptions {
  radius?: number;
  target?: 'line' | 'point';
  /** The distance from the centre, in stage pixels as the radius. */
  d?: number;
  /** The direction from the centre to the line or the point. */
  angle?: number;
  highlight?: 'd' | 'r';
  labels?: boolean;
}

interface LineCircleFigure {
  center: Point;
  /** The foot of the perpendicular, or the point itself. */
  foot: Point;
  r: number;
  d: number;
  /** The common points: how many, and for a line where. */
  count: number;
  points: Point[];
  relation: '相交' | '相切' | '相离' | '圆内' | '圆上' | '圆外';
}

/** Distances this close count as equal. */
const EQUAL = 0.5;
const FOCUS = 'bd-main bd-observe';

export function lineCircle(
  parent: Element,
  x: number,
  y: number,
  options: LineCircleOptions = {},
): LineCircleFigure {
  const { radius: r = 200, target = 'line', angle = 225, highlight, labels = true } = options;
  const d = Math.max(0, options.d ?? 0.6 * r);
  const O: Point = [x, y];
  const foot = geoAt(O, d, angle);
  const S = geoSpace();
  const pen = new GeoPen(parent, S);
  const touching = Math.abs(d - r) < EQUAL;
  const pick = <T>(inside: T, on: T, outside: T) => (touching ? on : d < r ? inside : outside);

  pen.circle(O, r, 'bd-ink');
  const rim = geoAt(O, r, angle - 145);
  pen.line(O, rim, highlight === 'r' ? FOCUS : 'bd-ink');
  const figure = target === 'line' ? drawLine() : drawPoint();
  pen.dot(O);
  if (labels) {
    geoName(parent, S, O, 'O', angle + 220, 14);
    figure.name();
    if (d > 30) geoAlong(parent, S, O, foot, 'd', angle + 90);
    geoAlong(parent, S, O, rim, 'r', angle - 145 - 90);
  }
  const { count, points, relation } = figure;
  return { center: O, foot, r, d, count, points, relation };

  function drawLine() {
    const half = Math.max(1.5 * r, Math.sqrt(Math.max(0, r * r - d * d)) + 80);
    const ends = [-half, half].map((along) => geoAt(foot, along, angle + 90));
    if (d > EQUAL) pen.line(O, foot, highlight === 'd' ? FOCUS : 'bd-ink');
    pen.line(ends[0], ends[1], highlight ? 'bd-main bd-subject' : `${FOCUS} nm-focus`);
    if (d > 24) {
      // Near the circle there is more room for the right angle's mark outside.
      const inwards = Math.abs(d - r) < 22 ? geoUnit(O, foot) : geoUnit(foot, O);
      pen.right(foot, geoUnit(ends[0], ends[1]), inwards, 18);
    }
    const reach = Math.sqrt(Math.max(0, r * r - d * d));
    const crossing = [-reach, reach].map((along) => geoAt(foot, along, angle + 90));
    const points = pick(crossing, [foot], []);
    for (const point of points) pen.dot(point, 'nm-dot', 9);
    const upper = ends[0][1] < ends[1][1] ? ends[0] : ends[1];
    return {
      count: points.length,
      points,
      relation: pick('相交', '相切', '相离') as LineCircleFigure['relation'],
      name: () => geoName(parent, S, upper, 'l', geoDir(geoMix(ends[0], ends[1], 0.5), upper) + 30, 10),
    };
  }

  function drawPoint() {
    if (d > EQUAL) pen.line(O, foot, highlight === 'd' ? FOCUS : 'bd-main bd-compare');
    pen.dot(foot, 'bd-dot-observe', 9);
    return {
      count: touching ? 1 : 0,
      points: [],
      relation: pick('圆内', '圆上', '圆外') as LineCircleFigure['relation'],
      name: () => geoName(parent, S, foot, 'P', angle, 12),
    };
  }
}
