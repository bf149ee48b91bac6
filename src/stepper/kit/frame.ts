/** What stands around a drawing: title, legend, remarks beside it and the line below. */
import { canvas } from './canvas';
import { C, type Colour } from './colours';
import { widthOf } from './names';
import type { Box } from './sample';
import { type Art, rect, text } from './svg';

/** A line of words, in a colour when it needs one. */
export type Words = string | readonly [words: string, colour: Colour];

export interface Around {
  /** Over the drawing, one line or two: what it says, and why. */
  title?: Words | readonly Words[] | false | 0;
  /** What each colour stands for: `{ blue: 'f', red: '切线' }`. */
  legend?: Partial<Record<Colour, string | false>>;
  /** Lines to the right of the drawing, which then takes the left part. */
  aside?: readonly (Words | false)[];
  /** Under the drawing. */
  foot?: Words | readonly Words[] | false | 0;
  /** The part of the figure's width that the drawing takes, where several stand side by side. */
  part?: readonly [from: number, to: number];
}

const LINE = 17;
const EDGE = 16;

const isLine = (words: Words | readonly Words[]): words is Words =>
  typeof words === 'string' || (words.length === 2 && typeof words[1] === 'string' && words[1] in C);
const lines = (words?: Words | readonly Words[] | false | 0): readonly Words[] =>
  words ? (isLine(words) ? [words] : words) : [];
const write = (x: number, y: number, words: Words, colour: Colour): string =>
  typeof words === 'string' ? text(x, y, words, C[colour]) : text(x, y, words[0], C[words[1]]);

/** Draws what stands around, and says which part of the canvas is left. */
export function around({ title, legend = {}, aside = [], foot, part = [0, 1] }: Around): {
  art: Art;
  box: Box;
} {
  const [width, height] = canvas();
  const [left, right] = [part[0] * width, part[1] * width];
  const art: Art[] = [];
  let top = 6;
  for (const [k, words] of lines(title).entries()) {
    top += LINE;
    art.push(write(left + EDGE, top - 3, words, k ? 'ink' : 'blue'));
  }

  const entries = Object.entries(legend).filter(([, name]) => name) as [Colour, string][];
  let x = left + EDGE;
  if (entries.length) top += LINE;
  for (const [colour, name] of entries) {
    const wide = 13 + widthOf(name);
    if (x > left + EDGE && x + wide > right - 8) {
      x = left + EDGE;
      top += LINE;
    }
    art.push(rect(x, top - 12, 9, 9, C[colour]), text(x + 13, top - 4, name, C[colour]));
    x += wide + 14;
  }

  const below = lines(foot);
  const bottom = height - 4 - LINE * below.length;
  for (const [k, words] of below.entries())
    art.push(write(left + EDGE, bottom + LINE * (k + 1) - 5, words, 'grey'));

  const remarks = aside.filter((words) => words !== false);
  const breadth = Math.max(
    0,
    ...remarks.map((words) => widthOf(typeof words === 'string' ? words : words[0])),
  );
  const edge = breadth ? right - breadth - EDGE : right;
  const first = (top + bottom) / 2 - 10 * (remarks.length - 1) + 4;
  for (const [k, words] of remarks.entries()) art.push(write(edge, first + 20 * k, words, 'ink'));
  return { art, box: [left, top, edge, bottom] };
}
