import { CZ_TOC } from '../../generated/contents';
import { CZ_TXT } from '../../generated/junior';
import { once } from '../base/once';
import { pointOf } from '../catalogue/books';
import { bookPack } from '../catalogue/shelf';
import type { JuniorSection } from '../lecture/types';

/** An entry of a point list. */
export interface QuizGroup<Point> {
  id: string;
  name: string;
  pts: Point[];
}

/** A junior section as a point to ask about. */
interface CzQuizPoint {
  id: string;
  title: string;
  brief: string;
  bookId: 'czds' | 'czjh';
  /** The volume, such as "代数 第一册". */
  bookName: string;
  chName: string;
  /** The algebra volumes are 0 to 3, the geometry volumes 4 and 5. */
  bkIdx: number;
  chNo: number;
  secNo: number;
  ctx: JuniorSection;
}

interface Chapter extends Pick<CzQuizPoint, 'bookId' | 'bookName' | 'chName' | 'bkIdx' | 'chNo'> {
  titles: Map<string, string>;
}

const BRIEF = 44;
export const JUNIOR_PACKS = ['czds', 'czjh'].map(bookPack);

const chapters = once(() => new Map([...numbered('czds', 'ds', 0), ...numbered('czjh', 'c', 4)]));

/** The chapter that a section's id names. */
function chapterOf(id: string): Chapter | undefined {
  const [, prefix, first, second] = /^(ds|c)(\d+)-(\d+)$/.exec(id) ?? [];
  // An algebra chapter that moved to senior high is summarised whole: its id holds volume and chapter.
  const isWhole = prefix === 'c' && pointOf(id)?.bookId === 'czds';
  return chapters().get(isWhole ? `ds${Number(second)}` : `${prefix}${Number(first)}`);
}

export const juniorChapterName = (id: string): string => chapterOf(id)?.chName ?? '';

function pointsOf(id: string, record: JuniorSection): CzQuizPoint[] {
  const chapter = chapterOf(id);
  if (!chapter) return [];
  const { titles, ...place } = chapter;
  const title = `${record.no} ${titles.get(record.no) ?? place.chName}`.trim();
  const secNo = record.nt ? 0 : Number(id.split('-')[1]);
  return [{ id, title, brief: record.one.slice(0, BRIEF), ...place, secNo, ctx: record }];
}

const czSortKey = ({ bkIdx, chNo, secNo }: CzQuizPoint) => bkIdx * 10000 + chNo * 100 + secNo;

/**
 * The junior sections by volume and chapter, in the order of the books, whichever came first. For callers that have
 * their packs.
 */
export const qzCzPoints = once((): QuizGroup<CzQuizPoint>[] => {
  const points = Object.entries(CZ_TXT).flatMap(([id, record]) => pointsOf(id, record));
  const made = new Map<string, QuizGroup<CzQuizPoint>>();
  for (const point of points.sort((a, b) => czSortKey(a) - czSortKey(b))) {
    const group = `${point.bookName}·${point.chName}`;
    if (!made.has(group)) made.set(group, { id: group, name: group, pts: [] });
    made.get(group)!.pts.push(point);
  }
  return [...made.values()];
});

/** The chapters of a book, numbered through its volumes as the section ids number them. */
function numbered(bookId: 'czds' | 'czjh', prefix: string, firstVolume: number): [string, Chapter][] {
  const chapters = (CZ_TOC[bookId] ?? []).flatMap(({ bk, ch }, volume) =>
    ch.map(({ t, secs = [] }) => ({
      bookId,
      bookName: bk,
      chName: t,
      bkIdx: firstVolume + volume,
      titles: new Map(secs.map(([number, title]) => [number, title])),
    })),
  );
  return chapters.map((chapter, index) => [`${prefix}${index + 1}`, { ...chapter, chNo: index + 1 }]);
}
