/** A bar chart over whole numbers: how often, or how likely, each of 0 … n is. */

import { multiples } from './axes';
import { BLUE_PALE, colorOf, GUIDE, ORANGE, ORANGE_TEXT } from './colors';
import { scene, svgEl } from './figure';
import { type Area, fitBox } from './layout';
import { seg, tx } from './strokes';
import { num } from './text';

/** Values that differ less are one height. */
const SAME = 1e-9;

export interface BarOptions {
  /** The scale's upper end and the distance of its numbers. */
  top: number;
  step: number;
  /** How the values above the bars are written; without it they are not. */
  format?: (value: number) => string;
  /** The first bar's number. */
  first?: number;
  title?: string;
  names?: readonly [below: string, beside: string];
}

/** One bar for each value, the highest in orange, and all that are as high. */
export function barChart(area: Area, values: readonly number[], options: BarOptions): void {
  const { top, step, format, first = 0, title, names = ['', ''] } = options;
  const box = { x: area.x + 110, y: area.y + 124, w: area.w - 160, h: area.h - 184 };
  const { X, Y } = fitBox(box, [-0.6, 0, values.length - 0.4, top], { pad: 0, stretch: true });
  for (const value of multiples([0, top], step)) {
    svgEl(scene, 'line', { x1: box.x, y1: Y(value), x2: box.x + box.w, y2: Y(value) }, 'bd-grid');
    tx(box.x - 14, Y(value) + 10, num(value), 'end');
  }
  const highest = Math.max(...values);
  values.forEach((value, i) => {
    const isPeak = value > highest - SAME;
    const size = { x: X(i - 0.36), y: Y(value), width: X(0.72) - X(0), height: Y(0) - Y(value) };
    const color = isPeak ? { fill: ORANGE, stroke: ORANGE } : { fill: BLUE_PALE, stroke: colorOf('blue') };
    svgEl(scene, 'rect', { ...size, ...color, 'stroke-width': 3 });
    if (format) tx(X(i), Y(value) - 14, format(value), 'middle', 'label', isPeak ? ORANGE_TEXT : undefined);
    tx(X(i), Y(0) + 42, first + i);
  });
  seg(box.x, Y(0), box.x + box.w, Y(0), GUIDE, 4);
  if (title) tx(area.x + 24, area.y + 42, title, 'start', 'name');
  tx(box.x + box.w + 16, Y(0) + 42, names[0], 'start');
  tx(box.x, Y(top) - 24, names[1]);
}
