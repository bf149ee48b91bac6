import { z } from 'zod';
import type { WordClass } from '../../../../src/english/types';
import { sized, text } from '../../fields';
import { ownWords } from './glossary';
import { isWord } from './words';

export const CLASSES: WordClass[] = ['n.', 'v.', 'adj.', 'adv.'];

const word = text.refine(isWord, 'must be one word, without punctuation');
const wordClass = z.enum(CLASSES, 'must be n., v., adj. or adv.');

const CHINESE = /\p{Script=Han}/u;
const chinese = text.refine((value) => CHINESE.test(value), 'must be Chinese');
const english = text.regex(/^[ -~“”’—é]+$/, 'has a character other than plain letters and “ ” ’ —');
const storyText = english
  .regex(/^[^<>&"'*]+$/, 'must be written without markup, with ’ and “ ” for quotation marks')
  .refine((value) => !/ {2}|^ | $/.test(value), 'has a blank too many');

/** A story as its author writes it: what follows from its id and from the text, the build adds. */
export const storyForm = z.strictObject({
  title: english.min(10, 'must have 10 to 30 characters').max(30, 'must have 10 to 30 characters'),
  scene: chinese,
  paras: z.array(storyText),
  words: z.array(
    z.strictObject({
      w: word,
      pos: wordClass,
      cn: chinese,
      col: text.regex(/^[a-z]/i, 'must begin with the English words'),
    }),
  ),
  questions: z.array(
    z.strictObject({
      q: chinese,
      opts: z
        .array(text)
        .length(3, 'needs 3 options, the right one first')
        .refine((options) => new Set(options).size === options.length, 'must differ'),
      why: chinese,
    }),
  ),
  pos: z.array(z.strictObject({ w: word, pos: wordClass, hint: chinese })),
  gems: z.array(
    z.strictObject({
      s: storyText.pipe(sized(18, 216)),
      pat: sized(11, 96).refine((value) => value.includes('…'), 'needs … where other words go'),
      cn: sized(7, 66),
      use: sized(11, 64),
    }),
  ),
  here: ownWords.optional(),
});

export type WrittenStory = z.output<typeof storyForm>;
