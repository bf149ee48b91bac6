import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { afterAll, expect, inject, test } from 'vitest';
import { findChromium } from '../tools/chromium';
import { addAccount, emptyState, startStandin } from '../tools/standin';
import { PATIENCE_MS, waitForApp } from './helpers/app';

const profile = await mkdtemp(join(tmpdir(), 'killed-'));
const running = new Set<ChildProcess>();

async function kill(browser: ChildProcess): Promise<void> {
  running.delete(browser);
  // What stands on PATH may be a script that has started the browser.
  if (process.platform === 'win32') browser.kill('SIGKILL');
  else process.kill(-browser.pid!, 'SIGKILL');
  await once(browser, 'exit');
}

/** Ended in peace, a browser puts on disk all that it knows. */
async function quit(browser: ChildProcess, page: Page): Promise<void> {
  running.delete(browser);
  const devtools = await page.context().browser()!.newBrowserCDPSession();
  const ended = once(browser, 'exit');
  await devtools.send('Browser.close').catch(() => {});
  await ended;
}
afterAll(async () => {
  await Promise.all([...running].map(kill));
  await rm(profile, { recursive: true, force: true, maxRetries: 5 });
});

/** A browser of its own process: only that can be ended without a word. */
async function start(): Promise<{ browser: ChildProcess; page: Page }> {
  const flags = ['--headless=new', '--no-sandbox', '--remote-debugging-port=0', `--user-data-dir=${profile}`];
  const browser = spawn(findChromium()!, flags, { detached: true, stdio: ['ignore', 'ignore', 'pipe'] });
  running.add(browser);
  let said = '';
  for await (const piece of browser.stderr!) {
    said += piece;
    const address = /ws:\S+/.exec(said)?.[0];
    if (!address) continue;
    const [context] = (await chromium.connectOverCDP(address)).contexts();
    context!.setDefaultTimeout(PATIENCE_MS);
    const page = await context!.newPage();
    waitForApp(page);
    return { browser, page };
  }
  throw new Error(said);
}

/** The app of a deployment with a server. */
async function openLinked(page: Page, server: string): Promise<void> {
  const body = `globalThis.ORVESSA_SETTINGS = { AUTH_BASE: '${server}' };`;
  await page.route('**/settings.js', (route) => route.fulfill({ body, contentType: 'text/javascript' }));
  await page.goto(`${inject('url')}/#/home`);
}

test('what was learnt without a network is there, too, and reaches the account later', async () => {
  const state = emptyState();
  addAccount(state, { id: 'jv-AAAA-2222' });
  const standin = await startStandin({ state });
  const signIn = await start();
  await openLinked(signIn.page, standin.url);
  await signIn.page.evaluate("authLogin('jv-AAAA-2222', 'abc123')");
  await quit(signIn.browser, signIn.page);
  await standin.close();

  const train = await start();
  await openLinked(train.page, standin.url);
  await train.page.evaluate(`localStorage.setItem('jv_done_v1', '["a"]')`);
  await train.page.waitForTimeout(1000);
  await kill(train.browser);

  const back = await startStandin({ state, port: Number(new URL(standin.url).port) });
  const { page, browser } = await start();
  await openLinked(page, back.url);
  await expect
    .poll(() => state.kv.get('jv-AAAA-2222')?.get('jv_done_v1'), { timeout: PATIENCE_MS })
    .toEqual(['a']);
  await quit(browser, page);
  await back.close();
});

test('an account made and what was typed a moment before the browser is killed are there when it starts again', async () => {
  const signUp = await start();
  const address = `${inject('url')}/#/paper`;
  await signUp.page.goto(address);
  await signUp.page.evaluate(() => localStorage.setItem('jv_guide_auto_v1', '0'));
  const made: { account: { id: string } } = await signUp.page.evaluate(
    "authRegister(ORVESSA_SETTINGS.AUTH_CODES[0], '小禾', '', 'abc123', '')",
  );
  await signUp.page.waitForTimeout(1000);
  await kill(signUp.browser);

  const first = await start();
  await first.page.goto(address);
  await expect.poll(() => first.page.evaluate('authMe()?.id')).toBe(made.account.id);
  await first.page.locator('#p-paper.on').waitFor();
  await first.page.evaluate('paperQuickAdd()');
  for (const stem of ['第一题', '第二题']) {
    await first.page.getByLabel('题干').fill(stem);
    await first.page.getByRole('button', { name: '加入卷篮' }).last().click();
  }
  await first.page.getByLabel('题干').fill('才写到一');
  await first.page.waitForTimeout(1000);
  await kill(first.browser);

  const { page, browser } = await start();
  await page.goto(address);
  // The app starts once more when it has put something back.
  await page.waitForFunction(() => document.getElementById('p-paper')?.textContent.includes('共 2 题'));
  await page.evaluate('paperQuickAdd()');
  expect(await page.getByLabel('题干').inputValue()).toBe('才写到一');
  await quit(browser, page);
});

test('six stars in a bank of half a million characters, and the stage, outlive a browser that is killed 2.5 seconds later', async () => {
  const filler = '题'.repeat(2500);
  const sets = Array.from({ length: 200 }, (_, i) => ({ id: `b${i}`, q: filler, stars: {} as object }));
  const BANK = 'jv_quiz_lib_v1';
  const first = await start();
  await first.page.goto(`${inject('url')}/#/home`);
  // It may start once more, for what the last browser has left.
  await first.page.waitForTimeout(1000);
  await first.page.evaluate(([key, text]) => localStorage.setItem(key!, text!), [BANK, JSON.stringify(sets)]);
  await quit(first.browser, first.page);

  const second = await start();
  await second.page.goto(`${inject('url')}/#/home`);
  for (const set of sets.slice(0, 6)) {
    set.stars = { 0: 1_700_000_000_000 };
    await second.page.evaluate(
      ([key, text]) => localStorage.setItem(key!, text!),
      [BANK, JSON.stringify(sets)],
    );
  }
  await second.page.evaluate("setStage('大学')");
  await second.page.waitForTimeout(2500);
  await kill(second.browser);

  const { page, browser } = await start();
  await page.goto(`${inject('url')}/#/home`);
  await page.waitForFunction(
    ([key, text]) => localStorage.getItem(key!) === text,
    [BANK, JSON.stringify(sets)],
  );
  await page.waitForFunction("getStage() === '大学'");
  await quit(browser, page);
});
