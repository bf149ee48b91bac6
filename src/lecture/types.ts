/** Lecture content. Every text is page markup of our own: it may hold TeX, bold runs and line breaks. */

/** A question with a few options. */
export interface Question {
  q: string;
  opts: string[];
  /** Index of the right option, from 0. */
  ans: number;
  why: string;
}

export interface LectureQuestion extends Question {
  /** What a miss reveals. */
  tag?: string;
  /** Rungs of the hint ladder, each a step closer to the answer. */
  hint?: string[];
  /** An analogy, the ladder's last rung. */
  sim?: string;
  /** Caption of an example card. */
  lab?: string;
  /** The solving method that the question uses, and a hint how it helps here. */
  mm?: string;
  mh?: string;
}

/** A link to a point of another book that carries the idea on. */
export interface GateLink {
  b: string;
  id: string;
  why?: string;
  /** The idea goes on there, although that book is read first. */
  onward?: 1;
}

/** A point at a glance. */
export interface Snap {
  one: string;
  keys: string[];
  pit?: string;
  hook?: string;
}

export interface LectureVisual {
  type?: string;
  title: string;
  text: string;
  /** The first stop of the figure. */
  i0?: number;
  fig?: string;
}

export interface LectureSource {
  note?: string;
  page?: string;
  text?: string[];
  key?: string;
  keys?: string[];
}

export interface LectureDefinition {
  l1: { t: string; text: string };
  formal: string;
  fig?: string;
  pieces: { s: string; cn: string }[];
  src?: LectureSource;
  note: string;
  proof?: string;
  l3: { t: string; items: string[]; tip: string };
  ask: LectureQuestion;
}

interface Ext {
  save: string;
  note?: string;
  items: ExtItem[];
}

export interface ExtItem {
  kind?: string;
  name: string;
  stmt: string;
  cond?: string;
  save?: string;
  apply?: string;
  /** Where the printed book tells it, and what stands there. */
  src?: string;
  book?: string;
}

/** A lecture in five steps. */
export interface FullLecture {
  quick?: undefined;
  cz?: undefined;
  gate?: GateLink[];
  snap?: Snap;
  diag: LectureQuestion;
  visual?: LectureVisual;
  defn: LectureDefinition;
  example: LectureQuestion;
  quiz?: LectureQuestion[];
  ext?: Ext;
  tool?: { label: string; href: string; why?: string };
}

/** One screen. */
export interface QuickCard extends Required<Snap> {
  quick: 1;
  cz?: undefined;
  trick?: { name: string; when: string };
  visual?: LectureVisual;
  also?: string;
  src?: Pick<LectureSource, 'key' | 'keys'>;
  gate?: GateLink[];
  ext?: Ext;
}

/** What other areas read of a junior section. */
export interface JuniorStub {
  quick?: undefined;
  cz: 1;
  snap: Snap;
}

export type LectureRecord = FullLecture | QuickCard | JuniorStub;

/** The summary of one section of a junior book. */
export interface JuniorSection extends Omit<Snap, 'hook'> {
  /** The volume, such as "代数一". */
  st: string;
  /** The section number, or the range of a chapter summarised whole. */
  no: string;
  /** "p3", or "约 p85" where nobody has looked it up. */
  pg: string;
  /** 1 for a chapter that is taught in senior high now. */
  nt?: 1;
  orig: string[];
  tip?: string;
}

/** A theorem of a lecture's section with its proof; a paragraph that is just "证毕" ends it. */
export interface TheoremCardEntry {
  num: string;
  name: string;
  page: string;
  /** Definitions that the theorem needs. */
  pre?: string[];
  stmt: string[];
  proof: string[];
  note?: string;
}
