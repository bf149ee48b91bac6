import { mtex } from '../base/formula';
import { mat } from '../base/text';
import { act, VALUE } from '../shell/act';
import * as analysis1 from './analysis1';
import type { StepperModel } from './kit/model';
import * as senior from './senior';
import { modelBlock, showMarkup, showValue, stopIndex } from './slider';

export { impBlock, impSet } from './improper';
export { VZ, VZ_LAB, vizBlock, vizMove } from './viz';

/** Every family by its name; a folder's `index.ts` lists its own. */
export const families = { ...analysis1, ...senior };

/** Every stepper model by its key. Without a prototype: keys also come from the address bar. */
export const MU: Record<string, StepperModel> = Object.assign(
  Object.create(null),
  ...Object.values(families),
);

/** The stop a model opens at: the lecture's own wish first. */
export const firstStop = (key: string, wanted?: number | string): number =>
  stopIndex(wanted ?? MU[key]!.i0 ?? 0);

/**
 * Slider, figure and read-out of a model, still EMPTY: put it on the page, then call
 * `muMove(key, first)`. So the first picture and every later one are drawn by the same lines, and no
 * pass over the page's text can touch a figure. A page holds one such block at most.
 */
export function stepperBlock(key: string, first: number = firstStop(key)): string {
  const model = MU[key]!;
  if (model.raw) return model.raw();
  return modelBlock(model, 'mu', first, act('muMove', key, VALUE));
}

/** Redraws the block for a stop: the slider's handler. */
export function muMove(key: string, index: number | string): void {
  const model = MU[key]!;
  if (model.raw) return;
  const i = stopIndex(index);
  showValue('muVal', model.fmt(model.vals[i]));
  showMarkup('muFig', model.fig(i));
  showMarkup('muOut', mtex(mat(model.out(i))));
}
