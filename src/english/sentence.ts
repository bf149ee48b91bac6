import { esc } from '../base/text';
import { literal } from './foreign-text';
import { readParagraph } from './paragraph';

/** Between two sentences, but not behind a title such as "Mr." */
const BETWEEN = /(?<=[.!?][”’"']*)(?<!\b(?:Mr|Mrs|Ms|Dr|St)\.)\s+(?=[“‘"'A-Z\d])/;

/** The first sentence of a story in which a word stands by itself, with the word in bold; empty when there is none. */
export function sentenceWith(paras: readonly string[], word: string): string {
  const sentences = paras.flatMap((stored) => readParagraph(stored).text.split(BETWEEN));
  // The AI writes the words of its questions small, also one that begins a sentence.
  for (const flags of ['', 'i']) {
    const alone = new RegExp(`(?<![A-Za-z’'-])${literal(word)}(?![A-Za-z’'-])`, flags);
    for (const text of sentences) {
      const found = alone.exec(text);
      if (!found) continue;
      const end = found.index + found[0].length;
      return `${esc(text.slice(0, found.index))}<b>${esc(found[0])}</b>${esc(text.slice(end))}`;
    }
  }
  return '';
}
