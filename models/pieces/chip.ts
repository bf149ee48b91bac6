/** The name of a state on a rounded ground. */
import './chip.css';
import { svgEl, textWidth } from '../runtime/figure';

/** From its left end, or with "end" up to x; y is the text's baseline. */
export function stateChip(
  parent: Element,
  x: number,
  y: number,
  text: string,
  anchor: 'start' | 'end' = 'start',
): void {
  const box = svgEl(parent, 'rect', { y: y - 34, height: 48, rx: 8 }, 'bd-state-box');
  const line = svgEl(parent, 'text', { y }, 'bd-state', text);
  const width = textWidth(line, 28 * text.length) + 32;
  const left = anchor === 'end' ? x - width : x;
  box.setAttribute('x', String(left));
  box.setAttribute('width', String(width));
  line.setAttribute('x', String(left + 16));
}
