/** A page's handles: dragged by a pointer or the arrow keys, they answer with what changes in the state. */
import { svg } from './figure';
import { ARROW_KEYS } from './frame';
import { allowed, drag, type HandleOptions, makePoint, moveHandle, type Rule } from './handle';
import type { Box } from './labels';
import { type Area, invert, type Maps, PIXELS, type Point, snapTo } from './layout';
import type { FreeSpec, HandleSpec, Live, PageHandle, State, ValueOptions, ValueSpec } from './page';
import type { Track } from './slider';

/** What a handle works on. */
export interface Movable<S> extends Live<S> {
  differs(values: Partial<S>): boolean;
}

abstract class Placed<S> implements PageHandle {
  readonly el: SVGGElement;
  shown = false;
  protected L: Maps = PIXELS;
  protected place: Point = [0, 0];
  private rules: Rule[] = [];

  constructor(
    name: string,
    color: HandleSpec<S>[0],
    private readonly options: HandleOptions | undefined,
    protected readonly page: Movable<S>,
  ) {
    const el = makePoint(svg, color, options);
    this.el = el;
    drag(svg, el, (x, y) => page.change(this.answer(...this.allowed(x, y))));
    el.tabIndex = 0;
    el.setAttribute('role', 'slider');
    // A key such as `A` or `x1` is what the figure calls the point; a longer one is only the code's name for it.
    const isLetter = /^[A-Za-z][\d′]?$/.test(name);
    el.ariaLabel = isLetter ? `点 ${name}` : /^[a-z]/i.test(name) ? '可拖动的点' : name;
    el.addEventListener('keydown', (event) => {
      const way = ARROW_KEYS[event.key];
      if (!way) return;
      event.preventDefault();
      page.change(this.next(way));
    });
  }

  /** What a pointer at a place on the stage changes. */
  protected abstract answer(x: number, y: number): Partial<S>;
  /** What an arrow key changes. */
  protected abstract next(way: Point): Partial<S>;
  /** What single drags over the area lead to. */
  abstract reach(area: Area): Partial<S>[];
  /** Moves to a point in the units in which it was placed, by the same rules as a pointer. */
  abstract drag(x: number, y?: number): void;

  at(...args: [number, number] | [Maps, number, number]): this {
    const [L, x, y] = args.length === 2 ? [PIXELS, ...args] : args;
    this.L = L;
    this.place = [L.X(x), L.Y(y)];
    this.shown = true;
    moveHandle(this.el, ...this.place);
    this.el.setAttribute('aria-valuenow', x.toFixed(2));
    return this;
  }

  ride(_L: Maps, _way: (value: number) => number | Point): this {
    throw new Error('This handle moves freely: it has no value to carry');
  }

  constrain(...rules: Rule[]): this {
    this.rules = rules;
    return this;
  }

  protected allowed = (x: number, y: number): Point => allowed(this.rules, x, y);

  /** The room that names leave it. */
  boxes(): Box[] {
    const { axis = '', ring = false } = this.options ?? {};
    const half = ring ? 38 : 30;
    const [x, y] = this.place;
    const boxes: Box[] = [[x - half, y - half, x + half, y + half]];
    if (axis.includes('x')) boxes.push([x - 66, y - 14, x + 66, y + 14]);
    if (axis.includes('y')) boxes.push([x - 14, y - 66, x + 14, y + 66]);
    return boxes;
  }

  endDrawing(): void {
    this.el.style.display = this.shown ? '' : 'none';
    // In drawings, Chromium tells readers of the screen also of what isn't displayed.
    this.el.setAttribute('aria-hidden', String(!this.shown));
  }
}

/** An arrow key moves a free handle this far, or farther until something changes. */
const NUDGE = { step: 6, near: 60, farthest: 600 };

interface Change<S> {
  distance: number;
  values: Partial<S>;
}

class FreeHandle<S> extends Placed<S> {
  constructor(
    name: string,
    color: HandleSpec<S>[0],
    protected readonly move: (x: number, y: number, state: State<S>) => Partial<S>,
    options: HandleOptions | undefined,
    page: Movable<S>,
  ) {
    super(name, color, options, page);
  }

  protected answer(x: number, y: number): Partial<S> {
    // The way to the stage and back leaves rounding noise, which must not decide what a value is rounded to.
    const [u, v] = invert(this.L, x, y).map((value) => Number(value.toFixed(9)));
    return this.move(u, v, this.page.state);
  }

  protected next(way: Point): Partial<S> {
    const found = this.ahead(way);
    if (!found) return {};
    if (found.distance <= NUDGE.near) return found.values;
    // Far ahead lies the next of some wide steps, or the other side of a circle. Wide steps are as wide elsewhere.
    const ways = Object.values(ARROW_KEYS).map((other) => this.ahead(other)?.distance ?? Infinity);
    return found.distance <= 1.5 * Math.min(...ways) ? found.values : {};
  }

  /** The nearest place on the way to which something changes. */
  private ahead([right, down]: Point): Change<S> | undefined {
    const [x, y] = this.place;
    for (let distance = NUDGE.step; distance <= NUDGE.farthest; distance += NUDGE.step) {
      const values = this.answer(...this.allowed(x + right * distance, y + down * distance));
      if (this.page.differs(values)) return { distance, values };
    }
  }

  reach({ x, y, w, h }: Area): Partial<S>[] {
    const at = (right: number, down: number) => this.answer(...this.allowed(x + right * w, y + down * h));
    // Spread so that no two are in one row or column: the longest number may lie between round ones.
    const spread = Array.from({ length: 89 }, (_, i) => at(i / 88, ((55 * i) % 89) / 88));
    return [at(0, 0), ...spread, at(0, 1), at(1, 0), at(1, 1)];
  }

  drag(x: number, y = 0): void {
    this.page.change(this.answer(...this.allowed(this.L.X(x), this.L.Y(y))));
  }
}

/** Stays where it is and reports how far the pointer went since the last report, in stage pixels. */
class RelativeHandle<S> extends FreeHandle<S> {
  private last: Point | null = null;

  constructor(...args: ConstructorParameters<typeof FreeHandle<S>>) {
    super(...args);
    this.el.addEventListener('pointerdown', () => {
      this.last = null;
    });
  }

  protected override answer(x: number, y: number): Partial<S> {
    const [fromX, fromY] = this.last ?? [x, y];
    this.last = [x, y];
    return this.move(x - fromX, y - fromY, this.page.state);
  }

  protected override next([right, down]: Point): Partial<S> {
    return this.move(right * NUDGE.step, down * NUDGE.step, this.page.state);
  }

  override reach(): Partial<S>[] {
    return [];
  }

  override drag(x: number, y = 0): void {
    this.page.change(this.move(x, y, this.page.state));
  }
}

const MOST_SAMPLES = 120;

/**
 * Carries a value: it goes to the place on its way that is nearest to the pointer, an arrow key moves it one step. On a graph
 * only x counts, or a pull to the side would leap over a valley.
 */
export class ValueHandle<S> extends Placed<S> {
  private onGraph = false;
  private pointAt: (value: number) => Point = () => [0, 0];
  private valueAt: (x: number, y: number) => number = this.nearest;
  private settled = (value: number): number => {
    const [lo, hi] = this.range;
    return snapTo(value, this.step, lo, hi, lo);
  };

  constructor(
    name: string,
    color: HandleSpec<S>[0],
    private key: keyof S,
    private range: readonly [number, number],
    private step: number,
    private settings: HandleOptions & ValueOptions,
    page: Movable<S>,
  ) {
    super(name, color, settings, page);
  }

  private get value(): number {
    return this.page.state[this.key] as number;
  }

  private to(value: number): Partial<S> {
    const { settle = (settled: number) => settled } = this.settings;
    return { [this.key]: settle(value) } as Partial<S>;
  }

  private values(): number[] {
    const [lo, hi] = this.range;
    const count = Math.round((hi - lo) / this.step);
    return Array.from({ length: count + 1 }, (_, i) => this.settled(lo + i * this.step));
  }

  private nearest(x: number, y: number): number {
    let best = this.value;
    let shortest = Infinity;
    for (const value of this.values()) {
      const [px, py] = this.pointAt(value);
      const distance = Math.hypot(px - x, this.onGraph ? 0 : py - y);
      if (distance > shortest) continue;
      shortest = distance;
      best = value;
    }
    return best;
  }

  override ride(L: Maps, way: (value: number) => number | Point): this {
    const point = (value: number): Point => {
      const there = way(value);
      return typeof there === 'number' ? [value, there] : there;
    };
    this.pointAt = (value) => {
      const [x, y] = point(value);
      return [L.X(x), L.Y(y)];
    };
    this.onGraph = typeof way(this.value) === 'number';
    return this.at(L, ...point(this.value));
  }

  /** Takes over a slider's value, to ride on a way of its own. */
  carry(key: keyof S, { range, step, settled }: Track, options: ValueOptions = {}): void {
    Object.assign(this, { key, range, step, settled, settings: options });
  }

  /** Becomes the knob of a slider. */
  slide(key: keyof S, { range, step, settled, valueAt, pointAt }: Track, options: ValueOptions = {}): void {
    Object.assign(this, { key, range, step, settled, valueAt, pointAt, settings: options });
    this.at(...pointAt(this.value));
  }

  protected answer(x: number, y: number): Partial<S> {
    return this.to(this.valueAt(x, y));
  }

  protected next([right, down]: Point): Partial<S> {
    const [x, y] = this.pointAt(this.value);
    const ahead = (sign: number) => {
      const [px, py] = this.pointAt(this.value + sign * this.step);
      return (px - x) * right + (py - y) * down;
    };
    const [up, back] = [ahead(1), ahead(-1)];
    // Across its way, "up" means more.
    const sign = Math.max(up, back) > 0.01 ? (up >= back ? 1 : -1) : right - down;
    // A value that settles back to where it was is passed over.
    for (let steps = 1; steps <= 5; steps++) {
      const values = this.to(this.settled(this.value + sign * steps * this.step));
      if (this.page.differs(values)) return values;
    }
    return {};
  }

  reach(): Partial<S>[] {
    const values = this.values();
    // By odd strides, values on round numbers and between them come in turns.
    const stride = Math.ceil(values.length / MOST_SAMPLES) | 1;
    return values
      .filter((_, i) => i % stride === 0 || i === values.length - 1)
      .map((value) => this.to(value));
  }

  drag(x: number, y?: number): void {
    const value = y === undefined ? this.settled(x) : this.valueAt(this.L.X(x), this.L.Y(y));
    this.page.change(this.to(value));
  }
}

export type AnyHandle<S> = FreeHandle<S> | ValueHandle<S>;

export function placedHandle<S>(name: string, spec: HandleSpec<S>, page: Movable<S>): AnyHandle<S> {
  if (spec.length > 3) {
    const [color, key, range, step, options = {}] = spec as ValueSpec<S>;
    return new ValueHandle<S>(name, color, key, range, step, options, page);
  }
  const [color, move, options] = spec as FreeSpec<S>;
  const Kind = options?.relative ? RelativeHandle : FreeHandle;
  return new Kind<S>(name, color, move, options, page);
}
