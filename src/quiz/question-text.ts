import { foreign, foreignPrinted } from '../base/foreign';
import { plainText } from '../base/formula';

/** The texts of questions as models and other learners write them, for every place where they are read. */

/** On the screen. */
export const qzT = foreign;
/** On a printed page. */
export const qzHEsc = foreignPrinted;

/** Our own markup as one line of plain text for the AI. */
export const qzStrip = (markup: unknown): string => plainText(markup).replace(/\s+/g, ' ').trim();

/** An answer for comparison: how it is spaced, spelt and set does not count. */
export const comparable = (answer: unknown): string =>
  String(answer ?? '')
    .normalize('NFKC')
    .replace(/[$\s]/g, '')
    .replace(/−/g, '-')
    .replace(/\\[dt]?frac\{([^{}]*)\}\{([^{}]*)\}/g, '$1/$2')
    .toLowerCase();

const NUMBER = /^\d{1,2}\s*[.．、]\s*(?=[^\d\s])/gm;

/** "3. 若 x > 1…": the sheet counts by itself. "1.5 米" is no number of a question, and of several each is a part's. */
export const withoutNumber = (q: string): string =>
  q.match(NUMBER)?.length === 1 && q.search(NUMBER) === 0 ? q.replace(NUMBER, '') : q;
