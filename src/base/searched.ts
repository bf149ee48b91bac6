import { inBookWords, PEOPLE } from './book-words';
import { pairs } from './spoken-signs';

/** Texts as the search compares them, and how well each fits what somebody typed. */

/** What somebody asks with, wants of a thing or complains of says nothing of the thing. */
const ASKED =
  /老师|作业|知识点(?:归纳)?|总结|练习题?|第.{1,2}题|老是|总是|[算做]错|不会做?|[没不](?:[听讲看学])?懂|请问|(?:为(?:什么|啥)|怎么样?|怎样|如何|咋)(?:要?学|求|算)?|(?:到底|究竟)?是?(?:什么|啥|多少|哪些)(?:意思|是|叫)?|是$|[?？！。，,呢啊呀吗]|问题|题型|大题|压轴|专题|技巧|方法|口诀|易错点?|例题|教案|教学设计|导入/g;

/** How the books print what is typed otherwise, also by slip; phones hide Greek letters and signs. */
const PRINTED = pairs(`像 象 与 和 钩 勾 做 作 玄 弦 涵 函 型 形 总结 小结 知识点 小结 练习 复习
  α a β b γ c ω w φ p θ x σ ∑ △ δ 根号 √ sqrt √ ∫∫ ∬ <= ≤ >= ≥ ≦ ≤ ⩽ ≤ ≧ ≥ ⩾ ≥ − - – - ∘ ° ∣ | ’ ′ ' ′`);
const OTHERWISE = new RegExp([...PRINTED.keys()].join('|'), 'g');

/** Any number may stand for another, but none in an exponent, an index or an angle. */
const FREE = /(^|[^a-z\d.)^])\d+(?![\d.°])/g;

/**
 * A text as it is searched, and as the learner's words are compared with it: lower case, without accents, blanks and
 * signs that many leave out, x² as x2. Only sin²x keeps its "^", since sin2x is another thing.
 */
export const compact = (text: string): string =>
  inBookWords(
    text
      .replace(/[⁰¹²³⁴-⁹⁻ⁿˣᵃᵇᵐ]+/g, '^$&')
      .normalize('NFKC')
      .replace(/\s/g, ''),
  )
    .toLowerCase()
    .replace(/(\d)度/g, '$1°')
    .replace(/[à-ž]/g, (letter) => letter.normalize('NFD')[0]!)
    .replace(OTHERWISE, (found) => PRINTED.get(found)!)
    .replace(/[、的·*×_,，;{}$&]|—+|\^(?=°)/g, '')
    .replace(/(sin|cos|tan)|([a-z])\^(?=\d)/g, '$1$2')
    .replace(/([a-z]{4})-(?=[a-z])|′(?=[a-z]{4})/g, '$1')
    .replace(FREE, '$1#');

/** Inline formulas vanish, display formulas keep their letters, commands and braces go. */
export const searchable = (text: string): string =>
  compact(
    text
      .replace(/\$[^$]*\$/g, ' ')
      .replace(/\\[a-zA-Z]+/g, ' ')
      .replace(/[{}\\]/g, ' '),
  );

/** Something to be found. */
export interface Findable {
  /** Its title and what pupils call it, and what it explains by name or formula, all compact. */
  names: readonly string[];
  explains: readonly string[];
  /** All that is said of it, its names too. */
  k: string;
}

/** Packs hold names a line each. */
export const linesOf = (text = ''): string[] => (text ? text.split('\n') : []);

export interface Hit<T> {
  entry: T;
  worth: number;
  /** It says the words as they were typed. */
  holds: boolean;
}

/** What is compared in one: a character, or a word in Latin letters. */
const WORD = `${PEOPLE}|sin|cos|tan|ln|log|lim`;
const SIGN = new RegExp(`${WORD}|(?:(?!${WORD})[a-z]){4,}|.`, 'gu');

/** A piece of the typed words, which of their signs it covers, and what says it. */
interface Piece<T> {
  said: string;
  on: Set<T>;
  from: number;
  to: number;
}

/** So many pages say a piece by chance. */
const CHANCE = 5;
/** Just above what s=vt finds. Of a long question, an answer may say a smaller share. */
const FLOOR = 0.64;

/**
 * What fits the typed words, the best first. They are compared two signs at a time, since Chinese words have no ends;
 * a sign that stands nowhere beside its neighbours counts alone. A name fits by the share of the words that it says,
 * a rare piece counting more than a common one, and a little by how much else it says; the text counts beside it.
 */
export function ranked<T extends Findable>(
  typed: string,
  all: readonly T[],
  nearness: (entry: T) => number = () => 1,
): Hit<T>[] {
  const parts = (typed.replace(ASKED, ' ').trim() || typed)
    .split(/\s+(?=[一-龥])/)
    .map(compact)
    .filter(Boolean);
  const words = parts.join('');
  const signs = words.match(SIGN);
  if (!signs) return [];
  /** Of each sign, as of the commonest piece that covers it. */
  const rarity = signs.map(() => Infinity);
  const piecesOf = (length: number) =>
    signs.flatMap((_, from): Piece<T>[] => {
      const to = from + length;
      if (to > signs.length || (length === 1 && rarity[from]! < Infinity)) return [];
      const said = signs.slice(from, to).join('');
      const on = new Set(all.filter(({ k }) => k.includes(said)));
      if (length > 1 && !on.size) return [];
      const rare = Math.log((all.length + CHANCE + 1) / (on.size + CHANCE));
      for (let at = from; at < to; at++) rarity[at] = Math.min(rarity[at]!, rare);
      return [{ said, on, from, to }];
    });
  const pieces = [...piecesOf(2), ...piecesOf(1)].sort((a, b) => a.from - b.from);
  const whole = rarity.reduce((sum, rare) => sum + rare, 0);
  const share = (said: readonly Piece<T>[]) => {
    let [sum, end] = [0, 0];
    for (const { from, to } of said)
      for (let at = Math.max(end, from); at < to; end = ++at) sum += rarity[at]!;
    return sum / whole;
  };
  const hits = all.map((entry): Hit<T> => {
    const said = pieces.filter(({ on }) => on.has(entry));
    const fit = (name: string) =>
      (share(said.filter((piece) => name.includes(piece.said))) *
        (0.8 + 0.2 * Math.min(1, words.length / name.length))) **
      4;
    const best = (names: readonly string[]) => (said.length ? Math.max(0, ...names.map(fit)) : 0);
    const worth = best(entry.names) + (best(entry.explains) + share(said)) / 2;
    return { entry, worth: worth * nearness(entry), holds: parts.every((part) => entry.k.includes(part)) };
  });
  const found = hits.filter(({ worth, holds }) => holds || worth * Math.sqrt(signs.length) > FLOOR);
  const meant = found.length ? '' : unslipped(words, all);
  if (meant) return ranked(meant, all, nearness).map((hit) => ({ ...hit, holds: false }));
  return found.sort((a, b) => b.worth - a.worth);
}

/** The names that differ in one character: phones offer words that sound alike, as 内措角 for 内错角. */
function unslipped(words: string, all: readonly Findable[]): string {
  if (!/^[一-龥]{3,}$/.test(words)) return '';
  const names = all.flatMap(({ names, explains }) => [...names, ...explains]).join('\n');
  const ways = Array.from(words, (_, at) => `${words.slice(0, at)}[一-龥]${words.slice(at + 1)}`);
  return [...new Set(names.match(new RegExp(ways.join('|'), 'g')))].join(' ');
}
