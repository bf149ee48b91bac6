import type { Case } from '../case';

export default [
  { shows: { 'r-a': '2.5', 'r-b': '7.5', 'r-g': '4.33' }, figure: ['√ab ≈ 4.33', '半径 5'] },
  { at: [0, 1], shows: { 'r-g': '5', 'c-main': 'a = b = 5：√(ab) = 半径 = 5，取等号' } },
  // Only the pointer's x counts.
  { at: [0, 1], drag: { D: [-4, -9] }, shows: { 'r-a': '1', 'r-g': '3' } },
  // P is dragged as well as D.
  { at: [0, 0], drag: { P: [5, 0] }, shows: { 'r-a': '5', 'r-g': '5' } },
  {
    at: [0, 1],
    drag: { D: [20, 9] },
    shows: { 'r-a': '9', 'c-main': 'a = 9、b = 1：√(ab) = 3 < 半径 5' },
  },
  { at: [1, 0], shows: { 'r-aa': '3', 'r-bb': '5', 'r-ab': '2' }, figure: ['|b| = 5', '|a + b| = 2'] },
  { at: [1, 1], shows: { 'c-main': 'a = 3、b = 2 同号：|a| + |b| = |a + b| = 5，取等号' } },
  {
    at: [1, 1],
    drag: { B: [3.2, 0] },
    shows: { 'r-bb': '0', 'c-main': 'a = 3、b = 0：|a| + |b| = |a + b| = 3，取等号' },
    without: ['|b| = 0'],
  },
  { at: [1, 1], drag: { B: [0, 0] }, shows: { 'r-ab': '0' }, without: ['|a + b| = 0'] },
  {
    at: [1, 1],
    drag: { B: [-30, 0] },
    shows: { 'c-main': 'a = 3、b = −11 异号：|a| + |b| = 14 > |a + b| = 8' },
  },
] satisfies Case[];
