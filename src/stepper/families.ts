import * as analysis1 from './analysis1';
import * as analysis2 from './analysis2';
import * as senior from './senior';

/** Every family by its name; a folder's `index.ts` lists its own. */
export const families = { ...analysis1, ...analysis2, ...senior };
