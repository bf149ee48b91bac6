import { act } from './act';
import { pageHead } from './markup';
import { paint } from './paint';
import { soonBox } from './soon';

/** The section that stands in for a page whose content is on its way: the page's own stays as it was. */
export const WAITING = 'waiting';

const draw = (title: string, content: string) =>
  paint(`p-${WAITING}`, `${pageHead(title, act('jvBack', '#/home'))}<div role="status">${content}</div>`);

export const drawWaiting = (): void => draw('正在打开', soonBox('正在取这一页的内容'));

/** Marked as offline, it also tries again by itself when a lost server is back. */
export const drawRetry = (): void =>
  draw(
    '没有打开',
    `<div data-offline>${soonBox('这一页的内容没有取到', '看看网络是不是断了')}
      <button type="button" class="btn" onclick="${act('route')}">再试一次</button></div>`,
  );
