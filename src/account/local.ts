import { settings } from '../base/settings';
import { readList, writeJson } from '../base/storage';
import { authHash } from './password';

/** Accounts of local mode: they live on the device and never leave it. */
interface LocalAccount {
  id: string;
  code: string;
  nick: string;
  email: string;
  /** Derived, never the password itself. */
  pw: string;
  created: number;
  last: number;
}

const AK_ACC = 'qj:acc:v1';

/** Entries of another shape, from a damaged store, are passed over. */
export const authAll = (): LocalAccount[] =>
  readList<LocalAccount>(AK_ACC).filter((account) => typeof account?.id === 'string');
const authStore = (list: LocalAccount[]): boolean => writeJson(AK_ACC, list);

const bare = (id: unknown) =>
  String(id)
    .toLowerCase()
    .replace(/[^0-9a-z]/g, '');

/** Finds an account whatever case and punctuation its ID was typed with. */
export const authFind = (id: string): LocalAccount | null =>
  authAll().find((account) => bare(account.id) === bare(id)) ?? null;

/** No I, L, O, 0 or 1: an ID is copied by hand. */
const ID_ABC = '23456789ABCDEFGHJKMNPQRSTUVWXYZ';

const randomBelow = (limit: number) => {
  const source = globalThis.crypto;
  if (!source?.getRandomValues) return Math.floor(Math.random() * limit);
  // Draws beyond the last whole multiple are thrown away, so that every value is as likely.
  const bytes = new Uint8Array(1);
  do source.getRandomValues(bytes);
  while (bytes[0]! >= 256 - (256 % limit));
  return bytes[0]! % limit;
};
const group = () => Array.from({ length: 4 }, () => ID_ABC[randomBelow(ID_ABC.length)]).join('');

/** A new identity ID that no account of this device has. */
export function authNewId(): string {
  for (let draw = 0; draw < 200; draw++) {
    const id = `jv-${group()}-${group()}`;
    if (!authFind(id)) return id;
  }
  const time = Date.now().toString(36).toUpperCase().slice(-4);
  return `jv-${time}-${1000 + Math.floor(Math.random() * 9000)}`;
}

export const cleanCode = (code: string): string => code.normalize('NFKC').replace(/[\s-]/g, '');

export function localCodeFault(code: string): string {
  if (!code.trim()) return '请填写邀请码';
  const clean = cleanCode(code);
  if (!settings.AUTH_CODES.length) return '网站的设置没有读到，刷新页面再试';
  if (!settings.AUTH_CODES.includes(clean)) return '邀请码不存在，请向管理员核对';
  if (authAll().some((account) => account.code === clean)) return '这个邀请码已经被用过了';
  return '';
}

/** Null when storage did not take the account. */
export async function createLocal(entry: {
  code: string;
  nick: string;
  email: string;
  password: string;
  id: string;
}): Promise<LocalAccount | null> {
  const now = Date.now();
  const { id, nick, email } = entry;
  const pw = await authHash(entry.password, id);
  const account = { id, code: cleanCode(entry.code), nick, email, pw, created: now, last: now };
  return authStore([...authAll(), account]) ? account : null;
}

/** The account that ID and password open together, or null for either being wrong. */
export async function openLocal(id: string, password: string): Promise<LocalAccount | null> {
  const account = authFind(id);
  if (!account || account.pw !== (await authHash(password, account.id))) return null;
  const opened = { ...account, last: Date.now() };
  authStore(authAll().map((other) => (other.id === opened.id ? opened : other)));
  return opened;
}
