/** The slider below a figure; the page's orange handle rides on it. */
import { GREY, GUIDE } from './colors';
import { drawPart, scene, svgEl } from './figure';
import { type Area, type Point, snapTo } from './layout';
import { dot, seg, tx } from './strokes';

export interface Track {
  range: readonly [number, number];
  step: number;
  /** To the nearest step within the range; a mark between two steps catches the value. */
  settled(value: number): number;
  /** The value that a pointer at x means. */
  valueAt(x: number): number;
  pointAt(value: number): Point;
  /** The highest that its texts reach. */
  top: number;
}

const ENDS = [0.14, 0.86] as const;

export function drawSlider(
  area: Area,
  range: readonly [number, number],
  step: number,
  value: number,
  title: string,
  ticks: readonly number[],
  format: (value: number) => string,
  /** Its height in the area. */
  share = 0.853,
): Track {
  const [lo, hi] = range;
  const [left, right] = ENDS.map((end) => area.x + end * area.w);
  const y = area.y + share * area.h;
  const at = (v: number) => left + ((v - lo) / (hi - lo)) * (right - left);
  const stepTo = (v: number) => snapTo(v, step, lo, hi, lo);
  const between = ticks.filter((tick) => Math.abs(stepTo(tick) - tick) > 0.01 * step);
  const settled = (v: number) => {
    const near = stepTo(v);
    return between.find((tick) => Math.abs(tick - near) < step) ?? near;
  };
  const marks = ticks.map((t) => `M${at(t)},${y - 12}v24`).join('');
  const numbers = ticks.map((t) => format(t));
  drawPart(scene, `${left} ${right} ${y} ${marks} ${numbers}`, () => {
    seg(left, y, right, y, GREY, 5);
    svgEl(scene, 'path', { d: marks, stroke: GUIDE, 'stroke-width': 3, 'stroke-linecap': 'round' });
    // Below the handle's halo, which grows while it waits and while it is dragged.
    numbers.forEach((number, i) => {
      tx(at(ticks[i]), y + 64, number);
    });
  });
  tx((left + right) / 2, y - 46, title);
  dot(at(value), y, 'bd-dot-observe', 15);
  return {
    range,
    step,
    settled,
    valueAt: (x) => settled(lo + ((x - left) / (right - left)) * (hi - lo)),
    pointAt: (v) => [at(v), y],
    top: y - 80,
  };
}
