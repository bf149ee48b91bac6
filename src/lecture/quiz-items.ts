import { pointOf, UNI_POINTS } from '../catalogue/books';
import type { Level } from './preferences';
import { lectureOf } from './records';
import type { LectureQuestion } from './types';

/** A question that comes from another lecture of the book. */
export interface ComboQuestion extends LectureQuestion {
  _ch: 1;
  /** The title of that lecture. */
  _from: string;
}

export const isCombo = (question: LectureQuestion): question is ComboQuestion => '_ch' in question;

const compact = (text: string) => text.replace(/\s+/g, '');
const chosen = new Map<string, ComboQuestion | undefined>();

/** The question that the highest level adds: always the same one for a lecture. */
export function uniComboQ(id: string): ComboQuestion | undefined {
  if (!chosen.has(id)) chosen.set(id, choose(id));
  return chosen.get(id);
}

function choose(id: string): ComboQuestion | undefined {
  const chapter = pointOf(id)?.chapter;
  const own = new Set(lectureOf(id)?.quiz?.map(({ q }) => compact(q)));
  const pool = UNI_POINTS.filter((other) => other.id !== id && other.chapter === chapter).flatMap((other) =>
    (lectureOf(other.id)?.quiz ?? [])
      .filter(({ q }) => !own.has(compact(q)))
      .map((question): ComboQuestion => ({ ...question, _ch: 1, _from: other.title || other.id })),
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
