import { CHAPTERS } from '../../generated/catalogue';
import { tocOf } from './toc';
import type { BookChapter } from './types';

const numbered = (book: string, n: number): BookChapter | undefined =>
  Object.values(CHAPTERS).find((chapter) => chapter.book === book && chapter.no === n);

/** What the knowledge list puts over a chapter; a few are called otherwise there, on purpose. */
export function ptsCnNameOf(book: { id: string }, n: number): string {
  const chapter = numbered(book.id, n);
  return chapter?.heading ?? chapter?.name ?? '';
}

/** The name of chapter n: from the printed index, which may begin with a later chapter, or the book's own list. */
export function uniChName(book: { id: string }, n: number, fallback = ''): string {
  const toc = tocOf(book.id);
  const first = Number(/\d+/.exec(toc[0]?.no ?? '')?.[0] ?? 1);
  const printed = toc[n - 1]?.name || toc[n - first]?.name;
  return printed || numbered(book.id, n)?.name || fallback;
}
