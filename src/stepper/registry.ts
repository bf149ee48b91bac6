import { packTable } from '../base/packs';
import { act, VALUE } from '../shell/act';
import type { StepperModel } from './kit/model';
import { modelBlock, showStop, stopIndex } from './slider';

/** Every slider by its key; the pack `figures` brings them. */
export const MU = packTable<StepperModel>('MU');

/** The stop a model opens at: the lecture's own wish first. */
export const firstStop = (key: string, wanted?: number | string): number =>
  stopIndex(wanted ?? MU[key]!.i0 ?? 0);

/**
 * Slider, figure and read-out of a model, still EMPTY: put it on the page, then call
 * `muMove(key, first, true)`. So the first picture and every later one are drawn by the same lines, and no
 * pass over the page's text can touch a figure. A page holds one such block at most.
 */
export function stepperBlock(key: string, first: number = firstStop(key)): string {
  const model = MU[key]!;
  if (model.raw) return model.raw();
  return modelBlock(model, 'mu', first, act('muMove', key, VALUE));
}

/** The controls of the unit circle, which draws itself: its angle and its transform. */
export const indSetA = (angle: string | number): void => MU.indlive?.controls?.indSetA?.(angle);
export const indPick = (which: string | number): void => MU.indlive?.controls?.indPick?.(which);

/** Redraws the block for a stop: the slider's handler. `fresh` before anybody has dragged. */
export function muMove(key: string, index: number | string, fresh = false): void {
  const model = MU[key]!;
  if (model.raw) return;
  const i = stopIndex(index);
  showStop('mu', model.fmt(model.vals[i]), model.fig(i), model.out(i, fresh));
}
