import { esc } from '../base/text';
import { act } from '../shell/act';
import { button, pageHead } from '../shell/markup';
import { parseHash } from '../shell/router';
import { JV_OFF_MSG, jvNetOff } from './server';
import { serverMode } from './session';

/** The head of a page that is reached from the Me page. */
export const meHead = (title: string): string => pageHead(title, act('backTo', '#/me'));

/** What a page shows in place of its content: nobody signed in, offline, waiting, failed, empty. A way out stands below. */
export const stateCard = (text: string, wayOut = ''): string =>
  `<div class="card state" role="status"><p>${esc(text).replaceAll('\n', '<br>')}</p>${wayOut}</div>`;

/** What needs an account on the server. Where a device has no server, signing in would change nothing. */
export const signInCard = (text: string): string =>
  serverMode()
    ? stateCard(text, button('去登录', act('goHash', '#/auth'), 'ghost'))
    : stateCard('这台设备没有连服务器，这里用不了。\n账号和记录都只在本机。');

/**
 * What the server did not give. A page that shows anything marked `data-offline` is drawn anew, and so
 * asks again, as soon as a lost server is back.
 */
export const retryCard = (text: string): string =>
  `<div data-offline>${stateCard(text, button('刷新', act('route'), 'ghost'))}</div>`;

/**
 * Why something failed, below the button that was pressed. What only the lost network was to blame for is gone as soon
 * as that is back, on the page and in dialogs.
 */
export function failure(text: string, markup = esc(text)): string {
  const isOffline = text.endsWith(JV_OFF_MSG);
  const isOver = isOffline && !jvNetOff();
  return `<p class="remark bad" role="alert" ${isOffline ? 'data-while-offline' : ''}>${isOver ? '' : markup}</p>`;
}

/** A reply may arrive after the user has gone to another page. */
export const stillOn = (page: string): boolean => parseHash(location.hash).page === page;
