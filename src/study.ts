/** The part of the app for the chapter page, and for what leads from one lecture to others. */
// biome-ignore assist/source/organizeImports: the areas' style sheets follow each other in this order.
import * as catalogue from './catalogue/area';
import * as beside from './lecture/beside';
import { enterAreas } from './areas';
import { enterPack } from './base/packs';
import { tellBriefs } from './catalogue/briefs';
import { renderChapter } from './catalogue/chapter';
import { plugCatalogue } from './catalogue/hooks';
import { conBoxHtml } from './lecture/conclusions';
import { figBox } from './lecture/figures';
import { graphSize } from './lecture/graph/data';
import { passageChips } from './quiz/chips';
import { onRedraw } from './shell/redraw';

enterAreas([catalogue, beside]);
onRedraw({ chapter: renderChapter });
tellBriefs();
plugCatalogue({ conclusionBox: conBoxHtml, figure: figBox, graphSize, passageChips });
enterPack('study', {});
