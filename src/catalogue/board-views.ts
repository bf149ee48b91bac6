import { CHAPTERS } from '../../generated/catalogue';
import { VIEWS } from '../../generated/views';
import { own } from '../base/shape';
import { CZ_MODEL } from './models';

/** What the views of a chapter's whiteboard page are about, each with its title first. */
export const viewsOf = (key: string): string[][] => own(VIEWS, own(CHAPTERS, key)?.page ?? '') ?? [];

function shared(what: string, name: string): number {
  if (what === name) return Number.POSITIVE_INFINITY;
  // 等腰三角形的性质 is about the 等腰三角形 rather than any 三角形.
  return what.includes(name) || name.includes(what) ? Math.min(what.length, name.length) : 0;
}

/** The view that is about the first of these things that any is about; −1 where there is none. */
export function viewAbout(key: string, names: readonly string[]): number {
  const found = names.map((name) => {
    const fits = viewsOf(key).map((about) => Math.max(...about.map((what) => shared(what, name))));
    const best = Math.max(0, ...fits);
    return best ? fits.indexOf(best) : -1;
  });
  return found.find((view) => view >= 0) ?? -1;
}

/** What a page is called that opens for these things: after the view that shows them, else after its chapter. */
export function boardName(key: string, names: readonly string[]): string {
  const view = viewAbout(key, names);
  if (view < 0) return key.split(':')[1]!;
  return view ? viewsOf(key)[view]![0]! : CZ_MODEL[key]!.n.split(' · ')[0]!;
}
