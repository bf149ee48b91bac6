import { buildContent } from './index';
import { faultLine } from './report';
import { chapterOf, taskOf, unwritten } from './tasks';

/**
 * `npx tsx tools/content/check.ts [book…] [chapter…]`: faults and gaps of all content, or of the named books
 * and areas; for books it says of each lecture and card that is missing what has to be written.
 */
const args = process.argv.slice(2);
const chapters = args.filter((arg) => /^\d+$/.test(arg)).map(Number);
const books = args.filter((arg) => !/^\d+$/.test(arg));

const { faults, gaps, library } = await buildContent();
const isWanted = (file: string) =>
  !books.length || file.startsWith('src/') || books.some((part) => `/${file}`.includes(`/${part}/`));
const shown = faults.filter(({ file }) => isWanted(file));
const open = gaps.filter((gap) => !books.length || books.some((book) => gap.startsWith(`${book}: `)));

for (const fault of shown) console.log(faultLine(fault));
console.log(shown.length ? `${shown.length} faults` : 'No faults.');
if (open.length) console.log(`\nStill to be written:\n${open.map((gap) => `- ${gap}`).join('\n')}`);

for (const book of books) {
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
