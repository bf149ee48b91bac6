import { beforeAll, expect, test } from 'vitest';
import { CZ_MODEL } from '../catalogue/models';
import { sourceOf } from '../catalogue/toc';
import { bringBooks } from '../lecture/books.fixture';
import { qzThmsOfChapter } from './theorems';

beforeAll(bringBooks);

test('every whiteboard lists theorems, and those known by number have their wording in the index', () => {
  const boards = Object.keys(CZ_MODEL).map((key) => ({ key, theorems: qzThmsOfChapter(key) }));
  expect(boards.filter(({ theorems }) => !theorems.length)).toEqual([]);
  const numbered = boards.flatMap(({ theorems }) => theorems.filter(({ n }) => n.startsWith('定理 ')));
  expect(numbered.length).toBeGreaterThan(200);
  expect(numbered.filter(({ n }) => !sourceOf(n.replace(' ', ':')))).toEqual([]);
});
