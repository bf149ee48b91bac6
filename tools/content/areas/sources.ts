import { z } from 'zod';
import { splitItem } from '../../../src/catalogue/index-item';
import type { TocSrcEntry } from '../../../src/catalogue/types';
import { type Area, bookOf, type Library } from '../area';
import { text, texts } from '../fields';
import { readRecords } from '../yaml';

const entry = z.strictObject({
  page: text.optional(),
  text: texts.min(1, 'is empty'),
  ex: z
    .array(z.strictObject({ n: text, q: text, s: text.optional() }))
    .min(1, 'is empty')
    .optional(),
  fig: text.optional(),
});

/** `source/*.yaml`: the wording of index items, and of sections that lectures quote. */
export const sources: Area = {
  files: /^books\/[a-z0-9]+\/source\/[^/]+\.yaml$/,
  build(files, library, report) {
    const pages = new Map<string, string>();
    const listed = new Map<string, string[]>();
    for (const [book, chapters] of Object.entries(library.toc))
      for (const item of chapters.flatMap(({ secs }) => secs.flatMap(({ items }) => items))) {
        const { key, page } = splitItem(item);
        if (page) pages.set(key, /^\d/.test(page) ? `p${page}` : page);
        listed.set(key, [...(listed.get(key) ?? []), book]);
      }
    // Records that no index lists come first, then the books in the order of their indexes.
    const homes = new Map<string, (string | undefined)[]>();
    const rank = (book: string) => ['spc', 'wj', 'ana', 'ana2'].indexOf(book);
    for (const file of [...files].sort((a, b) => rank(bookOf(a)) - rank(bookOf(b)))) {
      for (const [key, { page = pages.get(key), ...fields }, place] of readRecords(entry, file, report)) {
        if (library.sources[key]) report.fault(place, `“${key}” has its wording twice`);
        if (!page) report.fault(place, `“${key}” stands in no printed index: say its page`);
        homes.set(key, homesOf(key, [bookOf(file), ...(listed.get(key) ?? [])], library));
        library.sources[key] = report.remember<TocSrcEntry>({ page: page ?? '', ...fields }, place);
      }
    }
    return [
      {
        module: 'source',
        name: 'TOC_SRC',
        packs: library.byPoint(library.sources, (key) => homes.get(key) ?? []),
        type: 'Record<string, TocSrcEntry>',
        from: ['src/catalogue/types', 'TocSrcEntry'],
      },
    ];
  },
};

/** A wording comes with each lecture that explains the item or quotes it, and always with its own book and those whose index lists it. */
function homesOf(key: string, books: string[], library: Library): (string | undefined)[] {
  const quotes = Object.entries(library.lectures).flatMap(([id, record]) => {
    const source = record.cz ? undefined : record.quick ? record.src : record.defn.src;
    return source?.key === key || source?.keys?.includes(key) ? [id] : [];
  });
  const packs = [library.links[key] ?? '', ...quotes].map((id) => library.packOf(id));
  const without = books.filter((book) => !packs.some((pack) => pack?.startsWith(`books/${book}/`)));
  return [...packs, ...new Set(without.map((book) => `books/${book}/unquoted`))];
}
