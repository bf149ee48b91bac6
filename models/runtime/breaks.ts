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
    let before = 0;
    const node = textsIn(content).find((each) => {
      before += each.length;
      return before > places[sign];
    })!;
    const inside = places[sign] - (before - node.length);
    let first: ChildNode = inside ? node.splitText(inside) : node;
    while (!first.previousSibling && first.parentNode !== content) first = first.parentElement!;
    if (first.previousSibling?.nodeName !== 'BR') first.before(document.createElement('br'));
  }
}
