import { esc } from '../base/text';
import { act, EVENT } from '../shell/act';
import { button, choice, foldSign, link, segment } from '../shell/markup';
import { paint } from '../shell/paint';
import { redraw } from '../shell/redraw';
import { goTo } from '../shell/router';
import { authToast } from '../shell/toast';
import { focusOn } from '../shell/view';
import { type Account, authLogin, authRegister } from './auth';
import { authAll, authFind, authNewId } from './local';
import { serverCall } from './server';
import { authMe, onSessionEnd, PREVIEW_ADMIN_ONLY, PREVIEW_ONLY_MSG, serverMode } from './session';

type Mode = 'reg' | 'login';
const FIELDS = ['aCode', 'aNick', 'aMail', 'aPw', 'lId', 'lPw'] as const;

const page = {
  mode: 'reg' as Mode,
  pickedId: '',
  pickerOpen: false,
  candidates: [] as string[],
  /** The ID that was made on this visit: it stays on the page until she leaves. */
  made: '',
  /** What was typed, in memory only, so that switching forms loses nothing. */
  draft: new Map<string, string>(),
};

/** Whoever signs out has an account, and mostly so does the next one. */
onSessionEnd(() => Object.assign(page, { mode: 'login' }));

const field = (id: string) => document.getElementById(id) as HTMLInputElement | null;
const authVal = (id: string): string => field(id)?.value.trim() ?? '';

function authGrab(): void {
  for (const id of FIELDS) {
    const input = field(id);
    if (input) page.draft.set(id, input.value);
  }
}

function authFillDraft(): void {
  for (const [id, text] of page.draft) {
    const input = field(id);
    if (input && text) input.value = text;
  }
}

/** A password must not wait in a hidden page for the next person. */
function forgetTyped(): void {
  page.draft.clear();
  for (const id of FIELDS) {
    const input = field(id);
    if (input) input.value = '';
  }
}

/** A reason that is about one field stands below it, and the keyboard goes there. */
export function authErr(text: string, about?: string): void {
  const line = document.getElementById('authErr');
  if (!line) return;
  const form = line.closest('form')!;
  for (const input of form.querySelectorAll('input'))
    input.setAttribute('aria-invalid', String(input.id === about));
  form.querySelector('.btn')!.before(line);
  // She may have gone to another form meanwhile.
  const named = field(about ?? '');
  named?.parentElement?.after(line);
  named?.focus();
  line.textContent = text;
  line.toggleAttribute('data-while-offline', text.startsWith('当前已断网'));
}

/** Who is signed in, as the pages show it: the device's own account where it has one. */
export function accountOnShow(): Account | null {
  const session = authMe();
  if (!session?.id) return null;
  return authFind(session.id) ?? { id: session.id, nick: session.nick ?? '', role: session.role ?? 'user' };
}

/** `id`: whose session has ended, so that only the password is left to type. */
export function renderAuth(mode?: Mode, id?: string): void {
  authGrab();
  if (id) page.draft.set('lId', id);
  page.mode = PREVIEW_ADMIN_ONLY ? 'login' : (mode ?? page.mode);

  const account = accountOnShow();
  if (account) {
    renderAuthDone(account);
    return;
  }
  paint(
    'p-auth',
    `<div class="auth"><h1 tabindex="-1">Orvessa</h1><p class="about">数学看得见、拖得动，英语在故事里读会。</p>${modeSwitch()}${page.mode === 'reg' ? signUp() : signIn()}
    <p class="hint">${serverMode() ? '忘记密码请联系管理员重置' : `${ONLY_HERE}<br>密码没有人能重置；忘了就换一个邀请码再注册，这里的学习记录都还在`}</p></div>`,
  );
  authFillDraft();
  if (page.mode === 'reg' && serverMode()) void offerFirstDeployment();
}

/** Accounts of a device without a server: another device, or another address of the app, knows nothing of them. */
const ONLY_HERE = '账号只在这台设备、这个网址里有效';

/** Records belong to the device: whoever joins must know it before the first tap, not after the first loss. */
const sharedRecords = () =>
  !serverMode() && authAll().length
    ? '<p class="remark gold">这台设备上已经有账号。大家共用一份学习记录：看得到彼此的进度和单词，一个人清空，所有人的都没了。</p>'
    : '';

function modeSwitch(): string {
  if (PREVIEW_ADMIN_ONLY) return `<div class="remark gold">${PREVIEW_ONLY_MSG}</div>`;
  const part = (mode: Mode, label: string) => segment(label, page.mode === mode, act('renderAuth', mode));
  return `<div class="seg" role="group" aria-label="注册或登录">
    ${part('reg', '用邀请码注册')}${part('login', '用身份 ID 登录')}</div>`;
}

interface Input {
  id: (typeof FIELDS)[number];
  label: string;
  hint: string;
  attrs: string;
}

const input = ({ id, label, hint, attrs }: Input) =>
  `<label class="field" for="${id}"><span>${label}</span>
    <input id="${id}" placeholder="${hint}" ${attrs}></label>`;

/** The page names the faults itself: a web view may refuse an e-mail address without a word. */
const signUp = () => `<form novalidate onsubmit="${act('authGoReg', EVENT)}">${sharedRecords()}
  ${input({ id: 'aCode', label: '邀请码（8 位数字，向管理员索取）', hint: '例如 2468 1357', attrs: 'inputmode="numeric" autocomplete="off"' })}
  <p id="aFirstTip" class="remark gold" hidden>首次部署：服务器上还没有任何账号，邀请码留空，直接填昵称和密码注册即可成为管理员。</p>
  ${input({ id: 'aNick', label: serverMode() ? '昵称（会显示给同学看）' : '昵称', hint: '1–12 个字', attrs: 'autocomplete="nickname"' })}
  <div class="field"><span id="pickLabel">身份 ID（jv- 开头，登录用；可以点选，不选就随机）</span>
    <button type="button" class="input pick" aria-labelledby="pickLabel pickValue" aria-expanded="${page.pickerOpen}"
      onclick="${act('authTogglePick')}">
      <span id="pickValue" class="${page.pickedId ? '' : 'mut'}">${esc(page.pickedId || '点这里挑一个')}</span>
      ${foldSign(page.pickerOpen)}</button>
    ${page.pickerOpen ? authPickPanel() : ''}</div>
  ${input({ id: 'aMail', label: serverMode() ? '邮箱（可以不填，用于以后找回）' : '邮箱（可以不填）', hint: '选填', attrs: 'type="email" autocomplete="email"' })}
  ${input({ id: 'aPw', label: '设置密码（至少 6 位）', hint: '至少 6 位', attrs: 'type="password" autocomplete="new-password"' })}
  <p id="authErr" class="remark bad" role="alert"></p>
  <button class="btn" id="rGo">注册并生成我的身份 ID</button></form>`;

const signIn = () => `<form onsubmit="${act('authGoLogin', EVENT)}">
  ${input({
    id: 'lId',
    label: '身份 ID（jv- 开头）',
    hint: PREVIEW_ADMIN_ONLY ? '管理员身份 ID（jv-xxxx-xxxx）' : 'jv-xxxx-xxxx',
    attrs: 'autocapitalize="characters" autocomplete="off" spellcheck="false"',
  })}
  ${input({ id: 'lPw', label: '密码', hint: '至少 6 位', attrs: 'type="password" autocomplete="current-password"' })}
  <p id="authErr" class="remark bad" role="alert"></p>
  <button class="btn" id="lGo">登录</button></form>`;

async function offerFirstDeployment(): Promise<void> {
  try {
    const reply = await (await serverCall('/api/health')).json();
    if (reply.users !== 0) return;
    const tip = document.getElementById('aFirstTip');
    const code = field('aCode');
    if (tip) tip.hidden = false;
    if (code) code.placeholder = '首次部署可留空';
  } catch {
    // The tip is an offer; without an answer there is none.
  }
}

function authMakeCands(): void {
  const ids = new Set<string>();
  while (ids.size < 5) ids.add(authNewId());
  page.candidates = [...ids];
}

function authPickPanel(): string {
  if (!page.candidates.length) authMakeCands();
  const chip = (id: string, label: string) =>
    choice(esc(label), page.pickedId === id, act('authChooseId', id));
  return `<div class="chips picker">${page.candidates.map((id) => chip(id, id)).join('')}${chip('', '随机给我一个')}
    <p class="hint">${link('换一批', act('authNewCands'))} · 选好的 ID 注册后不能改</p></div>`;
}

export function authNewCands(): void {
  authMakeCands();
  renderAuth();
}

export function authTogglePick(): void {
  page.pickerOpen = !page.pickerOpen;
  renderAuth();
}

export function authChooseId(id: string): void {
  page.pickedId = id;
  page.pickerOpen = false;
  renderAuth();
  focusOn('#p-auth .pick');
}

function renderAuthDone(account: Account): void {
  const isNew = account.id === page.made;
  paint(
    'p-auth',
    `<div class="auth done"><h1 tabindex="-1">${isNew ? '注册成功' : '已登录'}</h1>
    <p>${isNew ? '这是你的身份 ID，抄下来，下次就用它登录' : '当前账号'}</p>
    <p class="big-id">${esc(account.id)}</p>
    <p>${esc(account.nick ?? '')}${account.role === 'admin' ? ' <span class="tag">管理员</span>' : ''}</p>
    ${button('复制身份 ID', act('authCopyText', account.id), 'ghost')}
    ${button('开始学习', act('goInstead', '#/home'))}
    <p class="hint">密码记在纸上或存手机备忘录<br>${serverMode() ? '丢了就找管理员重置' : `丢了没有人能重置；${ONLY_HERE}`}</p></div>`,
  );
}

/** While it lasts, the form's button says what is happening and takes no second tap. */
async function atWork<T>(id: string, label: string, work: Promise<T>): Promise<T> {
  const button = document.getElementById(id) as HTMLButtonElement | null;
  const idle = button?.textContent ?? '';
  const show = (disabled: boolean, textContent: string) =>
    button && Object.assign(button, { disabled, textContent });
  show(true, label);
  const result = await work;
  show(false, idle);
  return result;
}

/** What a refused sign-up can name, and its field. */
const NAMED = { 邀请码: 'aCode', 昵称: 'aNick', 邮箱: 'aMail', 密码: 'aPw' };

/** The return key does what the button does. */
export async function authGoReg(event?: Event): Promise<void> {
  event?.preventDefault();
  authErr('');
  const result = await atWork(
    'rGo',
    '注册中…',
    authRegister(authVal('aCode'), authVal('aNick'), authVal('aMail'), authVal('aPw'), page.pickedId),
  );
  if (!result.ok) {
    if (result.id) page.draft.set('lId', result.id);
    authErr(result.msg, Object.entries(NAMED).find(([name]) => result.msg.includes(name))?.[1]);
    return;
  }
  forgetTyped();
  const made = result.account.id;
  Object.assign(page, { pickedId: '', pickerOpen: false, candidates: [], made });
  renderAuthDone(result.account);
  focusOn('#p-auth h1');
}

export function leaveAuth(): void {
  page.made = '';
}

export async function authGoLogin(event?: Event): Promise<void> {
  event?.preventDefault();
  authErr('');
  const result = await atWork('lGo', '登录中…', authLogin(authVal('lId'), authVal('lPw')));
  if (!result.ok) {
    showRefusal(result.msg);
    return;
  }
  forgetTyped();
  void goTo('#/home').then(() => redraw('me'));
}

function showRefusal(msg: string): void {
  authErr(msg);
  authToast(msg);
  const line = document.getElementById('authErr');
  line?.classList.remove('err-shake');
  void line?.offsetWidth; // Reading the layout lets the same animation start again.
  line?.classList.add('err-shake');
  const password = field('lPw');
  if (password && /密码|不对/.test(msg)) {
    password.value = '';
    password.focus();
  }
}
