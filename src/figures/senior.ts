/** Sliders of the senior-high books. */
import type { StepperModel } from '../stepper/kit/model';
import * as families from '../stepper/senior';

export const MU: Record<string, StepperModel> = Object.assign({}, ...Object.values(families));
