import { expect, test } from 'vitest';
import { type OpenedApp, openApp } from './helpers/app';

const USER = { id: 'jv-7K2M-QX9D', role: 'user', token: 'user-token' };
const ADMIN = { ...USER, role: 'admin' };
const SERVER = { AUTH_BASE: 'http://127.0.0.1:9' };

/** Hash, page section that opens, and the address it leads to when that is another one. */
type Row = [hash: string, section: string, leadsTo?: string];

const ANYWHERE: Row[] = [
  ['', 'home'],
  ['#/', 'home'],
  ['#home', 'home'],
  ['#/Home', 'home'],
  ['#/nowhere', 'home'],
  ['#/en', 'en'],
  ['#/en/s/g-key', 'story'],
  ['#/en/s/nobody', 'en', '#/en'],
  ['#/words', 'words'],
  ['#/review', 'review'],
  ['#/find', 'find'],
  ['#//chapter', 'chapter'],
  ['#/teach', 'teach'],
  ['#/paper', 'paper'],
  ['#/list/design', 'list'],
  ['#/list/lesson', 'teach', '#/teach'],
  ['#/cross', 'cross'],
  ['#/axis', 'axis'],
  ['#/cancel', 'cancel'],
  ['#/soon/%E8%AF%AD%E6%96%87', 'soon'],
  ['#/auth', 'auth'],
  ['#/msg', 'msg'],
  ['#/quiz', 'quiz'],
  ['#/bank', 'bank'],
  ['#/pubbank', 'pubbank'],
  ['#/meth', 'meth'],
  ['#/me', 'me'],
  ['#/aipoints', 'aipoints'],
  ['#/feedback', 'feedback'],
  ['#/zt', 'zt'],
  ['#/uni/ds1-1', 'uni'],
];
const onlyAt = (open: boolean, names: string[]): Row[] =>
  names.map((name) => (open ? [`#/${name}`, name] : [`#/${name}`, 'chapter', '#/chapter']));

test.each([
  ['初中', onlyAt(false, ['net', 'graph', 'draft'])],
  ['高中', onlyAt(false, ['net', 'graph', 'draft'])],
  ['大学', onlyAt(true, ['net', 'graph', 'draft'])],
] as const)(
  'every address opens its page at stage %s, and back always comes to an end',
  async (stage, own) => {
    const app = await openApp({ stage });
    const admin: Row[] = [
      ['#/codes', 'me', '#/me'],
      ['#/ai', 'me', '#/me'],
    ];
    for (const [hash, section, leadsTo] of [...ANYWHERE, ...own, ...admin]) {
      await app.go(hash);
      const arrived = [await app.shown(), await app.page.evaluate(() => location.hash)];
      expect([hash, ...arrived]).toEqual([hash, section, leadsTo ?? (hash === '#home' ? '#home' : hash)]);
    }
    const presses = await pressBackToTheEnd(app);
    expect(presses).toBeLessThanOrEqual(60);
    expect(await app.shown()).toBe('home');
    expect(app.errors).toEqual([]);
  },
);

async function pressBackToTheEnd(app: OpenedApp): Promise<number> {
  for (let presses = 1; presses <= 100; presses++) if (!(await app.back())) return presses;
  return Number.POSITIVE_INFINITY;
}

test.each(['phone', 'browser'])('a redirect leaves no trap on the way back of the %s', async (whose) => {
  const app = await openApp({ stage: '初中', hash: '#/home' });
  for (const hash of ['#/find', '#/uni/v-vec']) await app.go(hash);
  expect(await app.shown()).toBe('chapter');
  for (const expected of ['find', 'home']) {
    await (whose === 'phone' ? app.back() : app.page.goBack());
    await expect.poll(() => app.shown()).toBe(expected);
  }
  expect(await app.back()).toBe(false);
});

test('nobody gets past the sign-in page without an account, and back leaves the app there', async () => {
  const app = await openApp({ session: null, hash: '#/chapter' });
  for (const hash of ['#/home', '#/chapter', '#/uni/ds1-1', '#/codes', '#/me']) {
    await app.go(hash);
    expect([hash, await app.shown()]).toEqual([hash, 'auth']);
  }
  expect(await pressBackToTheEnd(app)).toBe(1);
});

test.each([
  ['a user', USER, ['me', 'me']],
  ['an administrator', ADMIN, ['codes', 'ai']],
  ['a session without a token', { ...USER, token: '' }, ['auth', 'auth']],
])('with the app’s own server, %s sees the right pages', async (_, session, pages) => {
  const app = await openApp({ session, settings: SERVER });
  const shown: string[] = [];
  for (const hash of ['#/codes', '#/ai']) {
    await app.go(hash);
    shown.push(await app.shown());
  }
  expect(shown).toEqual(pages);
});

test.each([
  ['/live', 'auth'],
  ['/Preview/', 'auth'],
])('the preview edition under %s is for administrators', async (path, expected) => {
  const user = await openApp({ path, session: USER, settings: SERVER, hash: '#/home' });
  expect(await user.shown()).toBe(expected);
  expect(await user.page.evaluate(() => localStorage.getItem('qj:ses:v1'))).toBeNull();
  const admin = await openApp({ path, session: ADMIN, settings: SERVER, hash: '#/home' });
  expect(await admin.shown()).toBe('home');
});

test('a page of another stage opens for a pupil who finds it; its bare address leads to where the stage is chosen', async () => {
  const { page, go, shown, back, call } = await openApp({ hash: '#/chapter', stage: '初中' });
  await page.evaluate(() => scrollTo(0, 2000));
  await go('#/find');
  expect(await page.evaluate(() => document.activeElement?.id)).toBe('findQ');
  await page.keyboard.type('余弦定理');
  // What opens at her own stage stands before it.
  await page.locator('#findRes .row', { hasText: '人教必修 · 向量' }).first().click();
  await expect.poll(shown).toBe('uni');
  expect(await call('getStage')).toBe('高中');
  await back();
  expect([await shown(), await call('getStage')]).toEqual(['find', '初中']);
  expect(await page.evaluate(() => document.activeElement?.textContent)).toContain('人教必修 · 向量');
  await go('#/uni/v-vec');
  await expect.poll(shown).toBe('chapter');
  await page.getByText('右上角可以换学段').waitFor();
  expect(await page.evaluate(() => scrollY)).toBe(0);
});
