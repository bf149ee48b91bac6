import { CHAPTERS } from '../../generated/catalogue';
import { uniChName } from '../catalogue/chapter-names';
import { isQuizzed } from '../catalogue/quizzed';
import type { UniBook, UniPoint } from '../catalogue/types';

export interface ChapterGroup {
  /** 0 in a book that does not number its chapters. */
  n: number;
  /** The chapter's name; may be empty. */
  cn: string;
  points: UniPoint[];
}

/** The points of a senior or university book that a quiz may ask about, chapter by chapter. */
export function chapterGroups(book: UniBook): ChapterGroup[] {
  const groups = new Map<number, ChapterGroup>();
  for (const point of book.points) {
    const n = point.ch ?? (book.stage ? undefined : 0);
    if (n === undefined || point.extra || !isQuizzed(point)) continue;
    const group = groups.get(n) ?? { n, cn: '', points: [] };
    group.cn ||= n ? '' : firstChapter(book);
    group.points.push(point);
    groups.set(n, group);
  }
  return [...groups.values()]
    .sort((a, b) => a.n - b.n)
    .map((group) => ({ ...group, cn: uniChName(book, group.n, group.cn) }));
}

const firstChapter = ({ id }: UniBook) => Object.values(CHAPTERS).find(({ book }) => book === id)?.name ?? '';
