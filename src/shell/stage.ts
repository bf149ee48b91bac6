import { readText, write } from '../base/storage';
import { redraw } from './redraw';

export const STAGES = ['初中', '高中', '大学'] as const;
const STAGE_KEY = 'jv_stage';

/** What this tab was at when another one turned to its own stage. */
let kept = '';

/** A teacher prepares two classes side by side: what one tab turns to must not change the page in the other. */
globalThis.addEventListener?.('storage', ({ key, oldValue }) => {
  if (key === STAGE_KEY) kept ||= oldValue || STAGES[0];
});

export const getStage = (): string => kept || readText(STAGE_KEY) || STAGES[0];

/** On the way to another page: every page is drawn for its stage when it is shown. */
export function storeStage(stage: string): boolean {
  kept = '';
  return write(STAGE_KEY, stage);
}

/** Stores the stage and redraws the two pages that show it; the page on screen stays. */
export function setStage(stage: string): void {
  storeStage(stage);
  redraw('chapter');
  redraw('home');
}
