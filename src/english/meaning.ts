import { own } from '../base/shape';
import type { CoreWord, GlossaryEntry, Story } from './types';

type Glossary = Readonly<Record<string, GlossaryEntry>>;

/**
 * What a word means in a story: as one of its core words, as the story itself says, else as the glossary has
 * it. A word at the head of a sentence is looked up without its capital too, an owner without the ’s.
 */
export function meaningIn(
  word: string,
  { words, here = {} }: Pick<Story, 'words' | 'here'>,
  glossary: Glossary,
): CoreWord | GlossaryEntry | undefined {
  const spelled = word.replaceAll("'", '’');
  const bare = spelled.replace(/(?:’s|[’-]+)$/, '');
  for (const form of [word, spelled, spelled.toLowerCase(), bare, bare.toLowerCase()]) {
    const found = words.find(({ w }) => w === form) ?? own(here, form) ?? own(glossary, form);
    if (found) return found;
  }
  return undefined;
}
