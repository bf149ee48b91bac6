import { buildContent } from './index';
import { faultLine } from './report';
import { byChapter, taskOf, unwritten, WHOLE_BOOK } from './tasks';

/**
 * `npx tsx tools/content/check.ts [part…] [chapter…]`: faults and gaps of all content, or of the named books and
 * areas; of a book also what has to be written for each lecture and card that is missing.
 */
const args = process.argv.slice(2);
const chapters = args.filter((arg) => /^\d+$/.test(arg)).map(Number);
const parts = args.filter((arg) => !/^\d+$/.test(arg));

const { faults, doubts, gaps, library } = await buildContent();
const isWanted = (file: string) =>
  !parts.length || file.startsWith('src/') || parts.some((part) => `/${file}`.includes(`/${part}/`));
const shown = faults.filter(({ file }) => isWanted(file));
const open = gaps.filter((gap) => !parts.length || parts.some((part) => gap.startsWith(`${part}: `)));

for (const fault of shown) console.log(faultLine(fault));
console.log(shown.length ? `${shown.length} faults` : 'No faults.');
const doubtful = doubts.filter(({ file }) => isWanted(file));
if (parts.length && doubtful.length) console.log(`\nWorth a look:\n${doubtful.map(faultLine).join('\n')}`);
else if (doubtful.length) console.log(`${doubtful.length} places are worth a look: name a book to see them.`);
if (open.length) console.log(`\nStill to be written:\n${open.map((gap) => `- ${gap}`).join('\n')}`);

for (const book of parts) {
  for (const [chapter, points] of byChapter(unwritten(book, library), library)) {
    if (chapters.length && !chapters.includes(chapter)) continue;
    console.log(`\n${book}, ${chapter === WHOLE_BOOK ? 'the whole book' : `chapter ${chapter}`}`);
    for (const point of points) console.log(taskOf(point, library));
  }
}
process.exitCode = shown.length ? 1 : 0;
