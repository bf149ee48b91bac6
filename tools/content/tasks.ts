import { shuffled } from '../../src/base/shuffled';
import { modelChapter } from '../../src/catalogue/tags';
import type { UniPoint } from '../../src/catalogue/types';
import { QUESTION_SLOTS } from '../../src/quiz/methods/types';
import type { Library } from './area';
import { isProposal } from './facts';
import { stills, stopsOf } from './figures';

/** Stands for the chapter of points that belong to none, such as a final review. */
export const WHOLE_BOOK = Number.POSITIVE_INFINITY;

export const chapterOf = ({ id, tag }: UniPoint, library: Library): number =>
  library.netChapters.get(id) ?? modelChapter(tag) ?? WHOLE_BOOK;

export function byChapter(points: UniPoint[], library: Library): [chapter: number, points: UniPoint[]][] {
  const chapters = new Map<number, UniPoint[]>();
  for (const point of points) {
    const chapter = chapterOf(point, library);
    chapters.set(chapter, [...(chapters.get(chapter) ?? []), point]);
  }
  return [...chapters].sort(([a], [b]) => (a < b ? -1 : 1));
}

/** The points of a book that have no lecture or quick card yet; junior books have section pages instead. */
export const unwritten = (book: string, library: Library): UniPoint[] =>
  (library.book(book)?.points ?? []).filter(({ id, tutor, cz }) => tutor && !cz && !library.lectures[id]);

/** What exactly has to be written for a point: the plan in its own words, and what the plan leaves free. */
export function taskOf(point: UniPoint, library: Library): string {
  const plan = { ...library.plans[point.id] };
  const isCard = plan.form === 'card';
  if (!isCard) plan.answers ??= `${shuffled([...'AABBCC'], point.id).join(' ')}?`;
  const facts = Object.entries(plan).map(([name, planned]) => `${name} ${planned}${remark(name, planned)}`);
  return `${point.id}  ${point.title}  （${point.tag}）\n    ${[...facts, ...methodsOf(point, library)].join(' | ')}`;
}

function remark(name: string, planned: string): string {
  const key = isProposal(planned) ? planned.slice(0, -1) : planned;
  const isDrawn = name === 'model' ? stopsOf(key, false) !== undefined : name !== 'figure' || stills.has(key);
  return isDrawn ? '' : ' (to be drawn)';
}

/** The method card of each question, in the order of the answers; a dot stands for none. */
function methodsOf({ id }: UniPoint, { methods, methodLinks }: Library): string[] {
  const links = methodLinks[id];
  if (!links) return [];
  const names = [...new Set(Object.values(links))].map((card) => `, ${card} = ${methods[card]?.n}`);
  return [`methods ${QUESTION_SLOTS.map((slot) => links[slot] ?? '.').join(' ')}${names.join('')}`];
}
