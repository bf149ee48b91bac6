import { CHAPTERS } from '../../generated/catalogue';
import { nameInTag, uniChName } from '../catalogue/chapter-names';
import { splitItem } from '../catalogue/index-item';
import { isQuizzed } from '../catalogue/quizzed';
import { quizChapter, readTag } from '../catalogue/tags';
import { linkOf, tocOf } from '../catalogue/toc';
import type { UniBook, UniPoint } from '../catalogue/types';

interface ChapterGroup {
  /** 0 in a book that does not number its chapters. */
  n: number;
  /** The chapter's name; may be empty. */
  cn: string;
  points: UniPoint[];
}

interface Place {
  chapter: number;
  section?: number;
}

const indexes = new Map<string, Map<string, Place>>();

/** Where the printed index of a book names its points. */
function indexOf(book: string): Map<string, Place> {
  const known = indexes.get(book);
  if (known) return known;
  const places = new Map<string, Place>();
  tocOf(book).forEach(({ no, secs }, i) => {
    const chapter = Number(/\d+/.exec(no)?.[0] ?? i + 1);
    for (const { sec, items } of secs)
      for (const item of items) {
        const point = linkOf(splitItem(item).key);
        if (point && !places.has(point)) places.set(point, { chapter, section: Number(sec) });
      }
  });
  indexes.set(book, places);
  return places;
}

/**
 * Chapter and section of a university point. Tags such as "核心定义" name none, and "§2 · 映射" a section
 * without its chapter: then the printed index knows.
 */
export function placeOf({ id, tag }: UniPoint, book: string): Place | undefined {
  const place = readTag(tag) ?? undefined;
  return place?.section === undefined ? (indexOf(book).get(id) ?? place) : place;
}

/** The points of a senior or university book that a quiz may ask about, chapter by chapter. */
export function chapterGroups(book: UniBook): ChapterGroup[] {
  const groups = new Map<number, ChapterGroup>();
  for (const point of book.points) {
    const n = book.stage ? quizChapter(point.tag) : (placeOf(point, book.id)?.chapter ?? 0);
    if (n === null || !isQuizzed(point)) continue;
    const group = groups.get(n) ?? { n, cn: '', points: [] };
    group.cn ||= n ? nameInTag(point.tag) : firstChapter(book);
    group.points.push(point);
    groups.set(n, group);
  }
  return [...groups.values()]
    .sort((a, b) => a.n - b.n)
    .map((group) => ({ ...group, cn: uniChName(book, group.n, group.cn) }));
}

const firstChapter = ({ id }: UniBook) => Object.values(CHAPTERS).find(({ book }) => book === id)?.name ?? '';
