import { CALLED } from '../../generated/search';
import { bare, compact, cutsWord, holds, renamed } from '../base/searched';

/** Longer pieces are found as two. */
const LONGEST = 8;
const MOST = 8;
/** Nobody finds more by typing more. */
const LONGEST_QUERY = 16;

/** What pupils type, as it is searched, in the words of the books. */
export const inBookWords = (typed: string): string[] => renamed(compact(typed), CALLED);

interface Said {
  letters: number;
  /** Of two texts that say as many letters, the one with longer pieces says more. */
  worth: number;
}

/** What a text says of the words, in pieces of two letters or more; `cuts` tells where none may begin or end. */
function said(words: string, text: string, cuts: readonly boolean[]): Said {
  const most: Said[] = [
    { letters: 0, worth: 0 },
    { letters: 0, worth: 0 },
  ];
  for (let end = 2; end <= words.length; end++) {
    let best = most[end - 1]!;
    for (let from = end - 2; from >= Math.max(0, end - LONGEST); from--) {
      if (!text.includes(words.slice(from, end))) break;
      if (cuts[from] || cuts[end]) continue;
      const before = most[from]!;
      const letters = end - from;
      const worth = before.worth + 2 * letters - 1;
      if (worth > best.worth) best = { letters: before.letters + letters, worth };
    }
    most.push(best);
  }
  return most.at(-1)!;
}

/** Whether a name is the words but for one letter. Three letters must be the whole name: 二次型 isn't 二次根式. */
function isMistyped(words: string, name: string): boolean {
  const most = words.length > 3 ? name.length - words.length : Number(name.length === words.length) - 1;
  for (let from = 0; from <= most; from++) {
    let wrong = 0;
    for (let at = 0; at < words.length && wrong < 2; at++) wrong += Number(words[at] !== name[from + at]);
    if (wrong < 2) return true;
  }
  return false;
}

interface Entry {
  /** Its title, with it what its page explains by name, a name a line, and all that is searched. */
  key: string;
  names: string;
  all: string;
}

/**
 * For words that stand nowhere as they were typed: what says them in pieces, 全等三角形判定 as 全等, 三角形 and 判定.
 * Nearly all of them stand on its page, and some in its title; or the title alone says most. What the words begin with
 * is what they are about: 椭圆中点弦 leads to the 椭圆, 糖水不等式 not to the 不等式.
 */
export function nearest<T extends Entry>(query: string, entries: readonly T[]): T[] {
  for (const words of inBookWords(query)) {
    const found = nearestTo(words, entries);
    if (found.length) return found;
  }
  return [];
}

function nearestTo<T extends Entry>(typed: string, entries: readonly T[]): T[] {
  // Texts are searched without their formulas: 前 n 项和 stands there as 前项和.
  const words = bare(typed).replace(/([一-龥])[a-z](?=[一-龥])/g, '$1');
  const cuts = Array.from({ length: words.length + 1 }, (_, at) => cutsWord(words, at));
  const near = entries.flatMap((entry) => {
    const title = said(words, entry.key, cuts);
    if (!title.letters) return [];
    const all = said(words, entry.all, cuts);
    const isAbout = title.letters * 2 > words.length || entry.key.includes(words.slice(0, 2));
    const isNear =
      (isAbout && all.letters >= words.length - Number(words.length > 5)) ||
      (words.length > 4 && title.letters * 3 >= words.length * 2) ||
      words.startsWith(entry.key) ||
      entry.names.split('\n').some((name) => name.length > 3 && words.includes(name));
    return isNear ? [{ entry, worth: title.worth + all.worth }] : [];
  });
  return near
    .sort((a, b) => b.worth - a.worth || a.entry.key.length - b.entry.key.length)
    .slice(0, MOST)
    .map(({ entry }) => entry);
}

/** What heads more names says nothing by itself: 不等式, and of two letters 函数 and 方程. */
const MOST_SHORT = 3;

/**
 * Where nothing is near, pages that say all of the words in pieces, 顺水逆水 as 顺水 and 逆水; else those with a name that
 * begins or ends with half of the words or more, 过点求切线 as 求切线; and last those that mention three letters of them.
 */
export function partly<T extends Entry & { lines: string }>(query: string, entries: readonly T[]): T[] {
  const words = bare(compact(query)).slice(0, LONGEST_QUERY);
  if (words.length < 3 || !/[一-龥]{2}/.test(words)) return [];
  const whole = entries.filter(({ all }) => words.length > 3 && holds(all, words));
  if (whole.length) {
    const cuts = Array.from({ length: words.length + 1 }, () => false);
    const worth = new Map(whole.map((entry) => [entry, said(words, entry.all, cuts).worth]));
    return whole.sort((a, b) => worth.get(b)! - worth.get(a)!).slice(0, MOST);
  }
  const heads = (part: string) =>
    entries.filter(({ lines }) => lines.includes(`\n${part}`) || lines.includes(`${part}\n`));
  // A page ends with asides.
  const mentions = (part: string) => {
    const saying = part.length > 2 ? entries.filter(({ all }) => all.includes(part)) : [];
    const place = ({ all }: T) => all.indexOf(part) / all.length;
    return saying.length > MOST ? saying : saying.sort((a, b) => place(a) - place(b));
  };
  for (const saying of [heads, mentions])
    for (const alike of partsOf(words)) {
      const hits = alike.map(saying).filter(({ length }) => length && length <= MOST);
      const [rarest] = hits.sort((a, b) => a.length - b.length);
      if (rarest && (alike[0]!.length > 2 || rarest.length <= MOST_SHORT)) return rarest;
    }
  return [];
}

/** The parts that make about half of the words or more, the longest first. */
function partsOf(words: string): string[][] {
  const lengths = Array.from({ length: words.length - 1 }, (_, less) => words.length - 1 - less);
  return lengths
    .filter((length) => length * 2 >= words.length || (length > 2 && length * 2.5 >= words.length))
    .map((length) =>
      Array.from({ length: words.length - length + 1 }, (_, from) => words.slice(from, from + length)).filter(
        (part) => /[一-龥]{2}|^[a-z]{4,}$/.test(part) && !/^[的和斯尔]|的$/.test(part),
      ),
    );
}

/** What was meant by 等差数例, 勾股定力 or 二面脚. */
export function meant<T extends Entry>(query: string, entries: readonly T[]): T[] {
  const words = compact(query);
  if (words.length < 3) return [];
  return entries.filter(({ key }) => isMistyped(words, key)).slice(0, MOST);
}
