import { esc } from '../base/text';
import { act } from '../shell/act';
import { readParagraph, type Span, tappable } from './paragraph';

/** Story text on the page. It is text alone: "$5 & $8" is money, and no formula. */

const bold = (text: string) => `<b>${esc(text)}</b>`;

/** For the first reading, and later with every word open to a tap. Core words are bold with their punctuation. */
export function paraHtml(stored: string, tappableWords: boolean): string {
  const { text, bold: spans } = readParagraph(stored);
  let at = 0;
  const pieces = text.split(' ').map((piece) => {
    const [from, to] = [at, at + piece.length];
    at = to + 1;
    const markup = tappableWords ? pieceHtml(piece) : esc(piece);
    return spans.some(([start, end]) => start < to && end > from) ? `<b>${markup}</b>` : markup;
  });
  return pieces.join(' ');
}

function pieceHtml(piece: string): string {
  const found = tappable(piece);
  if (!found) return esc(piece);
  const { word, from } = found;
  const button = `<button type="button" class="tapw" tabindex="-1" onclick="${act('tapWord', word)}">${esc(word)}</button>`;
  return `<span class="nb">${esc(piece.slice(0, from))}${button}${esc(piece.slice(from + word.length))}</span>`;
}

/** With the sentences worth using again under the gold marker; core words stay bold inside. */
export function goldMark(stored: string, sentences: readonly string[]): string {
  const { text, bold: spans } = readParagraph(stored);
  const found = sentences
    .map((sentence): Span => [text.indexOf(sentence), text.indexOf(sentence) + sentence.length])
    .filter(([from, to]) => from >= 0 && to > from)
    .sort(([a], [b]) => a - b);

  let [markup, at] = ['', 0];
  for (const [from, to] of found) {
    if (from < at) continue;
    markup += `${part(text, spans, at, from)}<mark class="gmark">${part(text, spans, from, to)}</mark>`;
    at = to;
  }
  return markup + part(text, spans, at, text.length);
}

/** A stretch of text with its bold words, also those that begin before it or end behind it. */
function part(text: string, spans: readonly Span[], from: number, to: number): string {
  let [markup, at] = ['', from];
  for (const span of spans) {
    const [start, end] = [Math.max(span[0], at), Math.min(span[1], to)];
    if (start >= end) continue;
    markup += esc(text.slice(at, start)) + bold(text.slice(start, end));
    at = end;
  }
  return markup + esc(text.slice(at, to));
}
