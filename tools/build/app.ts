import { mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { build } from 'esbuild';
import { forOldBrowsers } from '../browsers/rewrite';
import { writePage } from './page';
import { copyPacks, type Edition, scripts } from './scripts';
import { stampFiles } from './stamps';

/** The app, ready to be served; `beside` writes what else belongs to it. */
export async function buildApp(out: string, edition?: Edition, beside?: Promise<unknown>): Promise<void> {
  // Two that make the same missing folder at once can trip over each other.
  await mkdir(out, { recursive: true });
  await Promise.all([copyPacks(out), ...scripts(out, true, edition).map(build), beside]);
  for (const name of await readdir(out)) {
    if (!name.endsWith('.css')) continue;
    const file = join(out, name);
    await writeFile(file, forOldBrowsers(await readFile(file, 'utf8')));
  }
  await writePage(out, edition, await stampFiles(out));
}
