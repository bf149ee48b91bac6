/** What the pack `figures` brings, under the names of the tables that it fills. */
import { imp } from './stepper/analysis1/improper';

export { stills as FIGS } from './lecture/figures/stills';
export { models as MU, older as VIZ } from './stepper/families';
export const IMP = { imp };
