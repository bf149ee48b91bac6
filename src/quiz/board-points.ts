import { MDL_USE } from '../../generated/teaching';
import { evenPick } from '../base/even-pick';
import { own } from '../base/shape';
import { pointOf } from '../catalogue/books';

const MOST = 4;
/** Names that share less are about different things. */
const ALIKE = 0.6;

const pairs = (name: string): string[] => {
  const letters = [...name.replace(/\$[^$]*\$|[的与和、，：（）\s]/g, '')];
  return letters.slice(1).map((letter, i) => letters[i]! + letter);
};

/** The point whose title holds most of a name, and at least so much; the book's order decides between equals. */
function closest(name: string, ids: readonly string[], least = ALIKE): string[] {
  const wanted = pairs(name);
  const [best] = ids
    .map((id) => {
      const title = pairs(pointOf(id)?.title ?? '');
      const shared = wanted.filter((pair) => title.includes(pair)).length;
      return { id, held: shared / wanted.length, alike: shared / Math.min(wanted.length, title.length) };
    })
    .filter(({ alike }) => alike >= ALIKE)
    .sort((a, b) => b.held - a.held);
  return best && best.held >= least ? [best.id] : [];
}

/** 单调性与极值 may be one point or two. */
function pointsCalled(name: string, ids: readonly string[]): string[] {
  const whole = closest(name, ids);
  const parts = whole.length ? whole : name.split('与').flatMap((part) => closest(part, ids));
  return parts.length ? parts : closest(name, ids, 0);
}

/**
 * What a set made from a whiteboard page asks about: the points of the chapter that the page shows, then those that
 * the book teaches next, lectures before quick cards. Where no point has such a name, some of the whole chapter.
 */
export function boardPoints(key: string, ids: readonly string[]): string[] {
  const shown = (own(MDL_USE, key)?.p ?? []).flatMap((name) => pointsCalled(name, ids));
  if (!shown.length) return evenPick(ids, MOST);
  const at = ids.indexOf(shown[0]!);
  const next = [...ids.slice(at), ...ids.slice(0, at)];
  const isCard = (id: string) => Boolean(pointOf(id)?.hide);
  return [...new Set([...shown, ...next.filter((id) => !isCard(id)), ...next.filter(isCard)])].slice(0, MOST);
}
