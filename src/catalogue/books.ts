import { UNI_BOOKS } from '../../generated/catalogue';
import { redraw } from '../shell/redraw';
import { packOf } from './pack-of';
import { isAtStage, openBook, storeBook } from './shelf';
import type { UniBook, UniPoint } from './types';

export { UNI_BOOKS };

/** A point together with its book, as pages outside the chapter page need it. */
export interface CataloguePoint extends UniPoint {
  book: string;
  bookId: string;
  /** The book's caption, not the point's chapter number. */
  chapter: string;
}

export const UNI_POINTS: CataloguePoint[] = UNI_BOOKS.flatMap((book) =>
  book.points.map((point) => ({ ...point, book: book.name, bookId: book.id, chapter: book.chapter })),
);

const byId = new Map(UNI_POINTS.map((point) => [point.id, point]));
export const pointOf = (id: string): CataloguePoint | undefined => byId.get(id);
export const bookOf = (id: string): UniBook | undefined => UNI_BOOKS.find((book) => book.id === id);

/** What the page of a point needs to show its text; nothing for an id that no point has. */
export function lecturePacks(id = ''): string[] {
  const book = bookOf(pointOf(id)?.bookId ?? '');
  return book ? [packOf(book, id)] : [];
}

export const uniBooksOf = (stage: string): UniBook[] => UNI_BOOKS.filter(isAtStage(stage));

export const curBook = (): UniBook => bookOf(openBook().id)!;

export function setBook(id: string): void {
  storeBook(id);
  redraw('chapter');
}
