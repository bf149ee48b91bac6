import { closesOnBack } from './backstack';

interface Overlay {
  id: string;
  /** Its look and its place in the stack of layers. */
  className: string;
  label: string;
  markup: string;
  /** Stays while the page below changes. */
  lasting?: boolean;
}

const FOCUSABLE = 'button, a[href], input, textarea, select, iframe, [tabindex="0"]';
/** Open overlays, the topmost last, each with what had the focus before. */
const open: { element: HTMLElement; before: Element | null; lasting: boolean }[] = [];

/**
 * Shows a dialog over the page. It closes by a tap on its ground, by the escape key and by the back button;
 * one that is open already is replaced.
 */
export function openOverlay({ id, className, label, markup, lasting = false }: Overlay): HTMLElement {
  closeOverlay(id);
  const element = document.createElement('div');
  element.id = id;
  element.className = className;
  element.tabIndex = -1;
  element.setAttribute('role', 'dialog');
  element.setAttribute('aria-modal', 'true');
  element.setAttribute('aria-label', label);
  element.innerHTML = markup;
  element.addEventListener('click', ({ target }) => target === element && closeOverlay(id));
  element.addEventListener('keydown', (event) => {
    if (event.key === 'Escape') closeOverlay(id);
    if (event.key === 'Tab') keepFocus(event, element);
  });
  open.push({ element, before: document.activeElement, lasting });
  document.body.append(element);
  element.focus({ preventScroll: true });
  return element;
}

export function closeOverlay(id: string): boolean {
  const element = document.getElementById(id);
  if (!element) return false;
  element.remove();
  const index = open.findIndex((entry) => entry.element === element);
  const [entry] = index < 0 ? [] : open.splice(index, 1);
  if (entry?.before instanceof HTMLElement) entry.before.focus({ preventScroll: true });
  return true;
}

/** Tab goes round inside the dialog. */
export function keepFocus(event: KeyboardEvent, box: HTMLElement): void {
  const stops = [...box.querySelectorAll<HTMLElement>(FOCUSABLE)];
  const [first, last] = [stops[0], stops.at(-1)];
  const from = document.activeElement;
  const leaves = event.shiftKey ? from === first || from === box : from === last;
  if (!leaves) return;
  event.preventDefault();
  (event.shiftKey ? last : first)?.focus();
}

const top = () => open.filter(({ element }) => element.isConnected).at(-1)?.element.id;

closesOnBack(() => {
  const id = top();
  return id !== undefined && closeOverlay(id);
});

/** A sheet belongs to the page it was opened on. */
globalThis.addEventListener?.('hashchange', () => {
  for (const { element, lasting } of [...open]) if (!lasting) closeOverlay(element.id);
});
