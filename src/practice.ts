/** The part of the app for questions, papers and classes, and the search through everything. */
// biome-ignore assist/source/organizeImports: the areas' style sheets follow each other in this order.
import * as quiz from './quiz/area';
import * as teaching from './teaching/area';
import * as search from './search/area';
import { onOtherRecords } from './account/sync';
import { enterAreas } from './areas';
import { enterPack } from './base/packs';
import { quietly } from './base/quietly';
import { followStudio } from './quiz/studio/memory';
import { watchDesigns } from './teaching/design/dialog';
import { forgetDesigns } from './teaching/design/state';
import { forgetPaperAi } from './teaching/paper/ai';

enterAreas([quiz, teaching, search]);
quietly(followStudio);
watchDesigns();
onOtherRecords(followStudio);
onOtherRecords(forgetDesigns);
onOtherRecords(forgetPaperAi);
enterPack('practice', {});
