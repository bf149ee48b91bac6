import { asList, asMap, sharedText } from '../base/shape';
import type { ClassItem, CoreWord, DetailQuestion, GoldSentence, Story } from './types';

type Parts = Pick<Story, 'words' | 'questions' | 'pos' | 'gems'>;

/**
 * What belongs to the text of a story that a server or the device's storage holds; null when it is no story.
 * What a learner could not answer or keep is left out here, so that no page has to look again.
 */
export function storyParts(record: Record<string, unknown>): Parts | null {
  const { id, paras, words, questions, pos, gems } = record;
  if (!id || ![paras, words, questions, pos].every(Array.isArray)) return null;
  return {
    words: asList(words).flatMap(coreWord),
    questions: asList(questions).flatMap(question),
    pos: asList(pos).flatMap(classItem),
    gems: asList(gems).flatMap(gold),
  };
}

const isPlace = (value: unknown, options: number) =>
  Number.isInteger(value) && Number(value) >= 0 && Number(value) < options;

function coreWord(value: unknown): CoreWord[] {
  const { w, pos, cn, col } = asMap(value);
  return sharedText(w)
    ? [{ w: sharedText(w), pos: sharedText(pos), cn: sharedText(cn), col: sharedText(col) }]
    : [];
}

function question(value: unknown): DetailQuestion[] {
  const { q, opts, ans, why } = asMap(value);
  const options = asList(opts).map(sharedText);
  const sound = sharedText(q) && options.length === 3 && isPlace(ans, 3);
  return sound ? [{ q: sharedText(q), opts: options, ans: Number(ans), why: sharedText(why) }] : [];
}

function classItem(value: unknown): ClassItem[] {
  const { w, ans, hint } = asMap(value);
  return sharedText(w) && isPlace(ans, 4)
    ? [{ w: sharedText(w), ans: Number(ans), hint: sharedText(hint) }]
    : [];
}

function gold(value: unknown): GoldSentence[] {
  const { s, pat, cn, use } = asMap(value);
  const gem = { s: sharedText(s), pat: sharedText(pat), cn: sharedText(cn), use: sharedText(use) };
  return Object.values(gem).every(Boolean) ? [gem] : [];
}
