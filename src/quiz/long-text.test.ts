import { expect, test } from 'vitest';
import { useTypesetter } from '../base/formula';
import { setFormula } from '../base/katex';
import { enAiPlain } from '../english/foreign-text';
import { qzT } from './question-text';
import { readItems } from './reply';

const LENGTH = 100_000;
useTypesetter(setFormula);
const explained = (why: string) =>
  readItems([{ q: 'x', opts: ['1', '2', '3', '4'], ans: 'A', why }], 'single');

// Each of these once held the page up for five seconds and more.
test.each([
  ['a word without an end', qzT, 'a'.repeat(LENGTH)],
  ['a formula without an end', qzT, `$${'x+'.repeat(LENGTH / 2)}1$`],
  ['brackets that never close', enAiPlain, '<'.repeat(LENGTH)],
  ['quotes that never close', explained, '故选「'.repeat(LENGTH / 3)],
])('%s is read at once', (_, read, text) => {
  const from = performance.now();
  read(text);
  expect(performance.now() - from).toBeLessThan(1500);
});
