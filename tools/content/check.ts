import { buildContent } from './index';
import { faultLine } from './report';
import { chapterOf, taskOf, unwritten } from './tasks';

/**
 * `npx tsx tools/content/check.ts [part…] [chapter…]`: faults and gaps of all content, or of the named books and
 * areas; of a book also what has to be written for each lecture and card that is missing.
 */
const args = process.argv.slice(2);
const chapters = args.filter((arg) => /^\d+$/.test(arg)).map(Number);
const parts = args.filter((arg) => !/^\d+$/.test(arg));

const { faults, gaps, library } = await buildContent();
const isWanted = (file: string) =>
  !parts.length || file.startsWith('src/') || parts.some((part) => `/${file}`.includes(`/${part}/`));
const shown = faults.filter(({ file }) => isWanted(file));
const open = gaps.filter((gap) => !parts.length || parts.some((part) => gap.startsWith(`${part}: `)));

for (const fault of shown) console.log(faultLine(fault));
console.log(shown.length ? `${shown.length} faults` : 'No faults.');
if (open.length) console.log(`\nStill to be written:\n${open.map((gap) => `- ${gap}`).join('\n')}`);

for (const book of parts) {
  let heading: number | null | undefined;
  for (const point of unwritten(book, library)) {
    const chapter = chapterOf(point, library);
    if (chapters.length && !chapters.includes(chapter ?? 0)) continue;
    if (chapter !== heading) console.log(`\n${book}, ${chapter ? `chapter ${chapter}` : 'the whole book'}`);
    heading = chapter;
    console.log(taskOf(point, library));
  }
}
process.exitCode = shown.length ? 1 : 0;
