import { METH_TAG } from '../../../generated/methods';
import type { MethodLinks } from './types';

/** A question that a card's method solves. */
interface LinkedQuestion {
  point: string;
  slot: keyof MethodLinks;
}

/** The questions that use a card, by lecture; the quiz of a lecture comes before its other questions. */
export const questionsOf = (card: string): LinkedQuestion[] =>
  Object.entries(METH_TAG).flatMap(([point, links]) =>
    (Object.keys(links) as (keyof MethodLinks)[])
      .filter((slot) => links[slot] === card)
      .sort((a, b) => Number(isQuiz(b)) - Number(isQuiz(a)))
      .map((slot) => ({ point, slot })),
  );

const isQuiz = (slot: string) => slot.startsWith('4');

const PLACES: Record<string, string> = {
  diag: '第 1 步 · 诊断',
  ask: '第 3 步 · 定义里的追问',
  ex: '第 4 步 · 例子',
};

const STEPS: Record<string, number> = { diag: 0, ask: 2, ex: 3 };
/** The lecture's step that asks the question. */
export const stepOf = ({ slot }: LinkedQuestion): number => STEPS[slot] ?? 4;

export const placeOf = ({ slot }: LinkedQuestion): string =>
  PLACES[slot] ?? `第 5 步 · 追问小测第 ${Number(slot.slice(1)) + 1} 题`;
