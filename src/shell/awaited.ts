import { isOld, WHY_MISSING } from '../base/build';
import { areHere, bring, partToCome } from '../base/packs';
import { act } from './act';
import { link } from './markup';
import { type Redrawable, redraw, redrawOnline } from './redraw';
import { qzToast } from './toast';

/** Runs what needs packs: at once, or when they have come and the learner is still on the page. */
export function withPacks(names: readonly string[], run: () => void): void {
  const coming = bring(names);
  if (!coming) {
    run();
    return;
  }
  const asked = location.hash;
  coming.then(
    () => {
      if (location.hash === asked) run();
    },
    async () =>
      qzToast(
        (await isOld())
          ? 'Orvessa 换了新版本，刷新页面后再点一次'
          : `内容没有读到，${WHY_MISSING}；再点一次试试`,
      ),
  );
}

/** What a handler calls whose function belongs to a part of the app that was still on its way when it was drawn. */
export function callLater(name: string, ...args: unknown[]): void {
  const call = (globalThis as Record<string, unknown>)[name] as ((...args: unknown[]) => void) | undefined;
  const part = call ? undefined : partToCome('study');
  if (part) withPacks([part], () => callLater(name, ...args));
  else call?.(...args);
}

/** Why the page on screen is being drawn without a part of it; asking again at once would go round in circles. */
let missing: '' | 'offline' | 'old' = '';

/**
 * Brings what a part of a page or dialog still needs, at the moment that `when` chooses, and draws it again: with that
 * part, or to say that it has not come. When the network is back, it asks once more.
 */
export function redrawWith(
  names: readonly string[],
  page: Redrawable | (() => void),
  when: (run: () => void) => void = (run) => run(),
): void {
  if (missing) return;
  const asked = location.hash;
  const drawPage = typeof page === 'function' ? page : () => redraw(page);
  const draw = (why: typeof missing) => {
    if (location.hash !== asked) return;
    missing = why;
    drawPage();
    missing = '';
  };
  when(() =>
    Promise.resolve(bring(names)).then(
      () => draw(''),
      async () => {
        if (typeof page === 'function') addEventListener('online', page, { once: true });
        else redrawOnline();
        draw((await isOld()) ? 'old' : 'offline');
      },
    ),
  );
}

/** Stands in for that part; `again` asks for it once more. */
export function stillComing(text = '正在读取…', again = act('routeInPlace')): string {
  if (!missing) return `<p class="note" role="status">${text}</p>`;
  return missing === 'old'
    ? `<p class="note" role="status">Orvessa 换了新版本，重新打开才能看到这里 ${link('重新打开', act('reopen'))}</p>`
    : `<p class="note" role="status">内容没有读到，${WHY_MISSING} ${link('再试一次', again)}</p>`;
}

/** A piece of a page that needs packs: until they are here, a line that says so; then the page is drawn again. */
export function awaited(names: readonly string[], page: Redrawable, markup: () => string): string {
  if (areHere(names)) return markup();
  redrawWith(names, page);
  return stillComing();
}
