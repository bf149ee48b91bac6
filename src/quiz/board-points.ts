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

/** How much of the shorter name stands in the other one. */
function likeness(a: string, b: string): number {
  const [short, long] = [pairs(a), pairs(b)].sort((x, y) => x.length - y.length) as [string[], string[]];
  return short.length ? short.filter((pair) => long.includes(pair)).length / short.length : 0;
}

/**
 * What a set made from a whiteboard page asks about: the points of the chapter that the page shows, then those that
 * the book teaches next, lectures before quick cards. Where no point has such a name, some of the whole chapter.
 */
export function boardPoints(key: string, ids: readonly string[]): string[] {
  const title = (id: string) => pointOf(id)?.title ?? '';
  const shown = (own(MDL_USE, key)?.p ?? []).flatMap((name) => {
    const [best] = ids
      .map((id) => ({ id, alike: likeness(title(id), name) }))
      .sort((a, b) => b.alike - a.alike);
    return best && best.alike >= ALIKE ? best.id : [];
  });
  if (!shown.length) return evenPick(ids, MOST);
  const at = ids.indexOf(shown[0]!);
  const next = [...ids.slice(at), ...ids.slice(0, at)];
  const isCard = (id: string) => Boolean(pointOf(id)?.hide);
  return [...new Set([...shown, ...next.filter((id) => !isCard(id)), ...next.filter(isCard)])].slice(0, MOST);
}
