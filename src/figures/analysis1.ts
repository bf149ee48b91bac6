/** Sliders for limits, derivatives and integrals of one variable, with those that only these lectures show. */
import * as families from '../stepper/analysis1';
import { imp } from '../stepper/analysis1/improper';
import { cauchy, gamma, grip, inf, nest } from '../stepper/analysis1/sequences';
import type { StepperModel } from '../stepper/kit/model';

export const MU: Record<string, StepperModel> = Object.assign({}, ...Object.values(families));
/** See `stepper/viz.ts`. */
export const VIZ = { grip, inf, mono: gamma, nest, cauchy };
export const IMP = { imp };
