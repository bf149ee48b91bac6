import type { Case } from '../case';

export default [
  { shows: { 'r-eq': '相等', 'r-1': '65°', 'r-2': '65°' }, figure: ['∠1', '∠2'] },
  { at: [0, 1], drag: { 截线: [4.4, 9] }, shows: { 'r-1': '90°', 'r-2': '90°' } },
  { at: [0, 0], drag: { 截线: [9, 6] }, shows: { 'r-1': '45°' } },
  {
    at: [1, 0],
    shows: { 'r-3-name': '∠3', 'r-3': '115°', 'r-4': '115°', 'r-sum': '相等' },
    figure: ['∠3', '∠4'],
  },
  {
    at: [1, 1],
    shows: { 'r-3-name': '∠5', 'r-3': '115°', 'r-4': '65°', 'r-s-name': '∠5 + ∠6', 'r-sum': '180°' },
  },
  { at: [1, 1], drag: { 截线: [-9, 6] }, shows: { 'r-3': '45°', 'r-4': '135°', 'r-sum': '180°' } },
] satisfies Case[];
