import { afterEach, beforeEach, expect, test } from 'vitest';
import { foreign, foreignPrinted } from './foreign';
import { mtex, useTypesetter } from './formula';
import { mat } from './text';

beforeEach(() => useTypesetter((tex, display) => (display ? `[[${tex}]]` : `[${tex}]`)));
afterEach(() => useTypesetter(null));

/** Without the spans that keep a formula and its comma on one line. */
const plain = (markup: string) => markup.replace(/<\/?span[^>]*>/g, '');
const FORTY = '字'.repeat(40);

test.each([
  ['（$a$），$$b$$<br>**c**', '（[a]），[[b]]<br><b>c</b>'],
  ['$$a$b$$', '$[a]b$$'],
  ['5 $', '5 $'],
  ['$a&lt;b$ &lt;', '[a<b] &lt;'],
  [`***${FORTY}***`, `*<b>${FORTY}</b>*`],
  [`**${FORTY}字**`, `**${FORTY}字**`],
])('our own %s', (text, markup) => {
  expect(plain(mtex(text))).toBe(markup);
});

test('a comma stays with its formula where bold words end', () => {
  expect(mtex('<b>$a$</b>，b')).toBe('<b><span class="fx run">[a]，</span></b>b');
});

test('of a stranger’s text only formulas and bold words are more than text', () => {
  expect(plain(foreign('$a<b$ **c** <img src=x> &lt;'))).toBe('[a<b] <b>c</b> &lt;img src=x&gt; &amp;lt;');
});

test.each([
  ['2^10-a_10=10^-3', '[2^{10}-a_{10}=10^{-3}]'],
  ['C_10^3 和 2^(n+1)', '[C_{10}^3] 和 [2^{(n+1)}]'],
  ['{a_n} 与 A={x|x^2<4}', '[\\{a_n\\}] 与 [A=\\{x|x^2<4\\}]'],
  ['x^{2n}+a_{n+1}', '[x^{2n}+a_{n+1}]'],
  ['\\frac{x^2}{2}', '\\frac{x^2}{2}'],
  ['若 \\(x^2=4\\)，则 \\[x=\\pm 2\\]', '若 [x^2=4]，则 [[x=\\pm 2]]'],
])('a formula typed without its signs means what is typed: %s', (text, expected) => {
  expect(plain(foreign(text))).toBe(expected);
});

test('the room typed for an answer stays as wide, on the screen and on paper', () => {
  const texts = ['是（    ）。 (  )', 'f( )  g'];
  for (const draw of [foreign, foreignPrinted])
    expect(texts.map(draw)).toEqual(['是（____）。 (__)'.replaceAll('_', '\u00a0'), 'f( )  g']);
});

test('until the typesetter is here, a formula stands in plain signs, or else as it is read aloud', () => {
  useTypesetter(null);
  expect(plain(mtex('**a** $x&lt;y^2$，$|{-3}|$，$\\frac12$'))).toBe('<b>a</b> x&lt;y²，|−3|，2 分之 1');
});

test.each([
  ['即 2 × 10 − 1 个', '即 2_×_10_−_1 个'],
  ['12 × 13 + 2 = 158 − 12 + 12', '12_×_13_+_2 =_158_−_12_+_12'],
  ['a b', 'a b'],
])('a short expression stays on one line: %s', (text, joined) => {
  expect(mtex(text)).toBe(joined.replaceAll('_', '\u00a0'));
});

test.each([
  ['|x₂ₙ−xₙ|', '|x<sub>2n</sub>−x<sub>n</sub>|'],
  ['aₙ₊₁=2ⁿ⁻¹', 'a<sub>n+1</sub>=2<sup>n−</sup>¹'],
])('raised and lowered characters: %s', (text, markup) => {
  expect(mat(text)).toBe(markup);
});
