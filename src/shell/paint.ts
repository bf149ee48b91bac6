import { Idiomorph } from 'idiomorph';

type Field = HTMLInputElement | HTMLTextAreaElement;
const isField = (node: Node): node is Field =>
  node instanceof HTMLInputElement || node instanceof HTMLTextAreaElement;

/**
 * Draws markup into a section by patching what is there, so that the pressed button, the field with
 * its caret and half-typed Chinese, and the scroll inside a list survive.
 *
 * - A field without a `value` in the markup keeps what was typed.
 * - What must start afresh (a stepper, a page's folds) lies in an element marked `data-fresh`.
 * - An element marked `data-keep` stands for one that stays as it is on the page.
 */
export function paint(section: Element | string, markup: string): void {
  const target = typeof section === 'string' ? document.getElementById(section) : section;
  if (!target) return;
  if (!target.firstChild) {
    target.innerHTML = markup;
    return;
  }
  Idiomorph.morph(target, markup, {
    morphStyle: 'innerHTML',
    // Set for a pressed button, it would keep the button's old text.
    ignoreActiveValue: isField(document.activeElement as Node),
    callbacks: { beforeNodeMorphed },
  });
}

function beforeNodeMorphed(old: Node, next: Node): boolean {
  if (next instanceof HTMLElement && next.hasAttribute('data-keep')) return false;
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
