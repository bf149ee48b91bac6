import { METH } from '../../../generated/methods';
import { once } from '../../base/once';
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
const searched = (...texts: string[]) =>
  qzStrip(texts.join(' '))
    .replace(/\\[a-zA-Z]+|[${}\s]/g, '')
    .toLowerCase();

/** For callers that have the cards. */
export const methodRows = once((): MethodRow[] =>
  Object.entries(METH).map(([id, card]) => {
    const { n, cat, lv, sub, one, sig, steps, eg, pit } = card;
    const linked = questionsOf(id).length;
    const said = searched(n, cat, lv, sub, linkedText(linked));
    return { id, card, linked, said, text: said + searched(one, sig, ...steps, eg, pit) };
  }),
);

/** What pupils add to a name: 错位相减法, 外接球问题. */
const ENDING = /(?:方法|公式|定理|问题|题型|技巧|大题|法|题)$/;

/** Whether a text holds the words, or what they are made of: 数列求和 says 数列 and 求和. */
function holds(text: string, words: string): boolean {
  if (text.includes(words)) return true;
  for (let cut = words.length - 2; cut >= 2; cut--)
    if (text.includes(words.slice(0, cut)) && holds(text, words.slice(cut))) return true;
  return false;
}

const wordsOf = (query: string) => query.replace(/\s+/g, '').toLowerCase();

/** The cards whose row says the words. */
export function methodsCalled(query: string): MethodRow[] {
  const words = wordsOf(query);
  const core = words.replace(ENDING, '');
  const saying = (what: string) => methodRows().filter(({ said }) => said.includes(what));
  const named = saying(words);
  return named.length || core.length < 2 ? named : saying(core);
}

/** Where none does, those that speak of them. */
export function methodsFor(query: string): MethodRow[] {
  const named = methodsCalled(query);
  const words = wordsOf(query);
  return named.length || words.length < 2 ? named : methodRows().filter(({ text }) => holds(text, words));
}
