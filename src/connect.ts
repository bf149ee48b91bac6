import { aiPermsSync } from './account/ai/status';
import { renderMe } from './account/me-page';
import { jvHandleMsgs, jvShowNotices } from './account/notices/popups';
import { onReconnect } from './account/offline';
import { onLogin, onSessionEnd } from './account/session';
import { jvSyncBoot } from './account/sync';
import { renderHome } from './home/home';
import { endWay } from './shell/backstack';
import { onRedraw } from './shell/redraw';
import { emptyPersonalPages, routeInPlace } from './shell/router';

/** The console of the tours is a script of its own, which not every edition carries. */
const syncConsole = () => (globalThis as { jvGmSync?: () => void }).jvGmSync?.();

/** Where a lower floor needs something of a higher one, it has a named hook. Here are filled those of `app.js`. */
export function connectAreas(): void {
  onRedraw({ home: renderHome, me: renderMe, current: routeInPlace });

  onLogin(() => jvHandleMsgs(true));
  onLogin(syncConsole);
  onLogin(() => aiPermsSync(true));
  onLogin(() => jvSyncBoot(true));
  onSessionEnd(syncConsole);
  onSessionEnd(emptyPersonalPages);
  onSessionEnd(endWay);

  onReconnect(() => aiPermsSync(true));
  // What was learnt on another device meanwhile.
  onReconnect(() => jvSyncBoot());
  onReconnect(jvShowNotices);
  onReconnect(jvHandleMsgs);
}
