import { expect, test } from 'vitest';
import { barriers } from './helpers/access';
import { DESKTOP, openApp, PHONE } from './helpers/app';

const HOSTILE = [
  `'-alert(1)-'`,
  `"><img src=x onerror=alert(1)>`,
  '%E0%A4%A',
  '__proto__',
  `');alert(1);('`,
  '</script><b>',
];

test.each(HOSTILE)('%s is text wherever it comes from', async (text) => {
  const app = await openApp({
    storage: {
      jv_home_mods: [{ id: text, name: text }, null, 7, { id: 1 }, { id: 'cut', name: '\ud83d' }],
      jv_home_hidden: { not: 'a list' },
      'qj:acc:v1': [null, 7, { id: text }],
      jv_uni_v1: 'null',
      jv_stage: text,
      jv_uni_book: text,
    },
  });
  await app.page.evaluate(() => {
    window.alert = () => {
      throw new Error('ran foreign code');
    };
  });
  const own = app.page.locator('.mod b', { hasText: text });
  expect(await own.count()).toBe(1);
  await own.click();
  await expect.poll(() => app.shown()).toBe('soon');
  expect(await app.page.locator('#p-soon h1').textContent()).toBe(text);

  await app.go('#/find');
  await app.page.fill('#findQ', text);
  expect(await app.page.locator('#findRes').textContent()).toContain(text);

  for (const page of ['soon', 'kp', 'uni', 'meth', 'detail', 'graph', 'list', 'me', text])
    await app.go(`#/${page}/${text}`);
  await app.go('#/home');
  expect(await app.shown()).toBe('home');
  expect(app.errors).toEqual([]);
});

test('a device without room costs one toast and no page', async () => {
  const app = await openApp();
  await app.page.evaluate(() => {
    const filler = 'x'.repeat(1024);
    for (let size = 5200; size >= 1; size = Math.floor(size / 2))
      for (let i = 0; i < 3; i++) localStorage.setItem(`fill-${size}-${i}`, filler.repeat(size));
  });
  await app.call('setStage', '大学'.repeat(2000));
  expect(await app.page.locator('#qztoast').textContent()).toBe('本机存储空间不足，这次没存上');
  for (const hash of ['#/find', '#/home', '#/chapter', '#/me']) {
    await app.go(hash);
    expect(await app.page.locator('.page.on').innerText()).not.toBe('');
  }
  expect(app.errors).toEqual([]);
});

test('a device that refuses storage altogether still opens the sign-in page', async () => {
  const app = await openApp({ session: null, hash: '#/auth' });
  await app.context.addInitScript(() => {
    for (const name of ['getItem', 'setItem', 'removeItem'] as const)
      Storage.prototype[name] = () => {
        throw new DOMException('refused', 'SecurityError');
      };
  });
  await app.page.reload();
  expect(await app.shown()).toBe('auth');
  await signUp(app.page);
  expect(await app.page.locator('#authErr').textContent()).toBe('本机存储空间不足，这次没存上');
});

async function signUp(page: Awaited<ReturnType<typeof openApp>>['page']): Promise<void> {
  await page.fill('#aCode', '2026 0901');
  await page.fill('#aNick', '小满');
  await page.fill('#aPw', 'abc123');
  await page.press('#aPw', 'Enter');
  await page.waitForFunction(
    () => document.querySelector('.big-id') || document.querySelector('#authErr')?.textContent,
  );
}

test('a newcomer signs up, signs out and signs in again with the network off, from a file', async () => {
  const app = await openApp({ session: null, scheme: 'file' });
  await app.context.setOffline(true);
  await signUp(app.page);
  const id = (await app.page.locator('.big-id').textContent())!;
  expect(id).toMatch(/^jv-[2-9A-HJKMNP-Z]{4}-[2-9A-HJKMNP-Z]{4}$/);
  await app.page.getByRole('button', { name: '开始学习' }).click();
  await expect.poll(() => app.shown()).toBe('home');

  app.page.on('dialog', (dialog) => dialog.accept());
  await app.call('authOut');
  await app.page.fill('#lId', id.toLowerCase().replace(/^jv|-/g, ''));
  await app.page.fill('#lPw', 'wrong-one');
  await app.page.press('#lPw', 'Enter');
  await app.page.locator('#authErr', { hasText: '身份 ID 或密码不对，请重新输入' }).waitFor();
  expect(await app.page.inputValue('#lPw')).toBe('');
  await app.page.fill('#lPw', 'abc123');
  await app.page.press('#lPw', 'Enter');
  await app.page.waitForFunction(() => location.hash === '#/home');
  expect(await app.page.evaluate(() => JSON.stringify(localStorage))).not.toContain('abc123');
  expect(app.errors).toEqual([]);
});

test('whoever has signed up below a notice leaves the app with one step back from the home page', async () => {
  const { page, call, shown } = await openApp({ session: null });
  await call('openSheet', { id: 'news', label: '公告', markup: '公告' });
  await call('closeOverlay', 'news');
  await signUp(page);
  await page.getByRole('button', { name: '开始学习' }).click();
  await expect.poll(shown).toBe('home');
  await page.waitForTimeout(300);
  await page.goBack();
  await expect.poll(() => page.url()).toBe('about:blank');
});

test('formulas and their fonts come with the app', async () => {
  const app = await openApp({ scheme: 'file', hash: '#/find' });
  await app.context.setOffline(true);
  const set = await app.page.evaluate(async () => {
    const { mtex } = globalThis as unknown as { mtex: (text: string) => string };
    const box = document.createElement('p');
    box.innerHTML = mtex('$$\\frac{a}{b}\\in\\mathbb{R}$$');
    document.body.append(box);
    await document.fonts.ready;
    return {
      formula: box.querySelectorAll('.katex-display').length,
      fonts: [...document.fonts].filter((font) => font.status === 'loaded').map((font) => font.family),
    };
  });
  expect(set.formula).toBe(1);
  expect(set.fonts).toContain('KaTeX_Main');
});

test('a long press opens the sheet, and lifting the finger presses nothing in it', async () => {
  const app = await openApp({
    context: { hasTouch: true, isMobile: true },
    storage: { jv_home_mods: [{ id: 'm1', name: '语文' }] },
  });
  const box = (await app.page.locator('#mod-m1').boundingBox())!;
  const client = await app.context.newCDPSession(app.page);
  const at = [{ x: box.x + box.width / 2, y: box.y + 20 }];
  await app.page.clock.install();
  await client.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at });
  await app.page.clock.runFor(600);
  await client.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await app.page.clock.runFor(150);
  expect(await app.shown()).toBe('home');
  await app.page.getByRole('button', { name: '从首页隐藏' }).click();
  expect(await app.page.locator('#mod-m1').count()).toBe(0);
  await app.page.getByRole('button', { name: '已隐藏 1 个板块 · 点这里恢复' }).click();
  expect(await app.page.locator('#mod-m1').count()).toBe(1);
});

test('a finger that moves over a sheet leaves the page below where it was', async () => {
  const { page, context, call, back } = await openApp({
    context: { hasTouch: true, isMobile: true },
    hash: '#/chapter',
  });
  const client = await context.newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...ys: number[]) =>
    client.send('Input.dispatchTouchEvent', { type, touchPoints: ys.map((y) => ({ x: 200, y })) });
  const swipe = async () => {
    await touch('touchStart', 700);
    for (let y = 680; y >= 500; y -= 20) await touch('touchMove', y);
    await touch('touchEnd');
    return page.evaluate(() => new Promise((done) => setTimeout(() => done(scrollY), 100)));
  };
  await call('openQzTopMenu');
  expect(await swipe()).toBe(0);
  await back();
  expect(await swipe()).toBeGreaterThan(0);
});

test('the second half of a double tap presses nothing on the page that the first has opened', async () => {
  const { page, shown } = await openApp({ stage: '高中', book: 'wj' });
  const { x, y, width, height } = (await page.locator('#mod-math').boundingBox())!;

  const tap = () => page.mouse.click(x + width / 2, y + height / 2);
  const book = () => page.evaluate(() => localStorage.getItem('jv_uni_book'));
  await page.clock.pauseAt(Date.now() + 60_000);
  await tap();
  await expect.poll(shown).toBe('chapter');
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  expect(await book()).toBe('wj');
  await page.clock.runFor(600);
  await tap();
  expect(await book()).toBe('spc');
});

test('after a long press with the mouse the next sheet hears every click, and enter adds without opening', async () => {
  const { page } = await openApp({ hash: '#/home' });
  await page.hover('#mod-find');
  await page.mouse.down();
  await page.getByRole('dialog', { name: '查找' }).waitFor();
  await page.mouse.up();
  await page.getByRole('button', { name: '取消' }).click();
  await page.getByRole('button', { name: '添加学习大类' }).click();
  await page.getByRole('button', { name: '化学' }).click();
  await page.press('#newModName', 'Enter');
  await page.locator('.mod b', { hasText: '化学' }).waitFor();
  expect(await page.evaluate(() => location.hash)).toBe('#/home');
});

test('every back button and the escape key close a sheet, not its page, and the keyboard goes on where it was', async () => {
  const { page, back, go, shown } = await openApp({ hash: '#/find' });
  await go('#/home');
  const add = page.getByRole('button', { name: '添加学习大类' });
  for (const close of [() => page.keyboard.press('Escape'), back, () => page.goBack()]) {
    await add.press('Enter');
    await page.getByRole('dialog').waitFor();
    expect(await page.locator('main[inert]').count()).toBe(1);
    expect(await close()).not.toBe(false);
    await expect.poll(() => page.getByRole('dialog').count()).toBe(0);
    expect(await add.evaluate((button) => button === document.activeElement)).toBe(true);
    expect(await shown()).toBe('home');
  }
  await page.goBack();
  await expect.poll(shown).toBe('find');
});

test('back closes an open menu before it leaves the page', async () => {
  const { page, back, shown } = await openApp({ stage: '初中', hash: '#/home' });
  await page.evaluate(() => (location.hash = '#/chapter'));
  await expect.poll(shown).toBe('chapter');
  const list = page.locator('.page.on .menu-list').first();
  for (const goBack of [back, () => page.goBack()]) {
    await page.locator('.page.on .menu-btn').first().click();
    await page.evaluate('routeInPlace()');
    expect(await list.isVisible()).toBe(true);
    await goBack();
    await expect.poll(() => list.isVisible()).toBe(false);
    expect(await shown()).toBe('chapter');
  }
});

test('on a tab that opened with a bookmark, back closes what lies over its page before it leaves the app', async () => {
  const { page, call, shown } = await openApp({ stage: '初中', hash: '#/chapter' });
  const isOpen = () => page.locator('[role=dialog]').count();
  await call('openModel', 'czjh:圆');
  await expect.poll(isOpen).toBe(1);
  await page.evaluate(() => history.back());
  await expect.poll(isOpen).toBe(0);
  expect(await shown()).toBe('chapter');
  await page.goBack();
  await expect.poll(() => page.url()).toBe('about:blank');
});

test('back from a page that the phone has dropped, the one before it is as it was, and so are the results of a search', async () => {
  const { page, call, shown, back } = await openApp({ stage: '初中', hash: '#/find', packs: ['methods'] });
  await page.fill('#findQ', '绝对值不等式');
  await page.getByText('含有绝对值的不等式').first().click();
  await expect.poll(shown).toBe('uni');
  const lecture = await page.evaluate(() => location.hash);
  await call('goHash', '#/meth');
  await expect.poll(shown).toBe('meth');
  // Both pages are new documents, as after a crash.
  await page.evaluate(() => {
    location.href = 'about:blank';
  });
  await expect.poll(() => page.url()).toBe('about:blank');
  // The answer comes before the document is gone.
  await page.evaluate(() => void setTimeout(() => history.go(-2)));
  await expect.poll(() => page.url()).toContain(lecture);
  await page.waitForFunction(() => 'arrived' in globalThis && document.querySelector('#p-uni.on'));
  // It was lent to a junior pupil, and leads back to her results.
  expect(await call('getStage')).toBe('高中');
  expect(await back()).toBe(true);
  expect([await shown(), await page.inputValue('#findQ')]).toEqual(['find', '绝对值不等式']);
  await page.locator('#findRes').getByText('含有绝对值的不等式').first().waitFor();
});

test('the keyboard goes on at the top of a new page, and after the way back where it was left', async () => {
  const app = await openApp({ stage: '初中', hash: '#/chapter' });
  const row = app.page.locator('.pt').nth(1);
  await row.press('Enter');
  await expect.poll(() => app.shown()).toBe('uni');
  await app.page.keyboard.press('Tab');
  await app.page.keyboard.press('Enter');
  await expect.poll(() => app.shown()).toBe('chapter');
  expect(await row.evaluate((button) => button === document.activeElement)).toBe(true);
});

test.each([
  ['phone', PHONE],
  ['desktop', DESKTOP],
] as const)('pages are open to everyone on a %s', async (_, viewport) => {
  const app = await openApp({ context: { viewport }, storage: { jv_home_hidden: ['life'] } });
  const signedOut = await openApp({ session: null, context: { viewport } });
  const faults: string[] = [];
  for (const [opened, hash] of [
    [app, '#/home'],
    [app, '#/find'],
    [app, '#/soon/x'],
    [app, '#/auth'],
    [app, '#/me'],
    [signedOut, '#/auth'],
  ] as const) {
    await opened.go(hash);
    if (hash === '#/find') await opened.page.fill('#findQ', '数');
    faults.push(...(await barriers(opened.page)).map((fault) => `${hash} ${fault}`));
  }
  expect(faults).toEqual([]);
});

test('a row answers up to the edge of its card', async () => {
  const { page, go } = await openApp({ stage: '高中' });
  for (const [hash, rows] of [
    ['#/meth', '.rows > button.row'],
    ['#/me', '.rows > button.row'],
    ['#/chapter', 'button.pt'],
  ] as const) {
    await go(hash);
    const row = page.locator(`.page.on ${rows}`).first();
    await row.scrollIntoViewIfNeeded();
    const answers = await row.evaluate((row) => {
      const card = row.closest('.card')!.getBoundingClientRect();
      const { top, height } = row.getBoundingClientRect();
      return [card.left + 3, card.right - 3].map((x) =>
        row.contains(document.elementFromPoint(x, top + height / 2)),
      );
    });
    expect([hash, ...answers]).toEqual([hash, true, true]);
  }
});
