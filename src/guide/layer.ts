import { app } from './app';
import { cardTop, spotlightOn } from './layout';

/** The spotlight and the card beside it, over everything else. */

const LAYER = 'jvGuide';
const layer = () => document.getElementById(LAYER);
const part = (name: 'Hole' | 'Card') => document.getElementById(`${LAYER}${name}`)!;

export const isInCard = (target: EventTarget | null): boolean =>
  target instanceof Element && target.closest(`#${LAYER}Card`) !== null;

export const isOnScreen = (): boolean => layer() !== null;

/** A notice or an update has come by itself, or somebody has opened a dialog on a page that a step leaves free. */
export const isWindowOpen = (free = false): boolean =>
  document.querySelector(free ? '[aria-modal="true"]' : 'body > .modal') !== null;

/** Tab goes round among the card's buttons: below it nothing answers, and the way back would be long. */
export function keepFocus(event: KeyboardEvent): void {
  const stops = [...part('Card').querySelectorAll('button')];
  const at = stops.indexOf(document.activeElement as HTMLButtonElement);
  const next = event.shiftKey ? Math.max(at, 0) - 1 : (at + 1) % stops.length;
  event.preventDefault();
  stops.at(next)?.focus();
}

interface Card {
  label: string;
  markup: string;
  /** What escape and the back key do; null leaves them to the page. */
  dismiss: (() => void) | null;
  /** A strip at the lower edge, which leaves page and keyboard alone. */
  isAside?: boolean;
}

export function drawCard({ label, markup, dismiss, isAside = false }: Card): void {
  // A dialog that the step has opened would hear the back key first.
  if (!layer() || document.querySelector(`#${LAYER} ~ [role="dialog"]`))
    app.openOverlay({
      id: LAYER,
      className: '',
      label,
      markup: `<div id="${LAYER}Hole" hidden></div><div id="${LAYER}Card" tabindex="-1"></div>`,
      modal: false,
      lasting: true,
      dismiss,
    });
  const card = part('Card');
  app.paint(card, markup);
  card.classList.toggle('aside', isAside);
  card.scrollTop = 0;
  // A step may have opened a dialog below, which has taken the keyboard.
  if (!isAside && !card.contains(document.activeElement)) card.focus({ preventScroll: true });
}

export const closeLayer = (): void => app.closeOverlay(LAYER);

export function placeOn(target: Element | null): void {
  if (!layer()) return;
  const [hole, card] = [part('Hole'), part('Card')];
  const spotlight =
    target && spotlightOn(target.getBoundingClientRect(), { width: innerWidth, height: innerHeight });
  hole.hidden = !spotlight;
  for (const [side, length] of Object.entries(spotlight ?? {})) hole.style.setProperty(side, `${length}px`);
  // The tab bar stays in reach: the first tour sends teachers there.
  const floor = document.getElementById('tabbar')?.getBoundingClientRect().top || innerHeight;
  const isAside = card.classList.contains('aside');
  card.style.setProperty('--middle', spotlight ? `${spotlight.left + spotlight.width / 2}px` : '50%');
  card.style.top = `${isAside ? floor - card.offsetHeight - 8 : cardTop(spotlight, card.offsetHeight, floor)}px`;
}
