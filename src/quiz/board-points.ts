import { MDL_USE } from '../../generated/teaching';
import { evenPick } from '../base/even-pick';
import { own } from '../base/shape';
import { pointOf } from '../catalogue/books';

const MOST = 4;
/** Names that share less are about different things. */
const ALIKE = 0.6;

const lettersOf = (name: string): string[] => [...name.replace(/\$[^$]*\$|[的与和、，：（）\s]/g, '')];
const pairs = (name: string): string[] => {
  const letters = lettersOf(name);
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

/** 圆的方程 is 圆的标准方程, too. */
function wider(name: string, ids: readonly string[]): string[] {
  const holds = (title: string) => {
    let from = 0;
    return lettersOf(name).every((letter) => (from = title.indexOf(letter, from) + 1));
  };
  return ids.filter((id) => holds(pointOf(id)?.title ?? ''));
}

/** 单调性与极值 may be one point or two. */
function pointsCalled(name: string, ids: readonly string[]): string[] {
  const whole = closest(name, ids);
  const parts = whole.length ? whole : name.split(/[与和]/).flatMap((part) => closest(part, ids));
  if (parts.length) return parts;
  const part = closest(name, ids, 0);
  return part.length ? part : wider(name, ids);
}

/**
 * What a set made from a whiteboard page asks about: what it was opened for, what its view shows, or the points that the
 * page shows, then those that the book teaches next, lectures before quick cards. Where no point has such a name, some of
 * the whole chapter.
 */
export function boardPoints(
  key: string,
  ids: readonly string[],
  ...abouts: readonly (readonly string[])[]
): string[] {
  const called = (names: readonly string[]) => names.flatMap((name) => pointsCalled(name, ids));
  // A view's own name comes first. Where no point is called so, the page's theorems say more than what else leads there.
  const about = abouts.find(([name]) => name && called([name]).length);
  const inView = called(about ?? []);
  const shown = inView.length ? inView : called(own(MDL_USE, key)?.p ?? []);
  if (!shown.length) return evenPick(ids, MOST);
  const at = ids.indexOf(shown[0]!);
  const next = [...ids.slice(at), ...ids.slice(0, at)];
  const isCard = (id: string) => Boolean(pointOf(id)?.hide);
  return [...new Set([...shown, ...next.filter((id) => !isCard(id)), ...next.filter(isCard)])].slice(0, MOST);
}
