import './styles';
import { renderAuth } from './account/auth-page';
import {
  authAuthed,
  authGuest,
  authIsAdmin,
  authMe,
  authPreviewLogout,
  dropGuest,
  PREVIEW_ADMIN_ONLY,
} from './account/session';
import { fitMath, useTypesetter } from './base/formula';
import { setFormula } from './base/katex';
import { guardStorage } from './base/storage';
import { listenForChapter, renderChapter } from './catalogue/chapter';
import { exposeGlobals } from './globals';
import { renderHome } from './home/home';
import { ROUTES } from './routes';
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

  useRouter({ table: ROUTES, gate, before: [], after: () => {} });
  onRedraw({ home: renderHome, chapter: renderChapter, current: routeInPlace });
  leavesOnBack(() => parseHash(currentHash()).page === 'auth' && !authAuthed());

  listenForChapter();
  window.addEventListener('hashchange', route);
  dropGuest();
  routeFirst();
  document.fonts?.ready.then(() => fitMath(document.querySelector('.page.on')));
}

start();
