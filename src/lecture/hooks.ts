import type { LectureQuestion } from './types';

/** A question as the AI tutor is asked about it. */
export interface TutorContext extends Pick<LectureQuestion, 'q' | 'opts' | 'ans' | 'why'> {
  title: string;
  /** The learner's pick, once there is one. */
  mine?: number | undefined;
}

/**
 * What other areas add to the lecture page. `main.ts` plugs it in; whatever is missing leaves its place
 * empty.
 */
export interface LectureHooks {
  /** The handler that opens the AI tutor on a question; empty where the user may not ask it. */
  askTutor: (key: string, context: TutorContext) => string;
  /** The line above the options that leads to the question's method card. */
  methodHint: (question: LectureQuestion) => string;
  /** The line below an answered question that names the method. */
  methodUsed: (question: LectureQuestion, pick: number | undefined) => string;
  /** The page that shows a point among its neighbours: the knowledge net, else a lineage graph. */
  mapOf: (point: string) => { name: string; hash: string } | null;
}

export const hooks: LectureHooks = {
  askTutor: () => '',
  methodHint: () => '',
  methodUsed: () => '',
  mapOf: () => null,
};

export const plugLecture = (given: Partial<LectureHooks>): void => void Object.assign(hooks, given);
