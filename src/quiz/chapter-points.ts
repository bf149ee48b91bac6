import { bookOf, pointOf } from '../catalogue/books';
import { uniChName } from '../catalogue/chapter-names';
import { closeModel, modelAbout } from '../catalogue/model-overlay';
import { CZ_MODEL, modelStageOf } from '../catalogue/models';
import { bookPack } from '../catalogue/shelf';
import type { UniBook } from '../catalogue/types';
import { withPacks } from '../shell/awaited';
import { comingFrom, currentHash, lend } from '../shell/backstack';
import { goTo } from '../shell/router';
import { boardPoints } from './board-points';
import { chapterGroups } from './chapter-groups';
import { JUNIOR_PACKS, juniorChapterName, qzCzPoints } from './junior-points';
import { comeFromHere, presetStudio } from './state';

const REVIEW = /复习|小结|附录/;

/** What the chapter of a whiteboard page needs before its points, and what they quote, can be read. */
export const modelPacks = (key: string): string[] =>
  key.startsWith('cz') ? JUNIOR_PACKS : [bookPack(key.split(':')[0]!)];

/** The points of the chapter that a whiteboard page belongs to, in catalogue order. */
export function qzPointIdsOfModel(key: string): string[] {
  if (key.startsWith('cz')) {
    return qzCzPoints()
      .flatMap((group) => group.pts)
      .filter(({ bookId, chName }) => `${bookId}:${chName}` === key)
      .map(({ id }) => id);
  }
  const [bookId = '', chapter = ''] = key.split(':');
  const book = bookOf(bookId);
  if (!book) return [];
  const points = book.stage ? seniorPoints(book, chapter) : universityPoints(book, chapter);
  return points.map(({ id }) => id);
}

const seniorPoints = (book: UniBook, name: string) =>
  book.points.filter(
    ({ title, ch }) => ch !== undefined && !REVIEW.test(title) && uniChName(book, ch) === name,
  );

const universityPoints = (book: UniBook, name: string) =>
  chapterGroups(book).find(({ cn }) => cn === name)?.points ?? [];

/** The key of the whiteboard page of a point's chapter; nothing for university points and chapters without one. */
export function qzModelOfPoint(id: string): string | undefined {
  const point = pointOf(id);
  if (!point) return undefined;
  const { ch } = point;
  const name = point.cz ? juniorChapterName(id) : ch === undefined ? '' : uniChName({ id: point.bookId }, ch);
  const key = `${point.bookId}:${name}`;
  return bookOf(point.bookId)?.stage && CZ_MODEL[key] ? key : undefined;
}

/** The whiteboard pages of several points, each once. */
export const qzModelsOf = (ids: readonly string[]): string[] => [
  ...new Set(ids.flatMap((id) => qzModelOfPoint(id) ?? [])),
];

/** A point's name wherever it stands without its book: that of a junior section begins with its number. */
export function pointName(id: string): string | undefined {
  const point = pointOf(id);
  return point?.cz && point.sec !== undefined ? `${point.ch}.${point.sec} ${point.title}` : point?.title;
}

/** The points of a stored set by name, whatever their stage. */
export const titlesOf = (ids: readonly string[]): string[] => ids.map((id) => pointName(id) ?? id);

/** Opens the studio from a whiteboard page, with up to four points of its chapter. */
export function qzFromModel(key: string): void {
  if (CZ_MODEL[key]) withPacks([...modelPacks(key), 'teaching'], () => openStudio(key));
}

function openStudio(key: string): void {
  const ids = qzPointIdsOfModel(key);
  if (!ids.length) return;
  const stage = modelStageOf(key);
  comeFromHere();
  lend(stage, key.split(':')[0]);
  const about = modelAbout();
  // Over the studio itself it has done its work.
  if (currentHash() === '#/quiz') closeModel();
  else comingFrom({ h: currentHash(), l: '白板' });
  presetStudio({ ids: boardPoints(key, ids, ...about), n: 3, type: stage === '大学' ? 'usingle' : 'single' });
  goTo('#/quiz');
}
