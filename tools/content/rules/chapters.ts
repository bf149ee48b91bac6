import { existsSync } from 'node:fs';
import type { Rule } from './rule';

/** A chapter finds its whiteboard page by its name: one different character, and the page is lost. */
export const chapterNames: Rule = (library, report) => {
  const chapters = [
    ...Object.entries(library.toc).flatMap(([book, all]) =>
      all.map((chapter) => ({ book, chapter, name: chapter.name })),
    ),
    ...Object.entries(library.contents).flatMap(([book, volumes]) =>
      volumes.flatMap(({ ch }) => ch.map((chapter) => ({ book, chapter, name: chapter.t }))),
    ),
  ].filter(({ chapter, name }) => name && !chapter.no.startsWith('附录'));
  const keys = new Set(chapters.map(({ book, name }) => `${book}:${name}`));
  for (const { book, chapter, name } of chapters) {
    if (!library.chapters[`${book}:${name}`])
      report.wrong(chapter, `no whiteboard page belongs to a chapter “${name}” of ${book}`);
  }
  for (const [key, chapter] of Object.entries(library.chapters)) {
    const printed = library.toc[chapter.book] ?? library.contents[chapter.book];
    if (printed?.length && !keys.has(key))
      report.wrong(
        chapter,
        `“${chapter.name}” is no chapter of this book; each chapter has one whiteboard page`,
      );
    if (!existsSync(`models/pages/${chapter.page}.ts`))
      report.wrong(chapter, `there is no whiteboard page models/pages/${chapter.page}.ts`);
    if (chapter.senior && !library.points.has(chapter.senior.to))
      report.wrong(chapter, `“${chapter.senior.to}” is no point`);
  }
};
