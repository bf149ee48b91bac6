import { esc, mat } from '../base/text';

/** Chinese and its punctuation; what stands between is a formula or a foreign word. */
const FOREIGN =
  /([^\s\u2014-\u2027\u2e80-\uffef](?:[^\u2014-\u2027\u2e80-\uffef]*[^\s\u2014-\u2027\u2e80-\uffef])?)/;
const LONGEST = 26;

/** Plain text with Unicode formulas. No line break tears a formula that fits on a line. */
export const plain = (text: string): string =>
  text
    .split(FOREIGN)
    .map((part, i) => {
      const markup = mat(esc(part));
      return i % 2 && /[ /]/.test(part) && part.length <= LONGEST
        ? `<span class="nb">${markup}</span>`
        : markup;
    })
    .join('');
