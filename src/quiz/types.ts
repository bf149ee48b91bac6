/** What decides how a question is answered and judged. */
export type Kind = 'single' | 'multi' | 'blank' | 'calc';

/** A question of a set; its kind is that of the set's type. Texts hold TeX between dollar signs. */
export interface QuestionItem {
  q: string;
  /** Four, for the kinds "single" and "multi". */
  opts?: string[];
  /** The index of the right option, all of them in rising order, or the answer's text. */
  ans: number | number[] | string;
  /** The theorems and formulas that the answer uses. */
  use?: string;
  why: string;
  /** Questions from elsewhere may say themselves what they are about, and of which kind. */
  kp?: string;
  type?: string;
}

/** A set as the learner's bank keeps it. */
export interface QuestionSet {
  id: string;
  at: number;
  /** The id of its question type. */
  type: string;
  /** The type's name when the set was made. */
  tn: string;
  /** The points that it asks about. */
  ids: string[];
  /** How many questions were asked for. */
  n: number;
  items: QuestionItem[];
  /** Which model wrote it, and how long that took (ms). */
  model: string;
  ms: number;
  /** When a question was starred, by its index. */
  stars?: Record<string, number>;
  /** When one was taken off: another device may still have it. */
  unstarred?: Record<string, number>;
}

/** What exports and uploads read of a set. */
export type OpenSet = Pick<QuestionSet, 'at' | 'type' | 'tn' | 'ids' | 'n' | 'items'>;
