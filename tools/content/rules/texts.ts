import { splitItem } from '../../../src/catalogue/index-item';
import type { TocChapter } from '../../../src/catalogue/types';
import { byChapter, unwritten, WHOLE_BOOK } from '../tasks';
import { open, type Rule } from './rule';

const FIGURES = [
  'diag',
  'rect',
  'invfun',
  'contpt',
  'maxmin',
  'zeropoint',
  'orders',
  'fermat',
  'rolle',
  'taylor',
  'newton',
];
const VECTOR_SOURCES = ['8.1(三)(四)', '8.1(五)', '8.2(一)', '8.2(二)(三)'].map((part) => `原文:同济${part}`);
/** Numbered items of "ana" with their wording, by chapter. */
const ANALYSIS_SOURCES = { 1: 22, 3: 49, 5: 73, 6: 41, 7: 67, 8: 30 };
const ANALYSIS_FIRST = ['例:1.1.2', '例:1.2.3', '例:1.2.6', '例:1.2.7', '定义:1.2.2'];

const itemsOf = (book: TocChapter[]) =>
  book.flatMap(({ secs }) => secs.flatMap(({ items }) => items.map(splitItem)));

/** A wording begins with the bold head of its own key. */
export const sourceHeads: Rule = (library, report) => {
  for (const [key, entry] of Object.entries(library.sources)) {
    const { kind, number } = splitItem(key);
    const head = `<b>${kind} ${number}`;
    if (
      kind !== '原文' &&
      !(entry.text[0]?.startsWith(`${head}</b>　`) || entry.text[0]?.startsWith(`${head}（`))
    ) {
      report.wrong(
        entry,
        `the wording of ${key} must begin with “${head}</b>” or “${head}（…）</b>” and a wide blank`,
      );
    }
  }
};

export const sourceFigures: Rule = (library, report) => {
  const used = new Set<string>();
  for (const entry of Object.values(library.sources)) {
    if (entry.fig === undefined) continue;
    if (!FIGURES.includes(entry.fig)) report.wrong(entry, `there is no figure “${entry.fig}”`);
    else if (used.has(entry.fig)) report.wrong(entry, `the figure “${entry.fig}” is used twice`);
    used.add(entry.fig);
  }
  const missing = FIGURES.filter((figure) => !used.has(figure));
  if (missing.length) open(report, 'ana', `no wording shows the figures ${missing.join(', ')}`);
};

export const sourcesToWrite: Rule = (library, report) => {
  const wanted = (book: string, keys: string[]) => {
    const missing = keys.filter((key) => !library.sources[key]);
    if (missing.length) open(report, book, `${missing.length} wordings are missing: ${missing.join(' ')}`);
  };
  wanted('spc', VECTOR_SOURCES);
  const sections = itemsOf(library.toc.wj ?? []).map(({ key }) => key);
  wanted('wj', sections);
  const worked = sections.filter((key) => library.sources[key]?.ex).length;
  if (worked !== 36) open(report, 'wj', `${worked} wordings have worked examples, must be 36`);
  wanted('ana', ANALYSIS_FIRST);
  for (const [chapter, planned] of Object.entries(ANALYSIS_SOURCES)) {
    const found = Object.keys(library.sources).filter(
      (key) => !key.startsWith('原文') && splitItem(key).number.startsWith(`${chapter}.`),
    );
    if (found.length < planned)
      open(report, 'ana', `chapter ${chapter} has ${found.length} of ${planned} wordings`);
  }
};

/** Every point needs what its page shows. */
export const pagesToWrite: Rule = (library, report) => {
  for (const book of library.books) {
    const lectures = unwritten(book.id, library);
    const parts = byChapter(lectures, library).map(
      ([chapter, { length }]) => `${length} in ${chapter === WHOLE_BOOK ? 'none' : chapter}`,
    );
    if (lectures.length)
      open(
        report,
        book.id,
        `${lectures.length} lectures and cards are missing, by chapter ${parts.join(', ')}`,
      );
    const sections = book.points.filter(({ id, cz }) => cz && !library.summaries[id]).map(({ id }) => id);
    if (sections.length)
      open(report, book.id, `${sections.length} section summaries are missing: ${sections.join(' ')}`);
  }
};

export const lectureLinks: Rule = (library, report) => {
  const items = new Set(
    Object.values(library.toc).flatMap((book) =>
      itemsOf(book).map(({ kind, number }) => `${kind} ${number}`),
    ),
  );
  for (const [id, lecture] of Object.entries(library.lectures)) {
    if (lecture.cz) continue;
    for (const gate of lecture.gate ?? []) {
      const found = library.points.get(gate.id);
      if (library.book(gate.b) && found?.book.id !== gate.b)
        report.wrong(lecture, `${id}: the portal leads to “${gate.id}”, which is no point of ${gate.b}`);
    }
    const source = lecture.quick ? lecture.src : lecture.defn.src;
    for (const key of [source?.key, ...(source?.keys ?? [])]) {
      if (key && !library.sources[key])
        open(report, library.points.get(id)?.book.id ?? '', `${id} quotes ${key}, which has no wording yet`);
    }
    const named = lecture.quick ? (lecture.also?.match(/(?:定义|定理|例|引理) \d+\.\d+\.\d+/g) ?? []) : [];
    for (const item of named)
      if (items.size && !items.has(item)) report.wrong(lecture, `${id} names ${item}, which no index has`);
  }
};

export const summariesDiffer: Rule = (library, report) => {
  const seen = new Map<string, string>();
  for (const [id, summary] of Object.entries(library.summaries)) {
    for (const text of [summary.one, summary.pit, summary.tip]) {
      const other = text && seen.get(text);
      if (other) report.wrong(summary, `${id} says the same as ${other}: “${text}”`);
      else if (text) seen.set(text, id);
    }
  }
};
