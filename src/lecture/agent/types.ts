import type { Question } from '../types';

/** A question of the agent's bank: plain text with Unicode formulas. */
export interface AgentQuestion extends Question {
  id: string;
  /** The point that it tests. */
  kp: string;
  /** What a miss reveals. */
  tag: string;
}

/** A question on a paper: of the bank, or of the point's own lecture, whose texts are markup and which may have no tag. */
export interface PaperQuestion extends Omit<AgentQuestion, 'tag'> {
  tag?: string;
  isLecture?: true;
}
