import { tabChoice } from '../base/tab-choice';
import { endLoan, lentStage } from './backstack';
import { redraw } from './redraw';

export const STAGES = ['初中', '高中', '大学'] as const;
const choice = tabChoice('jv_stage');

const ownStage = () => choice.read() || STAGES[0];

/** The learner's own, unless the page on screen is lent another one. */
export const getStage = (): string => lentStage() ?? ownStage();

/** The stage of the page on screen, if it isn't her own. */
export const foreignStage = (): string | undefined => (getStage() === ownStage() ? undefined : getStage());

/** Stores the stage and redraws the two pages that show it; the page on screen stays. */
export function setStage(stage: string): void {
  endLoan('stage');
  endLoan('book');
  choice.store(stage);
  redraw('chapter');
  redraw('home');
}
