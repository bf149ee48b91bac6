import { expect, test } from 'vitest';
import {
  clearPractice,
  drawQuestions,
  endPractice,
  forget,
  JVPB,
  jvpbJudge,
  type PubBankItem,
  practise,
} from './bank';

const question = (id: string, ans: string): PubBankItem => ({
  id,
  file: '',
  stage: '',
  type: '填空',
  q: '',
  opts: [],
  ans,
  why: '',
  kp: '',
});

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
  JVPB.sel = { a: answer };
  expect(jvpbJudge(question('a', ans))).toBe(right);
});

test('a question may be called as every object names something', () => {
  clearPractice();
  expect(jvpbJudge(question('constructor', '2'))).toBe(false);
  forget('__proto__');
  expect(jvpbJudge(question('__proto__', '2'))).toBe(false);
});

test('a question that several learners shared is drawn once', () => {
  const shared = (id: string, q: string) => ({ ...question(id, '1'), q });
  JVPB.items = [
    shared('a', '$x+1=2$，$x$ 是几？'),
    shared('b', '$x + 1 = 2$，$x$ 是几？'),
    shared('c', '2 − 1 是几？'),
  ];
  drawQuestions();
  expect(JVPB.draw).toHaveLength(2);
});

test('a question practised alone leaves the answers and results of its list as they are', () => {
  const [a, b, c] = ['a', 'b', 'c'].map((id) => question(id, '1')) as [PubBankItem, PubBankItem, PubBankItem];
  clearPractice();
  Object.assign(JVPB.sel, { a: '1', b: '2' });
  for (const item of [b, c]) {
    practise(item);
    // What was written in the list goes on here.
    expect(JVPB.sel[item.id]).toBe(item === b ? '2' : undefined);
    if (item === c) JVPB.sel.c = '3';
    endPractice();
  }
  expect({ ...JVPB.sel }).toEqual({ a: '1', b: '2', c: '3' });
  JVPB.checked = true;
  practise(a);
  JVPB.sel.a = '9';
  endPractice();
  expect([{ ...JVPB.sel }, JVPB.checked]).toEqual([{ a: '1', b: '2', c: '3' }, true]);
  // The second try is gone on with until its solution was shown.
  practise(a);
  expect(JVPB.sel.a).toBe('9');
  JVPB.oneDone = true;
  endPractice();
  practise(a);
  expect(JVPB.sel.a).toBeUndefined();
  endPractice();
});
