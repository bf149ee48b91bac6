import { join } from 'node:path';
import { buildContent } from '../content/index';
import { faultLine } from '../content/report';
import { buildApp, type Edition } from './app';
import { buildModels } from './models';

/** Everything that a web host serves: checked content first, since nothing broken may ship. */
export async function buildAll(out: string, edition?: Edition): Promise<void> {
  const { faults } = await buildContent();
  if (faults.length) {
    for (const fault of faults) console.error(faultLine(fault));
    throw new Error(`${faults.length} faults in the content`);
  }
  await Promise.all([buildApp(out, edition), buildModels(join(out, 'models'))]);
}
