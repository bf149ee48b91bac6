import { expect, test } from 'vitest';
import { NET_CH, NET_DEEP, NET_H, NET_IX, NET_LINKS, NET_NODES, NET_SPLIT, uniTitleOf } from './data';

const count = (values: (string | number)[]) => {
  const found: Record<string, number> = {};
  for (const value of values) found[value] = (found[value] ?? 0) + 1;
  return found;
};

test('the net holds every point of the two volumes, chapter by chapter', () => {
  expect(NET_NODES).toHaveLength(260);
  expect(NET_DEEP).toBe(83);
  expect(Object.values(count(NET_NODES.filter(({ deep }) => deep).map(({ ch }) => ch)))).toEqual([
    4, 16, 6, 4, 8, 1, 3, 2, 8, 6, 5, 5, 4, 4, 4, 3,
  ]);
  expect(NET_CH.map(({ x, y, r, cnt }) => [x, y, r, cnt])).toEqual([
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
  expect([NET_H, NET_SPLIT]).toEqual([1379, 703.6]);
});

test('nodes stand inside the circle of their chapter, clear of each other', () => {
  for (const { id, x, y, ch, t } of NET_NODES) {
    const chapter = NET_CH[ch - 1]!;
    const distance = Math.hypot(x - chapter.x, y - chapter.y);
    expect(distance, id).toBeLessThanOrEqual(chapter.r + 0.5);
    expect(distance, id).toBeGreaterThanOrEqual(6);
    const near = NET_NODES.filter((other) => other.id !== id && Math.hypot(other.x - x, other.y - y) < 9);
    expect(near, id).toEqual([]);
    expect(t, 'titles on the net are plain text').not.toContain('$');
  }
});

test('links join two different nodes, no pair twice in one kind', () => {
  expect(count(NET_LINKS.map(({ k }) => k))).toEqual({ s: 190, h: 134, p: 57, c: 15, g: 22 });
  const pairs = NET_LINKS.map(({ a, b, k }) => `${k} ${Math.min(a, b)} ${Math.max(a, b)}`);
  expect(new Set(pairs).size).toBe(pairs.length);
  for (const { a, b, k } of NET_LINKS) {
    expect(a).not.toBe(b);
    if (k === 'g') expect(NET_NODES[a]!.ch).toBeLessThan(NET_NODES[b]!.ch);
  }
});

test('look-ups by id', () => {
  const card = NET_NODES[NET_IX.get('q-sup2')!];
  expect(card).toEqual({ id: 'q-sup2', t: '上确界唯一', x: 297, y: 172, ch: 2, deep: 0, sec: '2.1' });
  expect(NET_NODES[NET_IX.get('u-seq')!]).toMatchObject({ x: 309, y: 183, ch: 2, deep: 1, sec: '0' });
  expect(['u-seq', 'a-div', 'constructor'].map(uniTitleOf)).toEqual([
    '数列极限的 ε-N 定义',
    '带余除法定理',
    '',
  ]);
  expect(NET_IX.get('a-div')).toBeUndefined();
});
