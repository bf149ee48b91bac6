import { packTable } from './packs';
import { quietly } from './quietly';
import { spoken } from './spoken';
import { inARow } from './spoken-signs';
import { boldify, esc, unbroken, unesc } from './text';

/** Sets TeX as markup. */
type Typesetter = (tex: string, display: boolean) => string;

/** The pack `formulas` brings the typesetter. Until it is here, formulas stand as plain signs, or as they are read aloud. */
const engine = packTable<Typesetter | null>('TYPESETTER');
export const canTypeset = (): boolean => Boolean(engine.set);
const untypeset = (tex: string): string => inARow(tex) ?? spoken(tex);

const cache = new Map<string, string>();
const CACHE_SIZE = 4000;

export function useTypesetter(typesetter: Typesetter | null): void {
  engine.set = typesetter;
  cache.clear();
}

/** Text cut into formulas and what stands between them. A formula never holds a dollar sign. */
export interface Span {
  kind: 'text' | 'inline' | 'display';
  /** As written, dollar signs included. */
  raw: string;
  /** The TeX between the dollar signs, or the text itself. */
  body: string;
}

export function spans(text: string): Span[] {
  return text
    .split(/(\$\$[^$]+\$\$|\$[^$]+\$)/)
    .map((raw, i): Span => {
      if (i % 2 === 0) return { kind: 'text', raw, body: raw };
      return raw.startsWith('$$')
        ? { kind: 'display', raw, body: raw.slice(2, -2) }
        : { kind: 'inline', raw, body: raw.slice(1, -1) };
    })
    .filter((span) => span.raw !== '');
}

const TAG =
  /<\/?(?:b|i|em|strong|u|sub|sup|br|span|p|div|small|details|summary)(?:\s+[\w-]+="[^"<>]*")*\s*\/?>/gi;

/** A text of ours without its markup. Formulas stay as they are written, and "0<x<1" is no markup. */
export const plainText = (markup: unknown): string =>
  spans(String(markup ?? ''))
    .map(({ kind, raw }) => unesc(kind === 'text' ? raw.replace(TAG, '') : raw))
    .join('');

/** Nobody writes a longer one, and setting it would hold up the page. */
const LONGEST_TEX = 3000;

/** One formula, remembered by its source: pages are redrawn on every tap. Null when it can't be set. */
export function typeset(tex: string, display: boolean): string | null {
  if (!engine.set || tex.length > LONGEST_TEX) return null;
  const key = (display ? 'd' : 'i') + tex;
  const known = cache.get(key);
  if (known !== undefined) return known;
  let markup: string;
  try {
    markup = engine
      .set(tex, display)
      .replace('<span class="katex">', `<span class="katex" role="math" aria-label="${esc(spoken(tex))}">`);
  } catch {
    return null;
  }
  if (cache.size >= CACHE_SIZE) cache.delete(cache.keys().next().value!);
  cache.set(key, markup);
  return markup;
}

/** A formula for pages outside the app, which browsers set by themselves; null when it can't be set. */
export const mathML = (tex: string): string | null =>
  tex.length > LONGEST_TEX ? null : (quietly(() => engine.print?.(tex, false)) ?? null);

/** The app's own content: markup with TeX between dollar signs and `**bold**`. */
export function mtex(text: string | number): string;
export function mtex<T>(text: T): T | string;
export function mtex(text: unknown): unknown {
  if (text === null || text === undefined) return text;
  return typesetSpans(spans(String(text)), boldify, unesc);
}

/** Markup of a text that was cut into formulas and what stands between them. */
export function typesetSpans(
  source: readonly Span[],
  markupOf: (raw: string) => string,
  texOf: (body: string) => string,
): string {
  const parts: Attached[] = source.map((part) => ({ ...part }));
  keepTogether(parts);
  return parts
    .map(({ kind, raw, body, before = '', after = '' }) => {
      if (kind === 'text') return markupOf(unbroken(raw));
      const markup =
        typeset(texOf(body), kind === 'display') ??
        (canTypeset() ? markupOf(raw) : esc(untypeset(texOf(body))));
      if (kind === 'display') return markup;
      // What holds no boxes of its own needs none around it.
      return `<span class="${markup.includes('katex-base') ? 'fx' : 'fx run'}">${before}${markup}${after}</span>`;
    })
    .join('');
}

/** A formula with the marks that touch it. */
interface Attached extends Span {
  before?: string;
  after?: string;
}

/** Hands brackets and commas to the formula that they touch, or a line could begin with a comma. */
function keepTogether(parts: Attached[]): void {
  parts.forEach((part, i) => {
    if (part.kind !== 'inline') return;
    const [last, next] = [parts[i - 1], parts[i + 1]];
    if (last?.kind === 'text')
      last.raw = last.raw.replace(/[（「『“《]+$/, (marks) => {
        part.before = marks;
        return '';
      });
    if (next?.kind === 'text')
      next.raw = next.raw.replace(/^(<\/b>)?([，。；：、？！）」』”》…]+)/, (_, endOfBold = '', marks) => {
        part.after = marks;
        return endOfBold;
      });
  });
}

/** Shrinks display formulas that are wider than their box, in steps of 5 % down to 45 %. */
export function fitMath(root: ParentNode | null = document): void {
  if (!root?.querySelectorAll) return;
  const formulas = [...root.querySelectorAll<HTMLElement>('.katex-display > .katex')];
  if (!formulas.length) return;
  for (const formula of formulas) formula.style.fontSize = '100%';
  // Reading all widths before writing any keeps the browser from laying out once per formula.
  const wide = formulas.filter(overflows);
  for (const formula of wide) {
    for (let size = 95; size >= 45; size -= 5) {
      formula.style.fontSize = `${size}%`;
      if (!overflows(formula)) break;
    }
  }
  // They grow or shrink once more when their fonts arrive.
  if (document.fonts?.status === 'loading') void document.fonts.ready.then(() => fitMath(root));
}

const overflows = (box: HTMLElement) => box.scrollWidth > box.clientWidth + 1;
