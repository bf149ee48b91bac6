import { z } from 'zod';
import type { GlossaryEntry } from '../../../../src/english/types';
import { text } from '../../fields';
import type { Report } from '../../report';
import { readRecords, type YamlFile } from '../../yaml';

export type Glossary = Record<string, GlossaryEntry>;

const MEANING = /^(n|v|adj|adv|pron|prep|conj|num|art|int)\. \S/;

/** "n. 早晨": class and meaning. */
const meaning = text
  .regex(MEANING, 'must be a class and a meaning: n. 早晨')
  .transform((value): GlossaryEntry => {
    const [pos = '', ...cn] = value.split(' ');
    return { pos, cn: cn.join(' ') };
  });

/** `go, goes: v. 去` is an entry for each form. */
const byForm = (forms: string, entry: GlossaryEntry) =>
  forms.split(', ').map((form): [string, GlossaryEntry] => [form, { ...entry }]);

/** What a story says of its own words. */
export const ownWords = z
  .record(text, meaning)
  .transform(
    (lines): Glossary =>
      Object.fromEntries(Object.entries(lines).flatMap(([forms, entry]) => byForm(forms, entry))),
  );

/** What a tapped word means in every story that doesn't say otherwise. */
export function readGlossary(files: readonly YamlFile[], report: Report): Glossary {
  const glossary = new Map<string, GlossaryEntry>();
  for (const file of files) {
    for (const [forms, entry, place] of readRecords(meaning, file, report)) {
      for (const [form, own] of byForm(forms, entry)) {
        if (glossary.has(form)) report.fault(place, `“${form}” stands here twice`);
        glossary.set(form, own);
      }
    }
  }
  return Object.fromEntries(glossary);
}
