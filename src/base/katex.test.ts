import { expect, test } from 'vitest';
import { setFormula } from './katex';

const text = (markup: string) => markup.replace(/<[^>]*>/g, '');

test('a formula is cut after its relation signs, not inside brackets', () => {
  const clauses = setFormula('2(x-3)\\neq 2x-6+c\\le(a+b)d', false).split('<span class="clause">').slice(1);
  expect(clauses.map(text)).toEqual([expect.stringMatching(/^2\(x−3\).*=$/), '2x−6+c≤', '(a+b)d']);
});

test('the markup stays balanced', () => {
  for (const tex of ['x', 'a=b', 'a+b=c', 'a=b+c=', '=a+b', '\\frac{a+b}{c}=d-e', '\\wrong{'])
    for (const display of [false, true]) {
      const markup = setFormula(tex, display);
      expect(markup.match(/<span/g)?.length, tex).toBe(markup.match(/<\/span>/g)?.length);
    }
});

test.each([
  ['|-3|', 0],
  ['x=|-3|', 2],
  ['a\\le|-b|', 2],
  ['|a|-b', 2],
  ['|a|-|-b|', 2],
  ['|\\pi|-3', 2],
])('in %s only signs between two terms stand apart', (tex, spaces) => {
  expect(setFormula(tex, false).split('class="mspace"').length - 1).toBe(spaces);
});
