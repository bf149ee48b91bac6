import { METH } from '../../../generated/methods';
import { EXPLAINED, NICKNAMES } from '../../../generated/search';
import { once } from '../../base/once';
import { compact, type Findable, linesOf } from '../../base/searched';
import { qzStrip } from '../question-text';
import { questionsOf } from './links';
import type { MethodCard } from './types';

/** A card as the list shows it, and as it is searched. */
export interface MethodRow extends Findable {
  id: string;
  card: MethodCard;
  /** How many questions lead to it. */
  linked: number;
}

export const linkedText = (linked: number): string => (linked ? ` · ${linked} 道题挂了思路` : '');

/** Without the commands of its formulas, which nobody means, and without blanks. */
const searched = (text: string) => compact(qzStrip(text).replace(/\\[a-zA-Z]+|[${}]/g, ''));

/** For callers that have the cards. */
export const methodRows = once((): MethodRow[] =>
  Object.entries(METH).map(([id, card]) => {
    const { n, cat, lv, sub, one, sig, steps, eg, pit } = card;
    const linked = questionsOf(id).length;
    const names = [compact(n), ...linesOf(NICKNAMES[id])];
    const explains = linesOf(EXPLAINED[id]);
    const texts = [cat, lv, sub, linkedText(linked), one, sig, ...steps, eg, pit];
    return {
      ...{ id, card, linked, names, explains },
      k: [...names, ...explains, searched(texts.join(' '))].join('\n'),
    };
  }),
);
