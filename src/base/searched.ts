import { inBookWords } from './book-words';
import { withFormula } from './one-line';

/** Texts as the search compares them, and how well each fits what somebody typed. */

/** 排列组合 is printed as 排列、组合, 点到直线距离 with a 的, 图像 as 图象, 直线与圆 as 直线和圆; many write 玄 for 弦, 涵 for 函. */
const AS_PRINTED = { 像: '象', 与: '和', 钩: '勾', 做: '作', 玄: '弦', 涵: '函' } as Record<string, string>;

/** f'(x) is another thing than f(x), while L'Hospital is also written without the sign. */
const DERIVATIVE = /(^|[^a-z])([a-z])['’′]+(?=\(|$)/g;

/** A text as it is searched, and as the learner's words are compared with it: lower case, without accents, blanks and dashes. */
export const compact = (text: string): string =>
  inBookWords(text.normalize('NFKC').replace(/\s/g, ''))
    .toLowerCase()
    .replace(/[à-ž]/g, (letter) => letter.normalize('NFD')[0]!)
    .replace(DERIVATIVE, '$1$2′')
    .replace(/[、的’'·^_]+|[—–-]+(?!\d)|[像与钩做玄涵]/g, (found) => AS_PRINTED[found] ?? '');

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
  /** Its title and what pupils call it, and what it explains by name, all compact. */
  names: readonly string[];
  explains: readonly string[];
  /** All that is said of it, its names too. */
  k: string;
  formulas: readonly string[];
}

/** Packs hold names and formulas a line each. */
export const linesOf = (text = ''): string[] => (text ? text.split('\n') : []);

export interface Hit<T> {
  entry: T;
  worth: number;
  /** It says the words as they were typed. */
  holds: boolean;
}

/** What somebody asks with, wants of a thing or complains of says nothing of the thing. */
const ASKED =
  /老师|作业|第.{1,2}题|老是|总是|[算做]错|不会做?|[没不](?:[听讲看学])?懂|请问|(?:为(?:什么|啥)|怎么样?|怎样|如何)(?:要?学|求|算)?|(?:到底|究竟)?是?(?:什么|多少|哪些)(?:意思|是|叫)?|是$|[?？!！。，,呢啊呀吗]|问题|题型|大题|压轴|专题|技巧|方法|口诀|总结|知识点|易错点?|例题|练习|教案|教学设计|导入/g;

/** A piece of the typed words, and which of their letters it counts for. */
interface Piece {
  said: string;
  from: number;
  to: number;
}

/** Two characters each, since Chinese words have no ends; what else is written between them is one piece, as weighty. */
const piecesOf = (words: string): Piece[] =>
  [...words.matchAll(/[一-龥]+|[^一-龥]+/g)].flatMap(({ 0: run, index }) => {
    const isChinese = /[一-龥]{2}/.test(run);
    const pieces = isChinese ? Array.from(run.slice(1), (_, at) => run.slice(at, at + 2)) : [run];
    return pieces.map((said, at) => {
      const from = index + at;
      return { said, from, to: from + Math.min(2, said.length) };
    });
  });

/** One or two letters are said only where a word begins, or Dirichlet would say HL. */
const says = (text: string, words: string): boolean =>
  text.includes(words) && (!/^[a-z]{1,2}$/.test(words) || new RegExp(`(?:^|[^a-z])${words}`).test(text));

/** What stands nowhere is rarer than all that does. */
const UNKNOWN = 5;
/** Below it, nothing but what holds the words is an answer. */
const FLOOR = 0.35;

/**
 * What fits the typed words, the best first. A name fits by the share of them that it says, a rare piece counting
 * more than a common one, and a little by how much else it says; the text counts beside the best name.
 */
export function ranked<T extends Findable>(
  typed: string,
  all: readonly T[],
  nearness: (entry: T) => number = () => 1,
): Hit<T>[] {
  const asTyped = compact(typed);
  const words = compact(typed.replace(ASKED, ' ')) || asTyped;
  const pieces = piecesOf(words);
  const saidIn = all.map(({ k }) => pieces.filter((piece) => says(k, piece.said)));
  /** Of each letter, as of the commonest piece that holds it. */
  const rarity: number[] = Array(words.length).fill(0);
  for (const piece of pieces) {
    const saying = saidIn.filter((said) => said.includes(piece)).length;
    const rare = Math.min(UNKNOWN, Math.log((all.length + 1) / saying));
    for (let at = piece.from; at < piece.to; at++) rarity[at] = Math.min(rarity[at] || rare, rare);
  }
  const whole = rarity.reduce((sum, rare) => sum + rare, 0);
  const share = (pieces: readonly Piece[]) => {
    let [sum, end] = [0, 0];
    for (const { from, to } of pieces)
      for (let at = Math.max(end, from); at < to; end = ++at) sum += rarity[at]!;
    return sum / whole;
  };
  const written = withFormula(typed, all);
  const apart = typed.trim().split(/\s+/).map(compact);
  const hits = all.map((entry, at): Hit<T> => {
    const said = saidIn[at]!;
    const fit = (name: string) =>
      (share(said.filter((piece) => says(name, piece.said))) *
        (0.6 + 0.4 * Math.min(1, words.length / name.length))) **
      3;
    const best = (names: readonly string[]) => (said.length ? Math.max(0, ...names.map(fit)) : 0);
    const worth = best(entry.names) + (best(entry.explains) + share(said)) / 2;
    return {
      entry,
      worth: Math.max(worth, written.get(entry) ?? 0) * nearness(entry),
      holds:
        written.has(entry) ||
        [[words], [asTyped], apart].some((said) => said.every((part) => says(entry.k, part))),
    };
  });
  return hits.filter(({ worth, holds }) => holds || worth > FLOOR).sort((a, b) => b.worth - a.worth);
}
