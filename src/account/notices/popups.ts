import { esc } from '../../base/text';
import { isClassOn, openModal } from '../modal';
import { sameSession } from '../server';
import { dayText, localTime } from '../server-dates';
import { authToken, onSessionEnd, serverMode } from '../session';
import {
  fetchMessages,
  fetchNotices,
  type InboxMessage,
  isUnread,
  jvNoticeMark,
  markRead,
  type Notice,
  newNotices,
  setUnread,
} from './inbox';

/** One pop-up at a time: each task waits for the one before, whatever became of it. */
let tail: Promise<unknown> = Promise.resolve();
function jvEnqueue(task: () => unknown): Promise<unknown> {
  tail = tail.then(task, task);
  return tail;
}

const MAX_LOCK = 300;
const lockSeconds = (given: unknown): number =>
  Math.min(MAX_LOCK, Math.max(0, Math.round(Number(given)) || 0));

/** Closes when the button is pressed, which it can't be before the reading time is over. */
function showNotice({ title, pinned, created_at, min_sec, body }: Notice): Promise<void> {
  let left = lockSeconds(min_sec);
  const facts = [pinned ? '置顶公告' : '公告', dayText(created_at), left ? `需阅读 ${left} 秒` : ''];
  const { part, close } = openModal(
    'notice',
    '公告',
    `<h2>${esc(title ?? '')}</h2><p class="note">${facts.filter(Boolean).join(' · ')}</p>
    <div class="letter" tabindex="0">${esc(body ?? '')}</div>
    <button type="button" class="btn" data-part="go">知道了</button>`,
  );
  const button = part('go') as HTMLButtonElement;
  const locked = left > 0;
  const count = () => {
    button.disabled = left > 0;
    if (locked) button.textContent = left > 0 ? `请阅读（${left} 秒）` : '我已阅读，知道了';
  };
  count();
  const timer = setInterval(() => {
    left--;
    count();
    if (left <= 0) clearInterval(timer);
  }, 1000);
  return new Promise((resolve) => {
    button.addEventListener('click', () => {
      clearInterval(timer);
      close();
      resolve();
    });
  });
}

/** Shows the notices that this device has not shown yet. A batch counts as read after its last one. */
export function jvShowNotices(): Promise<unknown> {
  if (!serverMode()) return Promise.resolve();
  return jvEnqueue(async () => {
    const { ok, items } = await fetchNotices().catch(() => ({ ok: false, items: [] }));
    const fresh = ok ? newNotices(items) : [];
    // They are looked for again whenever the app comes back to the front.
    if (!fresh.length || isClassOn()) return;
    for (const notice of fresh) await showNotice(notice);
    jvNoticeMark(fresh.map(({ id }) => id));
    setUnread({ notices: 0 });
  });
}

let dropMessages: (() => void) | null = null;
/** Personal messages must not wait on the screen for the next person. */
onSessionEnd(() => dropMessages?.());

/** Answers whether the user has confirmed; not when the session ended first. */
function showMessages(messages: readonly InboxMessage[]): Promise<boolean> {
  const list = messages.map(
    ({ title, body, created_at }) =>
      `<article><h3>${esc(title ?? '')}</h3><p class="letter">${esc(body ?? '')}</p>
        <small class="mut">${localTime(created_at)}</small></article>`,
  );
  const heading = `新消息（${messages.length}）`;
  const { part, close } = openModal(
    'notice',
    heading,
    `<h2>${heading}</h2><div class="letters" tabindex="0">${list.join('')}</div>
    <button type="button" class="btn" data-part="go">知道了</button>`,
  );
  return new Promise((resolve) => {
    const end = (confirmed: boolean) => {
      dropMessages = null;
      close();
      resolve(confirmed);
    };
    dropMessages = () => end(false);
    part('go').addEventListener('click', () => end(true));
  });
}

/** The session whose new messages are on the screen or wait for their turn. */
let shownTo = '';

/** The server was away for a moment: what is new would else wait for the next start. */
const AGAIN_MS = 10_000;
const AGAIN = 3;

/** Refreshes the counts and the badge; at the start and after a sign-in also shows what is new. */
export async function jvHandleMsgs(showPopup = false, again = AGAIN): Promise<void> {
  const token = authToken();
  if (!serverMode() || !token) return;
  const [messages, notices] = await Promise.all([
    fetchMessages().catch(() => null),
    fetchNotices().catch(() => null),
  ]);
  if (!sameSession(token)) return;
  if (notices?.ok) setUnread({ notices: newNotices(notices.items).length });
  if (!messages && showPopup && again)
    setTimeout(() => sameSession(token) && void jvHandleMsgs(true, again - 1), AGAIN_MS);
  if (!messages?.ok) return;
  setUnread({ messages: messages.unread });
  const fresh = messages.items.filter(isUnread);
  if (!showPopup || messages.unread <= 0 || !fresh.length || shownTo === token) return;
  shownTo = token;
  jvEnqueue(async () => {
    // It may have waited behind a notice while the account changed. What is hers alone is not for the projector.
    const confirmed = sameSession(token) && !isClassOn() && (await showMessages(fresh));
    if (shownTo === token) shownTo = '';
    if (confirmed) void markRead(fresh);
  });
}
