import katex from 'katex';
import { inOneRun, light, PIECE } from './light-formula';

/** The typesetter. The app has it from the pack `formulas`, by way of `formula.ts`, and never imports this file. */

/** Formulas from strangers pass here too: no links, no raw markup, no endless macros, no giant boxes. */
const CAREFUL = { throwOnError: false, strict: 'ignore', trust: false, maxSize: 20, maxExpand: 500 } as const;

/** The signs for an arc that other typesetters have. */
const ARC = '\\overset{\\frown}{#1}';
const arcs = () => ({ '\\overparen': ARC, '\\wideparen': ARC, '\\overarc': ARC });

/** The minus of "|-3|" belongs to the 3. After a bar that closes, as in "|a|-b", it stands between two terms. */
const SIGN_IN_BARS =
  /(^|[=<>,;:([{&+*/-]|\\(?:[lg]eq?(?:slant)?|[lg]t|neq?|approx|to|cdot|times|ln|lg|log|Rightarrow|displaystyle)(?![a-z]))(\s*\|\s*)-/g;
const signed = (tex: string) => tex.replace(SIGN_IN_BARS, '$1$2{-}');

/** Whoever types 20% means percent, not the begin of a comment that swallows the rest. */
const withPercent = (tex: string) => tex.replace(/\\[\s\S]|%/g, (found) => (found === '%' ? '\\%' : found));

const read = (tex: string) => signed(withPercent(tex));

export function setFormula(tex: string, display: boolean): string {
  const markup = katex.renderToString(read(tex), {
    ...CAREFUL,
    macros: arcs(),
    displayMode: display,
    output: 'html',
  });
  return display ? light(markup) : inOneRun(light(clauses(markup)));
}

/** What stands before the sign of a number. In MathML such a sign would take the room of one between two terms. */
const SIGN_OF_NUMBER =
  /(<mo[^>]*>(?:&lt;|&gt;|[=≤≥⩽⩾≠≈≡∼∈→⇒⟹⇔⟺([{,;:×⋅÷+−±\u2061])<\/mo>)<mo>([−+±∓])<\/mo>/g;

/**
 * The sign of a derivative is small and raised by itself. As an exponent, only fonts made for formulas keep it in sight:
 * in all others f′(x) would be read as f(x). So it stands beside a letter or a bracket, and is full-sized elsewhere.
 */
const BESIDE =
  /<msup>(<m(?:i|o)(?: [^>]*)?>[^<]*<\/m[io]>)(?:<mrow>)?((?:<mo mathvariant="normal"[^>]*>′<\/mo>)+)(?:<\/mrow>)?<\/msup>/g;
const beside = (_: string, base: string, signs: string) =>
  `<mrow>${base}<mo lspace="0.1em" rspace="0.05em">${signs.replace(/<[^>]*>/g, '')}</mo></mrow>`;

/** Browsers set a function's name close to its neighbours: 2bccosA, sin2x. */
const THIN = '<mspace width="0.17em"/>';
const BEFORE_NAME = /<\/m(?:i|n|sup|sub)>(?=(?:<msu[bp]><mrow>)?<mi>[a-z]{2,}<\/mi><mo>\u2061)/g;
const BEHIND_NAME =
  /<mo>\u2061<\/mo>(?:<\/mrow><m[in]>[^<]*<\/m[in]><\/msu[bp]>)?(?=<m(?:i|n|frac|sqrt|sup|sub)>)/g;

export const printFormula = (tex: string, display: boolean): string =>
  katex
    .renderToString(read(tex), { ...CAREFUL, macros: arcs(), displayMode: display, output: 'mathml' })
    .replace(SIGN_OF_NUMBER, '$1<mo form="prefix">$2</mo>')
    .replace(BESIDE, beside)
    .replace(BEFORE_NAME, `$&${THIN}`)
    .replace(BEHIND_NAME, `$&${THIN}`)
    .replace(/<mo mathvariant="normal"([^>]*>′)/g, '<mo scriptlevel="0"$1');

const ENDS_IN_RELATION = /<span class="mrel">[^<]*(<\/span>)+<span class="mspace"[^>]*><\/span><\/span>$/;

/** A sum of more pieces fills a line: it begins beside what stands before it, and breaks after any sign. */
const MOST_PIECES = 7;

/** Lets a long formula break after its relation signs first, and inside a bracket only when it must. */
function clauses(markup: string): string {
  const [head, ...pieces] = markup.split(PIECE);
  if (pieces.length < 3) return markup;
  const found: string[][] = [[]];
  for (const [i, piece] of pieces.entries()) {
    found.at(-1)!.push(PIECE + piece);
    if (ENDS_IN_RELATION.test(piece) && i < pieces.length - 1) found.push([]);
  }
  const marked = found.map((clause) =>
    clause.length > MOST_PIECES ? clause.join('') : `<span class="clause">${clause.join('')}</span>`,
  );
  return head + marked.join('');
}
