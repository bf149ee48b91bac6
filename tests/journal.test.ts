import { expect, test } from 'vitest';
import { openApp, waitForApp } from './helpers/app';

test('a device that is full to the last character starts once, with what was written last', async () => {
  const { page } = await openApp({ storage: { jv_done_v1: ['a'] } });
  await page.evaluate(() => {
    let text = '';
    for (let more = 2 ** 23; more >= 1; more /= 2) {
      localStorage.setItem('filler', text + 'x'.repeat(more));
      text = localStorage.getItem('filler') ?? '';
    }
    for (let i = 0; i < 101; i++) localStorage.setItem('jv_done_v1', i % 2 ? '["a"]' : '["b"]');
  });
  await page.waitForTimeout(3000);
  let loads = 0;
  page.on('load', () => loads++);
  await page.reload();
  await page.waitForTimeout(3000);
  expect(loads).toBe(1);
  expect(await page.evaluate(() => localStorage.getItem('jv_done_v1'))).toBe('["b"]');
});

test('a tab that starts leaves alone what another one is writing', async () => {
  const { page, context } = await openApp();
  await page.evaluate(() => {
    const state = { count: 0, lost: 0 };
    Object.assign(globalThis, { state });
    localStorage.setItem('jv_probe', '0');
    setInterval(() => {
      if (localStorage.getItem('jv_probe') !== String(state.count)) state.lost++;
      localStorage.setItem('jv_probe', String(++state.count));
    }, 10);
  });
  const written = () => page.evaluate('state.count');
  while (Number(await written()) <= 100) {
    const other = await context.newPage();
    waitForApp(other);
    await other.goto(page.url());
    await other.close();
  }
  expect(await page.evaluate('state.lost')).toBe(0);
});

test('what a page or its console clears stays cleared', async () => {
  const { page, call } = await openApp({ storage: { jv_done_v1: ['a'] } });
  await page.waitForTimeout(3000);
  await page.evaluate(() => {
    localStorage.clear();
    localStorage.setItem('seeded', '1');
  });
  await page.reload();
  await page.waitForTimeout(3000);
  expect(await page.evaluate(() => localStorage.getItem('jv_done_v1'))).toBeNull();
  expect(await call('authMe')).toBeNull();
});

test('a stage that is written past the app counts in its tab, also after a choice of its own', async () => {
  const { page, call } = await openApp();
  await call('setStage', '初中');
  await page.evaluate(() => localStorage.setItem('jv_stage', '高中'));
  expect(await call('getStage')).toBe('高中');
  await page.evaluate(() => localStorage.removeItem('jv_stage'));
  expect(await call('getStage')).toBe('初中');
});
