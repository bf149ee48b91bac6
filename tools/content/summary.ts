import { readFile, writeFile } from 'node:fs/promises';
import type { Library } from './area';
import { questionsOf } from './questions';
import type { Fault } from './report';

/** The stored summary of the library, below `content/`: nothing goes missing unseen. */
const FILE = 'library.txt';
const HEAD = `# What the library holds. After a change that is meant: npx tsx tools/content/check.ts -u\n`;

/** What each book holds, and the parts that belong to no book: a line each. */
export function summaryOf(library: Library): string {
  const { lectures, summaries, sources, links } = library;
  const lines = library.books.map(({ id, points }) => {
    const records = points.flatMap((point) => lectures[point.id] ?? []);
    const full = records.flatMap((record) => (record.quick || record.cz ? [] : [record]));
    const sliders = records.map((record) => (record.cz ? undefined : record.visual?.type));
    const items = (library.toc[id] ?? []).flatMap(({ secs }) => secs.flatMap((section) => section.items));
    const keys = items.map((item) => item.split(':').slice(0, 2).join(':'));
    const rows = (library.contents[id] ?? []).flatMap(({ ch }) => ch.flatMap(({ secs }) => secs ?? []));
    return line(id, {
      points: points.length,
      lectures: full.length,
      cards: records.filter((record) => record.quick).length,
      questions: full.flatMap(questionsOf).length,
      figures: new Set(sliders.filter(Boolean)).size,
      sections: points.filter((point) => summaries[point.id]).length,
      'index items': keys.length,
      linked: keys.filter((key) => links[key]).length,
      worded: keys.filter((key) => sources[key]).length,
      'contents rows': rows.length,
    });
  });
  const others = {
    stories: library.stories.size,
    'method cards': Object.keys(library.methods).length,
    'whiteboard pages': Object.keys(library.chapters).length,
  };
  return `${HEAD}${[...lines, line('all', others)].join('\n')}\n`;
}

const line = (name: string, counts: Record<string, number>) =>
  `${name}: ${Object.entries(counts)
    .flatMap(([what, count]) => (count ? [`${count} ${what}`] : []))
    .join(', ')}`;

/** Where the library differs from its stored summary. */
export async function changesOf(library: Library): Promise<Fault[]> {
  const stored = (await readFile(`content/${FILE}`, 'utf8').catch(() => '')).split('\n');
  const found = summaryOf(library).split('\n');
  return found.flatMap((text, at) =>
    text === stored[at]
      ? []
      : [{ file: FILE, line: at + 1, text: `has “${stored[at] ?? ''}”, the library “${text}”` }],
  );
}

export const storeSummary = (library: Library): Promise<void> =>
  writeFile(`content/${FILE}`, summaryOf(library));
