import { withoutRuns } from './text';

/** What a value from storage or from a server is worth as a text, a list or a map: another shape counts as empty. */

export const isMap = (value: unknown): value is Record<string, unknown> =>
  value !== null && typeof value === 'object' && !Array.isArray(value);

export const asMap = (value: unknown): Record<string, unknown> => (isMap(value) ? value : {});
export const asList = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/** As text; nothing and a map count as empty. */
export const asText = (value: unknown): string =>
  value === null || value === undefined || isMap(value) ? '' : String(value);

const LONGEST = 4000;

/** As text that another learner has written: one that nobody would read to its end could hold up the page. */
export const sharedText = (value: unknown): string => withoutRuns(asText(value).slice(0, LONGEST));

/** The list's entries that are maps themselves: one broken entry must not take the page with it. */
export const asMaps = (value: unknown): Record<string, unknown>[] => asList(value).filter(isMap);

/** A table's entry; nothing for names such as "constructor", which every object has. */
export const own = <T>(table: Record<string, T>, key: string): T | undefined =>
  Object.hasOwn(table, key) ? table[key] : undefined;
