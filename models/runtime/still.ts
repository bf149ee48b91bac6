/**
 * Words that stand still while a drag changes the numbers before them. What a number lacks against the longest one that
 * the drag brings to its place follows it unseen. So a line is always as wide, and the browser always breaks it alike.
 */

/** A number and what belongs to it: "2.5x", "P(5, 0)", "≈ 1.41". */
const NUMBER = /(?:[=≈] )?(?:\([^()}\u3000-\u9fff\uff00-\uffef]*\)|[^\s}\u3000-\u9fff\uff00-\uffef])+/g;

/** Texts have the same frame if they differ in nothing but numbers. */
const frameOf = (text: string) => text.replace(NUMBER, '0');

/** Digits and letters are equally wide; these signs are not. */
const SIGNS = '0−=≈×÷.,:;()[]|/° ';

/** Until a text is set, private characters from this one on stand for its unseen signs. */
const UNSEEN = 0xe000;

const unseen = (text: string) =>
  text.replace(/[^\ue000-\ue0ff]/g, (sign) => {
    const place = SIGNS.indexOf(sign === '+' ? '−' : sign);
    return String.fromCharCode(UNSEEN + Math.max(0, place));
  });

/** Those of the unseen signs that a text lacks. */
const lacking = (text = '', signs = '') =>
  Array.from(unseen(text)).reduce((rest, sign) => rest.replace(sign, ''), signs);

/** Returns what fills up the numbers of a text to the longest among these with its frame. */
export function fillAmong(texts: readonly string[]): (text: string) => string {
  const longest = new Map<string, string[]>();
  for (const text of texts) {
    const frame = frameOf(text);
    const known = longest.get(frame) ?? [];
    const numbers = text.match(NUMBER) ?? [];
    longest.set(
      frame,
      numbers.map((number, i) => lacking(known[i], unseen(number)) + (known[i] ?? '')),
    );
  }
  return (text) => {
    const signs = longest.get(frameOf(text)) ?? [];
    let i = 0;
    return text.replace(NUMBER, (number) => number + lacking(number, signs[i++]));
  };
}

/** One text of each frame. */
export const oneOfEach = (texts: readonly string[]) =>
  Array.from(new Map(texts.map((text) => [frameOf(text), text])).values());

/** Hides the unseen signs of a text that has been set, behind the punctuation that follows them. */
export const hideUnseen = (markup: string) =>
  markup.replace(/([\ue000-\ue0ff]+)((?:<\/span>)*[，。：；、）」]+)?/g, (_, signs: string, after = '') => {
    const room = Array.from(signs, (sign) => SIGNS[sign.charCodeAt(0) - UNSEEN]).join('');
    return `${after}<i data-room="${room}"></i>`;
  });
