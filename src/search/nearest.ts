import { CALLED } from '../../generated/search';
import { compact } from './text';

/** What pupils add to the name of a thing: 全等三角形的判定定理, 行程问题. */
const ENDING = /(?:方法|公式|定理|问题|题型|技巧|大题|怎么.*|法|题)$/;
/** Longer pieces are found as two. */
const LONGEST = 8;
const MOST = 8;

/** What pupils type, as it is searched, in the words of the books. */
export const inBookWords = (typed: string): string =>
  Object.entries(CALLED).reduce((left, [said, name]) => left.replaceAll(said, name), typed);

interface Said {
  letters: number;
  /** Of two texts that say as many letters, the one with longer pieces says more. */
  worth: number;
}

/** What a text says of the words, in pieces of two letters or more. */
function said(words: string, text: string): Said {
  const most: Said[] = [
    { letters: 0, worth: 0 },
    { letters: 0, worth: 0 },
  ];
  for (let end = 2; end <= words.length; end++) {
    let best = most[end - 1]!;
    for (let from = end - 2; from >= Math.max(0, end - LONGEST); from--) {
      if (!text.includes(words.slice(from, end))) break;
      const before = most[from]!;
      const letters = end - from;
      const worth = before.worth + 2 * letters - 1;
      if (worth > best.worth) best = { letters: before.letters + letters, worth };
    }
    most.push(best);
  }
  return most.at(-1)!;
}

interface Entry {
  /** Its title, its text and the chapters of its book, as they are searched. */
  key: string;
  k: string;
  c: string;
}

/**
 * For words that stand nowhere as they were typed: what says them in pieces, 全等三角形判定 as 全等, 三角形 and 判定.
 * Nearly all of them stand on its page, and some in its title; or the title alone says most. Mistyped words, such as
 * 等差数例, are found only `loosely`: half of them in a title will do.
 */
export function nearest<T extends Entry>(query: string, entries: readonly T[], loosely = false): T[] {
  // Texts are searched without their formulas: 前 n 项和 stands there as 前项和.
  const typed = inBookWords(compact(query)).replace(/([一-龥])[a-z](?=[一-龥])/g, '$1');
  const words = typed.replace(ENDING, '') || typed;
  const isLong = words.length > 4;
  const near = entries.flatMap((entry) => {
    const title = said(words, entry.key);
    if (!title.letters) return [];
    const all = said(words, `${entry.key}\n${entry.k}\n${entry.c}`);
    const isNear =
      all.letters >= words.length - Number(isLong) ||
      (isLong && title.letters * 3 >= words.length * 2) ||
      (loosely && title.letters * 2 >= words.length) ||
      words.includes(entry.key);
    return isNear ? [{ entry, worth: title.worth + all.worth }] : [];
  });
  return near
    .sort((a, b) => b.worth - a.worth || a.entry.key.length - b.entry.key.length)
    .slice(0, MOST)
    .map(({ entry }) => entry);
}
