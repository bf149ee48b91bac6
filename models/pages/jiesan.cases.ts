import type { Case } from '../case';

export default [
  { shows: { 'r-ang': '37°', 'r-sin': '0.6', 'r-cos': '0.8' } },
  {
    at: [0, 1],
    shows: { 'r-sin': '0.5', 'r-cos': '0.87' },
    figure: ['c = 5，∠A = 30° ⟹ a = 2.5，b ≈ 4.33'],
  },
  { at: [0, 1], drag: { B: [3, 9] }, figure: ['c = 5，∠A = 70° ⟹ a ≈ 4.7，b ≈ 1.71'] },
  { at: [0, 1], drag: { B: [0, -9] }, figure: ['c = 5，∠A = 25° ⟹ a ≈ 2.11，b ≈ 4.53'] },
  { at: [1, 0], shows: { 'r-d': '6', 'r-al': '45°', 'r-h': '6' }, figure: ['d = 6'] },
  { at: [1, 1], shows: { 'r-al': '36.87°' }, figure: ['h = d · tan α = 8 × 0.75 = 6'] },
  { at: [1, 1], drag: { P: [3, 0] }, figure: ['h = d · tan α = 7 × 0.86 ≈ 6'] },
  { at: [1, 0], drag: { P: [10, 0] }, shows: { 'r-d': '2', 'r-al': '71.57°' } },
  { at: [1, 0], drag: { P: [-3, 4] }, shows: { 'r-d': '10', 'r-al': '30.96°' } },
] satisfies Case[];
