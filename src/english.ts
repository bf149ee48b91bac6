/** The part of the app for English. */
import { onOtherRecords } from './account/sync';
import { enterAreas } from './areas';
import { enterPack } from './base/packs';
import { forgetWriting } from './english/ai/write';
import * as english from './english/area';
import { enter } from './english/progress';
import { forgetReview } from './english/review-page';
import { forgetUnfiled } from './english/stories';

enterAreas([english]);
onOtherRecords(() => {
  enter(null);
  forgetReview();
  forgetWriting();
  forgetUnfiled();
});
enterPack('english', {});
