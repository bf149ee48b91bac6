import { paint } from './paint';

/** What each section shows. */
const shown = new Map<string, string>();

/** The keyboard begins at a page's heading, which says where one is, or at the element marked `data-focus`. */
export const focusPage = (page: HTMLElement): void =>
  (page.querySelector<HTMLElement>('[data-focus]') ?? page.querySelector('h1') ?? page).focus({
    preventScroll: true,
  });

/** Where the pressed button goes away, the keyboard goes on with what the press was about. */
export const focusOn = (selector: string): void =>
  document.querySelector<HTMLElement>(selector)?.focus({ preventScroll: true });

/**
 * Draws a page that has several views at one address. The same view is patched; another one begins afresh and at its
 * top. What lies in an element of the class "arriving" takes no tap until the finger has seen it.
 */
export function paintView(section: string, view: string, markup: string): void {
  const isSame = shown.get(section) === view;
  const page = document.getElementById(section);
  if (!isSame) page?.replaceChildren();
  paint(section, markup);
  shown.set(section, view);
  // What has come late must not move another page.
  if (isSame || !page?.classList.contains('on')) return;
  focusPage(page);
  window.scrollTo(0, 0);
}
