import katex from 'katex';
import { expect, test } from 'vitest';
import { printFormula, setFormula } from './katex';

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

test('a formula says the same in fewer boxes', () => {
  const boxes = (markup: string) => markup.split('<span').length;
  const said = (markup: string) => text(markup).replaceAll('\u200b', '');
  const share: [tex: string, most: number][] = [
    ['x^2', 0.5],
    ['a_n', 0.5],
    ['\\frac{x^2+1}{2}', 0.5],
    ['\\int_0^1x^2\\,dx', 0.5],
    // Rows that hold more than letters stay in their table.
    ['\\dfrac{\\sqrt{x^2+1}}{\\frac12+e^{x^2}}', 0.9],
    ['\\begin{cases}x^2+y^2=1\\\\x_1+x_2=0\\end{cases}', 0.9],
  ];
  for (const [tex, most] of share) {
    const [ours, theirs] = [setFormula(tex, false), katex.renderToString(tex, { output: 'html' })];
    expect(said(ours), tex).toBe(said(theirs));
    expect(boxes(ours) / boxes(theirs), tex).toBeLessThanOrEqual(most);
  }
});

test.each([
  ['|-3|', 0],
  ['x=|-3|', 1],
  ['a\\le|-b|', 1],
  ['\\displaystyle |-3|', 0],
  ['|a|-b', 1],
  ['|a|-|-b|', 1],
  ['|\\pi|-3', 1],
])('in %s only signs between two terms stand apart', (tex, signs) => {
  expect(setFormula(tex, false).split('margin:0 ').length - 1).toBe(signs);
});

test.each([
  ['-2a<-2b', 1],
  ['x\\in(-1,-2)', 2],
  ['(a)-b=c-d', 0],
  ['n!-1', 0],
])('in print, %s has %i signs of a number after another sign', (tex, signs) => {
  expect(printFormula(tex, false).split('<mo form="prefix">').length - 1).toBe(signs);
});

test('in print, the name of a function stands off its neighbours, but not a bracket', () => {
  const spaced = (tex: string) =>
    text(
      printFormula(tex, false)
        .replace(/<annotation.*/, '')
        .replaceAll('<mspace width="0.17em"/>', ' '),
    );
  expect(spaced('2bc\\cos A+\\sin(x)').replaceAll('\u2061', '')).toBe('2bc cos A+sin(x)');
  expect(spaced('\\sin^2x').replaceAll('\u2061', '')).toBe('sin2 x');
});

test('in print, the sign of a derivative is no exponent, which a text font would make a speck', () => {
  expect(printFormula("f''(x)=(uv)'", false)).not.toContain('<msup>');
  expect(printFormula("y'=x^2", false).match(/<msup>/g)).toHaveLength(1);
});

test('a percent sign is one, whether it was typed as in TeX or not, and every name of an arc draws one', () => {
  for (const set of [setFormula, printFormula]) {
    expect(text(set('80\\div(1-20%)=100', false)).replaceAll('\u200b', '')).toContain('20%)=100');
    expect(text(set('\\frac{3\\times15\\%}{4}=12%', false))).toMatch(/15%[\s\S]*12%/);
    for (const arc of ['\\overparen', '\\wideparen', '\\overarc'])
      expect(text(set(`${arc}{AB}`, false))).toContain('⌢');
  }
});
