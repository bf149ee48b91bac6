import { mkdir, mkdtemp, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { buildContent } from '../content/index';
import { countOf, faultLine } from '../content/report';
import { buildApp } from './app';
import { buildModels } from './models';
import { packFiles } from './pack';
import { replaceFolder } from './replace';
import type { Edition } from './scripts';
import { checkSettings } from './settings-check';

/** Everything that a web host serves. What stands in `out` is replaced when the new build is whole, and not before. */
export async function buildAll(out: string, edition?: Edition, isPacked = false): Promise<void> {
  await checkSettings('tools/build/settings.js');
  const { faults } = await buildContent();
  if (faults.length)
    throw new Error(`${faults.map(faultLine).join('\n')}\n${countOf(faults.length)} in the content`);
  await mkdir('.cache', { recursive: true });
  const fresh = await mkdtemp(join('.cache', 'build-'));
  try {
    await buildApp(fresh, edition, buildModels(join(fresh, 'models')));
    if (isPacked) await packFiles(fresh);
    await replaceFolder(fresh, out);
  } finally {
    await rm(fresh, { recursive: true, force: true });
  }
}
