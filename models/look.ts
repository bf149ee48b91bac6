/**
 * Takes a picture of whiteboard pages, every view and step on one sheet:
 *   npx tsx models/look.ts NAME … [--out FOLDER] [--sizes] [--folder samples]
 * `--sizes` shows each view's first step at a 4 : 3 board and a phone's size instead.
 */
import { mkdir } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { parseArgs } from 'node:util';
import { type Browser, chromium } from 'playwright-core';
import { buildModels } from '../tools/build/models';
import { ensureChromium } from '../tools/chromium';

const { values, positionals: names } = parseArgs({
  allowPositionals: true,
  options: { out: { type: 'string' }, sizes: { type: 'boolean' }, folder: { type: 'string' } },
});
const out = values.out ?? join(tmpdir(), 'whiteboard');
const sizes = values.sizes
  ? [
      { width: 1024, height: 768 },
      { width: 844, height: 390 },
    ]
  : [{ width: 1280, height: 720 }];

async function look(browser: Browser, file: string): Promise<string> {
  const page = await browser.newPage();
  page.on('pageerror', (error) => console.error(`${file}: ${error.stack ?? error}`));
  const pictures: { name: string; data: string }[] = [];
  for (const size of sizes) {
    await page.setViewportSize(size);
    await page.goto(pathToFileURL(file).href);
    const views = Math.max(1, await page.locator('#view button').count());
    for (let view = 0; view < views; view++) {
      if (views > 1) await page.locator('#view button').nth(view).click();
      for (let step = 0; ; step++) {
        const shot = await page.screenshot({ type: 'jpeg', quality: 90 });
        pictures.push({
          name: `view ${view}, step ${step}, ${size.width} × ${size.height}`,
          data: shot.toString('base64'),
        });
        if (values.sizes || (await page.locator('#next').isDisabled())) break;
        await page.locator('#next').click();
      }
    }
  }
  const columns = pictures.length > 1 ? 2 : 1;
  await page.setViewportSize({ width: columns * 970, height: 600 });
  await page.setContent(
    `<body style="margin:0;display:grid;grid-template-columns:repeat(${columns},1fr);gap:8px;font:16px sans-serif">${pictures
      .map(
        ({ name, data }) => `<div>${name}<img style="width:100%" src="data:image/jpeg;base64,${data}"></div>`,
      )
      .join('')}`,
  );
  const sheet = file.replace(/\.html$/, values.sizes ? '-sizes.png' : '.png');
  await page.screenshot({ path: sheet, fullPage: true });
  await page.close();
  return sheet;
}

await mkdir(out, { recursive: true });
const [files, browser] = await Promise.all([
  buildModels(out, { only: names, folder: values.folder, minify: false }),
  chromium.launch({ executablePath: ensureChromium() }),
]);
try {
  for (const sheet of await Promise.all(files.map((file) => look(browser, file)))) console.log(sheet);
} finally {
  await browser.close();
}
