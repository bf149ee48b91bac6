import { Idiomorph } from 'idiomorph';
import { fitMath } from '../base/formula';
import { atOnce, fillLater } from './later';

type Field = HTMLInputElement | HTMLTextAreaElement;
const isField = (node: Node): node is Field =>
  node instanceof HTMLInputElement || node instanceof HTMLTextAreaElement;

const PIECE = /<!--piece (\S+)-->([\s\S]*?)<!--end-->/g;

/**
 * One element that `paint` passes over while its markup stays the same. So a tap costs what it changes, not
 * what the page holds: a lecture may show two hundred formulas. Pieces don't lie in each other.
 */
export const piece = (id: string, markup: string): string => `<!--piece ${id}-->${markup}<!--end-->`;

/** The markup that each piece on the page was drawn from. */
const sources = new WeakMap<Element, string>();

/**
 * Draws markup into a section by patching what is there, so that the pressed button, the field with
 * its caret and half-typed Chinese, and the scroll inside a list survive.
 *
 * - A field without a `value` in the markup keeps what was typed.
 * - What must start afresh (a stepper, a page's folds) lies in an element marked `data-fresh`.
 */
export function paint(section: Element | string, markup: string): void {
  const target = typeof section === 'string' ? document.getElementById(section) : section;
  if (!target) return;
  const old = new Map(Array.from(target.querySelectorAll('[data-piece]'), (known) => [known.id, known]));
  const drawn = new Map<string, string>();
  const next = markup.replace(PIECE, (_, id: string, source: string) => {
    const known = old.get(id);
    old.delete(id);
    const [start = '', tag = ''] = /^<(\w+)/.exec(source) ?? [];
    if (known && sources.get(known) === source) return `<${tag} id="${id}" data-keep></${tag}>`;
    drawn.set(id, source);
    return `${start} id="${id}" data-piece${(known ? atOnce(source) : source).slice(start.length)}`;
  });
  // Otherwise new pieces would be patched together from parts of these, which costs more than building them.
  for (const gone of old.values()) gone.remove();

  const isPatch = target.firstChild !== null;
  if (isPatch) patch(target, next);
  else target.innerHTML = next;
  for (const [id, source] of drawn) {
    const element = document.getElementById(id)!;
    sources.set(element, source);
    // A new page is fitted as a whole, once it is on screen.
    if (isPatch) fitMath(element);
  }
  if (target.querySelector('.later')) fillLater(target);
}

/** What a finger or the keyboard may be at, pieces that stay, and what starts afresh. */
const HELD = 'button, a, input, textarea, select, details, [tabindex], [data-keep], [data-fresh]';

function patch(target: Element, markup: string): void {
  const next = document.createElement('template');
  next.innerHTML = markup;
  if (!next.content.querySelector(HELD)) patchDrawing(target, next.content);
  else
    Idiomorph.morph(target, [...next.content.childNodes], {
      morphStyle: 'innerHTML',
      // Set for a pressed button, it would keep the button's old text.
      ignoreActiveValue: isField(document.activeElement as Node),
      callbacks: { beforeNodeMorphed },
    });
}

/**
 * For figures and read-outs, which follow a slider: nothing in them moves to another place, so nodes are
 * compared one by one. Laying out text costs the most, so only those that differ are replaced.
 */
function patchDrawing(old: Node, next: Node): void {
  const [before, after] = [[...old.childNodes], [...next.childNodes]];
  after.forEach((node, i) => {
    const known = before[i];
    if (!known) old.appendChild(node);
    else if (known.isEqualNode(node)) return;
    else if (node.hasChildNodes() && hasSameTag(known, node)) patchDrawing(known, node);
    else old.replaceChild(node, known);
  });
  for (const node of before.slice(after.length)) old.removeChild(node);
}

/** Whether two nodes differ in nothing but what they hold. */
const hasSameTag = (a: Node, b: Node): boolean =>
  a instanceof Element &&
  b instanceof Element &&
  a.tagName === b.tagName &&
  a.attributes.length === b.attributes.length &&
  [...b.attributes].every(({ name, value }) => a.getAttribute(name) === value);

/** Only the page knows whether a menu is open: records that arrive from another device leave it so. */
function keepMenu(old: Element, next: Element): void {
  if (next.matches('.menu-list')) next.toggleAttribute('hidden', old.hasAttribute('hidden'));
  if (next.matches('.menu-btn')) next.setAttribute('aria-expanded', `${old.getAttribute('aria-expanded')}`);
}

function beforeNodeMorphed(old: Node, next: Node): boolean {
  if (next instanceof HTMLElement && next.hasAttribute('data-keep')) return false;
  if (old instanceof Element && next instanceof Element && old.className === next.className)
    keepMenu(old, next);
  if (isField(next) && isField(old) && next.type !== 'range' && next.type !== 'checkbox') {
    if (next instanceof HTMLTextAreaElement) {
      if (!next.defaultValue) next.defaultValue = old.value;
    } else if (!next.hasAttribute('value')) {
      next.setAttribute('value', old.value);
    }
  }
  if (next instanceof HTMLElement && old instanceof HTMLElement && next.hasAttribute('data-fresh')) {
    for (const { name } of [...old.attributes]) if (!next.hasAttribute(name)) old.removeAttribute(name);
    for (const { name, value } of [...next.attributes]) old.setAttribute(name, value);
    old.replaceChildren(...next.childNodes);
    return false;
  }
  return true;
}
