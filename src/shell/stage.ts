import { tabChoice } from '../base/tab-choice';
import { redraw } from './redraw';

export const STAGES = ['初中', '高中', '大学'] as const;
const choice = tabChoice('jv_stage');

export const getStage = (): string => choice.read() || STAGES[0];

/** On the way to another page: every page is drawn for its stage when it is shown. */
export const storeStage = (stage: string): boolean => choice.store(stage);

/** Stores the stage and redraws the two pages that show it; the page on screen stays. */
export function setStage(stage: string): void {
  storeStage(stage);
  redraw('chapter');
  redraw('home');
}
