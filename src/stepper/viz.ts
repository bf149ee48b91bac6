import { packTable } from '../base/packs';
import { act, VALUE } from '../shell/act';
import type { StepperModel } from './kit/model';
import { modelBlock, showStop, stopIndex } from './slider';

/**
 * A few sliders by other names, with boxes of their own beside those of the registry's. A lecture asks the registry
 * first, so 'nest' is the only one that pages draw this way.
 */
const models = packTable<StepperModel>('VIZ');
export const isViz = (key: string): boolean => key in models;

const pick = <T>(read: (model: StepperModel) => T): Record<string, T> =>
  Object.fromEntries(Object.entries(models).map(([key, model]) => [key, read(model)]));

/** The stops and the captions by key. */
export const vizStops = () => pick((model) => model.vals);
export const vizLabels = () => pick((model) => model.lab);

export const vizFig = (key: string, index: number): string => (key === 'grip' ? models[key]!.fig(index) : '');
export const vizOut = (key: string, index: number): string => models[key]!.out(index);

/** The block, still EMPTY: put it on the page, then call `vizMove(key, 2)`. */
export const vizBlock = (key: string): string =>
  modelBlock(models[key]!, 'viz', 2, act('vizMove', key, VALUE));

export function vizMove(key: string, index: number | string, fresh = false): void {
  const i = stopIndex(index);
  showStop('viz', String(models[key]!.vals[i]), vizFig(key, i), models[key]!.out(i, fresh));
}
