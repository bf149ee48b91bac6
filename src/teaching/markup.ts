import { esc, unbroken } from '../base/text';
import { ARROW, titled } from '../shell/markup';

/** Pieces that several teaching pages are made of. Texts are markup, calls are made by `act`. */

/** Plain text whose short formulas stay on one line. */
export const plain = (text: string): string => esc(unbroken(text));

/** A row with a second button in it: the first one answers for the rest of the row. */
export const rowWith = (title: string, line: string, call: string, side: string): string =>
  `<div class="row with"><button type="button" class="main" onclick="${call}">${titled(title, line)}</button>${side}${ARROW}</div>`;

export const sideButton = (text: string, call: string, label = ''): string =>
  `<button type="button" class="side" ${label && `aria-label="${label}"`} onclick="${call}">${text}</button>`;

/** The head of a card that folds. */
export const foldHead = (title: string, line: string, open: boolean, call: string): string =>
  `<button type="button" class="fold-row" aria-expanded="${open}" onclick="${call}">${titled(title, line)}
    <span class="mut nb" aria-hidden="true">${open ? '收起 ∧' : '展开 ∨'}</span></button>`;

/** A number between its two buttons. */
export const counter = (what: string, value: string | number, less: string, more: string): string =>
  `<span class="counter"><button type="button" aria-label="${what}减 1" onclick="${less}">−</button>
    <b>${value}</b><button type="button" aria-label="${what}加 1" onclick="${more}">+</button></span>`;

interface Choice {
  value: string;
  text: string;
}

/** A select whose options are plain text. */
export function selectField(label: string, choices: readonly Choice[], value: string, call: string): string {
  const options = choices.map(
    (each) =>
      `<option value="${esc(each.value)}"${each.value === value ? ' selected' : ''}>${esc(each.text)}</option>`,
  );
  return `<select class="input" aria-label="${label}" onchange="${call}">${options.join('')}</select>`;
}
