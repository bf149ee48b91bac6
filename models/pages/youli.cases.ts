import type { Case } from '../case';

export default [
  { shows: { 'r-sum': '−2', 'r-dif': '8', 'r-ab': '3、−5' }, figure: ['加 (−5)，往左', '减 (−5)，往右'] },
  { at: [0, 0], shows: { 'r-sum': '5', 'c-main': '3 + 2 = 5' } },
  { at: [0, 1], shows: { 'c-main': '3 + (−5) = −2；3 − (−5) = 8' } },
  { at: [0, 2], shows: { 'r-sum': '−5', 'r-dif': '1' } },
  // On a itself nothing is added.
  {
    at: [0, 0],
    drag: { 和: [3, 0] },
    shows: { 'r-ab': '3、0', 'r-sum': '3' },
    figure: ['加 0，不动', '减 0，不动'],
  },
  { at: [0, 0], drag: { a: [-20, 0] }, shows: { 'r-ab': '−9、2' } },
  // Past the end of the line the sum is still right.
  {
    at: [0, 0],
    drag: { a: [0, 0], 和: [10, 0] },
    shows: { 'r-ab': '0、8' },
  },
  { drag: { a: [12, 0] }, shows: { 'r-sum': '17', 'r-dif': '1' }, figure: ['a + b = 17 →'] },
  { at: [1, 0], shows: { 'r-abs': '3', 'r-neg': '−3' }, figure: ['|a| = 3', '关于 0 对称'] },
  { at: [1, 1], drag: { a: [0.3, 0] }, shows: { 'r-abs': '0', 'r-neg': '0' }, figure: ['|a| = 0'] },
  { at: [1, 2], shows: { 'c-main': '|a| = 6，−a = 6' } },
  { at: [2, 0], shows: { 'r-prod': '6', 'r-times': '2 次', 'c-main': '3 × 2 = 6' } },
  { at: [2, 1], shows: { 'r-prod': '−6', 'c-main': '−2 × 3 = −6' } },
  { at: [2, 2], shows: { 'r-prod': '−6', 'r-times': '3 次' }, figure: ['第 3 次：−2'] },
  // A step of one cell becomes one of two; with none the product is 0.
  { drag: { a: [-1, 0] }, shows: { 'r-a2': '−2', 'r-prod': '6' } },
  { drag: { a: [0, 0] }, shows: { 'r-a2': '0', 'r-prod': '0' } },
  { drag: { a: [15, 0] }, shows: { 'r-prod': '−15' } },
] satisfies Case[];
