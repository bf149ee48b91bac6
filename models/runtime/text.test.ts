import { describe, expect, it } from 'vitest';
import { fmt, fmtUnit, num, rich, tex, texMath } from './text';

/** Which pieces a formula is set in: italic in underscores, upright plain, scripts marked. */
const pieces = (markup: string) =>
  markup
    .replace(/<span class="bd-var">(.*?)<\/span>/g, '_$1_')
    .replace(
      /<(sub|sup) class="bd-\1( bd-italic)?">(.*?)<\/\1>/g,
      (_, tag, italic, text) => `${tag}(${italic ? `_${text}_` : text})`,
    )
    .replace(/<span class="bd-math">(.*?)<\/span>/g, '$1');

describe('numbers', () => {
  it.each([
    [num(-0.004), '0'],
    [num(-1.5, 1), '−1.5'],
    [num(2), '2'],
    [num(5.625), '5.63'],
    [num(-7.875), '−7.88'],
    [fmt(-0.004, 2), '0.00'],
    [fmt(2.5), '3'],
    [fmt(-2.5), '−3'],
    [fmt(3, 2), '3.00'],
    [fmtUnit(30, 0, '°'), '30°'],
    [fmtUnit(5, 1, 'cm'), '5.0 cm'],
    [fmtUnit(5), '5'],
  ])('%s', (text, expected) => expect(text).toBe(expected));
});

describe('formulas', () => {
  it.each([
    ['x^2', '_x_sup(2)'],
    ['a_n', '_a_sub(_n_)'],
    ['x_{n+1}', '_x_sub(n+1)'],
    ['e^{-x}', '_e_sup(−x)'],
    ['sinx', 'sin_x_'],
    ['arcsinx', 'arcsin_x_'],
    ['minus', 'min_u__s_'],
    ['2πr', '2π_r_'],
    ['x<=3', '_x_≤3'],
    ["f'(x)<1", '_f_′(_x_)&lt;1'],
    ['\\frac{a+b}{2}', '<span class="bd-frac"><span>_a_+_b_</span><span>2</span></span>'],
  ])('%s', (formula, expected) => expect(pieces(texMath(formula))).toBe(expected));

  it.each(['\\frac{1', 'x^', 'x_{a', '\\frac{1}'])('ends on the unfinished %s', (formula) => {
    expect(texMath(formula)).toContain('span');
  });

  it('sets only what stands between dollar signs', () => {
    expect(tex('√ab')).toContain('<span class="bd-root">ab</span>');
    expect(tex('1 < 2 & x')).toBe('1 &lt; 2 &amp; x');
    expect(pieces(tex('当 $x$ < 1'))).toBe('当 _x_ &lt; 1');
  });

  it.each([
    ['y = x - 1', 'y = x − 1'],
    ['(-2, -x)', '(−2, −x)'],
    ['第 1-3 题，well-known', '第 1-3 题，well-known'],
  ])('a typed minus: %s', (typed, shown) => expect(tex(typed)).toBe(shown));

  it('sets the dot of a product, not the one between titles, in the narrow font', () => {
    expect(tex('向量 · a·b')).toBe('向量 · a<span class="bd-sign">·</span>b');
  });

  it('keeps our own markup in a conclusion, and nothing else', () => {
    expect(rich('0<a<b，<b>对</b><br><img>')).toBe('0&lt;a&lt;b，<b>对</b><br>&lt;img>');
  });
});
