/** The tables of the catalogue, as the content reader writes them to `generated/`. */

export type Stage = '初中' | '高中' | '大学';

export interface UniPoint {
  id: string;
  /** May hold TeX, as may `tag`. */
  title: string;
  /** Where the point stands in the printed book, such as "§1.1 · 有理数". */
  tag: string;
  /** What it is about, in one line; there once the chapter page's part of the app is. */
  brief?: string;
  /** Chapter and section of the printed book, where it has them. */
  ch?: number;
  sec?: number;
  /** The book marks the section as optional: quizzes leave it out. */
  extra?: 1;
  /** False marks a placeholder without content. */
  tutor: boolean;
  /** A quick card, kept out of the main list. */
  hide?: 1;
  /** An example-technique card. */
  ex?: 1;
  /** A junior section, shown as a summary page. */
  cz?: 1;
}

/** What the home page knows of a book. */
export interface BookHead {
  id: string;
  /** Absent for university books. */
  stage?: '初中' | '高中';
  name: string;
  /** The small caption under the name. */
  chapter: string;
}

export interface UniBook extends BookHead {
  /** The printed edition. */
  ver?: string;
  note: string;
  points: UniPoint[];
}

/** What a book knows of a chapter beside its points and its printed index. */
export interface BookChapter {
  book: string;
  name: string;
  /** Its number, where no printed index tells it. */
  no?: number;
  /** Its name in the knowledge list, where that differs. */
  heading?: string;
  /** The whiteboard page, and its caption: topic and what one sees. */
  page: string;
  shows: string;
  /** The senior lecture that goes on where a junior chapter is taught later now: all of it, or `from` a section on. */
  senior?: { to: string; from?: string; why: string };
}

/** A chapter of the printed index of a book that is followed item by item. */
export interface TocChapter {
  no: string;
  name: string;
  from: number;
  to: number;
  secs: TocSection[];
}

export interface TocSection {
  sec: string;
  name: string;
  from: number;
  to: number;
  /** Kind, number and page, such as "定理:2.2.1:39"; the first two are the item's key. */
  items: string[];
}

/** The wording of an index item. */
export interface TocSrcEntry {
  page: string;
  text: string[];
  ex?: { n: string; q: string; s?: string }[];
  /** A figure drawn below the text. */
  fig?: string;
}

/** A page of a printed book: its number, or an estimate in words such as "约 p85". */
export type PrintedPage = number | string;

/** A volume of a junior book's printed contents. */
export interface CzVolume {
  bk: string;
  pages: number;
  ch: CzChapter[];
}

export interface CzChapter {
  no: string;
  t: string;
  p: PrintedPage;
  secs?: CzRow[];
}

/** Section number (empty for exercise sets), title, page. */
export type CzRow = [number: string, title: string, page: PrintedPage];

/** A chapter of the compulsory-2 textbook's printed contents. */
export interface Rj2Chapter {
  no: string;
  name: string;
  page: PrintedPage;
  secs: { n: string; t: string; p: PrintedPage; cov?: Rj2Coverage }[];
  /** Reading pieces, the summary, the review exercises. */
  ext: { t: string; p: PrintedPage }[];
}

/** The point of another book that teaches the same matter, and what the link calls it. */
interface Rj2Coverage {
  b: string;
  id: string;
  t: string;
}

/** A theorem and the chapter whose whiteboard page shows it. */
export interface Theorem {
  n: string;
  /** Words that give the theorem away, joined by "|". */
  re: string;
  /** The key of the chapter's whiteboard page. */
  k: string;
  /** The point whose page states it. */
  at: string;
  st: Stage;
}

/** A section of the sample chapter on rational numbers. */
export interface SampleSection {
  id: string;
  name: string;
  points: SamplePoint[];
}

export interface SamplePoint {
  id: string;
  title: string;
  /** Markup. */
  concept: string;
  example: string;
  errors: string[];
  /** A demonstration model of the teaching tools. */
  model?: string | undefined;
}
