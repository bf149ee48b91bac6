import { splitItem } from '../../../src/catalogue/index-item';
import type { TocChapter } from '../../../src/catalogue/types';
import type { Library } from '../area';
import { CATALOGUE } from '../plan';
import { countBy, type Rule } from './rule';

const KINDS = ['定义', '定理', '例', '引理', '原文'];
const FIXED_PAGES = [
  '定义:2.2.1:34',
  '定理:2.2.1:39',
  '定理:2.2.2:39',
  '例:1.2.7:13',
  '原文:2.17:p72',
  '原文:附录A:p169',
];
const FIXED_LINKS = {
  '例:1.1.2': 'q-ch1a',
  '例:1.2.3': 'q-ch1d',
  '例:1.2.6': 'q-ch1b',
  '例:1.2.7': 'u-inv',
  '例:1.2.17': 'q-ch1c',
  '例:4.1.1': 'q-ddy',
  '例:4.2.1': 'q-dgeo',
  '例:4.2.3': 'q-dnode',
  '例:4.4.3': 'q-dchain2',
  '例:4.4.5': 'q-dimp',
  '例:4.4.8': 'q-dparam',
};

const itemsOf = (chapter: TocChapter) => chapter.secs.flatMap((section) => section.items);
const keyOf = (item: string) => splitItem(item).key;
const kindOf = (item: string) => splitItem(item).kind;

function* indexed(library: Library) {
  for (const [id, chapters] of Object.entries(library.toc)) {
    const plan = CATALOGUE[id]?.index;
    const book = library.book(id);
    if (plan && book) yield { id, book, chapters, plan };
  }
}

export const indexCounts: Rule = (library, report) => {
  for (const { id, book, chapters, plan } of indexed(library)) {
    const compare = (what: string, found: string, planned: string) => {
      if (found !== planned) report.wrong(chapters[0] ?? book, `${id}: ${what} ${found}, must be ${planned}`);
    };
    compare('sections per chapter', chapters.map(({ secs }) => secs.length).join(), plan.sections.join());
    compare(
      'items per chapter',
      chapters.map((chapter) => itemsOf(chapter).length).join(),
      plan.items.join(),
    );
    const kinds = countBy(chapters.flatMap(itemsOf), kindOf);
    for (const kind of KINDS) compare(kind, String(kinds.get(kind) ?? 0), String(plan.kinds[kind] ?? 0));
  }
};

export const indexNumbers: Rule = (library, report) => {
  for (const { id, chapters } of indexed(library)) {
    if (id === 'wj') continue;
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
  for (const { id, chapters, plan } of indexed(library)) {
    const within = (part: { from: number; to: number }, from: number, to: number, what: string) => {
      if (part.from > part.to || part.from < from || part.to > to) {
        report.wrong(part, `${what} has the pages ${part.from}–${part.to}, must lie within ${from}–${to}`);
      }
    };
    let last = 1;
    for (const chapter of chapters) {
      within(chapter, last, plan.lastPage, chapter.no);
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
    if (chapters.at(-1)?.to !== plan.lastPage)
      report.wrong(chapters.at(-1) ?? {}, `${id} ends on page ${plan.lastPage}`);
  }
};

export const fixedPages: Rule = (library, report) => {
  for (const { id, chapters } of indexed(library)) {
    for (const section of chapters.flatMap(({ secs }) => secs)) {
      for (const item of section.items) {
        const fixed = FIXED_PAGES.find((known) => keyOf(known) === keyOf(item));
        if (fixed && item !== fixed && !(id === 'ana' && item === '原文:附录A'))
          report.wrong(section, `${item} must be ${fixed}`);
      }
    }
    const second = chapters[1];
    if (id === 'ana' && second && `${second.from}–${second.to}` !== '25–70')
      report.wrong(second, 'chapter 2 has the pages 25–70');
    const limits = second?.secs[1];
    if (id === 'ana' && limits && `${limits.from}–${limits.to}` !== '33–45')
      report.wrong(limits, '§2.2 has the pages 33–45');
  }
};

export const fixedLinks: Rule = (library, report) => {
  const book = library.toc.ana && library.book('ana');
  for (const [key, point] of Object.entries(FIXED_LINKS)) {
    if (book && library.links[key] !== point)
      report.wrong(book, `the index item ${key} must exist and lead to ${point}`);
  }
  const chapter = library.toc.ana2?.[0];
  const examples = chapter?.secs[0]?.items.filter((item) => item.startsWith('例:')).map(keyOf) ?? [];
  if (chapter && (examples.length !== 9 || examples.some((key) => library.links[key] !== 'u9-conv'))) {
    report.wrong(chapter, 'section 9.1 has nine examples, and all lead to u9-conv');
  }
};

export const linkCounts: Rule = (library, report) => {
  for (const { id, book, chapters, plan } of indexed(library)) {
    const linked = chapters.flatMap(itemsOf).filter((item) => library.links[keyOf(item)]).length;
    if (linked !== plan.linked)
      report.wrong(chapters[0] ?? book, `${linked} items of ${id} have a link, must be ${plan.linked}`);
  }
};

export const everyPointIsReached: Rule = (library, report) => {
  const reached = new Set([...Object.values(library.links), ...Object.values(library.tricks)]);
  for (const { book } of indexed(library)) {
    for (const point of book.points) {
      if (!reached.has(point.id) && point.id !== 'wja1')
        report.wrong(point, `no item of the index leads to “${point.id}”`);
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
  const count = Object.keys(library.tricks).length;
  if (chapter && count !== 54) report.wrong(chapter, `${count} examples have a technique card, must be 54`);
};
