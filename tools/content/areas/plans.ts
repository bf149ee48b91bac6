import { z } from 'zod';
import { type Area, bookOf } from '../area';
import { text } from '../fields';
import { readRecords } from '../yaml';

/** Facts of a lecture, all as text; a "?" behind one makes it a proposal. */
const plan = z.strictObject({
  form: text.optional(),
  model: text.optional(),
  i0: text.optional(),
  figure: text.optional(),
  title: text.optional(),
  answers: text.optional(),
  counts: text.optional(),
  gate: text.optional(),
  page: text.optional(),
  source: text.optional(),
  also: text.optional(),
  lab: text.optional(),
  l3: text.optional(),
  ext: text.optional(),
  tool: text.optional(),
  tags: text.optional(),
});

export type LecturePlan = z.output<typeof plan>;

/** `plan.yaml`: what is laid down for each lecture and quick card of a book before it is written. */
export const plans: Area = {
  files: /^books\/[a-z0-9]+\/plan\.yaml$/,
  plain: true,
  build(files, library, report) {
    for (const file of files) {
      for (const [id, fields, place] of readRecords(plan, file, report)) {
        if (library.points.get(id)?.book.id !== bookOf(file))
          report.fault(place, `“${id}” is no point of this book`);
        library.plans[id] = fields;
      }
    }
    return [];
  },
};
