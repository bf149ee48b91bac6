import { bookOf, pointOf } from '../catalogue/books';
import { packOf } from '../catalogue/pack-of';
import type { Level } from './preferences';
import { lectureOf } from './records';
import type { LectureQuestion } from './types';

/** A question that comes from another lecture of the book. */
export interface ComboQuestion extends LectureQuestion {
  _ch: 1;
  /** That lecture, and its title. */
  _id: string;
  _from: string;
  /** Its chapter comes before this one. */
  earlier: boolean;
}

export const isCombo = (question: LectureQuestion): question is ComboQuestion => '_ch' in question;

const compact = (text: string) => text.replace(/\s+/g, '');
const chosen = new Map<string, ComboQuestion | undefined>();

/** The question that the highest level adds: always the same one for a lecture. */
export function uniComboQ(id: string): ComboQuestion | undefined {
  if (!chosen.has(id)) chosen.set(id, choose(id));
  return chosen.get(id);
}

/**
 * What the reader knows comes first: earlier sections of the chapter, its next one, then the chapter before. Only what
 * comes in one pack with the lecture counts, or the choice would depend on what else was read since the start.
 */
function choose(id: string): ComboQuestion | undefined {
  const book = bookOf(pointOf(id)?.bookId ?? '');
  if (!book) return undefined;
  const own = new Set(lectureOf(id)?.quiz?.map(({ q }) => compact(q)));
  const together = book.points.filter((point) => packOf(book, point.id) === packOf(book, id));
  const lectures = together.map((point) => ({
    id: point.id,
    title: point.title,
    chapter: point.ch,
    quiz: lectureOf(point.id)?.quiz?.filter(({ q }) => !own.has(compact(q))) ?? [],
  }));
  const at = lectures.findIndex((lecture) => lecture.id === id);
  const { chapter } = lectures[at]!;
  const [before, after] = [lectures.slice(0, at), lectures.slice(at + 1)].map((part) =>
    part.filter(({ quiz }) => quiz.length),
  ) as [typeof lectures, typeof lectures];
  const last = before.at(-1)?.chapter;
  const pools = [
    before.filter((lecture) => lecture.chapter === chapter),
    after.filter((lecture) => lecture.chapter === chapter).slice(0, 1),
    before.filter((lecture) => lecture.chapter === last),
  ];
  const pool = (pools.find(({ length }) => length) ?? []).flatMap(
    ({ id: _id, quiz, title: _from, chapter: from }) =>
      quiz.map((question): ComboQuestion => ({ ...question, _ch: 1, _id, _from, earlier: from !== chapter })),
  );
  return pool[spread(id) % pool.length];
}

/** A whole number from a text, spread over 32 bits. */
export function spread(text: string): number {
  let sum = 0;
  for (let i = 0; i < text.length; i++) sum = (Math.imul(sum, 31) + text.charCodeAt(i)) >>> 0;
  return sum;
}

/** The quiz of a lecture at a level: each level keeps the questions below it and adds some. */
export function quizItems(id: string, level: Level): LectureQuestion[] {
  const own = lectureOf(id)?.quiz ?? [];
  if (level === 1) return own.slice(0, 2);
  const combo = level === 3 ? uniComboQ(id) : undefined;
  return combo ? [...own, combo] : own;
}
