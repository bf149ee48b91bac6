import { UNI_BOOKS } from '../../generated/catalogue';
import { readText } from '../base/storage';
import { BOOK_KEY, leftBooks, storeBook } from '../shell/origin';
import { redraw } from '../shell/redraw';
import { getStage } from '../shell/stage';
import { packOf } from './pack-of';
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

export const bookPack = (id: string): string => `books/${id}`;
/** What the page of a point needs to show its text; nothing for an id that no point has. */
export function lecturePacks(id = ''): string[] {
  const book = bookOf(pointOf(id)?.bookId ?? '');
  return book ? [packOf(book, id)] : [];
}

const SHELVES: Record<string, string> = { ana: 'analysis1', alg: 'analysis1', ana2: 'analysis2' };
/** The sliders that most lectures of a book take theirs from. */
export const figurePack = (book: string): string => `figures/${SHELVES[book] ?? 'senior'}`;

export const uniBooksOf = (stage: string): UniBook[] =>
  UNI_BOOKS.filter((book) => (book.stage ?? '大学') === stage);

/** Ids that earlier versions stored. */
const RENAMED: Record<string, string> = { vec: 'spc', stat: 'prob' };

export function curBook(): UniBook {
  const stage = getStage();
  const books = uniBooksOf(stage);
  const stored = readText(BOOK_KEY) ?? '';
  const id = stored === 'ana' && stage === '高中' ? 'plg' : (RENAMED[stored] ?? stored);
  const own = (id: string) => books.find((book) => book.id === id);
  return own(id) ?? leftBooks().map(own).find(Boolean) ?? books[0] ?? UNI_BOOKS[0]!;
}

export function setBook(id: string): void {
  storeBook(id);
  redraw('chapter');
}
