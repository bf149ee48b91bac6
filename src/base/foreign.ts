import { canTypeset, mathML, type Span, typesetSpans } from './formula';
import { boldify, esc, mat, withoutRuns } from './text';
import { typedFormulas } from './typed-formulas';

/**
 * Texts from users, servers and AI replies: what they hold besides formulas and bold words is shown as text. Their
 * writers forget dollar signs, leave half a formula, and name prices.
 */

/** A blank to fill in: as text outside formulas, as a line inside them. */
const BLANK = /_{2,}/g;
const withBlanks = (tex: string) => tex.replace(BLANK, (blank) => '\\_'.repeat(blank.length));

/** Spaces between brackets are the room for an answer: pages would draw them as one. */
const ROOM = /[（(【][ \u3000]{2,}(?=[】)）])/g;
const asWritten = (text: string): Span[] => {
  const raw = text.replace(ROOM, (room) => room.replaceAll(' ', '\u00a0'));
  return raw ? [{ kind: 'text', raw, body: raw }] : [];
};

function bareFormulas(text: string): Span[] {
  const found: Span[] = [];
  let from = 0;
  for (const { run, index, tex } of typedFormulas(text)) {
    found.push(...asWritten(text.slice(from, index)), { kind: 'inline', raw: run, body: tex });
    from = index + run.length;
  }
  return [...found, ...asWritten(text.slice(from))];
}

const FORMULA = /\$\$([^$]+)\$\$|\$([^$]+)\$/y;
const startsWithDigit = (text: string) => /^\d/.test(text);

/** "$5，一本书 $8" is no formula: its second sign belongs to another price or begins a formula, or a sentence goes on. */
function isPrice(body: string, next: string): boolean {
  if (!startsWithDigit(body)) return false;
  const plain = body.replace(/\{[^{}]*\}/g, '');
  const isSentence = /\p{Script=Han}/u.test(plain) && /[，。；：、？！]/.test(plain);
  return startsWithDigit(next) || (/\s$/.test(body) && /^[\w\\]/.test(next)) || isSentence;
}

/** "笔 5$，书 8$": the sign may also stand behind the number. */
const isBehindPrice = (text: string, at: number) =>
  /\d/.test(text.charAt(at - 1)) && /^\s*(?:[\p{Script=Han}，。；：、？！）]|$)/u.test(text.slice(at + 1));

/** Chats with an AI give formulas between \( and \), or \[ and \]. No keyboard has ⩾. */
const asMeant = (text: string) =>
  text
    .replace(/ ?([<>])=(?![=>]) ?/g, (_, sign) => (sign === '<' ? ' ⩽ ' : ' ⩾ '))
    .replace(/\\\(([^$]+?)\\\)/g, '$$$1$$')
    .replace(/\\\[([^$]+?)\\\]/g, '$$$$$1$$$$');

function cut(source: string): Span[] {
  const text = asMeant(withoutRuns(source));
  const found: Span[] = [];
  let from = 0;
  let isBroken = false;
  const take = (to: number) => {
    const raw = text.slice(from, to);
    // What follows a dollar sign without a partner is half a formula, and stands as it was written.
    found.push(...(isBroken ? asWritten(raw) : bareFormulas(raw)));
    from = to;
  };
  for (let at = text.indexOf('$'); at >= 0; at = text.indexOf('$', Math.max(from, at + 1))) {
    if (isBehindPrice(text, at)) {
      take(at);
      found.push(...asWritten('$'));
      from = at + 1;
      continue;
    }
    FORMULA.lastIndex = at;
    const [raw = '', display, inline = ''] = FORMULA.exec(text) ?? [];
    const end = at + raw.length;
    if (raw && !isPrice(inline, text.slice(end, end + 1))) {
      take(at);
      const [kind, body] = display ? (['display', display] as const) : (['inline', inline] as const);
      found.push({ kind, raw, body: withBlanks(body) });
      from = end;
    } else if (!isBroken && !startsWithDigit(text.slice(at + 1, at + 2))) {
      take(at);
      isBroken = true;
    }
  }
  take(text.length);
  return found;
}

const drawn = new Map<string, string>();
const REMEMBERED = 3000;

/** On the screen. */
export const foreign = (text: unknown): string => onScreen(text, '');
/** To be read from afar: the letters of a fraction are as large as those beside it. */
export const foreignLarge = (text: unknown): string => onScreen(text, '\\displaystyle ');

/** Remembered, since pages draw whole banks of questions. */
function onScreen(text: unknown, style: string): string {
  const source = String(text ?? '');
  const known = drawn.get(style + source);
  if (known !== undefined) return known;
  const markup = typesetSpans(
    cut(source),
    (raw) => mat(boldify(esc(raw))),
    (body) => style + body,
  );
  // Without the typesetter, formulas show as their source until it comes.
  if (canTypeset()) {
    if (drawn.size >= REMEMBERED) drawn.delete(drawn.keys().next().value!);
    drawn.set(style + source, markup);
  }
  return markup;
}

/** On a page that browsers typeset without the app. There half a formula is set as far as it goes. */
export function foreignPrinted(text: unknown): string {
  const formula = (tex: string) => (tex.trim() ? (mathML(tex) ?? esc(`$${tex}$`)) : tex);
  return cut(String(text ?? ''))
    .map(({ kind, raw, body }) => {
      if (kind !== 'text') return formula(body);
      if (raw === '$') return raw;
      const [before = '', ...half] = raw.split(/\$(?!\d)/);
      return boldify(esc(before)) + half.map(withBlanks).map(formula).join('');
    })
    .join('');
}
