import { splitItem } from './index-item';
import { readTag } from './tags';
import { linkOf, tocOf } from './toc';
import type { UniPoint } from './types';

export interface Place {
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
 * Chapter and section of a point. Tags such as "核心定义" name none, and "§2 · 映射" a section without its
 * chapter: then the printed index knows.
 */
export function placeOf({ id, tag }: UniPoint, book: string): Place | undefined {
  const place = readTag(tag) ?? undefined;
  return place?.section === undefined ? (indexOf(book).get(id) ?? place) : place;
}
