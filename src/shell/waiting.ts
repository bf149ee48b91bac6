import { isOld, WHY_MISSING } from '../base/build';
import { act } from './act';
import { button, pageHead } from './markup';
import { paint } from './paint';
import { redrawOnline } from './redraw';
import { NO_NETWORK, soonBox } from './soon';

/** The section that stands in for a page whose content is on its way: the page's own stays as it was. */
export const WAITING = 'waiting';

const draw = (title: string, content: string) =>
  paint(`p-${WAITING}`, `${pageHead(title, act('jvBack', '#/home'))}<div role="status">${content}</div>`);

export const drawWaiting = (): void => draw('正在打开', soonBox('正在取这一页的内容'));

/** It also tries again by itself when the network is back, or, being marked as offline, a lost server. */
export function drawRetry(): void {
  redrawOnline();
  draw(
    '没有打开',
    `<div data-offline>${soonBox('这一页的内容没有取到', WHY_MISSING, NO_NETWORK, button('再试一次', act('route')))}</div>`,
  );
  // Of an app that was replaced meanwhile, this page will never come.
  void isOld().then((old) => {
    if (old && document.querySelector(`#p-${WAITING}.on [data-offline]`)) drawReopen();
  });
}

export const reopen = (): void => location.reload();

const drawReopen = () =>
  draw(
    '有新版本',
    soonBox(
      'Orvessa 换了新版本，重新打开才能看这一页',
      '学过的都还在',
      undefined,
      button('重新打开', act('reopen')),
    ),
  );
