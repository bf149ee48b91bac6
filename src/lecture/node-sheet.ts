import { act, ELEMENT, EVENT } from '../shell/act';
import { closesOnBack } from '../shell/backstack';
import { keepFocus } from '../shell/overlay';

/** The bottom sheet of a point on one of the maps. */
interface NodeSheet {
  title: string;
  /** Holds the control that closes the sheet, marked `data-closes`. */
  body: string;
  /** How long a tap on the mask does nothing: it may still belong to the tap that opened the sheet. */
  deaf?: number;
}

export const nodeSheet = ({ title, body, deaf = 0 }: NodeSheet): string =>
  `<div class="mask" ${deaf ? `data-hears="${performance.now() + deaf}"` : ''} onclick="${act('sheetMask', EVENT, ELEMENT)}">
    <div class="sheet node-sheet" role="dialog" aria-modal="true" aria-label="${title}" tabindex="-1"
      onkeydown="${act('sheetKey', EVENT, ELEMENT)}">${body}</div></div>`;

const shown = () => document.querySelector<HTMLElement>('.page.on .node-sheet');
const close = (box: HTMLElement) => box.querySelector<HTMLElement>('[data-closes]')?.click();

export const focusSheet = (): void => shown()?.focus({ preventScroll: true });

function sheetMask(event: Event, mask: HTMLElement): void {
  if (event.target === mask && performance.now() >= Number(mask.dataset.hears ?? 0)) close(mask);
}

function sheetKey(event: Event, sheet: HTMLElement): void {
  const { key } = event as KeyboardEvent;
  event.stopPropagation();
  if (key === 'Escape') close(sheet);
  if (key === 'Tab') keepFocus(event as KeyboardEvent, sheet);
}

closesOnBack(() => {
  const sheet = shown();
  if (sheet) close(sheet);
  return sheet !== null;
});

export const sheetGlobals = { sheetMask, sheetKey };
