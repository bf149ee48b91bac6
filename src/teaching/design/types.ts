/** A lesson as the AI writes it. All texts may hold TeX between dollar signs. */
export interface LessonDesign {
  title: string;
  /** The idea of the lesson in a sentence. */
  summary: string;
  goals: string[];
  /** What matters most, and what is hardest. */
  key: string[];
  hard: string[];
  steps: LessonStep[];
  /** What stands on the blackboard, line by line. */
  board: string;
  homework: string[];
  note: string;
}

export interface LessonStep {
  h: string;
  /** How long it takes, such as "5 分钟". */
  min: string;
  p: string;
  /** What the teacher and the pupils do. */
  list: string[];
}

/** What a lesson is asked for. */
export interface Wish {
  /** The lesson type. */
  model: string;
  stage: string;
  book: string;
  /** Ids of a chapter and of a section in it; no section means the whole chapter. */
  ch: string;
  sec: string;
}

export interface SavedDesign {
  id: string;
  at: number;
  model: string;
  meta: { modelName: string; scope: string } & Omit<Wish, 'model'>;
  data: LessonDesign;
}
