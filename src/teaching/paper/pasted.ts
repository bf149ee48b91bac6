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

const WHOLE = /^(.+?)\s*(?:【答案】\s*(.*?)\s*)?(?:【(?:解析|详解|分析)】\s*(.*))?$/s;
const OPTIONS = /\s(?=[AＡ]\s*[.．、])/;

/** A question that was copied with all that follows it, each part for its own field. */
export function wholeQuestion(text: string) {
  const [, asked = '', ans = '', why = ''] = WHOLE.exec(text.trim()) ?? [];
  const at = asked.search(OPTIONS);
  const opts = at > 0 ? fourOptions(asked.slice(at)) : undefined;
  return { q: opts ? asked.slice(0, at).trim() : asked, opts, ans, why };
}
