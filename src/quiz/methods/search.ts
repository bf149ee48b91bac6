import { CARDS_CALLED, METH } from '../../../generated/methods';
import { once } from '../../base/once';
import { bare, compact, holds, renamed } from '../../base/searched';
import { qzStrip } from '../question-text';
import { questionsOf } from './links';
import type { MethodCard } from './types';

/** A card as the list shows it, and as it is searched. */
export interface MethodRow {
  id: string;
  card: MethodCard;
  /** How many questions lead to it. */
  linked: number;
  /** What its row says, and the head above it. */
  said: string;
  /** All that stands on it. */
  text: string;
}

export const linkedText = (linked: number): string => (linked ? ` · ${linked} 道题挂了思路` : '');

/** Without the commands of its formulas, which nobody means, and without blanks. */
const searched = (...texts: string[]) => compact(qzStrip(texts.join(' ')).replace(/\\[a-zA-Z]+|[${}]/g, ''));

/** For callers that have the cards. */
export const methodRows = once((): MethodRow[] =>
  Object.entries(METH).map(([id, card]) => {
    const { n, cat, lv, sub, one, sig, steps, eg, pit } = card;
    const linked = questionsOf(id).length;
    const said = searched(n, cat, lv, sub, linkedText(linked));
    return { id, card, linked, said, text: said + searched(one, sig, ...steps, eg, pit) };
  }),
);

/**
 * The cards whose row says the words, as they were typed, as the cards call it or without what pupils add; or the
 * words say more than the card's name, as 基本不等式求最值 does. Those that are called so come first.
 */
export function methodsCalled(query: string): MethodRow[] {
  const words = compact(query);
  const names = renamed(words, CARDS_CALLED);
  for (const wanted of [[words], names, [bare(words)]]) {
    const says = (text: string) => wanted.some((name) => text.includes(name));
    const named = methodRows().filter(({ said }) => says(said));
    if (named.length) return named.sort((a, b) => Number(says(b.card.n)) - Number(says(a.card.n)));
  }
  return methodRows().filter(({ card }) => names.some((name) => name.includes(card.n)));
}

/** Where none does, those that speak of them. */
export function methodsFor(query: string): MethodRow[] {
  const named = methodsCalled(query);
  const words = compact(query);
  return named.length || words.length < 2 ? named : methodRows().filter(({ text }) => holds(text, words));
}
