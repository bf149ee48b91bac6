import { z } from 'zod';

const FORMS: Record<string, string> = { string: 'a text', array: 'a list', object: 'a group of fields' };

/** For every parse: says what is missing or has the wrong form as the people who write content would. */
export const inWords: z.core.ParseContext<z.core.$ZodIssue> = {
  error(issue) {
    if (issue.code === 'unrecognized_keys') return `no field is called “${issue.keys.join('”, “')}” here`;
    if (issue.code !== 'invalid_type') return undefined;
    return issue.input === undefined ? 'is missing' : `must be ${FORMS[issue.expected] ?? issue.expected}`;
  },
};

/** The kinds of field that content files share. All scalars arrive as text. */
export const text = z.string().min(1, 'is empty');
export const texts = z.array(text);
export const whole = z.string().regex(/^\d+$/, 'must be a whole number').transform(Number);
export const flag = z.literal('1', 'must be 1 or left out').transform(() => 1 as const);

/** A text of `min` to `max` characters. */
export const sized = (min: number, max: number) =>
  text.refine((value) => [...value].length >= min && [...value].length <= max, {
    error: ({ input }) => `must have ${min} to ${max} characters, has ${[...String(input)].length}`,
  });

/** The right option of a question: its letter as pupils see it, A for the first. */
export const letter = z
  .string()
  .regex(/^[A-E]$/, 'must be the letter of the right option, A to E')
  .transform((value) => value.charCodeAt(0) - 65);
