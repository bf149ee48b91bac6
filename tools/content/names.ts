import type { JuniorSection, LectureRecord } from '../../src/lecture/types';

const LONGEST = 14;
/** What a question says, its page need not explain. */
const QUESTIONS = ['diag', 'ask', 'example', 'quiz'];

/** "…，叫作伯努利试验。" What begins with 这个 or 它的 is no name. */
const DEFINED =
  /(?:叫[作做]?|称[为作])(?:<b>)?((?![作它这另把你第几]|一[个段])[一-龥A-Za-z -]{2,10}?)(?:<\/b>)?(?=[，。；、（]|$)/g;

/** The terms that a page explains: it says them in bold or what is called so, or its results bear them as names. */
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
  const defined = texts.flatMap((text) => [...text.matchAll(DEFINED)].map(([, name]) => name!));
  return [
    ...defined,
    // "两直线平行，内错角相等" is typed in one.
    ...bold.filter((name) => !/[。？：]|^例/.test(name)).map((name) => name.replace('，', '')),
    ...results.map(({ name }) => name.replace(/^.* · /, '')),
  ]
    .map((name) => name.replace(/\$([a-zA-Z])\$/g, '$1').trim())
    .filter((name) => name.length > 1 && name.length <= LONGEST && !name.includes('$'));
}
