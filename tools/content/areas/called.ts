/*
 * Fills the search table of the library and emits nothing itself. Names are checked against
 * titles, method cards, summaries and lectures, so all of those must be read before it.
 */
import { z } from 'zod';
import type { Area } from '../area';
import { text, texts } from '../fields';
import { namesOn } from '../names';
import { readRecords } from '../yaml';

const names = z.union([text.transform((name) => [name]), texts]);

/** `called.yaml`: what pupils type into the search, and what the library calls it. */
export const called: Area = {
  files: /^called\.yaml$/,
  build(files, library, report) {
    const known = [
      ...[...library.points.values()].map(({ point }) => point.title),
      ...Object.values(library.methods).map(({ n }) => n),
      ...[...Object.values(library.summaries), ...Object.values(library.lectures)].flatMap(namesOn),
    ];
    for (const [said, called, place] of files.flatMap((file) => readRecords(names, file, report))) {
      // Part of a title is enough, since `includes` looks inside the text; a name that isn't found
      // is reported but still stored.
      for (const name of called)
        if (!known.some((words) => words.includes(name)))
          report.fault(place, `no title, no method card and no page's bold word says “${name}”`);
      library.called[said] = called;
    }
    return [];
  },
};
