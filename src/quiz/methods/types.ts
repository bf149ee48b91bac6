import type { Question } from '../../lecture/types';

/** In the order of the list page. */
export const METHOD_CATEGORIES = [
  '三角',
  '解三角形',
  '立体几何',
  '数列',
  '计数原理',
  '解析几何',
  '导数',
  '不等式',
  '最值问题',
  '应试妙招',
] as const;

export const METHOD_LEVELS = ['必会', '进阶'] as const;

/** One solving method of senior mathematics. Every text is page markup of our own, with formulas between dollar signs. */
export interface MethodCard {
  /** Its name. */
  n: string;
  cat: (typeof METHOD_CATEGORIES)[number];
  lv: (typeof METHOD_LEVELS)[number];
  /** Stands below the name in the list, and only there. */
  sub: string;
  /** The points whose lectures teach what it builds on. */
  rel?: string[];
  one: string;
  /** What in a problem calls for it. */
  sig: string;
  steps: string[];
  /** A worked example. */
  eg: string;
  pit: string;
  chk?: Question;
}

/** The questions of a lecture in their order; the last three are its quiz. */
export const QUESTION_SLOTS = ['diag', 'ask', 'ex', '40', '41', '42'] as const;

/** Which card each question of a lecture uses. */
export type MethodLinks = Partial<Record<(typeof QUESTION_SLOTS)[number], string>>;
