import { QUESTION_SETS } from '../../account/keys';
import { quietly } from '../../base/quietly';
import { readText } from '../../base/storage';
import { pointOf, uniBooksOf } from '../../catalogue/books';
import { qzAnsTxt } from '../../quiz/answers';
import { qzLib } from '../../quiz/library';
import { typeById } from '../../quiz/question-types';
import type { QuestionSet } from '../../quiz/types';
import { getStage } from '../../shell/stage';
import { type PaperItem, type PaperType, paper, paperDefaultMark, paperItem } from './state';

/** The pool follows the question bank and the stage. */

interface Place {
  id: string;
  marks: number;
}

/** The paper as each other stage left it: its bank questions come back with the stage. */
export const left = new Map<string, Place[]>();

/** What the pool was made of: the stage, and the bank's text. */
export const known = { stage: '', bank: '' };

/** A bank that can't be read is not an empty one: then everything stays as it is. */
export function paperBankSync(): void {
  const [stage, bank] = [getStage(), readText(QUESTION_SETS) ?? '[]'];
  if (stage === known.stage && bank === known.bank) return;
  if (!Array.isArray(quietly(() => JSON.parse(bank)))) return;
  const candidates = candidatesOf(stage);

  if (known.stage && stage !== known.stage) {
    const places = paper.PAPER_BASKET.map((id) => ({ id, marks: paperItem(id)?.marks ?? 0 }));
    left.set(known.stage, places);
  }
  const isReturn = stage !== known.stage && left.has(stage);
  Object.assign(known, { stage, bank });
  const manual = paper.PAPER_MANUAL_IDS.flatMap((id) => paperItem(id) ?? []);
  paper.PAPER_POOL = [...candidates.map(merged), ...paper.PAPER_POOL.filter((item) => !item.bank)];
  paper.PAPER_ITEMS = new Map([...paper.PAPER_POOL, ...manual].map((item) => [item.id, item]));
  const basket = paper.PAPER_BASKET.filter((id) => paperItem(id));
  paper.PAPER_BASKET = isReturn ? returned(left.get(stage)!, basket) : basket;
  left.delete(stage);
}

/** Bank questions take their places and marks again; what else has left the paper meanwhile stays out. */
function returned(places: readonly Place[], basket: readonly string[]): string[] {
  const back = places.filter(({ id }) => paperItem(id)?.bank || basket.includes(id));
  for (const { id, marks } of back) if (paperItem(id)?.bank) paperItem(id)!.marks = marks;
  return [...new Set([...back.map(({ id }) => id), ...basket])];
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
  return qzLib()
    .filter(({ ids }) => !ids.length || ids.some((id) => points.has(id)))
    .flatMap(candidates);
}

const TYPE_OF: Record<string, PaperType> = { single: '单选', multi: '单选', blank: '填空' };

function candidates({ id, type, tn, ids, items }: QuestionSet): Candidate[] {
  const kp = ids.map((point) => pointOf(point)?.title).find(Boolean) || tn || '我的题库';
  const common = { type: TYPE_OF[typeById(type)?.k ?? ''] ?? '解答', kp, bank: true, pids: ids };
  return items.flatMap((item, index) => {
    const { q, opts, why, use } = item;
    if (!String(q ?? '').trim()) return [];
    const options = Array.isArray(opts) && opts.length ? { opts: opts.map(String) } : {};
    const texts = { q: String(q), ans: qzAnsTxt(item), why: String(why || use || '') };
    return { id: `b:${id}:${index}`, ...common, ...texts, ...options };
  });
}
