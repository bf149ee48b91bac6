import { packTable } from '../../base/packs';
import { words } from '../../catalogue/markup';
import { act } from '../../shell/act';
import { closeOverlay, openOverlay } from '../../shell/overlay';
import type { LectureFigure } from './figure';

/** The still figures; the pack `figures` brings them. */
const FIGS = packTable<() => LectureFigure>('FIGS');

/** The framed figure of a key, with its caption; nothing for a key that no figure has. */
export function figBox(key: string | undefined): string {
  const figure = key === undefined ? undefined : FIGS[key]?.();
  if (!figure) return '';
  return `<button type="button" class="figwrap" onclick="${act('figZoom', key!)}">${figure.svg}
    <span class="figcap"><span>${words(figure.cap)}</span><small>点击放大 ⤢</small></span></button>`;
}

/** Shows a figure over the whole screen until the next tap. */
export function figZoom(key: string): void {
  closeOverlay('figZoom');
  const figure = FIGS[key]?.();
  if (!figure) return;
  openOverlay({
    id: 'figZoom',
    className: 'figov',
    label: '放大的图',
    lasting: true,
    markup: `<div class="figov-in">${figure.svg}<p class="figov-cap">${words(figure.cap)}</p>
      <p class="figov-x">点击任意处关闭</p></div>`,
  }).addEventListener('click', () => closeOverlay('figZoom'));
}
