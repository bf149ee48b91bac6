import { bookOf, type CataloguePoint, curBook, pointOf, UNI_POINTS, uniBooksOf } from '../../catalogue/books';
import { bookPack } from '../../catalogue/shelf';
import type { UniBook, UniPoint } from '../../catalogue/types';
import { recordOf } from '../../lecture/records';
import type { ExtItem, JuniorSection } from '../../lecture/types';
import { chapterGroups } from '../chapter-groups';
import { JUNIOR_PACKS, type QuizGroup, qzCzPoints } from '../junior-points';
import { qzStrip } from '../question-text';
import { type QuestionType, qzCz, qzUni } from '../question-types';
import { QZS } from '../state';

/** The points that the studio offers at each stage, and what it tells the AI of them. */

/** A point of any stage, as far as the studio reads it. */
export interface StudioPoint {
  id: string;
  title: string;
  /** Only that of a junior section: the catalogue has the others. */
  brief?: string;
  tag?: string;
  /** Title and place, where chapters are listed section by section. */
  label?: string;
  hide?: 1;
  /** The summary of a junior section. */
  ctx?: JuniorSection;
}

let university: { book: string; groups: QuizGroup<StudioPoint>[] } | undefined;

/** The current university book, chapter by chapter. */
function qzUniGroups(): QuizGroup<StudioPoint>[] {
  const book = curBook();
  if (university?.book !== book.id) university = { book: book.id, groups: groupsOf(book) };
  return university.groups;
}

const groupsOf = (book: UniBook): QuizGroup<StudioPoint>[] =>
  chapterGroups(book).map(({ n, cn, points }) => ({
    id: n ? `ch${n}` : book.id,
    name: n ? `第 ${n} 章${cn && ` ${cn}`}` : `${book.name} · ${cn}`,
    pts: points.map((point) => ({ ...point, label: labelOf(point) })),
  }));

function labelOf({ ch, sec, title }: UniPoint): string {
  const place = [ch, sec].filter((number) => number !== undefined).join('.');
  return place ? `§${place} · ${title}` : title;
}

/** The entries of the point list at the current stage. */
export function qzBooks(): QuizGroup<StudioPoint>[] {
  if (qzCz()) return qzCzPoints();
  if (qzUni()) return qzUniGroups();
  if (!QZS.inited) {
    QZS.inited = true;
    QZS.book ||= curBook().id;
  }
  return uniBooksOf('高中').map(({ id, name, points }) => ({ id, name, pts: points }));
}

/** What the studio reads of its points beyond the catalogue. */
export function studioPacks(): string[] {
  if (qzCz()) return JUNIOR_PACKS;
  if (qzUni()) return [];
  const books = QZS.ids.flatMap((id) => pointOf(id)?.bookId ?? []);
  // The entry that was left unfolded may be a chapter of another stage.
  return [...new Set([...books, bookOf(QZS.book)?.id ?? curBook().id])].map(bookPack);
}

const inGroups = (groups: QuizGroup<StudioPoint>[], id: string) =>
  groups.flatMap(({ pts }) => pts).find((point) => point.id === id);

/** A picked point as the current stage knows it. */
function qzPoint(id: string): StudioPoint | undefined {
  if (qzCz()) return inGroups(qzCzPoints(), id);
  return (qzUni() ? inGroups(qzUniGroups(), id) : undefined) ?? pointOf(id);
}

export const pickedPoints = (): StudioPoint[] => QZS.ids.flatMap((id) => qzPoint(id) ?? []);

/** A point's conclusion in one line. */
export function qzConclOf(id: string): string {
  const record = recordOf(id);
  const one = record?.quick ? record.one : record?.snap?.one;
  return qzStrip(one).slice(0, 80);
}

/** What the textbook tells in passing under a point. */
export function qzExtItems(id: string): Pick<ExtItem, 'name' | 'stmt'>[] {
  const record = recordOf(id);
  const items = (record && !record.cz && record.ext?.items) || [];
  return items.map(({ name, stmt }) => ({
    name: qzStrip(name.replace('课本暗线 · ', '')),
    stmt: qzStrip(stmt),
  }));
}

/** A picked conclusion or hidden line for the AI. */
export function darkPhrase(key: string): string {
  const [id = '', which = ''] = key.split('#');
  const title = qzPoint(id)?.title ?? '';
  if (which === 'c') return `${title}｜结论：${qzConclOf(id).replaceAll('。', '')}`;
  const { name = '', stmt = '' } = qzExtItems(id)[Number(which)] ?? {};
  return `${title}｜暗线：${name}：${stmt.slice(0, 110)}`;
}

/** A junior section for the AI: conclusion, key points, the usual slip. */
export function qzCzCtx({ title, ctx }: StudioPoint): string {
  const { one = '', keys = [], pit } = ctx ?? {};
  const points = keys.slice(0, 3).map(qzStrip).join('；');
  const parts = [`｜结论：${qzStrip(one)}`, points && `｜要点：${points}`, pit && `｜易错：${qzStrip(pit)}`];
  return (title + parts.filter(Boolean).join('')).slice(0, 190);
}

const NO_TOPIC = /小结|复习|习题|预备知识/;
const ANALYSIS = /导数|积分|极限/;

/** The senior points that the AI may choose from for a type of exam question. */
export const qzTagPts = ({ id, kw = [] }: QuestionType): CataloguePoint[] =>
  UNI_POINTS.filter(
    ({ bookId, title }) =>
      uniBooksOf('高中').some((book) => book.id === bookId) &&
      !NO_TOPIC.test(title) &&
      (id === 'deriv' || !ANALYSIS.test(title)) &&
      kw.some((word) => title.includes(word)),
  );
