import { beforeAll, expect, test } from 'vitest';
import { QZ_THM } from '../../generated/theorems';
import { bringBooks } from './books.fixture';
import { statementOf } from './statement';

beforeAll(bringBooks);

test('every theorem under a whiteboard leads to a paragraph that has its name, or one of its words, in bold', () => {
  const lost = QZ_THM.filter(({ n, re, at }) => !statementOf(at, [n, ...re.split('|')]));
  expect(lost.map(({ n, at }) => `${n} at ${at}`)).toEqual([]);
});
