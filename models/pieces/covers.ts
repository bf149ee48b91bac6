/** Readings that a tap covers, so that the class can guess, and another uncovers. */
import './covers.css';
import { onReset } from '../runtime/controls';
import { svgEl, svgText, textWidth } from '../runtime/figure';
import { stateChip } from './chip';

/** By key, for readings that every drawing makes anew: true is covered. */
const COVERED = new Map<string, boolean>();
/** Elements without a key that a reset covers again. */
const COVER_START = new Set<Element>();
let resets = false;

/** A reset uncovers everything but what is covered as the page opens. */
function resetCovers(): void {
  if (resets) return;
  resets = true;
  onReset(() => {
    COVERED.clear();
    for (const covered of document.querySelectorAll('.bd-covered')) covered.classList.remove('bd-covered');
    for (const element of COVER_START) element.classList.add('bd-covered');
  });
}

/** Makes an element coverable; `key` keeps its state when it is drawn anew, `start` covers it as the page opens. */
export function coverable<E extends Element>(element: E, key?: string, start = false): E {
  resetCovers();
  if (start && key && !COVERED.has(key)) COVERED.set(key, true);
  if (start && !key) COVER_START.add(element);
  element.classList.add('bd-coverable');
  element.classList.toggle('bd-covered', key ? (COVERED.get(key) ?? false) : start);
  element.addEventListener('click', () => {
    const covered = element.classList.toggle('bd-covered');
    if (key) COVERED.set(key, covered);
  });
  return element;
}

interface FigureReading {
  name?: string;
  value: string | number;
  unit?: string;
  /** A word beside it; `alert` makes it stand out. */
  state?: string;
  alert?: boolean;
  /** With a key it can be covered; `covered` covers it as the page opens. */
  cover?: string;
  covered?: boolean;
}

const LETTER = 28;

/** An object's reading in the figure: names end before x, values start after it, so that several stand in columns. */
export function reading(parent: Element, x: number, y: number, options: FigureReading): SVGGElement {
  const { name, value, unit, state, alert, cover, covered } = options;
  const group = svgEl(parent, 'g', {}, alert ? 'bd-state-alert' : '');
  if (name) svgText(group, x - 12, y, [{ role: 'name', text: name }], { 'text-anchor': 'end' });
  const line = svgText(group, x + 12, y, [{ role: 'value', text: value }]);
  const valueWidth = textWidth(line, LETTER * String(value).length);
  const unitLine = unit && svgText(group, x + 20 + valueWidth, y, [{ role: 'unit', text: unit }]);
  const width = valueWidth + (unitLine ? 8 + textWidth(unitLine, LETTER * unit.length) : 0);
  if (state) stateChip(group, x + 36 + width, y - 6, state);
  if (cover) {
    line.classList.add('bd-covered-value');
    const covering = Math.max(44, valueWidth);
    const lid = svgEl(group, 'g', {}, 'bd-cover');
    svgEl(lid, 'rect', { x: x + 4, y: y - 42, width: covering + 16, height: 56, rx: 8 });
    svgText(lid, x + 12 + covering / 2, y, [{ role: 'value', text: '?' }], { 'text-anchor': 'middle' });
    coverable(group, cover, covered);
  }
  return group;
}
