/** A whiteboard page: what it declares, and the one cycle that draws it from its state. */
import type { Role } from './colors';
import { resetButton, stepper, toggles } from './controls';
import { fit, scene, svg, useFigure } from './figure';
import { fitCanvas } from './frame';
import { allowed, type DragHandle, type HandleOptions, handle, type Rule } from './handle';
import { iconSheet } from './icons';
import { textBox } from './labels';
import { type Area, invert, type Maps, PIXELS, type Point } from './layout';
import { clearTrack, track, trackPoint, trackValue } from './slider';
import { rich } from './text';
import { zoomable } from './zoom';

/** The values that a page declares, and where it stands; views and steps count from 0. */
export type State<S> = S & { view: number; step: number };

/** Element id, name, and "emphasis" for the one to watch. */
export type Reading = readonly [id: string, name: string, emphasis?: 'emphasis'];

export interface View<S, H extends string = string> {
  /** The view's button; a page with one view needs none. */
  label?: string;
  /** The sentence in the title bar, and the values that the step sets. */
  steps: readonly (readonly [hint: string, preset?: Partial<S>])[];
  /** The line below the figure: one, or one for each step. */
  notes: string | readonly string[];
  /** Draws the figure and writes readings and conclusion, all from the state. */
  draw(state: State<S>, stage: { area: Area; h: Record<H, PageHandle> }): void;
  /** Takes the value of the slider that `draw` has drawn. */
  onDrag?(state: State<S>, value: number): void;
}

export interface Page<S extends object, H extends string> {
  title: string;
  init: S;
  /** One group for each view, or a single one for all. */
  readings?: readonly (readonly Reading[])[];
  /** Colour, what a drag does to the state, and options. The point comes in the units in which it was placed. */
  handles?: Record<H, HandleSpec<NoInfer<S>>>;
  views: readonly View<NoInfer<S>, NoInfer<H>>[];
}

export type HandleSpec<S> = readonly [
  color: Role,
  move: (state: State<S>, x: number, y: number) => void,
  options?: HandleOptions,
];

/** A handle is shown in the drawings that place it. */
export interface PageHandle {
  /** In stage pixels, or in the model units of a layout. */
  at(x: number, y: number): PageHandle;
  at(L: Maps, x: number, y: number): PageHandle;
  /** Rules for the pointer's place, in stage pixels. */
  constrain(...rules: Rule[]): PageHandle;
}

export interface RunningPage<S> {
  state: State<S>;
  redraw(): void;
  /** Moves a handle as a pointer would; "slider" takes a value. */
  drag(name: string, x: number, y?: number): void;
}

/** The share of the stage's width that the figure may fill; the conclusion stands beside it. */
const FIGURE_WIDTH = 0.58;

export const $ = (id: string) => document.getElementById(id);

const written = new WeakMap<Element, string>();

/** Returns whether anything is new. */
function write(id: string, markup: string): boolean {
  const element = $(id);
  if (!element || written.get(element) === markup) return false;
  written.set(element, markup);
  element.innerHTML = markup;
  return true;
}

/** A formula wider than the conclusion makes its headline smaller. */
function shrinkHeadline(): void {
  const headline = $('c-main')!;
  headline.style.fontSize = '';
  const { clientWidth, scrollWidth } = headline;
  if (scrollWidth <= clientWidth) return;
  const padding = 16;
  const share = (clientWidth - 2 * padding) / (scrollWidth - padding);
  headline.style.fontSize = `calc(var(--size-l2) * ${share.toFixed(2)})`;
}

/** Writes a reading; "r-a-name" is the name beside "r-a". */
export function setRd(id: string, text: string | number): void {
  const element = $(id);
  if (element && element.textContent !== String(text)) element.textContent = String(text);
}

/** A headline breaks between its clauses first. */
const clauses = (markup: string) =>
  markup.includes('<') ? markup : markup.replace(/[^：，；]+[：，；]?/g, '<span class="clause">$&</span>');

/** Headline, explanation and rule of a conclusion. */
export type Side = readonly [main: string, sub?: string, law?: string];

/** Writes the conclusion: headline, explanation and rule. Formulas stand between dollar signs. */
export function setSide(...[main, sub = '', law = '']: Side): void {
  if (write('c-main', clauses(rich(main, 16)))) shrinkHeadline();
  write('c-sub', rich(sub));
  write('c-law', rich(law));
}

/** Shows one group of readings; −1 shows none. */
export function showReadings(index: number): void {
  document.querySelectorAll<HTMLElement>('.bd-readings').forEach((group, i) => {
    group.hidden = i !== index;
  });
}

function readingGroup(readings: readonly Reading[], index: number): string {
  const items = readings.map(
    ([id, name, emphasis]) =>
      `<div class="bd-reading${emphasis ? ' bd-reading-emphasis' : ''}"><span class="bd-reading-name" id="${id}-name">${rich(name)}</span><span class="bd-reading-value" id="${id}"></span></div>`,
  );
  return `<div class="bd-readings" id="rd-${index}"${index ? ' hidden' : ''}>${items.join('')}</div>`;
}

function skeleton({
  title,
  readings = [],
  views,
}: Pick<Page<object, string>, 'title' | 'readings'> & { views: readonly { label?: string }[] }): string {
  const buttons = views.map(
    ({ label }, i) =>
      `<button type="button" role="radio" aria-checked="${i === 0}">${rich(label ?? '')}</button>`,
  );
  const viewSwitch =
    views.length > 1
      ? `<div class="bd-seg" id="view" role="radiogroup" aria-label="图形">${buttons.join('')}</div>`
      : '';
  return `${iconSheet()}
<div class="bd-viewport" id="viewport"><div class="bd-canvas" id="canvas">
<header class="bd-titlebar"><h1 class="bd-title" id="title">${rich(title)}</h1><div class="bd-hint" id="hint" aria-live="polite"></div>${readings.map(readingGroup).join('')}</header>
<main class="bd-stage"><svg id="figure"></svg>
<div class="cz-side"><h2>结论</h2><p class="bd-conclusion" id="c-main"></p><p class="cz-sub" id="c-sub"></p><p class="cz-law" id="c-law"></p></div>
<p class="bd-note" id="note"></p></main>
<footer class="bd-controls">${viewSwitch}
<div class="bd-step" id="stepGroup"><button type="button" class="bd-btn bd-btn-icon" id="prev"></button><button type="button" class="bd-btn" id="next"></button></div>
<div class="bd-actions"><button type="button" class="bd-btn" id="reset"></button></div></footer>
</div></div>`;
}

/** One handle of the page: remembers the layout it was placed with and reports in the same units. */
class PlacedHandle implements PageHandle {
  readonly grip: DragHandle;
  private L: Maps = PIXELS;
  private place: Point = [0, 0];
  private rules: Rule[] = [];
  private shown = false;

  constructor(
    name: string,
    [color, , options]: HandleSpec<never>,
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
    el.setAttribute('aria-label', name);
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

const ARROW_KEYS: Record<string, Point> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};
/** An arrow key moves a handle this far, or farther until something changes. */
const NUDGE = { step: 6, farthest: 600 };

export function page<S extends object, H extends string = never>(declared: Page<S, H>): RunningPage<S> {
  const { title, init, readings = [], views } = declared;
  const fresh = () => ({ ...structuredClone(init), view: 0, step: 0 }) as State<S>;
  const state = fresh();
  const listOf = (view: number) => views[view].steps.map(([hint]) => ({ hint }));

  document.title = title;
  document.body.innerHTML = skeleton({ title, readings, views });
  useFigure(document.querySelector<SVGSVGElement>('#figure')!);

  const nudge = (step: (distance: number) => void) => {
    const before = JSON.stringify(state);
    for (let distance = NUDGE.step; distance <= NUDGE.farthest; distance += NUDGE.step) {
      step(distance);
      if (JSON.stringify(state) !== before) return redraw();
    }
  };
  const specs = Object.entries(declared.handles ?? {}) as [H, HandleSpec<S>][];
  const placed = specs.map(
    ([name, spec]) =>
      [name, new PlacedHandle(name, spec, (x, y) => spec[1](state, x, y), redraw, nudge)] as const,
  );
  const knob = views.some(({ onDrag }) => onDrag)
    ? new PlacedHandle('滑块', ['observe', () => {}], slide, redraw, nudge)
    : null;
  const handles = [...placed.map(([, each]) => each), ...(knob ? [knob] : [])];
  const h = Object.fromEntries(placed) as Record<H, PlacedHandle>;

  function slide(x: number): void {
    const at = track();
    if (at) views[state.view].onDrag?.(state, trackValue(at, x));
  }

  function redraw(): void {
    const view = views[state.view];
    // Measured before anything changes: the browser then need not lay the page out for it.
    const { area } = fit(svg, [0, 0, 1, 1], { area: { w: FIGURE_WIDTH } });
    scene.replaceChildren();
    clearTrack();
    for (const each of handles) each.startDrawing();
    showReadings(readings.length === 1 ? 0 : state.view);
    const { notes } = view;
    setRd('note', typeof notes === 'string' ? notes : notes[state.step] || notes[0]);
    view.draw(state, { area, h });
    const at = track();
    if (at) knob?.at(at.hx, at.hy);
    keepOnStage();
    const reading = document.querySelector('.bd-readings:not([hidden])')?.textContent ?? '';
    for (const each of handles) each.endDrawing(reading);
  }

  const onStep = (step: number) => {
    state.step = step;
    Object.assign(state, structuredClone(views[state.view].steps[step][1]));
    redraw();
  };
  const steps = stepper(
    $('prev') as HTMLButtonElement,
    $('next') as HTMLButtonElement,
    $('hint')!,
    listOf(0),
    onStep,
  );
  const enter = (view: number) => {
    state.view = view;
    steps.set(listOf(view));
  };
  if (views.length > 1) toggles($('view')!, enter);
  zoomable(document.querySelector<HTMLElement>('.bd-stage')!);
  resetButton($('reset')!, () => {
    Object.assign(state, fresh());
    enter(0);
  });
  fitCanvas($('viewport')!, $('canvas')!, () => {
    redraw();
    shrinkHeadline();
  });

  return {
    state,
    redraw,
    drag(name, x, y = 0) {
      const at = track();
      if (name === 'slider' && knob && at) knob.point(...trackPoint(at, x));
      else if (name in h) h[name as H].point(...h[name as H].toStage(x, y));
      else throw new Error(`No handle "${name}" in this drawing`);
      redraw();
    },
  };
}

/** A label beside a point at the stage's edge moves in, whole. */
function keepOnStage(): void {
  const { width, height } = svg.viewBox.baseVal;
  const margin = 8;
  for (const text of scene.querySelectorAll('text')) {
    const [l, t, r, b] = textBox(text, text.getAttribute('text-anchor') ?? 'start');
    const dx = l < margin ? margin - l : Math.min(0, width - margin - r);
    const dy = t < margin ? margin - t : Math.min(0, height - margin - b);
    if (dx || dy) text.setAttribute('transform', `translate(${dx} ${dy})`);
  }
}
