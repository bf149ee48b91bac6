import { build } from 'esbuild';
import type { Page } from 'playwright-core';
import { beforeAll, expect, inject, test } from 'vitest';
import { newContext } from './helpers/app';

/** The router alone, with two pages and a content pack that comes or fails when the test says so. */
const SMALL_APP = `
  import { addSections, buildFrame } from './src/shell/frame';
  import { shellGlobals } from './src/shell/globals';
  import { route, useRouter } from './src/shell/router';

  const drawn = [];
  const draw = (name) => (id = '') => {
    drawn.push(name + id);
    document.getElementById('p-' + name).textContent = name + id;
  };
  const here = new Set();
  const pages = [
    { name: 'home', draw: draw('home'), parent: null },
    { name: 'book', draw: draw('book'), needs: ([id]) => ['books/' + id] },
  ];
  const bring = (packs) => {
    if (packs.every((pack) => here.has(pack))) return;
    return new Promise((come, fail) => {
      Object.assign(globalThis, { fail, come: () => { packs.forEach((pack) => here.add(pack)); come(); } });
    });
  };
  Object.assign(globalThis, shellGlobals, { drawn });
  buildFrame(document.body);
  addSections(pages);
  useRouter({ pages, gate: () => true, before: [], bring });
  addEventListener('hashchange', route);
  route();`;

let script = '';
beforeAll(async () => {
  const stdin = { contents: SMALL_APP, resolveDir: '.' };
  const { outputFiles } = await build({ stdin, bundle: true, write: false, format: 'iife' });
  script = outputFiles[0]!.text;
});

async function openSmallApp(): Promise<Page> {
  const page = await (await newContext({})).newPage();
  const body = `<!doctype html><meta charset="utf-8"><style>.page:not(.on) { display: none }</style><body><script>${script}</script>`;
  await page.route('**/small', (route) => route.fulfill({ body, contentType: 'text/html' }));
  await page.goto(`${inject('url')}/small`);
  return page;
}
const shown = (page: Page) => page.locator('.page.on').innerText();
const run = <T>(page: Page, code: string) => page.evaluate(code) as Promise<T>;

test('a page waits for its content: with a sign if that takes long, with a button if it fails', async () => {
  const page = await openSmallApp();
  // Asked in the page itself: from here, the answer may come after the sign.
  const meanwhile = await run(
    page,
    `goHash('#/book/1').then(() => drawn.push('arrived')), new Promise((tell) =>
      addEventListener('hashchange', () => tell(document.querySelector('.page.on').innerText), { once: true }))`,
  );
  expect(meanwhile).toBe('home');
  await page.getByText('正在取这一页的内容').waitFor();
  await run(page, 'fail()');
  const again = page.getByRole('button', { name: '再试一次' });
  await again.click();
  await again.waitFor();
  await run(page, 'come()');
  await expect.poll(() => shown(page)).toBe('book1');

  // What is here opens at once.
  await run(page, `goHash('#/home').then(() => goHash('#/book/1'))`);
  expect(await run(page, 'drawn')).toEqual(['home', 'book1', 'arrived', 'home', 'book1']);
});

test('a page that was left while its content was on the way is never drawn', async () => {
  const page = await openSmallApp();
  await run(page, `void goHash('#/book/1')`);
  await page.getByText('正在取这一页的内容').waitFor();
  const first = await page.evaluateHandle('come');
  await run(page, `void goHash('#/book/2')`);
  await expect
    .poll(() => first.evaluate((come) => come !== (globalThis as { come?: unknown }).come))
    .toBe(true);
  await first.evaluate((come) => (come as () => void)());
  await run(page, 'come(), arrived()');
  expect([await shown(page), await run(page, 'drawn')]).toEqual(['book2', ['home', 'book2']]);

  await run(page, `void goHash('#/book/3')`);
  await page.getByText('正在取这一页的内容').waitFor();
  await run(page, `goHash('#/home')`);
  await run(page, 'come(), new Promise((done) => setTimeout(done))');
  expect([await shown(page), await run(page, 'drawn')]).toEqual(['home', ['home', 'book2', 'home']]);
});
