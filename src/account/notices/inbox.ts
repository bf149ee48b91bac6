import { asMaps } from '../../base/shape';
import { readList, writeJson } from '../../base/storage';
import { jvApi, sameSession, serverCall } from '../server';
import { authToken, onSessionEnd } from '../session';

/** Published for every user of the deployment. */
export interface Notice {
  id: unknown;
  title?: unknown;
  body?: unknown;
  pinned?: boolean;
  created_at?: unknown;
  /** Seconds during which the pop-up can't be closed. */
  min_sec?: unknown;
}

/** Written to one account; the server keeps its read state. */
export interface InboxMessage {
  id: unknown;
  title?: unknown;
  body?: unknown;
  created_at?: unknown;
  read_at?: unknown;
}

export interface Inbox<T> {
  ok: boolean;
  msg?: string;
  unread: number;
  items: T[];
}

const READ = 'jv_notice_read_v1';
const READ_KEPT = 200;

/** What the badge adds up. */
const unread = { messages: 0, notices: 0 };
onSessionEnd(() => setUnread({ messages: 0 }));

export function setUnread(counts: Partial<typeof unread>): void {
  Object.assign(unread, counts);
  jvUpdateBadge();
}

export function jvUpdateBadge(): void {
  const badge = document.getElementById('meMsgBadge');
  if (!badge) return;
  const total = unread.messages + unread.notices;
  badge.hidden = total === 0;
  badge.textContent = total > 9 ? '9+' : String(total);
}

/** Notices shown on this device, whoever was signed in. */
const jvNoticeRead = (): unknown[] => readList(READ);

export function jvNoticeMark(ids: readonly unknown[]): void {
  if (!ids.length) return;
  writeJson(READ, [...new Set([...jvNoticeRead(), ...ids])].slice(-READ_KEPT));
}

export function newNotices(items: readonly Notice[]): Notice[] {
  const read = new Set(jvNoticeRead());
  return items.filter(({ id }) => !read.has(id));
}

export const isUnread = ({ read_at }: InboxMessage): boolean => !read_at;

async function read<T>(asked: Promise<Response>): Promise<Inbox<T>> {
  const { ok, msg, unread, items } = await (await asked).json();
  if (ok !== true) return { ok: false, msg, unread: 0, items: [] };
  return { ok, unread: Number(unread) || 0, items: asMaps(items) as T[] };
}

/** Rejects when the server can't be reached or answers something unreadable. */
export const fetchNotices = (): Promise<Inbox<Notice>> => read(serverCall('/api/notice'));
export const fetchMessages = (): Promise<Inbox<InboxMessage>> => read(jvApi('/api/msg'));

/** Tells the server; the count falls when it has answered. */
export async function markRead(messages: readonly InboxMessage[]): Promise<void> {
  const token = authToken();
  try {
    await jvApi('/api/msg/read', { method: 'POST', body: { ids: messages.map(({ id }) => id) } });
    if (sameSession(token)) setUnread({ messages: 0 });
  } catch {
    // They stay unread and come back.
  }
}
