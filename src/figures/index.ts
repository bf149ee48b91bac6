/** What the packs of figures bring, together: for the gallery and for checks. */
import * as analysis1 from './analysis1';
import * as analysis2 from './analysis2';
import * as senior from './senior';

export const MU = { ...analysis1.MU, ...analysis2.MU, ...senior.MU };
export const { VIZ, IMP } = analysis1;
export { FIGS } from './stills';
