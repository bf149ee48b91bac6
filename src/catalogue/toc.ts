import { CH_TOC, EX_TRICK, TOC_LINK } from '../../generated/catalogue';
import { WORDED } from '../../generated/lists';
import { TOC_SRC } from '../../generated/source';
import { once } from '../base/once';
import { own } from '../base/shape';
import { splitItem } from './index-item';
import type { TocChapter, TocSrcEntry } from './types';

/** The chapters of a book's printed index; none for a book without one. */
export const tocOf = (book: string): TocChapter[] => own(CH_TOC, book) ?? [];
/** The point that explains an index item. */
export const linkOf = (key: string): string | undefined => own(TOC_LINK, key);
/** The card that teaches a worked example's technique. */
export const trickOf = (key: string): string | undefined => own(EX_TRICK, key);
/** Whether an item has its wording, also before the book that brings it has come. */
export const isWorded = (key: string): boolean => Object.hasOwn(WORDED, key);
export const sourceOf = (key: string): TocSrcEntry | undefined => own(TOC_SRC, key);

/** Every place of a book's index that lists the item. */
export function ownersOf(book: string, key: string): { ci: number; sec: string }[] {
  return tocOf(book).flatMap((chapter, ci) =>
    chapter.secs
      .filter((section) => section.items.some((item) => splitItem(item).key === key))
      .map(({ sec }) => ({ ci, sec })),
  );
}

/** For an index item that no point explains: the points of its own section, those of its neighbours first. */
export function besideItem(wanted: string): string[] {
  for (const { items } of Object.values(CH_TOC).flatMap((chapters) => chapters.flatMap(({ secs }) => secs))) {
    const keys = items.map((item) => splitItem(item).key);
    const at = keys.indexOf(wanted);
    if (at < 0) continue;
    const near = keys.map((key, i) => ({ id: linkOf(key), far: Math.abs(i - at) }));
    return [...new Set(near.sort((a, b) => a.far - b.far).flatMap(({ id }) => id ?? []))];
  }
  return [];
}

const KINDS = ['定理', '定义', '例'];
const rank = (key: string) => {
  const place = KINDS.indexOf(splitItem(key).kind);
  return place < 0 ? KINDS.length : place;
};
const keysByPoint = once(() => {
  const found = new Map<string, string[]>();
  const keys = Object.keys(TOC_LINK).filter(isWorded).sort();
  for (const key of keys.sort((a, b) => rank(a) - rank(b)))
    found.set(TOC_LINK[key]!, [...(found.get(TOC_LINK[key]!) ?? []), key]);
  return found;
});

/** The items with a wording that a point explains: theorems, definitions, examples, then the rest. */
export const linkKeys = (id: string): string[] => keysByPoint().get(id) ?? [];
