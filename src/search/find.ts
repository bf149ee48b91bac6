import { EXPLAINED, NICKNAMES, TEXTS } from '../../generated/search';
import { once } from '../base/once';
import { compact, type Findable, linesOf, ranked, searchable } from '../base/searched';
import { UNI_BOOKS, UNI_POINTS } from '../catalogue/books';
import { briefOf } from '../catalogue/briefs';
import { besideItem, linkOf, trickOf } from '../catalogue/toc';
import { methodRows } from '../quiz/methods/search';
import { getStage, STAGES } from '../shell/stage';

export interface SearchEntry extends Findable {
  kind: 'point' | 'card' | 'book';
  id: string;
  /** Title, tag and brief as stored. */
  t: string;
  s: string;
  b: string;
  stage: string;
  exam?: true;
}

/** Built of the catalogue and the texts that the pack for the search has brought. */
export const findIndex = once((): SearchEntry[] => {
  const stageOf = (book: string) => UNI_BOOKS.find(({ id }) => id === book)!.stage ?? '大学';
  const points = UNI_POINTS.map(({ id, title, tag = '', bookId }): SearchEntry => {
    const b = briefOf({ id });
    const names = [compact(title), ...linesOf(NICKNAMES[id])];
    // "§6.4 · 整式的乘法"
    const explains = [compact(tag.replace(/^.* · /, '')), ...linesOf(EXPLAINED[id])];
    return {
      ...{ kind: 'point', id, t: title, s: tag, b, stage: stageOf(bookId), names, explains },
      k: [...names, ...explains, searchable(`${tag} ${b}`), TEXTS[id]].join('\n'),
    };
  });
  const cards = methodRows().map((row): SearchEntry => {
    const { n, sub } = row.card;
    return { ...row, kind: 'card', t: n, s: sub, b: '', stage: '高中' };
  });
  const books = UNI_BOOKS.map(({ id, name, chapter }): SearchEntry => {
    const names = [name, name.split(' · ')[0]!].map(compact);
    const said = { names, explains: [], k: names.join('\n') };
    return { kind: 'book', id, t: name, s: chapter, b: '', stage: stageOf(id), ...said };
  });
  return [...books, ...points, ...cards];
});

const ITEM = /^(?:(例)题?|(定理|定义|引理))?\s*(\d{1,2})[.\-—](\d{1,2})(?:[.-](\d{1,2}))?$/;

/** An item of a printed index, by its number alone or as the book prints it. An example opens the card of its technique. */
function findExam(query: string): SearchEntry[] {
  const [, example, other, ...parts] = ITEM.exec(query.normalize('NFKC').trim()) ?? [];
  const number = parts.filter(Boolean).join('.');
  const kind = example ?? other;
  const hits = (idOf: (key: string) => string | undefined, more: Partial<SearchEntry>, said = '') =>
    (kind ? [kind] : ['例', '定理', '定义', '引理']).flatMap((kind) => {
      const id = idOf(`${kind}:${number}`);
      const entry = findIndex().find((entry) => entry.id === id);
      return entry ? [{ ...entry, s: `${kind} ${number}${said}`, ...more }] : [];
    });
  const found = [...hits(trickOf, { b: '', exam: true }), ...hits(linkOf, {})];
  if (!found.length) return hits((key) => besideItem(key)[0], { b: '' }, ' 没有单独讲，这是同一节的');
  return found.filter(({ id }, at) => found.findIndex((hit) => hit.id === id) === at);
}

export interface Found {
  hits: SearchEntry[];
  /** Whether any says the words, or they are only near. */
  holds: boolean;
}

/** What each stage between a page and the learner takes off: who types 导数 wants the nearest. */
const AWAY = 0.3;

/** All that the library has for what was typed: the printed item of that number, then what fits best. */
export function find(query: string): Found {
  const items = findExam(query);
  const place = (stage: string) => (STAGES as readonly string[]).indexOf(stage);
  const here = place(getStage());
  const found = ranked(query, findIndex(), ({ stage }) => 1 - AWAY * Math.abs(place(stage) - here));
  // The card of an example also stands among what says its number.
  const listed = new Set(items.flatMap(({ id, exam }) => (exam ? [] : id)));
  const hits = found.map(({ entry }) => entry).filter(({ id }) => !listed.has(id));
  return { hits: [...items, ...hits], holds: items.length > 0 || found.some(({ holds }) => holds) };
}
