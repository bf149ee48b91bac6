import type { Library } from '../area';
import { CATALOGUE } from '../plan';
import type { Report } from '../report';

/** A rule that sees the whole library. */
export type Rule = (library: Library, report: Report) => void;

const RULES: Rule[] = [missingBooks, pointCounts];

export function checkRules(library: Library, report: Report): void {
  for (const rule of RULES) rule(library, report);
}

function missingBooks(library: Library, report: Report): void {
  for (const id of Object.keys(CATALOGUE))
    if (!library.book(id)) report.gap(`${id}: the book is not written yet`);
}

function pointCounts(library: Library, report: Report): void {
  for (const book of library.books) {
    const plan = CATALOGUE[book.id];
    if (!plan) {
      report.wrong(book, `the catalogue has no book “${book.id}”`);
      continue;
    }
    const found = {
      points: book.points.length,
      hidden: book.points.filter((point) => point.hide).length,
      tricks: book.points.filter((point) => point.ex).length,
    };
    for (const [what, count] of Object.entries(found)) {
      const planned = plan[what as keyof typeof found];
      if (count !== planned) report.wrong(book, `${book.id} has ${count} ${what}, must have ${planned}`);
    }
  }
}
