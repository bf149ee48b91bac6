import { expect, test } from 'vitest';
import { spoken } from './spoken';

test.each([
  ['|a_n-a|\\leqslant\\frac{2|b_n-b|}{b^2}', '|a_n-a| ≤ (2|b_n-b|)/b^2'],
  ['\\frac\\varepsilon2', 'ε/2'],
  ['\\frac12', '1/2'],
  ['\\frac{f^{(k)}(x_0)}{k!}x^k', 'f^(k)(x_0)/k!x^k'],
  ['\\frac{1}{\\frac{a}{b}+1}', '1/(a/b+1)'],
  ['\\{a_n\\}', '{a_n}'],
  ['\\lim\\limits_{n\\to\\infty}\\dfrac{2n+1}{n}', 'lim _n → ∞ (2n+1)/n'],
  ['\\begin{aligned}a&=b\\\\&<c\\end{aligned}', 'a =b <c'],
])('%s', (tex, words) => {
  expect(spoken(tex)).toBe(words);
});
