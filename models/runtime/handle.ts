/** Points that the teacher drags. A drag only reports: the handle stands where the redraw puts it with `at`. */
import type { Role } from './colors';
import { svgEl, svgPoint, textWidth } from './figure';
import { geoFoot } from './geometry';
import { clamp, coords, invert, type Maps, type Point } from './layout';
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

/** A handle without its caption. */
export function makePoint(parent: Element, color: Role, { axis, ring }: HandleOptions = {}): SVGGElement {
  const group = svgEl(parent, 'g', {}, 'bd-handle bd-handle-idle');
  group.style.setProperty('--handle-line', `var(--${color}-line)`);
  if (ring) {
    svgEl(group, 'circle', { r: 36 }, 'bd-handle-ring');
  } else {
    svgEl(group, 'circle', { r: 28 }, `bd-handle-halo bd-halo-${color}`);
    svgEl(group, 'circle', { r: 12 }, `bd-dot-${color}`);
  }
  const base = ring ? 52 : 48;
  for (const turn of axis ? ARROWS[axis] : []) {
    const points = coords([
      [base + 16, 0],
      [base, -14],
      [base, 14],
    ]);
    svgEl(group, 'polygon', { points, transform: `rotate(${turn})` }, `bd-dot-${color} bd-handle-arrow`);
  }
  svgEl(group, 'circle', { r: ring ? 44 : 32 }, 'bd-handle-hit');
  group.addEventListener('pointerdown', () => {
    for (const idle of document.querySelectorAll('.bd-handle-idle')) idle.classList.remove('bd-handle-idle');
  });
  return group;
}

export function makeHandle(parent: Element, color: Role, options: HandleOptions = {}): SVGGElement {
  const group = makePoint(parent, color, options);
  if (options.label !== undefined) {
    const chip = svgEl(group, 'g', { transform: 'translate(0 64)' }, 'bd-handle-chip');
    svgEl(chip, 'rect', { y: -24, height: 48, rx: 8 });
    svgEl(chip, 'text', { y: 10 });
  }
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
  let start: DOMPoint | null = null;
  let moved = false;

  element.addEventListener('pointerdown', (event) => {
    start = svgPoint(svg, event);
    moved = false;
    element.classList.add('bd-dragging');
    capture(element, event.pointerId);
    // A finger that drags would leave the keyboard with the page around this one.
    window.focus();
  });
  element.addEventListener('pointermove', (event) => {
    if (!start) return;
    const { x, y } = svgPoint(svg, event);
    if (Math.abs(x - start.x) + Math.abs(y - start.y) > TAP) moved = true;
    if (moved) onMove?.(x, y);
    event.preventDefault();
  });
  for (const end of ['pointerup', 'pointercancel'] as const) {
    element.addEventListener(end, () => {
      if (!start) return;
      start = null;
      element.classList.remove('bd-dragging');
      onEnd?.(moved);
    });
  }
}

export function handle(
  svg: SVGSVGElement,
  color: Role,
  onMove: ((x: number, y: number) => void) | null,
  onTap?: ((handle: SVGGElement) => void) | null,
  options: HandleOptions = {},
): DragHandle {
  const el = makeHandle(svg, color, options);
  const chip = el.querySelector<SVGGElement>('.bd-handle-chip');
  let rules: Rule[] = options.constrain ? [options.constrain] : [];
  let track: SVGLineElement | undefined;

  const api: DragHandle = {
    el,
    at: (x, y) => moveHandle(el, x, y),
    track([x1, y1], [x2, y2]) {
      if (!track) {
        track = svgEl(svg, 'line', {}, 'bd-handle-track');
        track.style.setProperty('--handle-line', `var(--${color}-line)`);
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

/** Where a handle's point is in the window. */
export function placeOf(handle: Element): Point {
  const { left, top, width, height } = handle.querySelector('.bd-handle-hit')!.getBoundingClientRect();
  return [left + width / 2, top + height / 2];
}

/** Where handles overlap, a press takes the one whose point is nearest, not the one on top. */
export function pressNearest(figure: SVGSVGElement): void {
  const choose = (event: PointerEvent) => {
    const hit = (event.target as Element).closest('.bd-handle-hit');
    if (!hit) return;
    const pressed = hit.parentNode as SVGGElement;
    const distance = (handle: Element) => {
      const [x, y] = placeOf(handle);
      return Math.hypot(x - event.clientX, y - event.clientY);
    };
    const shown = [...figure.querySelectorAll<SVGGElement>('.bd-handle')].filter(
      ({ style }) => style.display !== 'none',
    );
    const nearest = shown.reduce(
      (best, handle) => (distance(handle) < distance(best) ? handle : best),
      pressed,
    );
    if (nearest === pressed) return;
    event.stopPropagation();
    event.preventDefault();
    nearest.dispatchEvent(new PointerEvent(event.type, event));
    nearest.focus();
  };
  figure.addEventListener('pointerdown', choose, true);
}

/** The nearest point of a segment. */
export const onSegment =
  (a: Point, b: Point): Rule =>
  (x, y) =>
    geoFoot([x, y], a, b);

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
  return (x) => {
    const u = clamp(invert(L, x, 0)[0], x0, x1);
    const snapped = step ? clamp(Math.round(u / step) * step, x0, x1) : u;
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
export function stopOnTouch(keep: Element, stop: (pressed: Element) => void): void {
  document.addEventListener(
    'pointerdown',
    (event) => {
      const pressed = event.target as Element;
      if (!keep.contains(pressed)) stop(pressed);
    },
    true,
  );
}
