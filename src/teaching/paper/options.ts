import { letter } from '../../base/text';
import { withoutLetters } from '../../quiz/option-letters';
import type { PaperItem } from './state';

/** The options that an answer names, however it is typed: "AC", "a,c", "A、C". None for an answer in words. */
export function lettersIn({ type, ans }: PaperItem): string[] {
  const letters = ans
    .normalize('NFKC')
    .toUpperCase()
    .replace(/[\s,;、.和]/g, '');
  return type === '单选' && /^[A-H]+$/.test(letters) ? [...new Set(letters)].sort() : [];
}

export const filled = ({ opts = [] }: Pick<PaperItem, 'opts'>) =>
  withoutLetters(opts)
    .map((text, place) => ({ text, typed: letter(place) }))
    .filter(({ text }) => text.trim());

/** Letters of the answer for which no option was written. */
function lettersAstray(item: PaperItem): string[] {
  const options = filled(item).map(({ typed }) => typed);
  return options.length ? lettersIn(item).filter((name) => !options.includes(name)) : [];
}

/** Says so where the question can be changed. */
export function astrayNote(item: PaperItem): string {
  const names = lettersAstray(item).join('、');
  return names && `<p class="remark gold">答案里有 ${names}，选项 ${names} 却是空的。</p>`;
}

/**
 * The options that are printed. An empty one moves those after it up, unless the answer names it: then each keeps its
 * letter, or the answer would point at a wrong one.
 */
export function printed(item: PaperItem) {
  const keeps = lettersAstray(item).length > 0;
  return filled(item).map((option, i) => ({ ...option, sign: keeps ? option.typed : letter(i) }));
}

/** The key names the letters on the sheet. */
export function answerOnSheet(item: PaperItem): string {
  const [names, options] = [lettersIn(item), printed(item)];
  if (!names.length || !options.length || lettersAstray(item).length) return item.ans;
  return options.flatMap(({ typed, sign }) => (names.includes(typed) ? sign : [])).join('');
}
