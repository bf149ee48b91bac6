import { mkdir } from 'node:fs/promises';
import { build } from 'esbuild';
import { writePage } from './page';
import { copyPacks, type Edition, scripts } from './scripts';
import { stampFiles } from './stamps';

/** The app, ready to be served; `beside` writes what else belongs to it. */
export async function buildApp(out: string, edition?: Edition, beside?: Promise<unknown>): Promise<void> {
  // Two that make the same missing folder at once can trip over each other.
  await mkdir(out, { recursive: true });
  await Promise.all([copyPacks(out), ...scripts(out, true, edition).map(build), beside]);
  await writePage(out, edition, await stampFiles(out));
}
