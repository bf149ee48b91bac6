import { letter } from '../base/text';

const LETTERED = /^\s*[（(]?([A-DＡ-Ｄ])\s*([.．、：:）)])\s*(\S.*)/s;
const LIST = /^[A-H]\s*(?:$|[、和与一-龥])/;

/** Options that came with their letters, "A. …", "B. …": the pages put their own before them. Empty ones don't count. */
export function withoutLetters(opts: readonly string[]): string[] {
  const cut = opts.map((opt, i) => {
    const [, name = '', sign = '', rest = ''] = LETTERED.exec(opt) ?? [];
    const isOwn = name.normalize('NFKC') === letter(i);
    return { rest: isOwn ? rest : '', isList: sign === '、' && LIST.test(rest) && rest[0] !== letter(i) };
  });
  const written = cut.filter((_, i) => opts[i]!.trim());
  // "A、B 的中点", "B、C 的中点" …: there the letters are points.
  const isLettered = written.every(({ rest }) => rest) && !written.every(({ isList }) => isList);
  return isLettered ? cut.map(({ rest }) => rest) : [...opts];
}

const FOUR = /^\s*[AＡ]\s*([.．、])(.+?)[BＢ]\s*\1(.+?)[CＣ]\s*\1(.+?)[DＤ]\s*\1(.+)$/s;

/** All four options of a question, copied in one go; nothing for a text that is one of them. */
export const fourOptions = (text: string): string[] | undefined =>
  FOUR.exec(text)
    ?.slice(2)
    .map((opt) => opt.trim());

const LONG = 10;
/** About what is printed of a text: a command is a sign, braces and blanks are nothing. */
const lengthOf = (text: string) => text.replace(/\\[a-z]+/gi, '=').replace(/[${}\s]/g, '').length;

/** Long ones stand two in a row on paper instead of four. */
export const areLong = (opts: readonly string[]): boolean => opts.some((text) => lengthOf(text) > LONG);
