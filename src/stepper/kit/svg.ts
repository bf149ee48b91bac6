import { spokenText } from '../../base/spoken';
import { esc } from '../../base/text';
import { C, ink } from './colours';
import { signed } from './num';

/** Drawn markup, a sketch, or lists of them; what is false or undefined draws nothing. */
export type Art = string | false | undefined | Drawn | readonly Art[];
/** A figure that is finished when all of it is known. */
export interface Drawn {
  finish(): string;
}
export type Point = readonly [x: number, y: number];

export const join = (art: Art): string => {
  if (!art || typeof art === 'string') return art || '';
  return 'finish' in art ? art.finish() : art.map(join).join('');
};

const at = (n: number) => n.toFixed(1);
const dashed = (dash?: string) => (dash ? ` stroke-dasharray="${dash}"` : '');

// Geometry first, then colour, width and the rest.

export function line(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  colour: string,
  width = 1,
  dash?: string,
) {
  return `<line x1="${at(x1)}" y1="${at(y1)}" x2="${at(x2)}" y2="${at(y2)}" stroke="${colour}" stroke-width="${width}"${dashed(dash)}/>`;
}

/** An open line through the points; a null lifts the pen. */
export function path(points: readonly (Point | null)[], colour: string, width = 1.4, dash?: string): string {
  let pen = 'M';
  let d = '';
  for (const point of points) {
    if (point) d += `${pen}${at(point[0])} ${at(point[1])}`;
    pen = point ? 'L' : 'M';
  }
  return d && `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}"${dashed(dash)}/>`;
}

interface Edge {
  stroke?: string;
  width?: number;
  /** Corner radius of a rectangle. */
  round?: number;
  opacity?: number;
  dash?: string;
}

const filled = (fill: string, { stroke, width = 1, round, opacity, dash }: Edge) =>
  ` fill="${fill}"` +
  (stroke ? ` stroke="${stroke}" stroke-width="${width}"${dashed(dash)}` : '') +
  (round ? ` rx="${round}"` : '') +
  (opacity ? ` opacity="${opacity}"` : '');

export function poly(points: readonly Point[], fill: string, edge: Edge = {}): string {
  return `<polygon points="${points.map(([x, y]) => `${at(x)},${at(y)}`).join(' ')}"${filled(fill, edge)}/>`;
}

export function rect(x: number, y: number, w: number, h: number, fill: string, edge: Edge = {}): string {
  return `<rect x="${at(x)}" y="${at(y)}" width="${at(w)}" height="${at(h)}"${filled(fill, edge)}/>`;
}

export function dot(x: number, y: number, fill: string, r = 3.6, edge: Edge = {}): string {
  return `<circle cx="${at(x)}" cy="${at(y)}" r="${r}"${filled(fill, edge)}/>`;
}

export function ellipse(x: number, y: number, rx: number, ry: number, fill: string, edge: Edge = {}): string {
  return `<ellipse cx="${at(x)}" cy="${at(y)}" rx="${at(rx)}" ry="${at(ry)}"${filled(fill, edge)}/>`;
}

/** The shaft runs to the tip, under the head, whose corners lie `reach` back and `spread` radians aside. */
export function arrow(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  colour: string,
  width = 2,
  [reach, spread]: readonly [reach: number, spread: number] = [9, 0.4],
): string {
  const a = Math.atan2(y2 - y1, x2 - x1);
  const corner = (b: number): Point => [x2 - reach * Math.cos(b), y2 - reach * Math.sin(b)];
  return (
    line(x1, y1, x2, y2, colour, width) + poly([[x2, y2], corner(a - spread), corner(a + spread)], colour)
  );
}

/** Width of a text in ems, near enough: Chinese and symbols take one, letters about half, ₁ and ⁿ less. */
export const ems = (label: string): number =>
  [...label].reduce((sum, c) => sum + (/[⁰-₎]/.test(c) ? 0.4 : c >= '\u2000' ? 1 : 0.56), 0);

/** Words as a figure shows them: `x^{1.2}`, `e^(2x)` and `f_x` get an exponent or an index. */
export const written = (words: string): string =>
  esc(signed(words)).replace(SCRIPT, (_, level: string, group: string, rest: string) => {
    const [shift, raised] = [level === '^' ? 4 : -3, group.replace(/^[{(](.*)[)}]$/, '$1')];
    return `<tspan dy="${-shift}" font-size="9">${raised}</tspan>${rest && `<tspan dy="${shift}">${rest}</tspan>`}`;
  });
const SCRIPT = /([_^])(\{[^}]*\}|\([^()]*\)|.)([^_^]*)/gu;

/** What would be heard as a plain number or letter: 2²⁰ as 220. */
const HIGH_OR_LOW = /[_^⁰-ⁿ]/;

type Anchor = 'start' | 'middle' | 'end';

/** Every figure is 340 wide. */
const room = (x: number, anchor: Anchor) =>
  anchor === 'start' ? 336 - x : anchor === 'end' ? x - 4 : 2 * Math.min(x - 4, 336 - x);

/**
 * Plain text, never TeX or markup, in the one size that can be read on a small phone. Only a label too long
 * for the frame is set smaller, so it never leaves it.
 */
export function text(
  x: number,
  y: number,
  label: string | number,
  colour: string = C.ink,
  anchor: Anchor = 'start',
  size = 12,
): string {
  const words = String(label);
  const fitting = Math.min(size, Math.floor((room(x, anchor) / ems(words)) * 100) / 100);
  return (
    `<text x="${at(x)}" y="${at(y)}" font-size="${fitting}" fill="${ink(colour)}"` +
    (anchor === 'start' ? '' : ` text-anchor="${anchor}"`) +
    `${HIGH_OR_LOW.test(words) ? ` role="img" aria-label="${esc(spokenText(words))}"` : ''}>${written(words)}</text>`
  );
}
