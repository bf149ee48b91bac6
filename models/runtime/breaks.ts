/** Sentences that break at the same words, however long their numbers are: else a drag throws words from line to line. */

/** What a drag changes in a sentence: its numbers, and whether they are exact. */
const CHANGES = /[=≈]|\(−[\d.]+\)|−?\d[\d.]*/g;

/** What a text has in common with those that differ in nothing else. */
const frameOf = (text: string) => text.replace(CHANGES, (found) => (/\d/.test(found) ? '0' : '='));

const partsOf = (text: string) => text.match(CHANGES) ?? [];

/** In digits. */
const widthOf = (found: string) =>
  found === '≈' ? 2 : found.length - 0.5 * (found.match(/[.()]/g)?.length ?? 0);

/** For each frame one text, in which each number is the longest of all. */
export function longestOf(texts: Iterable<string>): string[] {
  const longest = new Map<string, string[]>();
  for (const text of texts) {
    const frame = frameOf(text);
    const parts = partsOf(text);
    const known = longest.get(frame) ?? parts;
    longest.set(
      frame,
      parts.map((part, i) => (widthOf(part) > widthOf(known[i]) ? part : known[i])),
    );
  }
  return [...longest].map(([frame, parts]) => {
    let i = 0;
    return frame.replace(/[0=]/g, () => parts[i++]);
  });
}

/** Where in a text each sign of its frame stands. */
function signs(text: string): number[] {
  const places: number[] = [];
  let from = 0;
  for (const { 0: found, index } of text.matchAll(CHANGES)) {
    while (from <= index) places.push(from++);
    from = index + found.length;
  }
  while (from < text.length) places.push(from++);
  return places;
}

/** By frame, the signs with which the lines after the first begin, and the longest numbers that fit between them. */
export type Breaks = Map<string, { begins: number[]; parts: string[] }>;

function textsIn(root: Node): Text[] {
  const walker = document.createTreeWalker(root, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  return texts;
}

/** Where the sign at a place of the whole text stands. */
function textAt(root: Node, place: number): [node: Text, inside: number] {
  let before = 0;
  const node = textsIn(root).find((each) => {
    before += each.length;
    return before > place;
  })!;
  return [node, place - (before - node.length)];
}

/** Reads where the lines of these paragraphs begin. */
export function readBreaks(paragraphs: Iterable<Element>): Breaks {
  const breaks: Breaks = new Map();
  const range = document.createRange();
  for (const paragraph of paragraphs) {
    const text = paragraph.textContent ?? '';
    if (!/\d/.test(text)) continue;
    const begins: number[] = [];
    let before = 0;
    let [left, bottom] = [Infinity, -Infinity];
    for (const node of textsIn(paragraph)) {
      // The two parts of a fraction stand on one line.
      for (let i = 0; i < node.length && !node.parentElement!.closest('.bd-frac'); i++) {
        range.setStart(node, i);
        range.setEnd(node, i + 1);
        const sign = range.getBoundingClientRect();
        if (!sign.width) continue;
        if (sign.left < left && sign.top > bottom - sign.height / 2 && bottom > 0) begins.push(before + i);
        [left, bottom] = [sign.left, sign.bottom];
      }
      before += node.length;
    }
    const places = signs(text);
    breaks.set(frameOf(text), {
      begins: begins.map((place) => places.indexOf(place)).filter((sign) => sign > 0),
      parts: partsOf(text),
    });
  }
  return breaks;
}

/** Breaks a text's lines where the longest one of its frame does. */
export function breakLines(content: Node, breaks: Breaks): void {
  const text = content.textContent ?? '';
  const known = breaks.get(frameOf(text));
  if (!known || partsOf(text).some((part, i) => widthOf(part) > widthOf(known.parts[i]))) return;
  const places = signs(text);
  for (const sign of known.begins) {
    const [node, inside] = textAt(content, places[sign]);
    let first: ChildNode = inside ? node.splitText(inside) : node;
    while (!first.previousSibling && first.parentNode !== content) first = first.parentElement!;
    if (first.previousSibling?.nodeName !== 'BR') first.before(document.createElement('br'));
  }
}

/** Up to the next word: "2.5x + 1" opens no gap inside "2.5x", and a full stop stays with its number. */
const TOKEN = /[^\s\u4e00-\u9fff\uff00-\uffef、。「」]*[，。：；、]?/y;

/** An exponent's size. */
const EXPONENT = 0.72;

/** By frame, how wide each number and its decimals were since a finger took hold of something, in digits. */
const decimals = new Map<string, { whole: number; part: number }[]>();

export const forgetDecimals = (): void => decimals.clear();

/** Leaves each number the room of the decimals that it had: what stands behind it does not move when they end in 0. */
export function holdDecimals(content: Node, breaks: Breaks): void {
  const text = content.textContent ?? '';
  const frame = frameOf(text);
  const longest = breaks.get(frame)?.parts.map(widthOf);
  const known = decimals.get(frame) ?? [];
  const gaps = new Map<number, number>();
  const widths = [...text.matchAll(CHANGES)].map(({ 0: found, index }, i) => {
    const now = { whole: widthOf(found), part: widthOf(/\.\d*/.exec(found)?.[0] ?? '') };
    const { whole, part } = known[i] ?? now;
    // Its line has no more room than the longest number takes.
    const gap = Math.min(part - now.part, Math.min(whole, longest?.[i] ?? whole) - now.whole);
    TOKEN.lastIndex = index + found.length;
    const end = TOKEN.lastIndex + TOKEN.exec(text)![0].length;
    if (gap > 0) {
      const raised = textAt(content, index)[0].parentElement?.closest('sup');
      gaps.set(end, (gaps.get(end) ?? 0) + gap * (raised ? EXPONENT : 1));
    }
    return { whole: Math.max(whole, now.whole), part: Math.max(part, now.part) };
  });
  decimals.set(frame, widths);
  for (const [end, width] of gaps) {
    const [node, inside] = textAt(content, end - 1);
    let last: ChildNode = node;
    if (inside < node.length - 1) node.splitText(inside + 1);
    else while (!last.nextSibling && last.parentNode !== content) last = last.parentElement!;
    if (!last.nextSibling || last.nextSibling.nodeName === 'BR') continue;
    const gap = document.createElement('span');
    gap.style.paddingLeft = `${width}ch`;
    last.after(gap);
  }
}
