import type { Call } from './act';

interface Overlay {
  id: string;
  /** Its look and its place in the stack of layers. */
  className: string;
  label: string;
  markup: string;
  /** False leaves the page below in reach of scrolling and the keyboard. */
  modal?: boolean;
  /** Stays while the page below changes. */
  lasting?: boolean;
  /** What escape, the back key and a tap on its ground do instead of closing it; null: nothing. */
  dismiss?: (() => void) | null;
  /** Its place in the stack of windows that come by themselves; the others lie below them all. */
  layer?: number;
  /** How long (ms) its ground hears no tap: the first one may still belong to the tap that opened it. */
  deaf?: number;
  /** What opens it again, as it stands now, when the phone has dropped the page. */
  again?: () => Call;
}

interface Open extends Overlay {
  element: HTMLElement;
  /** What had the focus before. */
  before: Element | null;
  layer: number;
}

const FOCUSABLE = 'button, a[href], input, textarea, select, iframe, [tabindex="0"]';
/** The topmost last. */
const open: Open[] = [];

let onOpen = () => {};
/** What the way back needs to know. */
export function watchOverlays(note: () => void): void {
  onOpen = note;
}

/** Shows a dialog over the page; one of the same id is replaced. */
export function openOverlay(overlay: Overlay): HTMLElement {
  const { id, className, label, markup, modal = true, layer = 0, deaf = 0 } = overlay;
  const { dismiss = () => closeOverlay(id) } = overlay;
  closeOverlay(id);
  const element = document.createElement('div');
  Object.assign(element, { id, className, tabIndex: -1, innerHTML: markup });
  element.setAttribute('role', 'dialog');
  if (modal) element.setAttribute('aria-modal', 'true');
  element.setAttribute('aria-label', label);
  const hears = performance.now() + deaf;
  element.addEventListener('click', ({ target }) => {
    if (target === element && performance.now() >= hears) dismiss?.();
  });
  if (layer) element.style.zIndex = String(layer);
  const above = open.filter((other) => other.layer > layer).length;
  const entry = { ...overlay, modal, layer, dismiss, element, before: document.activeElement };
  element.addEventListener('keydown', (event) => hearKey(event, entry));
  open.splice(open.length - above, 0, entry);
  // A frame that begins to load first lets browsers count one entry too few.
  onOpen();
  document.body.append(element);
  fencePage();
  // A whiteboard in full screen hides the dialog until it ends, and keeps the presenter's keys meanwhile.
  if (!above && !document.fullscreenElement) element.focus({ preventScroll: true });
  return element;
}

/** A sheet over the dimmed page: at the lower edge of a phone, in the middle of a wider window. */
export const openSheet = (sheet: Omit<Overlay, 'className'>): HTMLElement =>
  openOverlay({ ...sheet, className: 'mask', markup: `<div class="sheet">${sheet.markup}</div>` });

/** The press that has called a sheet is not over: its release must not press what has appeared under it. */
export function deafTillNextPress(sheet: HTMLElement, woken = () => {}): void {
  const wake = () => {
    sheet.removeEventListener('click', swallow, true);
    woken();
  };
  // One click is all that a release brings. Readers of the screen click without a press.
  const swallow = (event: Event) => {
    event.stopPropagation();
    event.preventDefault();
    wake();
  };
  sheet.addEventListener('click', swallow, true);
  // Not every release brings a click, but what is pressed next is meant.
  for (const next of ['pointerdown', 'keydown'])
    window.addEventListener(next, wake, { once: true, capture: true });
}

/** A card in the middle of the screen. */
export const openCard = ({
  cardId,
  markup,
  ...card
}: Omit<Overlay, 'className'> & { cardId?: string }): HTMLElement =>
  openOverlay({
    ...card,
    className: 'mask centred',
    markup: `<div class="box"${cardId ? ` id="${cardId}"` : ''}>${markup}</div>`,
  });

export function closeOverlay(id: string): void {
  const index = open.findIndex(({ element }) => element.id === id);
  if (index < 0) return;
  const isTop = index === open.length - 1;
  const [{ element, before }] = open.splice(index, 1) as [Open];
  element.remove();
  fencePage();
  if (isTop && before instanceof HTMLElement) before.focus({ preventScroll: true });
  // It may have gone with its page, or lie below a dialog that is still open.
  if (document.activeElement === document.body) {
    const next = open.at(-1)?.element ?? document.querySelector<HTMLElement>('.page.on');
    next?.focus({ preventScroll: true });
  }
}

/** Beside a modal dialog the page is out of reach, for readers of the screen too; a tour's card is not. */
function fencePage(): void {
  const isFenced = open.some(({ modal }) => modal);
  for (const part of document.querySelectorAll<HTMLElement>('body > main, body > nav')) part.inert = isFenced;
  // Style sheets may hold the page still behind a dialog of this id.
  document.documentElement.dataset.over = open.map(({ element }) => element.id).join(' ');
}

/** What opens these dialogs again, as they stand now. */
const openers = (dialogs: readonly Open[]): Call[] =>
  dialogs.flatMap(({ again }) => (again ? [again()] : []));
export const laidOver = (): Call[] => openers(open);

/** Answers whether there was one that may be dismissed. */
export function dismissTop(): boolean {
  const top = open.filter(({ dismiss }) => dismiss).at(-1);
  top?.dismiss?.();
  return top !== undefined;
}

const DOUBLE_TAP = 360;
const SAME_SPOT = 24;
let lastTap = { at: -DOUBLE_TAP, x: 0, y: 0, over: '', control: '' };

/** How the control under a finger looks: not the same once it has unfolded something, or another one lies there. */
function controlAt({ target }: Event): string {
  const control = target instanceof Element && target.closest('a, button, details, label');
  return control ? `${(control.cloneNode() as Element).outerHTML}${control.textContent}` : '';
}

/**
 * A hasty finger taps twice. When the first tap has brought a dialog, another page or another control to
 * that spot, the second is not meant for what lies under the finger by then. A plus sign stays the same, and
 * counts as fast as it is tapped.
 */
function dropSecondTap(event: MouseEvent): void {
  const { timeStamp: at, clientX: x, clientY: y, detail: taps } = event;
  if (!taps) return; // A key was pressed.
  const over = `${location.hash} ${open.at(-1)?.element.id}`;
  const control = controlAt(event);
  const again = at - lastTap.at < DOUBLE_TAP && Math.hypot(x - lastTap.x, y - lastTap.y) < SAME_SPOT;
  const changed = over !== lastTap.over || (lastTap.control && control !== lastTap.control);
  if (again && changed) {
    event.preventDefault();
    event.stopImmediatePropagation();
  }
  lastTap = { at, x, y, over, control };
}

function hearKey(event: KeyboardEvent, { element, modal, dismiss }: Open): void {
  if (event.key === 'Escape') dismiss?.();
  if (event.key === 'Tab' && modal) keepFocus(event, element);
}

/** A dialog drawn anew may have lost the button that was pressed: the keys are still the dialog's. */
function hearLostKey(event: KeyboardEvent): void {
  const top = open.filter(({ modal }) => modal).at(-1);
  if (top && event.target === document.body) hearKey(event, top);
}

/** Two taps on one spot and keys that no element hears concern whatever dialog is open. */
export function listenForDialogs(): void {
  window.addEventListener('click', dropSecondTap, true);
  window.addEventListener('keydown', hearLostKey);
}

/** Tab goes round inside the dialog. */
function keepFocus(event: KeyboardEvent, box: HTMLElement): void {
  const stops = [...box.querySelectorAll<HTMLElement>(FOCUSABLE)];
  const [first, last] = [stops[0], stops.at(-1)];
  const from = document.activeElement;
  const leaves = event.shiftKey ? from === first || from === box : from === last;
  if (!leaves) return;
  event.preventDefault();
  (event.shiftKey ? last : first)?.focus();
}

/** A dialog belongs to the page it was opened on, unless it says otherwise. Answers what opens them again. */
export function closeWithPage(): Call[] {
  const left = open.filter(({ lasting }) => !lasting);
  const again = openers(left);
  for (const { element } of left) closeOverlay(element.id);
  return again;
}
