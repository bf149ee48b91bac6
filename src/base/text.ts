import { quietly } from './quietly';

const ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};
const CHARACTERS = Object.fromEntries(
  Object.entries(ENTITIES).map(([character, entity]) => [entity, character]),
);

/** Text as markup: safe between tags and inside quoted attributes, never inside a handler (see `act`). */
export function esc(value: unknown): string {
  return String(value).replace(/[&<>"']/g, (c) => ENTITIES[c]!);
}

/** Turns the five references that `esc` writes back into characters. */
export function unesc(text: string): string {
  return text.replace(/&(?:amp|lt|gt|quot|#39);/g, (entity) => CHARACTERS[entity]!);
}

/** Part of an address as text. One that someone typed or cut may hold half a percent code: then it stays as it stands. */
export const decoded = (part: string): string => quietly(() => decodeURIComponent(part)) ?? part;

/** A signed number: +3, 0, -2. */
export function fmt(n: number): string {
  return n > 0 ? `+${n}` : String(n);
}

const SUB: Record<string, string> = { ₙ: 'n', ₘ: 'm', ₖ: 'k', ᵢ: 'i', ⱼ: 'j', '₋': '−', '₊': '+' };
for (let digit = 0; digit < 10; digit++) SUB[String.fromCharCode(0x2080 + digit)] = String(digit);
const SUP: Record<string, string> = { ⁿ: 'n', ᵐ: 'm', '⁺': '+', '⁻': '−' };

const SUB_RUN = new RegExp(`[${Object.keys(SUB).join('')}]+`, 'g');
const SUP_RUN = new RegExp(`[${Object.keys(SUP).join('')}]+`, 'g');
const convert = (run: string, table: Record<string, string>) => [...run].map((c) => table[c]).join('');

/** Runs of Unicode subscript and superscript characters as sub and sup markup, and the set of "∁U A". Never for SVG text. */
export function mat(value: string | number): string;
export function mat<T>(value: T): T | string;
export function mat(value: unknown): unknown {
  if (value === null || value === undefined) return value;
  return String(value)
    .replace(/∁([A-Z])(?= ?[A-Z])/g, '∁<sub>$1</sub>')
    .replace(SUB_RUN, (run) => `<sub>${convert(run, SUB)}</sub>`)
    .replace(SUP_RUN, (run) => `<sup>${convert(run, SUP)}</sup>`);
}

/** `**word**` as bold, up to 40 characters on one line. */
export function boldify(text: unknown): string {
  return String(text).replace(/\*\*([^*\n]{1,40})\*\*/g, '<b>$1</b>');
}

const TERM = '[^\\s<>&$\\u3000-\\u9fff\\uff00-\\uffef]+';
/** A term alone counts too: a pattern that refused it would try again from each of its letters. */
const EXPRESSION = new RegExp(`${TERM}(?: [×÷+−=≈≠≤≥⩽⩾] ${TERM})*`, 'g');
/** A longer one may break before its equals signs; what is longer still breaks anywhere. */
const SHORT = 16;

/** Keeps the parts of a short expression on one line: "2 × 10" must not end in "2 ×". */
export function unbroken(text: string): string {
  const joined = (run: string) => (run.length <= SHORT ? run.replaceAll(' ', '\u00a0') : run);
  const clauses = (run: string) => run.split(/ (?=[=≈≠≤≥⩽⩾] )/);
  return text.replace(EXPRESSION, (run) =>
    run.length <= SHORT ? joined(run) : clauses(run).map(joined).join(' '),
  );
}

/**
 * Of a run of punctuation in a text from others, what anybody would read. No line may begin with a comma or end in an
 * opening bracket: in a run of thousands, browsers look for a way out from each of them, and the page stands still.
 */
export const withoutRuns = (text: string): string => text.replace(/(\p{P}{30})\p{P}+/gu, '$1');

/** The mark of a question's option, from A on. */
export const letter = (index: number): string => String.fromCharCode(65 + index);
