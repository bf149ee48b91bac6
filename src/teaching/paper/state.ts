export const PAPER_TYPES = ['单选', '填空', '解答'] as const;
export type PaperType = (typeof PAPER_TYPES)[number];
/** What the sections of a paper are called. */
export const PAPER_TYPE_NAME: Record<PaperType, string> = {
  单选: '选择题',
  填空: '填空题',
  解答: '解答题',
};

/** A question of the composer. Texts are plain text that may hold TeX between dollar signs. */
export interface PaperItem {
  id: string;
  type: PaperType;
  /** Its knowledge point. */
  kp: string;
  q: string;
  opts?: string[];
  /** Letters for a choice, except what was typed by hand. */
  ans: string;
  why: string;
  marks: number;
  /** Where it comes from: the question bank, the AI, or typed by hand. */
  bank?: boolean;
  ai?: boolean;
  manual?: boolean;
  /** The points of its set. */
  pids?: string[];
}

export const STANDARD_FIELDS = ['学校', '班级', '姓名', '考号'];
const ESSAY_MARKS = 10;
export type Source = '题库' | 'AI' | '手动';

/** Why a typed question was refused. */
export const NO_STEM = '请先填写题干';

/** What is being typed into the form for a question of one's own. */
const emptyForm = {
  open: false,
  /** The question being changed; null for a new one. */
  editId: null as string | null,
  type: '单选' as PaperType,
  marks: 3 as number | string,
  q: '',
  opts: ['', '', '', ''],
  ans: '',
  why: '',
  kp: '',
  msg: '',
  /** What did not come along with a pasted text. */
  missing: '',
  /** A picture to type from; nothing reads it yet. */
  ocr: null as { name: string; src: string; mode: string } | null,
};

/** What a new paper begins with, and what is kept of each. */
export const newSettings = () => ({
  title: '数学试卷',
  time: '45 分钟',
  singlePer: 3,
  fillPer: 3,
  essayUnity: ESSAY_MARKS as number | string,
  showHead: true,
  showNote: true,
  showAns: false,
  note: '1. 答题前请填写卷头信息；2. 请按题号顺序作答。',
  /** Which header fields are shown. Without a prototype: teachers name fields as they like. */
  headOn: Object.assign(
    Object.create(null),
    Object.fromEntries(STANDARD_FIELDS.map((name) => [name, true])),
  ) as Record<string, boolean>,
  custom: [] as string[],
  filter: '全部' as PaperType | '全部',
  src: '题库' as Source,
  kw: '',
});

/** The paper's settings, and where the teacher is. */
export const PAPER_CFG = { ...newSettings(), step: 1, newField: '', form: emptyForm };

export const paper = {
  PAPER_ITEMS: new Map<string, PaperItem>(),
  /** What can be picked: the bank's questions, then the AI's. */
  PAPER_POOL: [] as PaperItem[],
  /** The paper itself, by ids. */
  PAPER_BASKET: [] as string[],
  PAPER_MANUAL_IDS: [] as string[],
  /** The number of the last question typed by hand. */
  PAPER_MSEQ: 0,
  /** Shown once in step 1. */
  PAPER_TIP: '',
};

/** What is asked of the AI, for as long as the app runs. */
export const PAPER_AI = { busy: false, err: '', kw: '', kwOf: {} as Record<string, string> };

export const paperItem = (id: string): PaperItem | undefined => paper.PAPER_ITEMS.get(id);
export const isPicked = (id: string): boolean => paper.PAPER_BASKET.includes(id);
export const basketItems = (): PaperItem[] => paper.PAPER_BASKET.flatMap((id) => paperItem(id) ?? []);
/** The questions of a section, in their order. */
export const itemsOfType = (type: PaperType): PaperItem[] =>
  basketItems().filter((item) => item.type === type);

interface Section {
  type: PaperType;
  items: PaperItem[];
  /** The number of its first question: they are counted through the whole paper. */
  first: number;
}

/** The sections that the paper has. */
export function sections(): Section[] {
  let first = 1;
  return PAPER_TYPES.flatMap((type) => {
    const items = itemsOfType(type);
    first += items.length;
    return items.length ? { type, items, first: first - items.length } : [];
  });
}

export const marksOf = (items: readonly PaperItem[]): number =>
  items.reduce((sum, { marks }) => sum + marks, 0);
export const paperTotal = (): number => marksOf(basketItems());

/** The header fields to print, in their order. */
export const paperHeaderFields = (): string[] =>
  [...STANDARD_FIELDS, ...PAPER_CFG.custom].filter((name) => PAPER_CFG.headOn[name]);

const MOST_MARKS = 100;
export const MOST_EACH = 30;

/** The whole number that a typed text begins with, from 1 to 100. */
export function paperParseMark(typed: unknown, otherwise: number): number {
  const number = Number.parseInt(String(typed), 10);
  return Math.min(MOST_MARKS, Math.max(1, Number.isNaN(number) ? otherwise : number));
}

export function paperDefaultMark(type: PaperType): number {
  if (type === '单选') return PAPER_CFG.singlePer;
  return type === '填空' ? PAPER_CFG.fillPer : Number(PAPER_CFG.essayUnity) || ESSAY_MARKS;
}

/** What a question gets that joins the paper: an essay as much as the last one. */
export function marksForNew(type: PaperType): number {
  const last = type === '解答' ? itemsOfType(type).at(-1) : undefined;
  return last?.marks ?? paperDefaultMark(type);
}

/** The marks of each choice or blank, stepped; every question of the pool follows. */
export function stepMarks(type: PaperType, by: number): void {
  const field = type === '单选' ? 'singlePer' : 'fillPer';
  const marks = Math.min(MOST_EACH, Math.max(1, (Math.trunc(Number(PAPER_CFG[field])) || 1) + by));
  PAPER_CFG[field] = marks;
  for (const item of paper.PAPER_POOL) if (item.type === type) item.marks = marks;
}

export function unifyEssays(): void {
  const marks = paperParseMark(PAPER_CFG.essayUnity, ESSAY_MARKS);
  PAPER_CFG.essayUnity = marks;
  for (const item of itemsOfType('解答')) item.marks = marks;
}

export function setMarks(id: string, typed: unknown): void {
  const item = paperItem(id);
  if (!item) return;
  item.marks = paperParseMark(typed, item.marks);
  if (item.type === '解答') PAPER_CFG.essayUnity = item.marks;
}
