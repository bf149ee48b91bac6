import { canTypeset, typeset } from './formula';

/**
 * Formulas that people type without dollar signs: x_1+x_2=3, 2^0.5, S_△ABC, f(x)_max. What stands below or above a
 * letter is seldom one sign only, as the typesetter would have it.
 */

const LONGEST = 36;
/** "S_圆=4π", but not "k_圆的面积比": there nobody knows where the index ends. */
const NAMED = '_\\{\\p{Script=Han}+\\}|_\\p{Script=Han}{1,4}(?=\\s*[=≈<>≤≥≠+−\\-*/^_A-Z，。；：、）)]|$)';
const RUN = new RegExp(
  `_{2,}|(?:${NAMED}|\\^_{2,}|\\.(?=\\d)|(?!__)[\\w^|(){}[\\]+\\-*/=<>≤≥≠−△→°∞α-ω·×÷'′])+`,
  'gu',
);

const NUMBER = '\\d+(?:\\.\\d+)?';
const MINUS = '[-−]';
/** 2^10, 2^0.5, 10^-3, a_(n+1), 2^|x|. */
const SCRIPT = new RegExp(
  `([_^])(\\d(?:\\d|\\.\\d)[\\d.]*|${MINUS}(?:${NUMBER}|[a-z])|${MINUS}?\\((?:[^()]|\\([^()]*\\))*\\)|\\|[^|]+\\|)`,
  'gi',
);
const CORNER = '[A-Z](?:_\\d)?';
/** Figures and solids by their corners: △ABC, P-ABC, ABC-A_1B_1C_1. */
const BODY = `△?(?:${CORNER}){2,}(?:-(?:${CORNER})+)?|${CORNER}-(?:${CORNER}){2,}`;
const INDEX = new RegExp(`_(\\p{Script=Han}+(?:${BODY}|[A-Z])?|${BODY}|max|min|\\d+[nkm](?![\\w]))`, 'gu');
/** The pupils write the exponent: 1.2×10^____ */
const BLANK = /\^(_{2,})/g;
/** Braces that hold no index or exponent stand there to be seen: {a_n}. */
const BRACES = /([_^]?)\{((?:[^{}]|[_^]\{[^{}]*\})*)\}/g;
const ONE = '(\\w|\\{[^{}]*\\})';
/** e^x^2 */
const TOWER = new RegExp(`\\^${ONE}\\^${ONE}`, 'g');
/** They stand upright, also in "sinA" and "cos60°". */
const FUNCTION = /(^|[^a-zA-Z\\])(lim|max|min|sin|cos|tan|cot|log|lg|ln)(?![a-z]{2})/g;
const UNIT = /(^|\d)([cdkm]m)(?=\^)/g;

const texOf = (run: string) =>
  run
    .replace(BLANK, (_, blank: string) => `^{${'\\_'.repeat(blank.length)}}`)
    .replace(BRACES, (braces, script: string, body: string) => (script ? braces : `\\{${body}\\}`))
    .replace(INDEX, '_{$1}')
    .replace(/\^(\d+[nk])(?!\w)/g, '^{$1}')
    .replace(SCRIPT, '$1{$2}')
    .replace(TOWER, '^{$1^$2}')
    .replace(/\p{Script=Han}+/gu, '\\text{$&}')
    .replace(FUNCTION, '$1\\$2 ')
    .replace(UNIT, '$1\\mathrm{$2}')
    .replaceAll('′', "'")
    .replace(/\^?°/g, (degree) => `${degree === '°' ? '{}' : ''}^{\\circ}`);

/** An address or a file's name has its underscores, too. */
function isAddress(text: string, from: number, to: number): boolean {
  const [before] = /[!-~]*$/.exec(text.slice(Math.max(0, from - 100), from))!;
  const [after] = /^[!-~]*/.exec(text.slice(to, to + 100))!;
  return /@|:\/\/|www\./.test(before + text.slice(from, to) + after) || /^\.[a-z]{2,4}$/.test(after);
}

/** What the typesetter does not understand stands as it was typed, not in red. */
const isSound = (tex: string) => !canTypeset() || !/katex-error|#cc0000/.test(typeset(tex, false) ?? '');

interface Typed {
  run: string;
  index: number;
  tex: string;
}

/** The formulas of a text. What follows a backslash is source that lacks its dollar signs. */
export function* typedFormulas(text: string): Generator<Typed> {
  for (const { 0: run, index } of text.matchAll(RUN)) {
    if (run.length > LONGEST || run.startsWith('__') || !/[_^](?!$)/.test(run) || text[index - 1] === '\\')
      continue;
    const tex = texOf(run);
    if (!isAddress(text, index, index + run.length) && isSound(tex)) yield { run, index, tex };
  }
}
