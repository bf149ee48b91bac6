import { expect, test } from 'vitest';
import { JVPB, jvpbJudge, type PubBankItem } from './bank';

test.each([
  ['$2$', ' ２ ', true],
  ['$x=2$', '2', true],
  ['1；2', '1, 2', true],
  ['$x=-1$；$x=3$', '−1、3', true],
  ['$\\frac{1}{2}$', '1/2', true],
  ['12', '1，2', false],
  ['$2$', '', false],
  ['$\\sqrt{3}$', '√3', undefined],
])('the key %s judges the answer %s', (ans, answer, right) => {
  const item: PubBankItem = {
    id: 'a',
    file: '',
    stage: '',
    type: '填空',
    q: '',
    opts: [],
    ans,
    why: '',
    kp: '',
  };
  JVPB.sel = { a: answer };
  expect(jvpbJudge(item)).toBe(right);
});
