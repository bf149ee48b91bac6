import { mtex } from '../base/formula';
import { mat } from '../base/text';
import { act, VALUE } from '../shell/act';
import { cauchy, gamma, grip, inf, nest } from './analysis1/sequences';
import type { StepperModel } from './kit/model';
import { modelBlock, showMarkup, showValue, stopIndex } from './slider';

/**
 * The older sliders, with boxes of their own beside those of the registry's. A lecture asks the registry
 * first, so 'nest' is the one that pages still draw this way.
 */
const models = { grip, inf, mono: gamma, nest, cauchy } satisfies Record<string, StepperModel<number>>;
export type VizKey = keyof typeof models;

const pick = <T>(read: (model: StepperModel<number>) => T) =>
  Object.fromEntries(Object.entries(models).map(([key, model]) => [key, read(model)])) as Record<VizKey, T>;

/** The stops and the captions by key. */
export const VZ = pick((model) => model.vals);
export const VZ_LAB = pick((model) => model.lab);

export const vizFig = (key: VizKey, index: number): string => (key === 'grip' ? grip.fig(index) : '');
export const vizOut = (key: VizKey, index: number): string => models[key].out(index);

/** The block, still EMPTY: put it on the page, then call `vizMove(key, 2)`. */
export const vizBlock = (key: VizKey): string =>
  modelBlock(models[key], 'viz', 2, act('vizMove', key, VALUE));

export function vizMove(key: VizKey, index: number | string): void {
  const i = stopIndex(index);
  showValue('vizVal', String(VZ[key][i]));
  showMarkup('vizFig', vizFig(key, i));
  showMarkup('vizOut', mtex(mat(vizOut(key, i))));
}
