import type { Span } from '../../../../src/english/paragraph';

/** The letters that make up a word of a story. */
const LETTER = "A-Za-z’'-";

/** Where a word stands by itself in a text, spelled exactly so. */
export function wordsAt(text: string, word: string): Span[] {
  const whole = new RegExp(`(?<![${LETTER}])${word}(?![${LETTER}])`, 'g');
  return [...text.matchAll(whole)].map(({ index }) => [index, index + word.length]);
}

export const isWord = (text: string): boolean => /^[A-Za-z]+(?:[’'-][A-Za-z]+)*$/.test(text);
