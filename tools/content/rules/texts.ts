import { splitItem } from '../../../src/catalogue/index-item';
import type { TocChapter } from '../../../src/catalogue/types';
import { stills } from '../figures';
import type { Rule } from './rule';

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
    if (!stills.has(entry.fig)) report.wrong(entry, `there is no figure “${entry.fig}”`);
    else if (used.has(entry.fig)) report.wrong(entry, `the figure “${entry.fig}” is used twice`);
    used.add(entry.fig);
  }
};

/** Every point needs what its page shows. One whose text has a fault is not also missing. */
export const pagesToWrite: Rule = (library, report) => {
  for (const { point, book } of library.points.values()) {
    const { id, cz, tutor } = point;
    if (library.begun.has(id) || !(cz || tutor)) continue;
    const folder = `content/books/${book.id}/${cz ? 'summaries' : 'lectures'}/`;
    report.wrong(point, `“${id}” has no ${cz ? 'section page' : 'lecture'} yet: write it in ${folder}`);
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
        report.wrong(lecture, `${id} quotes ${key}, which has no wording in source/`);
    }
    const named = lecture.quick ? (lecture.also?.match(/(?:定义|定理|例|引理) \d+\.\d+\.\d+/g) ?? []) : [];
    for (const item of named)
      if (items.size && !items.has(item)) report.wrong(lecture, `${id} names ${item}, which no index has`);
  }
};

export const termsOfTheBook: Rule = ({ juniorFiles, avoided }, report) => {
  for (const { text, place } of juniorFiles.flatMap(({ texts }) => texts)) {
    const plain = text.replace(/\$[^$]*\$/g, '$');
    for (const { name, word } of avoided)
      if (plain.includes(word)) report.fault(place, `“${word}”: the junior books say “${name}”`);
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
