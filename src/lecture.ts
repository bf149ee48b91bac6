/** The part of the app that shows a lecture, with all that is known of books and points. */
// biome-ignore assist/source/organizeImports: the areas' style sheets follow each other in this order.
import * as stepper from './stepper/area';
import * as lecture from './lecture/area';
import { enterAreas } from './areas';
import { enterPack } from './base/packs';
import { rememberFolds } from './catalogue/fold-memory';
import { plugCatalogue } from './catalogue/hooks';
import { warmTypesetter } from './lecture/warm-up';
import { passageChips } from './quiz/chips';

enterAreas([stepper, lecture]);
plugCatalogue({ passageChips });
rememberFolds();
enterPack('lecture', {});
warmTypesetter().catch(() => {});
