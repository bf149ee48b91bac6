/** A frame of coordinates: grid, axes and tick numbers that give way to curves and labels. */
import { type Attributes, svgEl } from './figure';
import { type Box, boxHit, grow, svgMath, type TickLabel, textBox } from './labels';
import { clamp, type FigureLayout, type Point } from './layout';
import { TICK_SIZE, type TickSpace, type TickText, writeTicks } from './ticks';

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

export interface AxesFrame extends FigureLayout, TickSpace {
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
}

const REACH = 40;
const NAME_SHIFT = 60;
const FINEST_GRID = 32;
const TINY = 1e-9;

export function gcd(a: number, b: number): number {
  return b ? gcd(b, a % b) : a;
}

/** The whole multiples of a step in a range. */
export function multiples([from, to]: Range, step: number): number[] {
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
    return 0.54 * TICK_SIZE * Math.max(...lengths) + 24;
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
  // After a quantity's letter stands its unit, upright.
  const slash = name.search(/\/[^\u3400-\u9fff]+$/);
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
  const [zeroX, zeroY] = [clamp(0, ...x), clamp(0, ...y)];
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
  const nameTextX = axisName(tickLayer, tipX, crossY + 48, nameX, { 'text-anchor': 'end' });
  const nameTextY = axisName(tickLayer, crossX + 24, tipY + 14, nameY);
  const meetAtZero = zeroX === 0 && zeroY === 0;
  const numbers = writeTicks(tickLayer, [
    ...(meetAtZero ? [originTick()] : []),
    ...multiples(x, stepX)
      .filter((v) => Math.abs(v - zeroX) >= stepX / 1000)
      .map(tickOnX),
    ...multiples(y, stepY)
      .filter((v) => Math.abs(v - zeroY) >= stepY / 1000)
      .map(tickOnY),
  ]);
  // The axis's name begins beyond the last number, as far as there is room for it.
  const [start] = textBox(nameTextX, 'end');
  const beyond = numbers.map(({ axis, box }) => (axis === 'x' ? box[2] + 8 - start : 0));
  nameTextX.setAttribute('x', String(tipX + clamp(Math.max(...beyond), 0, NAME_SHIFT)));
  const nameBox = Object.assign(textBox(nameTextX, 'end'), { name: nameTextX });
  const origin = meetAtZero ? numbers.shift() : undefined;
  if (origin) origin.box.tick = origin;
  let marks = '';
  const ticks = numbers.filter(keepTick);
  svgEl(parent, 'path', { d: marks }, 'bd-aux bd-guide');

  return {
    ...L,
    x,
    y,
    step: [stepX, stepY],
    ticks,
    boxes: [
      Object.assign<Box, Partial<Box>>([X(x[0]), crossY - 6, tipX, crossY + 6], { line: true }),
      Object.assign<Box, Partial<Box>>([crossX - 6, tipY, crossX + 6, Y(y[0])], { line: true }),
      nameBox,
      Object.assign(textBox(nameTextY, 'start'), { name: nameTextY }),
      ...(origin ? [origin.box] : []),
      ...ticks.map(({ box }) => box),
    ],
    curves: [],
    clip,
    axisAt,
    tickLayer,
    origin,
  };

  function drawGridLines(): AxesFrame['clip'] {
    const columns = multiples(x, gridStep(stepX, unitX, pi));
    const rows = multiples(y, gridStep(stepY, unitY, pi));
    const both = columns.length > 0 && rows.length > 0;
    const [left, right] = both ? [columns[0], columns[columns.length - 1]] : x;
    const [bottom, top] = both ? [rows[0], rows[rows.length - 1]] : y;
    const lines = [
      ...columns.map((v) => `M${X(v)},${Y(bottom)}V${Y(top)}`),
      ...rows.map((v) => `M${X(left)},${Y(v)}H${X(right)}`),
    ];
    svgEl(parent, 'path', { d: lines.join('') }, 'bd-grid');
    return both ? [left, bottom, right, top] : undefined;
  }

  function originTick(): TickText {
    return {
      axis: 'x',
      v: 0,
      text: 'O',
      pos: [
        [crossX - 12, crossY + 38, 'end'],
        [crossX + 12, crossY + 38, 'start'],
        [crossX - 12, crossY - 16, 'end'],
        [crossX + 12, crossY - 16, 'start'],
      ],
    };
  }

  function tickOnX(v: number): TickText {
    return {
      axis: 'x',
      v,
      text: axisLabel(v, stepX, pi),
      pos: [
        [X(v), crossY + 40, 'middle'],
        [X(v), crossY - 20, 'middle'],
      ],
    };
  }

  function tickOnY(v: number): TickText {
    return {
      axis: 'y',
      v,
      text: axisLabel(v, stepY),
      pos: [
        [crossX - 14, Y(v) + 12, 'end'],
        [crossX + 20, Y(v) + 12, 'start'],
      ],
    };
  }

  /** Marks a number on its axis, or takes it away where it would touch the axis's name, the origin or the other axis. */
  function keepTick(tick: TickLabel): boolean {
    const { axis, v, el, box } = tick;
    const crowded =
      (origin && boxHit(box, grow(origin.box, 8, 0))) ||
      (axis === 'x'
        ? boxHit(box, nameBox) || (box[0] < crossX + 8 && box[2] > crossX - 8)
        : box[1] < crossY + 8 && box[3] > crossY - 8);
    if (crowded) {
      el.remove();
      return false;
    }
    box.tick = tick;
    marks += axis === 'x' ? `M${X(v)},${crossY}v-8` : `M${crossX},${Y(v)}h8`;
    return true;
  }
}
