/*
 * Turns the printed contents of textbooks into page-numbered tables. Each file is read against its
 * book: rows are split into number and title, missing titles come from the book's points, and
 * missing pages are worked out from those that are given. The result then takes one of two shapes,
 * by volume for junior books and as one flat list of chapters for others. The books and points
 * must be in the library already.
 */
import { z } from 'zod';
import type { CzRow, CzVolume, PrintedPage, Rj2Chapter, UniBook } from '../../../src/catalogue/types';
import { type Area, bookOf } from '../area';
import { text, whole } from '../fields';
import type { Place } from '../report';
import { spreadPages } from '../spread';
import { read } from '../yaml';

/** A row is a text: section number and title ("6.1 平面向量的概念"), the number alone (then the title is that
 * of the section's point), or a title without a number ("习题一"). A row with more to say is a record. */
const row = z.union([
  text.transform((row) => ({ row, page: undefined, covers: undefined })),
  z.strictObject({
    row: text,
    page: whole.optional(),
    covers: z.strictObject({ to: text, label: text }).optional(),
  }),
]);

const volumes = z.array(
  z.strictObject({
    volume: text,
    pages: whole,
    chapters: z.array(
      z.strictObject({
        no: text,
        title: z.string().default(''),
        page: whole.optional(),
        rows: z.array(row).default([]),
      }),
    ),
  }),
  'must be a list of volumes',
);

type Volume = z.output<typeof volumes>[number];

interface Chapter {
  no: string;
  title: string;
  page: PrintedPage;
  rows: {
    number: string;
    title: string;
    page: PrintedPage;
    covers?: { to: string; label: string } | undefined;
  }[];
}

/** `contents.yaml`: the printed contents of a textbook, volume by volume. */
export const contents: Area = {
  files: /^books\/[a-z0-9]+\/contents\.yaml$/,
  build(files, library, report) {
    for (const file of files) {
      const data = read(volumes, file, report);
      const book = library.book(bookOf(file));
      if (!data || !book) continue;
      // Called only for a bare number; a miss is reported and gives an empty title, so the build
      // goes on.
      const titleOf = (number: string, place: Place) => {
        const point = sectionPoint(book, number);
        if (!point)
          report.fault(place, `section ${number} needs a title: no point of the book has its number`);
        return point?.title ?? '';
      };
      const made = data.map((entry, v) => {
        const rowPages = pagesOf(entry);
        const ch = entry.chapters.map((chapter, c): Chapter => {
          const rows = chapter.rows.map(({ row, covers }, r) => {
            const place = file.placeOf([v, 'chapters', c, 'rows', r]);
            // “6.1 平面向量的概念” gives the number 6.1 and that title; “6.1” has no title part, so
            // `title` falls back to the whole row; “习题一” doesn't match, so the number is empty and
            // the title is the row.
            const [, number = '', title = row] = /^(\d+\.\d+\*?)(?:\s+(.+))?$/.exec(row) ?? [];
            if (covers && !library.points.has(covers.to)) report.fault(place, `“${covers.to}” is no point`);
            // A number together with `title === row` thus means a bare number.
            const own = number && title === row ? titleOf(number, place) : title;
            return { number, title: own, page: rowPages[c]![r]!, covers };
          });
          // pagesOf gives a chapter at least one page, so `[0]` is there even without rows.
          const { no, title, page = rowPages[c]![0]! } = chapter;
          return report.remember({ no, title, page, rows }, file.placeOf([v, 'chapters', c]));
        });
        return { volume: entry.volume, pages: entry.pages, ch };
      });
      if (book.stage === '初中') {
        library.contents[book.id] = report.remember(made.map(junior), file.placeOf([]));
      } else {
        const chapters = made.flatMap(({ ch }) => ch.map((chapter) => senior(chapter, library.points)));
        library.rj2 = report.remember(chapters, file.placeOf([]));
      }
    }
    return [
      {
        module: 'contents',
        name: 'CZ_TOC',
        value: library.contents,
        type: 'Record<string, CzVolume[]>',
        from: ['src/catalogue/types', 'CzVolume'],
      },
      {
        module: 'contents',
        name: 'RJ2_TOC',
        value: library.rj2,
        type: 'Rj2Chapter[]',
        from: ['src/catalogue/types', 'Rj2Chapter'],
      },
    ];
  },
};

/** The pages of each chapter's rows; a chapter without rows has one as well. A volume begins on page 1. */
function pagesOf({ pages, chapters }: Volume): PrintedPage[][] {
  // Only the first row inherits the page of its chapter; later ones without a page stay undefined
  // for spreadPages to fill.
  const known = chapters.map(({ page, rows }) =>
    rows.length ? rows.map((row, r) => row.page ?? (r ? undefined : page)) : [page],
  );
  const [first = 1, ...others] = known.flat();
  const spread = spreadPages([first, ...others], 1, pages);
  // `splice` takes the pages off the front of `spread`, so the chapters must be walked in order:
  // lengths 3, 1 and 2 take entries 0–2, 3 and 4–5.
  return known.map(({ length }) => spread.splice(0, length));
}

/**
 * The space after the number keeps §6.1 from matching §6.10.
 */
export function sectionPoint(book: UniBook, number: string) {
  return book.points.find((point) => point.tag.startsWith(`§${number} `));
}

function junior({ volume, pages, ch }: { volume: string; pages: number; ch: Chapter[] }): CzVolume {
  return {
    bk: volume,
    pages,
    ch: ch.map(({ no, title, page, rows }) => ({
      no,
      t: title,
      p: page,
      ...(rows.length ? { secs: rows.map((row): CzRow => [row.number, row.title, row.page]) } : {}),
    })),
  };
}

/**
 * Rows with a number become sections and the others extras, each in printed order; only sections
 * carry `covers`. The book id is empty when the covered point is unknown, which was reported while
 * the rows were read.
 */
function senior(chapter: Chapter, points: Map<string, { book: UniBook }>): Rj2Chapter {
  const numbered = chapter.rows.filter((row) => row.number);
  return {
    no: chapter.no,
    name: chapter.title,
    page: chapter.page,
    secs: numbered.map(({ number, title, page, covers }) => ({
      n: number,
      t: title,
      p: page,
      ...(covers ? { cov: { b: points.get(covers.to)?.book.id ?? '', id: covers.to, t: covers.label } } : {}),
    })),
    ext: chapter.rows.filter((row) => !row.number).map((row) => ({ t: row.title, p: row.page })),
  };
}
