import { expect, it } from 'vitest';
import { type ColumnName, calloutElbows, calloutSpread } from './callouts';

const column = (ys: readonly number[]): ColumnName[] => ys.map((y) => ({ a: [0, y], y: 0, fold: 0 }));

it.each([
  ['joined where they are close', [100, 110, 300], -1e9, 1e9, [77, 133, 300]],
  ['held below the top', [0, 10], 20, 1e9, [20, 76]],
  ['held above the bottom', [500, 510, 520], 0, 560, [448, 504, 560]],
  ['too many: the last run out below', [100, 100, 100, 100, 100], 0, 200, [0, 56, 112, 168, 224]],
  ['exactly apart', [0, 56], -1e9, 1e9, [0, 56]],
])('names in a column: %s', (_, points, lo, hi, places) => {
  const names = column(points);
  calloutSpread(names, 56, lo, hi);
  expect(names.map(({ y }) => y)).toEqual(places);
});

it.each([
  ['moved up', [0, 56, 112], [200, 210, 220], [8, 22, 36]],
  ['moved down', [300, 356, 412], [200, 210, 220], [36, 22, 8]],
  ['many share the room', [0, 1, 2, 3, 4], [10, 11, 12, 13, 14], [8, 20, 32, 44, 56]],
  ['beside its point', [200.4], [200], [8]],
])('lines with right angles never cross: %s', (_, places, points, folds) => {
  const names = column(points).map((name, i) => ({ ...name, y: places[i] }));
  calloutElbows(names, 8, 1);
  expect(names.map(({ fold }) => fold)).toEqual(folds);
});
