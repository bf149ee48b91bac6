import { C } from './colours';
import { range, type Scale, scale } from './plot';
import { type Art, type Point, rect, text } from './svg';

/** The point at a distance r from (x, y), its angle in radians and counted as in mathematics. */
export const polar = (x: number, y: number, r: number, t: number): Point => [
  x + r * Math.cos(t),
  y - r * Math.sin(t),
];

/** A box with a word in it; the chosen one among several is `on`. */
export const tile = (x: number, y: number, w: number, h: number, word: string, on = false): Art => [
  on
    ? rect(x, y, w, h, '#EAF2FB', { stroke: C.blue, width: 1.6, round: 6 })
    : rect(x, y, w, h, '#FBFCFE', { stroke: '#C9D6E3', round: 6 }),
  text(x + w / 2, y + h / 2 + 4, word, on ? C.blueInk : C.slate, 'middle'),
];

export interface Bar {
  value: number;
  label: string;
  colour: string;
}

/** Up to five bars on the line `base`, each with its value above; `max` fills the full height. */
export function bars(list: readonly Bar[], max: number, base = 150, height = 86): Art {
  const width = Math.min(46, (264 - 26 * (list.length - 1)) / list.length);
  return list.map(({ value, label, colour }, k) => {
    const x = 64 + k * (width + 26);
    const h = (value / max) * height;
    return [
      rect(x, base - h, width, Math.max(h, 1), colour, { opacity: 0.8, round: 3 }),
      text(x + width / 2, base - h - 6, value.toFixed(2), C.blueInk, 'middle'),
      text(x + width / 2, base + 14, label, C.slate, 'middle'),
    ];
  });
}

interface Plot {
  left: number;
  base: number;
  height: number;
  /** Values above it are cut off at the full height. */
  max: number;
}

/** The rectangles of an upper sum of a monotone f over n equal cells; b always lies at x 298. */
export function upperBars(f: Scale, a: number, b: number, n: number, colour: string, plot: Plot): Art {
  const dx = (b - a) / n;
  const x = scale(a, b, plot.left, 298);
  return range(0, n - 1).map((k) => {
    const from = a + k * dx;
    const value = Math.max(f(from), f(from + dx));
    const h = Math.max((plot.height * Math.min(value, plot.max)) / plot.max, 1);
    const w = Math.max(x(from + dx) - x(from) - 1, 1);
    return rect(x(from), plot.base - h, w, h, colour, { opacity: 0.5, round: 1 });
  });
}
