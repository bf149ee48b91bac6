import { C } from './colours';
import { type Anchor, type Art, arrow, line, type Point, rect, text } from './svg';

/** A straight map that takes a to p and b to q. */
export const scale = (a: number, b: number, p: number, q: number) => {
  const slope = (q - p) / (b - a);
  return (v: number): number => p + slope * (v - a);
};
export type Scale = (v: number) => number;
/** The line y = x; as a scale, the picture's own units. */
export const same: Scale = (v) => v;

/** The whole numbers from a to b. */
export const range = (a: number, b: number): number[] => Array.from({ length: b - a + 1 }, (_, i) => a + i);

/** y = f(x) through n + 1 samples from a to b. */
export const curve = (f: Scale, a: number, b: number, n: number, x = same, y = same): Point[] =>
  range(0, n).map((j) => {
    const t = a + ((b - a) * j) / n;
    return [x(t), y(f(t))];
  });

/**
 * y = f(x) in steps of 0.01, as far as it has a value between the heights `top` and `bottom` of the picture:
 * elsewhere the pen is lifted, so that no line crosses a pole.
 */
export const graph = (f: Scale, a: number, b: number, x: Scale, y: Scale, top = 32, bottom = 176) =>
  curve(f, a, b, Math.round(100 * (b - a)), x, y).map((point) =>
    point[1] >= top && point[1] <= bottom ? point : null,
  );

/** A rising polyline as far as the height `top` of the picture, where it leaves it. */
export function until(top: number, points: readonly Point[]): readonly Point[] {
  const out = points.findIndex(([, y]) => y < top);
  if (out < 1) return points;
  const [[x1, y1], [x2, y2]] = [points[out - 1]!, points[out]!];
  return [...points.slice(0, out), [x1 + ((x2 - x1) * (y1 - top)) / (y1 - y2), top]];
}

/** Two plain axes that meet at the lower left. */
export const axes = (left: number, right: number, base: number, top: number): Art => [
  line(left, base, right, base, C.axis, 1.2),
  line(left, base, left, top, C.axis, 1.2),
];

/** Light axes that cross at (x, y). */
export const crossAxes = (
  x: number,
  y: number,
  [left, right]: readonly [number, number],
  [top, bottom]: readonly [number, number],
): Art => [line(left, y, right, y, C.cross, 1.2), line(x, top, x, bottom, C.cross, 1.2)];

/** One axis with an arrowhead at its second end. */
export const axis = (x1: number, y1: number, x2: number, y2: number): string =>
  arrow(x1, y1, x2, y2, C.axis, 1.2, [8.94, 0.464]);

/** The plot box, x from 56 to 302, y from 158 up to 40: its scales, where `max` and all above it touch the top, … */
export const boxX = (a: number, b: number): Scale => scale(a, b, 56, 302);
export const boxY = (max: number): Scale => {
  const y = scale(0, max, 158, 40);
  return (v) => y(Math.min(v, max));
};

/** … and its axes. */
export const boxAxes = (nameX: string, nameY: string): Art => [
  line(50, 158, 312, 158, C.axis, 1.2),
  line(56, 163, 56, 30, C.axis, 1.2),
  text(300, 172, nameX, C.axis, 'end'),
  text(46, 34, nameY, C.axis, 'end'),
];

type Ticks = readonly (number | readonly [at: number, label: string])[];
const ticks = (list: Ticks) => list.map((t) => (typeof t === 'number' ? ([t, String(t)] as const) : t));

/** Ticks with their numbers below a horizontal axis at height `base`. */
export const ticksX = (x: Scale, base: number, list: Ticks): Art =>
  ticks(list).map(([v, label]) => [
    line(x(v), base, x(v), base + 4, C.tick),
    text(x(v), base + 16, label, C.axis, 'middle'),
  ]);

/** Ticks with their numbers left of a vertical axis at `left`. */
export const ticksY = (y: Scale, left: number, list: Ticks): Art =>
  ticks(list).map(([v, label]) => [
    line(left - 4, y(v), left, y(v), C.tick),
    text(left - 6, y(v) + 4, label, C.axis, 'end'),
  ]);

/** A dashed level across the plot. */
export const level = (y: number): string => line(58, y, 304, y, C.gold, 1.2, '5 4');

/** A dashed upright from which something holds, named at height `at` on the side that has room. */
export const upright = (x: number, top: number, base: number, label: string, at: number): Art => [
  line(x, top, x, base, C.blueInk, 1, '4 3'),
  x > 250 ? text(x - 4, at, label, C.blueInk, 'end') : text(x + 4, at, label, C.blueInk),
];

/** A short piece of the line through (t, v) with a slope, `reach` units of the picture to either side. */
export function slant(x: Scale, y: Scale, t: number, v: number, slope: number, reach: number) {
  const dt = reach / (x(1) - x(0));
  return [x(t - dt), y(v - slope * dt), x(t + dt), y(v + slope * dt)] as const;
}

/** What each colour stands for, a row below the other. */
export const legend = (x: number, y: number, rows: readonly (readonly [colour: string, label: string])[]) =>
  rows.map(([colour, label], k) => [
    rect(x, y - 8 + 16 * k, 9, 9, colour),
    text(x + 13, y + 16 * k, label, colour),
  ]);

/** The title in the figure's top line. */
export const head = (title: string, x = 181, y = 18, anchor: Anchor = 'middle'): string =>
  text(x, y, title, C.slate, anchor);

/** The title of a figure whose drawing leaves the upper left corner free. */
export const title = (words: string): string => text(24, 24, words, C.blueInk);

/** Two lines over a figure: what it says, and why or how. */
export const rule = (says: string, why: string): Art => [text(24, 22, says, C.blueInk), text(24, 40, why)];

/** What the horizontal axis covers and where the slider stands, under an axis at height `base`. */
export const foot = (caption: string, base: number): string => text(60, base + 18, caption, C.faint);
