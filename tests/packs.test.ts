import { readFile } from 'node:fs/promises';
import type { RequestListener } from 'node:http';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { expect, inject, onTestFinished, test } from 'vitest';
import { builtName } from '../tools/build/stamps';
import { serve } from '../tools/serve';
import { openApp } from './helpers/app';

test('what comes before the first screen stays small, and leaves the typesetter to its pack', async () => {
  const dist = inject('dist');
  const app = await readFile(join(dist, await builtName(dist, 'app.js')));
  expect(gzipSync(app).length).toBeLessThan(70_000);
  expect(app.includes('KaTeX parse error')).toBe(false);
});

const LECTURE = { stage: '大学', hash: '#/uni/u-seq', packs: [] } as const;

test.each(['file', 'http'] as const)(
  'a lecture opened by its address (%s) brings its book',
  async (scheme) => {
    const { page, errors } = await openApp({ ...LECTURE, scheme });
    await page.locator('#p-uni.on .steps').waitFor();
    expect(errors).toEqual([]);
  },
);

test('what a page calls in a part of the app that has not come is called when it has', async () => {
  const { page, errors } = await openApp({ packs: [] });
  await page.route('**/practice.*', (route) => route.abort());
  await page.goto(`${page.url().split('#')[0]}#/chapter`);
  await page.reload();
  const button = page.getByRole('button', { name: '题库', exact: true });
  await button.click();
  await page.getByText('内容没有读到').waitFor();
  await page.unrouteAll({ behavior: 'wait' });
  await button.click();
  await page.getByRole('dialog').waitFor();
  expect(errors.filter((error) => !error.includes('ERR_FAILED'))).toEqual([]);
});

test.each([
  ['breaks off', 200],
  ['fails', 503],
])('a book that %s leaves a page that says so, and one tap gets the lecture', async (_, status) => {
  const { page, context } = await openApp(LECTURE);
  await context.route('**/books/ana/*', async (route) => {
    const text = await (await route.fetch()).text();
    await route.fulfill({ status, contentType: 'text/javascript', body: text.slice(0, text.length / 2) });
  });
  await page.reload();
  const again = page.getByRole('button', { name: '再试一次' });
  await again.waitFor();
  await context.unrouteAll({ behavior: 'wait' });
  await again.click();
  await page.locator('#p-uni.on .steps').waitFor();
});

test('the chapter page shows its text without the typesetter, and its formulas when that has come', async () => {
  const { page, context } = await openApp({ stage: '初中', packs: [] });
  await context.route('**/formulas.*', (route) => route.abort());
  await page.goto(`${page.url().split('#')[0]}#/chapter`);
  await page.reload();
  await page.locator('#p-chapter.on .card').first().waitFor();
  const formulas = page.locator('#p-chapter .katex');
  expect(await formulas.count()).toBe(0);
  await context.unrouteAll({ behavior: 'wait' });
  await page.reload();
  await formulas.first().waitFor({ state: 'attached' });
});

test('a figure that has not come leaves a line that says so, and comes when the network is back', async () => {
  const { page, context, call } = await openApp({ stage: '大学', packs: [] });
  await context.route('**/figures/*', (route) => route.abort());
  await page.goto(`${page.url().split('#')[0]}#/uni/u-seq`);
  await page.reload();
  await call('uniJump', 1);
  await page.getByText('内容没有读到').waitFor();
  await context.unrouteAll({ behavior: 'wait' });
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await page.locator('#p-uni input[type=range]').first().waitFor();
});

test('the fonts of the formulas come ahead of the first one, and again when they were lost on the way', async () => {
  const { page, context } = await openApp({ stage: '高中', hash: '#/english', packs: [] });
  const fonts = () => page.evaluate(() => [...new Set([...document.fonts].map(({ status }) => status))]);
  await expect.poll(fonts).toEqual(['loaded']);

  await context.route('**/fonts/*', (route) => route.abort());
  await page.goto(`${page.url().split('#')[0]}#/uni/v-vec`);
  await page.reload();
  await expect.poll(fonts).toContain('error');
  await context.unrouteAll({ behavior: 'wait' });
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await expect.poll(fonts).toEqual(['loaded']);
});

test('the chapter page shows a wording as soon as its book has come', async () => {
  const { page, context, call } = await openApp({ stage: '大学', packs: [] });
  await context.route('**/books/ana/*', (route) => route.abort());
  await page.goto(`${page.url().split('#')[0]}#/chapter`);
  await page.reload();
  await call('chToggle', 'c0');
  await call('tocPick', '例:1.1.2');
  await page.getByText('内容没有读到').waitFor();
  await context.unrouteAll({ behavior: 'wait' });
  await call('tocPick', '例:1.1.2');
  await call('tocPick', '例:1.1.2');
  await page.locator('.toc-panel .otxt').first().waitFor();
});

test('a file that was cut off while it was copied is asked for past the browser’s store', async () => {
  const dist = inject('dist');
  const asked: string[] = [];
  const cutOnce = async (file: string) => {
    const name = await builtName(dist, file);
    const whole = await readFile(join(dist, name), 'utf8');
    const answer: RequestListener = (_, response) => {
      const isFirst = !asked.includes(file);
      asked.push(file);
      const type = file.endsWith('.css') ? 'text/css' : 'text/javascript';
      response.writeHead(200, { 'Content-Type': type, 'Cache-Control': 'max-age=2592000' });
      response.end(isFirst ? whole.slice(0, 5000) : whole);
    };
    return [`/${name}`, answer] as const;
  };
  const files = await Promise.all(['app.css', 'app.js', 'study.js'].map(cutOnce));
  const { url, close } = await serve(dist, 0, Object.fromEntries(files));
  const { page } = await openApp({ hash: '#/home' });
  onTestFinished(close);
  await page.goto(`${url}/index.html#/chapter`);
  await page.locator('#p-chapter.on .card').first().waitFor();
  const styled = () => page.evaluate(() => getComputedStyle(document.body).getPropertyValue('--whole'));
  await expect.poll(styled).toBe('1');
  const twice = ['app.css', 'app.css', 'app.js', 'app.js', 'study.js', 'study.js'];
  expect([...asked].sort()).toEqual(twice);
});
