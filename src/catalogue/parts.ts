import { paint } from '../shell/paint';
import { detRestore } from './fold-memory';

/** Rows that are drawn with the page, and those that follow in one go after it. */
const FIRST = 10;
const THEN = 32;

const LATER = /<!--later-->([\s\S]*?)<!--\/later-->/g;

/**
 * A list whose rows beyond the first screen may come a moment after the page: a tap is answered before
 * a hundred rows are laid out.
 */
export function longList(rows: readonly string[]): string {
  let markup = rows.slice(0, FIRST).join('');
  for (let at = FIRST; at < rows.length; at += THEN) markup += later(rows.slice(at, at + THEN).join(''));
  return markup;
}

/** Markup that nobody sees at first, such as the inside of a closed block. */
export const later = (markup: string): string => `<!--later-->${markup}<!--/later-->`;

/** Draws markup with long lists. Patching leaves every row in its place; only new lists come in steps. */
export function paintLong(holder: Element, markup: string, anew = !holder.querySelector('.pt')): void {
  if (!anew) {
    paint(holder, markup.replace(LATER, '$1'));
    return;
  }
  const rest: string[] = [];
  const now = markup.replace(LATER, (_, rows: string) => {
    rest.push(rows);
    return '<i class="later"></i>';
  });
  paint(holder, now);
  if (!rest.length) return;
  holder.querySelectorAll('.later').forEach((gap, index) => {
    waiting.set(gap, rest[index]!);
  });
  afterFrame(() => fillNext(holder));
}

/** What belongs into the gaps of a page that is still growing. */
const waiting = new WeakMap<Element, string>();

function fillNext(holder: Element): void {
  const gap = holder.querySelector('.later');
  if (!gap) return;
  const parent = gap.parentElement;
  gap.outerHTML = waiting.get(gap) ?? '';
  detRestore(parent);
  afterFrame(() => fillNext(holder));
}

const afterFrame = (run: () => void) => requestAnimationFrame(() => setTimeout(run));

const drawn = new WeakMap<Element, string>();

/**
 * Draws a long page in parts of its own, each in a holder, and passes over those whose markup is still the
 * same: a tap costs what it changes, not what the page holds. `anew` names the parts that show something
 * else than before: building them is cheaper than patching. Answers the holders that were drawn.
 */
export function paintParts(
  section: string,
  parts: Record<string, string>,
  anew: (name: string) => boolean,
): Element[] {
  const root = document.getElementById(section);
  if (!root) return [];
  const names = Object.keys(parts);
  if (root.childElementCount !== names.length)
    root.innerHTML = names.map((name) => `<div class="part" data-part="${name}"></div>`).join('');
  return names.flatMap((name, index) => {
    const holder = root.children[index]!;
    const markup = parts[name]!;
    if (drawn.get(holder) === markup) return [];
    if (anew(name)) holder.replaceChildren();
    paintLong(holder, markup);
    detRestore(holder);
    drawn.set(holder, markup);
    return [holder];
  });
}
