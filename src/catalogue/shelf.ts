import { SHELF } from '../../generated/shelf';
import { readList, writeJson } from '../base/storage';
import { tabChoice } from '../base/tab-choice';
import { endLoan, lentBook } from '../shell/backstack';
import { getStage } from '../shell/stage';
import type { BookHead } from './types';

/** The books before they are opened: all that is known of them until the catalogue has come. */

export const isAtStage =
  (stage: string) =>
  (book: BookHead): boolean =>
    (book.stage ?? '大学') === stage;

/** The id of the open book. */
const bookChoice = tabChoice('jv_uni_book');
const LEFT_BOOKS = 'jv_uni_books_left';

/** The books that were read before the current one, newest first: each stage finds its own again. */
const leftBooks = (): string[] => readList<string>(LEFT_BOOKS);

export function storeBook(id: string): void {
  const current = bookChoice.read();
  if (current && current !== id) writeJson(LEFT_BOOKS, [...new Set([current, ...leftBooks()])]);
  bookChoice.store(id);
  endLoan('book');
}

/** Ids that earlier versions stored. */
const RENAMED: Record<string, string> = { vec: 'spc', stat: 'prob', ana: 'plg' };

/** The book that the learner has chosen at her stage. */
export function openBook(): BookHead {
  const stage = getStage();
  const books = SHELF.filter(isAtStage(stage));
  const stored = lentBook() ?? bookChoice.read() ?? '';
  const own = (id: string) => books.find((book) => book.id === id);
  const known = [stored, ...leftBooks(), RENAMED[stored] ?? ''];
  return known.map(own).find(Boolean) ?? books[0] ?? SHELF[0]!;
}

export const bookPack = (id: string): string => `books/${id}`;
/** What the wording of a printed item needs. */
export const wordingPacks = (book: string): string[] => ['figures/stills', bookPack(book)];

const SHELVES: Record<string, string> = { ana: 'analysis1', alg: 'analysis1', ana2: 'analysis2' };
/** The sliders that most lectures of a book take theirs from. */
export const figurePack = (book: string): string => `figures/${SHELVES[book] ?? 'senior'}`;
