import { backTo, currentHash, hearStep, isOnTheWay, jvBack, keepWay, lay, recallWay } from './backstack';
import { closeMenus, hasOpenMenu } from './menu';
import { dismissTop, watchOverlays } from './overlay';
import { pageOf, route } from './router';

/** The dialog on top, then what is open within the page. */
const closeTop = (): boolean =>
  closeMenus() || dismissTop() || (pageOf(currentHash())?.closeView?.() ?? false);

/** The phone's back key. True: handled. False: nowhere left to go, the shell may close the app. */
export function __navBack(): boolean {
  if (isOnTheWay()) route();
  const hash = currentHash();
  if (closeTop() || (hash !== '#/home' && jvBack())) return true;
  const { parent = '#/home' } = pageOf(hash) ?? {};
  if (parent === null) return false;
  backTo(parent);
  return true;
}

/** Before the first address is drawn. The browser's back button does what the phone's key does. */
export function watchBack(): void {
  recallWay();
  addEventListener('popstate', () => hearStep(closeTop));
  addEventListener('pagehide', keepWay);
  document.addEventListener('visibilitychange', keepWay);
  watchOverlays(lay);
  addEventListener('click', () => {
    if (hasOpenMenu() || pageOf(currentHash())?.closeView) lay();
  });
}
