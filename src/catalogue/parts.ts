import { paint } from '../shell/paint';

const drawn = new WeakMap<Element, string>();

/**
 * Draws a long page in parts of its own, each in a holder, and passes over those whose markup is still the
 * same: a tap costs what it changes, not what the page holds. Answers the holders that were drawn.
 */
export function paintParts(section: string, parts: Record<string, string>): Element[] {
  const root = document.getElementById(section);
  if (!root) return [];
  const names = Object.keys(parts);
  if (root.childElementCount !== names.length)
    root.innerHTML = names.map((name) => `<div class="part" data-part="${name}"></div>`).join('');
  return names.flatMap((name, index) => {
    const holder = root.children[index]!;
    const markup = parts[name]!;
    if (drawn.get(holder) === markup) return [];
    paint(holder, markup);
    drawn.set(holder, markup);
    return [holder];
  });
}
