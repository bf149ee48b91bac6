import { readdirSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { rngStr } from './index-cards';
import { splitItem } from './index-item';
import { isWorded, tocOf } from './toc';

test.each(['wj', 'ana', 'ana2'])(
  'the packs of “%s” bring the wording of all that its index lists',
  async (book) => {
    const brought = new Set<string>();
    vi.stubGlobal('enterPack', (_: string, { TOC_SRC = {} }: Record<string, object>) => {
      for (const key of Object.keys(TOC_SRC)) brought.add(key);
    });
    const folder = `../../generated/packs/books/${book}`;
    for (const name of readdirSync(new URL(folder, import.meta.url))) await import(`${folder}/${name}`);
    const items = tocOf(book).flatMap(({ secs }) => secs.flatMap(({ items }) => items));
    const worded = items.map((item) => splitItem(item).key).filter(isWorded);
    expect(worded.length).toBeGreaterThan(40);
    expect(worded.filter((key) => !brought.has(key))).toEqual([]);
  },
);

test.each([
  [['2.2.1', '2.2.2', '2.2.3', '2.2.5'], '2.2.1–2.2.3、2.2.5'],
  [['9.2.9', '9.2.10'], '9.2.9–9.2.10'],
  [['2.2.1', '2.2.3', '2.2.2'], '2.2.1、2.2.3、2.2.2'],
  [['1.2.1', '2.2.2'], '1.2.1、2.2.2'],
  [['1.1', '1.2'], '1.1、1.2'],
  [[], ''],
])('%j reads %s', (numbers, text) => {
  expect(rngStr(numbers)).toBe(text);
});
