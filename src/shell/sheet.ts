import { act, ELEMENT, EVENT } from './act';
import { closesOnBack } from './backstack';
import { keepFocus } from './overlay';

/** A bottom sheet that a page draws into itself, over its dimmed self. */
interface Sheet {
  /** Markup, as the body. */
  title: string;
  /** Holds the control that closes the sheet, marked `data-closes`. */
  body: string;
  /** How long a tap on the mask does nothing: it may still belong to the tap that opened the sheet. */
  deaf?: number;
}

export const bottomSheet = ({ title, body, deaf = 0 }: Sheet): string =>
  `<div class="mask" ${deaf ? `data-hears="${performance.now() + deaf}"` : ''} onclick="${act('sheetMask', EVENT, ELEMENT)}">
    <div class="sheet" role="dialog" aria-modal="true" aria-label="${title}" tabindex="-1"
      onkeydown="${act('sheetKey', EVENT, ELEMENT)}">${body}</div></div>`;

/** A sheet that ends with "取消". */
export const sheetWrap = (title: string, inner: string, close: string): string =>
  bottomSheet({
    title,
    body: `<h2>${title}</h2>${inner}<button type="button" class="btn ghost" data-closes onclick="${close}">取消</button>`,
  });

const shown = () => document.querySelector<HTMLElement>('.page.on .sheet');
const close = (box: HTMLElement) => box.querySelector<HTMLElement>('[data-closes]')?.click();

export const focusSheet = (): void => shown()?.focus({ preventScroll: true });

/** Only a tap on the mask itself closes, not one that bubbles up from the sheet. */
function sheetMask(event: Event, mask: HTMLElement): void {
  if (event.target === mask && performance.now() >= Number(mask.dataset.hears ?? 0)) close(mask);
}

function sheetKey(event: Event, box: HTMLElement): void {
  const { key } = event as KeyboardEvent;
  event.stopPropagation();
  if (key === 'Escape') close(box);
  if (key === 'Tab') keepFocus(event as KeyboardEvent, box);
}

closesOnBack(() => {
  const box = shown();
  if (box) close(box);
  return box !== null;
});

export const sheetGlobals = { sheetMask, sheetKey };
