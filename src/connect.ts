import { aiPermsSync } from './account/ai/status';
import { renderMe } from './account/me-page';
import { jvHandleMsgs, jvShowNotices } from './account/notices/popups';
import { onReconnect } from './account/offline';
import { onLogin, onSessionEnd } from './account/session';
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
import { emptyPersonalPages, routeInPlace } from './shell/router';

/** The console of the tours is a script of its own, which not every edition carries. */
const syncConsole = () => (globalThis as { jvGmSync?: () => void }).jvGmSync?.();

/** Where a lower floor needs something of a higher one, it has a named hook. Here they are filled. */
export function connectAreas(): void {
  onRedraw({ home: renderHome, chapter: renderChapter, me: renderMe, current: routeInPlace });
  plugCatalogue({ conclusionBox: conBoxHtml, figure: figBox, graphSize, passageChips });

  onLogin(() => jvHandleMsgs(true));
  onLogin(syncConsole);
  onLogin(() => aiPermsSync(true));
  onLogin(() => jvSyncBoot(true));
  onSessionEnd(syncConsole);
  onSessionEnd(emptyPersonalPages);

  onReconnect(() => aiPermsSync(true));
  onReconnect(jvShowNotices);
  onReconnect(jvHandleMsgs);
  onReconnect(() => bringAll().catch(() => {}));
}
