import { spans } from '../base/formula';
import { shuffled } from '../base/shuffled';
import { letter } from '../base/text';
import type { LectureQuestion } from './types';

/**
 * The page has an order of its own for the options: the keys of a whole chapter may stand at A. Records, stored
 * answers and every call count options as the record does.
 */

/** A question as the page shows it: its texts name each option by the letter on the screen. */
export interface ShownQuestion extends LectureQuestion {
  /** For each option on the screen, its index in the record. */
  order: number[];
}

export function shownQuestion(point: string, slot: string, question: LectureQuestion): ShownQuestion {
  const { opts, ans, why, hint, sim } = question;
  const order = optionOrder(point, slot, question);
  const here = (text: string) => withLetters(text, (index) => letter(order.indexOf(index)));
  return {
    ...question,
    order,
    opts: order.map((index) => opts[index]!),
    ans: order.indexOf(ans),
    why: here(why),
    ...(hint && { hint: hint.map(here) }),
    ...(sim && { sim: here(sim) }),
  };
}

/** The picked option's place on the screen. */
export const shownPick = ({ order }: ShownQuestion, pick: number | undefined): number | undefined =>
  pick === undefined ? undefined : order.indexOf(pick);

const RANKS = [0, 1, 2, 3, 4, 5];

/** Of six questions in a row two have their key at A, two at B and two at C, mixed anew for each point. */
function optionOrder(point: string, slot: string, { opts, ans }: LectureQuestion): number[] {
  const order = opts.map((_, index) => index);
  if (isRising(opts)) return order;
  const rank = shuffled(RANKS, point)[numberOf(slot) % RANKS.length]!;
  order.splice(ans, 1);
  order.splice(Math.floor((rank * opts.length) / RANKS.length), 0, ans);
  return order;
}

const numberOf = (slot: string) => (slot.startsWith('4') ? 3 + Number(slot.slice(1)) : '023'.indexOf(slot));

/** "2 次, 3 次, 6 次" and "第一象限, 第二象限, 第三象限" read best as they stand. */
function isRising(opts: readonly string[]): boolean {
  const numbers = opts.map((text) => {
    const [, figure, ordinal] = /^(?:\$?(-?\d+(?:\.\d+)?)\D*|第([一二三四五]).*)$/.exec(text) ?? [];
    return ordinal ? '一二三四五'.indexOf(ordinal) : Number(figure);
  });
  return numbers.every((value, i) => (i ? value > numbers[i - 1]! : !Number.isNaN(value)));
}

/** A capital between formulas names an option. Inside a formula it is a point or a set. */
const LETTER = /\b[A-E]\b/g;
const indexOf = (found: string) => found.charCodeAt(0) - 65;

const withLetters = (text: string, name: (index: number) => string): string =>
  spans(text)
    .map(({ kind, raw }) => (kind === 'text' ? raw.replace(LETTER, (found) => name(indexOf(found))) : raw))
    .join('');

/** The options that a text names, by their indices. */
export const namedOptions = (text: string): number[] =>
  spans(text).flatMap(({ kind, raw }) => (kind === 'text' ? (raw.match(LETTER) ?? []).map(indexOf) : []));
