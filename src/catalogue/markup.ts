import { QUICK } from '../../generated/lists';
import { canTypeset, spans, typesetSpans } from '../base/formula';
import { boldify, mat, unesc } from '../base/text';
import { act } from '../shell/act';
import { dotted, foldLabel } from '../shell/markup';
import { pageState } from './page-state';

/** Readers of the screen skip a plain minus: −5 would be 5. */
const heard = (markup: string): string =>
  markup.replace(/(^|[^\w)°])−(?=\d)/g, '$1<span role="img" aria-label="负">−</span>');

const known = new Map<string, string>();

/** A text of the catalogue with its formulas set; remembered, since every tap draws hundreds of them. */
export function words(text: string): string {
  let markup = known.get(text);
  if (markup === undefined) {
    markup = mat(typesetSpans(spans(text), (raw) => heard(boldify(raw)), unesc));
    if (canTypeset()) known.set(text, markup);
  }
  return markup;
}

/** A one-screen card instead of a lecture. */
export const isQuick = (id: string): boolean => Object.hasOwn(QUICK, id);

interface FoldCard {
  /** Its key in `CH_OPEN`. */
  key: string;
  label: string;
  title: string;
  /** One line on what the card holds. */
  line: string;
  /** Buttons in the head that leave the fold as it is. */
  links?: string;
  /** Asked only while the card is open. */
  body: () => string;
}

/** A card whose whole head folds it; links in the head lie above that target. */
export function foldCard({ key, label, title, line, links = '', body }: FoldCard): string {
  const open = Boolean(pageState.CH_OPEN[key]);
  return `<section class="card ch-card"><div class="fold-head"><p class="lab">${label}</p>
    <span class="fold-mark" aria-hidden="true">${foldLabel(open)}</span>
    <h2><button type="button" class="fold" aria-expanded="${open}" onclick="${act('chToggle', key)}">${title}</button>${links}</h2>
    <p class="note">${dotted(line)}</p></div>${open ? body() : ''}</section>`;
}

/** A small button inside a heading that must not fold it. */
export const headLink = (text: string, call: string): string =>
  `<button type="button" class="head-link" onclick="${call}">${text}</button>`;
