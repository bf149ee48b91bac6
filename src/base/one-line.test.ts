import { expect, test } from 'vitest';
import { oneLine } from './one-line';

test.each([
  [String.raw`\frac{\ln x}x`, 'ln x / x'],
  [String.raw`e^{x}\ge x+1`, 'eˣ>=x+1'],
  [String.raw`a+b\geqslant2\sqrt{ab}`, 'a+b≥2sqrt(ab)'],
  [String.raw`\left(1+\dfrac1n\right)^n`, '（1+1/n）^n'],
  ['C_{n-1}^{k+1}', 'C(n-1)^(k+1)'],
  [String.raw`\sin^2\alpha`, 'sin²α'],
  [String.raw`\int_0^1 f'(x)\,dx`, '∫f’(x)dx'],
  [String.raw`x^2\times\sin30^\circ`, 'x2·sin30°'],
])('%s is typed as %s', (tex, typed) => {
  expect(oneLine(tex)).toBe(oneLine(typed));
});

test('a power of the function is none of its angle', () => {
  expect(oneLine('sin²x')).not.toBe(oneLine('sin2x'));
  expect(oneLine('a^x')).not.toBe(oneLine('ax'));
});
