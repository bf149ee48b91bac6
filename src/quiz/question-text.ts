import { foreignSpans, mathML, plainText, type Span, spans } from '../base/formula';
import { boldify, esc } from '../base/text';

/** The texts of questions as models and other learners write them, for every place where they are read. */

/** A blank to fill in: as text outside formulas, as a line inside them. */
const BLANK = /_{2,}/g;
const withBlanks = (tex: string) => tex.replace(BLANK, (blank) => '\\_'.repeat(blank.length));

const LONGEST_RUN = 36;
const RUN = /_{2,}|(?:(?!__)[\w^|(){}[\]+\-*/=<>≤≥−])+/g;

/** Models forget the dollar signs of short formulas: a run such as x_1+x_2=3 is one as well. */
function bareFormulas(text: string): Span[] {
  const found: Span[] = [];
  let from = 0;
  const take = (to: number) => {
    const raw = text.slice(from, to);
    if (raw) found.push({ kind: 'text', raw, body: raw });
  };
  for (const { 0: run, index } of text.matchAll(RUN)) {
    if (run.startsWith('__') || !/[_^]/.test(run) || run.length > LONGEST_RUN) continue;
    take(index);
    found.push({ kind: 'inline', raw: run, body: run });
    from = index + run.length;
  }
  take(text.length);
  return found;
}

function cut(text: string): Span[] {
  let isBroken = false;
  return spans(text).flatMap((span) => {
    if (span.kind !== 'text') return [{ ...span, body: withBlanks(span.body) }];
    // What follows a dollar sign without a partner is half a formula, and stands as it was written.
    const half = isBroken ? 0 : span.raw.indexOf('$');
    if (half < 0) return bareFormulas(span.raw);
    isBroken = true;
    const rest = span.raw.slice(half);
    return [...bareFormulas(span.raw.slice(0, half)), { kind: 'text' as const, raw: rest, body: rest }];
  });
}

const drawn = new Map<string, string>();
const REMEMBERED = 3000;

/** On the screen: formulas typeset, everything else as text. Remembered, since pages draw whole banks of them. */
export function qzT(text: unknown): string {
  const source = String(text ?? '');
  let markup = drawn.get(source);
  if (markup === undefined) {
    markup = foreignSpans(cut(source));
    if (drawn.size >= REMEMBERED) drawn.delete(drawn.keys().next().value!);
    drawn.set(source, markup);
  }
  return markup;
}

/** On a printed page, which browsers typeset without the app. A lone dollar sign begins a formula. */
export function qzHEsc(text: unknown): string {
  return spans(String(text ?? ''))
    .map(({ kind, raw, body }) => (kind === 'text' ? raw.split('$').map(printed).join('') : printed(body, 1)))
    .join('');
}

const printed = (piece: string, index: number) =>
  index % 2 && piece.trim() ? (mathML(withBlanks(piece)) ?? esc(`$${piece}$`)) : boldify(esc(piece));

/** Our own markup as one line of plain text for the AI. */
export const qzStrip = (markup: unknown): string => plainText(markup).replace(/\s+/g, ' ').trim();

/** An answer for comparison: how it is spaced, spelt and set does not count. */
export const comparable = (answer: unknown): string =>
  String(answer ?? '')
    .normalize('NFKC')
    .replace(/[$\s]/g, '')
    .replace(/−/g, '-')
    .replace(/\\[dt]?frac\{([^{}]*)\}\{([^{}]*)\}/g, '$1/$2')
    .toLowerCase();
