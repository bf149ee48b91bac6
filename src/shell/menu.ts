import { foldSign } from './markup';

interface Menu {
  id: string;
  /** What is chosen now, as text for the button. */
  label: string;
  entries: readonly { text: string; call: string; on: boolean }[];
  /** More classes for the button. */
  look?: string;
}

/** A button in a page's head, and below it what can be chosen instead. */
export function menu({ id, label, entries, look = '' }: Menu): string {
  const list = entries.map(
    ({ text, call, on }) =>
      `<button type="button" class="menu-i ${on ? 'on' : ''}" aria-pressed="${on}" onclick="${call}">${text}</button>`,
  );
  return `<div class="menu"><button type="button" class="menu-btn ${look}" aria-expanded="false" aria-controls="${id}">${label}${foldSign()}</button>
    <div class="menu-list" id="${id}" hidden>${list.join('')}</div></div>`;
}

const isOpen = (box: Element) => !box.querySelector<HTMLElement>('.menu-list')!.hidden;

function open(box: Element, isWanted: boolean): void {
  if (isOpen(box) === isWanted) return;
  const button = box.querySelector<HTMLElement>('.menu-btn')!;
  const hadFocus = box.contains(document.activeElement);
  box.querySelector<HTMLElement>('.menu-list')!.hidden = !isWanted;
  button.setAttribute('aria-expanded', String(isWanted));
  if (hadFocus) button.focus();
}

export const hasOpenMenu = (): boolean => [...document.querySelectorAll('.menu')].some(isOpen);

/** Answers whether one was open. */
export function closeMenus(): boolean {
  const wasOpen = hasOpenMenu();
  settle(null);
  return wasOpen;
}

function settle(pressed: Element | null): void {
  for (const box of document.querySelectorAll('.menu')) open(box, box === pressed && !isOpen(box));
}

/**
 * A tap on a menu's button opens or closes it; any other tap, and escape, close it. That comes first: what is
 * chosen may draw the page anew. A tap beside an open menu does nothing else.
 */
export function listenForMenus(): void {
  const tapped = (event: MouseEvent) => {
    const box = event.target instanceof Element ? event.target.closest('.menu') : null;
    const isButton = box?.contains((event.target as Element).closest('.menu-btn'));
    // A key is pressed on what has the focus.
    if (!box && event.detail && hasOpenMenu()) {
      event.preventDefault();
      event.stopPropagation();
    }
    settle(isButton ? box : null);
  };
  document.addEventListener('click', tapped, true);
  document.addEventListener('keydown', ({ key }) => {
    if (key === 'Escape') settle(null);
  });
}
