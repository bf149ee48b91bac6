import type { Library } from '../area';
import { CATALOGUE } from '../plan';
import type { Report } from '../report';

/** A rule that needs more than one file. */
export type Rule = (library: Library, report: Report) => void;

/** Something still to be written: a gap while the book grows, a fault once it is declared complete. */
export function open(report: Report, book: string, text: string): void {
  if (CATALOGUE[book]?.complete) report.fault({ file: `books/${book}/book.yaml`, line: 1 }, text);
  else report.gap(`${book}: ${text}`);
}

export function countBy<T>(
  things: Iterable<T>,
  keyOf: (thing: T) => string | number | null,
): Map<string | number, number> {
  const counts = new Map<string | number, number>();
  for (const thing of things) {
    const key = keyOf(thing);
    if (key !== null) counts.set(key, (counts.get(key) ?? 0) + 1);
  }
  return counts;
}
