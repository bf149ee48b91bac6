import { closeButton } from '../shell/markup';
import { openOverlay } from '../shell/overlay';

interface Dialog {
  id: string;
  /** Small, above the title. */
  label: string;
  title: string;
  close: string;
  markup: string;
}

/** A card in the middle of the window. It stays open whatever page comes below it. */
export const openDialog = ({ markup, ...head }: Dialog): HTMLElement =>
  openOverlay({
    id: head.id,
    className: 'mask teach-mask',
    label: head.title,
    lasting: true,
    staysOnBack: true,
    markup: `<div class="box">${dialogHead(head)}${markup}</div>`,
  });

export const dialogHead = ({ label, title, close }: Omit<Dialog, 'id' | 'markup'>): string =>
  `<div class="sheet-head"><div><p class="lab">${label}</p><h2>${title}</h2></div>${closeButton(close)}</div>`;
