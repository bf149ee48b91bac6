/** A page's handle: dragged by a pointer or the arrow keys, it reports in the units in which it was placed. */
import type { Role } from './colors';
import { svg } from './figure';
import { allowed, type DragHandle, type HandleOptions, handle, type Rule } from './handle';
import { invert, type Maps, PIXELS, type Point } from './layout';

/** A handle is shown in the drawings that place it. */
export interface PageHandle {
  /** In stage pixels, or in the model units of a layout. */
  at(x: number, y: number): PageHandle;
  at(L: Maps, x: number, y: number): PageHandle;
  /** Rules for the pointer's place, in stage pixels. */
  constrain(...rules: Rule[]): PageHandle;
}

const ARROW_KEYS: Record<string, Point> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};

/** One handle of the page: remembers the layout it was placed with and reports in the same units. */
export class PlacedHandle implements PageHandle {
  readonly grip: DragHandle;
  private L: Maps = PIXELS;
  private place: Point = [0, 0];
  private rules: Rule[] = [];
  private shown = false;

  constructor(
    name: string,
    color: Role,
    options: HandleOptions | undefined,
    private readonly move: (x: number, y: number) => void,
    changed: () => void,
    nudge: (step: (distance: number) => void) => void,
  ) {
    this.grip = handle(
      svg,
      color,
      (x, y) => {
        move(...invert(this.L, x, y));
        changed();
      },
      null,
      options,
    );
    const { el } = this.grip;
    el.tabIndex = 0;
    el.setAttribute('role', 'slider');
    // A key such as `A` or `x1` is what the figure calls the point; a word is only the page's own name for it.
    el.setAttribute('aria-label', /^[A-Za-z]\d?$/.test(name) ? `点 ${name}` : '可拖动的点');
    el.addEventListener('keydown', (event) => {
      const way = ARROW_KEYS[event.key];
      if (!way) return;
      event.preventDefault();
      const [x, y] = this.place;
      nudge((distance) => this.point(x + way[0] * distance, y + way[1] * distance));
    });
  }

  at(...args: [number, number] | [Maps, number, number]): this {
    const [L, x, y] = args.length === 2 ? [PIXELS, ...args] : args;
    this.L = L;
    this.place = [L.X(x), L.Y(y)];
    this.shown = true;
    this.grip.at(...this.place);
    this.grip.el.setAttribute('aria-valuenow', x.toFixed(2));
    return this;
  }

  constrain(...rules: Rule[]): this {
    this.rules = rules;
    this.grip.constrain(...rules);
    return this;
  }

  /** Moves to a place on the stage, by the same rules as a pointer. */
  point(x: number, y: number): void {
    this.move(...invert(this.L, ...allowed(this.rules, x, y)));
  }

  toStage = (x: number, y: number): Point => [this.L.X(x), this.L.Y(y)];

  startDrawing(): void {
    this.shown = false;
  }

  endDrawing(reading: string): void {
    this.grip.el.style.display = this.shown ? '' : 'none';
    this.grip.el.setAttribute('aria-valuetext', reading);
  }
}
