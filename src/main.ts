import './styles';
import { bootAiKey } from './account/ai/config';
import { aiGate } from './account/ai/gate';
import { aiPermsSync } from './account/ai/status';
import { tutorReg } from './account/ai/tutor';
import { renderAuth } from './account/auth-page';
import { renderMe } from './account/me-page';
import { jvNetBoot } from './account/notices/boot';
import { jvHandleMsgs, jvShowNotices } from './account/notices/popups';
import { jvOfflineBoot, onReconnect } from './account/offline';
import {
  authAuthed,
  authGuest,
  authIsAdmin,
  authMe,
  authPreviewLogout,
  dropGuest,
  onLogin,
  PREVIEW_ADMIN_ONLY,
} from './account/session';
import { jvSyncBoot } from './account/sync';
import { jvUpdateCheck } from './account/update/check';
import { jvHotBootOk } from './account/update/plugins';
import { fitMath, useTypesetter } from './base/formula';
import { setFormula } from './base/katex';
import { guardStorage } from './base/storage';
import { listenForChapter, renderChapter } from './catalogue/chapter';
import { plugCatalogue } from './catalogue/hooks';
import { exposeGlobals } from './globals';
import { renderHome } from './home/home';
import { conBoxHtml } from './lecture/conclusions';
import { figBox } from './lecture/figures';
import { showPassage } from './lecture/globals';
import { graphSize } from './lecture/graph/data';
import { graphSetBook } from './lecture/graph/page';
import { plugLecture } from './lecture/hooks';
import { mapOf } from './lecture/map-of';
import { warmTypesetter } from './lecture/warm-up';
import { ROUTES } from './routes';
import { act } from './shell/act';
import { currentHash, leavesOnBack } from './shell/backstack';
import { buildFrame } from './shell/frame';
import { onRedraw } from './shell/redraw';
import { parseHash, route, routeInPlace, show, useRouter } from './shell/router';
import { qzToast } from './shell/toast';

/** Nobody gets past the sign-in page without an account, and in the preview edition only administrators. */
function gate(page: string): boolean {
  if (page !== 'auth' && !authAuthed()) {
    dropUnusable();
    location.hash = '#/auth';
    return false;
  }
  if (!PREVIEW_ADMIN_ONLY || authIsAdmin()) return true;
  dropUnusable();
  if (page === 'auth') {
    renderAuth('login');
    show('auth');
  } else location.hash = '#/auth';
  return false;
}

function dropUnusable(): void {
  if (authMe() || authGuest()) authPreviewLogout();
}

/** A page that fails on the opening address must not take the background services down with it. */
function routeFirst(): void {
  try {
    route();
  } catch (fault) {
    console.error(fault);
    location.hash = '#/home';
    route();
  }
}

function start(): void {
  guardStorage(qzToast);
  useTypesetter(setFormula);
  exposeGlobals();
  buildFrame(document.body);
  history.scrollRestoration = 'manual';

  useRouter({ table: ROUTES, gate, before: [aiPermsSync, jvSyncBoot], after: () => {} });
  onRedraw({ home: renderHome, chapter: renderChapter, me: renderMe, current: routeInPlace });
  plugLecture({
    askTutor: (key, context) => (aiGate('tutor') ? '' : act('tutorOpenKey', tutorReg(key, context))),
    mapOf,
  });
  plugCatalogue({
    conclusionBox: conBoxHtml,
    figure: figBox,
    graphSize,
    graphBook: graphSetBook,
    showPassage,
  });
  leavesOnBack(() => parseHash(currentHash()).page === 'auth' && !authAuthed());

  listenForChapter();
  window.addEventListener('hashchange', route);
  dropGuest();
  onLogin(() => jvHandleMsgs(true));
  onLogin(() => aiPermsSync(true));
  onLogin(() => jvSyncBoot(true));
  onReconnect(() => aiPermsSync(true));
  onReconnect(jvShowNotices);
  onReconnect(jvHandleMsgs);
  void bootAiKey();
  routeFirst();
  warmTypesetter();
  jvNetBoot();
  jvOfflineBoot();
  setTimeout(() => {
    jvHotBootOk();
    void jvUpdateCheck(false);
  }, 1800);
  document.fonts?.ready.then(() => fitMath(document.querySelector('.page.on')));
}

start();
