export type Band = 'gen' | 'cet4' | 'cet6';
export type Length = 'short' | 'mid' | 'long';
/** Word classes as word books and stories write them, in the order of the options that ask for one. */
export type WordClass = 'n.' | 'v.' | 'adj.' | 'adv.';

export interface CoreWord {
  w: string;
  pos: string;
  cn: string;
  /** A common collocation. */
  col: string;
}

export interface DetailQuestion {
  q: string;
  opts: string[];
  /** The right option, from 0. */
  ans: number;
  why: string;
}

export interface ClassItem {
  w: string;
  /** The word's class: 0 noun, 1 verb, 2 adjective, 3 adverb. */
  ans: number;
  hint: string;
}

/** A sentence worth using again. */
export interface GoldSentence {
  /** As it stands in the text. */
  s: string;
  pat: string;
  cn: string;
  use: string;
}

export interface Story {
  id: string;
  band: Band;
  len: Length;
  title: string;
  scene: string;
  level: string;
  /** In the stored form of `paragraph.ts`: text in which core words are bold. */
  paras: string[];
  words: CoreWord[];
  questions: DetailQuestion[];
  pos: ClassItem[];
  gems: GoldSentence[];
  /** What words mean in this story alone, and its names; the glossary has the others. */
  here?: Record<string, GlossaryEntry>;
  /** Written by the AI. */
  ai?: true;
  /** Comes from the public library. */
  pub?: true;
  at?: unknown;
}

/** What a tapped word means that is no core word of its story. */
export interface GlossaryEntry {
  /** Also "prep.", "pron." and the like, which no question asks for. */
  pos: string;
  cn: string;
  /** All that it commonly means, a meaning for each class, the commonest first; absent where that is no more. */
  all?: readonly Pick<GlossaryEntry, 'pos' | 'cn'>[];
}
