/** What a page says beside its figure: readings and conclusion. */
import { rich, tex } from './text';

export const $ = (id: string) => document.getElementById(id);

const written = new WeakMap<Element, string>();

/** Returns whether anything is new. */
function write(id: string, markup: string): boolean {
  const element = $(id);
  if (!element || written.get(element) === markup) return false;
  written.set(element, markup);
  element.innerHTML = markup;
  return true;
}

let headlineFits = false;

/** The room for the headline has changed. */
export function headlineRoomChanged(): void {
  headlineFits = false;
}

/** A formula wider than the conclusion makes its headline smaller. */
export function shrinkHeadline(): void {
  if (headlineFits) return;
  headlineFits = true;
  const headline = $('c-main')!;
  headline.style.fontSize = '';
  const { clientWidth, scrollWidth } = headline;
  if (scrollWidth <= clientWidth) return;
  const padding = 16;
  const share = (clientWidth - 2 * padding) / (scrollWidth - padding);
  headline.style.fontSize = `calc(var(--size-l2) * ${share.toFixed(2)})`;
}

/** Writes a reading; "r-a-name" is the name beside "r-a". */
export function setRd(id: string, text: string | number): void {
  const element = $(id);
  if (element && element.textContent !== String(text)) element.textContent = String(text);
}

/** A headline breaks between its clauses first. */
const clauses = (markup: string) =>
  markup.includes('<') ? markup : markup.replace(/[^：，；]+[：，；]?/g, '<span class="clause">$&</span>');

/** Headline, explanation and rule of a conclusion. */
export type Side = readonly [main: string, sub?: string, law?: string];

/** Writes the conclusion: headline, explanation and rule. Formulas stand between dollar signs. */
export function setSide(...[main, sub = '', law = '']: Side): void {
  if (write('c-main', clauses(rich(main, 16)))) headlineFits = false;
  write('c-sub', rich(sub));
  write('c-law', rich(law));
}

/** Writes the line below the figure. Formulas stand between dollar signs. */
export const setNote = (text: string) => write('note', tex(text));

/** Shows one group of readings; −1 shows none. */
export function showReadings(index: number): void {
  document.querySelectorAll<HTMLElement>('.bd-readings').forEach((group, i) => {
    group.hidden = i !== index;
  });
}
