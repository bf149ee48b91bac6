/** What a whiteboard page has to show after some steps and drags. */
export interface Case {
  /** View and step, counted from 0, reached by the page's own buttons. Without it: the page as it opens. */
  at?: readonly [view: number, step: number];
  /** Handle → the point it is dragged to, in the units in which the page places it; "slider" → a value. */
  drag?: Readonly<Record<string, number | readonly [number, number]>>;
  /** The button that is pressed below the figure, counted from 0. */
  choose?: number;
  /** Element id → its text. */
  shows?: Readonly<Record<string, string>>;
  /** Texts that stand in the figure, and texts that must not. */
  figure?: readonly string[];
  without?: readonly string[];
}
