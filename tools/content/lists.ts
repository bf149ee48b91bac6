import { plainText, spans } from '../../src/base/formula';
import { oneLine } from '../../src/base/one-line';
import { compact, searchable } from '../../src/base/searched';
import type { UniPoint } from '../../src/catalogue/types';
import { type Showpieces, showpiecesOf } from '../../src/guide/showpieces';
import type { JuniorSection, LectureRecord } from '../../src/lecture/types';
import type { Library, Table } from './area';
import { namesOn } from './names';

/** What lists and the search need to know of records that arrive later. */
export function listTables(library: Library): Table[] {
  const points = [...library.points.values()].map(({ point }) => point);
  const lectures = Object.entries(library.lectures);
  const quick = points.filter(({ id, hide }) => {
    const record = library.lectures[id];
    return record ? record.quick : hide;
  });
  const sliders = lectures.flatMap(([id, record]) =>
    !record.cz && record.visual?.type ? [[id, record.visual.type]] : [],
  );
  const worded = wordings(library);
  const texts = points
    .map(({ id }) => {
      const text = searchable(textOf(id, library));
      const people = namesOfPeople([...saidOn(id, library), ...(worded.get(id) ?? [])]);
      return [id, [text, ...people.filter((name) => !text.includes(name))].join(' ').trim()];
    })
    .filter(([, text]) => text);
  // Where one word holds another, the search must come upon the longer one first.
  const called = Object.entries(library.called)
    .map(([said, names]): [string, string[]] => [compact(said), names.map(compact)])
    .sort(([a], [b]) => b.length - a.length);
  const cards = Object.values(library.methods).map(({ n }) => compact(n));
  return [
    { module: 'lists', name: 'QUICK', value: flags(quick.map(({ id }) => id)), type: 'Record<string, 1>' },
    {
      module: 'lists',
      name: 'WORDED',
      value: flags(Object.keys(library.sources)),
      type: 'Record<string, 1>',
    },
    { module: 'lists', name: 'SLIDERS', value: Object.fromEntries(sliders), type: 'Record<string, string>' },
    { module: 'lists', name: 'METH_NAMES', value: methodNames(library), type: 'Record<string, string>' },
    { module: 'lists', name: 'CONCLUSIONS', value: conclusions(library), type: 'Record<string, number>' },
    {
      module: 'showpieces',
      name: 'SHOWPIECES',
      value: showpieces(library),
      type: 'Record<string, Showpieces>',
      from: ['src/guide/showpieces', 'Showpieces'],
    },
    {
      module: 'search',
      name: 'SEARCH_TEXTS',
      packs: { search: Object.fromEntries(texts) },
      type: 'Record<string, string>',
    },
    {
      module: 'search',
      name: 'EXPLAINED',
      packs: { search: explained(library) },
      type: 'Record<string, string>',
    },
    {
      module: 'search',
      name: 'FORMULAS',
      packs: { search: formulas(library) },
      type: 'Record<string, string>',
    },
    {
      module: 'search',
      name: 'NICKNAMES',
      packs: { search: nicknames(points, called) },
      type: 'Record<string, string>',
    },
    {
      module: 'search',
      name: 'CALLED',
      packs: { search: Object.fromEntries(called) },
      type: 'Record<string, string[]>',
    },
    {
      module: 'methods',
      name: 'CARDS_CALLED',
      packs: {
        methods: Object.fromEntries(
          called.filter(([, names]) => names.some((name) => cards.some((card) => card.includes(name)))),
        ),
      },
      type: 'Record<string, string[]>',
    },
  ];
}

const flags = (keys: string[]) => Object.fromEntries(keys.map((key) => [key, 1]));

/** Lectures name the method of a question; its card comes when somebody opens it. */
const methodNames = ({ methods }: Library) =>
  Object.fromEntries(Object.entries(methods).map(([id, { n }]) => [id, n]));

/** How many results each book's lectures name, each counted once. */
function conclusions({ books, lectures }: Library): Record<string, number> {
  const counts = books.map(({ id, points }): [string, number] => {
    const shown = points.filter(({ hide }) => !hide).map((point) => lectures[point.id]);
    const names = shown.flatMap((record) => (record && 'ext' in record ? (record.ext?.items ?? []) : []));
    return [id, new Set(names.map(({ name }) => name)).size];
  });
  return Object.fromEntries(counts.filter(([, count]) => count));
}

const showpieces = ({ books, lectures }: Library): Record<string, Showpieces> =>
  Object.fromEntries(books.map((book) => [book.id, showpiecesOf(book, lectures)]));

/** A word in bold on more pages than this heads a paragraph, as 例题 and 性质 do. */
const MOST_PAGES = 6;

/** "<b>定理 16.4.1（反演公式）</b>" */
const ITEM_NAME = /^<b>[^<（]*（([^<$，]{2,20})）<\/b>/g;

/** The wording of the printed items that each page explains. */
function wordings({ links, sources }: Library): Map<string, string[]> {
  const worded = new Map<string, string[]>();
  for (const [item, id] of Object.entries(links))
    worded.set(id, [...(worded.get(id) ?? []), ...(sources[item]?.text ?? [])]);
  return worded;
}

/** What each page explains by name, a name a line, as it is searched. */
function explained(library: Library): Record<string, string> {
  const worded = wordings(library);
  const pages = [...library.points.values()].map(({ point: { id, title } }): [string, string[]] => {
    const items = (worded.get(id) ?? []).flatMap((text) =>
      [...text.matchAll(ITEM_NAME)].map(([, name]) => name!),
    );
    const names = [...namesOn(library.summaries[id] ?? library.lectures[id]), ...items].map(compact);
    return [id, [...new Set(names)].filter((name) => !compact(title).includes(name))];
  });
  const on = new Map<string, number>();
  for (const name of pages.flatMap(([, names]) => names)) on.set(name, (on.get(name) ?? 0) + 1);
  return Object.fromEntries(
    pages
      .map(([id, names]) => [id, names.filter((name) => on.get(name)! <= MOST_PAGES).join('\n')])
      .filter(([, names]) => names),
  );
}

/** What pupils call each page, a name a line. */
function nicknames(points: readonly UniPoint[], called: [string, string[]][]): Record<string, string> {
  const found = points.map(({ id, title }) => {
    const key = compact(title);
    const names = called.filter(([, names]) => names.some((name) => key.includes(name)));
    return [id, names.map(([said]) => said).join('\n')];
  });
  return Object.fromEntries(found.filter(([, names]) => names));
}

/** What a page says in its questions, or of its place in the book, is not what it is about. */
const ASIDE = ['diag', 'ask', 'example', 'quiz', 'proof', 'gate', 'type', 'page'];

/** All that a page says itself, its core first. */
function saidOn(id: string, { summaries, lectures }: Library): string[] {
  const page = summaries[id] ?? lectures[id];
  if (!page) return [];
  const texts: string[] = [];
  const { one, keys, snap, ...rest } = page as unknown as Record<string, unknown>;
  JSON.stringify([one, snap, keys, rest], (key, value) => {
    if (ASIDE.includes(key)) return;
    if (typeof value === 'string') texts.push(value);
    return value;
  });
  return texts;
}

/** Theorems and phenomena bear them, wherever a page speaks of these: Gibbs, Lipschitz. */
const namesOfPeople = (texts: readonly string[]): string[] => [
  ...new Set(
    texts
      .flatMap(
        (text) =>
          plainText(text)
            .replace(/\$[^$]*\$/g, ' ')
            .match(/(?<![a-zA-Z])[A-Z][a-zà-ž]{3,}/g) ?? [],
      )
      .map(compact),
  ),
];

const LONGEST_FORMULA = 60;
/** Numbers alone, x = 3, or 2.5x and 12x: what somebody has worked out. */
const OF_ONE_CASE = /^[^a-zA-Zα-ω]*$|^.{1,3}[=<>≤≥≠]-?[\d./π√]*$/;
const WORKED_OUT = /(?<!frac|\d)(?!180|360)\d\d(?!°|\^)|\.\d/;

/** The formulas of each page, one a line, as they are typed. */
function formulas(library: Library): Record<string, string> {
  const found = [...library.points.values()].map(({ point: { id, title } }) => {
    const bodies = [title, ...saidOn(id, library)].flatMap(spans).filter(({ kind }) => kind !== 'text');
    const lines = bodies
      .filter(({ body }) => !WORKED_OUT.test(body))
      .map(({ body }) => oneLine(body))
      .filter((line) => line.length > 1 && line.length <= LONGEST_FORMULA && !OF_ONE_CASE.test(line));
    return [id, [...new Set(lines)].join('\n')];
  });
  return Object.fromEntries(found.filter(([, lines]) => lines));
}

function textOf(id: string, { summaries, lectures }: Library): string {
  if (summaries[id]) return juniorText(summaries[id]);
  return lectures[id] ? lectureText(lectures[id]) : '';
}

/** Pupils look for the words of their book and of their mistakes: 移项, 去分母, 漏乘. No title says them. */
const juniorText = ({ orig, one, keys, pit, tip }: JuniorSection) =>
  plainText([...orig, one, ...keys, pit, tip].filter(Boolean).join(' '));

function lectureText(record: LectureRecord): string {
  if (record.cz) return '';
  const texts: (string | undefined)[] = [];
  if (record.quick) texts.push(record.trick?.name, record.trick?.when);
  const { one, keys = [], pit, hook } = (record.quick ? record : record.snap) ?? {};
  texts.push(one, ...keys, pit, hook);
  if (record.quick) texts.push(record.also);
  if (record.visual) texts.push(record.visual.title, record.visual.text);
  return texts.filter(Boolean).join(' ');
}
