import { splitItem } from '../../../src/catalogue/index-item';
import type { Library } from '../area';
import type { Rule } from './rule';

const KINDS = ['定义', '定理', '例', '引理', '原文'];

const kindOf = (item: string) => splitItem(item).kind;

function* indexed(library: Library) {
  for (const book of library.books) {
    const chapters = library.toc[book.id];
    if (chapters) yield { book, chapters };
  }
}

export const indexNumbers: Rule = (library, report) => {
  for (const { chapters } of indexed(library)) {
    for (const chapter of chapters) {
      for (const section of chapter.secs) {
        const prefix = `${/\d+/.exec(chapter.no)?.[0]}.${section.sec}`;
        const next = new Map<string, number>();
        for (const item of section.items) {
          const { kind, number } = splitItem(item);
          if (kind === '原文') continue;
          const expected = `${prefix}.${(next.get(kind) ?? 0) + 1}`;
          if (number !== expected)
            report.wrong(section, `${kind} ${number} stands where ${kind} ${expected} must stand`);
          next.set(kind, (next.get(kind) ?? 0) + 1);
        }
      }
    }
  }
};

/** Items of a kind stand together: definitions, theorems, examples; lemmas behind theorems or examples. */
export const indexKindOrder: Rule = (library, report) => {
  for (const { chapters } of indexed(library)) {
    for (const section of chapters.flatMap(({ secs }) => secs)) {
      const kinds = section.items.map(kindOf).filter((kind, i, all) => kind !== all[i - 1]);
      const main = kinds.filter((kind) => kind !== '引理');
      const inOrder = main.every((kind, i) => i === 0 || KINDS.indexOf(kind) > KINDS.indexOf(main[i - 1]!));
      const together = new Set(kinds).size === kinds.length;
      const lemma = kinds.indexOf('引理');
      if (!inOrder || !together || (lemma >= 0 && !['定理', '例'].includes(kinds[lemma - 1] ?? ''))) {
        report.wrong(
          section,
          `the kinds stand as ${kinds.join('、')}, must stand as 定义、定理、例, 引理 behind 定理 or 例`,
        );
      }
    }
  }
};

export const indexPages: Rule = (library, report) => {
  for (const { chapters } of indexed(library)) {
    const within = (part: { from: number; to: number }, from: number, to: number, what: string) => {
      if (part.from > part.to || part.from < from || part.to > to) {
        report.wrong(part, `${what} has the pages ${part.from}–${part.to}, must lie within ${from}–${to}`);
      }
    };
    let last = 1;
    for (const chapter of chapters) {
      within(chapter, last, Number.POSITIVE_INFINITY, chapter.no);
      last = chapter.from;
      for (const section of chapter.secs) {
        within(section, last, chapter.to, `§${section.sec}`);
        last = section.from;
        const pages = section.items.flatMap((item) => Number(splitItem(item).page.replace('p', '')) || []);
        if (pages.some((page, i) => page < (pages[i - 1] ?? section.from) || page > section.to)) {
          report.wrong(
            section,
            `the pages of the items (${pages.join(', ')}) must rise within ${section.from}–${section.to}`,
          );
        }
      }
    }
  }
};

/** The knowledge list leaves hidden points out: only the index leads to them. The search finds an appendix. */
export const hiddenPointsAreReached: Rule = (library, report) => {
  const reached = new Set([...Object.values(library.links), ...Object.values(library.tricks)]);
  for (const { book } of indexed(library)) {
    for (const point of book.points) {
      if (point.hide && !reached.has(point.id) && !point.tag.startsWith('附录'))
        report.wrong(point, `no item of the index leads to “${point.id}”, and it is hidden elsewhere`);
    }
  }
};

export const tricksAreLinked: Rule = (library, report) => {
  const chapter = library.toc.ana2?.[0];
  for (const [key, card] of Object.entries(library.tricks)) {
    if (!library.links[key]) report.wrong(chapter ?? {}, `${key} has a technique card and no link`);
    if (!library.points.get(card)?.point.ex)
      report.wrong(chapter ?? {}, `${key}: “${card}” is no technique card`);
  }
};
