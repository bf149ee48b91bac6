import { afterEach, expect, test } from 'vitest';
import { addAccount, emptyState, type Standin, startStandin } from '../tools/standin';
import { type OpenedApp, openApp } from './helpers/app';

const open: Standin[] = [];
afterEach(async () => {
  for (const standin of open.splice(0)) await standin.close();
});

const serverWith = (...ids: string[]): Promise<Standin> => serverBehind({}, ...ids);
/** A server whose answers pass a proxy that changes their headers. */
async function serverBehind(headers: Record<string, string>, ...ids: string[]): Promise<Standin> {
  const state = emptyState();
  for (const id of ids) addAccount(state, { id });
  const standin = await startStandin({ state, headers });
  open.push(standin);
  return standin;
}

/** A profile of its own, signed in, whose clock the test moves. */
async function device(standin: Standin, id = 'jv-AAAA-2222'): Promise<OpenedApp> {
  const app = await openApp({ session: null, settings: { AUTH_BASE: standin.url } });
  await app.page.clock.install();
  await app.page.reload();
  // All of it, before minutes pass at once: a download that takes so long is given up.
  await app.call('bring', ['practice']);
  await app.call('authLogin', id, 'abc123');
  await app.go('#/home');
  return app;
}

const done = (app: OpenedApp): Promise<string[]> =>
  app.page.evaluate(() => JSON.parse(localStorage.getItem('jv_done_v1') ?? '[]'));
const setDone = (app: OpenedApp, ids: string[]) =>
  app.page.evaluate((list) => localStorage.setItem('jv_done_v1', JSON.stringify(list)), ids);
const inCloud = (standin: Standin, id = 'jv-AAAA-2222') =>
  [...((standin.state.kv.get(id)?.get('jv_done_v1') as string[] | undefined) ?? [])].sort();

const pass = async (app: OpenedApp, seconds: number) => {
  await app.page.clock.runFor(seconds * 1000);
};

test('two devices at work at once lose nothing, and what one takes back is gone on both', async () => {
  const standin = await serverWith('jv-AAAA-2222');
  const [phone, tablet] = await Promise.all([device(standin), device(standin)]);
  await Promise.all([setDone(phone, ['a', 'b']), setDone(tablet, ['c'])]);
  await Promise.all([pass(phone, 7), pass(tablet, 7)]);
  await expect
    .poll(async () => {
      await Promise.all([pass(phone, 61), pass(tablet, 61)]);
      return [inCloud(standin), (await done(phone)).sort(), (await done(tablet)).sort()];
    })
    .toEqual([
      ['a', 'b', 'c'],
      ['a', 'b', 'c'],
      ['a', 'b', 'c'],
    ]);

  await phone.call('kpToggle', 'a');
  await phone.page.reload();
  await expect.poll(() => inCloud(standin)).toEqual(['b', 'c']);
  await setDone(tablet, ['a', 'b', 'c', 'd']);
  await expect
    .poll(async () => {
      for (const app of [tablet, phone]) await pass(app, 125);
      return [inCloud(standin), (await done(phone)).sort(), (await done(tablet)).sort()];
    })
    .toEqual([
      ['b', 'c', 'd'],
      ['b', 'c', 'd'],
      ['b', 'c', 'd'],
    ]);
  expect([...phone.errors, ...tablet.errors]).toEqual([]);
});

test('what was done right before signing out is in the cloud', async () => {
  const standin = await serverWith('jv-AAAA-2222');
  const app = await device(standin);
  app.page.on('dialog', (dialog) => dialog.accept());
  await setDone(app, ['a']);
  await app.call('authOut');
  expect(inCloud(standin)).toEqual(['a']);
  expect(await app.page.evaluate(() => localStorage.getItem('qj:ses:v1'))).toBeNull();
});

test('no cache on the way hands one account’s answers to the next', async () => {
  const standin = await serverBehind({ 'Cache-Control': 'max-age=600' }, 'jv-AAAA-2222', 'jv-BBBB-3333');
  standin.state.kv.set('jv-AAAA-2222', new Map([['jv_done_v1', ['a']]]));
  standin.state.kv.set('jv-BBBB-3333', new Map([['jv_done_v1', ['b']]]));
  const app = await device(standin);
  app.page.on('dialog', (dialog) => dialog.accept());
  // The browser keeps no answers while a test looks into its requests.
  await app.context.unrouteAll();
  await app.call('jvSyncBoot', true);
  await pass(app, 121);
  await expect.poll(() => done(app)).toEqual(['a']);
  await app.call('authOut');
  await app.call('authLogin', 'jv-BBBB-3333', 'abc123');
  await expect.poll(() => done(app)).toEqual(['a', 'b']);
  await expect.poll(() => inCloud(standin, 'jv-BBBB-3333')).toEqual(['a', 'b']);
});

test('who has forgotten her ID and signs up anew finds her records, and her new account has them', async () => {
  const standin = await serverWith('jv-AAAA-2222');
  standin.state.invites.push({ code: '24681357', used: false });
  const app = await device(standin);
  app.page.on('dialog', (dialog) => dialog.accept());
  await setDone(app, ['a']);
  await app.call('authOut');
  const { account } = await app.call<{ account: { id: string } }>(
    'authRegister',
    '24681357',
    '小禾',
    '',
    'abc123',
    '',
  );
  expect(await done(app)).toEqual(['a']);
  await expect.poll(() => pass(app, 6).then(() => inCloud(standin, account.id))).toEqual(['a']);
});

test('a server that accepts and never answers blocks nothing for good', async () => {
  const standin = await serverWith('jv-AAAA-2222');
  const app = await device(standin);
  const alerts: string[] = [];
  app.page.on('dialog', (dialog) => {
    alerts.push(dialog.message());
    void dialog.accept();
  });
  const until = new Promise<void>(() => {});
  for (const path of ['/api/me', '/api/feedback']) standin.fail({ path, until, times: 1 });
  await app.go('#/feedback');
  await app.page.fill('#fbText', '第一条');
  await app.page.getByRole('button', { name: '提交反馈' }).click();
  await app.page.getByRole('button', { name: '提交中…' }).waitFor();
  await pass(app, 181);
  await app.page.getByText('服务器没有回应，稍后再试').waitFor();
  expect(await app.page.inputValue('#fbText')).toBe('第一条');

  standin.state.accounts[0]!.tokens = [];
  await pass(app, 181);
  await expect.poll(() => alerts.length).toBe(1);
  await expect.poll(app.shown).toBe('auth');
});

test('a store that a proxy refuses with a page of its own is repeated ever less often', async () => {
  const standin = await serverWith('jv-AAAA-2222');
  const app = await device(standin);
  standin.fail({
    path: 'PUT /api/kv/jv_done_v1',
    status: 413,
    text: '<h1>413 Request Entity Too Large</h1>',
  });
  await setDone(app, ['a']);
  const stores = () => standin.state.requests.filter(({ method }) => method === 'PUT').length;
  await expect.poll(() => pass(app, 6).then(stores)).toBe(1);
  for (let i = 0; i < 4; i++) {
    await pass(app, 6);
    await app.page.waitForTimeout(50);
  }
  expect(stores()).toBe(1);
  standin.heal();
  await expect.poll(() => pass(app, 6).then(() => inCloud(standin))).toEqual(['a']);
});

test('a server that goes away is mentioned once, and found again within 15 seconds', async () => {
  let standin = await serverWith('jv-AAAA-2222');
  const app = await device(standin);
  const bar = app.page.locator('#jvOffBar');
  await standin.close();
  await setDone(app, ['offline']);
  await pass(app, 7);
  await bar.waitFor({ state: 'visible' });
  await bar.locator('button').click();
  for (const hash of ['#/chapter', '#/me', '#/home']) {
    await app.go(hash);
    expect(await app.shown()).toBe(hash.slice(2));
  }
  await pass(app, 60);
  expect(await bar.isVisible()).toBe(false);

  standin = await startStandin({ state: standin.state, port: Number(new URL(standin.url).port) });
  open.push(standin);
  await pass(app, 15);
  await expect.poll(() => app.call('jvNetOff')).toBe(false);
  await pass(app, 6);
  await expect.poll(() => inCloud(standin)).toEqual(['offline']);
});

test('the answers of a lecture that another account had open stay out of it', async () => {
  const standin = await serverWith('jv-AAAA-2222', 'jv-BBBB-3333');
  const entry = (ans: object) =>
    new Map([['jv_uni_v1', { 'u-seq': { step: 0, max: 4, ans, done: false, wrong: [], mastery: 1 } }]]);
  standin.state.kv.set('jv-AAAA-2222', entry({ 41: 0, 42: 0 }));
  standin.state.kv.set('jv-BBBB-3333', entry({ 41: 1, 42: 1 }));
  const app = await openApp({ session: null, stage: '大学', settings: { AUTH_BASE: standin.url } });
  await app.call('authLogin', 'jv-BBBB-3333', 'abc123');
  app.page.on('dialog', (dialog) => dialog.accept());
  const answers = () =>
    app.page.evaluate(() => JSON.parse(localStorage.getItem('jv_uni_v1') ?? '{}')['u-seq']?.ans);
  await expect.poll(answers).toEqual({ 41: 1, 42: 1 });
  const open = async () => {
    await app.go('#/uni/u-seq');
    await app.page.locator('#p-uni .steps').waitFor();
  };
  await open();
  await app.go('#/home');
  await app.call('authOut');
  await app.call('authLogin', 'jv-AAAA-2222', 'abc123');
  await expect.poll(answers).toEqual({ 41: 0, 42: 0 });
  await open();
  await app.call('uniPick', '43', 2);
  expect(await answers()).toEqual({ 41: 0, 42: 0, 43: 2 });
});

test('a refused token ends the session whole, says so once and leaves the next account alone', async () => {
  const standin = await serverWith('jv-AAAA-2222', 'jv-BBBB-3333');
  const app = await device(standin);
  const alerts: string[] = [];
  app.page.on('dialog', (dialog) => {
    alerts.push(dialog.message());
    void dialog.accept();
  });
  await setDone(app, ['a']);
  await pass(app, 7);
  await expect.poll(() => inCloud(standin)).toEqual(['a']);
  standin.state.accounts[0]!.tokens = [];
  await app.go('#/aipoints');
  await expect.poll(() => alerts.length).toBe(1);
  await pass(app, 1);
  await expect.poll(() => app.shown()).toBe('auth');
  expect(await app.page.inputValue('#lId')).toBe('jv-AAAA-2222');
  expect(await app.page.evaluate(() => localStorage.getItem('qj:ses:v1'))).toBeNull();

  const asked = standin.state.requests.length;
  await pass(app, 400);
  expect(standin.state.requests.length).toBe(asked);
  expect(alerts).toHaveLength(1);
});

test('a device that nobody ever signed in on is stopped at the gate until there is a network', async () => {
  const standin = await serverWith();
  const app = await openApp({ session: null, settings: { AUTH_BASE: standin.url } });
  await app.context.setOffline(true);
  const gate = app.page.locator('#jvOffGate');
  await gate.waitFor();
  await gate.locator('button').click();
  expect(await app.page.locator('#jvOffGateTip').textContent()).toContain('还没有网络');
  await app.context.setOffline(false);
  await gate.waitFor({ state: 'detached' });
});

test('whoever signs out without a network is told what it means, and nothing promises study behind the gate', async () => {
  const app = await device(await serverWith('jv-AAAA-2222'));
  await app.context.setOffline(true);
  await app.page.locator('#jvOffBar').waitFor();
  const asked = app.page.waitForEvent('dialog');
  const out = app.call('authOut');
  const question = await asked;
  expect(question.message()).toContain('现在没有网络');
  await question.accept();
  await out;
  await app.page.locator('#jvOffGate').waitFor();
  expect(await app.page.locator('#jvOffBar').count()).toBe(0);
});
