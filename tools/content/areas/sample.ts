import { z } from 'zod';
import type { SampleSection } from '../../../src/catalogue/types';
import type { Area } from '../area';
import { text, texts } from '../fields';
import { read } from '../yaml';

const sections = z.array(
  z.strictObject({
    id: text,
    name: text,
    points: z.array(
      z.strictObject({
        id: text,
        title: text,
        concept: text,
        example: text,
        errors: texts.min(2, 'needs 2 or 3 pitfalls').max(3, 'needs 2 or 3 pitfalls'),
        model: text.optional(),
      }),
    ),
  }),
  'must be a list of sections',
);

/** `sample.yaml`: the sample chapter on rational numbers. */
export const sample: Area = {
  files: /^sample\.yaml$/,
  build(files, _library, report) {
    const value = files.flatMap((file) => read(sections, file, report) ?? []) satisfies SampleSection[];
    return [
      {
        module: 'sample',
        name: 'SECTIONS',
        value,
        type: 'SampleSection[]',
        from: ['src/catalogue/types', 'SampleSection'],
      },
    ];
  },
};
