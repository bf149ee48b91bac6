import { beforeAll, expect, test } from 'vitest';
import { bringBooks } from './books.fixture';
import { spread, uniComboQ } from './quiz-items';

beforeAll(bringBooks);

test('a lecture always draws the same question from a pool', () => {
  expect(spread('u-seq') % 5).toBe(1);
  expect(spread('u-seq') % 7).toBe(5);
});

test.each([
  ['an earlier section of the chapter', 'e2-ari', ['数列'], false],
  ['the next one where it is the first', 'e4-d2', ['三阶行列式'], false],
  [
    'the chapter before where it stands alone',
    'u-antideriv',
    ['Fermat 引理', 'Rolle 定理', '函数的凸性'],
    true,
  ],
  ['a chapter that only the printed index names', 'u-cont', ['函数极限的 ε-δ 定义'], false],
])('the highest level adds a question from %s', (_, id, lectures, earlier) => {
  const question = uniComboQ(id)!;
  expect(lectures).toContain(question._from);
  expect(question.earlier).toBe(earlier);
});
