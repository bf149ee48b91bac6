import type { Case } from '../case';

export default [
  { shows: { 'r-x': '2', 'r-y': '3', 'r-t-name': 'x + y', 'r-t': '5' }, figure: ['P (2, 3)'] },
  { at: [0, 0], shows: { 'r-x': '0', 'r-y': '5', 'r-t': '5' }, figure: ['P (0, 5)'] },
  { at: [0, 0], drag: { P: [-4, 9] }, shows: { 'r-x': '−1', 'r-y': '6', 'r-t': '5' } },
  { at: [0, 0], drag: { P: [7, 0] }, shows: { 'r-x': '6', 'r-y': '−1', 'r-t': '5' } },
  { at: [0, 1], figure: ['A(0, 5)', 'B(5, 0)'] },
  { at: [1, 0], shows: { 'r-t-name': '2x − y', 'r-t': '−3.5' }, figure: ['P (0.5, 4.5)', '交点 (2, 3)'] },
  { at: [1, 1], shows: { 'r-x': '4', 'r-t': '7' }, figure: ['P (4, 1)'] },
  {
    at: [1, 1],
    drag: { P: [2.1, 3] },
    shows: { 'r-t': '1' },
    figure: ['P 在交点上 ✓', '交点 (2, 3)'],
    without: ['P (2, 3)'],
  },
] satisfies Case[];
