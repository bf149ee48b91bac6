import type { JuniorSection, LectureRecord } from '../../src/lecture/types';

const LONGEST = 14;
/** What a question says, its page need not explain. */
const QUESTIONS = ['diag', 'ask', 'example', 'quiz'];

/** The terms that a page explains: it says them in bold, or its results bear them as names. */
export function namesOn(page: JuniorSection | LectureRecord | undefined): string[] {
  if (!page) return [];
  const texts: string[] = [];
  const results = ('ext' in page && page.ext?.items) || [];
  JSON.stringify(page, (key, value) => {
    if (QUESTIONS.includes(key)) return;
    if (typeof value === 'string') texts.push(value);
    return value;
  });
  const bold = texts.flatMap((text) => [...text.matchAll(/<b>(.*?)<\/b>/g)].map(([, bold]) => bold!));
  return [
    ...bold.filter((name) => !/[，。？：]|^例/.test(name)),
    ...results.map(({ name }) => name.replace(/^.* · /, '')),
  ]
    .map((name) => name.replace(/\$([a-zA-Z])\$/g, '$1').trim())
    .filter((name) => name.length > 1 && name.length <= LONGEST && !name.includes('$'));
}
