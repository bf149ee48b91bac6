/** The figure's SVG: its layout on the stage, its elements and its texts. */
import { type Area, type Bounds, type FigureLayout, layout, unitFor } from './layout';
import { runs } from './text';

/** The page's figure, and the group in it that every redraw empties and refills. */
export let svg: SVGSVGElement;
export let scene: SVGGElement;

export function useFigure(figure: SVGSVGElement): void {
  svg = figure;
  scene = svgEl(figure, 'g');
  scene.id = 'scene';
}

/**
 * Draws the scene anew. A new figure is drawn on the page, where all its texts are measured in one layout. Later what
 * looks as before stays, since laying out a text takes longer than drawing it.
 */
export function redrawScene(draw: () => void, isNew: boolean): void {
  if (isNew) {
    scene.textContent = '';
    draw();
    return;
  }
  const known = scene;
  scene = document.createElementNS(known.namespaceURI, 'g') as SVGGElement;
  try {
    draw();
  } finally {
    const fresh = scene;
    scene = known;
    takeOver(known, fresh);
  }
}

/** Reads a text's measures. One that is not on the page yet sends a copy ahead: to lay out that alone takes no time. */
export function measure<T>(text: SVGTextElement, read: (text: SVGTextElement) => T): T {
  if (text.isConnected) return read(text);
  const copy = text.cloneNode(true) as SVGTextElement;
  svg.append(copy);
  try {
    return read(copy);
  } finally {
    copy.remove();
  }
}

/** Gives an element the children of another, and spares those that are alike: most of them come again. */
export function takeOver(known: Node, fresh: Node): void {
  const [before, after] = [[...known.childNodes], [...fresh.childNodes]];
  const few = Math.min(before.length, after.length);
  let last = 0;
  while (last < few && before[before.length - 1 - last].isEqualNode(after[after.length - 1 - last])) last++;
  const old = before.slice(0, before.length - last);
  const end = before[old.length] ?? null;
  after.slice(0, after.length - last).forEach((node, i) => {
    const place = old[i];
    if (!place) known.insertBefore(node, end);
    else if (!place.isEqualNode(node)) known.replaceChild(node, place);
  });
  for (const node of old.slice(after.length - last)) node.remove();
}

export interface FitOptions {
  /** Margin around the bounds for labels and ticks. */
  pad?: number;
  yUp?: boolean;
  /** The part of the free width to use, from x to x + w, both fractions. */
  area?: { x?: number; w?: number };
}

/** Places `bounds` in the free part of the stage, as large as possible and centred. */
export function fit(figure: SVGSVGElement, bounds: Bounds, options: FitOptions = {}): FigureLayout {
  const { pad = 96, yUp = true, area: part } = options;
  const stage = figure.closest<HTMLElement>('.bd-stage') ?? figure.parentElement!;
  const { offsetWidth: W, offsetHeight: H } = stage;
  const box = stage.getBoundingClientRect();
  const scale = box.width / W || 1;

  const area: Area = { x: 0, y: 0, w: W, h: H };
  const strip = stage.querySelector(':scope > .bd-readings')?.getBoundingClientRect();
  if (strip?.height) {
    area.y = (strip.bottom - box.top) / scale;
    area.h = H - area.y;
  }
  const panel = document.querySelector('.bd-mask-side:not([hidden])')?.getBoundingClientRect();
  const left = panel ? (panel.left - box.left) / scale : 0;
  const free = left > 0 && left < W ? left : W;
  area.x = (part?.x ?? 0) * free;
  area.w = (part?.w ?? 1) * free;

  const unit = Math.min(
    unitFor(area.w, pad, bounds[0], bounds[2]),
    unitFor(area.h, pad, bounds[1], bounds[3]),
  );
  figure.setAttribute('viewBox', `0 0 ${W} ${H}`);
  return { ...layout(area, bounds, pad, unit, unit, yUp), W, H };
}

/** Where a pointer is in the figure, at any scale and zoom, which `getScreenCTM` leaves out in Safari. */
export function svgPoint(figure: SVGSVGElement, event: { clientX: number; clientY: number }): DOMPoint {
  const { left, top, width, height } = figure.getBoundingClientRect();
  const { width: W, height: H } = figure.viewBox.baseVal;
  return new DOMPoint(((event.clientX - left) * W) / width, ((event.clientY - top) * H) / height);
}

export type Attributes = Record<string, string | number>;

export function svgEl<K extends keyof SVGElementTagNameMap>(
  parent: Element,
  tag: K,
  attributes: Attributes = {},
  cls?: string,
  text?: string | number | null,
): SVGElementTagNameMap[K] {
  const element = document.createElementNS('http://www.w3.org/2000/svg', tag);
  for (const [name, value] of Object.entries(attributes)) element.setAttribute(name, String(value));
  if (cls) element.setAttribute('class', cls);
  if (text != null) element.textContent = String(text);
  parent.append(element);
  return element;
}

/** Parts of figures as they were drawn once: they come again in each drawing, and a copy takes a fraction of the time. */
const parts = new Map<string, DocumentFragment>();

/** Draws a part of the figure, the same for each `key`, and returns its elements. */
export function drawPart(parent: Element, key: string, draw: () => void): Element[] {
  const from = parent.childElementCount;
  const known = parts.get(key);
  if (known) parent.append(known.cloneNode(true));
  else draw();
  const drawn = [...parent.children].slice(from);
  if (!known) {
    const part = document.createDocumentFragment();
    part.append(...drawn.map((element) => element.cloneNode(true)));
    // Axes that follow the state are ever new.
    if (parts.size > 100) parts.clear();
    parts.set(key, part);
  }
  return drawn;
}

const TEXT_ROLES = {
  value: 'bd-value',
  name: 'bd-reading-name',
  unit: 'bd-reading-unit',
  label: 'bd-label',
  heading: 'bd-heading',
};
export type TextRole = keyof typeof TEXT_ROLES;

/** One line of text whose parts each have the look of their role. */
export function svgText(
  parent: Element,
  x: number,
  y: number,
  parts: { role: TextRole; text: string | number }[],
  attributes: Attributes = {},
): SVGTextElement {
  const line = svgEl(parent, 'text', { x, y, ...attributes }, 'bd-text');
  parts.forEach(({ role, text }, i) => {
    const gap: Attributes = i ? { dx: role === 'unit' ? 8 : 16 } : {};
    setRuns(svgEl(line, 'tspan', gap, TEXT_ROLES[role]), String(text), (plain) => [[plain]]);
  });
  return line;
}

const RUN_CLASSES = { up: 'bd-up', sign: 'bd-sign', root: 'bd-root', bar: 'bd-mean', hidden: 'bd-hidden' };

/** Sets a text in its runs; `cut` divides the plain ones further, each piece with a class. */
export function setRuns(
  parent: SVGTextContentElement,
  source: string,
  cut: (text: string) => [text: string, cls?: string][],
): void {
  let raised = false;
  for (const { text, look } of runs(source)) {
    if (look === 'hidden') {
      svgEl(parent, 'tspan', {}, RUN_CLASSES[look], text);
      continue;
    }
    for (const [piece, cls = ''] of look === 'bar' ? [[text[0], 'bd-var']] : cut(text)) {
      if (!look && !cls && !raised) {
        parent.append(piece);
        continue;
      }
      const classes = `${cls} ${look ? RUN_CLASSES[look] : ''}`.trim();
      const part = svgEl(parent, 'tspan', {}, classes, piece);
      // Beside a slanted letter, a lowered digit would touch it: l₁ would look like an h.
      if (/^[₀-₉]/.test(piece)) part.setAttribute('dx', '0.1em');
      const up = look === 'up';
      // In shares of each piece's own size: the raised one is smaller.
      if (up !== raised) part.setAttribute('dy', up ? '-0.5em' : '0.36em');
      raised = up;
    }
    // Few fonts set the bar over its letter: it is drawn.
    if (look === 'bar') svgEl(parent, 'tspan', {}, RUN_CLASSES.hidden, text.slice(1));
  }
}

/** Digits are equally wide: texts of one shape differ in nothing else. */
export const shape = (text: string) => text.replace(/\d/g, '0');

/** The same for all texts that look alike but for their digits. */
export const textKey = (text: SVGTextElement) =>
  `${text.getAttribute('class')}|${text.getAttribute('font-size')}|${text.innerHTML.replace(/\d(?![^<]*>)/g, '0')}`;

/** Measuring makes the browser lay the page out: each letter of a look is measured once, and each shape added up once. */
const widths = new Map<string, number>();

export function textWidth(text: SVGTextElement, fallback: number): number {
  const key = textKey(text);
  const known = widths.get(key);
  if (known) return known;
  const letters = lettersOf(text);
  if (letters.some((letter) => !widths.has(letter))) {
    try {
      measure(text, (shown) => {
        letters.forEach((letter, i) => {
          widths.set(letter, shown.getSubStringLength(i, 1));
        });
      });
    } catch {}
  }
  const width = letters.reduce((sum, letter) => sum + (widths.get(letter) ?? 0), 0);
  if (width) widths.set(key, width);
  return width || fallback;
}

/** The letters of a text, each behind its look. */
const lettersOf = (node: Node, look = ''): string[] =>
  node instanceof SVGElement
    ? [...node.childNodes].flatMap((child) =>
        lettersOf(child, `${look}|${node.getAttribute('class')} ${node.style.fontSize}`),
      )
    : Array.from(shape((node as Text).data), (letter) => look + letter);

/** A short number for an instrument's scale. */
export const tickText = (value: number) => String(Number(value.toFixed(2)) || 0);
