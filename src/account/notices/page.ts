import { esc } from '../../base/text';
import { paint } from '../../shell/paint';
import { meHead, retryCard, signInCard, stateCard, stillOn } from '../page-parts';
import { jvNetOff, sameSession } from '../server';
import { localTime } from '../server-dates';
import { authToken } from '../session';
import {
  fetchMessages,
  fetchNotices,
  type Inbox,
  type InboxMessage,
  isUnread,
  jvNoticeMark,
  markRead,
  type Notice,
  newNotices,
  setUnread,
} from './inbox';

const draw = (content: string): void => paint('p-msg', `${meHead('消息')}${content}`);
const FAILED = { ok: false, unread: 0, items: [] };

export async function renderMsg(): Promise<void> {
  const token = authToken();
  if (!token) {
    draw(signInCard('登录后才能收到管理员发来的消息和公告。'));
    return;
  }
  if (jvNetOff()) {
    const text = '当前已断网，公告和消息需要联网查看。\n连上网络后再进来即可，之前看过的内容不受影响。';
    draw(retryCard(text));
    return;
  }
  draw(stateCard('正在加载公告和消息…'));
  const [notices, messages] = await Promise.all([
    fetchNotices().catch(() => FAILED),
    fetchMessages().catch(() => ({ ...FAILED, msg: '连不上服务器，稍后再试' })),
  ]);
  if (!sameSession(token) || !stillOn('msg')) return;

  // The tags "未读" are drawn before anything is marked as read.
  draw(`<div class="columns">${noticeColumn(notices)}${messageColumn(messages)}</div>`);
  jvNoticeMark(notices.items.map(({ id }) => id));
  setUnread({ notices: 0, messages: messages.unread });
  const fresh = messages.items.filter(isUnread);
  if (messages.ok && messages.unread > 0) void markRead(fresh);
}

const tag = (text: string, kind = '') => `<span class="tag ${kind}">${text}</span>`;

function letter(item: Notice & InboxMessage, isNew: boolean, facts: string): string {
  const title = `${item.pinned ? tag('置顶', 'gold') : ''}${esc(item.title ?? '')}${isNew ? ` ${tag('未读')}` : ''}`;
  return `<article class="card"><h3>${title}</h3>
    <small class="mut">${facts}</small><p class="letter">${esc(item.body ?? '')}</p></article>`;
}

const heading = (title: string, more: string) => `<div class="heading"><h2>${title}</h2>${more}</div>`;

function noticeColumn({ ok, items }: Inbox<Notice>): string {
  const fresh = new Set(newNotices(items));
  const count = items.length ? `<span class="note">共 ${items.length} 条</span>` : '';
  const unread = fresh.size ? tag(`${fresh.size} 条未读`) : '';
  const letters = items.map((notice) =>
    letter(
      notice,
      fresh.has(notice),
      ['管理员公告', localTime(notice.created_at)].filter(Boolean).join(' · '),
    ),
  );
  const instead = ok
    ? stateCard('暂时没有公告。管理员发布公告后会出现在这里。')
    : retryCard('公告加载失败，稍后重试。');
  return `<section>${heading('公告', count + unread)}${letters.join('') || instead}</section>`;
}

function messageColumn({ ok, msg, unread, items }: Inbox<InboxMessage>): string {
  const letters = items.map((message) => letter(message, isUnread(message), localTime(message.created_at)));
  const instead = ok
    ? stateCard('还没有消息。账号相关提醒和管理员发来的消息会出现在这里。')
    : retryCard(`加载失败：${msg || '稍后重试'}`);
  const more = unread > 0 ? tag(`${unread} 条未读`) : '';
  return `<section>${heading('消息', more)}${letters.join('') || instead}</section>`;
}
