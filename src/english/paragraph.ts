/** From the first character to just after the last. */
export type Span = readonly [from: number, to: number];

/**
 * A paragraph of a story. It is stored as text in which `<b>`, `</b>` and the references `&amp;`, `&lt;`
 * and `&gt;` have a meaning, and nothing else.
 */
interface Paragraph {
  text: string;
  bold: Span[];
}

const REFERENCES: Record<string, string> = { '&amp;': '&', '&lt;': '<', '&gt;': '>' };

export function readParagraph(stored: string): Paragraph {
  const bold: Span[] = [];
  let text = '';
  let opened = -1;
  for (const piece of stored.split(/(<\/?b>|&(?:amp|lt|gt);)/)) {
    if (piece === '<b>') opened = text.length;
    else if (piece === '</b>') {
      if (opened >= 0 && opened < text.length) bold.push([opened, text.length]);
      opened = -1;
    } else text += REFERENCES[piece] ?? piece;
  }
  return { text, bold };
}

export const storedText = (text: string): string =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

export function storeParagraph({ text, bold }: Paragraph): string {
  let stored = '';
  let at = 0;
  for (const [from, to] of bold) {
    stored += `${storedText(text.slice(at, from))}<b>${storedText(text.slice(from, to))}</b>`;
    at = to;
  }
  return stored + storedText(text.slice(at));
}

export const plainText = (paras: readonly string[]): string =>
  paras.map((stored) => readParagraph(stored).text).join(' ');

/** Words with a punctuation mark attached are not counted: the ranges of the lengths are measured this way. */
export const countWords = (text: string): number =>
  text
    .replaceAll('—', ' ')
    .split(/\s+/)
    .filter((token) => /^[A-Za-z0-9’'-]+$/.test(token)).length;

export const wordCount = (story: { paras: readonly string[] }): number => countWords(plainText(story.paras));

/** The word that a tap on a blank-separated piece of text means: the first in it. */
export function tappable(piece: string): { word: string; from: number } | undefined {
  const found = /[A-Za-z][A-Za-z’'-]*/.exec(piece);
  return found ? { word: found[0], from: found.index } : undefined;
}
