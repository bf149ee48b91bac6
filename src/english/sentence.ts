import { esc } from '../base/text';
import { literal } from './foreign-text';
import { readParagraph } from './paragraph';

/** A title such as "Mr.", behind which a sentence goes on, or the end of a sentence and the space behind it. */
const STOP = /(\b(?:Mr|Mrs|Ms|Dr|St)\.\s)|([.!?][”’"']*)\s+(?=[“‘"'A-Z\d])/g;

const sentencesOf = (text: string) =>
  text
    .replace(STOP, (found, title, end) => (title ? found : `${end}\n`))
    .split('\n')
    .map(quoted);

/** Speech often runs over several sentences: one taken out of it gets the quotation marks that stand elsewhere. */
function quoted(sentence: string): string {
  const opened = /^[^“]*”/.test(sentence) ? `“${sentence}` : sentence;
  return /“[^”]*$/.test(opened) ? `${opened}”` : opened;
}

/** The first sentence of a story in which a word stands by itself, with the word in bold; empty when there is none. */
export function sentenceWith(paras: readonly string[], word: string): string {
  const sentences = paras.flatMap((stored) => sentencesOf(readParagraph(stored).text));
  // The AI writes the words of its questions small, also one that begins a sentence.
  for (const flags of ['', 'i']) {
    const alone = new RegExp(`(^|[^A-Za-z’'-])(${literal(word)})(?![A-Za-z’'-])`, flags);
    for (const text of sentences) {
      const found = alone.exec(text);
      if (!found) continue;
      const [whole, before, itself] = found as unknown as [string, string, string];
      const from = found.index + before.length;
      return `${esc(text.slice(0, from))}<b>${esc(itself)}</b>${esc(text.slice(found.index + whole.length))}`;
    }
  }
  return '';
}
