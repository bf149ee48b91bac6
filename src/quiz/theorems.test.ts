import { beforeAll, expect, test } from 'vitest';
import { CZ_MODEL } from '../catalogue/models';
import { bringBooks } from '../lecture/books.fixture';
import { nameOf, qzThmsOfChapter, statementFor } from './theorems';

beforeAll(bringBooks);

test('every whiteboard lists theorems, and those of the printed index lead to their wording', () => {
  const boards = Object.keys(CZ_MODEL).map((key) => ({ key, theorems: qzThmsOfChapter(key) }));
  expect(boards.filter(({ theorems }) => !theorems.length)).toEqual([]);
  const numbered = boards.flatMap(({ theorems }) => theorems.filter(({ n }) => n.startsWith('定理 ')));
  expect(numbered.length).toBeGreaterThan(200);
  expect(numbered.filter((theorem) => !statementFor(theorem)?.text.includes(theorem.n))).toEqual([]);
});

test('no two theorems of a whiteboard are called alike', () => {
  for (const key of Object.keys(CZ_MODEL)) {
    const names = qzThmsOfChapter(key).map((theorem) => nameOf(theorem).replace(/[\d.]+　/, ''));
    const repeated = names.filter((name, i) => names.indexOf(name) !== i);
    expect(repeated, key).toEqual([]);
  }
});
