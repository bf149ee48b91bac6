import { z } from 'zod';
import type { Theorem } from '../../../src/catalogue/types';
import type { Area } from '../area';
import { text, texts } from '../fields';
import { readRecords } from '../yaml';

const theorem = z.strictObject({
  chapter: text,
  at: text,
  words: texts.min(1, 'needs 1 to 5 words').max(5, 'needs 1 to 5 words'),
});

/** `theorems.yaml`: the theorems that lead to a chapter's whiteboard page. */
export const theorems: Area = {
  files: /^theorems\.yaml$/,
  plain: true,
  build(files, library, report) {
    const stageOf = (chapter: string) => library.book(chapter.split(':')[0]!)?.stage ?? '大学';
    const chapters = library.allChapters();
    const value = files.flatMap((file) =>
      readRecords(theorem, file, report).map(([n, { chapter, at, words }, place]): Theorem => {
        if (!chapters.has(chapter)) report.fault(place, `“${chapter}” is no chapter`);
        if (library.points.get(at)?.book.id !== chapter.split(':')[0])
          report.fault(place, `“${at}” is no point of the chapter's book`);
        for (const word of words) {
          if (/[\\^$.*+?()[\]{}|]/.test(word)) report.fault(place, `“${word}” must be plain words`);
        }
        return { n, re: words.join('|'), k: chapter, at, st: stageOf(chapter) };
      }),
    );
    for (const file of files) {
      const missing = [...chapters.keys()].filter(
        (key) => stageOf(key) !== '大学' && !value.some(({ k }) => k === key),
      );
      if (missing.length) report.fault(file.placeOf([]), `no theorem leads to ${missing.join(', ')}`);
    }
    return [
      {
        module: 'theorems',
        name: 'QZ_THM',
        value,
        type: 'Theorem[]',
        from: ['src/catalogue/types', 'Theorem'],
      },
    ];
  },
};
