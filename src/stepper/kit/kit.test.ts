import { expect, test } from 'vitest';
import { stepper } from './model';
import { equals, factorial, harmonic } from './num';
import { arrow, path, text } from './svg';

const attribute = (markup: string, name: string) =>
  [...markup.matchAll(new RegExp(` ${name}="([^"]*)"`, 'g'))].map(([, value]) => Number(value));

test('a long label is set smaller, a short one is not, and markup in it is text', () => {
  const caption = '两个不共线的向量就是一副斜坐标尺：任何向量都能唯一拆成它们的组合，换一副尺也一样';
  const [size] = attribute(text(30, 191, caption), 'font-size');
  expect(size! * caption.length).toBeLessThanOrEqual(306);
  expect(text(30, 191, 'd < 0')).toContain('font-size="12"');
  expect(text(30, 191, 'd < 0')).toContain('d &lt; 0');
});

test('exponents and indices are set, and a minus sign is none of them', () => {
  expect(text(0, 0, 'e^(2x) − f_x')).toMatch(
    />e<tspan [^>]*>2x<\/tspan><tspan [^>]*> − f<\/tspan><tspan [^>]*>x<\/tspan><\/text>$/,
  );
  expect(text(0, 0, '2^{20}')).toContain('aria-label="2 的 20 次方"');
  expect(text(0, 0, 'x = -1.5')).toContain('>x = −1.5<');
});

test('a number says whether it is rounded, and a computed zero has no sign', () => {
  const shown = [Math.tan(Math.PI / 4), Math.sqrt(3), Math.tan(Math.PI)].map((value) => equals(value, 2));
  expect(shown).toEqual(['= 1.00', '≈ 1.73', '= 0.00']);
});

test('a lifted pen starts a new stroke', () => {
  expect(path([[0, 0], [1, 1], null, [2, 2.25], [3, 3]], 'red')).toContain('d="M0.0 0.0L1.0 1.0M2.0 2.3L3.0 3.0"'); // biome-ignore format: points
});

test('the head of an arrow of no length points right', () => {
  expect(arrow(100, 50, 100, 50, 'red')).toContain('points="100.0,50.0 91.7,53.5 91.7,46.5"');
});

test('sums and products', () => {
  expect([harmonic(0), harmonic(1), harmonic(2)]).toEqual([0, 1, 1.5]);
  expect([factorial(0), factorial(1), factorial(5)]).toEqual([1, 1, 120]);
});

test('a figure asks at the stop it opens at, whichever that is, and tells once somebody has dragged', () => {
  const model = stepper('n', [1, 2, 3], { i0: 1, cells: () => [], ask: '先猜', note: '答案' });
  const notes = (fresh: boolean) =>
    model.vals.map((_, stop) => /[^>]*(?=<\/div>$)/.exec(model.out(stop, fresh))![0]);
  expect([notes(true), notes(false)]).toEqual([Array(3).fill('先猜'), Array(3).fill('答案')]);
});
