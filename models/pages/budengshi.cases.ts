import type { Case } from '../case';

export default [
  { shows: { 'r-set': 'x > 2', 'r-a': '2' }, figure: ['空心：a 不在解集里'] },
  { at: [0, 3], shows: { 'r-set': 'x ≤ 2' }, figure: ['实心：a 也在解集里'] },
  { at: [0, 2], drag: { a: [-30, 0] }, shows: { 'r-set': 'x < −9', 'r-a': '−9' } },
  { at: [1, 2], shows: { 'r-b': '0', 'r-nb': '0', 'c-main': 'b = 0 时，边界就是 0' }, figure: ['x > 0'] },
  { at: [1, 2], drag: { b: [9, 0] }, shows: { 'c-main': 'b = 9 时，边界是 −9' } },
  { at: [1, 0], drag: { b: [-3.6, 2] }, shows: { 'r-b': '−4', 'r-nb': '4' }, figure: ['x > 4'] },
  { at: [2, 1], shows: { 'r-pq': '3 > −4', 'r-npq': '−3 < 4' } },
  // On the other number, a dragged one goes one further from 0.
  { at: [2, 0], drag: { p: [2, 0] }, shows: { 'r-pq': '3 > 2', 'r-npq': '−3 < −2' } },
  // Past each other, each handle still moves its own number.
  { at: [2, 0], drag: { p: [-4, 0], q: [7, 0] }, shows: { 'r-pq': '7 > −4', 'r-npq': '−7 < 4' } },
] satisfies Case[];
