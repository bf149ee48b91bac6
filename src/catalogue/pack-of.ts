import type { UniBook } from './types';

/** A dozen lectures come at once: the first is soon here, and the next ones with it. */
const TOGETHER = 12;

/** The pack of a book that brings what the page of a point shows. */
export const packOf = ({ id, points }: Pick<UniBook, 'id' | 'points'>, point: string): string =>
  `books/${id}/${Math.floor(points.findIndex((each) => each.id === point) / TOGETHER)}`;
