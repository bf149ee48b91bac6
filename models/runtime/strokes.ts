/** What pages draw with: everything goes into the scene, in stage pixels unless a layout comes first. */
import { multiples } from './axes';
import { BLUE, GUIDE, INK, ORANGE } from './colors';
import {
  type Attributes,
  measure,
  scene,
  svg,
  svgEl,
  svgText,
  type TextRole,
  textKey,
  textWidth,
} from './figure';
import { geoAt, geoDir, geoLen } from './geometry';
import { type Box, boxHit, type LabelSpace, textBox } from './labels';
import { type Bounds, coords, type Maps, type Point, toStage } from './layout';
import { geoSeg } from './names';

export type Anchor = 'start' | 'middle' | 'end';

/** One line of text; the anchor says which part of it stands at x. */
export function tx(
  x: number,
  y: number,
  text: string | number,
  anchor: Anchor = 'middle',
  role: TextRole = 'label',
  fill?: string,
  size?: number,
): SVGTextElement {
  const line = svgText(scene, x, y, [{ role, text }], { 'text-anchor': anchor });
  const part = line.firstElementChild as SVGTSpanElement;
  if (fill) part.style.fill = fill;
  if (size) part.style.fontSize = `${size}px`;
  return line;
}

const VALUE_SIZE = 44;

/** The share of the stage's width that the conclusion leaves free. */
const FREE = 0.64;

/**
 * Texts over points that lie side by side. One that would touch another stands `rise` higher, or lower when it is
 * negative.
 */
export function labelRow(
  labels: readonly (readonly [x: number, text: string, fill?: string])[],
  y: number,
  rise = 46,
): void {
  const taken: Box[] = [];
  for (const [x, text, fill] of labels) {
    const line = tx(x, y, text, 'middle', 'value', fill);
    const half = textWidth(line, VALUE_SIZE * text.length) / 2 + 8;
    const inside = Math.max(half, Math.min(FREE * svg.viewBox.baseVal.width - half, x));
    line.setAttribute('x', String(inside));
    const box = () => {
      const [l, t, r, b] = textBox(line, 'middle', VALUE_SIZE);
      return [l - 10, t + 6, r + 10, b - 6] as Box;
    };
    for (let row = 1; taken.some((other) => boxHit(other, box())); row++) {
      line.setAttribute('y', String(y - row * rise));
    }
    taken.push(box());
  }
}

/** A word in the middle of a coloured shape, as large as the shape allows; a long word in a narrow one stands upright. */
export function wordIn(x: number, y: number, w: number, h: number, word: string, color: string = INK): void {
  const [cx, cy] = [x + w / 2, y + h / 2];
  const line = tx(cx, cy, word, 'middle', 'value', color);
  const length = textWidth(line, VALUE_SIZE * word.length) / VALUE_SIZE;
  const sizeIn = (along: number, across: number) =>
    Math.min(VALUE_SIZE, 0.8 * across, (0.86 * along) / length);
  const flat = sizeIn(w, h);
  const turned = flat < 24 && sizeIn(h, w) > flat;
  const size = turned ? sizeIn(h, w) : flat;
  line.style.stroke = 'none';
  (line.firstElementChild as SVGTSpanElement).style.fontSize = `${size.toFixed(1)}px`;
  line.setAttribute('y', String(cy + 0.35 * size));
  if (turned) line.setAttribute('transform', `rotate(-90 ${cx} ${cy})`);
}

/** What a text covers and where the bars of its roots and means run, seen from its own x and y. */
interface Extent {
  box: Box;
  bars: Attributes[];
}

/** Measuring makes the browser lay the page out: each shape of text is measured once. */
const extents = new Map<string, Extent>();

function extentOf(text: SVGTextElement, x: number, y: number): Extent {
  const key = `${text.getAttribute('text-anchor')}|${text.getAttribute('style')}|${textKey(text)}`;
  let extent = extents.get(key);
  if (!extent) {
    extent = measure(text, (shown) => {
      const box = shown.getBBox();
      const [left, top] = [box.x - x, box.y - y];
      return { box: [left, top, left + box.width, top + box.height], bars: barsOf(shown, x, y) };
    });
    extents.set(key, extent);
  }
  return extent;
}

/** Brings every text onto the stage, whole, and draws the bars of roots and means. */
export function finishTexts(): void {
  const { width, height } = svg.viewBox.baseVal;
  const margin = 8;
  const inwards = (start: number, end: number, room: number) =>
    start < margin ? margin - start : Math.min(0, room - margin - end);
  const barred = new Set(
    Array.from(scene.querySelectorAll('.bd-root, .bd-mean'), (part) => part.closest('text')),
  );
  const texts = [...scene.querySelectorAll('text')].filter(
    (text) => barred.has(text) || nearEdge(text, width, height),
  );
  // All are measured before any moves, or the browser would lay the page out for each.
  const measured = texts.map((text) => {
    const [x, y] = [Number(text.getAttribute('x')), Number(text.getAttribute('y'))];
    return { text, x, y, ...extentOf(text, x, y) };
  });
  for (const { text, x, y, box, bars } of measured) {
    const dx = inwards(x + box[0], x + box[2], width);
    const dy = inwards(y + box[1], y + box[3], height);
    if (dx || dy) text.setAttribute('transform', `translate(${dx} ${dy})`);
    const transform = `${text.getAttribute('transform') ?? ''} translate(${x} ${y})`;
    for (const bar of bars) svgEl(text.parentElement!, 'line', { ...bar, transform }, 'bd-bar-line');
  }
}

/** Whether a text, set as large as can be, would touch the stage's edge: only then it needs measuring. */
function nearEdge(text: SVGTextElement, width: number, height: number): boolean {
  const [x, y] = [Number(text.getAttribute('x')), Number(text.getAttribute('y'))];
  const size = 50;
  const length = size * (text.textContent ?? '').length;
  const before = { start: 0, middle: 0.5, end: 1 }[text.getAttribute('text-anchor') as Anchor] ?? 0;
  const left = x - before * length;
  const above = text.classList.contains('bd-heading') ? 66 : 40;
  return left < 8 || left + length > width || y < above || y + 20 > height;
}

/** How high the bar stands above the line, in shares of the font's size. */
const BAR_HEIGHT = { 'bd-root': 0.9, 'bd-mean': 0.6 };

function barsOf(text: SVGTextElement, x: number, y: number): Attributes[] {
  const found: Attributes[] = [];
  for (const [cls, share] of Object.entries(BAR_HEIGHT)) {
    for (const part of text.querySelectorAll<SVGTSpanElement>(`.${cls}`)) {
      // Counted from its own beginning: letters of no size count in some browsers, and in others not.
      const from = part.getStartPositionOfChar(0);
      const to = part.getEndPositionOfChar(part.textContent!.length - 1);
      const { fontSize, fill } = getComputedStyle(part);
      const height = from.y - y - share * Number.parseFloat(fontSize);
      found.push({ x1: from.x - x, y1: height, x2: to.x - x, y2: height, stroke: fill });
    }
  }
  return found;
}

export interface BlockLook {
  fill?: string;
  line?: string;
  width?: number;
  dash?: string;
  /** The corners' radius. */
  round?: number;
  /** The word's colour. */
  ink?: string;
}

/** A rectangle from its upper left corner, with a word in its middle. */
export function block(x: number, y: number, w: number, h: number, look: BlockLook, word = ''): void {
  const { fill = 'none', line = 'none', width = 3, dash, round = 4, ink } = look;
  svgEl(scene, 'rect', { x, y, width: w, height: h, rx: round, fill, ...stroke(line, width, dash) });
  if (word) wordIn(x, y, w, h, word, ink);
}

export function seg(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  color: string = INK,
  width = 3,
  dash?: string,
): SVGLineElement {
  return svgEl(scene, 'line', { x1, y1, x2, y2, ...stroke(color, width, dash) });
}

function stroke(color: string, width: number, dash?: string): Attributes {
  const look: Attributes = { stroke: color, 'stroke-width': width, 'stroke-linejoin': 'round' };
  return dash ? { ...look, 'stroke-dasharray': dash } : { ...look, 'stroke-linecap': 'round' };
}

/** A disc coloured by a class such as "bd-dot-observe". */
export const dot = (x: number, y: number, cls: string, r = 11) =>
  svgEl(scene, 'circle', { cx: x, cy: y, r }, cls);

/** A disc or, with fill "none", a circle. */
export const dotXY = (x: number, y: number, r = 10, fill = BLUE, line = 'none', width = 0) =>
  svgEl(scene, 'circle', { cx: x, cy: y, r, fill, stroke: line, 'stroke-width': width });

/** An open line through stage points. */
export const trace = (points: Iterable<Point>, color: string, width = 4, dash?: string, opacity = 1) =>
  svgEl(scene, 'polyline', { points: coords(points), fill: 'none', opacity, ...stroke(color, width, dash) });

/** A dashed way from one stage point to another, pulled towards a third. */
export const bow = (from: Point, pull: Point, to: Point, color: string, width: number, dash: string) =>
  svgEl(scene, 'path', {
    d: `M${from} Q${pull} ${to}`,
    fill: 'none',
    stroke: color,
    'stroke-width': width,
    'stroke-dasharray': dash,
  });

/** A closed shape through model points. */
export const poly = (
  L: Maps,
  points: readonly Point[],
  fill = 'none',
  line = 'none',
  width = 0,
  opacity = 1,
) =>
  svgEl(scene, 'polygon', {
    points: coords(points.map(toStage(L))),
    fill,
    opacity,
    ...stroke(line, width),
  });

/** An arrow between two model points; returns the corners of its head. */
export function arrow(
  L: Maps,
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  color: string = BLUE,
  width = 4,
  dash?: string,
): Point[] {
  const [from, tip]: Point[] = [
    [L.X(x1), L.Y(y1)],
    [L.X(x2), L.Y(y2)],
  ];
  // It stands out from its line, and is no longer than a short arrow.
  const head = Math.min(10 + 4 * width, 0.7 * geoLen(from, tip));
  const back = geoDir(tip, from);
  seg(...from, ...geoAt(tip, 0.8 * head, back), color, width, dash);
  const corners = [geoAt(tip, head, back + 23), tip, geoAt(tip, head, back - 23)];
  svgEl(scene, 'polygon', { points: coords(corners), fill: color });
  return corners;
}

/** The head of an axis: its tip at (x, y), pointing in a direction (degrees, counter-clockwise from the right). */
export function arrowhead(x: number, y: number, direction: number, color: string = GUIDE, size = 20): void {
  svgEl(scene, 'path', {
    d: `M0,0 L${-size},${-size / 2} L${-size},${size / 2} Z`,
    transform: `translate(${x} ${y}) rotate(${-direction})`,
    fill: color,
  });
}

export type Point3 = readonly [number, number, number];

/** A unit grid under a figure. */
export function drawGrid(L: Maps, [x0, y0, x1, y1]: Bounds): void {
  const line = (...ends: [Point, Point]) => `M${ends.map(toStage(L)).join('L')}`;
  const lines = [
    ...multiples([x0, x1], 1).map((x) => line([x, y0], [x, y1])),
    ...multiples([y0, y1], 1).map((y) => line([x0, y], [x1, y])),
  ];
  svgEl(scene, 'path', { d: lines.join('') }, 'bd-grid');
}

function arcPath(cx: number, cy: number, r: number, a0: number, a1: number): string {
  // A full turn has no arc of its own: its ends coincide.
  if (Math.abs(a1 - a0) >= 359.99) {
    const half = a0 + Math.sign(a1 - a0) * 180;
    return `${arcPath(cx, cy, r, a0, half)} ${arcTo(cx, cy, r, half, a0 + 2 * (half - a0))}`;
  }
  return `${coords([geoAt([cx, cy], r, a0)])} ${arcTo(cx, cy, r, a0, a1)}`;
}

function arcTo(cx: number, cy: number, r: number, a0: number, a1: number): string {
  return `A${r},${r} 0 ${Math.abs(a1 - a0) > 180 ? 1 : 0} ${a1 > a0 ? 0 : 1} ${coords([geoAt([cx, cy], r, a1)])}`;
}

/** An arc from direction a0 to a1 (degrees, counter-clockwise from the right). */
export const arc = (
  cx: number,
  cy: number,
  r: number,
  a0: number,
  a1: number,
  color: string = ORANGE,
  width = 4,
  dash?: string,
) =>
  svgEl(scene, 'path', { d: `M${arcPath(cx, cy, r, a0, a1)}`, fill: 'none', ...stroke(color, width, dash) });

/** A sector with both radii, filled, outlined or both. */
export const sector = (
  cx: number,
  cy: number,
  r: number,
  a0: number,
  a1: number,
  fill = 'none',
  line = 'none',
  width = 4,
  dash?: string,
) =>
  svgEl(scene, 'path', {
    d: `M${cx},${cy} L${arcPath(cx, cy, r, a0, a1)} Z`,
    fill,
    ...stroke(line, width, dash),
  });

export interface NumberLineOptions {
  /** Tick marks; those in `numbers` are also written. */
  ticks?: readonly number[];
  numbers?: readonly number[];
  arrow?: boolean;
  color?: string;
  /** What names keep clear of: the `S` of their sketch. */
  S?: LabelSpace;
}

/** A number line from x0 to x1 at a height in stage pixels. */
export function numberLine(
  L: Maps,
  x0: number,
  x1: number,
  y: number,
  options: NumberLineOptions = {},
): void {
  const { ticks = [], numbers = ticks, arrow: pointed = true, color = INK, S } = options;
  for (const t of ticks) {
    if (t === 0) seg(L.X(t), y - 10, L.X(t), y + 10, color, 3);
    else seg(L.X(t), y - 10, L.X(t), y + 10, GUIDE, 2);
  }
  seg(L.X(x0), y, L.X(x1) - (pointed ? 14 : 0), y, color, 3);
  if (pointed) arrowhead(L.X(x1), y, 0, color);
  // Below the halo or ring of a handle on the line, also while it grows.
  for (const t of numbers) {
    tx(L.X(t), y + 68, String(t).replace('-', '−'), 'middle', 'label');
    S?.boxes.push([L.X(t) - 22, y + 40, L.X(t) + 22, y + 74]);
  }
  if (S) geoSeg(S, [L.X(x0), y], [L.X(x1), y]);
}
