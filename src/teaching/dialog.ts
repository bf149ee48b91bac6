import { closeButton } from '../shell/markup';
import { openCard } from '../shell/overlay';

interface Dialog {
  id: string;
  /** Small, above the title. */
  label: string;
  title: string;
  close: string;
  /** The id of its cross. */
  cross: string;
  markup: string;
}

/** A card in the middle of the window. It stays open whatever page comes below it. */
export const openDialog = ({ markup, ...head }: Dialog): HTMLElement =>
  openCard({
    id: head.id,
    label: head.title,
    lasting: true,
    markup: `${dialogHead(head)}${markup}`,
  });

export const dialogHead = ({ label, title, close, cross }: Omit<Dialog, 'id' | 'markup'>): string =>
  `<div class="sheet-head"><div><p class="lab">${label}</p><h2>${title}</h2></div>${closeButton(close, cross)}</div>`;
