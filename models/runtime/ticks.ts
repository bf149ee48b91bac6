/** The numbers of axes, which give way to curves and labels. */
import { drawPart, svgEl } from './figure';
import { boxHit, dropTick, grow, type LabelSpace, type TickLabel, textBox } from './labels';
import type { Point } from './layout';

export const TICK_SIZE = 34;

/** A number, or the letter at the origin, with the places that it can take. */
type Movable = Pick<TickLabel, 'el' | 'box' | 'pos'>;

/** What a frame of coordinates holds for its numbers. */
export interface TickSpace extends Partial<Omit<LabelSpace, 'area'>> {
  ticks?: TickLabel[];
  /** The letter where both axes are 0. */
  origin?: Movable;
  /** Where the axes cross. */
  axisAt?: Point;
  tickLayer?: SVGGElement;
}

export interface TickText extends Pick<TickLabel, 'axis' | 'v' | 'pos'> {
  text: string | number;
}

/** Writes numbers at the first of their places; all before any is measured, which costs a layout of the page. */
export function writeTicks(layer: Element, ticks: TickText[]): TickLabel[] {
  const key = ticks.map(({ text, pos: [place] }) => `${text} ${place}`).join();
  const written = drawPart(layer, key, () => {
    ticks.forEach(({ text, pos: [[x, y, anchor]] }) => {
      const el = svgEl(layer, 'text', { x, y, 'text-anchor': anchor }, 'bd-label bd-tick', text);
      if (text === 'O') el.style.fontStyle = 'italic';
    });
  });
  return ticks.map(({ axis, v, pos }, i) => {
    const el = written[i] as SVGTextElement;
    return { axis, v, pos, el, box: textBox(el, pos[0][2], TICK_SIZE) };
  });
}

/** Moves a number to one of its places; its box is rewritten in place, so every list sees it. */
export function placeTick(tick: Movable, [x, y, anchor]: Movable['pos'][number]): void {
  if (tick.el.getAttribute('x') === String(x) && tick.el.getAttribute('y') === String(y)) return;
  tick.el.setAttribute('x', String(x));
  tick.el.setAttribute('y', String(y));
  tick.el.setAttribute('text-anchor', anchor);
  Object.assign(tick.box, textBox(tick.el, anchor, TICK_SIZE));
}

/** Lifts the tick numbers over what was drawn since. */
export function ticksUp({ tickLayer }: TickSpace): void {
  tickLayer?.parentNode?.append(tickLayer);
}

/** How far beside its mark a number can stand. */
const ASIDE = 12;

/** The places on either side of a number's mark, for one that stands in the middle of it. */
const beside = ([x, y, anchor]: Movable['pos'][number]): Movable['pos'] =>
  anchor === 'middle'
    ? [
        [x - ASIDE, y, 'end'],
        [x + ASIDE, y, 'start'],
      ]
    : [];

/**
 * Where the numbers of this step stand, null for a hidden one: each by its text and its first place, which only another
 * axis changes.
 */
const settled = new Map<string, Movable['pos'][number] | null>();
let holding = false;

/** During a drag the numbers hold still; a new step lets them find new places. */
export function holdTicks(hold: boolean): void {
  holding = hold;
  if (!hold) settled.clear();
}

const keyOf = ({ el, pos: [[x, y]] }: Movable) => `${el.textContent} ${x.toFixed()} ${y.toFixed()}`;

function settleTicks(ticks: readonly Movable[]): void {
  for (const { el, ...tick } of ticks) {
    const place = [Number(el.getAttribute('x')), Number(el.getAttribute('y'))] as const;
    settled.set(keyOf({ el, ...tick }), tick.box.off ? null : [...place, el.getAttribute('text-anchor')!]);
  }
}

/** Hides the numbers that a figure covers. During a drag it passes under those that hold still. */
export function hideTicks(ticks: readonly TickLabel[], covered: (tick: TickLabel) => boolean): void {
  for (const tick of ticks) {
    const place = settled.get(keyOf(tick));
    if (place === undefined ? covered(tick) : place === null) dropTick(tick);
  }
  if (!settled.size) settleTicks(ticks);
}

/**
 * Moves the numbers of a half-axis across it when a curve or a line runs through them. Those still covered step aside;
 * where there is no room either, a curve hides them, and a line passes under them. Numbers that hold still let both pass.
 */
export function ticksAvoid(frame: TickSpace, lines: readonly Point[][] = []): void {
  const { ticks, axisAt, boxes = [], curves = [], origin } = frame;
  if (!ticks || !axisAt) return;
  const all: Movable[] = [...ticks.filter(({ gone }) => !gone), ...(origin ? [origin] : [])];
  if (holding && all.some((tick) => settled.has(keyOf(tick)))) {
    for (const tick of all) {
      // The numbers of an axis whose scale changes go along with it.
      const place = settled.get(keyOf(tick));
      placeTick(tick, place ?? tick.pos[0]);
      // Beside its mark, a number may have come close to the next.
      const aside = tick.pos[0][2] === 'middle' && tick.el.getAttribute('text-anchor') !== 'middle';
      const room = aside ? grow(tick.box, ASIDE, 0) : tick.box;
      tick.box.off =
        place === null || boxes.some((other) => other !== tick.box && !other.off && boxHit(room, other));
      tick.el.style.display = tick.box.off ? 'none' : '';
    }
    return;
  }

  const groups = new Map<string, Movable[]>();
  for (const tick of ticks) {
    if (tick.gone) continue;
    const half = `${tick.axis}${tick.v < 0 ? '−' : '+'}`;
    groups.set(half, [...(groups.get(half) ?? []), tick]);
  }
  if (origin) groups.set('O', [origin]);

  const crossing = [...curves, ...lines];
  for (const group of groups.values()) {
    const own = new Set(group.map(({ box }) => box));
    const covered = ({ box }: Movable, by = crossing) => {
      const [l, t, r, b] = grow(box, 4);
      return (
        by.some((curve) => curve.some(([x, y]) => x > l && x < r && y > t && y < b)) ||
        boxes.some((other) => !other.off && !own.has(other) && boxHit(box, other))
      );
    };
    const fits = (tick: Movable, place: Movable['pos'][number]) => {
      placeTick(tick, place);
      return !covered(tick);
    };
    const tryPlace = (place: number) => group.filter((tick) => !fits(tick, tick.pos[place]));

    let best = { place: 0, covered: tryPlace(0) };
    for (let place = 1; place < group[0].pos.length && best.covered.length; place++) {
      const tried = tryPlace(place);
      if (tried.length < best.covered.length) best = { place, covered: tried };
    }
    for (const tick of group) placeTick(tick, tick.pos[best.place]);
    const alone = ({ box }: Movable) =>
      !boxes.some((other) => other !== box && !other.off && boxHit(grow(box, 16, 0), other));
    const hidden = new Set(
      best.covered.filter((tick) => {
        const place = tick.pos[best.place];
        if (beside(place).some((side) => fits(tick, side) && alone(tick))) return false;
        placeTick(tick, place);
        return covered(tick, curves);
      }),
    );
    for (const tick of group) {
      tick.box.off = hidden.has(tick);
      tick.el.style.display = tick.box.off ? 'none' : '';
    }
  }
  settleTicks(all);
}
