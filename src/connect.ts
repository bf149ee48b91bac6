import { aiPermsSync } from './account/ai/status';
import { renderMe } from './account/me-page';
import { jvHandleMsgs, jvShowNotices } from './account/notices/popups';
import { onReconnect } from './account/offline';
import { onLogin } from './account/session';
import { jvSyncBoot } from './account/sync';
import { renderChapter } from './catalogue/chapter';
import { plugCatalogue } from './catalogue/hooks';
import { bringAll } from './catalogue/preload';
import { renderHome } from './home/home';
import { conBoxHtml } from './lecture/conclusions';
import { figBox } from './lecture/figures';
import { graphSize } from './lecture/graph/data';
import { passageChips } from './quiz/chips';
import { onRedraw } from './shell/redraw';
import { routeInPlace } from './shell/router';

/** Where a lower floor needs something of a higher one, it has a named hook. Here they are filled. */
export function connectAreas(): void {
  onRedraw({ home: renderHome, chapter: renderChapter, me: renderMe, current: routeInPlace });
  plugCatalogue({ conclusionBox: conBoxHtml, figure: figBox, graphSize, passageChips });

  onLogin(() => jvHandleMsgs(true));
  onLogin(() => aiPermsSync(true));
  onLogin(() => jvSyncBoot(true));

  onReconnect(() => aiPermsSync(true));
  onReconnect(jvShowNotices);
  onReconnect(jvHandleMsgs);
  onReconnect(() => bringAll().catch(() => {}));
}
