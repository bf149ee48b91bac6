/*
 * Turns the printed index of each book into chapters and sections whose items are single texts
 * with their pages. While it walks the items, it also gathers two tables, shared by all books,
 * that lead from an item to the point it is linked to and to its trick. Ids are checked against
 * the points, which must be read before.
 */
import { z } from 'zod';
import type { TocSection } from '../../../src/catalogue/types';
import { type Area, bookOf } from '../area';
import { text, whole } from '../fields';
import { spreadPages } from '../spread';
import { read } from '../yaml';

const item = z.strictObject({ to: text.optional(), page: whole.optional(), trick: text.optional() });

const section = z.strictObject({
  sec: text,
  name: z.string().default(''),
  from: whole,
  to: whole,
  items: z.record(
    z
      .string()
      .regex(/^(定义|定理|例|引理|原文):[^:\s]+$/, 'must be a kind, ":" and a number, as in 定理:2.2.1'),
    item,
  ),
});

const chapters = z.array(
  z.strictObject({ no: text, name: text, from: whole, to: whole, secs: z.array(section) }),
  'must be a list of chapters',
);

/** `index.yaml`: the printed index of a book, with the points that explain its items. */
export const indexes: Area = {
  files: /^books\/[a-z0-9]+\/index\.yaml$/,
  build(files, library, report) {
    for (const file of files) {
      const data = read(chapters, file, report);
      if (!data) continue;
      const book = bookOf(file);
      library.toc[book] = data.map((chapter, c) => {
        const secs = chapter.secs.map((sec, s): TocSection => {
          for (const [key, { to, trick }] of Object.entries(sec.items)) {
            const place = file.placeOf([c, 'secs', s, 'items', key]);
            // The table has no book in its keys, so the same item linked in two sections or two
            // books is a fault; the later link wins.
            if (to && library.links[key]) report.fault(place, `“${key}” is linked twice`);
            if (to) library.links[key] = to;
            if (trick) library.tricks[key] = trick;
            for (const id of [to, trick]) {
              if (id && !library.points.has(id)) report.fault(place, `“${id}” is no point`);
            }
          }
          return report.remember({ ...sec, items: withPages(sec) }, file.placeOf([c, 'secs', s]));
        });
        return report.remember({ ...chapter, secs }, file.placeOf([c]));
      });
    }
    const texts = { type: 'Record<string, string>' };
    return [
      {
        module: 'catalogue',
        name: 'CH_TOC',
        value: { alg: [], ...library.toc },
        type: 'Record<string, TocChapter[]>',
        from: ['src/catalogue/types', 'TocChapter'],
      },
      { module: 'catalogue', name: 'TOC_LINK', value: library.links, ...texts },
      { module: 'catalogue', name: 'EX_TRICK', value: library.tricks, ...texts },
    ];
  },
};

/**
 * Keys and values of `items` come in the same order, so `index` pairs each key with its page. With
 * page 41, 定理:2.2.1 becomes 定理:2.2.1:41.
 */
function withPages(sec: z.output<typeof section>): string[] {
  const known = Object.values(sec.items).map(({ page }) => page);
  const pages = spreadPages(known, sec.from, sec.to);
  return Object.keys(sec.items).map((key, index) => {
    // 原文 items don't take their page from the spread: in a section 2.2 that starts on page 38,
    // 原文:2.2 and 原文:附录2.2 get :p38 at the end, and other 原文 keys stay as they are.
    if (!key.startsWith('原文:')) return `${key}:${pages[index]}`;
    // A whole section is its own first page; the appendix that an analysis section refers to has none.
    return key === `原文:${sec.sec}` || key === `原文:附录${sec.sec}` ? `${key}:p${sec.from}` : key;
  });
}
