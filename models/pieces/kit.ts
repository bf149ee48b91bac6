/** For a page that puts everything in its place itself: a graph over a slider, lines and words. */
import { type AxesFrame, type AxesOptions, axes, type Range } from '../runtime/axes';
import { BLUE, INK } from '../runtime/colors';
import { scene } from '../runtime/figure';
import {
  type Area,
  type Bounds,
  clipLine,
  fitBox,
  type Maps,
  type Point,
  type Projection,
  toStage,
} from '../runtime/layout';
import { drawSlider } from '../runtime/slider';
import { type Point3, seg, trace } from '../runtime/strokes';
import { conclude, writeReading } from '../runtime/words';

/** Writes the three parts of the conclusion. */
export const setSide = (main: string, sub = '', law = '') => conclude([main, sub, law]);

/** Writes a reading, where the page has it. */
export const setRd = writeReading;

/** Coordinates in the upper part of an area; each axis has its own scale, unless they are `equal`. */
export function graph(
  area: Area,
  bounds: Bounds,
  x: Range,
  y: Range,
  step: AxesOptions['step'],
  share = 0.68,
  pad = 90,
  equal = false,
): AxesFrame {
  const L = fitBox({ ...area, h: share * area.h }, bounds, { pad, stretch: !equal });
  return axes(scene, L, { x, y, step });
}

/** The graph of a function, joined over places without a value. */
export function curve(L: Maps, f: (x: number) => number, from: number, to: number, color = BLUE, width = 4) {
  const points = Array.from({ length: 181 }, (_, i): Point => {
    const x = from + ((to - from) * i) / 180;
    return [x, f(x)];
  });
  return trace(points.filter(([, y]) => Number.isFinite(y)).map(toStage(L)), color, width);
}

/** The line y = kx + b inside a box. */
export function drawLine(L: Maps, k: number, b: number, box: Bounds, color = INK, width = 3, dash?: string) {
  const ends = clipLine(k, b, box)?.map(toStage(L));
  if (ends) seg(...ends[0], ...ends[1], color, width, dash);
}

/** A line between two points of space. */
export const seg3 = (P: Projection, a: Point3, b: Point3, color = INK, width = 3, dash?: string) =>
  seg(...P(...a), ...P(...b), color, width, dash);

/** A slider at a share of the area's height. Returns its track's ends and height, and the knob's place. */
export function slider(
  area: Area,
  share: number,
  lo: number,
  hi: number,
  value: number,
  ticks: readonly number[],
  title: string,
  format: (value: number) => string = String,
  step = 0,
) {
  const { pointAt } = drawSlider(area, [lo, hi], step, value, title, ticks, format, share);
  const [[xl, ys], [xr], [hx, hy]] = [lo, hi, value].map(pointAt);
  return { kind: 'slider', xl, xr, ys, lo, hi, step, hx, hy };
}
