import { esc } from '../../base/text';
import { onCanvas } from './canvas';
import { C, ink } from './colours';
import { signed } from './num';

/** One entry of the registry. `fmt` takes a stop's value, `fig` and `out` its index. */
export interface StepperModel<V = unknown> {
  lab: string;
  vals: readonly V[];
  i0?: number;
  fmt(value: V): string;
  /** The figure: a drawing, put on the page as it is, or a table that may hold TeX. */
  fig(index: number): string;
  /** The read-out: page markup that may hold TeX. Before anybody has dragged, it may ask instead of tell. */
  out(index: number, fresh?: boolean): string;
  /** A widget with controls of its own, shown instead of slider, figure and read-out. */
  raw?(): string;
  /** What the widget's controls do, by name. */
  controls?: Readonly<Record<string, (value: string | number) => void>>;
}

/** A cell of the read-out: its value in another size than 17 px, or in a colour, when it needs one. */
export type Cell = readonly [label: string, value: string | number, px?: number, colour?: string];

/** One for all stops, a list with one for each, or what follows from the stop's value. */
type PerStop<V> = string | readonly string[] | ((value: V, index: number) => string);
/** Stops that are words name cases, and the functions are told a case's number, from 0. */
type Told<V> = V extends string ? number : V;

/** What an author writes: all functions are told the stop's value. */
interface Spec<V> {
  /** The stop shown first. */
  i0?: number;
  /** The value box; the value as it is, when left out. */
  fmt?: (value: V) => string;
  /** Draws: whatever is begun here (`paper`, `board` …) stands in the figure. */
  fig?: (value: V, index: number) => void;
  /** A line of text under the figure. */
  caption?: PerStop<V>;
  size?: readonly [width: number, height: number];
  /** Without the frame's box. */
  bare?: true;
  cells: (value: V, index: number) => readonly Cell[];
  /** What to watch for: stands in the note's place until somebody drags. */
  ask?: string;
  /** The teaching: markup with TeX between dollar signs. */
  note: PerStop<V>;
}

/** A slider: the letter or short word to its left, its stops, and what they show. */
export function stepper<V>(lab: string, stops: readonly V[], spec: Spec<Told<V>>): StepperModel<Told<V>> {
  const { size = [340, spec.caption ? 180 : 196] } = spec;
  const vals = stops.map((stop, k) => (typeof stop === 'string' ? k : stop) as Told<V>);
  const named = (value: Told<V>) => String(typeof stops[0] === 'string' ? stops[value as number] : value);
  const told = (part: PerStop<Told<V>>, i: number): string => {
    if (typeof part === 'string') return part;
    return signed(typeof part === 'function' ? part(vals[i]!, i) : part[i]!);
  };

  return {
    lab,
    vals,
    i0: spec.i0 ?? 0,
    fmt: (value) => signed((spec.fmt ?? named)(value)),
    fig(i) {
      if (!spec.fig) return '';
      const drawing = onCanvas(size, () => spec.fig!(vals[i]!, i));
      const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size.join(' ')}">${drawing}</svg>`;
      const caption = spec.caption && `<p class="fig-line">${esc(told(spec.caption, i))}</p>`;
      return spec.bare ? svg : `<div class="figwrap" style="cursor:default">${svg}${caption ?? ''}</div>`;
    },
    out(i, fresh = false) {
      const cells = spec.cells(vals[i]!, i).map(cell).join('');
      const note = (fresh && spec.ask) || told(spec.note, i);
      return `<div class="readout2">${cells}</div><div class="note" style="text-align:left;margin-top:10px">${note}</div>`;
    },
  };
}

function cell([label, value, px, colour]: Cell): string {
  const style = (px ? `font-size:${px / 16}rem;` : '') + (colour ? `color:${ink(colour)}` : '');
  const [name, shown] = [signed(label), signed(String(value))];
  return `<div class="ro2"><div class="k">${name}</div><div class="v"${style && ` style="${style}"`}>${shown}</div></div>`;
}

/** Cells with a verdict: green when it holds, red when it fails. */
export const yes = (label: string, word: string | number, px = 13): Cell => [label, word, px, C.green];
export const no = (label: string, word: string | number, px = 13): Cell => [label, word, px, C.red];

/** The stops of a table whose rows have names. */
export const namesOf = (rows: readonly { name: string }[]): string[] => rows.map(({ name }) => name);
