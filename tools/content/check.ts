import { buildContent } from './index';
import { faultLine } from './report';

/** `npx tsx tools/content/check.ts [part…]`: faults and gaps, of all content or of the named books and areas. */
const wanted = process.argv.slice(2);
const { faults, gaps } = await buildContent();
const isWanted = (file: string) => !wanted.length || wanted.some((part) => `/${file}`.includes(`/${part}/`));
const shown = faults.filter(({ file }) => isWanted(file));
const open = gaps.filter((gap) => !wanted.length || wanted.some((part) => gap.startsWith(`${part}: `)));

for (const fault of shown) console.log(faultLine(fault));
console.log(shown.length ? `${shown.length} faults` : 'No faults.');
if (open.length) console.log(`\nStill to be written:\n${open.map((gap) => `- ${gap}`).join('\n')}`);
process.exitCode = shown.length ? 1 : 0;
