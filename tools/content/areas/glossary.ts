import { z } from 'zod';
import type { Area } from '../area';
import { text, texts } from '../fields';
import type { Report } from '../report';
import { readRecords, type YamlFile } from '../yaml';

const term = z.strictObject({ means: text, not: texts.default([]) });

/** `glossary.yaml`: the terms of the junior books, what they mean, and the words not to use for them. */
export const glossary: Area = {
  files: /^glossary\.yaml$/,
  build(files, library, report) {
    const avoided = files
      .flatMap((file) => readRecords(term, file, report))
      .flatMap(([name, { not }]) => not.map((word) => ({ name, word })));
    for (const { name, word } of avoided) library.called[word] = name;
    for (const file of library.juniorFiles) termsOfTheBook(file, avoided, report);
    return [];
  },
};

function termsOfTheBook(file: YamlFile, avoided: { name: string; word: string }[], report: Report): void {
  for (const { text, place } of file.texts) {
    const plain = text.replace(/\$[^$]*\$/g, '$');
    for (const { name, word } of avoided) {
      if (plain.includes(word)) report.fault(place, `“${word}”: the junior books say “${name}”`);
    }
  }
}
