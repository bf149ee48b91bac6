/*
 * Reads the book files, checks them and builds the books with their points, then puts the books in
 * the order that the order file gives. What it finds goes into the shared library, where later
 * areas look up books and points by id, so this area has to run before them. It emits the full
 * books, a table of briefs kept apart from them, and a short head of each book for the shelf.
 */
import { z } from 'zod';
import type { UniBook, UniPoint } from '../../../src/catalogue/types';
import { type Area, bookOf } from '../area';
import { flag, sized, text, texts, whole } from '../fields';
import { read } from '../yaml';

/**
 * Points stay unchecked here and are read one by one with `point`, so a faulty one doesn't cost
 * the whole book.
 */
const head = z.strictObject({
  stage: z.enum(['初中', '高中'], 'must be 初中 or 高中; left out for university books').optional(),
  name: text,
  chapter: text,
  ver: text.optional(),
  note: text,
  chapters: z
    .record(
      z.string(),
      z.strictObject({
        no: whole.optional(),
        heading: text.optional(),
        senior: z.strictObject({ to: text, from: text.optional(), why: text }).optional(),
      }),
    )
    .default({}),
  points: z.array(z.unknown()),
});

const point = z.strictObject({
  id: z.string().regex(/^[a-zA-Z0-9-]+$/, 'must be letters, digits and hyphens'),
  title: sized(1, 32),
  tag: text,
  brief: sized(4, 81),
  hide: flag.optional(),
  ex: flag.optional(),
  tutor: z.literal('0', 'must be 0 or left out').optional(),
});

const ORDER = 'books/order.yaml';

/** `book.yaml`: a book and its points. `order.yaml`: the books as the app lists them. */
export const books: Area = {
  files: /^books\/(?:order|[a-z0-9]+\/book)\.yaml$/,
  build(files, library, report) {
    const inOrder = files.find(({ path }) => path === ORDER);
    for (const file of files.filter((other) => other !== inOrder)) {
      const found = read(head, file, report);
      if (!found) continue;
      const { chapters, ...data } = found;
      const id = bookOf(file);
      for (const [name, facts] of Object.entries(chapters))
        report.remember(facts, file.placeOf(['chapters', name]));
      library.chapterFacts[id] = chapters;
      if (data.stage === '初中') library.juniorFiles.push(file);
      // A point that fails its check is left out and the rest are kept; `index` still counts the
      // raw list, so places match the file.
      const points = data.points.flatMap((_, index): UniPoint[] => {
        const fields = read(point, file, report, ['points', index]);
        if (!fields) return [];
        const { tutor, ...rest } = fields;
        const { id, title, tag, brief, ...flags } = rest;
        const cz = data.stage === '初中' ? { cz: 1 as const } : {};
        // `tutor` is written as the text "0" or left out: `!"0"` is false and `!undefined` is
        // true.
        const made: UniPoint = { id, title, tag, tutor: !tutor, ...flags, ...cz };
        library.briefs[id] = brief;
        return [report.remember(made, file.placeOf(['points', index]))];
      });
      const book: UniBook = { id, ...data, points };
      library.books.push(report.remember(book, file.placeOf([])));
      for (const point of points) {
        // On a clash the first point keeps the id in the lookup.
        const other = library.points.get(point.id);
        if (other) report.wrong(point, `the id “${point.id}” is taken by a point of “${other.book.id}”`);
        else library.points.set(point.id, { point, book });
      }
    }
    if (inOrder) {
      const order = read(texts, inOrder, report) ?? [];
      for (const { id } of library.books.filter((book) => !order.includes(book.id)))
        report.fault(inOrder.placeOf([]), `the book “${id}” has no place in this list`);
      for (const [at, id] of order.entries())
        if (!library.book(id)) report.fault(inOrder.placeOf([at]), `there is no book “${id}”`);
      // A book missing from the list has index -1 and so sorts to the front; it was reported
      // above.
      library.books.sort((a, b) => order.indexOf(a.id) - order.indexOf(b.id));
    }
    return [
      {
        module: 'catalogue',
        name: 'UNI_BOOKS',
        value: library.books,
        type: 'UniBook[]',
        from: ['src/catalogue/types', 'UniBook'],
      },
      { module: 'briefs', name: 'BRIEFS', value: library.briefs, type: 'Record<string, string>' },
      {
        module: 'shelf',
        name: 'SHELF',
        value: library.books.map(({ id, stage, name, chapter }) => ({ id, stage, name, chapter })),
        type: 'BookHead[]',
        from: ['src/catalogue/types', 'BookHead'],
      },
    ];
  },
};
