import { sectionPoint } from '../areas/contents';
import type { Rule } from './rule';

/** A numbered row opens the point of its section, except in the chapters that lead on to a senior book. */
export const contentsRowsHavePoints: Rule = (library, report) => {
  for (const [id, volumes] of Object.entries(library.contents)) {
    const book = library.book(id)!;
    for (const chapter of volumes.flatMap(({ ch }) => ch)) {
      const senior = library.chapterFacts[id]?.[chapter.t]?.senior;
      if (senior?.from && !chapter.secs?.some(([number]) => number === senior.from))
        report.wrong(volumes, `“${chapter.t}” has no section ${senior.from} to go on from`);
      if (senior) continue;
      for (const [number] of chapter.secs ?? []) {
        if (number && !sectionPoint(book, number)) report.wrong(volumes, `section ${number} has no point`);
      }
    }
  }
};
