/** Points that the teacher drags. A drag only reports: the handle stands where the redraw puts it with `at`. */
import type { Role } from './colors';
import { svgEl, svgPoint, textWidth } from './figure';
import { coords, invert, type Maps, type Point } from './layout';
import { capture } from './zoom';

/** Maps a pointer's place to one that is allowed, both in stage pixels. */
export type Rule = (x: number, y: number) => Point;

/** The place that a list of rules makes of a pointer's. */
export function allowed(rules: Rule[], x: number, y: number): Point {
  let place: Point = [x, y];
  for (const rule of rules) place = rule(...place);
  return place;
}

export interface HandleOptions {
  /** Arrows that show where it can go. */
  axis?: 'x' | 'y' | 'xy';
  /** A ring around something drawn that must stay visible. */
  ring?: boolean;
  /** A button-like caption under the point. */
  label?: string;
  constrain?: Rule;
}

export interface DragHandle {
  el: SVGGElement;
  at(x: number, y: number): void;
  track(from: Point, to: Point): void;
  label(text: string, dx?: number, dy?: number): void;
  constrain(...rules: Rule[]): void;
}

const ARROWS = {
  x: [0, 180],
  y: [90, 270],
  xy: [0, 180, 90, 270],
};

export function makeHandle(parent: Element, name: Role, options: HandleOptions = {}): SVGGElement {
  const { axis, ring, label } = options;
  const group = svgEl(parent, 'g', {}, 'bd-handle bd-handle-idle');
  group.style.setProperty('--handle-line', `var(--${name}-line)`);
  if (ring) {
    svgEl(group, 'circle', { r: 36 }, 'bd-handle-ring');
  } else {
    svgEl(group, 'circle', { r: 28 }, `bd-handle-halo bd-halo-${name}`);
    svgEl(group, 'circle', { r: 12 }, `bd-dot-${name}`);
  }
  const base = ring ? 52 : 48;
  for (const turn of axis ? ARROWS[axis] : []) {
    const points = coords([
      [base + 16, 0],
      [base, -14],
      [base, 14],
    ]);
    svgEl(group, 'polygon', { points, transform: `rotate(${turn})` }, `bd-dot-${name} bd-handle-arrow`);
  }
  if (label !== undefined) {
    const chip = svgEl(group, 'g', { transform: 'translate(0 64)' }, 'bd-handle-chip');
    svgEl(chip, 'rect', { y: -24, height: 48, rx: 8 });
    svgEl(chip, 'text', { y: 10 });
  }
  svgEl(group, 'circle', { r: ring ? 44 : 32 }, 'bd-handle-hit');
  group.addEventListener('pointerdown', () => {
    for (const idle of document.querySelectorAll('.bd-handle-idle')) idle.classList.remove('bd-handle-idle');
  });
  return group;
}

export function moveHandle(handle: Element, x: number, y: number): void {
  handle.setAttribute('transform', `translate(${x} ${y})`);
}

/** Up to this far (right plus down, in design pixels) a press is a tap. */
const TAP = 6;

export function drag(
  svg: SVGSVGElement,
  element: SVGElement,
  onMove: ((x: number, y: number) => void) | null,
  onEnd?: (moved: boolean) => void,
): void {
  let start: DOMPoint;
  let moved = false;

  const move = (event: PointerEvent) => {
    const { x, y } = svgPoint(svg, event);
    if (Math.abs(x - start.x) + Math.abs(y - start.y) > TAP) moved = true;
    if (moved) onMove?.(x, y);
    event.preventDefault();
  };
  const end = () => {
    element.classList.remove('bd-dragging');
    element.removeEventListener('pointermove', move);
    element.removeEventListener('pointerup', end);
    element.removeEventListener('pointercancel', end);
    onEnd?.(moved);
  };

  element.addEventListener('pointerdown', (event) => {
    start = svgPoint(svg, event);
    moved = false;
    element.classList.add('bd-dragging');
    capture(element, event.pointerId);
    element.addEventListener('pointermove', move);
    element.addEventListener('pointerup', end);
    element.addEventListener('pointercancel', end);
    event.preventDefault();
    // The cancelled press would leave the keyboard with the page around this one.
    window.focus();
  });
}

export function handle(
  svg: SVGSVGElement,
  name: Role,
  onMove: ((x: number, y: number) => void) | null,
  onTap?: ((handle: SVGGElement) => void) | null,
  options: HandleOptions = {},
): DragHandle {
  const el = makeHandle(svg, name, options);
  const chip = el.querySelector<SVGGElement>('.bd-handle-chip');
  let rules: Rule[] = options.constrain ? [options.constrain] : [];
  let track: SVGLineElement | undefined;

  const api: DragHandle = {
    el,
    at: (x, y) => moveHandle(el, x, y),
    track([x1, y1], [x2, y2]) {
      if (!track) {
        track = svgEl(svg, 'line', {}, 'bd-handle-track');
        track.style.setProperty('--handle-line', `var(--${name}-line)`);
        svg.querySelector('.bd-handle')!.before(track);
      }
      Object.entries({ x1, y1, x2, y2 }).forEach(([key, value]) => {
        track!.setAttribute(key, String(value));
      });
    },
    label(text, dx = 0, dy) {
      if (!chip) return;
      const [frame, caption] = chip.children as unknown as [SVGRectElement, SVGTextElement];
      caption.textContent = text;
      const width = textWidth(caption, 28 * text.length) + 40;
      frame.setAttribute('x', String(-width / 2));
      frame.setAttribute('width', String(width));
      if (dy !== undefined) chip.setAttribute('transform', `translate(${dx} ${dy})`);
    },
    constrain(...list) {
      rules = list;
    },
  };

  const report = (x: number, y: number) => onMove?.(...allowed(rules, x, y));
  drag(svg, el, onMove && report, (moved) => {
    if (!moved) onTap?.(el);
  });
  if (options.label !== undefined) api.label(options.label);
  return api;
}

/** The nearest point of a segment. */
export function onSegment([ax, ay]: Point, [bx, by]: Point): Rule {
  const length2 = (bx - ax) ** 2 + (by - ay) ** 2;
  return (x, y) => {
    const along = length2 ? ((x - ax) * (bx - ax) + (y - ay) * (by - ay)) / length2 : 0;
    const t = Math.min(1, Math.max(0, along));
    return [ax + (bx - ax) * t, ay + (by - ay) * t];
  };
}

/** The point of a circle in the pointer's direction. */
export function onCircle([cx, cy]: Point, r: number): Rule {
  return (x, y) => {
    const angle = Math.atan2(y - cy, x - cx);
    return [cx + r * Math.cos(angle), cy + r * Math.sin(angle)];
  };
}

/** The point of a graph at the pointer's x. */
export function onCurve(
  L: Maps,
  f: (x: number) => number,
  [x0, x1]: readonly [number, number],
  step = 0,
): Rule {
  const keep = (u: number) => Math.min(x1, Math.max(x0, u));
  return (x) => {
    const u = keep(invert(L, x, 0)[0]);
    const snapped = step ? keep(Math.round(u / step) * step) : u;
    return [L.X(snapped), L.Y(f(snapped))];
  };
}

/** The nearest point of a grid. */
export function snap(L: Maps, step: number | readonly [number, number]): Rule {
  const [sx, sy] = typeof step === 'number' ? [step, step] : step;
  return (x, y) => {
    const [u, v] = invert(L, x, y);
    return [L.X(Math.round(u / sx) * sx), L.Y(Math.round(v / (sy || sx)) * (sy || sx))];
  };
}

/** Calls `stop` at every press outside an element, before anything else hears of it. */
export function stopOnTouch(keep: Element, stop: () => void): void {
  document.addEventListener(
    'pointerdown',
    (event) => {
      if (!keep.contains(event.target as Node)) stop();
    },
    true,
  );
}
