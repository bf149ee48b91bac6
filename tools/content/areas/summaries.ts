import { z } from 'zod';
import { pageLabel } from '../../../src/catalogue/page-label';
import type { CzRow } from '../../../src/catalogue/types';
import type { JuniorSection } from '../../../src/lecture/types';
import { type Area, bookOf, type Library } from '../area';
import { text, texts } from '../fields';
import { keysOf, readRecords } from '../yaml';

const section = z.strictObject({
  orig: texts.min(1, 'needs 1 to 6 statements').max(6, 'needs 1 to 6 statements'),
  one: text,
  keys: texts.min(2, 'needs 2 to 5 key points').max(5, 'needs 2 to 5 key points'),
  pit: text.optional(),
  tip: text.optional(),
});

/** `summaries/*.yaml`: one page for each section of a junior book. */
export const summaries: Area = {
  files: /^books\/[a-z0-9]+\/summaries\/[^/]+\.yaml$/,
  build(files, library, report) {
    const found = new Map<string, JuniorSection>();
    library.juniorFiles.push(...files);
    for (const file of files) {
      for (const id of keysOf(file)) library.begun.add(id);
      for (const [id, fields, place] of readRecords(section, file, report)) {
        const where = whereabouts(id, bookOf(file), library);
        if (library.points.get(id)?.book.id !== bookOf(file))
          report.fault(place, `“${id}” is no point of this book`);
        else if (!where) report.fault(place, `contents.yaml has no row with the section number of “${id}”`);
        else if (found.has(id)) report.fault(place, `“${id}” is summarised twice`);
        else found.set(id, report.remember({ ...where, ...fields }, place));
      }
    }
    for (const id of library.points.keys()) {
      const summary = found.get(id);
      if (summary) library.summaries[id] = summary;
    }
    return [
      {
        module: 'junior',
        name: 'CZ_TXT',
        packs: library.byPoint(library.summaries),
        type: 'Record<string, JuniorSection>',
        from: ['src/lecture/types', 'JuniorSection'],
      },
    ];
  },
};

/** Volume, section number and page of a point, from the printed contents. */
function whereabouts(
  id: string,
  book: string,
  library: Library,
): Pick<JuniorSection, 'st' | 'no' | 'pg' | 'nt'> | undefined {
  const [mark = ''] = library.points.get(id)?.point.tag.split(' · ') ?? [];
  for (const volume of library.contents[book] ?? []) {
    const st = volume.bk.replace(/ 第(.)册$/, '$1');
    for (const chapter of volume.ch) {
      const rows = chapter.secs ?? [];
      if (mark === chapter.no) {
        const numbered = rows.filter(([number]) => number);
        return { st, no: `${numbered[0]?.[0]}–${numbered.at(-1)?.[0]}`, pg: pageLabel(chapter.p), nt: 1 };
      }
      const row = rows.find(([number]: CzRow) => number && mark === `§${number}`);
      if (row) return { st, no: row[0], pg: pageLabel(row[2]) };
    }
  }
  return undefined;
}
