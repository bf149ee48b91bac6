import { expect, test } from 'vitest';
import { comesBefore, netMap, printedPlace, uniTitleOf } from './data';

const { nodes, index, chapters, links, height, split } = netMap();

const count = (values: (string | number)[]) => {
  const found: Record<string, number> = {};
  for (const value of values) found[value] = (found[value] ?? 0) + 1;
  return found;
};

test('the net holds every point of the two volumes, chapter by chapter', () => {
  expect(nodes).toHaveLength(260);
  expect(nodes.filter(({ deep }) => deep)).toHaveLength(83);
  expect(Object.values(count(nodes.filter(({ deep }) => deep).map(({ ch }) => ch)))).toEqual([
    4, 16, 6, 4, 8, 1, 3, 2, 8, 6, 5, 5, 4, 4, 4, 3,
  ]);
  expect(chapters.map(({ x, y, r, cnt }) => [x, y, r, cnt])).toEqual([
    [126, 97.2, 27.2, 8],
    [334, 177.9, 50.8, 28],
    [126, 272.3, 49.9, 27],
    [334, 359.3, 38.4, 16],
    [126, 441.4, 41.8, 19],
    [334, 516.2, 26, 4],
    [126, 590.9, 41.8, 19],
    [334, 665.6, 26, 7],
    [126, 741.6, 44, 21],
    [334, 827.1, 41.8, 19],
    [126, 909.9, 39.6, 17],
    [334, 992.8, 41.8, 19],
    [126, 1074.2, 37.2, 15],
    [334, 1153.5, 38.4, 16],
    [126, 1231.4, 34.6, 13],
    [334, 1306.1, 33.3, 12],
  ]);
  expect([height, split]).toEqual([1379, 703.6]);
});

test('nodes stand inside the circle of their chapter, clear of each other', () => {
  for (const { id, x, y, ch, t } of nodes) {
    const chapter = chapters[ch - 1]!;
    const distance = Math.hypot(x - chapter.x, y - chapter.y);
    expect(distance, id).toBeLessThanOrEqual(chapter.r + 0.5);
    expect(distance, id).toBeGreaterThanOrEqual(6);
    const near = nodes.filter((other) => other.id !== id && Math.hypot(other.x - x, other.y - y) < 9);
    expect(near, id).toEqual([]);
    expect(t, 'titles on the net are plain text').not.toContain('$');
  }
});

test('links join two different nodes, no pair twice in one kind', () => {
  expect(count(links.map(({ k }) => k))).toEqual({ s: 190, h: 134, p: 57, c: 15, g: 22 });
  const pairs = links.map(({ a, b, k }) => `${k} ${Math.min(a, b)} ${Math.max(a, b)}`);
  expect(new Set(pairs).size).toBe(pairs.length);
  for (const { a, b, k } of links) {
    expect(a).not.toBe(b);
    if (k === 'g') expect(nodes[a]!.ch).toBeLessThan(nodes[b]!.ch);
  }
});

test('a point is named by its place in the book, and rests on earlier sections only', () => {
  // It stands in the circle of chapter 2.
  expect(printedPlace('u-map')).toEqual({ chapter: '第 1 章 集合与映射', section: '§1.2 映射与函数' });
  const pairs = ['u-count u-uncnt', 'wj11 u-seq', 'u-unicont u11-unif', 'u-bw u-nest', 'u-peano u-lhop'];
  expect(pairs.filter((pair) => comesBefore(...(pair.split(' ') as [string, string])))).toEqual(
    pairs.slice(0, 3),
  );
});

test('look-ups by id', () => {
  const card = nodes[index.get('q-sup2')!];
  expect(card).toEqual({ id: 'q-sup2', t: '上确界唯一', x: 297, y: 172, ch: 2, deep: 0, sec: '2.1' });
  expect(nodes[index.get('u-seq')!]).toMatchObject({ x: 309, y: 183, ch: 2, deep: 1, sec: '0' });
  expect(['u-seq', 'a-div', 'constructor'].map(uniTitleOf)).toEqual([
    '数列极限的 ε-N 定义',
    '带余除法定理',
    '',
  ]);
  expect(index.get('a-div')).toBeUndefined();
});
