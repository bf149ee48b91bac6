import { z } from 'zod';
import type { GlossaryEntry, WordClass } from '../../../../src/english/types';
import { text } from '../../fields';
import type { Report } from '../../report';
import { readRecords, type YamlFile } from '../../yaml';
import { CLASSES } from './form';

export interface GlossaryWord extends GlossaryEntry {
  w: string;
  /** The story that has the word in this meaning. */
  story: string;
}

/** "n. 早晨": class and meaning. */
const meaning = text
  .transform((value) => value.split(' '))
  .refine(([pos, cn]) => CLASSES.includes(pos as WordClass) && cn, 'must be a class and a meaning: n. 早晨')
  .transform(([pos, cn]): GlossaryEntry => ({ pos: pos as WordClass, cn: cn! }));

/** The tap glossary, by the story that each word was written for. */
export const readGlossary = (file: YamlFile, report: Report): GlossaryWord[] =>
  readRecords(z.record(text, meaning), file, report).flatMap(([story, words]) =>
    Object.entries(words).map(([w, entry]) => ({ w, story, ...entry })),
  );
