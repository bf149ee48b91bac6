/** A spot on a picture with its word in a box; the page listens to its clicks. */
import './pin.css';
import { svgEl, textWidth } from '../runtime/figure';

export function pin(
  parent: Element,
  x: number,
  y: number,
  text: string,
  { below = false, current = false } = {},
): SVGGElement {
  const way = below ? 1 : -1;
  const group = svgEl(parent, 'g', {}, `bd-pin${current ? ' bd-pin-current' : ''}`);
  svgEl(group, 'line', { x1: x, y1: y, x2: x, y2: y + 24 * way }, 'bd-pin-stem');
  svgEl(group, 'circle', { cx: x, cy: y, r: 8 }, 'bd-pin-dot');
  const box = svgEl(group, 'rect', { y: y + (below ? 24 : -80), height: 56, rx: 8 }, 'bd-pin-box');
  const label = { x, y: y + 52 * way, 'text-anchor': 'middle' };
  const line = svgEl(group, 'text', label, 'bd-pin-text', text);
  const width = textWidth(line, 32 * text.length) + 32;
  box.setAttribute('x', String(x - width / 2));
  box.setAttribute('width', String(width));
  return group;
}
