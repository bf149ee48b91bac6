import type { Area } from '../area';
import { text } from '../fields';
import { readRecords } from '../yaml';

/** `called.yaml`: what pupils type into the search, and what the title of a point calls it. */
export const called: Area = {
  files: /^called\.yaml$/,
  build(files, library, report) {
    const titles = [...library.points.values()].map(({ point }) => point.title);
    for (const [said, name, place] of files.flatMap((file) => readRecords(text, file, report))) {
      if (!titles.some((title) => title.includes(name))) report.fault(place, `no title says “${name}”`);
      library.called[said] = name;
    }
    return [];
  },
};
