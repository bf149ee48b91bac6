import { z } from 'zod';

/** The kinds of field that content files share. All scalars arrive as text. */
export const text = z.string('is missing').min(1, 'is empty');
export const texts = z.array(text, 'must be a list');
export const whole = z.string('is missing').regex(/^\d+$/, 'must be a whole number').transform(Number);
export const flag = z.literal('1', 'must be 1 or left out').transform(() => 1 as const);

/** A text of `min` to `max` characters. */
export const sized = (min: number, max: number) =>
  text.refine((value) => [...value].length >= min && [...value].length <= max, {
    error: ({ input }) => `must have ${min} to ${max} characters, has ${[...String(input)].length}`,
  });

/** The right option of a question: its letter as pupils see it, A for the first. */
export const letter = z
  .string('is missing')
  .regex(/^[A-E]$/, 'must be the letter of the right option, A to E')
  .transform((value) => value.charCodeAt(0) - 65);
