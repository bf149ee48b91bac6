import { nameInTag, uniChName } from '../catalogue/chapter-names';
import { isQuizzed } from '../catalogue/quizzed';
import type { UniBook, UniPoint } from '../catalogue/types';

interface ChapterGroup {
  n: number;
  /** The chapter's name; may be empty. */
  cn: string;
  points: UniPoint[];
}

/**
 * The points of a book that a quiz may ask about, chapter by chapter; `chapterOf` says which tags count.
 */
export function chapterGroups(book: UniBook, chapterOf: (tag: string) => number | null): ChapterGroup[] {
  const groups = new Map<number, ChapterGroup>();
  for (const point of book.points) {
    const n = chapterOf(point.tag);
    if (n === null || !isQuizzed(point)) continue;
    const group = groups.get(n) ?? { n, cn: '', points: [] };
    group.cn ||= nameInTag(point.tag);
    group.points.push(point);
    groups.set(n, group);
  }
  return [...groups.values()]
    .sort((a, b) => a.n - b.n)
    .map((group) => ({ ...group, cn: uniChName(book, group.n, group.cn) }));
}
