/** The part of the app for English. */
import { onOtherRecords } from './account/sync';
import { enterAreas } from './areas';
import { enterPack } from './base/packs';
import * as english from './english/area';
import { enter } from './english/progress';
import { forgetReview } from './english/review-page';

enterAreas([english]);
onOtherRecords(() => {
  enter(null);
  forgetReview();
});
enterPack('english', {});
