/**
 * Takes a picture of every figure whose key begins so, at every stop, and lists what is wrong with them:
 *   npx tsx tools/look.ts KEY … [--out FOLDER]
 */
import { mkdir, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { build } from 'esbuild';
import { chromium } from 'playwright-core';
import { scripts } from './build/scripts';
import { ensureChromium } from './chromium';
import { drawingFaults, readOutFaults } from './figure-faults';
import { galleryPage } from './gallery';
import { serve } from './serve';

const FIGURES = 'article, [data-fig]';

const { values, positionals: keys } = parseArgs({
  allowPositionals: true,
  options: { out: { type: 'string' } },
});
const out = values.out ?? join(tmpdir(), 'figures');
await mkdir(out, { recursive: true });
await build(scripts(out, false)[0]!);
const { url, close } = await serve(out);
const browser = await chromium.launch({ executablePath: ensureChromium() });
try {
  const page = await browser.newPage();
  // tsx names functions by a helper that the browser lacks.
  await page.addInitScript('globalThis.__name = (named) => named');
  for (const key of keys) {
    await writeFile(join(out, `${key}.html`), galleryPage(key));
    await page.setViewportSize({ width: 360, height: 740 });
    await page.goto(`${url}/${key}.html`);
    await page.evaluate(() => document.fonts.ready);
    if (!(await page.locator(FIGURES).count())) {
      console.error(`No figure's key begins with “${key}”.`);
      process.exitCode = 1;
      continue;
    }
    const faults = [...(await drawingFaults(page, FIGURES)), ...(await readOutFaults(page))];
    for (const fault of faults) console.log(fault);
    await page.setViewportSize({ width: 1400, height: 740 });
    const sheet = join(out, `${key}.png`);
    await page.screenshot({ path: sheet, fullPage: true });
    console.log(sheet);
  }
} finally {
  await browser.close();
  await close();
}
