/** Formulas in figures, and the boxes that texts take up. */
import { type Attributes, setRuns, textWidth } from './figure';
import type { Area, Point } from './layout';
import { TEX_FUNCS } from './text';

/** [left, top, right, bottom] in stage pixels. */
export type Box = [number, number, number, number] & {
  /** A tick number: labels may cover it, it then gives way. */
  tick?: TickLabel;
  /** An axis's name: labels keep their distance. */
  name?: SVGTextElement;
  /** An axis itself. */
  line?: boolean;
  /** Its text is hidden. */
  off?: boolean;
};

export interface TickLabel {
  v: number;
  axis: 'x' | 'y';
  box: Box;
  el: SVGTextElement;
  /** The normal place and the one across the axis: x, y, anchor. */
  pos: [number, number, string][];
  gone?: boolean;
}

/** What a figure already holds; every placed name adds its box. */
export interface LabelSpace {
  boxes: Box[];
  curves: Point[][];
  area?: Area | null;
}

const TOKEN = new RegExp(`(?:${TEX_FUNCS.join('|')})(?![A-Za-z])|\\d+|[\\u4e00-\\u9fff]+|.`, 'gu');

const lookOf = (token: string, index: number, all: readonly string[]): string => {
  if (/[\u4e00-\u9fff]/.test(token)) return 'bd-plain';
  if (/^[(′₀-₉]$/.test(token)) return 'bd-math bd-bare';
  const [before, letter] = [all[index - 2] ?? '', all[index - 1] ?? ''];
  if (/^\d/.test(token) && /^[a-z]$/.test(letter) && !/[A-Za-z0-9]$/.test(before)) return 'bd-math bd-index';
  if (!/^[A-Za-z]$/.test(token)) return 'bd-math';
  // The halo of y would cut the d in "dy".
  return /[a-z]/i.test(letter) ? 'bd-var bd-bare' : 'bd-var';
};

/** Neighbours of one look are one piece: each piece costs the browser time in every redraw. */
function pieces(text: string): [string, string][] {
  const found: [string, string][] = [];
  (text.replace(/-/g, '−').match(TOKEN) ?? []).forEach((token, ...at) => {
    const look = lookOf(token, ...at);
    const last = found[found.length - 1];
    if (last?.[1] === look) last[0] += token;
    else found.push([token, look]);
  });
  return found;
}

/** A short formula as a text of the figure: letters italic, the rest upright, "^" raises, "a5" has an index. */
export function svgMath(
  parent: Element,
  x: number,
  y: number,
  source: string,
  classes = 'bd-label',
  attributes: Attributes = {},
): SVGTextElement {
  const line = setFormula(source).cloneNode(true) as SVGTextElement;
  for (const [name, value] of Object.entries({ x, y, ...attributes })) line.setAttribute(name, String(value));
  line.setAttribute('class', classes);
  parent.append(line);
  return line;
}

/** Formulas as they were set once: most come again in each drawing, and a copy takes a fraction of the time. */
const formulas = new Map<string, SVGTextElement>();

function setFormula(source: string): SVGTextElement {
  let line = formulas.get(source);
  if (!line) {
    line = document.createElementNS('http://www.w3.org/2000/svg', 'text');
    setRuns(line, source, pieces);
    // A drag writes ever new numbers.
    if (formulas.size > 400) formulas.clear();
    formulas.set(source, line);
  }
  return line;
}

/** The box of a text of one line; `size` is its font size. */
export function textBox(text: SVGTextElement, anchor: string, size = 32): Box {
  const x = Number(text.getAttribute('x'));
  const y = Number(text.getAttribute('y'));
  const width = textWidth(text, (size / 2) * (text.textContent ?? '').length);
  const left = anchor === 'end' ? x - width : anchor === 'middle' ? x - width / 2 : x;
  return [left, y - 0.8 * size, left + width, y + 0.25 * size];
}

export const boxHit = (a: Box, b: Box) => a[0] < b[2] && b[0] < a[2] && a[1] < b[3] && b[1] < a[3];

/** The area that two boxes share, the second one enlarged by a margin. */
export function boxArea(a: Box, b: Box, margin = 0): number {
  const w = Math.min(a[2], b[2] + margin) - Math.max(a[0], b[0] - margin);
  const h = Math.min(a[3], b[3] + margin) - Math.max(a[1], b[1] - margin);
  return w > 0 && h > 0 ? w * h : 0;
}

export const grow = ([l, t, r, b]: Box, dx: number, dy = dx): Box => [l - dx, t - dy, r + dx, b + dy];

/** A text of the axes makes room for the rest of the drawing. */
export function dropTick(tick: Pick<TickLabel, 'el' | 'box' | 'gone'>): void {
  tick.el.style.display = 'none';
  tick.box.off = true;
  tick.gone = true;
}
