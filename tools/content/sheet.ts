import { readFile } from 'node:fs/promises';
import { parseArgs } from 'node:util';
import { buildContent } from './index';
import { faultLine } from './report';
import { differences, printed, sheetQuestions } from './second-reader';
import { chapterOf } from './tasks';

/**
 * `npx tsx tools/content/sheet.ts BOOK [chapter or point…]` prints the questions for a second reader;
 * with `--answers FILE` it lists where the reader's answers differ from the keys.
 */
const { values, positionals } = parseArgs({
  options: { answers: { type: 'string' } },
  allowPositionals: true,
});
const [book = '', ...only] = positionals;

const { library, placeOf } = await buildContent();
const points = (library.book(book)?.points ?? []).filter(
  (point) => !only.length || only.includes(point.id) || only.includes(String(chapterOf(point, library))),
);
const sheet = sheetQuestions(points.map(({ id }) => [id, library.lectures[id]]));

if (!sheet.length) {
  console.error(`No questions: name a book that has lectures, and chapters or points of it.`);
  process.exitCode = 1;
} else if (values.answers === undefined) {
  console.log(
    'Answer each question afresh, one a line: its name, the letter, and the slip behind each other option.',
  );
  console.log(`\n${sheet.map(printed).join('\n\n')}`);
} else {
  const found = differences(sheet, await readFile(values.answers, 'utf8'));
  for (const { question, text } of found) console.log(faultLine({ ...placeOf(question), text }));
  console.log(`${found.length} of ${sheet.length} questions differ.`);
  process.exitCode = found.length ? 1 : 0;
}
