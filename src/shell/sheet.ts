import { act, ELEMENT, EVENT } from './act';

/** A bottom sheet over a dimmed page. A tap outside, "取消" and the escape key close it. */
export const sheetWrap = (inner: string, close: string): string =>
  `<div class="mask" onclick="${act('closeIfMask', EVENT, ELEMENT)}">
    <div class="sheet" role="dialog" aria-modal="true">${inner}
      <button type="button" class="btn ghost" onclick="${close}">取消</button></div></div>`;

/** Only a tap on the mask itself closes, not one that bubbles up from the sheet. */
export function closeIfMask(event: Event, mask: HTMLElement): void {
  if (event.target === mask) mask.querySelector<HTMLElement>('.sheet > .btn.ghost:last-child')?.click();
}
