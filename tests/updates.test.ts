import { createReadStream } from 'node:fs';
import { cp, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import { tmpdir } from 'node:os';
import { extname, join } from 'node:path';
import type { BrowserContext, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { type Listening, listen } from '../tools/listen';
import { newContext, PHONE } from './helpers/app';

const TYPES: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript', '.css': 'text/css' };

let folder: string;
let host: Listening;

/** A host that tells browsers to keep every file for a month. */
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'updates-'));
  await cp(inject('dist'), folder, { recursive: true });
  const server = createServer((request, response) => {
    const path = new URL(request.url!, 'http://host').pathname;
    const name = path === '/' ? 'index.html' : path.slice(1);
    const file = createReadStream(join(folder, name));
    file.on('error', () => response.writeHead(404).end());
    file.on('open', () => {
      const type = `${TYPES[extname(name)]}; charset=utf-8`;
      response.writeHead(200, { 'Content-Type': type, 'Cache-Control': 'max-age=2592000' });
      file.pipe(response);
    });
  });
  host = await listen(server);
});
afterAll(async () => {
  await host.close();
  await rm(folder, { recursive: true });
});

/** Corrects a word in a book and the invite codes, as a new build does that is copied over. Answers what it replaces. */
async function copyOver(): Promise<string[]> {
  const index = join(folder, 'index.html');
  let page = await readFile(index, 'utf8');
  const old: string[] = [];
  for (const [entry, name, stamp] of page.matchAll(/"(books\/ana\/\w+)\.js":"(\w+)"/g)) {
    old.push(join(folder, `${name}.${stamp}.js`));
    const text = await readFile(old.at(-1)!, 'utf8');
    await writeFile(join(folder, `${name}.corrected.js`), text.replaceAll('数列', '新列'));
    page = page.replace(entry, `"${name}.js":"corrected"`);
  }
  await writeFile(index, page);
  await writeFile(join(folder, 'settings.js'), 'ORVESSA_SETTINGS = { AUTH_CODES: ["corrected"] };');
  return old;
}

async function device(): Promise<BrowserContext> {
  const context = await newContext({ viewport: PHONE });
  await context.addInitScript(() => {
    if (window !== window.top) return;
    Object.assign(localStorage, {
      'qj:ses:v1': '{"id":"jv-7K2M-QX9D"}',
      jv_guide_auto_v1: '0',
      jv_stage: '大学',
    });
  });
  return context;
}

const lecture = async (page: Page) => {
  await page.locator('#p-uni.on .steps').waitFor();
  return page.locator('#p-uni').innerText();
};

test('a new build reaches every visitor, and a page that stayed open never shows half of each', async () => {
  const visitor = await device();
  const visit = async () => {
    const page = await visitor.newPage();
    await page.goto(`${host.url}/#/uni/u-seq`);
    return page;
  };
  expect(await lecture(await visit())).toContain('数列');

  // Somebody else has opened the app and not looked at a lecture yet.
  const open = await (await device()).newPage();
  await open.route('**/books/**', (route) => route.abort());
  await open.goto(`${host.url}/#/home`);
  await open.locator('#p-home.on').waitFor();

  const old = await copyOver();
  const later = await visit();
  expect(await lecture(later)).toContain('新列');
  expect(await later.evaluate('ORVESSA_SETTINGS.AUTH_CODES')).toEqual(['corrected']);

  await open.unrouteAll({ behavior: 'wait' });
  await open.evaluate(`location.hash = '#/uni/u-seq'`);
  expect(await lecture(open)).toContain('数列');
  // Without the old files it can't go on, and says so.
  await Promise.all(old.map((file) => rm(file)));
  await open.evaluate(`location.hash = '#/uni/u-leibniz'`);
  await open.getByRole('button', { name: '重新打开' }).click();
  await lecture(open);
  expect(await open.evaluate('ORVESSA_SETTINGS.AUTH_CODES')).toEqual(['corrected']);
});
