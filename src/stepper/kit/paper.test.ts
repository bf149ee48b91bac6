import { expect, test } from 'vitest';
import { board } from './board';
import { Room, widthOf } from './names';
import { paper, sketch } from './paper';
import { clipped, sampled } from './sample';
import { regular, space } from './space';
import type { Point } from './svg';

const strokes = (markup: string) => [...markup.matchAll(/<path d="([^"]*)"/g)].map(([, d]) => d!);
const places = (markup: string) =>
  [...markup.matchAll(/<text x="([^"]*)" y="([^"]*)".*?>([^<]*)<\/text>/g)].map(
    ([, x, y, words]) => [words!, Number(x), Number(y)] as const,
  );

test.each<[string, (x: number) => number, number]>([
  ['a parabola that leaves the frame at both ends', (x) => 4 * x * x, 1],
  ['a pole', (x) => 1 / x, 2],
  ['a jump', (x) => Math.floor(x) + 0.5, 4],
  ['a root that begins inside', Math.sqrt, 1],
  ['an upright tangent', Math.cbrt, 1],
  ['nothing to see', () => 9, 0],
  ['no value anywhere', () => Number.NaN, 0],
])('a graph is drawn without a line that is none: %s', (_, f, pieces) => {
  const g = paper([-2, 2], [-2, 2]);
  g.curve(f);
  const [d = ''] = strokes(g.finish());
  expect(d.match(/M/g) ?? []).toHaveLength(pieces);
  const heights = [...d.matchAll(/[ML][\d.-]+ ([\d.-]+)/g)].map(([, y]) => Number(y));
  for (const y of heights) expect(y).toBeGreaterThanOrEqual(g.Y(2) - 1.1);
  for (const y of heights) expect(y).toBeLessThanOrEqual(g.Y(-2) + 1.1);
});

test('a fine wave is followed to its crests, and a straight line costs few points', () => {
  const frame = [0, 0, 300, 100] as const;
  const wave = sampled((t) => [t, 50 - 40 * Math.sin(t)], 0, 300, 300, frame) as Point[];
  expect(Math.min(...wave.map(([, y]) => y))).toBeLessThan(10.3);
  expect(sampled((t) => [t, t / 3], 0, 300, 300, frame)).toHaveLength(76);
  expect(clipped([[-10, 50], [310, 50]], frame)).toEqual([[[0, 50], [300, 50]]]); // biome-ignore format: points
});

test('names touch no line, no dot and no other name, and stay where they were asked for if that is free', () => {
  const room = new Room([0, 0, 340, 196]);
  room.line([[0, 100], [340, 100]]); // biome-ignore format: two ends
  const beside = (p: Point) => [90, 0, -90, 180].map((toward) => ({ p, toward, gap: 5 }));
  const first = room.place(beside([100, 100]), widthOf('A'));
  const second = room.place(beside([102, 100]), widthOf('B'));
  const third = room.place(beside([100, 40]), widthOf('C'));
  expect([first.toward, second.toward, third.toward]).toEqual([90, -90, 90]);
  expect([first.touched, second.touched, third.touched]).toEqual([0, 0, 0]);
});

test('a name between two curves finds the gap; one that finds none has a light rim', () => {
  const g = paper([0, 10], [0, 10]);
  g.curve((x) => x / 2, 'blue', { name: 'f' });
  g.curve((x) => x / 2 + 1, 'red', { name: 'g' });
  g.name([5, 3], 'P');
  const drawn = places(g.finish());
  expect(drawn.map(([words]) => words)).toEqual(['f', 'g', 'P']);
  for (const [, x, y] of drawn) {
    for (const f of [(t: number) => t / 2, (t: number) => t / 2 + 1]) {
      const [left, right] = [x - 4, x + 4].map((px) => g.Y(f((px - g.X(0)) / (g.X(1) - g.X(0)))));
      expect(Math.min(left!, right!) > y || Math.max(left!, right!) < y - 9).toBe(true);
    }
  }
  const full = sketch([0, 1], [0, 1]);
  for (let y = 0; y <= 1; y += 0.02) full.line([-1, y], [2, y]);
  full.name([0.5, 0.5], 'Q');
  expect(full.finish()).toMatch(/style="stroke:[^>]*>Q/);
});

test('with equal scales a circle is round, and a unit is as wide as high', () => {
  const g = paper([-3, 3], [-1, 1], { equal: true });
  expect(g.X(1) - g.X(0)).toBeCloseTo(g.Y(0) - g.Y(1));
  g.circle([0, 0], 1);
  const [, rx, ry] = /rx="([^"]*)" ry="([^"]*)"/.exec(g.finish())!;
  expect(rx).toBe(ry);
});

test('a link runs from the edge of one tile to the edge of the next', () => {
  const g = board(2, 1, { gap: 30 });
  g.tile([0, 0], '原因');
  g.tile([1, 0], '结果', 'blue');
  g.link([0, 0], [1, 0]);
  const drawn = g.finish();
  const [, end] = /<rect x="([^"]*)"(?:(?!<rect).)*<rect x="([^"]*)"/.exec(drawn)!.slice(1).map(Number);
  const tip = Number(/<line.* x2="([^"]*)"/.exec(drawn)![1]);
  expect(tip).toBeLessThan(end!);
  expect(tip).toBeGreaterThan(end! - 5);
});

test('a cube hides three of its edges, and a point above another stands above it', () => {
  const g = space([-1, 1], [-1, 1], [0, 2]);
  g.solid(regular(4, 1, [0, 0], 45), regular(4, 1, [0, 0, 2], 45));
  expect(g.finish().match(/stroke-dasharray/g)).toHaveLength(3);
  expect(g.at([0, 0, 2])[0]).toBe(g.at([0, 0])[0]);
  expect(g.at([0, 0, 2])[1]).toBeLessThan(g.at([0, 0])[1]);
});
