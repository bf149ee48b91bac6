/** A whiteboard page: what it declares, and the one cycle that draws it from its state. */
import type { Role } from './colors';
import { resetButton, stepper, toggles } from './controls';
import { fit, scene, svg, useFigure } from './figure';
import { fitCanvas } from './frame';
import { type HandleOptions, pressNearest } from './handle';
import type { Area } from './layout';
import { type PageHandle, PlacedHandle } from './placed';
import { type Reading, skeleton } from './skeleton';
import { clearTrack, track, trackPoint, trackValue } from './slider';
import { $, headlineRoomChanged, setNote, showReadings, shrinkHeadline } from './words';
import { zoomable } from './zoom';

/** The values that a page declares, and where it stands; views and steps count from 0. */
export type State<S> = S & { view: number; step: number };

export interface View<S, H extends string = string> {
  /** The view's button; a page with one view needs none. */
  label?: string;
  /** The sentence in the title bar, and the values that the step sets. */
  steps: readonly (readonly [hint: string, preset?: Partial<S>])[];
  /** The line below the figure: one, or one for each step. */
  notes: string | readonly string[];
  /** Draws the figure and writes readings and conclusion, all from the state. */
  draw(state: State<S>, stage: { area: Area; h: Record<H, PageHandle> }): void;
  /** What changes when the slider that `draw` has drawn is moved to a value. */
  onDrag?(value: number): Partial<S>;
}

export interface Page<S extends object, H extends string> {
  title: string;
  init: S;
  /** One group for each view, or a single one for all. */
  readings?: readonly (readonly Reading[])[];
  /** Colour, what a drag changes, and options. The point comes in the units in which it was placed. */
  handles?: Record<H, HandleSpec<NoInfer<S>>>;
  views: readonly View<NoInfer<S>, NoInfer<H>>[];
}

export type HandleSpec<S> = readonly [
  color: Role,
  move: (x: number, y: number, state: State<S>) => Partial<S>,
  options?: HandleOptions,
];

export interface RunningPage<S> {
  state: State<S>;
  redraw(): void;
  /** Moves a handle as a pointer would; "slider" takes a value. */
  drag(name: string, x: number, y?: number): void;
}

/** The share of the stage's width that the figure may fill; the conclusion stands beside it. */
const FIGURE_WIDTH = 0.58;

/** An arrow key moves a handle this far, or farther until something changes. */
const NUDGE = { step: 6, farthest: 600 };

export function page<S extends object, H extends string = never>(declared: Page<S, H>): RunningPage<S> {
  const { title, init, readings = [], views } = declared;
  const fresh = () => ({ ...structuredClone(init), view: 0, step: 0 }) as State<S>;
  const state = fresh();
  const change = (values?: Partial<S>) => Object.assign(state, values);
  const listOf = (view: number) => views[view].steps.map(([hint]) => ({ hint }));

  document.title = title;
  document.body.innerHTML = skeleton({ title, readings, views });
  useFigure(document.querySelector<SVGSVGElement>('#figure')!);
  pressNearest(svg);

  const nudge = (step: (distance: number) => void) => {
    const before = JSON.stringify(state);
    for (let distance = NUDGE.step; distance <= NUDGE.farthest; distance += NUDGE.step) {
      step(distance);
      if (JSON.stringify(state) !== before) return redraw();
    }
  };
  const h = {} as Record<H, PlacedHandle>;
  for (const [name, [color, move, options]] of Object.entries(declared.handles ?? {}) as [H, HandleSpec<S>][])
    h[name] = new PlacedHandle(name, color, options, (x, y) => change(move(x, y, state)), redraw, nudge);
  const knob = views.some(({ onDrag }) => onDrag)
    ? new PlacedHandle('滑块', 'observe', undefined, slide, redraw, nudge)
    : null;
  const handles = Object.values<PlacedHandle>(h).concat(knob ?? []);

  function slide(x: number): void {
    const at = track();
    if (at) change(views[state.view].onDrag?.(trackValue(at, x)));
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
    setNote(typeof notes === 'string' ? notes : notes[state.step] || notes[0]);
    view.draw(state, { area, h });
    const at = track();
    if (at) knob?.at(at.hx, at.hy);
    keepOnStage();
    const reading = document.querySelector('.bd-readings:not([hidden])')?.textContent ?? '';
    for (const each of handles) each.endDrawing(reading);
    shrinkHeadline();
  }

  const onStep = (step: number) => {
    state.step = step;
    change(structuredClone(views[state.view].steps[step][1]));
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
    change(fresh());
    enter(0);
  });
  fitCanvas($('viewport')!, $('canvas')!, () => {
    headlineRoomChanged();
    redraw();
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
  const stage = svg.viewBox.baseVal;
  const margin = 8;
  const inwards = (start: number, length: number, room: number) =>
    start < margin ? margin - start : Math.min(0, room - margin - start - length);
  const texts = [...scene.querySelectorAll('text')];
  // All are measured before any moves, or the browser would lay the page out for each.
  const boxes = texts.map((text) => text.getBBox());
  boxes.forEach(({ x, y, width, height }, i) => {
    const dx = inwards(x, width, stage.width);
    const dy = inwards(y, height, stage.height);
    if (dx || dy) texts[i].setAttribute('transform', `translate(${dx} ${dy})`);
  });
}
