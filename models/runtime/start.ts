/** Shows a declared page: the one cycle that draws it from its state, and all that changes the state. */
import { check, countedStep, resetButton, showChoices, stepper, toggles } from './controls';
import { fit, redrawScene, scene, svg, useFigure } from './figure';
import { fitCanvas, makeRoom, onRoom } from './frame';
import { pressNearest } from './handle';
import type { Area } from './layout';
import { startNames } from './names';
import { idsOf, type Page, resolve, type State, type View } from './page';
import { type AnyHandle, type Movable, placedHandle, ValueHandle } from './placed';
import { skeleton } from './skeleton';
import { finishSketches, startSketches } from './sketch';
import { drawSlider, type Track } from './slider';
import { finishTexts } from './strokes';
import { num } from './text';
import { holdTicks } from './ticks';
import { lastVisit, tellVisit } from './visit';
import {
  $,
  colorReadings,
  conclude,
  nameReading,
  readingsAloud,
  reserveReading,
  reserveSide,
  setNote,
  settleWords,
  showReadings,
  unsettleWords,
  writeReading,
} from './words';
import { zoomable } from './zoom';

export interface RunningPage<S> {
  state: State<S>;
  /** Moves a handle as a pointer would; "slider" takes a value. */
  drag(name: string, x: number, y?: number): void;
  /** Makes a choice below the figure. */
  choose(index: number): void;
}

/** The share of the stage's width that the figure may fill; the conclusion stands beside it. */
const FIGURE_WIDTH = 0.58;

/** The room of the buttons below a figure. */
const CHOICES = 160;

/**
 * While a finger moves on, the words follow the figure after two frames (ms): nobody sees that, and the figure keeps up
 * with the finger on a slow phone.
 */
const WORDS_LAG = 32;

export function start<S extends object, H extends string>(declared: Page<S, H>): RunningPage<S> {
  const { title, opening, init, views } = declared;
  const groups = Object.entries(declared.readings ?? {}).map(([key, readings]) => ({
    id: Number.isNaN(Number(key)) ? key : `rd-${key}`,
    readings,
  }));
  const fresh = () => ({ ...structuredClone(init), view: 0, step: 0 }) as State<S>;
  const state = fresh();
  const listOf = (view: number) => views[view].steps.map(([hint]) => ({ hint }));
  /** A step has begun: what stands beside the figure may take a new place. */
  let begins = true;
  /** A finger holds something: names keep their sides until it leaves. */
  let held = false;
  /** Values have changed since the step began. */
  let changed = false;
  /** The sentence above is the one for drags. */
  let strays = false;
  let whole: Area;
  /** The words are on their way. */
  let following: ReturnType<typeof setTimeout> | undefined;

  const page: Movable<S> = {
    state,
    differs: (values) =>
      Object.entries(values).some(
        ([key, value]) => JSON.stringify(state[key as keyof S]) !== JSON.stringify(value),
      ),
    change(values) {
      if (!page.differs(values)) return false;
      Object.assign(state, values);
      changed = true;
      redraw();
      return true;
    },
  };

  document.title = title;
  document.body.innerHTML = skeleton({ title, groups, views, state });
  useFigure(document.querySelector<SVGSVGElement>('#figure')!);
  pressNearest(svg);

  const h = {} as Record<H, AnyHandle<S>>;
  for (const name in declared.handles) h[name] = placedHandle(name, declared.handles[name], page);
  const sliding = () => new ValueHandle<S>('', 'observe', 'view' as keyof S, [0, 1], 1, {}, page);
  const [knob, point] = [sliding(), sliding()];
  const handles = [...Object.values<AnyHandle<S>>(h), knob, point];
  const shown = () => handles.filter((handle) => handle.shown);
  const choices = $('choices')!;
  const choose = (index: number) => {
    const [value] = views[state.view].choices!;
    // What a step shows is chosen with its sentence.
    const step = views[state.view].steps.findIndex(([, preset]) => preset[value] === index);
    if (step >= 0) steps.go(step);
    else page.change({ [value]: index } as Partial<S>);
  };

  function sliderOf({ slider }: View<S>): Track | undefined {
    if (!slider) return;
    const [value, range, step, named, ticks, options = {}] = slider;
    const title = resolve(named, state);
    const track = drawSlider(whole, range, step, state[value] as number, title, ticks, options.format ?? num);
    knob.slide(value, track, options);
    knob.el.ariaLabel = title;
    point.el.ariaLabel = title.replace('拖橙点', '图上的点：');
    point.carry(value, track, options);
    return track;
  }

  function draw(view: View<S>): void {
    startSketches();
    for (const each of handles) each.shown = false;
    const track = sliderOf(view);
    const end = track ? track.top : view.choices ? whole.y + whole.h - CHOICES : whole.y + whole.h;
    view.draw(state, { area: { ...whole, h: end - whole.y }, h, point });
    finishSketches(shown().flatMap((each) => each.boxes()));
    finishTexts();
  }

  function redraw(): void {
    const view = views[state.view];
    held = !begins && !!svg.querySelector('.bd-dragging');
    holdTicks(!begins);
    startNames(held);
    redrawScene(() => draw(view), begins);
    for (const each of handles) each.endDrawing();
    afterDrawing?.();
    if (held) {
      following ||= setTimeout(writeWords, WORDS_LAG);
      return;
    }
    writeWords();
    tellVisit(state);
  }

  /** Makes room for all that drags of these handles lead to. */
  function reserve(movers: AnyHandle<S>[]): void {
    const [, , conclusion] = views[state.view].steps[state.step];
    const ahead = movers.flatMap((each) => each.reach(whole)).map((then) => ({ ...state, ...then }));
    for (const [id, name, value] of readings()) {
      const [valueId, nameId] = idsOf(id);
      reserveReading(
        valueId,
        ahead.map((then) => String(value(then) ?? '')),
      );
      if (typeof name === 'function') reserveReading(nameId, ahead.map(name));
    }
    reserveSide([state, ...ahead].map((then) => resolve(conclusion, then)));
  }

  const group = () => (groups.length === 1 ? 0 : resolve(views[state.view].group ?? state.view, state));
  const readings = () => groups[group()]?.readings ?? [];

  function writeWords(): void {
    clearTimeout(following);
    following = undefined;
    const view = views[state.view];
    const { notes } = view;
    const [, preset, conclusion] = view.steps[state.step];
    if (begins) {
      unsettleWords();
      showReadings(group());
      if (views.some(({ title }) => title)) $('title')!.textContent = view.title ?? declared.title;
      setNote(typeof notes === 'string' ? notes : notes[state.step] || notes[0]);
      showChoices(choices, view.choices?.[1] ?? [], choose);
      // The slider's second handle leads nowhere else.
      reserve(shown().filter((each) => each !== point));
    }
    const { dragged = '' } = view;
    const general = typeof dragged === 'string' ? dragged : dragged[state.step];
    // A drag that passes the step's values does not bring its sentence back for a moment.
    if (!begins && general && !(held && strays)) {
      strays = held || (changed && page.differs(preset));
      steps.say(strays ? general : changed ? view.steps[state.step][0] : undefined);
    }
    if (begins) changed = strays = false;
    if (view.choices) check(choices, state[view.choices[0]] as number);
    for (const [id, name, value, ...looks] of readings()) {
      const [valueId, nameId] = idsOf(id);
      const text = value(state);
      const reading = $(valueId)!.parentElement!;
      reading.hidden = text === null;
      for (const look of looks)
        if (typeof look === 'function') reading.classList.toggle('bd-reading-emphasis', look(state));
      nameReading(nameId, resolve(name, state));
      writeReading(valueId, text ?? '');
    }
    colorReadings(scene, begins);
    conclude(resolve(conclusion, state), held);
    settleWords();
    const aloud = readingsAloud();
    for (const { el } of handles) el.setAttribute('aria-valuetext', aloud);
    if (begins && general) makeRoomAhead([view.steps[state.step][0], general]);
    begins = false;
  }

  /** The title bar also has room for the sentences that a drag brings: it holds still then. */
  function makeRoomAhead(sentences: readonly string[]): void {
    const hint = $('hint')!;
    const now = hint.innerHTML;
    for (const sentence of sentences) {
      hint.innerHTML = countedStep(state.step, views[state.view].steps.length, sentence);
      makeRoom();
    }
    hint.innerHTML = now;
  }

  const steps = stepper(
    $('prev') as HTMLButtonElement,
    $('next') as HTMLButtonElement,
    $('hint')!,
    listOf(0),
    (step) => {
      Object.assign(state, { step }, structuredClone(views[state.view].steps[step][1]));
      begins = true;
      redraw();
    },
  );
  if (opening) steps.begin(opening, page.differs(views[0].steps[0][1]));
  const enter = (view: number) => {
    state.view = view;
    steps.set(listOf(view));
  };
  const turnTo = views.length > 1 ? toggles($('view')!, enter) : enter;
  const stage = document.querySelector<HTMLElement>('.bd-stage')!;
  const afterDrawing = declared.setup?.(page, h);
  // What numbers need opens with the press: nothing that is read moves between that and the release.
  const takeHold = () => {
    const pressed = shown().find(({ el }) => el.matches('.bd-dragging'));
    if (!pressed) return;
    reserve([pressed]);
    redraw();
    writeWords();
  };
  svg.addEventListener('pointerdown', takeHold);
  const letGo = () => {
    if (held) redraw();
  };
  for (const end of ['pointerup', 'pointercancel']) svg.addEventListener(end, letGo);
  // An arrow key that stays down drags as well. One that is only tapped opens nothing that would close at once.
  let keyed: Element | null = null;
  const keyDown = ({ key, repeat, target }: KeyboardEvent) => {
    if (held || !repeat || !key.startsWith('Arrow')) return;
    keyed = (target as Element).closest('.bd-handle');
    keyed?.classList.add('bd-dragging');
    takeHold();
  };
  svg.addEventListener('keydown', keyDown, true);
  // Not on the figure itself: a drawing that listens for the focus becomes a stop of the keyboard.
  for (const end of ['keyup', 'focusout'])
    stage.addEventListener(end, () => {
      if (!keyed) return;
      keyed.classList.remove('bd-dragging');
      keyed = null;
      letGo();
    });
  zoomable(stage);
  resetButton($('reset')!, () => {
    Object.assign(state, fresh());
    enter(0);
  });
  /** Turns to where the page was left, or to the view that it was opened for. */
  const arrive = () => {
    const left = lastVisit(state);
    if (!left) return;
    turnTo(left.view!);
    steps.go(left.step!);
    page.change(left);
  };
  const takeRoom = () => {
    const opens = !whole;
    whole = fit(svg, [0, 0, 1, 1], { area: { w: FIGURE_WIDTH } }).area;
    begins = true;
    redraw();
    if (opens) arrive();
  };
  // A frame may run before it has a size: the page opens as soon as there is room.
  fitCanvas($('viewport')!, $('canvas')!, takeRoom);
  onRoom(takeRoom);

  return {
    state,
    drag(name, x, y) {
      const handle = name === 'slider' ? knob : name === 'point' ? point : h[name as H];
      if (!handle?.shown) throw new Error(`No handle "${name}" in this drawing`);
      handle.drag(x, y);
    },
    choose,
  };
}
