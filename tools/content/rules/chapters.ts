import { CZ_MODEL } from '../../../src/catalogue/models';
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
    if (!CZ_MODEL[`${book}:${name}`])
      report.wrong(chapter, `no whiteboard page belongs to a chapter “${name}” of ${book}`);
  }
  for (const key of Object.keys(CZ_MODEL)) {
    const book = key.split(':')[0] ?? '';
    const read = library.toc[book] ?? library.contents[book];
    if (read?.length && !keys.has(key))
      report.wrong(read, `the whiteboard page “${key}” has no chapter of its name`);
  }
};
