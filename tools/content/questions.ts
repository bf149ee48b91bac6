import type { FullLecture, LectureQuestion } from '../../src/lecture/types';

/** The questions of a lecture in the order in which they are asked. */
export const questionsOf = ({ diag, defn, example, quiz = [] }: FullLecture): LectureQuestion[] => [
  diag,
  defn.ask,
  example,
  ...quiz,
];
