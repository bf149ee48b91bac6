/** A frame of coordinates: grid, axes and tick numbers that give way to curves and labels. */
import { type Attributes, scene, svgEl } from './figure';
import { type Box, boxHit, grow, type LabelSpace, svgMath, type TickLabel, textBox } from './labels';
import { type Area, type Bounds, type FigureLayout, fitBox, type Point } from './layout';

export type Range = readonly [number, number];

export interface AxesOptions {
  /** Model ranges; what the layout shows, unless given. */
  x?: Range;
  y?: Range;
  /** Distance of the tick numbers, for both axes or each. */
  step?: number | readonly [number, number?];
  grid?: boolean;
  names?: readonly [string, string];
  /** "pi" numbers the horizontal axis in multiples of π. */
  labels?: 'pi';
}

export interface AxesFrame extends FigureLayout, Omit<LabelSpace, 'area'> {
  x: Range;
  y: Range;
  step: [number, number];
  ticks: TickLabel[];
  boxes: Box[];
  curves: Point[][];
  /** The outermost grid lines in model units: curves end there. */
  clip?: [number, number, number, number];
  axisAt: Point;
  tickLayer: SVGGElement;
  origin?: Pick<TickLabel, 'el' | 'box' | 'pos'>;
  marked?: { at: Point; box: Box | null }[];
}

const TICK_SIZE = 28;
const REACH = 40;
const FINEST_GRID = 32;
const TINY = 1e-9;

export function gcd(a: number, b: number): number {
  return b ? gcd(b, a % b) : a;
}

/** The whole multiples of a step in a range. */
function multiples([from, to]: Range, step: number): number[] {
  const first = Math.ceil((from - TINY) / step);
  const last = Math.floor((to + TINY) / step);
  return Array.from({ length: Math.max(0, last - first + 1) }, (_, i) => (first + i) * step);
}

const decimals = (value: number) => (String(Number(value.toPrecision(12))).split('.')[1] ?? '').length;

/** The text of a tick number, with the decimals that its step has. */
export function axisLabel(value: number, step: number, pi = false): string {
  if (!pi) return String(Number(value.toFixed(decimals(step)))).replace('-', '−');
  let bottom = 1;
  while (bottom < 6 && Math.abs((value / Math.PI) * bottom - Math.round((value / Math.PI) * bottom)) > 1e-6)
    bottom++;
  const top = Math.round((value / Math.PI) * bottom);
  if (!top) return '0';
  const common = gcd(Math.abs(top), bottom);
  const count = Math.abs(top) / common;
  return `${top < 0 ? '−' : ''}${count === 1 ? '' : count}π${bottom / common > 1 ? `/${bottom / common}` : ''}`;
}

const PI_STEPS = [1 / 6, 1 / 4, 1 / 3, 1 / 2, 1, 2, 4].map((part) => part * Math.PI);
const STEPS = Array.from({ length: 10 }, (_, i) =>
  [1, 2, 5].map((digit) => Number(`${digit}e${i - 3}`)),
).flat();

/** The finest step whose numbers keep apart. */
export function axisStep(range: Range, unit: number, pi: boolean, horizontal: boolean): number {
  const candidates = pi ? PI_STEPS : STEPS;
  const room = (step: number) => {
    if (!horizontal) return TICK_SIZE + 24;
    const lengths = range.map((end) => axisLabel(Math.round(end / step) * step, step, pi).length);
    return 15 * Math.max(...lengths) + 24;
  };
  return candidates.find((step) => unit * step >= room(step)) ?? candidates[candidates.length - 1];
}

export function axisName(
  parent: Element,
  x: number,
  y: number,
  name: string,
  attributes: Attributes = {},
): SVGTextElement {
  const slash = name.indexOf('/');
  const line = svgMath(parent, x, y, slash < 0 ? name : name.slice(0, slash), 'bd-label', attributes);
  if (slash >= 0) svgEl(line, 'tspan', {}, 'bd-math', name.slice(slash));
  return line;
}

/** The distance of the grid lines: steps of 2 and 5 are divided where there is room. */
function gridStep(step: number, unit: number, pi: boolean): number {
  const digit = Number((step / 10 ** Math.floor(Math.log10(step) + TINY)).toFixed(1));
  const fine = !pi && (digit === 2 || digit === 5) ? step / digit : step;
  return fine * unit < FINEST_GRID ? step : fine;
}

const clampZero = ([from, to]: Range) => Math.min(to, Math.max(from, 0));

export function axes(parent: Element, L: FigureLayout, options: AxesOptions = {}): AxesFrame {
  const { X, Y, view } = L;
  const pi = options.labels === 'pi';
  const x = options.x ?? [view[0], view[2]];
  const y = options.y ?? [view[1], view[3]];
  const unitX = Math.abs(X(1) - X(0));
  const unitY = Math.abs(Y(1) - Y(0));
  const [givenX, givenY] = typeof options.step === 'number' ? [options.step] : (options.step ?? []);
  const stepX = givenX || axisStep(x, unitX, pi, true);
  const stepY = givenY || givenX || axisStep(y, unitY, false, false);
  const [zeroX, zeroY] = [clampZero(x), clampZero(y)];
  const axisAt: Point = [X(zeroX), Y(zeroY)];
  const [crossX, crossY] = axisAt;

  const clip = options.grid === false ? undefined : drawGridLines();

  const tipX = X(x[1]) + REACH;
  const tipY = Y(y[1]) - REACH;
  const axisLine = { x1: X(x[0]), y1: crossY, x2: tipX - 14, y2: crossY };
  svgEl(parent, 'line', axisLine, 'bd-aux bd-guide');
  svgEl(parent, 'line', { x1: crossX, y1: Y(y[0]), x2: crossX, y2: tipY + 14 }, 'bd-aux bd-guide');
  svgEl(parent, 'path', { d: `M${tipX},${crossY}l-24,-11v22z` }, 'bd-dot-guide');
  svgEl(parent, 'path', { d: `M${crossX},${tipY}l-11,24h22z` }, 'bd-dot-guide');

  const tickLayer = svgEl(parent, 'g');
  const [nameX, nameY] = options.names ?? ['x', 'y'];
  const nameBoxX = textBox(axisName(tickLayer, tipX, crossY + 48, nameX, { 'text-anchor': 'end' }), 'end');
  const nameBoxY = textBox(axisName(tickLayer, crossX + 24, tipY + 14, nameY), 'start');
  nameBoxX.name = nameBoxY.name = true;

  const frame: AxesFrame = {
    ...L,
    x,
    y,
    step: [stepX, stepY],
    ticks: [],
    boxes: [
      [X(x[0]), crossY - 6, tipX, crossY + 6],
      [crossX - 6, tipY, crossX + 6, Y(y[0])],
      nameBoxX,
      nameBoxY,
    ],
    curves: [],
    clip,
    axisAt,
    tickLayer,
  };

  if (zeroX === 0 && zeroY === 0) {
    const pos: TickLabel['pos'] = [
      [crossX - 12, crossY + 36, 'end'],
      [crossX + 12, crossY + 36, 'start'],
      [crossX - 12, crossY - 16, 'end'],
      [crossX + 12, crossY - 16, 'start'],
    ];
    const el = svgEl(tickLayer, 'text', {}, 'bd-label bd-tick', 'O');
    el.style.fontStyle = 'italic';
    frame.origin = { el, pos, box: placeTick({ el, box: [0, 0, 0, 0] }, pos[0]) };
    frame.boxes.push(frame.origin.box);
  }

  for (const v of multiples(x, stepX)) {
    if (Math.abs(v - zeroX) < stepX / 1000) continue;
    addTick('x', v, axisLabel(v, stepX, pi), nameBoxX, [
      [X(v), crossY + 40, 'middle'],
      [X(v), crossY - 20, 'middle'],
    ]);
  }
  for (const v of multiples(y, stepY)) {
    if (Math.abs(v - zeroY) < stepY / 1000) continue;
    addTick('y', v, axisLabel(v, stepY), nameBoxY, [
      [crossX - 14, Y(v) + 10, 'end'],
      [crossX + 20, Y(v) + 10, 'start'],
    ]);
  }
  return frame;

  function drawGridLines(): AxesFrame['clip'] {
    const columns = multiples(x, gridStep(stepX, unitX, pi));
    const rows = multiples(y, gridStep(stepY, unitY, pi));
    const both = columns.length > 0 && rows.length > 0;
    const [left, right] = both ? [columns[0], columns[columns.length - 1]] : x;
    const [bottom, top] = both ? [rows[0], rows[rows.length - 1]] : y;
    for (const v of columns)
      svgEl(parent, 'line', { x1: X(v), x2: X(v), y1: Y(bottom), y2: Y(top) }, 'bd-grid');
    for (const v of rows) svgEl(parent, 'line', { x1: X(left), x2: X(right), y1: Y(v), y2: Y(v) }, 'bd-grid');
    return both ? [left, bottom, right, top] : undefined;
  }

  function addTick(axis: 'x' | 'y', v: number, text: string, nameBox: Box, pos: TickLabel['pos']): void {
    const el = svgEl(tickLayer, 'text', {}, 'bd-label bd-tick', text);
    const box = placeTick({ el, box: [0, 0, 0, 0] }, pos[0]);
    const crowded =
      boxHit(box, nameBox) ||
      (frame.origin && boxHit(box, grow(frame.origin.box, 8, 0))) ||
      (axis === 'x'
        ? box[0] < crossX + 8 && box[2] > crossX - 8
        : box[1] < crossY + 8 && box[3] > crossY - 8);
    if (crowded) {
      el.remove();
      return;
    }
    box.tick = true;
    frame.ticks.push({ v, axis, box, el, pos });
    frame.boxes.push(box);
    const mark =
      axis === 'x'
        ? { x1: X(v), y1: crossY, x2: X(v), y2: crossY - 8 }
        : { x1: crossX, y1: Y(v), x2: crossX + 8, y2: Y(v) };
    svgEl(parent, 'line', mark, 'bd-aux bd-guide');
  }
}

/** Moves a number to one of its places; its box is rewritten in place, so every list sees it. */
export function placeTick(
  tick: Pick<TickLabel, 'el' | 'box'>,
  [x, y, anchor]: TickLabel['pos'][number],
): Box {
  tick.el.setAttribute('x', String(x));
  tick.el.setAttribute('y', String(y));
  tick.el.setAttribute('text-anchor', anchor);
  return Object.assign(tick.box, textBox(tick.el, anchor, TICK_SIZE));
}

/** Lifts the tick numbers over what was drawn since. */
export function ticksUp({ tickLayer }: Partial<AxesFrame>): void {
  tickLayer?.parentNode?.append(tickLayer);
}

/** Moves the numbers of a half-axis across it when a curve runs through them, and hides those still covered. */
export function ticksAvoid(frame: Partial<AxesFrame>): void {
  const { ticks, axisAt, boxes = [], curves = [], origin } = frame;
  if (!ticks || !axisAt) return;

  const groups = new Map<string, Pick<TickLabel, 'el' | 'box' | 'pos'>[]>();
  for (const tick of ticks) {
    if (tick.gone) continue;
    const half = `${tick.axis}${tick.v < 0 ? '−' : '+'}`;
    groups.set(half, [...(groups.get(half) ?? []), tick]);
  }
  if (origin) groups.set('O', [origin]);

  for (const group of groups.values()) {
    const own = new Set(group.map(({ box }) => box));
    const covered = ({ box }: { box: Box }) => {
      const [l, t, r, b] = grow(box, 4);
      return (
        curves.some((curve) => curve.some(([x, y]) => x > l && x < r && y > t && y < b)) ||
        boxes.some((other) => !other.off && !own.has(other) && boxHit(box, other))
      );
    };
    const tryPlace = (place: number) =>
      group.filter((tick) => {
        placeTick(tick, tick.pos[place]);
        return covered(tick);
      });

    let best = 0;
    let fewest = Infinity;
    for (let place = 0; place < group[0].pos.length && fewest; place++) {
      const bad = tryPlace(place).length;
      if (bad >= fewest) continue;
      fewest = bad;
      best = place;
    }
    const bad = new Set(tryPlace(best));
    for (const tick of group) {
      tick.box.off = bad.has(tick);
      tick.el.style.display = tick.box.off ? 'none' : '';
    }
  }
}

/**
 * Axes in the upper part (`share`) of the figure's area, with room for a slider below. `equal` keeps one scale for
 * both axes; otherwise each fills its length.
 */
export function graph(
  area: Area,
  bounds: Bounds,
  x: Range,
  y: Range,
  step: AxesOptions['step'],
  share = 0.68,
  pad = 90,
  equal = false,
): AxesFrame {
  const L = fitBox({ ...area, h: area.h * share }, bounds, { pad, stretch: !equal });
  return axes(scene, L, { x, y, step });
}
