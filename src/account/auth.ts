import { remove, STORAGE_FULL, write } from '../base/storage';
import { authFind, authNewId, cleanCode, createLocal, localCodeFault, openLocal } from './local';
import { jvNetOff, serverCall } from './server';
import {
  authSetSes,
  dropGuest,
  jvAfterLogin,
  logout,
  PREVIEW_ADMIN_ONLY,
  PREVIEW_ONLY_MSG,
  type SessionRecord,
  serverMode,
} from './session';
import { noteUnanswered, unanswered } from './unanswered';

export interface Account {
  id: string;
  nick?: string;
  email?: string;
  code?: string;
  role?: string;
}
/** A refused sign-up may know the ID to sign in with. */
type AuthResult = { ok: true; account: Account } | { ok: false; msg: string; id?: string };
const refuse = (msg: string): AuthResult => ({ ok: false, msg });

interface Reply {
  ok?: boolean;
  msg?: string;
  id?: string;
  nick?: string;
  email?: string;
  role?: string;
  token?: string;
}

const post = (path: string, body: object) => serverCall(path, { method: 'POST', body });

/** Asked first: an invite code must not be spent on an account that this device then can't keep. */
function hasRoom(): boolean {
  const trial = 'jv_room';
  const kept = write(trial, ' '.repeat(1000));
  remove(trial);
  return kept;
}

/** Stores the session and reads it back: a device without room must not claim success. */
function enter(session: SessionRecord, account: Account): AuthResult {
  if (!authSetSes(session)) return refuse(STORAGE_FULL);
  dropGuest();
  if (serverMode()) jvAfterLogin();
  return { ok: true, account };
}

const sessionOf = (reply: Reply, typed: { nick?: string; email?: string }): SessionRecord => ({
  id: String(reply.id ?? ''),
  nick: String(reply.nick || typed.nick || ''),
  email: typed.email ?? (reply.email || ''),
  role: reply.role === 'admin' ? 'admin' : 'user',
  token: reply.token || '',
});

const PICKED_ID = /^jv-[0-9a-z]{4}-[0-9a-z]{4}$/i;
const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

function serverCodeFault(code: string): string {
  if (!code.trim()) return '';
  if (/^jv/i.test(code.trim())) return '这是身份 ID，不是邀请码；邀请码是 8 位数字，请向管理员索取';
  return /^\d{8}$/.test(cleanCode(code)) ? '' : '邀请码应为 8 位数字，请核对';
}

function signUpFault(code: string, nick: string, email: string, password: string, picked: string): string {
  if (PREVIEW_ADMIN_ONLY) return '当前为管理员内部预览版，暂不开放注册；请使用管理员账号登录。';
  const codeFault = serverMode() ? serverCodeFault(code) : localCodeFault(code);
  if (codeFault) return codeFault;
  if (nick.length < 1 || nick.length > 12) return '昵称 1–12 个字';
  if (password.length < 6) return '密码至少 6 位';
  if (email && !EMAIL.test(email)) return '邮箱格式不对';
  if (picked && !PICKED_ID.test(picked)) return '这个 ID 格式不对，请从列表里挑';
  return picked && authFind(picked) ? '这个 ID 已经有人用了，换一个' : '';
}

export async function authRegister(
  code: string,
  nickname: string,
  mail: string,
  password: string,
  pickedId: string,
): Promise<AuthResult> {
  const [nick, email, picked] = [nickname.trim(), mail.trim(), pickedId.trim()];
  const fault = signUpFault(code, nick, email, password, picked);
  if (fault) return refuse(fault);
  if (!hasRoom()) return refuse(STORAGE_FULL);

  if (!serverMode()) {
    const account = await createLocal({ code, nick, email, password, id: picked || authNewId() });
    return account ? enter({ id: account.id }, account) : refuse(STORAGE_FULL);
  }
  // Whoever hears nothing from the server can sign in only with an ID that this device has chosen.
  const entry = { code: cleanCode(code), nick, email, pw: password, id: picked || authNewId(), preview: 0 };
  const earlier = unanswered(entry.code);
  noteUnanswered(entry.code, [...earlier, entry.id]);
  let reply: Reply;
  try {
    reply = await (await post('/api/auth/register', entry)).json();
  } catch {
    return refuse(jvNetOff() ? '当前已断网，首次使用需要先连接网络注册' : '连不上服务器，稍后再试');
  }
  if (!reply.ok) {
    const created = await enterCreated(earlier, password);
    noteUnanswered(entry.code, created ? [] : earlier);
    return created ?? refuseAgain(reply.msg || '注册失败', earlier.at(-1));
  }
  const session = sessionOf(reply, { nick, email });
  const { id, role } = session;
  const result = enter(session, { id, nick: session.nick, email, code: entry.code, role });
  if (result.ok) noteUnanswered(entry.code, []);
  return result;
}

const refuseAgain = (msg: string, id?: string): AuthResult =>
  id
    ? { ok: false, msg: `${msg}。上次没等到回复，但可能已经注册成功：用 ${id} 和上次的密码登录试试`, id }
    : refuse(msg);

/** The server refuses what an earlier try without an answer has done already: the account is open to its password. */
async function enterCreated(ids: readonly string[], password: string): Promise<AuthResult | undefined> {
  for (const id of ids) {
    const result = await authLogin(id, password);
    if (result.ok) return result;
  }
  return undefined;
}

/** Copied from paper, an identity may lack its beginning and its hyphens. What was typed comes first all the same. */
function spellings(typed: string): string[] {
  const parts = /^(?:jv)?([0-9a-z]{4})([0-9a-z]{4})$/i.exec(
    typed.normalize('NFKC').replace(/[^0-9a-z]/gi, ''),
  );
  return [...new Set([typed, parts ? `jv-${parts[1]}-${parts[2]}` : typed])];
}

function signInFault(id: string, password: string): string {
  if (!id) return '请填写身份 ID';
  if (/^[\d\s-]+$/.test(id)) return '这是邀请码，不是身份 ID；登录请填 jv- 开头的身份 ID';
  if (!password) return '请填写密码';
  return password.length < 6 ? '密码至少 6 位' : '';
}

const signInUnreached = () =>
  jvNetOff() ? '当前已断网，首次使用需要先连接网络登录' : '连不上服务器，请检查网络后重试';

export async function authLogin(typedId: string, password: string): Promise<AuthResult> {
  const typed = typedId.trim();
  const fault = signInFault(typed, password);
  if (fault) return refuse(fault);

  if (!serverMode()) {
    if (PREVIEW_ADMIN_ONLY) return refuse(PREVIEW_ONLY_MSG);
    const id = spellings(typed).find(authFind);
    if (!id) return refuse('这台设备上没有这个账号');
    const account = await openLocal(id, password);
    return account ? enter({ id: account.id }, account) : refuse('身份 ID 或密码不对，请重新输入');
  }
  let reply: Reply = {};
  for (const id of spellings(typed)) {
    let response: Response;
    try {
      response = await post('/api/auth/login', { id, pw: password, preview: PREVIEW_ADMIN_ONLY ? 1 : 0 });
    } catch {
      return refuse(signInUnreached());
    }
    const answer: Reply | null = await response.json().catch(() => null);
    if (!answer) {
      const { status } = response;
      return refuse(
        status >= 500 ? '服务器暂时不可用，请稍后再试' : `服务器返回异常（${status}），请稍后再试`,
      );
    }
    reply = answer;
    if (reply.ok) break;
  }
  if (!reply.ok) return refuse(reply.msg || '登录失败，请检查身份 ID 和密码');
  if (PREVIEW_ADMIN_ONLY && reply.role !== 'admin') {
    if (reply.token) void logout(reply.token);
    return refuse(PREVIEW_ONLY_MSG);
  }
  const session = sessionOf(reply, {});
  return enter(session, { id: session.id, nick: session.nick, email: session.email, role: session.role });
}
