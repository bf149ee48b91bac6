import { fourOptions } from '../../quiz/option-letters';

/** Without spaces, and without the brackets in which a document keeps its formulas. */
const squeezed = (text: string) => text.replace(/[\s〖〗]/g, '');

/** Documents hide an equation in a comment, and have a picture of it for everybody else. */
const EQUATION = /<!--\[if gte msEquation \d+\]>(.*?)<!\[endif\]-->\s*<!\[if !msEquation\]>.*?<!\[endif\]>/gs;

/** What a text has around letters that stand high, low, above each other or in a root. */
const AROUND: Record<string, [string, string]> = {
  SUP: ['^{', '}'],
  SUB: ['_{', '}'],
  NUM: ['\\frac{', '}'],
  DEN: ['{', '}'],
  RAD: ['\\sqrt', ''],
  DEG: ['[', ']'],
  ROOTED: ['{', '}'],
  OMATH: ['$', '$'],
};

/**
 * What was copied, with its exponents, indices and fractions: the plain text of a document has lost them, its markup
 * still tells where they stand. Where the two differ otherwise, as with a formula that is a picture there, the plain
 * text counts.
 */
export function pastedText(plain: string, html: string): string {
  const text = plain.replace(/[〖〗]/g, '');
  const { body } = new DOMParser().parseFromString(html.replace(EQUATION, '$1'), 'text/html');
  if (squeezed(body.textContent) !== squeezed(text)) return text;
  const range = new Range();
  const opens: string[] = [];
  const ends: string[] = [];
  for (const part of body.querySelectorAll('*')) {
    const name = part.matches('m\\:rad > m\\:e') ? 'ROOTED' : part.tagName.replace('M:', '');
    const [open, end] = AROUND[name] ?? [];
    if (!open || (open === '$' && !part.querySelector('m\\:f, m\\:rad'))) continue;
    const { length } = squeezed(part.textContent);
    if (!length) continue;
    range.setStart(body, 0);
    range.setEndBefore(part);
    const from = squeezed(range.toString()).length;
    const last = from + length - 1;
    opens[from] = (opens[from] ?? '') + open;
    ends[last] = end + (ends[last] ?? '');
  }
  let at = -1;
  const marked = text.replace(/\S/g, (sign) => `${opens[++at] ?? ''}${sign}${ends[at] ?? ''}`);
  // Chinese keyboards have a wide minus, and documents make a dash of it.
  return marked
    .replace(/[\^_]\{[^}]*\}/g, (raised) => raised.normalize('NFKC').replace(/[–—−]/g, '-'))
    .replace(/([\^_])\{(.)\}/g, '$1$2');
}

const WHOLE =
  /^(.+?)(?:\s*(?:【答案】|\s(?:参考)?答案[:：\s])\s*(.*?))?(?:\s*(?:【(?:解析|详解|分析)】|\s解(?:析[:：\s]|[:：]))\s*(.*))?$/s;
const OPTIONS = /\s(?=[AＡ]\s*[.．、])/;
/** A question's own marks stand before or after all its words; others are a part's, or belong to its story. */
const MARKS = /^(.*?)[（(](?:本小?题)?(?:满分)?\s*(\d+)\s*分[)）]\s*(.*)$/s;

function withoutMarks(stem: string): { q: string; marks: string } {
  const [, before = '', marks = '', after = ''] = MARKS.exec(stem) ?? [];
  const isWhole = marks && (!after || /^[\d\s.．、]*$/.test(before));
  return isWhole ? { q: (before + after).trim(), marks } : { q: stem.trim(), marks: '' };
}

const NUMBERS = /^\s*(\d+)\s*[.．、](?!\d)/gm;

/** Where an answer is followed by the next number, another question begins; steps of a solution count from 1. */
function firstOf(text: string): string {
  const [own, next] = text.matchAll(NUMBERS);
  const first = text.slice(0, Number(next?.[1]) === Number(own?.[1]) + 1 ? next!.index : undefined);
  const [, , ans, why] = WHOLE.exec(first) ?? [];
  return ans || why ? first : text;
}

/** A question that was copied with all that follows it, each part for its own field. `rest`: other questions followed. */
export function wholeQuestion(text: string) {
  const all = text.trim();
  const first = firstOf(all);
  const [, asked = '', ans = '', why = ''] = WHOLE.exec(first) ?? [];
  const [stem = '', options, another] = asked.split(OPTIONS);
  // Two questions without answers stay together, and so does what follows the last option: there it can be seen.
  const four = options && another === undefined ? fourOptions(options) : undefined;
  const opts = four?.[3]?.includes('\n') ? undefined : four;
  return {
    ...withoutMarks(opts ? stem : asked),
    opts,
    ans: ans.trim(),
    why: why.trim(),
    rest: all.slice(first.length),
  };
}
