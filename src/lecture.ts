/** The part of the app that shows a lecture, with all that is known of books and points. */
// biome-ignore assist/source/organizeImports: the areas' style sheets follow each other in this order.
import * as stepper from './stepper/area';
import * as lecture from './lecture/area';
import { onOtherRecords } from './account/sync';
import { enterAreas } from './areas';
import { enterPack } from './base/packs';
import { rememberFolds } from './catalogue/fold-memory';
import { plugCatalogue } from './catalogue/hooks';
import { forgetLadders } from './lecture/ladder';
import { forgetLecture } from './lecture/state';
import { warmTypesetter } from './lecture/warm-up';
import { awaited } from './shell/awaited';
import { redraw } from './shell/redraw';
import { arrived } from './shell/router';

enterAreas([stepper, lecture]);
// What a passage names is known by the next part, which also offers the ways there.
plugCatalogue({ passageChips: () => awaited(['study'], 'current', () => '') });
rememberFolds();
onOtherRecords(() => {
  forgetLecture();
  forgetLadders();
  // Another tab has changed the account: a lecture that stays on screen would answer no tap.
  if (document.querySelector('#p-uni.on')) redraw('current');
});
enterPack('lecture', {});
arrived()
  .then(warmTypesetter)
  .catch(() => {});
