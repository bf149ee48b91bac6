import { readFile } from 'node:fs/promises';
import { parseArgs } from 'node:util';
import { buildContent } from './index';
import { faultLine } from './report';
import { differences, printed, type SheetQuestion, sheetQuestions, storyQuestions } from './second-reader';

/**
 * `npx tsx tools/content/sheet.ts BOOK [chapter or point…]` prints the questions for a second reader, and
 * `sheet.ts english [band or story…]` the stories with theirs; with `--answers FILE` it lists where the reader's
 * answers differ from the keys.
 */
const { values, positionals } = parseArgs({
  options: { answers: { type: 'string' } },
  allowPositionals: true,
});
const [book = '', ...only] = positionals;
const isWanted = (...names: unknown[]) => !only.length || names.some((name) => only.includes(String(name)));

const { library, placeOf } = await buildContent();

/** Questions that belong together, with the text that they ask about. */
interface Part {
  text: string[];
  questions: SheetQuestion[];
}

const lectureParts = (): Part[] =>
  (library.book(book)?.points ?? [])
    .filter((point) => isWanted(point.id, point.ch))
    .map(({ id }) => ({ text: [], questions: sheetQuestions([[id, library.lectures[id]]]) }));

const storyParts = (): Part[] =>
  [...library.stories].flatMap(([id, story]) => {
    if (!isWanted(id, story.band)) return [];
    return [{ text: [`# ${story.title}`, ...story.paras], questions: storyQuestions(id, story) }];
  });

const parts = book === 'english' ? storyParts() : lectureParts();
const sheet = parts.flatMap(({ questions }) => questions);

if (!sheet.length) {
  console.error(`No questions: name a book that has lectures, and chapters or points of it, or “english”.`);
  process.exitCode = 1;
} else if (values.answers === undefined) {
  console.log(
    'Answer each question afresh, one a line: its name, the letter, and the slip behind each other option.',
  );
  for (const { text, questions } of parts)
    for (const block of [...text, ...questions.map(printed)]) console.log(`\n${block}`);
} else {
  const found = differences(sheet, await readFile(values.answers, 'utf8'));
  for (const { record, text } of found) console.log(faultLine({ ...placeOf(record), text }));
  console.log(`${found.length} of ${sheet.length} questions differ.`);
  process.exitCode = found.length ? 1 : 0;
}
