/** The part of the app for questions, papers and classes, and the search through everything. */
// biome-ignore assist/source/organizeImports: the areas' style sheets follow each other in this order.
import * as quiz from './quiz/area';
import * as teaching from './teaching/area';
import * as search from './search/area';
import { onOtherRecords } from './account/sync';
import { enterAreas } from './areas';
import { enterPack } from './base/packs';
import { quietly } from './base/quietly';
import { changeStudio, recallStudio, watchTabs } from './quiz/studio/memory';
import { forgetCast } from './teaching/class-quiz/cast';
import { watchDesigns } from './teaching/design/dialog';
import { forgetDesigns } from './teaching/design/state';
import { forgetPaperAi } from './teaching/paper/ai';

enterAreas([quiz, teaching, search]);
quietly(recallStudio);
watchTabs();
watchDesigns();
onOtherRecords(changeStudio);
onOtherRecords(forgetCast);
onOtherRecords(forgetDesigns);
onOtherRecords(forgetPaperAi);
enterPack('practice', {});
