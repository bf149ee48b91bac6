/** What the catalogue must come to, book by book, in catalogue order. */
interface BookPlan {
  points: number;
  hidden: number;
  tricks: number;
  id: RegExp;
  /** Points per chapter that quizzes can draw on, where every one of them has a chapter number. */
  quizGroups?: number[];
  /** Full lectures and quick cards per chapter, from `firstChapter` on. */
  lectures?: number[];
  quickCards?: number[];
  firstChapter?: number;
  index?: IndexPlan;
  contents?: { chapters: number; rows: number; numbered: number };
  /** Set when a book is finished: what is then missing is a fault and stops the build. */
  complete?: true;
}

interface IndexPlan {
  sections: number[];
  items: number[];
  kinds: Partial<Record<string, number>>;
  lastPage: number;
  linked: number;
}

export const CATALOGUE: Record<string, BookPlan> = {
  ana: {
    points: 128,
    hidden: 84,
    tricks: 0,
    id: /^[uq]-[a-z0-9]+$/,
    lectures: [4, 16, 6, 4, 8, 1, 3, 2],
    quickCards: [4, 12, 21, 12, 11, 3, 16, 5],
    index: {
      sections: [2, 4, 4, 5, 6, 3, 6, 2],
      items: [32, 58, 70, 49, 73, 41, 67, 31],
      kinds: { 定义: 39, 定理: 84, 例: 294, 引理: 3, 原文: 1 },
      lastPage: 379,
      linked: 137,
    },
    complete: true,
  },
  alg: { points: 3, hidden: 0, tricks: 0, id: /^a-[a-z0-9]+$/, complete: true },
  wj: {
    points: 45,
    hidden: 45,
    tricks: 0,
    id: /^wj(?:[1-5][1-9a-h]|a1)$/,
    index: {
      sections: [6, 17, 8, 7, 6, 1],
      items: [6, 17, 8, 7, 6, 1],
      kinds: { 原文: 45 },
      lastPage: 172,
      linked: 44,
    },
    complete: true,
  },
  ana2: {
    points: 132,
    hidden: 93,
    tricks: 51,
    id: /^(?:ex|u|q)(?:9|1[0-6])-[a-z0-9]+$/,
    quizGroups: [14, 13, 11, 11, 8, 8, 8, 8],
    lectures: [8, 6, 5, 5, 4, 4, 4, 3],
    quickCards: [6, 7, 6, 6, 4, 4, 4, 5],
    firstChapter: 9,
    index: {
      sections: [5, 5, 3, 7, 5, 5, 3, 5],
      items: [73, 59, 50, 78, 54, 54, 39, 28],
      kinds: { 定义: 56, 定理: 133, 例: 233, 引理: 13 },
      lastPage: 451,
      linked: 435,
    },
    complete: true,
  },
  spc: {
    points: 25,
    hidden: 3,
    tricks: 0,
    id: /^(?:v|sv|sp)-[a-z0-9]+$/,
    quizGroups: [13, 2, 6],
    complete: true,
  },
  prob: {
    points: 11,
    hidden: 0,
    tricks: 0,
    id: /^(?:p|st)-[a-z0-9]+$/,
    quizGroups: [5, 3, 3],
    complete: true,
  },
  alg1: {
    points: 38,
    hidden: 0,
    tricks: 0,
    id: /^d[1-3]-[a-zA-Z0-9]+$/,
    quizGroups: [14, 10, 4],
    complete: true,
  },
  alg2: {
    points: 47,
    hidden: 0,
    tricks: 0,
    id: /^e[1-5]-[a-zA-Z0-9]+$/,
    quizGroups: [6, 5, 5, 8, 8],
    complete: true,
  },
  alg3: {
    points: 30,
    hidden: 0,
    tricks: 0,
    id: /^s[1-3]-[a-zA-Z0-9]+$/,
    quizGroups: [8, 8, 5],
    complete: true,
  },
  geo: {
    points: 43,
    hidden: 0,
    tricks: 0,
    id: /^(?:g[1-3]|zg)-[a-zA-Z0-9]+$/,
    quizGroups: [15, 13, 4],
    complete: true,
  },
  plg: { points: 52, hidden: 0, tricks: 0, id: /^(?:ap[1-4]|zg2)-[a-zA-Z0-9]+$/, complete: true },
  czds: {
    points: 114,
    hidden: 0,
    tricks: 0,
    id: /^(?:ds\d+-\d+|c4-13|c4-15)$/,
    contents: { chapters: 17, rows: 131, numbered: 129 },
    complete: true,
  },
  czjh: {
    points: 87,
    hidden: 0,
    tricks: 0,
    id: /^c[1-8]-\d\d$/,
    contents: { chapters: 8, rows: 117, numbered: 87 },
    complete: true,
  },
};

/** Chapters of the junior algebra book that are taught in senior high now: their rows have no pages of their own. */
export const SENIOR_CHAPTERS = ['常用对数', '解三角形'];
