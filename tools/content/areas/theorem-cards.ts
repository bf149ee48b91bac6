import { z } from 'zod';
import type { TheoremCardEntry } from '../../../src/lecture/types';
import { type Area, bookOf } from '../area';
import { text, texts } from '../fields';
import { readRecords } from '../yaml';

const theorem = z.strictObject({
  name: text,
  page: text,
  pre: texts.optional(),
  stmt: texts.min(1, 'is empty'),
  proof: texts.min(1, 'is empty'),
  note: text.optional(),
});

/** `theorems/POINT.yaml`: the theorems that a lecture shows with their proofs, by number. */
export const theoremCards: Area = {
  files: /^books\/[a-z0-9]+\/theorems\/[^/]+\.yaml$/,
  build(files, library, report) {
    const cards: Record<string, TheoremCardEntry[]> = {};
    for (const file of files) {
      const id = file.path.replace(/^.*\/|\.yaml$/g, '');
      if (library.points.get(id)?.book.id !== bookOf(file))
        report.fault(file.placeOf([]), `“${id}” is no point of this book`);
      cards[id] = readRecords(theorem, file, report).map(([num, fields]) => ({ num, ...fields }));
    }
    return [
      {
        module: 'theorem-cards',
        name: 'UNI_THMS',
        packs: library.byPoint(cards),
        type: 'Record<string, TheoremCardEntry[]>',
        from: ['src/lecture/types', 'TheoremCardEntry'],
      },
    ];
  },
};
