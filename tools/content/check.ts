import { readdirSync } from 'node:fs';
import { buildContent } from './index';
import { countOf, faultLine, isCode } from './report';
import { changesOf, storeSummary } from './summary';

/**
 * `npx tsx tools/content/check.ts [part…]`: the faults of all content, or of the named books and areas, and whether
 * anything came or went since the library's summary was stored. `-u` stores it anew.
 */
const args = process.argv.slice(2);
const parts = args.filter((arg) => arg !== '-u');

const paths = readdirSync('content', { recursive: true }).map((path) => `/${path}/`.replaceAll('\\', '/'));
const unknown = parts.filter((part) => !paths.some((path) => path.includes(`/${part}/`)));
if (unknown.length) {
  console.error(
    `content/ has no folder ${unknown.join(', ')}: name one as it stands there, such as alg1 or english`,
  );
  process.exit(1);
}

const { faults, doubts, library } = await buildContent();
const isWanted = ({ file }: { file: string }) =>
  !parts.length || isCode(file) || parts.some((part) => `/${file}`.includes(`/${part}/`));
const shown = faults.filter(isWanted);

for (const fault of shown) console.log(faultLine(fault));
console.log(shown.length ? countOf(shown.length) : 'No faults.');
const doubtful = doubts.filter(isWanted);
if (parts.length && doubtful.length) console.log(`\nWorth a look:\n${doubtful.map(faultLine).join('\n')}`);
else if (doubtful.length) console.log(`${doubtful.length} places are worth a look: name a book to see them.`);

if (args.includes('-u') && !faults.length) await storeSummary(library);
const changes = faults.length ? [] : await changesOf(library);
for (const change of changes) console.log(faultLine(change));
if (changes.length)
  console.log('Something came or went. If that is meant: npx tsx tools/content/check.ts -u');
process.exitCode = shown.length || changes.length ? 1 : 0;
