import { expect, test } from 'vitest';
import { compact } from '../../src/base/searched';
import { typedLine } from './typed';

test.each([
  [String.raw`\frac{\ln x}x`, 'ln x / x'],
  [String.raw`e^{x}\ge x+1`, 'eˣ>=x+1'],
  [String.raw`a+b\geqslant2\sqrt{ab}`, 'a+b≥2sqrt(ab)'],
  [String.raw`\left(1+\dfrac1n\right)^n`, '（1+1/n）^n'],
  ['C_{n-1}^{k+1}', 'C(n-1)^(k+1)'],
  [String.raw`\sin^2\alpha`, 'sin²α'],
  [String.raw`\int f'(x)\,dx`, '∫f’(x)dx'],
  [String.raw`x^2\times\sin30^\circ`, 'x2·sin30°'],
  ['y=3x^2-5', 'y=7x²-2'],
])('%s is typed as %s', (tex, typed) => {
  expect(typedLine(tex)).toBe(compact(typed));
});

test('neither an exponent nor the power of a function is free', () => {
  expect(compact('x²=4')).not.toBe(compact('x³=4'));
  expect(compact('sin²x')).not.toBe(compact('sin2x'));
});
