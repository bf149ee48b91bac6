/**
 * What the app itself is made of beside `app.js`, and which parts each one builds on. `src/NAME.ts` enters the areas
 * of a part as it runs.
 */
export const PARTS: Record<string, readonly string[]> = {
  lecture: [],
  study: ['lecture'],
  practice: ['lecture', 'study'],
  english: [],
};

/** The pages that needn't wait for every part of the app. */
const PART_OF = new Map([
  ['uni', 'lecture'],
  ['chapter', 'study'],
  ['en', 'english'],
  ['words', 'english'],
  ['review', 'english'],
]);

export const partOf = (page: string): string | undefined => PART_OF.get(page);

/** What comes with a part: most pages need the typesetter next. English doesn't, the chapter page shows its text first. */
export const besidePart = (part: string): string[] =>
  part === 'english' || part === 'study' ? [] : ['formulas'];
