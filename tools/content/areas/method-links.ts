/*
 * Gathers, for each lecture, which method card goes with which question slot. Links written by
 * hand come first; then lectures without any are filled in from the `mm` of their questions.
 * Points and lectures must be in the library before.
 */
import { type MethodLinks, QUESTION_SLOTS } from '../../../src/quiz/methods/types';
import type { Area } from '../area';
import { text } from '../fields';
import { questionsOf } from '../questions';
import { readRecords } from '../yaml';

const slots = QUESTION_SLOTS.join('|');
/**
 * Each group is one or more slots joined by slashes, one space, and a card id of small letters and
 * digits.
 */
const GROUP = new RegExp(`^(?:${slots})(?:/(?:${slots}))* [a-z0-9]+$`);

/** "diag/ask ebj, ex hj" */
const links = text
  .refine((value) => value.split(', ').every((group) => GROUP.test(group)), 'must read “diag/ask ebj, ex hj”')
  .transform((value): MethodLinks => {
    // “diag/ask ebj, ex hj” becomes { diag: 'ebj', ask: 'ebj', ex: 'hj' }; a slot named twice
    // keeps its last card.
    const pairs = value.split(', ').flatMap((group) => {
      const [slots = '', card] = group.split(' ');
      return slots.split('/').map((slot) => [slot, card]);
    });
    return Object.fromEntries(pairs);
  });

/**
 * `methods/links.yaml`: the method card that each question of a lecture uses, in the order in which cards list
 * them. Lectures that it doesn't name follow in the order of the catalogue.
 */
export const methodLinks: Area = {
  files: /^methods\/links\.yaml$/,
  plain: true,
  build(files, library, report) {
    for (const file of files) {
      for (const [id, record, place] of readRecords(links, file, report)) {
        if (!library.points.has(id)) report.fault(place, `“${id}” is no point`);
        library.methodLinks[id] = report.remember(record, place);
      }
    }
    for (const id of library.points.keys()) {
      const lecture = library.lectures[id];
      if (library.methodLinks[id] || !lecture || lecture.quick || lecture.cz) continue;
      // Slots are matched by position, so questionsOf has to give the questions in the order of
      // QUESTION_SLOTS; one without `mm` is passed over but still counts.
      const used = questionsOf(lecture).flatMap(({ mm }, index) => (mm ? [[QUESTION_SLOTS[index], mm]] : []));
      if (used.length)
        library.methodLinks[id] = report.remember(Object.fromEntries(used), report.placeOf(lecture));
    }
    return [
      {
        module: 'methods',
        name: 'METH_TAG',
        packs: { methods: library.methodLinks },
        type: 'Record<string, MethodLinks>',
        from: ['src/quiz/methods/types', 'MethodLinks'],
      },
    ];
  },
};
