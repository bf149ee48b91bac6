import type { Case } from '../case';

export default [
  { shows: { 'r-x': '3', 'r-a-name': '面积', 'r-a': '30' }, figure: ['(x + 2)(x + 3) = x² + 2x + 3x + 6'] },
  { at: [0, 0], drag: { x: [-4, 0] }, shows: { 'r-x': '0.5', 'r-a': '8.75' } },
  { at: [0, 1], drag: { x: [40, 0] }, shows: { 'r-x': '6', 'r-a': '72' }, figure: ['2x', '3x', '6'] },
  { at: [0, 1], shows: { 'r-x': '4' }, figure: ['2x + 3x = 5x（同类项合并）'] },
  { at: [1, 0], shows: { 'r-x': '5', 'r-a-name': 'a', 'r-a': '2' }, figure: ['x²'], without: ['a²'] },
  { at: [1, 1], figure: ['a²', 'x(x − a)', 'a(x − a)'], without: ['x + a'] },
  { at: [1, 2], shows: { 'c-main': '(x + a)(x − a) = x² − a²' }, figure: ['x + a', 'x − a'] },
  { drag: { x: [0, 0] }, shows: { 'r-x': '3' } },
  { drag: { x: [9, 0] }, shows: { 'r-x': '6.5' } },
] satisfies Case[];
