import type { UniBook } from '../catalogue/types';
import type { LectureRecord } from '../lecture/types';

/** The lecture and the quick card that show most of what there is: the maths tour leads over them. */
export interface Showpieces {
  lecture?: Showpiece & { gate: boolean; ext: boolean };
  card?: Showpiece;
}

interface Showpiece {
  id: string;
  /** How much there is to see. */
  score: number;
}

/** The first of the best. */
const best = <T extends Showpiece>(pieces: readonly T[]): T | undefined =>
  pieces.reduce<T | undefined>(
    (first, piece) => (first && first.score >= piece.score ? first : piece),
    undefined,
  );

export const bestOf = (books: readonly (Showpieces | undefined)[]): Showpieces => ({
  lecture: best(books.flatMap((pieces) => pieces?.lecture ?? [])),
  card: best(books.flatMap((pieces) => pieces?.card ?? [])),
});

export function showpiecesOf(book: UniBook, lectures: Record<string, LectureRecord>): Showpieces {
  const found = book.points.map(({ id, tutor, hide, ex }): Showpieces => {
    const record = tutor ? lectures[id] : undefined;
    if (!record || record.cz) return {};
    if (record.quick) return hide ? { card: { id, score: record.visual?.type ? 2 : 1 } } : {};
    const [gate, ext] = [Boolean(record.gate?.length), Boolean(record.ext)];
    return hide || ex ? {} : { lecture: { id, gate, ext, score: 1 + 2 * Number(gate) + 2 * Number(ext) } };
  });
  return bestOf(found);
}
