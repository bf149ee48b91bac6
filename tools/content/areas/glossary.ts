import { z } from 'zod';
import type { Area } from '../area';
import { text, texts } from '../fields';
import { readRecords } from '../yaml';

const term = z.strictObject({ means: text, not: texts.default([]) });

/** `glossary.yaml`: the terms of the junior books, what they mean, and the words not to use for them. */
export const glossary: Area = {
  files: /^glossary\.yaml$/,
  build(files, library, report) {
    library.avoided = files
      .flatMap((file) => readRecords(term, file, report))
      .flatMap(([name, { not }]) => not.map((word) => ({ name, word })));
    for (const { name, word } of library.avoided) library.called[word] = [name];
    return [];
  },
};
