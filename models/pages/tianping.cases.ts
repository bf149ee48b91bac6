import type { Case } from '../case';

export default [
  { shows: { 'r-t': '− 0', 'r-l': 'x + 3', 'r-r': '7', 'c-main': 'x + 3 = 7' }, figure: ['x + 3 = 7'] },
  { at: [0, 1], shows: { 'r-t': '− 2', 'r-l': 'x + 1', 'r-r': '5', 'c-main': 'x + 1 = 5' } },
  { at: [0, 2], shows: { 'r-r': '4', 'c-main': 'x = 4' }, figure: ['x + 0 = 4', '两边各拿走 3 个'] },
  // Dragged back, x is no longer alone.
  { at: [0, 2], drag: { 拿走几个: [4.6, 0] }, shows: { 'r-t': '− 1', 'c-main': '还差 2 个才拿完' } },
  { at: [0, 0], drag: { 拿走几个: [30, 0] }, shows: { 'r-t': '− 3', 'r-l': 'x + 0' } },
  { drag: { 拿走几个: [4.6, 0] }, shows: { 'r-l': 'x + 2', 'r-r': '6', 'c-main': 'x + 2 = 6' } },
  { at: [1, 0], shows: { 'r-d': '÷ 1', 'r-l2': '2x', 'r-r2': '6' }, figure: ['2x = 6'] },
  {
    at: [1, 1],
    shows: { 'r-d': '÷ 2', 'r-l2': '1x', 'r-r2': '3', 'c-main': 'x = 3' },
    figure: ['2x = 6　→　两边都分成 2 份'],
  },
  { at: [1, 2], shows: { 'c-main': '代回去验算：2 × 3 = 6' } },
] satisfies Case[];
