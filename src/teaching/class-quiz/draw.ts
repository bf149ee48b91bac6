import { CZ_TOC } from '../../../generated/contents';
import { shuffled } from '../../base/shuffled';
import { curBook, uniBooksOf } from '../../catalogue/books';
import type { UniBook, UniPoint } from '../../catalogue/types';
import { chapterGroups } from '../../quiz/chapter-groups';
import { juniorChapterName } from '../../quiz/junior-points';
import { qzLib } from '../../quiz/library';
import { qzCz } from '../../quiz/question-types';
import type { QuestionItem } from '../../quiz/types';

export const quiz = {
  /** "all" of the current book, "grp:" and a chapter, or "pt:" and a point. Kept while the app runs. */
  TQ_SEL: 'all',
  /** What the dialog drew last. */
  TQ_LAST_POOL: [] as QuestionItem[],
};

interface QuizDraw {
  /** The book's name. */
  book: string;
  pool: QuestionItem[];
  /** Every question of the scope, in the order drawn. */
  all: QuestionItem[];
  total: number;
  sel: string;
}

/** The current book's points by their chapters: nobody asks for a quiz on a single section's tag. */
export function tqGroups(): Map<string, UniPoint[]> {
  const book = curBook();
  return book.stage === '初中'
    ? juniorChapters(book)
    : new Map(chapterGroups(book).map(({ n, cn, points }) => [n ? `第 ${n} 章 ${cn}`.trim() : cn, points]));
}

function juniorChapters({ id, points }: UniBook): Map<string, UniPoint[]> {
  const names = (CZ_TOC[id] ?? []).flatMap(({ ch }) => ch.map(({ t }) => t));
  const groups = names.map(
    (name) => [name, points.filter((point) => juniorChapterName(point.id) === name)] as const,
  );
  return new Map(groups.filter(([, points]) => points.length));
}

function split(sel: string): { kind: string; name: string } {
  const [, kind = '', name = ''] = /^(grp|pt):(.*)$/s.exec(sel) ?? [];
  return { kind, name };
}

/** The group that a scope lies in; empty for the whole book and for a group of another book. */
export function tqGroupOf(sel: string): string {
  const { kind, name } = split(sel);
  for (const [chapter, points] of kind ? tqGroups() : [])
    if (kind === 'grp' ? chapter === name : points.some(({ id }) => id === name)) return chapter;
  return '';
}

/** The scope chosen last; of another book's only the whole of this one is left, until that book is back. */
export const scopeHere = (): string => (tqGroupOf(quiz.TQ_SEL) ? quiz.TQ_SEL : 'all');

function wantedIds(sel: string): Set<string> {
  const { kind, name } = split(sel);
  if (kind === 'pt') return new Set([name]);
  if (kind === 'grp')
    return new Set(
      tqGroups()
        .get(name)
        ?.map(({ id }) => id),
    );
  return wholeOf(curBook());
}

const wholeOf = ({ points }: UniBook) => new Set(points.map(({ id }) => id));

const KEY_LENGTH = 48;
const keyOf = ({ q }: QuestionItem) =>
  String(q ?? '')
    .replace(/\s+/g, ' ')
    .slice(0, KEY_LENGTH);

/** The bank's questions on some points. The same question in two sets counts once. */
function questionsOn(wanted: ReadonlySet<string>, sets = qzLib()): QuestionItem[] {
  const found = new Map<string, QuestionItem>();
  for (const { ids, items } of sets) {
    if (!ids.some((id) => wanted.has(id))) continue;
    for (const item of items) if (keyOf(item) && !found.has(keyOf(item))) found.set(keyOf(item), item);
  }
  return [...found.values()];
}

/** The stage's books that the bank has questions on, and how many. */
export function quizzedBooks(stage: string): { book: UniBook; count: number }[] {
  const sets = qzLib();
  return uniBooksOf(stage)
    .map((book) => ({ book, count: questionsOn(wholeOf(book), sets).length }))
    .filter(({ count }) => count > 0);
}

/** Draws three to five questions of the learner's own bank. */
export function teachQuizDraw(sel = scopeHere()): QuizDraw {
  const all = shuffled(questionsOn(wantedIds(sel)));
  const pool = all.slice(0, 3 + Math.floor(Math.random() * 3));
  return { book: curBook().name, pool, all, total: all.length, sel };
}

/** What a teacher can ask where no AI writes sets. Junior sections bring no questions, but each chapter has its whiteboard. */
export const toAskInClass = (): string =>
  qzCz()
    ? '课上要问，投一个白板，拖到一处停下来问。'
    : '课上要问，打开一篇精讲，最后一步「追问」有现成的题。';
