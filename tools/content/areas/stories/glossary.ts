import { z } from 'zod';
import type { GlossaryEntry } from '../../../../src/english/types';
import { text } from '../../fields';
import type { Report } from '../../report';
import { readRecords, type YamlFile } from '../../yaml';

export type Glossary = Record<string, GlossaryEntry>;

const MEANING = /^(n|v|adj|adv|pron|prep|conj|num|art|int)\. [^\s|<][^|<]*$/;
const FORM = 'must be a class and a meaning: n. 早晨';

const toEntry = (value: string): GlossaryEntry => {
  const [pos = '', ...cn] = value.split(' ');
  return { pos, cn: cn.join(' ') };
};

/** "n. 早晨": class and meaning. */
const meaning = text.regex(MEANING, FORM).transform(toEntry);

const FURTHER = / (?=[|<] )/;
/** "v. 停车 < n. 公园": after "<" stands what the word means more often outside the built-in stories, after "|" what else it means. */
const meanings = text
  .refine(
    (value) => value.split(FURTHER).every((part, at) => MEANING.test(at ? part.slice(2) : part)),
    `${FORM}, and so must what follows | or <`,
  )
  .transform((value): GlossaryEntry => {
    const [first = '', ...further] = value.split(FURTHER);
    if (!further.length) return toEntry(first);
    const after = (sign: string) => further.filter((part) => part[0] === sign).map((part) => part.slice(2));
    const all = new Map<string, string>();
    for (const { pos, cn } of [...after('<'), first, ...after('|')].map(toEntry))
      all.set(pos, [all.get(pos), cn].filter(Boolean).join('；'));
    return { ...toEntry(first), all: Array.from(all, ([pos, cn]) => ({ pos, cn })) };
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
    for (const [forms, entry, place] of readRecords(meanings, file, report)) {
      for (const [form, own] of byForm(forms, entry)) {
        if (glossary.has(form)) report.fault(place, `“${form}” stands here twice`);
        glossary.set(form, own);
      }
    }
  }
  return Object.fromEntries(glossary);
}
