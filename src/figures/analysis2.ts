/** Sliders for series, several variables and their integrals. */
import * as families from '../stepper/analysis2';
import type { StepperModel } from '../stepper/kit/model';

export const MU: Record<string, StepperModel> = Object.assign({}, ...Object.values(families));
