/*
 * Reads the method cards into one table, file after file, and checks their ids, the points they
 * relate to and their wording. The points must be read before, and the table serves later areas
 * that look up card names.
 */
import { z } from 'zod';
import { METHOD_CATEGORIES, METHOD_LEVELS } from '../../../src/quiz/methods/types';
import type { Area } from '../area';
import { letter, sized, text, texts } from '../fields';
import { readRecords } from '../yaml';

const card = z.strictObject({
  n: sized(3, 15),
  cat: z.enum(METHOD_CATEGORIES, 'is no category of method cards'),
  lv: z.enum(METHOD_LEVELS, `must be ${METHOD_LEVELS.join(' or ')}`),
  sub: sized(6, 25),
  rel: texts.optional(),
  one: text,
  sig: text,
  steps: texts.min(3, 'needs at least 3 steps'),
  eg: text,
  pit: text,
  chk: z
    .strictObject({
      q: text,
      opts: texts.length(3, 'needs 3 options'),
      ans: letter,
      why: text,
    })
    .refine(({ ans, opts }) => ans < opts.length, { path: ['ans'], error: 'names no option' })
    .optional(),
});

/** `methods/`: the method cards, a file for each category, in the order of the list. */
export const methods: Area = {
  files: /^methods\/(?!links\.)[a-z]+\.yaml$/,
  build(files, library, report) {
    for (const file of files) {
      for (const [id, record, place] of readRecords(card, file, report)) {
        // The table covers all files, so an id must be unique across categories; on a clash the
        // later card replaces the earlier one.
        if (library.methods[id]) report.fault(place, `the id “${id}” is taken`);
        for (const point of record.rel ?? [])
          if (!library.points.has(point)) report.fault(place, `rel: “${point}” is no point`);
        library.methods[id] = report.remember(record, place);
      }
      // The search of the list finds the cards of a level by its name.
      for (const { text, place } of file.texts) {
        // A text that is exactly a level's name passes, as the `lv` of a card must be one; a
        // longer text containing the name is a fault.
        const level = METHOD_LEVELS.find((name) => text !== name && text.includes(name));
        if (level) report.fault(place, `“${level}” is the name of a level: say it in another way`);
      }
    }
    return [
      {
        module: 'methods',
        name: 'METH',
        packs: { methods: library.methods },
        type: 'Record<string, MethodCard>',
        from: ['src/quiz/methods/types', 'MethodCard'],
      },
    ];
  },
};
