/** Apparatus drawn as line and material: ready shapes, and the knobs, rods and wires that others are made of. */
import './art.css';
import { svg, svgEl } from '../runtime/figure';
import { geoDir, geoLen } from '../runtime/geometry';
import type { Point } from '../runtime/layout';
import { ART_DEFS } from './art-defs';

interface ArtShape {
  /** Points to attach other parts to. */
  anchors: Record<string, Point>;
  /** What lies behind the parts that a figure draws itself, and what in front of them, as markup. */
  back?: string;
  front?: string;
}

/** Shapes stand around their origin, y downwards. */
const ART: Record<string, ArtShape> = {
  'compass-head': {
    anchors: {},
    back: [
      '<rect x="-5" y="-26" width="10" height="12" class="bd-metal bd-thin"/>',
      '<rect x="-10" y="-60" width="20" height="36" rx="5" class="bd-iron" style="stroke-width:2.5px"/>',
      '<path d="M-10,-51H10M-10,-43H10M-10,-35H10" style="fill:none;stroke:var(--iron-hi);stroke-width:2px"/>',
      '<circle r="16" class="bd-steel"/>',
      '<circle r="4" style="fill:var(--ink)"/>',
      '<circle cx="-7" cy="-7" r="3" fill="white"/>',
    ].join(''),
  },
};

interface ArtPlacement {
  /** The shape's anchors on the stage. */
  anchors: Record<string, Point>;
  /** Draws the front over what was drawn since; null where the shape has none. */
  front(): SVGGElement | null;
}

/** Puts a shape with its origin at (x, y). */
export function art(
  parent: Element,
  name: string,
  x: number,
  y: number,
  { scale = 1, flip = false } = {},
): ArtPlacement {
  if (!Object.hasOwn(ART, name)) throw new Error(`没有美术外形 ${name}`);
  const { anchors, back, front } = ART[name];
  artDefs(parent);
  const scaleX = flip ? -scale : scale;
  const layer = (markup?: string) => {
    if (!markup) return null;
    const group = svgEl(
      parent,
      'g',
      { transform: `translate(${x},${y}) scale(${scaleX},${scale})` },
      'bd-art',
    );
    group.innerHTML = markup;
    return group;
  };
  layer(back);
  const placed = Object.entries(anchors).map(([key, [ax, ay]]) => [key, [x + ax * scaleX, y + ay * scale]]);
  return { anchors: Object.fromEntries(placed), front: () => layer(front) };
}

/** Brings the gradients into a figure, once; without them materials have their plain colour. */
export function artDefs(parent: Element): void {
  // A new drawing is not in its figure yet.
  const figure = parent.closest('svg') ?? svg;
  if (figure.querySelector('#bd-art-defs')) return;
  const defs = svgEl(figure, 'defs', { id: 'bd-art-defs' });
  defs.innerHTML = ART_DEFS;
  figure.prepend(defs);
}

/** A terminal: red for "pos", black for "neg", grey for "off", which has no wire; any other is brass. */
export function knob(parent: Element, x: number, y: number, r: number, kind = ''): Point {
  artDefs(parent);
  const material = /^(pos|neg|off)$/.test(kind) ? `bd-knob-${kind}` : 'bd-brass';
  svgEl(parent, 'circle', { cx: x, cy: y, r }, `bd-knob ${material}`);
  const highlight = { cx: x - r / 4, cy: y - r / 4, r: r / 4, fill: 'white', opacity: 0.5 };
  svgEl(parent, 'circle', highlight);
  return [x, y];
}

/** The one highlight of an object, at its upper left. */
export function shine(parent: Element, d: string, width = 6): SVGPathElement {
  const path = svgEl(parent, 'path', { d }, 'bd-shine');
  path.style.strokeWidth = `${width}px`;
  return path;
}

/** A straight rod in a material such as "bd-iron"; one without length is a square. */
export function rod(
  parent: Element,
  x0: number,
  y0: number,
  x1: number,
  y1: number,
  width: number,
  cls: string,
): SVGRectElement {
  artDefs(parent);
  const [dx, dy] = [x1 - x0, y1 - y0];
  if (dx && dy) {
    const turn = -geoDir([x0, y0], [x1, y1]);
    const group = svgEl(parent, 'g', { transform: `rotate(${turn} ${x0} ${y0})` });
    const length = geoLen([x0, y0], [x1, y1]);
    return svgEl(group, 'rect', { x: x0, y: y0 - width / 2, width: length, height: width }, cls);
  }
  const box = {
    x: Math.min(x0, x1) - (dx ? 0 : width / 2),
    y: Math.min(y0, y1) - (dy ? 0 : width / 2),
    width: Math.abs(dx) || width,
    height: Math.abs(dy) || width,
  };
  return svgEl(parent, 'rect', box, cls);
}

/** A thin steel wire with an ink edge: a hook, a ring, a spring whose front half-turns are light. */
export function metalWire(parent: Element, d: string, width = 3, light = false): void {
  const stroke = (size: number) => {
    const path = svgEl(parent, 'path', { d }, 'bd-ink');
    path.style.strokeWidth = `${size}px`;
    return path;
  };
  stroke(width + 4);
  stroke(width).style.stroke = `var(${light ? '--metal-hi' : '--metal'})`;
}
