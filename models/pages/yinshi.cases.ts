import type { Case } from '../case';

export default [
  { shows: { 'r-x': '3', 'r-a': '30' }, figure: ['2x² + 4x', '4 条：每条 x × 1'] },
  { at: [0, 0], drag: { x: [1.6, 0] }, shows: { 'r-x': '1.5', 'r-a': '10.5' } },
  { at: [0, 0], drag: { x: [9, 0] }, shows: { 'r-x': '4', 'r-a': '48' } },
  // The next step starts from 3 again.
  { drag: { x: [-2, 0] }, shows: { 'r-x': '1', 'r-a': '6' } },
  { at: [0, 1], shows: { 'r-a': '30' }, figure: ['2x² + 4x = 2(x² + 2x)', 'x + x', '两列完全一样'] },
  { at: [0, 2], shows: { 'c-main': '2x² + 4x = 2x(x + 2)' }, figure: ['2x', 'x + 2'], without: ['x + x'] },
  { at: [1, 0], shows: { 'r-x': '2', 'r-a': '9' }, without: ['边长 x + 1'] },
  { at: [1, 1], drag: { x: [1.5, 0] }, shows: { 'r-a': '6.25' }, figure: ['边长 x + 1'] },
  { at: [1, 1], drag: { x: [7, 0] }, shows: { 'r-x': '4', 'r-a': '25' } },
] satisfies Case[];
