import type { Rule } from './rule';

/** What a book says of a chapter counts only under its printed name. */
export const chapterFacts: Rule = (library, report) => {
  const names = library.allChapters();
  for (const [book, chapters] of Object.entries(library.chapterFacts)) {
    for (const [name, facts] of Object.entries(chapters)) {
      if (!names.has(`${book}:${name}`)) report.wrong(facts, `“${name}” is no chapter of this book`);
      if (facts.senior && !library.points.has(facts.senior.to))
        report.wrong(facts, `“${facts.senior.to}” is no point`);
    }
  }
};
