import { MDL_USE } from '../../generated/teaching';
import { esc } from '../base/text';
import { CZ_MODEL } from '../catalogue/models';
import { act } from '../shell/act';
import { button, sheetHead } from '../shell/markup';
import { closeOverlay, openCard } from '../shell/overlay';
import { plain } from './markup';

export const hasUse = (key: string): boolean => Boolean(MDL_USE[key]);
/** Its note tells what to drag, or which buttons to press. */
export const isDragged = (key: string): boolean => Boolean(MDL_USE[key]?.u.includes('拖'));

/** How to use a whiteboard page in class. */
export function openMdlUse(key: string): void {
  const note = MDL_USE[key];
  if (!note) return;
  const title = esc(CZ_MODEL[key]?.n ?? key);
  const close = act('closeMdlUse');
  openCard({
    id: 'muBox',
    label: title,
    lasting: true,
    markup: `${sheetHead(title, close, '白板用法', 'muX')}<p class="remark"><b>怎么用</b><br>${plain(note.u)}</p>
      <p class="lab">对应知识点</p><p class="chips">${note.p.map((name) => `<span class="tag">${plain(name)}</span>`).join('')}</p>
      <p class="remark gold"><b>课堂提醒</b> ${plain(note.t)}</p>
      <div class="pair">${button('收起', close, 'ghost')}${button('打开白板', `${close};${act('openModel', key)}`)}</div>`,
  });
}
export const closeMdlUse = (): void => closeOverlay('muBox');
