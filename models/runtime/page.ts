/** What a whiteboard page declares. Nothing here touches a document: `start` shows the page. */
import type { Color, Role } from './colors';
import type { HandleOptions, Rule } from './handle';
import type { Area, Maps, Point } from './layout';
import type { Conclusion } from './words';

/** The values that a page declares, and where it stands; views and steps count from 0. */
export type State<S> = S & { view: number; step: number };

type Of<S, T> = T | ((state: State<S>) => T);
type NumberKey<S> = { [K in keyof S]: S[K] extends number ? K : never }[keyof S] & string;
type Range = readonly [from: number, to: number];

/** The value's element and the name's; "r-a" alone stands for both "r-a" and "r-a-name". */
export type ReadingId = string | readonly [value: string, name: string];

export const idsOf = (id: ReadingId) => (typeof id === 'string' ? ([id, `${id}-name`] as const) : id);

/**
 * Id, name, value, and "emphasis" for the one to watch, or what says when it is. A reading without a value is hidden. One whose name stands in
 * the figure has that name's colour; a colour here is for one whose part is named otherwise, or not at all.
 */
export type Reading<S> = readonly [
  id: ReadingId,
  name: Of<S, string>,
  value: (state: State<S>) => string | number | null,
  ...looks: ('emphasis' | Color | ((state: State<S>) => boolean))[],
];

/** The sentence in the title bar, the values that the step sets, and what it concludes. */
export type Step<S> = readonly [hint: string, preset: Partial<S>, conclusion: Of<S, Conclusion>];

/** One value of the state in steps from the range's start, moved along a track below the figure. */
export type Slider<S> = readonly [
  value: NumberKey<S>,
  range: Range,
  step: number,
  title: Of<S, string>,
  ticks: readonly number[],
  options?: SliderOptions,
];

export interface SliderOptions extends ValueOptions {
  /** How the numbers below the track are written. */
  format?: (value: number) => string;
}

export interface ValueOptions {
  /** What becomes of a value between drag and state: one that must not be 0, or that catches near another. */
  settle?: (value: number) => number;
}

/** The running page, for what works on it beside handles and slider. */
export interface Live<S> {
  state: State<S>;
  /** Takes over new values; returns whether anything is different now. */
  change(values: Partial<S>): boolean;
}

/** A handle is shown in the drawings that place it. */
export interface PageHandle {
  /** What is pressed and dragged. */
  readonly el: SVGGElement;
  /** In stage pixels, or in the model units of a layout: a drag reports in the same. */
  at(x: number, y: number): PageHandle;
  at(L: Maps, x: number, y: number): PageHandle;
  /**
   * Places a handle that carries a value on its way: a graph's function, where it follows the pointer's x, or the point of
   * each value, of which it takes the nearest.
   */
  ride(L: Maps, way: (value: number) => number | Point): PageHandle;
  /** Rules for the pointer's place, in stage pixels. */
  constrain(...rules: Rule[]): PageHandle;
}

export interface View<S, H extends string = string> {
  /** The view's button; a page with one view needs none. */
  label?: string;
  steps: readonly Step<S>[];
  /**
   * The sentence in the title bar during a drag, and once it has left a step's values, where the steps' own name them: one
   * for all, or one for each step, empty where the step's own still holds.
   */
  dragged?: string | readonly string[];
  /** The group of readings that it shows, where that is not its own; −1 for none. */
  group?: Of<S, number>;
  /** Titles of sections that lead to it, or what they have in common, where its label doesn't say that. */
  about?: readonly string[];
  /** Where the page's own title speaks of other views only. */
  title?: string;
  /** The line below the figure: one, or one for each step. */
  notes: string | readonly string[];
  slider?: Slider<S>;
  /** Buttons below the figure that set a value to their own index. */
  choices?: readonly [value: NumberKey<S>, labels: readonly string[]];
  /**
   * Draws the figure from the state. `area` ends above slider or buttons. `point` is a second handle of the slider's
   * value, for the figure's own point: `point.ride(g, way)`.
   */
  draw(state: State<S>, stage: { area: Area; h: Record<H, PageHandle>; point: PageHandle }): void;
}

export interface FreeOptions {
  /** The handle stays; `move` gets how far the pointer went since the last call, in stage pixels. */
  relative?: boolean;
}

/** A handle that moves freely: the point comes in the units in which it was placed. */
export type FreeSpec<S> = readonly [
  color: Role,
  move: (x: number, y: number, state: State<S>) => Partial<S>,
  options?: HandleOptions & FreeOptions,
];
/** A handle that carries one value of the state along the way on which `ride` places it. */
export type ValueSpec<S> = readonly [
  color: Role,
  value: NumberKey<S>,
  range: Range,
  step: number,
  options?: HandleOptions & ValueOptions,
];
export type HandleSpec<S> = FreeSpec<S> | ValueSpec<S>;

export interface Page<S extends object, H extends string> {
  title: string;
  /** The sentence in the title bar until the first step is taken, in place of the first step's. */
  opening?: string;
  init: S;
  /** One group for each view, or a single one for all; by id where a group needs a name of its own. */
  readings?: readonly Group<NoInfer<S>>[] | Readonly<Record<string, Group<NoInfer<S>>>>;
  handles?: Record<H, HandleSpec<NoInfer<S>>>;
  views: readonly View<NoInfer<S>, NoInfer<H>>[];
  /** Adds what outlasts the drawings, such as a playback or a panel. What it returns runs after each drawing. */
  setup?(page: Live<NoInfer<S>>, h: Record<NoInfer<H>, PageHandle>): (() => void) | undefined;
}

type Group<S> = readonly Reading<S>[];

/** Declares a page: the types of its state and handles follow from `init` and `handles`. */
export const page = <S extends object, H extends string = never>(declared: Page<S, H>): Page<S, H> =>
  declared;

/** What depends on the state, or not. */
export const resolve = <S, T>(value: Of<S, T>, state: State<S>): T =>
  typeof value === 'function' ? (value as (state: State<S>) => T)(state) : value;
