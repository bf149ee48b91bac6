import { readText, write } from '../base/storage';
import { redraw } from './redraw';

export const STAGES = ['初中', '高中', '大学'] as const;
const STAGE_KEY = 'jv_stage';

export const getStage = (): string => readText(STAGE_KEY) || '初中';

/** On the way to another page: every page is drawn for its stage when it is shown. */
export const storeStage = (stage: string): boolean => write(STAGE_KEY, stage);

/** Stores the stage and redraws the two pages that show it; the page on screen stays. */
export function setStage(stage: string): void {
  storeStage(stage);
  redraw('chapter');
  redraw('home');
}
