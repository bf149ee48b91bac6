import { fourOptions } from '../../quiz/option-letters';

/** Without spaces, and without the brackets in which a document keeps its formulas. */
const squeezed = (text: string) => text.replace(/[\s〖〗]/g, '');

/**
 * What was copied, with its exponents and indices: the plain text of a document has lost them, its markup still tells
 * where they stand. Where the two differ otherwise, as with a formula that is a picture there, the plain text counts.
 */
export function pastedText(plain: string, html: string): string {
  const text = plain.replace(/[〖〗]/g, '');
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  if (squeezed(body.textContent) !== squeezed(text)) return text;
  const range = new Range();
  const opens = new Map<number, string>();
  const ends = new Set<number>();
  for (const raised of body.querySelectorAll('sup, sub')) {
    range.setStart(body, 0);
    range.setEndBefore(raised);
    const from = squeezed(range.toString()).length;
    const { length } = squeezed(raised.textContent);
    if (!length) continue;
    opens.set(from, (raised.tagName === 'SUP' ? '^' : '_') + (length > 1 ? '{' : ''));
    if (length > 1) ends.add(from + length - 1);
  }
  let at = -1;
  const marked = text.replace(/\S/g, (sign) => `${opens.get(++at) ?? ''}${sign}${ends.has(at) ? '}' : ''}`);
  // Chinese keyboards have a wide minus, and documents make a dash of it.
  return marked.replace(/[\^_]\{[^}]*\}/g, (raised) => raised.normalize('NFKC').replace(/[–—−]/g, '-'));
}

const WHOLE =
  /^(.+?)(?:\s*(?:【答案】|\s(?:参考)?答案[:：\s])\s*(.*?))?(?:\s*(?:【(?:解析|详解|分析)】|\s解(?:析[:：\s]|[:：]))\s*(.*))?$/s;
const OPTIONS = /\s(?=[AＡ]\s*[.．、])/;
/** The paper has marks of its own. */
const MARKS = /[（(](?:本小?题)?(?:满分)?\s*\d+\s*分[)）]\s*/;

/** A question that was copied with all that follows it, each part for its own field. */
export function wholeQuestion(text: string) {
  const [, asked = '', ans = '', why = ''] = WHOLE.exec(text.trim()) ?? [];
  const [stem = '', options, another] = asked.split(OPTIONS);
  // Two questions at once stay together, and so does what follows the last option: there it can be seen.
  const four = options && another === undefined ? fourOptions(options) : undefined;
  const opts = four?.[3]?.includes('\n') ? undefined : four;
  return { q: (opts ? stem : asked).replace(MARKS, '').trim(), opts, ans: ans.trim(), why };
}
