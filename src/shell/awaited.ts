import { isOld } from '../base/build';
import { areHere, bring, partToCome } from '../base/packs';
import { type Redrawable, redraw } from './redraw';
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
        (await isOld()) ? 'Orvessa 换了新版本，刷新页面后再点一次' : '内容没有读到，请检查网络后再点一次',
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

/** A piece of a page that needs packs: until they are here, a line that says so; then the page is drawn again. */
export function awaited(names: readonly string[], page: Redrawable, markup: () => string): string {
  if (areHere(names)) return markup();
  withPacks(names, () => redraw(page));
  return '<p class="note" role="status">正在读取…</p>';
}
