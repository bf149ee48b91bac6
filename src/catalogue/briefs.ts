import { BRIEFS } from '../../generated/briefs';
import { UNI_BOOKS, UNI_POINTS } from './books';

/** What a point is about, in one line. Junior sections may bring a line of their own. */
export const briefOf = ({ id, brief = BRIEFS[id] ?? '' }: { id: string; brief?: string }): string => brief;

/** The table comes later than the points: from then on each of them has its line. */
export function tellBriefs(): void {
  for (const point of [...UNI_POINTS, ...UNI_BOOKS.flatMap(({ points }) => points)])
    point.brief = briefOf(point);
}
