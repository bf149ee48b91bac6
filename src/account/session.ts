import { quietly } from '../base/quietly';
import { settings } from '../base/settings';
import { isMap } from '../base/shape';
import { readJson, readText, remove, writeJson } from '../base/storage';

export const AK_SES = 'qj:ses:v1';
const AK_GUEST = 'qj:guest:v1';

/** The signed-in account; with the app's own server also its role and token. */
export interface SessionRecord {
  id: string;
  nick?: string;
  email?: string;
  role?: 'user' | 'admin';
  token?: string;
}

export const serverMode = (): boolean => settings.AUTH_BASE !== '';
/** What stands, where there is none, beside all that needs one. */
export const NO_SERVER = '这台设备没有连服务器，用不了';

/** The edition under "/live" and "/preview" is for administrators only. */
const isPreviewPath = (path: string): boolean => /^\/(live|preview)\/?$/i.test(path);
export const PREVIEW_ADMIN_ONLY = isPreviewPath(globalThis.location?.pathname ?? '');
export const PREVIEW_ONLY_MSG =
  '当前为管理员内部预览版，仅限管理员账号登录；其他账号请等正式版发布后再使用，敬请期待。';

export function authMe(): SessionRecord | null {
  const record = readJson(AK_SES);
  if (!isMap(record)) return null;
  // A server may have sent a name such as 2024 as a number.
  const { nick } = record;
  return { ...record, ...(nick !== undefined && { nick: String(nick ?? '') }) } as unknown as SessionRecord;
}

/** Stores the session, or removes it; answers whether storage took it. */
export function authSetSes(record: SessionRecord | null): boolean {
  if (record) return writeJson(AK_SES, record);
  remove(AK_SES);
  return true;
}

export const authToken = (): string => authMe()?.token || '';

export function authAuthed(): boolean {
  const record = authMe();
  return Boolean(record?.id && (!serverMode() || record.token));
}

export function authIsAdmin(): boolean {
  const record = authMe();
  return Boolean(record?.token) && record?.role === 'admin';
}

export const authGuest = (): boolean => readText(AK_GUEST) === '1';
export const dropGuest = (): void => remove(AK_GUEST);

const enders: (() => void)[] = [];

/** What an area keeps of the signed-in account and must forget with it. */
export function onSessionEnd(forget: () => void): void {
  enders.push(forget);
}

export const forgetSession = (): void => enders.forEach(quietly);

/** The one end of a session: by the user, by a gate, or because the server refused the token. */
export function endSession(options: { tellServer?: boolean } = {}): void {
  const token = authToken();
  if (options.tellServer && serverMode() && token) logout(token);
  authSetSes(null);
  dropGuest();
  forgetSession();
}

/** Takes a token back on the server. Nobody waits for it, and the device is signed out without it. */
export async function logout(token: string): Promise<void> {
  try {
    await fetch(`${settings.AUTH_BASE}/api/auth/logout`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${token}` },
    });
  } catch {
    // Offline or the server is down: the token expires by itself.
  }
}

export const authPreviewLogout = (): void => endSession({ tellServer: true });

const starters: (() => void)[] = [];

/** What starts with a session on the app's own server, in the order of registration. */
export function onLogin(start: () => void): void {
  starters.push(start);
}

export const jvAfterLogin = (): void => starters.forEach(quietly);
