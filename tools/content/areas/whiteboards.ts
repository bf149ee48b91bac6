import { existsSync } from 'node:fs';
import { basename } from 'node:path';
import { z } from 'zod';
import type { ModelUseNote } from '../../../src/teaching/types';
import type { Area } from '../area';
import { sized, text, texts } from '../fields';
import { read } from '../yaml';

const whiteboard = z.strictObject({
  chapter: text,
  shows: text,
  use: sized(17, 77),
  points: texts.min(2, 'needs 2 to 4 entries').max(4, 'needs 2 to 4 entries'),
  tip: sized(8, 58),
});

/** `models/pages/NAME.yaml`, beside each whiteboard page: the chapter that it serves, and how a teacher uses it. */
export const whiteboards: Area = {
  files: /^models\/pages\/[^/]+\.yaml$/,
  plain: true,
  build(files, library, report) {
    const notes: Record<string, ModelUseNote> = {};
    const pages = files.flatMap((file) => {
      const page = basename(file.path, '.yaml');
      if (!existsSync(`models/pages/${page}.ts`))
        report.fault(file.placeOf([]), `there is no whiteboard page models/pages/${page}.ts`);
      const found = read(whiteboard, file, report);
      if (!found) return [];
      if (library.book(found.chapter.split(':')[0]!)?.stage === '初中') library.juniorFiles.push(file);
      return [{ ...found, page, place: file.placeOf(['chapter']) }];
    });
    for (const [key, { book, name, source }] of library.allChapters()) {
      const [own, ...others] = pages.filter((page) => page.chapter === key);
      for (const { place } of others) report.fault(place, `“${key}” has a page already: ${own!.page}`);
      if (own) {
        const { page, shows, use, points, tip } = own;
        library.chapters[key] = { book, name, ...library.chapterFacts[book]?.[name], page, shows };
        notes[key] = { u: use, p: points, t: tip };
      } else if (files.length && pages.length === files.length) {
        report.wrong(source, `no whiteboard page in models/pages/ has “chapter: ${key}”`);
      }
    }
    for (const { chapter, place } of pages)
      if (!library.chapters[chapter])
        report.fault(place, `“${chapter}” is no chapter: name book and chapter, as in alg1:三角函数`);
    return [
      {
        module: 'catalogue',
        name: 'CHAPTERS',
        value: library.chapters,
        type: 'Record<string, BookChapter>',
        from: ['src/catalogue/types', 'BookChapter'],
      },
      {
        module: 'teaching',
        name: 'MDL_USE',
        packs: { teaching: notes },
        type: 'Record<string, ModelUseNote>',
        from: ['src/teaching/types', 'ModelUseNote'],
      },
    ];
  },
};
