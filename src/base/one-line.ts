import { SIGNS } from './spoken-signs';

/**
 * Formulas on one line, as they are typed on a phone: `\frac{\ln x}x`, "lnx/x" and "ln x / x" are one. Brackets and
 * signs of multiplication go, since everybody sets them otherwise; so does the "^" before a number.
 */

/** Commands that a keyboard has a sign for. */
const LARGE: Record<string, string> = {
  sum: '∑',
  int: '∫',
  iint: '∬',
  oint: '∮',
  sqrt: '√',
};
const FUNCTION = /^(?:arc)?(?:sin|cos|tan|cot|sec|csc)$|^(?:ln|lg|log|lim|exp|max|min|det)$/;
const FRACTION = /^\\[dtc]?frac$/;
const DROPPED = /^(?:[{}()[\]$&,，;·*×_]|\\.)$/;
/** Nobody types from where to where. */
const RANGED = /(?:[∫∬∮∑]|lim)$/;
/** A bracket that makes a value of a function: P(A) is no distance PA. */
const CALLING = /[fgFPEDN]$/;
/** A square that belongs to the function: sin²x isn't sin 2x. */
const POWERED = /(?:sin|cos|tan)$/;

/** Signs that look alike, or stand for one another. */
const ALIKE: Record<string, string> = {
  ...{ '<=': '≤', '>=': '≥', '!=': '≠', '≦': '≤', '⩽': '≤', '≧': '≥', '⩾': '≥', '∫∫': '∬', Σ: '∑' },
  ...{ '∣': '|', '∘': '°', '△': 'Δ', '−': '-', '–': '-', '’': '′', "'": '′' },
};
const alike = (text: string) => text.replace(/[<>!]=|∫∫|[≦⩽≧⩾Σ∣∘△−–’']/g, (sign) => ALIKE[sign]!);

const typed = (formula: string) =>
  alike(
    formula
      .replace(/(lim) *[_(（]*\w→[^\s()（）]+[)）]?/, '$1')
      .replace(/[⁰¹²³⁴-⁹⁻ⁿˣᵃᵇᵐ]+/g, '^$&')
      .normalize('NFKC'),
  ).replace(/\\?sqrt|根号/g, '√');

export function oneLine(formula: string): string {
  const tokens = typed(formula).match(/\\[a-zA-Z]+|\\.|\S/g) ?? [];
  let at = 0;
  /** What a command or "^" takes: a group, or the next sign. */
  const taken = (): string => {
    if (tokens[at] !== '{') return at < tokens.length ? next('') : '';
    at++;
    let group = '';
    while (at < tokens.length && tokens[at] !== '}') group += next(group);
    at++;
    return group;
  };
  const next = (before: string): string => {
    const token = tokens[at]!;
    if (token === '{') return taken();
    at++;
    if (FRACTION.test(token)) return `${taken()}/${taken()}`;
    if (/^[_^]$/.test(token) && RANGED.test(before)) {
      taken();
      return '';
    }
    if (token === '^') {
      const power = taken();
      return /^[°′]$/.test(power) || (/^\d+$/.test(power) && !POWERED.test(before)) ? power : `^${power}`;
    }
    if (token === '(' && CALLING.test(before)) return token;
    if (DROPPED.test(token)) return '';
    if (!token.startsWith('\\')) return token;
    const name = token.slice(1);
    const sign = LARGE[name] ?? SIGNS.get(name) ?? (FUNCTION.test(name) ? name : '');
    return DROPPED.test(sign) ? '' : alike(sign);
  };
  let line = '';
  while (at < tokens.length) line += next(line);
  return line;
}

/** Letters that a phone hides, capitals that it sets by itself, and the "^" that many leave out. */
const LATIN = { α: 'a', β: 'b', γ: 'c', ω: 'w', φ: 'p', θ: 'x' } as Record<string, string>;
const loosely = (line: string) => line.toLowerCase().replace(/[\^αβγωφθ]/g, (sign) => LATIN[sign] ?? '');

/** The same with other letters and numbers: y = 2x + 1 is y = kx + b, sin²x + cos²x = 1 is sin²α + cos²α = 1. */
function shape(line: string): string {
  const letters: string[] = [];
  return line.replace(/(?:arc)?(?:sin|cos|tan|cot)|ln|lg|log|lim|\d+|[a-zα-ωABC]/g, (word) => {
    if (/^(?:[defiπ]|[a-z]{2,})$/.test(word)) return word;
    if (!letters.includes(word)) letters.push(word);
    return `{${letters.indexOf(word)}}`;
  });
}

/** With all letters free, s = vt would be any product. */
const hasShape = (line: string) => /[=<>≤≥]/.test(line) && shape(line).split('{').length > 4;

const isLetter = (sign = '') => /[a-zA-Zα-ω]/.test(sign);
const isWordy = (sign = '') => /[a-zA-Zα-ω\d^]/.test(sign);

/** Shorter words stand in formulas of all kinds. */
const SHORTEST_PART = 4;

/** How much of a formula the words are: 3 all, 2 a side of it, 1 a part, 0 nothing. */
function share(formula: string, words: string): number {
  if (formula === words) return 3;
  const from = formula.indexOf(words);
  if (from < 0) return 0;
  const [before, after] = [formula[from - 1], formula[from + words.length]];
  if (!/[^=<>≤≥≈~]/.test((before ?? '=') + (after ?? '='))) return 2;
  const isCut = isWordy(after) || (isLetter(words[0]) && (isLetter(before) || before === '^'));
  return isCut || words.length < SHORTEST_PART ? 0 : 1;
}

export const isFormula = (words: string): boolean =>
  /[a-zA-Zα-ωΑ-Ω∫∑∂∇]/.test(words) && !/[一-龥]/.test(words.replace('根号', '')) && oneLine(words).length > 1;

/** Exactly as typed, and what else may have been meant. */
const FORMS: ((line: string) => string)[] = [(line) => line, loosely, shape];
const formed = new WeakMap<readonly string[], string[][]>();

function inForm(formulas: readonly string[], form: number): string[] {
  const known = formed.get(formulas) ?? [];
  formed.set(formulas, known);
  known[form] ??= formulas.map(FORMS[form]!);
  return known[form];
}

/** Those whose formulas say the typed one, and how well: as a whole better than in part, early better than late. */
export function withFormula<T extends { formulas: readonly string[] }>(
  typed: string,
  all: readonly T[],
): Map<T, number> {
  const found = new Map<T, number>();
  const line = isFormula(typed) ? oneLine(typed) : '';
  // A word is no formula that could be written in another way.
  const forms = /^[a-zA-Z]*$/.test(line) ? Number(line !== '') : hasShape(line) ? 3 : 2;
  for (const [form, formOf] of FORMS.slice(0, forms).entries()) {
    const words = formOf(line);
    for (const one of all) {
      const shares = inForm(one.formulas, form).map((formula) => share(formula, words));
      const most = Math.max(0, ...shares);
      const worth = most && most / 5 + 0.4 - form / 10 - shares.indexOf(most) / 1000;
      if (worth > (found.get(one) ?? 0)) found.set(one, worth);
    }
  }
  return found;
}
