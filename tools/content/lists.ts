import { inChinese } from '../../src/base/book-words';
import { plainText, spans } from '../../src/base/formula';
import { compact, searchable } from '../../src/base/searched';
import { type Showpieces, showpiecesOf } from '../../src/guide/showpieces';
import type { JuniorSection, LectureRecord } from '../../src/lecture/types';
import type { Library, Table } from './area';
import { namesOn } from './names';
import { typedLine } from './typed';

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
  const explains = explained(library);
  const called = nicknames(library, explains);
  const isCard = (id: string) => id in library.methods;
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
      name: 'TEXTS',
      packs: { search: Object.fromEntries(texts) },
      type: 'Record<string, string>',
    },
    {
      module: 'search',
      name: 'EXPLAINED',
      packs: { search: lines(withFormulas(explains, library)), methods: lines(formulasOnCards(library)) },
      type: 'Record<string, string>',
    },
    {
      module: 'search',
      name: 'NICKNAMES',
      packs: { search: lines(called, (id) => !isCard(id)), methods: lines(called, isCard) },
      type: 'Record<string, string>',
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

/** What each page explains by name, as it is searched. A page that repeats a chapter explains nothing. */
function explained(library: Library): Record<string, string[]> {
  const worded = wordings(library);
  const pages = [...library.points.values()].map(({ point: { id, title } }): [string, string[]] => {
    const items = (worded.get(id) ?? []).flatMap((text) =>
      [...text.matchAll(ITEM_NAME)].map(([, name]) => name!),
    );
    const names = [...namesOn(library.summaries[id] ?? library.lectures[id]), ...items].map(compact);
    return [id, /小结|复习/.test(title) ? [] : [...new Set(names)]];
  });
  const on = new Map<string, number>();
  for (const name of pages.flatMap(([, names]) => names)) on.set(name, (on.get(name) ?? 0) + 1);
  return Object.fromEntries(
    pages.map(([id, names]) => [id, names.filter((name) => on.get(name)! <= MOST_PAGES)]),
  );
}

/**
 * What pupils call each page and method card: its title in Chinese, and the names of the title that is meant, else of
 * those that say it, in bold at last.
 */
function nicknames(library: Library, explained: Record<string, string[]>): Record<string, string[]> {
  const titles = [
    ...[...library.points.values()].map(({ point }) => [point.id, point.title] as const),
    ...Object.entries(library.methods).map(([id, { n }]) => [id, n] as const),
  ].map(([id, title]): [string, string] => [id, compact(title)]);
  const found = new Map<string, string[]>();
  for (const [id, title] of titles) if (inChinese(title) !== title) found.set(id, [inChinese(title)]);
  for (const [said, names] of Object.entries(library.called))
    for (const name of names.map(compact)) {
      const meant = [
        titles.filter(([, title]) => title === name),
        titles.filter(([, title]) => title.includes(name)),
        Object.entries(explained).filter(([, names]) => names.some((one) => one.includes(name))),
      ].find(({ length }) => length);
      for (const [id] of meant ?? []) found.set(id, [...(found.get(id) ?? []), compact(said)]);
    }
  return Object.fromEntries(found);
}

/** A name a line, for those that have any. */
const lines = (names: Record<string, string[]>, isWanted = (_id: string) => true) =>
  Object.fromEntries(
    Object.entries(names)
      .filter(([id, names]) => names.length && isWanted(id))
      .map(([id, names]) => [id, names.join('\n')]),
  );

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
/** "x=3": what somebody has worked out. */
const OF_ONE_CASE = /^.{1,3}[=<>≤≥≠]-?[#π√]*$/;

/** The formulas that texts write, as they are typed. */
const formulasIn = (texts: readonly string[]): string[] => {
  const bodies = texts.flatMap(spans).flatMap(({ kind, body }) => (kind === 'text' ? [] : [body]));
  const lines = new Set(bodies.map(typedLine));
  return [...lines].filter(
    (line) => line.length > 1 && line.length <= LONGEST_FORMULA && !OF_ONE_CASE.test(line),
  );
};

const withFormulas = (explained: Record<string, string[]>, library: Library) =>
  Object.fromEntries(
    Object.entries(explained).map(([id, names]) => [id, [...names, ...formulasIn(saidOn(id, library))]]),
  );

/** Those of each method card. */
const formulasOnCards = ({ methods }: Library): Record<string, string[]> =>
  Object.fromEntries(
    Object.entries(methods).map(([id, { n, sub, one, sig, steps, eg, pit }]) => [
      id,
      formulasIn([n, sub, one, sig, ...steps, eg, pit]),
    ]),
  );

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
