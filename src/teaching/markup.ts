import { esc, fmt, unbroken } from '../base/text';
import { ARROW, foldLabel, titled } from '../shell/markup';

/** Pieces that several teaching pages are made of. Texts are markup, calls are made by `act`. */

/** Plain text whose short formulas stay on one line. */
export const plain = (text: string): string => esc(unbroken(text));

/** A row with a second button in it: the first one answers for the rest of the row. */
export const rowWith = (title: string, line: string, call: string, side: string): string =>
  `<div class="row with"><button type="button" class="main" onclick="${call}">${titled(title, line)}</button>${side}${ARROW}</div>`;

export const sideButton = (text: string, call: string, label = '', look = ''): string =>
  `<button type="button" class="side ${look}" ${label && `aria-label="${label}"`} onclick="${call}">${text}</button>`;

/** The head of a card that folds; a drawn sign may stand before its title. */
export const foldHead = (title: string, line: string, open: boolean, call: string, sign = ''): string =>
  `<button type="button" class="fold-row" aria-expanded="${open}" onclick="${call}">${sign && `<span class="ico">${sign}</span>`}${titled(title, line)}
    <span class="mut nb" aria-hidden="true">${foldLabel(open)}</span></button>`;

interface Counter {
  what: string;
  value: number;
  least: number;
  most?: number;
  call: (by: 1 | -1) => string;
}

/**
 * A number between its two buttons, with its sign where it may fall below zero. At a limit the button looks so and
 * keeps the focus.
 */
export function counter({ what, value, least, most = Number.POSITIVE_INFINITY, call }: Counter): string {
  const step = (by: 1 | -1, sign: string, isOver: boolean) =>
    `<button type="button" aria-label="${what}${by > 0 ? '加' : '减'} 1" aria-disabled="${isOver}" onclick="${call(by)}">${sign}</button>`;
  return `<span class="counter">${step(-1, '−', value <= least)}<b>${least < 0 ? fmt(value) : value}</b>${step(1, '+', value >= most)}</span>`;
}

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
