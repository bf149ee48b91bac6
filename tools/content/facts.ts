import { z } from 'zod';
import { letter } from '../../src/base/text';
import { isHiddenLine } from '../../src/lecture/hidden-line';
import type { FullLecture, LectureQuestion, QuickCard } from '../../src/lecture/types';
import { text } from './fields';

/** Facts of a lecture, all as text; a "?" behind one makes it a proposal. */
export const planForm = z.strictObject({
  form: text.optional(),
  model: text.optional(),
  i0: text.optional(),
  figure: text.optional(),
  title: text.optional(),
  answers: text.optional(),
  counts: text.optional(),
  gate: text.optional(),
  page: text.optional(),
  source: text.optional(),
  also: text.optional(),
  lab: text.optional(),
  l3: text.optional(),
  ext: text.optional(),
  tool: text.optional(),
  tags: text.optional(),
});

export type LecturePlan = z.output<typeof planForm>;

export const isProposal = (planned: string): boolean => planned.endsWith('?');

/** The questions of a lecture in the order in which `plan.yaml` names them. */
export const questionsOf = ({ diag, defn, example, quiz = [] }: FullLecture): LectureQuestion[] => [
  diag,
  defn.ask,
  example,
  ...quiz,
];

/** What `plan.yaml` can lay down, as it stands in a finished record. */
export function factsOf(lecture: FullLecture | QuickCard): LecturePlan {
  const { visual, gate = [], ext } = lecture;
  const shared = {
    model: visual?.type,
    i0: visual?.i0?.toString(),
    title: visual?.title,
    gate: gate.map(({ b, id }) => `${b}/${id}`).join(' '),
    ext: ext
      ? [
          ...ext.items.map((item) => (isHiddenLine(item) ? '暗线' : (item.kind ?? '结论'))),
          ...(ext.note ? ['注'] : []),
        ].join(' ')
      : 'none',
  };
  if (lecture.quick) {
    const { keys, src, also = '' } = lecture;
    return {
      ...shared,
      form: 'card',
      counts: String(keys.length),
      source: src?.key,
      also: (also.match(/(?:定义|定理|例|引理) \d+\.\d+\.\d+/g) ?? []).join('、'),
    };
  }
  const { snap, defn, example, quiz = [], tool } = lecture;
  const lists = [snap?.keys, defn.pieces, defn.src?.text, defn.l3.items];
  const questions = questionsOf(lecture);
  return {
    ...shared,
    form: 'lecture',
    figure: visual?.fig ?? defn.fig,
    answers: questions.map(place).join(' '),
    counts: lists.map((list = []) => list.length).join(' '),
    page: defn.src?.page,
    source: defn.src?.key,
    lab: example.lab ?? 'none',
    l3: defn.l3.t,
    tool: tool?.href,
    tags: quiz.map(({ tag }) => tag ?? '.').join(' '),
  };
}

/** Its letter, and the number of options where it isn't three. */
const place = ({ ans, opts }: LectureQuestion) => letter(ans) + (opts.length === 3 ? '' : opts.length);
