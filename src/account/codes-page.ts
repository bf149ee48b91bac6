import { settings } from '../base/settings';
import { asMaps } from '../base/shape';
import { esc } from '../base/text';
import { act } from '../shell/act';
import { redirect } from '../shell/backstack';
import { titled } from '../shell/markup';
import { paint } from '../shell/paint';
import { authToast } from '../shell/toast';
import { meHead, retryCard, stateCard, stillOn } from './page-parts';
import { sameSession, serverCall } from './server';
import { authIsAdmin, authToken } from './session';

interface Invite {
  code?: unknown;
  used?: boolean;
  nick?: unknown;
}

const draw = (content: string): void =>
  paint(
    'p-codes',
    `${meHead('邀请码')}<p class="hint">一人一个，一个码只能注册一个账号，用过就失效。新邀请码由管理员在后台生成。</p>${content}`,
  );

/** In groups of four, as people read them aloud. */
const grouped = (code: string) => code.replace(/\d{4}(?=\d)/g, '$& ');

function row({ code: given, used, nick }: Invite): string {
  const code = String(given ?? '');
  const state = used ? `已用${nick ? ` · ${esc(nick)}` : ''}` : '未用';
  return `<div class="row code ${used ? 'used' : ''}">${titled(esc(grouped(code)), state)}
    <button type="button" class="link" aria-label="复制 ${esc(code)}" onclick="${act('authCopyText', code)}">复制</button></div>`;
}

export async function renderCodes(): Promise<void> {
  if (!authIsAdmin()) {
    redirect('#/me');
    return;
  }
  const token = authToken();
  draw(stateCard('正在读取邀请码…'));
  const content = await readCodes();
  if (sameSession(token) && stillOn('codes')) draw(content);
}

async function readCodes(): Promise<string> {
  let response: Response;
  try {
    response = await serverCall('/api/invites', { signed: true });
  } catch {
    return retryCard('连不上服务器，稍后再试');
  }
  const reply = await response.json().catch(() => null);
  if (!reply?.ok || !Array.isArray(reply.items)) return retryCard(reply?.msg || '读取失败');
  const invites: Invite[] = asMaps(reply.items);
  if (!invites.length) return stateCard('还没有邀请码');
  return `<div class="card rows twin">${invites.map(row).join('')}</div>`;
}

/** The server's own console, in a window of its own where the platform opens one. */
export function jvOpenAdmin(): void {
  const address = settings.ADMIN_CONSOLE_URL;
  if (!address) {
    authToast('还没有设置管理后台的地址');
    return;
  }
  let opened: Window | null = null;
  try {
    opened = window.open(address, '_blank');
  } catch {
    // The app's own window goes there.
  }
  // Asked to open without an opener, browsers answer as if they had refused; so it is cut afterwards.
  if (opened) opened.opener = null;
  else location.href = address;
}
