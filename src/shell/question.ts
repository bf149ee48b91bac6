import { letter } from '../base/text';
import { reveal } from './reveal';

/** An option of a question. Texts are markup, calls are made by `act`. */
export interface Option {
  text: string;
  call: string;
  picked: boolean;
  /** Whether it is the right one; left out while the answer may not be known. */
  right?: boolean | undefined;
}

/**
 * Whoever hears the page hears the question first, which has the id `stem`. Single words stand two in a row, and need no
 * letters.
 */
export function optionList(stem: string, options: readonly Option[], areWords = false): string {
  const row = ({ text, call, picked, right }: Option, i: number) => {
    const look = right ? 'right' : !picked ? '' : right === false ? 'wrong' : 'picked';
    return `<button type="button" class="opt ${look}" aria-pressed="${picked}" onclick="${call}"
    >${areWords ? '' : `<b>${letter(i)}. </b>`}<span>${text}</span></button>`;
  };
  return `<div class="opts ${areWords ? 'two' : ''}" role="group" aria-labelledby="${stem}">${options.map(row).join('')}</div>`;
}

/** Brings the first question of the page that still lacks an answer into view. */
export function toOpenQuestion(): void {
  const isOpen = (field: Element) =>
    field instanceof HTMLInputElement ? !field.value.trim() : !field.querySelector('[aria-pressed="true"]');
  const fields = document.querySelectorAll('.page.on .opts, .page.on input');
  reveal([...fields].find(isOpen), { block: 'center' });
}

export const remark = (good: boolean, text: string): string =>
  `<p class="remark ${good ? 'good' : 'bad'}">${text}</p>`;

/** The dots of a page that is worked through in steps; those beyond `max` are locked. */
export function stepBar(
  names: readonly string[],
  step: number,
  call: (step: number) => string,
  max = names.length,
): string {
  const dot = (name: string, i: number) => {
    const state = i === step ? 'class="on" aria-current="step"' : i < step ? 'class="done"' : '';
    return `<button type="button" ${state} ${i > max ? 'disabled' : ''} onclick="${call(i)}">${name}</button>`;
  };
  return `<nav class="steps" aria-label="步骤">${names.map(dot).join('')}</nav>`;
}
