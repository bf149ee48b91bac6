import { QUESTION_SETS } from '../../account/keys';
import { quietly } from '../../base/quietly';
import { readText } from '../../base/storage';
import { uniBooksOf } from '../../catalogue/books';
import { qzAnsTxt } from '../../quiz/answers';
import { pointName } from '../../quiz/chapter-points';
import { qzLib } from '../../quiz/library';
import { typeById } from '../../quiz/question-types';
import type { QuestionSet } from '../../quiz/types';
import {
  basketItems,
  isPicked,
  type PaperItem,
  type PaperType,
  paper,
  paperDefaultMark,
  paperItem,
} from './state';

/** The pool follows the question bank. */

/** What the pool was made of: the stage of the paper on show, and the bank's text. */
export const known = { stage: '', bank: '' };

/**
 * A bank that can't be read is not an empty one: then everything stays as it is. What stands on the paper stays too when
 * its set has left the bank: a full one drops its oldest sets, and a paper that was ready must not lose questions by that.
 */
export function paperBankSync(): void {
  const bank = readText(QUESTION_SETS) ?? '[]';
  if (bank === known.bank || !Array.isArray(quietly(() => JSON.parse(bank)))) return;
  known.bank = bank;
  const manual = paper.PAPER_MANUAL_IDS.flatMap((id) => paperItem(id) ?? []);
  const fromBank = candidatesOf(known.stage).map(merged);
  const inBank = new Set(fromBank.map(({ id }) => id));
  const rest = paper.PAPER_POOL.filter(
    ({ id, bank, q }) => !bank || (!inBank.has(id) && isPicked(id) && q.trim()),
  );
  paper.PAPER_POOL = [...fromBank, ...rest];
  paper.PAPER_ITEMS = new Map([...paper.PAPER_POOL, ...manual].map((item) => [item.id, item]));
  paper.PAPER_BASKET = paper.PAPER_BASKET.filter((id) => paperItem(id));
}

/** What stands on the paper while its set has left the bank: once taken out, it can't be picked again. */
export function lastCopies(): PaperItem[] {
  const inBank = new Set(candidatesOf(known.stage).map(({ id }) => id));
  return basketItems().filter(({ id, bank }) => bank && !inBank.has(id));
}

type Candidate = Omit<PaperItem, 'marks'>;

/** A question that is in the pool already keeps its marks. */
function merged(candidate: Candidate): PaperItem {
  const {
    opts: _,
    pids: __,
    ...old
  } = paperItem(candidate.id) ?? { marks: paperDefaultMark(candidate.type) };
  return { ...old, ...candidate };
}

function candidatesOf(stage: string): Candidate[] {
  const points = new Set(uniBooksOf(stage).flatMap((book) => book.points.map(({ id }) => id)));
  // A set without points may still be about a topic, such as derivatives, that only one stage has.
  const isForAll = (type: string) => {
    const known = typeById(type);
    return !known?.tag || known.stage === stage;
  };
  return qzLib()
    .filter(({ ids, type }) => (ids.length ? ids.some((id) => points.has(id)) : isForAll(type)))
    .flatMap(candidates);
}

const TYPE_OF: Record<string, PaperType> = { single: '单选', multi: '单选', blank: '填空' };

function candidates({ id, type, tn, ids, items }: QuestionSet): Candidate[] {
  const kp = ids.map(pointName).find(Boolean) || tn || '我的题库';
  const common = { type: TYPE_OF[typeById(type)?.k ?? ''] ?? '解答', kp, bank: true, ai: false, pids: ids };
  return items.flatMap((item, index) => {
    const { q, opts, why, use } = item;
    if (!String(q ?? '').trim()) return [];
    const options = Array.isArray(opts) && opts.length ? { opts: opts.map(String) } : {};
    const texts = { q: String(q), ans: qzAnsTxt(item), why: String(why || use || '') };
    return { id: `b:${id}:${index}`, ...common, ...texts, ...options };
  });
}
