/** A text as it is searched, and as the learner's words are compared with it: lower case, no white space. */
export const compact = (text: string): string => text.toLowerCase().replace(/\s+/g, '');

/** Inline formulas vanish, display formulas keep their letters, commands and braces go. */
export const searchable = (text: string): string =>
  compact(
    text
      .replace(/\$[^$]*\$/g, ' ')
      .replace(/\\[a-zA-Z]+/g, ' ')
      .replace(/[{}\\]/g, ' '),
  );
