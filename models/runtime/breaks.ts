/**
 * Sentences that hold still while a drag changes their numbers and formulas: their lines break at the same words, and
 * each formula has the room that it needs at its longest.
 */

/** A sentence's parts: single Chinese characters, and the formulas between them. */
const PART = /[—…“”\u3000-\u9fff\uff00-\uffef]|[^—…“”\u3000-\u9fff\uff00-\uffef]+/g;
const isFormula = (part: string) => !/^[—…“”\u3000-\u9fff\uff00-\uffef]/.test(part);

/** What texts have in common that break alike: "最高点" is as long as "最低点", and any formula may take another's place. */
const kindOf = (text: string) =>
  text.replace(/[\u4e00-\u9fff]/g, '字').replace(PART, (part) => (isFormula(part) ? '0' : part));

/** What a drag changes in a formula: its numbers, and whether they are exact. */
const CHANGES = /[=≈]|\(−[\d.]+\)|−?\d[\d.]*/g;

/** What a text has in common with those that differ in nothing else. */
const frameOf = (text: string) => text.replace(CHANGES, (found) => (/\d/.test(found) ? '0' : '='));

/** About as wide as so many digits. */
const widthOf = (text: string) =>
  text.length + (text.match(/≈/g)?.length ?? 0) - 0.5 * (text.match(/[ .,()|]/g)?.length ?? 0);

const wider = (one: string, other = '') => (widthOf(one) > widthOf(other) ? one : other);

/** Of the texts that `alike` finds alike, one in which each `part` is the widest of all. */
function merge(texts: Iterable<string>, part: RegExp, alike: (text: string) => string): string[] {
  const merged = new Map<string, { text: string; parts: string[] }>();
  for (const text of texts) {
    const key = alike(text);
    const known = merged.get(key)?.parts;
    const parts = (text.match(part) ?? []).map((found, i) => wider(found, known?.[i]));
    merged.set(key, { text, parts });
  }
  return [...merged.values()].map(({ text, parts }) => {
    let i = 0;
    return text.replace(part, () => parts[i++]);
  });
}

/** For each frame one text, in which each number is the longest of all. */
export const longestNumbers = (texts: Iterable<string>) => merge(texts, CHANGES, frameOf);

/** For each kind one text, in which each formula is the longest of all. */
export const longestOf = (texts: Iterable<string>) => merge(longestNumbers(texts), PART, kindOf);

/** A headline's clauses. */
const CLAUSE = /[^：，；]+[：，；]?/g;
export const clausesOf = (text: string): readonly string[] => text.match(CLAUSE) ?? [];

/** Which clauses of these texts stand behind numbers that change so much that the gap would be seen. */
export function clausesBehindGaps(texts: Iterable<string>): number[] {
  const widths = new Map<string, (readonly [least: number, most: number])[]>();
  for (const text of texts) {
    const frame = frameOf(text);
    const known = widths.get(frame);
    const now = clausesOf(text).map((clause, i) => {
      const width = widthOf(clause);
      const [least, most] = known?.[i] ?? [width, width];
      return [Math.min(least, width), Math.max(most, width)] as const;
    });
    widths.set(frame, now);
  }
  return [...widths.values()].flatMap((clauses) =>
    clauses.flatMap(([least, most], i) => (most - least > 1 ? [i + 1] : [])),
  );
}

function textsIn(root: Node): Text[] {
  const walker = document.createTreeWalker(root, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  return texts;
}

/** Where a line begins: with a part, or inside a formula with its sign "=" or word of this number. */
interface Begin {
  part: number;
  inside?: { sign: RegExp; index: number };
}

const EQUALS = /[=≈]/g;
const WORDS = /\S+/g;

/** Punctuation stays with what it follows. */
const behind = (text: string, place: number) =>
  place + /^[，。：；、）」]*/.exec(text.slice(place))![0].length;

function beginAt(text: string, place: number): Begin {
  const parts = [...text.matchAll(PART)];
  const part = parts.filter(({ index }) => index <= place).length - 1;
  const before = text.slice(parts[part].index, place);
  if (!before.trim()) return { part };
  const sign = /[=≈]/.test(text[place]) ? EQUALS : WORDS;
  return { part, inside: { sign, index: before.match(sign)?.length ?? 0 } };
}

function placeOf(text: string, parts: readonly RegExpExecArray[], { part, inside }: Begin): number {
  const { 0: formula, index } = parts[part];
  if (!inside) return index + formula.length - formula.trimStart().length;
  const found = [...formula.matchAll(inside.sign)][inside.index];
  return found ? index + found.index : behind(text, index + formula.length);
}

/** How a part of the conclusion is set. Widths are in em. */
export interface Breaks {
  room: number;
  signs: Map<string, number>;
  /** By kind of sentence. */
  begins: Map<string, Begin[]>;
}

/** All digits are equally wide, and so are "=" and "≈"; exponents are smaller. */
const signsOf = (text: Text) => {
  const size = text.parentElement?.closest('sup, sub') ? '^' : '';
  return Array.from(text.data.replace(/\d/g, '0').replace(/≈/g, '='), (sign) => size + sign);
};

/** Reads where the lines of these paragraphs begin. */
export function readBreaks(paragraphs: Iterable<HTMLElement>): Breaks {
  const breaks: Breaks = { room: 0, signs: new Map(), begins: new Map() };
  const range = document.createRange();
  for (const paragraph of paragraphs) {
    const text = paragraph.textContent ?? '';
    if (!/\d/.test(text) || paragraph.querySelector('br')) continue;
    const { fontSize, paddingLeft } = getComputedStyle(paragraph);
    const em = (parseFloat(fontSize) * paragraph.getBoundingClientRect().width) / paragraph.offsetWidth;
    breaks.room = (paragraph.clientWidth - 2 * parseFloat(paddingLeft)) / parseFloat(fontSize);
    const begins: Begin[] = [];
    let before = 0;
    let [left, bottom] = [Infinity, -Infinity];
    for (const node of textsIn(paragraph)) {
      // The two parts of a fraction stand on one line.
      const signs = node.parentElement!.closest('.bd-frac') ? [] : signsOf(node);
      signs.forEach((sign, i) => {
        range.setStart(node, i);
        range.setEnd(node, i + 1);
        const box = range.getBoundingClientRect();
        if (!box.width) return;
        breaks.signs.set(sign, box.width / em);
        if (box.left < left && box.top > bottom - box.height / 2 && bottom > 0)
          begins.push(beginAt(text, behind(text, before + i)));
        [left, bottom] = [box.left, box.bottom];
      });
      before += node.length;
    }
    breaks.begins.set(kindOf(text), begins);
  }
  return breaks;
}

/** How wide formulas and their pieces are at their longest, by kind of sentence. */
type Widths = Map<string, number>;

/** Since a finger took hold of something. */
let longest: Widths = new Map();

/** A drag begins that leads to these texts. */
export function holdWidths(texts: Iterable<[DocumentFragment, Breaks]>): void {
  longest = new Map();
  for (const [text, breaks] of texts) holdLines(text, breaks, true);
}

/** A number's end: "2.5x + 1" opens no gap inside "2.5x". */
const TOKEN = /\S*/y;

/** The width of a sign that was not measured. */
const UNKNOWN = 0.6;

/** Measured widths are no more exact than this. */
const TOLERANCE = 0.2;

/** How far each sign of a text stands behind the first, were they all in one line. */
function widthsIn(texts: readonly Text[], { signs }: Breaks): number[] {
  const ends = [0];
  for (const text of texts) {
    const isHidden = text.parentElement?.matches('.bd-hidden');
    for (const sign of signsOf(text)) ends.push(ends.at(-1)! + (isHidden ? 0 : (signs.get(sign) ?? UNKNOWN)));
  }
  return ends;
}

/**
 * Breaks a text's lines where the longest one of its kind does. While a finger holds something, each formula also
 * leaves the room that it had or will have: what stands behind it does not move.
 */
export function holdLines(content: DocumentFragment, breaks: Breaks, held: boolean): void {
  const text = content.textContent ?? '';
  const kind = kindOf(text);
  const begins = breaks.begins.get(kind);
  if (!begins || content.querySelector('br')) return;
  const parts = [...text.matchAll(PART)];
  const texts = textsIn(content);
  const ends = widthsIn(texts, breaks);
  const starts = [0, ...begins.map((begin) => placeOf(text, parts, begin))];
  const spare = starts.map((start, i) => {
    const line = text.slice(start, starts[i + 1]).trimEnd();
    return breaks.room - ends[start + line.length] + ends[start];
  });
  if (spare.some((room) => room < -TOLERANCE)) return;

  const gaps = new Map<number, number>();
  const hold = (name: string, start: number, end: number, place: number) => {
    const line = starts.filter((begin) => begin < end).length - 1;
    const from = Math.max(start, starts[line]);
    let width = ends[end] - ends[from];
    for (const [before, gap] of gaps) if (before > from && before <= end) width += gap;
    const most = Math.max(width, longest.get(name) ?? 0);
    longest.set(name, most);
    const gap = Math.min(most - width, spare[line] - TOLERANCE);
    if (gap < TOLERANCE / 10 || place >= text.length || starts.includes(place)) return;
    spare[line] -= gap;
    gaps.set(place, (gaps.get(place) ?? 0) + gap);
  };
  parts.forEach(({ 0: formula, index: start }, part) => {
    if (!held || !isFormula(formula)) return;
    const end = start + formula.length;
    const frame = frameOf(formula);
    let from = start;
    [...formula.matchAll(CHANGES)].forEach(({ 0: found, index }, i) => {
      TOKEN.lastIndex = start + index + found.length;
      const to = TOKEN.lastIndex + TOKEN.exec(text)![0].length;
      if (to <= from || to >= end) return;
      hold(`${kind} ${part} ${frame} ${i}`, from, to, to);
      from = to;
    });
    hold(`${kind} ${part}`, start, end, behind(text, end));
  });
  const places = [...new Set([...starts.slice(1), ...gaps.keys()])].sort((a, b) => b - a);
  for (const place of places) if (place < text.length) insertAt(content, place, gaps.get(place));
}

/** Breaks the line, or leaves a gap, before a sign. From the last to the first: places count what stands before them. */
function insertAt(content: Node, place: number, gap?: number): void {
  let before = 0;
  const node = textsIn(content).find((each) => {
    before += each.length;
    return before > place;
  })!;
  const inside = place - (before - node.length);
  let first: ChildNode = inside ? node.splitText(inside) : node;
  while (!first.previousSibling && first.parentNode !== content) first = first.parentElement!;
  const made = document.createElement(gap ? 'span' : 'br');
  if (gap) made.style.paddingLeft = `${gap.toFixed(2)}em`;
  first.before(made);
}
