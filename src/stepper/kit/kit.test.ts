import { expect, test } from 'vitest';
import { factorial, harmonic } from './num';
import { boxX, boxY, curve, graph, scale, slant } from './plot';
import { bars, upperBars } from './shapes';
import { arc, arrow, join, path, text } from './svg';

const attribute = (markup: string, name: string) =>
  [...markup.matchAll(new RegExp(` ${name}="([^"]*)"`, 'g'))].map(([, value]) => Number(value));

test('a long label is set smaller, a short one is not, and markup in it is text', () => {
  const caption = '两个不共线的向量就是一副斜坐标尺：任何向量都能唯一拆成它们的组合，换一副尺也一样';
  const [size] = attribute(text(30, 191, caption), 'font-size');
  expect(size! * caption.length).toBeLessThanOrEqual(306);
  expect(text(30, 191, 'd < 0')).toContain('font-size="12"');
  expect(text(30, 191, 'd < 0')).toContain('d &lt; 0');
});

test('a sampled graph keeps its end point and lifts the pen where it has no value or leaves the picture', () => {
  const x = scale(0, 1, 0, 100);
  expect(graph((t) => t, -1.5, 1.5, x, scale(0, 1, 110, 60)).at(-1)).toEqual([150, 35]);
  expect(
    path(
      graph((t) => 1 / t, -1, 1, x, scale(0, 4, 100, 40)),
      'red',
    ).match(/M/g),
  ).toHaveLength(2);
  expect(
    path(
      graph(() => Number.NaN, 0, 1, x, x),
      'red',
    ),
  ).toBe('');
  expect(curve(Math.sin, 0, 1, 40, x, x)).toHaveLength(41);
});

test('a lifted pen starts a new stroke', () => {
  expect(path([[0, 0], [1, 1], null, [2, 2.25], [3, 3]], 'red')).toContain('d="M0.0 0.0L1.0 1.0M2.0 2.3L3.0 3.0"'); // biome-ignore format: points
});

test('an angle above 180° is marked on its long way round', () => {
  expect(arc(0, 0, 10, 0, 90, 'red')).toContain('A10 10 0 0 0 0.0 -10.0');
  expect(arc(0, 0, 10, 0, 270, 'red')).toContain('A10 10 0 1 0 ');
});

test('the head of an arrow of no length points right', () => {
  expect(arrow(100, 50, 100, 50, 'red')).toContain('points="100.0,50.0 91.7,53.5 91.7,46.5"');
});

test('a tangent leans with its curve where the two axes have different scales', () => {
  const [x, y] = [boxX(0, 2), boxY(4)];
  const [x1, y1, x2, y2] = slant(x, y, 1, 1, 2, 12.3);
  expect([x1, x2]).toEqual([x(0.9), x(1.1)]);
  expect([y1, y2]).toEqual([y(0.8), y(1.2)]);
  expect(y(9)).toBe(40);
});

test('bars keep their width up to four; five share the room; none is lower than a line', () => {
  const bar = { value: 0, label: 'a', colour: 'red' };
  const widths = (n: number) => attribute(join(bars(Array(n).fill(bar), 1)), 'width');
  expect(widths(4)).toEqual([46, 46, 46, 46]);
  expect(widths(5)[0]).toBe(32);
  expect(attribute(join(bars([bar], 1)), 'height')).toEqual([1]);
  const clipped = join(upperBars((t) => 9 * t, 0, 1, 3, 'red', { left: 50, base: 150, height: 80, max: 3 }));
  expect(attribute(clipped, 'height')).toEqual([80, 80, 80]);
});

test('sums and products', () => {
  expect([harmonic(0), harmonic(1), harmonic(2)]).toEqual([0, 1, 1.5]);
  expect([factorial(0), factorial(1), factorial(5)]).toEqual([1, 1, 120]);
});
