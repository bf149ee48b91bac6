import { CARDS_CALLED, METH } from '../../../generated/methods';
import { spans } from '../../base/formula';
import { once } from '../../base/once';
import { isFormula, oneLine, withFormula } from '../../base/one-line';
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
  /** What pupils call it; with it what it is about, and by what one thinks of it. */
  nicknames: string;
  signs: string;
  /** All that stands on it. */
  text: string;
  /** Its formulas as they are typed, its core first. */
  formulas: readonly string[];
}

export const linkedText = (linked: number): string => (linked ? ` · ${linked} 道题挂了思路` : '');

/** Without the commands of its formulas, which nobody means, and without blanks. */
const searched = (...texts: string[]) => compact(qzStrip(texts.join(' ')).replace(/\\[a-zA-Z]+|[${}]/g, ''));

/** For callers that have the cards. */
export const methodRows = once((): MethodRow[] => {
  const called = Object.entries(CARDS_CALLED);
  return Object.entries(METH).map(([id, card]) => {
    const { n, cat, lv, sub, one, sig, steps, eg, pit } = card;
    const linked = questionsOf(id).length;
    const said = searched(n, cat, lv, sub, linkedText(linked));
    const name = compact(n);
    const nicknames = called
      .flatMap(([said, names]) => (names.some((one) => name.includes(one)) ? [said] : []))
      .join('\n');
    const texts = [one, sig, ...steps, eg, pit];
    // Few look for a formula.
    const formulas = once(() =>
      spans([n, sub, ...texts].join(' ')).flatMap(({ kind, body }) =>
        kind === 'text' ? [] : [oneLine(body)],
      ),
    );
    return {
      id,
      card,
      linked,
      said,
      nicknames,
      signs: nicknames + searched(one, sig),
      text: said + searched(...texts),
      get formulas() {
        return formulas();
      },
    };
  });
});

/**
 * The cards whose row says the words, as they were typed, as the cards call it or without what pupils add; or the
 * words say more than the card's name, as 基本不等式求最值 does. Those that are called so come first.
 * `isWhole` leaves out what only says a part of the words: 动点问题 isn't 不动点法.
 */
export function methodsCalled(query: string, isWhole = false): MethodRow[] {
  const words = compact(query);
  const names = renamed(words, CARDS_CALLED);
  for (const wanted of [[words], names, isWhole ? [] : [bare(words)]]) {
    const says = (text: string) => wanted.some((name) => text.includes(name));
    const named = methodRows().filter(({ said }) => says(said));
    if (named.length) return named.sort((a, b) => Number(says(b.card.n)) - Number(says(a.card.n)));
  }
  return methodRows().filter(({ card }) => names.some((name) => name.includes(card.n)));
}

/** Those with a nickname that holds the words: 蚂蚁 of 蚂蚁爬行. */
export const methodsNicknamed = (query: string): MethodRow[] =>
  methodRows().filter(({ nicknames }) => nicknames.includes(compact(query)));

/** Where none does, those that think of it by these words, or by a formula. */
export function methodsAbout(query: string): MethodRow[] {
  const named = methodsCalled(query);
  if (named.length) return named;
  if (isFormula(query)) return withFormula(query, methodRows());
  const names = renamed(compact(query), CARDS_CALLED).filter((name) => name.length > 1);
  return methodRows().filter(({ signs }) => names.some((name) => signs.includes(name)));
}

/** Where none does either, those that are about what the words are made of: 函数零点 is 函数 and 零点. */
export function methodsNear(query: string): MethodRow[] {
  const about = methodsAbout(query);
  const words = compact(query);
  if (about.length || words.length < 2 || !/[一-龥]/.test(words)) return about;
  return methodRows().filter(({ said, signs }) => holds(said + signs, words));
}

/** What more cards say than this is no sign of any. */
const MOST_PARTLY = 3;

/** Where none is, those on the longest part of the words, three letters and half of them or more: 三棱锥外接球. */
export function methodsPartly(query: string): MethodRow[] {
  const near = methodsNear(query);
  const words = bare(compact(query));
  if (near.length || isFormula(query)) return near;
  for (let length = words.length - 1; length >= Math.max(3, words.length / 2); length--)
    for (let from = words.length - length; from >= 0; from--) {
      const part = words.slice(from, from + length);
      const rows = /^[一-龥]+$/.test(part)
        ? methodRows().filter(({ said, signs }) => (said + signs).includes(part))
        : [];
      if (rows.length && rows.length <= MOST_PARTLY) return rows;
    }
  return [];
}

/** All that speak of the words, the closest only. */
export function methodsFor(query: string): MethodRow[] {
  const near = methodsPartly(query);
  const words = compact(query);
  if (near.length || words.length < 2 || !/[一-龥]/.test(words)) return near;
  return methodRows().filter(({ text }) => holds(text, words));
}
