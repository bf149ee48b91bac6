import { shuffled } from '../../src/base/shuffled';
import { letter } from '../../src/base/text';
import type { LectureQuestion, LectureRecord } from '../../src/lecture/types';
import { CLASSES, type WrittenStory } from './areas/stories/form';
import { questionsOf } from './questions';

/** A question as a second reader gets it: without key, explanation and hints, its options in another order. */
export interface SheetQuestion {
  /** Such as "d1-set:ask" or "d1-set:quiz2". */
  name: string;
  question: Pick<LectureQuestion, 'q' | 'opts' | 'ans'>;
  opts: string[];
  /** What the content file has for it. */
  record: object;
}

const STEPS = ['diag', 'ask', 'example'];

export const sheetQuestions = (
  lectures: [id: string, lecture: LectureRecord | undefined][],
): SheetQuestion[] =>
  lectures.flatMap(([id, lecture]) =>
    !lecture || lecture.quick || lecture.cz
      ? []
      : questionsOf(lecture).map((question, index) => {
          const name = `${id}:${STEPS[index] ?? `quiz${index - 2}`}`;
          return { name, question, opts: shuffled(question.opts, name), record: question };
        }),
  );

/** The questions and class items of a story, such as "g-key:q1" and "g-key:class1". */
export const storyQuestions = (id: string, { questions, pos }: WrittenStory): SheetQuestion[] => [
  ...questions.map((record, index) => {
    const name = `${id}:q${index + 1}`;
    const { q, opts } = record;
    return { name, question: { q, opts, ans: 0 }, opts: shuffled(opts, name), record };
  }),
  ...pos.map((record, index) => ({
    name: `${id}:class${index + 1}`,
    question: { q: record.w, opts: CLASSES, ans: CLASSES.indexOf(record.pos) },
    opts: CLASSES,
    record,
  })),
];

export const printed = ({ name, question, opts }: SheetQuestion): string =>
  [`${name}　${question.q}`, ...opts.map((option, index) => `  ${letter(index)}　${option}`)].join('\n');

interface Difference {
  record: object;
  text: string;
}

/** Compares answers, one a line ("d1-set:ask B", more words may follow), with the keys. */
export function differences(sheet: SheetQuestion[], answers: string): Difference[] {
  const given = new Map(
    [...answers.matchAll(/^\s*([\w-]+:\w+)[\s　]+(\S+)/gm)].map(([, name, answer]) => [name, answer]),
  );
  return sheet.flatMap(({ name, question, opts, record }) => {
    const answer = given.get(name);
    const picked = opts['ABCDE'.indexOf(answer ?? '?')];
    const key = question.opts[question.ans]!;
    if (picked === key) return [];
    const said = answer === undefined ? 'no answer' : `the reader says “${picked ?? answer}”`;
    return [{ record, text: `${name}: ${said}, the key is ${letter(question.ans)} “${key}”` }];
  });
}
