import './base/stand-ins';

import { PACKS } from '../generated/packs';
import { bootAiKey } from './account/ai/config';
import { aiPermsSync } from './account/ai/status';
import { isOwnWork } from './account/keys';
import { jvNetBoot } from './account/notices/boot';
import { jvOfflineBoot } from './account/offline';
import { dropGuest, serverMode } from './account/session';
import { jvSyncBoot } from './account/sync';
import { jvUpdateCheck } from './account/update/check';
import { jvHotBootOk } from './account/update/plugins';
import { exposeGlobals, PAGES } from './areas';
import { fitMath } from './base/formula';
import { keepJournal } from './base/journal';
import { changedKey } from './base/long-text';
import { bring, listPacks } from './base/packs';
import { quietly } from './base/quietly';
import { guardStorage } from './base/storage';
import { rememberFolds } from './catalogue/fold-memory';
import { bringAll } from './catalogue/preload';
import { connectAreas } from './connect';
import { gate } from './gate';
import { warmTypesetter } from './lecture/warm-up';
import { recallStudio } from './quiz/studio/memory';
import { redirect } from './shell/backstack';
import { buildFrame } from './shell/frame';
import { listenForMenus } from './shell/menu';
import { watchDay } from './shell/new-day';
import { type Page, route, useRouter } from './shell/router';
import { qzToast } from './shell/toast';

const UPDATE_CHECK_AFTER = 1800;

/** A page that fails on the opening address must not take the background services down with it. */
function routeFirst(): void {
  try {
    route();
  } catch (fault) {
    console.error(fault);
    redirect('#/home');
    route();
  }
}

const bringForPage = (packs: readonly string[], { plain }: Page) =>
  bring(plain ? packs : ['formulas', ...packs]);

function start(): void {
  keepJournal((key) => isOwnWork(changedKey(key)!, serverMode()));
  guardStorage(qzToast);
  listPacks(PACKS);
  exposeGlobals();
  connectAreas();

  buildFrame(document.body, PAGES);
  rememberFolds();
  listenForMenus();
  watchDay();
  history.scrollRestoration = 'manual';
  useRouter({ pages: PAGES, gate, before: [aiPermsSync, jvSyncBoot], bring: bringForPage });
  window.addEventListener('hashchange', route);
  dropGuest();
  void bootAiKey();
  quietly(recallStudio);
  routeFirst();

  // A device without a network goes on with what it has; each page asks again for what it needs.
  warmTypesetter()
    .then(bringAll)
    .catch(() => {});
  // Asking for the fonts lays the page out: not before the first picture has been drawn.
  requestAnimationFrame(() => document.fonts?.ready.then(() => fitMath(document.querySelector('.page.on'))));
  jvNetBoot();
  jvOfflineBoot();
  setTimeout(() => {
    // Only a start that got this far confirms an updated web layer.
    jvHotBootOk();
    void jvUpdateCheck(false);
  }, UPDATE_CHECK_AFTER);
}

start();
