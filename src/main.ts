// biome-ignore assist/source/organizeImports: the areas' style sheets follow each other in this order.
import './base/stand-ins';
import * as shell from './shell/area';
import * as account from './account/area';
import * as home from './home/area';

import { PACKS } from '../generated/packs';
import { bootAiKey } from './account/ai/config';
import { aiPermsSync } from './account/ai/status';
import { jvNetBoot } from './account/notices/boot';
import { jvOfflineBoot } from './account/offline';
import { dropGuest } from './account/session';
import { watchSession } from './account/sign-out';
import { jvSyncBoot, watchRecords } from './account/sync';
import { jvUpdateCheck } from './account/update/check';
import { jvHotBootOk } from './account/update/plugins';
import { enterAreas, PAGES } from './areas';
import { fitMath } from './base/formula';
import { keepJournal } from './base/journal';
import { bring, listPacks, partToCome } from './base/packs';
import { besidePart, partOf } from './base/parts';
import { guardStorage } from './base/storage';
import { bringAll } from './catalogue/preload';
import { connectAreas } from './connect';
import { gate } from './gate';
import { watchBack } from './shell/back-key';
import { redirect } from './shell/backstack';
import { buildFrame } from './shell/frame';
import { listenForMenus } from './shell/menu';
import { watchDay } from './shell/new-day';
import { listenForDialogs } from './shell/overlay';
import { redraw } from './shell/redraw';
import { arrived, type Page, route, useRouter } from './shell/router';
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

/** Brings a part of the app, for an address that no page so far knows. */
function bringPart(page: string): Promise<void> | undefined {
  const part = partToCome(partOf(page));
  if (!part) return undefined;
  bring(besidePart(part))?.catch(() => {});
  return bring([part]);
}

function start(): void {
  keepJournal();
  guardStorage(qzToast);
  listPacks(PACKS);
  buildFrame(document.body);
  enterAreas([shell, account, home]);
  connectAreas();
  listenForMenus();
  listenForDialogs();
  watchDay();
  watchSession();
  watchRecords();
  useRouter({ pages: PAGES, gate, before: [aiPermsSync, jvSyncBoot], bring: bringForPage, more: bringPart });
  watchBack();
  window.addEventListener('hashchange', route);
  dropGuest();
  void bootAiKey().then((hasKey) => hasKey && redraw('current'));
  routeFirst();

  // A device without a network goes on with what it has; each page asks again for what it needs.
  const bringRest = () => void bringAll().catch(() => {});
  void arrived().then(bringRest);
  window.addEventListener('online', bringRest);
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
