/** A page that only the tests build: it shows and works the pieces of the runtime that no chapter needs yet. */
import { page } from '../runtime';
import { calculus } from './pieces/calculus';
import { chance } from './pieces/chance';
import { geometry } from './pieces/geometry';
import { START } from './pieces/state';

export default page({
  title: '更多图形',
  init: START,
  views: [geometry, chance, calculus],
});
