/*
 * Turns the sample lines of each point into marked draft lines, keyed by point id; the points must
 * be in the library first.
 */
import { z } from 'zod';
import type { DraftLine } from '../../../src/lecture/draft/types';
import type { Area } from '../area';
import { text } from '../fields';
import { readRecords } from '../yaml';

const lines = z.array(z.strictObject({ line: text, ask: text.optional() }), 'must be a list of lines');

/** `drafts.yaml`: sample lines of the draft-grading demonstration. */
export const drafts: Area = {
  files: /^drafts\.yaml$/,
  plain: true,
  build(files, library, report) {
    const value: Record<string, DraftLine[]> = {};
    for (const [id, found, place] of files.flatMap((file) => readRecords(lines, file, report))) {
      if (!library.points.has(id)) report.fault(place, `“${id}” is no point`);
      // Having an `ask` is what makes a line bad: `{ line, ask }` becomes `mk: 'bad'` with its
      // question, `{ line }` alone becomes `mk: 'ok'`.
      value[id] = found.map(({ line, ask }) => (ask ? { mk: 'bad', t: line, ask } : { mk: 'ok', t: line }));
    }
    return [
      {
        module: 'drafts',
        name: 'DRAFT_LINES',
        value,
        type: 'Record<string, DraftLine[]>',
        from: ['src/lecture/draft/types', 'DraftLine'],
      },
    ];
  },
};
