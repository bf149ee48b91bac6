/** Numbers and short formulas as text and markup. */

const MINUS = '−';
/** Follows the letter of a mean: x̄. */
const BAR = '\u0304';

/** Names that stand upright in a formula. */
export const TEX_FUNCS = [
  'arcsin',
  'arccos',
  'arctan',
  'sin',
  'cos',
  'tan',
  'cot',
  'lg',
  'ln',
  'log',
  'lim',
  'max',
  'min',
];

const TEX_SWAPS: [string, string][] = [
  ['<=', '≤'],
  ['>=', '≥'],
  ['!=', '≠'],
  ['-', MINUS],
  ['*', '×'],
  ["'", '′'],
];

/** What a computer lacks to the half that a pupil sees: it holds 3.2025 a little below. */
const HAIR = 1e-12;

/** The shortest form with at most `digits` decimals: 2.50 → "2.5", −0.001 → "0". */
export function num(value: number, digits = 2): string {
  const scale = 10 ** digits;
  // Halves go away from 0, as pupils round: −1.375 is −1.38.
  const rounded = Math.round((Math.abs(value) + HAIR) * scale) / scale;
  return `${value < 0 && rounded ? MINUS : ''}${rounded}`;
}

/** The number with the sign that is true of it: 2.5 → "= 2.5", √2 → "≈ 1.41". */
export function equals(value: number, digits = 2): string {
  const scale = 10 ** digits;
  const exact = Math.abs(value * scale - Math.round(value * scale)) < 1e-6;
  return `${exact ? '=' : '≈'} ${num(value, digits)}`;
}

/** As `num`, a negative number in brackets: for products, and under exponents. */
export function bracketed(value: number, digits = 2): string {
  const text = num(value, digits);
  return text.startsWith(MINUS) ? `(${text})` : text;
}

/** Exactly `digits` decimals: 3 → "3.00", −0.004 → "0.00". */
export function fmt(value: unknown, digits = 0): string {
  const number = Number(value);
  const text = (number < 0 ? number - HAIR : number + HAIR).toFixed(digits);
  return Number(text) === 0 ? (0).toFixed(digits) : text.replace('-', MINUS);
}

export function fmtUnit(value: unknown, digits = 0, unit = ''): string {
  const blank = unit && !/^[°′″%]/.test(unit) ? ' ' : '';
  return fmt(value, digits) + blank + unit;
}

export function texEscape(text: string): string {
  return text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;').replace(/"/g, '&quot;');
}

/** Plain text in which formulas stand between dollar signs. */
export function tex(source: unknown): string {
  return typeset(source, (text) => plainText(text, texEscape));
}

/** A piece of plain text that is set in its own way. */
export interface Run {
  text: string;
  look?: 'up' | 'sign' | 'root' | 'bar' | 'hidden';
}

/** A hyphen that stands for a minus: "x - 1", "(-2, 3)", but not "1-3" or "well-known". */
const TYPED_MINUS = /(^|[\s([|=,，：])-(?=\s?[\w(√|])/g;

/** An exponent, the dot of a product, a root's sign, or a letter with a bar. */
const SPECIAL = /\^\{([^}]*)\}|\^(.)|·(?=\S)|√(?:([0-9.]+(?![0-9.A-Za-z])|[A-Za-z]+)|(?=\())|(.)\u0304/gu;

/**
 * Plain text in the pieces that look different: "2^{1/2}" raises its exponent, the bar of "√2", "√(a + b)" and "x̄"
 * is drawn. The signs that only say so stay part of the text, hidden.
 */
export function runs(typed: string): Run[] {
  const source = typed.replace(TYPED_MINUS, `$1${MINUS}`);
  const found: Run[] = [];
  let from = 0;
  const add = (text: string, look?: Run['look']) => {
    if (text) found.push(look ? { text, look } : { text });
  };
  SPECIAL.lastIndex = 0;
  for (let match = SPECIAL.exec(source); match; match = SPECIAL.exec(source)) {
    const [whole, braced, single, radicand, barred] = match;
    const exponent = braced ?? single;
    add(source.slice(from, match.index));
    if (/[√·]/.test(whole[0])) add(whole[0], 'sign');
    from = match.index + whole.length;
    if (exponent !== undefined) {
      add(braced === undefined ? '^' : '^{', 'hidden');
      add(exponent.replace(/-/g, MINUS), 'up');
      if (braced !== undefined) add('}', 'hidden');
    } else if (barred) add(whole, 'bar');
    else if (radicand) add(radicand, 'root');
    else if (whole !== '·') {
      const end = closing(source, from);
      add('(', 'hidden');
      add(source.slice(from + 1, end), 'root');
      add(source.slice(end, end + 1), 'hidden');
      from = end + 1;
    }
    SPECIAL.lastIndex = from;
  }
  add(source.slice(from));
  return found;
}

/** Where the bracket that opens at `start` closes. */
function closing(source: string, start: number): number {
  let depth = 0;
  for (let i = start; i < source.length; i++) {
    if (source[i] === '(') depth++;
    if (source[i] === ')' && --depth === 0) return i;
  }
  return source.length;
}

const LOOKS = {
  up: (text: string) => `<sup class="bd-sup">${text}</sup>`,
  sign: (text: string) => `<span class="bd-sign">${text}</span>`,
  root: (text: string) => `<span class="bd-root">${text}</span>`,
  bar: (text: string) => `<span class="bd-var bd-bar">${text[0]}<span>${BAR}</span></span>`,
  hidden: (text: string) => `<span class="bd-hidden">${text}</span>`,
};

const plainText = (source: string, safe: (text: string) => string) =>
  runs(source)
    .map(({ text, look }) => (look ? LOOKS[look](safe(text)) : safe(text)))
    .join('');

const TAG = /(<\/?(?:br|wbr|b|i|sub|sup|span)(?:\s[^<>]*)?>)/;

/** A formula: words without any Chinese, and the sign behind them, which must not begin a line. */
const FORMULA = /[^\s\u3000-\u9fff\uff00-\uffef]+(?: [^\s\u3000-\u9fff\uff00-\uffef]+)*[，。：；、]?/g;

/**
 * As `tex`, but `<br>`, `<wbr>`, `<b>`, `<i>`, `<sub>`, `<sup>` and `<span …>` keep their meaning; any other "<" is text.
 * A formula of up to `longest` characters stays on one line, a longer one breaks before "=" or "≈".
 */
export function rich(source: unknown, longest = 26): string {
  const set = (text: string) => plainText(text, (plain) => plain.replace(/</g, '&lt;'));
  const together = (formula: string) =>
    (formula.length > longest ? formula.split(/ (?=[=≈])/) : [formula])
      .map((part) => (/[ (]/.test(part) ? nw(set(part)) : set(part)))
      .join(' ');
  const withFormulas = (text: string) => {
    let markup = '';
    let from = 0;
    for (const { 0: formula, index } of text.matchAll(FORMULA)) {
      markup += set(text.slice(from, index)) + together(formula);
      from = index + formula.length;
    }
    return markup + set(text.slice(from));
  };
  return typeset(source, (text) =>
    text
      .split(TAG)
      .map((piece, i) => (i % 2 ? piece : withFormulas(piece)))
      .join(''),
  );
}

function typeset(source: unknown, plain: (text: string) => string): string {
  return String(source)
    .split('$')
    .map((piece, i) => (i % 2 ? texMath(piece) : plain(piece)))
    .join('');
}

/** A piece that never breaks across lines, for conclusions. */
export const nw = (text: string) => `<span class="nw">${text}</span>`;

const math = (text: string) => `<span class="bd-math">${texEscape(text)}</span>`;

export function texMath(formula: string): string {
  let out = '';
  let at = 0;

  /** Reads the group whose opening brace stands just before `start`, and moves past its closing brace. */
  const group = (start: number) => {
    const end = formula.indexOf('}', start);
    const stop = end < 0 ? formula.length : end;
    at = stop + 1;
    return formula.slice(start, stop);
  };

  while (at < formula.length) {
    const name = TEX_FUNCS.find((func) => formula.startsWith(func, at));
    const swap = TEX_SWAPS.find(([written]) => formula.startsWith(written, at));
    const char = formula[at];
    if (name) {
      out += math(name);
      at += name.length;
    } else if (formula.startsWith('\\frac{', at)) {
      const top = group(at + 6);
      const bottom = group(at + 1);
      out += `<span class="bd-frac"><span>${texMath(top)}</span><span>${texMath(bottom)}</span></span>`;
    } else if (char === '_' || char === '^') {
      const braced = formula[at + 1] === '{';
      const script = braced ? group(at + 2) : formula.slice(at + 1, at + 2);
      if (!braced) at += 2;
      const tag = char === '_' ? 'sub' : 'sup';
      const italic = /^[A-Za-z]$/.test(script) ? ' bd-italic' : '';
      out += `<${tag} class="bd-${tag}${italic}">${texMath(script).replace(/<[^>]*>/g, '')}</${tag}>`;
    } else if (formula[at + 1] === BAR) {
      // Few fonts set the bar over its letter: the style sheet draws it.
      out += `<span class="bd-var bd-bar">${char}<span>${BAR}</span></span>`;
      at += 2;
    } else if (swap) {
      out += math(swap[1]);
      at += swap[0].length;
    } else {
      out += /[A-Za-zΑ-Ωα-ω]/.test(char) && char !== 'π' ? `<span class="bd-var">${char}</span>` : math(char);
      at += 1;
    }
  }
  return out;
}
