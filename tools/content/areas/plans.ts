import { type Area, bookOf } from '../area';
import { planForm } from '../facts';
import { readRecords } from '../yaml';

/** `plan.yaml`: what is laid down for each lecture and quick card of a book before it is written. */
export const plans: Area = {
  files: /^books\/[a-z0-9]+\/plan\.yaml$/,
  plain: true,
  build(files, library, report) {
    for (const file of files) {
      for (const [id, fields, place] of readRecords(planForm, file, report)) {
        if (library.points.get(id)?.book.id !== bookOf(file))
          report.fault(place, `“${id}” is no point of this book`);
        library.plans[id] = fields;
      }
    }
    return [];
  },
};
