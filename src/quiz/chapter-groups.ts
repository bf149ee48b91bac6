import { nameInTag, uniChName } from '../catalogue/chapter-names';
import type { UniBook, UniPoint } from '../catalogue/types';

interface ChapterGroup {
  n: number;
  /** The chapter's name; may be empty. */
  cn: string;
  points: UniPoint[];
}

const NO_CONTENT = /复习|小结|习题|练习|附录|预备知识/;

/**
 * The points of a book that a quiz may ask about, chapter by chapter. Reviews and example-technique cards
 * are left out; `chapterOf` says which tags count.
 */
export function chapterGroups(book: UniBook, chapterOf: (tag: string) => number | null): ChapterGroup[] {
  const groups = new Map<number, ChapterGroup>();
  for (const point of book.points) {
    const n = chapterOf(point.tag);
    if (n === null || !point.tutor || point.ex || NO_CONTENT.test(point.title)) continue;
    const group = groups.get(n) ?? { n, cn: '', points: [] };
    group.cn ||= nameInTag(point.tag);
    group.points.push(point);
    groups.set(n, group);
  }
  return [...groups.values()]
    .sort((a, b) => a.n - b.n)
    .map((group) => ({ ...group, cn: uniChName(book, group.n, group.cn) }));
}
