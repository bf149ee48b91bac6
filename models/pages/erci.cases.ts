import type { Case } from '../case';

export default [
  { shows: { 'r-n-name': 'a', 'r-x': '4', 'r-v-name': '√a', 'r-v': '2' }, figure: ['P (4, 2)'] },
  { at: [0, 1], shows: { 'r-x': '0', 'r-v': '0' } },
  { at: [0, 0], drag: { P: [-3, 2] }, shows: { 'r-x': '0', 'r-v': '0' }, figure: ['P (0, 0)'] },
  { at: [0, 0], drag: { P: [12, 0] }, shows: { 'r-x': '9', 'r-v': '3' }, figure: ['P (9, 3)'] },
  { at: [0, 0], drag: { P: [2.2, 0] }, shows: { 'r-x': '2', 'r-v': '1.41' } },
  { at: [1, 0], shows: { 'r-n-name': 'x', 'r-x': '3', 'r-v-name': '√(x²)', 'r-v': '3' } },
  {
    at: [1, 1],
    shows: { 'r-x': '−3', 'r-v': '3', 'c-main': 'x < 0 时，√(x²) = −x' },
    figure: ['P (−3, 3)'],
  },
  // The conclusion follows P to the other ray.
  { at: [1, 1], drag: { P: [9, 0] }, shows: { 'r-x': '4', 'r-v': '4', 'c-main': 'x ≥ 0 时，√(x²) = x' } },
] satisfies Case[];
