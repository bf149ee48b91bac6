import { rm } from 'node:fs/promises';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, inject, test } from 'vitest';
import { buildApp } from '../tools/build/app';
import { addAccount, emptyState, startStandin } from '../tools/standin';
import { barriers } from './helpers/access';
import { openApp, PHONE } from './helpers/app';

const button = (page: Page) => page.getByRole('button', { name: 'GM', exact: true });
const sheet = (page: Page) => page.getByRole('dialog', { name: 'GM 管理台' });

test('the console starts tours again, forgets that they were seen, and turns their own start off', async () => {
  const { page, errors } = await openApp({
    storage: { jv_guide_auto_v1: null, jv_guide_seen_v1: { 'jv-entry-v1': 1, 'jv-en-v1': 1 } },
  });
  await button(page).click();
  const rows = sheet(page).locator('section');
  const badges = () => rows.locator('.tag').allInnerTexts();
  expect(await badges()).toEqual(['已看过', '未看过', '已看过', '未看过']);
  expect(await barriers(page)).toEqual([]);

  await rows.nth(2).getByRole('button', { name: '重置为未看过' }).click();
  expect(await badges()).toEqual(['已看过', '未看过', '未看过', '未看过']);
  await sheet(page)
    .getByRole('button', { name: /清空引导状态/ })
    .click();
  expect(await badges()).toEqual(['未看过', '未看过', '未看过', '未看过']);

  await sheet(page).getByRole('checkbox').uncheck();
  await rows.nth(2).getByRole('button', { name: '立即播放' }).click();
  await page.getByRole('button', { name: '跳过' }).click();
  expect(await page.evaluate(() => [localStorage.jv_guide_seen_v1, localStorage.jv_guide_auto_v1])).toEqual([
    '{"jv-en-v1":1}',
    '0',
  ]);
  expect(errors).toEqual([]);
});

test('its button is dragged out of the way, and stays in reach when the phone is turned', async () => {
  const { page } = await openApp();
  const at = async () => {
    const { x, y } = (await button(page).boundingBox())!;
    return [x, y];
  };
  const drag = async (right: number, down: number) => {
    const [x = 0, y = 0] = await at();
    await page.mouse.move(x + 21, y + 21);
    await page.mouse.down();
    await page.mouse.move(x + 21 + right, y + 21 + down);
    await page.mouse.up();
  };
  const start = await at();
  expect(start).toEqual([PHONE.width - 50, PHONE.height - 138]);
  await drag(-4, 2);
  expect(await sheet(page).count()).toBe(1);
  await page.keyboard.press('Escape');
  expect(await at()).toEqual(start);

  await drag(-250, 60);
  expect(await at()).toEqual([8, start[1]! + 60]);
  expect(await sheet(page).count()).toBe(0);
  await page.reload();
  expect(await at()).toEqual([8, start[1]! + 60]);
  await page.setViewportSize({ width: PHONE.height, height: PHONE.width });
  await expect.poll(at).toEqual([8, PHONE.width - 46]);
});

test('with a server only administrators have the console, and lose it when they sign out', async () => {
  const state = emptyState();
  addAccount(state, { id: 'jv-AAAA-2222' });
  addAccount(state, { id: 'jv-BBBB-2222', role: 'admin' });
  const standin = await startStandin({ state });
  const { page, call } = await openApp({ session: null, settings: { AUTH_BASE: standin.url } });
  page.on('dialog', (dialog) => dialog.accept());
  await call('authLogin', 'jv-AAAA-2222', 'abc123');
  expect(await button(page).count()).toBe(0);
  await call('authLogin', 'jv-BBBB-2222', 'abc123');
  await button(page).click();
  await sheet(page).waitFor();
  await call('authOut');
  expect([await button(page).count(), await sheet(page).count()]).toEqual([0, 0]);
  await standin.close();
});

test('the test edition starts without the console, and its tours play', async () => {
  const folder = join(inject('dist'), 'test-edition');
  await buildApp(folder, 'test');
  try {
    const { page, errors } = await openApp({ path: '/test-edition/', storage: { jv_guide_auto_v1: null } });
    await page.getByRole('dialog', { name: '新手引导' }).waitFor();
    expect(await button(page).count()).toBe(0);
    expect(await page.content()).not.toContain('JV_GM');
    expect(errors).toEqual([]);
  } finally {
    await rm(folder, { recursive: true });
  }
});
