import { withoutRuns } from '../base/text';
import { type Span, storeParagraph } from './paragraph';

/** Texts of models and of other learners. */

/** The value as one line of plain text without angle brackets, cut to a length. */
export function enAiPlain(value: unknown, max = 260): string {
  return withoutRuns(String(value ?? ''))
    .replace(/<[^<>]*>/g, '')
    .replace(/[<>]/g, '')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, max);
}

/** A text as a pattern that finds just this text. */
export const literal = (word: string) => word.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');

/** Whether a word stands in a text; digits, hyphens and punctuation end a word. */
export const enAiHasWord = (text: string, word: string): boolean =>
  new RegExp(`(?:^|[^a-z])${literal(word)}(?:$|[^a-z])`, 'i').test(text);

/** A paragraph in its stored form, with every occurrence of the core words in bold. */
export function enAiBold(text: string, words: readonly string[]): string {
  if (!words.length) return storeParagraph({ text, bold: [] });
  // Where one word is the beginning of another, the longer one is meant.
  const longestFirst = [...words].sort((a, b) => b.length - a.length).map(literal);
  const found = text.matchAll(new RegExp(`\\b(?:${longestFirst.join('|')})\\b`, 'gi'));
  return storeParagraph({
    text,
    bold: Array.from(found, ({ 0: word, index }): Span => [index, index + word.length]),
  });
}
