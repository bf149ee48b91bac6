import type { Case } from '../case';

export default [
  { shows: { 'r-s': '12.0', 'r-a': '4.0', 'r-h': '3.0', 'c-main': 'S = 4.0 × 3.0 = 12.0' } },
  // Moving the top sideways leaves the area as it is.
  { at: [0, 0], drag: { 上边: [-9, 9] }, shows: { 'r-s': '12.0', 'r-h': '3.0' } },
  { at: [0, 1], shows: { 'r-s': '16.8' } },
  {
    at: [0, 1],
    drag: { 高: [9, 9], 底: [9, 9] },
    shows: { 'r-s': '22.5', 'r-a': '5.0', 'r-h': '4.5' },
  },
  { at: [0, 0], drag: { 高: [9, 3.3], 底: [4.1, 9] }, shows: { 'c-main': 'S = 4.1 × 3.3 ≈ 13.5' } },
  // Two areas are on the board: each says whose it is.
  {
    at: [0, 2],
    shows: { 'r-s-name': '平行四边形 S', 'r-s': '14.4', 'c-main': '三角形 S = ah ÷ 2 = 7.2' },
    figure: ['S = ah/2'],
  },
  { at: [1, 0], shows: { 'r-sum': '25.0', 'r-c2': '25.00', 'r-c': '5.00' }, figure: ['c = 5.00'] },
  {
    at: [1, 1],
    shows: {
      'r-sum': '13.0',
      'r-c': '3.61',
      'c-sub': '三大块面积拼得严丝合缝：2.0² + 3.0² ≈ 3.61²',
    },
  },
  { at: [1, 0], drag: { a: [2.5, 0] }, shows: { 'c-main': 'a² + b² = 22.25，c² = 22.25' } },
  { at: [1, 0], drag: { a: [9, 3], b: [3, -9] }, shows: { 'r-sum': '20.0', 'r-c2': '20.00', 'r-c': '4.47' } },
] satisfies Case[];
