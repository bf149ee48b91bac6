import type { Stage } from '../catalogue/types';

/** An entry of the teaching content. All texts are plain text. */
export interface TeachEntry {
  id: string;
  name: string;
  /** Kind and length, or the place in the book. */
  tag: string;
  brief: string;
  sections: TeachSection[];
  /** Of a lesson that mathematics shares with another subject. */
  st?: Stage;
  /** What the last button of a demonstration model opens. */
  open?: 'axis' | 'cancel' | 'soon';
}

export interface TeachSection {
  h: string;
  p?: string;
  list?: string[];
}

/** How a teacher uses a whiteboard page in class. */
export interface ModelUseNote {
  /** What to drag or switch, and what the class sees. */
  u: string;
  /** The knowledge points that it serves. */
  p: string[];
  /** One tip. */
  t: string;
}
