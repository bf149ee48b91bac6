import { act, EVENT } from './act';
import { foldSign } from './markup';

interface Menu {
  /** What the button calls: "toggleStageMenu" opens the list "stageMenu". */
  toggle: keyof typeof menuActions;
  /** What is chosen now, as text for the button. */
  label: string;
  entries: readonly { text: string; call: string; on: boolean }[];
  /** More classes for the button. */
  look?: string;
}

/** A button in a page's head, and below it what can be chosen instead. */
export function menu({ toggle, label, entries, look = '' }: Menu): string {
  const id = toggle.charAt(6).toLowerCase() + toggle.slice(7);
  const list = entries.map(
    ({ text, call, on }) =>
      `<button type="button" class="menu-i ${on ? 'on' : ''}" aria-pressed="${on}" onclick="${call}">${text}</button>`,
  );
  return `<div class="menu"><button type="button" class="chip menu-btn ${look}" aria-expanded="false" aria-controls="${id}"
    onclick="${act(toggle, EVENT)}">${label}${foldSign()}</button>
    <div class="menu-list" id="${id}" hidden>${list.join('')}</div></div>`;
}

function turn(button: Element): void {
  const list = button.nextElementSibling as HTMLElement;
  const hadFocus = button.parentElement!.contains(document.activeElement);
  list.hidden = !list.hidden;
  button.setAttribute('aria-expanded', String(!list.hidden));
  if (hadFocus) (button as HTMLElement).focus();
}

const toggle = ({ target }: Event): void => turn((target as Element).closest('.menu-btn')!);
export const menuActions = {
  toggleStageMenu: toggle,
  toggleBandMenu: toggle,
  toggleLenMenu: toggle,
  toggleBookMenu: toggle,
};

const open = () => [...document.querySelectorAll('.menu-btn[aria-expanded="true"]')];
export const hasOpenMenu = (): boolean => open().length > 0;

/** Answers whether one was open. */
export function closeMenus(but?: Element | null): boolean {
  const others = open().filter((button) => button !== but);
  others.forEach(turn);
  return others.length > 0;
}

/**
 * Any tap but one on its own button closes a menu, and so does escape. That comes first: what is chosen may draw the
 * page anew. A tap beside an open menu does nothing else.
 */
export function listenForMenus(): void {
  const tapped = (event: MouseEvent) => {
    const target = event.target instanceof Element ? event.target : null;
    // A key is pressed on what has the focus.
    if (!target?.closest('.menu') && event.detail && hasOpenMenu()) {
      event.preventDefault();
      event.stopPropagation();
    }
    closeMenus(target?.closest('.menu-btn'));
  };
  document.addEventListener('click', tapped, true);
  document.addEventListener('keydown', ({ key }) => {
    if (key === 'Escape') closeMenus();
  });
}
