import { afterAll, beforeEach, expect, test } from 'vitest';
import { NOTICED } from '../tools/notice';
import { addAccount, emptyState, startStandin } from '../tools/standin/index';
import { barriers } from './helpers/access';
import { DESKTOP, type OpenedApp, type Opening, openApp, PHONE } from './helpers/app';

const standin = await startStandin();
const { state } = standin;
afterAll(() => standin.close());

const USER = { id: 'jv-AAAA-2222', nick: '小雨', role: 'user', token: 'user-token' };
const OTHER = { id: 'jv-BBBB-3333', nick: '阿灯', role: 'user', token: 'other-token' };
const ADMIN = { id: 'jv-CCCC-4444', nick: '林老师', role: 'admin', token: 'admin-token' };

beforeEach(() => {
  standin.heal();
  Object.assign(state, emptyState());
  addAccount(state, { ...USER, role: 'user', tokens: [USER.token], balance: 5, perms: { tutor: true } });
  addAccount(state, { ...OTHER, role: 'user', tokens: [OTHER.token], balance: 9, perms: {} });
  addAccount(state, { ...ADMIN, role: 'admin', tokens: [ADMIN.token], unlimited: true });
});

const open = (session: object, more: Opening = {}): Promise<OpenedApp> =>
  openApp({ session, ...more, settings: { AUTH_BASE: standin.url, ...more.settings } });

const asked = (path: string) => state.requests.filter((request) => request.path === path);
/** Keeps back the next reply to a path until the function that it answers is called. */
function holdReply({ page }: OpenedApp, path: string): () => Promise<void> {
  let release = () => {};
  const until = new Promise<void>((done) => {
    release = done;
  });
  standin.fail({ path, until, times: 1 });
  return async () => {
    const reply = page.waitForResponse((response) => new URL(response.url()).pathname === path);
    release();
    await (await reply).finished();
  };
}
const text = (app: OpenedApp) => app.page.locator('.page.on').innerText();

test('an AI reply is text with typeset formulas, and says what it cost', async () => {
  const app = await open(USER);
  const { page, errors } = app;
  const question = {
    title: '不等式',
    q: '若 $a<b$，哪个成立？',
    opts: ['$-a<-b$', '$a-3<b-3$'],
    ans: 1,
    mine: 0,
  };
  const wide = Array(8).fill('\\frac{a-1}{b-1}').join('+');
  state.ai.answers = [
    {
      content: `<img src=x onerror="globalThis.ran=1">**掉头** $-a>-b$ $\\href{javascript:ran=1}{x}$ $$${wide}$$`,
      points: 3.2,
    },
  ];
  const answer = page.locator('.said-by.ai', { hasText: '掉头' });
  // The formulas' fonts arrive last, and make them wider.
  await page.route('**/*.woff2', async (route) => {
    await answer.waitFor();
    await route.continue();
  });
  await app.call('tutorOpen', question);
  await answer.waitFor();
  expect(await answer.innerText()).toContain('<img src=x onerror="globalThis.ran=1">');
  expect(await answer.locator('.katex').count()).toBe(3);
  expect(await answer.locator('img, a').count()).toBe(0);
  expect(await answer.locator('b').innerText()).toBe('掉头');
  expect(await page.evaluate(() => (globalThis as { ran?: number }).ran)).toBeUndefined();
  await page.locator('#authToast', { hasText: '本次消耗 3.2 点 · 剩余 1.8 点' }).waitFor();
  expect(await page.locator('[data-ai-points]').innerText()).toContain(' 1.8 点');
  await page.evaluate(async () => void (await document.fonts.ready));
  const formula = answer.locator('.katex-display > .katex');
  await expect.poll(() => formula.evaluate((box) => box.scrollWidth - box.clientWidth)).toBeLessThan(NOTICED);

  // Small talk costs nothing, and an answer belongs to the question that it was asked for.
  await page.fill('#tutIn', '谢谢老师');
  await page.press('#tutIn', 'Enter');
  await page.locator('.said-by.ai', { hasText: '我只负责这道题' }).waitFor();
  expect(asked('/api/ai/chat')).toHaveLength(1);
  state.ai.answers = [{ content: '迟到的回答' }, { content: '第二题的提示' }];
  const late = holdReply(app, '/api/ai/chat');
  await page.getByRole('button', { name: '步骤' }).click();
  await expect.poll(() => asked('/api/ai/chat').length).toBe(2);
  await page.getByRole('button', { name: '关闭' }).click();
  await app.call('tutorOpen', { ...question, q: '第二题' });
  await page.locator('.said-by.ai', { hasText: '第二题的提示' }).waitFor();
  await late();
  expect(await page.locator('#tutorTalk').innerText()).not.toContain('迟到');

  state.ai.answers = [{ content: ' ' }];
  await page.fill('#tutIn', '哪一步错了');
  await page.press('#tutIn', 'Enter');
  await page.getByText('AI 没给出内容').waitFor();
  expect(await page.inputValue('#tutIn'), 'ready to be sent again').toBe('哪一步错了');
  expect(errors).toEqual([]);
});

test('what the tutor has said outlives a dropped page, and so does the news that an answer has not come', async () => {
  const app = await open(USER);
  const { page } = app;
  state.ai.answers = [{ content: '先看分母 $x-1$' }, { content: '迟到的步骤' }];
  await app.call('tutorOpen', { title: '分式', q: '哪个 $x$ 要去掉？' });
  const said = page.locator('.said-by.ai', { hasText: '先看分母' });
  await said.waitFor();
  holdReply(app, '/api/ai/chat');
  await page.getByRole('button', { name: '步骤' }).click();
  await expect.poll(() => asked('/api/ai/chat').length).toBe(2);
  await page.reload();
  await said.locator('.katex').waitFor();
  await page.getByText('上次要的回答没有收到').waitFor();
  expect(asked('/api/ai/chat')).toHaveLength(2);
  await page.getByRole('button', { name: '关闭' }).click();
  await page.reload();
  await page.locator('.page.on').waitFor();
  expect(await said.count()).toBe(0);
});

test('what a server sends can never run, whatever quotes it holds', async () => {
  const evil = `1');globalThis.ran=1;('"><img src=x onerror="globalThis.ran=1">`;
  const admin = { ...ADMIN, id: evil, nick: evil };
  state.invites = [{ code: evil, used: true, nick: evil }];
  state.notices = [{ id: 1, title: evil, body: evil, created_at: 'never' }];
  state.messages.set(ADMIN.id, [{ id: 1, title: evil, body: evil, created_at: evil, read_at: 1 }]);
  state.ledger.set(ADMIN.id, [{ delta: evil as unknown as number, ts: 1, note: evil }]);
  state.feedback.set(ADMIN.id, [{ body: evil, ts: 1, imgs: [], reply: evil }]);
  state.ai.model = evil;
  const app = await open(admin, { hash: '#/codes', storage: { jv_notice_read_v1: [1] } });
  await app.page.getByRole('button', { name: '复制' }).click();
  for (const hash of ['#/me', '#/msg', '#/aipoints', '#/feedback', '#/ai']) {
    await app.go(hash);
    await app.page.locator('.page.on', { hasText: 'globalThis.ran' }).waitFor();
  }
  await app.go('#/me');
  await app.page.locator('.who .link').click();
  expect(await app.page.evaluate(() => (globalThis as { ran?: number }).ran)).toBeUndefined();
  expect(await app.page.locator('.page img').count()).toBe(0);
  expect(app.errors).toEqual([]);
});

test('what a server sends in the wrong shape or length stops no page', async () => {
  state.invites = [null as never, { code: '24681357', used: false }];
  state.ledger.set(ADMIN.id, [null as never, { delta: 5, ts: 1, note: '开学' }]);
  state.ai.answers = [{ content: '（'.repeat(30_000) }];
  const app = await open({ ...ADMIN, nick: 2024 }, { hash: '#/me' });
  await app.page.getByRole('button', { name: '退出登录' }).waitFor();
  expect(await app.page.locator('.who').innerText()).toContain('2024');
  await app.go('#/codes');
  await app.page.getByText('2468 1357').waitFor();
  await app.go('#/aipoints');
  await app.page.getByText('开学').waitFor();

  const began = Date.now();
  await app.call('tutorOpen', { q: '一加一等于几？' });
  await app.page.locator('.said-by.ai', { hasText: '（（' }).waitFor();
  await app.call('tutorClose');
  await app.go('#/find');
  await app.page.fill('#findQ', '（'.repeat(30_000));
  await app.page.locator('#findRes', { hasText: '没找到「（（' }).waitFor();
  expect(Date.now() - began).toBeLessThan(10_000);
  expect(app.errors).toEqual([]);
});

test('nothing of one account reaches the next', async () => {
  state.messages.set(USER.id, [{ id: 1, title: '只给小雨', body: '秘密', created_at: 1 }]);
  const app = await open(USER, { hash: '#/feedback' });
  await app.page.locator('.modal', { hasText: '只给小雨' }).waitFor();
  await app.call('fbType', '小雨写了一半');
  await app.go('#/aipoints');
  await app.page.locator('.page.on', { hasText: '5 点' }).waitFor();
  await app.go('#/find');
  await app.call('findGo', '小雨在找的');
  await app.go('#/me');

  // Late replies of the first account are still under way when the second one signs in.
  const late = ['/api/msg', '/api/ai/status'].map((path) => holdReply(app, path));
  const before = asked('/api/msg').length + asked('/api/ai/status').length;
  void app.call('jvHandleMsgs', true);
  void app.call('aiPermsSync', true);
  await expect
    .poll(() => asked('/api/msg').length + asked('/api/ai/status').length)
    .toBeGreaterThan(before + 1);
  app.page.on('dialog', (dialog) => dialog.accept());
  await app.call('authOut');
  expect(await app.page.locator('.modal').count()).toBe(0);
  expect(await app.page.locator('#p-feedback, #p-aipoints, #p-me').allTextContents()).toEqual(['', '', '']);
  await app.page.fill('#lId', OTHER.id);
  await app.page.fill('#lPw', 'abc123');
  await app.page.press('#lPw', 'Enter');
  await app.page.waitForFunction(() => location.hash === '#/home');
  await app.go('#/me');
  await app.page.locator('.page.on', { hasText: '剩余 9 点' }).waitFor();
  for (const release of late) await release();
  expect(await app.page.locator('#meMsgBadge').isHidden()).toBe(true);
  expect(await app.page.locator('.modal').count()).toBe(0);
  expect(await text(app)).toContain('剩余 9 点');
  await app.go('#/feedback');
  expect(await app.page.inputValue('#fbText')).toBe('');
  await app.go('#/find');
  expect(await app.page.inputValue('#findQ')).toBe('');
  expect(asked('/api/msg/read')).toEqual([]);

  const stored = await app.page.evaluate(() => JSON.stringify(localStorage));
  expect(stored).not.toContain('abc123');
});

test('signing out in one tab leaves nothing of the account in another, and signing in opens both', async () => {
  const app = await open(USER, { hash: '#/feedback' });
  await app.page.fill('#fbText', '小雨写了一半');
  const other = await open(USER, { device: app.context });
  other.page.on('dialog', (dialog) => dialog.accept());
  await other.call('authOut');
  await app.page.locator('#p-auth.on').waitFor();
  await other.call('authLogin', OTHER.id, 'abc123');
  await app.page.locator('#p-home.on').waitFor();
  await app.go('#/feedback');
  expect(await app.page.inputValue('#fbText')).toBe('');
});

test('the sign-in page says what is wrong, and where', async () => {
  const { page, call } = await openApp({ session: null, settings: { AUTH_BASE: standin.url } });
  const signUp = { aCode: '24681357', aNick: '小满', aMail: '', aPw: 'abc123' };
  const signIn = { lId: USER.id, lPw: 'abc123' };
  const faults: [fields: Record<string, string>, words: string, about?: string][] = [
    [{ ...signUp, aCode: 'JV-AAAA-2222' }, '这是身份 ID，不是邀请码', 'aCode'],
    [{ ...signUp, aCode: '2468-135' }, '邀请码应为 8 位数字，请核对', 'aCode'],
    [{ ...signUp, aNick: '  ' }, '昵称 1–12 个字', 'aNick'],
    [{ ...signUp, aPw: ' abcde ' }, '密码至少 6 位', 'aPw'],
    [{ ...signUp, aMail: 'xiaoman' }, '邮箱格式不对', 'aMail'],
    [signUp, '邀请码不存在或已被使用', 'aCode'],
    [{ ...signIn, lId: '2468 1357' }, '这是邀请码，不是身份 ID'],
    [{ ...signIn, lPw: 'abc124' }, '身份 ID 或密码不对，请重新输入'],
    [signIn, '服务器暂时不可用，请稍后再试'],
  ];
  for (const [fields, words, about] of faults) {
    if (fields === signIn) standin.fail({ path: '/api/auth/login', status: 502, text: '<html>' });
    await call('renderAuth', 'lId' in fields ? 'login' : 'reg');
    for (const [id, typed] of Object.entries(fields)) await page.fill(`#${id}`, typed);
    await page.locator('#p-auth .btn').click();
    await page.locator('#authErr', { hasText: words }).waitFor();
    const marked = page.locator('[aria-invalid="true"]');
    expect(await marked.evaluateAll((inputs) => inputs.map(({ id }) => id))).toEqual(about ? [about] : []);
    if (about) expect(await marked.evaluate((input) => input === document.activeElement)).toBe(true);
  }
});

test('an ID is sent as typed, and completed only when that is refused', async () => {
  addAccount(state, { id: 'teacher1', pw: 'abc123' });
  const { call } = await openApp({ session: null, settings: { AUTH_BASE: standin.url } });
  expect(await call('authLogin', ' teacher1 ', 'abc123')).toMatchObject({ ok: true });
  await call('authLogin', 'dddd5555', 'abc123');
  const sent = asked('/api/auth/login').map(({ body }) => (body as { id: string }).id);
  expect(sent).toEqual(['teacher1', 'dddd5555', 'jv-dddd-5555']);
});

test('a sign-up whose answer is lost has spent the code, and lets her in all the same', async () => {
  state.invites = [{ code: '24681357', used: false }];
  const { page, context } = await openApp({ session: null, settings: { AUTH_BASE: standin.url } });
  const signUp = async (code: string, password: string) => {
    for (const [id, typed] of Object.entries({ aCode: code, aNick: '小满', aPw: password }))
      await page.fill(`#${id}`, typed);
    await page.click('#rGo');
  };
  const path = '**/api/auth/register';
  await context.route(path, async (route) => {
    await route.fetch();
    await route.abort();
  });
  await signUp('2468 1357', 'abc123');
  await page.locator('#authErr', { hasText: '连不上服务器' }).waitFor();
  const { id } = state.accounts.at(-1)!;

  // A reload forgets what was typed.
  await context.unroute(path);
  await page.reload();
  await signUp('24681357', 'abc124');
  await page.locator('#authErr', { hasText: `用 ${id} 和上次的密码登录` }).waitFor();
  await page.getByRole('button', { name: '用身份 ID 登录' }).click();
  expect(await page.inputValue('#lId')).toBe(id);
  await page.getByRole('button', { name: '用邀请码注册' }).click();
  await signUp('24681357', 'abc123');
  await page.locator('.big-id', { hasText: id }).waitFor();
});

test('notices come one at a time, are read once, and count on the badge until then', async () => {
  state.notices = [
    { id: 7, title: '先读这条', body: '第一行\n第二行', created_at: 1, min_sec: 59.6, pinned: true },
    { id: '7', title: '再读这条', body: '', created_at: 1 },
  ];
  state.messages.set(
    USER.id,
    Array.from({ length: 12 }, (_, id) => ({ id, title: `消息 ${id}`, body: '', created_at: 1 })),
  );
  const app = await open(USER, { hash: '#/me' });
  const { page } = app;
  await page.clock.install();
  await page.reload();
  await page.locator('#meMsgBadge', { hasText: '9+' }).waitFor();
  const popup = page.locator('.modal');
  await popup.filter({ hasText: '先读这条' }).waitFor();
  expect(await popup.getByRole('button').isDisabled()).toBe(true);
  await page.clock.runFor(60_000);
  await popup.getByRole('button', { name: '我已阅读，知道了' }).click();
  const readList = () => page.evaluate(() => localStorage.getItem('jv_notice_read_v1'));
  expect(await readList()).toBeNull();
  await popup.filter({ hasText: '再读这条' }).getByRole('button').click();
  await popup.filter({ hasText: '新消息（12）' }).getByRole('button').click();
  await page.locator('#meMsgBadge').waitFor({ state: 'hidden' });
  expect(await readList()).toBe('[7,"7"]');
  expect(asked('/api/msg/read')).toHaveLength(1);

  state.notices.push({ id: 8, title: '新的', body: '', created_at: 1 });
  // A class that looks at a question on the projector is not told.
  await app.call('bringAll');
  await app.call('openTqCast', [{ q: '1 + 1', opts: ['2'], a: 0 }]);
  await app.call('jvShowNotices');
  expect(await popup.count()).toBe(0);
  await app.call('tqCastClose');
  await app.go('#/msg');
  await page.locator('.page.on', { hasText: '1 条未读' }).waitFor();
  await app.go('#/home');
  await app.go('#/msg');
  await page.locator('.page.on article').first().waitFor();
  expect(await text(app)).not.toContain('未读');
  expect(app.errors).toEqual([]);
});

test('of two windows that come by themselves, back closes the one on top', async () => {
  state.updates.app = { url: 'https://example.com/a', sha256: DIGEST, versionName: '9.0' };
  const app = await open(USER);
  const window = (text: string) => app.page.locator('.modal', { hasText: text });
  await app.call('jvUpdateCheck', true);
  await window('发现新版本 v9.0').waitFor();
  state.notices = [{ id: 1, title: '公告一', body: '', created_at: 1 }];
  const read = app.call('jvShowNotices');
  await window('公告一').waitFor();
  expect(await app.back()).toBe(true);
  expect([await window('发现新版本').count(), await window('公告一').count()]).toEqual([0, 1]);
  await app.page.keyboard.press('Escape');
  await read;
  expect(await window('公告一').count()).toBe(0);
  expect(app.errors).toEqual([]);
});

test('what is written while feedback is on its way stays, and nothing is sent twice', async () => {
  const app = await open(USER, { hash: '#/feedback' });
  const { page } = app;
  await page.getByRole('button', { name: '提交反馈' }).click();
  expect(await text(app)).toContain('请先写点内容或添加图片');
  const picture = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 4000, height: 3000 });
    canvas.getContext('2d');
    return canvas.toDataURL('image/png').split(',')[1]!;
  });
  const file = (name: string, buffer = Buffer.from(picture, 'base64')) => ({
    name,
    mimeType: 'image/png',
    buffer,
  });
  await page.setInputFiles('#fbFile', [file('broken.png', Buffer.from('no')), file('a.png')]);
  await page.locator('.thumb').waitFor();
  await page.fill('#fbText', '第一条');
  const accept = holdReply(app, '/api/feedback');
  await page.getByRole('button', { name: '提交反馈' }).click();
  await page.fill('#fbText', '第二条');
  await page.setInputFiles('#fbFile', [file('b.png')]);
  await page.getByText('（2/3）').waitFor();
  expect(await page.getByRole('button', { name: '提交中…' }).isDisabled()).toBe(true);
  await accept();
  await page.getByText('已提交，感谢你的反馈').waitFor();
  expect(await page.inputValue('#fbText')).toBe('第二条');
  expect(await page.locator('.thumb').count()).toBe(1);
  await page.locator('#fbMine', { hasText: '第一条' }).waitFor();
  await page.reload();
  expect(await page.inputValue('#fbText')).toBe('第二条');

  const [sent] = asked('/api/feedback').map(({ body }) => body as { body: string; imgs: string[] });
  expect(sent!.body).toBe('第一条');
  const size = await page.evaluate(async (src) => {
    const image = Object.assign(new Image(), { src });
    await image.decode();
    const pen = Object.assign(document.createElement('canvas'), { width: 1, height: 1 }).getContext('2d')!;
    pen.drawImage(image, 0, 0);
    return [image.naturalWidth, image.naturalHeight, ...pen.getImageData(0, 0, 1, 1).data];
  }, sent!.imgs[0]!);
  expect(size).toEqual([1080, 810, 255, 255, 255, 255]);

  await page.getByRole('button', { name: '提交反馈' }).click();
  await page.locator('#fbMine', { hasText: '第二条' }).waitFor();
  expect(await page.locator('button:focus').innerText()).toBe('提交反馈');
  expect(await page.inputValue('#fbText')).toBe('');
  expect(await page.locator('.thumb').count()).toBe(0);
  expect(app.errors).toEqual([]);
});

const DIGEST = 'ab'.repeat(32);

test('a fix of the pages goes from its offer to the restart; a postponed one stays quiet', async () => {
  state.updates.web = {
    webVer: '0.2.0',
    minNative: 120,
    url: 'https://example.com/p',
    sha256: DIGEST,
    notes: '<b>x</b>',
  };
  const app = await open(USER);
  const { page } = app;
  const alerts: string[] = [];
  page.on('dialog', (dialog) => {
    alerts.push(dialog.message());
    void dialog.accept();
  });
  await page.evaluate(() => {
    const shell = {
      native: 118,
      answers: [{ state: 'error', msg: '校验不对' }, { state: 'downloading' }],
      state: { state: 'downloading', pct: 40 },
      asked: [] as unknown[],
    };
    const OrvHot = {
      info: () => JSON.stringify({ nativeCode: shell.native }),
      download: (...args: unknown[]) => {
        shell.asked.push(args);
        return JSON.stringify(shell.answers.shift());
      },
      status: () => JSON.stringify(shell.state),
      restart: () => shell.asked.push('restart'),
    };
    Object.assign(globalThis, { shell, OrvHot });
  });
  await app.call('jvUpdateCheck', true);
  const shell = (change: object) =>
    page.evaluate((next) => {
      Object.assign((globalThis as unknown as { shell: object }).shell, next);
    }, change);
  await shell({ native: 120 });
  state.updates.web.sha256 = '';
  await app.call('jvUpdateCheck', true);
  expect(alerts).toEqual(Array(2).fill('服务器暂无版本信息'));
  state.updates.web.sha256 = DIGEST;

  const dialog = page.locator('.modal');
  await app.call('jvUpdateCheck', false);
  await dialog.getByRole('button', { name: '稍后提醒' }).click();
  await app.call('jvUpdateCheck', false);
  expect(await dialog.count()).toBe(0);
  await app.call('jvUpdateCheck', true);
  expect(await dialog.innerText()).toContain('<b>x</b>');
  await dialog.getByRole('button', { name: '立即更新' }).click();
  expect(await dialog.innerText()).toContain('更新失败：校验不对');
  await dialog.getByRole('button', { name: '重试' }).click();
  await dialog.getByText('正在下载修复包… 40%').waitFor();
  await shell({ state: { state: 'done' } });
  await dialog.getByRole('button', { name: '立即重启' }).click();
  expect(await dialog.getByRole('button', { name: '稍后提醒' }).isHidden()).toBe(true);
  const heard = await page.evaluate(
    () => (globalThis as unknown as { shell: { asked: unknown[] } }).shell.asked,
  );
  expect(heard).toEqual([
    ['https://example.com/p', DIGEST, '0.2.0'],
    ['https://example.com/p', DIGEST, '0.2.0'],
    'restart',
  ]);
});

const OFF = '当前已断网';
test.each([
  ['aipoints', '连上网络后再看。', OFF, '当前余额'],
  ['msg', '连不上服务器，稍后再试', OFF, '暂时没有公告'],
  ['codes', '连不上服务器，稍后再试', '连不上服务器，稍后再试', '还没有邀请码'],
  ['ai', '连不上服务器', '连不上服务器', '已配置'],
  ['feedback', '历史记录读取失败', OFF, '还没有提交过反馈'],
])(
  'the page "%s" stays usable without the server, and comes back with it',
  async (name, failed, away, found) => {
    const app = await open(ADMIN, { hash: '#/home' });
    const shows = (text: string) => app.page.locator(`#p-${name}.on`, { hasText: text }).waitFor();
    const calls = ['health', 'me', 'msg', 'notice', 'invites', 'ai/my-usage', 'ai/status', 'feedback/mine'];
    for (const call of calls) standin.fail({ path: `/api/${call}`, cut: 'request' });
    await app.go(`#/${name}`);
    await shows(failed);
    await app.go('#/me');
    await app.page.locator('#jvOffBar').waitFor();
    await app.go(`#/${name}`);
    await shows(away);
    expect(await app.page.locator('.page.on .back').count()).toBe(1);
    standin.heal();
    await app.page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await shows(found);
    expect(await app.page.locator('#jvOffBar').isHidden()).toBe(true);
  },
);

test('an AI provider’s key leaves plain storage, also that of a later run, and still works', async () => {
  const key = 'sk-very-secret';
  const provider = { AUTH_BASE: '', AI_BASE: standin.url };
  const app = await openApp({
    settings: provider,
    storage: { 'qj:ai:v1': { key, model: 'm-1', base: `${standin.url}/v1/` } },
  });
  await app.page.waitForFunction(() => !localStorage.getItem('qj:ai:v1')?.includes('sk-'));
  await app.page.reload();
  // The key is read once, a moment after the start.
  const request = async () => {
    await app.call('tutorOpen', { q: '一加一等于几？' });
    return asked('/v1/chat/completions').at(-1);
  };
  await expect.poll(request).toMatchObject({ token: key, body: { model: 'm-1', max_tokens: 420 } });

  const found = await app.page.evaluate(async () => {
    const texts = [JSON.stringify(localStorage), JSON.stringify(sessionStorage), location.href];
    for (const { name } of await indexedDB.databases()) {
      const database = await new Promise<IDBDatabase>((resolve) => {
        const opening = indexedDB.open(name!);
        opening.onsuccess = () => resolve(opening.result);
      });
      for (const store of database.objectStoreNames) {
        const all = await new Promise<unknown[]>((resolve) => {
          const reading = database.transaction(store).objectStore(store).getAll();
          reading.onsuccess = () => resolve(reading.result);
        });
        for (const entry of all) {
          const { text, lock } = Object(entry) as { text?: unknown; lock?: unknown };
          texts.push(text instanceof ArrayBuffer ? new TextDecoder().decode(text) : JSON.stringify(entry));
          if (lock instanceof CryptoKey) texts.push(`readable: ${lock.extractable}`);
        }
      }
    }
    return texts.join('\n');
  });
  expect(found).toContain('readable: false');
  expect(found).not.toContain(key);
});

test.each([
  [
    'a local account',
    { id: 'jv-7K2M-QX9D' },
    '',
    ['数据保存位置', '公共题库'],
    ['未登录', 'AI 点数', '管理后台'],
  ],
  ['a user', USER, 'server', ['本机 + 账号', '剩余 5 点', '多设备进度同步'], ['管理后台', '邀请码']],
  ['an administrator', ADMIN, 'server', ['不限', '管理后台', 'AI 设置', '邀请码'], []],
])('the Me page of %s', async (_, session, mode, shown, absent) => {
  const app = await open(session, { hash: '#/me', ...(mode ? {} : { settings: { AUTH_BASE: '' } }) });
  for (const words of shown) await app.page.locator('.page.on', { hasText: words }).waitFor();
  const page = await text(app);
  for (const words of absent) expect(page).not.toContain(words);

  await app.page.evaluate(() => {
    for (const key of ['jv_done_v1', 'jv_words_v1_gen', 'jv_en_prog_cet4']) localStorage.setItem(key, '[]');
  });
  app.page.on('dialog', (dialog) => dialog.accept());
  await app.page.getByRole('button', { name: '清空学习记录' }).click();
  const keys = await app.page.evaluate(() => Object.keys(localStorage));
  expect(keys).toContain('qj:ses:v1');
  expect(keys.filter((key) => /^jv_(done|words|en_prog)/.test(key))).toEqual([]);
  expect(app.errors).toEqual([]);
});

test.each([
  ['phone', PHONE],
  ['desktop', DESKTOP],
] as const)('the account’s pages and dialogs are open to everyone on a %s', async (_, viewport) => {
  state.notices = [{ id: 1, title: '维护', body: '很长的一段\n'.repeat(60), created_at: 1, pinned: true }];
  state.invites = [
    { code: '24681357', used: false },
    { code: '13572468', used: true, nick: '小雨' },
  ];
  state.feedback.set(ADMIN.id, [{ body: '建议', ts: 1, imgs: [], reply: '好' }]);
  state.usage.set(ADMIN.id, [{ feat: 'quiz', ts: 1, tokens: 10, points: 1, cached: false }]);
  state.ledger.set(ADMIN.id, [{ delta: -5, ts: 1, note: '' }]);
  const app = await open(ADMIN, { context: { viewport } });
  const faults: string[] = [];
  const look = async (name: string) =>
    faults.push(...(await barriers(app.page)).map((fault) => `${name} ${fault}`));

  await app.page.locator('.modal').waitFor();
  await look('notice');
  await app.page.locator('.modal').getByRole('button').click();
  for (const [hash, ready] of [
    ['#/me', '不限'],
    ['#/msg', '管理员公告'],
    ['#/codes', '1357 2468'],
    ['#/ai', '已配置'],
    ['#/aipoints', '扣回 5 点'],
    ['#/feedback', '管理员回复'],
  ] as const) {
    await app.go(hash);
    await app.page.locator('.page.on', { hasText: ready }).waitFor();
    await look(hash);
  }
  state.ai.answers = [{ content: '先看 $x$' }];
  await app.call('tutorOpen', { q: '若 $a<b$？', title: '不等式' });
  await app.page.locator('.said-by.ai', { hasText: '先看' }).waitFor();
  await look('tutor');
  expect(faults).toEqual([]);
});
