import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { openApp } from './helpers/app';

const PAGES = [
  '#/home',
  '#/chapter',
  '#/find',
  '#/uni/v-vec',
  '#/uni/v-sin',
  '#/meth',
  '#/meth/zsin',
  '#/me',
];
const PARENTS: Record<string, string> = {
  '#/uni/v-vec': '#/chapter',
  '#/uni/v-sin': '#/chapter',
  '#/meth/zsin': '#/meth',
  '#/meth': '#/chapter',
};

/** The pages come by, as a plain list, and one such list for each entry of the browser's history. */
class Walker {
  entries = [['#/home']];
  at = 0;
  isBoardOpen = false;

  get way(): string[] {
    return this.entries[this.at]!;
  }
  enter(way: string[]): void {
    this.entries = [...this.entries.slice(0, this.at + 1), way];
    this.at++;
    this.isBoardOpen = false;
  }
  follow(hash: string): void {
    const { way } = this;
    if (way.at(-1) !== hash) this.enter(way.at(-2) === hash ? way.slice(0, -1) : [...way, hash]);
  }
  open(): void {
    this.isBoardOpen = true;
    this.entries.length = this.at + 1;
  }
  /** The phone's key goes back on the list, past what was left by a link. */
  back(): void {
    const [here, before] = [this.way.at(-1)!, this.way.slice(0, -1)];
    if (this.isBoardOpen) this.isBoardOpen = false;
    else if (here === '#/home') return;
    else if (before.length) this.at = this.entries.slice(0, this.at).map(String).lastIndexOf(String(before));
    else this.enter([PARENTS[here] ?? '#/home']);
  }
  browse(by: 1 | -1): boolean {
    if (by < 0 && this.isBoardOpen) this.isBoardOpen = false;
    else if (this.entries[this.at + by]) this.at += by;
    else return false;
    return true;
  }
}

const way = (page: Page) => page.evaluate(() => (globalThis as unknown as { JVH: string[] }).JVH);

test.each((process.env.SEEDS ?? '1').split(',').map(Number))(
  'wherever she walks, each way back leads where a plain list leads, walk %i',
  async (seed) => {
    const { page, go, back, call, errors } = await openApp({ stage: '高中', hash: '#/home' });
    const walker = new Walker();
    let state = seed * 7919;
    const random = (below: number) => {
      state = (state * 48271) % 2147483647;
      return state % below;
    };
    const steps: string[] = [];
    for (let i = 0; i < 100; i++) {
      const step = random(20);
      const isOpen = walker.isBoardOpen;
      if (step < 7 && !isOpen) {
        const hash = PAGES[random(PAGES.length)]!;
        steps.push(hash);
        walker.follow(hash);
        await go(hash);
      } else if (step < 9 && !isOpen) {
        steps.push('board');
        walker.open();
        await call('callLater', 'openModel', 'wj:极限');
      } else if (step === 9 && isOpen) {
        steps.push('✕');
        walker.isBoardOpen = false;
        await call('closeModel');
      } else if (step < 14) {
        steps.push('phone');
        walker.back();
        await back();
      } else if (step < 17 && walker.browse(-1)) {
        steps.push('back');
        await page.evaluate(() => history.back());
      } else if (step < 19 && !isOpen && walker.browse(1)) {
        steps.push('forward');
        await page.evaluate(() => history.forward());
      } else if (step === 19) {
        steps.push('reload');
        await page.reload();
      }
      const now = () =>
        page.evaluate(() => [
          (globalThis as unknown as { JVH: string[] }).JVH,
          location.hash,
          document.querySelector('#mdlBox') !== null,
        ]);
      await expect
        .poll(now, { message: steps.slice(-12).join(' '), timeout: 4000 })
        .toEqual([walker.way, walker.way.at(-1), walker.isBoardOpen]);
    }
    expect(errors).toEqual([]);
  },
);

test('the whole way leads back, also beyond what the browser remembers', async () => {
  const { page, go, back } = await openApp({ stage: '高中' });
  const hashes = Array.from({ length: 61 }, (_, i) => `#/soon/${i}`);
  for (const hash of hashes) await go(hash);
  expect(await way(page)).toEqual(hashes.slice(-60));
  for (const hash of hashes.slice(1, -1).reverse()) {
    expect(await back()).toBe(true);
    expect(await page.evaluate(() => location.hash)).toBe(hash);
  }
  await back();
  expect(await way(page)).toEqual(['#/home']);
});

test('each visit to a lecture has its own step and place, also when the phone has dropped the page', async () => {
  const { page, go, back, call } = await openApp({ stage: '高中', hash: '#/uni/v-vec' });
  const leave = async (step: number, top: number) => {
    await call('uniJump', step);
    await page.evaluate((to) => scrollTo(0, to), top);
  };
  const stands = () =>
    page.evaluate(() => [document.querySelector('#p-uni.on .steps .on')?.textContent, scrollY]);
  await leave(2, 200);
  for (const hash of ['#/uni/v-sin', '#/find', '#/uni/v-vec']) await go(hash);
  expect(await stands()).toEqual(['定义', 0]);
  await leave(4, 60);
  await go('#/me');
  for (const [presses, ...left] of [
    [1, '追问', 60],
    [3, '定义', 200],
  ] as const) {
    for (let i = 0; i < presses; i++) await back();
    await expect.poll(stands).toEqual(left);
    await page.reload();
    await expect.poll(stands).toEqual(left);
  }
  // Forward again as well, after something has lain over it.
  await go('#/uni/v-sin');
  await call('callLater', 'openModel', 'wj:极限');
  await page.locator('#mdlBox').waitFor();
  await back();
  await leave(2, 90);
  await back();
  await page.goForward();
  await expect.poll(stands).toEqual(['定义', 90]);
});

test('what a tab remembers opens dialogs and calls nothing else, and a broken part of it stops nobody', async () => {
  const { page, go, back, shown, errors } = await openApp({ stage: '高中' });
  for (const hash of ['#/chapter', '#/find', '#/me']) await go(hash);
  await page.evaluate(() => {
    const stored = sessionStorage.getItem.bind(sessionStorage);
    const foreign = ['["eval","ran = 1"]', '["authOut"]', '["tutorReturn",null]', '7'];
    // Written when the page is left, as by an older version.
    addEventListener('pagehide', () => {
      const visits = Object.entries(JSON.parse(stored('jv_way')!)) as [
        string,
        { over: unknown; hash: unknown },
      ][];
      visits.at(-1)![1].over = foreign.map((call) => JSON.parse(call));
      visits.at(-2)![1].hash = 7;
      sessionStorage.setItem('jv_way', JSON.stringify(Object.fromEntries(visits)));
    });
  });
  await page.reload();
  expect([await shown(), await page.evaluate(() => 'ran' in globalThis)]).toEqual(['me', false]);
  expect(await back()).toBe(true);
  expect(errors).toEqual([]);
});

test('a tap beside an open menu only closes it', async () => {
  const { page, shown } = await openApp({ stage: '高中', hash: '#/chapter' });
  await page.locator('#p-chapter .menu-btn').click();
  const list = page.locator('#p-chapter .menu-list');
  await list.waitFor();
  await page.locator('#p-chapter .back').click();
  await list.waitFor({ state: 'hidden' });
  expect(await shown()).toBe('chapter');
  await page.locator('#p-chapter .back').click();
  await expect.poll(shown).toBe('home');
});

test('two hasty presses go back two pages, and not out of the app', async () => {
  const { page, go, shown } = await openApp({ stage: '高中', hash: '#/home' });
  for (const hash of ['#/chapter', '#/find', '#/me']) await go(hash);
  await page.evaluate(() => {
    const { __navBack } = globalThis as unknown as { __navBack: () => boolean };
    __navBack();
    __navBack();
  });
  await expect.poll(() => way(page)).toEqual(['#/home', '#/chapter']);
  await expect.poll(shown).toBe('chapter');
});
