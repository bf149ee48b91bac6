import * as analysis1 from './analysis1';
import { cauchy, gamma, grip, inf, nest } from './analysis1/sequences';
import * as analysis2 from './analysis2';
import type { StepperModel } from './kit/model';
import * as senior from './senior';

/** Every family by its name; a folder's `index.ts` lists its own. */
export const families = { ...analysis1, ...analysis2, ...senior };

/** Every slider of the registry by its key. */
export const models: Record<string, StepperModel> = Object.assign({}, ...Object.values(families));

/** The older sliders (see `viz.ts`). */
export const older = { grip, inf, mono: gamma, nest, cauchy };
